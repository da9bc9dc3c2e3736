// Three reels at a fair: the digits are ripe fruit, and a rabbit comes flying in a carrot to pull the lever.
import { createCanvas } from '@napi-rs/canvas';
import { mix, shades } from '../base/colour.mjs';
import { baseline } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { between, dice, TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  eye,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, gem, leafOf } from '../looks/motifs.mjs';

const { gold, red, leaf, orange, pearl, navy } = tones;

// ── The digits ───────────────────────────────────────────────────────────────

/** Flesh from the light to the deep side, and what is seen on it. */
const FRUIT = [
  { flesh: ['#FF9A8A', '#FF3D50', '#D0102E'], rim: '#5E0620', marks: 'seeds', mark: '#FFE27A' },
  { flesh: ['#FFD08A', '#FF962E', '#F0640A'], rim: '#6A2000', marks: 'slices', mark: '#FFE6B8' },
  { flesh: ['#FFF6A0', '#FFD92E', '#F5A90A'], rim: '#6E3A00', marks: 'spots', mark: '#E08A0C' },
  { flesh: ['#D4F78A', '#84D63A', '#3EA52A'], rim: '#0E4A1E', marks: 'pips', mark: '#123A14' },
  { flesh: ['#FFB0D8', '#FF4FA4', '#D41E80'], rim: '#5E0644', marks: 'pips', mark: '#FFFFFF' },
  { flesh: ['#A8F8E4', '#2FD3B4', '#0E9A92'], rim: '#043E4A', marks: 'slices', mark: '#DAFFF4' },
  { flesh: ['#FF8A9A', '#F0284A', '#A80C38'], rim: '#4A0420', marks: 'pips', mark: '#2A0414' },
  { flesh: ['#D8B0FF', '#9A58F4', '#6226C8'], rim: '#240A66', marks: 'spots', mark: '#E8D0FF' },
  { flesh: ['#FFF3B0', '#FFC22E', '#F08A08'], rim: '#7A2A00', marks: 'slices', mark: '#FFFFFF' },
];
/**
 * The painters share one signature so that fruitDigit can pick them by name. Turn is a random
 * number that each uses in its own way: pips and seeds tilt a little, spots grow, slices may face
 * any direction. Seeds paint in their own dark red and ignore the colour.
 */
const MARKS = {
  seeds: (ctx, x, y, turn) => fillShape(ctx, disc(x, y, 3.6, 6.4, turn * 0.3), '#A80C28'),
  pips: (ctx, x, y, turn, colour) =>
    placed(ctx, x, y, turn, 1, () => fillShape(ctx, pen('M0 -8C6 -1 5 7 0 8C-5 7 -6 -1 0 -8Z'), colour)),
  // The opacity is appended as two hex digits, here and in slices, so the mark colour in FRUIT
  // must be written with six digits. A turn of 0 gives a spot of 4 by 3, and one close to 1 nearly
  // 7 by 6.
  spots: (ctx, x, y, turn, colour) => fillShape(ctx, disc(x, y, 4 + 3 * turn, 3 + 3 * turn), `${colour}90`),
  slices: (ctx, x, y, turn, colour) =>
    placed(ctx, x, y, turn * TAU, 1, () =>
      fillShape(ctx, pen('M0 -13C7 -6 6 8 0 13C-6 8 -7 -6 0 -13Z'), `${colour}70`),
    ),
};

