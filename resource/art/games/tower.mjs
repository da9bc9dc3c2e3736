// The sun queen's tower: floors of rose stone and jade with doors to open, the winged roof that carries the sum, and clouds.
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pebble,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, cloud, gem } from '../looks/motifs.mjs';

/**
 * Paints the pieces of a tower, each around its own 0, 0: floors with shut doors, single door
 * leaves, the ground behind them, and the roof's wings, plate, lamps and sun. Whoever stacks them
 * needs STOREY, SILL, WINDOWS and LAMPS to set the pieces in register. The floor's doors, the
 * loose leaves and the ground behind all take their measures from OPENING, so a loose piece covers
 * a painted one exactly. Depth comes from painting order alone: what is drawn later hides the raw
 * edges of what came before.
 */
const { gold, red, leaf } = tones;
const rose = { light: '#FFE9DC', body: '#F5AD98', shade: '#CC6A74', rim: '#5C1638' };
const jade = { light: '#D6FFEC', body: '#55CFA8', shade: '#1C8C7E', rim: '#06404A' };
const plum = { light: '#F08AA8', body: '#B83468', shade: '#7A1450', rim: '#3E0630' };

/** From the top of one floor to that of the next. */
export const STOREY = 204;
/** The middle of a floor's windows, and where they stand. */
export const SILL = 126;
/**
 * The spacing leaves room for the columns: a small door with its frame is 102 wide to either side,
 * so the middle one ends at 102 and the next begins at 110, and the column at 106 covers the gap.
 */
export const WINDOWS = [-212, 0, 212];

/**
 * Indexed by the floor's frame, 0 to 2. The trim also decides the colour of the columns on the
 * first two floors, so changing it here recolours them too.
 */
const WALLS = [
  { wall: rose, trim: jade, door: plum },
  { wall: jade, trim: plum, door: rose },
  { wall: gold, trim: plum, door: jade },
];

/** The hollow edge under a roof, with its upright stripes. */
const cornice = (ctx, half, { wall, trim }) => {
  // Symmetrical about 0 and wider at the top: with a half of 338 it reaches 364 at the lip and
  // narrows to 338 at its foot, 38 lower.
  const shape = pen(
    `M${-half - 26} 0L${half + 26} 0L${half + 22} 12Q${half + 2} 20 ${half} 38L${-half} 38Q${-half - 2} 20 ${-half - 22} 12Z`,
  );
  solid(ctx, shape, wall, { y: 18, r: half, rim: 3.4, fill: vertical(ctx, 0, 38, gold.light, gold.body, gold.shade) });
  within(ctx, shape, () => {
    // For a half of 338 this gives 31, so 63 stripes. Their tops are 12.2 apart and their feet
    // 11.2, which makes them fan outwards with the hollow; the outermost run past the edge and are
    // cut off by the clip.
    const count = Math.round(half / 11);
    for (let i = -count; i <= count; i++) {
      const [top, foot, wide] = [i * 12.2, i * 11.2, i % 2 ? 4.4 : 3.2];
      fillShape(
        ctx,
        pen(
          `M${top - wide} 12L${top + wide} 12Q${foot + wide} 24 ${foot + wide} 34L${foot - wide} 34Q${foot - wide} 24 ${top - wide} 12Z`,
        ),
        i % 2 ? trim.body : plum.body,
      );
    }
    // The bright lip is painted over the top 10 units; the stripes begin at 12, just under the
    // dark line that closes it.
    fillShape(ctx, slab(-half - 30, 0, half * 2 + 60, 10, 0), vertical(ctx, 0, 10, '#FFF9D0', '#FFC93C'));
    contour(ctx, pen(`M${-half - 30} 11L${half + 30} 11`), gold.rim, 2);
  });
  tube(ctx, pen(`M${-half + 2} 42L${half - 2} 42`), 7, gold, 2);
};

