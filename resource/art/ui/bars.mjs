// Tabs, counters, sliders and other small parts of the kit.

import { lettering } from '../base/lettering.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pebble,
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
import { icon } from '../icons/icons.mjs';
import { BUTTONS, keycap } from '../kit/buttons.mjs';
import { cellGround, plusButton, RANKS } from '../kit/cells.mjs';
import { CARDS } from '../kit/frames.mjs';
import { FILLS, pearlKnob, redDot } from '../kit/parts.mjs';

/** A dark glass in a golden rim, for amounts. */
function purse(ctx, w, h) {
  // The shadow is set inside save and restore, so only the lowest slab casts it and the layers
  // above stay crisp.
  ctx.save();
  castShadow(ctx, 'rgba(2,8,28,.5)', 3, 0, 1);
  fillShape(ctx, slab(1, 0, w - 2, h - 2, h / 2 - 1), tones.gold.rim);
  ctx.restore();
  fillShape(ctx, slab(2, 1, w - 4, h - 4, h / 2 - 2), vertical(ctx, 0, h, '#FFE27A', '#E08A00'));
  // Each layer's radius is half its own height, which keeps the ends round: at h = 32 the slabs
  // are 30, 28 and 24 high with radii 15, 14 and 12.
  const glass = slab(4, 3, w - 8, h - 8, h / 2 - 4);
  fillShape(ctx, glass, vertical(ctx, 0, h, '#06193F', '#0E3C82'));
  hollow(ctx, glass, 'rgba(0,6,26,.9)', 5, 0, 2);
}

/**
 * The button is drawn around 0, 0 at its own measure and scaled to fit; a size of 38 gives 35 /
 * 42, about 0.83.
 */
const plus = (size) => ({
  size: [size, size],
  draw: (ctx) => placed(ctx, size / 2, size / 2 - 0.5, 0, (size - 3) / 42, () => plusButton(ctx, 0, 0)),
});

/** A tab that lies back in its rail, and the golden one that covers it when chosen. */
const restingTab = (w, h, r) => ({
  size: [w, h],
  borders: 22,
  draw(ctx) {
    // This light slab lies one pixel lower than the dark one over it, so just a thin lit line
    // shows along the bottom.
    fillShape(ctx, slab(1, 2, w - 2, h - 5, r), '#3C93E0');
    const face = slab(1, 1, w - 2, h - 5, r);
    fillShape(ctx, face, '#08265C');
    // Inset by 1.5 with a radius smaller by 1.5, so the dark border keeps one width around the
    // corners.
    fillShape(ctx, slab(2.5, 2.5, w - 5, h - 8, r - 1.5), vertical(ctx, 0, h, '#2A6CC2', '#1B52A2', '#164590'));
    hollow(ctx, slab(2.5, 2.5, w - 5, h - 8, r - 1.5), 'rgba(4,22,70,.55)', 6, 0, 2);
  },
});
const chosenTab = (w, h, r) => ({
  size: [w, h],
  borders: 22,
  draw: (ctx) => {
    keycap(ctx, 2, 0, w - 4, h - 4, r, BUTTONS.gold);
  },
});

/** A tab of the tall column at the left: it joins the edge of the screen. */
const sideTab = (w, chosen) => ({
  size: [w, 93],
  draw(ctx) {
    // Builds the outline moved outwards by `grow`, or inwards if it is negative. At w = 186,
    // `leaf(0)` runs from y = 4 to 87 and ends at x = 176; `leaf(-4)` runs from 8 to 83 and ends
    // at 172. The left side starts at -20, outside the picture, so no rim or corner shows there.
    const leaf = (grow) =>
      pen(
        `M-20 ${4 - grow}L${w - 26} ${4 - grow}Q${w - 10 + grow} ${4 - grow} ${w - 10 + grow} 22L${w - 10 + grow} 69Q${w - 10 + grow} ${87 + grow} ${w - 26} ${87 + grow}L-20 ${87 + grow}Z`,
      );
    if (!chosen) {
      // An unchosen tab is just a faint wash without a rim, and the drawing ends here.
      fillShape(ctx, leaf(0), vertical(ctx, 0, 93, 'rgba(10,52,116,.1)', 'rgba(6,34,92,.55)'));
      return;
    }
    solid(ctx, leaf(0), tones.gold, { x: w / 2, y: 46, r: 90, rim: 2 });
    // The clip keeps the gloss and the white outline off the golden rim.
    within(ctx, leaf(-4), () => {
      fillShape(ctx, leaf(-4), vertical(ctx, 4, 88, ...BUTTONS.gold.face));
      sheen(ctx, w * 0.42, 94, w * 0.62, 52, '#FFF6C0', 0.9);
      contour(ctx, leaf(-4), 'rgba(255,255,255,.75)', 4, 0, 2);
    });
  },
});