/** A digit of 300 by 330 around 0, 0: cut like an enamel sign, with a fruit's flesh under its gloss. */
export const fruitDigit =
  (digit, size = 318) =>
  (ctx) => {
    // Digits run from 1 to 9. There is no entry for 0, and taking undefined apart would throw.
    const { flesh, rim, marks, mark } = FRUIT[digit - 1];
    const text = String(digit);
    // The height of the baseline is worked out once here and used for the text on the two other
    // canvases as well, which is what makes outline, flesh and edges coincide.
    const line = baseline(ctx, fonts.number, size, 0);
    ctx.textAlign = 'center';
    ctx.lineJoin = 'round';
    // Strokes the digit itself, lowered by drop, and hides the module's stroke for paths inside
    // this function.
    const stroke = (colour, width, drop = 0) => {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.strokeText(text, 0, line + drop);
    };
    // The shadow is set between save and restore so that one stroke alone casts it. Otherwise each
    // of the many strokes below would add its own and the shadow would turn into a dark blot.
    ctx.save();
    castShadow(ctx, 'rgba(6,4,40,.6)', 14, 0, 8);
    stroke(rim, 44, 10);
    ctx.restore();
    // Copies stacked from the lowest upwards give the sign its thickness. The rim is 44 wide and
    // the gold 32, so 6 of the rim stays visible outside the gold; the paler lines that follow are
    // narrower again.
    for (let drop = 10; drop >= 0; drop -= 2) stroke(rim, 44, drop);
    for (let drop = 7; drop > 0; drop--) stroke(gold.shade, 32, drop);
    stroke(gold.body, 32);
    stroke('#FFF6C0', 22, -2);
    stroke(rim, 17);

    // The flesh is made on a separate canvas because source-atop paints on whatever is already
    // opaque. On ctx it would spill over the golden border and everything behind it. The origin is
    // moved to the middle, to match that of ctx.
    const cut = createCanvas(320, 400);
    const own = cut.getContext('2d');
    own.translate(160, 200);
    own.textAlign = 'center';
    // The returned height is dropped; the call is made for what it sets on this fresh context.
    baseline(own, fonts.number, size, 0);
    own.fillStyle = vertical(own, -130, 130, ...flesh);
    own.fillText(text, 0, line);
    // From here on paint lands within the digit's own pixels, so marks, edges and gloss may
    // overshoot it freely. The digit has to be filled before this line, since on an empty canvas
    // nothing would appear.
    own.globalCompositeOperation = 'source-atop';
    // The seed depends on the digit, so each has its own scatter of marks and keeps it from one
    // drawing to the next.
    const rnd = dice(digit * 7);
    // Eight rows of seven marks. Rows alternate between straight and shifted by 19, about half a
    // column: y = -130 rounds to -4 and stays, y = -93 rounds to -3 and moves left, y = 55 rounds
    // to 1 and moves right.
    for (let y = -130; y < 140; y += 37)
      for (let x = -120; x < 130; x += 39)
        MARKS[marks](
          own,
          x + between(rnd, -7, 7) + (Math.round(y / 37) % 2) * 19,
          y + between(rnd, -6, 6),
          rnd(),
          mark,
        );
    // Shade along the lower right edge, light along the upper left one.
    own.lineJoin = 'round';
    for (const [colour, width, dx, dy] of [
      [`${mix(flesh[2], rim, 0.4)}70`, 26, 9, 11],
      [`${mix(flesh[2], rim, 0.3)}90`, 12, 4, 5],
      ['#FFFFFFE0', 7, -2.5, -3.5],
    ]) {
      own.strokeStyle = colour;
      own.lineWidth = width;
      // The mask is a full sheet of colour from which the digit is cut, moved away from the edge
      // to be tinted. Laid over the flesh, it colours just the strip the moved digit fails to
      // cover. With 9 and 11 the hole moves 6.3 left and 7.7 up, which leaves shade at the lower
      // right.
      const mask = createCanvas(320, 400);
      const edge = mask.getContext('2d');
      edge.translate(160, 200);
      edge.textAlign = 'center';
      baseline(edge, fonts.number, size, 0);
      edge.fillStyle = colour;
      edge.fillRect(-160, -200, 320, 400);
      edge.globalCompositeOperation = 'destination-out';
      // Any opaque colour would do, as destination-out looks at the opacity alone.
      edge.fillStyle = '#000';
      edge.fillText(text, -dx * 0.7, line - dy * 0.7);
      // Both canvases have the same size and origin, so the mask lands pixel on pixel.
      own.drawImage(mask, -160, -200);
    }
    own.fillStyle = vertical(own, -130, 10, 'rgba(255,255,255,.48)', 'rgba(255,255,255,.08)');
    own.beginPath();
    own.moveTo(-160, -200);
    own.lineTo(160, -200);
    // The gloss ends in a wave between y = -30 and 2, walked from right to left to close the shape
    // begun along the top.
    for (let x = 160; x >= -160; x -= 8) own.lineTo(x, -14 + Math.sin(x / 52) * 16);
    own.fill();
    // The flesh arrives as a bitmap of 320 by 400. On a context that is scaled up it is stretched,
    // while the strokes around it are drawn at full sharpness.
    ctx.drawImage(cut, -160, -200);
  };

