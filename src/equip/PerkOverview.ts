import { DBCache } from '../core/armature/DBCache';
import { ink } from '../core/kit';
import { Rows } from '../core/ui/Rows';
import type { Armature } from '../engine/armature/Armature';
import { group, picture, skinned } from '../engine/skin';
import type { PerkParts, Perks } from './PerkList';
import type { Perk } from './pieces';

/** Four lines fit in on the lowest stage. */
const [ICON, LINE, STEP, TOP] = [50, 372, 54, 94];
/** The light over a line that was just reached, and how wide it is drawn. */
const [FLASH, FLASH_WIDTH] = ['ms_sx', 300];

/** What a perk brings at a level, and what comes next. Before its first gain its name stands there. */
export const outlookOf = ({ name, about, lines }: Perk, level: number) => {
  const now = lines.findLast(({ star }) => star <= level);
  const next = lines.find(({ star }) => star > level);
  const ahead = next ? `${next.text}(Lv.${next.star}解锁)` : '(满级)';
  return { isOpen: !!now || !lines.length, now: now?.text ?? name, ahead: lines.length ? ahead : about };
};

const OverviewSkin = group({ width: LINE, height: STEP }).with({
  iconBmp: picture('', { width: ICON, height: ICON }),
  lockBmp: picture('cui_lock_png', { x: ICON / 2, y: ICON / 2, middle: true, scale: 0.5 }),
  nowLab: ink({ x: ICON + 12, y: 0, size: 21, bold: true, color: 0xd2571a }),
  aheadLab: ink({ x: ICON + 12, y: 27, size: 20, color: 0x2b8a4b }),
});
class OverviewLine extends skinned(OverviewSkin) {
  isOpen = false;

  setData({ perk, level }: { perk: Perk; level: number }): void {
    const { isOpen, now, ahead } = outlookOf(perk, level);
    this.isOpen = isOpen;
    this.iconBmp.key = perk.icon;
    this.lockBmp.visible = !isOpen;
    this.nowLab.text = now;
    this.aheadLab.text = ahead;
  }
}

/** All that a secretary does at a glance: a line for each, with what her next levels bring. */
export class PerkOverview implements Perks {
  private readonly rows: Rows<OverviewLine>;
  private lastOpen?: OverviewLine;
  private flashing?: Armature;

  constructor({ texts, lines }: PerkParts) {
    texts.top = TOP;
    this.rows = new Rows(lines, STEP, () => new OverviewLine());
  }
  show(perks: readonly Perk[], level: number): void {
    this.endFlash();
    this.lastOpen = this.rows.show(perks.map((perk) => ({ perk, level }))).findLast(({ isOpen }) => isOpen);
  }
  /** A light runs over the last line that is open. */
  flash(): void {
    const line = this.lastOpen;
    DBCache.Inst().bring(
      FLASH,
      () => !this.flashing && !!line?.parent,
      (light) => {
        this.flashing = line?.addChild(light);
        light.position.set(LINE / 2, ICON / 2);
        light.scale.set(LINE / FLASH_WIDTH);
        light.once('complete', () => this.endFlash());
        light.play('idle', 1);
      },
    );
  }
  private endFlash(): void {
    this.flashing?.off('complete');
    DBCache.Inst().revert(this.flashing);
    this.flashing = undefined;
  }
  destroy(): void {
    this.endFlash();
  }
}
