import { T_Fish_Table } from '../../config/fish';
import { BaseBossFish } from './BaseBossFish';
import type { BossEnd } from './BossBody';
import { BossWB1Fish } from './BossWB1Fish';
import { BOSS_GROUNDS, BOSSES } from './bosses';
import { SuperBossManager } from './SuperBossManager';

const WORLD_BOSS = 'wb1Boss';
const DEAD_TIME = 800;
const ENTRY = { boss: 2200, other: 1000 };

/** The room's bosses: it makes their bodies, and keeps them for the next of their kind until the room closes. */
export class BossFishManager {
  private static readonly bodies: BaseBossFish[] = [];
  private static current?: BaseBossFish;
  private static isLeft = false;

  static isBossByName(art: string): boolean {
    return art === WORLD_BOSS || Object.hasOwn(BOSSES, art);
  }
  /** The side of the player's own seat, for bodies made from now on. */
  static setDirection(isLeft: boolean): void {
    BossFishManager.isLeft = isLeft;
  }

  static addBossFish(art: string, fishId: number, deadCall: BossEnd): BaseBossFish | null {
    const { bodies } = BossFishManager;
    // Two of a kind may be there at the same time: only what nobody wears is free.
    let body = bodies.find((one) => one.fishId === fishId && !one.parent && one.hasArt);
    if (body) body.adopt(deadCall);
    else if (BossFishManager.isBossByName(art)) {
      const side = BossFishManager.isLeft;
      body =
        art === WORLD_BOSS
          ? new BossWB1Fish(fishId, deadCall, side)
          : new BaseBossFish(BOSSES[art], fishId, deadCall, side);
      bodies.push(body);
    } else return null;
    body.playAni();
    BossFishManager.current = body;
    return body;
  }
  /** The one that came last. */
  static getBoss(): BaseBossFish | null {
    return BossFishManager.current ?? null;
  }

  /** So long the room waits before it places a called boss. */
  static startTime(fishId: number): number {
    const art = T_Fish_Table.getVoByKey(fishId)?.resRunUrl ?? '';
    const isBoss = BossFishManager.isBossByName(art) || SuperBossManager.isBossByName(art);
    return isBoss ? ENTRY.boss : ENTRY.other;
  }
  /** So long a boss dies before its prize is shown. */
  static deadTime(art: string): number {
    return (BossFishManager.isBossByName(art) && BossFishManager.current?.deadTime) || DEAD_TIME;
  }
  /** The pond's ground while the boss is there, -1 for none. */
  static bossBg(art: string): number {
    return BOSS_GROUNDS[art] ?? -1;
  }

  static destory(): void {
    for (const body of BossFishManager.bodies.splice(0)) body.destroy();
    BossFishManager.current = undefined;
  }
}
