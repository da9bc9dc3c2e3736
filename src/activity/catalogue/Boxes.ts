/*
 * Runs one armature of four boxes through a draw: rest() closes them and lets them be tapped,
 * tapped waits for the choice, and open() fills the slots and plays the chosen box. The same
 * armature is moved between the group for idling and the one for playing, so its state carries
 * over and rest() must empty the slots before the next draw. slotTapped and build also serve other
 * armatures.
 */
import { type T_TjhfLottery, T_TjhfLottery_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { Act, type Wait } from '../../core/motion/script';
import { IconUtil } from '../../core/res/IconUtil';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { type Group, Picture, toStage } from '../../engine/display';
import { Label } from '../../engine/text';

const NAME = 'tjhf_box';
const COUNT = 4;
/** The pictures and words that come out of the boxes: the prize first. */
const PLACES = ['', '2', '3', '4'];
const CERTAIN = 3;
const BELOW = 74;

export const build = (name: string): Armature => DBFactory.instance.buildArmature(name, name, name);
/** Which of its numbered places a finger meets. */
export const slotTapped =
  (db: Armature, count: number): Wait<number> =>
  (go) => {
    // The point is taken in the armature's own space, where the slot boxes are measured. Where
    // places overlap the lowest number wins, and a tap beside all of them leaves the wait running.
    // The listener is removed before go, so one wait gives one number.
    const tap = (event: { getLocalPosition(of: Armature): { x: number; y: number } }): void => {
      const { x, y } = event.getLocalPosition(db);
      for (let i = 1; i <= count; i++) {
        if (!db.slotBox(`k_${i}`)?.contains(x, y)) continue;
        db.off('pointertap', tap);
        go(i);
        return;
      }
    };
    db.on('pointertap', tap);
    // Cancelling the wait takes the listener off as well.
    return () => db.off('pointertap', tap);
  };

/**
 * Item 3 is permanent whatever its day says. Otherwise a day of 7 gives (7天), and a day of 0 gives
 * x and the converted count.
 */
const wordsOf = ({ itemid, count, day }: T_TjhfLottery): string => {
  if (itemid === CERTAIN) return '(永久有效)';
  return day > 0 ? `(${day}天)` : `x${CONFIG.reconvertCount(itemid, count)}`;
};

/** Four boxes, of which one is opened. */
export class Boxes {
  private readonly db = build(NAME);
  /**
   * Needs db, so it has to be declared after it.
   */
  readonly tapped = slotTapped(this.db, COUNT);

  /** Closed, and ready for a finger. */
  rest(where: Group): void {
    for (const place of PLACES) {
      this.put(`image${place}`, null);
      this.put(`text${place}`, null);
    }
    // Adding the armature here also takes it out of the group it was opened in.
    where.addChild(this.db).play('idle_all', 0);
    this.wait(false);
  }
  wait(isDeaf: boolean): void {
    this.db.eventMode = isDeaf ? 'none' : 'static';
  }
  /** The prize comes out of the chosen box, others of its stack out of the rest. */
  open(where: Group, box: number, entry: T_TjhfLottery): Wait {
    // The drawn entry is left out, so it can't turn up again in another box. Four places are
    // filled, so its type needs at least three other rows.
    const others = T_TjhfLottery_Table.getVoByType(entry.type).filter(({ id }) => id !== entry.id);
    const shown = [entry, ...MathUtils.getRandomArray(others)];
    for (const [i, place] of PLACES.entries()) {
      const { res, itemid } = shown[i];
      // A picture named in the table goes before the item's general icon.
      this.put(`image${place}`, new Picture(res ? `${res}_png` : IconUtil.getPropRes(itemid)));
      const text = wordsOf(shown[i]);
      const label = new Label({ text, size: 26, color: 0xffd05d, outline: 0xa66f2c, bold: true });
      this.put(`text${place}`, label);
      label.y = BELOW;
    }
    where.addChild(this.db);
    // The box number picks the animation: box 2 plays span_2 and settles in idle_2. The wait
    // handed back ends with that act.
    return new Act(this.db, `span_${box}`, `idle_${box}`).end;
  }
  /** Where a box stands on the stage. */
  placeOf(box: number): { x: number; y: number } {
    // Gives the middle of the box's upper edge: x 10 and width 80 lead to 50. Without such a slot
    // it falls back to the armature's origin.
    const { x = 0, y = 0, width = 0 } = this.db.slotBox(`k_${box}`) ?? {};
    return toStage(this.db, { x: x + width / 2, y });
  }
  /**
   * Null empties a slot, and a name the armature lacks is passed over.
   */
  private put(name: string, part: Label | Picture | null): void {
    const slot = this.db.slot(name);
    if (part) part.middle = true;
    if (slot) slot.display = part;
  }
  destroy(): void {
    DBFactory.instance.destory(this.db, NAME);
  }
}
