// Divine weapons, artifacts and old treasures, and their fragments.
import { beast } from '../../armatures/parts/faces.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  contour,
  disc,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  ring,
  slab,
  solid,
  sparkle,
  star,
  tube,
} from '../base/solid.mjs';
import { BOLT } from '../icons/signs.mjs';
import { gourd } from '../icons/skills.mjs';
import { item, pieceOf } from './item.mjs';

/**
 * Needed while the module loads, since the tables below pass tones straight to pole, guardian and
 * family.
 */
const { gold, silver, red, sky, violet, leaf, navy, teal, orange, pearl, coral, wood, stone } = tones;

/** A weapon lies across its picture, with a light behind it. */
const weapon = (color, draw) => (c) => {
  // The glow is painted first and unturned. The weapon is then drawn upright, head towards
  // negative y, and turned 45 degrees clockwise, so its head points to the upper right. That lets
  // it be longer than 32: a tip at 0, -42 lands near 24.5, -24.5.
  glow(c, 0, 0, 31, color, 0.55, 'source-over');
  placed(c, -1, 1, Math.PI / 4, 0.86, draw);
};
/**
 * The shaft runs from one y to the other along x 0. Weapons paint it first so that the head covers
 * its upper end; those whose head sits lower pass a later start.
 */
const pole = (c, tone = wood, from = -12, to = 36) =>
  tube(
    c,
    (k) => {
      k.moveTo(0, from);
      k.lineTo(0, to);
    },
    5,
    tone,
    2,
  );
/**
 * The y and r given to solid follow the middle and half the height of the path: one from -42 to
 * -10 takes -26 and 16. The defaults suit a head above the shaft.
 */
const blade = (c, path, tone, y = -18, r = 18) => solid(c, pen(path), tone, { y, r, rim: 2.2 });

/**
 * Keys must run from 91001 without a gap, because skills.mjs finds a weapon by adding its god's
 * number, 1 to 9, to 91000.
 */
