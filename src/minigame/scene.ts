import { ALL } from '../core/kit';
import { stage } from '../engine/display';
import { type Content, group, late, type Part, picture } from '../engine/skin';

/** Drawn for this height: a lower stage shows all of it smaller. */
const HIGH = 720;

const fitted = <const C extends Content>(content: C, ...back: Part[]) =>
  late(() => {
    const place = { x: stage.width / 2, y: stage.height / 2, width: 1280, height: HIGH, middle: true };
    return group({ ...place, scale: Math.min(1, stage.height / HIGH) }, ...back).with(content);
  });

/** A game's stage, with its picture behind everything. */
export const scene = <const C extends Content>(key: string, content: C) =>
  group().with({ bg: picture(key), root: fitted(content) });
/** The same where what stands on it has its places in the picture: that shrinks as well, in front of a dark one. */
export const framed = <const C extends Content>(key: string, content: C) =>
  group().with({
    bg: picture(key),
    dark: late(() => picture('cui_shade_png', { width: stage.width, height: stage.height, alpha: 0.75 })),
    root: fitted(content, picture(key, ALL)),
  });