/** A reel's cell. */
const CELL = [230, 350];
/**
 * Pairs of a picture's name and its size and painter, ready for Object.fromEntries at the end. The
 * index starts at 0 and the digits at 1, hence i + 1 in both places. The digit is moved to the
 * middle of its cell, 115, 175, and narrowed slightly.
 */
const cells = Array.from({ length: 9 }, (_, i) => [
  `luckydb_qtxs_num${i + 1}`,
  { size: CELL, draw: (ctx) => placed(ctx, CELL[0] / 2, CELL[1] / 2, 0, [0.98, 1], fruitDigit(i + 1)) },
]);

// ── The rabbit and his carrot ────────────────────────────────────────────────

const fur = { light: '#FFFFFF', body: '#F4F2FF', shade: '#B9B4E6', rim: '#3A2A78' };
const coat = shades('#3C6CF0');
const INK = '#2A1450';

/**
 * Sets round caps and joins on the context and does not put them back, so lines drawn afterwards
 * in the same state are round too.
 */
const stroke = (ctx, path, colour, width) => {
  ctx.lineCap = ctx.lineJoin = 'round';
  contour(ctx, pen(path), colour, width);
};

/** Its root is at 0, 0. */
export const ear = (ctx) => {
  solid(ctx, pen('M-13 4C-24 -24 -18 -74 0 -80C18 -74 24 -24 13 4Z'), fur, { y: -38, r: 42, rim: 3 });
  fillShape(ctx, pen('M-6 -8C-12 -28 -9 -60 0 -65C9 -60 12 -28 6 -8Z'), vertical(ctx, -66, -6, '#FFC4DA', '#FF7CAC'));
};

/**
 * The position in this list is the mood that face expects. Face adds two front teeth to moods 0
 * and 1, while the last one brings its own clenched row, so reordering the list means changing
 * that test as well.
 */