export const WEAPONS = {
  91001: weapon('#8FB4FF', (c) => {
    // The shaft starts at -12, inside the hammer block that ends at -9, so no gap opens between
    // them.
    pole(c);
    solid(c, slab(-18, -31, 36, 22, 6), silver, { y: -20, r: 20 });
    solid(c, slab(-21, -28, 6, 16, 2), gold, { x: -18, y: -20, r: 9, rim: 1.6 });
    solid(c, slab(15, -28, 6, 16, 2), gold, { x: 18, y: -20, r: 9, rim: 1.6 });
    placed(c, 0, -20, 0, 0.4, () => solid(c, BOLT, gold, { r: 22 }));
  }),
  91002: weapon('#FF9A5C', (c) => {
    pole(c, red);
    blade(c, 'M0 -42C10 -30 10 -20 5 -12L-5 -12C-10 -20 -10 -30 0 -42Z', gold);
    // Multiplying just the x values by side mirrors one outline, so both flames stay alike when a
    // number changes.
    for (const side of [-1, 1])
      blade(
        c,
        `M${side * 3} -13C${side * 14} -14 ${side * 18} -22 ${side * 15} -30C${side * 24} -18 ${side * 16} -4 ${side * 3} -7Z`,
        red,
        -14,
        12,
      );
    solid(c, disc(0, -9, 4.4), orange, { y: -9, r: 4, rim: 1.6 });
  }),
  91003: weapon('#FF9ACB', (c) => {
    // The petals meet at 0, -4, so the shaft starts there and does not show through the notch
    // above.
    pole(c, violet, -4);
    blade(c, 'M0 -4C-22 -12 -24 -34 -11 -36C-5 -37 -1 -32 0 -28C1 -32 5 -37 11 -36C24 -34 22 -12 0 -4Z', coral, -22);
    for (const side of [-1, 1]) blade(c, `M${side * 5} -2L${side * 20} -7L${side * 15} 5Z`, gold, 0, 9);
    glint(c, -9, -27, 5, 2.4);
  }),
  91004: weapon('#FFD45C', (c) => {
    // The shaft is the grip here, starting at 4 under the blade's foot at 6. The guard, painted
    // afterwards from 3 down, hides the joint.
    pole(c, navy, 4);
    blade(c, 'M0 -42L9 -30L7 6L-7 6L-9 -30Z', silver, -18, 24);
    // The last two digits are the opacity, about three quarters, so the steel shows through the
    // groove.
    fillShape(c, slab(-1, -34, 2, 38, 1), '#FFFFFFC0');
    blade(c, 'M-19 3C-10 8 10 8 19 3L16 12C8 15 -8 15 -16 12Z', gold, 8, 16);
    solid(c, disc(0, 8, 3.8), red, { y: 8, r: 4, rim: 1.4 });
  }),
  91005: weapon('#FFF0B0', (c) => {
    pole(c, gold);
    blade(c, 'M0 -42L9 -22L0 -10L-9 -22Z', pearl, -26, 16);
    // Gold, sky and star share the centre 0, 8 and shrink from 17 to 12 to 8.4, which leaves a
    // ring of each visible.
    solid(c, disc(0, 8, 17), gold, { y: 8, r: 17 });
    solid(c, disc(0, 8, 12), sky, { y: 8, r: 12, rim: 1.6 });
    solid(c, star(0, 8, 8.4, 4), gold, { y: 8, r: 8, rim: 1.4 });
  }),
  91006: weapon('#7FE8FF', (c) => {
    pole(c, teal);
    blade(c, 'M0 -43L6 -31L4 -14L-4 -14L-6 -31Z', silver);
    for (const side of [-1, 1])
      blade(
        c,
        `M${side * 3} -12C${side * 10} -13 ${side * 12} -20 ${side * 11} -33L${side * 19} -24C${side * 20} -12 ${side * 13} -5 ${side * 3} -6Z`,
        silver,
        -18,
        14,
      );
    solid(c, disc(0, -8, 4.6), sky, { y: -8, r: 4, rim: 1.6 });
  }),
  91007: weapon('#BFD4FF', (c) => {
    // There is no shaft: the bolt itself is the weapon, enlarged by 1.5 before weapon scales it by
    // 0.86.
    placed(c, 0, -2, -0.1, 1.5, () => solid(c, BOLT, gold, { r: 24 }));
    sparkle(c, -10, -24, 9);
  }),
  91008: weapon('#FFE27A', (c) => {
    pole(c, gold, 0);
    solid(c, ring(0, -20, 15, 9), gold, { y: -20, r: 15 });
    // The green disc is smaller than the ring's inner radius of 9, which leaves an open gap around
    // it.
    solid(c, disc(0, -20, 6.6), leaf, { y: -20, r: 6, rim: 1.6 });
    for (const side of [-1, 1]) blade(c, `M${side * 13} -22L${side * 27} -33L${side * 25} -15Z`, gold, -22, 10);
  }),
  91009: weapon('#D8E6FF', (c) => {
    pole(c, navy, -8, 12);
    // One blade is drawn twice, the second time turned by half a circle about 0, 2. The short
    // shaft from -8 to 12 and the boss have the same middle, so the three must move together.
    for (const way of [-1, 1])
      placed(c, 0, 2, way > 0 ? 0 : Math.PI, 1, () =>
        blade(c, 'M0 -43C11 -32 9 -22 13 -16L5 -12L-5 -12L-13 -16C-9 -22 -11 -32 0 -43Z', silver, -26, 16),
      );
    solid(c, disc(0, 2, 5), gold, { y: 2, r: 5, rim: 1.6 });
  }),
};

/** A guardian's face on a seal of its stone. */
const guardian = (tone, look) => (c) => {
  // The base comes first, then the gold ledge over its top edge at y 12, and the face last so that
  // it stands in front of both.
  solid(
    c,
    pebble(
      [
        [-24, 12],
        [24, 12],
        [21, 29],
        [-21, 29],
      ],
      4,
    ),
    tone,
    { y: 20, r: 24 },
  );
  solid(c, slab(-27, 9, 54, 7, 3), gold, { y: 12, r: 26, rim: 1.8 });
  placed(c, 0, -5, 0, 0.62, beast(look));
};

