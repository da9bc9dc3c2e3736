// The great ones that swim in the ponds like fish. They live by their bones: `swim` goes on beneath all else, `act` shows
// off now and then, `hit` answers a shot, and `die` holds while the pond lets them go.
import { blow, breathe, chain, course, hit, inTurn, later, sine, wave } from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { glow } from '../art/base/light.mjs';
import { DRAGONS, pearlOnFire } from '../art/creatures/dragon.mjs';
import { mermaid } from '../art/creatures/mermaid.mjs';
import { OCTOPUSES, octopusKing } from '../art/creatures/octopus.mjs';
import { MONKEY } from '../art/heroes/monkey.mjs';
import { bodyOf, headOf, joined, legsOf, tuftOf } from './parts/dragons.mjs';
import { hero } from './parts/heroes.mjs';
import { tentacle } from './parts/tentacles.mjs';

/**
 * Headings are worked out in radians while bones turn in degrees, so heading() multiplies by this
 * once, at its end.
 */
const DEGREE = 180 / Math.PI;
const PUSH = [-12, -4];
/** Longer than the pond takes to let a caught one go. */
const LAST = 3.6;
/** Soft light around a body, wherever its limbs are. */
const halo = (wide, high, colour) => (ctx) => {
  // From here on 100 stands for the wanted reach: with wide 235 and high 225 a round glow of 100
  // becomes an ellipse reaching 235 sideways and 225 up and down. The scale stays on the context
  // when the drawing returns.
  ctx.scale(wide / 100, high / 100);
  glow(ctx, 0, 0, 100, colour, 0.6, 'source-over');
};
/**
 * The blow on the heart is the same for every caller; `more` adds what the creature's own body
 * does, and may be one move or a nested list of them. Eyes that shut for a hit open again at 0.3,
 * inside the 0.4 it lasts.
 */
const struck = (skin, more = []) => ({ length: 0.4, over: 'swim', moves: [hit('heart', skin, PUSH, 2), more] });

// ── Dragons ──────────────────────────────────────────────────────────────────

function dragon(look) {
  const size = 3;
  // All fourteen ways are zero; the curves seen in motion come from the moves on body.names, the
  // wave in swim and the courses in hit and die.
  const ways = Array.from({ length: 14 }, () => 0);
  // Pairs of place and width, the places rising from 0 to 1: thinnest at the start with 1.6,
  // widest at 0.62 with 9, then down to 7 at the other end.
  const width = [
    [0, 1.6],
    [0.25, 5.4],
    [0.62, 9],
    [0.88, 8.6],
    [1, 7],
  ];
  // Made before the rest, since the legs and the tuft are built from it and its names drive the
  // wave and the courses.
  const body = bodyOf(look, { ways, length: 232, size, width });
  // swim turns the bones farHind1, farFore1, hind1 and fore1, so a leg renamed here must be
  // renamed there too.
  const legs = legsOf(look, body, size, [
    ['farHind', 10, 130, true],
    ['farFore', 3, 70, true],
    ['hind', 10, 100],
    ['fore', 3, 40],
  ]);
  // It has a scale of its own, 2.8, so a change of `size` leaves it alone. The moves count on it
  // for more than the head: swim ripples its strands.
  const head = headOf(look, { size: 2.8, at: [5, -6] });
  const blocks = joined([body, tuftOf(look, body, size), legs, head]);
  // What a shot strikes. The filter keeps the aura out, and the orb is missing because it joins
  // the slots only in the object returned below.
  const skin = Object.keys(blocks.slots).filter((slot) => slot !== 'aura');
  return {
    bones: {
      heart: {},
      root: { parent: 'heart', at: [190, -14] },
      ...blocks.bones,
      orb: { parent: 'heart', at: [356, 60] },
    },
    slots: { ...blocks.slots, orb: { draw: drawn(pearlOnFire([0, 0], 6.5, 0), size), depth: 8 } },
    animations: {
      swim: {
        length: 4,
        times: 0,
        moves: [
          breathe('root', { every: 2, rise: 16, lean: 4 }),
          wave(body.names, { reach: 76, every: 2, along: 1.3, grow: 0.55 }),
          inTurn(head.strands, 0.13, ({ names }) => wave(names, { reach: 10, every: 1, along: 0.6 })),
          inTurn(['farHind1', 'farFore1', 'hind1', 'fore1'], 0.45, (leg) => ({ [leg]: { turn: sine(18, 2) } })),
          {
            head: { turn: sine(5, 2, 0.1) },
            jaw: { turn: [0, 4, 1, 10, 2, 4, 3, 12, 4, 4] },
            eye: { frame: [0, 0, 2.5, 3, 'hold', 2.62, 0, 'hold'] },
            orb: { x: sine(9, 4), y: sine(15, 2, 0.3), turn: sine(9, 4, 0.2) },
          },
        ],
      },
      act: {
        length: 1.6,
        over: 'swim',
        moves: [
          {
            head: {
              turn: [0, 0, 0.2, 14, 0.42, -26, 1.1, -20, 1.5, 0],
              size: [0.1, 1, 0.42, 1.2, 1.1, 1.14, 1.5, 1],
            },
            jaw: { turn: [0.1, 0, 0.24, -9, 0.42, 30, 1.1, 24, 1.4, 0] },
            eye: { frame: [0, 0, 0.1, 2, 'hold', 0.34, 1, 'hold', 1.2, 0, 'hold'] },
            orb: { x: [0, 0, 0.5, 26, 1.5, 0], size: [0, 1, 0.5, 1.2, 1.5, 1] },
          },
          later(0.4, { head: { turn: blow(6, 0.08, 0.3) }, crest1: { turn: [0, 0, 0.1, 24, 0.6, 16, 1, 0] } }),
        ],
      },
      hit: struck(skin, [
        course(body.names, blow(8, 0.22, 0.12), 0.016),
        { jaw: { turn: [0, 0, 0.05, 18, 0.36, 0] }, eye: { frame: [0, 0, 0.03, 3, 'hold', 0.3, 0, 'hold'] } },
      ]),
      die: {
        length: LAST,
        over: 'swim',
        moves: [
          {
            jaw: { turn: [0, 0, 0.1, 26] },
            eye: { frame: [0, 0, 0.03, 3, 'hold'] },
            orb: { y: [0, 0, 1.2, 420, 'in'], alpha: [0.9, 1, 1.2, 0] },
          },
          course(body.names, blow(20, 0.3, 0.8), 0.02),
        ],
      },
    },
  };
}

