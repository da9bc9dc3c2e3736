// The VIP wheel's own: a golden fish with a crown that watches the draw, and the lightning that drives the lights.
import { blow, burst, crowd, inTurn, later, sine, squash, twinkle } from '../../tools/pack/armature/moves.mjs';
import { bolt, led } from '../art/base/beams.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { rays } from '../art/base/solid.mjs';
import { fish } from '../art/creatures/fish.mjs';
import { FISH } from '../art/creatures/species.mjs';
import { icon } from '../art/icons/icons.mjs';
import { swimmer } from './parts/guests.mjs';
import { bubble, coin, star } from './parts/lights.mjs';

// ── The fish ─────────────────────────────────────────────────────────────────

const gold = {
  ...FISH.goldfish,
  colours: {
    ink: '#8A3A00',
    back: '#F59A0C',
    body: '#FFC21E',
    light: '#FFE46A',
    belly: '#FFFBD8',
    shade: '#FFB060',
    iris: '#12A0E8',
  },
};
/**
 * Its name is the prefix of the bones it makes: crown and mouth hang on `carpSpine1`, so renaming
 * the swimmer breaks both.
 */
const carp = swimmer('carp', (phase) => fish(gold, phase), 300, {
  parent: 'stage',
  every: 1.5,
  reach: 11,
  rise: 7,
});
const coins = crowd('coin', 9, { parent: 'mouth', draw: coin });
const bubbles = crowd('bubble', 4, { parent: 'mouth', draw: bubble });
/**
 * The animation holds four x and four y values for these, so a fifth glint would have no place.
 */
const glints = crowd('glint', 4, { parent: 'stage', draw: star('#FFF3B0') });
/**
 * The coins follow at 3.5 + 0.12 = 3.62 and live 1.2, so they are gone at 4.82, before the loop of
 * 6 restarts.
 */
const SPIT = 3.5;
/**
 * The loop closes because what sways has a period of 1.5 or 3, which divides 6, and the beams turn
 * 60 degrees, two gaps between 12 rays. A new length has to keep both true.
 */
const VIP_fish = {
  light: '#FFF6D0',
  box: [-170, -120, 170, 110],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    ...carp.bones,
    crown: { parent: 'carpSpine1', at: [-20, -84], turn: 8 },
    mouth: { parent: 'carpSpine1', at: [46, 8] },
    ...coins.bones,
    ...bubbles.bones,
    ...glints.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 240, '#FFB42E', { count: 12 }), detail: 0.4, additive: true },
    ...coins.slots,
    ...carp.slots,
    crown: { draw: (ctx) => icon(ctx, '王冠', 0, 0, 88) },
    ...bubbles.slots,
    ...glints.slots,
  },
  animations: {
    VIP_fish: {
      length: 6,
      times: 0,
      moves: [
        carp.alive,
        { beams: { turn: (time) => time * 10, size: (time) => 1 + sine(0.05, 3)(time) } },
        { crown: { turn: sine(3, 1.5, 0.2), y: sine(1.6, 1.5) } },
        // It gulps, and spits out what one may win.
        later(SPIT, [
          squash('carp', 0.1, 0.34, 0.2),
          { crown: { y: [0, 0, 0.12, -26, 'out', 0.34, 0, 'in'], turn: blow(12, 0.3, 0.24) } },
          { carp: { x: [0, 0, 0.1, -14, 0.24, 16, 0.6, 0] } },
          later(
            0.12,
            burst(coins.names, {
              towards: -62,
              spread: 60,
              speed: 1200,
              weight: 1100,
              calm: 0.3,
              life: 1.2,
              flips: 1.4,
              size: 0.62,
            }),
          ),
        ]),
        inTurn(bubbles.names, 0.34, (each, i) =>
          later(0.8, {
            [each]: {
              x: [0, 0, 1.4, 24 + i * 9],
              y: [0, 0, 1.4, -150],
              size: [0, 0.3, 0.4, 0.7 + i * 0.1],
              alpha: [0, 0, 0.06, 1, 1.1, 1, 1.4, 0],
            },
          }),
        ),
        inTurn(glints.names, 1.2, (each, i) => [
          later(0.6, twinkle(each, { size: 0.7, time: 0.6 })),
          { [each]: { x: [-60, 90, -130, 20][i], y: [-50, 30, 20, 62][i] } },
        ]),
      ],
    },
  },
};

// ── The lightning ────────────────────────────────────────────────────────────

/** Half the ring of prizes, from its middle. */
const [WIDE, HIGH, ARCS] = [292, 196, 3];
/**
 * Clockwise from the top left, with y pointing down. Points four places apart are opposite, as
 * [292, -196] and [-292, 196], which is why half a ring turned by 180 degrees completes it. `arcs`
 * uses points 0 to 4 and `round` uses all eight, so order and count matter to both.
 */