/** A sun with wings, over a door. */
const wingedSun = (ctx, x, y, size, tone) =>
  placed(ctx, x, y, 0, size, () => {
    // Only the right wing is described, and both repeats it mirrored. The gem comes last because
    // it hides the place where the two wings meet.
    both(ctx, () => {
      solid(ctx, pen('M4 -8C26 -16 52 -14 78 -6C70 4 58 6 50 5C42 12 32 12 26 9C18 14 10 12 4 8Z'), tone, {
        x: 40,
        r: 34,
        rim: 2.4,
      });
      for (const [top, foot] of [
        [24, 22],
        [40, 38],
        [56, 54],
      ])
        contour(ctx, pen(`M${top} -8Q${top + 2} 2 ${foot} 8`), tone.shade, 2);
    });
    gem(ctx, 0, 0, 12, red);
  });

/**
 * Needs the caller's clip: the lowest joints run from 150 to 190, past the wall's end at 188. A
 * dark line with a pale one 2 below it reads as a groove, and the joints shift from course to
 * course as in real masonry.
 */
const seams = (ctx, half) => {
  for (const [y, places] of [
    [66, [-300, -150, 70, 260]],
    [110, [-330, -106, 106, 330]],
    [150, [-318, 318]],
  ]) {
    contour(ctx, pen(`M${-half} ${y}L${half} ${y}`), 'rgba(80,16,50,.28)', 2);
    contour(ctx, pen(`M${-half} ${y + 2}L${half} ${y + 2}`), 'rgba(255,255,255,.3)', 1.4);
    for (const x of places) contour(ctx, pen(`M${x} ${y}L${x} ${y + 40}`), 'rgba(80,16,50,.22)', 2);
  }
};

/** A column whose head is a lotus bud. */
const column = (ctx, x, tone) =>
  placed(ctx, x, 0, 0, 1, () => {
    // The shaft goes first, so that the bud, the head slab and the foot can cover its ends. The
    // foot ends at 180, exactly where the floor's lower ledge begins.
    solid(ctx, slab(-10, 92, 20, 84, 4), tone, { y: 130, r: 40, rim: 2.4 });
    for (const y of [104, 112]) contour(ctx, pen(`M-10 ${y}L10 ${y}`), gold.body, 3.4);
    solid(ctx, pen('M-9 96C-20 84 -17 68 -10 60L10 60C17 68 20 84 9 96Z'), tone, { y: 78, r: 20, rim: 2.4 });
    // Three petals share one root at 97 and lean half a radian to either side; the slab drawn next
    // cuts across above their tips.
    for (const turn of [-0.5, 0, 0.5])
      placed(ctx, 0, 97, turn, 1, () => fillShape(ctx, pen('M-4 0Q-5 -20 0 -32Q5 -20 4 0Z'), gold.light));
    solid(ctx, slab(-16, 50, 32, 11, 3), gold, { y: 55, r: 16, rim: 2 });
    solid(ctx, slab(-15, 168, 30, 12, 3), gold, { y: 174, r: 16, rim: 2 });
  });

/**
 * Half the width and half the height of each doorway, so small is 188 by 88 and great is 276 by
 * 100. Every part of a door is measured from these pairs.
 */
const OPENING = { small: [94, 44], great: [138, 50] };
const opening = (size) => {
  const [half, high] = OPENING[size];
  return slab(-half, -high, half * 2, high * 2, 8);
};

/** Behind its doors: calm ground for a number, lit from the treasure below. */
export const inside = (size) => (ctx) => {
  // The size is bound first and a painter comes back, so the same call can be handed on wherever a
  // function of ctx is wanted.
  const [half, high] = OPENING[size];
  fillShape(ctx, opening(size), vertical(ctx, -high, high, '#260A36', '#4A1248', '#7A2450'));
  within(ctx, opening(size), () => {
    // Both lights have their middle below the lower edge, so only their upper part shows inside
    // the clip and the glow seems to rise from the floor.
    sheen(ctx, 0, high + 8, half * 1.1, high * 1.1, '#FF9A4A', 0.75);
    sheen(ctx, 0, high + 10, half * 0.7, high * 0.6, '#FFE27A', 0.8);
  });
  // Drawn after the lights, or they would wash out the dark inner edge that gives the doorway its
  // depth.
  hollow(ctx, opening(size), 'rgba(14,0,24,.9)', 11, 0, 6);
};