/** The ground of the tall column; it only stretches, so it is the same all the way down. */
function column(ctx, w, h) {
  const across = ctx.createLinearGradient(0, 0, w, 0);
  for (const [place, color] of [
    [0, 'rgba(12,52,118,.94)'],
    [0.9, 'rgba(14,62,136,.94)'],
    [1, 'rgba(8,36,92,.94)'],
  ]) {
    across.addColorStop(place, color);
  }
  ctx.fillStyle = across;
  ctx.fillRect(0, 0, w - 5, h);
  // The line starts and ends 20 beyond the picture, so its ends never show and every row of pixels
  // looks the same. At w = 186 it is centred on x = 179 and covers the edge of the glass at 181.
  const edge = (c) => {
    c.moveTo(w - 7, -20);
    c.lineTo(w - 7, h + 20);
  };
  tube(ctx, edge, 4, tones.gold, 1.6);
}

/**
 * A divider that is brightest in the middle and clear at both ends, so it needs no caps. The line
 * is 2 high and leaves a pixel free above and below.
 */
function seam(ctx, w) {
  const across = ctx.createLinearGradient(0, 0, w, 0);
  for (const [place, alpha] of [
    [0, 0],
    [0.5, 0.8],
    [1, 0],
  ]) {
    across.addColorStop(place, `rgba(125,193,251,${alpha})`);
  }
  ctx.fillStyle = across;
  ctx.fillRect(0, 1, w, 2);
}

/**
 * The channel, 58 by 13 at 3, 3, is the same slab that the fill draws; change both together or the
 * fill will no longer sit in its groove.
 */
const sliderTrack = {
  size: [64, 20],
  borders: [12, 0, 12, 0],
  draw(ctx) {
    fillShape(ctx, slab(0, 1, 64, 19, 9.5), '#4FA9EE');
    fillShape(ctx, slab(0, 0, 64, 19, 9.5), '#061C48');
    fillShape(ctx, slab(3, 3, 58, 13, 6.5), vertical(ctx, 0, 20, '#072456', '#0F4288'));
  },
};

/**
 * It has the size and borders of the track, so that the two line up when laid over each other.
 */
const sliderFill = {
  size: [64, 20],
  borders: [12, 0, 12, 0],
  draw(ctx) {
    fillShape(ctx, slab(3, 3, 58, 13, 6.5), vertical(ctx, 2, 17, ...FILLS.blue));
    fillShape(ctx, slab(8, 5, 48, 3.4, 1.7), '#FFFFFFB0');
  },
};

/** The plate that floats over a fish whose worth grows. */
const worthPlate = (tone) => ({
  size: [250, 75],
  draw(ctx) {
    const shape = pebble(
      [
        [26, 8],
        [224, 8],
        [244, 37],
        [224, 66],
        [26, 66],
        [6, 37],
      ],
      12,
    );
    solid(ctx, shape, tones.gold, { x: 125, y: 37, r: 110, rim: 2.6 });
    // The inner corners follow the outer ones at a distance, 10 at the tips and 7 at top and
    // bottom, which leaves a golden band between them.
    const inside = pebble(
      [
        [31, 15],
        [219, 15],
        [234, 37],
        [219, 59],
        [31, 59],
        [16, 37],
      ],
      9,
    );
    fillShape(ctx, inside, vertical(ctx, 12, 62, tone.shade, tone.rim));
    hollow(ctx, inside, tone.rim, 8, 0, 4);
    // The pearls sit 7 inside the tips, at x = 13 and 237, and are drawn last so that they lie
    // over both rim and glass.
    for (const x of [6, 244]) pearl(ctx, x < 100 ? 13 : 237, 37, 8);
  },
});

