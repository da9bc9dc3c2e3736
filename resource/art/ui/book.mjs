// The collection book: cards in eight ranks, their stars, and what the page of one fish needs.
import { fade, mix } from '../base/colour.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { shell } from '../kit/frames.mjs';

const { gold } = tones;
const [WIDTH, HEIGHT] = [219, 332];

/** From the first catch to mastery: the frame, and the water behind the fish. */
const RANKS = [
  [tones.stone, '#7FA6CC', '#24436E'],
  [tones.bronze, '#F0AE80', '#5A2C22'],
  [tones.silver, '#C4E4FF', '#2B5C92'],
  [tones.leaf, '#8CF2AE', '#0B5546'],
  [tones.sky, '#8CDCFF', '#123F9C'],
  [tones.violet, '#D2B4FF', '#3D1C96'],
  [tones.gold, '#FFE59A', '#A0450C'],
  [tones.red, '#FFC08C', '#86102E'],
];
/**
 * Makes one picture for each rank, named from 1 to 8. `make` also gets that number, which only the
 * card uses.
 */
const numbered = (key, make) => Object.fromEntries(RANKS.map((rank, i) => [`${key}${i + 1}`, make(rank, i + 1)]));

/** The higher a card's rank, the richer its frame. */
const card = ([tone, light, deep], rank) => ({
  size: [WIDTH, HEIGHT],
  // Built from back to front: shadowed base, water, frame, name plate, then the ornaments. Rank 1
  // has none; a star comes at 2, rays at 3, shells at 4, pearls at 5, and the star grows at 7.
  draw(ctx) {
    ctx.save();
    castShadow(ctx, 'rgba(2,8,28,.5)', 6, 0, 3);
    fillShape(ctx, slab(5, 5, WIDTH - 10, HEIGHT - 12, 20), tone.rim);
    ctx.restore();
    const inside = slab(13, 13, WIDTH - 26, HEIGHT - 28, 13);
    fillShape(ctx, inside, radial(ctx, WIDTH / 2, 120, 210, light, mix(light, deep, 0.35), deep));
    within(ctx, inside, () => {
      // The lower alpha is meant for the rays alone and must be back at 1 before the shade at the
      // foot is filled.
      ctx.globalAlpha = 0.45;
      if (rank > 2) rays(ctx, WIDTH / 2, 120, 200, '#FFFFFF', { count: 10 + rank });
      ctx.globalAlpha = 1;
      // Fades in from clear at y = 232 to the deep colour at 310, so the water darkens behind the
      // name plate.
      fillShape(ctx, slab(0, 232, WIDTH, 100, 0), vertical(ctx, 232, 310, fade(deep, 0), deep));
    });
    hollow(ctx, inside, fade(tone.rim, 0.9), 14, 0, 4);
    // Drawn after the water so that its inner half covers the water's edge, which lies 3 inside
    // the middle of this line.
    tube(ctx, slab(10, 10, WIDTH - 20, HEIGHT - 22, 16), 9, tone, 2.4);
    // The plate of the name.
    solid(ctx, pen('M20 274Q110 264 199 274L199 306Q110 316 20 306Z'), tone, { x: 110, y: 290, r: 100, rim: 2.6 });
    fillShape(ctx, pen('M26 279Q110 270 193 279L193 301Q110 310 26 301Z'), vertical(ctx, 270, 310, deep, tone.rim));
    const corners = [
      [20, 20, -0.25],
      [WIDTH - 20, 20, 0.25],
    ];
    if (rank > 3) for (const [x, y, turn] of corners) placed(ctx, x, y, turn * Math.PI, 1, () => shell(ctx, gold, 20));
    if (rank > 1) {
      solid(ctx, star(WIDTH / 2, 13, rank > 6 ? 18 : 12, rank > 6 ? 9 : 6), gold, {
        x: WIDTH / 2,
        y: 12,
        r: 16,
        rim: 2.2,
      });
    }
    if (rank > 4) for (const x of [20, WIDTH - 20]) pearl(ctx, x, 290, 7);
  },
});

const smallStar = (tone) => ({
  size: [36, 36],
  draw(ctx) {
    // Without a tone the star is an empty place: a dark hole with a thin light outline, slightly
    // smaller than the full star.
    if (tone) solid(ctx, star(18, 19, 16, 8), tone, { x: 18, y: 18, r: 16, rim: 2.4 });
    else {
      const hole = star(18, 19, 15, 7.5);
      fillShape(ctx, hole, 'rgba(4,14,44,.62)');
      contour(ctx, hole, 'rgba(255,255,255,.3)', 1.6);
    }
  },
});

/** Carries the stars of a fish's page. */
const ribbon = ([tone, , deep]) => ({
  size: [300, 64],
  draw(ctx) {
    // The notches at 276 and 24 give the ribbon its swallowtail ends; the dark slot on top stays
    // between 40 and 260, clear of them.
    const shape = pen('M10 8Q150 -4 290 8L276 32L290 56Q150 68 10 56L24 32Z');
    solid(ctx, shape, tone, { x: 150, y: 32, r: 150, rim: 3 });
    fillShape(ctx, slab(40, 14, 220, 36, 18), vertical(ctx, 14, 50, deep, tone.rim));
    hollow(ctx, slab(40, 14, 220, 36, 18), 'rgba(0,6,26,.8)', 6, 0, 2);
  },
});

/** A step's reward lies in it; its star stands at the foot. */
const step = ([tone, light, deep]) => ({
  size: [70, 92],
  draw(ctx) {
    // The slab ends at y = 89 and the well for the reward at 63, which leaves the strip where the
    // star stands.
    solid(ctx, slab(2, 2, 66, 87, 12), tone, { x: 35, y: 44, r: 48, rim: 2 });
    fillShape(ctx, slab(7, 7, 56, 56, 8), radial(ctx, 35, 32, 44, light, deep));
    hollow(ctx, slab(7, 7, 56, 56, 8), fade(tone.rim, 0.9), 6, 0, 2);
    solid(ctx, star(22, 76, 10, 5), gold, { x: 22, y: 76, r: 10, rim: 1.8 });
  },
});

const option = (colours, edge) => ({
  size: [181, 40],
  borders: 16,
  draw(ctx) {
    const face = slab(2, 1, 177, 38, 10);
    fillShape(ctx, face, vertical(ctx, 0, 40, ...colours));
    // One inside the face and 2 wide, so the outer side of the line falls exactly on the face's
    // edge.
    contour(ctx, slab(3, 2, 175, 36, 9), edge, 2);
  },
});

/**
 * Cards, ribbons and steps take their colours from the same table of ranks, so a change there
 * recolours all three.
 */
export const pictures = {
  ...numbered('shoujicard_bg', card),
  shoujicard_star: smallStar(gold),
  shoujicard_starbg: smallStar(),
  ...numbered('shoujipopup_di', ribbon),
  ...numbered('shoujipopup_a', step),
  shouji_drop: option(['#5A2418', '#3A140E'], '#A8642C'),
  shouji_drop1: option(['#C4622A', '#8A3414'], '#FFD27A'),
  /** How many stars the whole book holds. */
  shouji_star: {
    size: [84, 84],
    draw(ctx) {
      // The glow is clear at its rim of 40, so it ends softly just beyond the star's points at 36.
      fillShape(ctx, disc(42, 42, 40), radial(ctx, 42, 42, 40, 'rgba(255,226,120,.7)', 'rgba(255,200,60,0)'));
      solid(ctx, star(42, 44, 36, 18, 5, 4), gold, { x: 42, y: 42, r: 36, rim: 3.4 });
    },
  },
};