/**
 * skills.mjs also takes drawings from here by number, so renaming an id breaks a skill picture as
 * well as the item.
 */
export const GUARDIANS = {
  81001: guardian(leaf, { tone: leaf, snout: '#E0FBD0', marks: '#0B6B48' }),
  81002: guardian(teal, { tone: teal, mane: sky, horns: 'dragon', fangs: true }),
  81003: guardian(red, { tone: red, mane: orange, beak: true }),
  81004: guardian(stone, { tone: pearl, ears: 'round', marks: '#2C3E78', fangs: true }),
};

const TREASURES = {
  // A zither, a pagoda, a cauldron, a mirror, a sword and a gourd.
  91101: (c) =>
    placed(c, 0, 0, -0.5, 1, () => {
      solid(c, pen('M-32 -8C-20 -13 20 -13 32 -9L30 9C18 12 -20 12 -32 8Z'), wood, { r: 30 });
      // Five strings lie 3 apart and are painted before the two gold bridges, which then seem to
      // hold them down.
      for (const y of [-6, -3, 0, 3, 6])
        contour(
          c,
          (k) => {
            k.moveTo(-28, y);
            k.lineTo(28, y);
          },
          '#FFF0C0',
          1,
        );
      for (const x of [-24, 22]) solid(c, slab(x - 2, -10, 4, 20, 1.6), gold, { x, r: 9, rim: 1.4 });
    }),
  91102: (c) => {
    // Storeys are listed from the ground up, as y and half width, and painted in that order. The
    // wall at y 7 reaches down to 11, over the roof below whose top is at 9, so each storey stands
    // on the last.
    for (const [y, half] of [
      [20, 22],
      [7, 17],
      [-6, 13],
      [-18, 9],
    ]) {
      solid(c, slab(-half * 0.66, y - 6, half * 1.32, 10, 1.6), red, { y, r: half, rim: 1.8 });
      // The eaves reach 4 beyond the half width and curve in to half of it. For 20 and 22 the roof
      // runs from 26 out at y 17 to 11 out at y 9.
      solid(
        c,
        pen(
          `M${-half - 4} ${y - 3}Q${-half * 0.6} ${y - 6} ${-half * 0.5} ${y - 11}L${half * 0.5} ${y - 11}Q${half * 0.6} ${y - 6} ${half + 4} ${y - 3}Z`,
        ),
        gold,
        { y: y - 6, r: half, rim: 1.8 },
      );
    }
    solid(c, disc(0, -31, 3.4), sky, { y: -31, r: 3, rim: 1.4 });
  },
  91103: (c) => {
    // Legs and handles come before the bowl and its rim, which cover their open ends.
    for (const x of [-13, 13]) solid(c, slab(x - 3.6, 10, 7.2, 19, 2.4), tones.bronze, { x, y: 18, r: 9, rim: 2 });
    for (const side of [-1, 1])
      tube(
        c,
        (k) => {
          k.moveTo(side * 15, -14);
          k.lineTo(side * 15, -26);
          k.lineTo(side * 24, -26);
          k.lineTo(side * 24, -10);
        },
        4,
        gold,
        1.8,
      );
    solid(c, pen('M-27 -14L27 -14L24 9C18 18 -18 18 -24 9Z'), tones.bronze, { r: 28 });
    solid(c, slab(-29, -18, 58, 7, 3), gold, { y: -14, r: 28, rim: 1.8 });
    solid(c, star(0, 1, 8, 4), leaf, { y: 1, r: 8, rim: 1.6 });
  },
  91104: (c) => {
    // The handle starts at 18, inside the frame that ends at 20, and is painted first so that the
    // frame covers its top.
    tube(
      c,
      (k) => {
        k.moveTo(0, 18);
        k.lineTo(0, 31);
      },
      6,
      red,
      2,
    );
    solid(c, disc(0, -5, 25), gold, { y: -5, r: 25 });
    solid(c, disc(0, -5, 18.5), sky, {
      y: -5,
      r: 18,
      rim: 1.8,
      fill: radial(c, -6, -12, 32, '#FFFFFF', '#C8F4FF', '#5AB4F0', '#2468C4'),
    });
    // The studs circle the mirror's own centre, hence the -5 in y, at 21.8: the middle of the
    // frame between 18.5 and 25.
    for (let i = 0; i < 8; i++)
      solid(c, disc(Math.cos((i / 8) * TAU) * 21.8, -5 + Math.sin((i / 8) * TAU) * 21.8, 2.2), red, {
        r: 2,
        rim: 0.9,
        edge: 0.3,
      });
    glint(c, -7, -12, 8, 3);
  },
  91105: weapon('#BFF0FF', (c) => {
    // A tone need not come from the palette; an object with light, body, shade and rim serves as
    // well. The sword is made with weapon, so it is drawn upright and laid across like those
    // above.
    blade(
      c,
      'M0 -44L7 -34L6 12L-6 12L-7 -34Z',
      { light: '#FFFFFF', body: '#BFEFFF', shade: '#5AA8E8', rim: '#123F8C' },
      -14,
      28,
    );
    fillShape(c, slab(-0.9, -36, 1.8, 46, 0.9), '#4F9CE0');
    // The guard covers the blade's foot at 12, and the grip continues from its lower edge.
    blade(c, 'M-16 10C-8 15 8 15 16 10L13 18C6 20 -6 20 -13 18Z', gold, 14, 14);
    tube(
      c,
      (k) => {
        k.moveTo(0, 18);
        k.lineTo(0, 32);
      },
      5,
      navy,
      2,
    );
  }),
  91106: gourd,
};

