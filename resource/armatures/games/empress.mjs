// The empress receives: her hall, the tablet of lucky digits, and the 9 and the 5 that dance, fight and leap for a place on it.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { fillShape, pen, rays, vertical } from '../../art/base/solid.mjs';
import {
  arm,
  bird,
  boot,
  cracks,
  crest,
  curtain,
  fifth,
  glory,
  gust,
  hall,
  knot,
  lamp,
  lampLight,
  look,
  medal,
  PLACES,
  petal,
  pillar,
  shutter,
  sum,
  swag,
  tablet,
  tag,
  tassel,
} from '../../art/games/empress.mjs';
import { armatures as heroes } from '../heroes.mjs';
import { guest } from '../parts/guests.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * Left, top, right and bottom around a centre at 0, 0. Other numbers lean on these edges: the
 * swags hang from y -560, and the curtains are fixed at 860, just past the sides.
 */
const STAGE = [-840, -560, 840, 560];
/**
 * Shared settings for slots that add light. They start invisible, so an animation has to raise
 * alpha before anything shows. A slot that wants another detail writes it after the spread,
 * because the later value wins.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };
/** A drawing whose own place is at x, y, put at 0, 0. */
const moved = (draw, x, y) => (ctx) => {
  // Shifting the canvas the other way lets a bone stand at the drawing's own place and scale or
  // turn it from there. The shift is still on the context when draw returns.
  ctx.translate(-x, -y);
  draw(ctx);
};
/**
 * Calls make once with Left and -1 and once with Right and 1, then merges the two results. The
 * side has to be part of every key that make returns, or the right one would overwrite the left.
 * Multiplying x or a scale by way mirrors it.
 */
const pair = (make) =>
  Object.assign({}, ...Object.entries({ Left: -1, Right: 1 }).map(([side, way]) => make(side, way)));
/**
 * Gives just the two names, for moves that treat both sides alike: both('swag') is swagLeft and
 * swagRight.
 */
const both = (name) => [`${name}Left`, `${name}Right`];

/** Petals in lanes of their own; `wind` carries them sideways. */
const blown = (names, length, { falls, wind, reach = 40 }) =>
  names.map((name, i) => {
    // How far the petal has fallen, from 0 up to just under 1. With a whole number of falls it is
    // back at its start when the loop ends, so callers pass 1, 2, 4 or 5. The step of 0.57 spreads
    // the petals out: petal 2 starts at 1.14 % 1 = 0.14.
    const part = (time) => ((time / length) * falls + i * 0.57) % 1;
    return {
      [name]: {
        // Three parts are added: a fixed lane between -750 and 750, the drift, and a sway. Petal 1
        // has its lane at (0.755 - 0.5) * 1500 = 382.5. A wind of 420 carries it from 210 left of
        // that lane to 210 right of it during one fall.
        x: (time) =>
          (((i * 0.755) % 1) - 0.5) * 1500 + (part(time) - 0.5) * wind + sine(reach, length / 2, i * 0.3)(time),
        // The fall runs from -400 to 400. The bob on top of it grows with the wind: 160 gives 9.6,
        // and the storm's 1500 gives 90.
        y: (time) => -400 + 800 * part(time) + sine(wind * 0.06, length / 2, i * 0.4)(time),
        // A petal makes one full turn for each fall, odd ones one way and even ones the other.
        // That is a second reason for falls to be whole, since the angle must match at the end of
        // the loop. Each petal starts 72 degrees on from the one before.
        turn: (time) => 360 * ((time / length) * falls * (i % 2 ? 1 : -1) + i * 0.2),
        // Narrowing and widening looks like a petal tumbling in the air. It does so six times in a
        // loop, and the 0.35 keeps it from thinning away to a line.
        wide: (time) => 0.35 + 0.65 * Math.abs(Math.cos((time / length) * 6 * Math.PI + i)),
        size: 0.7 + ((i * 0.618) % 1) ** 2 * 1.5,
        // Alpha is 0 at both ends of the fall, which hides the jump from the bottom back to the
        // top. The factor 6 makes the fade short: the petal is fully visible from about 0.05 to
        // 0.95 of its way.
        alpha: (time) => Math.min(1, 6 * Math.sin(part(time) * Math.PI)),
      },
    };
  });

// ── Her hall ─────────────────────────────────────────────────────────────────

const THRONE = [0, -146];
/**
 * Her size on the throne. The entrance uses it too: the lady there is built at 1.16 and shrinks to
 * SIZE / 1.16, so that she ends at exactly this size and the change to the hall doesn't show.
 */
const SIZE = 0.68;
/**
 * Her bones and slots are spread into the hall, and `alive` goes into the moves of its three loops
 * so that she keeps her idle motion there. The bone named empress carries all of her, which is how
 * the closing animation lifts her away in one piece.
 */
const empress = guest('empress', heroes.zqfish_wzt, { parent: 'stage', at: THRONE, size: SIZE, idle: 'murvartidle' });
/**
 * The hall takes its loop length from her idle motion. Swings, flickers and petals use this length
 * or a fraction of it, such as LOOP / 2 or LOOP / 12, so that everything meets its start when she
 * does.
 */
const LOOP = empress.length;
const LAMPS = [
  [-640, -300],
  [-478, -322],
  [478, -322],
  [640, -300],
];
/**
 * Names run from lamp1 to lamp4 in the order of LAMPS, and that shared index ties a name to its
 * place.
 */
const lamps = LAMPS.map((_, i) => `lamp${i + 1}`);
/**
 * Each fire is a child of the lamp with the same index, 98 below its hanging point, so the light
 * swings along without moves of its own.
 */
const fires = LAMPS.map((_, i) => `fire${i + 1}`);
/**
 * The stronger the loop, the more petals fly: the calm one moves the first nine, the lantern loop
 * fourteen and the storm all sixteen. A larger count would reach only the storm by itself.
 */
const petals = crowd('petal', 16, { parent: 'stage', draw: petal });
/**
 * Only the storm moves these. They go through blown like the petals, but with more falls and more
 * wind, so they rush past them.
 */
const gusts = crowd('gust', 8, { parent: 'stage', draw: gust });

/** How hard the wind swings what hangs, and how bright the lamps burn. */
const hanging = (swing, burning, every) => [
  lamps.map((name, i) => ({ [name]: { turn: sine(swing, every, i * 0.17) } })),
  fires.map((name, i) => ({
    [name]: { alpha: (time) => burning + sine(burning * 0.14, LOOP / 8, i * 0.3)(time), size: 0.7 + burning * 0.4 },
  })),
  both('swag').map((name) => ({ [name]: { high: (time) => 1 + sine(0.004 * swing, every, 0.2)(time) } })),
];
/**
 * The swag is drawn from the top edge of the hall, at y -560. Moved to 0, 0 and put on bones at
 * -560, it stretches from that edge when the wind scales its height. One drawing serves both
 * sides, because the left bone is mirrored.
 */
