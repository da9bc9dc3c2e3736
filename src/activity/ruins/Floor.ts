/*
 * Builds the floors of the ruins from the climb table and plays the find on one of them. A floor
 * turns its `count` row into cells in the same order, so one index serves `prizeOf`, the cells and
 * the running light. `floors` stacks them with the last record on top and returns them by id,
 * which is how the board looks them up for scrolling, darkening and finds.
 */
import { type T_ClimbTower, T_ClimbTower_Table } from '../../config/draws';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { ringRun } from '../../core/motion/ringRun';
import type { Script } from '../../core/motion/script';
import type { Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import type { Group } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { burst } from '../parts/burst';
import { passingLight } from '../parts/PassingLight';

export const FLOOR = { width: 632, height: 104 };
const CELL = 64;
/**
 * Cells of 64 with gaps of 7.
 */
const STEP = 71;
const ICON = 46;
const TICK = 60;
/** So bright that what lies there can still be seen. */
const LIT = 0.7;
const BLINKS = [100, 80, 70, 60, 190];
const DAY = 86_400;
const NAMES = ['Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ', 'Ⅴ', 'Ⅵ', 'Ⅶ', 'Ⅷ', 'Ⅸ'];
/** How the prizes are marked that lead to another floor. */
const MARKS: Readonly<Record<number, { key: string; y: number }>> = {
  [-1]: { key: 'yij_flag1_png', y: 58 },
  1: { key: 'yij_flag2_png', y: -12 },
  2: { key: 'yij_flag3_png', y: -12 },
};
type Cell = T_ClimbTower['count'][number];

/** What a place of a floor pays. */
export const prizeOf = (floor: number, at: number): Won | undefined => {
  // A missing floor, place, item or count gives undefined, which callers must drop. Days become
  // seconds: 3 give 259200, while none or a negative number give 0.
  const [itemId, count, days] = T_ClimbTower_Table.getVoByKey(floor)?.count[at] ?? [];
  return itemId && count ? { itemId, count, expried: 0, expriedSec: Math.max(0, days ?? 0) * DAY } : undefined;
};

const CellSkin = group({ width: CELL, height: CELL }).with({
  bg: picture('', ALL),
  iconBmp: picture('', { centerX: 0, y: 24, middle: true }),
  guangBmp: passingLight('ruins', 0),
  countGroup: group(
    { left: 5, right: 5, bottom: 3, height: 22 },
    picture('cui_glass_png', { borders: 10, ...ALL }),
  ).with({
    countLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
  }),
  flagBmp: picture('', { centerX: 0, width: 44, height: 19 }),
});
class CellView extends skinned(CellSkin) {
  private readonly tip = new IconLongPress(this);

  constructor([itemId, count, days, floors]: Cell) {
    super();
    // An item missing from the table still gets a cell, with the first background and no type.
    const { bgcolor = 1, type = 0 } = T_Item_Table.getVoByKey(itemId) ?? {};
    // There are pictures for 1 to `maxItemBg` only; a colour outside that range falls back to 1.
    this.bg.key = `yiji_itemBg${bgcolor >= 1 && bgcolor <= CONFIG.maxItemBg ? bgcolor : 1}_png`;
    fitIcon(this.iconBmp, itemId, ICON);
    this.tip.setTips(itemId);
    const lasting = days > 0 ? `${days}天` : '永久';
    // Equipment shows how long it lasts, as its count says little; everything else shows its
    // amount.
    this.countLab.text = CONFIG.isEquip(type) ? lasting : `${CONFIG.reconvertCount(itemId, count)}`;
    // Places that don't lead away have no entry, and the flag then keeps an empty key.
    const { key = '', y = 0 } = MARKS[floors] ?? {};
    Object.assign(this.flagBmp, { key, y });
    // A way down hangs at the lower edge.
    if (y > 0) this.countGroup.bottom = 13;
    Object.assign(this.guangBmp, { blendMode: 'add', strength: LIT });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const { bar, carved } = wearing('ruins');
const FloorSkin = group(FLOOR, bar({ left: 0, right: 0, top: 4, bottom: 4 })).with({
  lvLab: carved('', 26, { x: 32, centerY: 0, middle: true }),
  awardGroup: group({ x: 60, y: 20 }),
  lightGroup: group(),
});
/** A floor of the ruins with all that can be found there. */
export class Floor extends skinned(FloorSkin) {
  private readonly cells: readonly CellView[];

  constructor({ id, count }: T_ClimbTower) {
    super();
    this.lvLab.text = NAMES[id - 1] ?? `${id}`;
    // Higher floors have less room, and dearer things.
    const from = (STEP * (8 - count.length)) / 2;
    // The row is centred on room for eight: 8 cells start at 0, 6 cells at 71 × 2 / 2 = 71. The
    // index of a cell must stay that of its record, as `find` relies on it.
    this.cells = count.map((cell, i) =>
      Object.assign(this.awardGroup.addChild(new CellView(cell)), { x: from + STEP * i }),
    );
  }
  /** A light runs twice round the floor and stops where something was found. */
  *find(at: number, isShort: boolean): Script {
    const { cells } = this;
    const won = cells[at];
    // A place this floor doesn't have ends the script without a show.
    if (!won) return;
    // Puts out what an earlier find left shining, since ten climbs can stop on the same floor more
    // than once.
    for (const { guangBmp } of cells) guangBmp.shine(false);
    // With 8 cells and place 3 the light makes 2 × 8 + 3 = 19 steps: two full rounds, then on to
    // the find.
    if (!isShort) yield* ringRun(cells.length, 0, cells.length * 2 + at, TICK, (place) => cells[place].guangBmp.pass());
    yield won.guangBmp.blink(...BLINKS);
    SoundMgr.playSound('rl_jiesuan_succ');
    // The lights lie in the floor's own coordinates, so the 60 and 20 of `awardGroup` are added to
    // the cell's place, and half a cell leads to its middle.
    yield* burst(this.lightGroup, 'yijiMc', 60 + won.x + CELL / 2, 20 + CELL / 2);
  }
  /** What lies below the climber is dark. */
  set isPassed(on: boolean) {
    // Null takes the filter off again when the explorer has fallen to this floor or below.
    this.filters = on ? FilterEnmu.getFilter(FilterEnmu.BLACK) : null;
  }
  override destroy(): void {
    if (!this.destroyed) super.destroy({ children: true });
  }
}

/** All floors, the highest above. */
export const floors = (holder: Group, from: number): Map<number, Floor> =>
  new Map(
    T_ClimbTower_Table.getAllVo()
      .toReversed()
      .map((record, i) => [
        record.id,
        holder.addChild(Object.assign(new Floor(record), { y: from + FLOOR.height * i })),
      ]),
  );
