import type { T_QlzlLottery } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { gold } from '../../core/kit';
import { moved, type Script } from '../../core/motion/script';
import { IconUtil } from '../../core/res/IconUtil';
import { fitIcon } from '../../core/ui/fitIcon';
import { UIWrap } from '../../core/ui/UIWrap';
import { Rectangle } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { burst } from '../parts/burst';

/** What is the player's choice, and what waits in their place until he has chosen. */
const OPEN: Readonly<Record<number, string>> = { 3: '自选\n翅膀', 6: '自选\n炮台' };
const GRAND = new Set([3, 6, 9]);
const ICON = { x: 0, y: -136, middle: true };
const [SMALL, LARGE] = [52, 68];
const FLASHES = 4;
/** So bright that the light which runs round a grand prize stands out. */
const GLOW = 0.45;

const CellSkin = group().with({
  guangBmp: picture('qlzl_guang_png', { x: -95, y: -220, alpha: 0 }),
  iconBmp: picture('', ICON),
  nameLab: gold('', { ...ICON, size: 22, align: 'center' }),
  numLab: gold('', { x: 0, y: -100, middle: true, size: 22 }),
  countLab: gold('', { x: 0, y: -172, middle: true, size: 22 }),
});

/** A field of the wheel; its place is the wheel's middle, from which it points up. */
export class WheelCell extends skinned(CellSkin) {
  private readonly press = new UIWrap(this);
  private stock = 0;

  constructor(
    private readonly record: T_QlzlLottery,
    choose: () => void,
  ) {
    super();
    this.guangBmp.blendMode = 'add';
    // Its light reaches over the fields beside it.
    this.hitArea = new Rectangle(-50, -185, 100, 130);
    this.angle = (360 / 9) * (record.id - 1);
    this.press.onClick = () => OPEN[record.id] && this.stock > 0 && choose();
    const { award, count } = record;
    if (GRAND.has(record.id)) return;
    this.numLab.text = `x${CONFIG.reconvertCount(award, count)}`;
    if (award === PropEnum.GOLD) {
      this.iconBmp.key = IconUtil.getPropResByCount(award, count);
      this.iconBmp.scale.set(0.36);
    } else fitIcon(this.iconBmp, award, SMALL);
  }
  /** The gun, wing or artifact that can be won here. */
  setDataByProp(itemId: number): void {
    fitIcon(this.iconBmp, itemId, LARGE);
    this.nameLab.text = itemId ? '' : (OPEN[this.record.id] ?? '');
  }
  freshLastCount(stock: number): void {
    this.stock = stock;
    this.countLab.text = GRAND.has(this.record.id) ? '' : `剩${Math.max(0, stock)}`;
    this.filters = stock > 0 ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  }
  /** A pointer has stopped here: the field flashes, and a light runs round a grand prize. */
  *win(): Script {
    const { guangBmp } = this;
    removeTweens(guangBmp);
    if (GRAND.has(this.record.id)) {
      guangBmp.alpha = GLOW;
      yield* burst(this, 'qlzlMC', 0, ICON.y - 8, 'select', 0.56);
    } else {
      guangBmp.alpha = 1;
      const flashing = tween(guangBmp);
      for (let i = 0; i < FLASHES; i++) flashing.to({ alpha: 0 }, 50).to({ alpha: 1 }, 50);
      yield moved(flashing);
    }
    yield* burst(this, 'qlzlMC', 0, ICON.y);
  }
  reset(): void {
    removeTweens(this.guangBmp);
    this.guangBmp.alpha = 0;
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.guangBmp);
    this.press.destroy();
    super.destroy({ children: true });
  }
}
