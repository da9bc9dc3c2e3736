// The hunters' contest: five bosses rise on their pedestals, the best lines of a board shine, and a great catch has its moment.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  slam,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  star as starShape,
  tube,
  vertical,
  within,
} from '../art/base/solid.mjs';
import { crownIcon } from '../art/icons/hall.mjs';
import { bone, night, wine } from '../art/looks/materials.mjs';
import { TRIMS } from '../art/looks/trims.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';

const { gold, silver, bronze } = tones;

// ── The five, as they stand ──────────────────────────────────────────────────

/** An octagon around 0, 0, smaller by `inset`. */
const octagon = (w, h, inset = 0, cut = 30) => {
  // Half the width, half the height and the corner cut. The cut shrinks more slowly than the
  // sides, so inner outlines keep their corners: 284 by 262 with an inset of 8 gives 134, 123 and
  // 26.8.
  const [x, y, c] = [w / 2 - inset, h / 2 - inset, cut - inset * 0.4];
  // The points go round in order from the top left; out of order, the outline would cross itself.
  return pebble(
    [
      [c - x, -y],
      [x - c, -y],
      [x, c - y],
      [x, y - c],
      [x - c, y],
      [c - x, y],
      [-x, y - c],
      [-x, c - y],
    ],
    5,
  );
};

/** Where each stands, the best in the middle; the first three have a name and an award of their own. */
const PLACES = [
  { at: [0, -92], size: [284, 262], metal: gold, light: '#FFB04A', sign: '1' },
  { at: [-296, -80], size: [284, 238], metal: silver, light: '#8FA8FF', sign: '2' },
  { at: [296, -80], size: [284, 238], metal: bronze, light: '#FF8A6A', sign: '3' },
  { at: [-148, 138], size: [284, 178], metal: bone, light: '#D85A8C' },
  { at: [148, 138], size: [284, 178], metal: bone, light: '#D85A8C' },
];
/**
 * Height of the name strip, to which niche adds 8. The gradient's 48, the shadow's 46 and the
 * plate's 27 are written out for this value and have to move with it.
 */
const NAME = 40;

/** A niche with light in its depth and a sill for the name. */
const niche =
  ({ size: [w, h], metal, light, sign }) =>
  (ctx) => {
    solid(ctx, octagon(w, h), night, { r: h / 2, rim: 3.4 });
    // The same inner outline serves the fill, the clip and the inner shadow, so the three always
    // meet.
    const inside = octagon(w, h, 8);
    fillShape(ctx, inside, radial(ctx, 0, -h * 0.08, h * 0.86, light, wine.body, '#5A1440', '#26091F'));
    // The rays reach 0.9 of the height from near the middle and would run far outside the niche
    // without this clip.
    within(ctx, inside, () => {
      // Faint for the rays only. It is set back to 1 right after them, or the shadow and the name
      // strip would come out pale as well.
      ctx.globalAlpha = 0.42;
      rays(ctx, 0, -h * 0.08, h * 0.9, '#FFE9C0', { count: 14 });
      ctx.globalAlpha = 1;
      // The shadow at the boss's feet: 46 above the bottom edge where a name strip lies there, 20
      // where there is none.
      fillShape(ctx, disc(0, h / 2 - (sign ? 46 : 20), w * 0.36, 15), 'rgba(20,4,24,.5)');
      if (sign)
        fillShape(
          ctx,
          slab(-w / 2, h / 2 - NAME - 8, w, NAME + 8, 0),
          vertical(ctx, h / 2 - 48, h / 2, '#6E1444', '#2C0A24'),
        );
    });
    // Laid over the finished inside, so the rays and the strip darken towards the edge too.
    hollow(ctx, inside, 'rgba(24,4,28,.75)', 18, 0, 8);
    if (sign) {
      // An open line along the top of the name strip, 14 short of each side; the frame comes after
      // it.
      const sill = (c) => {
        c.moveTo(14 - w / 2, h / 2 - NAME - 8);
        c.lineTo(w / 2 - 14, h / 2 - NAME - 8);
      };
      tube(ctx, sill, 5, metal, 1.8);
    }
    // Ten wide on a path 5 inside the edge, the metal covers the seam at 8 where the inner fill
    // begins. It therefore has to come last.
    tube(ctx, octagon(w, h, 5), 10, metal, 2.8);
  };
