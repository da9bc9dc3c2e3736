/*
 * Lists up to three powers of rage in a row and closes when a finger is lifted elsewhere. open()
 * just places it and starts listening, so adding it to a parent and calling freshUI() are left to
 * the caller; close() undoes both the listening and the adding. The three items are made once and
 * handed out again at each freshUI().
 */
import { T_Gmlevel_Table } from '../../config/equipment';
import { ALL } from '../../core/kit';
import { GongMingModel } from '../../core/model/GongMingModel';
import { Director } from '../../core/screens/Director';
import { type FederatedPointerEvent, stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { RoomRageItemView } from './RoomRageItemView';

const [CELL, GAP, EDGE] = [72, 6, 10];
const GUN = 1;
const RoomSkillSkin = group({ height: CELL + 2 * EDGE }, picture('cui_well_png', { borders: 16, ...ALL })).with({
  itemGroup: group({ x: EDGE, y: EDGE }),
});
/** The key that opens the list closes it by itself. */
const KEYS: ReadonlySet<string> = new Set(['skillBtn', 'skillBtnBmp']);

/** With which power rage is used: the usual one, or what the guns' resonance has opened. */
export class RoomSkillView extends skinned(RoomSkillSkin) {
  private readonly items = [0, 1, 2].map((index) => new RoomRageItemView(index, () => this.chooseItem()));

  open(x: number, y: number): void {
    this.position.set(x, y);
    // Taking the listener off first keeps it single when open() is called twice without a close().
    stage.off('pointerup', this.leave, this).on('pointerup', this.leave, this);
  }
  freshUI(): void {
    const level = Director.getModelByKey(GongMingModel).GunLevelIdx;
    const top = T_Gmlevel_Table.getDataByType(GUN)?.unlock.length;
    // The usual rage comes first, then the level reached, then the next one, locked. Level 0 gives
    // 0 and 1, level 3 gives 0, 3 and 4, and the top level leaves out the next, so three items
    // suffice.
    const levels: [level: number, open: boolean][] = [[0, true]];
    if (level > 0) levels.push([level, true]);
    if (level !== top) levels.push([level + 1, false]);
    // The items are taken out, not destroyed, because they are used again.
    this.itemGroup.removeChildren();
    for (const [i, [each, open]] of levels.entries()) {
      const item = this.itemGroup.addChild(this.items[i]);
      item.x = (CELL + GAP) * i;
      item.freshUI(open, each);
    }
    // Three cells make 248 and two make 170: the last gap is dropped and an edge added at both
    // ends. The pivot follows, so that the list stays centred on its point.
    this.width = (CELL + GAP) * levels.length - GAP + 2 * EDGE;
    this.pivot.x = this.width / 2;
  }
  changeSkin(key: string): void {
    for (const item of this.items) item.changeSkin(key);
  }
  chooseItem(): void {
    for (const item of this.items) item.unChoosed();
  }
  close(): void {
    stage.off('pointerup', this.leave, this);
    this.removeFromParent();
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.close();
    // An item that is not listed now has no parent, and destroying the children would miss it.
    for (const item of this.items) item.destroy();
    super.destroy({ children: true });
  }
  private leave({ target }: FederatedPointerEvent): void {
    if (!KEYS.has((target as { label?: string } | null)?.label ?? '')) this.close();
  }
}