/** The left half of a door; it turns on its left edge, at 0. */
export const doorLeaf = (size) => (ctx) => {
  const [half, high] = OPENING[size];
  const tone = size === 'great' ? leaf : jade;
  // The leaf starts at its hinge, x 0, and ends at half. Narrowing it in x therefore leaves the
  // hinge where it is, and a mirrored copy set at the other jamb meets it in the middle.
  const shape = slab(0, -high, half, high * 2, 6);
  solid(ctx, shape, tone, { x: half / 2, r: half * 0.8, rim: 2.4, edge: 1.1 });
  const panel = slab(10, -high + 10, half - 24, high * 2 - 20, 7);
  fillShape(ctx, panel, vertical(ctx, -high, high, plum.body, plum.shade));
  hollow(ctx, panel, 'rgba(40,0,40,.7)', 6, 0, 3);
  contour(ctx, panel, gold.body, 2.6);
  placed(ctx, half / 2 - 4, 0, 0, 0.8, () => {
    tube(ctx, pen('M0 -6L0 24M-10 6L10 6'), 5, gold, 1.6);
    tube(ctx, disc(0, -14, 7, 9), 4.4, gold, 1.6);
  });
  // Running anticlockwise from top to bottom, the arc passes through the left, so this is the half
  // ring that lies on the leaf. The mirrored leaf brings the other half, and the ring is whole
  // only while the doors are shut.
  const ring = (c) => {
    c.moveTo(half, -17);
    c.arc(half, 0, 17, -Math.PI / 2, Math.PI / 2, true);
    c.closePath();
  };
  solid(ctx, ring, gold, { x: half, r: 17, rim: 2.2 });
};

/**
 * Origin is the middle of the doorway, at the height of SILL. One left leaf is placed at the left
 * jamb and mirrored, so that two leaves of width half fill the opening without a gap.
 */
const doors = (ctx, x, size) =>
  placed(ctx, x, SILL, 0, 1, () => {
    const [half, high] = OPENING[size];
    fillShape(ctx, slab(-half - 8, -high - 8, half * 2 + 16, high * 2 + 14, 12), gold.rim);
    tube(ctx, slab(-half - 4, -high - 4, half * 2 + 8, high * 2 + 8, 10), 6, gold, 1.8);
    both(ctx, () => placed(ctx, -half, 0, 0, 1, doorLeaf(size)));
  });

/** A cat of stone that watches the last door. */
const cat = (ctx) => {
  // The whole outline stands here, not one half of it; only the eyes and the line between the paws
  // are mirrored. The collar follows the face, and its gem hides the middle of the band.
  const shape = pen(
    'M-26 44C-34 20 -24 6 -12 -4C-24 -16 -22 -30 -21 -46L-9 -34Q0 -38 9 -34L21 -46C22 -30 24 -16 12 -4C24 6 34 20 26 44Z',
  );
  solid(ctx, shape, plum, { r: 36, rim: 3 });
  both(ctx, () => {
    fillShape(ctx, pen('M3 -20Q10 -28 17 -22Q10 -15 3 -20Z'), '#8CFFD0');
    fillShape(ctx, disc(10, -21.4, 1.8, 3), '#06404A');
    contour(ctx, pen('M8 18L8 42'), plum.rim, 2.4);
  });
  tube(ctx, pen('M-14 -3Q0 6 14 -3'), 5, gold, 1.6);
  gem(ctx, 0, 6, 5, leaf);
};