// ── Octopuses ────────────────────────────────────────────────────────────────

const JOINTS = 7;
/** name: [place, way, length, width, how it bends and curls, where a ring sits]; the far ones lie behind. */
const ARMS = {
  farLeft: [[-12, -4], 3.3, 44, 6, [-0.6, 2.6]],
  farLow: [[0, 4], 2.5, 46, 6.2, [0.5, -2.8]],
  farRight: [[20, 2], 1.2, 36, 6, [0.3, 2.4]],
  holding: [[26, 3], 0.75, 38, 6.4, [-1.2, -2.9], 12],
  left: [[-12, 0], 2.9, 50, 7.2, [-0.4, 2.8], 15],
  low: [[-4, 4], 2.2, 46, 7.2, [0.6, 2.4]],
  right: [[12, 5], 1.5, 41, 7, [0.6, 2.8]],
};

/**
 * The king is painted as a list of pictures, from which trident, head and crown are cut by number.
 * The arms come from ARMS instead, as chains of seven bones with a tentacle drawn along them. All
 * of these hang from root, directly or through another bone, so the breathing in swim carries them
 * together, while the aura stays on the heart.
 */
function octopus(look) {
  const size = 3.3;
  // From the art's units to the bones': to(8, 9) gives [26.4, 29.7].
  const to = (x, y) => [x * size, y * size];
  // Picked by index further down: 3 is the trident, 8 the head, 9 and onward the crown. A picture
  // added or moved in octopusKing shifts these slices.
  const parts = octopusKing(0, look);
  // The same head, painted with shut 0 and with shut 1. Both are prepared here, so that the slot
  // has only to choose between them.
  const [awake, asleep] = [0, 1].map((shut) => drawn(octopusKing(0, look, shut).slice(8, 9), size));
  const colours = { ink: look.ink, shade: '#C080E8', cup: look.cup, sucker: ['#FFF0F6', '#FFC4DC'] };
  const arms = Object.entries(ARMS).map(([name, [place, way, length, width, [bend, curl], ring]]) => {
    // Which way a joint points, in degrees. The bend grows evenly along the arm and the curl with
    // the cube of t, so the curl gathers at the tip. In `left`, with way 2.9, bend -0.4 and curl
    // 2.8, joint 0 points to about 164.6 and joint 6 to about 273.3.
    const heading = (joint) => {
      // Taken at the middle of the joint's piece, so with seven joints t runs from 0.071 to 0.929.
      const t = (joint + 0.5) / JOINTS;
      return (way + bend * t + curl * t ** 3) * DEGREE;
    };
    const step = (length * size) / JOINTS;
    const limb = chain(name, JOINTS, { parent: 'root', at: to(...place), turn: heading(0), step: [step, 0] });
    // A bone's turn adds to its parent's, so from the second on it gets the difference between
    // neighbours: in `left` about -1.8 degrees at joint 1 and 47.4 at joint 6. Whole headings here
    // would pile up and wind the arm round itself.
    for (let i = 1; i < JOINTS; i++) limb.bones[limb.names[i]].turn = heading(i) - heading(i - 1);
    const skin = name.startsWith('far') ? look.far : look.near;
    // The way the arm turns over its whole length: `holding` has -1.2 - 2.9 and gets -1, `left`
    // has -0.4 + 2.8 and gets 1. A bend and a curl that cancel out would give 0.
    const side = Math.sign(bend + curl);
    // Length and width are scaled, but the ring's place goes over just as it stands in ARMS. An
    // arm with no sixth item gets an empty list.
    const draw = tentacle(
      { ...colours, skin },
      { length: length * size, width: width * size, side, rings: ring ? [ring] : [] },
    );
    return { ...limb, slots: { [name]: { along: limb.names, draw } } };
  });
  const { bones, slots } = joined(arms);
  // The far arms are taken out by name so that the slots can list them before the trident and the
  // others after it. An arm added to ARMS lands in `near` unless it is named here as well.
  const { farLeft, farLow, farRight, ...near } = slots;
  const skin = [...Object.keys(slots), 'head', 'crown', 'trident'];
  /** Arms close and open together: it swims by pushing water. */
  const pulse = (reach, every) =>
    arms.map(({ names: [shoulder] }, i) => ({ [shoulder]: { turn: sine(i % 2 ? reach : -reach, every, 0.25) } }));
  // Bones and drawings must agree on their places. The crown's bone is (-1, -48) from a head at
  // (8, 9), which makes (7, -39) in the art, the place its drawing is given; the trident has (49,
  // -2) in both.
  return {
    bones: {
      heart: {},
      root: { parent: 'heart', at: [-16, -4] },
      ...bones,
      head: { parent: 'root', at: to(8, 9) },
      crown: { parent: 'head', at: to(-1, -48) },
      trident: { parent: 'root', at: to(49, -2) },
    },
    slots: {
      aura: { bone: 'heart', draw: halo(235, 225, look.glow), detail: 0.2 },
      ...{ farLeft, farLow, farRight },
      trident: { draw: drawn(parts.slice(3, 4), size, [49, -2]) },
      ...near,
      head: {
        frames: 2,
        draw(ctx, frame) {
          // The head's bone stands at to(8, 9), but its pictures were prepared without a place, so
          // the offset is taken back here. Without this the face would sit 26.4 to the right and
          // 29.7 too low.
          ctx.translate(...to(-8, -9));
          (frame ? asleep : awake)(ctx);
        },
      },
      crown: { draw: drawn(parts.slice(9), size, [7, -39]) },
    },
    animations: {
      swim: {
        length: 3,
        times: 0,
        moves: [
          breathe('root', { every: 1.5, rise: 11, lean: 3, swell: 0 }),
          pulse(9, 1.5),
          inTurn(arms, 0.29, ({ names }) => wave(names, { reach: 21, every: 1.5, along: 0.8, grow: 0.1 })),
          {
            head: {
              // Same beat and phase as `high` with the sign turned round, so the head narrows
              // while it stretches. A beat of 1.5 fits twice into the loop of 3, and the loop
              // closes without a jump.
              wide: (time) => 1 - sine(0.045, 1.5, 0.1)(time),
              high: (time) => 1 + sine(0.055, 1.5, 0.1)(time),
              frame: [0, 0, 1.9, 1, 'hold', 2.02, 0, 'hold'],
            },
            crown: { turn: sine(4, 1.5, 0.3), y: sine(3, 1.5, 0.35) },
            trident: { turn: sine(5, 3, 0.1), y: sine(9, 1.5, 0.1) },
          },
        ],
      },
      // It throws its trident up, and catches it.
      act: {
        length: 1.5,
        over: 'swim',
        moves: [
          {
            trident: { y: [0, 0, 0.2, 26, 0.7, -120, 1.15, 8, 1.4, 0], turn: [0.2, 0, 1.15, 360, 'linear'] },
            head: { high: [0, 1, 0.2, 0.88, 0.45, 1.1, 0.8, 1, 1.15, 0.93, 1.4, 1], turn: [0, 0, 0.5, -9, 1.4, 0] },
            crown: { y: [0.2, 0, 0.55, -24, 0.9, 0] },
          },
        ],
      },
      hit: struck(skin, { head: { frame: [0, 0, 0.02, 1, 'hold', 0.3, 0, 'hold'] } }),
      die: {
        length: LAST,
        over: 'swim',
        moves: [
          {
            head: { frame: [0, 0, 0.02, 1, 'hold'] },
            crown: { y: [0, 0, 0.3, -90, 1.3, 300, 'in'], turn: [0, 0, 1.3, 200], alpha: [1, 1, 1.3, 0] },
            trident: {
              x: [0, 0, 1.3, 160],
              y: [0, 0, 0.3, -60, 1.3, 300, 'in'],
              turn: [0, 0, 1.3, 300],
              alpha: [1, 1, 1.3, 0],
            },
          },
        ],
      },
    },
  };
}