const MOODS = [
  // Up to something: one eye shut.
  (ctx) => {
    eye(ctx, -17, -8, 11.5, 0.2);
    stroke(ctx, 'M7 -6Q17 -17 27 -6', INK, 5.4);
    fillShape(ctx, pen('M-19 15Q4 22 24 9Q22 33 3 34Q-15 33 -19 15Z'), '#8E1238');
    fillShape(ctx, disc(4, 31, 10, 6), '#FF7C94');
  },
  // Roaring with laughter.
  (ctx) => {
    both(ctx, () => stroke(ctx, 'M7 -4Q17 -18 28 -4', INK, 5.4));
    fillShape(ctx, pen('M-22 12Q0 18 22 12Q22 38 0 39Q-22 38 -22 12Z'), '#8E1238');
    fillShape(ctx, disc(0, 35, 12, 7), '#FF7C94');
  },
  // With all his might.
  (ctx) => {
    // The strokes meet at x = 10, towards the nose, which makes the eyes look screwed up once
    // mirrored.
    both(ctx, () => stroke(ctx, 'M27 -15L10 -7L27 1', INK, 5.4));
    solid(ctx, slab(-17, 15, 34, 14, 6), pearl, { y: 22, r: 16, rim: 3, edge: 0.4 });
    stroke(ctx, 'M-8 16L-8 28M0 16L0 28M8 16L8 28', '#8A94C8', 2);
  },
];
/** How many faces he has. */
export const FACES = MOODS.length;
/** Its neck is at 0, 42. */
export const face = (ctx, mood) => {
  const head = pebble(
    [
      [-38, -40],
      [38, -40],
      [53, 8],
      [28, 44],
      [-28, 44],
      [-53, 8],
    ],
    32,
  );
  solid(ctx, head, fur, { r: 48, rim: 3.4 });
  both(ctx, () => fillShape(ctx, disc(35, 11, 10, 6.6), '#FF8FB0B0'));
  // Eyes and mouth go on before the nose and the teeth, which have to lie over them. A mood
  // outside 0 to FACES - 1 finds no painter and throws.
  MOODS[mood](ctx);
  fillShape(ctx, disc(1, 7, 7, 5), '#E0487E');
  fillShape(ctx, disc(-1, 5, 2.6, 1.6), '#FFFFFF');
  // Two teeth with a gap of 1 between them, hanging from y = 14 into the open mouth that the mood
  // has just painted.
  if (mood < 2) {
    solid(ctx, slab(-8, 14, 8, 12, 2.5), pearl, { x: -4, y: 20, r: 6, rim: 1.6, edge: 0.3 });
    solid(ctx, slab(1, 14, 8, 12, 2.5), pearl, { x: 5, y: 20, r: 6, rim: 1.6, edge: 0.3 });
  }
  // His goggles sit on the brow.
  tube(ctx, pen('M-42 -21Q0 -38 42 -21'), 9, tones.wood, 2.4);
  both(ctx, () => {
    solid(ctx, disc(16, -31, 14.5), gold, { x: 16, y: -31, r: 14, rim: 2.8 });
    fillShape(ctx, disc(16, -31, 9.6), vertical(ctx, -41, -21, '#E4FBFF', '#5CC8FF', '#1B6CDB'));
    glint(ctx, 12, -35, 4, 2.2);
  });
};

/** From the neck at 0, -56 to the hips at 0, 0. */
export const jacket = (ctx) => {
  // The paths below have the neck at -36, and this shift brings it to -56. It is not undone here,
  // so the caller has to save and restore the context around the call.
  ctx.translate(0, -20);
  solid(ctx, pen('M-17 -36C-30 -20 -32 8 -27 22Q0 34 27 22C32 8 30 -20 17 -36Z'), coat, { r: 32, rim: 3 });
  fillShape(ctx, pen('M-8 -34L0 -14L8 -34Z'), '#FFFFFF');
  stroke(ctx, 'M0 -12L0 26', coat.rim, 2.4);
  // The buttons sit at x = 7, beside the seam at 0, so the jacket looks buttoned over.
  for (const y of [-4, 10]) gem(ctx, 7, y, 3.4, gold);
  tube(ctx, pen('M-25 20Q0 31 25 20'), 6, tones.wood, 2);
  solid(ctx, slab(-6, 20, 12, 10, 3), gold, { y: 25, r: 7, rim: 2, edge: 0.6 });
};
/** Hangs down from the shoulder at 0, 0. */
export const arm = (ctx) => {
  tube(ctx, pen('M0 0L0 36'), 14, coat, 2.6);
  // The paw reaches up to y = 34 and overlaps the end of the sleeve at 36. The golden cuff comes
  // last to cover the joint.
  solid(ctx, disc(0, 46, 12), fur, { y: 46, r: 12, rim: 2.8 });
  tube(ctx, pen('M-7 36L7 36'), 5, gold, 1.8);
};
export const foot = (ctx) => {
  tube(ctx, pen('M0 -20L0 -4'), 13, coat, 2.6);
  solid(ctx, pen('M-12 -8C2 -16 24 -10 24 0Q24 6 16 6L-10 6Q-16 2 -12 -8Z'), fur, { x: 4, r: 16, rim: 2.8 });
};
/** Flies off to the left from 0, 0. */
export const scarf = (ctx) => {
  const shape = pen('M4 -8C-20 -16 -34 4 -58 -6L-92 -14L-84 2L-96 16C-66 22 -40 20 -24 10L4 9Z');
  solid(ctx, shape, red, { x: -40, r: 44, rim: 2.8 });
  // The stripes run past the scarf's edge and are clipped to it, so they need not follow its
  // outline.
  within(ctx, shape, () => stroke(ctx, 'M-66 -10L-70 20M-78 -12L-80 18', '#FFE27A', 5));
};

