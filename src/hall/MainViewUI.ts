/*
 * Describes the whole hall screen as one skin and builds it. The skin holds sizes and starting
 * places; the constructor then sets what depends on the stage width, on the corner slots or on a
 * part's own size, and adds armatures and shimmering clips. Once its children exist, the two bars
 * slide in, and the first arrival starts the animations and asks for the weak guide. HallDrawers
 * and HallPages work on the groups declared here, reaching them by name, so renaming a part
 * touches those classes too. The rolling numbers are set up and cleared with this screen.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { CONFIG } from '../core/CONFIG';
import { WeakGuideTips } from '../core/guide/WeakGuideTips';
import { ALL, gold, words } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { LoaderUtil } from '../core/res/LoaderUtil';
import { UIBase } from '../core/UIBase';
import type { Armature } from '../engine/armature/Armature';
import type { Clip } from '../engine/clip';
import { type Container, type Place, Rectangle, stage } from '../engine/display';
import { group, late, picture, row, scroller, skinned } from '../engine/skin';
import { ease, removeTweens, tween } from '../engine/tween';
import { LobbEnergyRuKou } from './LobbEnergyRuKou';
import { MainItemNumConst } from './MainItemNumConst';
import { COLUMN, CORNER, columnHeight, cornerAt, ENDS, FOOT, HEAD } from './places';

/** The letters of the player's name, and the room beside his VIP level. */
export const NAME = { width: 166, size: 22 };
/** A button of the dock, with its name below the picture. */
const dock = (key: string) => group({ width: 100, height: 104, middle: true }, picture(`hall_${key}_png`, { x: -2 }));
/** A round button of a drawer. */
const round = (key: string) => group({ width: 92, height: 104, middle: true }, picture(`hall_${key}_png`));
/** A small button in the upper corner. */
const corner = (key: string) => group({ y: 42, width: 56, height: 56, middle: true }, picture(`hall_top_${key}_png`));
/**
 * Where the row of purses starts; the small purses get their width from it. If cornerAt(3) were
 * 1000, gems and tickets would have (1000 - 134 - 360 - 198) / 2 = 154 each, and on a wide stage
 * they stop growing at 173.
 */
const PURSES = 360;
const COINS = 198;
/** Gems and tickets share what is left before the month card. */
const smallPurse = (): number => Math.min(173, (cornerAt(3) - 134 - PURSES - COINS) / 2);
/**
 * The backing starts 14 in from the left, so the icon stands out over its end.
 */
const purse = (icon: string, width: number) =>
  group(
    { width, height: 48 },
    picture('hall_coinBg_png', { x: 14, y: 8, width: width - 14, height: 32 }),
    picture(icon, { x: 0, y: 2, width: 44, height: 44 }),
    picture('hall_addBtn_png', { right: 0, y: 5 }),
  );
/** Between the icon and the plus. */
const amount = gold('', { left: 46, right: 38, y: 12, size: 21, align: 'center', wrap: false });
const board = (place: Place) => picture('hall_panel_png', { borders: 30, ...place });

/** Cards pass under the columns of event buttons, in their shade. */
const SHADE = 170;
/** A column of event buttons; a long one scrolls. */
const events = () => scroller({ y: HEAD + 12, width: COLUMN, height: columnHeight() });

/**
 * Much of it starts out of sight: the upper bar at -90, the lower one at the stage's full height,
 * the drawers, tips and page groups invisible. The two drawers of the dock are children of the
 * lower bar and move with it. The groups at the end are empty hosts which other classes place and
 * fill.
 */