/** The steps that lead up to the tower. */
const podium = (ctx) => {
  // Each step is 56 high but only 52 below the last, so it covers the lowest 4 units of the one
  // above. This works only from the top down, with each step 20 wider on either side.
  for (const [half, y] of [
    [352, 0],
    [372, 52],
    [392, 104],
    [412, 156],
  ])
    solid(ctx, slab(-half, y, half * 2, 56, 7), rose, {
      y: y + 24,
      r: 400,
      rim: 3.4,
      fill: vertical(ctx, y, y + 56, '#FFE9DC', '#F0A48F', '#B8566A'),
    });
  const carpet = pen('M-74 4L74 4L112 206L-112 206Z');
  solid(ctx, carpet, plum, { y: 100, r: 120, rim: 3 });
  // These shadows lie 2 below the upper edge of the second, third and fourth step, which makes the
  // flat carpet seem to fold over them.
  for (const y of [54, 106, 158]) contour(ctx, pen(`M-110 ${y}L110 ${y}`), 'rgba(60,4,44,.5)', 4);
  both(ctx, () => tube(ctx, pen('M66 6L103 204'), 5, gold, 1.8));
};

/** A floor, hanging from its upper edge at 0: of rose stone, of jade, the golden last one, or the steps below them all. */
export function floor(ctx, frame) {
  // The steps share the sheet with the floors but have no entry in WALLS, so they must leave
  // before the look is read. Other frames have to be 0, 1 or 2.
  if (frame === 3) return podium(ctx);
  const look = WALLS[frame];
  const half = 338;
  // The wall runs only from 20 to 188. The cornice hides its upper edge and the ledge at 180 its
  // lower one, which is why both are painted near the end.
  solid(ctx, slab(-half, 20, half * 2, 168, 6), look.wall, { y: 100, r: 330, rim: 3.6, edge: 1.4 });
  within(ctx, slab(-half, 20, half * 2, 168, 6), () => {
    seams(ctx, half);
    fillShape(ctx, slab(-half, 38, half * 2, 30, 0), vertical(ctx, 38, 68, 'rgba(70,6,50,.45)', 'rgba(70,6,50,0)'));
  });
  if (frame === 2) {
    doors(ctx, 0, 'great');
    wingedSun(ctx, 0, 58, 1.1, leaf);
    // The niche spans 196 to 290, between the columns at 172 and 312, with its middle at 243. The
    // cat's feet come to 128 + 44 * 0.98, about 171, just above the niche's floor at 172.
    both(ctx, () => {
      const niche = pen('M196 172L196 108Q196 66 243 66Q290 66 290 108L290 172Z');
      fillShape(ctx, niche, vertical(ctx, 66, 172, '#8A3A12', '#C8701E'));
      hollow(ctx, niche, 'rgba(70,14,0,.8)', 10, 0, 5);
      placed(ctx, 243, 128, 0, 0.98, () => cat(ctx));
    });
    for (const x of [-312, -172, 172, 312]) column(ctx, x, jade);
  } else {
    for (const x of WINDOWS) {
      doors(ctx, x, 'small');
      wingedSun(ctx, x, 59, 0.94, look.trim);
    }
    // Jade trim brings jade columns, and the other trim rose ones, so the columns stand out from
    // the wall on both of these floors.
    for (const x of [-318, -106, 106, 318]) column(ctx, x, look.trim === jade ? jade : rose);
  }
  cornice(ctx, half, look);
  // Ends at 205, one unit more than STOREY, so stacked floors overlap a little and no line of
  // background shows between them.
  solid(ctx, slab(-half - 8, 180, half * 2 + 16, 25, 6), look.wall, { y: 192, r: 340, rim: 3.4, edge: 1.3 });
  // Odd places get gems, even ones golden lozenges. A remainder keeps the sign of its dividend
  // here, so -7 % 4 is -3 and not 1; testing for both keeps red and green alternating straight
  // through the middle.
  for (let i = -9; i <= 9; i++)
    if (i % 2) gem(ctx, i * 36, 192.5, 4.6, i % 4 === 1 || i % 4 === -3 ? red : leaf);
    else
      fillShape(
        ctx,
        pebble(
          [
            [i * 36 - 14, 192.5],
            [i * 36, 186],
            [i * 36 + 14, 192.5],
            [i * 36, 199],
          ],
          2,
        ),
        gold.body,
      );
}

