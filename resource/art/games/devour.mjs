// The devourer from the front, as it rises out of its whirl, and what it breaks and holds.
import { fade, mix } from '../base/colour.mjs';
import { disc, halo, paint, ramp, stroke } from '../base/figure.mjs';
import { glow } from '../base/light.mjs';
import { between, dice, polar, TAU } from '../base/numbers.mjs';
import { plot } from '../base/plot.mjs';
import { curve, evenly, trail, tube } from '../base/points.mjs';
import {
  contour,
  fillShape,
  hollow,
  disc as oval,
  pebble,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  vertical,
} from '../base/solid.mjs';
import { eye as eyeOf, goldPart } from '../creatures/details.mjs';
import { both, gem, line } from '../looks/motifs.mjs';

/**
 * Outline width handed to paint for the jaws, horns and gills; the lid over the eye takes 0.8 of
 * it, 2.72.
 */
const LINE = 3.4;
const VIOLET = { light: '#C49CFF', body: '#7A3AE0', shade: '#46149E', rim: '#1A0640' };
/** The colours of the fish itself. */
const SKIN = {
  ink: '#3E0A2A',
  skin: ['#FFD27A', '#F0602E', '#8E1440'],
  belly: ['#FFF2C0', '#F0A04A'],
  shade: '#B04AA8',
};

/**
 * Flips x and keeps y together with the third entry, the corner mark, so that a sharp point stays
 * sharp on the other side. A point without that mark gets undefined there. The order is unchanged,
 * which is why whole reverses the result to walk back up the left side.
 */
const mirror = (points) => points.map(([x, y, corner]) => [-x, y, corner]);
/** Both halves of an outline of which the right one is given, from the top down. */
const whole = (half) => curve([...half, ...mirror(half).reverse()], true);

// ── The whirl ────────────────────────────────────────────────────────────────

const arm = (from, reach, wide, bend) => {
  // Forty points from radius 40 out to 40 + reach. The angle starts at from + bend and has shrunk
  // to plain from at the outer end, so from is where the tip lies and bend is how far the arm
  // winds on its way in.
  const way = Array.from({ length: 40 }, (_, i) => polar(from + (1 - i / 39) ** 0.8 * bend, 40 + reach * (i / 39)));
  // The sine swells the arm from about 0.31 of wide at its root to full width near t = 0.47 and to
  // a point at t = 1. Math.min holds the angle at half a turn: beyond it the sine would be
  // negative, and a negative number raised to 0.7 is NaN.
  return tube(way, (t) => wide * Math.sin(Math.PI * Math.min(1, 0.06 + t * 0.94)) ** 0.7).shape;
};
/**
 * Arms with an odd index are drawn at 0.7 of the width. With an odd count, such as the seven of
 * whirl, the last arm and the first are neighbours and both full.
 */
