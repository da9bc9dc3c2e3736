// The mountain that the great axe is to split, in two halves that fit together.
import { shades } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { between, dice } from '../base/numbers.mjs';
import { contour, fillShape, pen, placed, rays, sheen, solid, vertical, within } from '../base/solid.mjs';
import { bank, pine } from './night.mjs';

const rock = { light: '#C4CCFF', body: '#6672C4', shade: '#333C8C', rim: '#121644' };
const moss = shades('#2E9C8C');

/** The way that the crack takes from the summit down; the halves meet along it. */
const CRACK = [
  [6, -378],
  [-12, -330],
  [16, -282],
  [-14, -226],
  [12, -170],
  [-20, -112],
  [10, -54],
  [-8, 12],
];
/**
 * On an empty canvas path the first lineTo merely sets the starting point, so this works alone as
 * an open line and also as the next stretch of a path already begun, as in half.
 */
const crackLine = (c) => {
  for (const [x, y] of CRACK) c.lineTo(x, y);
};
/**
 * The summit lies at y -356 and the foot at y 8. CRACK runs from -378 to 12, past both, so that it
 * parts the rock right through; keep that overlap when either changes.
 */
const OUTLINE = pen(
  'M-318 8C-306 -26 -300 -62 -268 -88C-258 -122 -232 -128 -214 -152C-204 -196 -172 -204 -152 -226C-142 -276 -112 -286 -92 -306C-72 -346 -34 -360 0 -356C38 -362 66 -334 84 -300C118 -290 128 -262 142 -226C176 -214 190 -184 204 -150C238 -136 252 -112 262 -84C296 -62 304 -24 318 8Z',
);
/**
 * The outer edges repeat the curves of OUTLINE point for point, so a change there belongs here
 * too. The last two faces lie over the outer flanks of the first two, and their translucent fills
 * add up there.
 */
const FACES = [
  'M-152 -226C-120 -210 -112 -160 -128 -112C-104 -70 -112 -20 -128 8L-318 8C-306 -26 -300 -62 -268 -88C-258 -122 -232 -128 -214 -152C-204 -196 -172 -204 -152 -226Z',
  'M142 -226C118 -196 128 -150 108 -108C124 -66 112 -24 122 8L318 8C304 -24 296 -62 262 -84C252 -112 238 -136 204 -150C190 -184 176 -214 142 -226Z',
  'M-214 -152C-188 -126 -200 -84 -186 -48C-196 -20 -190 -4 -196 8L-318 8C-306 -26 -300 -62 -268 -88C-258 -122 -232 -128 -214 -152Z',
  'M204 -150C182 -118 196 -88 186 -50C200 -24 192 -6 200 8L318 8C304 -24 296 -62 262 -84C252 -112 238 -136 204 -150Z',
].map(pen);
/**
 * x, y and a width that whole divides by 36 to get a scale: 36 leaves the moss at its drawn size,
 * 26 makes it about 0.72 of that.
 */
const LEDGES = [
  [-112, -300, 40],
  [112, -292, 36],
  [-176, -220, 38],
  [168, -220, 40],
  [-238, -146, 36],
  [226, -146, 34],
  [-52, -188, 30],
  [70, -118, 34],
  [-86, -60, 38],
  [-286, -82, 26],
  [280, -78, 26],
];

const PINES = [
  [-226, -150, 0.3],
  [-196, -164, 0.36],
  [-118, -306, 0.28],
  [-286, -86, 0.26],
  [120, -298, 0.3],
  [216, -150, 0.38],
  [246, -142, 0.27],
  [284, -80, 0.28],
];

