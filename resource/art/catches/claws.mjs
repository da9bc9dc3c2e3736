// A fair's booth under water: an octopus keeps a machine full of capsules, and eggs are the keys for how many claws it takes.
import { fade, mix } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { between, dice } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  glint,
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
import { crownIcon } from '../icons/hall.mjs';
import { coin } from '../icons/money.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { gem } from '../looks/motifs.mjs';
import { all, awning, garland, glowing, H, planks, vignette, W } from '../minigames/stagecraft.mjs';
import { drawScene } from '../ponds/scenes.mjs';

const { gold, red, violet, sky, leaf, coral, teal, orange } = tones;
const white = { light: '#FFFFFF', body: '#E8F2FF', shade: '#9DBCE6', rim: '#35558C' };

// ── Capsules ─────────────────────────────────────────────────────────────────

const R = 64;
/**
 * The arc runs over the top, and a curve with its control at 17 leads back, dipping to 8.5 in the
 * middle. cup closes with the same curve, so the halves meet without a gap; change both together.
 */
const dome = (c) => {
  c.arc(0, 0, R, Math.PI, 0);
  c.quadraticCurveTo(0, 17, -R, 0);
  c.closePath();
};
const cup = (c) => {
  c.arc(0, 0, R, 0, Math.PI);
  c.quadraticCurveTo(0, 17, R, 0);
  c.closePath();
};
/**
 * Follows the bend of that seam: it covers -5 to 8 near the sides and 4 to 17 in the middle, where
 * the seam lies at 0 and 8.5.
 */
const belt = pen('M-66 -5Q0 13 66 -5L65 8Q0 26 -65 8Z');

/** The upper half in its colour, and the lower one of mother-of-pearl. */
export const cap = (tone) => (ctx) => {
  solid(ctx, dome, tone, { y: -30, r: 62, rim: 3.4, edge: 1.5 });
  within(ctx, dome, () => {
    sheen(ctx, 8, 6, 58, 26, mix(tone.light, '#FFFFFF', 0.4), 0.75);
    fillShape(ctx, disc(-20, -40, 30, 13, -0.5), 'rgba(255,255,255,.5)');
    fillShape(ctx, disc(-44, -18, 6, 8, 0.6), 'rgba(255,255,255,.6)');
  });
};
export const bowl = (ctx) => {
  solid(ctx, cup, white, { y: 30, r: 62, rim: 3.4, edge: 1.5 });
  within(ctx, cup, () => {
    sheen(ctx, -16, 34, 36, 22, '#FFFFFF', 0.9);
    sheen(ctx, 30, 50, 34, 20, '#FFC0E0', 0.5);
    sheen(ctx, 10, 62, 44, 14, '#8CE8F0', 0.6);
  });
};
/** What holds it shut, with a stone. */
const clasp = (ctx, shape, stone) => {
  solid(ctx, shape, gold, { r: 20, rim: 2.8 });
  gem(ctx, 0, 0, 6.4, stone);
};
const closed = (tone, sign, light) =>
  centred(160, (ctx) => {
    // Without a light, as for boss1ui_qiu4 and boss1ui_qiu5, nothing is laid behind the capsule.
    if (light) glow(ctx, 0, 0, 80, light, 0.75, 'source-over');
    // Bowl, cap, belt, pearls and sign lean together, so each is drawn as if upright. The belt has
    // to follow both halves to hide their seam.
    ctx.rotate(-0.16);
    bowl(ctx);
    cap(tone)(ctx);
    solid(ctx, belt, gold, { y: 4, r: 60, rim: 2.4 });
    // The pearls keep to the bend of the belt: y is about 7.5 at x = 30 and 4.6 at x = 48. The
    // middle stays free for the sign.
    for (const x of [-48, -30, 30, 48]) pearl(ctx, x, 9.4 - x * x * 0.0021, 4);
    placed(ctx, 0, 8, 0, 1, () => sign(ctx));
  });

// ── Eggs ─────────────────────────────────────────────────────────────────────

const EGG = pen('M0 -58C31 -58 51 -14 51 14C51 42 29 59 0 59C-29 59 -51 42 -51 14C-51 -14 -31 -58 0 -58Z');
const egg = (tone, lit) =>
  centred(134, (ctx) => {
    if (lit) glow(ctx, 0, 2, 67, '#FFE27A', 1, 'source-over');
    solid(ctx, EGG, gold, { r: 58, rim: 2.6 });
    // An egg within an egg: gold, then the dark rim colour at 0.88, then the shell at 0.88 * 0.965
    // = 0.85. What remains is a golden frame with a thin dark line inside it.
    placed(ctx, 0, 0.6, 0, 0.88, () => {
      fillShape(ctx, EGG, gold.rim);
      placed(ctx, 0, 0, 0, 0.965, () => {
        fillShape(ctx, EGG, radial(ctx, -14, -18, 86, ...tone));
        within(ctx, EGG, () => {
          for (const [y, alpha] of [
            [-33, 0.55],
            [42, 0.4],
          ])
            contour(
              ctx,
              pen(`M-60 ${y}L-45 ${y - 9}L-30 ${y}L-15 ${y - 9}L0 ${y}L15 ${y - 9}L30 ${y}L45 ${y - 9}L60 ${y}`),
              fade(lit ? '#FFE27A' : '#F0A030', alpha),
              5,
            );
          sheen(ctx, 20, 50, 46, 22, lit ? '#FFE27A' : '#FFFFFF', 0.55);
        });
      });
    });
    glint(ctx, -22, -31, 13, 5.6, -0.95, 0.95);
    glint(ctx, -33, -14, 4, 3, -1.2, 0.9);
  });

