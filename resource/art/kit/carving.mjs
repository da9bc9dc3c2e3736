/*
 * Turns strokes given as points into heavy golden letters on a plaque. Each stroke becomes a
 * closed brush outline, a character joins its strokes into one shape function, and such functions
 * are then filled, outlined or used as clips. The full drawing goes from back to front: plaque,
 * letter bodies, then a band of light clipped to the letters. Plaque and light take their extent
 * from the first and last character, so a list must not be empty and should run from left to
 * right.
 */
import { tones } from '../base/palette.mjs';
import { curve } from '../base/points.mjs';
import { castShadow, contour, disc, fillShape, placed, slab, vertical, within } from '../base/solid.mjs';

/**
 * Characters for titles and great wins, written stroke by stroke in a field of 200 by 200.
 * A stroke is its weight and the points it runs through; a third coordinate of 1 makes a corner.
 */
const SIGNS = {
  潮: {
    weight: 18,
    strokes: [
      [1.3, [10, 14], [28, 24], [46, 44]],
      [1.3, [-6, 68], [14, 78], [33, 98]],
      [1.35, [-8, 196], [18, 178], [38, 146], [48, 116]],
      [1, [54, 40], [122, 33]],
      [1, [87, 4], [87, 62]],
      [1, [62, 130], [62, 64, 1], [112, 62, 1], [111, 130]],
      [0.85, [62, 95], [110, 95]],
      [0.9, [62, 127], [111, 127]],
      [1, [48, 160], [124, 153]],
      [1.05, [87, 130], [87, 206]],
      [1.05, [138, 18], [138, 90], [134, 146], [112, 204]],
      [1.08, [138, 20], [191, 16, 1], [193, 110], [191, 192, 1], [160, 182]],
      [0.88, [140, 66], [188, 65]],
      [0.88, [140, 114], [188, 113]],
    ],
  },
  汐: {
    weight: 27,
    strokes: [
      [1, [20, 14], [42, 28], [60, 50]],
      [1, [-4, 76], [20, 88], [40, 110]],
      [1.1, [-6, 200], [28, 174], [50, 128]],
      [1, [124, -2], [108, 46], [62, 104]],
      [1.05, [104, 43], [186, 35, 1], [166, 98], [124, 164], [50, 212]],
      [0.92, [96, 88], [120, 100], [138, 122]],
    ],
  },
  猎: {
    weight: 20,
    strokes: [
      [1.05, [62, 4], [42, 34], [2, 64]],
      [1.1, [12, 8], [46, 56], [60, 112], [54, 194, 1], [16, 180]],
      [1.05, [54, 92], [34, 122], [-6, 150]],
      [1, [78, 45], [202, 37]],
      [1, [113, 6], [113, 84]],
      [1, [161, 4], [161, 82]],
      [1.08, [68, 87], [208, 80]],
      [1, [94, 202], [94, 113, 1], [183, 109, 1], [181, 202]],
      [0.9, [94, 151], [178, 150]],
      [0.95, [94, 193], [178, 191]],
    ],
  },
  手: {
    weight: 27,
    strokes: [
      [1, [168, 2], [106, 22], [34, 28]],
      [1, [32, 76], [172, 67]],
      [1.12, [-2, 127], [206, 114]],
      [1.12, [98, 26], [107, 90], [107, 192, 1], [46, 190]],
    ],
  },
  大: {
    weight: 29,
    strokes: [
      [1.05, [2, 74], [200, 62]],
      [1.05, [102, 0], [100, 78], [68, 150], [0, 204]],
      [1.1, [104, 84], [134, 148], [204, 198]],
    ],
  },
  丰: {
    weight: 27,
    strokes: [
      [1, [28, 42], [174, 33]],
      [1, [36, 93], [168, 86]],
      [1.08, [-2, 147], [204, 137]],
      [1.1, [101, -4], [101, 210]],
    ],
  },
  收: {
    weight: 25,
    strokes: [
      [1, [22, 32], [22, 148, 1], [66, 122]],
      [1.05, [66, 2], [66, 208]],
      [1, [130, -2], [116, 42], [86, 84]],
      [1, [110, 52], [206, 43]],
      [1.05, [174, 52], [152, 126], [82, 208]],
      [1.08, [116, 84], [142, 146], [206, 206]],
    ],
  },
};

/**
 * Gives the direction from one point to the next with length 1. For two equal points the divisor
 * falls back to 1, so the result is 0, 0 and not NaN.
 */
const heading = ([ax, ay], [bx, by]) => {
  const length = Math.hypot(bx - ax, by - ay) || 1;
  return [(bx - ax) / length, (by - ay) / length];
};

