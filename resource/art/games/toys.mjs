// Four tin toys that sleep until they are wound up: a robot, a tiger, a dragon and a golden ape.
import { beast } from '../../armatures/parts/faces.mjs';
import { shades } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  slab,
  solid,
  tube,
  vertical,
} from '../base/solid.mjs';
import { both, gem } from '../looks/motifs.mjs';

/**
 * Paints the parts of four wind-up toys, to be put together by the caller: body, shoes, arms, key,
 * spring and head, and the flame, cog, rays and stand that go with them. Parts that differ between
 * toys take a toy number, which picks coat and trim from two parallel lists. Heads are numbered by
 * frame instead: headOf packs toy and mood into one number and head unpacks it again. Each part
 * has its joint at a fixed spot, mostly 0, 0, so it can be turned or moved there without further
 * sums.
 */
const { gold, red, orange, silver, sky, leaf } = tones;
const jade = shades('#22B088');
const amber = shades('#FFB31E');

/**
 * Toys are numbered 0 to 3, and COATS, TRIMS and HEAD must keep the same order: number 2 has the
 * jade coat, the red trim and the dragon's head. A fifth toy needs an entry in all three.
 */
export const TOYS = 4;
const COATS = [sky, orange, jade, amber];
const TRIMS = [silver, red, red, tones.violet];

/**
 * Takes the path as text, unlike contour. The round caps and joins stay set on ctx afterwards, so
 * later lines in the same state get them as well.
 */
const stroke = (ctx, path, colour, width) => {
  ctx.lineCap = ctx.lineJoin = 'round';
  contour(ctx, pen(path), colour, width);
};
const rivet = (ctx, x, y) => solid(ctx, disc(x, y, 4), gold, { x, y, r: 4, rim: 1.6, edge: 0.4 });

/** A barrel of tin with a dial in its chest; the neck is at 0, -62, the feet hang at 0, 74. */
export const tin = (ctx, toy) => {
  const coat = COATS[toy];
  const shape = pen('M-54 -58Q0 -80 54 -58C72 -30 76 40 62 66Q0 90 -62 66C-76 40 -72 -30 -54 -58Z');
  solid(ctx, shape, coat, { r: 76, rim: 4, edge: 1.7 });
  for (const y of [-46, 50]) {
    // The band sags 8.5 in the middle, half the 17 of its control point. The rivets follow it
    // roughly: 8 down at the centre, about 3.8 at 38 to either side.
    tube(ctx, pen(`M-60 ${y}Q0 ${y + 17} 60 ${y}`), 9, TRIMS[toy], 2.4);
    for (const x of [-38, 0, 38]) rivet(ctx, x, y + 8 - Math.abs(x) / 9);
  }
  solid(ctx, disc(0, 8, 33), gold, { y: 8, r: 33, rim: 3.2 });
  // The dark face is 25 wide from its middle at 0, 8. A spark of radius 22 placed there leaves a
  // narrow dark ring around it.
  fillShape(ctx, disc(0, 8, 25), '#1A0A34');
  hollow(ctx, disc(0, 8, 25), 'rgba(0,0,0,.9)', 6, 0, 3);
};
/** What burns in the dial once it is wound up. */
export const spark = (ctx) => {
  // The glow reaches 46, beyond the golden ring of 33, so a burning dial also lights the tin
  // around it.
  glow(ctx, 0, 0, 46, '#FF9A2E', 0.9, 'source-over');
  fillShape(ctx, disc(0, 0, 22), vertical(ctx, -22, 22, '#FFFFFF', '#FFE45A', '#FF8A1E'));
  fillShape(ctx, pen('M4 -17L-11 3L-2 3L-6 17L11 -4L2 -4L8 -17Z'), '#C8400A');
};
export const shoe = (ctx, toy) => {
  // The ankle comes first and ends at 2, inside the shoe, which hides its lower end. The toe
  // points right, 28 out against 20 at the heel, so a left foot has to be mirrored by the caller.
  tube(ctx, pen('M0 -16L0 2'), 15, silver, 2.8);
  solid(ctx, pen('M-20 0Q-20 -12 -4 -12Q26 -12 28 8L28 14L-20 14Z'), TRIMS[toy], { x: 4, r: 22, rim: 3 });
};
/** Hangs from the shoulder at 0, 0 and ends in a cymbal. */
export const limb = (ctx, toy) => {
  // Ends at 54, behind the cymbal, whose upper edge is at 51.
  tube(ctx, pen('M0 0L0 54'), 15, COATS[toy], 3);
  // The two digits added to the rim colour are its opacity, a little over half; this works only
  // while the rim is a six-digit hex colour.
  for (const y of [14, 28, 42]) stroke(ctx, `M-7 ${y}L7 ${y}`, `${COATS[toy].rim}90`, 2.4);
  solid(ctx, disc(0, 64, 27, 13), gold, { y: 64, r: 24, rim: 3 });
  fillShape(ctx, disc(0, 62, 9, 4.5), gold.shade);
};
/** Its shaft starts at 0, 0 and runs to the right. */
export const key = (ctx) => {
  tube(ctx, pen('M-10 0L30 0'), 10, silver, 2.8);
  // The loops lie above and below the shaft, so they are placed one by one and not mirrored left
  // to right. With radius 22 and middles at 22 and -22 they just touch at the axis.
  for (const side of [-1, 1])
    placed(ctx, 44, side * 22, 0, 1, () => {
      solid(ctx, disc(0, 0, 22), gold, { r: 22, rim: 3.4, edge: 1.2 });
      fillShape(ctx, disc(0, 0, 10), gold.rim);
    });
  // Painted last, because it covers both the end of the shaft at 30 and the spot where the loops
  // touch.
  solid(ctx, slab(30, -10, 20, 20, 7), gold, { x: 40, r: 12, rim: 2.8 });
};
/** A coil 100 high that stands on 0, 0. */
export const coil = (ctx) => {
  // Seven rings, 14 apart, from -7 up to -91. Going upwards lets each ring lie over the back of
  // the one below.
  for (let i = 0; i < 7; i++) tube(ctx, disc(0, -7 - i * 14, 21, 8), 5.4, silver, 2);
};

