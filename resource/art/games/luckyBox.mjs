// A reef with twenty shells to flip, and what lies in them: hands for more picks, pennants for the prizes.
import { tones } from '../base/palette.mjs';
import {
  castShadow,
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
  sheen,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { glove } from '../minigames/dig.mjs';
import { planted } from '../ponds/grounds.mjs';

const { gold, red, sky, leaf } = tones;
const rose = { light: '#FFE0DC', body: '#FF8C8C', shade: '#D84470', rim: '#6E1040' };

// ── Shells ───────────────────────────────────────────────────────────────────

const RIBS = 7;
const SPREAD = 1.66;
const HINGE = 43;
/**
 * Gives a point as seen from the hinge: `i` counts the ribs' borders from left to right and may
 * lie between them, and `reach` is the part of the way out, stretched to 74 across and 84 up. The
 * middle, 3.5, points straight up, so a reach of 1 gives (0, -41) there.
 */
const along = (i, reach) => {
  const angle = -Math.PI / 2 + (i / RIBS - 0.5) * SPREAD;
  return [Math.cos(angle) * reach * 74, HINGE + Math.sin(angle) * reach * 84];
};
/**
 * `grow` moves only the scalloped edge; the foot at the hinge keeps its place and width.
 */
const fan = (grow) => (c) => {
  c.moveTo(-19, HINGE + 2);
  c.lineTo(...along(0, 0.92 * grow));
  // The control point at 1.14 makes each rib bulge between joints at 0.98. The last joint drops to
  // 0.92 like the first, which keeps the two sides of the shell alike.
  for (let i = 0; i < RIBS; i++)
    c.quadraticCurveTo(...along(i + 0.5, 1.14 * grow), ...along(i + 1, (i + 1 < RIBS ? 0.98 : 0.92) * grow));
  c.lineTo(19, HINGE + 2);
  c.quadraticCurveTo(0, HINGE + 10, -19, HINGE + 2);
};
/**
 * The slice reaches 1.3, beyond the shell's edge, so it has to be drawn inside a clip to `fan`.
 */
const wedge = (from, to) => (c) => {
  c.moveTo(0, HINGE);
  c.lineTo(...along(from, 1.3));
  c.lineTo(...along(to, 1.3));
};

function closed(ctx) {
  solid(ctx, fan(1), rose, { y: 0, r: 52, rim: 3, edge: 1.2 });
  within(ctx, fan(1), () => {
    for (let i = 0; i < RIBS; i++) {
      // Each rib is split down its middle into a dark right half and a light left half, which
      // makes it look raised.
      fillShape(ctx, wedge(i + 0.5, i + 1), radial(ctx, 0, HINGE, 90, '#B02A5C', '#E0507A', '#FF8C98'));
      fillShape(ctx, wedge(i, i + 0.5), radial(ctx, 0, HINGE, 90, '#D84470', '#FF8C8C', '#FFD0C4'));
    }
    // Growth lines run across the ribs.
    for (const reach of [0.5, 0.72, 0.9]) {
      const line = (c) => {
        // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is
        // needed.
        for (let i = 0; i <= RIBS; i++) c.lineTo(...along(i, reach));
      };
      contour(ctx, line, 'rgba(255,240,230,.4)', 2.4);
    }
    sheen(ctx, -18, -22, 26, 18, '#FFFFFF', 0.55);
    fillShape(ctx, slab(-60, 20, 120, 40, 0), vertical(ctx, 20, 56, 'rgba(110,16,64,0)', 'rgba(110,16,64,.5)'));
  });
  solid(ctx, pen('M-25 36Q0 28 25 36L22 48Q0 54 -22 48Z'), rose, { y: 42, r: 24, rim: 2.4 });
  pearl(ctx, 0, 41, 7);
}

/** The same shell from inside: mother-of-pearl, and room for what was in it. */
function open(ctx) {
  // Outline and picture size are those of the closed shell, so one can replace the other without a
  // jump.
  solid(ctx, fan(1), rose, { y: 0, r: 52, rim: 3, edge: 1.2 });
  const lining = fan(0.9);
  placed(ctx, 0, -1, 0, 1, () => {
    fillShape(ctx, lining, radial(ctx, -12, -14, 74, '#FFFFFF', '#FFF2F4', '#E8DCFA', '#A8C8EC'));
    within(ctx, lining, () => {
      // The lines at 0 and RIBS are left out, as they would run along the sides of the lining.
      for (let i = 1; i < RIBS; i++)
        contour(
          ctx,
          (c) => {
            c.moveTo(0, HINGE);
            c.lineTo(...along(i, 1));
          },
          'rgba(150,130,200,.28)',
          3,
        );
    });
    hollow(ctx, lining, 'rgba(90,40,110,.75)', 9, 0, 4);
  });
  solid(ctx, pen('M-25 38Q0 32 25 38L22 48Q0 54 -22 48Z'), rose, { y: 43, r: 24, rim: 2.4 });
}

// ── What lies in them ────────────────────────────────────────────────────────

const hands = (places) =>
  centred(84, (ctx) => {
    // The inner shift brings the glove's point (14, 38) to the origin, so that turn and size work
    // about it and `x` and `y` say where it lands.
    for (const [x, y, turn, size] of places) placed(ctx, x, y, turn, size, () => placed(ctx, -14, -38, 0, 1, glove));
  });

const pennant = (tone) =>
  centred(84, (ctx) => {
    tube(ctx, pen('M-25 33L-25 -31'), 6, gold, 2);
    const cloth = pen('M-22 -29C-8 -36 6 -22 36 -25C28 -16 28 -10 35 -1C10 6 -6 -8 -22 2Z');
    placed(ctx, 0, 2, 0, [1.02, 1.14], () => {
      solid(ctx, cloth, tone, { x: 6, y: -14, r: 30, rim: 2.8, edge: 1.1 });
      within(ctx, cloth, () => {
        fillShape(ctx, pen('M-24 -34L-12 -34L-12 8L-24 8Z'), `${tone.shade}80`);
        contour(ctx, pen('M-22 -25C-8 -32 6 -18 36 -21M-22 -2C-6 -12 10 2 35 -5'), 'rgba(255,255,255,.55)', 1.8);
      });
      // A gold star would be lost on gold cloth, so that pennant gets a red one. The test compares
      // the tone object itself; a copy with the same colours would not match.
      solid(ctx, star(6, -13.5, 8.6, 4, 5, 1), tone === gold ? red : gold, { x: 6, y: -14, r: 8, rim: 1.7, edge: 0.7 });
    });
    solid(ctx, disc(-25, -33, 6), gold, { x: -25, y: -33, r: 6, rim: 2, edge: 0.7 });
    solid(ctx, slab(-35, 30, 20, 7, 3), gold, { x: -25, y: 33, r: 10, rim: 2 });
  });

// ── The reef ─────────────────────────────────────────────────────────────────

const [WIDE, HIGH] = [830, 540];
/** Five columns and four rows of shells lie this far apart. */
const [ACROSS, DOWN] = [150, 115];
const rock = { light: '#FFC0A8', body: '#F0807C', shade: '#C04470', rim: '#5E1040' };
const HAZE = '#1A5AA8';
const GROWN = [
  ['fan', 50, 72, 58, '#B07CFF'],
  ['branch', 92, 532, 62, '#FFB03C'],
  ['tube', 42, 532, 60, '#9A7CFF'],
  ['bubble', 142, 534, 32, '#5AD8C8'],
  ['branch', 780, 72, 56, '#FFB03C'],
  ['leaf', 782, 530, 54, '#B07CFF'],
  ['anemone', 730, 534, 42, '#FFD24A'],
  ['brain', 688, 534, 30, '#5AD8A0'],
  ['starfish', 416, 520, 26, '#FFC23C'],
];

/**
 * Layers go from back to front: the coral, the blue floor that hides the inner parts of the lumps,
 * the twenty beds, then plants and pearls on top. The lumps' steps are fitted to 830 by 540: 43 +
 * 12 * 62 is 787, as far from the right edge as 43 is from the left. A new board size needs new
 * steps.
 */
function board(ctx) {
  // Lumps of coral grow into one another: first the rim of all, then their bodies, then the light on each.
  const lumps = [
    ...Array.from({ length: 13 }, (_, i) =>
      [29, HIGH - 29].map((y) => [43 + i * 62, y, 39 - (i % 3) * 4, 21 - (i % 2) * 3]),
    ),
    ...Array.from({ length: 7 }, (_, i) =>
      [27, WIDE - 27].map((x) => [x, 74 + i * 65.3, 20 - (i % 2) * 3, 38 - (i % 3) * 4]),
    ),
  ].flat();
  const ground = slab(24, 24, WIDE - 48, HIGH - 48, 40);
  const all = (c) => {
    ground(c);
    for (const lump of lumps) disc(...lump)(c);
  };
  // Save and restore keep the shadow to this one stroke; without them it would also fall from what
  // is drawn later.
  ctx.save();
  castShadow(ctx, 'rgba(2,10,40,.6)', 7, 0, 3);
  // The stroke also traces the overlaps between lumps. The fill after it covers those lines and
  // the inner half of the rim, which leaves about 3.5 units of outline around the whole.
  contour(ctx, all, rock.rim, 7);
  ctx.restore();
  fillShape(ctx, all, vertical(ctx, 0, HIGH, rock.light, rock.body, rock.shade));
  for (const [x, y, rx, ry] of lumps) {
    within(ctx, disc(x, y, rx, ry), () => {
      fillShape(
        ctx,
        disc(x, y, rx, ry),
        radial(ctx, x - rx * 0.3, y - ry * 0.4, rx * 1.25, '#FFD8C0', '#FF9C88', '#D8567A'),
      );
      for (const [dx, dy, r] of [
        [0.3, 0.3, 2.4],
        [-0.1, 0.5, 1.8],
        [0.5, -0.1, 1.8],
      ])
        fillShape(ctx, disc(x + dx * rx, y + dy * ry, r), 'rgba(140,30,80,.5)');
      sheen(ctx, x - rx * 0.35, y - ry * 0.5, rx * 0.5, ry * 0.4, '#FFFFFF', 0.7);
    });
  }
  const inside = slab(36, 32, WIDE - 72, HIGH - 64, 28);
  fillShape(ctx, inside, radial(ctx, WIDE / 2, 200, 460, '#2C9AD8', '#1A6CBC', '#0E3E8A'));
  hollow(ctx, inside, 'rgba(2,14,56,.85)', 16, 0, 7);
  tube(ctx, inside, 9, gold, 2.6);
  for (let i = 0; i < 20; i++) {
    // The index gives column and row: 0 lands at (115, 97.5) and 19 at (715, 442.5). Beds of 136
    // by 106 leave gaps of 14 and 9, and the shell pictures of 112 by 102 fit inside them.
    const [x, y] = [WIDE / 2 + ((i % 5) - 2) * ACROSS, HIGH / 2 + (Math.floor(i / 5) - 1.5) * DOWN];
    const bed = slab(x - 68, y - 53, 136, 106, 26);
    // This slab ends two units lower than the bed painted over it, which leaves a pale lip along
    // the bottom.
    fillShape(ctx, slab(x - 68, y - 52, 136, 107, 26), 'rgba(120,210,255,.5)');
    fillShape(ctx, bed, vertical(ctx, y - 53, y + 53, '#0A3478', '#12509C'));
    hollow(ctx, bed, 'rgba(0,10,44,.8)', 8, 0, 4);
    within(ctx, bed, () => sheen(ctx, x, y + 48, 64, 22, '#FFE6B0', 0.8));
  }
  planted(ctx, { items: GROWN, haze: HAZE, depth: 0, seed: 4 });
  for (const [x, y, r] of [
    [186, 22, 7],
    [634, 20, 6],
    [816, 270, 7],
    [14, 322, 6],
  ])
    pearl(ctx, x, y, r);
}

function item(ctx) {
  const edge = slab(3, 3, 359, 73, 22);
  solid(ctx, edge, gold, { x: 182, y: 39, r: 180, rim: 2.6, edge: 1.2 });
  // The inside lies 8 units in from the gold edge on all sides. These numbers are fitted to a
  // picture of 365 by 80 and must change with it.
  const inside = slab(11, 11, 343, 57, 15);
  fillShape(ctx, slab(9.5, 9.5, 346, 60, 16), gold.rim);
  fillShape(ctx, inside, vertical(ctx, 11, 68, '#0E3A86', '#1C62B8', '#154C9C'));
  hollow(ctx, inside, 'rgba(2,10,50,.85)', 8, 0, 4);
  glint(ctx, 40, 6.5, 14, 1.6, 0, 0.9);
}

export const pictures = {
  luckyBox_lid: centred([112, 102], closed),
  luckyBox_open: centred([112, 102], open),
  luckyBox_b0: hands([
    [-16, 4, -0.24, 0.62],
    [17, 4, 0.16, 0.62],
  ]),
  luckyBox_b1: hands([[0, 0, -0.14, 0.88]]),
  luckyBox_b2: pennant(red),
  luckyBox_b3: pennant(gold),
  luckyBox_b4: pennant(sky),
  luckyBox_b5: pennant(leaf),
  luckyBox_b6: hands([
    [-13, -17, -0.2, 0.44],
    [16, -17, 0.14, 0.44],
    [-20, 20, -0.3, 0.44],
    [19, 20, 0.24, 0.44],
  ]),
  luckyBox_board: { size: [WIDE, HIGH], draw: board },
  luckyBox_item: { size: [365, 80], borders: 24, draw: item },
};
