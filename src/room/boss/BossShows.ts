import { loadedGroup } from '../../core/motion/art';
import { after, run, type Script } from '../../core/motion/script';
import { dbFiles } from '../../core/res/ResUtils';
import { makeGroup, releaseGroup } from '../../engine/resources';
import type { RoomBase } from '../base/RoomBase';
import { middle } from '../shows/Spotlight';
import { GameBossJwhRen_New, GameBossYdn_New, type KillShow, type ShownKill } from './KillShow';

interface BossShow {
  Show: (new (kill: ShownKill) => KillShow) & { resGroups: string };
  art: readonly string[];
  /** So long the boss itself dies first. */
  wait: number;
}
const SHOWS: Readonly<Record<number, BossShow>> = {
  100001: { Show: GameBossYdn_New, art: ['boss_ydn'], wait: 4000 },
  100002: { Show: GameBossJwhRen_New, art: ['boss_jwh_ren', 'boss_jwh_fire'], wait: 700 },
};

/** Brings up the shows of bosses that pay by themselves, one of a kind at a time. */
export class BossShows {
  private readonly playing = new Map<number, () => void>();

  constructor(private readonly room: RoomBase) {}

  /** False when there is no such show. */
  start(type: number, kill: ShownKill): boolean {
    const show = SHOWS[type];
    if (!show) return false;
    this.clear(type);
    const group = show.Show.resGroups;
    makeGroup(group, show.art.flatMap(dbFiles));
    let view: KillShow | undefined;
    const { room } = this;
    const stop = run(
      (function* (): Script {
        yield loadedGroup(group);
        yield after(show.wait);
        view = new show.Show(kill);
        room.getEffectLayer().addChild(view);
      })(),
    );
    this.playing.set(type, () => {
      stop();
      view?.destroy();
      releaseGroup(group);
    });
    middle.hold(this, () => this.playing.size > 0);
    return true;
  }
  /** Ends one kind, or all when the room closes. */
  clear(type?: number): void {
    for (const [kind, end] of this.playing) {
      if (type !== undefined && kind !== type) continue;
      this.playing.delete(kind);
      end();
    }
  }
}