// ── Heads: each asleep, awake and dizzy, with the neck at 0, 84 ───────────────

const MOODS = ['asleep', 'awake', 'dizzy'];
/**
 * Four toys with three moods each make twelve frames, all moods of one toy side by side.
 */
export const HEADS = TOYS * MOODS.length;
/**
 * headOf(2, 'dizzy') is 2 * 3 + 2 = 8, and head(ctx, 8) finds toy 2 and mood 2 again. The mood
 * must be one of MOODS: any other counts as -1 and lands on the frame before the toy's first.
 */
export const headOf = (toy, mood) => toy * MOODS.length + MOODS.indexOf(mood);

const robot = (ctx, mood) => {
  tube(ctx, pen('M0 -62L0 -92'), 7, silver, 2.4);
  // The bulb sits on the rod's upper end and is gold only when awake. The rod's foot at -62
  // disappears under the skull, which starts at -64.
  solid(ctx, disc(0, -98, 13), mood === 'awake' ? gold : red, { y: -98, r: 13, rim: 3 });
  // The ears begin at 66, eight units inside the skull's edge, and are painted before it so that
  // the join is hidden.
  both(ctx, () => solid(ctx, slab(66, -24, 22, 46, 9), red, { x: 77, r: 24, rim: 3.2 }));
  solid(ctx, slab(-74, -64, 148, 128, 34), silver, { r: 82, rim: 4, edge: 1.7 });
  const visor = slab(-58, -36, 116, 54, 24);
  fillShape(ctx, slab(-61, -39, 122, 60, 27), silver.rim);
  fillShape(ctx, visor, vertical(ctx, -36, 18, '#141C5E', '#2A3AA0'));
  // side differs between the two halves. Multiplying the pupil's shift by it cancels the
  // mirroring, so both eyes look the same way and do not squint.
  both(ctx, (_, side) => {
    if (mood === 'awake') {
      glow(ctx, 26, -9, 34, '#5CE8FF', 0.9, 'source-over');
      fillShape(ctx, disc(26, -9, 14, 17), '#E4FFFF');
      fillShape(ctx, disc(26 + side * 2, -7, 7, 9), '#0A5AB0');
    } else if (mood === 'asleep') stroke(ctx, 'M14 -8Q26 2 38 -8', '#6AB4E8', 5.4);
    else stroke(ctx, 'M17 -19L36 2M36 -19L17 2', '#FF7A8A', 5.4);
  });
  fillShape(ctx, slab(-36, 30, 72, 20, 8), silver.rim);
  // Five bars, 13.4 apart and 10.4 wide, run from -32 to 32 and leave 4 units of the dark mouth at
  // each end.
  for (let i = 0; i < 5; i++)
    fillShape(ctx, slab(-32 + i * 13.4, 33, 10.4, 14, 3), mood === 'awake' ? '#FFE45A' : '#8CA4C8');
  glint(ctx, -34, -54, 20, 4, -0.1);
};

