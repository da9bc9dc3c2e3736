// Packs of coins, energy and guns: bringers of luck with what they bring, and turrets for beginners.
import { sine } from '../../../tools/pack/armature/moves.mjs';
import { tones } from '../../art/base/palette.mjs';
import { contour, disc, fillShape, placed, radial, solid, tube, within } from '../../art/base/solid.mjs';
import { coinHeap } from '../../art/icons/heaps.mjs';
import { swims } from '../../art/looks/actors.mjs';
import { balloon, blossom, flake, lantern, maple } from '../../art/looks/motifs.mjs';
import { armatures as luck } from '../fortuneShows.mjs';
import { armatures as guns } from '../guns.mjs';
import { tray } from '../parts/ribbons.mjs';
import { booth } from '../parts/stalls.mjs';
import { alive, good, windowFigure, windowFigures } from '../parts/windowFigures.mjs';
import { windowTitle } from '../parts/windowTitles.mjs';
import { armatures as wings } from '../wings.mjs';

/**
 * Describes the windows of many packs and hands them to `windowFigure` or `windowFigures`. Small
 * builders come first: `gun`, `wing` and `bringer` place living figures, while `heap` and `petal`
 * wrap drawings so that they can be passed on uncalled. The larger windows are built as constants
 * before the export, and one of them has animations added after it is made. `limitGift_bg` and
 * `limitGift_show` are separate armatures whose timing has to agree.
 */
const { coral, gold, leaf, pearl, red, sky, violet } = tones;

/** Turrets turn about [76, 195] and wings beat about [76, 150]. */
const gun = (id, { scale = 1.34, y = 62, late } = {}) =>
  alive(guns[`mugun_${id}`], { at: [-76 * scale, y - 195 * scale], scale, late });
/**
 * The scale is worked into the place, so a caller may change it alone. With the defaults the place
 * is -114, -265; the pivot lies 114 and 225 further on, which puts it at 0, -40. Unlike `gun`,
 * this has a default for `late`.
 */
const wing = (id, { scale = 1.5, y = -40, late = 0.5 } = {}) =>
  alive(wings[`muwing_${id}`], { at: [-76 * scale, y - 150 * scale], scale, late });
/**
 * Returns a drawing function, as `good` expects. The packs pair a higher step with a smaller size,
 * such as step 1 at 1.1 and step 6 at 0.96.
 */
const heap = (step, size) => (ctx) => placed(ctx, 0, 0, 0, size, () => coinHeap(ctx, step));

// ── A gun for beginners, with more beside it in each pack ────────────────────

const first = (...goods) => ({ light: '#FFE08A', who: [gun(20061)], goods });

// ── Bringers of luck ─────────────────────────────────────────────────────────

const bringer = (name, { scale = 0.8, y = 24 } = {}) => alive(luck[name], { at: [0, y], scale, enters: 'act_01' });
/**
 * Passes the context and nothing else to `draw`, so further arguments of a motif keep their
 * defaults, whatever the caller of the result sends along.
 */
const petal =
  (draw, size = 1) =>
  (ctx) =>
    placed(ctx, 0, 0, 0, size, () => draw(ctx));

// ── A moon gate that opens ───────────────────────────────────────────────────