const MainViewSkin = late(() =>
  group().with({
    hallBg: picture('hall_bg_png'),
    mainGroup: group({ width: stage.width, height: stage.height }).with({ classicItemGroup: group() }),
    shadeLeft: picture('hall_fade_png', { y: HEAD, width: SHADE, height: stage.height - HEAD }),
    shadeRight: picture('hall_fade_png', { x: stage.width, y: HEAD, width: SHADE, height: stage.height - HEAD }),
    msgBar: group(
      { x: (stage.width - 680) / 2, y: HEAD + 2, width: 680, height: 42 },
      picture('hall_news_png', { borders: { left: 50, right: 50, top: 0, bottom: 0 }, ...ALL }),
    ).with({ msgItemGroup: group({ x: 40, y: 2, width: 600, height: 50 }) }),
    nleftGroup: events(),
    nleft1Group: events(),
    nrightGroup: events(),
    down: group(
      { width: stage.width, height: FOOT, y: stage.height },
      picture('hall_down_png', { left: 0, right: 0, top: -8, height: 109 }),
    ).with({
      dockGroup: row({ x: 8, y: -10, gap: 2, across: 'start' }).with({
        shopBtn: dock('shop'),
        bagBtn: dock('bag'),
        makeBtn: dock('make'),
        ycBtn: dock('yc'),
        welfaceBtn: dock('welface'),
        achieveBtn: dock('achieve'),
        exchangeBtn: dock('exchange'),
      }),
      otherBtn: group({ y: 42, width: 214, height: 80, middle: true, scale: 0.86 }).with({
        otherMc: group({ x: 107, y: 40 }),
      }),
      start_btn: group({ y: 42, width: 295, height: 91, middle: true }),
      ycGroup: group({ visible: false, x: 366, y: -14, width: 324, height: 120 }, board(ALL)).with({
        ycRow: row({ centerX: 0, y: 6, across: 'start' }).with({
          sqBtn: dock('sq'),
          msBtn: dock('ms'),
          sjBtn: dock('sj'),
        }),
      }),
      giftGroup: group({ visible: false, x: 468, y: -14, width: 492, height: 120 }, board(ALL)).with({
        giftRow: row({ centerX: 0, y: 7, across: 'start' }).with({
          w1Btn: round('w1'),
          w2Btn: round('w2'),
          w3Btn: round('w3'),
          jbpBtn: round('jbp'),
          hyflBtn: round('hyfl'),
        }),
      }),
    }),
    up: group(
      { width: stage.width, height: HEAD, y: -90 },
      picture('hall_up_png', { left: 0, right: 0, top: 0, height: HEAD }),
    ).with({
      roleAvaGroup: group({ x: 64, y: 54, width: 100, height: 100, middle: true }).with({
        imageAva: picture('', { x: 11, y: 11, width: 78, height: 78 }),
        kuangBmp: picture('nhall_roleKuang_png', { middle: true, x: 50, y: 50, width: 100, height: 100 }),
      }),
      user_name: words('', { x: 122, y: 10, ...NAME, bold: true, wrap: false }),
      user_id: words('', { x: 122, y: 43, size: 21, color: 0x9fc9f5 }),
      levelGroup: group({ x: 29, y: 78, width: 70, height: 28 }, picture('hall_coinBg_png', ALL)).with({
        userLevTxt: gold('', { centerX: 0, centerY: -1, size: 21 }),
      }),
      vipBtn: group({ x: 322, y: 40, width: 64, height: 64, middle: true }).with({
        vipLbl: picture('', { x: 2, y: 2, width: 60, height: 60 }),
      }),
      purses: row({ x: PURSES, y: 16, gap: 4 }).with({
        goleGroup: purse('common_coins_png', COINS).with({ labelGoldNum: amount }),
        gemGroup: purse('cicon_407_png', smallPurse()).with({ labelStoneNum: amount }),
        ticketGroup: purse('cui_pt_png', smallPurse()).with({ labelTicketNum: amount }),
      }),
      upActivityBar: group(),
      smallGameBtn: group(
        { y: 42, width: 56, height: 56, middle: true },
        picture('goodsicon_40016_png', { x: 3, y: 3, width: 50, height: 50 }),
      ),
      bindBtn: corner('bind'),
      emailBtn: corner('email'),
      moreBtnGroup: group({ y: 14 }).with({
        moreBtn: group({ x: 28, y: 28, width: 56, height: 56, middle: true }, picture('hall_top_more_png')),
      }),
    }),
    moreHost: group({ y: HEAD }).with({
      moreGroup: group({ visible: false, y: -200, width: 112, height: 346 }, board(ALL)).with({
        noticeBtn: round('notice'),
        settingBtn: round('setting'),
        helpBtn: round('help'),
      }),
    }),
    gPkGroup: group(),
    findGroup: group(),
    gbTehuiGroup: group(),
    tipsGroup: group({ visible: false }),
    energyGroup: group({ visible: false }),
    matchGroup: group({ visible: false }),
    moreGameGroup: group({ visible: false }),
  }),
);