/** A beast's head of another hand's making, with lids of its own. */
const animal = (look) => {
  // Built once per animal and kept, so drawing a frame does not build the face again.
  const draw = beast(look);
  return (ctx, mood) => {
    // The face is made at a third of the size, so all measures below count threefold. The scale is
    // not undone here; the caller has to save and restore ctx around a head.
    ctx.scale(3, 3);
    draw(ctx);
    // The face as drawn already has open eyes. The other moods cover them with patches in the
    // coat's colour and draw the closed or crossed lids on top.
    if (mood === 'awake') return;
    both(ctx, () => {
      fillShape(ctx, disc(10, -2.6, 8.6, 9.4), look.tone.body);
      if (mood === 'asleep') stroke(ctx, 'M4 -2Q10 4 16 -2', look.tone.rim, 2.4);
      else stroke(ctx, 'M5.6 -7L14.6 2M14.6 -7L5.6 2', look.tone.rim, 2.4);
    });
  };
};

/** Both eyes of a toy, 24 from its middle. */
const eyes = (ctx, mood, { y, iris, line, brow }) =>
  both(ctx, (_, side) =>
    placed(ctx, 24, y, 0, 1, () => {
      if (mood === 'awake') {
        fillShape(ctx, disc(0, -2, 14, 16), '#2A0E20');
        fillShape(ctx, disc(0, -1, 12, 14), '#FFFFFF');
        // The iris and pupil move with side so that both eyes glance in one direction, while the
        // white glint below is simply mirrored.
        fillShape(ctx, disc(side * 1.5, 1, 8, 10), iris);
        fillShape(ctx, disc(side * 1.5, 2, 4.6, 6), '#2A0E20');
        fillShape(ctx, disc(-4, -5, 3.6, 3.6), '#FFFFFF');
        // Its inner end is 6 lower than the outer one, which gives the wakeful face a stern look.
        stroke(ctx, 'M-14 -22L14 -28', brow, 7);
      } else if (mood === 'asleep') stroke(ctx, 'M-12 0Q0 11 12 0', line, 5);
      else stroke(ctx, 'M-10 -11L9 8M9 -11L-10 8', line, 5);
    }),
  );

const skin = { light: '#FFEBDD', body: '#FFC9A0', shade: '#EE946A', rim: '#7A3010' };
const ape = (ctx, mood) => {
  // The ears go behind the fur: they reach from 48 to 92, and the head is 76 wide there, so only
  // the outer part shows.
  both(ctx, () => {
    solid(ctx, disc(70, -2, 22, 25), amber, { x: 70, r: 24, rim: 3.6 });
    fillShape(ctx, disc(71, 0, 12, 15), skin.body);
  });
  const fur = pebble(
    [
      [-20, -78],
      [0, -92],
      [20, -78],
      [62, -50],
      [76, 8],
      [50, 62],
      [-50, 62],
      [-76, 8],
      [-62, -50],
    ],
    20,
  );
  solid(ctx, fur, amber, { r: 84, rim: 4, edge: 1.7 });
  solid(
    ctx,
    pen(
      'M0 -26C14 -44 58 -40 56 -8C58 6 52 12 48 18C54 50 28 60 0 60C-28 60 -54 50 -48 18C-52 12 -58 6 -56 -8C-58 -40 -14 -44 0 -26Z',
    ),
    skin,
    {
      y: 10,
      r: 58,
      rim: 2.6,
    },
  );
  eyes(ctx, mood, { y: -8, iris: '#C8300A', line: skin.rim, brow: amber.rim });
  both(ctx, () => fillShape(ctx, disc(5, 18, 3, 2.4), skin.rim));
  // Only the waking ape bares his teeth; asleep and dizzy share one closed mouth and differ in the
  // eyes alone.
  if (mood === 'awake') {
    fillShape(ctx, pen('M-32 30Q0 36 32 30Q28 54 0 55Q-28 54 -32 30Z'), '#8E1238');
    fillShape(ctx, pen('M-26 32Q0 37 26 32L24 39Q0 43 -24 39Z'), '#FFFFFF');
  } else stroke(ctx, 'M-22 40Q0 34 22 40', skin.rim, 4.4);
  // The golden band around his brow.
  tube(ctx, pen('M-64 -44Q0 -66 64 -44'), 12, gold, 3.2);
  // Sits at the middle of the band, which passes there at -55, halfway between its ends and its
  // control point.
  gem(ctx, 0, -56, 9, red);
};

