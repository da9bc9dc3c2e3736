/*
 * Shows a wheel of prizes on which one to three pointers turn at once, at one plate each. A wing
 * and a gun must be chosen before a draw. The server's state fills cells, stocks and the weekly
 * pack. A draw's answer then starts the spin, which ends with stocks worked out on the client, and
 * after the reveal the page resets and asks for the true state. States that arrive while the page
 * is busy are ignored, so they can't give the result away.
 */
import { T_QlzlLottery_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { signOf, wearing } from '../../core/kitThemes';
import { Act, after, all, moved, played, run, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { askAndWait, Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { askPlayer, openConfirm } from '../../core/ui/dialogs';
import { IconLongPress } from '../../core/ui/LongPress';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { MathUtils } from '../../core/util/MathUtils';
import type { Container, Picture } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, WHOLE } from '../parts/EventWindow';
import { lit } from '../parts/lights';
import { PrizeChoice } from '../parts/PrizeChoice';
import { Showpiece } from '../parts/Showpiece';
import { PlatePop } from './PlatePop';
import { WheelCell } from './WheelCell';

const THEME = 'wheel';
const DRAGON = 'qinglongzhilun';
const [PLATE, PEARL] = [60055, 81002];
/**
 * The kinds of one and the same request. DRAW adds the number of pointers as `param`, and CHOOSE
 * adds the item.
 */
const [STATE, DRAW, CHOOSE] = [1, 2, 3];
const DONE = 1;
/**
 * Cells are numbered from 1, as the server names them in `results`, so the arrays are read at
 * `cell - 1`.
 */
const [WING, GUN, ARTIFACT] = [3, 6, 9];
const GRAND = [WING, GUN, ARTIFACT];
/**
 * Tells a chosen wing from a gun by its id alone: what lies above this number is a wing.
 */
const FIRST_WING = 30_000;
/**
 * Degrees of one cell; nine of them make the full circle.
 */
const FIELD = 40;
/** How often each pointer turns, and how long. */
const TURNS = [3, 5, 7];
/**
 * With the 300 of delay the pointers stop at 4300, 5300 and 6300, well after the wheel, which
 * stops at 3000.
 */
const TIMES = [4000, 5000, 6000];
const APART = 20;
const FOLD = 200;
/** So far both halves come in from outside. */
const ENTRANCE = 900;
const HURRIED = '抽奖中，请稍后再试~';
const RULES = `1.可选用1-3个青龙盘进行青龙之轮抽奖，可获得1-3次奖励。
2.可购买限定头像框获得额外青龙盘，另有超惠青龙盘礼包，每周可购买1次。
3.每期可自选两个炮台，翅膀奖励，另有全新神器青龙珠。
4.抽中全部大奖后，可免费获得剩下全部奖励物品。
5.活动结束后，剩余青龙盘可保留至下期继续使用，轮盘物品进行重置，重复获得青龙珠可转化为碎片进行神器升级。
6.转盘中奖品数量有限，某类奖励抽取完毕后，该物品抽奖概率会按比例分配至其它奖励。
7.概率公示：
   自选炮台3%、自选翅膀3%、神器青龙珠3%
   3万亿金币16%、2万亿金币16%、1万亿金币16%
   黄金弹头16%、铂金弹头12%、召唤号角16%`;

const { words, well, button } = wearing(THEME);
const pointer = picture('qlzl_z1_png', { scale: 0.56 });
const PLATE_ICON = `goodsicon_${PLATE}_png`;
const PageSkin = group(WHOLE).with({
  wheelGroup: group({ x: 306, y: 308 }).with({
    dbGroup: group({ scale: 1.16 }),
    wheel: group({}, picture('qlzl_wheel_png', { x: -205, y: -205 })).with({ cellGroup: group() }),
    pointGroup: group().with({ point3Bmp: pointer, point2Bmp: pointer, point1Bmp: pointer }),
    hub: picture('qlzl_hub_png', { x: -38, y: -38, scale: 0.8 }),
  }),
  infoGroup: group().with({
    prizeGroup: group({ x: 640, y: 84, width: 470, height: 212 }, well(ALL)).with({
      dbdb: own(() => new Showpiece(0.46), { x: 6, y: 0 }),
      sqBtn: group({ width: 200, height: 212 }),
      nameLab: gold('神器·青龙珠', { x: 218, y: 44, size: 30 }),
      preLab: words('', { x: 218, y: 96, size: 22 }),
      tipLab: words('抽中神器青龙珠，\n余下奖品全部赠送', { x: 218, y: 132, size: 21 }),
    }),
    countGroup: group(
      { x: 640, y: 312, width: 470, height: 84 },
      well(ALL),
      words('指针', { x: 28, y: 28, size: 24 }),
    ).with({
      minBtn: button('-', { x: 150, y: 42, width: 74, height: 64, size: 38 }),
      countLab: gold('1', { x: 232, y: 42, middle: true, size: 38 }),
      maxBtn: button('+', { x: 314, y: 42, width: 74, height: 64, size: 34 }),
      costBmp: picture(PLATE_ICON, { x: 366, y: 20, width: 44, height: 44 }),
      numLab: gold('x1', { x: 414, y: 28, size: 26 }),
    }),
    propGroup: group({ x: 636, y: 446 }, picture(PLATE_ICON, { width: 54, height: 54 })).with({
      propLab: gold('', { x: 60, y: 12, size: 28 }),
      addBtn: button('+', { x: 180, y: 27, width: 62, height: 56, size: 32 }),
    }),
    startBtn: button('开始', { x: 980, y: 474, width: 250, height: 92, size: 38 }),
  }),
});

/** A wheel on which up to three pointers turn at once, each for a plate. */
class WheelPage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order(() => this.freshProp());
  private readonly choice = new PrizeChoice(THEME, undefined, '');
  private readonly plates = new PlatePop();
  private readonly tip = new IconLongPress(this.sqBtn);
  private readonly dragon = DBFactory.instance.buildArmature(DRAGON, DRAGON, DRAGON);
  /**
   * The records must come in the order of their ids from 1, since results and stocks find a cell
   * by its place here.
   */
  private readonly cells = T_QlzlLottery_Table.getAllVo().map((record) =>
    this.cellGroup.addChild(new WheelCell(record, () => this.choose(record.id))),
  );
  /**
   * From the first to the last, while the skin adds them the other way round so that the first
   * lies on top.
   */
  private readonly pointers: readonly Picture[] = [this.point1Bmp, this.point2Bmp, this.point3Bmp];
  /**
   * The item in each grand cell. The artifact is fixed from the start; an empty wing or gun makes
   * `start` send the player to choose.
   */
  private chosen: Record<number, number> = { [ARTIFACT]: PEARL };
  /**
   * What is left in each cell, empty until the first state arrives.
   */
  private stocks: readonly number[] = [];
  private count = 1;

  constructor() {
    super();
    this.dbGroup.addChild(this.dragon);
    this.dbGroup.eventMode = this.pointGroup.eventMode = 'none';
    this.dbdb.hold(PEARL);
    this.tip.setTips(PEARL);
    // The point that stays put when a pointer turns or folds. It lies on the centre of the wheel,
    // as both groups share that origin.
    for (const bmp of this.pointers) bmp.pivot.set(30, 244);
    this.reset();
    this.showCount();
    this.enter(this.wheelGroup, -ENTRANCE);
    this.enter(this.infoGroup, ENTRANCE);
    this.bindClick(this.minBtn, () => this.change(-1), ...DARKENS);
    this.bindClick(this.maxBtn, () => this.change(1), ...DARKENS);
    this.bindClick(this.startBtn, this.start);
    this.bindClick(this.addBtn, () => (this.busy ? popTips(HURRIED) : this.plates.open()), ...DARKENS);
    this.guard(this.order);
    this.hear(Id.QlzlRes, (state: AppMsg.QlzlRes) => {
      // A state skipped here isn't lost, because the end of a draw asks for a new one.
      if (state.code === DONE && !this.busy) this.setData(state);
    });
    this.hear(Id.QlzlSelectRes, ({ code, propID }: AppMsg.QlzlSelectRes) => {
      if (code !== DONE) popTips('选择失败~');
      else {
        this.choice.close();
        this.take(propID > FIRST_WING ? WING : GUN, propID);
      }
    });
    this.hear(Id.QlzlLotteryRes, (answer: AppMsg.QlzlLotteryRes) => this.drawn(answer));
  }
  /** The wheel rolls in from one side, what belongs to it from the other. */
  private enter(part: Container, from: number): void {
    const { x } = part;
    // The place from the skin is read first and is where the tween ends: the wheel starts at 306 -
    // 900 = -594 and rolls to 306.
    part.x += from;
    tween(part).to({ x }, 600, ease.backOut);
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override ask(): void {
    // Also called when a reveal has ended, and the page may be gone by then.
    if (this.destroyed) return;
    this.freshProp();
    this.inquire({ type: STATE }, Id.QlzlReq);
  }
  private freshProp(): void {
    if (!this.destroyed) this.propLab.text = `x${CONFIG.getPropNum(PLATE)}`;
  }

  // ── What is on the wheel ───────────────────────────────────────────────────

  private setData({ lastCounts, gunID, wingID, isBuyWeek }: AppMsg.QlzlRes): void {
    this.plates.setData(isBuyWeek === 1);
    this.take(GUN, gunID);
    this.take(WING, wingID);
    this.take(ARTIFACT, PEARL);
    this.freshStocks(lastCounts);
    this.freshProp();
  }
  private take(cell: number, itemId: number): void {
    // Both the record that `start` checks and the picture on the wheel change here, so they stay
    // in step.
    this.chosen[cell] = itemId;
    this.cells[cell - 1]?.setDataByProp(itemId);
  }
  private freshStocks(stocks: readonly number[]): void {
    this.stocks = stocks;
    for (const [i, cell] of this.cells.entries()) cell.freshLastCount(stocks[i] ?? 0);
    this.preLab.text = `已获得大奖 ( ${this.grandWon}/3 )`;
  }
  private get grandWon(): number {
    // A grand prize is won when its stock is down to 0. An unknown stock counts as 1, so nothing
    // passes for won before the first state.
    return GRAND.filter((cell) => !((this.stocks[cell - 1] ?? 1) > 0)).length;
  }
  private choose(cell: number): void {
    if (this.busy) return;
    const { getWingList, getGunList } = T_QlzlLottery_Table;
    const isWing = cell === WING;
    const items = (isWing ? getWingList() : getGunList()) ?? [];
    // The choice answers with a place in the list, which is turned into the item here, so the list
    // shown and the list read must be the same.
    const send = (i: number): void => askAndWait({ type: CHOOSE, param: items[i] }, Id.QlzlReq);
    this.choice.ask(items, send, isWing ? 'qlzl_t2_png' : 'qlzl_t3_png');
  }
  private change(by: number): void {
    const count = this.count + by;
    // The count can't change during a draw: it would no longer match the plates paid, and
    // `showCount` would remove the tweens that turn the pointers.
    if (this.busy) popTips(HURRIED);
    else if (count < 1) popTips('至少要选择一根指针~');
    else if (count > this.pointers.length) popTips('最多选择三根指针~');
    else {
      SoundMgr.playSound('qlzl_sel');
      this.count = count;
      this.showCount();
    }
  }
  private showCount(): void {
    this.countLab.text = `${this.count}`;
    this.numLab.text = `x${this.count}`;
    this.pointers.forEach((bmp, i) => {
      const isUsed = i < this.count;
      bmp.key = `qlzl_z${isUsed ? 2 : 1}_png`;
      // Quick taps would otherwise leave two tweens pulling the same pointer open and shut.
      removeTweens(bmp);
      tween(bmp).to({ scaleY: isUsed ? 0.56 : 0 }, FOLD);
    });
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  private start(): void {
    const { chosen, count } = this;
    const first = (cell: number, text: string): void => {
      askPlayer(text, () => this.choose(cell)).setOkBtnLabel('去选择');
    };
    // The order of the checks decides what the player is told. Having won everything comes before
    // a missing choice, and plates are counted last, so nobody is sent to buy them before the
    // wheel is ready.
    if (this.busy) popTips(HURRIED);
    else if (this.grandWon === GRAND.length)
      openConfirm(null, () => {}, null, '您已获得所有奖励，敬请期待下期活动！', 'center', false);
    else if (!chosen[WING]) first(WING, '请先选择翅膀奖励！');
    else if (!chosen[GUN]) first(GUN, '请先选择炮台奖励！');
    else if (CONFIG.getPropNum(PLATE) < count)
      askPlayer('青龙盘数量不足~', () => this.plates.open()).setOkBtnLabel('去获得');
    else {
      this.order.ask([{ itemId: PLATE, count }], { type: DRAW, param: count }, Id.QlzlReq);
      this.freshProp();
    }
  }
  private drawn({ code, results, items }: AppMsg.QlzlLotteryRes): void {
    // The order ends in either case and is told whether the draw failed. A failed one shows no
    // spin and fetches the state again.
    this.order.end(code !== DONE);
    if (code !== DONE) {
      popTips('抽奖异常~');
      this.ask();
      return;
    }
    // Worked out now but shown after the spin. With results 1, 1 and 4, a stock of 5 in cell 1
    // becomes 3 and cell 4 loses one. If the artifact is among them all stocks drop to 0, because
    // the rest is given away with it.
    const left = this.stocks.map((stock, i) =>
      results.includes(ARTIFACT) ? 0 : stock - results.filter((cell) => cell === i + 1).length,
    );
    const after = (): void => {
      this.reset();
      this.ask();
    };
    this.reveal(items, this.spin(results, left), { large: 10, page: 12, after });
  }
  private *spin(results: readonly number[], left: readonly number[]): Script {
    const { wheel, dragon } = this;
    // A whole number of cells, so the fields of the turned wheel lie where fields lay before.
    const end = FIELD * MathUtils.randomInt(1, 9);
    SoundMgr.playSound('qlzl_zhuan');
    const roar = new Act(dragon, 'start', 'start_idle');
    // Runs beside the spin and isn't waited for.
    run(this.jump(roar));
    yield all(
      moved(tween(wheel).to({ angle: 720 + end }, 3000, ease.cubicOut)),
      ...results.map((cell, i) => played(this.land(cell, i, end))),
    );
    // Comes after all pointers have landed, or the falling stocks would betray the prizes.
    this.freshStocks(left);
  }
  /** The wheel jumps as the dragon roars. */
  private *jump(roar: Act): Script {
    yield roar.at('pulse');
    // This script runs by itself and may wake after the page has closed.
    if (!this.destroyed) tween(this.wheelGroup).to(sized(1.1), 80).to(sized(1), 240);
  }
  /** The pointers turn against the wheel and stop one after another. */
  private *land(cell: number, i: number, end: number): Script {
    // Backwards, by whole turns, to the cell as the turned wheel has carried it. For cell 4, the
    // first pointer and an end of 80: -(1080 + 240 - 80) = -1240, which is the same direction as
    // 200, and cell 4 lies at 120 + 80 = 200.
    const angle = -(360 * TURNS[i] + (360 - FIELD * (cell - 1)) - end);
    yield after(300);
    yield moved(tween(this.pointers[i]).to({ angle }, TIMES[i], ease.cubicOut));
    SoundMgr.playSound('qlzl_end');
    // The cell's celebration belongs to the landing, so the spin lasts until the last one is over.
    yield* this.cells[cell - 1].win();
  }
  /** All as before a draw. */
  private reset(): void {
    this.pointers.forEach((bmp, i) => {
      bmp.angle = APART * i;
    });
    // The tweens aim at fixed angles, so without going back to 0 the next spin would hardly move.
    this.wheel.angle = 0;
    for (const cell of this.cells) cell.reset();
    this.dragon.play('idle', 0);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    // The choice and the popup aren't children of the page, so they have to be destroyed by hand,
    // as do the tweens that may still run.
    this.tip.destroy();
    this.choice.destroy();
    this.plates.destroy();
    for (const one of [this.wheel, this.wheelGroup, this.infoGroup, ...this.pointers]) removeTweens(one);
    DBFactory.instance.destory(this.dragon, DRAGON);
  }
}

export class QlzlView extends EventWindow {
  constructor(
    private readonly from: string,
    private readonly to: string,
  ) {
    super({
      theme: THEME,
      title: '青龙之轮',
      rules: RULES,
      tabs: [{ name: '', page: () => new WheelPage() }],
      hurried: '抽奖中，请稍后关闭~',
    });
  }
  /**
   * The dates are assigned once super() has returned, so this must not run from within the
   * parent's constructor.
   */
  override initView(): void {
    super.initView();
    const { root, lastDayLab } = this.ui;
    lastDayLab.text = `活动时间:${this.from}-${this.to}`;
    const { scale, place } = signOf(WHOLE.height);
    root.addChild(lit('qlzlMC', { x: WHOLE.width / 2, y: Number(place.y), scale: 1.5 * scale }, false, 'title'));
  }
}

export class QlzlMediator extends EventMediator<QlzlView> {
  constructor(view: QlzlView) {
    super(view, 'QlzlMediator');
    this.hear(Id.QlzlRes, ({ code }: AppMsg.QlzlRes) => {
      // A state with any other code closes the whole window; the page itself skips such a state.
      if (code !== DONE) Director.popViewOf(view, false);
    });
  }
}
