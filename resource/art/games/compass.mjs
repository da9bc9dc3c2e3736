// An old ship's compass with three needles, and the ship's bell that counts for it.
import { fade, mix } from '../base/colour.mjs';
import { drawn } from '../base/figure.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  ring,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { pearlOnFire } from '../creatures/dragon.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { around, both, gem } from '../looks/motifs.mjs';

const { gold, bronze, red, leaf, sky, teal, wood } = tones;
const paper = ['#FFFBEA', '#F6E2B4', '#D8B074'];

/**
 * The two grades of wheel and bell, picked by index 0 or 1; any other index fails when its colours
 * are taken apart. The three dark colours run from light to deep, and `rim` outlines what is
 * painted in them, while `metal.rim` belongs to the metal.
 */
export const GRADES = [
  { metal: bronze, dark: ['#2E8CA4', '#14607E', '#0A3A58'], rim: '#04202E', jewel: teal },
  { metal: gold, dark: ['#F0485A', '#B81838', '#740A2C'], rim: '#3E0418', jewel: red },
];

// ── The dial ─────────────────────────────────────────────────────────────────

const VALUES = ['', '1000', '100', '1500', '300', '600', '2000', '50'];
/**
 * Eight values make fields of 45 degrees, and value i lies i fields round from the top, so the
 * order of VALUES is the order on the dial. The blank one is the anchor's. The 72 degree marks,
 * counted in nines, also rely on eight fields.
 */
const ANGLE = TAU / VALUES.length;
/**
 * Radii from the middle: the metal rim, the coloured fields and the rose.
 */
const [EDGE, FIELD, ROSE] = [226, 200, 84];
/**
 * Canvas angles start at the right, so a quarter turn back points up.
 */
const UP = -TAU / 4;
/**
 * Makes a path for one field, centred on the upward direction: out along one arc and back along
 * the inner one in the opposite sense, so that the middle stays open. With no inner radius it
 * comes to a point.
 */
const wedge =
  (outer, inner = 0, half = ANGLE / 2) =>
  (c) => {
    c.arc(0, 0, outer, UP - half, UP + half);
    c.arc(0, 0, inner, UP + half, UP - half, true);
    c.closePath();
  };

/** A golden anchor with its rope, 88 by 84. */
export function anchor(ctx) {
  tube(
    ctx,
    pen('M-30 -26C-52 -6 -30 10 -8 -4C20 -22 40 -10 34 10'),
    5,
    { light: '#FFFFFF', body: '#F2DDB4', shade: '#B88A58', rim: '#5A3214' },
    1.8,
  );
  // The ring covers the shank's top, and the stock at -12 later crosses the shank, so the order
  // from here on is what joins the parts.
  solid(ctx, ring(0, -30, 11, 5), gold, { y: -30, r: 11, rim: 2.6 });
  solid(
    ctx,
    pen(
      'M-6 -20L6 -20L7 20C18 20 27 12 30 0L20 2L36 -18L44 6L37 2C34 24 18 36 0 42C-18 36 -34 24 -37 2L-44 6L-36 -18L-20 2L-30 0C-27 12 -18 20 -7 20Z',
    ),
    gold,
    {
      y: 8,
      r: 40,
      rim: 3.4,
      edge: 1.2,
    },
  );
  solid(ctx, slab(-23, -17, 46, 9, 4.5), gold, { y: -12, r: 22, rim: 2.6 });
  gem(ctx, 0, 14, 5.6, red);
}

/** The compass rose: long points to the sea's quarters, short ones between. */
const rose = (ctx, { metal, dark, rim }) => {
  solid(ctx, disc(0, 0, ROSE), metal, { r: ROSE, rim: 3.4, edge: 1.3 });
  fillShape(ctx, disc(0, 0, ROSE - 9), radial(ctx, -20, -26, 110, ...paper));
  hollow(ctx, disc(0, 0, ROSE - 9), fade(metal.rim, 0.7), 7, 0, 3);
  // The short points, turned by 45 degrees, come first so that the long ones lie over their feet.
  for (const [turn, far, wide] of [
    [0.5, 58, 13],
    [0, 74, 17],
  ])
    around(
      ctx,
      4,
      () => {
        const point = pen(`M0 ${-far}L${wide} ${-wide}L0 0L${-wide} ${-wide}Z`);
        contour(ctx, point, rim, 3);
        // Each point is split down its middle into a deep and a brighter half, which makes it look
        // folded. The short ones take metal for the bright half.
        fillShape(ctx, pen(`M0 ${-far}L${wide} ${-wide}L0 0Z`), dark[2]);
        fillShape(ctx, pen(`M0 ${-far}L0 0L${-wide} ${-wide}Z`), turn ? metal.body : dark[0]);
      },
      turn * (TAU / 4),
    );
};