const moon = (ctx) => {
  // Painted from back to front: the face, the red ring, a thin line on the ring, and the studs
  // last.
  fillShape(ctx, disc(0, 0, 150), radial(ctx, 0, -10, 160, '#FFF6D8', '#FFC9A8', '#F0708A', '#B02A5C'));
  tube(ctx, disc(0, 0, 152), 26, red, 3.4);
  contour(ctx, disc(0, 0, 152), '#FFD06A', 4);
  // Twelve studs, 30 degrees apart, on the middle of the ring. Sine for x and minus cosine for y
  // start them at the top: 0 gives 0, -152, and 3 gives 152, 0.
  for (let i = 0; i < 12; i++)
    placed(ctx, 152 * Math.sin((i * Math.PI) / 6), -152 * Math.cos((i * Math.PI) / 6), 0, 1, () =>
      solid(ctx, disc(0, 0, 8), gold, { r: 8, rim: 2 }),
    );
};
/** The right half of the door; its hinge lies at 0, 0. */
const leafOfDoor = (ctx) => {
  // Half a disc about -138, 0 with its round side to the right. It reaches from the flat edge at x
  // -138 to the hinge at 0, so scaling the bone's width swings the door about its hinge.
  const half = (c) => {
    // Runs clockwise from top to bottom through the rightmost point; `closePath` then draws the
    // flat edge on which the two halves meet.
    c.arc(-138, 0, 138, -Math.PI / 2, Math.PI / 2);
    c.closePath();
  };
  solid(ctx, half, red, { x: -70, r: 150, rim: 3 });
  // The clip is needed at the corners of the grid: the stud at -32, 96 lies about 143 from the
  // centre of the arc, outside its radius of 138, and would otherwise stick out beyond the door.
  within(ctx, half, () => {
    for (const y of [-96, -48, 0, 48, 96])
      for (const x of [-112, -72, -32]) solid(ctx, disc(x, y, 7), gold, { x, y, r: 7, rim: 1.8 });
  });
  // Drawn outside the clip, because the ring reaches to x -141 and would be cut at the flat edge.
  tube(ctx, disc(-126, 0, 15), 6, gold, 2);
};
/**
 * These names tie slots, bones and the opening moves together. Both slots use the same drawing;
 * the negative width of the `doorLeft` bone mirrors it.
 */
const DOORS = ['doorRight', 'doorLeft'];
/**
 * `x` serves three ends: the place, the argument between place and size, and the colour. Odd
 * values give pearl and even ones coral, so of the four blossoms below only the one at 31 is
 * pearl. Moving a blossom by one changes its colour.
 */
const blossoms = (places) => (ctx) => {
  for (const [x, y, size] of places) placed(ctx, x, y, x, size, () => blossom(ctx, x % 2 ? pearl : coral));
};
/**
 * The doors rest open at a width of 0.16, and the `wide` track of the opening multiplies that.
 * 6.25 * 0.16 is 1, a closed door; 5.6 gives about 0.9, the knock; 1 leaves it open at the end. If
 * the resting width changes, 6.25 must become one divided by the new value, or the halves no
 * longer meet in the middle.
 */
const gate = windowFigure({
  light: '#FFD0B0',
  coins: 0,
  falls: petal((c) => blossom(c), 0.7),
  goods: [
    good((c) => placed(c, 0, 0, 0, 1.5, () => lantern(c)), -134, -132, 1, { far: true }),
    good((c) => placed(c, 0, 0, 0, 1.5, () => lantern(c)), 134, -132, 1, { far: true }),
  ],
  more: {
    bones: {
      moon: { parent: 'place', at: [0, -12] },
      doorRight: { parent: 'moon', at: [138, 0], scale: [0.16, 1] },
      doorLeft: { parent: 'moon', at: [-138, 0], scale: [-0.16, 1] },
      lowRight: { parent: 'place', at: [118, 112] },
      lowLeft: { parent: 'place', at: [-118, 112] },
    },
    slots: {
      moon: { draw: moon, depth: 1.1 },
      ...Object.fromEntries(DOORS.map((each) => [each, { draw: leafOfDoor, depth: 1.2 }])),
      ...Object.fromEntries(
        ['lowRight', 'lowLeft'].map((each) => [
          each,
          {
            draw: blossoms([
              [-26, 14, 1.4],
              [31, 6, 1.2],
              [2, -14, 1.6],
              [8, 28, 1],
            ]),
            depth: 1.4,
          },
        ]),
      ),
    },
    idle: [['lowRight', 'lowLeft'].map((each, i) => ({ [each]: { turn: sine(4, 4, i * 0.3) } }))],
    span: [
      { moon: { size: [0, 0.2, 0.2, 1.08, 0.32, 0.98, 0.42, 1] } },
      // Closed at first, it is knocked at, and flies open.
      DOORS.map((each) => ({
        [each]: {
          wide: [0, 6.25, 0.3, 6.25, 0.36, 5.6, 0.42, 6.25, 0.48, 6.25, 0.74, 0.5, 'in', 0.9, 1.7, 1.05, 0.8, 1.2, 1],
        },
      })),
      ['lowRight', 'lowLeft'].map((each, i) => ({
        [each]: { size: [0.5 + i * 0.1, 0, 0.8, 1.2, 0.95, 0.95, 1.1, 1], turn: [0.5, -90, 1.1, 0, 'out'] },
      })),
    ],
  },
});

