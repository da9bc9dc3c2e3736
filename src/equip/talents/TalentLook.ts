/*
 * Lists the talents of one page in a pop-up, with the length of `efStar` as each one's level, so
 * the player's own progress plays no part.
 */
import { cross, panel, sheet } from '../../core/kit';
import { PopUp } from '../../core/ui/PopUp';
import { Rows } from '../../core/ui/Rows';
import { group, skinned } from '../../engine/skin';
import { TalentText } from './TalentText';
import { pageOf } from './tree';

const ROW = 44;
const LookSkin = panel('满级效果', 760, 540, {
  paper: sheet({ left: 44, right: 44, top: 66, bottom: 40 }).with({
    textGroup: group({ x: 40, y: 22, scale: 1.16 }),
  }),
  closeBtn: cross,
});

/** What a page of the tree does once all of it has grown up. */
export class TalentLook extends skinned(LookSkin, PopUp) {
  /**
   * The group is scaled by 1.16, so the step is divided by it to come out as 44.
   */
  private readonly list = new Rows(this.textGroup, ROW / 1.16, () => new TalentText());

  show(page: number): void {
    this.list.show(pageOf(page).map((talent) => ({ talent, level: talent.efStar.length })));
    this.open();
  }
}
