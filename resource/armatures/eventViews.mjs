// The land behind events: a camp in the jungle, and a warm light in the snow.
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, fillShape, pen, placed, radial, solid, tube } from '../art/base/solid.mjs';
import { seal } from '../art/creatures/toys.mjs';
import { tipi } from '../art/looks/buildings.mjs';
import { flame, lantern, leafOf, line } from '../art/looks/motifs.mjs';
import { actor } from './parts/scenes.mjs';
import { alone, BLEED, flurry, frond, ridge, VIEW_LOOP, vista } from './parts/vistas.mjs';

const { leaf, wood, teal, pearl, red, orange, gold } = tones;
/**
 * Darker than `leaf`, for the leaves that should recede.
 */
const deep = { light: '#7FD88A', body: '#23875A', shade: '#0E5A44', rim: '#063428' };

/** Great leaves that reach in from a corner. */
const thicket = (ctx) => {
  // Later leaves cover earlier ones, so the widest dark pair lies at the back and the lighter ones
  // stand out in front.
  for (const [turn, size, tone] of [
    [-1.5, 6.2, deep],
    [1.4, 5.6, deep],
    [-0.9, 7.6, deep],
    [0.9, 7.4, leaf],
    [-0.35, 8.4, leaf],
    [0.35, 7.8, deep],
  ])
    frond(ctx, turn, size, tone);
};
/**
 * Drawn upwards from its foot at 0, 0, so a layer's `at` is the point where the tree meets the
 * ground. The other standing things here are built the same way.
 */
const palm = (ctx) => {
  tube(
    ctx,
    (c) => {
      c.moveTo(0, 0);
      c.bezierCurveTo(-14, -90, 22, -170, 10, -260);
    },
    24,
    wood,
    3.4,
  );
  // Just under the trunk's tip at 10, -260, so the crown covers the end of the tube. Moving the
  // tip means moving this and the nuts too.
  placed(ctx, 10, -256, 0, 1, () => {
    // From the outermost pair to the upright frond, so the middle one lies on top. Size falls with
    // the tilt, from 4.8 upright to 3.96 at 2.1.
    for (const turn of [2.1, -2.1, 1.4, -1.4, 0.7, -0.7, 0]) frond(ctx, turn, 4.8 - Math.abs(turn) * 0.4, leaf);
  });
  for (const x of [-8, 26]) solid(ctx, disc(x, -246, 14), wood, { x, y: -246, r: 14, rim: 2.6 });
};
/**
 * Painted from back to front: the glow, two crossed logs, and then the flame over the place where
 * they cross.
 */
const fire = (ctx) => {
  glow(ctx, 0, -30, 120, '#FFC04A', 0.8, 'source-over');
  for (const turn of [0.4, -0.4])
    placed(ctx, 0, -6, turn, 1, () => solid(ctx, (c) => c.roundRect(-48, -9, 96, 18, 8), wood, { r: 44, rim: 2.8 }));
  placed(ctx, 0, -44, 0, 1, () => flame(ctx, orange, gold, 1.9));
};
const volcano = (ctx) => {
  glow(ctx, 0, -250, 130, '#FFB03A', 0.8, 'source-over');
  solid(
    ctx,
    pen('M-300 0C-170 -60 -110 -180 -60 -250Q0 -226 60 -250C110 -180 170 -60 300 0Z'),
    { light: '#9CC8A0', body: '#4F8E78', shade: '#2C6660', rim: '#1E4E4C' },
    { y: -110, r: 240, rim: 3 },
  );
  // The lava begins with the same curve as the crater's edge in the shape above. Both paths have
  // to change together, or a gap opens along the rim.
  fillShape(
    ctx,
    pen('M-60 -250Q0 -226 60 -250L76 -222Q52 -170 34 -210Q18 -150 -4 -206Q-30 -160 -44 -208Q-60 -190 -76 -222Z'),
    '#FF9A3C',
  );
};

/**
 * Used for the vista, for the ridges and for the bounds in `armatures`, so that the three agree.
 */
