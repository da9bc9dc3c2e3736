/*
 * Plays a clip once in the room's effect layer, without catching touches, and gives it back to
 * MCFactory when it has run through; where the factory gives no clip, nothing is shown. Fish and
 * bosses share the same coin clip.
 */
import { MCFactory } from '../../core/motion/MCFactory';
import type { ShowRoom } from './ShowRoom';

const play = (room: ShowRoom, clip: string, x: number, y: number): void => {
  const burst = MCFactory.instance.getMovieClip(clip, clip);
  if (!burst) return;
  burst.position.set(x, y);
  burst.eventMode = 'none';
  room.getEffectLayer().addChild(burst);
  MCFactory.playComolete(burst, 1, () => MCFactory.instance.revertMovieClip(burst));
};

/** Coins spurt from a caught fish. */
export const playBao = (room: ShowRoom, x: number, y: number): void => play(room, 'ef_baojinbi', x, y);
export const playBossBao = (room: ShowRoom, x: number, y: number): void => play(room, 'ef_baojinbi', x, y);
/** The room closes. */
export const clearBursts = (): void => {};
/** A great fish goes with a bang. */
export const playKillBoss = (_room: ShowRoom, _at: { x: number; y: number; score: number }): void => {};
