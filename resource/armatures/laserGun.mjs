// The laser that a fish leaves to its hunter: a crystal gun that charges, and a beam across the whole pond.
import { burst, crowd, inTurn, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { beam } from '../art/base/beams.mjs';
import { glow } from '../art/base/light.mjs';
import { ring, star } from './parts/lights.mjs';
import { barrel, base, muzzle, wing } from './parts/turret.mjs';

const COLOR = '#4CF0FF';
const WINGS = ['wingLeft', 'wingRight'];
/**
 * The twelve stars hang on `tip` and serve two animations: the entrance twinkles the first six in
 * turn, the shot bursts all of them.
 */
const stars = crowd('star', 12, { parent: 'tip', draw: star(COLOR) });

/** A piece of the beam: bones stretch it over the pond. */
const ray = (ctx) => {
  // The colour runs across the width alone, clear at both edges and white in the middle, so
  // stretching the piece lengthwise leaves no seam or smear.
  const across = ctx.createLinearGradient(-100, 0, 100, 0);
  for (const [at, color] of [
    [0, 'rgba(60,160,255,0)'],
    [0.2, 'rgba(60,180,255,.55)'],
    [0.38, 'rgba(110,240,255,.95)'],
    [0.5, '#FFFFFF'],
    [0.62, 'rgba(110,240,255,.95)'],
    [0.8, 'rgba(60,180,255,.55)'],
    [1, 'rgba(60,160,255,0)'],
  ])
    across.addColorStop(at, color);
  ctx.fillStyle = across;
  // The rectangle spans y from -100 to 0, so its lower edge lies on the bone. Growing `high` to 20
  // sends the beam 2000 units up while its foot stays at the muzzle.
  ctx.fillRect(-100, -100, 200, 100);
};
const heart = (ctx) => {
  // Order matters here: the coloured glow of 90 goes down first, then the white core of 44 over
  // it, then the thin hoop at 52 just outside the core.
  glow(ctx, 0, 0, 90, COLOR, 0.9, 'source-over');
  glow(ctx, 0, 0, 44, '#FFFFFF', 1, 'source-over');
  beam(ctx, (c) => c.arc(0, 0, 52, 0, Math.PI * 2), COLOR, 3, 0.9);
};

/**
 * The heart swings about 0.5, the size at which the entrance leaves it, so the idle takes over
 * without a jump. The periods 1.6 and 0.8 both fit whole into the 1.6 length of the loop.
 */
const hovering = [
  { gun: { y: sine(3, 1.6) }, heart: { size: (time) => 0.5 + sine(0.08, 0.8)(time), alpha: 1 } },
  WINGS.map((each) => ({ [each]: { turn: sine(6, 1.6) } })),
];
/**
 * Lists are pairs of time and value. The gun finishes its turn at 0.5, and only then does the
 * heart begin to show.
 */
const entrance = {
  length: 1.1,
  moves: [
    {
      gun: { size: [0, 0, 0.35, 1.25, 0.55, 0.92, 0.75, 1], turn: [0, -30, 0.5, 0] },
      heart: { alpha: [0.5, 0, 0.7, 1], size: [0.5, 0.1, 0.9, 0.6, 1.1, 0.5] },
    },
    ripple('echo', 2.2, 0.7),
    inTurn(stars.names.slice(0, 6), 0.08, (each) => twinkle(each)),
  ],
};

/**
 * `ray` and `tip` hang on `root`, not on the barrel, so the recoil that pushes the barrel down by
 * 26 does not drag the beam or the heart along. In the shot the beam is at full height by 0.42,
 * just before `deadFish_1` fires at 0.45; keep the event behind that key if the timing changes.
 */
export const armatures = {
  laserGun: {
    light: '#FFFFFF',
    box: [-90, -200, 90, 60],
    bones: {
      root: {},
      ray: { parent: 'root', at: [0, -muzzle - 20] },
      gun: { parent: 'root', scale: 1.25 },
      barrel: { parent: 'gun' },
      wingRight: { parent: 'barrel', at: [16, -8] },
      wingLeft: { parent: 'barrel', at: [-16, -8], scale: [-1, 1] },
      tip: { parent: 'root', at: [0, -muzzle - 34] },
      heart: { parent: 'tip' },
      echo: { parent: 'tip' },
      ...stars.bones,
    },
    slots: {
      ray: { draw: ray, alpha: 0, detail: 0.5 },
      base: { bone: 'gun', draw: (ctx) => base(ctx, 1) },
      wingLeft: { draw: wing },
      wingRight: { draw: wing },
      barrel: { draw: (ctx) => barrel(ctx, 1) },
      heart: { draw: heart, alpha: 0, detail: 0.5 },
      echo: { draw: ring(COLOR), alpha: 0, detail: 0.4 },
      ...stars.slots,
    },
    animations: {
      laser_start: entrance,
      laser_other_start: entrance,
      laser_idle: { length: 1.6, times: 0, moves: hovering },
      laser_other: { length: 1.6, times: 0, moves: hovering },
      laser_fashe: {
        length: 2,
        events: { deadFish_1: 0.45, deadFish_2: 1.3 },
        moves: [
          {
            heart: { alpha: 1, size: [0, 0.5, 0.3, 1.5, 0.4, 1.1, 1.7, 1.3, 2, 0.6] },
            ray: {
              alpha: [0.32, 0, 0.36, 1, 1.75, 1, 2, 0],
              high: [0.32, 0.2, 0.42, 20],
              wide: [0.32, 0.2, 0.46, 1.25, 0.6, 1, 1.1, 1.1, 1.7, 1, 2, 0],
            },
            barrel: { y: [0, 0, 0.3, 12, 0.38, 26, 1.7, 22, 2, 0] },
          },
          burst(stars.names, { speed: 900, weight: 0, calm: 0.3, life: 1.6, size: 1.1 }),
        ],
      },
      laser_end: {
        length: 0.6,
        moves: [{ gun: { size: [0, 1, 0.2, 1.15, 0.6, 0, 'in'] }, heart: { alpha: [0, 1, 0.3, 0] } }],
      },
    },
  },
};
