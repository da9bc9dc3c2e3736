// Faces and emblems that guns wear on their barrels: about 50 pixels wide, around 0, 0.
import { tones } from '../../art/base/palette.mjs';
import { contour, disc, eye, fillShape, pebble, pen, placed, solid, star, within } from '../../art/base/solid.mjs';
import { cabochon } from '../../art/guns/metal.mjs';

const both = (ctx, draw) => {
  for (const side of [-1, 1]) placed(ctx, 0, 0, 0, [side, 1], () => draw(side));
};
const line = (ctx, path, colour, width = 2.4) => {
  ctx.lineCap = 'round';
  contour(ctx, path, colour, width);
};

const EARS = {
  round: (ctx, tone, inner) => {
    solid(ctx, disc(19, -19, 9), tone, { x: 19, y: -19, r: 9, rim: 2 });
    fillShape(ctx, disc(19, -18, 4.6), inner);
  },
  pointed: (ctx, tone, inner) => {
    solid(ctx, pen('M6 -20L24 -39L27 -10Z'), tone, { x: 18, y: -24, r: 12, rim: 2 });
    fillShape(ctx, pen('M13 -20L22 -32L23 -15Z'), inner);
  },
  tall: (ctx, tone, inner) => {
    solid(ctx, pen('M7 -18L19 -54L27 -14Z'), tone, { x: 18, y: -30, r: 16, rim: 2 });
    fillShape(ctx, pen('M13 -20L19 -42L22 -18Z'), inner);
  },
  long: (ctx, tone, inner) => {
    solid(ctx, disc(13, -43, 8, 24, 0.16), tone, { x: 13, y: -43, r: 20, rim: 2 });
    fillShape(ctx, disc(13, -42, 3.8, 17, 0.16), inner);
  },
};
const HORNS = {
  bull: 'M15 -17C28 -18 34 -26 34 -42C46 -30 42 -8 18 -6Z',
  ram: 'M12 -20C30 -36 48 -18 40 0C36 10 24 10 24 0C32 2 34 -10 26 -14C20 -17 16 -12 12 -10Z',
  dragon: 'M9 -20C14 -32 12 -42 22 -54C22 -46 26 -44 32 -46C26 -36 26 -24 18 -15Z',
};

/**
 * A beast's head. `mane` is a ring of locks, `marks` are stripes or a sign on the brow, `snout` its colour below the eyes.
 */
export const beast =
  ({
    tone,
    ears,
    horns,
    mane,
    snout = '#FFFFFF',
    inner = '#FFC4B0',
    nose = '#5A1A30',
    marks,
    iris = 0.15,
    fangs,
    beak,
  }) =>
  (ctx) => {
    if (mane) {
      for (let i = 0; i < 13; i++) {
        placed(ctx, 0, 0, (i / 13) * Math.PI * 2, 1, () =>
          solid(ctx, pen('M-9 -18C-9 -30 -3 -36 3 -41C9 -32 10 -26 8 -18Z'), mane, { y: -28, r: 13, rim: 1.8 }),
        );
      }
    }
    both(ctx, () => {
      if (ears) EARS[ears](ctx, tone, inner);
      if (horns) solid(ctx, pen(HORNS[horns]), tones.paper, { x: 26, y: -24, r: 18, rim: 2 });
    });
    const head = pebble(
      [
        [-22, -20],
        [22, -20],
        [27, 4],
        [15, 24],
        [-15, 24],
        [-27, 4],
      ],
      17,
    );
    solid(ctx, head, tone, { r: 27, rim: 2.6 });
    within(ctx, head, () => {
      if (snout && !beak) fillShape(ctx, disc(0, 15, 17, 13), snout);
      if (marks) {
        both(ctx, () => {
          for (const [y, length] of [
            [-8, 10],
            [0, 13],
            [8, 9],
          ])
            fillShape(ctx, pen(`M30 ${y - 3}L${30 - length} ${y}L30 ${y + 3}Z`), marks);
        });
        for (const [y, half] of [
          [-19, 9],
          [-13, 6],
        ])
          fillShape(ctx, pen(`M${-half} ${y}Q0 ${y + 5} ${half} ${y}Q0 ${y + 1} ${-half} ${y}Z`), marks);
      }
    });
    both(ctx, () => {
      eye(ctx, 10, -2, 6.6, iris);
      line(
        ctx,
        (c) => {
          c.moveTo(3.5, -8);
          c.lineTo(17, -12);
        },
        tone.rim,
        3,
      );
    });
    if (beak) {
      solid(ctx, pen('M-9 3C-4 -2 4 -2 9 3C7 14 3 20 0 24C-3 20 -7 14 -9 3Z'), tones.gold, { y: 10, r: 11, rim: 2 });
      return;
    }
    line(
      ctx,
      (c) => {
        c.moveTo(-8, 15);
        c.quadraticCurveTo(-4, 20, 0, 14);
        c.quadraticCurveTo(4, 20, 8, 15);
      },
      nose,
      2,
    );
    fillShape(ctx, disc(0, 9, 5, 3.4), nose);
    fillShape(ctx, disc(-1.4, 8, 1.6, 1), '#FFFFFFC0');
    if (fangs) both(ctx, () => fillShape(ctx, pen('M5 17L8 25L10 16Z'), '#FFFFFF'));
  };

