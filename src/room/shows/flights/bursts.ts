import { DBCache } from '../../../core/armature/DBCache';
import { MCFactory } from '../../../core/motion/MCFactory';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { type Clip, hasClip } from '../../../engine/clip';
import { type Container, fromStage, type PointData } from '../../../engine/display';
import { shakeWindowByFish } from '../../actors/shakes';
import type { ShowRoom } from '../ShowRoom';
import { getFlyRes } from './coins';

/** From this score on a boss falls in a flood of light instead of a bang. */
const FLOOD = 600;
const COINS = { rate: 19, scale: 1.6, pivot: 300 };
const LIGHT = { rate: 15, scale: 2, pivot: 200 };

/** What plays now, with how it goes back. */
const playing = new Map<Container, () => void>();
const end = (one: Container): void => {
  playing.get(one)?.();
  playing.delete(one);
};

const clip = (
  layer: Container,
  name: string,
  { x, y }: PointData,
  look: { rate: number; scale: number; pivot: number },
) => {
  // The light comes a little after the room.
  if (!hasClip(name, name)) return undefined;
  const burst: Clip | null = MCFactory.instance.getMovieClip(name, name, false);
  if (!burst) return undefined;
  burst.rate = look.rate;
  burst.scale.set(look.scale);
  burst.pivot.set(look.pivot, look.pivot);
  burst.position.set(x, y);
  burst.eventMode = 'none';
  layer.addChild(burst);
  playing.set(burst, () => MCFactory.instance.revertMovieClip(burst));
  burst.play('play', 1, () => end(burst));
  return burst;
};
const armature = (layer: Container, name: string, animation: string, { x, y }: PointData, bottom = false): void => {
  DBCache.Inst().bring(
    name,
    () => !layer.destroyed,
    (burst) => {
      burst.position.set(x, y);
      burst.eventMode = 'none';
      // Gold is shown only where it is won.
      if (getFlyRes(um().getRoomType()) !== 'iconEffect')
        for (const slot of burst.slots) if (slot.name.startsWith('coin')) slot.visible = false;
      layer.addChildAt(burst, bottom ? 0 : layer.children.length);
      playing.set(burst, () => DBCache.Inst().revert(burst));
      burst.once('loopComplete', () => end(burst));
      burst.play(animation, 1);
    },
  );
};

/** Coins spurt from a caught fish. */
export const playBao = (room: ShowRoom, x: number, y: number): void => {
  const layer = room.getBulletLayer();
  clip(layer, 'ef_baojinbi', { x, y }, COINS);
  const light = clip(layer, 'ef_baojbguang', { x, y }, LIGHT);
  if (light) light.blendMode = 'add';
  shakeWindowByFish(room);
};
/** The same from a boss. */
export const playBossBao = (room: ShowRoom, x: number, y: number): void => {
  armature(room.getBulletLayer(), 'zq_baofa', 'show', { x, y });
  shakeWindowByFish(room);
  SoundMgr.playSound('boss_coins');
};
/** A great fish goes with a bang; the light of the greatest lies beneath all others. */
export const playKillBoss = (room: ShowRoom, { x, y, score }: { x: number; y: number; score: number }): void => {
  const pond = room.getObjectLayer();
  if (score >= FLOOD) armature(pond, 'zqdb_baocoin1', 'hit', fromStage(pond, { x, y }), true);
  else armature(room.getBulletLayer(), 'zqdb_baocoin', '4', { x, y });
  shakeWindowByFish(room);
  SoundMgr.playSound('boss_coins');
};

/** The room closes. */
export const clearBursts = (): void => {
  for (const one of [...playing.keys()]) end(one);
};