/** The five blessings, each on red paper. */
const blessing = (text) => (c) => {
  solid(
    c,
    pebble(
      [
        [0, -31],
        [31, 0],
        [0, 31],
        [-31, 0],
      ],
      3,
    ),
    red,
    { r: 30 },
  );
  // A thin gold line repeats the diamond at 24 against 31, leaving an even red margin.
  contour(
    c,
    pebble(
      [
        [0, -24],
        [24, 0],
        [0, 24],
        [-24, 0],
      ],
      2,
    ),
    '#FFD24A',
    1.8,
  );
  lettering(c, text, 0, 0, { size: 31, rim: 5, ink: { fill: ['#FFFBD8', '#FFE27A', '#FFB52E'], rim: '#7A0B22' } });
};
/**
 * The place in the list sets the id, from 181001 to 181005, so reordering the words would swap the
 * pictures.
 */
const BLESSINGS = Object.fromEntries(['福', '禄', '寿', '喜', '财'].map((text, i) => [181001 + i, blessing(text)]));

/**
 * Each thing gives two pictures: itself, and a fragment whose id is higher by step and whose
 * ground has the given tone. Ids arrive as text, so Number is needed: 91001 and 4000 must make
 * 95001, not 910014000.
 */
const family = (things, step, tone) =>
  Object.entries(things).flatMap(([id, draw]) => [
    [`goodsicon_${id}`, item((c) => draw(c))],
    [`goodsicon_${Number(id) + step}`, item(pieceOf((c) => draw(c), tone))],
  ]);

/**
 * The steps keep fragments apart from whole things: guardians move to 82001 and on, blessings to
 * 185001 and on. Two equal names would leave just the later picture, without an error, so check
 * both ranges when adding an id.
 */
export const pictures = Object.fromEntries([
  ...family(WEAPONS, 4000, orange),
  ...family(GUARDIANS, 1000, violet),
  ...family(TREASURES, 4000, sky),
  ...family(BLESSINGS, 4000, coral),
]);