// ── The mermaid ──────────────────────────────────────────────────────────────

function maiden() {
  const size = 4.4;
  // Cut up by index: 0 veil, 1 to 3 hair, 4 to 6 curls, 7 and 8 far arm, 9, 10 and 13 tail, 11 and
  // 12 torso, 14 to 16 wisps, 17 head, 18 and 19 arm, 20 sash, 21 pearl. A change of order in the
  // art must be followed in these slices.
  const parts = mermaid(0);
  const asleep = drawn(mermaid(0, 1).slice(17, 18), size, [18, -2]);
  const awake = drawn(parts.slice(17, 18), size, [18, -2]);
  /** A picture that trails to the left of a place, on bones of its own. */
  const flowing = (name, own, place, long, count, parent = 'root', from = [0, 0]) => {
    // The bone is placed from its parent's origin, the drawing from the art's. Hair at [12, -25]
    // on a neck at [18, -2] gets its first bone at [-26.4, -101.2].
    const at = [(place[0] - from[0]) * size, (place[1] - from[1]) * size];
    // The step is negative so the chain runs left: hair, 64 long on six bones, goes about -46.9 a
    // bone.
    const line = chain(name, count, { parent, at, step: [(-long * size) / count, 0] });
    return { ...line, slots: { [name]: { along: line.names, draw: drawn(own, size, place) } } };
  };
  // The point the head turns about. The head's two pictures carry the same numbers, and hair,
  // curls and wisps are measured from it, so they must change together.
  const neck = [18, -2];
  const veil = flowing('veil', parts.slice(0, 1), [24, 4], 78, 6);
  const hair = flowing('hair', parts.slice(1, 4), [12, -25], 64, 6, 'head', neck);
  const curls = flowing('curls', parts.slice(4, 7), [10, -11], 62, 6, 'head', neck);
  const wisps = flowing('wisps', parts.slice(14, 17), [10, -15], 52, 5, 'head', neck);
  const tail = flowing('tail', [...parts.slice(9, 11), parts[13]], [0, 15], 74, 7);
  const sash = flowing('sash', parts.slice(20, 21), [21, 13], 60, 5);
  // These three hang from root. The strands are joined apart because they hang from the head, and
  // their bones are listed after it.
  const { bones } = joined([veil, tail, sash]);
  const strands = joined([hair, curls, wisps]);
  // For parts that don't bend. The place is the bone's point in the art: the pearl is at [26, -3]
  // from an arm at [15, 5], hence [41, 2].
  const still = (from, to, place = [0, 0]) => drawn(parts.slice(from, to), size, place);
  const skin = ['tail', 'torso', 'head', 'arm', 'hair', 'curls', 'wisps'];
  return {
    bones: {
      heart: {},
      root: { parent: 'heart', at: [52, -2] },
      ...bones,
      torso: { parent: 'root' },
      head: { parent: 'torso', at: neck.map((each) => each * size) },
      ...strands.bones,
      arm: { parent: 'torso', at: [15 * size, 5 * size] },
      pearl: { parent: 'arm', at: [26 * size, -3 * size] },
    },
    slots: {
      aura: { bone: 'heart', draw: halo(330, 230, '#FFB8D8'), detail: 0.2 },
      ...veil.slots,
      ...hair.slots,
      ...curls.slots,
      farArm: { bone: 'arm', draw: still(7, 9, [15, 5]) },
      torso: { draw: still(11, 13) },
      ...tail.slots,
      ...wisps.slots,
      head: { draw: (ctx, frame) => (frame ? asleep : awake)(ctx), frames: 2 },
      arm: { draw: still(18, 20, [15, 5]) },
      ...sash.slots,
      pearl: { draw: still(21, 22, [41, 2]) },
    },
    animations: {
      swim: {
        length: 4,
        times: 0,
        moves: [
          breathe('root', { every: 2, rise: 12, lean: 4, swell: 0 }),
          wave(tail.names, { reach: 26, every: 2, along: 0.7, grow: 0.05 }),
          inTurn([hair, curls, wisps], 0.17, ({ names }) => wave(names, { reach: 17, every: 2, along: 1, grow: 0.1 })),
          inTurn([veil, sash], 0.3, ({ names }) => wave(names, { reach: 24, every: 2, along: 1.2, grow: 0.15 })),
          {
            torso: { turn: sine(2.5, 2, 0.2) },
            head: { turn: sine(4, 4, 0.1), frame: [0, 0, 1.4, 1, 'hold', 1.54, 0, 'hold'] },
            arm: { turn: sine(5, 2, 0.35) },
            pearl: { size: (time) => 1 + sine(0.08, 1)(time) },
          },
        ],
      },
      // She throws back her hair and lifts the pearl.
      act: {
        length: 2,
        over: 'swim',
        moves: [
          {
            head: { turn: [0, 0, 0.3, 10, 0.7, -16, 1.3, -10, 1.9, 0], frame: [0, 0, 0.3, 1, 'hold', 0.9, 0, 'hold'] },
            arm: { turn: [0, 0, 0.3, 10, 0.8, -38, 1.4, -32, 1.9, 0] },
            pearl: { size: [0.4, 1, 0.8, 1.5, 1.4, 1.4, 1.9, 1] },
          },
          course(hair.names, blow(22, 0.9, 0.5), 0.05),
        ],
      },
      hit: struck(skin, { head: { frame: [0, 0, 0.02, 1, 'hold', 0.3, 0, 'hold'] } }),
      die: {
        length: LAST,
        over: 'swim',
        moves: [
          {
            head: { frame: [0, 0, 0.02, 1, 'hold'], turn: [0, 0, 0.4, 16] },
            arm: { turn: [0, 0, 0.4, 50] },
            pearl: { y: [0, 0, 0.25, -40, 1.3, 420, 'in'], alpha: [1, 1, 1.3, 0] },
          },
        ],
      },
    },
  };
}

