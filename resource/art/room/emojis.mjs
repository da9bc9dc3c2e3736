// What players send each other: eight faces in five pictures each, and four things to throw at a neighbour.
import { lettering } from '../base/lettering.mjs';
import { dice } from '../base/numbers.mjs';
import { inks, tones } from '../base/palette.mjs';
import { disc, fillShape, pen, placed, solid, sparkle } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { octopus } from '../minigames/octopus.mjs';

const SIZE = [200, 200];
const FRAMES = 5;
const wave = (frame, shift = 0) => Math.sin(((frame + shift) / FRAMES) * Math.PI * 2);

const HEART = pen('M0 16C-30 -4 -18 -26 0 -10C18 -26 30 -4 0 16Z');
const DROP = pen('M0 -12C9 2 10 14 0 16C-10 14 -9 2 0 -12Z');
const PETAL = pen('M0 0C-16 -10 -14 -34 0 -38C14 -34 16 -10 0 0Z');
const rising = (draw, count) => (ctx, frame) => {
  for (let i = 0; i < count; i++) {
    const way = (frame / FRAMES + i / count) % 1;
    ctx.save();
    ctx.globalAlpha = Math.min(1, 2.4 * (1 - way));
    placed(ctx, (i - (count - 1) / 2) * 52, -40 - way * 52, 0, 0.6 + way * 0.6, () => draw(ctx, i));
    ctx.restore();
  }
};
const tears = (ctx, frame) => {
  for (const side of [-1, 1])
    for (const shift of [0, 0.5]) {
      const way = (frame / FRAMES + shift) % 1;
      placed(ctx, side * (44 + way * 16), 14 + way * 52, side * -0.3, 1, () =>
        solid(ctx, DROP, tones.sky, { r: 12, rim: 1.6 }),
      );
    }
};
const anger = (ctx, frame) => {
  placed(ctx, 52, -62, 0, 1 + 0.16 * wave(frame), () => {
    for (let i = 0; i < 4; i++)
      placed(ctx, 0, 0, (i * Math.PI) / 2, 1, () =>
        fillShape(ctx, pen('M5 -5L20 -9L19 -4L9 -3L4 -9L9 -20L4 -19Z'), '#E8243C'),
      );
  });
};
const word =
  (text, size = 44) =>
  (ctx, frame) =>
    placed(ctx, 54, -64, 0.12, 1 + 0.1 * wave(frame), () =>
      lettering(ctx, text, 0, 0, { size, ink: inks.title, rim: 9 }),
    );

/** Skin, eyes and mouth, and what happens around the face. */
const FACES = [
  ['rose', ['happy', 'smile'], (ctx, frame) => sparkle(ctx, 62, -58, 14 + 5 * wave(frame))],
  ['amber', ['laughing', 'jeer'], word('哈哈', 34)],
  ['rose', ['laughing', 'oh'], tears],
  ['amber', ['patch', 'oh'], anger],
  ['violet', ['happy', 'smile'], rising((ctx) => solid(ctx, HEART, tones.red, { r: 18, rim: 2 }), 3)],
  ['teal', ['dizzy', 'oh'], word('？')],
  ['teal', ['laughing', 'smile'], rising((ctx) => icon(ctx, '金币', 0, 0, 40), 3)],
  ['violet', ['laughing', 'oh'], rising((ctx) => lettering(ctx, 'Z', 0, 0, { size: 32, ink: inks.white, rim: 7 }), 2)],
];
const faces = FACES.flatMap(([skin, mood, more], i) =>
  Array.from({ length: FRAMES }, (_, frame) => [
    `emoji0${i + 1}_0${frame}`,
    {
      size: SIZE,
      draw(ctx) {
        ctx.translate(100, 118);
        placed(
          ctx,
          0,
          3 * wave(frame),
          0.07 * wave(frame, 1),
          [0.82 + 0.02 * wave(frame), 0.82 - 0.02 * wave(frame)],
          () => octopus(ctx, skin, mood),
        );
        more(ctx, frame);
      },
    },
  ]),
);

/** The thing as it flies, and the colours that it leaves. */
const THROWN = {
  2: [
    (ctx) => {
      for (let i = 0; i < 6; i++)
        placed(ctx, 0, 0, (i * Math.PI) / 3, 1, () => solid(ctx, PETAL, tones.coral, { y: -20, r: 20, rim: 2 }));
      solid(ctx, disc(0, 0, 11), tones.gold, { r: 11, rim: 2 });
    },
    ['#FF9AC0', '#FF5A90'],
  ],
  3: [
    (ctx) => {
      solid(ctx, disc(0, 4, 34, 30), tones.red, { r: 34, rim: 3 });
      placed(ctx, 0, -24, 0, 1, () =>
        solid(ctx, pen('M-18 0Q0 -14 18 0Q8 2 6 9L0 3L-6 9Q-8 2 -18 0Z'), tones.leaf, { r: 14, rim: 2 }),
      );
    },
    ['#FF5A3C', '#C8201A'],
  ],
  4: [
    (ctx) =>
      solid(
        ctx,
        pen('M0 -38C22 -34 32 -6 30 12C28 32 12 40 0 40C-12 40 -28 32 -30 12C-32 -6 -22 -34 0 -38Z'),
        tones.pearl,
        { r: 36, rim: 3 },
      ),
    ['#FFD23C', '#FFF3D0'],
  ],
  5: [(ctx) => icon(ctx, '青铜弹头', 0, 0, 84), ['#FF9A2E', '#5A4A4A']],
};
const SPLASH = 9;
const splash = (colours, frame) => (ctx) => {
  const random = dice(7);
  const way = frame / SPLASH;
  ctx.globalAlpha = Math.min(1, 3 * (1 - way));
  for (let i = 0; i < 16; i++) {
    const angle = random() * Math.PI * 2;
    const far = (28 + random() * 66) * Math.min(1, way * 3);
    const r = (9 + random() * 15) * (1 - way * 0.4);
    fillShape(ctx, disc(Math.cos(angle) * far, Math.sin(angle) * far + 44 * way ** 2, r), colours[i % 2]);
  }
  fillShape(ctx, disc(0, 30 * way ** 2, 40 * Math.min(1, way * 4), 36 * Math.min(1, way * 4)), colours[0]);
};
const thrown = ([draw, colours]) => ({
  rate: 14,
  frames: SPLASH + 1,
  size: [240, 240],
  labels: { play: 1 },
  draw(ctx, _phase, frame) {
    ctx.translate(120, 120);
    if (frame) splash(colours, frame)(ctx);
    else draw(ctx);
  },
});

const icons = Object.entries(THROWN).map(([id, [draw]]) => [
  `magicprop0${id}_icon`,
  { size: [96, 96], draw: (ctx) => placed(ctx, 48, 48, 0, 1, () => draw(ctx)) },
]);

export const pictures = Object.fromEntries([...faces, ...icons]);
export const sheets = Object.fromEntries(
  Object.entries(THROWN).map(([id, look]) => [`magicprop0${id}`, { clips: { [`magicprop0${id}`]: thrown(look) } }]),
);
