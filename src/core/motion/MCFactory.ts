import { Clip, hasClip } from '../../engine/clip';
import { keyOf, listAt, takeBack } from '../armature/pooled';

/** Makes and recycles frame clips: flying coins, sparks and small effects come many times a second. */
export class MCFactory {
  static readonly instance = new MCFactory();
  private readonly pools = new Map<string, Clip[]>();

  /**
   * An idle or new clip, stopped on frame 1. What is missing is logged and stands as an empty clip, which plays and
   * completes all the same; only without a name there is none.
   */
  getMovieClip(resource: string | null | undefined, name: string, center = true): Clip | null {
    if (!resource || resource === 'undefined' || resource === 'null') return null;
    const key = keyOf(resource, name);
    const idle = listAt(this.pools, key).pop();
    if (idle) {
      idle.position.set(0, 0);
      idle.angle = 0;
      return idle;
    }
    if (!hasClip(resource, name)) console.warn(`名称为${resource}的图集资源不存在`);
    const clip = new Clip(resource, name);
    clip.key = key;
    this.setCenter(clip, center);
    return clip;
  }
  revertMovieClip(clip?: Clip | null): void {
    if (!clip || clip.destroyed) return;
    clip.stop(1);
    takeBack(clip);
    clip.visible = true;
    const pool = this.pools.get(clip.key ?? '');
    // An empty one would keep standing in for art that may have come meanwhile.
    if (pool && clip.filled && !pool.includes(clip)) pool.push(clip);
  }
  /** Holds a clip by the middle of its first frame. */
  setCenter(clip: Clip, center: boolean): void {
    if (center) clip.pivot.set(clip.width / 2 + clip.offsetX, clip.height / 2 + clip.offsetY);
  }
  clear(resource: string, name: string): void {
    this.pools.delete(keyOf(resource, name));
  }

  /** Plays from frame 1 and calls back after the last pass; -1 plays without end. */
  static playComolete(clip: Clip | null | undefined, times: number, callback?: () => void): void {
    clip?.play(1, times, callback);
  }
}