// ── The roof ─────────────────────────────────────────────────────────────────

const quill = (ctx, x, y, turn, long, wide, tone) =>
  placed(ctx, x, y, turn, 1, () => {
    // The root is at 0 and the length runs to the right, so placed can turn a feather about its
    // root. All measures scale with long and wide.
    const shape = pen(
      `M0 ${-wide * 0.6}Q${long * 0.6} ${-wide * 1.1} ${long} ${-wide * 0.2}Q${long * 1.02} ${wide * 0.7} ${long * 0.86} ${wide * 0.9}Q${long * 0.4} ${wide} 0 ${wide * 0.6}Z`,
    );
    solid(ctx, shape, tone, { x: long / 2, r: long * 0.5, rim: 2.8 });
    contour(ctx, pen(`M6 0L${long * 0.86} ${wide * 0.1}`), tone.shade, 2);
  });

/** The right wing of the roof, from its shoulder at 0. */
export const wing = (ctx) => {
  // The rows go from longest to shortest, so each shorter row lies on the roots of the longer one
  // and leaves its tips showing.
  for (const [count, long, wide, tone, lift] of [
    [8, 190, 17, plum, 0],
    [7, 130, 16, jade, -1],
    [5, 78, 15, rose, -2],
  ])
    for (let i = 0; i < count; i++) {
      // Runs from 0 for the lowest feather to 1 for the highest; a row needs at least two
      // feathers, or this divides by zero.
      const part = i / (count - 1);
      // Turns from 0.1, a little downwards, to -0.82, steeply up. The length shrinks along with
      // it: the plum row goes from about 198 to 133.
      const turn = 0.1 - part * 0.92;
      quill(ctx, 4 + part * 6, 6 - part * 26 + lift, turn, long * (1.04 - 0.34 * part), wide, tone);
    }
  // The golden arm comes after all rows because it covers the roots of the feathers.
  tube(ctx, pen('M-4 14Q4 -24 34 -42Q60 -56 78 -74'), 15, gold, 2.8);
  for (const [x, y] of [
    [6, -16],
    [30, -38],
    [58, -56],
  ])
    gem(ctx, x, y, 5, red);
};

/** Where the ledge under the sum has its lamps. */
export const LAMPS = [-344, -288, -232, 232, 288, 344];
/**
 * Its radius of 8 is that of the sockets in the plate, so it fills one when placed at an x of
 * LAMPS and a y of 51.
 */
export const lamp = (ctx) => {
  glow(ctx, 0, 0, 26, '#FF8A5A', 1, 'source-over');
  solid(ctx, disc(0, 0, 8), gold, { r: 8, rim: 2, fill: radial(ctx, -2, -2, 9, '#FFFFFF', '#FFE27A', '#FF5A3A') });
};

/** The plate of the sum: 0, 0 is its middle, and the roof's lower edge lies at 56. */
export const plate = (ctx) => {
  both(ctx, () =>
    solid(ctx, pen('M172 56L172 30Q196 34 208 16L262 40L262 56Z'), rose, { x: 210, y: 40, r: 50, rim: 3 }),
  );
  // Laid over the feet of the two brackets, and itself overlapped by the frame, whose lower edge
  // reaches down past 44.
  solid(ctx, slab(-372, 44, 744, 15, 6), gold, { y: 50, r: 380, rim: 3 });
  for (const x of LAMPS) solid(ctx, disc(x, 51, 8), plum, { x, y: 51, r: 8, rim: 2.4, edge: 0.6 });
  const frame = pen('M-176 -50Q0 -62 176 -50L196 48Q0 60 -196 48Z');
  solid(ctx, frame, gold, { r: 180, rim: 4, edge: 1.6 });
  const field = slab(-166, -40, 332, 80, 18);
  // Four units larger than the field on every side, which leaves a dark line between the gold and
  // the sunken ground.
  fillShape(ctx, slab(-170, -44, 340, 88, 21), gold.rim);
  fillShape(ctx, field, vertical(ctx, -40, 40, '#2E0838', '#5E1050', '#7A1A50'));
  hollow(ctx, field, 'rgba(18,0,26,.9)', 11, 0, 5);
  contour(ctx, field, jade.body, 2.4);
  both(ctx, () => {
    pearl(ctx, 178, -42, 9);
    pearl(ctx, 186, 40, 9);
  });
  glint(ctx, -120, -49, 30, 3, -0.04, 0.9);
};

