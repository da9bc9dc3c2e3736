/*
 * Opens the page of one fish and lets the player raise its star. A tap sends the order, the
 * mediator passes the answer to `upgraded`, and that raises the level in `ShoujiData`, plays the
 * `rise` script and pays when it ends. Meanwhile `due` holds the payment; an open order or a
 * waiting `due` makes `isRising`, which blocks another order, the way to a room and closing.
 * `fresh` and `goTo` draw from `ShoujiData`, so the level there has to change before they run.
 */
import { stepsOf } from '../../config/collection';
import { RequesetRoomState } from '../../config/enums/status';
import { T_FishKinds_Table } from '../../config/fish';
import { T_RoomType_Table } from '../../config/rooms';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { borderOf, fishNameOf, getDisplayBorderData, ShoujiData } from '../../core/model/ShoujiData';
import { Act, after, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { payOut, type Won } from '../../core/session/prizes';
import { gotoRoom } from '../../core/session/rooms';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { awardTile } from '../../core/ui/awardTile';
import { Copies, Rows } from '../../core/ui/Rows';
import { fitFish, Stars } from '../../core/ui/ShoujiListItem';
import { setUsable } from '../../core/ui/usable';
import type { Armature } from '../../engine/armature/Armature';
import { toStage } from '../../engine/display';
import { group, label, own, picture, scroller, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';

const THEME = 'catalogue';
const [LIGHT, CARD, SHINE] = ['shoujipopup_db', 'shoujicard_db', 'shouji_btndb'];
const FISH = { width: 400, height: 240 };
const [CELL, GAP] = [70, 8];
const STRIP = 1070;
/**
 * Room types above this number pass true as the second argument of `gotoRoom`; 3000 itself passes
 * false.
 */
const ENERGY_ROOMS = 3000;
/** The new star comes while the light still stands; a fish's very first has more time. */
const [FIRST, LATER] = [1566, 1066];
/**
 * The strip moves first and the bar fills after it, each for this long, so both together take 500.
 */
const MOVES = 250;

const { words, well, button, progress, fill } = wearing(THEME);

const PropSkin = group({ width: CELL, height: 92 }).with({
  bottomBg: picture('', { width: CELL, height: 92 }),
  iconBmp: picture('', { x: CELL / 2, y: 33, middle: true }),
  countLab: gold('', { right: 1, y: 42, size: 19 }),
  targetNum: gold('', { x: 36, y: 65, size: 20 }),
  getImg: picture('cui_checkOn_png', { centerX: 0, y: 16, width: 36, height: 36 }),
});
interface Step {
  propId: number;
  propNum: number;
  targetNum: number;
  gotten: boolean;
}
/** What one step pays. */
class ShoujiPropItem extends awardTile(PropSkin, 'countLab', { icon: 44 }) {
  show({ propId, propNum, targetNum, gotten }: Step): void {
    // The step's target number is turned into a frame style and a star number, the same way as the
    // fish's own level in `fresh`.
    const { borderStyle, starNum } = borderOf(targetNum);
    this.setData(propId, propNum);
    this.bottomBg.key = `shoujipopup_a${borderStyle}_png`;
    this.targetNum.text = `${starNum}`;
    this.getImg.visible = gotten;
    this.alpha = gotten ? 0.6 : 1;
  }
}

const MissionSkin = group({ width: 540, height: 34 }).with({
  missionText: words('', { x: 40, centerY: 0, size: 22 }),
  doneImg: picture('cui_checkOn_png', { x: 4, centerY: 0, width: 28, height: 28 }),
  openImg: label({ text: '◆', x: 9, centerY: 0, size: 16, color: 0xc4622a }),
});
class ShoujiMissionItem extends skinned(MissionSkin) {
  setData({ text, finished, color }: { text: string; finished: boolean; color?: number }): void {
    this.missionText.runs = [{ text, color }];
    this.doneImg.visible = finished;
    this.openImg.visible = !finished;
  }
}

/**
 * Three of these fill the ground of 560: at 6, 190 and 374, each 180 wide, with 4 between them and
 * 6 at both ends.
 */
const fact = (name: string, x: number) =>
  group({ x, width: 180, height: 84 }, words(name, { centerX: 0, y: 8, size: 21 }));
const number = () => gold('', { centerX: 0, y: 38, size: 26 });
/**
 * `dbGroup`, `bossImg` and `lvupGroup` share the point 270, 214, so the standing light, the fish
 * and the burst have one centre. Move them together.
 */
const ShoujiPopupUISkin = panel(
  '图鉴',
  1150,
  590,
  {
    dbGroup: group({ x: 270, y: 214 }),
    bossImg: picture('', { x: 270, y: 214, middle: true }),
    lvupGroup: group({ x: 270, y: 214 }),
    bossName: gold('', { x: 50, y: 72, size: 32 }),
    starBg: picture('', { x: 120, y: 338, width: 300, height: 64 }),
    starHolder: group({ x: 270 - 83, y: 356 }).with({ starLayout: own(() => new Stars(28, 28)) }),
    starGp: group(),
    facts: group({ x: 536, y: 78, width: 560, height: 84 }, well(ALL)).with({
      killFact: fact('捕获次数', 6).with({ totalKillTimes: number() }),
      betFact: fact('最高倍率', 190).with({ maxGetBet: number() }),
      goldFact: fact('最高赢分', 374).with({ maxGetGold: number() }),
    }),
    missions: group({ x: 536, y: 170, width: 560, height: 134 }, well(ALL)).with({
      missionList: group({ x: 10, y: 14 }),
    }),
    levelUpBtn: button('升星', { x: 976, y: 352, width: 220, height: 74, size: 30 }).with({
      btnDB: group({ x: 110, y: 37 }),
    }),
    gotoBtnGp: group({ x: 536, y: 314, width: 320, height: 78 }).with({
      gotoText: words('', { x: 4, centerY: 0, width: 178, size: 21, wrap: true }),
      gotoBtn: button('前往', { x: 250, y: 38, width: 132, height: 62, size: 26 }),
    }),
    progressScroller: scroller({ x: 40, y: 424, width: STRIP, height: 132 }).with({
      strip: group({ height: 126 }).with({
        progressBg: progress({ y: 100, height: 20 }).with({ progressBar: fill(0) }),
        progressList: group(),
      }),
    }),
    btnClose: cross,
  },
  THEME,
);
class ShoujiPopupUI extends skinned(ShoujiPopupUISkin, UIBase) {
  get closeBtn() {
    return this.btnClose;
  }
}

/** Where a fish swims, in the player's words, and the room to look for it in. */
export const whereIs = (fishId: number): { text: string; roomType: number } => {
  // The fish's rooms come as one text of ids with commas between them. An id that the room table
  // doesn't know becomes an empty array, which `flatMap` drops.
  const rooms = (T_FishKinds_Table.getVoByKey(fishId)?.containRoomId ?? '')
    .split(',')
    .flatMap((id) => T_RoomType_Table.getVoByKey(id) ?? []);
  const names = rooms.map(({ name }) => name);
  // The button leads to the last room of the list. With no known room this is 0, and `initView`
  // hides the button for it.
  const roomType = rooms.at(-1)?.id ?? 0;
  if (!names.length) return { text: '目前暂无捕获方式', roomType };
  // Two rooms A and B are both named: 可在A、B中捕获. With a third, the text names the first two and
  // adds 等渔场: 可在A、B等渔场中捕获.
  const text = names.length > 2 ? `${names.slice(0, 2).join('、')}等渔场中捕获` : `${names.join('、')}中捕获`;
  return { text: `可在${text}`, roomType };
};

/** The page of one fish: its records, what its next star asks for, and what all of them pay. */
export class ShoujiPopupView extends PanelView<ShoujiPopupUI> {
  /**
   * Whether the button can be used depends on this order being open, so the order is given
   * `setButton` to call.
   */
  private readonly order = new Order(() => this.setButton());
  private cells!: Copies<ShoujiPropItem>;
  private missions!: Rows<ShoujiMissionItem>;
  /**
   * Each armature made by `light` is kept here, because `destroy` must hand them back to the
   * factory one by one.
   */
  private readonly lights: Armature[] = [];
  /**
   * Set while a reward waits for its star to show. It is both the call that pays and the sign that
   * the script hasn't finished.
   */
  private due?: () => void;
  private stop?: () => void;

  constructor(private readonly fishId: number) {
    super();
  }
  /**
   * The cells and the mission rows must exist before `fresh` fills them, and `fresh` must run
   * before `goTo`, which reads the width that `fresh` gives the strip.
   */
  initView(): void {
    const ui = this.open(new ShoujiPopupUI());
    this.cells = new Copies(
      ui.progressList,
      (i) => ({ x: (CELL + GAP) * i }),
      () => new ShoujiPropItem(),
    );
    this.missions = new Rows(ui.missionList, 36, () => new ShoujiMissionItem());
    fitFish(ui.bossImg, this.fishId, FISH);
    ui.bossName.text = fishNameOf(this.fishId);
    const { text, roomType } = whereIs(this.fishId);
    ui.gotoText.text = text;
    ui.gotoBtn.visible = roomType > 0;
    ui.bindUIClick(ui.gotoBtn, () => this.go(roomType));
    ui.bindUIClick(ui.levelUpBtn, () => {
      // A tap during an open order or a running script sends nothing. The button is then set
      // again, so that it shows the state after the request.
      if (!this.isRising) this.order.ask([], { fishId: this.fishId }, Id.GetBCOneTaskReq);
      this.setButton();
    });
    ui.dbGroup.addChild(this.light(LIGHT)).play('popuplizi', 0);
    const shine = ui.btnDB.addChild(this.light(SHINE));
    shine.blendMode = 'add';
    shine.play('btn', 0);
    this.fresh();
    this.goTo(false);
  }
  private light(name: string): Armature {
    const light = DBFactory.instance.creatArmature(name, name, name);
    // The lights lie over things that can be tapped, such as the button; with this mode they take
    // no pointer events.
    light.eventMode = 'none';
    this.lights.push(light);
    return light;
  }

  private fresh(): void {
    const { ui, fishId } = this;
    const record = ShoujiData.ins.recordOf(fishId);
    const border = getDisplayBorderData(borderOf(record.curTaskId));
    // A fish without a star is darkened. White as a tint leaves the picture's own colours.
    ui.bossImg.tint = record.curTaskId ? 0xffffff : 0x5a6c90;
    ui.starBg.key = `shoujipopup_di${border.borderStyle}_png`;
    ui.starLayout.show(border.starNum);
    ui.totalKillTimes.text = `${record.totalKillTimes}`;
    ui.maxGetBet.text = CONFIG.expandGunRate(record.maxGetBet);
    ui.maxGetGold.text = CONFIG.reconvertHB(record.maxGetGold);
    // At the last step there is nothing more to ask for, so one finished line takes the place of
    // the missions.
    const isFull = record.curTaskId >= stepsOf(fishId);
    const full = { text: '已达到最高等级', finished: true, color: 0x009e0f };
    this.missions.show(isFull ? [full] : ShoujiData.ins.missionsOf(fishId));
    const steps = ShoujiData.ins.buildFishAwardList(fishId);
    for (const [i, cell] of this.cells.take(steps.length).entries()) cell.show(steps[i]);
    // There is a gap between cells but none after the last: 10 cells give 10 * 78 - 8 = 772. The
    // scrolled strip takes the same width.
    ui.progressBg.width = steps.length * (CELL + GAP) - GAP;
    ui.strip.width = ui.progressBg.width;
    this.setButton();
  }
  private setButton(): void {
    const { levelUpBtn, btnDB } = this.ui;
    // The collection may still report a star to take while an order is open, so both conditions
    // are needed.
    const isReady = !this.isRising && ShoujiData.ins.checkFishRedDotById(this.fishId);
    setUsable(levelUpBtn, isReady);
    btnDB.visible = isReady;
  }
  /** The strip of rewards stands where the fish does. */
  private goTo(animate: boolean): void {
    const { progressScroller, progressBar, progressBg } = this.ui;
    const level = ShoujiData.ins.recordOf(this.fishId).curTaskId;
    // The cell of the current level stands second in sight, with one taken cell before it. With 20
    // steps the strip is 1552 wide and scrolls at most 482: level 5 gives 3 * 78 = 234, and level
    // 10 would give 624 but stops at 482. Low levels stop at 0.
    const scrollH = Math.max(0, Math.min((level - 2) * (CELL + GAP), progressBg.width - STRIP));
    // The bar ends in the middle of the current cell. For level 3 that is 2.5 * 70 + 2 * 8 = 191,
    // and the third cell runs from 156 to 226.
    const width = level ? Math.min(progressBg.width, (level - 0.5) * CELL + (level - 1) * GAP) : 0;
    progressBar.visible = level > 0;
    if (animate) {
      tween(progressScroller).to({ scrollH }, MOVES);
      tween(progressBar).wait(MOVES).to({ width }, MOVES);
    } else {
      progressScroller.scrollH = scrollH;
      progressBar.width = width;
    }
  }

  // ── A new star ─────────────────────────────────────────────────────────────

  /** Until its reward shows, the window stays. */
  private get isRising(): boolean {
    // The order covers the time until the server answers, `due` the time from then until the
    // reward is paid.
    return this.order.isOpen || !!this.due;
  }
  /**
   * A refusal ends the order with true and changes neither the level nor the page. Otherwise the
   * level is raised first, because `rise` reads the new one.
   */
  upgraded({ errCode, items }: AppMsg.GetBCOneTaskRes): void {
    if (errCode) {
      this.order.end(true);
      return;
    }
    ShoujiData.ins.upgradeLevelById(this.fishId);
    // The payment is only prepared here; `due` sets it off. Its `after` may come when the window
    // is gone, and then the button must not be touched.
    const pay = payOut(items as readonly Won[], { after: () => this.destroyed || this.setButton() });
    this.due = () => {
      // Cleared before anything else, so that the end of the script and `destroy` can't both pay.
      // Stopping the script matters when `destroy` calls this halfway through.
      this.due = undefined;
      this.stop?.();
      pay();
      _Notification_.send(NotifyEnum.FRESH_SHOUJI_MAINUI, 'star');
    };
    // The order ends after `due` is set. The other way round, `isRising` would be false for a
    // moment and the button could be freed too early.
    this.order.end();
    this.stop = run(this.rise(), this.due);
  }
  /**
   * A burst over the fish, then the new star flying to its place, then the page redrawn. Until
   * that redraw the page still shows the old level, so the steps here set the frame and the stars
   * by hand.
   */
  private *rise(): Script {
    const { ui } = this;
    const { curTaskId } = ShoujiData.ins.recordOf(this.fishId);
    const burst = ui.lvupGroup.addChild(this.light(LIGHT));
    burst.blendMode = 'add';
    // This end gets a callback instead of being yielded, so the script goes straight on to its own
    // wait while the fish takes its full colours when the burst is over.
    new Act(burst, 'popupspan').end(() => {
      ui.bossImg.tint = 0xffffff;
    });
    yield after(curTaskId === 1 ? FIRST : LATER);
    burst.visible = false;
    // The first star of a frame lands in a row of empty places.
    const { borderStyle, starNum } = borderOf(curTaskId);
    ui.starBg.key = `shoujipopup_di${borderStyle}_png`;
    // The new star is left out of the row and its place is counted from 0: with a star number of
    // 3, two stars stand and the third lands at place 2.
    ui.starLayout.show(starNum - 1);
    const star = ui.starGp.addChild(this.light(CARD));
    // The place is known inside the row, but the star is a child of `starGp`. The point goes to
    // the stage and from there into that group; 14 is half of the 28 given to `Stars`.
    const at = toStage(ui.starLayout.placeOf(starNum - 1), { x: 14, y: 14 });
    star.position.copyFrom(ui.starGp.toLocal(at));
    SoundMgr.playSound('unlocked');
    yield new Act(star, 'addstar').end;
    // `fresh` now draws the row with the new star in it, so the flying one must go or it would be
    // seen twice.
    star.visible = false;
    this.fresh();
    this.goTo(true);
  }

  private go(roomType: number): void {
    if (this.isRising) return;
    const isInHall = um().getRoomType() === RequesetRoomState.HALL;
    // If the room can't be entered the page stays open. On success this page leaves, and the
    // notification closes the book as well.
    if (!gotoRoom(roomType, roomType > ENERGY_ROOMS, isInHall)) return;
    this.leave();
    _Notification_.send(NotifyEnum.CLOSE_SHOUJI_MAINUI);
  }
  /**
   * While a star rises the request is dropped, not put off: `then` isn't called either. This also
   * holds for the notification that the mediator listens to.
   */
  override closeView(then?: () => void): void {
    if (!this.isRising) super.closeView(then);
  }
  override destroy(): void {
    // A reward still waiting is paid now, so cutting the script short loses nothing. This comes
    // first because it also stops the script, which works on parts that are about to go.
    this.due?.();
    if (this.order.isOpen) this.order.leave();
    removeTweens(this.ui.progressScroller);
    removeTweens(this.ui.progressBar);
    for (const light of this.lights) DBFactory.instance.destory(light);
    super.destroy();
  }
}

export class ShoujiPopupMediator extends PanelMediator<ShoujiPopupView> {
  constructor(view: ShoujiPopupView) {
    super(view, 'ShoujiPopupMediator');
    this.hear(Id.GetBCOneTaskRes, (answer: AppMsg.GetBCOneTaskRes) => view.upgraded(answer));
    this.subscrib(NotifyEnum.CLOSE_SHOUJIPOPUP_MAINUI, () => view.closeView());
  }
}
