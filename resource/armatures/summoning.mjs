// What a summons may bring at best: the black tortoise over its seal, which wakes when the light passes and when it is called.
import { blow, burst, crowd, flashing, inTurn, later, ripple, squash } from '../../tools/pack/armature/moves.mjs';
import { spark as jagged, led } from '../art/base/beams.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { TAU } from '../art/base/numbers.mjs';
import { contour, disc, fillShape, pen, placed, rays, star as starOf } from '../art/base/solid.mjs';
import { armatures as artifacts } from './artifacts.mjs';
import { ring, star } from './parts/lights.mjs';

/**
 * Borrowed, not copied: its bones, slots and idle moves are reused below by reference, so changing
 * them in place would change the artifact as well.
 */
const { xw } = artifacts;
/**
 * The idle animation below plays these moves twice, so its length and the seal's turning follow
 * the artifact's own loop.
 */
const { length: LOOP, moves: resting } = xw.animations.idle;

/** A seal of light: two rings, a star of eight and signs between them. */
const seal = (ctx) => {
  const colour = '#7CC4FF';
  // The outer ring is stroked twice at the same radius, broad and faint beneath, narrow and bright
  // above, for a soft edge.
  for (const [r, width, alpha] of [
    [176, 12, 0.2],
    [176, 4, 0.95],
    [138, 3, 0.8],
    [74, 3, 0.7],
  ])
    contour(ctx, disc(0, 0, r), fade(colour, alpha), width);
  // The star's points touch the ring of 138, and its notches go in to 96, outside the ring of 74.
  contour(ctx, starOf(0, 0, 138, 96, 8, 1), fade('#D4F0FF', 0.75), 3);
  // Each sign is drawn at the top and turned about the centre by a further 45 degrees. It lies
  // between 148 and 162 from the middle, clear of the rings at 138 and 176. With eight of
  // everything, the seal looks the same after each eighth of a round, which lets the idle loop
  // close.
  for (let i = 0; i < 8; i++)
    placed(ctx, 0, 0, (i / 8) * TAU, 1, () => {
      fillShape(ctx, disc(0, -157, 5), '#FFFFFF');
      contour(
        ctx,
        pen('M-26 -152L-14 -162M14 -162L26 -152M-20 -148L-10 -156M10 -156L20 -148'),
        fade('#D4F0FF', 0.9),
        3,
      );
    });
};
const arc = (ctx, frame) => {
  // The three frames cover different parts of the circle, from 0 to 1.9, 2.1 to 4.0 and 4.2 to 6.1
  // radians, and each has its own last argument, so the bolt changes its place from frame to
  // frame.
  const path = led(jagged(128, frame * 2.1, frame * 2.1 + 1.9, 13, 5 + frame));
  // One assignment serves both, as 'round' is a valid value for joins and for caps. It takes the
  // spikes off the sharp bends.
  ctx.lineJoin = ctx.lineCap = 'round';
  // From broad and faint to thin and white; the bright core has to come last to stay on top.
  for (const [width, alpha, colour] of [
    [16, 0.2, '#4FA8FF'],
    [8, 0.5, '#8CD0FF'],
    [3, 1, '#FFFFFF'],
  ])
    contour(ctx, path, fade(colour, alpha), width);
};
const sun = (ctx) => {
  // The wide blue light goes first and the smaller white one over it, leaving a blue fringe. The
  // slot isn't additive, so this light covers what lies beneath.
  glow(ctx, 0, 0, 300, '#9CD8FF', 1, 'source-over');
  glow(ctx, 0, 0, 190, '#FFFFFF', 1, 'source-over');
};
/**
 * Used in two ways: span flings them outwards, chou draws them inwards to their bones' own place.
 */
const shards = crowd('shard', 12, { parent: 'stage', at: [0, -30], draw: star('#9CD8FF'), detail: 0.6 });
/** It is let in one frame after the other. */
const crackling = (from, to) => ({
  arc: {
    // A hard switch without a fade, with both limits left out, so the arc is gone when the blow
    // falls.
    alpha: (time) => (time > from && time < to ? 1 : 0),
    frame: (time) => Math.floor(time * 18) % 3,
    // Leaps by 77 degrees nine times a second, once for every two frames. As 77 and 360 share no
    // factor, the angles take long to repeat: at time 1 it is 693, which looks like 333.
    turn: (time) => Math.floor(time * 9) * 77,
  },
});
/**
 * May only be moved with the plain times around it: the flashes start from 0.5 and the seal
 * settles at 2.2, so the blow has to stay between these.
 */
const BLOW = 1.5;

/**
 * What follows the spread replaces the artifact's entries whole, so its bones and slots are spread
 * in again, while of its animations only the idle moves are taken over. Names such as thing,
 * guardian, snake and floor must come from xw. In chou the seal ends at 1080 degrees, three full
 * rounds, and so fits the idle loop's 0.
 */
