// Grounds of the holidays' tasks and exchange: six moods of the year that their many dresses share. Words stand on them in white.
import { fade, mix } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { between, dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, radial, slab, solid, tube, vertical, within } from '../base/solid.mjs';
import { pagoda } from './buildings.mjs';
import { blossom, cloud, lantern, leafOf, lotus, maple } from './motifs.mjs';

/**
 * The moods draw in these units from the upper left corner. Much is placed by W and H, but many
 * positions are plain numbers that fit this size only.
 */
const [W, H] = [876, 454];
const { gold, leaf, wood, teal, pearl } = tones;

/** A soft line of hills or waves across the whole width. */
const range = (ctx, y, rise, long, shift, [top, bottom]) =>
  fillShape(
    ctx,
    (c) => {
      c.moveTo(0, H);
      // The width is 73 steps of 12, so the last point falls exactly on the right edge. The two
      // sines weigh 0.6 and 0.4, so the line never leaves y by more than `rise`, and the gradient
      // can begin at y - rise.
      for (let x = 0; x <= W; x += 12)
        c.lineTo(
          x,
          y - rise * (Math.sin((x / long + shift) * TAU) * 0.6 + Math.sin((x / long) * 2.3 + shift * 9) * 0.4),
        );
      c.lineTo(W, H);
    },
    vertical(ctx, y - rise, H, top, bottom),
  );
/** Small things in the air: more and larger towards the sides, for the middle belongs to the words. */
const drifting = (ctx, count, seed, draw, [least, most]) => {
  // One generator serves all the things in turn, so an added or moved roll changes everything
  // placed after it.
  const rnd = dice(seed);
  for (let i = 0; i < count; i++) {
    // The power draws the things to the edges: a roll of 0.5 becomes 0.27 and lands about 103
    // units from the side, not 193. At most it reaches 385, which keeps a strip of 105 in the
    // middle free.
    const side = rnd() ** 1.9 * W * 0.44;
    const [x, y, size, turn] = [
      i % 2 ? W - side : side,
      between(rnd, 10, H - 30),
      between(rnd, least, most),
      rnd() * TAU,
    ];
    // Strength falls from 0.85 at the edge to 0.25 at the innermost place; the thing 103 units in
    // gets about 0.69.
    ctx.globalAlpha = 0.25 + 0.6 * (1 - side / (W * 0.44));
    placed(ctx, x, y, turn, size, () => draw(ctx, i));
  }
  // Without this, whatever is painted next, such as the calming layer of the ground, would take on
  // the faintness of the last thing.
  ctx.globalAlpha = 1;
};
/** A branch comes in from an upper corner. */
const branch = (ctx, side, ends) =>
  placed(ctx, side > 0 ? W : 0, 0, 0, [-side, 1], () => {
    // Drawn for the upper left corner, starting 10 units outside it so that no cut end shows. The
    // right side gets it mirrored.
    tube(ctx, pen('M-10 50C40 44 80 62 150 34M58 50C80 76 104 84 128 84'), 8, wood, 2);
    for (const [x, y, size, turn] of [
      [152, 33, 0.62, 0.2],
      [110, 50, 0.86, 1],
      [130, 84, 0.56, 2],
      [70, 38, 0.74, 0.6],
      [26, 62, 0.94, 1.7],
      [18, 22, 0.6, 0.4],
    ])
      placed(ctx, x, y, turn, size, () => ends(ctx));
  });