function whole(ctx) {
  // The trees come before the rock, which then covers the feet of their trunks.
  for (const [x, y, size] of PINES) placed(ctx, x, y, 0, size, pine);
  solid(ctx, OUTLINE, rock, { y: -170, r: 250, rim: 5, edge: 2.2 });
  within(ctx, OUTLINE, () => {
    for (const face of FACES) {
      ctx.save();
      ctx.lineJoin = 'round';
      contour(ctx, face, `${rock.rim}70`, 7, 2, -3);
      ctx.restore();
      fillShape(
        ctx,
        face,
        vertical(ctx, -230, 10, 'rgba(190,200,255,.34)', 'rgba(70,80,170,.12)', 'rgba(20,26,90,.3)'),
      );
      contour(ctx, face, 'rgba(220,228,255,.5)', 3, 2, 3);
    }
    // half runs whole separately for either side. Starting the dice anew from 17 in here puts the
    // same scratches into both, so they match across the crack.
    const roll = dice(17);
    for (let i = 0; i < 30; i++) {
      const [x, y, long] = [between(roll, -270, 250), between(roll, -310, -10), between(roll, 16, 44)];
      contour(
        ctx,
        pen(`M${x} ${y}L${x + long * 0.4} ${y + 7}L${x + long} ${y + 2}`),
        i % 2 ? 'rgba(18,22,68,.4)' : 'rgba(224,230,255,.4)',
        3,
      );
    }
    fillShape(ctx, OUTLINE, vertical(ctx, -120, 8, 'rgba(90,80,190,0)', 'rgba(106,106,200,.6)'));
  });
  // Moss on its ledges.
  for (const [x, y, half] of LEDGES)
    placed(ctx, x, y, 0, half / 36, () =>
      solid(
        ctx,
        pen(
          'M-38 4C-36 -10 -22 -13 -12 -9C-4 -18 14 -17 18 -8C30 -12 40 -2 38 5C32 14 26 6 18 12C10 20 4 8 -6 13C-16 20 -22 8 -28 11C-34 12 -38 10 -38 4Z',
        ),
        moss,
        {
          r: 34,
          rim: 3,
        },
      ),
    );
}

/** Side -1 is the left half. Both stand on 0, 0. */
export const half = (side) => (ctx) => {
  // The region on one side of the crack: out to x 400, beyond the foot at 318, and high enough for
  // the trees. Near x -118 its top edge is at about y -391, while the tree there ends near -374.
  // side has to be -1 or 1, as 0 would leave no outer edge.
  const part = (c) => {
    c.moveTo(side * 400, -420);
    crackLine(c);
    c.lineTo(side * 400, 40);
    c.closePath();
  };
  within(ctx, part, () => whole(ctx));
  // Limited to OUTLINE, because the crack line starts above the summit and ends below the foot.
  within(ctx, OUTLINE, () => {
    ctx.lineJoin = 'round';
    contour(ctx, crackLine, rock.rim, 5, side * 2, 0);
    contour(ctx, crackLine, 'rgba(224,230,255,.5)', 2, side * 5, 1);
  });
};

/** Light that shines through the crack before it opens. */
export const crackLight = (ctx) => {
  ctx.lineJoin = ctx.lineCap = 'round';
  // Widest and faintest first, so that the white core ends on top. The path repeats the inner
  // points of CRACK by hand but starts and ends within the rock, at y -350 and 0.
  for (const [width, colour] of [
    [44, 'rgba(255,150,30,.16)'],
    [26, 'rgba(255,180,60,.3)'],
    [12, 'rgba(255,226,130,.8)'],
    [5, '#FFFFFF'],
  ])
    contour(ctx, pen('M0 -350L-12 -330L16 -282L-14 -226L12 -170L-20 -112L10 -54L-8 0'), colour, width);
};

/** What was locked inside, seen between the halves. */
export const heart = (ctx) => {
  const light = vertical(ctx, -400, 6, '#FFF0A000', '#FFF0A0', '#FFFFFF', '#FFE27A', '#FFA82E');
  fillShape(ctx, pen('M-250 6L-120 -400L120 -400L250 6Z'), light);
};
export const shine = (ctx) => {
  rays(ctx, 0, 0, 420, '#FFC84A', { count: 16 });
  glow(ctx, 0, 0, 280, '#FFE9A0', 1, 'source-over');
};
/** A pillar of light up to the sky; it stands on 0, 0. */
export const pillar = (ctx) => {
  for (const [wide, colour, strength] of [
    [150, '#FFB52E', 0.55],
    [92, '#FFE27A', 0.8],
    [42, '#FFFFFF', 1],
  ])
    sheen(ctx, 0, -230, wide, 420, colour, strength);
};

export const rubble = (ctx) => {
  solid(ctx, pen('M-34 10L-28 -16L-8 -30L22 -24L36 -2L24 22L-12 26Z'), rock, { r: 32, rim: 3.6, edge: 1.6 });
  fillShape(ctx, pen('M-28 -16L-8 -30L22 -24L8 -8Z'), 'rgba(224,230,255,.5)');
  contour(ctx, pen('M8 -8L14 8L24 22M14 8L-6 14'), `${rock.rim}90`, 3);
};
/** Clouds hide the mountain's foot. */
export const mist = (ctx) => {
  for (const [x, y, size] of [
    [-250, 2, 3.4],
    [240, 4, 3.6],
    [-10, 14, 4.2],
  ]) {
    // bank draws around the origin. Without the restore the shifts would add up, and the second
    // cloud would land at x -10 instead of 240.
    ctx.save();
    ctx.translate(x, y);
    bank(size)(ctx);
    ctx.restore();
  }
};
