/*
 * Runs the panel of the two wheels from choosing a level to paying the prize. A click sends the
 * level, the mediator passes the server's answer on, and setData fixes the whole prize before a
 * script turns the wheels. The chest lets that script go on into the treasure, whose end comes
 * back as a notification. The field won is set from setData until finish: it is both the payment
 * still owed and the sign that a draw plays. finish runs at the script's end or, when the panel
 * goes early, from destroy.
 */
import { PropEnum } from '../../../config/enums/items';
import { GetLotteryState } from '../../../config/enums/pond';
import { type T_LuckyXhbz, T_LuckyXhbz_Table } from '../../../config/rooms';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { LotteryModel } from '../../../core/model/lotteries';
import { riverState } from '../../../core/model/starRiver';
import { loadedGroup } from '../../../core/motion/art';
import { Act, after, all, clipEnd, got, moved, run, type Script, type Wait, Word } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { Order } from '../../../core/session/orders';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { type Counter, LabelEffect, type RollOptions } from '../../../core/text/LabelEffect';
import { fitIcon } from '../../../core/ui/fitIcon';
import { openCommonGainByPos } from '../../../core/ui/gains';
import { openRules } from '../../../core/ui/RuleView';
import { popTips } from '../../../core/ui/tips';
import * as UIUtil from '../../../core/ui/UIUtil';
import { DARKENS } from '../../../core/ui/UIWrap';
import { setUsable } from '../../../core/ui/usable';
import { readJson } from '../../../core/util/json';
import { MathUtils } from '../../../core/util/MathUtils';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, stage } from '../../../engine/display';
import { releaseGroup } from '../../../engine/resources';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { type Winnings, winningsOf } from '../../base/control/winnings';
import { LuckyXhbzRecodeView } from './LuckyXhbzRecodeView';
import { LuckyXhbzSuperView } from './LuckyXhbzSuperView';
import { BAR, HEIGHT, LuckyXhbzUI, Prize, Times, WIDTH } from './LuckyXhbzUI';

/**
 * Six fields of 60 degrees fill a wheel. Fields are placed by their index, but turn works out
 * where to stop from record ids, so prizes need ids 1 to 6 and multipliers 7 to 12, in table
 * order.
 */
const SLICE = 60;
const [MACHINE, MEDAL] = ['xhbz', 'xhxtc'];
/** The art of the treasure, which few draws bring. */
const TREASURE = 'xhbzShow';
/**
 * The rate that stands for the chest: select draws the chest for it, setData adds the treasure's
 * gold, and turn goes on into find. All three must agree on the number.
 */
const BOX = 10;
/** How wide an amount may be on the medal's plate. */
const PLATE = 430;
/** What others see over the seat of who draws. */
const DRAWS = 2;
enum Kind {
  PRIZES = 1,
  TIMES = 2,
  JACKPOT = 4,
  SPREAD = 5,
}
const BUSY = '抽奖中，请稍后再试~';
const FULLER = '捕获奖金鱼可继续累计巨奖';
const RULES = [
  '1.捕获指定数量奖金鱼可激活星河宝藏。',
  '2.捕获奖金鱼可累计奖池进度，达到指定宝藏进度可获取相应宝藏奖励。',
  '3.抽中星河宝藏箱可触发星河宝藏玩法。',
  '4.星河宝藏玩法中抽到相同3个星河币即可获得对应奖池奖励。',
  '5.只可开启当前所属等级宝藏，开启后扣除相应宝藏进度。',
].join('\n');

/** Which fields win, and what the treasure holds when it opens. */
type Drawn = readonly [large: number, small: number, balls: readonly number[], prizes: readonly number[]];

/**
 * Lets a script wait for a counting label: endCall passes the script on, and the returned function
 * destroys the effect. options are spread before endCall, so a caller may change regulator, while
 * an endCall of its own would be overwritten.
 */
const counted =
  (label: Counter, options: RollOptions, countStyle = false): Wait =>
  (go) => {
    const effect = new LabelEffect();
    effect.playEffect(label, { regulator: 50, ...options, endCall: () => go() }, false, !countStyle, countStyle);
    return () => effect.destroy();
  };

