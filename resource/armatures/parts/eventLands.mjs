// The lands of the gods and of the laurel tree, behind their windows; and the words that stand above them. Windows show them
// as high as the screen: they are drawn 468 high.
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import { disc, fillShape, placed, radial, slab, solid, star } from '../../art/base/solid.mjs';
import { wing } from '../../art/guns/gold.mjs';
import { FEASTS } from '../../art/items/feasts.mjs';
import { blossom, bolt, cloud, lotus, trident } from '../../art/looks/motifs.mjs';
import { fullMoon, tree } from '../../art/looks/props.mjs';
import { bubble } from './lights.mjs';
import { title } from './scenes.mjs';
import { BLEED, flurry, frond, ridge, vista } from './vistas.mjs';

const { gold, pearl, leaf, teal, coral, stone } = tones;
/**
 * Places in the scenes are counted from the middle, so the lower edge lies at 234 and the sides at
 * 530 either way.
 */
const [WIDE, HIGH] = [1060, 468];

/** A fluted column with its capital, 250 high. */
const column = (tone, trim) => (ctx) => {
  // The foot is near y 0, so a column's `at` is its ground and scaling makes it grow upwards: 254
  // * 1.4 is about 356 pixels. The shaft runs from -226 to -14, a little into base and capital,
  // which are painted later and hide its ends.
  solid(ctx, slab(-24, -226, 48, 212, 3), tone, { y: -120, r: 120, rim: 2.6 });
  // The appended 90 is an alpha of about 56%, so `shade` has to be a colour of six digits.
  for (const x of [-13, 0, 13]) fillShape(ctx, slab(x - 2, -214, 4, 190, 2), `${tone.shade}90`);
  for (const [y, half] of [
    [-18, 34],
    [-240, 34],
  ])
    solid(ctx, slab(-half, y, half * 2, 20, 5), trim, { y: y + 9, r: half, rim: 2.4 });
  solid(ctx, slab(-42, -254, 84, 16, 4), tone, { y: -246, r: 40, rim: 2.4 });
};
const bank = (ctx) => cloud(ctx, pearl, 3.4);
/**
 * The outer stop is the same colour with alpha 00, so the mote fades without a change of hue.
 * `colour` needs six digits for this.
 */
const mote = (colour) => (ctx) =>
  fillShape(ctx, disc(0, 0, 10), radial(ctx, 0, 0, 10, '#FFFFFF', colour, `${colour}00`));

/**
 * Layers are listed from far to near. The lowest clouds come after the columns to hide their feet;
 * they alternate between y 214 and 228, and those at 214 are mirrored by a negative x scale.
 */
const heaven = vista({
  wide: WIDE,
  high: HIGH,
  sky: ['#4E8CEC', '#8FC4FB', '#DDEBFF', '#FFE7B4'],
  sun: [0, -170, '#FFF3C0', 620],
  layers: [
    { draw: bank, at: [-230, 20], scale: 0.8, drifts: 12, detail: 0.4 },
    { draw: bank, at: [260, -10], scale: [-0.9, 0.9], drifts: 14, detail: 0.4 },
    { draw: column(pearl, gold), at: [-400, 196], scale: 1.1 },
    { draw: column(pearl, gold), at: [-486, 224], scale: 1.4 },
    { draw: column(pearl, gold), at: [400, 196], scale: 1.1 },
    { draw: column(pearl, gold), at: [486, 224], scale: 1.4 },
    ...[-470, -290, -110, 80, 270, 450].map((x, i) => ({
      draw: bank,
      at: [x, 214 + (i % 2) * 14],
      scale: i % 2 ? 1.15 : [-1.25, 1.25],
      drifts: 9,
      lifts: 3,
      detail: 0.4,
    })),
  ],
  air: { draw: flurry(mote('#FFE48A')), count: 7, up: true },
});

const weed = (ctx) => {
  // The side fronds come first and the largest, upright one last, in front of them. All share the
  // root at 0, 0.
  for (const [turn, size] of [
    [-0.62, 2.6],
    [0.6, 2.8],
    [-0.3, 4],
    [0.28, 4.3],
    [0, 5.4],
  ])
    placed(ctx, 0, 0, turn, [0.5, 1.2], () => frond(ctx, 0, size, teal));
};
const drowned = column({ light: '#B8E8F4', body: '#5FAECC', shade: '#2E74A4', rim: '#123F70' }, stone);
/**
 * The sandy ridge is listed after the columns, so their feet at 200 and 220 sink into it, and the
 * weeds stand in front. The column at 410 has the width of its twin at -410 but is only about 178
 * high instead of 279.
 */
const deep = vista({
  wide: WIDE,
  high: HIGH,
  sky: ['#5FE0E0', '#2AA2D2', '#17609F', '#0F2F70'],
  sun: [-120, -250, '#D8FFFA', 620],
  layers: [
    { draw: ridge(WIDE, [90, 40, 110, 70, 120, 50, 90], HIGH / 2 + BLEED, ['#2A86B4', '#185890']), detail: 0.3 },
    { draw: drowned, at: [-410, 200], scale: 1.1 },
    { draw: drowned, at: [-486, 220], scale: 1.4 },
    { draw: drowned, at: [410, 200], scale: [1.1, 0.7] },
    { draw: drowned, at: [490, 220], scale: 1.36 },
    {
      draw: ridge(
        WIDE,
        [160, 196, 176, 206, 186, 200, 160],
        HIGH / 2 + BLEED,
        ['#F3D79C', '#B99A78', '#4A6C90'],
        '#FFF0C4',
      ),
      detail: 0.4,
    },
    { draw: weed, at: [-350, 226], turns: 5 },
    { draw: weed, at: [440, 232], scale: 1.2, turns: 5 },
    { draw: weed, at: [-510, 236], scale: 1.3, turns: 4 },
    { draw: weed, at: [340, 228], scale: 0.8, turns: 6 },
  ],
  air: { draw: flurry(bubble), count: 7, up: true },
});