const medal =
  ({ metal, sign }) =>
  (ctx) => {
    // The horns go first so that the disc hides where they join.
    placed(ctx, 0, 6, 0, 1.25, () => TRIMS.horn.draw(ctx));
    solid(ctx, disc(0, 4, 24), metal, { y: 4, r: 24, rim: 3 });
    fillShape(ctx, disc(0, 4, 17), radial(ctx, -5, -3, 26, wine.light, wine.body, wine.shade));
    // Moves the origin to the middle of the disc for the numeral. It is not moved back, so
    // anything drawn after this would sit 4 lower.
    ctx.translate(0, 4);
    heavy(sign, 'gold', 27)(ctx);
  };
/** Holds the award that goes with a place. */
const dish =
  ({ metal }) =>
  (ctx) => {
    // The bowl has a radius of 29, which the head slot's box of 28 each way nearly fills.
    solid(ctx, disc(0, 0, 37), metal, { r: 36, rim: 3 });
    fillShape(ctx, disc(0, 0, 29), radial(ctx, -8, -10, 46, '#B98CFF', '#6A3AC8', '#2A1264'));
    hollow(ctx, disc(0, 0, 29), 'rgba(16,4,50,.7)', 8, 0, 3);
  };
const foam = (ctx) => {
  // A round glow of 170 pressed to 0.24 of its height, about 41, so it lies flat like a pool under
  // the cell.
  placed(ctx, 0, 0, 0, [1, 0.24], () => glow(ctx, 0, 0, 170, '#FFD08A', 0.95, 'source-over'));
};

/**
 * Turns each place into numbered bones and slots. The boss, medal, plate and dish hang from the
 * cell, so moving or stretching the cell in rises carries them all; the foam hangs from the stage
 * and stays where the cell comes up.
 */
const cells = PLACES.map((place, i) => {
  // Numbers start at 1, and the animations rely on them: cell1 is the best place, and medal1 to
  // medal3 are the only medals.
  const [k, [w, h]] = [i + 1, place.size];
  const has = !!place.sign;
  // Without a sign, spreading false adds nothing, so places 4 and 5 get no medal, plate or dish.
  // With one, the boss sits 20 higher in a shorter box: in the first cell it ends at 71, clear of
  // the name strip that starts at 83.
  return {
    bones: {
      [`foam${k}`]: { parent: 'stage', at: [place.at[0], place.at[1] + h / 2 - 6] },
      [`cell${k}`]: { parent: 'stage', at: place.at },
      [`boss${k}`]: { parent: `cell${k}`, at: [0, has ? -20 : 0] },
      ...(has && {
        [`medal${k}`]: { parent: `cell${k}`, at: [0, 2 - h / 2] },
        [`plate${k}`]: { parent: `cell${k}`, at: [0, h / 2 - 27] },
        [`dish${k}`]: { parent: `cell${k}`, at: [w / 2 - 44, h / 2 - 78] },
      }),
    },
    slots: {
      [`foam${k}`]: { draw: foam, detail: 0.3, alpha: 0 },
      [`niche${k}`]: { bone: `cell${k}`, draw: niche(place) },
      [`r${k}`]: { bone: `boss${k}`, box: [20 - w / 2, (has ? 40 : 16) - h / 2, w / 2 - 20, h / 2 - (has ? 40 : 16)] },
      ...(has && {
        [`medal${k}`]: { draw: medal(place) },
        [`dish${k}`]: { draw: dish(place) },
        [`head${k}`]: { bone: `dish${k}`, box: [-28, -28, 28, 28] },
        [`mz${k}`]: { bone: `plate${k}`, box: [30 - w / 2, -18, w / 2 - 30, 18] },
      }),
    },
  };
});
/**
 * Merges the bones or the slots of all five into a new object. No key is lost, since each carries
 * its cell's number.
 */