const drapery = moved(swag, 0, -560);
const luckydb_wztbjqfk = {
  light: '#FFF6D0',
  box: STAGE,
  bones: {
    stage: {},
    hall: { parent: 'stage' },
    beams: { parent: 'stage', at: [0, -130] },
    heat: { parent: 'stage' },
    ...empress.bones,
    ...Object.fromEntries(LAMPS.map((at, i) => [lamps[i], { parent: 'stage', at }])),
    ...Object.fromEntries(fires.map((name, i) => [name, { parent: lamps[i], at: [0, 98] }])),
    ...pair((side, way) => ({ [`swag${side}`]: { parent: 'stage', at: [0, -560], scale: [way, 1] } })),
    ...petals.bones,
    ...gusts.bones,
  },
  slots: {
    hall: { draw: hall, detail: 0.5, box: STAGE },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 560, '#FFD25A', { count: 12 }), ...light, detail: 0.25 },
    ...empress.slots,
    ...Object.fromEntries(lamps.map((name) => [name, { draw: lamp }])),
    ...Object.fromEntries(fires.map((name) => [name, { draw: lampLight, ...light }])),
    ...pair((side) => ({ [`swag${side}`]: { draw: drapery, detail: 0.7 } })),
    heat: { draw: (ctx) => glow(ctx, 0, 0, 860, '#FF6A1E', 0.8, 'source-over'), ...light, detail: 0.1 },
    ...petals.slots,
    ...gusts.slots,
  },
  animations: {
    murvarteff_loop: {
      length: LOOP,
      times: 0,
      moves: [
        empress.alive,
        hanging(2.4, 0.45, LOOP / 2),
        { beams: { alpha: 0.25, turn: (time) => (time / LOOP) * 90 } },
        blown(petals.names.slice(0, 9), LOOP, { falls: 1, wind: 160 }),
      ],
    },
    // Her lanterns burn.
    murvartlooplv2: {
      length: LOOP,
      times: 0,
      moves: [
        empress.alive,
        hanging(4, 1, LOOP / 4),
        {
          beams: { alpha: 0.42, turn: (time) => (time / LOOP) * 120 },
          heat: { alpha: (time) => 0.2 + sine(0.06, LOOP / 6)(time) },
        },
        blown(petals.names.slice(0, 14), LOOP, { falls: 2, wind: 420 }),
      ],
    },
    // A storm of petals goes through the hall.
    murvartlooplv3: {
      length: LOOP,
      times: 0,
      moves: [
        empress.alive,
        hanging(11, 1.2, LOOP / 6),
        {
          beams: {
            alpha: 0.6,
            // The pulse has the period LOOP / 6, the same as the storm's swing in hanging, so
            // beams and lamps surge in one rhythm.
            size: (time) => 1.1 + sine(0.08, LOOP / 6)(time),
            // A loop of twelve even rays looks unbroken if it turns by a multiple of 30 degrees.
            // 210 is seven such steps; the quieter loops take 90 and 120.
            turn: (time) => (time / LOOP) * 210,
          },
          heat: { alpha: (time) => 0.28 + sine(0.1, LOOP / 12)(time) },
        },
        blown(petals.names, LOOP, { falls: 4, wind: 1500, reach: 90 }),
        blown(gusts.names, LOOP, { falls: 5, wind: 1900, reach: 120 }),
      ],
    },
    murvarteff_loop1xx: {
      length: 0.8,
      moves: [
        hanging(2.4, 0.45, LOOP / 2),
        [...lamps, ...both('swag')].map((name) => ({ [name]: { y: [0, 0, 0.16, 14, 0.6, -420, 'in'] } })),
        fires.map((name) => ({ [name]: { alpha: [0, 1, 0.4, 0] } })),
        {
          empress: { y: [0, 0, 0.14, 18, 0.5, -620, 'in'], high: [0, 1, 0.14, 0.9, 0.3, 1.1] },
          hall: { alpha: [0.3, 1, 0.8, 0] },
        },
      ],
    },
  },
};

// ── Her entrance ─────────────────────────────────────────────────────────────

const lady = guest('lady', heroes.zqfish_wzt, {
  parent: 'stage',
  at: [0, 24],
  size: 1.16,
  idle: 'murvartidle',
  sharp: 0.7,
  without: /^(aura|flare|spark|ember)/,
});
/**
 * These bear the same names as the hall's petals. That works because the two crowds go into
 * different armatures; within one, the later crowd would replace the earlier.
 */
const blossoms = crowd('petal', 20, { parent: 'stage', draw: petal });
/**
 * Three moments of the entrance: the curtains begin to part, the sceptre is up, and she starts
 * back to her throne. Fixed keys lie between the derived ones. LIFTED + 0.2 has to come before
 * BACK, and BACK + 0.1 before 1.6, so there is little room to move any of them alone.
 */
const [PARTED, LIFTED, BACK] = [0.3, 0.86, 1.3];
/**
 * The curtains come last in the slots and so cover everything. The lady's slots are all reset to
 * alpha 0 and jump to 1 at 0.21, just after the curtains have closed at 0.2, so nobody sees her
 * appear. Her last y, THRONE[1] - 24, is measured from her own place at y 24: it is -170, which
 * puts her at -146, the height of the throne.
 */
const luckydb_wzttx = {
  light: '#FFF6D0',
  box: STAGE,
  bones: {
    stage: {},
    glory: { parent: 'stage', at: [0, -20] },
    ...lady.bones,
    ...pair((side, way) => ({ [`curtain${side}`]: { parent: 'stage', at: [way * 860, 0], scale: [way, 1] } })),
    flare: { parent: 'stage', at: [132, -180] },
    ring: { parent: 'stage', at: [132, -180] },
    ...blossoms.bones,
  },
  slots: {
    glory: { draw: glory, detail: 0.35, alpha: 0 },
    ...Object.fromEntries(Object.entries(lady.slots).map(([name, slot]) => [name, { ...slot, alpha: 0 }])),
    ring: { draw: ring('#FFF1B8'), ...light },
    flare: { draw: star('#FFF3B0'), alpha: 0 },
    ...blossoms.slots,
    ...pair((side) => ({ [`curtain${side}`]: { draw: curtain, detail: 0.4 } })),
  },
  animations: {
    // The curtains fly together and part again: she stands there, lifts her sceptre, and returns to her throne.
    murvartanimation: {
      length: 1.8,
      moves: [
        both('curtain').map((name) => ({
          [name]: {
            wide: [0, 0.02, 0.2, 1.02, 'out', PARTED, 1, PARTED + 0.1, 1.02, PARTED + 0.5, 0.1, 'in', 0.94, 0.02, 1, 0],
            turn: [PARTED, 0, PARTED + 0.3, 3, PARTED + 0.6, 0],
          },
        })),
        {
          glory: {
            alpha: [0.2, 0, 0.21, 1],
            // The rays turn steadily at 24 degrees a second, while their size carries the accents:
            // a leap at LIFTED and a shrink to nothing at 1.72.
            turn: (time) => time * 24,
            size: [0.2, 1.3, LIFTED - 0.1, 1.2, LIFTED, 1.6, LIFTED + 0.2, 1.4, BACK, 1.4, 1.72, 0, 'in'],
          },
          lady: {
            y: [
              0.2,
              90,
              LIFTED - 0.2,
              26,
              LIFTED,
              -14,
              LIFTED + 0.2,
              0,
              BACK,
              0,
              BACK + 0.1,
              14,
              1.7,
              THRONE[1] - 24,
              'both',
            ],
            size: [
              0.2,
              0.92,
              LIFTED - 0.16,
              0.96,
              LIFTED,
              1.06,
              LIFTED + 0.2,
              1,
              BACK + 0.08,
              1.03,
              1.7,
              SIZE / 1.16,
              'both',
            ],
          },
          lady_foreArm: { turn: [0.4, 14, LIFTED - 0.14, 30, LIFTED, -62, LIFTED + 0.16, -50, BACK, -50, 1.66, 0] },
          lady_foreHand: { turn: [LIFTED - 0.14, 0, LIFTED, 44, LIFTED + 0.2, 32, BACK, 32, 1.66, 0] },
          lady_hindArm: { turn: [0.4, -10, LIFTED - 0.1, -20, LIFTED + 0.04, 34, BACK, 26, 1.66, 0] },
          lady_head: { turn: [LIFTED - 0.2, 5, LIFTED, -6, BACK, -3, 1.6, 0] },
        },
        later(-1, lady.alive),
        Object.keys(lady.slots).map((slot) => ({ [slot]: { alpha: [0.2, 0, 0.21, 1, 1.72, 1, 1.8, 0] } })),
        later(LIFTED, [
          twinkle('flare', { size: 2.4, time: 0.5 }),
          ripple('ring', 3.4, 0.5),
          burst(blossoms.names, { from: [60, -120], speed: 2100, weight: 700, calm: 0.26, life: 0.9, size: 1.2 }),
        ]),
      ],
    },
  },
};

