import { MCFactory } from '../../core/motion/MCFactory';
import { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';

/** What is hit bursts in stars; round what is chosen a light runs on. */
type Light = 'game_burst' | 'game_ring';

/** Lights up a place; once played, it is gone. -1 plays until it is destroyed. */
export const shed = (name: Light, into: Container, { x = 0, y = 0, scale = 1, times = 1 } = {}): Clip => {
  const clip = into.addChild(new Clip(name));
  MCFactory.instance.setCenter(clip, true);
  clip.position.set(x, y);
  clip.scale.set(scale);
  clip.blendMode = 'add';
  clip.eventMode = 'none';
  clip.play(1, times, () => clip.destroy());
  return clip;
};
