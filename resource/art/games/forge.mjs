// The alchemist's furnace in six grades, each with more on it than the last, and the fire that belongs to it.
import { fade, mix } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { both, gem } from '../looks/motifs.mjs';
import { trigram, trigrams } from './trigrams.mjs';

/**
 * `pearl` from the palette is taken in as `white`, because a function named `pearl` is imported as
 * well and the two names would clash.
 */
const { gold, red, sky, pearl: white } = tones;
const copper = { light: '#FFDCB0', body: '#D08A4E', shade: '#8A4C22', rim: '#3E1A08' };
/**
 * `furnace` compares a trim with this very object, so a copy with the same colours would miss that
 * case.
 */
const iron = { light: '#D8B48C', body: '#8A5E3A', shade: '#553218', rim: '#2A1206' };

/** `jewel` is what sits on the furnace, `fire` what burns in it. */
export const GRADES = [
  { metal: copper, trim: iron, jewel: iron, fire: '#FF8A2E' },
  {
    metal: { light: '#D8FFDC', body: '#3CC486', shade: '#0E7A5A', rim: '#043A30' },
    trim: copper,
    jewel: tones.orange,
    fire: '#3CF08A',
  },
  { metal: gold, trim: tones.orange, jewel: red, fire: '#FFC81E' },
  {
    metal: { light: '#D0ECFF', body: '#3C8CF4', shade: '#1A48C4', rim: '#0A1C6A' },
    trim: gold,
    jewel: white,
    fire: '#3CB4FF',
  },
  { metal: tones.violet, trim: gold, jewel: tones.coral, fire: '#B45CFF' },
  {
    metal: { light: '#FFB49A', body: '#E8283C', shade: '#960E30', rim: '#46041C' },
    trim: gold,
    jewel: sky,
    fire: '#FF3A2E',
  },
];

// ── The furnace: its feet stand at 250, its mouth lies at -110 ───────────────

const BELLY = pen(
  'M-148 -104C-172 -60 -186 -16 -178 34C-166 110 -92 164 0 164C92 164 166 110 178 34C186 -16 172 -60 148 -104Z',
);
const LEG = pen(
  'M70 116C104 112 140 92 158 66C176 108 166 150 158 182C154 206 170 226 188 236C176 256 130 256 116 240C122 208 112 158 70 116Z',
);
const WINDOW = pen('M-56 62C-64 10 -40 -38 0 -46C40 -38 64 10 56 62C30 78 -30 78 -56 62Z');

/**
 * Draws one foot on the right; `furnace` calls it inside `both`, which gives the other. The claws
 * and the band come after the leg because they lie over it.
 */
const leg = (ctx, { metal, trim, jewel }, grade) => {
  solid(ctx, LEG, metal, { x: 130, y: 160, r: 90, rim: 4, edge: 1.5 });
  // The claws stand 23 apart and are 24 wide, so neighbours overlap by 1 and leave no gap.
  for (const x of [124, 147, 170])
    solid(
      ctx,
      pen(
        `M${x - 12} 232C${x - 10} 220 ${x + 10} 220 ${x + 12} 232Q${x + 10} 246 ${x} 257Q${x - 10} 246 ${x - 12} 232Z`,
      ),
      trim,
      {
        x,
        y: 236,
        r: 14,
        rim: 2.6,
        edge: 0.8,
      },
    );
  tube(ctx, pen('M113 176Q136 166 160 178'), 9, trim, 2.4);
  if (grade > 1) gem(ctx, 142, 130, 9, jewel);
};

/** What stands out at its sides: from the third grade on, ever longer. */
const horns = (ctx, { trim }, grade) => {
  // Length grows by 13 a grade: at grade 2 the tip lies about 29 out and 53 up, at grade 5 about
  // 72 out and 89 up.
  const long = grade * 13;
  // Grade 2 gets one horn, grade 3 two, and from 4 on the three there are. The guard in `furnace`
  // matters: at grade 0 the slice would end at -1 and still give two.
  for (const [y, size] of [
    [-56, 1],
    [-14, 0.78],
    [24, 0.58],
  ].slice(0, grade - 1))
    placed(ctx, 168 + y * 0.03, y, 0, size, () =>
      solid(
        ctx,
        pen(
          `M-16 -18C${long * 0.5} -22 ${long} ${-long * 0.6} ${long * 1.1} ${-30 - long * 0.9}C${long * 1.5} ${-long * 0.3} ${long} 18 -14 22Z`,
        ),
        trim,
        {
          x: long * 0.5,
          r: 40,
          rim: 3.6,
        },
      ),
    );
};