const joined = (kind) => Object.assign({}, ...cells.map((cell) => cell[kind]));
/**
 * Shared by every animation of slb_ani1: idle takes eight, the line animations five, and the burst
 * in span all of them.
 */
const glints = crowd('glint', 14, { parent: 'stage', draw: star('#FFE9A0') });
/**
 * Stage positions for the glints of idle; the length of this list sets how many are used. The
 * eighth starts at 3.84 and is over by 4.34, inside the 4.8 of the loop.
 */
const EDGES = [
  [-112, -196],
  [128, -150],
  [-404, -176],
  [-190, -30],
  [186, -172],
  [412, -20],
  [-260, 66],
  [262, 208],
];

/** Each bursts out of the deep and settles; the last to come is the first. */
const rises = (k, at, height = 300) =>
  [
    later(at, [
      {
        [`cell${k}`]: {
          y: [0, 560, 0.12, 470, 0.36, -34, 'out', 0.52, 12, 'in', 0.66, 0],
          high: [0.06, 0.8, 0.24, 1.14, 0.44, 1, 0.53, 0.93, 0.64, 1.02, 0.74, 1],
          wide: [0.06, 0.86, 0.24, 0.94, 0.44, 1, 0.53, 1.05, 0.64, 0.99, 0.74, 1],
          turn: [0.1, k % 2 ? 5 : -5, 0.4, k % 2 ? -1.6 : 1.6, 0.62, 0],
        },
        [`foam${k}`]: { alpha: [0, 0, 0.1, 1, 0.4, 1, 0.9, 0], wide: [0, 0.3, 0.3, 1.15, 0.9, 1.35, 'out'] },
        [`boss${k}`]: { size: [0.3, 0.5, 0.5, 1.16, 0.66, 0.96, 0.8, 1], y: [0.3, height / 6, 0.52, -10, 0.7, 0] },
      },
      flashing([`niche${k}`], 0.7, 0.4),
    ]),
    k < 4 &&
      later(at + 0.46, [
        slam(`medal${k}`, 0.16),
        { [`dish${k}`]: { size: [0.1, 0, 0.28, 1.25, 0.42, 0.94, 0.54, 1], turn: [0.1, -120, 0.4, 0] } },
      ]),
  ].filter(Boolean);

// ── A line of the board that shines ──────────────────────────────────────────

const LINE = [876, 78];
/**
 * Drawn in plain white, because the slot's tint gives it the colour; one drawing serves all three
 * lines.
 */
const lineGlow = (ctx) => {
  const [w, h] = LINE;
  for (const [width, alpha] of [
    [30, 0.1],
    [20, 0.18],
    [11, 0.34],
    [4, 0.95],
  ])
    contour(ctx, octagon(w, h, 2, 16), fade('#FFFFFF', alpha), width);
};
const streak = (ctx) => {
  // A long thin gleam first, then a short bright heart over its middle.
  placed(ctx, 0, 0, 0, [1, 0.1], () => glow(ctx, 0, 0, 150, '#FFFFFF', 1, 'source-over'));
  placed(ctx, 0, 0, 0, [1, 0.3], () => glow(ctx, 0, 0, 46, '#FFFFFF', 0.9, 'source-over'));
};
/**
 * Nine rays stand 40 degrees apart. Turning 25 per unit, they make 120 degrees in 4.8, three whole
 * gaps, so the loop closes unseen.
 */
const halo = (ctx) => rays(ctx, 0, 0, 66, '#FFFFFF', { count: 9 });
/**
 * One tint for each of idle2, idle3 and idle4, in that order.
 */
const LIGHTS = ['#FFC23C', '#9FC8FF', '#FF9A5C'];
/**
 * The order must match the list of drawings in lines.slots, because the two are paired by index.
 */
const LINED = ['line', 'halo', 'streakUp', 'streakDown'];
/**
 * The slot names of one tint: lined(0) gives line0, halo0, streakUp0 and streakDown0.
 */
const lined = (i) => LINED.map((part) => `${part}${i}`);
/**
 * Four bones carry twelve slots, one set of four for each tint. All start unseen and an animation
 * raises the alpha of one set, so the bones can be shared.
 */
