// Where the poker fish has its cards dealt: green felt between shells, a curtain, and light round closed cards.
import { fade } from '../base/colour.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  pearl,
  pen,
  placed,
  radial,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { line } from '../looks/motifs.mjs';
import { HIGH as CARD_HIGH, WIDE as CARD_WIDE, suit } from './cards.mjs';

const { gold, red } = tones;

// ── The felt ─────────────────────────────────────────────────────────────────

const [WIDE, HIGH] = [1000, 397];
const felt = (c) => {
  const all = slab(0, 0, WIDE, HIGH, 0);
  fillShape(c, all, radial(c, 500, 170, 560, '#3FE0A4', '#12A478', '#07705C', '#04403E'));
  // Suits woven into the cloth.
  const names = ['hearts', 'spades', 'diamonds', 'clubs'];
  // This faintness holds for whatever is drawn until it is set back to 1 below; without that reset
  // the rings, rail and shells would nearly vanish.
  c.globalAlpha = 0.09;
  // Odd rows shift by 28, half the spacing of 56, and the suit moves on by one per row, so equal
  // suits don't line up in columns.
  for (let row = 0; row < 8; row++)
    for (let i = 0; i < 19; i++)
      placed(c, i * 56 + (row % 2) * 28, row * 54 + 8, 0, 0.2, () => suit(c, names[(i + row) % 4]));
  c.globalAlpha = 1;
  // Both rings are circles squashed to 0.54 of their height; the test on r gives the outer one the
  // broad stroke and the inner one the thin.
  for (const [r, alpha] of [
    [300, 0.16],
    [288, 0.4],
  ])
    placed(c, 500, 214, 0, [1, 0.54], () => contour(c, disc(0, 0, r), `rgba(255,240,170,${alpha})`, r > 290 ? 9 : 3));
  placed(c, 500, 150, 0, [1, 0.6], () =>
    fillShape(
      c,
      disc(0, 0, 330),
      radial(c, 0, 0, 330, 'rgba(230,255,200,.4)', 'rgba(230,255,200,.16)', 'rgba(230,255,200,0)'),
    ),
  );
  // A padded rail along the foot, and shells where it ends.
  const rail = pen('M-20 352Q500 392 1020 352L1020 420L-20 420Z');
  // The rail runs 20 past both sides and below the ground's height of 397, so that its rim shows
  // along the top only. The top sags to y 372 in the middle.
  solid(
    c,
    rail,
    { light: '#F0A070', body: '#A8482C', shade: '#6A2418', rim: '#360E10' },
    { x: 500, y: 380, r: 500, rim: 3, edge: 1.4 },
  );
  tube(c, pen('M-20 352Q500 392 1020 352'), 6, gold, 1.8);
  // Rows come in pairs that mirror about x 500, with opposite turns. Later pairs overlap earlier
  // ones, and only size 44 passes the test for pink; 30 and 40 are gold.
  for (const [x, size, turn] of [
    [176, 44, -0.2],
    [824, 44, 0.2],
    [120, 30, -0.5],
    [880, 30, 0.5],
    [50, 40, -0.1],
    [950, 40, 0.1],
  ])
    placed(c, x, 374, turn, 1, () => {
      scallop(c, size, 7, size > 40 ? { light: '#FFF0F4', body: '#FF9CB4', shade: '#E0507E', rim: '#6E0A34' } : gold);
      pearl(c, 0, 2, size * 0.13);
    });
  // The darkening goes last so that it covers the rail and shells too; its clear inner stops leave
  // the middle as it was.
  fillShape(c, all, radial(c, 500, 190, 620, 'rgba(0,30,40,0)', 'rgba(0,30,40,0)', 'rgba(0,24,36,.62)'));
};

// ── The curtain: its left half; the right one mirrors it ─────────────────────

const [HALF, TALL] = [680, 720];
/** Where both curtains meet; each reaches a little further, so that a shell covers the seam. */
const MEET = 614;
/**
 * Paths in the list may overrun the shape, since they are clipped to it. They are drawn in order,
 * so a light stroke must follow the dark one it edges.
 */
const folds = (c, shape, list) =>
  within(c, shape, () => {
    c.lineCap = 'round';
    for (const [way, width, colour] of list) contour(c, pen(way), colour, width);
  });
