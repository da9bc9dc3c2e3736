// Marks of the equipment screen: stars of resonance, qualities, badges and small signs.
import { lettering } from '../base/lettering.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  glint,
  pen,
  placed,
  radial,
  slab,
  solid,
  star,
  vertical,
  within,
} from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';

/** A star of resonance. */
export const resonance = (tone, glow) => ({
  size: [96, 96],
  draw(ctx) {
    // `glow` gets two digits of alpha added, about two thirds, a quarter and none, so it must be a
    // six-digit hex colour.
    fillShape(ctx, disc(48, 48, 46), radial(ctx, 48, 48, 46, `${glow}AA`, `${glow}44`, `${glow}00`));
    solid(ctx, star(48, 50, 36, 17, 5, 5), tones.gold, { x: 48, y: 48, r: 36, rim: 2.6 });
    // Nearly the same proportions as the golden star at two thirds of its size, which leaves an
    // even golden border.
    solid(ctx, star(48, 50, 24, 11.4, 5, 3), tone, { x: 48, y: 48, r: 24, rim: 1.6 });
    glint(ctx, 40, 36, 8, 2.4, 0.4);
  },
});
const grade = (text, tone) => ({
  size: [92, 44],
  draw(ctx) {
    ctx.save();
    // Only the plain slab casts the shadow; restoring first keeps it off the badge and its
    // letters.
    castShadow(ctx, 'rgba(2,10,40,.5)', 4, 0, 2);
    fillShape(ctx, slab(3, 3, 86, 36, 18), tone.rim);
    ctx.restore();
    solid(ctx, slab(3, 3, 86, 36, 18), tone, { x: 46, y: 20, r: 50, rim: 1.8 });
    lettering(ctx, text, 46, 21, { size: 24, ink: { fill: ['#FFFFFF', '#FFF6D0'], rim: tone.rim } });
  },
});
/**
 * The lit and the unlit star share one shape and size, so swapping them moves nothing.
 */
const small = (lit) => ({
  size: [40, 38],
  draw: (ctx) =>
    solid(ctx, star(20, 20, 17, 8, 5, 2.4), lit ? tones.gold : tones.stone, { x: 20, y: 19, r: 17, rim: 1.8 }),
});
/** A green sign that something can be built or raised. */
const ready = (text) => ({
  size: [66, 34],
  draw(ctx) {
    fillShape(ctx, slab(1, 1, 64, 31, 9), tones.leaf.rim);
    // The inset of 1.5 leaves the dark slab showing as a rim.
    fillShape(ctx, slab(2.5, 2.5, 61, 28, 8), vertical(ctx, 0, 32, '#B6F58A', '#4CCB52', '#1F9B4B'));
    lettering(ctx, text, 33, 17, { size: 19, ink: { fill: ['#FFFFFF', '#F1FFE0'], rim: '#0B6330' } });
  },
});

/** How far a room skill has come. */
const step = (text) => ({
  size: [34, 34],
  draw(ctx) {
    solid(ctx, disc(17, 17, 13.5), tones.violet, { x: 17, y: 17, r: 14, rim: 1.8 });
    lettering(ctx, text, 17, 17, { size: 18, ink: { fill: ['#FFFDE8', '#FFD75A'], rim: '#3A1690' } });
  },
});
/** A skill that resonates, and one that doesn't yet. */
const sign = (tone, draw) => ({
  size: [34, 34],
  draw(ctx) {
    solid(ctx, disc(17, 17, 13.5), tone, { x: 17, y: 17, r: 14, rim: 1.8 });
    // This is the function handed to `sign`, not the method around it: a method in short form
    // doesn't bring its own name into scope, so nothing calls itself. It runs last, to put the
    // mark over the disc.
    draw(ctx);
  },
});

/**
 * Maps names to pictures; the texts and tones given here are the only difference between pictures
 * of one kind.
 */
export const pictures = {
  rmSkillLv_1: step('Ⅰ'),
  rmSkillLv_2: step('Ⅱ'),
  gongm_kill: sign(tones.leaf, (ctx) => contour(ctx, pen('M10.5 17.5L15.5 22.5L24 12'), '#FFFFFF', 4)),
  gongm_killLock: sign(tones.stone, (ctx) => icon(ctx, '锁', 17, 17, 22)),
  gongm_starBlue: resonance(tones.sky, '#5CC4FF'),
  gongm_starpink: resonance(tones.violet, '#C58CFF'),
  gongm_starRed: resonance(tones.red, '#FF8A6C'),
  flygun_pz_1: grade('普通', tones.stone),
  flygun_pz_2: grade('稀有', tones.sky),
  flygun_pz_3: grade('史诗', tones.violet),
  flygun_pz_4: grade('传说', tones.orange),
  flygun_pz_5: grade('神话', tones.red),
  flygun_22: small(true),
  flygun_23: small(false),
  flygun_f7: ready('合成'),
  flygun_f8: ready('升星'),
  flygun_limit: {
    size: [42, 42],
    draw(ctx) {
      solid(ctx, disc(21, 21, 17), tones.orange, { x: 21, y: 21, r: 17, rim: 2 });
      fillShape(ctx, disc(21, 21, 11.5), '#FFFBE8');
      // With the origin moved to the middle of the dial, the hands are measured from there: one
      // reaches 8 up, the other 6 to the right, and they overlap at the centre.
      placed(ctx, 21, 21, 0, 1, () => {
        fillShape(ctx, slab(-1.4, -8, 2.8, 9, 1.4), '#7A3B00');
        fillShape(ctx, slab(-1, -1.4, 7, 2.8, 1.4), '#7A3B00');
      });
    },
  },
  /** The essence, as its empty slot hints at it. */
  forge_itemSXu: {
    size: [72, 72],
    draw(ctx) {
      // Set before the icon so that it comes out faint.
      ctx.globalAlpha = 0.45;
      icon(ctx, '晶魄', 36, 36, 66);
    },
  },
  /** The floor of light on which a piece of equipment stands. */
  flygun_floor: {
    size: [460, 150],
    draw(ctx) {
      // Circles are drawn round and flattened to 0.32 of their height, so the outer one of 224
      // reaches about 72 up and down and fits the half height of 75. The rings' lines get thinner
      // at top and bottom in the same way, which helps the floor look as if it lay flat.
      placed(ctx, 230, 75, 0, [1, 0.32], () => {
        fillShape(
          ctx,
          disc(0, 0, 224),
          radial(ctx, 0, 0, 224, 'rgba(150,230,255,.75)', 'rgba(80,170,255,.36)', 'rgba(60,140,255,0)'),
        );
        for (const r of [200, 160, 110]) contour(ctx, disc(0, 0, r), 'rgba(200,244,255,.6)', 5);
        within(ctx, disc(0, 0, 200), () => fillShape(ctx, disc(0, 0, 90), 'rgba(255,255,255,.22)'));
      });
    },
  },
};