// ── Three packs in a row, and all of them together ───────────────────────────

const [HALF, HIGH] = [103, 131];
/**
 * Slot name, middle, tone of the booth and chest. The list is read twice, for the slots and for
 * the goods, so each chest stays with its card.
 */
const CARDS = [
  ['a1', -240, leaf, '木宝箱'],
  ['a2', 0, sky, '银宝箱'],
  ['a3', 240, violet, '金宝箱'],
];
/**
 * Cards are 206 wide and stand 240 apart, which leaves 34 between them. The outer edges reach 343,
 * inside the window's 384. The chests grow by position: 78, 88 and 98.
 */
const row = windowFigure(
  {
    light: '#FFC0D8',
    sun: 2.2,
    coins: 16,
    rises: petal((c) => balloon(c), 1),
    slots: Object.fromEntries(
      CARDS.map(([name, x, tone]) => [
        name,
        { at: [x, 0], box: [-HALF, -HIGH, HALF, HIGH], under: booth(tone, pearl) },
      ]),
    ),
    goods: [
      ...CARDS.map(([, x, , chest], i) => good(chest, x, -140, 78 + i * 10)),
      good((c) => swims(c, 'clownfish', 0, 0, 110), -322, 168),
      good((c) => swims(c, 'puffer', 0, 0, -104), 322, 166),
    ],
  },
  { box: [-384, -216, 384, 216], event: 'bAll' },
);

// ── The next great gun, and all that leads to it ─────────────────────────────

const GUN_X = -320;
/**
 * Middles of the slots `p1` to `p4`. They are 146 apart and 124 wide, which leaves 22 between
 * them, and the last one ends at 428, just inside the box's right edge at 440.
 */
const NEEDS = [-72, 74, 220, 366];
/**
 * The goods have `GUN_X` in their own places, but `gun` sets its pivot at x 0, so only `middle`
 * carries the shift for the gun.
 */
const greatGun = {
  enters: 'wanGift_span_03',
  light: '#FFD070',
  middle: [GUN_X, 0],
  who: [gun(20006, { scale: 1.7, y: 40 })],
  goods: [
    good('强化石', GUN_X - 132, 104, 66),
    good('晶魄', GUN_X + 134, 108, 62),
    good('炮台碎片', GUN_X + 128, -96, 54, { far: true }),
  ],
  slots: {
    ka: { at: [130, -144], box: [-210, -40, 210, 40], under: tray(226, 42) },
    ...Object.fromEntries(NEEDS.map((x, i) => [`p${i + 1}`, { at: [x, 4], box: [-62, -62, 62, 62] }])),
  },
};
/**
 * This has to be built first, since the next step copies from its animations. Afterwards both idle
 * names point to one object, so changing one changes the other. The second span is a shallow copy
 * with its own `over`, which leads it to `wanGift_idle_02`; its moves are still shared.
 */
const promised = windowFigures({ wanGift_idle_03: greatGun }, { box: [-500, -216, 440, 216], event: 'btnShow' });
// Both packs show it: their slots can't belong to two looks.
Object.assign(promised.animations, {
  wanGift_idle_02: promised.animations.wanGift_idle_03,
  wanGift_span_02: { ...promised.animations.wanGift_span_03, over: 'wanGift_idle_02' },
});