// ── The tablet ───────────────────────────────────────────────────────────────

const MIDDLE = 106;
/**
 * The height of the tablet's top edge, 106 - 134 = -28. The dancers' bones stand 98 above it, at
 * -126, which brings their feet close to the edge.
 */
const EDGE = MIDDLE - 134;
/**
 * The digits on the tablet itself. They also index PLACES, where 0 is left for the fifth place, so
 * a loop over DIGITS doesn't touch the place that slides out later.
 */
const DIGITS = [1, 2, 3, 4];
/**
 * Makes one entry for each digit, keyed by name and number: spots('murvartsz', f) has murvartsz1
 * to murvartsz4. It builds bones as well as slots, and only the bones use the number passed to the
 * function, to look up their place.
 */
const spots = (name, draw) => Object.fromEntries(DIGITS.map((i) => [`${name}${i}`, draw(i)]));
/**
 * Slots crack1 to crack3. The index chooses the drawing, and each blow from within adds one: the
 * turns of 0.5 and the delay of 0.5 put them at 0.5, 1.0 and 1.5.
 */
const CRACKS = [0, 1, 2].map((step) => `crack${step + 1}`);
/**
 * The number is the side a pillar stands on, -1 for left and 1 for right. It sets the place, way *
 * 428, and in leaning its product with the winning side tells whether this pillar grows or
 * shrinks.
 */
const PILLARS = { murvartjiud2: -1, murvartwud2: 1 };
/**
 * Sides for the two dancers, read as in PILLARS. The same sign sets where they stand, where they
 * jump in from, and which way they are thrown off.
 */
const TAGS = { murvartdj1: -1, murvartdw1: 1 };
/**
 * The row is the parent, so bursts start from points measured from the tablet's middle. The middle
 * of the medal is thus 76 - MIDDLE = -30, and the fifth place needs no SHIFT, as the row has
 * already slid. The three blows in murvartbj_cj1 take sparks 0 to 5, 5 to 10 and 10 to 15, so all
 * sixteen are needed.
 */
const sparks = crowd('spark', 16, { parent: 'row', draw: star('#FFD25A'), detail: 0.6 });
/**
 * Dust belongs to the stage and stays behind when the tablet moves. When the pillars rise, the
 * first four puffs go to the left one and the other four to the right one.
 */
const dusts = crowd('dust', 8, { parent: 'stage', draw: dust, detail: 0.5 });
const glints = glintsOn('board', [
  [-300, -126],
  [110, -124],
  [322, 60],
  [-160, 126],
]);

/**
 * The slots that make up the bare tablet, without digits or dancers. These are slot names, not
 * bones, because they are used to set alpha: the single digit hides them and the exit fades them.
 */
const BOARD = ['tablet', 'crest', 'tasselLeft', 'tasselRight'];
/**
 * Idle sway for the resting tablet. Each period is 2, the length of murvartpt_wzt_loop, so another
 * loop length would need other periods.
 */
const steady = [
  { board: { y: sine(3, 2), turn: sine(0.4, 2, 0.2) } },
  both('tassel').map((name) => ({ [name]: { turn: sine(5, 2, 0.3) } })),
];
/**
 * The state that the blows from within leave behind: the dancers gone, the cracks open and the
 * aura lit. Cracks and aura have alpha 0 in their slots, so the animations after the cracking
 * begin with this list to keep them visible. The cracks pulse one after another between 0.7 and 1.
 */
const glowing = [
  Object.keys(TAGS).map((name) => ({ [name]: { alpha: 0 } })),
  CRACKS.map((name, i) => ({ [name]: { alpha: (time) => 0.85 + sine(0.15, 0.5, i * 0.3)(time) } })),
  { aura: { alpha: (time) => 0.6 + sine(0.1, 0.5)(time) } },
];
/** One pillar wins ground: it grows, and the tablet leans towards it. `held` is the pose from 0 to 1. */
const leaning = (side, held) => [
  {
    board: { turn: (time) => 4.4 * side * held(time), x: (time) => 16 * side * held(time) },
    row: { y: (time) => 8 * Math.abs(held(time)) },
  },
  Object.entries(PILLARS).map(([name, way]) => ({
    [name]: {
      alpha: 1,
      // way * side is 1 for the winning pillar and -1 for the other, so at a full pose they
      // measure 1.24 and 0.76. The shift of 48 goes with the 0.24: a pillar reaches 200 down from
      // its middle, and 200 * 0.24 = 48, so its foot keeps its place. Change one and the other
      // must follow.
      size: (time) => 1 + 0.24 * way * side * held(time),
      // It stands where it stood.
      y: (time) => -48 * way * side * held(time),
    },
  })),
];
/**
 * The tablet swings over to `side`. `from` is the starting pose seen from that side: 0 is upright,
 * for the first swing, and -1 is a full lean the other way, for the second. It has to match the
 * pose in which the animation before it ends.
 */
const swung = (side, from = -1) => ({
  length: 0.7,
  moves: [
    glowing,
    leaning(side, (time) => {
      // Until 0.3 the pose eases from `from` to 1: halfway, at 0.15, t is 0.5 and a swing from -1
      // is just upright. After that it overshoots and rings out. The sine starts at 0, so the two
      // halves join without a jump. The overshoot peaks at about 1.11 and has almost died away at
      // 0.7.
      const t = Math.min(1, time / 0.3);
      return t < 1
        ? from + (1 - from) * (t * t * (3 - 2 * t))
        : 1 + 0.22 * Math.exp((0.3 - time) / 0.1) * Math.sin((time - 0.3) * 22);
    }),
    later(0.28, [
      { stage: { y: blow(8, 0.14, 0.08) } },
      flashing(['tablet'], 0.4, 0.14),
      burst(sparks.names, { from: [side * 330, 0], speed: 1300, weight: 900, calm: 0.18, life: 0.4, size: 0.5 }),
    ]),
  ],
});
/**
 * The held lean, as a loop. It trembles around 1, where swung comes to rest, so the two fit
 * together. The periods 0.25 and 0.1 go into the length of 1 a whole number of times, and 60
 * degrees is two steps of twelve even rays.
 */
const won = (side) => ({
  length: 1,
  times: 0,
  moves: [
    glowing,
    leaning(side, (time) => 1 + sine(0.05, 0.25)(time)),
    { beams: { alpha: 0.9, x: side * 400, turn: (time) => time * 60 }, stage: { x: sine(1.6, 0.1) } },
  ],
});

/**
 * Stretching the canvas turns a round glow of radius 260 into an oval 468 to each side, which
 * suits the wide tablet.
 */
