/*
 * Lays out the hall of the boxes and holds two of its live parts, the gift box at the end of the
 * credit bar and the scrolling list of winners. The gift box takes a table row through setData and
 * is then switched on or off by setGet; a tap hands the box itself to its owner, who decides what
 * happens. The list of winners runs a script that has to be stopped before a new one starts or the
 * list goes. The hall's skin at the end carries places and looks, with texts and positions left to
 * be filled in by its user.
 */
import type { T_TjhfAward } from '../../config/draws';
import { ALL, cross, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { after, run, type Script } from '../../core/motion/script';
import { UIBase } from '../../core/UIBase';
import { UIWrap } from '../../core/ui/UIWrap';
import { StringUtils } from '../../core/util/StringUtils';
import { Clip } from '../../engine/clip';
import { Group, stage } from '../../engine/display';
import { group, late, own, picture, rect, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { removeTweens, sized, tween } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

export const THEME = 'catalogue';
/**
 * Gives both the width of the bar and the place of the gift box, which sits 12 beyond its end.
 */
export const BAR = 512;
export const GOLDEN = 0xf6d05e;
/** The prize list waits beyond the stage's edge. */
export const [HIDDEN, SHOWN] = [-300, 16];
const LINE = 40;
const [LINES, PAGE_MS] = [5, 1500];
const { well, words, button, carved, progress, fill, bar } = wearing(THEME);

// ── Boxes for free credit ────────────────────────────────────────────────────

const BoxSkin = group({ width: 120, height: 150, middle: true }).with({
  lightGroup: group({ x: 60, y: 60 }),
  iconBmp: picture('', { centerX: 0, y: -6 }),
  nameLab: carved('', 22, { centerX: 0, y: 116 }),
  getBmp: button('领取', { x: 60, y: 60, width: 104, height: 48, size: 24 }),
});
/** The gift box at the end of the bar: it shines when the credit reaches it. */
export class TjhfGiftBoxView extends skinned(BoxSkin) {
  /**
   * Tells the owner whether a tap should claim the gift or preview it.
   */
  isGet = false;
  data?: T_TjhfAward;
  private readonly glow = this.lightGroup.addChild(new Clip('tjhfmc', 'guang'));
  private readonly press = new UIWrap(this);

  constructor(tapped: (box: TjhfGiftBoxView) => void) {
    super();
    this.glow.blendMode = 'add';
    // Centres the clip on the group's origin, so that scaling the group in setData lets the light
    // grow evenly to all sides.
    this.glow.position.set(-this.glow.width / 2, -this.glow.height / 2);
    this.press.onClick = () => tapped(this);
  }
  /**
   * Leaves the box dark, even if it shone for the gift before. Whoever sets new data must call
   * setGet again if the credit already suffices.
   */
  setData(data: T_TjhfAward): void {
    this.data = data;
    this.iconBmp.key = `tjhf_${data.res}_png`;
    this.nameLab.text = `${data.target}元礼包`;
    this.lightGroup.scale.set(data.res === 'box4' ? 1.5 : 1.1);
    this.setGet(false);
  }
  setGet(isGet: boolean): void {
    // A box that already shines is left alone, so its clip and its pulse don't start over with
    // every gain of credit. Switching off is not skipped, because a new box has isGet false while
    // its light and button are still visible.
    if (isGet && this.isGet) return;
    const { glow, getBmp } = this;
    this.isGet = glow.visible = getBmp.visible = isGet;
    removeTweens(getBmp);
    // The pulse may have been cut off anywhere between 0.9 and 1, so the full size is restored by
    // hand.
    getBmp.scale.set(1);
    if (!isGet) {
      glow.stop();
      return;
    }
    glow.play('play');
    tween(getBmp, { loop: true }).to(sized(0.9), 800).to(sized(1), 800);
  }
  override destroy(): void {
    // A second call, for instance from the owner after the parent's teardown, must not touch
    // children that are gone.
    if (this.destroyed) return;
    removeTweens(this.getBmp);
    this.press.destroy();
    super.destroy({ children: true });
  }
}

// ── Who has won boxes ────────────────────────────────────────────────────────

const TITLES: Readonly<Record<number, string>> = { 28: '时来运转', 68: '鸿运当头', 328: '锦鲤附体', 628: '欧皇现世' };
class TjhfRecodeView extends Label {
  constructor(line: number) {
    super({ size: 22, color: 0xffffff, outline: 0x0a2458 });
    this.y = LINE * line;
  }
  setData(name: string, value: number): void {
    // Split into two runs so that the gift alone is golden. A value of 28 takes its title from
    // TITLES and reads 28元礼包 at the end.
    this.runs = [
      { text: `${TITLES[value] ?? ''},恭喜${StringUtils.replaceStr(name)}获得` },
      { text: `${value}元礼包`, color: GOLDEN },
    ];
  }
}

interface Winner {
  name: string;
  /**
   * The gift's worth in yuan, and also the key into TITLES.
   */
  value: number;
}
/** Five of the latest winners at a time. */
export class Winners extends Group {
  /**
   * Added before the lines, so it lies behind them.
   */
  private readonly ground = this.addChild(picture('cui_well_png', { x: -14, y: -8, width: 430, borders: 16 })({}));
  /**
   * These five labels are reused for every page; scrolling changes their text and not their place.
   */
  private readonly lines = Array.from({ length: LINES }, (_, line) => this.addChild(new TjhfRecodeView(line)));
  private stop?: () => void;

  show(winners: readonly Winner[]): void {
    this.ground.visible = winners.length > 0;
    // Grows with the lines in use and stops at five: three winners give 126, eight give 206.
    this.ground.height = LINE * Math.min(LINES, winners.length) + 6;
    // Without this the earlier script would go on writing old names into the same labels.
    this.stop?.();
    this.stop = run(this.scroll(winners));
  }
  private *scroll(winners: readonly Winner[]): Script {
    // Steps on by a page and wraps round. With 7 winners the pages start at 0, 5 and 3, and the
    // second shows winners 5, 6, 0, 1 and 2. With no winners the loop ends below before the
    // remainder by zero is taken.
    for (let from = 0; ; from = (from + LINES) % winners.length) {
      for (const [i, line] of this.lines.entries()) {
        // Up to five winners are shown once each and unused lines are hidden; only a longer list
        // wraps round to fill the page.
        const winner = winners.length > LINES ? winners[(from + i) % winners.length] : winners[i];
        line.visible = !!winner;
        if (winner) line.setData(winner.name, winner.value);
      }
      // Everything fits on one page, so the script ends instead of waking up for nothing.
      if (winners.length <= LINES) return;
      yield after(PAGE_MS);
    }
  }
  override destroy(): void {
    // The script is stopped even if the group was already destroyed by its parent, since it would
    // go on setting labels.
    this.stop?.();
    if (!this.destroyed) super.destroy({ children: true });
  }
}

// ── The whole hall ───────────────────────────────────────────────────────────

const badge = { height: 40 };
const Prize = themeTile(THEME, 62, { write: () => '' });
const PRIZES = [10001, 50002, 50004, 40004, 40005, 40011, 20064, 80006];
/** What the boxes may hold. */
const prizeList = (): Group => {
  const list = new Group();
  PRIZES.forEach((itemId, i) => {
    const tile = list.addChild(new Prize());
    tile.setData(itemId, 0);
    // Four tiles to a row, 68 apart: the sixth lands at (68, 68).
    tile.position.set(68 * (i % 4), 68 * Math.floor(i / 4));
  });
  return list;
};
/** Its origin is the stage's middle. */
const centre = late(() => group({ x: stage.width / 2, y: stage.height / 2 }));
/**
 * The order of the parts matters. The shade comes after the idle boxes and the bar but before
 * playDBGroup, pickLab and the two corner buttons, so moving a part across it changes whether it
 * is dimmed.
 */
const TjhfSkin = group().with({
  dbGroup: centre,
  coinGroup: centre,
  titleBmp: carved('众神图录', 48, { centerX: 0, y: 14 }),
  descGroup: group({ x: 24, y: 16 }),
  idleDBGroup: centre,
  ltTimesLab: carved('', 28, { left: 36, bottom: 46 }),
  p1Group: group({ left: 36, bottom: 138, width: 210, ...badge }, bar(ALL)).with({
    doubleLab: words('下次免费额度翻倍', { centerX: 0, centerY: 0, size: 21 }),
  }),
  p2Group: group({ left: 36, bottom: 92, ...badge }).with({
    p2Bg: bar({ left: 0, top: 0, bottom: 0, width: 0 }),
    mustLab: words('', { x: 18, centerY: 0, size: 21 }),
  }),
  proGroup: group({ centerX: -20, bottom: 44, width: BAR, height: 34 }).with({
    barGroup: progress({ left: 0, right: 0, top: 0 }).with({ proBmp: fill(BAR) }),
    sparkGroup: group({ y: 17 }),
    creditBmp: picture('tjhf_i6_png', { x: 0, y: -46, width: 44, height: 44 }),
    propNumLab: gold('', { x: 52, y: -40, size: 30 }),
    boxGroup: group({ x: BAR + 12, y: -4 }),
  }),
  getBtn: button('捕获图鉴', { right: 34, bottom: 40, width: 206, height: 76 }).with({
    redBmp: picture('alertPoint_png', { right: -4, top: -6 }),
  }),
  awardInfoBmp: group({ x: HIDDEN, centerY: -6, width: 290, height: 196 }, well(ALL)).with({
    infoLab: words('抽奖有机会获得', { centerX: 0, y: 14, size: 21 }),
    infoGroup: own(prizeList, { x: 12, y: 48 }),
  }),
  awardBtn: button('奖品', { x: 66, centerY: 118, width: 104, height: 56, size: 25 }),
  shade: rect({ ...ALL, color: 0x041030, alpha: 0.45, visible: false }),
  playDBGroup: centre,
  pickLab: carved('选一张卡', 40, { centerX: 0, centerY: 218, visible: false }),
  helpBtn: group({ right: 92, top: 16, width: 56, height: 56, middle: true }, picture('cui_helpBtn_png', ALL)),
  closeBtn: cross,
});
/**
 * Adds nothing to the skin. The shade and pickLab start hidden, the prize list starts at HIDDEN,
 * and the counters start without text.
 */
export class TjhfUI extends skinned(TjhfSkin, UIBase) {}