/** The outline of a brush drawn through points; `width` tells its width from start (0) to end (1). */
function brush(points, width) {
  const line = curve(points, false, 12);
  // Index of the last point, by which i is divided to get the position from 0 to 1; a line
  // therefore needs at least two points.
  const last = line.length - 1;
  const left = [];
  const right = [];
  line.forEach(([x, y], i) => {
    // Direction of the segment that arrives at this point. The first point has none, so it borrows
    // the segment that leaves it; the next line does the reverse for the last point.
    const into = heading(line[Math.max(0, i - 1)], line[Math.max(1, i)]);
    const out = heading(line[Math.min(last - 1, i)], line[Math.min(last, i + 1)]);
    // The sum of both directions halves the bend. Its dot product with one of them is the cosine
    // of half the turn: a right angle gives 0.71 and widens the stroke 1.41 times, while the floor
    // of 0.55 stops sharp corners at about 1.82 times.
    const [dx, dy] = heading([0, 0], [into[0] + out[0], into[1] + out[1]]);
    // Corners reach out further, so that the stroke keeps its width around them.
    const half = width(i / last) / 2 / Math.max(0.55, dx * into[0] + dy * into[1]);
    // The two sides lie at right angles to the direction, at equal distance from the line.
    left.push([x + dy * half, y - dx * half]);
    right.push([x - dy * half, y + dx * half]);
  });
  // Closes one end of the stroke: `way` is 1 at the end and -1 at the start, where the cap must
  // bulge backwards.
  const cap = (i, way) => {
    const [x, y] = line[i];
    // The last point has no segment after it, so the index is held one short and the final segment
    // is used.
    const [dx, dy] = heading(line[Math.min(i, last - 1)], line[Math.min(i, last - 1) + 1]);
    const half = width(i / last) / 2;
    return Array.from({ length: 9 }, (_, k) => {
      const [c, s] = [Math.cos((k / 8) * Math.PI), Math.sin((k / 8) * Math.PI)];
      // The root and the power flatten the half circle into a blunt end that stands out by 0.45 of
      // half the width. At k = 0 and k = 8 it meets the two sides.
      const [across, along] = [Math.sign(c) * Math.sqrt(Math.abs(c)) * half, s ** 0.6 * half * 0.45];
      return [x + way * (dy * across + dx * along), y + way * (dy * along - dx * across)];
    });
  };
  // The order makes one loop: along the left side, around the end, back along the right side and
  // around the start. It turns the same way for every stroke direction, so overlapping strokes add
  // up under the nonzero fill rule and leave no holes.
  return [...left, ...cap(last, 1), ...right.reverse(), ...cap(0, -1)];
}

const closed = (points) => (c) => {
  points.forEach(([x, y], i) => {
    i ? c.lineTo(x, y) : c.moveTo(x, y);
  });
  c.closePath();
};

/** A character as a shape around x, y. */
export function sign(name, x, y, scale = 1, turn = 0) {
  // A character without an entry in SIGNS makes this line throw.
  const { weight, strokes } = SIGNS[name];
  // The brush is thickest at both ends. With a weight of 27 and a part of 1 it is about 25.7 wide
  // in the middle and 31 at the tips.
  const flare = (part) => (t) => weight * part * (0.95 + 0.2 * Math.abs(t * 2 - 1) ** 3);
  // Subtracting 100 and 102 moves the field so that 0, 0 lies near its middle, and turn and scale
  // work around that point. The corner mark is passed on unchanged.
  const parts = strokes.map(([part, ...points]) =>
    closed(
      brush(
        points.map(([px, py, corner]) => [px - 100, py - 102, corner]),
        flare(part),
      ),
    ),
  );
  // The result just adds to the current path. Canvas stores points already transformed, so the
  // character keeps its place after the transform has ended.
  return (c) =>
    placed(c, x, y, turn, scale, () =>
      parts.forEach((part) => {
        part(c);
      }),
    );
}

const CARVINGS = {
  sea: {
    plaque: ['#3E93FF', '#1F4FD8', '#1A1478'],
    deep: '#0E0A4A',
    side: ['#B45200', '#5E1E00'],
    face: ['#FFFEF0', '#FFF3A8', '#FFDB4C', '#FFB41F', '#FF9412'],
    foot: '#F26A0A',
    heart: [84, 56],
    bar: [-30, 44],
  },
  win: {
    plaque: ['#FF6A5C', '#DB1F4C', '#7A0838'],
    deep: '#4E0426',
    side: ['#C05A00', '#6A1E00'],
    face: ['#FFFFF4', '#FFF6B4', '#FFE058', '#FFBE24', '#FF9C14'],
    foot: '#F2700A',
    heart: [110, 96],
    bar: [-50, 126],
  },
};