/** The carrot flies to the right; the cockpit is at 0, -40. */
export const carrot = (ctx) => {
  // Outer leaves come first and the middle one last, on top. The quarter turn taken off lays the
  // tuft to the left, behind the flight. It is drawn before the body, whose end at -146 then hides
  // the roots at -136.
  for (const [turn, size] of [
    [-0.95, 1.6],
    [0.95, 1.5],
    [-0.42, 2],
    [0.42, 1.9],
    [0, 2.3],
  ])
    leafOf(ctx, -136, -1, turn - TAU / 4, size, leaf);
  const body = pen('M-146 -10C-90 -34 -30 -54 46 -50C96 -46 118 -26 118 2C118 32 92 46 42 48C-34 50 -100 26 -146 10Z');
  solid(ctx, body, orange, {
    rim: 4,
    edge: 1.6,
    fill: vertical(ctx, -52, 50, '#FFD08A', '#FF9A3C', '#F0661A', '#C4400C'),
  });
  within(ctx, body, () => {
    for (const [x, y, long] of [
      [-104, -12, 18],
      [-70, 16, 24],
      [-44, -30, 20],
      [20, 30, 30],
      [66, -34, 18],
      [-10, 8, 16],
    ]) {
      // A groove is a dark line with a pale one 3 below it, like a lit lower lip. For the first
      // entry it runs from -104 to -86 with its control point 6 lower, so it sags by 3 in the
      // middle.
      stroke(ctx, `M${x} ${y}Q${x + long / 2} ${y + 6} ${x + long} ${y}`, '#B8380C', 4);
      stroke(ctx, `M${x} ${y + 3}Q${x + long / 2} ${y + 9} ${x + long} ${y + 3}`, '#FFC88A90', 2);
    }
  });
  // The cockpit's padded edge.
  tube(ctx, pen('M-40 -42Q0 -30 42 -48'), 12, tones.wood, 3);
  glint(ctx, 70, -34, 26, 4, 0.2, 0.85);
  // The golden nose starts at x = 104 and covers the blunt end of the body at 118.
  solid(ctx, pen('M104 -30C120 -26 128 -12 128 2C128 16 120 28 104 33Q114 2 104 -30Z'), gold, {
    x: 116,
    r: 28,
    rim: 3.2,
  });
};
/** Before the carrot's flank. */
export const aerofoil = (ctx) => {
  const shape = pen('M34 -8C40 6 20 16 -4 30L-66 62Q-84 68 -82 52L-50 6Q-40 -10 -14 -12Z');
  solid(ctx, shape, coat, { x: -20, y: 20, r: 54, rim: 3.6, edge: 1.2 });
  placed(ctx, -34, 30, -0.5, 1, () => solid(ctx, star(0, 0, 15, 7), gold, { r: 14, rim: 2.2, edge: 0.7 }));
};
export const propeller = (ctx) => {
  // One blade, drawn upwards, then again with y reversed. The hub goes on last to hide where the
  // two meet.
  for (const side of [-1, 1])
    placed(ctx, 0, 0, 0, [1, side], () =>
      solid(ctx, pen('M-5 0C-12 -30 -10 -62 0 -70C12 -62 12 -30 5 0Z'), gold, { y: -36, r: 36, rim: 2.8 }),
    );
  solid(ctx, disc(0, 0, 12), red, { r: 12, rim: 2.8 });
};
/** What the eye sees of it at full speed. */
export const whirl = (ctx) => {
  // Seen from the side, the circle of the blades is a narrow oval. Its half height of 76 reaches 6
  // beyond the blade tips at 70.
  fillShape(ctx, disc(0, 0, 14, 76), 'rgba(255,240,190,.35)');
  contour(ctx, disc(0, 0, 14, 76), 'rgba(255,250,220,.7)', 3);
};
export const puff = (ctx) => {
  for (const [x, y, r] of [
    [-12, 4, 18],
    [12, 6, 16],
    [0, -8, 20],
  ])
    fillShape(ctx, disc(x, y, r), '#E8E4FF');
  fillShape(ctx, disc(-4, -10, 12), '#FFFFFF');
};