const [STAGE, TALL] = [1700, 720];
/**
 * Layers are listed from the far volcano to the near leaves. A negative x scale mirrors a drawing,
 * and a negative y scale lets a thicket hang from the top. The thickets are rooted at or beyond
 * the side edges, 850 from the middle, so their leaves reach inwards. The near ridge is given
 * BLEED on top of half the height, which carries its ground past the lower edge.
 */
const jungle = vista({
  wide: STAGE,
  high: TALL,
  sky: ['#FFF3B8', '#C6EC92', '#5DB86C', '#1F7350'],
  sun: [-420, -250, '#FFFBD0', 900],
  layers: [
    { draw: volcano, at: [430, 70], detail: 0.5 },
    { draw: ridge(STAGE, [40, -30, 60, 10, 70, -10, 50], 220, ['#7CCB82', '#3E9C68']), detail: 0.3 },
    { draw: palm, at: [-640, 190], scale: 1.1, turns: 1.4 },
    { draw: palm, at: [690, 180], scale: [-1.25, 1.25], turns: 1.2 },
    {
      draw: ridge(
        STAGE,
        [150, 120, 170, 190, 170, 130, 150],
        TALL / 2 + BLEED,
        ['#4FB45E', '#1E7A4C', '#0F5540'],
        '#B8F088',
      ),
      detail: 0.4,
    },
    { draw: tipi, at: [-540, 290], scale: 0.9, detail: 0.8 },
    { draw: tipi, at: [590, 280], scale: 0.76, detail: 0.8 },
    { draw: fire, at: [-350, 320], lifts: 2, detail: 0.8 },
    { draw: thicket, at: [-850, 400], scale: 1.2, turns: 2 },
    { draw: thicket, at: [850, 400], scale: [-1.3, 1.3], turns: 2 },
    { draw: thicket, at: [-880, -330], scale: [1, -1], turns: 1.6 },
    { draw: thicket, at: [880, -340], scale: [-1.1, -1.1], turns: 1.6 },
  ],
  air: { draw: (ctx) => leafOf(ctx, 0, 22, 0, 1.5, leaf), count: 14 },
});

// ── A winter's day with a warm light ─────────────────────────────────────────

const pine = (ctx) => {
  tube(ctx, line([0, 0], [0, -40]), 16, wood, 3);
  // From the lowest tier up, so each higher one covers the tip below it: the first ends at -104,
  // and the next begins at -74.
  for (const [y, half] of [
    [-20, 70],
    [-74, 56],
    [-122, 40],
  ]) {
    solid(ctx, pen(`M${-half} ${y}Q0 ${y + 16} ${half} ${y}L0 ${y - 84}Z`), teal, { y: y - 30, r: half, rim: 3 });
    // The snow starts halfway up the tier, 42 of its 84, where the straight sides are half as far
    // apart. On the lowest tier its corners are therefore at -35 and 35, at height -62, right on
    // the slopes.
    fillShape(
      ctx,
      pen(
        `M${-half * 0.5} ${y - 42}L0 ${y - 84}L${half * 0.5} ${y - 42}Q${half * 0.2} ${y - 30} 0 ${y - 44}Q${-half * 0.2} ${y - 30} ${-half * 0.5} ${y - 42}Z`,
      ),
      '#FFFFFF',
    );
  }
};
const lamp = (ctx) => {
  glow(ctx, 0, -150, 110, '#FFC86A', 0.9, 'source-over');
  tube(
    ctx,
    (c) => {
      c.moveTo(0, 0);
      c.lineTo(0, -210);
      c.quadraticCurveTo(0, -236, 34, -232);
    },
    9,
    wood,
    3,
  );
  // Hung a little below the end of the bent post at 34, -232.
  placed(ctx, 36, -196, 0, 1.15, () => lantern(ctx));
};
const snowman = (ctx) => {
  // The lower ball comes first and the upper one overlaps it by 11, so no gap shows at the neck,
  // which the scarf then covers.
  for (const [y, r] of [
    [-40, 44],
    [-106, 33],
  ])
    solid(ctx, disc(0, y, r), pearl, { y, r, rim: 3 });
  for (const x of [-11, 11]) fillShape(ctx, disc(x, -112, 4.4), '#1C2C5C');
  // On a canvas y grows downwards, so the arc from 0.4 to 2.7 radians passes through the bottom of
  // the circle and makes a smile.
  contour(ctx, (c) => c.arc(0, -100, 10, 0.4, 2.7), '#1C2C5C', 3);
  solid(ctx, pen('M0 -108L30 -101L0 -98Z'), orange, { x: 8, y: -103, r: 12, rim: 2 });
  solid(ctx, pen('M-34 -88Q0 -66 34 -88L32 -72Q0 -52 -32 -72Z'), red, { y: -76, r: 30, rim: 2.4 });
  solid(ctx, pen('M12 -68L32 -66L28 -26L12 -28Z'), red, { x: 20, y: -46, r: 18, rim: 2.4 });
  // The hat comes last, because its brim has to cover the top of the head.
  placed(ctx, 0, -140, -0.14, 0.8, () =>
    solid(ctx, pen('M-34 8L34 8L22 -34Q0 -48 -22 -34Z'), red, { y: -12, r: 34, rim: 3 }),
  );
};
/**
 * The gradient reaches full transparency at 13, the radius of the disc, so a flake has no hard
 * edge.
 */
