// An altar of cooling lava that is a dragon's head, and the stone pillars it spits out, in pieces.
import { fade } from '../base/colour.mjs';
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
  radial,
  slab,
  solid,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, gem } from '../looks/motifs.mjs';

/**
 * Draws an altar shaped like a dragon's head, its flames and its pillars as layers that are meant
 * to be stacked. Steps, throat, skull, jaw and heat share one coordinate system with the digits on
 * the line y = 0; pillar, embers and lip share another, with the foot at 0. Within each function
 * later shapes cover the roots and seams of earlier ones, so the order of the calls is part of the
 * picture. Small helpers draw cracks and teeth, and most paired details are given for the right
 * side and mirrored.
 */
const { red } = tones;
const basalt = { light: '#A88A9C', body: '#5C4458', shade: '#341F38', rim: '#140818' };
const slate = { light: '#8A7088', body: '#4A3448', shade: '#2A182E', rim: '#100614' };
const horn = { light: '#FFE2B8', body: '#C88A5A', shade: '#6E3428', rim: '#240A10' };
const tooth = { light: '#FFFFFF', body: '#FFF0D8', shade: '#D8A07A', rim: '#4A1410' };

/** Lava that shines out of a crack. */
const vein = (ctx, way, wide = 3) => {
  // Both settings go onto the context itself and are not put back here. The strokes then run from
  // wide and faint to thin and bright; for a width of 3 they are 9.6, 5.1, 3 and 1.2. The other
  // way round, the broad ones would bury the hot core.
  ctx.lineCap = ctx.lineJoin = 'round';
  for (const [width, colour] of [
    [wide * 3.2, 'rgba(255,90,20,.28)'],
    [wide * 1.7, '#C82A10'],
    [wide, '#FF7A1E'],
    [wide * 0.4, '#FFE27A'],
  ])
    contour(ctx, pen(way), colour, width);
};

// ── The altar ────────────────────────────────────────────────────────────────

/** Where the four digits stand, 110 apart. */
export const PLACES = [-165, -55, 55, 165];

export function steps(ctx) {
  // From the lowest step upwards. Each one reaches 8 below the top of the step under it, 148 + 42
  // = 190 against 182, so no gap opens between them.
  for (const [half, top, high] of [
    [350, 182, 46],
    [296, 148, 42],
    [236, 116, 40],
  ]) {
    const step = pebble(
      [
        [-half + 12, top],
        [half - 12, top],
        [half, top + high],
        [-half, top + high],
      ],
      9,
    );
    // Only the lowest step, with a half width of 350, gets the darker stone.
    solid(ctx, step, half > 300 ? slate : basalt, { y: top + high / 2, r: half * 0.8, rim: 4, edge: 1.4 });
    // The cracks run to the very edge of the step, and the clip keeps their wide glow from
    // spilling over it.
    within(ctx, step, () => {
      for (const side of [-1, 1])
        for (const part of [0.38, 0.74])
          vein(
            ctx,
            `M${side * half * part} ${top + 2}L${side * (half * part + 9)} ${top + 16}L${side * (half * part - 3)} ${top + 26}L${side * (half * part + 7)} ${top + high}`,
            2.6,
          );
    });
  }
}

/**
 * Larger than the mouth on purpose of cover: skull and jaw lie over its upper and lower edge.
 */
const THROAT = slab(-226, -128, 452, 248, 54);
/** The throat with a dark stone for each digit. */
export function throat(ctx) {
  fillShape(ctx, THROAT, radial(ctx, 0, 84, 260, '#FFC24A', '#F0561A', '#8A1414', '#2A0610'));
  // Before the stones, so that the inner shadow darkens the lava and leaves them alone.
  hollow(ctx, THROAT, 'rgba(20,2,10,.95)', 18, 0, 8);
  for (const x of PLACES) {
    const stone = slab(x - 48, -56, 96, 112, 18);
    // 3 larger than the stone on every side, which leaves a glowing edge. The stones are 96 wide
    // and stand 110 apart, so 14 of the throat remains between them.
    fillShape(ctx, slab(x - 51, -59, 102, 118, 20), '#FF7A1E');
    fillShape(ctx, stone, vertical(ctx, -56, 56, '#2A1220', '#4A2230', '#3A1420'));
    hollow(ctx, stone, 'rgba(10,0,8,.9)', 9, 0, 4);
  }
}