const firework = (ctx, x, y, r, colour) => {
  glow(ctx, x, y, r, colour, 0.5, 'source-over');
  for (let i = 0; i < 16; i++)
    placed(ctx, x, y, (i / 16) * TAU, 1, () => {
      // Each spoke is a wedge with its point inwards, from 0.3 to 0.84 of the radius, with a dot
      // beyond it. Its width does not follow the radius, so small fireworks look denser.
      fillShape(ctx, pen(`M${r * 0.3} 0L${r * 0.84} -1.9L${r * 0.84} 1.9Z`), fade(colour, 0.75));
      fillShape(ctx, disc(r * 0.9, 0, i % 2 ? 3.4 : 2), '#FFF6D0');
    });
};
const fir = (ctx, x, y, size, colour) =>
  placed(ctx, x, y, 0, size, () => {
    // The tiers go from top to bottom, so each covers the lower part of the one above, snow
    // included. The tree's foot is near 0, which makes the given y its place on the ground.
    for (const [top, half, low] of [
      [-96, 22, -56],
      [-74, 32, -26],
      [-50, 42, 4],
    ]) {
      fillShape(ctx, pen(`M0 ${top}L${half} ${low}Q0 ${low + 9} ${-half} ${low}Z`), colour);
      // The snow reaches halfway down its tier: from -96 to -76 at the sides of the first, which
      // ends at -56.
      fillShape(
        ctx,
        pen(
          `M0 ${top}L${half * 0.5} ${top + (low - top) * 0.5}Q0 ${top + 15} ${-half * 0.5} ${top + (low - top) * 0.5}Z`,
        ),
        '#E8F6FF',
      );
    }
  });
/** Strands that hang into the water's air. */
const willow = (ctx) => {
  for (const [x, long] of [
    [8, 150],
    [34, 108],
    [62, 128],
    [92, 74],
    [120, 44],
  ]) {
    contour(ctx, pen(`M${x} -6Q${x + 8} ${long * 0.5} ${x + 3} ${long}`), leaf.rim, 4);
    // Leaves sit every 15 units on alternating sides and shrink towards the tip. A strand of 44
    // carries three, at 6, 21 and 36; the shift in x roughly follows the strand's bend.
    for (let y = 6, side = 1; y < long; y += 15, side = -side)
      leafOf(ctx, x + 8 * (y / long), y, Math.PI - side * 0.85, 0.66 - (y / long) * 0.22, side > 0 ? leaf : teal);
  }
};
const snowman = (ctx) => {
  // The head comes second and overlaps the body by 9 units; the scarf has to follow both, since it
  // covers the seam.
  for (const [y, r] of [
    [0, 27],
    [-37, 19],
  ])
    solid(ctx, disc(0, y, r), tones.pearl, { y, r, rim: 2 });
  solid(ctx, pen('M-18 -26Q0 -17 18 -26L19 -18Q0 -9 -19 -18ZM8 -16L18 -15L17 6L8 6Z'), tones.red, {
    y: -20,
    r: 18,
    rim: 1.8,
  });
  for (const x of [-7, 7]) fillShape(ctx, disc(x, -41, 2.6), '#1B1038');
  solid(ctx, pen('M-1 -38L17 -33L-1 -31Z'), tones.orange, { x: 7, y: -34, r: 9, rim: 1.4 });
  for (const y of [-4, 8]) fillShape(ctx, disc(0, y, 2.8), tones.navy.rim);
  solid(ctx, pen('M-21 -52L21 -52L21 -57L13 -57L11 -76L-11 -76L-13 -57L-21 -57Z'), tones.navy, {
    y: -64,
    r: 18,
    rim: 2,
  });
  fillShape(ctx, slab(-12, -62, 24, 6, 1), tones.red.body);
};
const frost = (ctx) =>
  contour(
    ctx,
    (c) => {
      // The six arms are gathered into one path and stroked once. A canvas path keeps its points
      // where the transform put them when they were added, so turning each arm while building is
      // enough.
      for (let i = 0; i < 6; i++)
        placed(c, 0, 0, (i / 6) * TAU, 1, () => {
          c.moveTo(0, 0);
          c.lineTo(0, -20);
          c.moveTo(-7, -18);
          c.lineTo(0, -11);
          c.lineTo(7, -18);
        });
    },
    '#FFFFFF',
    3,
  );
