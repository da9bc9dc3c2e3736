/*
 * Hands out the bodies of great bosses by art key and keeps each one for later use. A body that is
 * off the stage is adopted with a new dead call, otherwise one is built; either way it starts its
 * entrance before it is returned. An art that is no great boss gives null, and bossOf then asks
 * the other manager.
 */
import type { BossEnd } from './BossBody';
import { ComboBoss } from './ComboBoss';
import { NeZhaBoss } from './NeZhaBoss';
import type { SuperBoss } from './SuperBoss';
import { COMBO_BOSSES, NEZHA } from './superBosses';

const NE_ZHA = 'nezha';

/** The great bosses of a room, kept for the next of their kind until it closes. */
export class SuperBossManager {
  private static readonly bodies: SuperBoss[] = [];
  private static isLeft = false;

  static isBossByName(art: string): boolean {
    return art === NE_ZHA || Object.hasOwn(COMBO_BOSSES, art);
  }
  static setDirection(isLeft: boolean): void {
    SuperBossManager.isLeft = isLeft;
  }

  static addBossFish(art: string, fishId: number, deadCall: BossEnd): SuperBoss | null {
    if (!SuperBossManager.isBossByName(art)) return null;
    const { bodies } = SuperBossManager;
    // A body still on display has a parent and is passed over, so two fish of one kind at the same
    // time get two bodies.
    let body = bodies.find((one) => one.fishId === fishId && !one.parent && one.hasArt);
    if (body) body.adopt(deadCall);
    else {
      body =
        art === NE_ZHA
          ? new NeZhaBoss(NEZHA, fishId, deadCall, SuperBossManager.isLeft)
          : new ComboBoss(COMBO_BOSSES[art], fishId, deadCall, SuperBossManager.isLeft);
      bodies.push(body);
    }
    body.playAni();
    return body;
  }

  static destory(): void {
    // The splice empties the list as it hands the bodies over, so none that is destroyed can be
    // adopted.
    for (const body of SuperBossManager.bodies.splice(0)) body.destroy();
  }
}