/**
 * `grade` is an index into GRADES, 0 to 5. Parts are painted from back to front, so the order of
 * the calls is what puts one before another.
 */
export function furnace(ctx, grade) {
  const look = GRADES[grade];
  const { metal, trim, jewel, fire } = look;
  // The third leg stands behind.
  solid(
    ctx,
    pen('M-28 140L28 140L20 222Q0 238 -20 222Z'),
    { ...metal, light: metal.body, body: metal.shade },
    {
      y: 190,
      r: 50,
      rim: 4,
    },
  );
  // Horns, legs and ears come before the belly, which then covers the ends where they join it.
  both(ctx, () => {
    if (grade > 1) horns(ctx, look, grade);
    leg(ctx, look, grade);
    // The ears by which it is carried.
    tube(ctx, pen('M126 -104C120 -168 196 -172 190 -112C188 -90 174 -78 160 -74'), 19, trim, 3.6);
  });
  solid(ctx, BELLY, metal, {
    rim: 5,
    edge: 2,
    fill: radial(
      ctx,
      -66,
      -50,
      300,
      mix(metal.light, '#FFFFFF', 0.4),
      metal.light,
      metal.body,
      mix(metal.body, metal.shade, 0.6),
      metal.shade,
      metal.rim,
    ),
  });
  // The bands run out to 190 while the belly is about 180 at its widest, so without the clip they
  // would stick out at the sides.
  within(ctx, BELLY, () => {
    sheen(ctx, 0, 168, 150, 62, fire, 0.75);
    contour(ctx, BELLY, fade(metal.light, 0.3), 6, -5, -7);
    // A dark line with a light one 4 below it reads as a groove in the metal.
    contour(ctx, pen('M-190 -58Q0 -16 190 -58'), metal.rim, 4);
    contour(ctx, pen('M-190 -54Q0 -12 190 -54'), fade(metal.light, 0.6), 2.4);
    tube(ctx, pen('M-190 84Q0 150 190 84'), 12, trim, 2.8);
  });
  // The callback is given its side, so the two signs can differ and lean opposite ways: sign 2
  // where `side` is positive, sign 6 on the other.
  both(ctx, (_, side) => {
    // Just the first grade has iron trim, and its signs borrow the lighter copper instead.
    const { light, rim } = trim === iron ? copper : trim;
    placed(ctx, 116, 18, side * -0.16, 1, () => trigram(ctx, side > 0 ? 2 : 6, 34, light, rim));
    if (grade > 2)
      for (const [x, y] of [
        [92, -62],
        [132, -74],
      ])
        gem(ctx, x, y, 8, jewel);
    else solid(ctx, disc(112, -68, 7), trim, { x: 112, y: -68, r: 7, rim: 2.4 });
  });
  // The fire looks out of its window.
  solid(ctx, WINDOW, trim, { y: 10, r: 70, rim: 5 });
  // The same outline at 0.78 leaves a frame of trim around the opening. The gradient starts at 60,
  // near the foot of the window, so the fire is whitest below and darkens upwards.
  placed(ctx, 0, 9, 0, 0.78, () => {
    fillShape(
      ctx,
      WINDOW,
      radial(
        ctx,
        0,
        60,
        126,
        '#FFFFFF',
        mix(fire, '#FFFFFF', 0.35),
        fire,
        mix(fire, '#2A0414', 0.5),
        mix(fire, '#2A0414', 0.85),
      ),
    );
    hollow(ctx, WINDOW, fade(metal.rim, 0.9), 16, 0, 8);
    contour(ctx, WINDOW, metal.rim, 4);
    // The bars reach past the opening at both ends, so their tips rest on the frame. They come
    // after the shadow, which would otherwise darken them.
    for (const x of [-24, 0, 24]) tube(ctx, pen(`M${x} -60L${x} 84`), 5, trim, 2);
  });
  if (grade > 3) placed(ctx, 0, -50, 0, 1, () => gem(ctx, 0, 0, 14, jewel));
  // The rim of its mouth.
  solid(ctx, slab(-170, -122, 340, 30, 14), trim, { y: -108, r: 160, rim: 4.4, edge: 1.5 });
  // Seven studs from -132 to 132: none on the first grade, discs of the furnace's metal on the
  // next three, pearls on the last two.
  if (grade > 0)
    for (let i = -3; i <= 3; i++)
      if (grade > 3) pearl(ctx, i * 44, -107, 7);
      else solid(ctx, disc(i * 44, -107, 5.6), metal, { x: i * 44, y: -107, r: 6, rim: 2 });
  glint(ctx, -112, -38, 30, 11, -1.12, 0.8);
  glint(ctx, -136, 8, 9, 6, -1.3, 0.8);
}