const arms = (ctx, count, reach, wide, bend, colours) => {
  for (let i = 0; i < count; i++) {
    const points = arm((i / count) * TAU, reach, wide * (i % 2 ? 0.7 : 1), bend);
    ctx.beginPath();
    // After beginPath the first lineTo acts as a moveTo, so the outline needs no start of its own,
    // and fill closes it.
    for (const point of points) ctx.lineTo(...point);
    // An arm ends at 40 + reach, 20 short of the gradient's radius: with a reach of 450 its tip
    // lies at 490 of 510, where the last, transparent colour has almost taken over.
    ctx.fillStyle = radial(ctx, 0, 0, reach + 60, ...colours);
    ctx.fill();
  }
};
/** Dark water that turns; seven arms, each with a bright edge. */
export const whirl = (ctx) => {
  // The last colour has no opacity, so the disc melts away at 520. The arms on it end at 490 and
  // 480 and stay inside.
  fillShape(
    ctx,
    oval(0, 0, 520),
    radial(ctx, 0, 0, 520, '#0C0222', '#1C0650F0', '#36108ED8', '#4A1CB890', '#5A2AD000'),
  );
  // The bright arms go down first. The dark ones that follow are narrower and bend 0.12 more,
  // which turns them aside near the middle and leaves a strip of the bright arm showing. Swapping
  // the two calls would bury the dark water.
  arms(ctx, 7, 450, 44, 2.6, ['#FFFFFF', '#D8A8FF', '#9A58FFB0', '#7A3AF000']);
  arms(ctx, 7, 440, 34, 2.72, ['#1A0640', '#2A0C74', '#3C1898E0', '#3C189800']);
};
/** Foam that turns faster, nearer to the middle. */
export const foam = (ctx) => {
  // These arms end at 40 + 290 = 330, the same distance at which the outermost drops below may
  // lie.
  arms(ctx, 5, 290, 17, 3.4, ['#FFFFFF', '#E8C8FF', '#B87CFF90', '#9A58FF00']);
  // This rnd hides the module's own one, from which RIM is built. A drop takes its numbers in a
  // fixed order: angle, distance, radius, opacity. A further draw in the loop would change the
  // drops that come after it.
  const rnd = dice(8);
  for (let i = 0; i < 40; i++) {
    const [x, y] = polar(rnd() * TAU, between(rnd, 90, 330));
    fillShape(ctx, oval(x, y, between(rnd, 2, 6)), fade('#F0DCFF', between(rnd, 0.3, 0.9)));
  }
};
/** A streak of water on its way in; it points to the right. */
export const streak = (ctx) =>
  fillShape(ctx, pen('M-90 0Q0 -9 60 0Q0 9 -90 0Z'), ramp(['#B87CFF00', '#D8A8FF', '#FFFFFF'], [-90, 0], [60, 0])(ctx));

// ── Its face ─────────────────────────────────────────────────────────────────

const fangs = (lip, lengths, way) => ({
  // The lip is cut into twice as many steps as there are fangs. Fang i stands on points 2i, 2i + 1
  // and 2i + 2, so neighbours share a root point. Twelve lengths need index 24 for the last fang,
  // hence 25 points.
  draw(ctx, line) {
    const points = evenly(curve(lip), lengths.length * 2);
    lengths.forEach((long, i) => {
      const [[ax, ay], [mx, my], [bx, by]] = points.slice(i * 2, i * 2 + 3);
      // The tip leans 4 percent towards the middle: a fang rooted at x = 200 ends at 192. A way of
      // 1 points down for the upper jaw, -1 points up for the lower one.
      const tip = [mx - mx * 0.04, my + long * way];
      // Both root corners are set back 4 against the fang's direction, into the gum. The 1 keeps
      // the roots and the tip sharp while the flanks between them are rounded.
      const shape = curve(
        [
          [ax, ay - 4 * way, 1],
          [(ax + tip[0]) / 2 - 2, my + long * way * 0.5],
          [...tip, 1],
          [(bx + tip[0]) / 2 + 2, my + long * way * 0.5],
          [bx, by - 4 * way, 1],
        ],
        true,
        4,
      );
      ctx.beginPath();
      for (const point of shape) ctx.lineTo(...point);
      ctx.fillStyle = ramp(['#E8D0B0', '#FFFFFF', '#FFFFFF'], [mx, my], tip)(ctx);
      ctx.fill();
      ctx.strokeStyle = SKIN.ink;
      ctx.lineWidth = line * 0.8;
      ctx.stroke();
    });
  },
});
/**
 * LIP lies slightly within the skin of the brow and GUM within that of the chin: at the middle -62
 * against an edge at -58, and 104 against 98. Move a jaw's inner edge and these must move too, or
 * the roots of the fangs come loose from it.
 */
const LIP = plot('-206 8, -150 -34, -76 -56, 0 -62, 76 -56, 150 -34, 206 8');
const GUM = plot('-196 6, -150 60, -78 94, 0 104, 78 94, 150 60, 196 6');
/**
 * Extra is spread last, so a caller can add marks and draw or override any of the defaults before
 * it.
 */
const skinned = (shape, fill, extra) => ({ shape, ink: SKIN.ink, shade: SKIN.shade, depth: 26, fill, ...extra });
/**
 * The list holds the right side; the loop adds the left. The bright top is shifted up and to the
 * left on both sides, so the light does not flip: x = 36 with r = 9 gives dark discs at 36 and -36
 * but bright ones at 34.2 and -37.8.
 */