/** Two wheels over the star river: one has the prizes, the other what multiplies them. */
export class LuckyXhbzView extends PanelView<LuckyXhbzUI> {
  private readonly prizes = T_LuckyXhbz_Table.getDatasByType(Kind.PRIZES);
  private readonly times = T_LuckyXhbz_Table.getDatasByType(Kind.TIMES);
  private readonly jackpot = new LabelEffect();
  private readonly order = new Order();
  private large: Prize[] = [];
  private small: Times[] = [];
  private gear = 0;
  /** What the draw that plays has won. */
  private won?: Winnings;
  private stop?: () => void;
  private records?: LuckyXhbzRecodeView;
  private treasure?: LuckyXhbzSuperView;
  private readonly machine = DBFactory.instance.buildArmature(MACHINE, MACHINE, MACHINE);
  private medal?: Armature;
  /**
   * Set once the treasure's art has been asked for, so destroy knows to release it.
   */
  private isRich = false;

  initView(): void {
    const ui = this.open(new LuckyXhbzUI());
    ui.progressBar.mask = ui.proMask;
    ui.selGroup.blendMode = 'add';
    ui.selGroup.pivot.set(220, 220);
    // Both lights are scaled to the stage's height, and the right one is mirrored by a negative x
    // scale. A light 360 high on a stage of 720 gets 2 at x 0, or -2 at x 1280.
    [ui.leftMc, ui.rightMc].forEach((light, side) => {
      const scale = stage.height / light.height;
      light.position.x = side * WIDTH;
      light.scale.set(side ? -scale : scale, scale);
      light.play('play');
    });
    this.machine.eventMode = 'none';
    this.machine.put('sz', ui.poolLab);
    this.machine.play('idle', 0);
    ui.dbGroup.addChild(this.machine);
    // addChild hands back what it added, so the array keeps the table's order. Both wheels get as
    // many fields as there are prizes; select looks up a field for each multiplier, so there can't
    // be more multipliers than prizes.
    const turned = <T extends Container>(holder: Container, make: () => T) =>
      this.prizes.map((_, i) => holder.addChild(Object.assign(make(), { angle: i * SLICE })));
    this.large = turned(ui.bWGroup, () => new Prize());
    this.small = turned(ui.sWGroup, () => new Times());
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    ui.bindUIClick(ui.redodeBtn, () => {
      this.records ??= new LuckyXhbzRecodeView();
      this.records.playAni();
    });
    ui.bindUIClick(ui.startBtn, () => this.start(), this, ...DARKENS);
    this.tabs.forEach((key, gear) => {
      ui.bindUIClick(key, () => (this.won ? popTips(BUSY) : this.select(gear)), this, ...DARKENS);
      const { x, y } = key;
      // The tabs fan in: the first starts 110 to the left and 100 lower and waits 300 ms, the last
      // starts 100 higher and waits 100 ms. x and y are read beforehand because they are the
      // tween's goal.
      key.position.set(x - 110, y + (2 - gear) * 50);
      tween<Container>(key)
        .wait(300 - 50 * gear)
        .to({ x, y }, 200, ease.quadOut);
    });
    const { isReady, gear } = riverState();
    this.select(isReady ? gear : 0);
  }
  /**
   * The position in this list is the level, so it must keep step with select1 to select5.
   */
  private get tabs(): Container[] {
    const { btn1, btn2, btn3, btn4, btn5 } = this.ui;
    return [btn1, btn2, btn3, btn4, btn5];
  }

  // ── The levels ─────────────────────────────────────────────────────────────

