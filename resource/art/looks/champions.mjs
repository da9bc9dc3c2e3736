// The board of the greatest catches: its podium, the light behind the first, and a title for each kind of champion.
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  centred,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pen,
  placed,
  slab,
  solid,
  tube,
  vertical,
} from '../base/solid.mjs';
import { clip, rising, shining } from '../draws/clips.mjs';
import { icon } from '../icons/icons.mjs';
import { bolt, leafOf, trident } from './motifs.mjs';

const { gold, silver, bronze, sky, red, navy, violet, teal, orange, leaf } = tones;

/** Twigs that hold what stands at 0, 0 from both sides; their leaves are rooted at `r`. */
const wreath = (ctx, r, size, tone) => {
  // The leaves are worked out for the right side only; a horizontal scale of -1 mirrors them to
  // the left.
  for (const side of [-1, 1])
    placed(ctx, 0, 0, 0, [side, 1], () => {
      for (let i = 0; i < 5; i++) {
        // The angle runs from 1.2 to -0.64 radians. As y grows downwards, the twig begins below
        // the middle and climbs past it, while its leaves shrink by 5% of the full size each, down
        // to 0.8.
        const a = 1.2 - i * 0.46;
        leafOf(ctx, Math.cos(a) * r, Math.sin(a) * r, a + 1.2, size * (1 - i * 0.05), tone);
      }
    });
};

// ── The podium ───────────────────────────────────────────────────────────────

const STEPS = [
  { metal: gold, front: ['#7A4CF0', '#3C1CA8'], size: [304, 236], medal: 34 },
  { metal: silver, front: ['#3C7CE8', '#173E9C'], size: [280, 218], medal: 30 },
  { metal: bronze, front: ['#2E9CB8', '#0C4A78'], size: [280, 204], medal: 30 },
];
/** Its front is calm ground for a name, a catch and its points. */
const step = ({ metal, front, size: [wide, high], medal }, i) => ({
  size: [wide, high],
  draw(ctx) {
    // The height of the step's top follows from the medal: 93 for a medal of 34, 85 for one of 30.
    // The medal's lower edge lies at twice its radius plus 19 and the slab begins at twice the
    // radius plus 16, so the two overlap by 3 whatever the radius.
    const [middle, top] = [wide / 2, medal * 2 + 25];
    const body = pen(`M20 ${top}L${wide - 20} ${top}L${wide - 8} ${high - 8}L8 ${high - 8}Z`);
    solid(ctx, body, metal, { x: middle, y: high / 2, r: wide / 2, rim: 3.4, edge: 1.4 });
    // The same slanted shape drawn further in, so that a border of metal stays visible around the
    // coloured field.
    const field = pen(`M31 ${top + 12}L${wide - 31} ${top + 12}L${wide - 22} ${high - 20}L22 ${high - 20}Z`);
    fillShape(ctx, field, vertical(ctx, top, high, ...front));
    hollow(ctx, field, 'rgba(6,4,50,.75)', 10, 0, 4);
    // The slab on which the winner would stand.
    solid(ctx, slab(10, top - 9, wide - 20, 20, 9), metal, { x: middle, y: top, r: wide / 2, rim: 3, edge: 1.3 });
    for (const x of [24, wide - 24]) pearl(ctx, x, top + 1, 5);
    placed(ctx, middle, medal + 19, 0, 1, () => {
      // Drawn before the medal, whose disc then covers the roots of the leaves, 4 units inside its
      // rim.
      wreath(ctx, medal - 4, medal / 27, i ? metal : gold);
      solid(ctx, disc(0, 0, medal), metal, { r: medal, rim: 3.2, edge: 1.4 });
      // Picked by the place in STEPS, so a fourth step would need a fourth tone here.
      solid(ctx, disc(0, 0, medal * 0.74), [red, sky, leaf][i], { r: medal * 0.7, rim: 2 });
      lettering(ctx, `${i + 1}`, 0, 0, { size: medal * 1.18, ink: inks.title });
      glint(ctx, -medal * 0.56, -medal * 0.58, medal * 0.26, medal * 0.12);
    });
  },
});