/**
 * `tree` hands its callback the context to paint each blossom on, hence the separate `c`.
 */
const laurels = (ctx) => tree(ctx, leaf, (c) => blossom(c, gold));
/**
 * As in `deep`, the nearer ridge is listed after what stands on it and covers the feet of both
 * trees. The blossoms in the air are passed without `flurry` and without `up`, unlike the motes
 * and bubbles of the other two lands.
 */
const moonlit = vista({
  wide: WIDE,
  high: HIGH,
  sky: ['#27439E', '#4F74CC', '#9CB4EC', '#F4E2B4'],
  sun: [0, -70, '#FFF3B0', 560],
  layers: [
    { draw: fullMoon, at: [0, 56], scale: 0.82, detail: 0.5 },
    { draw: bank, at: [-200, -30], scale: 0.62, drifts: 16, detail: 0.4 },
    { draw: bank, at: [214, 10], scale: [-0.7, 0.7], drifts: 18, detail: 0.4 },
    { draw: ridge(WIDE, [100, 60, 120, 90, 130, 70, 100], HIGH / 2 + BLEED, ['#4C9C84', '#2A6C74']), detail: 0.3 },
    { draw: laurels, at: [-430, 214], turns: 1.2 },
    { draw: laurels, at: [436, 210], scale: [-1.06, 1.06], turns: 1.2 },
    {
      draw: ridge(WIDE, [170, 200, 184, 210, 190, 204, 170], HIGH / 2 + BLEED, ['#7CCB6A', '#2F8A5C'], '#D8F8A0'),
      detail: 0.4,
    },
  ],
  air: { draw: (ctx) => placed(ctx, 0, 0, 0, 0.8, () => blossom(ctx, gold)), count: 12 },
});

// ── Words ────────────────────────────────────────────────────────────────────

const pair = (draw) => (ctx) => {
  // Paints the drawing as it is and mirrored about x 0. What it is given should therefore lie off
  // the middle, on the right; anything on the middle would be painted twice.
  for (const side of [-1, 1]) placed(ctx, 0, 0, 0, [side, 1], () => draw(ctx));
};
const wings = (ctx) => {
  // The right wing starts at x 116 and its mirror image at -116. The glow follows, so that it lies
  // over whatever reaches the middle.
  pair((c) => placed(c, 116, 14, 0.16, 1.02, () => wing(c)))(ctx);
  glow(ctx, 0, 0, 60, '#FFF3B0', 0.8, 'source-over');
};
const tridents = (ctx) => {
  // Both turn about the same point 0, 10, by roughly 36 degrees either way, so they cross, the
  // second over the first.
  for (const turn of [-0.62, 0.62]) placed(ctx, 0, 10, turn, 1, () => trident(ctx, gold, 3.1));
};
const storm = (ctx) => {
  // The clouds are set side by side without mirroring, so both have the same outline; only the
  // outer bolts go through `pair`.
  for (const x of [-84, 84]) placed(ctx, x, -22, 0, 1, () => cloud(ctx, pearl, 2));
  pair((c) => placed(c, 166, -6, 0.2, 1, () => bolt(c, gold, 2)))(ctx);
  // Last, so that the middle bolt stands in front of both clouds.
  placed(ctx, 0, -38, 0, 1, () => bolt(ctx, gold, 1.7));
};
const lotuses = (ctx) => {
  placed(ctx, 0, -20, 0, 1, () => lotus(ctx, coral, 2.3));
  // The small flowers are turned by 0.3 at the right; the mirroring turns the left one the other
  // way, so both lean outwards.
  pair((c) => placed(c, 172, 2, 0.3, 1, () => lotus(c, coral, 1.2)))(ctx);
};
const branches = (ctx) => {
  placed(ctx, 0, -26, 0, 1, () => solid(ctx, star(0, 0, 56, 30, 8, 4), gold, { r: 54, rim: 3 }));
  // The drawing is looked up by its number each time this is painted, so a missing entry would
  // fail only then and not on loading.
  pair((c) => placed(c, 158, 0, 0.4, 1.6, () => FEASTS[60069](c)))(ctx);
};

/** Loops by the name of the armature that has them. */
export const SCENES = {
  ydnznq: { idle_01: heaven, idle_03: title('雅典娜降临', wings, { light: '#FFE48A', size: 84 }) },
  hwsjbz: { idle_01: deep, idle_03: title('海神降临', tridents, { light: '#7FF0FF' }) },
  zsjl: { idle_02: title('雷神降临', storm, { light: '#FFE48A' }) },
  nwjl: { idle_02: title('女王降临', lotuses, { light: '#FFB8D8' }) },
  yghd: { idle_01: moonlit, idle_03: title('月桂传说', branches, { light: '#E8F8A0' }) },
};