const scales = shades('#9CE86A');
const dragon = (ctx, mood) => {
  // Tufts of the mane, one for each eleventh of a turn, starting straight up. Their roots lie
  // about 50 from the middle and are hidden by the skull, which is why mane and horns come first.
  for (let i = 0; i < 11; i++)
    placed(ctx, 0, 0, (i / 11) * TAU, 1, () =>
      solid(ctx, pen('M-24 -50C-28 -80 -10 -96 12 -116C16 -92 30 -78 22 -50Z'), i % 2 ? red : orange, {
        y: -80,
        r: 36,
        rim: 3,
      }),
    );
  both(ctx, () => {
    tube(ctx, pen('M50 -94Q76 -102 82 -126'), 10, gold, 3);
    tube(ctx, pen('M28 -48C34 -88 60 -92 56 -138'), 14, gold, 3.2);
  });
  const skull = pebble(
    [
      [-56, -64],
      [56, -64],
      [74, -6],
      [52, 40],
      [-52, 40],
      [-74, -6],
    ],
    30,
  );
  solid(ctx, skull, jade, { r: 76, rim: 4, edge: 1.7 });
  for (const y of [-56, -46]) stroke(ctx, `M-14 ${y}Q0 ${y + 8} 14 ${y}`, `${jade.rim}A0`, 3.4);
  // A broad muzzle with two nostrils, and whiskers that curl.
  both(ctx, () => tube(ctx, pen('M50 34C78 24 92 44 80 62'), 5, gold, 2.2));
  // The open jaw is painted before the muzzle, which covers its upper edge and leaves the chin
  // hanging out below.
  if (mood === 'awake') {
    solid(ctx, pen('M-44 44Q0 56 44 44Q36 78 0 78Q-36 78 -44 44Z'), scales, { y: 62, r: 34, rim: 3 });
    fillShape(ctx, pen('M-36 46Q0 56 36 46Q28 68 0 68Q-28 68 -36 46Z'), '#8E1238');
  }
  // The fangs show in every mood. Their roots also end up under the muzzle, so they have to stay
  // before it.
  both(ctx, () => fillShape(ctx, pen('M22 44L31 64L40 42Z'), '#FFFFFF'));
  solid(
    ctx,
    pen('M0 6C10 -4 32 -4 38 12C62 16 64 50 40 50Q0 58 -40 50C-64 50 -62 16 -38 12C-32 -4 -10 -4 0 6Z'),
    scales,
    {
      y: 28,
      r: 48,
      rim: 3.2,
    },
  );
  both(ctx, () => fillShape(ctx, disc(21, 15, 6, 4.4, 0.4), scales.rim));
  eyes(ctx, mood, { y: -22, iris: '#F09A0A', line: jade.rim, brow: jade.rim });
};

const HEAD = [
  robot,
  animal({ tone: orange, ears: 'round', marks: '#5A1A10', fangs: true, snout: '#FFF6E4' }),
  dragon,
  ape,
];
/**
 * Frames count from 0 to HEADS - 1; beyond that HEAD has no painter to call. The caller supplies
 * the room on ctx, as the neck belongs at 0, 84.
 */
