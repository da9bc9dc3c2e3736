import { clipEnd, type Script } from '../../core/motion/script';
import { Clip } from '../../engine/clip';
import type { Group } from '../../engine/display';

/** A clip that plays once over something that was won, with its middle there, and is gone. */
export function* burst(holder: Group, sheet: string, x: number, y: number, name = 'bao', scale = 1): Script {
  const clip = new Clip(sheet, name);
  clip.blendMode = 'add';
  clip.scale.set(scale);
  clip.position.set(x - scale * (clip.offsetX + clip.width / 2), y - scale * (clip.offsetY + clip.height / 2));
  holder.addChild(clip);
  yield clipEnd(clip, 1);
  if (!clip.destroyed) clip.destroy();
}
