/*
 * Plays queued skill names on one armature. `addSkillEffect` starts a script when none runs;
 * otherwise the running one picks the name up from `waiting`. When none is left the banner leaves
 * the stage, but keeps its armature until `destroy`.
 */
import { DBCache } from '../../../core/armature/DBCache';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';

const ART = 'ef_skill';

/** Names the skills that the player begins, one after the other. */
export class SkillEffect extends Group {
  private readonly waiting: string[] = [];
  private db?: Armature;
  private giveUp?: () => void;

  constructor() {
    super();
    this.eventMode = 'none';
    this.scale.set(0.6);
  }

  addSkillEffect(skill: string): void {
    this.waiting.push(skill);
    if (this.giveUp) return;
    // Marks the run as begun. A script that ends at once clears this again, and the check below
    // then keeps a finished run from being stored, which would block later skills.
    this.giveUp = () => {};
    const stop = run(this.script(), () => {
      this.giveUp = undefined;
      this.removeFromParent();
    });
    if (this.giveUp) this.giveUp = stop;
  }
  override destroy(): void {
    this.giveUp?.();
    this.waiting.length = 0;
    DBCache.Inst().revert(this.db);
    super.destroy({ children: true });
  }

  private *script(): Script {
    yield loadedArt(ART);
    this.db ??= this.addChild(DBCache.Inst().get(ART, ART, ART));
    for (let skill = this.waiting.shift(); skill; skill = this.waiting.shift()) yield new Act(this.db, skill).end;
  }
}
