/*
 * Lays out the boss cards for one row of the call table and shows how many of the three calling
 * items the player holds. The cards are built once in the constructor, while the amounts are
 * renewed by setNum, both on opening and whenever it is called from outside. Closing only detaches
 * the window, so the same instance can be opened again until destroy is called.
 */
import { PropEnum, ShopIndex } from '../../config/enums/items';
import type { T_Call } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { cross, gold, panel, well } from '../../core/kit';
import { Director } from '../../core/screens/Director';
import { UIBase } from '../../core/UIBase';
import * as UIUtil from '../../core/ui/UIUtil';
import { group, picture, row, scroller, skinned } from '../../engine/skin';
import { HaojiaoItemView } from './HaojiaoItemView';

const COLUMNS = 4;
/**
 * A card measures 264 by 344, so these steps leave 11 between columns and 16 between rows.
 */
const [ACROSS, DOWN] = [275, 360];
/** Rooms for energy count from here. */
const ENERGY_ROOMS = 3000;

const held = (icon: string) => picture(icon, { width: 38, height: 38 });
const more = group({ width: 40, height: 40 }, picture('cui_plus_green_png', { width: 40, height: 40 }));
const count = gold('', { size: 24 });

const HaojiaoGroup = panel('召唤首领', 1190, 620, {
  list: well({ left: 38, right: 38, top: 62, bottom: 92 }).with({
    scroll: scroller({ left: 8, right: 8, top: 8, bottom: 8 }).with({ scrollGroup: group() }),
  }),
  stones: row({ x: 210, bottom: 34, height: 44, gap: 10, across: 'middle' }, held('goodsicon_40014_png')).with({
    stoneNumLab: count,
    addGemBtn: more,
  }),
  cards: row({ x: 510, bottom: 34, height: 44, gap: 10, across: 'middle' }, held('goodsicon_40011_png')).with({
    bCallNumLab: count,
    addCFBtn: more,
  }),
  horns: row({ x: 810, bottom: 34, height: 44, gap: 10, across: 'middle' }, held('goodsicon_40008_png')).with({
    callNumLab: count,
    addCallBtn: more,
  }),
  closeBtn: cross,
});

/** The bosses that can be called to this room. */
export class HaojiaoView extends skinned(HaojiaoGroup, UIBase) {
  static readonly resGroups = 'haojiao';
  private readonly items: readonly HaojiaoItemView[];

  constructor({ id, fishid, fishinfo, bgcolor }: T_Call) {
    super();
    // Energy rooms are brought down to small numbers so that they compare with the first room in
    // each entry: 3002 becomes 2. Any other id is passed on as it is.
    const room = id > ENERGY_ROOMS && CONFIG.isEnergy(id) ? id - ENERGY_ROOMS : id;
    // fishid, fishinfo and bgcolor belong together by index, so they need the same length and
    // order. The index is also what a card sends when it is tapped; sorting or filtering here
    // would call another boss.
    this.items = fishid.map((entry, i) => {
      const item = this.scrollGroup.addChild(new HaojiaoItemView(entry, fishinfo[i], i, bgcolor[i], room));
      // The sixth card, i = 5, stands in column 1 of row 1, at x 275 and y 360.
      item.position.set(ACROSS * (i % COLUMNS), DOWN * Math.floor(i / COLUMNS));
      return item;
    });
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, () => UIUtil.closeView(this.root, () => this.hideView()));
    // All three plus signs lead to the same shop page, and this window is taken away before it
    // opens.
    for (const button of [this.addGemBtn, this.addCFBtn, this.addCallBtn]) {
      this.bindUIClick(button, () => {
        this.hideView();
        CONFIG.openShop(ShopIndex.Prop);
      });
    }
  }
  openView(): void {
    this.setNum();
    // Must be checked before addChild gives the window a parent. If it is open already, the
    // amounts are renewed but the opening effect is not played again.
    if (!this.parent) UIUtil.popView(this.root);
    Director.getUILayer().addChild(this);
  }
  hideView(): void {
    this.removeFromParent();
  }
  /** The bag has changed. */
  setNum(): void {
    this.stoneNumLab.text = `${CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
    this.bCallNumLab.text = `${CONFIG.getPropNum(PropEnum.BCALL)}`;
    this.callNumLab.text = `${CONFIG.getPropNum(PropEnum.CALL)}`;
  }
  override destroy(): void {
    super.destroy();
    this.hideView();
    for (const item of this.items) item.destroy();
  }
}