// ── The lever ────────────────────────────────────────────────────────────────

/** Stands on 0, 0; the rod comes out at 0, -52. */
export const post = (ctx) => {
  solid(ctx, slab(-52, -18, 104, 24, 10), gold, { r: 52, rim: 3.4 });
  solid(ctx, pen('M-34 -14L-26 -92Q0 -110 26 -92L34 -14Z'), navy, {
    y: -50,
    r: 50,
    rim: 3.6,
    fill: vertical(ctx, -100, -14, '#6A7CFF', '#3240B8', '#1A1E78'),
  });
  solid(ctx, slab(-9, -90, 18, 62, 9), gold, { y: -60, r: 30, rim: 2.6 });
  // The slot runs from y = -85 to -33, so the point at -52 where the rod comes out lies inside it.
  fillShape(ctx, slab(-4.5, -85, 9, 52, 4.5), '#1A0A34');
  both(ctx, () => gem(ctx, 20, -26, 4, gold));
};
/**
 * The rod rises from its pivot at 0, 0, so turning the context swings it about its lower end.
 */
export const rod = (ctx) => tube(ctx, pen('M0 0L0 -150'), 13, tones.silver, 3);
export const knob = (ctx) => {
  solid(ctx, disc(0, 0, 27), red, { r: 27, rim: 3.6, edge: 1.3 });
  glint(ctx, -9, -11, 8, 5, -0.7);
};

// ── Frames ───────────────────────────────────────────────────────────────────

export const LAMPS = [-182, 182].flatMap((y) => Array.from({ length: 7 }, (_, i) => [(i - 3) * 32, y]));
/**
 * Between border and window lie strips 34 high at top and bottom and 13 wide at the sides. The
 * lamps at y = -182 and 182 run along the middle of the high strips.
 */
const BORDER = slab(-125, -200, 250, 400, 26);
const WINDOW = slab(-112, -166, 224, 332, 12);
const frameOf =
  (metal, [top, body, deep]) =>
  (ctx) => {
    // Border and window form one path, and their opposite directions cancel out under the nonzero
    // rule that fill uses by default. WINDOW cannot be called here for that reason; its numbers
    // are repeated by hand and must change along with it.
    const hole = (c) => {
      BORDER(c);
      // The window turns the other way, so that it stays open.
      c.moveTo(-112, -154);
      c.lineTo(-112, 154);
      c.quadraticCurveTo(-112, 166, -100, 166);
      c.lineTo(100, 166);
      c.quadraticCurveTo(112, 166, 112, 154);
      c.lineTo(112, -154);
      c.quadraticCurveTo(112, -166, 100, -166);
      c.lineTo(-100, -166);
      c.quadraticCurveTo(-112, -166, -112, -154);
      c.closePath();
    };
    solid(ctx, hole, metal, { rim: 3, edge: 1.3, fill: vertical(ctx, -200, 200, top, body, deep, body, top) });
    // A dark groove behind each row of lamps, with an inner one 2 smaller all round that is shaded
    // to look sunken.
    for (const y of [-182, 182]) {
      fillShape(ctx, slab(-113, y - 12, 226, 24, 12), metal.rim);
      hollow(ctx, slab(-111, y - 10, 222, 20, 10), 'rgba(0,0,20,.8)', 5, 0, 3);
    }
    // These are the lamps unlit. The white disc of bulb has the same radius of 6.6, so a bulb
    // placed at the same point covers the dull glass completely.
    for (const [x, y] of LAMPS) {
      fillShape(ctx, disc(x, y, 8), '#3A0A1E');
      fillShape(ctx, disc(x, y, 6.6), vertical(ctx, y - 7, y + 7, '#E8A868', '#8E4A26'));
      glint(ctx, x - 2, y - 2.6, 2.2, 1.4, -0.6, 0.8);
    }
    contour(ctx, WINDOW, metal.rim, 3);
  };
