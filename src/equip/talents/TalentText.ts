/*
 * Writes one talent as a line of coloured text: its name with a level, then what that level does.
 */
import type { T_TFLevel } from '../../config/equipment';
import { group, label, skinned } from '../../engine/skin';
import { nameOf } from '../pieces';
import { effectOf } from './tree';

const TextSkin = group({ width: 510, height: 30 }).with({ textLab: label({ width: 510, size: 21 }) });
/** A talent with what it does at a level. */
export class TalentText extends skinned(TextSkin) {
  /**
   * At level 0 the line tells what level 1 would bring, all in one pale colour; effectOf too reads
   * 0 as 1.
   */
  setData({ talent, level }: { talent: T_TFLevel; level: number }): void {
    const color = level ? 0x2f5d9a : 0x9db0c8;
    this.textLab.runs = [
      { text: `${nameOf(talent.id)}(${Math.max(1, level)}级): `, color },
      ...effectOf(talent, level).map((run) => ({ ...run, color: level ? (run.color ?? color) : color })),
    ];
  }
}