const lines = {
  bones: {
    line: { parent: 'stage' },
    halo: { parent: 'line', at: [-386, 0] },
    streakUp: { parent: 'line', at: [0, -37] },
    streakDown: { parent: 'line', at: [0, 37] },
  },
  slots: Object.assign(
    {},
    ...LIGHTS.map((tint, i) =>
      Object.fromEntries(
        [lineGlow, halo, streak, streak].map((draw, part) => [
          lined(i)[part],
          { bone: LINED[part], draw, tint, alpha: 0, additive: true, detail: part ? 0.5 : 0.4 },
        ]),
      ),
    ),
  ),
};
/**
 * Place and strength of a streak that crosses in 2.4, starting part of the way along by from. At
 * time 0.6 with from 0 it is a quarter across: x is -190 and the strength about 0.81.
 */
const run = (time, from) => {
  const t = (time / 2.4 + from) % 1;
  // The strength is 0 at both ends, which hides the jump from 380 back to -380. The power below 1
  // keeps the streak bright for most of the way; for times from 0 the sine is never negative, so
  // the power gives a real number.
  return [(t - 0.5) * 760, Math.sin(t * Math.PI) ** 0.6];
};
/**
 * Everything that has to vanish when the armature shows only a line. The foam is left out because
 * its slots already start at alpha 0; beams and crown are added by hand because they belong to no
 * cell.
 */
const WHOLE = ['beams', 'crown', ...Object.keys(joined('slots')).filter((slot) => !slot.startsWith('foam'))];
const shiningLine = (i) => {
  // These four are slot names and take the alpha, while the motion below goes to the bones halo,
  // streakUp and streakDown. The lower streak runs the other way, half a crossing apart from the
  // upper one.
  const [line, sun, up, down] = lined(i);
  const sparks = glints.names.slice(0, 5);
  // All periods fit whole into 4.8: 1.6 three times and 2.4 twice. A new length has to keep that,
  // or the loop will jerk.
  return {
    length: 4.8,
    times: 0,
    moves: [
      WHOLE.map((slot) => ({ [slot]: { alpha: 0 } })),
      {
        [line]: { alpha: (time) => 0.72 + sine(0.28, 1.6)(time) },
        [sun]: { alpha: (time) => 0.8 + sine(0.2, 1.6)(time) },
        [up]: { alpha: (time) => run(time, 0)[1] },
        [down]: { alpha: (time) => run(time, 0.5)[1] },
        halo: { turn: (time) => time * 25, size: (time) => 1 + sine(0.07, 1.6)(time) },
        streakUp: { x: (time) => run(time, 0)[0] },
        streakDown: { x: (time) => -run(time, 0.5)[0] },
      },
      inTurn(sparks, 0.9, (each, k) => [
        later(0.1, twinkle(each, { size: 0.42, time: 0.6 })),
        { [each]: { x: -420 + k * 208, y: k % 2 ? 34 : -34 } },
      ]),
    ],
  };
};

/**
 * In span the cells rise in the order 5, 4, 3, 2 at 0.16 apart, and the first follows at 0.84 from
 * deeper down. The crown falls last and lands at 1.76, when the squash, the ring, the jolt and the
 * burst all start. In idle the 15 beams turn 72 degrees in 4.8, three whole gaps of 24, so they
 * loop without a jump.
 */