  private select(gear: number): void {
    // Redraws what depends on the level. gear is stored before runJackpot and showProgress, since
    // both read it from the field.
    const { ui } = this;
    this.gear = gear;
    [ui.select1, ui.select2, ui.select3, ui.select4, ui.select5].forEach((light, i) => {
      light.visible = i === gear;
    });
    this.runJackpot();
    this.showProgress();
    this.prizes.forEach(({ award }, i) => {
      const [itemId, count] = award[gear];
      fitIcon(this.large[i].icon, itemId, 58);
      this.large[i].lab.text = `x${CONFIG.reconvertItemHB(itemId, count)}`;
    });
    this.times.forEach(({ rate }, i) => {
      const { box, lab } = this.small[i];
      box.visible = rate[gear] === BOX;
      lab.text = box.visible ? '' : `x${rate[gear]}`;
    });
  }
  private showProgress(): void {
    const { ui, gear } = this;
    const { levels, score, kills, needed, hasKills, isReady, gear: reached } = riverState();
    // A draw is open for just the level that has been reached. Once it is ready, lower levels show
    // a hint in place of the bar, and higher ones show how far the score has come towards them.
    setUsable(ui.startBtn, isReady && gear === reached);
    const isPassed = isReady && gear < reached;
    ui.progressGroup.visible = ui.progressBG.visible = !isPassed;
    ui.descLab.y = isPassed ? 560 : 611;
    if (isPassed) ui.descLab.text = '您可以进行更高级别的抽奖';
    else ui.descLab.text = hasKills ? FULLER : '捕获奖金鱼数量不足';
    const most = levels[isReady ? gear : 0];
    const part = hasKills ? score / most : kills / needed;
    // The mask is as wide as the bar and slides in from the left: 3 of 5 kills give 245 * (0.6 -
    // 1) = -98, so 147 of the bar show. Math.min stops it at 0 when the part passes 1, though the
    // percentage may go on past 100.
    ui.proMask.x = BAR * (Math.min(1, part) - 1);
    // A mask that lies wholly beside its picture hides nothing.
    ui.progressBar.visible = part > 0;
    ui.progressLab.text = hasKills ? `${Math.floor(part * 100)}%` : `${kills} / ${needed}`;
  }
  /** The figure of the level rises for as long as the panel is open. */
  private runJackpot(): void {
    // Takes the last number of the level's award in the first row of that type, or 0 where the
    // list is empty.
    const last = (kind: Kind): number => {
      const [{ award }] = T_LuckyXhbz_Table.getDatasByType(kind);
      return award[this.gear].at(-1) ?? 0;
    };
    const base = last(Kind.JACKPOT);
    // A run adds one to two million in 800 ms, and its endCall starts the next from the number
    // just reached. It has no end of its own: find clears the effect, and destroy destroys it.
    const rise = (from: number): void => {
      const num = from + MathUtils.randomInt(1e6, 2e6);
      const options = { initNum: from, num, time: 800, regulator: 50, endCall: () => rise(num) };
      this.jackpot.playEffect(this.ui.poolLab, options);
    };
    rise(MathUtils.randomInt(base, base + last(Kind.SPREAD)));
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  private start(): void {
    if (this.won) {
      popTips(BUSY);
      return;
    }
    this.order.ask([], new AppMsg.DrawLotteryReq({ gear: this.gear }), Id.DrawLotteryReq);
  }
  answered({ state, xhbzRst }: AppMsg.DrawLotteryRes): void {
    // The order ends first, whatever the answer says, so a refused draw doesn't keep it open.
    this.order.end();
    const drawn = state === GetLotteryState.GET_SUCC ? readJson<Drawn>(xhbzRst) : undefined;
    if (drawn) this.setData(drawn);
    else popTips('抽奖失败');
  }
  setData(drawn: Drawn): void {
    const [large, small] = [T_LuckyXhbz_Table.getVoByKey(drawn[0]), T_LuckyXhbz_Table.getVoByKey(drawn[1])];
    // Unknown ids, and an answer that comes while a draw plays, are dropped before anything is
    // owed or shown.
    if (!large || !small || this.won) return;
    const { gear } = this;
    const [itemId, count] = large.award[gear];
    const items = [{ itemId, count: count * small.rate[gear] }];
    const [, , balls, prizes] = drawn;
    // The last ball is the index of the treasure's prize; an empty list counts as 0. Balls [1, 0,
    // 0, 0] with prizes [1e8, 2, 3, 4, 5] add 1e8 gold to the wheels' prize.
    if (small.rate[gear] === BOX) items.push({ itemId: PropEnum.GOLD, count: prizes[balls.at(-1) ?? 0] });
    // Set before the script runs: from here the tabs, the start button and closeView answer that a
    // draw is playing.
    this.won = winningsOf(um().getUserId(), items);
    this.mark(true);
    this.stop = run(this.turn(drawn, large, small), () => this.finish());
  }
  private mark(isStart: boolean, coins = 0): void {
    const state = new AppMsg.UserRoomStateReq({ roomState: DRAWS, isStart: Number(isStart), coins });
    NetManager.send(state, Id.UserRoomStateReq);
  }

  private *turn([largeId, smallId, balls, prizes]: Drawn, large: T_LuckyXhbz, small: T_LuckyXhbz): Script {
    const { ui, gear } = this;
    // indexOf compares by identity, so the table must give the same record objects by key as by
    // type.
    const field = this.prizes.indexOf(large);
    this.machine.play('start', 0);
    const turnTo = (wheel: Container, angle: number, ms: number, wait = 0): Wait =>
      moved(tween<Container>(wheel).wait(wait).to({ angle }, ms, ease.cubicOut));
    SoundMgr.playSound('turntable_start');
    // The wheels turn opposite ways and stop with the winning fields at the top. Prize 4 lies at
    // 180 degrees, and a turn of 1080 - 180 = 900 brings it to 1080, which is whole rounds;
    // multiplier 9 lies at 120 and turns by -1200. The script goes on when both have ended, after
    // 7500 ms.
    yield all(
      turnTo(ui.bWGroup, 3 * 360 - SLICE * (largeId - 1), 4000),
      turnTo(ui.sWGroup, -(3 * 360 + SLICE * (smallId - 7)), 7000, 500),
    );
    const rate = small.rate[gear];
    const { multLab, selGroup } = ui;
    multLab.text = `x${rate}`;
    Object.assign(multLab, { visible: true, ...sized(0), y: 0 });
    yield moved(
      tween<Container>(multLab)
        .to(sized(1), 100)
        .to(sized(0.6), 150, ease.quadOut)
        .wait(300)
        .to({ ...sized(0.5), y: -140 }, 250, ease.quadOut),
    );
    multLab.visible = false;
    const [itemId, count] = large.award[gear];
    const shown = CONFIG.expandCurrencyNum(itemId, count);
    // The winning field counts from its own amount to the multiplied one: 500 at a rate of 3 runs
    // to 1500.
    const rise = { initNum: shown, num: shown * rate, time: 1000, isRate: 1, frontStr: 'x' };
    yield counted(this.large[field].lab, rise, true);
    this.machine.play('idle', 0);
    selGroup.visible = true;
    yield clipEnd(selGroup, 'play', 2);
    selGroup.visible = false;
    // The treasure runs inside this same script, so finish waits for it and one stop ends both.
    if (rate === BOX) yield* this.find(balls, prizes);
  }

  // ── The treasure ───────────────────────────────────────────────────────────

  private readonly ended = new Word<{ result: number; index: number }>();

  /**
   * Plays the treasure in three parts: the machine's show while the art loads, the stars until
   * their end is told through ended, and the medal on which the result counts up.
   */
  private *find(balls: readonly number[], prizes: readonly number[]): Script {
    const { ui, machine } = this;
    const { showGroup, poolLab } = ui;
    this.won?.pay.renew();
    // The rising figure must stop before its label is used for the result, or it would go on
    // writing there.
    this.jackpot.clearEffect();
    // poolLab sits in the machine's slot and leaves root along with it, so it has to be hidden by
    // itself.
    ui.root.visible = poolLab.visible = false;
    showGroup.visible = true;
    showGroup.addChild(machine).position.set(WIDTH / 2, HEIGHT / 2 + 30);
    SoundMgr.playSound('turntable_start');
    // Noted before the load, so that leaving while it still loads releases the group as well.
    this.isRich = true;
    yield all(new Act(machine, 'play').end, loadedGroup(TREASURE));
    // The machine stays hidden from here on: when showGroup comes back below, it shows the medal
    // without it.
    machine.visible = showGroup.visible = false;
    const treasure = new LuckyXhbzSuperView(prizes);
    this.treasure = ui.superGroup.addChild(treasure);
    treasure.position.set(WIDTH / 2, HEIGHT / 2);
    treasure.playAni(balls);
    const { result, index } = yield* got(this.ended.heard);
    treasure.visible = false;
    this.won?.pay.renew();
    const medal = DBFactory.instance.buildArmature(MEDAL, MEDAL, MEDAL);
    this.medal = showGroup.addChild(medal);
    medal.position.set(WIDTH / 2, HEIGHT / 2 + 10);
    // The final text is set just to be measured, then emptied for the count. A width of 860 gives
    // a scale of 430 / 860 = 0.5, and short amounts stop at 1.3.
    poolLab.text = StringUtils.formatNumToDotString(CONFIG.expandCurrency(result));
    poolLab.scale.set(Math.min(1.3, PLATE / poolLab.width));
    poolLab.text = '';
    poolLab.visible = showGroup.visible = true;
    medal.put('01', poolLab);
    SoundMgr.playSound('turntable_reward');
    new Act(medal, `span_0${index}`, `idle_0${index}`);
    // This number is for show: what is paid was fixed in setData.
    yield counted(poolLab, { initNum: 0, num: result, time: 4000 });
    yield after(1000);
  }
  /** A star has opened: the prize waits for the player, however long he takes. */
  freshSuperFlags(tier: number): void {
    this.won?.pay.renew();
    this.treasure?.freshSuperFlags(tier);
  }
  showSuperPop(end: { result: number; index: number }): void {
    this.ended.give(end);
  }

  /** Runs once for each draw, also when the panel goes before its end. */
  private finish(isLeft = false): void {
    const { won } = this;
    if (!won) return;
    // Cleared before anything is sent or booked, so the call from destroy after a finished draw
    // returns at once.
    this.won = undefined;
    this.mark(false, won.coins);
    // When the panel is going, no window of gains opens, so the payment is booked now; otherwise
    // that window's callback books it.
    if (isLeft) {
      won.pay.book();
      return;
    }
    openCommonGainByPos(null, won.items, () => won.pay.book());
    this.leave();
  }

  showRankData(list: readonly AppMsg.RankDataMessage[]): void {
    UIUtil.closeLoading();
    Director.getModelByKey(LotteryModel).setRankData(list);
    this.records?.setData();
  }
  override closeView(then?: () => void): void {
    if (this.won) popTips(BUSY);
    else super.closeView(then);
  }
  override destroy(): void {
    // The script stops first, so that its steps don't touch what is destroyed next; then finish
    // books a prize still owed. closeView refuses during a draw, so such a prize means that the
    // panel was taken away by other means.
    this.stop?.();
    this.finish(true);
    this.order.leave();
    this.jackpot.destroy();
    this.treasure?.destroy();
    this.records?.destroy();
    for (const part of this.tabs) removeTweens(part);
    DBFactory.instance.destory(this.machine, MACHINE);
    DBFactory.instance.destory(this.medal, MEDAL);
    // The label was moved out of the ui's own tree into an armature, so it is destroyed by name.
    this.ui?.poolLab.destroy();
    super.destroy();
    if (this.isRich) releaseGroup(TREASURE);
    _Notification_.send(NotifyEnum.LOTTERY_UI_LOAD_END);
  }
}

/**
 * Joins the view to its two sources: notifications for the treasure's stars and its end, and the
 * server's answers for draws and records.
 */
export class LuckyXhbzMediator extends PanelMediator<LuckyXhbzView> {
  constructor(view: LuckyXhbzView) {
    super(view, 'LuckyXhbzMediator');
    this.subscrib(NotifyEnum.LUCKY_SEL_XHBZ, (tier: number) => view.freshSuperFlags(tier));
    this.subscrib(NotifyEnum.LUCKY_END, (end: { result: number; index: number }) => view.showSuperPop(end));
    this.hear(Id.DrawLotteryRes, (answer) => view.answered(answer));
    this.hear(Id.GetRankDataRes, ({ ranklist }) => view.showRankData(ranklist));
  }
}