const dial = (grade) => {
  const look = GRADES[grade];
  const { metal, dark, rim } = look;
  // The rim reaches 226 of the 230 available from the middle, which leaves 4 all round for its
  // outline.
  return centred([460, 460], (ctx) => {
    solid(ctx, disc(0, 0, EDGE), metal, { r: EDGE, rim: 4, edge: 1.8 });
    fillShape(
      ctx,
      ring(0, 0, EDGE - 6, FIELD + 1),
      radial(ctx, -70, -90, 400, mix(metal.light, metal.body, 0.5), metal.shade, metal.rim),
    );
    VALUES.forEach((value, i) => {
      placed(ctx, 0, 0, i * ANGLE, 1, () => {
        const light = i % 2;
        // The field starts 6 inside the rose's edge, so that the rose, drawn later, hides its
        // inner end.
        const own = wedge(FIELD, ROSE - 6);
        // The top field is golden; after it odd places are paper and even ones dark. So 1000 is
        // dark red on paper, and 100 is pale on the grade's dark colour.
        const colours = i ? (light ? paper : dark) : ['#FFF3A8', '#FFC02E', '#D87A06'];
        fillShape(ctx, own, radial(ctx, 0, -FIELD, 150, ...colours));
        hollow(ctx, own, fade(light || !i ? '#6A3A10' : rim, 0.75), 10, 0, 3);
        // An inner line, 9 in from the outer arc, 8 outside the rose and 0.05 radians in from each
        // side.
        contour(ctx, wedge(FIELD - 9, ROSE + 8, ANGLE / 2 - 0.05), light || !i ? '#9A6A2E70' : '#FFFFFF38', 2);
        placed(ctx, 0, -148, 0, 1, () => {
          if (!value) return placed(ctx, 0, 0, 0, 0.92, () => anchor(ctx));
          // Four digits get a smaller size, to keep 1000 within a field that narrows towards the
          // middle.
          return lettering(ctx, value, 0, 0, {
            size: value.length > 3 ? 38 : 44,
            font: fonts.number,
            ink: light
              ? { fill: ['#8A2A1E', '#5A1210'], rim: '#FFF6DC' }
              : { fill: ['#FFFFFF', '#FFF0B0', '#FFD24A'], rim },
          });
        });
      });
    });
    // Turned by half a field, the bars and studs fall on the seams and cover the joints. They must
    // follow all the fields.
    around(
      ctx,
      VALUES.length,
      () => {
        tube(ctx, pen(`M0 ${-ROSE}L0 ${-FIELD}`), 5, metal, 1.8);
        solid(ctx, disc(0, -213, 8.6), metal, { y: -213, r: 9, rim: 2.4 });
        gem(ctx, 0, -213, 5, look.jewel);
      },
      ANGLE / 2,
    );
    // Its degrees.
    for (let i = 0; i < 72; i++)
      if (i % 9 !== 4 && i % 9 !== 5)
        placed(ctx, 0, 0, ((i + 0.5) / 72) * TAU, 1, () =>
          fillShape(ctx, slab(-1, -219, 2, i % 3 ? 8 : 13, 1), fade(metal.light, 0.85)),
        );
    contour(ctx, disc(0, 0, FIELD + 1), metal.rim, 3);
    rose(ctx, look);
    glint(ctx, -150, -160, 26, 5, -0.82, 0.7);
  });
};

// ── What turns and shines on it ──────────────────────────────────────────────