const spots = (ctx, list) => {
  for (const [x, y, r] of list)
    for (const side of [-1, 1]) {
      disc(ctx, x * side, y, r, r * 0.8, 'rgba(110,16,50,.55)');
      disc(ctx, x * side - r * 0.2, y - r * 0.2, r * 0.6, r * 0.45, '#FF9A4A');
    }
};

/** All that lies between the jaws: the way down. */
export const throat = (ctx) => {
  // The ink oval is 8 larger all round than the one painted over it, and that margin is the
  // outline.
  fillShape(ctx, oval(0, 0, 196, 150), SKIN.ink);
  fillShape(ctx, oval(0, 0, 188, 142), radial(ctx, 0, 10, 180, '#000006', '#14022E', '#4A0E86', '#B03AD8', '#FF7AB0'));
  ctx.lineCap = 'round';
  for (const r of [0.36, 0.56, 0.78]) contour(ctx, oval(0, 10, 180 * r, 136 * r), 'rgba(20,2,46,.5)', 7);
  for (let i = 0; i < 12; i++) {
    // Rounding to three decimals turns a cosine such as 6.1e-17 at a quarter turn into 0, which
    // keeps exponents out of the path text below.
    const [c, s] = polar((i / 12) * TAU, 1).map((value) => Math.round(value * 1000) / 1000);
    // A fold runs from the small oval, 60 by 44, to the large one, 182 by 136. Its control point
    // is pushed sideways by a quarter turn of the direction, (-s * 16, c * 12), so the folds bend
    // the same way round.
    contour(
      ctx,
      pen(`M${c * 60} ${10 + s * 44}Q${c * 120 - s * 16} ${10 + s * 92 + c * 12} ${c * 182} ${10 + s * 136}`),
      'rgba(255,150,210,.3)',
      5,
    );
  }
};
export const upperJaw = (ctx) => {
  // The outline starts and ends on x = 0, where the mirrored half joins it. The inner edge, from
  // 208 12 to 0 -58, is the mouth.
  const brow = whole(plot('0 -196, 70 -204, 146 -172, 206 -112, 236 -46, 232 6, 208 12!, 150 -30, 76 -52, 0 -58'));
  paint(
    ctx,
    [
      fangs(LIP, [26, 46, 34, 62, 44, 30, 30, 44, 62, 34, 46, 26], 1),
      skinned(brow, halo(SKIN.skin, [-50, -190], 320), {
        marks(c, line) {
          spots(c, [
            [36, -178, 9],
            [66, -164, 6],
            [196, -66, 9],
            [210, -34, 6],
          ]);
          for (const y of [-96, -84, -72])
            stroke(
              c,
              curve([
                [-30, y],
                [0, y + 6],
                [30, y],
              ]),
              'rgba(110,16,50,.6)',
              line,
            );
          // The angle takes the sign of the side, so the nostrils lean as mirror images; disc
          // itself knows nothing of the mirroring.
          for (const side of [-1, 1]) disc(c, side * 22, -76 - 40, 7, 11, SKIN.ink, side * 0.4);
        },
        draw: (c) => disc(c, -96, -180, 52, 9, 'rgba(255,255,255,.7)', -0.36),
      }),
    ],
    LINE,
  );
};
export const lowerJaw = (ctx) => {
  const chin = whole(plot('0 98, 78 88, 150 56, 196 0!, 226 -2, 234 50, 196 120, 122 172, 0 192'));
  paint(
    ctx,
    [
      fangs(GUM, [24, 42, 30, 56, 38, 26, 26, 38, 56, 30, 42, 24], -1),
      skinned(chin, ramp([SKIN.skin[1], SKIN.belly[0], SKIN.belly[1], SKIN.skin[2]], [0, 0], [0, 196]), {
        marks(c, line) {
          // Three creases 20 apart. Their ends rise 60 above the middle: the first passes through
          // y = 60, 112 and 120.
          for (const y of [120, 140, 160])
            stroke(
              c,
              curve([
                [-170, y - 60],
                [-90, y - 8],
                [0, y],
                [90, y - 8],
                [170, y - 60],
              ]),
              'rgba(110,16,50,.34)',
              line * 1.1,
            );
          spots(c, [
            [206, 44, 9],
            [190, 76, 6],
          ]);
        },
      }),
    ],
    LINE,
  );
};
/** Grim, wide, and pressed shut; the nose is to the right. */
export const EYES = 3;
export const eye = (ctx, frame) => {
  disc(ctx, 0, 0, 66, 66, halo(['#FFE04AA0', '#FFE04A00'], [0, 0], 66));
  // One row for each frame, so EYES has to match the number of rows. A frame outside 0 to 2 yields
  // undefined, and taking it apart throws.
  const [lid, frown] = [
    [0.3, 0.42],
    [0.08, 0.3],
    [0.96, 0.2],
  ][frame];
  eyeOf(ctx, 0, 0, 36, { ink: SKIN.ink, iris: '#8A3AF0', skin: SKIN.skin[1], lid, frown, look: [0.2, 0.16] });
  // The heavy lid goes on after the eyeball because it has to cover its upper edge.
  paint(
    ctx,
    [
      {
        shape: curve(plot('-52 -34, -20 -50, 20 -34, 50 -2!, 14 -14, -20 -24'), true),
        ink: SKIN.ink,
        depth: 6,
        shade: SKIN.shade,
        fill: ramp([SKIN.skin[0], SKIN.skin[2]], [0, -50], [0, 0]),
      },
    ],
    LINE * 0.8,
  );
};
export const horn = (ctx) => {
  const line = trail([0, 0], -1.1, 170, { bend: -1.5, curl: 0.9 }, 24);
  // The width falls from 28 at the root to 1 at the tip. The added 1 keeps the tip from shrinking
  // to nothing.
  const shape = tube(line, (t) => 27 * (1 - t) ** 0.7 + 1);
  paint(
    ctx,
    [
      {
        ...goldPart(shape.shape, [-30, -60], [60, 0]),
        marks(c, thick) {
          // A ridge joins two points near the edges at step i with the middle at step i + 1, so it
          // bulges towards the tip. The width is called thick here because line already holds the
          // horn's course.
          for (const i of [3, 7, 11, 15])
            stroke(c, curve([shape.at(i, -0.9), shape.at(i + 1, 0), shape.at(i, 0.9)]), 'rgba(122,59,0,.6)', thick);
        },
      },
    ],
    LINE,
  );
};
/** Spreads to the right from 0, 0. */
export const gill = (ctx) => {
  const rays = [
    [-0.9, 150],
    [-0.5, 190],
    [-0.1, 200],
    [0.3, 180],
    [0.7, 140],
  ].map(([turn, long]) => polar(turn, long));
  // Between two neighbouring rays goes a notch at radius 116, halfway in angle: -0.7 lies between
  // the rays at -0.9 and -0.5. The formula counts on rays 0.4 apart. Five sharp tips and four soft
  // notches make nine points.
  const edge = rays.flatMap(([x, y], i) => (i ? [polar(-0.7 + (i - 1) * 0.4, 116), [x, y, 1]] : [[x, y, 1]]));
  paint(
    ctx,
    [
      {
        shape: curve([[-20, -34], ...edge, [-20, 34]], true),
        ink: SKIN.ink,
        shade: SKIN.shade,
        depth: 10,
        fill: halo(['#8A1040', '#E0342E', '#FF9A3A', '#FFE27A'], [0, 0], 200),
        marks: (c, line) => {
          for (const [x, y] of rays)
            stroke(
              c,
              [
                [0, 0],
                [x * 0.94, y * 0.94],
              ],
              'rgba(90,8,40,.5)',
              line * 1.3,
            );
        },
      },
    ],
    LINE,
  );
};