/** Holds two lines about what a player's bonuses add. */
const bonusPlate = (tone) => ({
  size: [220, 66],
  draw(ctx) {
    // Moves the six corners inwards by `edge`, the four at top and bottom by half as much
    // sideways. `cut(1)` has its tips at 2 and 218, `cut(5)` at 6 and 214, so one function gives
    // both rim and glass.
    const cut = (edge) => [
      [16 + edge / 2, edge],
      [204 - edge / 2, edge],
      [219 - edge, 33],
      [204 - edge / 2, 66 - edge],
      [16 + edge / 2, 66 - edge],
      [1 + edge, 33],
    ];
    solid(ctx, pebble(cut(1), 10), tones.gold, { x: 110, y: 33, r: 100, rim: 1.6 });
    const inside = pebble(cut(5), 8);
    fillShape(ctx, inside, vertical(ctx, 5, 61, tone.shade, tone.rim));
    hollow(ctx, inside, tone.rim, 6, 0, 3);
  },
});

/** What comes from a special source wears a folded ribbon in the corner of its cell. */
const source = (tone, marks) => ({
  size: [64, 44],
  draw(ctx) {
    // The fold goes down first, since the ribbon has to cover its upper part.
    fillShape(ctx, pen('M10 34L17 41L17 32Z'), tone.rim);
    solid(ctx, pen('M10 7L59 7L51 20L59 34L10 34Z'), tone, { x: 32, y: 20, r: 30, rim: 2 });
    for (let i = 0; i < marks; i++) {
      // Centres the row on x = 31: one star stands at 31, two at 25.5 and 36.5, three at 20, 31
      // and 42. Three need the smaller star to fit that spacing.
      const x = 31 + (i - (marks - 1) / 2) * 11;
      solid(ctx, star(x, 20.5, marks > 2 ? 6 : 8.5, marks > 2 ? 3 : 4.3), tones.gold, {
        x,
        y: 20,
        r: 8,
        rim: 1.5,
        edge: 0.5,
      });
    }
  },
});

const itemGround = (quality) => ({
  size: [125, 125],
  // Scales the cell from a side of 96 to 125, so its details grow by about 1.3 as well.
  draw: (ctx) => placed(ctx, 0, 0, 0, 125 / 96, () => cellGround(ctx, quality)),
});

/** A player's rank as a shield; from the fourth on it grows wings, the last ones a crown. */
const vip = (level) => ({
  size: [60, 60],
  draw(ctx) {
    // `find` takes the first rank whose `from` is not above the level, so the order of RANKS
    // decides the tone, and a level that matches none would throw. Level 0 skips the search and
    // gets stone and silver.
    const tone = level ? RANKS.find(({ from }) => level >= from).tone : tones.stone;
    const metal = level ? tones.gold : tones.silver;
    placed(ctx, 30, 32, 0, 0.9, () => {
      if (level > 3) {
        for (const side of [-1, 1]) {
          // Levels 4 to 6 show two feathers a side, from 7 on all three.
          for (const [turn, long] of [
            [0.62, 15],
            [0.1, 18],
            [-0.42, 16],
          ].slice(0, level > 6 ? 3 : 2)) {
            // The outer placing mirrors the side and the inner one turns the feather. Turning
            // inside the mirror is what makes left and right match with the same angles.
            placed(ctx, side * 14, 1, 0, [side, 1], () =>
              placed(ctx, 0, 0, turn, 1, () =>
                solid(ctx, pen(`M-6 -5Q${long * 0.7} -8 ${long} -1Q${long * 0.7} 6 -6 5Z`), metal, { r: 12, rim: 1.7 }),
              ),
            );
          }
        }
      }
      // The shield comes after the wings to hide the roots of the feathers.
      const shield = pen('M-19 -18Q0 -25 19 -18L19 3C19 14 9 21 0 26C-9 21 -19 14 -19 3Z');
      solid(ctx, shield, metal, { r: 24, rim: 2.4 });
      solid(ctx, pen('M-14.5 -14Q0 -19.5 14.5 -14L14.5 3C14.5 11 7 17 0 21C-7 17 -14.5 11 -14.5 3Z'), tone, {
        r: 19,
        rim: 1.4,
      });
      if (level > 9) {
        const crown = [
          [-13, -30],
          [-6, -24],
          [0, -33],
          [6, -24],
          [13, -30],
          [11, -17],
          [-11, -17],
        ];
        solid(ctx, pebble(crown, 1.4), tones.gold, { y: -24, r: 12, rim: 2 });
      }
      // Two digits need the smaller size to stay within the shield.
      lettering(ctx, `V${level}`, 0, 1, {
        size: level > 9 ? 17 : 20,
        font: fonts.number,
        rim: 4.4,
        ink: { fill: ['#FFFFFF', '#FFF0A0', '#FFD040'], rim: tone.rim },
      });
    });
  },
});