/** A needle that points up; it turns about the middle of its lower edge. */
const needle = (tone) => ({
  size: [40, 230],
  draw(ctx) {
    // Puts the pivot at the middle of the lower edge. The tip then lies at -226, as far out as
    // EDGE, with 4 to spare above it.
    ctx.translate(20, 230);
    solid(ctx, pen('M-5 -2L-4.4 -150L4.4 -150L5 -2Q0 0 -5 -2Z'), gold, { y: -80, r: 60, rim: 2.4 });
    solid(ctx, pen('M0 -226L15 -176Q8 -166 5 -150L-5 -150Q-8 -166 -15 -176Z'), tone, {
      y: -186,
      r: 34,
      rim: 2.8,
      edge: 1.1,
    });
    contour(ctx, pen('M0 -212L0 -164'), fade(tone.rim, 0.5), 2);
    solid(ctx, disc(0, -140, 9), gold, { y: -140, r: 9, rim: 2.4 });
    gem(ctx, 0, -140, 5, tone);
    solid(ctx, pen('M-5 -100Q-13 -84 -5 -64L5 -64Q13 -84 5 -100Z'), tone, { y: -82, r: 18, rim: 2.2 });
  },
});
/** Covers the middle in which the needles meet. */
const hub = centred([64, 64], (ctx) => {
  solid(ctx, disc(0, 0, 28), gold, { r: 28, rim: 3.2, edge: 1.2 });
  pearl(ctx, 0, 0, 15);
});
const lit = {
  size: [180, 230],
  draw(ctx) {
    // The origin is the dial's middle, near the lower edge of the picture, so turning it by i
    // fields lays it on value i. A field is about 153 across at its widest, which leaves room in
    // 180 for the halo.
    ctx.translate(90, 228);
    const own = wedge(FIELD, 20);
    // Three strokes from wide and faint to narrow and strong lie on each other and form a soft
    // halo; the white line comes last to stay sharp.
    for (const [wide, alpha] of [
      [22, 0.12],
      [13, 0.2],
      [6, 0.6],
    ])
      contour(ctx, own, fade('#FFC24A', alpha), wide);
    fillShape(ctx, own, radial(ctx, 0, -150, 170, '#FFF6C890', '#FFC24A60', '#FF9A2E20'));
    contour(ctx, own, '#FFFFFF', 3);
  },
};
/** A field that no needle has found yet lies in the dark. */
const shade = {
  size: [180, 230],
  draw(ctx) {
    // The same size, origin and wedge as the lit field, so both can be placed alike; change them
    // together.
    ctx.translate(90, 228);
    fillShape(ctx, wedge(FIELD, 20), 'rgba(8,4,26,.38)');
  },
};

const token = (draw) => centred([120, 120], draw);
const shell = { light: '#FFE9F0', body: '#FF9AB4', shade: '#D84A7E', rim: '#6E1240' };
const TOKENS = [
  (ctx) => {
    placed(ctx, 0, 20, 0, 1, () => scallop(ctx, 54, 7, shell));
    pearl(ctx, 0, 2, 19);
  },
  (ctx) => {
    // This glow is painted with source-over and would cover the shell and pearl if it came after
    // them.
    glow(ctx, 0, 0, 58, '#7FDCFF', 0.8, 'source-over');
    placed(ctx, 0, 32, 0, 1, () => scallop(ctx, 58, 9, gold));
    pearl(ctx, 0, -4, 28);
  },
  (ctx) => {
    glow(ctx, 0, 4, 58, '#FF9A2E', 0.9, 'source-over');
    placed(ctx, 15, 10, 0.5, 1, () => drawn(pearlOnFire([0, 0], 10.5, 0.1), 2)(ctx));
  },
];

/**
 * The wheels differ only in grade and the needles only in tone, so a change to `dial` or `needle`
 * shows in all of their pictures.
 */
export const pictures = {
  luckyZZ_wheel1: dial(0),
  luckyZZ_wheel2: dial(1),
  luckyZZ_point1: needle(red),
  luckyZZ_point2: needle(leaf),
  luckyZZ_point3: needle(sky),
  luckyZZ_hub: hub,
  luckyZZ_select: lit,
  luckyZZ_shade: shade,
  luckyZZ_icon: centred([100, 90], (ctx) => placed(ctx, 0, 0, 0, 1, () => anchor(ctx))),
  luckyZZ_m1: token(TOKENS[0]),
  luckyZZ_m2: token(TOKENS[1]),
  luckyZZ_m3: token(TOKENS[2]),
};

// ── The ship's bell ──────────────────────────────────────────────────────────

