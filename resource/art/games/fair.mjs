// The fair at night behind the reels: its sky, its big wheel, its tents and its strings of lamps.
import { fade, mix } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { between, dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, radial, slab, solid, star, tube, vertical } from '../base/solid.mjs';
import { around, line } from '../looks/motifs.mjs';

/**
 * Paints the parts of a night scene, one function to a part, straight onto the canvas context that
 * is passed in. Wide pieces such as the sky, the stars and the strings use stage coordinates with
 * 0, 0 in the middle, while the wheel, a cabin or a scrap of confetti is drawn around its own 0,
 * 0. Where a function takes a frame, that number picks a colour set by index. The lamp places are
 * worked out once, when the module loads, and the dark and the lit lamps both read them, so the
 * two pictures line up.
 */
const { gold, red } = tones;
export const [WIDE, HIGH] = [1680, 1120];
/**
 * Left, top, right and bottom: -840, -560, 840, 560.
 */
export const STAGE = [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2];
const NIGHT = '#0C0E3C';

/** Night, alarm, dawn and storm: from the top down, and the light behind the reels. */
const SKIES = [
  [['#070828', '#141A66', '#3A3CB0', '#6A4CC0'], '#6A8CFF'],
  [['#1C0210', '#6E0A24', '#D02436', '#FF7A3A'], '#FFB04A'],
  [['#2A4AC8', '#8A6AE0', '#FF9AA8', '#FFE29A'], '#FFFBD0'],
  [['#04040E', '#1A1440', '#3E2A78', '#5A4A9A'], '#B89CFF'],
];
/**
 * The frame has to be 0 to 3; any other number finds no entry, and unpacking it throws.
 */
export const sky = (ctx, frame) => {
  const [colours, light] = SKIES[frame];
  fillShape(ctx, slab(STAGE[0], STAGE[1], WIDE, HIGH, 0), vertical(ctx, -420, 400, ...colours));
  // Stretched 1.5 times sideways, the round glow of 440 becomes an oval that reaches 660 to each
  // side.
  placed(ctx, 0, 0, 0, [1.5, 1], () => glow(ctx, 0, 0, 440, light, 0.75, 'source-over'));
};
export const stars = (ctx) => {
  const rnd = dice(4);
  // Each star takes four numbers in turn: x, y, radius and opacity. One more draw inside the loop
  // would shift the values of the stars that follow.
  for (let i = 0; i < 70; i++)
    fillShape(
      ctx,
      disc(between(rnd, -820, 820), between(rnd, -540, 60), between(rnd, 1.4, 3.6)),
      fade('#FFFFFF', between(rnd, 0.4, 1)),
    );
};

/** Twelve rays, so that a twelfth of a turn brings them home. */
export const rays = (ctx) => {
  const light = radial(ctx, 0, 0, 900, '#FFFFFF48', '#FFFFFF24', '#FFFFFF00');
  // A ray is 0.24 radians wide and the next one starts 0.52 further round, so the gaps are
  // slightly wider than the rays.
  for (let i = 0; i < 12; i++)
    fillShape(
      ctx,
      (c) => {
        // Starting in the middle makes the arc a wedge: the canvas joins this point to the arc's
        // start, and the fill closes the other side.
        c.moveTo(0, 0);
        c.arc(0, 0, 900, (i / 12) * TAU - 0.12, (i / 12) * TAU + 0.12);
      },
      light,
    );
};