const slb_ani1 = {
  light: '#FFF3D0',
  box: [-438, -227, 438, 227],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -96] },
    ...joined('bones'),
    crown: { parent: 'cell1', at: [-96, -126], turn: -16 },
    ring: { parent: 'cell1' },
    ...lines.bones,
    ...glints.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 300, '#FFB84A', { count: 15 }), detail: 0.35 },
    ...joined('slots'),
    crown: { draw: (ctx) => placed(ctx, 0, 0, 0, 1.35, () => crownIcon(ctx)) },
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0 },
    ...lines.slots,
    ...glints.slots,
  },
  animations: {
    idle: {
      length: 4.8,
      times: 0,
      moves: [
        { beams: { turn: (time) => time * 15, size: (time) => 1 + sine(0.05, 2.4)(time) } },
        PLACES.map((_, i) => ({
          [`boss${i + 1}`]: {
            y: sine(5, 2.4, i * 0.21),
            // The breathing is shifted against the bobbing, and each boss against the next, so the
            // five do not move as one.
            size: (time) => 1 + sine(0.02, 2.4, i * 0.21 + 0.2)(time),
          },
        })),
        [1, 2, 3].map((k) => ({ [`dish${k}`]: { turn: sine(5, 2.4, k * 0.3) } })),
        { crown: { y: sine(4, 1.6), turn: sine(5, 2.4) } },
        inTurn([1, 2, 3], 0.3, (k) => later(1.2, flashing([`medal${k}`], 0.6, 0.4))),
        later(2.6, flashing(['crown'], 0.7, 0.4)),
        inTurn(glints.names.slice(0, EDGES.length), 0.52, (each, i) => [
          later(0.2, twinkle(each, { size: 0.8, time: 0.5 })),
          { [each]: { x: EDGES[i][0], y: EDGES[i][1] } },
        ]),
      ],
    },
    span: {
      length: 2.5,
      over: 'idle',
      moves: [
        [5, 4, 3, 2].map((k, i) => rises(k, i * 0.16)),
        rises(1, 0.84, 420),
        { beams: { alpha: [1.2, 0, 1.4, 1], size: [1.2, 0.2, 1.6, 1.2, 'out', 1.9, 1] } },
        {
          crown: {
            alpha: [1.5, 0, 1.52, 1],
            y: [1.5, -260, 1.76, 0, 'in'],
            turn: [1.5, 120, 1.76, 0],
          },
        },
        later(1.76, [
          squash('crown', 0.3, 0.24, 0.12),
          squash('cell1', 0.05, 0.24, 0.12),
          ripple('ring', 1, 0.5),
          { stage: { y: blow(7, 0.14, 0.1) } },
          burst(glints.names, {
            from: [0, -190],
            speed: 1500,
            spread: 300,
            weight: 900,
            calm: 0.24,
            life: 0.7,
            size: 0.7,
          }),
        ]),
      ],
    },
    idle2: shiningLine(0),
    idle3: shiningLine(1),
    idle4: shiningLine(2),
  },
};

// ── A great catch ────────────────────────────────────────────────────────────

const TILT = -6;
/**
 * Wider than the 1280 of the box: tilted by 6 degrees, the strip still reaches past both sides, so
 * its ends stay out of view.
 */
const [WIDE, HIGH] = [1480, 330];
/** The strip of night on which everything stands, from edge to edge of the screen. */
const strip = (ctx) => {
  const shape = slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 0);
  fillShape(ctx, shape, vertical(ctx, -HIGH / 2, HIGH / 2, '#7A1C8C', '#B02A86', '#E8487A', '#8C1C6E', '#3A0C4E'));
  // Gold edging on the top and bottom only; the short ends lie off the screen.
  for (const [y, tone] of [
    [-HIGH / 2, gold],
    [HIGH / 2, gold],
  ]) {
    const edge = (c) => {
      c.moveTo(-WIDE / 2, y);
      c.lineTo(WIDE / 2, y);
    };
    tube(ctx, edge, 15, tone, 4);
  }
};
const greatStar = (ctx) => {
  solid(ctx, starShape(0, 0, 292, 164, 5, 34), gold, { r: 250, rim: 7, edge: 2.4 });
  // Used for the fill, the shadow and the clip, so the gold border stays even all round.
  const inner = starShape(0, 0, 246, 138, 5, 26);
  fillShape(ctx, inner, radial(ctx, 0, -10, 250, '#FFF6C0', '#FFB84A', '#F0506E', '#8A1C7C'));
  hollow(ctx, inner, 'rgba(110,20,50,.6)', 20, 0, 8);
  // The rays are 260 long and the inner star reaches 246, so they are clipped to it.
  within(ctx, inner, () => rays(ctx, 0, 0, 260, '#FFF6D0', { count: 15 }));
};
const dash = (ctx) => fillShape(ctx, pen('M-170 0L60 -4L170 0L60 4Z'), 'rgba(255,240,220,.75)');
/**
 * The head is at 0, 0 and the tail trails to the left. In cx it flies from -640, 400 to 0, 0, a
 * slope of 32 degrees, which is why its bone is turned by -32: the tail then lies along its path.
 */