// ── Fire ─────────────────────────────────────────────────────────────────────

const LICK = pen(
  'M-24 0C0 -46 60 -58 118 -44C150 -37 168 -50 206 -46C188 -34 190 -24 216 -20C238 -16 252 -8 270 2C236 4 222 10 200 26C176 42 150 34 122 42C66 56 0 46 -24 0Z',
);
/** A tongue of violet fire that leaps to the right from 0, 0 and melts away at its tip. */
export const tongue = (ctx) => {
  // The layers run from large and violet to small and white, and the later ones lie on top. Shape
  // and gradient are scaled together, so a layer fades out at its own tip: at size 1 that is x =
  // 266, at 0.32 about 82.
  for (const [size, ...colours] of [
    [1, '#FF4A9A', '#C83AF0', '#7A2AF0F0', '#5A1AD800'],
    [0.8, '#FF8A3A', '#FF5A7A', '#F04AC8E0', '#C83AF000'],
    [0.56, '#FFF6C0', '#FFC83C', '#FF8A3AE0', '#FF5A7A00'],
    [0.32, '#FFFFFF', '#FFFFFF', '#FFF0A0', '#FFE06000'],
  ])
    placed(ctx, -4, 0, 0, size, () => fillShape(ctx, LICK, ramp(colours, [0, 0], [272, 0])(ctx)));
};
export const blaze = (ctx) => {
  glow(ctx, 0, 0, 420, '#FF7A3A', 1, 'source-over');
  glow(ctx, 0, 0, 240, '#FFFFFF', 1, 'source-over');
};
/** Where the fire comes from. */
export const core = (ctx) =>
  fillShape(
    ctx,
    oval(0, 0, 190),
    radial(ctx, 0, 0, 190, '#FFFFFF', '#FFFFFF', '#FFF0A8', '#FFB03CE0', '#FF5AA890', '#9A3AF400'),
  );
