/*
 * Holds signs and figures that several icons share. The constants are path functions around 0, 0,
 * to be moved and scaled with at and painted in whatever tone the caller likes; gun and face paint
 * complete figures in the tones they are given.
 */
import { disc, eye, fillShape, pebble, pen, placed, solid, star } from '../base/solid.mjs';

export const FISH = pen('M-11 0C-7 -7.5 3 -7.5 7 -2L12.5 -7C11 -2.5 11 2.5 12.5 7L7 2C3 7.5 -7 7.5 -11 0Z');

export const BOLT = pen('M5 -24L-14 4L-3 4L-8 24L14 -6L2 -6L9 -24Z');

export const STAR = star(0, 0, 10, 5);

export function gun(c, metal, trim) {
  // The side pieces are mirrored and lie at the back. The base, barrel, muzzle and hub then go on
  // in that order, with the muzzle pointing up.
  for (const side of [-1, 1])
    placed(c, 0, 0, 0, [side, 1], () =>
      solid(c, pen('M8 4Q21 6 20 22Q14 22 8 18Z'), trim, { x: 13, y: 12, r: 9, rim: 2 }),
    );
  solid(c, disc(0, 13, 13.5), metal, { y: 13, r: 14 });
  solid(
    c,
    pebble(
      [
        [-5.6, -22],
        [5.6, -22],
        [8, 12],
        [-8, 12],
      ],
      3,
    ),
    metal,
    { y: -4, r: 18 },
  );
  solid(
    c,
    pebble(
      [
        [-9, -29],
        [9, -29],
        [7.4, -19],
        [-7.4, -19],
      ],
      2.6,
    ),
    trim,
    { y: -24, r: 10 },
  );
  solid(c, disc(0, 12, 6), trim, { y: 12, r: 6, rim: 1.8 });
}

/** A round, cheerful face for everyone who speaks to the player. */
export function face(c, x, y, r, tone) {
  // Designed at a radius of 21 and scaled to r, so the eyes and mouth keep their proportions: r =
  // 14.5 gives a scale of about 0.69.
  placed(c, x, y, 0, r / 21, () => {
    solid(c, disc(0, 0, 21), tone, { r: 21 });
    for (const side of [-7.5, 7.5]) eye(c, side, 0, 4.6);
    fillShape(c, pen('M-5.5 8Q0 9.5 5.5 8Q4.5 15 0 15Q-4.5 15 -5.5 8Z'), '#8E1740');
    fillShape(c, disc(0, 13, 2.8, 1.6), '#FF8FA8');
  });
}