const LOOKS = { 1: 'plain', 2: 'chosen', 3: 'rare' };
const RARE = { rim: '#2E0C6E', lip: '#5A24B8', face: ['#D9A8FF', '#9A63F0', '#6F3AD6'], edge: '#F2DCFF' };

/** The card of a fish in the list of kinds: normal, bonus, special. */
const fishCard = (section) => ({
  size: [180, 212],
  draw(ctx) {
    // A look that CARDS doesn't hold falls back to RARE, so both must offer the same four keys.
    const { rim, lip, face, edge } = CARDS[LOOKS[section]] ?? RARE;
    ctx.save();
    castShadow(ctx, 'rgba(2,12,46,.5)', 4, 0, 2);
    fillShape(ctx, slab(3, 2, 174, 204, 18), rim);
    ctx.restore();
    fillShape(ctx, slab(5, 4, 170, 200, 16), lip);
    // Five shorter than the lip beneath it, which leaves the lip showing as the card's thickness
    // at the foot.
    fillShape(ctx, slab(5, 4, 170, 195, 16), edge);
    const inside = slab(7, 7, 166, 190, 14);
    fillShape(ctx, inside, vertical(ctx, 0, 200, ...face));
    within(ctx, inside, () => {
      sheen(ctx, 90, 92, 100, 92, '#FFFFFF', 0.85);
      // The two added digits are an alpha of 0x88, a little over half, so `lip` has to be a
      // six-digit hex colour.
      fillShape(ctx, slab(7, 160, 166, 40, 0), `${lip}88`);
    });
  },
});

const arrow = (strength) => ({
  size: [30, 26],
  draw(ctx) {
    ctx.globalAlpha = strength;
    solid(ctx, pen('M15 3L27 14L20 14L20 22L10 22L10 14L3 14Z'), tones.leaf, { x: 15, y: 12, r: 12, rim: 1.8 });
  },
});

/**
 * Calls `make` with 0 up to count - 1 and gathers the results; the loading ring uses it as a plain
 * loop and drops them.
 */
const list = (count, make) => Array.from({ length: count }, (_, i) => make(i));

/**
 * Maps a picture's name to its size and drawing, or with `like` to the name of another entry. The
 * numbered families are spread in from lists: names count from 1 except the vip ones, which run
 * from 0 to 12. The fourth corner ribbon has three stars like the third, because the marks stop at
 * 3.
 */