const halo = (ctx) => {
  ctx.scale(1.8, 1);
  glow(ctx, 0, 0, 260, '#FF8A2E', 1, 'source-over');
};
/** What comes down from the sky, with its tail. */
const fallen = (ctx) => {
  // The tail is a triangle that points up, since the thing falls: clear at its tip, 420 above, and
  // solid at the star. Its base reaches down to y 10 so that it ends beneath the star, which is
  // drawn afterwards at 0, 0, the point that lands.
  fillShape(ctx, pen('M-60 10L0 -420L60 10Z'), vertical(ctx, -420, 0, '#FFB52E00', '#FFB52EB0', '#FFF3B0'));
  star('#FFD25A')(ctx);
};
/**
 * The moment the single digit hits the medal. Its fall, the medal's recoil, the beams and the
 * sparks are all timed from it. The medal has finished turning over at 0.2, so PUNCH must stay
 * later than that.
 */
const PUNCH = 0.24;
/**
 * The moment in murvartbj_cj4 when the comet lands, the shutters open and the digit appears
 * beneath them. Row and place stop sliding at 1.5, and the comet shows from 1.38, so OPENS has to
 * come after both.
 */
const OPENS = 1.6;
/**
 * How far the row slides right to make room for the fifth place. Things on the stage don't slide
 * along, so the ring and the beams add SHIFT to PLACES[0] themselves, while children of the row
 * must not.
 */
const SHIFT = 84;
/**
 * Moves are split between nested bones: the stage takes the shocks, the row carries the tablet in
 * and sideways, and the board leans. Digits, tassels and the fifth place hang from the board and
 * follow. The fifth place and its shutters are listed before the tablet, so they slide out from
 * behind it. Digits, dancers and pillars have a box here but no drawing. The animations follow on
 * from each other, so each should start in the pose in which the one before ends.
 */