export const bubble = (ctx) => {
  fillShape(ctx, oval(0, 0, 20), 'rgba(190,130,255,.35)');
  contour(ctx, oval(0, 0, 20), '#E8CCFF', 3);
  fillShape(ctx, oval(-7, -8, 5, 3.4, -0.6), '#FFFFFF');
};

// ── The box of the sum ───────────────────────────────────────────────────────

/** 500 by 124, of dark shell with golden claws at its corners. */
export const box = (ctx) => {
  const shape = slab(-246, -58, 492, 116, 40);
  solid(ctx, shape, VIOLET, {
    r: 240,
    rim: 4,
    edge: 1.6,
    fill: vertical(ctx, -58, 58, '#9A5CF0', '#5A22BC', '#2E0C78'),
  });
  const field = slab(-226, -42, 452, 84, 28);
  // This slab is 3 larger on each side than the field, corner radius included, and shows as an
  // even dark rim around it.
  fillShape(ctx, slab(-229, -45, 458, 90, 31), VIOLET.rim);
  fillShape(ctx, field, vertical(ctx, -42, 42, '#0A0220', '#240A5C', '#1A0644'));
  hollow(ctx, field, 'rgba(0,0,0,.95)', 12, 0, 6);
  contour(ctx, field, mix(VIOLET.body, '#FFFFFF', 0.3), 2);
  // One claw serves four corners: both mirrors it left and right, and the scale of [1, -1] turns
  // it over for the bottom.
  both(ctx, () => {
    for (const way of [-1, 1])
      placed(ctx, 0, 0, 0, [1, way], () =>
        solid(ctx, pen('M186 -66Q236 -74 256 -50Q272 -28 258 4Q248 -32 222 -44Q206 -52 186 -66Z'), GOLD, {
          x: 236,
          y: -40,
          r: 34,
          rim: 3,
        }),
      );
  });
  gem(ctx, 0, -58, 11, { light: '#FFC4E8', body: '#FF4AA8', shade: '#B81470', rim: '#4A0630' });
};
/**
 * Stands below box, which reads it when it is called. A call of box while the module is still
 * loading, above this line, would throw.
 */
const GOLD = { light: '#FFF3B0', body: '#FFC93C', shade: '#E08A00', rim: '#7A3B00' };
export const ARM = {
  ink: '#1E0640',
  skin: ['#C890FF', '#7A3AE0', '#3E1494'],
  shade: '#8A5AE8',
  cup: '#3A0E6E',
  sucker: ['#FFD0F0', '#F08AD0'],
};

// ── Where the factor breaks through ──────────────────────────────────────────

