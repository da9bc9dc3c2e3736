// The shelves of the shop: cards on which goods stand in their light, and what is pinned to them.
import { lettering } from '../base/lettering.mjs';
import { inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  fillShape,
  glint,
  placed,
  radial,
  rays,
  slab,
  solid,
  vertical,
  within,
} from '../base/solid.mjs';

/**
 * The borders must hold the round corners whole: the outer one begins at x 4 with a radius of 18
 * and so ends at 22, within the 26. Between the borders remain 68 across and 20 down.
 */
const card = ({ rim, lip, edge, face, light }) => ({
  size: [120, 260],
  borders: { left: 26, right: 26, top: 120, bottom: 120 },
  // Each layer leaves a strip of the one before it. The lip and the edge share their top and
  // sides, but the edge is 4 shorter, so the lip shows only at the bottom, like the thickness of
  // the card. The face then leaves 3 of the edge all around.
  draw(ctx) {
    ctx.save();
    castShadow(ctx, 'rgba(2,14,48,.55)', 6, 0, 3);
    fillShape(ctx, slab(4, 2, 112, 252, 18), rim);
    ctx.restore();
    fillShape(ctx, slab(6, 4, 108, 248, 16), lip);
    fillShape(ctx, slab(6, 4, 108, 244, 16), edge);
    const inside = slab(9, 7, 102, 238, 13);
    fillShape(ctx, inside, vertical(ctx, 0, 260, ...face));
    // This outline runs down to 309, far beyond the face, which ends at 245. Clipped to the face,
    // it lights the top and the sides and draws no line along the bottom.
    within(ctx, inside, () => contour(ctx, slab(10, 9, 100, 300, 13), light, 2));
  },
});

/** A ribbon that hangs over the left edge of a card; words stand between its ends. */
const ribbon = {
  size: [110, 40],
  borders: { left: 14, right: 30, top: 0, bottom: 0 },
  draw(ctx) {
    // Kept as a function because the same outline is used twice, for the shadowed rim and for the
    // body. The notch starts at x 92, inside the right border that begins at 80, so the
    // swallowtail stays whole.
    const shape = (c) => {
      c.moveTo(3, 3);
      c.lineTo(107, 3);
      c.lineTo(92, 18);
      c.lineTo(107, 33);
      c.lineTo(3, 33);
      c.closePath();
    };
    ctx.save();
    castShadow(ctx, 'rgba(2,10,40,.5)', 4, 0, 2);
    fillShape(ctx, shape, tones.coral.rim);
    ctx.restore();
    solid(ctx, shape, tones.coral, { x: 50, y: 18, r: 60, rim: 1.8 });
  },
};

const beams = {
  size: [300, 300],
  // An arc to 7 goes past a full turn of about 6.28, which the canvas draws as a whole circle.
  draw(ctx) {
    fillShape(
      ctx,
      (c) => c.arc(150, 150, 148, 0, 7),
      radial(ctx, 150, 150, 148, 'rgba(255,255,255,.5)', 'rgba(190,235,255,.16)', 'rgba(160,225,255,0)'),
    );
    rays(ctx, 150, 150, 148, '#FFFFFF', { count: 14 });
  },
};

export const pictures = {
  shop_card: card({
    rim: '#0A2F6E',
    lip: '#12509F',
    edge: '#9BDCFF',
    face: ['#66C2FF', '#3A93E6', '#2474CE'],
    light: 'rgba(255,255,255,.45)',
  }),
  shop_cardDear: card({
    rim: '#7A3B00',
    lip: '#D97E00',
    edge: '#FFE27A',
    face: ['#D7A6FF', '#9A63F2', '#6C35D2'],
    light: 'rgba(255,240,255,.5)',
  }),
  shop_beams: beams,
  shop_ribbon: ribbon,
  /** Pressed across what is sold out. */
  shop_sold: {
    size: [210, 110],
    draw(ctx) {
      placed(ctx, 105, 55, -0.22, 1, () => {
        // This multiplies with the colour's own alpha: the red band comes out at 0.82 × 0.94,
        // about 0.77, so the goods still show through.
        ctx.globalAlpha = 0.94;
        fillShape(ctx, slab(-90, -30, 180, 60, 12), 'rgba(120,10,40,.82)');
        contour(ctx, slab(-86, -26, 172, 52, 9), '#FFD2C0', 3.4);
        lettering(ctx, '已售罄', 0, 0, { size: 38, ink: inks.onRed });
      });
    },
  },
  /** A bulb on the rim of the wheel. */
  vip_lamp: {
    size: [26, 26],
    draw(ctx) {
      fillShape(
        ctx,
        (c) => c.arc(13, 13, 13, 0, 7),
        radial(ctx, 13, 13, 13, 'rgba(255,240,150,.9)', 'rgba(255,200,60,.4)', 'rgba(255,180,40,0)'),
      );
      solid(ctx, (c) => c.arc(13, 13, 7, 0, 7), tones.gold, { x: 13, y: 13, r: 7, rim: 1.4 });
    },
  },
  /** The rail that the player's way to the next VIP level fills. */
  shop_rail: {
    size: [64, 30],
    borders: { left: 15, right: 15, top: 0, bottom: 0 },
    // The second shape is 2 shorter than the first, which leaves a bright line along the bottom.
    draw(ctx) {
      fillShape(ctx, slab(0, 0, 64, 30, 15), '#4FA9EE');
      fillShape(ctx, slab(1, 0, 62, 28, 14), '#061C48');
      fillShape(ctx, slab(4, 4, 56, 21, 10.5), vertical(ctx, 0, 28, '#072456', '#0F4288'));
    },
  },
  shop_fill: {
    size: [64, 30],
    borders: { left: 15, right: 15, top: 0, bottom: 0 },
    // The same shape as the trough of `shop_rail`, in a picture of the same size and borders, so
    // that one lies exactly in the other. Change both together.
    draw(ctx) {
      fillShape(ctx, slab(4, 4, 56, 21, 10.5), vertical(ctx, 3, 26, '#FFF0A0', '#FFC02E', '#F08A00'));
      fillShape(ctx, slab(10, 7, 44, 4.4, 2.2), '#FFFFFFA8');
    },
  },
};

/** Lights that wander over a good. */
const twinkle = (ctx, phase) => {
  for (const [x, y, at, size] of [
    [46, 42, 0, 15],
    [188, 60, 0.36, 20],
    [150, 160, 0.68, 13],
    [70, 140, 0.84, 11],
  ]) {
    // Each light lives for a third of the round, starting at its own `at`: the one at 0.36 is
    // brightest near 0.53 and out by 0.7. Adding 1 keeps the remainder from going negative, so the
    // light that starts at 0.84 carries on past the end of the clip into its beginning.
    const life = Math.sin(Math.PI * Math.min(1, ((phase - at + 1) % 1) * 3));
    if (life <= 0.02) continue;
    // Two slim glints a quarter turn apart make a cross; length, width and strength all follow its
    // life.
    glint(ctx, x, y, size * life, size * 0.28 * life, 0, life);
    glint(ctx, x, y, size * life, size * 0.28 * life, Math.PI / 2, life);
  }
};
export const sheets = {
  newshop_mc: {
    clips: {
      guang: {
        rate: 12,
        frames: 24,
        size: [236, 198],
        detail: 0.6,
        origin: [0, 0],
        draw: twinkle,
        labels: { play: 1 },
      },
    },
  },
};