export const golden = frameOf(gold, ['#FFE88A', '#FFC22E', '#E0860A']);
export const burning = frameOf(red, ['#FF9A7A', '#F8304A', '#A80C30']);
/** The drum behind the digits. */
export const drum = (ctx) =>
  fillShape(ctx, WINDOW, vertical(ctx, -166, 166, '#060824', '#2A2E86', '#5A62D8', '#2A2E86', '#060824'));
/** Curved glass before them. */
export const glass = (ctx) => {
  // Dark at both ends and clear in the middle, which rounds the drum without dimming the digit in
  // its centre.
  fillShape(
    ctx,
    WINDOW,
    vertical(ctx, -166, 166, '#04062AC8', '#04062A20', '#04062A00', '#04062A00', '#04062A20', '#04062AC8'),
  );
  within(ctx, WINDOW, () => {
    fillShape(ctx, pen('M-112 -166L-30 -166L-96 166L-112 166Z'), 'rgba(255,255,255,.1)');
    fillShape(ctx, pen('M-14 -166L10 -166L-56 166L-80 166Z'), 'rgba(255,255,255,.08)');
  });
};
export const bulb = (colour) => (ctx) => {
  glow(ctx, 0, 0, 19, colour, 1, 'source-over');
  fillShape(ctx, disc(0, 0, 6.6), '#FFFFFF');
  // The tinted disc is smaller and moved slightly down and to the right, so the white one shows as
  // a crescent at the upper left.
  fillShape(ctx, disc(0.6, 1, 5), mix(colour, '#FFFFFF', 0.55));
};

/** The box that adds up: 600 wide, calm in its middle. */
export const scoreBox = (ctx) => {
  const shape = pen(
    'M-236 -66L236 -66Q262 -66 270 -42L290 0L270 42Q262 66 236 66L-236 66Q-262 66 -270 42L-290 0L-270 -42Q-262 -66 -236 -66Z',
  );
  // Save and restore confine the shadow to the first fill; the layers after it are painted without
  // one.
  ctx.save();
  castShadow(ctx, 'rgba(4,2,40,.6)', 14, 0, 8);
  fillShape(ctx, shape, gold.rim);
  ctx.restore();
  fillShape(ctx, shape, vertical(ctx, -66, 66, '#5A6CFF', '#2A34B4', '#161A70'));
  tube(ctx, shape, 12, gold, 3.2);
  const field = slab(-222, -48, 444, 96, 26);
  fillShape(ctx, field, vertical(ctx, -48, 48, '#0A0C3E', '#1C2280', '#12165A'));
  hollow(ctx, field, 'rgba(0,0,24,.9)', 12, 0, 6);
  // A dark line of 5 with a light one of 2 over it leaves 1.5 of the dark on either side.
  contour(ctx, field, gold.rim, 5);
  contour(ctx, field, gold.light, 2);
  both(ctx, () => {
    solid(ctx, star(250, 0, 22, 11), gold, { x: 250, r: 20, rim: 2.8 });
    gem(ctx, 250, 0, 5, red);
  });
  glint(ctx, -180, -66, 46, 3, 0, 0.9);
};
export const carrotSign = (ctx) =>
  placed(ctx, 0, 0, 0, 1, () => {
    // The upright leaf comes last of the three, in front of the slanted ones, and the root painted
    // after them covers their lower ends.
    for (const turn of [-0.6, 0.6, 0]) leafOf(ctx, 0, -16, turn, 1.3, leaf);
    solid(ctx, pen('M-17 -18Q0 -28 17 -18C20 0 10 26 0 36C-10 26 -20 0 -17 -18Z'), orange, { r: 24, rim: 3 });
    stroke(ctx, 'M-12 -6L-2 -4M12 4L2 6M-7 14L1 16', '#B8380C', 2.6);
  });

export const pictures = Object.fromEntries(cells);
