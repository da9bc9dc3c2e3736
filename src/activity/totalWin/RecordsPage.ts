/*
 * Lays out a page of caught bosses: tabs on the left, the best catch on top and a scrolling list
 * below it. A tap on a tab, or `ask`, leads to `choose`, which keeps the index in `at`, marks the
 * tab and calls `showBoss` of the subclass. The subclass gets its records in its own way and hands
 * them back through `showList` and `showBest`. `at` counts in both `bosses` and `tabs`, so the two
 * must stay in the same order.
 */
import { T_TotalWin_Table } from '../../config/events';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { nothing } from '../../core/ui/nothing';
import { Rows } from '../../core/ui/Rows';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { StringUtils } from '../../core/util/StringUtils';
import type { Container } from '../../engine/display';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { removeTweens, sized } from '../../engine/tween';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { ago, type BossWin, badges, bossIcon, bossName, THEME, told, vipPicture } from './wins';

const { words, ink, carved, bar, barOn } = wearing(THEME);
const TAB = { width: 196, height: 72 };
const LIST = PAGE.width - TAB.width - 12;
const BEST = 112;
/**
 * The distance from one row to the next, not the height of a row: a row is 6 lower, which leaves
 * the gap. The feed also shifts its rows by this when a new one slides in.
 */
export const LINE = 82;
const STRONG = { color: 0xffd34d, bold: true };
const BEST_STRONG = { color: 0xfffcc9, outline: 0x7b2716, outlineWidth: 2, bold: true };

const BossTabSkin = group(TAB, bar(ALL)).with({
  onBg: barOn(ALL),
  iconBmp: picture('', { x: 38, centerY: 0, middle: true }),
  nameLab: words('', { x: 76, centerY: 0, size: 22, bold: true }),
  onLab: ink('', { x: 76, centerY: 0, size: 22, bold: true }),
});
class BossTab extends skinned(BossTabSkin) {
  private readonly tap = new UIWrap(this, ...DARKENS);

  constructor(bossId: number, choose: () => void) {
    super();
    this.iconBmp.key = bossIcon(bossId);
    // A `bossId` of 0 stands for all bosses together; that tab has a larger icon and the name 总览.
    this.iconBmp.scale.set(bossId ? 0.5 : 0.6);
    this.nameLab.text = this.onLab.text = bossId ? bossName(bossId) : '总览';
    this.tap.onClick = choose;
  }
  /**
   * Both labels carry the same text at the same spot in different styles, so exactly one of them
   * may be visible.
   */
  select(on: boolean): void {
    this.onBg.visible = this.onLab.visible = on;
    this.nameLab.visible = !on;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tap.destroy();
    super.destroy({ children: true });
  }
}

const LineSkin = group({ width: LIST, height: LINE - 6 }, bar(ALL)).with({
  vipBmp: picture('', { x: 14, y: 5, scale: 0.6 }),
  nameLab: words('', { x: 56, y: 10, size: 21, bold: true }),
  timeLab: words('', { right: 18, y: 9, size: 21 }),
  killGroup: group({ x: 250, y: 9 }),
  descLab: words('', { x: 18, y: 42, size: 22 }),
});
class WinLine extends skinned(LineSkin) {
  /**
   * `badges` is bound once to the group of this row; the function it returns is called again with
   * each win the row is given.
   */
  private readonly showBoosts = badges(this.killGroup);

  setData(win: BossWin): void {
    this.vipBmp.key = vipPicture(win.vip);
    this.nameLab.text = win.name === undefined ? '' : StringUtils.replaceStr(win.name);
    this.timeLab.text = ago(win);
    this.descLab.runs = told(win, STRONG);
    // Without a name the upper part of the row is empty, so the description moves up from 42 to
    // 26, towards the middle.
    this.descLab.y = win.name === undefined ? 26 : 42;
    this.showBoosts(win);
  }
}