/** The open mouth behind the rim. */
export const mouth = (ctx) => {
  // Paint this before `furnace`. The ellipse reaches from -146 to -86, and the belly and the rim,
  // which starts at -122, then hide its lower part so that just the far edge shows.
  fillShape(ctx, disc(0, -116, 152, 30), '#2A0A0A');
  fillShape(ctx, disc(0, -114, 142, 24), radial(ctx, 0, -110, 140, '#FFFFE8', '#FFC24A', '#C83A14', '#4A0C10'));
};

// ── Its lid, which lies on 0, 0 ──────────────────────────────────────────────

const DOME = pen('M-144 2C-142 -58 -84 -92 0 -92C84 -92 142 -58 144 2Q0 22 -144 2Z');

/**
 * One finial for each entry of GRADES, in the same order; `lid` picks by index without a check, so
 * a new grade needs one here too. Their feet reach a little below the dome's top at -92, and the
 * dome, painted after them, hides the joint.
 */
const FINIALS = [
  (ctx, { trim }) => solid(ctx, disc(0, -104, 17), trim, { y: -104, r: 18, rim: 3.6 }),
  (ctx, { trim }) =>
    solid(ctx, pen('M-20 -90C-30 -112 -10 -120 0 -144C10 -120 30 -112 20 -90Z'), trim, { y: -108, r: 26, rim: 3.6 }),
  (ctx, { jewel, trim }) => {
    solid(ctx, slab(-26, -104, 52, 16, 7), trim, { y: -96, r: 24, rim: 3.4 });
    gem(ctx, 0, -122, 21, jewel);
  },
  (ctx, { trim }) => {
    both(ctx, () =>
      solid(ctx, pen('M0 -88C34 -88 52 -108 42 -134C34 -118 20 -116 0 -116Z'), trim, {
        x: 22,
        y: -106,
        r: 26,
        rim: 3.4,
      }),
    );
    pearl(ctx, 0, -122, 20);
  },
  (ctx, { trim, jewel }) => {
    both(ctx, () => {
      solid(ctx, pen('M4 -86C50 -86 74 -108 70 -146C54 -122 30 -122 4 -118Z'), trim, {
        x: 34,
        y: -108,
        r: 32,
        rim: 3.4,
      });
    });
    // The two wings start 4 off the middle, and this flame covers the gap between them.
    solid(ctx, pen('M-20 -92C-32 -120 -12 -134 0 -162C12 -134 32 -120 20 -92Z'), jewel, { y: -120, r: 30, rim: 3.6 });
  },
  (ctx, { trim, jewel }) => {
    both(ctx, () => {
      solid(ctx, pen('M10 -84C70 -78 106 -104 104 -164C90 -132 60 -122 12 -118Z'), trim, {
        x: 54,
        y: -108,
        r: 42,
        rim: 3.6,
      });
      solid(ctx, pen('M4 -100C34 -110 46 -130 40 -166C28 -142 14 -134 0 -130Z'), red, {
        x: 20,
        y: -130,
        r: 30,
        rim: 3.2,
      });
    });
    gem(ctx, 0, -126, 24, jewel);
  },
];

/**
 * The finial goes first, then the dome over its foot, then what lies on the dome.
 */
