/*
 * Draws one lottery prize from its table record, rewriting amount, background and flag on each
 * show, so a cell can be filled again.
 */
import type { T_ACLottery } from '../../config/activities';
import { ALL, gold } from '../../core/kit';
import { awardTile } from '../../core/ui/awardTile';
import { group, picture } from '../../engine/skin';
import { passingLight } from '../parts/PassingLight';

export const LOTTERY_CELL = { width: 152, height: 110 };
const RARE = 1;
const CellSkin = group(LOTTERY_CELL).with({
  guangBmp: passingLight('center', 8),
  bg: picture('', ALL),
  iconBmp: picture('', { centerX: 0, y: 48, middle: true }),
  numLab: gold('', { centerX: 0, bottom: 8, size: 24 }),
  flagBmp: picture('ac_lottery_flag_png', { x: -5, y: -7, visible: false }),
});

/** A prize on the dragon's ring: rare ones on violet, the first with its flag. */
export class LotteryCell extends awardTile(CellSkin, 'numLab', { icon: 66 }) {
  show({ award, day, color, quality }: T_ACLottery, variant: number): void {
    this.setData(...award[variant], day);
    // `color` picks the ground and `quality` the flag, each compared with 1 on its own: color 1
    // with quality 2 gives the first background and no flag.
    this.bg.key = color === RARE ? 'ac_lottery_bg1_png' : 'ac_lottery_bg2_png';
    this.flagBmp.visible = quality === RARE;
  }
}
