/*
 * Offers one summon a day from a pool in which every prize comes once. ask() fetches the ids
 * already won and today's state, which decide what a tap on the button does. A summon goes through
 * the Order; its answer clears the red dots, prepares the payout and starts the reveal. The payout
 * is not shown during the reveal: its end closes the center, and destroy() shows the prize after
 * that.
 */
import { type T_SQLottery, T_SQLottery_Table } from '../../config/draws';
import { BagItemType } from '../../config/enums/items';
import { OTHER_DOTS } from '../../config/eventList';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { ringRun } from '../../core/motion/ringRun';
import { moved, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { aboutArtifact } from '../../core/text/aboutArtifact';
import { askPlayer } from '../../core/ui/dialogs';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { tellNoAnswer } from '../../core/ui/waiting';
import type { Container } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { passingLight } from '../parts/PassingLight';
import { themeTile } from '../parts/themeTile';

const [STATE, SUMMON] = [0, 1];
/**
 * Not a count: this value of num says that today's summon has been made.
 */
const USED_TODAY = 999;
const RED = [OTHER_DOTS.summons, 1] as const;
/** The center looks at this tab's dot under another number. */
const DOT = 11;
const TICK = 60;
/**
 * One entry for each half blink. The length has to stay odd, because the blinking in show() must
 * end on a visible cell.
 */
const BLINKS = [100, 100, 100, 80, 70, 60, 50, 40, 30];
/** The light takes its time. */
const FADE = 500;
/** Of the packs, the cheapest that is worth a summon. */
const WORTH_A_SUMMON = 58;
const CELL = 84;
const ACROSS = 94;
const RULES = `1.每日充值满30元可免费获得一次宝器召唤的机会，每日限召唤1次。
2.奖励物品为不放回式召唤，奖励物品全部获取成功后，第二日重置全部奖励。
3.神器奖励如重复获得则自动转化为10个神器碎片，可通过碎片进行神器升星。
4.概率公示：所有奖励概率均等，均为1/当前奖池数量。`;

const Tile = themeTile('center', CELL);
/** A prize beside the artifact. */
class PrizeCell extends skinned(
  group({ width: CELL, height: CELL }).with({ guangBmp: passingLight('center', 7), tile: own(() => new Tile()) }),
) {}

const { words, well, bar, button } = wearing('center');
const SummonSkin = group(PAGE).with({
  ground: well({ x: 284, y: 0, width: PAGE.width - 568, height: 344 }),
  awardGroup: group({}),
  dbGroup: group({ x: 306, y: 4, width: PAGE.width - 612, height: 296 }),
  /** What the artifact gives: a tap on it shows and hides this. */
  infoGroup: group({ x: 292, y: 150, width: PAGE.width - 584, height: 150, visible: false }, bar(ALL)).with({
    infoLab: words('', { x: 14, y: 12, width: PAGE.width - 612, size: 22, lineSpacing: 4 }),
  }),
  bigLab: words('至尊神器', { centerX: 0, y: 304, size: 25, bold: true }),
  timesLab: gold('', { centerX: 0, y: 350, size: 25 }),
  startBtn: button('召 唤', { x: PAGE.width / 2, y: 414, width: 210, height: 68 }),
  helpBtn: group(
    { x: 566, y: 24, width: 44, height: 44, middle: true },
    picture('cui_helpBtn_png', { width: 44, height: 44 }),
  ),
});

/** Three columns of five on either side of the artifact. */
const placeOf = (i: number): { x: number; y: number } => ({
  x: ACROSS * (i % 3) + (i < 15 ? 0 : PAGE.width - ACROSS * 2 - CELL),
  y: 92 * Math.floor((i % 15) / 3),
});

/** One summon a day for who has paid: every prize comes once, an artifact among them. */
export class ACSQLotteryView extends skinned(SummonSkin, EventPage) {
  private readonly prizes: readonly T_SQLottery[] = T_SQLottery_Table.getAllVo();
  private readonly cells: PrizeCell[];
  private readonly order = new Order(undefined, tellNoAnswer);
  /** The turtle and the snake answer when the light passes, and when they are won. */
  private readonly artifact = new Figure({ art: 'acbq_ani', x: this.dbGroup.width / 2, y: 140, scale: 0.74 });
  private times = 0;
  /** Shows what was summoned: the center closes before. */
  private showPrize?: () => void;

  constructor() {
    super();
    // The last row of the table is the artifact. It stands in the middle and gets no cell, so
    // there is one cell fewer than there are prizes. With an empty table top is undefined and the
    // text stays empty.
    const [top] = this.prizes.slice(-1);
    this.cells = this.prizes.slice(0, -1).map(({ itemid, count }, i) => {
      const cell = Object.assign(this.awardGroup.addChild(new PrizeCell()), placeOf(i));
      cell.tile.setData(itemid, count);
      return cell;
    });
    this.dbGroup.addChild(this.artifact);
    this.infoLab.text = top ? aboutArtifact(top.itemid, '最高') : '';
    this.bindClick(
      this.ground,
      () => {
        this.infoGroup.visible = !this.infoGroup.visible;
      },
      ...DARKENS,
    );
    this.bindClick(this.startBtn, this.start);
    this.bindClick(this.helpBtn, () => openRules(RULES));
    this.guard(this.order);
    // State and summon share one message and are told apart by its type alone.
    this.hear(Id.SWLotteryRes, (answer: AppMsg.SWLotteryRes) => {
      if (answer.type === STATE) this.fresh(answer);
      else this.summoned(answer);
    });
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override ask(): void {
    NetManager.send({ type: STATE }, Id.SWLotteryReq);
  }

  private fresh({ aids, num }: AppMsg.SWLotteryRes): void {
    const isUsed = num === USED_TODAY;
    // Three cases for start(): below 0 the summon has been used, 0 means it has not been earned
    // yet, above 0 it is ready.
    this.times = isUsed ? -1 : num;
    this.timesLab.text = isUsed ? '今日已召唤' : `今日可召唤 ${num} / 1`;
    setUsable(this.startBtn, !isUsed);
    // It still says when to come back.
    this.startBtn.eventMode = 'static';
    this.prizes.forEach(({ id }, i) => {
      // The index of the last prize has no cell, so the artifact's group is faded in its place.
      // Alpha is set both ways, so a new day's answer brings won prizes back to full strength.
      const shown = this.cells[i] ?? this.dbGroup;
      shown.alpha = aids.includes(id) ? 0.4 : 1;
    });
  }
  private start(): void {
    // A tap during the reveal is ignored, so no second order goes out.
    if (this.busy) return;
    if (this.times < 0) {
      popTips('今日抽奖次数已用完，请明日再来~');
      return;
    }
    if (this.times > 0) {
      this.order.ask([], { type: SUMMON }, Id.SWLotteryReq);
      return;
    }
    const text = '召唤次数不足，每日充值满30元可免费获得一次宝器召唤的机会，每日限召唤1次！';
    const seePacks = (): void => {
      // Closes the center first, as the packs are opened elsewhere.
      _Notification_.send(NotifyEnum.CLOSE_AC);
      CONFIG.openGiftCenter(0, WORTH_A_SUMMON);
    };
    askPlayer(text, seePacks).setOkBtnLabel('去获取');
  }
  private summoned({ state, aids }: AppMsg.SWLotteryRes): void {
    // Ends the order before anything is checked, so a refusal leaves none open.
    this.order.end();
    // The answer to a summon carries the prize as the first id. The index is used for the cell and
    // for the length of the light's run; -1 is treated like a refusal.
    const at = this.prizes.findIndex(({ id }) => id === aids[0]);
    if (state !== 0 || at < 0) {
      popTips('道具数量不足~');
      return;
    }
    // The dots go out as soon as the answer is there and do not wait for the reveal, which the
    // player may leave early.
    Director.getModelByKey(RedPointModel).deleteRed(...RED);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, DOT);
    this.timesLab.text = '今日可召唤 0 / 1';
    const { itemid, count } = this.prizes[at];
    // Kept for destroy(). Shown at once, it would cover the reveal and tell the prize beforehand.
    this.showPrize = payOut([{ itemId: itemid, count }], {
      after: () => {
        const item = T_Item_Table.getVoByKey(itemid);
        // An artifact gets a window of its own once the payout has been shown; other items end
        // with the payout.
        if (item?.type === BagItemType.SUPER_WEAPON) CONFIG.openGetSuperWeapon(item);
      },
    });
    // That was it for today.
    this.reveal([], this.show(at), { after: () => _Notification_.send(NotifyEnum.CLOSE_AC) });
  }
  private *show(prize: number): Script {
    // Counts the artifact too. The light makes one full round and then goes on to the prize: with
    // 31 prizes and the prize at 4 it takes 35 steps, and 35 % 31 is 4.
    const size = this.prizes.length;
    // The artifact itself is the last place of the round.
    yield* ringRun(size, 0, size + prize, TICK, (at) => {
      if (at < this.cells.length) this.cells[at].guangBmp.pass(FADE);
      else this.artifact.act('xuan');
    });
    SoundMgr.playSound('turntable_reward');
    const cell = this.cells[prize];
    // No cell at this index means that the artifact was won, so its own animation takes the place
    // of the blinking.
    if (!cell) {
      yield this.artifact.act('chou');
      return;
    }
    cell.guangBmp.shine(true);
    // Ever faster.
    const blinking = tween<Container>(cell);
    // Even entries end at alpha 1 and odd ones at 0. The nine take 630 ms together, and the last,
    // with index 8, leaves the cell visible.
    BLINKS.forEach((ms, i) => {
      blinking.to({ alpha: (i + 1) % 2 }, ms, ease.quadOut);
    });
    yield moved(blinking);
    cell.guangBmp.shine(false);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The artifact is ended here explicitly, before the page that holds it.
    this.artifact.destroy();
    super.destroy();
    // Comes after the page is gone, so the prize appears over what lies behind the center. It also
    // runs when the player leaves in the middle of the reveal; without a summon there is nothing
    // to show.
    this.showPrize?.();
  }
}
