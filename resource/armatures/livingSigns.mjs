// The signs and figures that live in the windows of seasons, passes and gifts.
import { inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { pen, placed, slab, solid } from '../art/base/solid.mjs';
import { icon } from '../art/icons/icons.mjs';
import { FEASTS } from '../art/items/feasts.mjs';
import { pup } from '../art/looks/actors.mjs';
import { cloud, flake, lotus } from '../art/looks/motifs.mjs';
import { crescent, fullMoon } from '../art/looks/props.mjs';
import { TRIMS } from '../art/looks/trims.mjs';
import { beam, pedestal } from '../art/spirits/relics.mjs';
import { ring, star } from './parts/lights.mjs';
import { figure, LOOP, title, window } from './parts/livingSigns.mjs';

/**
 * The two layers of the pass card and the heart take these; other tones are read from `tones`
 * where they are used.
 */
const { navy, orange, coral } = tones;
/**
 * Bounds as left, top, right, bottom. The low, wide box goes to windows that hold titles or the
 * gift stand; a window with a `figure` takes the square `SCENE`, which leaves room for what stands
 * above and below.
 */
const SIGN = [-210, -150, 210, 70];
const SCENE = [-200, -200, 200, 200];

/**
 * This helper and those after it take their settings now and return a function that waits for the
 * context, which is the shape that `draw`, `props` and `hung` expect. The picture is centred on
 * the origin, so its bone decides where it stands.
 */
const thing = (name, size) => (ctx) => icon(ctx, name, 0, 0, size);
/**
 * The name is looked up in `TRIMS` when the drawing runs, not when the window is built, so a wrong
 * name shows up as an error only at that time.
 */
const trim = (name, size) => (ctx) => placed(ctx, 0, 0, 0, size, () => TRIMS[name].draw(ctx));
/**
 * `FEASTS` holds its drawings under number ids and they are called directly, unlike the entries of
 * `TRIMS`, which keep theirs in `draw`.
 */
const feast = (id, size) => (ctx) => placed(ctx, 0, 0, 0, size, () => FEASTS[id](ctx));
const puff = (size) => (ctx) => cloud(ctx, tones.pearl, size);
/** What hangs turns about its upper end. */
const hanging = (id, size) => (ctx) => placed(ctx, 0, 30 * size, 0, size, () => FEASTS[id](ctx));
/**
 * The drawing is pushed down by 30 times its size so that its upper end stays on the bone at any
 * scale: 27 for a size of 0.9, 69 for 2.3. Without the factor a large lantern would swing about a
 * point inside itself.
 */
const lantern = (size) => (ctx) => placed(ctx, 0, 30 * size, 0, size, () => TRIMS.lantern.draw(ctx));

/**
 * Both slabs share the centre (0, 0), and the orange one is 16 smaller on each side, which leaves
 * an even navy border. The icon and the chevron come last because they lie on top.
 */
const passCard = (ctx) => {
  solid(ctx, slab(-104, -140, 208, 280, 22), navy, { r: 160, rim: 3.6 });
  solid(ctx, slab(-88, -124, 176, 248, 14), orange, { r: 140, rim: 2.4 });
  placed(ctx, 0, -34, 0, 2.1, () => icon(ctx, '成就', 0, 0, 64));
  placed(ctx, 0, 82, 0, 1.5, () => TRIMS.chevron.draw(ctx));
};
/**
 * The drawing is lowered by 168 to answer the bones that carry it, which stand at -168 and -176.
 * The two nearly cancel, so the moon is drawn about the foot of the stage while its bone sits
 * higher up. Change one and the other has to follow.
 */
const moon = (draw) => (ctx) => {
  ctx.translate(0, 168);
  draw(ctx);
};
/**
 * The outline starts at the lower point (0, 26), climbs the left side, dips to (0, -14) and
 * returns down the right. The right half repeats the left with the sign of x changed, so an edit
 * to one half needs the same edit in the other.
 */
const heart = (ctx) =>
  solid(ctx, pen('M0 26C-40 0 -34 -30 -14 -28C-5 -27 0 -18 0 -14C0 -18 5 -27 14 -28C34 -30 40 0 0 26Z'), coral, {
    r: 30,
    rim: 3,
  });

// ── Where a prize of the surprise gifts stands, and its lanterns ─────────────

const stand = {
  bones: {
    stand: { parent: 'stage', scale: 1.3 },
    standRing: { parent: 'stand', at: [0, -10], scale: [1, 0.36] },
    standBeam: { parent: 'stand' },
    ...Object.fromEntries([1, 2, 3, 4, 5].map((i) => [`mote${i}`, { parent: 'stand' }])),
  },
  slots: {
    standRing: { draw: ring('#FFD76A'), detail: 0.4 },
    stand: { draw: pedestal('gold', 'ruby', 'gold', '#FFE27A') },
    standBeam: { draw: beam('#FFE9A0'), detail: 0.4 },
    ...Object.fromEntries([1, 2, 3, 4, 5].map((i) => [`mote${i}`, { draw: star('#FFE9A0'), alpha: 0 }])),
  },
  idle: [
    {
      standRing: { size: (time) => 0.36 + (time % 2) * 0.18, alpha: (time) => Math.sin((time % 2) * Math.PI * 0.5) },
      standBeam: { wide: (time) => 1.2 + sine(0.1, 2)(time), high: (time) => 1.15 + sine(0.05, 1)(time) },
    },
    inTurn(['mote1', 'mote2', 'mote3', 'mote4', 'mote5'], 0.7, (each, i) => [
      later(0.1, twinkle(each, { size: 0.5, time: 0.9 })),
      { [each]: { x: -70 + ((i * 61) % 140), y: (time) => -10 - Math.max(0, time) * 130 } },
    ]),
  ],
};
/**
 * A part in the same shape as `stand`: bones, slots and idle moves, with no title or figure behind
 * it. Two swings of different period are added, a main one of 7 and a slow one of 2, so that the
 * sway does not look mechanical. The bone and its slot share the name `rope`, and since the
 * lantern hangs from its upper end, the turn swings it like a pendulum.
 */
const skyLantern = {
  bones: { rope: { parent: 'stage', at: [0, -90] } },
  slots: { rope: { draw: lantern(2.3) } },
  idle: [
    { rope: { turn: (time) => sine(7, 2)(time) + sine(2, LOOP)(time), high: (time) => 1 + sine(0.015, 1)(time) } },
  ],
};

/**
 * Each call of `window` gets the bounds, the parts, and a table from the name of an idle to the
 * part it shows. The first entry in that table must be a key of the parts; where a second one such
 * as `span` or `span_01` follows, it is a further animation name. In `jxhl` five idles share one
 * window, and the two extra titles pass an `id` equal to their key, which the plain `title` does
 * without. A friend is given by name or, as with `pup`, by the drawing function itself. In the
 * pairs of fish the right one has a negative size, the opposite of its partner. Entries of `props`
 * and `hung` start with a drawing and its x and y; a turn may follow in `props`. The characters in
 * `words` are drawn as text, so they are content and not keys.
 */
export const armatures = {
  bosssl: window(
    SIGN,
    {
      title: title({
        look: 'boss',
        words: '首领赛季',
        friends: [{ who: 'octopusKing', size: 190, at: [0, -74] }],
      }),
    },
    { idle_02: ['title', 'span'] },
  ),
  bypass_show: window(
    SCENE,
    {
      figure: figure({
        light: '#FFB070',
        back: { at: [16, -150], turn: 6, draw: passCard },
        friend: { who: 'swordfish', size: 290, at: [-20, -56], turn: -9 },
        props: [
          [thing('金币', 74), 132, -34, 8],
          [thing('钻石', 62), -146, -262, -10],
          [trim('star', 1.1), 152, -274, 12],
        ],
      }),
      title: title({
        look: 'pass',
        words: '天元突破',
        friends: [{ who: 'swordfish', size: 290, scale: 0.7, at: [-6, -66], turn: -8 }],
      }),
    },
    { idle: ['figure', 'span'], idle_01: ['title', 'span_01'] },
  ),
  yk: window(
    SCENE,
    {
      figure: figure({
        light: '#E8E0FF',
        back: { at: [0, -168], draw: moon(crescent) },
        friend: { who: pup, size: 230, at: [36, -126], turn: -7 },
        props: [
          [puff(2), -84, -20],
          [puff(1.8), 92, -26],
          [trim('star', 1.3), 100, -270, 12],
          [thing('钻石', 70), -146, -250, -8],
          [thing('金币', 62), -130, -120, 10],
        ],
      }),
    },
    { idle: ['figure', 'span'] },
  ),
  jxhl: window(
    SIGN,
    {
      stand,
      lantern: skyLantern,
      title: title({
        look: 'first',
        words: '惊喜豪礼',
        friends: [{ who: 'treasureFish', size: 150, at: [-4, -74] }],
      }),
      // The smaller packs have names of their own.
      middle: title({
        id: 'middle',
        look: 'first',
        words: '超值豪礼',
        friends: [{ who: 'turtle', size: 136, at: [-4, -68] }],
      }),
      least: title({
        id: 'least',
        look: 'first',
        words: '惊喜好礼',
        friends: [{ who: 'clownfish', size: 96, at: [-4, -60] }],
      }),
    },
    { idle_01: ['stand'], idle_02: ['lantern'], idle_03: ['title', 'span'], idle_04: ['middle'], idle_05: ['least'] },
  ),
  yxzl: window(
    SIGN,
    {
      title: title({
        look: 'daily',
        words: '限时签到',
        friends: [
          { who: 'turtle', size: 136, at: [-84, -66], turn: -10 },
          { who: 'clownfish', size: -92, at: [92, -60], turn: 8 },
        ],
      }),
    },
    { idle: ['title', 'span'] },
  ),
  sdzl: window(
    SIGN,
    {
      title: title({
        look: 'snow',
        words: '限时签到',
        friends: [{ who: pup, size: 170, at: [-64, -70], turn: -12 }],
        hung: [
          [(ctx) => placed(ctx, 0, 28, 0, 0.8, () => flake(ctx)), 150, 26],
          [(ctx) => placed(ctx, 0, 24, 0, 0.62, () => flake(ctx)), -150, 28],
        ],
      }),
    },
    { idle: ['title', 'span'] },
  ),
  zqhl: window(
    SCENE,
    {
      title: title({
        look: 'daily',
        words: '签到豪礼',
        friends: [{ who: 'goldfish', size: 190, scale: 0.7, at: [70, -64], turn: -8 }],
        hung: [
          [lantern(0.9), -158, 24],
          [lantern(0.9), 158, 24],
        ],
      }),
      figure: figure({
        light: '#FFF0A0',
        back: { at: [0, -176], draw: moon(fullMoon) },
        friend: { who: 'goldfish', size: 190, at: [24, -150], turn: -8 },
        props: [
          [puff(2.2), -96, -24],
          [feast(61015, 1.7), 104, -44, 6],
          [hanging(60072, 1.3), -142, -340],
        ],
      }),
    },
    { idle_01: ['title', 'span_01'], idle_02: ['figure', 'span_02'] },
  ),
  qxly: window(
    SIGN,
    {
      title: title({
        look: 'fairy',
        words: '签到豪礼',
        friends: [
          { who: 'butterflyfish', size: 120, at: [-72, -76], turn: -6 },
          { who: 'butterflyfish', size: -120, at: [72, -76], turn: 6 },
        ],
        hung: [
          [(ctx) => placed(ctx, 0, 22, 0, 0.72, () => lotus(ctx)), -150, 24],
          [(ctx) => placed(ctx, 0, 22, 0, 0.72, () => lotus(ctx)), 150, 24],
          [(ctx) => placed(ctx, 0, 0, 0, 1.1, () => heart(ctx)), 0, -96],
        ],
      }),
    },
    { idle: ['title', 'span'] },
  ),
  xyyd: window(
    SIGN,
    {
      title: title({
        look: 'spring',
        words: '签到豪礼',
        friends: [{ who: 'goldenDragon', size: 260, at: [0, -78] }],
        hung: [
          [lantern(0.9), -160, 14],
          [lantern(0.9), 160, 14],
        ],
      }),
    },
    { idle: ['title', 'span'] },
  ),
};