// ── The booth ────────────────────────────────────────────────────────────────

/** A lantern in the shape of a merry octopus. */
const lamp = (tone) => (c) => {
  // The lamp hangs from 0, 0, the top of its cord. Its arms are painted before the head, which
  // covers the place where they begin.
  glowing(c, 0, 34, 84, tone.body);
  tube(c, pen('M0 0L0 10'), 3, gold, 1.4);
  for (const [x, turn] of [
    [-18, 0.25],
    [-6.4, 0.08],
    [6.4, -0.08],
    [18, -0.25],
  ])
    placed(c, x, 50, turn, [x < 0 ? 1 : -1, 1], () =>
      solid(c, pen('M-5 -6C-7 6 -9 14 -3 18C3 21 7 15 2 12C5 8 5 0 5 -6Z'), tone, { y: 6, r: 10, rim: 1.8, edge: 0.6 }),
    );
  const head = pen('M-26 50C-36 40 -34 10 0 10C34 10 36 40 26 50C12 56 -12 56 -26 50Z');
  solid(c, head, tone, {
    y: 32,
    r: 28,
    rim: 2.4,
    fill: radial(c, 0, 38, 34, '#FFFFF0', '#FFF0A8', mix(tone.light, '#FFE07A', 0.5), tone.body),
  });
  c.lineCap = 'round';
  for (const x of [-10, 10]) contour(c, pen(`M${x - 5} 37Q${x} 28 ${x + 5} 37`), tone.rim, 3);
  contour(c, pen('M-5 42Q0 47 5 42'), tone.rim, 2.6);
  solid(c, slab(-9, 7, 18, 7, 3), gold, { y: 10, r: 9, rim: 1.6 });
};
const LAMPS = [coral, orange, violet, teal].map(lamp);

/** Cloth in stripes that hangs behind the machine, gathered at its foot. */
const curtain = (c) => {
  const wall = pen('M-12 -20L640 -20L640 60C600 220 604 470 636 640L-12 640Z');
  c.save();
  castShadow(c, 'rgba(10,0,40,.7)', 26, 8, 4);
  // This fill casts the shadow and also stays as a ground: neighbouring strips bend differently,
  // and where they part it shows instead of the scene behind.
  fillShape(c, wall, '#4A1468');
  c.restore();
  within(c, wall, () => {
    // Strips are 62 wide and end 4 further right at the foot. The bend changes with i, by at most
    // 10 either way, so the folds do not run parallel. The eleventh reaches x = 662, past the
    // wall's 640, and is clipped.
    for (let i = 0; i < 11; i++) {
      const x = -20 + i * 62;
      const bend = 10 * Math.sin(i * 1.3);
      const strip = pen(
        `M${x} -20C${x + bend} 200 ${x - bend} 440 ${x + 4} 660L${x + 66} 660C${x + 62 - bend} 440 ${x + 62 + bend} 200 ${x + 62} -20Z`,
      );
      fillShape(
        c,
        strip,
        vertical(c, 0, 660, ...(i % 2 ? ['#8A2E9C', '#6A1E86', '#4A1270'] : ['#C8447E', '#A02A74', '#6E1860'])),
      );
      contour(
        c,
        pen(`M${x + 10} -20C${x + 10 + bend} 200 ${x + 10 - bend} 440 ${x + 14} 660`),
        'rgba(255,190,240,.16)',
        8,
      );
      contour(c, pen(`M${x} -20C${x + bend} 200 ${x - bend} 440 ${x + 4} 660`), 'rgba(30,0,50,.4)', 5);
    }
    glowing(c, 300, 330, 420, '#FFB45A');
    glowing(c, 300, 330, 230, '#FFE9A0');
  });
  // Repeats the control points of the wall's right edge, so that the trim follows the cloth.
  // Change both together.
  tube(c, pen('M640 56C600 220 604 470 636 640'), 7, gold, 2.4);
};
const booth = (c) => {
  drawScene(c, 22);
  fillShape(c, all, vertical(c, 0, H, 'rgba(20,22,110,.66)', 'rgba(46,20,120,.6)', 'rgba(94,20,110,.72)'));
  // Lights of the fair, far off and out of focus.
  const rnd = dice(5);
  // Kept to x from 650 on, since the curtain painted later fills the left half.
  for (let i = 0; i < 34; i++) {
    const [x, y, r] = [between(rnd, 650, 1270), between(rnd, 380, 560), between(rnd, 5, 15)];
    fillShape(c, disc(x, y, r), fade(['#FFD27A', '#FF8AC0', '#8CE8FF'][i % 3], between(rnd, 0.08, 0.24)));
  }
  glowing(c, 940, 330, 420, '#8A6CFF');
  curtain(c);
  planks(c, 612, 108, 2, { light: '#FFB08A', body: '#B4584A', shade: '#6E2A4A', rim: '#3A0E30' }, 8);
  solid(c, slab(-12, 594, W + 24, 26, 8), gold, { x: 640, y: 607, r: 600, rim: 3 });
  for (let x = 36; x < W; x += 76) pearl(c, x, 607, 6.4);
  awning(
    c,
    0,
    26,
    [
      ['#FF7A8A', '#E0305E'],
      ['#FFF8E8', '#FFD8B0'],
    ],
    red,
    80,
  );
  garland(c, [-30, 44], [640, 52], 78, 5, (k, i) => LAMPS[i % 4](k));
  // Starts one lamp further on: for i = 0, 1, 2, 3 it takes 1, 2, 3, 0. The shell painted next
  // covers the point at 640, 52 where the two garlands meet.
  garland(c, [640, 52], [1310, 44], 62, 5, (k, i) => LAMPS[(i + 1) % 4](k));
  placed(c, 640, 52, 0, 0.46, () => scallop(c, 100));
  vignette(c, '#1A0440', 640, 350, 880);
};