const rope = { light: '#FFF6DC', body: '#E2BC84', shade: '#A87848', rim: '#4E2C10' };

/** The beam it hangs on, 460 wide, and the ropes that hold the board below. */
export const beam = (ctx, grade) => {
  const { metal } = GRADES[grade];
  for (const x of [-196, 196]) {
    tube(ctx, pen(`M${x} 10L${x} 560`), 11, rope, 2.6);
    // Slanting strokes 15 apart, 35 on each rope, give it its twist. The added 90 is an alpha, so
    // `rope.rim` must stay a colour of six hex digits.
    for (let y = 36; y < 550; y += 15) contour(ctx, pen(`M${x - 5} ${y + 4}L${x + 5} ${y - 4}`), `${rope.rim}90`, 2);
  }
  // The beam covers -22 to 20 and so hides the ropes' upper ends at 10.
  solid(ctx, slab(-230, -22, 460, 42, 14), wood, { r: 200, rim: 4, edge: 1.5 });
  for (const way of ['M-180 -4Q-80 -10 30 -4', 'M-60 8Q60 2 176 8']) contour(ctx, pen(way), `${wood.rim}70`, 2.4);
  // The brackets lie over the ropes and stand out 5 above and below the beam.
  both(ctx, () => {
    solid(ctx, slab(180, -27, 36, 52, 8), metal, { x: 198, r: 28, rim: 3.2 });
    gem(ctx, 198, -1, 7, GRADES[grade].jewel);
  });
};

/** A steersman's wheel around 0, 0. */
export const helm = (ctx, grade) => {
  const { metal } = GRADES[grade];
  // Spokes run from the middle to -132 and the handles start at -128, so no gap shows. The ring
  // follows and covers the spokes where they cross it.
  around(ctx, 8, () => {
    tube(ctx, pen('M0 0L0 -132'), 12, wood, 2.8);
    solid(ctx, pen('M-7 -128Q-13 -146 -8 -160Q0 -170 8 -160Q13 -146 7 -128Z'), wood, { y: -148, r: 20, rim: 3 });
  });
  solid(ctx, ring(0, 0, 116, 90), wood, { r: 116, rim: 3.6, edge: 1.4 });
  // A dark stroke of 7 under a metal one of 4 leaves an outline of 1.5 on either side.
  for (const r of [116, 90]) {
    contour(ctx, disc(0, 0, r), metal.rim, 7);
    contour(ctx, disc(0, 0, r), metal.body, 4);
  }
  // Radius 103 is midway between 90 and 116, and the same eight turns set a stud over each spoke.
  around(ctx, 8, () => solid(ctx, disc(0, -103, 6), metal, { y: -103, r: 6, rim: 2 }));
};

const BELL = pen(
  'M-30 -96C-66 -92 -70 -40 -76 0C-82 42 -100 64 -112 82L112 82C100 64 82 42 76 0C70 -40 66 -92 30 -96Z',
);
/** It hangs from 0, -120. */
export const bell = (ctx, grade) => {
  const { metal, jewel } = GRADES[grade];
  // The loop goes first, so that the bell's crown at -96 covers its lowest part.
  tube(ctx, (c) => c.arc(0, -108, 16, 0, TAU), 9, metal, 2.8);
  solid(ctx, BELL, metal, {
    rim: 4.6,
    edge: 2,
    fill: radial(ctx, -34, -44, 190, '#FFFFFF', metal.light, metal.body, metal.shade, metal.rim),
  });
  // The bands run out to 120, beyond the bell's sides, and are cut to its outline.
  within(ctx, BELL, () => {
    for (const [y, drop] of [
      [-58, 8],
      [44, 14],
      [56, 15],
    ]) {
      // A curve passes halfway to its control point, so doubling `drop` makes it the true sag: the
      // band at 44 with 14 reaches 58 in the middle. The light line follows 4 lower.
      contour(ctx, pen(`M-120 ${y}Q0 ${y + drop * 2} 120 ${y}`), metal.rim, 4);
      contour(ctx, pen(`M-120 ${y + 4}Q0 ${y + drop * 2 + 4} 120 ${y + 4}`), `${metal.light}A0`, 2.4);
    }
  });
  placed(ctx, 0, -2, 0, 0.82, () => {
    around(ctx, 4, () => solid(ctx, pen('M0 -40L9 -9L0 0L-9 -9Z'), jewel, { y: -20, r: 18, rim: 2.6 }));
    solid(ctx, disc(0, 0, 9), metal, { r: 9, rim: 2.4 });
  });
  // The lip is wider than the mouth and stands outside the clip, where it covers the bell's lower
  // edge.
  solid(ctx, pen('M-118 74Q0 108 118 74L122 90Q0 126 -122 90Z'), metal, { y: 90, r: 110, rim: 4, edge: 1.4 });
  glint(ctx, -44, -34, 30, 8, -1.42, 0.85);
  glint(ctx, -64, 32, 10, 5, -1.2, 0.8);
};
export const clapper = (ctx, grade) => {
  const { metal } = GRADES[grade];
  // It swings about its own 0, 0, and the knob ends at 61, whereas the bell's origin lies 120
  // below the point it hangs from.
  tube(ctx, pen('M0 0L0 34'), 8, metal, 2.6);
  solid(ctx, disc(0, 42, 19), metal, { y: 42, r: 19, rim: 3.4 });
};

