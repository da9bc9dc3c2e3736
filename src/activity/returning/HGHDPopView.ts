/*
 * Offers the paid pass of the returning event: a grid of its awards, the wing that comes with the
 * top level, and a button with the price. The view fills itself from config when it opens, and the
 * button hands the pass to getShop. Whether the pass is owned comes from the mediator, which hears
 * HGPassInfo and calls setBought.
 */
import { Goods } from '../../config/enums/goods';
import { T_HGBtpsaward_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import { ALL } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { UIBase } from '../../core/UIBase';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Figure } from '../parts/Figure';
import { Showpiece } from '../parts/Showpiece';
import { themeTile } from '../parts/themeTile';
import { WING } from './LevelPage';

const THEME = 'returning';
const PASS = Goods.RETURNING_PASS;
const COLUMNS = 3;
const TILE = 108;
const STEP = 122;

const { words, well, button } = wearing(THEME);
const Tile = themeTile(THEME, TILE);

/**
 * The skin's parts are listed while this module loads, so the price is looked up then and not when
 * the panel opens. If the pack is not found, the button reads 0点券解锁.
 */
const HGHDPopSkin = panel(
  '荣耀起航',
  900,
  560,
  {
    itemGroup: group({ x: 56, y: 92 }),
    wingGroup: group({ x: 452, y: 92, width: 400, height: 352 }, well(ALL)).with({
      db: own(() => new Figure({ art: 'hghd_fly', scale: 1 }), { x: 150, y: 196 }),
      wing: own(() => new Showpiece(0.72), { x: 154, y: -78 }),
      nameLab: words('', { centerX: 0, bottom: 18, size: 24, bold: true }),
    }),
    getBtn: button(`${packOf(PASS)?.price[1] ?? 0}点券解锁`, { centerX: 0, y: 490, width: 300, height: 78, size: 32 }),
    closeBtn: cross,
  },
  THEME,
);
class HGHDPopUI extends skinned(HGHDPopSkin, UIBase) {}

/** Sells the second track of the pass, with a look at what lies on it. */
export class HGHDPopView extends PanelView<HGHDPopUI> {
  initView(): void {
    const ui = this.open(new HGHDPopUI());
    T_HGBtpsaward_Table.getAllVo().forEach(({ award }, i) => {
      const tile = ui.itemGroup.addChild(new Tile());
      tile.setData(...award);
      // Three to a row: the fifth award, i = 4, has column 1 and row 1 and lands at (122, 122).
      // Tiles of 108 at a step of 122 keep 14 between them.
      tile.position.set(STEP * (i % COLUMNS), STEP * Math.floor(i / COLUMNS));
    });
    ui.wing.hold(WING);
    ui.nameLab.text = `满级赠送永久${itemName(WING)}`;
    ui.bindUIClick(ui.getBtn, () => getShop(PASS));
  }
  setBought(isBought: boolean): void {
    // Works both ways: an answer that denies the pass makes the button usable again.
    setUsable(this.ui.getBtn, !isBought);
  }
  override destroy(): void {
    // The skin made these two, but they are ended by hand, before the base class takes the panel
    // down.
    this.ui.db.destroy();
    this.ui.wing.destroy();
    super.destroy();
  }
}
export class HGHDPopMediator extends PanelMediator<HGHDPopView> {
  constructor(view: HGHDPopView) {
    super(view, 'HGHDPopMediator');
    this.hear(Id.HGPassInfo, ({ isHas }: AppMsg.HGPassInfo) => view.setBought(!!isHas));
  }
}