/** Snow that lies on the upper edge, with ice hanging from it. */
const eaves = (ctx) => {
  for (let i = 0; i < 24; i++) {
    // As 29 and 24 share no divisor, the 24 lengths from 12 to 35 each occur once and look random:
    // 12, 17, 22, 27, 32, 13 and so on.
    const [x, long] = [i * 38 + 8, 12 + ((i * 29) % 24)];
    fillShape(
      ctx,
      pen(`M${x - 6} 6L${x + 6} 6L${x} ${10 + long}Z`),
      vertical(ctx, 4, 10 + long, '#FFFFFF', '#A8DCFF90'),
    );
  }
  // The snow follows the ice so that it covers the roots of the icicles.
  fillShape(
    ctx,
    (c) => {
      c.moveTo(0, 0);
      // Twelve arcs of 73 make exactly 876, so the snow closes flush with the right corner.
      for (let x = 0; x < W; x += 73) c.quadraticCurveTo(x + 36, 20 + ((x * 7) % 11), x + 73, 7);
      c.lineTo(W, 0);
    },
    vertical(ctx, 0, 18, '#FFFFFF', '#D8F0FF'),
  );
};
/**
 * The leaf is drawn nearly round and pressed to 0.36 of its height, so that it seems to lie on the
 * water.
 */
const pad = (ctx, x, y, size) =>
  placed(ctx, x, y, 0, [size, size * 0.36], () => {
    // Beginning at the middle and closing back to it from the rim leaves the notch of the leaf
    // open.
    fillShape(ctx, pen('M0 0L62 -22C74 40 30 72 -10 70C-60 68 -78 20 -62 -20C-48 -58 30 -66 54 -40Z'), '#1D9A78');
    contour(ctx, pen('M0 0L-50 -20M0 0L-46 36M0 0L6 62M0 0L44 36M0 0L4 -50'), '#6FE0B0A0', 4);
  });
const towers = (ctx, list, colour) => {
  // Half strength makes the towers look distant; saving and restoring keeps it from what is drawn
  // after them.
  ctx.save();
  ctx.globalAlpha = 0.5;
  for (const [x, y, size, storeys] of list)
    placed(ctx, x, y, 0, size, () => pagoda(ctx, storeys, colour, { ...colour, body: colour.light }));
  ctx.restore();
};
const TALL = [
  [62, 60],
  [48, 50],
  [36, 44],
];