const row = (ctx, list, down) => {
  // Each entry is x, the height of the root, width and length, for the right side only.
  for (const [x, y, wide, long] of list)
    both(ctx, () => {
      // Down is 1 for teeth that hang and -1 for teeth that stand. A root at -82 with length 24
      // gives a tip at -58; in the jaw, 76 with length 20 gives 56.
      const tip = y + down * long;
      solid(
        ctx,
        pen(
          `M${x - wide / 2} ${y}C${x - wide * 0.4} ${y + down * long * 0.6} ${x - 2} ${tip - down * 4} ${x} ${tip}C${x + 3} ${tip - down * 4} ${x + wide * 0.4} ${y + down * long * 0.5} ${x + wide / 2} ${y}Z`,
        ),
        tooth,
        {
          x,
          y: y + (down * long) / 2,
          r: long * 0.6,
          rim: 2.6,
        },
      );
    });
};

/** Everything above the digits. */
export function skull(ctx) {
  both(ctx, () => {
    // The great horn with its rings, and the spikes of the cheek.
    solid(ctx, pen('M118 -168C136 -222 206 -248 286 -222C250 -214 226 -190 204 -138Z'), horn, {
      x: 190,
      y: -190,
      r: 74,
      rim: 4,
      edge: 1.5,
    });
    // The last two digits of this colour are its opacity, so the rings only tint the horn.
    for (const way of ['M150 -204Q176 -190 188 -162', 'M178 -220Q202 -206 212 -178', 'M208 -229Q226 -216 233 -198'])
      contour(ctx, pen(way), '#6E342890', 4);
    for (const [x, y, turn, size] of [
      [228, -112, 1.1, 1],
      [244, -66, 1.5, 0.9],
    ])
      placed(ctx, x, y, turn, size, () =>
        solid(ctx, pen('M-15 8C-12 -16 -4 -34 4 -50C10 -32 16 -14 17 8Z'), horn, { y: -18, r: 30, rim: 3.4 }),
      );
  });
  // Teeth come before the head, whose edge is then painted over their flat roots. The tips end
  // between -62 and -56, no lower than the upper edge of the digit stones.
  row(
    ctx,
    [
      [24, -82, 22, 24],
      [64, -82, 22, 20],
      [110, -80, 24, 24],
      [156, -76, 24, 20],
    ],
    1,
  );
  // The fang hangs far out and reaches down to 4, beside the digits.
  row(ctx, [[217, -62, 34, 66]], 1);
  const head = pen(
    'M0 -200C52 -212 100 -202 140 -182C196 -166 238 -122 250 -64C254 -44 246 -28 232 -20C226 -46 212 -64 190 -70C130 -86 60 -80 0 -78C-60 -80 -130 -86 -190 -70C-212 -64 -226 -46 -232 -20C-246 -28 -254 -44 -250 -64C-238 -122 -196 -166 -140 -182C-100 -202 -52 -212 0 -200Z',
  );
  solid(ctx, head, basalt, { y: -130, r: 190, rim: 4.4, edge: 1.8 });
  both(ctx, () => {
    vein(ctx, 'M150 -172L164 -150L196 -142L204 -118L230 -100', 3);
    vein(ctx, 'M204 -118L190 -100L196 -82', 2.4);
    // Under its heavy brow an eye of fire.
    const eye = pen('M62 -118C82 -146 126 -150 164 -128C142 -104 92 -98 62 -118Z');
    // Socket, fire, slit and brow build on each other: the socket is larger than the eye and
    // leaves a dark edge, and the brow at the end cuts off the top of the eye.
    fillShape(ctx, pen('M54 -118C76 -152 130 -158 174 -128C148 -94 88 -90 54 -118Z'), basalt.rim);
    fillShape(ctx, eye, radial(ctx, 110, -122, 54, '#FFFFE0', '#FFD23C', '#FF7A1E', '#C8281E'));
    fillShape(ctx, pen('M108 -143Q120 -122 108 -103Q98 -122 108 -143Z'), '#2A0610');
    solid(
      ctx,
      pen(
        'M38 -128C58 -152 100 -176 184 -158C196 -152 196 -140 186 -134C140 -152 92 -146 60 -118C48 -110 34 -116 38 -128Z',
      ),
      slate,
      {
        x: 110,
        y: -146,
        r: 66,
        rim: 3.4,
        edge: 1.4,
      },
    );
  });
  // The muzzle with flared nostrils and a horn on its ridge.
  solid(
    ctx,
    pen(
      'M0 -162C22 -162 36 -150 46 -136C76 -142 98 -120 92 -96C88 -80 70 -72 50 -72C30 -66 -30 -66 -50 -72C-70 -72 -88 -80 -92 -96C-98 -120 -76 -142 -46 -136C-36 -150 -22 -162 0 -162Z',
    ),
    basalt,
    { y: -112, r: 80, rim: 3.8, edge: 1.6 },
  );
  both(ctx, () => {
    fillShape(ctx, pen('M44 -96C46 -116 66 -126 80 -116C82 -100 66 -90 44 -96Z'), basalt.rim);
    fillShape(
      ctx,
      pen('M50 -98C53 -112 66 -119 76 -112C76 -101 64 -94 50 -98Z'),
      radial(ctx, 60, -102, 20, '#FFE27A', '#FF6A1E', '#8A1414'),
    );
    // Adding two digits for opacity works because the rim colour is written with six.
    contour(ctx, pen('M24 -84Q34 -100 32 -122'), `${basalt.rim}90`, 3);
  });
  solid(ctx, pen('M-15 -118C-14 -136 -8 -156 0 -172C8 -156 14 -136 15 -118Q0 -108 -15 -118Z'), horn, {
    y: -138,
    r: 26,
    rim: 3.2,
  });
  solid(ctx, pen('M0 -216L20 -192L0 -168L-20 -192Z'), horn, { y: -192, r: 24, rim: 3 });
  // Sits in the middle of the plate before it, which runs from -216 to -168.
  gem(ctx, 0, -192, 9, red);
  glint(ctx, -70, -190, 30, 5, -0.14, 0.4);
}

