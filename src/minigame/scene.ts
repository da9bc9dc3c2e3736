import { ALL } from '../core/kit';
import { stage } from '../engine/display';
import { type Content, group, late, picture } from '../engine/skin';

/** Drawn for this height: a lower stage shows all of it smaller. */
const HIGH = 720;

/** A game's stage: what stands on it keeps its place in the picture. */
export const scene = <const C extends Content>(key: string, content: C) =>
  group().with({
    bg: picture(key),
    dark: late(() => picture('cui_shade_png', { width: stage.width, height: stage.height, alpha: 0.75 })),
    root: late(() =>
      group(
        {
          x: stage.width / 2,
          y: stage.height / 2,
          width: 1280,
          height: HIGH,
          middle: true,
          scale: Math.min(1, stage.height / HIGH),
        },
        picture(key, ALL),
      ).with(content),
    ),
  });
