/*
 * Runs the climb through the ruins. A tap offers keys in an order, the answer's climbs become a
 * script, and that script scrolls the board, lights the finds, adds power and sweeps the floor.
 * Two messages drive it: the info answer sets floor, power, boxes and free climb outright, while
 * the climb answer starts a show that moves the same fields step by step. Info that comes during a
 * show is dropped, and the reveal asks for it anew afterwards. Nothing can be climbed before the
 * first info has arrived.
 */
import { T_ClimbTower_Table, type T_ClimbTowerEx, T_ClimbTowerEx_Table } from '../../config/draws';
import { together } from '../../config/together';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Act, after, moved, type Script, type Wait } from '../../core/motion/script';
import { askAndWait, Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { AwardRow } from '../../core/ui/AwardRow';
import { countdown } from '../../core/ui/countdown';
import { askPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { DisLongPress } from '../../core/ui/LongPress';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, own, picture, rect, scroller, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { light } from '../parts/lights';
import { FLOOR, floors, prizeOf } from './Floor';
import { FULL, POWER, PowerBar } from './PowerBar';

export const KEYS = 60044;
const EXPLORER = 'tanbao_draw';
const CHEST = 40018;
/** What waits above. */
const BEST = [20070, 80012, CHEST, 40017];
const TOP = 9;
/**
 * Room above the highest floor. The list is 236 + 9 × 104 = 1172 high, and the floors are laid
 * from this same offset, so both must change together.
 */
const GATE = 236;
const [SCROLL, PAUSE] = [500, 300];
/** The power that a floor adds. */
const PER_FLOOR = 10;
const BAR = POWER.width;
const BOX = 70;
const HURRIED = '抽奖进行中，稍后再试~';
const TICK = { width: 32, height: 32 };

const { words, well, button, cell, worth } = wearing('ruins');
const PageSkin = group(PAGE, well({ x: 0, y: 0, width: FLOOR.width + 8, height: PAGE.height })).with({
  scroller: scroller({ x: 4, y: 4, width: FLOOR.width, height: PAGE.height - 8 }).with({
    listGroup: group({ width: FLOOR.width, height: GATE + FLOOR.height * TOP }).with({
      gateBmp: picture('yij_bg3_png', { x: 30, y: 0, width: 570, height: 240 }),
      bestRow: own(() => new AwardRow(78), { centerX: 0, y: 128 }),
      floorGroup: group(),
      upGroup: group(),
    }),
  }),
  // Sand blows over the board, and sparks rise from it.
  sandGroup: group(
    {},
    light('yijiMc', { x: 349, y: PAGE.height / 2, scale: 2.3 }, true, 'flySha'),
    light('yijiMc', { x: FLOOR.width / 2, y: PAGE.height - 150, scale: 1.7 }, true, 'lizi'),
  ),
  sideGroup: group({ x: 650 }).with({
    powerLab: words('阿努比斯之力', { y: -2, size: 22, bold: true }),
    proGroup: own(() => new PowerBar(), { y: 28 }),
    addGroup: group({ y: 68 }),
    timeLab: words('', { centerX: 0, x: 0, y: 224, size: 22 }),
    countGroup: group({ y: 252 }, picture(`goodsicon_${KEYS}_png`, { y: 3, width: 36, height: 36 })).with({
      countLab: worth('', { x: 38, y: 9, size: 22 }),
    }),
    skipBtn: group(
      { x: 112, y: 256, width: 114, height: 36 },
      picture('cui_check_png', TICK),
      words('跳过动画', { x: 36, y: 5, size: 20 }),
    ).with({
      selectBmp: picture('cui_checkOn_png', { ...TICK, visible: false }),
    }),
    start1Btn: button('', { x: BAR / 2, y: 338, width: BAR, height: 68 }).with({
      start1Lab: gold('探险1次', { centerX: 0, centerY: -3, size: 28 }),
    }),
    start10Btn: button('探险10次', { x: BAR / 2, y: 414, width: BAR, height: 68, size: 28 }),
  }),
  maskBg: rect({ color: 0x0a1230, alpha: 0.6, x: -216, y: -80, width: 1128, height: 562, visible: false }),
  dbGroup: group({ x: PAGE.width / 2 - 60, y: PAGE.height / 2 }),
});

const BoxSkin = group({ width: BOX, height: BOX }, cell(ALL)).with({
  iconBmp: picture('', { centerX: 0, y: 30, middle: true }),
  timesBg: picture('cui_glass_png', { borders: 10, left: 0, right: 0, bottom: 1, height: 23 }),
  timesLab: gold('', { centerX: 0, bottom: 1, size: 22 }),
  guangBmp: picture('look_ruins_rowOn_png', { ...ALL, borders: 24, alpha: 0 }),
  getedBmp: gold('已领取', { centerX: 0, centerY: -6, size: 22, visible: false }),
});
const [LOCKED, DUE, TAKEN] = [0, 1, 2];
/** What waits for so many climbs. */
class BoxView extends skinned(BoxSkin) {
  private readonly press = new UIWrap(this);
  private readonly tip: DisLongPress;
  /**
   * None of the three states, so the first `fresh` always gets past its early return and paints
   * the box.
   */
  private state = -1;

  constructor(readonly record: T_ClimbTowerEx) {
    super();
    fitIcon(this.iconBmp, CHEST, 50);
    this.tip = new DisLongPress(this, '额外宝箱', record.desc);
    this.guangBmp.blendMode = 'add';
    this.press.onClick = () => this.state === DUE && askAndWait({ rwdId: record.id }, Id.ClimbTowerCountRwdReq);
  }
  /**
   * With `times` 20, 23 climbs read "20/20" and the box is due. Taken is tested first, because the
   * climbs stay above the mark after the box has been emptied.
   */
  fresh(climbs: number, taken: readonly number[]): void {
    const { id, times } = this.record;
    const state = taken.includes(id) ? TAKEN : climbs >= times ? DUE : LOCKED;
    this.timesLab.text = `${Math.min(climbs, times)}/${times}`;
    // The count above is written in any case; the glow below is touched only when the state
    // changes, or each refresh would start its pulse again.
    if (state === this.state) return;
    this.state = state;
    TweenTools.clearTween(this.guangBmp);
    this.guangBmp.alpha = 0;
    if (state === DUE) TweenTools.alpha(this.guangBmp, 700, 0.45, 0);
    this.getedBmp.visible = state === TAKEN;
    this.iconBmp.alpha = state === TAKEN ? 0.4 : 1;
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.guangBmp);
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

/**
 * `at` counts from 0 and is the index into the floor's `count` row, for the prize as well as for
 * the cell that lights up.
 */
type Step = readonly [floor: number, at: number];

/** Nine floors to climb, each with prizes of its own. */
export class BoardPage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order(() => this.freshProp());
  private readonly floors = floors(this.floorGroup, GATE);
  private readonly explorer = DBFactory.instance.buildArmature(EXPLORER, EXPLORER, EXPLORER);
  /**
   * Three boxes to a row, 78 apart: the fifth (i = 4) lies at x 78, y 78. Three of 70 with two
   * gaps of 8 make 226, just the width of the power bar.
   */
  private readonly boxes = T_ClimbTowerEx_Table.getAllVo().map((record, i) =>
    this.addGroup.addChild(
      Object.assign(new BoxView(record), { x: (BOX + 8) * (i % 3), y: (BOX + 8) * Math.floor(i / 3) }),
    ),
  );
  /**
   * Floor and power are kept apart from `state`, since a show moves them on before the next info
   * confirms them. Floor 0 means that none has been shown yet.
   */
  private floor = 0;
  private energy = 0;
  private isFree = false;
  private state?: AppMsg.ClimbTowerInfoRes;

  constructor(private readonly getKeys: () => void) {
    super();
    this.bestRow.show(BEST.map((itemId) => ({ itemId, count: 1 })));
    this.upGroup.eventMode = this.dbGroup.eventMode = 'none';
    // 0 stands for the free climb. `isFree` is read at the tap, so the button follows the
    // countdown without being bound again.
    this.bindClick(this.start1Btn, () => this.start(this.isFree ? 0 : 1));
    this.bindClick(this.start10Btn, () => this.start(10));
    const skip = (): void => {
      if (this.busy) popTips('抽奖进行中,请稍后再试~');
      else this.selectBmp.visible = !this.selectBmp.visible;
    };
    this.bindClick(this.skipBtn, skip, ...DARKENS);
    this.guard(this.order);
    // Taking this in during a show would move the board away from under the running script.
    this.hear(Id.ClimbTowerInfoRes, (state: AppMsg.ClimbTowerInfoRes) => {
      if (!this.busy) this.setData(state);
    });
    this.hear(Id.ClimbTowerRes, (answer: AppMsg.ClimbTowerRes) => this.climbed(answer));
    this.hear(Id.ClimbTowerCountRwdRes, () => this.ask());
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override ask(): void {
    if (this.destroyed) return;
    this.freshProp();
    this.inquire({}, Id.ClimbTowerInfoReq);
  }
  /**
   * Also called back by the order, hence the look at `destroyed` before any label is written.
   */
  private freshProp(): void {
    if (this.destroyed) return;
    const keys = CONFIG.getPropNum(KEYS);
    this.countLab.text = `x${keys}`;
    this.mark(keys > 0);
  }

  private setData(state: AppMsg.ClimbTowerInfoRes): void {
    // Must be read before `state` is replaced: it tells a first opening, which jumps to its floor,
    // from a later change, which glides there.
    const isNew = !this.state;
    this.state = state;
    const { curFloor, sdEnergy, freeTimes } = state;
    this.freshProp();
    this.setProgress(sdEnergy);
    this.freshBoxes(0);
    this.setFree(freeTimes);
    // All that can change without a move has been set by now. On the same floor there is nothing
    // to scroll or darken.
    if (curFloor === this.floor) return;
    this.floor = curFloor;
    if (isNew) this.scroller.scrollV = this.topOf(curFloor);
    else tween(this.scroller).to({ scrollV: this.topOf(curFloor) }, SCROLL);
    this.darken();
  }
  /**
   * `more` are climbs just made that the stored state doesn't count yet: 5 known and 10 new show
   * as 15. A new state brings its own count, so `setData` passes 0.
   */
  private freshBoxes(more: number): void {
    const { countRwd = 0, countRwdGets = [] } = this.state ?? {};
    for (const box of this.boxes) box.fresh(countRwd + more, countRwdGets);
  }
  private setProgress(energy: number): void {
    this.energy = energy;
    this.proGroup.show(energy);
  }
  /**
   * Zero or less makes the next climb free. When the countdown runs out it calls back here with 0,
   * which starts a countdown that is already over; the test of `isFree` in the callback keeps that
   * from going round for ever.
   */
  private setFree(seconds: number): void {
    this.isFree = seconds <= 0;
    this.start1Lab.text = this.isFree ? '免费探险' : '探险1次';
    const write = (left: number): string => (left ? `下次免费：${TimeUtil.hoursMinSecondStr(left)}` : '');
    countdown(this.timeLab, TimeUtil.getCurrTime() + seconds, write, () => {
      if (!this.isFree) this.setFree(0);
    });
  }
  /** Where the board stands when a floor is in the middle. */
  private topOf(floor: number): number {
    // Centres the floor in the page, but doesn't go above the top of the list, so the highest
    // floors stand higher than the middle. An unknown floor counts as y 0 and also gives 0.
    return Math.max(0, (this.floors.get(floor)?.y ?? 0) - (PAGE.height - FLOOR.height) / 2);
  }
  /**
   * On floor 3 the floors 1 and 2 are dark. It compares with `this.floor`, so it has to follow
   * each change of that field.
   */
  private darken(): void {
    for (const [id, floor] of this.floors) floor.isPassed = id < this.floor;
  }

  // ── Climbing ───────────────────────────────────────────────────────────────

  private start(userNum: number): void {
    // The order of the tests matters: a running show is named first, a missing state ends
    // silently, and then the keys are counted. A free climb needs 0 keys and passes with an empty
    // bag; it also puts nothing into the order.
    if (this.busy) popTips(HURRIED);
    else if (!this.state) return;
    else if (CONFIG.getPropNum(KEYS) < userNum) askPlayer('购买炮台赠送钥匙~', this.getKeys).setOkBtnLabel('知道了');
    else this.order.ask(userNum ? [{ itemId: KEYS, count: userNum }] : [], { userNum }, Id.ClimbTowerReq);
  }
  private climbed({ userNum, climbs, awards, isReset, freeCountDown }: AppMsg.ClimbTowerRes): void {
    // No climbs means a refusal: the order is ended with true and gives back the keys it took.
    this.order.end(!climbs.length);
    if (!climbs.length) {
      // What it took for free may be used up.
      this.ask();
      return;
    }
    // A climb of 0 keys was the free one, so the wait for the next begins at once instead of after
    // the show.
    if (!userNum) this.setFree(freeCountDown);
    this.freshBoxes(climbs.length);
    const steps = climbs.map(({ key, value }): Step => [key, Number(value)]);
    // All prizes are added up before the show starts: what each step found, then what the sweep
    // brought. Places that pay nothing yield undefined and drop out in `flatMap`.
    const won = together([...steps.flatMap(([floor, at]) => prizeOf(floor, at) ?? []), ...awards]);
    // A generator, so nothing moves yet; `reveal` gets it together with the prizes.
    const script = this.climb(steps, isReset === 1, awards.length > 0);
    this.reveal(won, script, { large: 6, after: () => this.ask() });
  }

  private *climb(steps: readonly Step[], isReset: boolean, isSwept: boolean): Script {
    // Read once, so the whole climb keeps one pace. The short way drops the pause and the running
    // light, but floors still scroll.
    const isShort = this.selectBmp.visible;
    // A finger on the list would fight with the scroll tweens. Both ways out, the end of this
    // script and `cutShort`, must switch it on again.
    this.scroller.enabled = false;
    for (const [floor, at] of steps) {
      yield* this.goTo(floor);
      yield after(isShort ? 0 : PAUSE);
      const shown = this.floors.get(floor);
      if (shown) yield* shown.find(at, isShort);
    }
    // Only the last find needs its own move: after the others, the next step already names the
    // floor it led to. If the last step is place 1 of floor 1 and the fourth value there is 1, the
    // explorer still goes on to floor 2.
    const [floor, at] = steps.at(-1) ?? [1, 0];
    const [, , , up = 0] = T_ClimbTower_Table.getVoByKey(floor)?.count[at] ?? [];
    // After a reset the find's own move isn't shown; the next info says where the explorer stands.
    if (up && !isReset) yield* this.goTo(floor + up);
    if (isSwept) yield* this.sweep();
    this.scroller.enabled = true;
  }
  override cutShort(): void {
    if (!this.busy) return;
    super.cutShort();
    // Bursts that were under way leave their lights behind in the floors.
    for (const { lightGroup } of this.floors.values()) lightGroup.removeChildren();
    // It may have been on its way to another floor.
    this.scroller.scrollV = this.topOf(this.floor);
    this.scroller.enabled = true;
    this.maskBg.visible = this.explorer.visible = false;
  }
  private *goTo(floor: number): Script {
    if (floor === this.floor || !this.floors.has(floor)) return;
    // Taken before `this.floor` changes, which happens only after the scroll has landed.
    // `cutShort` relies on that: it goes back to the last floor really reached.
    const up = floor - this.floor;
    yield moved(tween(this.scroller).to({ scrollV: this.topOf(floor) }, SCROLL));
    this.floor = floor;
    this.darken();
    if (up <= 0) return;
    // Only ways up add power: from 90, one floor up gives 90 + 10 × 1 = 100. A way down ends
    // above, without sound or leap.
    this.setProgress(this.energy + PER_FLOOR * up);
    SoundMgr.playSound('upup');
    yield* this.arrive();
  }
  /** The explorer lands on the floor, and all shakes. */
  private *arrive(): Script {
    // One armature serves both groups. Adding it here takes it out of `dbGroup`, so `sweep` must
    // add it back before its last act.
    const { explorer } = this;
    this.upGroup.addChild(explorer);
    explorer.position.set(FLOOR.width / 2, (this.floors.get(this.floor)?.y ?? 0) + 20);
    explorer.visible = true;
    const leap = new Act(explorer, 'eff_03');
    // The shake waits for the landing marked inside the animation, not for a fixed time.
    yield leap.at('shake_start');
    ShakeUtils.Instance.shakeObj(this, 0.4, 10, 8);
    yield leap.end;
    explorer.visible = false;
  }
  /** Full power: the eye opens on the bar, flies to the floor, the explorer follows, and the god sweeps it. */
  private *sweep(): Script {
    const { explorer, maskBg, dbGroup, sideGroup } = this;
    const play = (name: string, x = 0, y = 0): Wait => {
      dbGroup.addChild(explorer).position.set(x, y);
      maskBg.visible = explorer.visible = true;
      return new Act(explorer, name).end;
    };
    SoundMgr.playSound('sdown');
    // The sum turns a place beside the bar into the coordinates of `dbGroup`, so the eye opens
    // there and not in the middle of the board.
    yield play('eff_02', sideGroup.x + POWER.width - dbGroup.x, this.proGroup.y - dbGroup.y + 60);
    yield play('eff_01');
    // The dark cover goes before the leap, which takes place on the board beneath it.
    maskBg.visible = false;
    yield* this.arrive();
    yield play('span');
    maskBg.visible = explorer.visible = false;
    // Power above the full mark is kept: 110 leaves 10.
    this.setProgress(this.energy - FULL);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The tween would go on writing to a scroller that is gone.
    removeTweens(this.scroller);
    ShakeUtils.Instance.stop();
    super.destroy();
    DBFactory.instance.destory(this.explorer, EXPLORER);
  }
}