const IRON = { light: '#8C9CFF', body: '#4450C4', shade: '#262C86', rim: '#0E1048' };
export const CABINS = 8;
export const RADIUS = 236;
export const bigWheel = (ctx) => {
  for (const r of [RADIUS, RADIUS * 0.62]) tube(ctx, disc(0, 0, r), 9, IRON, 2.6);
  around(ctx, CABINS, () => {
    tube(ctx, pen(`M0 0L0 ${-RADIUS}`), 7, IRON, 2.2);
    // The two struts fork from the inner ring, 146 out, to the outer one. Their ends lie about 21
    // degrees off the spoke, so with eight spokes 45 degrees apart the struts of neighbours almost
    // meet at the rim.
    tube(ctx, pen(`M0 ${-RADIUS * 0.62}L${RADIUS * 0.36} ${-RADIUS * 0.93}`), 4, IRON, 1.6);
    tube(ctx, pen(`M0 ${-RADIUS * 0.62}L${-RADIUS * 0.36} ${-RADIUS * 0.93}`), 4, IRON, 1.6);
  });
  // 24 lamps make three to a cabin, so every third one sits on a spoke. The even count also keeps
  // the two colours alternating where the circle closes.
  around(ctx, 24, (_, i) => {
    glow(ctx, 0, -RADIUS, 15, i % 2 ? '#FFD24A' : '#FF7AC8', 0.9, 'source-over');
    fillShape(ctx, disc(0, -RADIUS, 4.4), '#FFFFFF');
  });
  // The hub comes last because it hides the middle, where the spokes run together.
  solid(ctx, disc(0, 0, 34), gold, { r: 34, rim: 3.4 });
  solid(ctx, star(0, 0, 22, 10), red, { r: 20, rim: 2.4 });
};
export const legs = (ctx) => {
  // At 330 down, the feet stand 94 below the lowest point of the outer ring.
  for (const side of [-1, 1]) tube(ctx, pen(`M0 0L${side * 128} 330`), 17, IRON, 3);
};
/** Hangs from 0, 0. */
export const cabin = (ctx, frame) => {
  const tone = [tones.coral, tones.teal, gold, tones.violet][frame];
  tube(ctx, pen('M0 0L0 14'), 4, IRON, 1.6);
  solid(ctx, pen('M-30 32L30 32L24 58Q0 68 -24 58Z'), tone, { y: 46, r: 30, rim: 3 });
  fillShape(ctx, slab(-22, 20, 44, 13, 2), '#FFE9A0');
  // Painted after the rod and the window, the roof covers the rod's lower end and the window's
  // upper edge.
  solid(ctx, pen('M-34 22Q0 -4 34 22Z'), tone, { y: 14, r: 30, rim: 3 });
};

const tent = (ctx, x, y, size, [light, deep]) =>
  placed(ctx, x, y, 0, size, () => {
    const roof = pen('M0 -190Q-30 -110 -130 -84L130 -84Q30 -110 0 -190Z');
    const wall = pen('M-112 -84L112 -84L120 40L-120 40Z');
    solid(
      ctx,
      wall,
      { light, body: light, shade: deep, rim: NIGHT },
      { rim: 3.4, fill: vertical(ctx, -84, 40, light, deep) },
    );
    // The stripes step 56 along the top but 60 along the foot, because the wall widens from 112 to
    // 120 on each side.
    for (let i = 0; i < 4; i++)
      fillShape(
        ctx,
        pen(`M${-98 + i * 56} -84L${-70 + i * 56} -84L${-75 + i * 60} 40L${-105 + i * 60} 40Z`),
        fade('#FFF0D8', 0.32),
      );
    fillShape(ctx, pen('M-24 40L-18 -30Q0 -52 18 -30L24 40Z'), '#FFD878');
    solid(ctx, roof, { light, body: light, shade: deep, rim: NIGHT }, { y: -120, r: 90, rim: 3.4 });
    for (const side of [-1, 1])
      fillShape(
        ctx,
        pen(`M0 -188Q${side * 20} -110 ${side * 62} -85L${side * 24} -85Q${side * 6} -116 0 -188Z`),
        fade('#FFF0D8', 0.4),
      );
    // Nine scallops of radius 15, set 30 apart, just touch and cover the join between roof and
    // wall at -84.
    for (let i = 0; i < 9; i++)
      solid(
        ctx,
        disc(-120 + i * 30, -82, 15, 13),
        { light, body: i % 2 ? light : '#E8D8E8', shade: deep, rim: NIGHT },
        {
          x: -120 + i * 30,
          y: -82,
          r: 14,
          rim: 2.4,
          edge: 0.7,
        },
      );
    solid(ctx, pen('M0 -222L44 -208L0 -194Z'), gold, { x: 14, y: -208, r: 18, rim: 2.4 });
    tube(ctx, pen('M0 -186L0 -224'), 4, gold, 1.6);
  });