/** Each with its air from top to bottom, the place of its light, and what stands in it. */
const MOODS = {
  snow: {
    air: ['#123A86', '#2566BC', '#6FB4EC'],
    light: [W * 0.82, 60, 240, '#CFEFFF'],
    draw(ctx) {
      range(ctx, 372, 26, 620, 0.1, ['#8CC8F4', '#5FA4E0']);
      for (const [x, y, size] of [
        [48, 392, 1],
        [112, 402, 0.7],
        [828, 388, 1.06],
        [764, 404, 0.72],
        [700, 398, 0.5],
      ])
        fir(ctx, x, y, size, '#1F6E9C');
      // The near hill follows the firs, so its snow lies in front of their feet.
      range(ctx, 414, 14, 480, 0.55, ['#FFFFFF', '#BFE2FA']);
      placed(ctx, 184, 412, 0, 0.94, snowman);
      eaves(ctx);
      // Every third flake is a crystal, 14 of the 40; the others are plain dots.
      drifting(ctx, 40, 4, (c, i) => (i % 3 ? fillShape(c, disc(0, 0, 9), '#FFFFFF') : frost(c)), [0.26, 0.7]);
    },
  },
  feast: {
    air: ['#6A0A30', '#B01C3C', '#E8503C'],
    light: [W / 2, H + 20, 420, '#FFB84A'],
    draw(ctx) {
      firework(ctx, 196, 84, 66, '#FFC83C');
      firework(ctx, 690, 64, 56, '#FF9AB0');
      firework(ctx, 604, 152, 34, '#FFD88A');
      range(ctx, 396, 14, 500, 0.3, ['#8C1030', '#5E0826']);
      towers(
        ctx,
        [
          [92, 432, 0.62, TALL],
          [790, 436, 0.7, TALL],
          [690, 440, 0.42, TALL],
        ],
        tones.red,
      );
      // Painted after the towers to hide where they stand.
      range(ctx, 432, 7, 380, 0.7, ['#5E0826', '#45061E']);
      for (const [x, y, size] of [
        [40, 76, 1.2],
        [102, 46, 0.84],
        [836, 80, 1.2],
        [774, 48, 0.84],
      ]) {
        // The cord ends 20 above the lantern's middle, whatever the lantern's size.
        contour(ctx, pen(`M${x} 0L${x} ${y - 20}`), gold.shade, 3);
        glow(ctx, x, y, 70 * size, '#FFB02E', 0.6, 'source-over');
        placed(ctx, x, y, 0, size, () => lantern(ctx));
      }
    },
  },
  heavens: {
    air: ['#1E1666', '#4A34B4', '#B084F0'],
    light: [W / 2, 230, 420, '#FFB8E8'],
    draw(ctx) {
      // Nine beams fan out from one point, 0.34 radians apart and up to 1.36 to each side. They
      // widen from 18 to 88 while they fade out.
      for (let i = -4; i <= 4; i++)
        placed(ctx, W / 2, 330, i * 0.34, 1, () =>
          fillShape(ctx, pen('M-9 0L9 0L44 -460L-44 -460Z'), vertical(ctx, -460, 0, '#FFD6F600', '#FFD6F638')),
        );
      towers(
        ctx,
        [
          [150, 424, 0.62, TALL],
          [726, 424, 0.62, TALL],
          [W / 2, 438, 0.86, TALL],
        ],
        tones.violet,
      );
      // The fourth value only mirrors the cloud. The row lies over the feet of the towers, so it
      // has to come after them.
      for (const [x, y, size, turn] of [
        [30, 424, 2.5, 1],
        [160, 444, 2.1, -1],
        [310, 452, 1.8, 1],
        [W / 2 + 40, 458, 2, -1],
        [600, 450, 1.9, 1],
        [722, 442, 2.2, -1],
        [850, 422, 2.6, 1],
        [26, 62, 1.1, 1],
        [842, 44, 1.2, -1],
      ])
        placed(ctx, x, y, 0, [turn, 1], () => cloud(ctx, { ...pearl, shade: '#C8A8F4', rim: '#6A4AC0' }, size));
    },
  },
  spring: {
    air: ['#0B5A5C', '#1F8F78', '#8CD68A'],
    light: [150, 40, 300, '#F4FFF0'],
    draw(ctx) {
      range(ctx, 356, 30, 700, 0.2, ['#5CB884', '#2C8C66']);
      range(ctx, 396, 20, 460, 0.62, ['#46B06A', '#1C7A54']);
      range(ctx, 430, 9, 380, 0.1, ['#7CD66A', '#2E9A56']);
      // One number gives place, height, turn and colour: 26 stands at 430, 74 at 418. The three on
      // the left leave a rest when divided by 4 and are coral; those on the right divide evenly
      // and are orange.
      for (const x of [26, 74, 122, 752, 800, 848])
        placed(ctx, x, 434 - (x % 5) * 4, x, 0.42, () => blossom(ctx, x % 4 ? tones.coral : tones.orange));
      for (const side of [-1, 1]) branch(ctx, side, blossom);
      drifting(ctx, 22, 9, (c) => fillShape(c, pen('M0 -12C10 -8 10 8 0 14C-8 8 -8 -8 0 -12Z'), '#FFC4D4'), [0.5, 1]);
    },
  },
  summer: {
    air: ['#064A72', '#0E86A0', '#58D0BE'],
    light: [W * 0.7, 20, 320, '#F0FFFF'],
    draw(ctx) {
      // Ripples in lower rows are wider, 44 to 80, which brings them nearer to the eye. The
      // remainder wraps them round the width, so rows do not line up.
      for (let row = 0; row < 5; row++)
        for (let i = 0; i < 7; i++)
          fillShape(
            ctx,
            disc(((i * 151 + row * 67) % W) + 10, 330 + row * 26, 44 + row * 9, 2.4),
            'rgba(220,255,240,.2)',
          );
      for (const [x, y, size] of [
        [70, 392, 0.9],
        [190, 424, 1.1],
        [12, 436, 1.3],
        [806, 388, 0.9],
        [688, 426, 1.1],
        [872, 436, 1.3],
        [300, 446, 0.7],
        [580, 446, 0.7],
      ])
        pad(ctx, x, y, size);
      for (const [x, y, size] of [
        [96, 372, 1.15],
        [30, 404, 0.8],
        [786, 370, 1.2],
        [848, 406, 0.8],
      ])
        placed(ctx, x, y, 0, 1, () => lotus(ctx, tones.coral, size));
      for (const side of [-1, 1]) placed(ctx, side > 0 ? W : 0, 0, 0, [-side, 1], willow);
    },
  },
  autumn: {
    air: ['#3A1650', '#96324E', '#F09A48'],
    light: [W * 0.76, 110, 260, '#FFE9A8'],
    draw(ctx) {
      // The disc repeats the place given in `light`, so both must move together. Its gradient is
      // centred a little up and to the left, which leaves the lower right side darker.
      fillShape(ctx, disc(W * 0.76, 110, 74), radial(ctx, W * 0.75, 98, 100, '#FFFDE8', '#FFF0B8', '#F8C868'));
      range(ctx, 364, 28, 640, 0.45, ['#B04A48', '#7A2A48']);
      range(ctx, 402, 18, 470, 0.05, ['#8C3040', '#561C3C']);
      range(ctx, 434, 8, 350, 0.5, ['#5E1C38', '#3A1030']);
      for (const side of [-1, 1]) branch(ctx, side, maple);
      drifting(ctx, 18, 15, maple, [0.26, 0.6]);
    },
  },
};

