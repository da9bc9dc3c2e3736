import { T_EquipEffect_Table, T_GBShow_Table } from '../../config/equipment';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { itemName } from '../../core/text/itemName';
import { UIBase } from '../../core/UIBase';
import { type Container, Rect } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { Figure } from '../parts/Figure';
import { OfferPiece } from '../parts/OfferPiece';

const WEAPON = 91009;
const PAGE = { width: 1170, height: 440 };
const SLIDE = 200;

const { carved, words, bar, well, tab, tabOn } = wearing('divine');

const PageSkin = group(PAGE, well({ x: 10, y: 0, width: 440, height: PAGE.height })).with({
  stageGroup: group({ x: 76, y: 20 }),
  sheet: bar({ x: 466, y: 0, width: 694, height: PAGE.height }).with({
    headLab: carved('', 44, { x: 40, y: 34 }),
    textLab: words('', { x: 40, y: 116, width: 614, size: 24, lineSpacing: 12 }),
  }),
});
/** One piece of news, with what it is about alive beside it. */
class NewsPage extends skinned(PageSkin) {
  private readonly piece = this.stageGroup.addChild(new OfferPiece());

  constructor(head: string, text: string, asGun: boolean) {
    super();
    this.headLab.text = head;
    this.textLab.text = text;
    this.piece.present(WEAPON, asGun);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.piece.destroy();
    super.destroy({ children: true });
  }
}
const skillsOf = (ids: readonly number[]): string =>
  ids
    .flatMap((id) => {
      const skill = T_EquipEffect_Table.getVoByKey(id);
      return skill ? `${skill.name}：${skill.lv1Desc}` : [];
    })
    .join('\n');

const ARROW = { width: 64, height: 64, y: 306, middle: true };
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
    ui.conGroup.mask = ui.maskRect;
    const { icSkill = [] } = T_GBShow_Table.getVoByKey(WEAPON) ?? {};
    const name = itemName(WEAPON);
    this.pages = [
      new NewsPage(`神兵-${name}`, skillsOf(icSkill), false),
      new NewsPage(`${name}炮台`, '集齐神兵碎片即可召唤神兵，\n装备后化为专属炮台，与你并肩捕鱼。', true),
    ];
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
    this.at = (page + count) % count;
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
    super.closeView(() => {
      this.onClose?.();
      then?.();
    });
  }
  override destroy(): void {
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
