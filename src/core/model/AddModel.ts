/*
 * Keeps three lists of bonuses as they were last set and adds them up. A setter replaces its whole
 * list, and totals are summed afresh at each call, so there is no stored sum to keep in step.
 */
import type { AppMsg } from '../../proto';
import { ModelBase } from '../screens/ModelBase';

type Bonuses = readonly AppMsg.GetItem[];
/**
 * Number makes sure that counts are added and not joined as text; an empty list gives 0.
 */
const total = (bonuses: Bonuses): number => bonuses.reduce((sum, { count }) => sum + Number(count), 0);

/** Bonuses on coins, energy and free gifts, in percent, by where they come from. */
export class AddModel extends ModelBase {
  readonly ITEM_TYPE_GUN = 2;
  readonly ITEM_TYPE_WING = 9;
  readonly ITEM_TYPE_SQ = 14;
  readonly ITEM_TYPE_GODWEAPON = 17;
  readonly ITEM_TYPE_VIP_YL = 20;
  readonly ITEM_TYPE_BAO = 21;
  readonly ITEM_TYPE_PAO = 22;
  readonly ITEM_TYPE_SHOUJI = 100;
  readonly ITEM_TYPE_MISHU = 2022;
  /** Equipment skills that a seat may have. */
  readonly skillIds = [2, 6, 7, 8, 9, 13, 14, 18, 19, 20];
  coinAdd: Bonuses = [];
  petAdd: Bonuses = [];
  freeAdd: Bonuses = [];

  override destroy(): void {}

  setCoinAdd(bonuses: Bonuses): void {
    this.coinAdd = bonuses;
  }
  setPetAdd(bonuses: Bonuses): void {
    this.petAdd = bonuses;
  }
  setFreeAdd(bonuses: Bonuses): void {
    this.freeAdd = bonuses;
  }
  totalCoinAdd(): number {
    return total(this.coinAdd);
  }
  totalPetAdd(): number {
    return total(this.petAdd);
  }
  totalFreeAdd(): number {
    return total(this.freeAdd);
  }
  getSubAdd(source: number): number {
    // The first entry of a source counts here, whereas totalCoinAdd sums them all; a source that
    // isn't listed gives 0.
    return Number(this.coinAdd.find(({ itemId }) => itemId === source)?.count ?? 0);
  }
}
