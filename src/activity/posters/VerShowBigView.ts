/*
 * Shows one weapon in a pop-up of two pages that lie side by side on a strip: its skills on the
 * first, its use as a cannon on the second. initView reads the config tables, builds both pages
 * and wires the arrows and tabs, which all go through moveView. That method alone changes the
 * current index; it slides the strip behind a mask and has the lit tab follow. The title and the
 * pages are destroyed by hand when the panel goes.
 */
import { T_EquipEffect_Table, T_GBShow_Table } from '../../config/equipment';
import { gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { itemName } from '../../core/text/itemName';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import { type Container, Rect } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { Figure } from '../parts/Figure';
import { halo } from '../parts/lights';
import { OfferPiece } from '../parts/OfferPiece';

const [WEAPON, SHARD] = [91009, 95009];
const PAGE = { width: 1170, height: 440 };
const SLIDE = 200;

const { carved, words, bar, well, tab, tabOn } = wearing('divine');

const [ICON, LINE] = [92, 138];
/**
 * The icon is a square of 92 centred on (46, 46), so both texts start at 114 and keep 22 clear of
 * it.
 */
const LineSkin = group().with({
  iconBmp: picture('', { x: ICON / 2, y: ICON / 2, middle: true }),
  titleLab: gold('', { x: ICON + 22, y: 2, size: 29 }),
  textLab: words('', { x: ICON + 22, y: 44, width: 500, size: 24, lineSpacing: 7 }),
});
class NewsLine extends skinned(LineSkin) {}

const STAGE = { width: 440, height: PAGE.height };
const PageSkin = group(PAGE).with({
  stageGroup: well({ x: 10, ...STAGE }).with({ haloBmp: halo({ centerX: 0, centerY: 0, scale: 1.3 }) }),
  sheet: bar({ x: 466, y: 0, width: 694, height: PAGE.height }).with({
    headLab: carved('', 44, { x: 40, y: 28 }),
    lineGroup: group({ x: 40, y: 118 }),
  }),
});
/** What is told in a line, with the picture of an item or any other. */
interface News {
  /**
   * A number is an item id and goes through fitIcon; a string is used as the texture key itself.
   */
  icon: number | string;
  title: string;
  text: string;
}
/** One piece of news, with what it is about alive beside it. */
class NewsPage extends skinned(PageSkin) {
  /**
   * Set up as soon as super() returns, when stageGroup exists, and before the constructor body
   * calls present on it. It stands at (220, 206), 14 above the middle of the stage.
   */
  private readonly piece = this.stageGroup.addChild(
    new OfferPiece({ x: STAGE.width / 2, y: STAGE.height / 2 - 14 }, 1.16),
  );

  constructor(head: string, news: readonly News[], asGun: boolean) {
    super();
    this.headLab.text = head;
    news.forEach(({ icon, title, text }, i) => {
      const line = this.lineGroup.addChild(Object.assign(new NewsLine(), { y: LINE * i }));
      if (typeof icon === 'number') fitIcon(line.iconBmp, icon, ICON);
      else Object.assign(line.iconBmp, { key: icon, width: ICON, height: ICON });
      line.titleLab.text = title;
      line.textLab.text = text;
    });
    this.piece.present(WEAPON, asGun);
  }
  override destroy(): void {
    // The view destroys its pages by hand while the strip still holds them as children, so a
    // second call has to end here, before it reaches the piece again.
    if (this.destroyed) return;
    this.piece.destroy();
    super.destroy({ children: true });
  }
}
const skillsOf = (ids: readonly number[]): News[] =>
  ids.flatMap((id) => {
    const skill = T_EquipEffect_Table.getVoByKey(id);
    // An id without a row gives an empty list, which flatMap drops, so the lines close up without
    // a gap.
    return skill ? { icon: `${skill.res}_png`, title: skill.name, text: skill.lv1Desc } : [];
  });
const AS_GUN: readonly News[] = [
  { icon: SHARD, title: '召唤神兵', text: '集齐神兵碎片即可召唤神兵' },
  { icon: WEAPON, title: '专属炮台', text: '装备后化为专属炮台，与你并肩捕鱼' },
];

const ARROW = { width: 64, height: 64, y: 306, middle: true };
/**
 * Each tab comes twice at the same place, plain and lit. Clicks are bound to the plain one; the
 * lit one is only shown or hidden by refreshPoint.
 */
const VerShowBigSkin = panel(
  '',
  1200,
  590,
  {
    conGroup: group({ x: 15, y: 78, ...PAGE }).with({
      twGroup: group(PAGE),
      maskRect: own(() => new Rect(PAGE.width, PAGE.height, 0xffffff)),
    }),
    leftBtn: group({ ...ARROW, x: 20 }, picture('pack_arrow_png')),
    rightBtn: group({ ...ARROW, x: 1180, angle: 180 }, picture('pack_arrow_png')),
    t1Btn: tab('神兵降世', { x: 414, y: 518, height: 60 }),
    t1t: tabOn('神兵降世', { x: 414, y: 518, height: 60 }),
    t2Btn: tab('神兵化炮', { x: 610, y: 518, height: 60 }),
    t2t: tabOn('神兵化炮', { x: 610, y: 518, height: 60 }),
    titleGroup: group({ x: 600, y: 46, scale: 0.62 }),
    closeBtn: cross,
  },
  'divine',
);
class VerShowBigUI extends skinned(VerShowBigSkin, UIBase) {}

/** What is new in this edition, page by page; each player sees it once. */
export class VerShowBigView extends PanelView<VerShowBigUI> {
  private readonly title = new Figure({ art: 'xnrsx' });
  private pages: Container[] = [];
  private at = 0;

  constructor(private readonly onClose?: () => void) {
    super();
  }
  initView(): void {
    const ui = this.open(new VerShowBigUI());
    ui.titleGroup.addChild(this.title);
    // The two pages make a strip 2340 wide, and the mask leaves 1170 of it in sight.
    ui.conGroup.mask = ui.maskRect;
    // Without a row for the weapon the skill list is empty: the first page then has its heading
    // and figure but no lines.
    const { icSkill = [] } = T_GBShow_Table.getVoByKey(WEAPON) ?? {};
    const name = itemName(WEAPON);
    this.pages = [new NewsPage(`神兵-${name}`, skillsOf(icSkill), false), new NewsPage(`${name}炮台`, AS_GUN, true)];
    this.pages.forEach((page, i) => {
      page.x = PAGE.width * i;
      ui.twGroup.addChild(page);
    });
    ui.bindUIClick(ui.leftBtn, () => this.moveView(this.at - 1));
    ui.bindUIClick(ui.rightBtn, () => this.moveView(this.at + 1));
    ui.bindUIClick(ui.t1Btn, () => this.moveView(0));
    ui.bindUIClick(ui.t2Btn, () => this.moveView(1));
    this.refreshPoint();
  }
  /** After the last page comes the first. */
  private moveView(page: number): void {
    const count = this.pages.length;
    // Adding the count first keeps the left arrow from giving a negative index: with two pages, -1
    // becomes (-1 + 2) % 2 = 1, and the right arrow's 2 becomes 0.
    this.at = (page + count) % count;
    // A tap during a slide would otherwise leave two tweens pulling at the same x.
    removeTweens(this.ui.twGroup);
    tween(this.ui.twGroup).to({ x: -PAGE.width * this.at }, SLIDE);
    this.refreshPoint();
  }
  private refreshPoint(): void {
    const { t1t, t2t } = this.ui;
    [t1t, t2t].forEach((mark, i) => {
      mark.visible = i === this.at;
    });
  }
  override closeView(then?: () => void): void {
    // Both callbacks are optional and travel in the one handed to the base class, the view's own
    // onClose before the caller's.
    super.closeView(() => {
      this.onClose?.();
      then?.();
    });
  }
  override destroy(): void {
    // A slide may still be running, and its tween must let go of the strip before the strip is
    // destroyed.
    removeTweens(this.ui.twGroup);
    for (const part of [this.title, ...this.pages]) part.destroy();
    super.destroy();
  }
}

export class VerSHowBigMediator extends PanelMediator<VerShowBigView> {
  constructor(view: VerShowBigView) {
    super(view, 'VerSHowBigMediator');
  }
}
