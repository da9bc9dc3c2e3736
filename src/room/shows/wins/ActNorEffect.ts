/*
 * Shows a growing total on a plate that can be used again after it has left. `begin` resets it and
 * lets it spring up without offering a wait, `roll` passes amounts to the StepTotal that writes
 * them on the label, and `leave` carries the plate to the target stored by `begin`.
 */
import { moved, type Wait } from '../../../core/motion/script';
import type { Container, PointData } from '../../../engine/display';
import { skinned } from '../../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { Flash } from '../plates/Flash';
import { ActCoinSkin, COUNTER_HEIGHT } from './counterSkin';
import { type StepPlate, StepTotal } from './StepPlate';

const WIDE = { width: 800, height: 125 };

/** The wide plate at the foot of the stage; at the end it flies to the seat. */
export class ActNorEffect extends skinned(ActCoinSkin) implements StepPlate {
  private readonly flash = new Flash(this);
  private readonly total = new StepTotal(this.valueLab, 400, 370);
  private target: PointData = { x: 0, y: 0 };

  constructor() {
    super();
    this.eventMode = 'none';
    this.pivot.set(250, 87);
  }

  begin(background: string, target: PointData): void {
    this.clear();
    this.target = target;
    this.total.reset();
    // leave() ends at scale 0, so the scale must be set anew; the position is not, and remains the
    // caller's to set.
    this.scale.set(0.9);
    // Centres the plate on the pivot's x of 250: 250 - 800 / 2 = -150, so it reaches from -150 to
    // 650.
    const place = { x: 250 - WIDE.width / 2, y: (COUNTER_HEIGHT - WIDE.height) / 2 };
    Object.assign(this.bg, { key: `${background}_png`, ...WIDE, ...place });
    this.flash.play('bao', 250, 87);
    this.root.scale.set(0);
    tween<Container>(this.root)
      .to(sized(1.3), 180, ease.quadOut)
      .to(sized(0.8), 140, ease.quadOut)
      .to(sized(1), 90, ease.quadOut);
  }
  roll(amount: number): Wait {
    return this.total.add(amount);
  }
  leave(): Wait {
    this.flash.play('shan', this.valueLab.x, this.valueLab.y);
    // The whole way takes 300 + 500 + 1000 + 180 + 140 = 2120 ms and ends with the plate shrunk to
    // nothing.
    return moved(
      tween<Container>(this)
        .wait(300)
        .to({ ...this.target, ...sized(0.6) }, 500)
        .wait(1000)
        .to(sized(0.8), 180, ease.quadOut)
        .to(sized(0), 140, ease.quadOut),
    );
  }
  clear(): void {
    this.flash.stop();
    for (const part of [this, this.root, this.valueLab]) removeTweens(part);
  }
  override destroy(): void {
    this.clear();
    super.destroy({ children: true });
  }
}
