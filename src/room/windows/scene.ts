import { ALL } from '../../core/kit';
import { stage } from '../../engine/display';
import { type Content, group, late, picture } from '../../engine/skin';

/** What stands on a scene keeps this far from its upper and lower ends: that much of it a low stage cuts off. */
const EDGE = 66;

/** A panel as large as the stage, on a ground of its own; what stands on it has its place on 1280x720 pixels. */
export const scene = <const C extends Content>(ground: string, content: C) =>
  group().with({
    bg: picture(ground, ALL),
    fit: late(() =>
      group({ ...ALL, middle: true, scale: Math.min(1, stage.height / (720 - 2 * EDGE)) }).with({
        root: group({ width: 1280, height: 720, centerX: 0, centerY: 0, middle: true }).with(content),
      }),
    ),
  });