const PageSkin = group(PAGE).with({
  bossScroll: scroller({ width: TAB.width, height: PAGE.height }).with({ btnGroup: group() }),
  firstGroup: group({ x: TAB.width + 12, width: LIST, height: BEST }, barOn(ALL)).with({
    titleBmp: picture('', { x: 64, y: 54, middle: true }),
    titleLab: carved('', 20, { x: 64, y: 74, middle: true, align: 'center', lineSpacing: 2 }),
    bestGroup: group({ x: 138, width: LIST - 138, height: BEST }).with({
      vipBmp: picture('', { x: 0, y: 12, scale: 0.6 }),
      nameLab: ink('', { x: 42, y: 16, size: 22, bold: true }),
      killGroup: group({ x: 200, y: 15 }),
      timeLab: ink('', { right: 18, y: 15, size: 21 }),
      descLab: ink('', { x: 0, y: 56, size: 23 }),
    }),
  }),
  scroll: scroller({ x: TAB.width + 12, y: BEST + 8, width: LIST, height: PAGE.height - BEST - 8 }).with({
    listGroup: group(),
  }),
  nullLab: nothing(words('暂无记录', { size: 28 }), { x: TAB.width + 12 + LIST / 2, y: 280, middle: true }),
});

/** Bosses that were caught for energy: all, or of one kind, with the greatest of the day above them. */
export abstract class RecordsPage extends skinned(PageSkin, EventPage) {
  /**
   * Read once, when the page is made; the tabs are built from it, and `showBest` takes the title
   * picture from it.
   */
  protected readonly bosses = T_TotalWin_Table.getAllVo();
  protected at = 0;
  private readonly lines = new Rows(this.listGroup, LINE, () => new WinLine());
  private readonly showBoosts = badges(this.killGroup);
  private readonly tabs: readonly BossTab[];

  constructor() {
    super();
    // Each tab keeps its own index for `choose`. They stand 72 + 6 = 78 apart, so the third is at
    // y = 156.
    this.tabs = this.bosses.map(({ fvoid }, i) =>
      this.btnGroup.addChild(Object.assign(new BossTab(fvoid, () => this.choose(i)), { y: (TAB.height + 6) * i })),
    );
    // Hidden until there are records to judge by, so the page does not claim to be empty while an
    // answer is still on its way.
    this.nullLab.visible = this.firstGroup.visible = false;
  }
  protected choose(at: number): void {
    // Must come before `at` is overwritten. Asking again for the same boss keeps the place the
    // player has scrolled to; another boss starts from the top.
    if (at !== this.at) this.scroll.scrollV = 0;
    this.at = at;
    for (const [i, tab] of this.tabs.entries()) tab.select(i === at);
    this.showBoss();
  }
  override ask(): void {
    this.choose(this.at);
  }
  /** The list of the boss that is chosen. */
  protected abstract showBoss(): void;

  protected showList(wins: readonly BossWin[]): readonly Container[] {
    this.nullLab.visible = !wins.length;
    const lines = this.lines.show(wins);
    for (const [i, line] of lines.entries()) {
      // A row may still be sliding in from an earlier update. Its tween would go on changing
      // position and scale after the next line has set them.
      removeTweens(line);
      Object.assign(line, { y: LINE * i, ...sized(1) });
    }
    // The rows are returned at their final places, so that a subclass can animate towards these.
    return lines;
  }
  /**
   * Takes the picture from the chosen tab, so `at` must be set before. Without a win the frame
   * stays, with 暂无记录 in it and the name and time emptied.
   */
  protected showBest(win: BossWin | undefined, title: string): void {
    this.firstGroup.visible = true;
    this.titleBmp.key = `totalWin_i${this.bosses[this.at].res}_png`;
    this.titleLab.text = title;
    this.vipBmp.key = vipPicture(win?.vip);
    this.nameLab.text = StringUtils.replaceStr(win?.name ?? '');
    this.timeLab.text = win ? ago(win) : '';
    this.descLab.runs = win ? told(win, BEST_STRONG) : [{ text: '暂无记录' }];
    this.showBoosts(win);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Each tab releases its own tap in `destroy`, so the tabs are destroyed one by one before the
    // page.
    for (const tab of this.tabs) tab.destroy();
    super.destroy();
  }
}
