/*
 * Borrows clips and armatures from their shared factories, sets them in place with input off, and
 * keeps for each the function that gives it back. `drop` returns one and `clear` returns what is
 * left.
 */
import { DBCache } from '../../core/armature/DBCache';
import { MCFactory } from '../../core/motion/MCFactory';
import type { Armature } from '../../engine/armature/Armature';
import type { Clip } from '../../engine/clip';
import type { Container, PointData } from '../../engine/display';
import { removeTweens } from '../../engine/tween';

/** What a show has borrowed for the stage: it all goes back at once. */
export class Props {
  private readonly taken = new Map<Container, () => void>();

  clip(sheet: string, name: string, { x, y }: PointData, scale = 1): Clip {
    const clip = MCFactory.instance.getMovieClip(sheet, name)!;
    clip.scale.set(scale);
    clip.play('play');
    return this.take(clip, x, y, () => MCFactory.instance.revertMovieClip(clip));
  }
  armature(name: string, { x, y }: PointData, scale = 1): Armature {
    const db = DBCache.Inst().get(name, name, name);
    db.scale.set(scale);
    return this.take(db, x, y, () => DBCache.Inst().revert(db));
  }
  drop(one: Container): void {
    // Tweens go first: one still running would go on moving a display that its factory may lend to
    // another show.
    removeTweens(one);
    // A second `drop` finds no entry, so nothing is given back twice.
    this.taken.get(one)?.();
    this.taken.delete(one);
  }
  clear(): void {
    for (const one of [...this.taken.keys()]) this.drop(one);
  }

  private take<T extends Container>(one: T, x: number, y: number, back: () => void): T {
    one.position.set(x, y);
    one.eventMode = 'none';
    this.taken.set(one, back);
    return one;
  }
}