const curtain = (c) => {
  // It hangs at the side and is caught up by a cord; its top reaches the middle in two swags.
  const side = pen('M6 -20L214 -20C204 190 150 330 74 442C106 520 122 610 128 740L6 740Z');
  // The shadow belongs to this one flat fill. Without save and restore, the cloth, folds and
  // trimmings drawn afterwards would cast it as well.
  c.save();
  castShadow(c, 'rgba(20,0,20,.55)', 16, 5, 8);
  fillShape(c, side, red.rim);
  c.restore();
  solid(c, side, red, { x: 90, y: 330, r: 330, rim: 4, edge: 2 });
  // Folds gather towards the cord: tops lie 36 to 40 apart, feet only 11. The last one runs from x
  // 192 down to 64.
  folds(
    c,
    side,
    [40, 78, 116, 156, 192].flatMap((x, i) => [
      [`M${x} -20C${x} 190 ${x * 0.7} 330 ${20 + i * 11} 436`, 17, 'rgba(90,0,40,.34)'],
      [`M${x - 13} -20C${x - 13} 190 ${x * 0.7 - 11} 330 ${14 + i * 11} 436`, 9, 'rgba(255,170,150,.34)'],
    ]),
  );
  // Below the cord they open again, from 12 apart at y 452 to 27 apart at y 740.
  folds(
    c,
    side,
    [0, 1, 2, 3].flatMap((i) => [
      [`M${26 + i * 12} 452Q${34 + i * 22} 580 ${30 + i * 27} 740`, 13, 'rgba(90,0,40,.34)'],
      [`M${19 + i * 12} 452Q${24 + i * 22} 580 ${20 + i * 27} 740`, 7, 'rgba(255,170,150,.34)'],
    ]),
  );
  contour(c, pen('M207 -10C197 190 143 328 70 436'), '#FFC93C', 7);
  contour(c, pen('M122 730C116 610 100 524 70 450'), '#FFC93C', 7);
  // The cord hides the gap between the upper folds, which end at 436, and the lower ones, which
  // start at 452.
  tube(c, pen('M0 430Q40 462 86 436'), 15, gold, 3.4);
  placed(c, 78, 446, 0, 1, () => {
    solid(c, pen('M-15 12L15 12L24 92Q0 102 -24 92Z'), gold, { y: 54, r: 44, rim: 3.2 });
    for (const x of [-10, 0, 10]) contour(c, line([x * 0.7, 22], [x * 1.3, 90]), '#B06A00', 3);
    pearl(c, 0, 4, 13);
  });
  // The swags overlap between 330 and 350; a shell at 340 covers that join later.
  for (const [from, to, low] of [
    [330, MEET, 126],
    [-14, 350, 158],
  ]) {
    // Despite its name, wide is half the swag's width: from 330 to 614 it is 142, about a middle
    // of 472.
    const [middle, wide] = [(from + to) / 2, (to - from) / 2];
    const swag = pen(
      `M${from} -20L${to} -20L${to} 34C${to - wide * 0.5} ${low + 26} ${from + wide * 0.5} ${low + 26} ${from} 34Z`,
    );
    c.save();
    castShadow(c, 'rgba(20,0,20,.6)', 12, 0, 8);
    fillShape(c, swag, red.rim);
    c.restore();
    solid(c, swag, red, { x: middle, y: 40, r: wide, rim: 4, edge: 1.8 });
    folds(
      c,
      swag,
      [0.24, 0.5, 0.76].flatMap((part) => [
        [
          `M${from} ${-20 + 40 * part}C${from + wide * 0.5} ${low * part + 22} ${to - wide * 0.5} ${low * part + 22} ${to} ${-20 + 40 * part}`,
          13,
          'rgba(90,0,40,.34)',
        ],
        [
          `M${from} ${-29 + 40 * part}C${from + wide * 0.5} ${low * part + 12} ${to - wide * 0.5} ${low * part + 12} ${to} ${-29 + 40 * part}`,
          7,
          'rgba(255,180,160,.36)',
        ],
      ]),
    );
    // Fringe along the hem.
    const at = (t) => {
      // This is the hem's own cubic curve, so threads hang exactly from the edge; change it
      // together with the swag's path. Both ends share height a and both control points share b,
      // which shortens the second sum. For low 126, t = 0.5 gives 0.25 * 34 + 0.75 * 152 = 122.5.
      const [a, b] = [34, low + 26];
      const s = 1 - t;
      return [
        s ** 3 * from + 3 * s * s * t * (from + wide * 0.5) + 3 * s * t * t * (to - wide * 0.5) + t ** 3 * to,
        (s ** 3 + t ** 3) * a + 3 * s * t * b,
      ];
    };
    for (let i = 0; i <= 26; i++) {
      const [x, y] = at(i / 26);
      contour(c, line([x, y], [x, y + 17]), '#7A3B00', 7.5);
      contour(c, line([x, y], [x, y + 16]), i % 2 ? '#FFC93C' : '#FFE27A', 5);
    }
    // The gold cord follows the same curve and is drawn after the fringe to hide the upper ends of
    // its threads.
    tube(
      c,
      (k) => {
        k.moveTo(from, 34);
        k.bezierCurveTo(from + wide * 0.5, low + 26, to - wide * 0.5, low + 26, to, 34);
      },
      8,
      gold,
      2.2,
    );
  }
  // Drawn after the swags, the bar covers part of their tops, and it runs 10 past MEET.
  solid(c, slab(-20, -12, MEET + 30, 26, 4), gold, {
    rim: 3.4,
    edge: 1.3,
    fill: vertical(c, -12, 14, gold.light, gold.body, gold.shade),
  });
  for (const x of [340, MEET]) {
    placed(c, x, 42, 0, 1, () => {
      scallop(c, 52, 9, { light: '#FFF0F4', body: '#FF9CB4', shade: '#E0507E', rim: '#6E0A34' });
      solid(c, disc(0, 3, 14, 8), gold, { r: 12, rim: 2.6 });
      pearl(c, 0, 2, 5);
    });
  }
};
/**
 * Moving to HALF and flipping x sends x to 680 - x, so the seam at 614 lands at 66 in the right
 * curtain.
 */