/** Where the queen stands: a sun disc behind her. */
export const sun = (ctx) => {
  // Eighteen rays stand 20 degrees apart. The count is even, so long gold and short orange ones
  // alternate all the way round. Their feet at 74 vanish under the disc of 78 drawn next.
  for (let i = 0; i < 18; i++)
    placed(ctx, 0, 0, (i / 18) * Math.PI * 2, 1, () =>
      solid(ctx, pen(i % 2 ? 'M-9 -74L0 -104L9 -74Z' : 'M-8 -74L0 -92L8 -74Z'), i % 2 ? gold : tones.orange, {
        y: -84,
        r: 14,
        rim: 2.4,
      }),
    );
  solid(ctx, disc(0, 0, 78), gold, { r: 78, rim: 3.6, edge: 1.6 });
  const face = disc(0, 0, 62);
  fillShape(ctx, face, radial(ctx, 0, 0, 62, '#FFF6C0', '#FFB84A', '#F2664A'));
  contour(ctx, face, gold.rim, 2.4);
};

/** What the tower stands in. */
export const cloudBank = (ctx) => {
  const golden = { light: '#FFFFFF', body: '#FFE6DC', shade: '#F59AA8', rim: '#A23A66' };
  // The two small clouds come last and so lie in front. Larger ones are raised more, a size of 3.2
  // to y 31.2 and a size of 2.2 to 45.2, and those on the right are mirrored.
  for (const [x, size] of [
    [-214, 3.2],
    [214, 3.2],
    [-352, 2.9],
    [352, 2.9],
    [0, 3.3],
    [-112, 2.3],
    [124, 2.2],
  ])
    placed(ctx, x, 76 - 14 * size, 0, [x > 0 ? -1 : 1, 1], () => cloud(ctx, golden, size));
};

/** Keeps the pond quiet behind it. */
export const shade = (ctx) => {
  // The stretch turns the circle into an oval 494 by 380 from its middle, gradient included. The
  // last colour has no opacity, so no edge shows.
  placed(ctx, 0, 0, 0, [1.3, 1], () => {
    fillShape(ctx, disc(0, 0, 380), radial(ctx, 0, 0, 380, '#4A0A48D0', '#3A0A4CB0', '#2A0A4000'));
  });
};

const arrow = (ctx) => {
  glow(ctx, 0, 0, 42, '#FFE27A', 0.8, 'source-over');
  const head = pen('M0 -36L27 -5Q28 2 20 2L12 2L12 10L-12 10L-12 2L-20 2Q-28 2 -27 -5Z');
  solid(ctx, head, gold, { y: -14, r: 26, rim: 3.4, fill: vertical(ctx, -36, 10, '#FFFFFF', '#FFF3A0', '#FFB42E') });
  for (const [y, alpha] of [
    [16, 1],
    [29, 0.7],
  ]) {
    // Applies to everything drawn afterwards, so it has to go back to 1 before the sparkle, which
    // would otherwise come out at 0.7.
    ctx.globalAlpha = alpha;
    solid(ctx, slab(-12, y, 24, 8, 3.4), gold, { y: y + 4, r: 12, rim: 2.6 });
  }
  ctx.globalAlpha = 1;
  sparkle(ctx, -12, -20, 9);
};

/**
 * The arrow reaches from -36 to 37, which fits the 84 of height with a few units left for the
 * outlines.
 */
export const pictures = { upArrow: centred([64, 84], arrow) };