/**
 * Adds the armature at index 0, beneath what the host already holds, and keeps it from taking
 * touches so that they reach the host. Unlike the helper of the same name in MainItem, it also
 * sets the position.
 */
const living = (host: Container, key: string, [x, y]: readonly [number, number], scale = 1): Armature => {
  const made = DBFactory.instance.creatArmature(key, key, key);
  made.eventMode = 'none';
  made.position.set(x, y);
  made.scale.set(scale);
  host.addChildAt(made, 0);
  return made;
};
/**
 * Clip name and offset for each button that shimmers. The keys must be names of parts in the skin,
 * because the constructor looks the buttons up by them.
 */
const EFFECTS = {
  sqBtn: ['mainEF_vip', 10, 5],
  shopBtn: ['mainEF_shop', 22, 20],
  makeBtn: ['mainEF_froge', 35, -10],
} as const;

/** The hall's parts where they stand, and how they come in. */
export class MainViewUI extends skinned(MainViewSkin, UIBase) {
  /**
   * Created here but not placed by this class; destroy still ends it explicitly, as it may not
   * hang under this view.
   */
  readonly energyBtn = new LobbEnergyRuKou();
  private readonly bgDB: Armature;
  private readonly moreDB: Armature;
  private readonly startDB: Armature;
  /**
   * Kept so that playAnimation can start the clips and destroy can stop them.
   */
  private readonly shimmers: Clip[] = [];

