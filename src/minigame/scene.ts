import { ALL } from '../core/kit';
import { Picture, stage } from '../engine/display';
import { type Content, group, late, own, type Part, picture } from '../engine/skin';

/** Drawn for this height: a lower stage shows all of it smaller. */
const [WIDE, HIGH] = [1280, 720];

const fitted = <const C extends Content>(content: C, ...back: Part[]) =>
  late(() => {
    const place = { x: stage.width / 2, y: stage.height / 2, width: WIDE, height: HIGH, middle: true };
    return group({ ...place, scale: Math.min(1, stage.height / HIGH) }, ...back).with(content);
  });

/** A game's stage, with its picture behind everything. */
export const scene = <const C extends Content>(key: string, content: C) =>
  group().with({ bg: picture(key), root: fitted(content) });
/** To the left of x. */
const mirrored = (key: string, x: number, height?: number): Part =>
  own(() => Object.assign(new Picture(key), { x, scaleX: -1, ...(height && { height }) }));
/**
 * The same where what stands on it has its places in the picture: that shrinks as well, in front of a dark one, and fades
 * into the dark on both sides.
 */
export const framed = <const C extends Content>(key: string, content: C) =>
  group().with({
    bg: picture(key),
    dark: late(() => picture('cui_shade_png', { width: stage.width, height: stage.height, alpha: 0.75 })),
    root: fitted(
      content,
      mirrored(key, 0),
      mirrored(key, 2 * WIDE),
      picture(key, ALL),
      mirrored('enzssd_dusk_png', 0, HIGH),
      picture('enzssd_dusk_png', { x: WIDE, height: HIGH }),
    ),
  });
