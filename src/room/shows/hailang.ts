import { MCFactory } from '../../core/motion/MCFactory';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { stage } from '../../engine/display';
import { fetchRes, isLoaded } from '../../engine/resources';
import type { ShowRoom } from './ShowRoom';

const WAVE = 'ef_hailang';
const DRAWN = { width: 500, height: 281 };

/** A wave rolls over the pond that was just entered. Its picture may sleep; one that is still on its way keeps nobody waiting. */
export const playHailang = (room: ShowRoom, done?: () => void): void => {
  const picture = `${WAVE}_png`;
  if (isLoaded(picture)) fetchRes(picture, () => room.destroyed || roll(room, done));
  else roll(room, done);
};
const roll = (room: ShowRoom, done?: () => void): void => {
  const wave = MCFactory.instance.getMovieClip(WAVE, WAVE, false);
  if (!wave) return;
  wave.eventMode = 'none';
  wave.scale.set(stage.width / DRAWN.width, stage.height / DRAWN.height);
  room.getEffectLayer().addChild(wave);
  if (wave.filled) SoundMgr.playSound('hailang');
  MCFactory.playComolete(wave, 1, () => {
    wave.scale.set(1);
    MCFactory.instance.revertMovieClip(wave);
    done?.();
  });
};