  constructor() {
    super();
    // Has to come before playDB, where the energy card registers its counter.
    MainItemNumConst.init();
    const { width, height } = stage;
    // The larger ratio wins, so a picture of 1700 × 720 covers the stage without gaps. At 1280 ×
    // 720 the scale is max(1, 0.75) = 1 and x is (1280 - 1700) / 2 = -210, which cuts both sides
    // equally.
    const scale = Math.max(height / 720, width / 1700);
    this.hallBg.scale.set(scale);
    this.hallBg.x = (width - 1700 * scale) / 2;
    this.start_btn.x = width - 160;
    this.otherBtn.x = this.start_btn.x - 280;
    // The button's middle lies at 28 within its group, so the group is set back by as much and the
    // button lands on slot 0.
    this.moreBtnGroup.x = cornerAt(0) - 28;
    const finger = CORNER();
    // Order decides the slot: mail takes 1, binding 2 and the small game 3, the slot up to which
    // the purses are measured.
    const corner = [this.emailBtn, this.bindBtn, this.smallGameBtn];
    for (const [i, button] of corner.entries()) {
      button.x = cornerAt(i + 1);
      // The touch area is a square of finger size around the picture's middle. If finger were 80,
      // a button of 56 would start at (56 - 80) / 2 = -12 and reach to 68.
      button.hitArea = new Rectangle((button.width - finger) / 2, (button.height - finger) / 2, finger, finger);
    }
    this.upActivityBar.position.set(this.smallGameBtn.x - 49, 10);
    // 112 is the width of the menu, which leaves ENDS() / 2 free at its right.
    this.moreHost.x = width - 112 - ENDS() / 2;
    // Drawers grow out of their buttons.
    for (const drawer of [this.ycGroup, this.giftGroup]) drawer.pivot.set(drawer.width / 2, drawer.height);
    for (const [i, button] of [this.noticeBtn, this.settingBtn, this.helpBtn].entries()) {
      // Middles at 64, 172 and 280. With a height of 104 the last button ends at 332, inside the
      // menu's 346, and 56 is half the menu's width.
      button.position.set(56, 64 + 108 * i);
    }
    // Nothing within them can be touched: what lives there doesn't keep still.
    for (const button of [this.start_btn, this.otherBtn]) {
      button.hitArea = new Rectangle(0, 0, button.width, button.height);
    }
    for (const purse of [this.goleGroup, this.gemGroup, this.ticketGroup]) {
      // A purse is 48 high; the area adds 12 above and 12 below.
      purse.hitArea = new Rectangle(0, -12, purse.width, 72);
    }
    // Mirrored around its origin at the right edge of the stage, so the shade reaches inwards and
    // fades the other way.
    this.shadeRight.scale.x = -1;
    for (const [name, [clip, x, y]] of Object.entries(EFFECTS)) {
      const effect = LoaderUtil.getBtnMC(clip);
      effect.eventMode = 'none';
      effect.position.set(x, y);
      this[name as keyof typeof EFFECTS].addChild(effect);
      this.shimmers.push(effect);
    }
    // Measured against 1280 × 720 and never below 1: a stage of 1600 × 720 gives 1.25. At index 0
    // it lies behind the cards of mainGroup.
    this.bgDB = living(this.mainGroup, 'yh', [width / 2, height / 2], Math.max(height / 720, width / 1280, 1));
    this.moreDB = living(this.otherMc, 'hall_moreBtndb', [0, 0]);
    // Half of the button's 295 × 91, so the armature sits in its middle.
    this.startDB = living(this.start_btn, 'zqhall_startBtn', [147.5, 45.5], 0.8);
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.playAnimation(true);
    _Notification_.send(NotifyEnum.MAIN_UI_INIT, { step: 1 });
  }

  /** The bars come in from above and below. */
  playAnimation(first: boolean): void {
    const { up, down } = this;
    // Tweens of an earlier run would pull against the new ones once the bars are set back.
    for (const bar of [up, down]) removeTweens(bar);
    up.y = -90;
    down.y = stage.height;
    tween(up).to({ y: 0 }, 300, ease.backOut);
    // The lower bar takes 500 against 300 for the upper one, so its end is the moment when both
    // are in place.
    tween(down)
      .to({ y: stage.height - FOOT }, 500, ease.backOut)
      .call(() => this.arrived(first));
    for (const effect of this.shimmers) effect.play(1, -1);
  }
  private arrived(first: boolean): void {
    this.tipsGroup.visible = true;
    // A replay brings back the tips alone. Running playDB again would register the energy counter
    // a second time.
    if (!first) return;
    this.playDB();
    _Notification_.send(NotifyEnum.SHOW_WEAKGUIDE);
  }
  playDB(): void {
    for (const lives of [this.bgDB, this.moreDB, this.startDB]) lives.play('idle', 0);
    this.energyBtn.playDB();
  }
  /** The battle for energy is for players of a certain level. */
  setLock(vipLevel: number): void {
    // Uses the same limit as the tap on the card: a level equal to it is unlocked.
    this.energyBtn.unlockGroup.visible = vipLevel < CONFIG.unlockEnergy;
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Ends the rolling effects while their labels still exist.
    MainItemNumConst.clear();
    WeakGuideTips.clearWeakGuide();
    this.energyBtn.destroy();
    // Otherwise the end of a running slide would call arrived on a destroyed view.
    for (const bar of [this.up, this.down]) removeTweens(bar);
    for (const effect of this.shimmers) effect.stop();
    // Handed back before super.destroy takes down the groups they hang in.
    for (const lives of [this.bgDB, this.moreDB, this.startDB]) DBFactory.instance.destory(lives);
    super.destroy();
  }
}