const acbq_ani = {
  ...xw,
  box: [-180, -190, 180, 170],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, -30] },
    ground: { parent: 'stage', at: [0, -30], scale: 1.02 },
    seal: { parent: 'ground' },
    ...xw.bones,
    arc: { parent: 'stage', at: [0, -40] },
    sun: { parent: 'stage', at: [0, -40] },
    wide: { parent: 'stage', at: [0, -40] },
    ...shards.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 330, '#BFE8FF', { count: 12 }), detail: 0.3, alpha: 0, additive: true },
    seal: { draw: seal, detail: 0.7, alpha: 0.45, additive: true },
    ...xw.slots,
    arc: { draw: arc, frames: 3, detail: 0.5, alpha: 0, additive: true },
    wide: { draw: ring('#BFE8FF'), detail: 0.4, alpha: 0, additive: true },
    sun: { draw: sun, detail: 0.12, alpha: 0 },
    ...shards.slots,
  },
  animations: {
    idle: {
      length: LOOP * 2,
      times: 0,
      moves: [resting, later(LOOP, resting), { seal: { turn: (time) => (time / LOOP) * 45 } }],
    },
    // The seal is drawn, the tortoise drops out of it and shakes the ground.
    span: {
      length: 1.5,
      over: 'idle',
      events: { land: 0.62 },
      moves: [
        { seal: { alpha: [0, 0, 0.3, 2.1, 0.7, 2.1, 1.2, 1], size: [0, 0.2, 0.3, 1.08, 0.5, 1] } },
        { seal: { turn: [0, -220, 0.9, 0, 'out'] } },
        {
          base: { size: [0.1, 0, 0.34, 1.1, 0.5, 1] },
          beam: { high: [0.2, 0, 0.5, 1.2, 0.8, 1] },
          thing: { y: [0, -330, 0.34, -330, 0.62, 12, 'in', 0.72, 0], size: [0, 0, 0.34, 0.3, 0.62, 1.06, 0.8, 1] },
        },
        later(0.62, [
          squash('thing', 0.2, 0.3, 0.14),
          { stage: { y: blow(9, 0.14, 0.1) } },
          flashing(['guardian', 'snake'], 0.9, 0.36),
          ripple('wide', 1.1, 0.5),
          burst(shards.names, {
            from: [0, 40],
            spread: 200,
            speed: 1000,
            weight: 900,
            calm: 0.2,
            life: 0.7,
            size: 0.45,
          }),
        ]),
      ],
    },
    // The running light stops by: it looks up and hopes.
    xuan: {
      length: 0.6,
      over: 'idle',
      moves: [
        { thing: { y: [0, 0, 0.08, 6, 0.22, -26, 0.42, 4, 0.54, 0], size: [0, 1, 0.08, 0.95, 0.2, 1.12, 0.46, 1] } },
        {
          seal: { alpha: [0, 2.1, 0.3, 2.1, 0.6, 1], size: [0, 1, 0.1, 1.1, 0.5, 1] },
          rays: { alpha: [0, 0, 0.06, 0.9, 0.5, 0] },
        },
        flashing(['guardian', 'snake'], 0.7, 0.3),
        ripple('wide', 0.95, 0.4),
      ],
    },
    // It is called: the seal races, lightning gathers around it, all goes white, and there it is, larger than before.
    chou: {
      length: 3,
      over: 'idle',
      events: { blow: BLOW },
      moves: [
        {
          seal: {
            alpha: [0, 1, 0.3, 2.1, 2.4, 2.1, 3, 1],
            turn: [0, 0, BLOW, 760, 'in', 3, 1080, 'out'],
            size: [0, 1, BLOW - 0.2, 0.7, BLOW, 1.3, 'out', 2.2, 1],
          },
          thing: {
            y: [0, 0, 0.3, 10, BLOW - 0.1, -34, BLOW + 0.16, -6, 2.6, -10, 3, 0],
            // The tremble grows with the square of the time, from nothing to 5 at the blow;
            // halfway there it reaches only 1.25. Afterwards it is cut to 0.
            x: (time) => (time < BLOW ? 5 * (time / BLOW) ** 2 * Math.sin(time * 74) : 0),
            size: [0, 1, 0.3, 0.92, BLOW - 0.1, 0.84, BLOW + 0.12, 1.42, 'out', BLOW + 0.4, 1.22, 2.6, 1.24, 3, 1],
          },
          guardian: { flash: [0.5, 0, BLOW, 1, 'in', BLOW + 0.5, 0] },
          snake: { flash: [0.5, 0, BLOW, 1, 'in', BLOW + 0.5, 0] },
          sun: {
            alpha: [BLOW - 0.5, 0, BLOW - 0.02, 0.9, 'in', BLOW + 0.06, 1, BLOW + 0.4, 0],
            size: [BLOW - 0.5, 0.2, BLOW - 0.02, 0.5, BLOW + 0.06, 1.5, 'out'],
          },
          rays: {
            alpha: [BLOW, 0, BLOW + 0.06, 1.4, 2.5, 1, 3, 0],
            // Needs no whole number of gaps, since the rays have faded out by the end.
            turn: (time) => time * 40,
            size: [BLOW, 0.4, BLOW + 0.2, 1.1],
          },
        },
        crackling(0.3, BLOW),
        // Light is drawn in from all sides before it comes out again.
        inTurn(shards.names, 0.08, (name, i) => {
          // Steps of 2.4 radians, about 137.5 degrees, scatter the shards evenly round an oval
          // without neighbours following each other. The first starts at [210, 0], the second at
          // about [-155, 115].
          const [x, y] = [Math.cos(i * 2.4) * 210, Math.sin(i * 2.4) * 170];
          // The twelfth shard starts at 0.88 + 0.15 and arrives at 1.43, just before the blow at
          // 1.5. More shards or longer steps would bring the last ones in too late.
          return later(0.15, {
            [name]: {
              x: [0, x, 0.4, 0, 'in'],
              y: [0, y, 0.4, 0, 'in'],
              alpha: [0, 0, 0.08, 1, 0.36, 1, 0.4, 0],
              size: [0, 0.5, 0.4, 0.16],
            },
          });
        }),
        later(BLOW, [
          { stage: { y: blow(13, 0.13, 0.16), x: blow(7, 0.17, 0.14) } },
          ripple('wide', 1.7, 0.6),
          later(0.14, ripple('floor', 1.2, 0.6)),
        ]),
      ],
    },
  },
};

export const armatures = { acbq_ani };