const luckydb_wztdh = {
  light: '#FFF6D0',
  box: [-450, -240, 450, 250],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, 20] },
    aura: { parent: 'stage', at: [0, MIDDLE] },
    medal: { parent: 'stage', at: [0, 76], scale: 1.24 },
    row: { parent: 'stage', at: [0, MIDDLE] },
    board: { parent: 'row' },
    fifth: { parent: 'board', at: [PLACES[0], 0] },
    ...pair((side, way) => ({ [`shutter${side}`]: { parent: 'fifth', at: [way * 69, 0], scale: [-way, 1] } })),
    murvartsz0: { parent: 'fifth' },
    crest: { parent: 'board', at: [0, -138], loose: 0.1 },
    ...pair((side, way) => ({ [`tassel${side}`]: { parent: 'board', at: [way * 316, 132], loose: 0.3 } })),
    ...spots('murvartdi', (i) => ({ parent: 'board', at: [PLACES[i], 0] })),
    ...spots('murvartsz', (i) => ({ parent: 'board', at: [PLACES[i], 0] })),
    ...Object.fromEntries(
      Object.entries(TAGS).map(([name, way]) => [name, { parent: 'stage', at: [way * 300, EDGE - 98] }]),
    ),
    ...Object.fromEntries(
      Object.entries(PILLARS).map(([name, way]) => [name, { parent: 'stage', at: [way * 428, 40] }]),
    ),
    ring: { parent: 'stage', at: [0, MIDDLE] },
    comet: { parent: 'fifth' },
    ...sparks.bones,
    ...dusts.bones,
    ...glints.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 420, '#FFC84A', { count: 12 }), ...light, detail: 0.3 },
    aura: { draw: halo, ...light, detail: 0.15 },
    ...dusts.slots,
    ...Object.fromEntries(Object.keys(TAGS).map((name) => [name, { box: [-110, -120, 110, 120] }])),
    fifth: { draw: fifth, alpha: 0 },
    murvartsz0: { box: [-70, -100, 70, 100], alpha: 0 },
    ...pair((side) => ({ [`shutter${side}`]: { draw: shutter, alpha: 0 } })),
    ...pair((side) => ({ [`tassel${side}`]: { draw: tassel } })),
    crest: { draw: crest },
    tablet: { bone: 'board', draw: tablet },
    ...Object.fromEntries(
      CRACKS.map((name, i) => [name, { bone: 'board', draw: (ctx) => cracks(ctx, i), detail: 0.7, alpha: 0 }]),
    ),
    medal: { draw: medal, alpha: 0 },
    ...spots('murvartsz', () => ({ box: [-70, -100, 70, 100] })),
    ...spots('murvartdi', () => ({ box: [-75, -105, 75, 105] })),
    ...Object.fromEntries(Object.keys(PILLARS).map((name) => [name, { box: [-100, -200, 100, 200], alpha: 0 }])),
    comet: { draw: fallen, detail: 0.6, alpha: 0 },
    ring: { draw: ring('#FFF1B8'), ...light },
    ...sparks.slots,
    ...glints.slots,
  },
  animations: {
    // A single digit, large: its ground turns over, and it slams down.
    murvartpt_cj1: {
      length: 0.7,
      moves: [
        BOARD.map((slot) => ({ [slot]: { alpha: 0 } })),
        DIGITS.slice(1).map((i) => ({ [`murvartsz${i}`]: { alpha: 0 } })),
        DIGITS.map((i) => ({ [`murvartdi${i}`]: { alpha: 0 } })),
        Object.keys(TAGS).map((name) => ({ [name]: { alpha: 0 } })),
        {
          medal: {
            alpha: 1,
            // Half a turn in 0.2: the medal narrows to nothing at 0.1 and is full again at 0.2,
            // shortly before the digit strikes.
            wide: (time) => (time < 0.2 ? Math.abs(Math.cos((time / 0.2) * Math.PI)) : 1),
            size: [0, 0.96, 0.1, 1.08, PUNCH, 1, PUNCH + 0.05, 0.88, PUNCH + 0.18, 1.05, PUNCH + 0.3, 1],
            // Time is counted from the landing, so the medal's jolt moves along when PUNCH
            // changes.
            turn: (time) => blow(5, 0.2, 0.1)(time - PUNCH),
          },
          murvartsz1: {
            x: -PLACES[1],
            y: [0, 76 - MIDDLE - 190, PUNCH, 76 - MIDDLE, 'in'],
            alpha: [0, 0, 0.05, 1],
            size: [0, 2.4, PUNCH, 1.1, 'in', PUNCH + 0.07, 0.92, PUNCH + 0.2, 1.18, PUNCH + 0.34, 1.1],
          },
          beams: {
            alpha: [PUNCH, 0, PUNCH + 0.06, 0.9, 0.7, 0.35],
            size: [PUNCH, 0.4, 0.5, 1, 'out'],
            // The y of 50 adds to the beams' own 20 and brings their centre to 70, near the middle
            // of the medal at 76. They turn from time 0 and are first seen at 12 degrees.
            turn: (time) => time * 50,
            y: 50,
          },
        },
        later(PUNCH, [
          { ring: { y: 76 - MIDDLE } },
          ripple('ring', 1.7, 0.4),
          flashing(['medal'], 0.6, 0.16),
          burst(sparks.names, { from: [0, 76 - MIDDLE], speed: 1700, weight: 900, calm: 0.2, life: 0.42, size: 0.55 }),
        ]),
      ],
    },
    // The tablet swings up from below; the dancers hop onto its edge.
    murvartpt_wzt_cx: {
      length: 1.3,
      moves: [
        {
          row: { y: [0, 420, 0.3, -34, 'out', 0.44, 10, 0.54, 0] },
          board: { turn: [0, -9, 0.3, 3, 0.44, -1.2, 0.56, 0], high: [0.26, 1.08, 0.44, 0.95, 0.56, 1] },
          crest: { y: [0.34, 60, 0.52, -12, 0.64, 3, 0.74, 0], alpha: [0.34, 0, 0.36, 1] },
        },
        inTurn(DIGITS, 0.08, (i) => ({
          [`murvartsz${i}`]: { size: [0.42, 0, 0.43, 0.3, 0.54, 1.26, 0.64, 0.93, 0.74, 1], alpha: [0.42, 0, 0.43, 1] },
          [`murvartdi${i}`]: { alpha: [0.6, 0, 0.8, 1] },
        })),
        inTurn(Object.entries(TAGS), 0.14, ([name, way]) => ({
          [name]: {
            alpha: [0.56, 0, 0.57, 1],
            x: [0.56, way * 260, 0.98, 0],
            y: [0.56, 60, 0.78, -110, 'out', 0.98, 0, 'in', 1.02, 8, 1.12, 0],
            turn: [0.56, way * 50, 0.98, 0],
            high: [0.94, 1.1, 1.01, 0.82, 1.12, 1.05, 1.2, 1],
          },
        })),
        later(0.98, { board: { turn: (time) => blow(-1.4, 0.24, 0.1)(time) + blow(1.6, 0.24, 0.1)(time - 0.14) } }),
        later(0.28, [
          burst(dusts.names, {
            from: [0, 230],
            towards: -90,
            spread: 190,
            speed: 1700,
            weight: 500,
            calm: 0.16,
            life: 0.42,
          }),
          flashing(['tablet'], 0.5, 0.2),
        ]),
        inTurn(glints.names, 0.1, (each) => later(0.5, twinkle(each))),
      ],
    },
    murvartpt_wzt_loop: {
      length: 2,
      times: 0,
      moves: [steady, inTurn(glints.names, 0.4, (each) => later(0.1, twinkle(each, { size: 0.8 })))],
    },
    murvartpt_wzt_xx: {
      length: 0.5,
      moves: [
        {
          row: { y: [0, 0, 0.14, -34, 0.48, 520, 'in'] },
          board: { turn: [0, 0, 0.14, 2, 0.48, -9], high: [0, 1, 0.12, 1.07, 0.3, 0.94] },
        },
        Object.keys(TAGS).map((name) => ({ [name]: { size: [0, 1, 0.1, 1.1, 0.3, 0, 'in'] } })),
        [...BOARD, ...DIGITS.flatMap((i) => [`murvartsz${i}`, `murvartdi${i}`])].map((slot) => ({
          [slot]: { alpha: [0.46, 1, 0.5, 0] },
        })),
      ],
    },
    // Something wakes in the tablet: three blows from within, each leaves it with more cracks.
    murvartbj_cj1: {
      length: 1.8,
      moves: [
        {
          row: { x: (time) => (time < 1.5 ? sine(1 + 4 * time, 0.067)(time) : 0) },
          aura: { alpha: [0, 0, 0.4, 0.2, 1.5, 0.9, 1.8, 0.6], size: [0, 0.7, 1.5, 1.15, 1.8, 1] },
          beams: { alpha: [1.5, 0, 1.54, 1, 1.8, 0], size: [1.5, 0.3, 1.8, 1.5, 'out'] },
          crest: { y: [1.5, 0, 1.58, -40, 1.7, 0, 'in'], turn: [1.5, 0, 1.58, 14, 1.7, 0] },
        },
        inTurn(CRACKS, 0.5, (name, i) =>
          later(0.5, [
            { [name]: { alpha: [0, 0, 0.02, 1] } },
            {
              board: { size: [0, 1, 0.05, 1.05 + i * 0.02, 0.18, 0.98, 0.28, 1] },
              stage: { y: blow(7 + i * 4, 0.13, 0.1) },
            },
            flashing(['tablet'], 0.5 + i * 0.2, 0.2),
            burst(sparks.names.slice(i * 5, i * 5 + 6), {
              speed: 1800,
              weight: 1000,
              calm: 0.2,
              life: 0.45,
              size: 0.6,
              seed: i * 4,
            }),
          ]),
        ),
        later(1.5, [
          ripple('ring', 3.2, 0.3),
          // It throws the dancers off its edge.
          Object.entries(TAGS).map(([name, way]) => ({
            [name]: { x: [0, 0, 0.28, way * 190], y: [0, 0, 0.28, -560, 'out'], turn: [0, 0, 0.28, way * 260] },
          })),
        ]),
      ],
    },
    murvartbj_cj2: {
      length: 1,
      moves: [
        glowing,
        inTurn(Object.entries(PILLARS), 0.16, ([name, way]) => [
          {
            [name]: {
              alpha: [0.06, 0, 0.07, 1],
              y: [0.06, 460, 0.4, -46, 'out', 0.54, 12, 0.66, 0],
              high: [0.06, 1.1, 0.4, 1.06, 0.54, 0.94, 0.68, 1],
            },
          },
          later(0.08, {
            stage: { y: blow(8, 0.14, 0.09) },
            board: { turn: (time) => blow(-1.6 * way, 0.3, 0.14)(time) },
          }),
        ]),
        later(
          0.1,
          burst(dusts.names.slice(0, 4), { from: [-420, 250], towards: -90, spread: 150, speed: 1100, life: 0.5 }),
        ),
        later(
          0.26,
          burst(dusts.names.slice(4), { from: [420, 250], towards: -90, spread: 150, speed: 1100, life: 0.5 }),
        ),
      ],
    },
    murvartbj_cj3_r1: swung(-1, 0),
    murvartbj_cj3_l1: swung(1, 0),
    murvartbj_cj3_r2: swung(-1),
    murvartbj_cj3_l2: swung(1),
    murvartbj_cj3_r3: won(-1),
    murvartbj_cj3_l3: won(1),
    // The pillars sink, a place slides out of the tablet, and what has leapt up comes down on it.
    murvartbj_cj4: {
      length: 3,
      moves: [
        glowing,
        later(0, [flashing(['tablet'], 1, 0.3), ripple('ring', 3, 0.5), { stage: { y: blow(12, 0.15, 0.12) } }]),
        Object.keys(PILLARS).map((name) => ({
          [name]: {
            alpha: [0, 1, 1.18, 1, 1.2, 0],
            y: [0.7, 0, 0.82, -18, 1.18, 480, 'in'],
            high: [0.7, 1, 0.82, 1.06, 1.1, 0.9],
          },
        })),
        {
          row: { x: [0.94, 0, 1.3, SHIFT + 12, 'both', 1.42, SHIFT - 3, 1.5, SHIFT] },
          fifth: {
            alpha: [0.92, 0, 0.94, 1],
            x: [0.94, 178, 1.3, -16, 'both', 1.42, 5, 1.5, 0],
            // The place stopped sliding at 1.5, so this jolt is the comet's alone.
            turn: (time) => blow(3, 0.2, 0.12)(time - OPENS),
          },
          comet: { alpha: [1.36, 0, 1.38, 1, OPENS, 1, OPENS + 0.05, 0], y: [1.36, -640, OPENS, 0, 'in'] },
          murvartsz0: {
            alpha: [OPENS, 0, OPENS + 0.01, 1],
            size: [OPENS, 0.3, OPENS + 0.14, 1.4, OPENS + 0.26, 0.92, OPENS + 0.38, 1.04, OPENS + 0.5, 1],
          },
          beams: {
            x: PLACES[0] + SHIFT,
            y: MIDDLE - 20,
            alpha: [OPENS, 0, OPENS + 0.08, 1, 3, 0.6],
            size: [OPENS, 0.3, OPENS + 0.3, 1.1, 'out'],
            // Together with the beams' own place at y 20, the y of MIDDLE - 20 puts them exactly
            // at the height of the row, behind the newly opened digit.
            turn: (time) => time * 40,
          },
        },
        both('shutter').map((name) => ({
          [name]: {
            alpha: [0.92, 0, 0.94, 1, OPENS + 0.2, 1, OPENS + 0.3, 0],
            wide: [OPENS, 1, OPENS + 0.12, 0.06, 'out', OPENS + 0.2, 0.16],
          },
        })),
        later(OPENS, [
          { stage: { y: blow(16, 0.15, 0.14) }, ring: { x: PLACES[0] + SHIFT } },
          ripple('ring', 2.6, 0.5),
          flashing(['fifth', 'tablet'], 0.8, 0.26),
          burst(sparks.names, { from: [PLACES[0], 0], speed: 2200, weight: 1200, calm: 0.2, life: 0.7, size: 0.8 }),
          inTurn(glints.names, 0.12, (each) => later(0.3, twinkle(each))),
        ]),
      ],
    },
  },
};