const comet = (ctx) => {
  // The colour fades to nothing at 420, just where the tail comes to its point.
  fillShape(ctx, pen('M0 -26L-420 0L0 26Z'), radial(ctx, 0, 0, 420, '#FFF9DC', '#FFC04A90', '#FF5A7A00'));
  solid(ctx, starShape(0, 0, 50, 27, 5, 7), gold, { r: 44, rim: 3.4 });
};
/**
 * The sides lean by 26 over the height; the box of slot 6, 220 by 64 each way, still fits between
 * them.
 */
const tray = (ctx) => {
  const shape = pen('M-250 -78L262 -78L236 78L-276 78Z');
  fillShape(ctx, shape, vertical(ctx, -78, 78, 'rgba(42,8,70,.82)', 'rgba(24,4,48,.9)'));
  tube(ctx, shape, 5, gold, 1.8);
};

/**
 * One entry per character, and the bones, slots and moves all follow its length. Each letter
 * stands 122 further on and 13 higher than the last, about 6 degrees, so the word climbs along the
 * tilted strip.
 */
const WORDS = Array.from('明星时刻');
const letters = WORDS.map((_, i) => `letter${i + 1}`);
/**
 * Hung from the board, so they take its tilt and open up with it when cx tears the strip open.
 */
const dashes = crowd('dash', 9, { parent: 'board', draw: dash, detail: 0.5, additive: true, depth: -1 });
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
/**
 * The loop twinkles the first eight; the burst in cx throws all twelve.
 */
const stars = crowd('star', 12, { parent: 'stage', draw: star('#FFE9A0') });
/** Lines of speed cross the strip without an end. */
const rushing = dashes.names.map((each, i) => {
  // How far along its path a dash is, from 0 to 1. Every third one makes a full crossing per unit
  // of time and the others half of one: four or two crossings in a LOOP of 4, always whole, so the
  // wrap is smooth.
  const t = (time) => (time * (i % 3 ? 1 : 2) * 0.5 + i * 0.37) % 1;
  return {
    [each]: {
      // From 900 to the left to 900 to the right, well past the strip's ends at 740.
      x: (time) => -900 + t(time) * 1800,
      y: -136 + ((i * 97) % 272),
      // Dark at both ends of the crossing, so the leap back to the start is not seen.
      alpha: (time) => Math.sin(t(time) * Math.PI) * 0.8,
    },
  };
});
/**
 * The sways and pulses last 1, 2 or 4, and the 18 beams turn 60 degrees in this time, three whole
 * gaps. Another length has to suit all of these.
 */
const LOOP = 4;

/**
 * Keys that look like whole numbers come first when JavaScript lists an object, so slots 1, 4 and
 * 6 cannot be placed by their order here; the strip, beams, star, ring, tray and dashes carry
 * depth -1 to lie beneath. In cx the comet strikes at 0.32, the picture slides in from 0.5, and
 * the letters land from 1.0 to 1.3, the last of them as the coins fly.
 */
