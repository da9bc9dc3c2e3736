import type { Container } from '../../engine/display';
import type { AppMsg } from '../../proto';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { syncItemByEnergy } from '../session/rewards';
import { myId } from '../ui/me';

/** A kind that the server's totals hold already. */
const BOOKED = 1;

interface Conversion {
  kind: number;
  item: AppMsg.EquipItem;
  converted: AppMsg.EquipItem;
}
/** A pop-up that shows one thing after the other. */
export interface QueuedView<A extends unknown[]> extends Container {
  readonly isShowing: boolean;
  setData(...data: A): void;
  reset(): void;
}

/** Equipment that came, and doubles that became something else: each is shown, one after the other. */
export class ConvertModel extends ModelBase {
  /** Made by the screens that show them, when first needed. */
  static makeConversionView?: () => QueuedView<[number, AppMsg.EquipItem, AppMsg.EquipItem]>;
  static makeEquipView?: () => QueuedView<[AppMsg.EquipItem]>;

  pauseUpdate = false;
  private conversions: Conversion[] = [];
  private equipment: AppMsg.EquipItem[] = [];
  private conversionView?: QueuedView<[number, AppMsg.EquipItem, AppMsg.EquipItem]>;
  private equipView?: QueuedView<[AppMsg.EquipItem]>;

  /** A new scene takes open pop-ups away: what still waits comes over the next one. */
  private readonly close = (): void => {
    this.pauseUpdate = false;
    this.conversionView?.reset();
    this.equipView?.reset();
  };

  override init(): void {
    Director.beforeScene(this.close);
  }
  override clear(): void {
    this.conversions = [];
    this.equipment = [];
    this.close();
  }
  override destroy(): void {}

  addItem(kind: number, item: AppMsg.EquipItem, converted: AppMsg.EquipItem): void {
    this.conversionView ??= ConvertModel.makeConversionView?.();
    if (this.conversionView) this.conversions.push({ kind, item, converted });
    // At once: a total that comes before the pop-up holds it.
    if (kind !== BOOKED) syncItemByEnergy(myId(), [converted], false, true);
  }
  addEquipItem(item: AppMsg.EquipItem): void {
    this.equipView ??= ConvertModel.makeEquipView?.();
    if (this.equipView) this.equipment.push(item);
  }
  getHas(): boolean {
    return this.conversions.length > 0;
  }
  getItem(): Conversion | undefined {
    return this.conversions.shift();
  }

  /** Shows the next one when its pop-up is free. */
  update(): void {
    if (this.pauseUpdate) return;
    if (this.getHas()) {
      if (!this.conversionView || this.conversionView.isShowing) return;
      const { kind, item, converted } = this.getItem() as Conversion;
      this.conversionView.setData(kind, item, converted);
      Director.getUILayer().addChild(this.conversionView);
      return;
    }
    // Not over the last double, which nobody has read yet.
    if (!this.equipView || this.equipView.isShowing || this.conversionView?.isShowing) return;
    const item = this.equipment.shift();
    if (!item) return;
    this.equipView.setData(item);
    Director.getUILayer().addChild(this.equipView);
  }
  onViewClosed(): void {
    if (!this.pauseUpdate) this.update();
  }
}