// ── The two who dance ────────────────────────────────────────────────────────

const stars = crowd('star', 10, { parent: 'stage', draw: star('#FFE27A'), detail: 0.6 });
/**
 * Numbers of the drawings in the eyes slot, which has four frames. Their order must match the
 * order in which look draws them.
 */
const [LOOKS, BLINKS, LAUGHS, SUFFERS] = [0, 1, 2, 3];
/**
 * One hop takes a BEAT and a sway to both sides takes two, so the dancing loop lasts 2 * BEAT. The
 * bounds 0.6 and 1.8 in showing are whole beats written out as numbers and have to change with it.
 */
const BEAT = 0.6;
/** A step to each side in every beat; `heat` makes it wilder, `from` and `to` bound it. */
const dancing = (heat = 1, from = 0, to = 99) => {
  // Outside its bounds a track gives 0, which leaves that bone at rest. The bounds belong on whole
  // beats: hops is 0 there, so the dancer is on the ground when one dance hands over to the next.
  const during = (track) => (time) => (time >= from && time <= to ? track(time) : 0);
  const hops = (time) => Math.abs(Math.sin((time / BEAT) * Math.PI));
  return {
    hop: { y: during((time) => -13 * heat * hops(time)), turn: during(sine(4 * heat, BEAT * 2)) },
    body: {
      turn: during(sine(5 * heat, BEAT * 2, 0.1)),
      // A scale has to rest at 1, so the 1 stays outside during. Without it the body would vanish
      // once the dance is over. Taking 0.5 from hops centres the stretch: at heat 1 the body is
      // 0.975 high on the ground and 1.025 at the top.
      high: (time) => 1 + during((at) => 0.05 * heat * (hops(at) - 0.5))(time),
      // The opposite of the height and a little weaker, so the body gets slimmer as it stretches.
      wide: (time) => 1 - during((at) => 0.04 * heat * (hops(at) - 0.5))(time),
    },
    armRight: { turn: during((time) => -66 - sine(34 * heat, BEAT)(time)) },
    armLeft: { turn: during((time) => -66 - sine(34 * heat, BEAT, 0.5)(time)) },
    bootRight: {
      y: during((time) => -13 * heat * Math.max(0, Math.sin((time / BEAT) * Math.PI))),
      turn: during((time) => -18 * Math.max(0, Math.sin((time / BEAT) * Math.PI))),
    },
    bootLeft: {
      y: during((time) => -13 * heat * Math.max(0, -Math.sin((time / BEAT) * Math.PI))),
      turn: during((time) => -18 * Math.max(0, -Math.sin((time / BEAT) * Math.PI))),
    },
  };
};
/**
 * The arguments go straight in as a track: a time, a frame and perhaps 'hold'. Holding makes the
 * eyes switch at once instead of passing through the frames between. In murvartxjw1 they are shut
 * from 0.9 to 0.98.
 */
const looking = (...frames) => ({ eyes: { frame: frames } });
/** Both try to outdo each other: faster steps, then a twirl. */
const showing = [
  dancing(1, 0, 0.6),
  dancing(1.3, 0.6, 1.8),
  {
    body: {
      // Two full turns in 0.6, shown by narrowing the body: it goes thin four times, but not below
      // 0.12, so it doesn't disappear. The cosine is at full width at both ends, so the twirl
      // joins the 1 before and after it.
      wide: (time) =>
        time > 1.8 && time < 2.4 ? Math.max(0.12, Math.abs(Math.cos(((time - 1.8) / 0.6) * 4 * Math.PI))) : 1,
    },
    hop: { y: [1.8, 0, 1.86, 8, 2.1, -44, 2.4, 0, 'in'] },
    armRight: { turn: [1.8, -80, 1.9, -120, 2.3, -120, 2.4, -80, 2.44, 0] },
    armLeft: { turn: [1.8, -80, 1.9, -120, 2.3, -120, 2.4, -80, 2.44, 0] },
  },
];
/**
 * How far the dancer is lifted when it stands on its pillar. The tracks on the pillar add to it,
 * such as ON_TOP - 84 = -182 for the top of the throw, so a change here moves them all.
 */
const ON_TOP = -98;
/**
 * The pose in which murvartd_cx ends. The loop has to state it again, because the pillar's slot
 * starts at alpha 0 and the hop bone starts on the ground.
 */
const onPillar = { hop: { y: ON_TOP, size: 0.94 }, pillar: { alpha: 1 } };
/**
 * One arm adds the wave and the other subtracts it, so one goes up as the other goes down. Both
 * swing around -84, the angle where the arms stop in murvartd_cx and start in murvartd_js. Pass
 * the length of the loop, since it is used as the period.
 */
const balancing = (length) => ({
  body: { turn: sine(5, length) },
  armRight: { turn: (time) => -84 - sine(22, length, 0.2)(time) },
  armLeft: { turn: (time) => -84 + sine(22, length, 0.2)(time) },
});

/**
 * The hop bone stands at the feet, so a squash on hop works from the ground. Boots hang from hop
 * and not from the body, which lets the body bend and stretch without dragging them. The five and
 * the nine lie in the same place on the body, and no animation here chooses between them. The box
 * is the same as the one the tablet keeps for each dancer.
 */
