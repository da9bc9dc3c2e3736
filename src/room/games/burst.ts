import { MCFactory } from '../../core/motion/MCFactory';
import { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';

/** What is hit bursts in stars. The game's group has to name them: not every game loads them. */
export const burst = (into: Container, x: number, y: number, scale = 1): void => {
  const clip = Object.assign(new Clip('game_burst'), { blendMode: 'add', x, y, scale });
  MCFactory.instance.setCenter(clip, true);
  into.addChild(clip).play(1, 1, () => clip.destroy());
};