const CORNERS = [
  [-WIDE, -HIGH],
  [0, -HIGH],
  [WIDE, -HIGH],
  [WIDE, 0],
  [WIDE, HIGH],
  [0, HIGH],
  [-WIDE, HIGH],
  [-WIDE, 0],
];
/** Half of the ring; the other half is the same, turned over. */
const arcs = (ctx, frame) => {
  // Each bolt drops its last point because the next one starts there. The fourth number differs
  // for each stretch and frame: 0 to 3, 11 to 14, 22 to 25.
  const way = [0, 1, 2, 3].flatMap((i) => bolt(CORNERS[i], CORNERS[i + 1], 17, frame * 11 + i, 9).slice(0, -1));
  // Three side branches start at points of the main line; the remainder keeps the index inside it
  // whatever number of points the bolts return.
  const forks = [1, 4, 7].map((i) => {
    const [x, y] = way[(i * 4 + frame * 3) % way.length];
    // The branch ends nearer the middle, and the frame leans it: 20 to the left in frame 0, none
    // in frame 1, 20 to the right in frame 2.
    return bolt([x, y], [x * 0.82 + (frame - 1) * 20, y * 0.66], 12, frame * 7 + i, 5);
  });
  ctx.lineJoin = ctx.lineCap = 'round';
  for (const [width, ink] of [
    [26, fade('#4A7CFF', 0.22)],
    [12, fade('#8CC4FF', 0.6)],
    [4.6, '#FFFFFF'],
  ])
    for (const [i, line] of [[...way, CORNERS[4]], ...forks].entries()) {
      // Without a new path each stroke would repeat the lines before it in the wrong width.
      ctx.beginPath();
      led(line)(ctx);
      ctx.strokeStyle = ink;
      // Entry 0 is the main line and keeps its width; the forks get half.
      ctx.lineWidth = i ? width * 0.5 : width;
      ctx.stroke();
    }
};
const runners = crowd('runner', 4, { parent: 'stage', draw: star('#9CD0FF') });
/**
 * Turns a share of the lap into a point on the ring: 1.3125 becomes 0.3125, times 8 is 2.5, so it
 * lies halfway along stretch 2, at [292, -98]. The eight stretches take equal time though they
 * differ in length, so runners go faster along top and bottom.
 */
const round = (at) => {
  // The second remainder brings negative shares into range: -0.25 becomes 0.75.
  const place = ((at % 1) + 1) % 1;
  const [i, t] = [Math.floor(place * 8), (place * 8) % 1];
  const [[x0, y0], [x1, y1]] = [CORNERS[i], CORNERS[(i + 1) % 8]];
  return [x0 + (x1 - x0) * t, y0 + (y1 - y0) * t];
};
const LAP = 0.6;
/**
 * Picture and brightness change in steps, 20 a second. A lap of 0.6 has 12 steps, a multiple of
 * the three pictures, so the order carries on over the restart. Shifts 0 and 1 keep the two halves
 * on different pictures.
 */
const flicker = (shift) => ({
  frame: (time) => (Math.floor(time * 20) + shift) % ARCS,
  alpha: (time) => 0.72 + 0.28 * Math.cos(Math.floor(time * 20) * 2.1 + shift),
});
const vip_sd = {
  box: [-WIDE, -HIGH, WIDE, HIGH],
  bones: {
    stage: {},
    heat: { parent: 'stage' },
    near: { parent: 'stage' },
    far: { parent: 'stage', turn: 180 },
    ...runners.bones,
  },
  slots: {
    heat: {
      draw: (ctx) => {
        // Sixteen glows on eight stretches: one on each point of CORNERS and one midway between
        // neighbours.
        for (let i = 0; i < 16; i++) glow(ctx, ...round(i / 16), 96, '#4A86FF', 0.5, 'source-over');
      },
      detail: 0.15,
      additive: true,
    },
    near: { draw: arcs, frames: ARCS, detail: 0.7, additive: true },
    far: { draw: arcs, frames: ARCS, detail: 0.7, additive: true },
    ...runners.slots,
  },
  animations: {
    vip_sd: {
      length: LAP,
      times: 0,
      moves: [
        { near: flicker(0), far: flicker(1), heat: { alpha: (time) => 0.8 + sine(0.2, LAP / 3)(time) } },
        runners.names.map((each, i) => ({
          [each]: {
            // The four runners are a quarter of a lap apart. At the end of the loop the share has
            // grown by exactly 1, which `round` takes off again, so they do not jump.
            x: (time) => round(time / LAP + i / 4)[0],
            y: (time) => round(time / LAP + i / 4)[1],
            alpha: 1,
            turn: (time) => (time / LAP) * 90,
          },
        })),
      ],
    },
  },
};

export const armatures = { VIP_fish, vip_sd };