export const pumpkin = (ctx) => {
  for (const [x, r] of [
    [-16, 13],
    [16, 13],
    [0, 15],
  ])
    solid(ctx, disc(x, 2, r, 23), tones.orange, { x, r: 20, rim: 2.2 });
  solid(ctx, pen('M-4 -20L-7 -32L3 -35L5 -20Z'), tones.leaf, { y: -26, r: 8, rim: 1.8 });
  both(ctx, () => fillShape(ctx, pen('M5 -3L17 -11L18 2Z'), '#FFF06A'));
  fillShape(ctx, pen('M-18 8L-9 11L-5 7L0 12L5 7L9 11L18 8C14 19 7 22 0 22C-7 22 -14 19 -18 8Z'), '#FFF06A');
};

/** A warrior's mask under a crescent. */
export const helmet = (ctx) => {
  solid(
    ctx,
    pen('M-32 -50C-30 -28 -14 -22 0 -22C14 -22 30 -28 32 -50C22 -36 10 -34 0 -34C-10 -34 -22 -36 -32 -50Z'),
    tones.gold,
    { y: -34, r: 24, rim: 2.2 },
  );
  both(ctx, () => solid(ctx, pen('M18 -14L38 -20L36 4L22 10Z'), tones.navy, { x: 28, y: -6, r: 12, rim: 2 }));
  solid(
    ctx,
    pebble(
      [
        [-23, -24],
        [23, -24],
        [27, 0],
        [14, 26],
        [-14, 26],
        [-27, 0],
      ],
      10,
    ),
    tones.red,
    { r: 26, rim: 2.6 },
  );
  both(ctx, () => {
    fillShape(ctx, pen('M4 -2L20 -9L18 1L7 4Z'), '#FFF3A0');
    line(
      ctx,
      (c) => {
        c.moveTo(3, -6);
        c.lineTo(21, -14);
      },
      tones.gold.body,
      4,
    );
  });
  fillShape(ctx, pen('M-14 11L14 11L9 20L-9 20Z'), tones.red.rim);
  for (const x of [-9, -3, 3, 9]) fillShape(ctx, pen(`M${x - 2.6} 11L${x} 17L${x + 2.6} 11Z`), '#FFFFFF');
};

export const heart = (tone) => (ctx) => {
  solid(ctx, pen('M0 24C-30 4 -28 -18 -14 -19C-6 -20 -2 -14 0 -9C2 -14 6 -20 14 -19C28 -18 30 4 0 24Z'), tone, {
    r: 24,
    rim: 2.6,
  });
  fillShape(ctx, disc(-11, -9, 5, 3.4, -0.6), '#FFFFFFD0');
};
export const sign = (shape, tone) => (ctx) => {
  solid(ctx, disc(0, 0, 24), tones.gold, { r: 24, rim: 2.6 });
  solid(ctx, disc(0, 0, 17.5), tone, { r: 18, rim: 1.6 });
  placed(ctx, 0, 0, 0, 1, () => solid(ctx, shape, tones.gold, { r: 12, rim: 1.4 }));
};
export const STAR = star(0, 0, 13, 6);
export const COIN = pen('M-9 -9L9 -9L9 9L-9 9Z');
export const TWINS = pen(
  'M-10 -11L10 -11L10 -7L7 -7L7 7L10 7L10 11L-10 11L-10 7L-7 7L-7 -7L-10 -7ZM-3 -7L3 -7L3 7L-3 7Z',
);
export const SCALES = pen(
  'M-12 9L12 9L12 12L-12 12ZM-12 5L-6 5C-10 -3 -6 -11 0 -11C6 -11 10 -3 6 5L12 5L12 2L9 2C12 -8 8 -14 0 -14C-8 -14 -12 -8 -9 2L-12 2Z',
);
export const FISHES = pen(
  'M-14 -6C-6 -14 4 -13 9 -7L14 -11L14 -1L9 -5C4 0 -6 0 -14 -6ZM14 7C6 -1 -4 0 -9 6L-14 2L-14 12L-9 8C-4 13 6 13 14 7Z',
);
export const jewel = (color, metal) => (ctx) => {
  ctx.scale(1.6, 1.6);
  cabochon(ctx, { x: 0, y: 0, r: 9.5, color, metal });
};