const snow = (ctx) => fillShape(ctx, disc(0, 0, 13), radial(ctx, 0, 0, 13, '#FFFFFF', '#FFFFFFE0', '#FFFFFF00'));
/**
 * Its round is a fifth of VIEW_LOOP, so five whole rounds fit into one loop and the seal does not
 * jump at the seam. `winter` takes the drawing and the frame track out of it and uses them as an
 * ordinary layer.
 */
const pup = actor('pup', (phase) => seal(phase, () => []), 190, { every: VIEW_LOOP / 5 });

const [WIDE, HIGH] = [1197, 703];
const winter = vista({
  wide: WIDE,
  high: HIGH,
  inside: true,
  sky: ['#7FA8F0', '#B9D2FA', '#F3DDEE', '#FFE6C8'],
  sun: [-250, -190, '#FFF6DC', 640],
  layers: [
    { draw: ridge(WIDE, [40, -50, 30, -80, 10, -30, 50], 260, ['#DCEBFF', '#A8C8F4']), detail: 0.3 },
    { draw: pine, at: [-500, 190], scale: 1.1 },
    { draw: pine, at: [-400, 170], scale: 0.76 },
    { draw: pine, at: [506, 180], scale: 1.2 },
    { draw: pine, at: [420, 160], scale: 0.8 },
    {
      draw: ridge(WIDE, [130, 180, 150, 200, 170, 190, 130], HIGH / 2, ['#FFFFFF', '#D6E8FF', '#A9C9F6'], '#FFFFFF'),
      detail: 0.4,
    },
    { draw: pine, at: [-440, 290], scale: 1.5, detail: 0.8 },
    {
      draw: pup.slot.draw,
      frames: pup.slot.frames,
      frame: pup.swims.pup.frame,
      at: [-230, 292],
      lifts: 2,
      detail: 0.8,
    },
    { draw: lamp, at: [250, 300], turns: 0.8, detail: 0.8 },
    { draw: snowman, at: [420, 316], scale: 1.2, turns: 1.2, detail: 0.8 },
  ],
  air: { draw: flurry(snow), count: 11 },
});

/**
 * Both views have their origin in the middle, so the bounds run half the size to each side: -850
 * to 850 and -360 to 360 for the jungle.
 */
export const armatures = {
  shiqi_BG: alone(jungle, 'idle', [-STAGE / 2, -TALL / 2, STAGE / 2, TALL / 2]),
  dongrinuanxue: alone(winter, 'idle', [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2]),
};