/** Coins lie in rows, the nearest in front; above them the heap ends in waves. */
const coins = (c) => {
  const rnd = dice(12);
  // Three waves of different lengths added up, so the top looks irregular. It stays between 58 -
  // 38 = 20 and 58 + 38 = 96.
  const crest = (x) => 58 + 16 * Math.sin(x / 62 + 1) + 13 * Math.sin(x / 148) + 9 * Math.sin(x / 29);
  // A dark bed that begins 10 units under the crest, so that gaps between the coins show no hole.
  fillShape(
    c,
    (k) => {
      k.moveTo(0, 170);
      for (let x = 0; x <= 800; x += 10) k.lineTo(x, crest(x) + 10);
      k.lineTo(800, 170);
    },
    vertical(c, 50, 170, '#E08A00', '#A04A00', '#6E2A00'),
  );
  // Rows lie 18 apart, and the lower ones are painted later, over those behind. Odd rows start 12
  // further right.
  for (let row = 0; row < 9; row++)
    for (let x = -10 + (row % 2) * 12; x < 820; x += between(rnd, 21, 30)) {
      const y = crest(x) + row * 18 + between(rnd, -5, 5);
      // Leaves out coins well below the picture's edge at 170. Where the crest is 58, row 6 gives
      // about 166 and stays, while row 7 gives about 184 and goes. A skipped coin draws no turn or
      // squash from rnd, so another limit rearranges the coins that follow.
      if (y > 178) continue;
      placed(c, x, y, between(rnd, -0.7, 0.7), [0.64, between(rnd, 0.3, 0.62)], () => coin(c));
    }
  const warm = vertical(c, 60, 170, 'rgba(140,50,0,0)', 'rgba(110,30,20,.55)');
  // source-atop paints just where something already is, so the warm shade tints the coins and
  // leaves the space above them clear. The mode is set back for whatever is drawn next.
  c.globalCompositeOperation = 'source-atop';
  fillShape(c, slab(0, 0, 800, 170, 0), warm);
  c.globalCompositeOperation = 'source-over';
};

export const pictures = {
  boss1_ground: { size: [W, H], opaque: true, draw: booth },
  boss1_coins: { size: [800, 170], draw: coins },
  boss1ui_qiu1: closed(gold, (c) => placed(c, 0, -6, 0, 0.92, crownIcon), '#FFD24A'),
  boss1ui_qiu2: closed(violet, (c) => clasp(c, star(0, 0, 24, 11), coral), '#C08CFF'),
  boss1ui_qiu3: closed(sky, (c) => placed(c, 0, 9, 0, 0.27, () => scallop(c, 100)), '#7AD0FF'),
  boss1ui_qiu4: closed(leaf, (c) => clasp(c, pen('M0 -19L17 0L0 19L-17 0Z'), teal)),
  boss1ui_qiu5: closed(white, (c) => clasp(c, slab(-15, -10, 30, 21, 9), sky)),
  boss1_egg: egg(['#FFFFFF', '#FFF6DC', '#FFE2A0', '#F4B85A']),
  boss1_eggOn: egg(['#FFC25A', '#FF8A3C', '#F0562A', '#C22A2A'], true),
};