/** The lower jaw; it drops a little when the dragon speaks. */
export function jaw(ctx) {
  // The same helper with its direction turned, again before the bone that covers the roots.
  row(
    ctx,
    [
      [30, 76, 22, 20],
      [84, 76, 24, 17],
      [136, 73, 22, 20],
    ],
    -1,
  );
  row(ctx, [[206, 62, 30, 48]], -1);
  // The upper edge lies at 74 in the middle while the throat goes on to 120, so a jaw moved down
  // by less than 46 still shows lava behind it there.
  const shape = pen(
    'M-246 6C-240 40 -222 60 -190 66C-130 80 -60 74 0 74C60 74 130 80 190 66C222 60 240 40 246 6C268 60 222 118 132 130C60 138 -60 138 -132 130C-222 118 -268 60 -246 6Z',
  );
  solid(ctx, shape, basalt, { y: 90, r: 190, rim: 4.4, edge: 1.7 });
  both(ctx, () => {
    vein(ctx, 'M62 134L74 112L104 106L116 88', 3);
    vein(ctx, 'M190 108L196 88L222 78', 2.6);
    // The spike is drawn pointing up; a turn of 2.7 radians, about 155 degrees, makes it point
    // down and outwards.
    placed(ctx, 158, 124, 2.7, 0.8, () =>
      solid(ctx, pen('M-15 8C-12 -12 -4 -28 4 -42C10 -28 16 -12 17 8Z'), horn, { y: -16, r: 26, rim: 3.6 }),
    );
  });
}

/** What all its cracks and eyes shed when they flare up. */
export const heat = (ctx) => {
  // Both sides are written out here. The spots match the eyes at 112, the cheek cracks near 200,
  // the jaw and the steps, and have to move when those do.
  for (const [x, y, r] of [
    [-112, -122, 90],
    [112, -122, 90],
    [-200, -116, 60],
    [200, -116, 60],
    [0, 96, 120],
    [-150, 160, 90],
    [150, 160, 90],
  ])
    glow(ctx, x, y, r, '#FF6A1E', 0.75, 'source-over');
};

// ── Fire ─────────────────────────────────────────────────────────────────────

const FLAME = pen(
  'M-56 0C-76 -30 -66 -58 -48 -80C-48 -62 -42 -54 -32 -50C-38 -88 -16 -108 0 -138C2 -108 22 -94 26 -66C36 -70 40 -84 40 -98C62 -72 72 -32 56 0C38 18 -38 18 -56 0Z',
);
/**
 * One entry for each layer, from the tip of the flame down to its foot.
 */