/**
 * Joins several shapes into one path, so that an outline or clip treats the letters as a single
 * figure.
 */
const together = (shapes) => (c) =>
  shapes.forEach((shape) => {
    shape(c);
  });

/** The plaque behind heavy letters; it follows their outline. */
export function plaque(ctx, signs, look) {
  const {
    plaque: colours,
    deep,
    heart: [across, down],
    bar: [top, bottom],
  } = CARVINGS[look];
  const letters = together(signs.map((parts) => sign(...parts)));
  // Hearts inside the letters and a bar through them close the holes that the plaque would have.
  const ground = (c) => {
    letters(c);
    for (const [, x, y, scale] of signs) disc(x, y + 12, across * scale, down * scale)(c);
    // The bar runs from the middle of the first letter to the middle of the last; a list out of
    // order could give it a negative width.
    slab(signs[0][1], top, signs.at(-1)[1] - signs[0][1], bottom - top, 14)(c);
  };
  const { gold } = tones;
  ctx.lineJoin = 'round';
  ctx.save();
  castShadow(ctx, `${deep}C8`, 26, 0, 12);
  // The outlines go from wide to narrow, and each leaves a border of the one below. Between 62 and
  // 51, for instance, 5.5 units of gold stay visible on the outside. This first one alone carries
  // the shadow.
  contour(ctx, ground, gold.rim, 68, 0, 9);
  ctx.restore();
  contour(ctx, ground, vertical(ctx, -140, 160, gold.light, gold.body, gold.shade), 62, 0, 4);
  contour(ctx, ground, gold.rim, 51, 0, 4);
  contour(ctx, ground, deep, 47, 0, 4);
  contour(ctx, ground, vertical(ctx, -140, 150, ...colours), 44, 0, 6);
  // The outlines cover just a band along the edges, so the inside has to be filled as well.
  fillShape(ctx, ground, vertical(ctx, -146, 144, ...colours));
}

/** The golden bodies of heavy letters, still without the light on them. */
export function carve(ctx, shapes, look) {
  const { side, face, foot } = CARVINGS[look];
  const letters = together(shapes);
  ctx.lineJoin = 'round';
  // The thickness of the letters is built from eleven outlines, lowest first. Depths 10 to 7 take
  // the darker side colour, and 6 to 0 the lighter one over them.
  for (let depth = 10; depth >= 0; depth -= 1) contour(ctx, letters, depth > 6 ? side[1] : side[0], 9, 0, depth);
  for (const shape of shapes) {
    const moved = (dx, dy) => (c) => placed(c, dx, dy, 0, 1, shape);
    fillShape(ctx, shape, foot);
    // Each letter is clipped to a copy of itself moved up and left, so the foot colour remains
    // along the lower right edge. The second clip moves back down and right, which leaves a thin
    // white line at the upper left.
    within(ctx, moved(-1.4, -2.8), () => {
      fillShape(ctx, shape, '#fff');
      within(ctx, moved(1.8, 2.6), () => fillShape(ctx, shape, vertical(ctx, -114, 118, ...face)));
    });
  }
}

/** Heavy golden letters on their plaque. `signs` are [character, x, y, scale, turn]. */
export function carved(ctx, signs, look = 'sea') {
  const shapes = signs.map((parts) => sign(...parts));
  ctx.save();
  plaque(ctx, signs, look);
  carve(ctx, shapes, look);
  // A wave of light runs through all letters.
  within(ctx, together(shapes), () => {
    // The light starts 140 units outside the outer letter centres, and the clip cuts it to the
    // letters.
    const [left, right] = [signs[0][1] - 140, signs.at(-1)[1] + 140];
    fillShape(
      ctx,
      (c) => {
        c.moveTo(left, -160);
        c.lineTo(right, -160);
        // The lower edge swings between -23 and -5 and is walked from right to left, so the path
        // does not cross itself.
        for (let x = right; x >= left; x -= 20) c.lineTo(x, -14 + Math.sin(x / 58) * 9);
      },
      vertical(ctx, -120, -4, 'rgba(255,255,255,.1)', 'rgba(255,255,255,.42)'),
    );
  });
  ctx.restore();
}

export const HARVEST = [
  ['大', -214, 6, 1.06, -0.07],
  ['丰', 0, -10, 1.12, 0],
  ['收', 218, 6, 1.06, 0.07],
];