// ── The titles ───────────────────────────────────────────────────────────────

const signs = (name) => (ctx) => icon(ctx, name, 0, 0, 52);
/**
 * The order gives the names totalWin_i1 to totalWin_i8, so a new title belongs at the end.
 */
const CHAMPIONS = [
  [silver, signs('王冠')],
  [sky, signs('钻石')],
  [gold, signs('神器')],
  [red, signs('狂暴')],
  [navy, (ctx) => placed(ctx, 0, 2, 0, 1, () => trident(ctx, silver, 0.72))],
  [violet, (ctx) => bolt(ctx, gold, 0.82)],
  [teal, signs('翅膀')],
  [orange, signs('排行榜')],
];
/** Two lines of text have room on the shield, 104 by 54 around 64, 80. */
const title = ([tone, sign]) =>
  centred([128, 116], (ctx) => {
    // The wreath goes first, so the shield hides its lowest leaf roots; the sign goes last and
    // lies over both.
    placed(ctx, 0, -24, 0, 1, () => wreath(ctx, 16, 1.05, gold));
    const shield = pen('M-58 -8Q0 -20 58 -8L56 34Q34 44 0 54Q-34 44 -56 34Z');
    solid(ctx, shield, gold, { y: 18, r: 56, rim: 3, edge: 1.3 });
    const field = pen('M-51 -2Q0 -13 51 -2L49 29Q30 38 0 46Q-30 38 -49 29Z');
    fillShape(ctx, field, vertical(ctx, -10, 46, tone.shade, tone.rim));
    hollow(ctx, field, fade('#05042A', 0.7), 6, 0, 3);
    placed(ctx, 0, -32, 0, 0.94, () => sign(ctx));
  });

// ── What the last blow to the world's boss brings ────────────────────────────

/** The amount is written on it, around 36, 2. */
const prize = (tone, heap) =>
  centred([232, 92], (ctx) => {
    glow(ctx, -70, 0, 45, tone.light, 0.9, 'source-over');
    const plate = pen('M-74 -24L100 -24Q112 -24 112 -12L112 16Q112 28 100 28L-74 28Z');
    solid(ctx, plate, tone, { r: 110, rim: 2.6, fill: vertical(ctx, -24, 28, tone.body, tone.shade, tone.rim) });
    // An open path on purpose: the gold edge starts at -40 and leaves out the left end, where the
    // heap covers the plate.
    tube(ctx, pen('M-40 -24L100 -24Q112 -24 112 -12L112 16Q112 28 100 28L-40 28'), 3.6, gold, 1.4);
    heap(ctx);
  });
const pile = (name) => (ctx) => {
  // The largest icon comes last and so lies in front of the two smaller ones.
  for (const [x, y, size] of [
    [-96, 14, 46],
    [-44, 16, 44],
    [-70, -8, 66],
  ])
    icon(ctx, name, x, y, size);
};

/**
 * Light and sparks are prepared once and shared by all frames; only the phase changes from frame
 * to frame.
 */
const light = shining(82);
const sparks = rising(160, 184, ['#FFE27A', '#FFB52E'], 12, 17);
export const pictures = {
  ...Object.fromEntries(STEPS.map((each, i) => [`totalWin_step${i + 1}`, step(each, i)])),
  ...Object.fromEntries(CHAMPIONS.map((each, i) => [`totalWin_i${i + 1}`, title(each)])),
  wb1_i1: prize(red, pile('金币')),
  wb1_i2: prize(violet, pile('能量')),
};
export const sheets = {
  totalwin_mc: {
    clips: {
      totalwin_mc: clip(
        [174, 190],
        12,
        10,
        (ctx, phase) => {
          // The light gets half the phase that the sparks get, and lies beneath them.
          light(ctx, phase / 2);
          sparks(ctx, phase);
        },
        { detail: 0.5 },
      ),
    },
  },
};