const mirrored = (draw) => (c) => placed(c, HALF, 0, 0, [-1, 1], () => draw(c));

// ── Light round a closed card ────────────────────────────────────────────────

const GLOW = [260, 320];
/**
 * The pulse is 0 at phase 0, 1 at 0.5 and 0 again at 1, so the loop closes without a jump.
 */
const beckoning = (c, phase) => {
  const pulse = 0.5 - 0.5 * Math.cos(phase * TAU);
  c.translate(GLOW[0] / 2, GLOW[1] / 2);
  // The corner radius grows with the distance, which keeps the rings parallel.
  const edge = (out) =>
    slab(-CARD_WIDE / 2 - out, -CARD_HIGH / 2 - out, CARD_WIDE + out * 2, CARD_HIGH + out * 2, 17 + out);
  for (let i = 0; i < 13; i++)
    contour(c, edge(2 + i * 2.7), fade(i < 3 ? '#FFF0C0' : '#FF8E2E', (0.5 + 0.4 * pulse) * (1 - i / 13) ** 1.7), 3.4);
  // Two glints run round it.
  const whole = 2 * (CARD_WIDE + CARD_HIGH);
  // The glints start half a round apart and travel half a round per phase, so at the end each
  // stands where the other began.
  for (const start of [0, 0.5]) {
    let way = ((phase * 0.5 + start) % 1) * whole;
    const corners = [
      [1, 0, CARD_WIDE],
      [0, 1, CARD_HIGH],
      [-1, 0, CARD_WIDE],
      [0, -1, CARD_HIGH],
    ];
    // Walks clockwise from the top left, spending the way side by side. A way of CARD_WIDE + 10
    // uses up the top, goes 10 down the right side, and then has nothing left for the other two.
    let [x, y] = [-CARD_WIDE / 2, -CARD_HIGH / 2];
    for (const [dx, dy, long] of corners) {
      const step = Math.min(way, long);
      x += dx * step;
      y += dy * step;
      way -= step;
    }
    fillShape(c, disc(x, y, 30), radial(c, x, y, 30, '#FFFFFF', 'rgba(255,200,110,.6)', 'rgba(255,150,50,0)'));
  }
};

export const pictures = {
  pog_ground: { size: [WIDE, HIGH], draw: felt },
  pog_left: { size: [HALF, TALL], draw: curtain },
  pog_right: { size: [HALF, TALL], draw: mirrored(curtain) },
};
export const sheets = {
  pog_lg: {
    clips: { pog_lg: { rate: 10, frames: 12, size: GLOW, detail: 0.5, draw: beckoning, labels: { play: 1 } } },
  },
};