/**
 * In `firstBuy`, `first` is spread after `enters`, which survives because `first` returns no such
 * key. The times of `limitGift_show` are tied to the gate only by hand: its gun is late by 0.54
 * and its wings by 1, while the doors start to fly open at 0.48 and settle at 1.2. Whoever changes
 * the door track must change these too.
 */
export const armatures = {
  nwanGift: promised,
  firstBuy: windowFigures({
    firstBuy3_loop: { enters: 'firstBuy3_span', ...first(good(heap(1, 1.1), -92, 134), good('锁定', 104, 118, 62)) },
    firstBuy6_loop: {
      enters: 'firstBuy6_span',
      ...first(good(heap(3, 1.05), -88, 132), good('锁定', 108, 122, 62), good('冰冻', 116, 48, 56)),
    },
    firstBuy8_w_loop: {
      enters: 'firstBuy8_w_span',
      ...first(
        good(heap(6, 0.96), -84, 130),
        good('狂暴', 108, 122, 66),
        good('自动', 118, 44, 58),
        good('金宝箱', -112, -92, 72, { far: true }),
      ),
    },
  }),
  limitGift_bg: gate,
  // They wait behind the gate until it is open.
  limitGift_show: windowFigure({
    light: '#FFE9B0',
    sun: 0.6,
    lands: 1.06,
    who: [wing(80017, { scale: 1.2, y: -26, late: 1 }), gun(20074, { scale: 1.06, y: 74, late: 0.54 })],
    goods: [good('金币', -104, 130, 62), good('狂暴', 104, 132, 56)],
  }),
  limit1Bg: row,
  jqlb: windowFigures({
    idle_01: {
      enters: 'span_01',
      light: '#FFC860',
      ground: 'bronze ruby gold',
      falls: petal(maple, 0.8),
      who: [bringer('zcm')],
      goods: [good(heap(4, 0.92), -90, 140), good('金宝箱', 108, 126, 88)],
    },
  }),
  cxlb: windowFigure({
    light: '#B8FFD0',
    ground: 'gold jade gold',
    falls: petal((c) => blossom(c), 0.8),
    who: [bringer('act_jcfish', { scale: 0.72, y: 20 })],
    goods: [good('银宝箱', -112, 132, 84), good('钻石', 112, 126, 66)],
  }),
  hdlb: windowFigures(
    Object.fromEntries(
      [
        ['idle_01', 'span_01', '金币'],
        ['idle_02', 'span_02', '能量'],
      ].map(([name, enters, money]) => [
        name,
        {
          enters,
          light: '#CFEFFF',
          ground: 'silver ice gold',
          falls: petal(flake, 0.6),
          who: [bringer('jz')],
          goods: [good(money, -114, 116, 76), good(money, 114, 122, 70), good(money, 104, -108, 52, { far: true })],
        },
      ]),
    ),
  ),
  xsdy: windowFigure({
    light: '#C9A8FF',
    ground: 'gold violet gold',
    who: [bringer('act_csfish')],
    goods: [good('能量', -114, 118, 78), good('能量', 114, 124, 70), good('黄色能量', -118, -30, 54, { far: true })],
    // What is left of its price.
    slots: { '1z': { at: [104, -138], box: [-46, -46, 46, 46] } },
  }),
  zspb: windowFigures({
    idle1: {
      enters: 'span1',
      light: '#D0E4FF',
      who: [gun(20005, { scale: 1.5, y: 40 })],
      goods: [good('强化石', -118, 92, 66), good('晶魄', 118, 92, 62), good('炮台碎片', -112, -70, 60, { far: true })],
      slots: { name: { at: [0, 172], box: [-130, -24, 130, 24] } },
    },
  }),
  xnrsx: windowFigure(
    {
      light: '#FFE38A',
      sun: 0,
      coins: 0,
      who: [alive(windowTitle('全新上线', 'bonus', '号角'), { scale: 0.72, without: /^$/ })],
    },
    { box: [-266, -108, 266, 65] },
  ),
};