export function lid(ctx, grade) {
  const look = GRADES[grade];
  const { metal, trim, jewel } = look;
  FINIALS[grade](ctx, look);
  solid(ctx, DOME, metal, {
    rim: 4.6,
    edge: 1.8,
    fill: radial(ctx, -50, -70, 200, mix(metal.light, '#FFFFFF', 0.4), metal.light, metal.body, metal.shade),
  });
  within(ctx, DOME, () => {
    // One factor shapes each rib: the outer ones run from 44 at the top to 134 at the foot, the
    // inner ones from about 16 to 48, so they fan out evenly on both sides.
    for (const x of [-1, -0.36, 0.36, 1])
      contour(ctx, pen(`M${x * 44} -94C${x * 96} -70 ${x * 126} -40 ${x * 134} 14`), fade(metal.rim, 0.55), 3.4);
  });
  // Breath holes through which it glows.
  for (const [x, y] of [
    [-72, -34],
    [0, -42],
    [72, -34],
  ]) {
    // The glow sits 1 lower than its dark hole, which leaves a thicker edge above than below and
    // makes the hole look deep.
    fillShape(ctx, disc(x, y, 13, 11), trim.rim);
    fillShape(ctx, disc(x, y + 1, 9, 7.4), radial(ctx, x, y + 2, 10, '#FFFFF0', look.fire));
  }
  tube(ctx, pen('M-142 0Q0 20 142 0'), 13, trim, 3);
  // The gems follow the sag of the band: its middle is at 10 for x 0, and at x 100 the formula
  // gives about 5.3.
  if (grade > 2) for (const x of [-100, -50, 0, 50, 100]) gem(ctx, x, 10 - (x / 46) ** 2, 6.4, jewel);
  glint(ctx, -62, -72, 26, 7, -0.5, 0.8);
}

// ── Fire ─────────────────────────────────────────────────────────────────────

/** Light that every grade colours for itself. */
export const blaze = (ctx) => glow(ctx, 0, 0, 240, '#FFFFFF', 0.95, 'source-over');

/** Light that shoots out of the mouth, 400 high. */
export const shaft = (ctx) => {
  const cone = (half, foot) => pen(`M${-foot} 0L${-half} -400L${half} -400L${foot} 0Q0 26 ${-foot} 0Z`);
  // The cones overlap, wide and faint first, so the light gathers towards the middle. Each fades
  // from its full alpha at the foot to nothing at -400.
  for (const [half, foot, alpha] of [
    [190, 134, 0.3],
    [140, 108, 0.4],
    [84, 74, 0.6],
  ])
    fillShape(
      ctx,
      cone(half, foot),
      vertical(ctx, -400, 0, '#FFFFFF00', fade('#FFFFFF', alpha * 0.5), fade('#FFFFFF', alpha)),
    );
};

/** A wheel of signs that opens around the furnace when it rises. */
export const seal = (ctx) => {
  for (const [r, wide] of [
    [196, 5],
    [180, 2],
    [118, 4],
  ]) {
    // A half-clear stroke, 9 wider than the ring, lies under it as its glow.
    contour(ctx, disc(0, 0, r), '#FFC24A50', wide + 9);
    contour(ctx, disc(0, 0, r), '#FFF3C0', wide);
  }
  // At 151 the signs sit about midway between the rings of 118 and 180.
  trigrams(ctx, 151, 48, '#FFF3C0');
};

/** What lies in the mouth when it pays: coins to a heap that runs over its rim. */
export const hoard = (ctx) => {
  // Each coin takes two numbers from `rnd`, first for its place and then for its turn, so another
  // count of coins changes the scatter of those that follow.
  const rnd = dice(4);
  for (let row = 0; row < 5; row++) {
    // Rows widen from the back to the front: halves of 32, 59, 86, 113 and 140 give 2, 4, 6, 8 and
    // 9 coins. Later rows lie over earlier ones.
    const half = 140 - (4 - row) * 27;
    const count = Math.round(half / 15);
    for (let i = 0; i < count; i++) {
      // Each coin sits in the middle of its own slot and strays by up to 6: the two at the back
      // start from -16 and 16.
      const x = -half + (2 * half * (i + 0.5)) / count + (rnd() - 0.5) * 12;
      // The square of x lowers the outer coins, by 4 at x 120, so each row is a hump; the front
      // row is flatter.
      placed(ctx, x, -78 + row * 20 + (x / 60) ** 2 * (row < 4 ? 1 : 0.4), rnd() * TAU, [1, 0.8], () =>
        icon(ctx, '金币', 0, 0, 46),
      );
    }
  }
};
