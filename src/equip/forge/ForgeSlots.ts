import { T_Item_Table } from '../../config/general';
import type { T_Gun } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { Language } from '../../core/text/Language';
import { Copies } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import type { Picture } from '../../engine/display';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import type { ForgeUI } from './ForgeUI';
import { MaterialCell } from './MaterialCell';

const [SLOTS, ESSENCE_SLOT] = [5, 4];
const STEP = 112;
const placeOf = (i: number): { x: number } => ({ x: STEP * i + 8 });

const rateOf = (itemId: number): number => T_Item_Table.getVoByKey(itemId)?.upGunRate ?? 0;
const textOf = (itemId: number): string => Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);

/** A place for material: what it takes, how much, and what lies in it. */
interface Slot {
  accepts: readonly number[];
  need: number;
  held: number;
}
const slotsOf = (gun?: T_Gun): Slot[] =>
  (gun?.upgradeOrForgeCost ?? '').split(',').flatMap((part) => {
    const numbers = part.split('_').map(Number);
    return numbers.length > 1 ? { accepts: numbers.slice(0, -1), need: numbers.at(-1) ?? 0, held: 0 } : [];
  });

/** The slots of the forge, the crystals in stock below them, and how these go in. */
export class ForgeSlots {
  private readonly cells: Copies<MaterialCell>;
  private readonly stock: Copies<MaterialCell>;
  private slots: Slot[] = [];
  /** Every crystal that the gun can take, the best last. */
  materials: readonly number[] = [];

  constructor(
    private readonly ui: ForgeUI,
    /** What lies in the slots has changed. */
    private readonly changed: () => void,
  ) {
    this.cells = new Copies(ui.slots, placeOf, () => this.cell((i) => this.empty(i)));
    this.stock = new Copies(ui.listGroup, placeOf, () => this.cell((i) => this.putOne(i)));
  }
  private cell(tapped: (index: number) => void): MaterialCell {
    const cell = new MaterialCell();
    cell.on('pointertap', () => !this.ui.isBusy && tapped(cell.index));
    return cell;
  }

  /** Stands empty before this gun; the best of all has no slots any more. */
  serve(gun: T_Gun | undefined, isBest: boolean): void {
    const all = slotsOf(gun);
    this.slots = isBest ? [] : all.slice(0, SLOTS);
    this.materials = [...new Set(all.flatMap(({ accepts }) => accepts))].sort((a, b) => rateOf(a) - rateOf(b));
    this.fresh();
  }
  /** What lies in them, one material a slot. */
  get held(): readonly number[] {
    return this.slots.map(({ held }) => held);
  }
  /** The same with its amounts. */
  get costs(): readonly (readonly [itemId: number, count: number])[] {
    return this.slots.flatMap(({ held, need }) => (held ? [[held, need] as const] : []));
  }
  /** By how much they raise the chance. */
  get rate(): number {
    return this.slots.reduce((sum, { held }) => sum + rateOf(held), 0);
  }
  /** What still has to be put in. */
  get missing(): string {
    const gap = this.slots.findIndex(({ held }) => !held);
    if (gap < 0) return '';
    return gap === ESSENCE_SLOT ? '请放入水晶精华' : '请放入材料';
  }
  get icons(): readonly Picture[] {
    return this.cells.take(this.slots.length).map(({ iconBmp }) => iconBmp);
  }

  /** What of a material isn't in a slot. */
  private unused(itemId: number): number {
    const put = this.slots.reduce((sum, { held, need }) => (held === itemId ? sum + need : sum), 0);
    return CONFIG.getPropNum(itemId) - put;
  }
  fresh(): void {
    const { ui, slots, materials } = this;
    this.cells.take(slots.length).forEach((cell, i) => {
      const { held, need } = slots[i];
      cell.index = i;
      cell.write(held, held ? `${need}/${need}` : `0/${need}`);
      cell.previewBmp.key = i === ESSENCE_SLOT && !held ? 'forge_itemSXu_png' : '';
    });
    this.stock.take(materials.length).forEach((cell, i) => {
      const itemId = materials[i];
      cell.index = i;
      cell.write(itemId, `${this.unused(itemId)}`, `${Math.round(100 * rateOf(itemId))}%`);
    });
    ui.slots.width = STEP * slots.length;
    ui.listGroup.width = STEP * materials.length;
    this.changed();
  }
  private empty(index: number): void {
    this.slots[index].held = 0;
    this.fresh();
  }
  private putOne(index: number): void {
    const itemId = this.materials[index];
    const open = this.slots.filter(({ held, accepts }) => !held && accepts.includes(itemId));
    const slot = open.find(({ need }) => need <= this.unused(itemId));
    if (slot) slot.held = itemId;
    else popTips(open.length ? `${textOf(itemId)}数量不足!` : '没有空缺的栏位了');
    this.fresh();
  }
  /** The best materials first. */
  putAll(): void {
    const best = this.materials.toReversed();
    for (const slot of this.slots) {
      if (!slot.held) slot.held = best.find((id) => slot.accepts.includes(id) && this.unused(id) >= slot.need) ?? 0;
    }
    this.fresh();
    if (!this.missing) return;
    popTips('晶石不足');
    const { listGroup } = this.ui;
    removeTweens(listGroup);
    const pulse = tween(listGroup);
    for (const size of [1.1, 1, 1.1, 1]) pulse.to(sized(size), 100, size > 1 ? ease.quadOut : ease.quadIn);
  }
  destroy(): void {
    removeTweens(this.ui.listGroup);
  }
}