const luckydb_wztuijw = {
  light: '#FFFBE4',
  box: [-110, -120, 110, 120],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    pillar: { parent: 'stage', at: [0, 0] },
    hop: { parent: 'stage', at: [0, 96] },
    ...pair((side, way) => ({ [`boot${side}`]: { parent: 'hop', at: [way * 28, -22], scale: [way, 1] } })),
    body: { parent: 'hop', at: [0, -30] },
    ...pair((side, way) => ({
      [`arm${side}`]: { parent: 'body', at: [way * 66, -70], turn: way * -18, scale: [way, 1] },
    })),
    eyes: { parent: 'body', at: [0, -112] },
    knot: { parent: 'body', at: [0, -154], loose: 0.3 },
    ring: { parent: 'stage', at: [0, 90] },
    ...stars.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 170, '#FFD25A', { count: 12 }), ...light, detail: 0.5 },
    pillar: { draw: pillar, alpha: 0 },
    ...pair((side) => ({ [`boot${side}`]: { draw: boot } })),
    ...pair((side) => ({ [`arm${side}`]: { draw: arm } })),
    five: { bone: 'body', draw: moved(tag(5), 0, 74) },
    nine: { bone: 'body', draw: moved(tag(9), 0, 74) },
    knot: { draw: knot },
    eyes: { draw: look, frames: 4 },
    ring: { draw: ring('#FFF1B8', 0.36), ...light },
    ...stars.slots,
  },
  animations: {
    murvartxjw1: {
      length: 2 * BEAT,
      times: 0,
      moves: [dancing(), looking(0, LOOKS, 0.9, BLINKS, 'hold', 0.98, LOOKS, 'hold')],
    },
    // It twirls, gets dizzy, sits down hard, and gets up again.
    murvartxjw2_1: {
      length: 3.8,
      moves: [
        showing,
        looking(0, LOOKS, 2.4, SUFFERS, 'hold', 3.5, LOOKS, 'hold'),
        {
          hop: {
            x: [2.4, 0, 2.56, 16, 2.7, -18, 2.82, 0],
            turn: [2.4, 0, 2.56, 13, 2.72, -15, 2.86, 0],
            y: [2.8, 0, 2.92, 14, 'in', 3.4, 14, 3.56, -12, 3.7, 0],
          },
          body: {
            high: [2.8, 1, 2.93, 0.74, 3.04, 0.9, 3.12, 0.86, 3.4, 0.86, 3.56, 1.06, 3.7, 1],
            wide: [2.8, 1, 2.93, 1.18, 3.04, 1.05, 3.4, 1.07, 3.56, 0.96, 3.7, 1],
            turn: [2.9, 0, 3.05, 5, 3.3, -4, 3.5, 0],
          },
          bootRight: { turn: [2.82, 0, 2.93, -60, 3.4, -60, 3.54, 0], x: [2.82, 0, 2.93, 18, 3.4, 18, 3.54, 0] },
          bootLeft: { turn: [2.82, 0, 2.93, -60, 3.4, -60, 3.54, 0], x: [2.82, 0, 2.93, 18, 3.4, 18, 3.54, 0] },
          armRight: { turn: [2.44, 0, 2.7, -120, 2.92, 10, 3.4, 0, 3.7, -74] },
          armLeft: { turn: [2.44, 0, 2.7, -120, 2.92, 10, 3.4, 0, 3.7, -74] },
        },
        later(
          2.92,
          inTurn(stars.names.slice(0, 3), 0.2, (name, i) => [
            { [name]: { x: -50 + i * 50, y: -96 - (i % 2) * 18 } },
            twinkle(name, { size: 0.45, time: 0.4 }),
          ]),
        ),
      ],
    },
    // It twirls, throws itself over its own head, and lands in a shower of stars.
    murvartxjw2_2: {
      length: 3.8,
      moves: [
        showing,
        looking(0, LOOKS, 1.8, LAUGHS, 'hold', 3.74, LOOKS, 'hold'),
        {
          hop: {
            y: [
              2.4,
              0,
              2.54,
              12,
              2.8,
              -104,
              'out',
              3.04,
              0,
              'in',
              3.1,
              8,
              3.22,
              0,
              3.34,
              -20,
              3.46,
              0,
              'in',
              3.58,
              -14,
              3.7,
              0,
              'in',
            ],
          },
          body: {
            turn: [2.54, 0, 3.02, 360, 'both', 3.03, 0, 'hold'],
            high: [2.4, 1, 2.54, 0.8, 2.64, 1.14, 3, 1.06, 3.09, 0.76, 3.22, 1.08, 3.34, 1],
            wide: [2.4, 1, 2.54, 1.12, 2.64, 0.92, 3, 0.96, 3.09, 1.16, 3.22, 0.96, 3.34, 1],
          },
          armRight: { turn: [2.44, 0, 2.54, 10, 2.66, -150, 3.6, -140, 3.78, -74] },
          armLeft: { turn: [2.44, 0, 2.54, 10, 2.66, -150, 3.6, -140, 3.78, -74] },
          beams: {
            alpha: [3.04, 0, 3.12, 1, 3.5, 0.9, 3.78, 0],
            size: [3.04, 0.3, 3.24, 1.1, 'out'],
            // The beams are lit from the landing at 3.04 until 3.78, so about 37 degrees of this
            // turn are seen.
            turn: (time) => time * 50,
          },
        },
        later(3.04, [
          ripple('ring', 0.8, 0.4),
          flashing(['nine', 'five'], 0.6, 0.2),
          burst(stars.names, {
            from: [0, 40],
            towards: -90,
            spread: 240,
            speed: 1000,
            weight: 1100,
            calm: 0.22,
            life: 0.7,
            size: 0.5,
          }),
        ]),
      ],
    },
    murvartxjw3: {
      length: 0.6,
      moves: [
        looking(0, BLINKS),
        {
          body: { turn: [0, 0, 0.2, 24, 0.32, 24, 0.44, 0], high: [0, 1, 0.2, 0.86, 0.36, 0.9] },
          armLeft: { turn: [0, -74, 0.18, 30] },
          armRight: { turn: [0, -74, 0.18, 30] },
          hop: { size: [0.34, 1, 0.42, 1.08, 0.58, 0, 'in'], y: [0.34, 0, 0.58, 26, 'in'] },
        },
      ],
    },
    murvartxjw4: {
      length: 0.6,
      moves: [
        looking(0, LAUGHS),
        {
          hop: { y: [0, 0, 0.2, 12, 0.36, -70, 'out', 0.56, 0, 'both'] },
          body: {
            high: [0, 1, 0.2, 0.72, 0.3, 1.24, 0.46, 1.04, 0.56, 1],
            wide: [0, 1, 0.2, 1.18, 0.3, 0.86, 0.46, 0.98, 0.56, 1],
          },
          armRight: { turn: [0, -74, 0.2, 20, 0.3, -160, 0.56, -150] },
          armLeft: { turn: [0, -74, 0.2, 20, 0.3, -160, 0.56, -150] },
          bootRight: { turn: [0.2, 0, 0.3, 50, 0.54, 0] },
          bootLeft: { turn: [0.2, 0, 0.3, 50, 0.54, 0] },
        },
        later(0.22, [
          ripple('ring', 0.7, 0.36),
          burst(stars.names.slice(0, 6), {
            from: [0, 80],
            towards: -90,
            spread: 170,
            speed: 800,
            weight: 900,
            calm: 0.2,
            life: 0.36,
            size: 0.4,
          }),
        ]),
      ],
    },
    // Its pillar shoots up under it and throws it into the air.
    murvartd_cx: {
      length: 0.8,
      moves: [
        {
          hop: { size: 0.94 },
          pillar: {
            alpha: 1,
            y: [0, 230, 0.26, -14, 'out', 0.38, 4, 0.46, 0],
            high: [0, 1.1, 0.26, 1.05, 0.38, 0.95, 0.48, 1],
          },
        },
        looking(0, SUFFERS, 0.56, LAUGHS, 'hold'),
        {
          hop: {
            y: [0, 0, 0.26, ON_TOP - 30, 'out', 0.4, ON_TOP - 84, 0.58, ON_TOP, 'in', 0.63, ON_TOP + 7, 0.74, ON_TOP],
          },
          body: {
            high: [0, 0.8, 0.3, 1.12, 0.56, 1.04, 0.63, 0.82, 0.74, 1],
            wide: [0, 1.14, 0.3, 0.93, 0.56, 0.98, 0.63, 1.12, 0.74, 1],
          },
          armRight: { turn: [0, -20, 0.3, -160, 0.56, -130, 0.78, -84] },
          armLeft: { turn: [0, -20, 0.3, -160, 0.56, -130, 0.78, -84] },
        },
      ],
    },
    murvartd_loop: {
      length: 1.2,
      times: 0,
      moves: [onPillar, balancing(1.2), looking(0, LOOKS, 0.8, BLINKS, 'hold', 0.88, LOOKS, 'hold')],
    },
    // It gathers all its strength and leaps out of sight; the pillar gives way.
    murvartd_js: {
      length: 1.2,
      moves: [
        { hop: { size: 0.94 } },
        looking(0, LAUGHS),
        {
          hop: {
            y: [0, ON_TOP, 0.46, ON_TOP + 10, 0.52, ON_TOP + 12, 0.86, ON_TOP - 700, 'in'],
            // It trembles with effort while it crouches. The shaking stops at 0.5, just before the
            // leap at 0.52, so that it goes straight up.
            x: (time) => (time < 0.5 ? sine(3, 0.07)(time) : 0),
          },
          body: { high: [0, 1, 0.46, 0.7, 0.56, 1.3, 0.86, 1.4], wide: [0, 1, 0.46, 1.22, 0.56, 0.84, 0.86, 0.78] },
          armRight: { turn: [0, -84, 0.44, 24, 0.56, -168] },
          armLeft: { turn: [0, -84, 0.44, 24, 0.56, -168] },
          beams: {
            y: ON_TOP,
            alpha: [0.1, 0, 0.46, 1, 0.66, 0],
            size: [0.1, 0.4, 0.5, 1.2],
            // At 70 degrees a second these turn faster than the beams of the somersault. They are
            // lit only from 0.1 to 0.66, around the moment of the leap.
            turn: (time) => time * 70,
          },
          pillar: {
            alpha: [1.14, 1, 1.18, 0],
            high: [0.46, 1, 0.54, 0.86, 0.66, 1.06, 0.76, 1],
            y: [0.7, 0, 0.8, -8, 1.16, 240, 'in'],
          },
        },
        later(0.52, [
          { ring: { y: -90 } },
          ripple('ring', 0.9, 0.4),
          burst(stars.names, {
            from: [0, 0],
            towards: -90,
            spread: 200,
            speed: 1100,
            weight: 1300,
            calm: 0.2,
            life: 0.5,
            size: 0.5,
          }),
        ]),
      ],
    },
  },
};