/** The counter, with room for a sum of 300 by 80. */
export const counter = (ctx, grade) => {
  const { metal, dark, rim, jewel } = GRADES[grade];
  const frame = pen(
    'M-176 -52L176 -52C206 -52 216 -28 216 0C216 28 206 52 176 52L-176 52C-206 52 -216 28 -216 0C-216 -28 -206 -52 -176 -52Z',
  );
  solid(ctx, frame, metal, { r: 170, rim: 4.4, edge: 1.6 });
  // The field is 328 by 82, which leaves a sum of 300 by 80 just 14 at each side.
  const field = slab(-164, -41, 328, 82, 16);
  fillShape(ctx, field, vertical(ctx, -41, 41, dark[2], mix(dark[1], dark[2], 0.4)));
  hollow(ctx, field, fade(rim, 0.95), 12, 0, 6);
  contour(ctx, field, metal.rim, 4);
  contour(ctx, field, metal.light, 1.6);
  // At 190 the gems sit midway between the field's edge at 164 and the frame's at 216.
  both(ctx, () => gem(ctx, 190, 0, 11, jewel));
};

/** A box of 176 by 150 with a window of 150 by 80; its lid lies on its upper edge at -52. */
export const box = (ctx, grade) => {
  const { metal, dark, rim } = GRADES[grade];
  const body = slab(-86, -52, 172, 118, 9);
  solid(ctx, body, wood, { r: 90, rim: 4, edge: 1.5 });
  both(ctx, () => {
    // One path serves upper and lower corners, since its steps are shares of y: 66 gives a leg up
    // to about 36, and -52 one down to about -25.
    for (const y of [-52, 66])
      solid(ctx, pen(`M86 ${y}L86 ${y * 0.52 + 2}L74 ${y * 0.52 + 2}L52 ${y * 0.8 + 1}L52 ${y}Z`), metal, {
        x: 70,
        y,
        r: 22,
        rim: 2.8,
      });
  });
  const field = slab(-74, -36, 148, 80, 10);
  fillShape(ctx, field, vertical(ctx, -36, 44, dark[2], mix(dark[1], dark[2], 0.4)));
  hollow(ctx, field, fade(rim, 0.95), 11, 0, 6);
  tube(ctx, field, 6, metal, 2.2);
};
/** Drawn from its hinge at the left. */
export const lid = (ctx, grade) => {
  const { metal, jewel } = GRADES[grade];
  // It spans -4 to 180, so its middle is 88, where clasp and gem sit. Moved by -88 and -52 it lies
  // centred on the box.
  solid(ctx, pen('M-4 0L-2 -18Q0 -34 20 -34L156 -34Q176 -34 178 -18L180 0Z'), wood, {
    x: 88,
    y: -16,
    r: 90,
    rim: 4,
    edge: 1.4,
  });
  for (const x of [30, 146]) solid(ctx, slab(x - 9, -36, 18, 37, 3), metal, { x, y: -16, r: 20, rim: 2.6 });
  // The clasp reaches 9 below the lid's edge and so overlaps the front of a closed box.
  solid(ctx, slab(70, -16, 36, 25, 6), metal, { x: 88, y: -4, r: 18, rim: 3 });
  gem(ctx, 88, -3, 6, jewel);
};