const rnd = dice(21);
/**
 * Built once at load, so the hole keeps one outline however often it is drawn. Long and short
 * spokes take turns, except that the first and the last of the fifteen are both long. The jitter
 * of 0.1 is well under half the step of 0.42, so the points keep their order around the middle.
 */
const RIM = Array.from({ length: 15 }, (_, i) =>
  polar((i / 15) * TAU + between(rnd, -0.1, 0.1), i % 2 ? between(rnd, 128, 146) : between(rnd, 176, 204)),
).map(([x, y]) => [x * 1.24, y * 0.86]);
/** Cracks that run from the middle. */
export const cracks = (ctx) => {
  // A generator of its own, made anew at each call, so drawing the cracks again does not draw on
  // from the numbers of the last time.
  const roll = dice(5);
  const ways = Array.from({ length: 11 }, (_, i) => {
    const way = [[0, 0]];
    let angle = (i / 11) * TAU + between(roll, -0.15, 0.15);
    for (let far = 0; far < 5; far++) {
      angle += between(roll, -0.26, 0.26);
      // The bounds keep a crack running outwards: step four ends at 256 at most and step five
      // starts at 260. Axis is 0 for x and 1 for y, so the star is widened by 1.1 and flattened to
      // 0.66.
      way.push(polar(angle, (far + 1) * between(roll, 52, 64)).map((value, axis) => value * (axis ? 0.66 : 1.1)));
    }
    return way;
  });
  ctx.lineCap = ctx.lineJoin = 'round';
  // One width is drawn for all the cracks before the next begins. Crack by crack, the dark line of
  // one would cut through the bright core of another where they meet in the middle.
  for (const [width, colour] of [
    [20, '#B04AFF50'],
    [9, '#1A0640'],
    [5, '#FF8AF0'],
    [2.4, '#FFFFFF'],
  ])
    for (const way of ways) contour(ctx, line(...way), colour, width);
};
/** The hole: its broken edge, and violet fire below. */
export const hole = (ctx) => {
  // Scales the torn outline about 0, 0. It has no moveTo and relies on an empty path, where the
  // first lineTo sets the start.
  const torn = (grow) => (c) => {
    for (const [x, y] of RIM) c.lineTo(x * grow, y * grow);
    c.closePath();
  };
  ctx.lineJoin = 'round';
  // Four sizes of one outline, largest first, leave three bands around the fire. A spoke of 200
  // gives edges at 220, 212, 194 and 188: dark line, thickness of the broken wall, dark line,
  // fire.
  fillShape(ctx, torn(1.1), '#140430');
  fillShape(ctx, torn(1.06), vertical(ctx, -190, 190, '#8A64E8', '#4A22A8'));
  fillShape(ctx, torn(0.97), '#140430');
  fillShape(ctx, torn(0.94), radial(ctx, 0, 0, 230, '#FFF0FF', '#FF7AE0', '#9A3AF4', '#3A0E8E', '#14042E'));
};
export const shard = (ctx, frame) => {
  const shapes = ['-34 -20, 30 -30, 38 10, -6 34', '-26 -28, 24 -18, 20 28, -30 16', '-38 -6, 4 -30, 34 4, -4 24'];
  const points = plot(shapes[frame]);
  solid(ctx, pebble(points, 3), VIOLET, { r: 34, rim: 3.2, edge: 1.3 });
  // The sparkle sits 10 in from the first point, so each outline above has to begin at its upper
  // left.
  sparkle(ctx, points[0][0] + 10, points[0][1] + 10, 7);
};
export const rayed = (ctx) => {
  const light = radial(ctx, 0, 0, 340, '#FF9AF0D0', '#B05CFF80', '#7A3AF000');
  // The wedges are 0.22 wide in steps of 0.52, which leaves gaps wider than the rays. They share
  // one gradient because they all start from 0, 0.
  for (let i = 0; i < 12; i++)
    fillShape(
      ctx,
      (c) => {
        c.moveTo(0, 0);
        c.arc(0, 0, 340, (i / 12) * TAU - 0.11, (i / 12) * TAU + 0.11);
      },
      light,
    );
};