// ── The monkey king ──────────────────────────────────────────────────────────

const LIGHTS = /^(coin|column|ember|spark|blast|slash|strike|ring|orb|point|flare|wave|wheel|hitrect)/;

/** The cloud carries him over the swell. */
const riding = ({ length, moves, ...way }) => ({
  ...way,
  length,
  moves: [
    moves,
    {
      heart: { y: sine(15, length / 2), turn: sine(6, length, 0.2) },
      cloud: { wide: (t) => 1 + sine(0.06, length / 2, 0.1)(t) },
    },
  ],
});

/**
 * hero builds the figure and hands back what the animations need. swim is its still pose set
 * rocking on the cloud by `riding`, and the other three lie over that, so heart and cloud keep
 * moving beneath them.
 */
function monkey() {
  // The look is copied before its size is cut to 0.68, so the shared MONKEY stays as it was.
  const figure = hero({ ...MONKEY, size: MONKEY.size * 0.68 }, ({ still, skin }) => ({
    swim: riding(still(1)),
    // He whirls his staff.
    act: {
      length: 1.4,
      over: 'swim',
      moves: [
        {
          foreHand: { turn: [0, 0, 0.2, -50, 1.1, 720, 'both'] },
          heart: { y: [0, 0, 0.2, 10, 0.55, -42, 1, 6, 1.3, 0], turn: [0, 0, 0.2, -5, 0.6, 7, 1.3, 0] },
        },
      ],
    },
    hit: struck(skin),
    die: { length: LAST, over: 'swim', moves: [{ foreHand: { turn: [0, 0, 1.4, 900] } }] },
  }));
  // What only bosses cast.
  const slots = Object.entries(figure.slots).filter(([name]) => !LIGHTS.test(name));
  // Only slots are dropped; bones and animations stay. LIGHTS matches the start of a name, so a
  // slot called `pointer` would go with `point`.
  return { ...figure, slots: Object.fromEntries(slots) };
}

/**
 * Built once, when the module loads. The glow is spread in last, so it wins over one the look may
 * carry, and the shared looks are copied, not changed.
 */
export const armatures = {
  swim_golden: dragon({ ...DRAGONS.golden, glow: '#FFD95A' }),
  swim_silver: dragon({ ...DRAGONS.silver, glow: '#D8ECFF' }),
  swim_rose: octopus({ ...OCTOPUSES.rose, glow: '#FF9AD8' }),
  swim_gilded: octopus({ ...OCTOPUSES.golden, glow: '#FFE27A' }),
  swim_maiden: maiden(),
  swim_monkey: monkey(),
};