const slb_mxskxjlts = {
  light: '#FFFBE4',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    board: { parent: 'stage', turn: TILT },
    beams: { parent: 'stage', at: [-250, 0] },
    star: { parent: 'stage', at: [-250, -6], turn: TILT },
    ring: { parent: 'stage', at: [-250, 0] },
    picture: { parent: 'stage', at: [-250, 10], turn: TILT },
    tray: { parent: 'stage', at: [300, 42], turn: TILT },
    ...Object.fromEntries(
      letters.map((each, i) => [each, { parent: 'stage', at: [118 + i * 122, -112 - i * 13], turn: TILT }]),
    ),
    ...dashes.bones,
    comet: { parent: 'stage', at: [-250, 0], turn: -32 },
    ...coins.bones,
    ...stars.bones,
  },
  slots: {
    board: { draw: strip, detail: 0.5, depth: -1 },
    ...dashes.slots,
    beams: { draw: (ctx) => rays(ctx, 0, 0, 470, '#FFD45A', { count: 18 }), detail: 0.3, additive: true, depth: -1 },
    star: { draw: greatStar, detail: 0.8, depth: -1 },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0, additive: true, depth: -1 },
    1: { bone: 'picture', box: [-10, -10, 10, 10] },
    4: { bone: 'picture', box: [-345, -235, 345, 235] },
    tray: { draw: tray, depth: -1 },
    6: { bone: 'tray', box: [-220, -64, 220, 64] },
    ...Object.fromEntries(letters.map((each, i) => [each, { draw: heavy(WORDS[i], 'gold', 118) }])),
    comet: { draw: comet, alpha: 0 },
    ...coins.slots,
    ...stars.slots,
  },
  animations: {
    loop: {
      length: LOOP,
      times: 0,
      moves: [
        rushing,
        {
          beams: { turn: (time) => time * 15, size: (time) => 1 + sine(0.05, 2)(time) },
          star: { size: (time) => 1 + sine(0.025, 1)(time), turn: sine(2, LOOP) },
          picture: { y: sine(8, 2), size: (time) => 1 + sine(0.02, 2, 0.3)(time) },
        },
        inTurn(letters, 0.13, (each) =>
          later(0.6, [flashing([each], 0.6, 0.3), { [each]: { y: [0, 0, 0.12, -14, 0.3, 0] } }]),
        ),
        inTurn(stars.names.slice(0, 8), 0.44, (each, i) => [
          later(0.1, twinkle(each, { size: 1, time: 0.5 })),
          { [each]: { x: -560 + ((i * 383) % 1120), y: -210 + ((i * 151) % 400) } },
        ]),
      ],
    },
    // A star falls, bursts, and the strip tears open; the boss comes sliding, the words strike.
    cx: {
      length: 2,
      over: 'loop',
      moves: [
        {
          comet: {
            alpha: [0, 0, 0.03, 1, 0.3, 1, 0.32, 0],
            x: [0, -640, 0.32, 0, 'in'],
            y: [0, 400, 0.32, 0, 'in'],
            size: [0, 0.5, 0.32, 1.3],
          },
          board: {
            high: [0.3, 0.02, 0.36, 0.06, 0.5, 1.14, 'out', 0.62, 0.95, 0.74, 1],
            wide: [0.26, 0, 0.4, 1, 'out'],
          },
          beams: { alpha: [0.34, 0, 0.5, 1] },
          star: {
            alpha: [0.32, 0, 0.33, 1],
            size: [0.32, 0.1, 0.5, 1.22, 'out', 0.64, 0.94, 0.78, 1],
            turn: [0.32, -150, 0.62, 8, 'out', 0.8, 0],
          },
          4: { alpha: [0.5, 0, 0.52, 1] },
          picture: {
            x: [0.5, -760, 0.76, 46, 'out', 0.92, -12, 1.04, 0],
            wide: [0.5, 1.3, 0.74, 1.06, 0.86, 0.94, 1, 1],
            size: [0.5, 1.1, 0.9, 1],
          },
          tray: { x: [0.5, 760, 0.74, -20, 'out', 0.88, 0] },
        },
        later(0.32, [
          ripple('ring', 2.6, 0.6),
          { stage: { y: blow(11, 0.13, 0.12) } },
          burst(stars.names, { from: [-250, 0], speed: 2400, spread: 360, calm: 0.24, life: 0.8, weight: 200 }),
        ]),
        inTurn(letters, 0.1, (each) =>
          later(0.82, [slam(each, 0.18), later(0.18, { stage: { y: blow(6, 0.12, 0.06) } })]),
        ),
        later(
          1.3,
          burst(coins.names, {
            from: [-60, 160],
            towards: -90,
            spread: 130,
            speed: 3000,
            weight: 2400,
            calm: 0.3,
            life: 0.7,
            flips: 1.4,
            size: 1.1,
          }),
        ),
        later(1.22, popIn('tray', 0.4)),
      ],
    },
  },
};

export const armatures = { slb_ani1, slb_mxskxjlts };