const HEATS = [
  ['#E8281E', '#FF6A1E', '#FF9A2E'],
  ['#FF7A1E', '#FFB02E', '#FFD24A'],
  ['#FFD24A', '#FFF0A0', '#FFFFFF'],
];
/** One of three flames that dance in each other: 0 is the red one outside, 2 the white heart. It stands on 0, 0. */
export const flame = (layer) => (ctx) => {
  // All layers use one outline scaled about 0, 0, so they share a foot and differ in height: about
  // 138, 97 and 58.
  const size = [1, 0.7, 0.42][layer];
  // Only the outermost layer gets the glow and the dark outline. The fill comes afterwards and
  // covers the inner half of the line, leaving 3 of its 6.
  if (!layer) {
    glow(ctx, 0, -50, 110, '#FF6A1E', 0.6, 'source-over');
    ctx.lineJoin = 'round';
    contour(ctx, FLAME, '#7A0E14', 6);
  }
  placed(ctx, 0, 0, 0, size, () => fillShape(ctx, FLAME, vertical(ctx, -130, 10, ...HEATS[layer])));
};

// ── The pillars ──────────────────────────────────────────────────────────────

/** A pillar 190 high with a calm disc for its digit. */
export function pillar(ctx) {
  solid(ctx, slab(-74, -26, 148, 28, 8), slate, { y: -12, r: 74, rim: 3.6, edge: 1.3 });
  const shaft = pen('M-50 -26L-42 -150L42 -150L50 -26Z');
  solid(ctx, shaft, basalt, { y: -88, r: 70, rim: 3.8, edge: 1.5 });
  within(ctx, shaft, () => {
    both(ctx, () => vein(ctx, 'M46 -40L34 -54L42 -66M40 -118L30 -132L36 -150', 2.6));
  });
  // At this height the shaft is 46 wide to each side, so the ring of 43 just fits.
  solid(ctx, disc(0, -88, 43), horn, { y: -88, r: 42, rim: 3.6, edge: 1.2 });
  const face = disc(0, -88, 34);
  fillShape(ctx, face, radial(ctx, 0, -80, 40, '#5A2A36', '#3A1624', '#220A16'));
  hollow(ctx, face, 'rgba(10,0,8,.9)', 8, 0, 4);
  for (let i = 0; i < 8; i++) {
    // The studs run along the middle of the ring between 34 and 43. The half step turns them by
    // 22.5 degrees, so none sits exactly at the top; the first is at about 36, -73.
    const [x, y] = [Math.cos(((i + 0.5) / 8) * TAU) * 38.6, -88 + Math.sin(((i + 0.5) / 8) * TAU) * 38.6];
    fillShape(ctx, disc(x, y, 2.4), '#6E3428');
  }
  // Claws hold the bowl.
  both(ctx, () =>
    solid(ctx, pen('M26 -146C40 -150 60 -162 76 -190C84 -168 76 -142 44 -134Z'), horn, {
      x: 56,
      y: -156,
      r: 28,
      rim: 3,
    }),
  );
  // The bowl comes after the claws and hides where they start, leaving their tips at 76 outside
  // its edge of 70.
  solid(ctx, pen('M-70 -184C-64 -150 -36 -140 0 -140C36 -140 64 -150 70 -184Z'), slate, {
    y: -164,
    r: 70,
    rim: 3.8,
    edge: 1.5,
  });
  vein(ctx, 'M-28 -146L-20 -158L-26 -170M24 -148L32 -160', 2.4);
}
/** The bowl's mouth, behind the flames: embers that never quite go out. */
export function embers(ctx) {
  solid(ctx, disc(0, -184, 72, 16), slate, { y: -184, r: 70, rim: 3.4 });
  fillShape(ctx, disc(0, -183, 61, 10.5), radial(ctx, 0, -180, 62, '#FFB02E', '#E84A1A', '#5A1014'));
  // Dark coals on the glow, half as high as they are wide to match the flat view into the bowl.
  for (const [x, y, r] of [
    [-34, -184, 8],
    [-10, -181, 10],
    [16, -185, 8],
    [38, -182, 9],
  ])
    fillShape(ctx, disc(x, y, r, r * 0.5), fade('#2A0A10', 0.85));
}
/** The bowl's front rim, before the flames. */
export const lip = (ctx) => {
  const ring = (c) => {
    // With y pointing down, 0 to PI is the lower half of the ellipse, the side nearest the viewer.
    c.ellipse(0, -184, 72, 16, 0, 0, Math.PI);
    // Goes back along the lower half of the inner ellipse, against the clock, so only a band is
    // filled and the flames stay visible above it. In the middle it is 7.5 high, from -175.5 to
    // -168.
    c.ellipse(0, -186, 61, 10.5, 0, Math.PI, 0, true);
    c.closePath();
  };
  solid(ctx, ring, basalt, { y: -174, r: 70, rim: 2.6 });
};