export const pictures = {
  cui_bar6: restingTab(149, 60, 20),
  cui_bar5: chosenTab(149, 60, 22),
  cui_bar3: restingTab(92, 92, 20),
  cui_bar4: chosenTab(92, 92, 22),
  cui_barbg: sideTab(186, false),
  cui_bar1: sideTab(186, true),
  cui_bar2: sideTab(216, true),
  cui_buttonBarbg: { size: [186, 40], draw: (ctx) => column(ctx, 186, 40) },
  cui_line: { size: [186, 4], draw: (ctx) => seam(ctx, 186) },
  alertPoint: { size: [32, 32], draw: (ctx) => redDot(ctx, 16, 15.5) },
  hall_coinBg: { size: [200, 32], draw: (ctx) => purse(ctx, 200, 32) },
  hall_addBtn: plus(38),
  nhall_newAdd: {
    size: [150, 35],
    borders: [24, 0, 41, 0],
    draw(ctx) {
      purse(ctx, 150, 35);
      placed(ctx, 131, 16.5, 0, 0.76, () => plusButton(ctx, 0, 0));
    },
  },
  nhall_newbg: { size: [150, 35], borders: [24, 0, 41, 0], draw: (ctx) => purse(ctx, 150, 35) },
  cui_sprobg: sliderTrack,
  cui_sprotop: sliderFill,
  cui_sprobar: { size: [44, 44], draw: (ctx) => pearlKnob(ctx, 21.5, 21, 18) },
  cui_txtbg: worthPlate(tones.red),
  cui_txt1bg: worthPlate(tones.violet),
  cui_txt2bg: worthPlate(tones.navy),
  cui_bonus0: bonusPlate(tones.red),
  cui_bonus1: bonusPlate(tones.violet),
  cui_bonus2: bonusPlate(tones.navy),
  cui_dian: {
    size: [20, 20],
    draw: (ctx) =>
      solid(
        ctx,
        pebble(
          [
            [10, 2],
            [18, 10],
            [10, 18],
            [2, 10],
          ],
          1.5,
        ),
        tones.gold,
        { x: 10, y: 10, r: 8, rim: 1.6, edge: 0.6 },
      ),
  },
  cui_selbg2: restingTab(120, 50, 14),
  cui_selbg1: chosenTab(120, 50, 18),
  cui_itemtopBg: source(tones.violet, 1),
  ...Object.fromEntries(
    [tones.red, tones.sky, tones.leaf, tones.orange].map((tone, i) => [
      `cui_itemtopBg${i + 1}`,
      source(tone, Math.min(3, i + 1)),
    ]),
  ),
  ...Object.fromEntries(list(6, (i) => [`cui_itemBg${i + 1}`, itemGround(i + 1)])),
  ...Object.fromEntries(list(6, (i) => [`cui_bigItembg${i + 1}`, { like: `cui_itemBg${i + 1}` }])),
  ...Object.fromEntries(list(3, (i) => [`cui_sitembg${i + 1}`, fishCard(i + 1)])),
  ...Object.fromEntries(list(13, (i) => [`cui_vipLv${i}`, vip(i)])),
  ...Object.fromEntries(list(3, (i) => [`cui_addi${i + 1}`, arrow([0.35, 0.7, 1][i])])),
  /** What shows while something loads: a calm glass, and the drops of light that turn around it. */
  cui_busy: {
    size: [176, 176],
    draw(ctx) {
      fillShape(
        ctx,
        disc(88, 88, 86),
        radial(ctx, 88, 88, 86, 'rgba(8,40,104,.92)', 'rgba(8,34,92,.86)', 'rgba(6,22,70,.7)'),
      );
      contour(ctx, disc(88, 88, 84), 'rgba(150,220,255,.5)', 2);
      placed(ctx, 88, 88, 0, 1, () => icon(ctx, '金币', 0, 0, 78));
    },
  },
  cui_busyRing: {
    size: [150, 150],
    draw(ctx) {
      list(12, (i) => {
        // Drops grow clockwise from the right: the radius goes from 3.4 to 10.22 and the alpha
        // from 0.16 to nearly 1. The largest reaches 61 + 10.22 + 1.8, about 73, which still fits
        // the half width of 75.
        const [angle, r] = [(i / 12) * Math.PI * 2, 3.4 + i * 0.62];
        const [x, y] = [75 + Math.cos(angle) * 61, 75 + Math.sin(angle) * 61];
        ctx.globalAlpha = 0.16 + i * 0.076;
        fillShape(ctx, disc(x, y, r + 1.8), tones.gold.rim);
        fillShape(ctx, disc(x, y, r), radial(ctx, x - r * 0.3, y - r * 0.4, r * 1.5, '#FFFFFF', '#FFE27A', '#F0A010'));
      });
    },
  },
};