/**
 * The order is air, light, scenery and then a veil, strongest in the middle and gone at half the
 * width, so it dims the scenery too.
 */
const ground = ({ air, light: [x, y, r, colour], draw }) => ({
  size: [W, H],
  draw(ctx) {
    // The moods paint beyond the picture, and this clip cuts them off at the round corners; the
    // slabs inside can therefore be square.
    within(ctx, slab(0, 0, W, H, 18), () => {
      fillShape(ctx, slab(0, 0, W, H, 0), vertical(ctx, 0, H, ...air));
      glow(ctx, x, y, r, colour, 0.7, 'source-over');
      draw(ctx);
      // The middle grows calm again, where the list lies.
      fillShape(
        ctx,
        slab(0, 0, W, H, 0),
        radial(
          ctx,
          W / 2,
          H * 0.52,
          W * 0.5,
          fade(mix(air[0], air[1], 0.7), 0.34),
          fade(air[1], 0.22),
          fade(air[1], 0),
        ),
      );
    });
  },
});

/** Which dresses of the tasks and of the exchange wear which mood. */
const WORN = {
  snow: [1, 2],
  feast: [3, 5, 6, 16],
  heavens: [4, 9, 11],
  spring: [7, 8, 10],
  summer: [12, 13],
  autumn: [14],
};
/**
 * The names only point to the mood's ground, so it is described once: snow gives hytasl_bg1,
 * hyex_bg1, hytasl_bg2 and hyex_bg2. A dress listed under two moods would end up with the later
 * one.
 */
const like = (mood) => [
  ...WORN[mood]
    .flatMap((dress) => [`hytasl_bg${dress}`, `hyex_bg${dress}`])
    .map((name) => [name, { like: `holiday_${mood}` }]),
];

/**
 * The moods in WORN must be keys of MOODS too, or their dresses would point to a ground that is
 * not made here.
 */
export const pictures = {
  ...Object.fromEntries(Object.entries(MOODS).map(([mood, own]) => [`holiday_${mood}`, ground(own)])),
  ...Object.fromEntries(Object.keys(WORN).flatMap(like)),
};