export const head = (ctx, frame) => HEAD[Math.floor(frame / MOODS.length)](ctx, MOODS[frame % MOODS.length]);

// ── What flies about ─────────────────────────────────────────────────────────

const FIRE = pen(
  'M0 0C-36 -4 -48 -34 -32 -64C-30 -50 -22 -43 -14 -44C-24 -76 -6 -100 12 -122C9 -94 36 -78 38 -44C40 -16 26 -2 0 0Z',
);
/** A flame 122 high that stands on 0, 0 and is hottest at its foot. */
export const blaze = (ctx) => {
  glow(ctx, 0, -46, 96, '#FF7A1E', 0.7, 'source-over');
  // One outline in five sizes, from largest to smallest, all grown from the same foot at -3. The
  // gradient shrinks along with the shape, and the white core stays at the bottom.
  for (const [size, colours] of [
    [1.06, ['#8E0E1E', '#8E0E1E']],
    [1, ['#FF5A1E', '#E82A1E']],
    [0.78, ['#FFA02E', '#FF7A1E']],
    [0.54, ['#FFE45A', '#FFB52E']],
    [0.3, ['#FFFFFF', '#FFFBD0']],
  ])
    placed(ctx, 0, -3, 0, size, () => fillShape(ctx, FIRE, vertical(ctx, -120, 0, ...colours)));
};
export const cog = (ctx) => {
  // Only a path: the eight turned slabs are gathered into one shape, so solid shades and outlines
  // them together. They reach from 9 to 21, and the disc of 15 hides their inner ends.
  const teeth = (c) => {
    for (let i = 0; i < 8; i++) placed(c, 0, 0, (i / 8) * TAU, 1, slab(-4.5, -21, 9, 12, 2));
  };
  solid(ctx, teeth, gold, { r: 20, rim: 2.6 });
  solid(ctx, disc(0, 0, 15), gold, { r: 15, rim: 2.4 });
  fillShape(ctx, disc(0, 0, 5.6), gold.rim);
};
/** Seven colours in a ring of rays; a twelfth of a turn brings its shape home. */
export const rainbow = (ctx) => {
  const COLOURS = ['#FF5A6A', '#FFA03C', '#FFE45A', '#6AE87A', '#5CD8FF', '#B08CFF'];
  // Twelve rays share six colours, so opposite rays are alike. The outline repeats after a twelfth
  // of a turn, but the colours only after half a turn.
  for (let i = 0; i < 12; i++) {
    const light = ctx.createRadialGradient(0, 0, 40, 0, 0, 330);
    light.addColorStop(0, `${COLOURS[i % 6]}E0`);
    light.addColorStop(0.6, `${COLOURS[i % 6]}80`);
    light.addColorStop(1, `${COLOURS[i % 6]}00`);
    fillShape(
      ctx,
      (c) => {
        // Each ray is 0.32 radians wide and they stand about 0.52 apart, which leaves gaps of some
        // 0.2 between them.
        c.moveTo(0, 0);
        c.arc(0, 0, 330, (i / 12) * TAU - 0.16, (i / 12) * TAU + 0.16);
      },
      light,
    );
  }
  // Comes after the rays because it covers the point where all of them run together.
  glow(ctx, 0, 0, 180, '#FFFFFF', 0.9, 'source-over');
};
/** A stand with a star on its rim. */
export const stand = (ctx) => {
  // The same oval as the top, 16 lower and darker, so that the strip left showing becomes the side
  // of the stand.
  solid(ctx, disc(0, 16, 142, 30), tones.navy, { y: 16, r: 130, rim: 4 });
  solid(ctx, disc(0, 0, 142, 30), gold, { r: 130, rim: 4 });
  fillShape(ctx, disc(0, -2, 122, 23), vertical(ctx, -24, 22, '#5A6CFF', '#2430A0'));
  contour(ctx, disc(0, -2, 122, 23), gold.rim, 2.4);
  // The gems follow the curve of the front edge: the middle one is at 36, those at 50 at about 33,
  // and the outer ones at about 24.5.
  for (const x of [-96, -50, 0, 50, 96]) gem(ctx, x, 36 - Math.abs(x) ** 2 / 800, 5, x ? leaf : red);
};