/** Tents along the foot of the stage; they stand on 0, 0. */
export const tents = (ctx) => {
  tent(ctx, -640, -40, 1.06, ['#5A4CC8', '#241C70']);
  tent(ctx, 640, -46, 1.12, ['#5A4CC8', '#241C70']);
  tent(ctx, -430, -6, 0.84, ['#A8469E', '#4A1668']);
  tent(ctx, 390, -4, 0.8, ['#3C74D4', '#182A7C']);
  // The ground goes over the tents and hides their lower edges: the first one ends at -40 + 40 *
  // 1.06 = 2.4, below the crest there.
  fillShape(
    ctx,
    pen('M-840 0Q-400 -46 0 -24Q420 -50 840 -4L840 280L-840 280Z'),
    vertical(ctx, -40, 130, '#2C2A86', NIGHT),
  );
  // This repeats the upper edge of the ground shape, so a change to one curve belongs in the other
  // too.
  contour(ctx, pen('M-840 0Q-400 -46 0 -24Q420 -50 840 -4'), mix('#2C2A86', '#9CA8FF', 0.4), 4);
};

const BULBS = ['#FFD24A', '#FF7AC8', '#6AE8FF', '#9CFF7A'];
/** Where the lamps hang on two strings that cross above the stage. */
const HUNG = [-1, 1].flatMap((side) =>
  Array.from({ length: 15 }, (_, i) => {
    // Half steps keep lamps off both ends of a string: t runs from 1/30 to 29/30.
    const t = (i + 0.5) / 15;
    // The sine makes the string sag and the square term lifts it towards the middle. For i = 7, t
    // is 0.5 and the right lamp hangs at about 430, -169. The index starts again at 0 on the
    // second side, which mirrors the colours.
    return [side * (840 - 820 * t), -250 - 70 * t * t + 130 * Math.sin(t * Math.PI * 0.9) - 30, i];
  }),
);
export const strings = (ctx) => {
  for (const side of [0, 1]) {
    // Relies on HUNG holding the 15 left lamps first and then the 15 right ones; the extra point
    // brings both strings together in the middle.
    const string = [...HUNG.slice(side * 15, side * 15 + 15), [0, -392]];
    contour(ctx, line(...string.map(([x, y]) => [x, y - 12])), NIGHT, 5);
  }
  for (const [x, y, i] of HUNG) {
    fillShape(ctx, slab(x - 5, y - 14, 10, 10, 3), NIGHT);
    fillShape(ctx, disc(x, y + 4, 10.5, 12), NIGHT);
    fillShape(ctx, disc(x, y + 4, 8, 9.6), mix(BULBS[i % 4], '#2A1A6A', 0.35));
  }
};
/** Every second lamp of the strings, lit. */
export const lit = (half) => (ctx) => {
  for (const [x, y, i] of HUNG) {
    // Half is 0 or 1. As the colours repeat every four lamps, 0 lights the first and third colour
    // and 1 the second and fourth.
    if (i % 2 !== half) continue;
    glow(ctx, x, y + 4, 46, BULBS[i % 4], 0.9, 'source-over');
    // Slightly smaller than the dark bulb of 8 by 9.6, so a coloured edge remains around the
    // white.
    fillShape(ctx, disc(x, y + 4, 7, 8.6), '#FFFFFF');
  }
};

/** A searchlight from 0, 0 up into the sky. */
export const beam = (ctx) =>
  fillShape(ctx, pen('M-16 0L-110 -860L110 -860L16 0Z'), vertical(ctx, -860, 0, '#FFFFFF00', '#FFFFFF38', '#FFFFFF88'));
export const confetti = (ctx, frame) =>
  fillShape(ctx, slab(-9, -6, 18, 12, 3), ['#FFD24A', '#FF6AA8', '#5CD8FF', '#9CF07A'][frame]);
/** Storm clouds roll along the upper edge. */
export const thunderhead = (ctx) => {
  const lobes = [
    [-190, 10, 70],
    [-110, -18, 92],
    [0, -30, 110],
    [110, -14, 90],
    [190, 12, 66],
  ];
  // From left to right, so each lobe overlaps the one before it.
  for (const [x, y, r] of lobes) {
    // The gradient is round but the lobe is flattened to 0.72 of its height. Its top and bottom
    // therefore end near 0.7 of the gradient, and the pale last stop shows only towards the sides.
    const light = ctx.createRadialGradient(x - r * 0.3, y - r * 0.1, 0, x, y, r);
    for (const [at, colour] of [
      [0, '#7A6AD0'],
      [0.55, '#54429E'],
      [0.9, '#332470'],
      [1, '#8A7AE0'],
    ])
      light.addColorStop(at, colour);
    fillShape(ctx, disc(x, y, r, r * 0.72), light);
  }
};
