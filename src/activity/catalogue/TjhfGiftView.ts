import { T_TjhfAward_Table, T_TjhfLottery_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { flyBmpTOTOTO } from '../../core/effects/coinFlights';
import { Act, after, got, run, type Script, type Wait } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { FullView } from '../../core/screens/FullView';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { Order } from '../../core/session/orders';
import { payOut, type Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Language } from '../../core/text/Language';
import { AwardShowView } from '../../core/ui/AwardShowView';
import { openConfirm } from '../../core/ui/dialogs';
import { HandUtils } from '../../core/ui/HandUtils';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { Clip } from '../../engine/clip';
import { type Group, stage, toStage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { LaterArt } from '../parts/LaterArt';
import { Boxes, build, slotTapped } from './Boxes';
import { TjhfGiftListView } from './TjhfGiftListView';
import { BAR, GOLDEN, HIDDEN, SHOWN, TjhfGiftBoxView, TjhfUI, Winners } from './TjhfUI';

const [STATE, STEP, DRAW, CLAIM] = [1, 2, 3, 4];
const DONE = 1;
const ALL_KINDS = 1;
const [SCRIPTED, DRAWN] = [1, 2];
const [DOUBLE, CREDIT, CERTAIN] = [1, 2, 3];
/** The last step before the first box, and the one after all. */
const [GREETING, OVER] = [3, 100];
/** The first draws follow a script: each prize, and where the player goes on once its box is tapped. */
const INTRODUCTION: readonly (readonly [entry: number, next: number])[] = [
  [6, 5],
  [1, 7],
  [5, 9],
  [3, 11],
  [4, OVER],
];
const MUST = ['', '三次内必中免费额度', '两次内必中免费额度', '本次必中免费额度'];
const [BUSY, TIRED] = ['抽奖进行中，稍后再试~', '抽奖次数不足~'];
const INDENT = ' '.repeat(7);
const RULES = `1.通过解锁《捕获图鉴》，可以获得《众神图录》活动的抽取次数。
2.抽取奖励有机会获得免费额度和金币，弹头，翅膀等道具。
3.拥有足够的免费额度时，可以兑换相应的礼包奖励。礼包内包含高额的能量，道具卡等奖励。
4.当《捕获图鉴》全部已解锁后会重置图鉴。
5.奖品概率公示（不含保底）：
${['免费额度-10%', '金币--25%', '道具卡--20%', '白银弹头--20%', '铂金弹头--3%', '随机炮台--8%', '随机翅膀--8%', '随机buff--5%'].map((line) => INDENT + line).join('\n')}`;

type Drawn = Pick<AppMsg.TjhfLotteryRes, 'awardId' | 'item'>;
/** Boxes that the catalogue's levels open. Free credit fills a bar towards a gift; the first draws are a lesson. */
export class TjhfGiftView extends FullView {
  readonly order = new Order(() => this.answer());
  private readonly ui = this.addChild(new TjhfUI());
  private readonly boxes = new Boxes();
  private readonly lessonArt = new LaterArt('tjhfShow');
  private readonly hall = build('tjhf_bg');
  private readonly rain = new Clip('tjhfmc', 'coin');
  private readonly spark = new Clip('tjhfmc', 'pro');
  private readonly gift = new TjhfGiftBoxView((box) => this.openGift(box));
  private readonly winners = new Winners();
  private list?: TjhfGiftListView;
  private bubble?: AwardShowView;

  private isDouble = false;
  private must = 0;
  private exp = 0;
  private draws = 0;
  private boxId = 0;
  /** A box is chosen, and not all is seen yet. */
  private isLottery = false;
  private stop?: () => void;
  private pay?: () => void;
  private answered?: (drawn?: Drawn) => void;

  initView(): void {
    const { ui, hall, rain, spark } = this;
    ui.dbGroup.addChild(hall).play('idle_all', 0);
    hall.scale.set(Math.max(stage.height / 720, stage.width / 1720));
    ui.coinGroup.addChild(rain).scale.set(2.5);
    rain.position.set(-1.25 * rain.width, -1.25 * rain.height);
    ui.sparkGroup.addChild(spark).position.set(-spark.width / 2, -spark.height / 2);
    spark.blendMode = 'add';
    spark.play('play');
    ui.boxGroup.addChild(this.gift);
    ui.descGroup.addChild(this.winners);
    ui.closeBtn.right = 14;
    ui.closeBtn.top = 10;
    ui.closeBtn.label = CONFIG.CLOSE_STR;
    ui.bindUIClick(ui.closeBtn, () => this.closeView());
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    ui.bindUIClick(ui.awardBtn, () => this.slideInfo(), this, ...DARKENS);
    ui.bindUIClick(ui.getBtn, () => this.openList(), this, ...DARKENS);
    for (const part of [ui.ltTimesLab, ui.p1Group, ui.p2Group, ui.proGroup, ui.getBtn, ui.descGroup, ui.coinGroup])
      part.visible = false;
    this.checkRed();
    this.ask(STATE);
  }
  private ask(type: number, id = 0): void {
    NetManager.send({ type, id }, Id.TjhfReq);
  }

  infoBack({ setp, isDouble, mustTime, exp, lotteryTime, boxId, desc }: AppMsg.TjhfInfoRes): void {
    const { ui } = this;
    this.isDouble = isDouble === 1;
    this.must = mustTime;
    this.exp = exp;
    this.draws = lotteryTime;
    this.boxId = boxId;
    const isNew = setp <= GREETING;
    for (const part of [ui.ltTimesLab, ui.proGroup, ui.descGroup, ui.closeBtn]) part.visible = !isNew;
    this.winners.show(desc.map(({ name, value }) => ({ name, value: Number(value) })));
    this.setData();
    this.stop ??= run(this.play(setp));
  }

  // ── What happens ───────────────────────────────────────────────────────────

  private *play(from: number): Script {
    if (from < OVER) yield* this.introduce(from);
    this.ui.getBtn.visible = true;
    for (;;) {
      const box = yield* this.choose();
      const drawn = yield* got(this.drawn);
      if (drawn) yield* this.open(box, drawn.awardId, DRAWN, [drawn.item as Won]);
    }
  }
  private *introduce(from: number): Script {
    const { ui } = this;
    this.rainCoins(true);
    if (from <= 1) {
      this.ask(STEP, 1);
      yield* this.tell(3);
    }
    if (from <= 2) {
      this.ask(STEP, 2);
      yield* this.turnCard();
    }
    if (from <= GREETING) {
      this.ask(STEP, GREETING);
      this.rest();
      this.boxes.wait(true);
      yield* this.tell(1);
      yield* this.tell(2);
      this.draws = INTRODUCTION.length;
      ui.proGroup.visible = ui.ltTimesLab.visible = true;
      this.freshTimes();
    }
    const seen = INTRODUCTION.findIndex(([, next]) => next === from) + 1;
    for (const [entry, next] of INTRODUCTION.slice(seen)) {
      const box = yield* this.choose();
      ui.closeBtn.visible = true;
      const { itemid, count } = T_TjhfLottery_Table.getVoByKey(entry)!;
      yield* this.open(box, entry, SCRIPTED, [{ itemId: itemid, count }], next);
    }
    this.rainCoins(false);
    HandUtils.showHand(ui.getBtn, 70, -40);
  }

  /** A card stands for the first draws. */
  private *turnCard(): Script {
    yield this.lessonArt.here;
    const cards = this.ui.playDBGroup.addChild(build('tjhf_card'));
    cards.eventMode = 'static';
    cards.play('idle_all', 0);
    const card = yield* got(slotTapped(cards, 3));
    cards.eventMode = 'none';
    SoundMgr.playSound('yl_turn');
    yield new Act(cards, `span_${card}`, `idle_${card}`).end;
    yield* this.tell(4);
    cards.destroy();
  }
  private *tell(words: number): Script {
    yield this.lessonArt.here;
    const tips = this.ui.playDBGroup.addChild(build('tjhf_tips'));
    tips.eventMode = 'none';
    tips.y = words <= 2 ? -stage.height / 2 : 0;
    yield new Act(tips, `span_${words}`).end;
    tips.destroy();
  }
  private *choose(): Script<number> {
    for (;;) {
      this.rest();
      const box = yield* got(this.boxes.tapped);
      if (this.draws > 0) {
        this.isLottery = true;
        this.boxes.wait(true);
        return box;
      }
      openConfirm(null, null, null, TIRED);
    }
  }
  private rest(): void {
    this.isLottery = this.ui.shade.visible = false;
    this.boxes.rest(this.ui.idleDBGroup);
  }

  private readonly drawn: Wait<Drawn | undefined> = (go) => {
    this.answered = go;
    this.order.ask([], { type: DRAW, id: 0 }, Id.TjhfReq);
    return () => {
      this.answered = undefined;
    };
  };
  /** Goes on with what was drawn, or with closed boxes when nothing was. */
  answer(drawn?: Drawn): void {
    const go = this.answered;
    this.answered = undefined;
    if (go && !drawn) this.ask(STATE);
    go?.(drawn);
  }
  lotteryBack({ code, awardId, item }: AppMsg.TjhfLotteryRes): void {
    if (code !== DONE) popTips(TIRED);
    else if (this.answered) this.answer({ awardId, item });
    else {
      // No box waits for it any more.
      this.ask(STATE);
      this.send(NotifyEnum.SYNC_MAJOR);
    }
    this.order.end();
  }

  private *open(box: number, id: number, stack: number, won: readonly Won[], next?: number): Script {
    const { ui } = this;
    const entry = T_TjhfLottery_Table.getVoByKey(id)!;
    const isCard = entry.itemid <= CERTAIN;
    let seen = (): void => {};
    if (!isCard) {
      const show = payOut(won, { days: true, after: () => seen() });
      this.pay = () => {
        this.pay = undefined;
        show();
      };
    }
    // What the server books for this step is on its way to the screen already.
    if (next) this.ask(STEP, next);
    this.draws--;
    this.must = (this.must % 3) + 1;
    if (stack === DRAWN) this.freshMust();
    this.freshTimes();
    ui.shade.visible = true;
    SoundMgr.playSound('hb_open');
    yield this.boxes.open(ui.playDBGroup, box, entry);
    if (entry.itemid === CREDIT) yield* this.credit(entry.count * (this.isDouble ? 2 : 1), box, stack === DRAWN);
    else if (entry.itemid === DOUBLE) yield* this.tell(5);
    else if (entry.itemid === CERTAIN) yield* this.tell(6);
    else
      yield ((go) => {
        seen = go;
        this.pay?.();
        return () => {};
      }) satisfies Wait;
    if (entry.itemid === CERTAIN) {
      this.must = 3;
      this.freshMust();
    } else this.isDouble = entry.itemid === DOUBLE;
    ui.p1Group.visible = this.isDouble;
  }
  private *credit(amount: number, box: number, rains: boolean): Script {
    const { ui } = this;
    const end = this.exp + amount;
    SoundMgr.playSound(rains ? 'coins_long' : 'coins_medium');
    if (rains) this.rainCoins(true);
    const from = this.boxes.placeOf(box);
    const to = toStage(ui.propNumLab, { x: 10, y: 10 });
    flyBmpTOTOTO('tjhf_i6_png', Math.min(10, amount), [to.x, to.y], [from.x, from.y], this);
    yield after(2000);
    while (this.exp < end) {
      this.exp++;
      this.freshBar();
      yield after(100);
    }
    if (rains) this.rainCoins(false);
  }
  private rainCoins(on: boolean): void {
    this.ui.coinGroup.visible = on;
    if (on) this.rain.play('play');
    else this.rain.stop();
  }

  // ── What stands there ──────────────────────────────────────────────────────

  private get target(): number {
    return this.gift.data?.target ?? 1;
  }
  private setData(): void {
    const record = T_TjhfAward_Table.getVoByKey(this.boxId);
    if (record) this.gift.setData(record);
    this.freshBar();
    this.ui.p1Group.visible = this.isDouble;
    this.freshMust();
    this.freshTimes();
  }
  private freshBar(): void {
    const { exp, target, ui } = this;
    const width = BAR * Math.min(1, exp / target);
    ui.propNumLab.text = `${exp}/${target}`;
    ui.proBmp.visible = ui.sparkGroup.visible = exp > 0;
    ui.proBmp.width = Math.max(36, width);
    ui.sparkGroup.x = width;
    if (exp >= target) this.gift.setGet(true);
  }
  private freshMust(): void {
    const { p2Group, p2Bg, mustLab } = this.ui;
    p2Group.visible = this.must > 0;
    mustLab.text = MUST[this.must] ?? '';
    p2Bg.width = mustLab.width + 35;
  }
  private freshTimes(): void {
    this.ui.ltTimesLab.runs = [{ text: '剩余次数:' }, { text: `${this.draws}`, color: GOLDEN }];
  }
  checkRed(): void {
    this.ui.redBmp.visible = CONFIG.tjhfRed;
  }
  private slideInfo(): void {
    const { awardInfoBmp } = this.ui;
    const isOut = awardInfoBmp.x > HIDDEN;
    removeTweens(awardInfoBmp);
    const move = tween<Group>(awardInfoBmp);
    if (!isOut) move.to({ x: SHOWN }, 200).wait(3000);
    move.to({ x: HIDDEN }, 200);
  }

  // ── The gift and the catalogue ─────────────────────────────────────────────

  private openGift({ isGet, data }: TjhfGiftBoxView): void {
    if (!data) return;
    if (!isGet) {
      const { x, y } = toStage(this.gift, { x: 60, y: 0 });
      const list = data.award.map(([itemId, count]) => ({ itemId, count }));
      const preview = { list, offsetX: x, offsetY: y, tips: `免费额度达到${data.target}可领取` };
      if (this.bubble) this.bubble.setData(preview);
      else this.bubble = new AwardShowView(preview);
      this.bubble.show();
    } else if (this.isLottery) popTips(BUSY);
    else this.order.ask([], { type: CLAIM, id: data.id }, Id.TjhfReq);
  }
  boxBack({ code, items, nextId }: AppMsg.TjhfBoxAwardRes): void {
    this.order.end();
    if (code !== DONE) {
      popTips('免费额度值不足~');
      return;
    }
    this.exp -= this.target;
    this.boxId = nextId;
    this.setData();
    payOut(items)();
  }
  private openList(): void {
    if (this.isLottery) {
      popTips(BUSY);
      return;
    }
    HandUtils.clearHand(-1);
    this.list ??= new TjhfGiftListView(this.order, () => this.checkRed());
    this.list.open();
  }
  kindsBack({ code, type, infos }: AppMsg.TjhfKindsRes): void {
    // The whole list comes unordered, maybe while a box waits for its prize.
    if (type !== ALL_KINDS && this.order.isOpen) this.order.end();
    if (code !== DONE) {
      popTips('领取次数失败~');
      return;
    }
    if (type === ALL_KINDS) {
      this.list?.setData(infos);
      return;
    }
    const kind = this.list?.setSingleData(infos[0]);
    if (!kind) return;
    popTips(`${Language.getText(kind.name)}图鉴升级成功~`);
    this.draws += kind.level[Number(infos[0].count) - 2] ?? 0;
    this.freshTimes();
  }
  resetList(): void {
    const { list } = this;
    if (!list) return;
    const dialog = openConfirm(null, () => list.resetList(), null, '恭喜解锁全部奖励，图鉴已重置~', 'center', false);
    dialog.setOkBtnLabel('知道了');
  }

  override closeView(): void {
    if (this.isLottery) popTips(BUSY);
    else super.closeView();
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    this.stop?.();
    this.pay?.();
    HandUtils.clearHand(-1);
    removeTweens(this.ui.awardInfoBmp);
    this.list?.destroy();
    this.bubble?.destroy();
    this.gift.destroy();
    this.winners.destroy();
    this.ui.destroy();
    super.destroy();
    this.removeFromParent();
    this.boxes.destroy();
    this.lessonArt.destroy();
    DBFactory.instance.destory(this.hall, 'tjhf_bg');
  }
}

export class TjhfGiftMediator extends SimpleMediator<TjhfGiftView> {
  constructor(view: TjhfGiftView) {
    super(view, 'TjhfGiftMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    this.subscrib(NotifyEnum.TJHF_RESET, () => view.resetList());
    this.hear(Id.TjhfInfoRes, (state: AppMsg.TjhfInfoRes) => view.infoBack(state));
    this.hear(Id.TjhfLotteryRes, (drawn: AppMsg.TjhfLotteryRes) => view.lotteryBack(drawn));
    this.hear(Id.TjhfBoxAwardRes, (box: AppMsg.TjhfBoxAwardRes) => view.boxBack(box));
    this.hear(Id.TjhfKindsRes, (kinds: AppMsg.TjhfKindsRes) => view.kindsBack(kinds));
    view.initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