// ── The sum ──────────────────────────────────────────────────────────────────

const coins = crowd('coin', 18, { parent: 'stage', draw: coin });
/**
 * Glints at four points of the plate, which they follow as it moves. In the loops they come 0.4
 * apart after a delay of 0.1, so the last starts at 1.3 and has time to fade before the loop ends
 * at 2.
 */
const sparkling = glintsOn('plate', [
  [-250, -70],
  [120, -78],
  [286, 50],
  [-110, 72],
]);
/**
 * The opening that both arrivals share. The plate springs out of a thin line, and the number is
 * held back until 0.24, when the plate is nearly open. It has all settled by 0.66, so an arrival
 * has to last longer than that. In the great one the birds reach the plate only at about 0.8.
 */
const arrives = [
  {
    plate: {
      wide: [0, 0.06, 0.16, 0.1, 0.34, 1.1, 0.46, 0.96, 0.58, 1],
      high: [0, 0, 0.14, 1.3, 0.34, 0.94, 0.48, 1.03, 0.6, 1],
    },
    murvartnum: { size: [0.24, 0, 0.25, 0.3, 0.42, 1.2, 0.54, 0.95, 0.66, 1] },
    beams: { alpha: [0.2, 0, 0.36, 1], size: [0.2, 0.3, 0.5, 1, 'out'], turn: (time) => time * 20 },
  },
  later(0.3, [ripple('ring', 1.9, 0.45), flashing(['plate'], 0.6, 0.2)]),
];
/**
 * The resting state for both loops, with the beams at the full alpha that arrives leaves them at.
 * The periods 2 and 1 fit the loop of 2, and the beams turn 60 degrees in it, two steps of twelve
 * even rays.
 */
const rests = {
  plate: { y: sine(4, 2) },
  beams: { alpha: 1, turn: (time) => (time / 2) * 60 },
  murvartnum: { size: (time) => 1 + sine(0.025, 1)(time) },
};
/**
 * Keeps the birds in the air beside the plate. It sets alpha to 1 because their slots start
 * hidden, and only the great win shows them. The length has to be that of the loop, as the waves
 * are cut from it.
 */
const flying = (length) =>
  both('bird').map((name) => ({
    [name]: {
      alpha: 1,
      y: sine(11, length),
      turn: sine(4, length, 0.2),
      // Twice as quick as the rise and fall, so it reads as two beats of the wings in each loop.
      wide: (time) => 1 + sine(0.05, length / 2)(time),
    },
  }));
/**
 * Plate, number and birds move as one: the birds, the crest and the number are children of the
 * plate, so its jolt carries them along. The right bird is the left one mirrored. The coins are
 * split by slot order, ten behind the crest and the plate and eight before the number, so that the
 * shower surrounds it. The two kinds of win share the plate and the resting moves, and only the
 * second brings in birds and coins.
 */
const lulckydb_wztjc = {
  light: '#FFF6D0',
  box: [-380, -120, 380, 120],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    ring: { parent: 'stage' },
    plate: { parent: 'stage' },
    ...pair((side, way) => ({
      [`bird${side}`]: { parent: 'plate', at: [way * 402, -34], scale: [-way * 0.68, 0.68] },
    })),
    crest: { parent: 'plate', at: [0, -80] },
    murvartnum: { parent: 'plate' },
    ...sparkling.bones,
    ...coins.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 380, '#FFC84A', { count: 12 }), ...light, detail: 0.3 },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 10)),
    crest: { draw: crest },
    plate: { draw: sum },
    ...pair((side) => ({ [`bird${side}`]: { draw: bird, alpha: 0 } })),
    murvartnum: { box: [-280, -55, 280, 55] },
    ring: { draw: ring('#FFF1B8', 0.6), ...light },
    ...sparkling.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(10)),
  },
  animations: {
    murvart1xbj_cx: {
      length: 0.8,
      moves: [arrives, inTurn(sparkling.names, 0.08, (each) => later(0.34, twinkle(each, { time: 0.3 })))],
    },
    murvart1xbj_loop: {
      length: 2,
      times: 0,
      moves: [rests, inTurn(sparkling.names, 0.4, (each) => later(0.1, twinkle(each, { size: 0.8 })))],
    },
    // Two phoenixes carry the great one.
    murvart2dbj_cx: {
      length: 1.2,
      moves: [
        arrives,
        both('bird').map((name) => ({
          [name]: {
            alpha: [0.36, 0, 0.4, 1],
            x: [0.36, -520, 0.82, 26, 'out', 0.96, -6, 1.08, 0],
            y: [0.36, -190, 0.82, 12, 'out', 1, 0],
            turn: [0.36, 30, 0.82, -8, 1.06, 0],
            size: [0.36, 0.5, 0.82, 1.08, 1, 1],
          },
        })),
        later(0.8, [
          { plate: { y: blow(14, 0.24, 0.12) } },
          ripple('ring', 2.5, 0.4),
          flashing(['plate', 'birdLeft'], 0.6, 0.2),
          burst(coins.names, {
            towards: -90,
            spread: 240,
            speed: 2200,
            weight: 2600,
            calm: 0.24,
            life: 0.4,
            flips: 1.4,
            size: 0.9,
          }),
        ]),
      ],
    },
    murvart2dbj_loop: {
      length: 2,
      times: 0,
      moves: [rests, flying(2), inTurn(sparkling.names, 0.4, (each) => later(0.1, twinkle(each)))],
    },
  },
};

/**
 * Each armature is found under its constant's exact spelling, so the names here have to stay as
 * those who ask for them write them.
 */
export const armatures = { luckydb_wztbjqfk, luckydb_wzttx, luckydb_wztdh, luckydb_wztuijw, lulckydb_wztjc };
