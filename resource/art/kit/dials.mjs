import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { disc, fillShape, hollow, pearl, placed, radial, solid, sparkle, vertical, within } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { button } from './buttons.mjs';
import { redDot } from './parts.mjs';

export const DIALS = {
  blue: { rim: '#05205A', face: ['#57C0FF', '#1F78E0', '#0D3F9E'], glow: '#6FE0FF' },
  violet: { rim: '#240C6E', face: ['#B79CFF', '#7A4CF0', '#4420B4'], glow: '#D8B8FF' },
};

/** A glossy dial in a gold ring: the ground of every round button. Pressed, it sinks in and loses its shine. */
export function dial(ctx, r, kind, pressed) {
  const { rim, face, glow: shine } = DIALS[kind];
  const width = Math.max(4, r * 0.13);
  const inside = disc(0, 0, r - width - 3);
  solid(ctx, disc(0, 0, r - 2), tones.gold, { r, rim: 2.2 });
  fillShape(ctx, disc(0, 0, r - width - 1), rim);
  fillShape(ctx, inside, vertical(ctx, -r, r, ...(pressed ? [face[2], face[1]] : face)));
  if (pressed) {
    hollow(ctx, inside, rim, r * 0.3, 0, r * 0.12);
    return;
  }
  within(ctx, inside, () => {
    fillShape(ctx, disc(0, r * 0.8, r * 0.8), radial(ctx, 0, r * 0.8, r * 0.8, shine, `${shine}00`));
    fillShape(
      ctx,
      disc(0, -r * 0.62, r * 0.86, r * 0.6),
      vertical(ctx, -r, 0, 'rgba(255,255,255,.6)', 'rgba(255,255,255,.08)'),
    );
  });
}

export const caption = (ctx, text, x, y, size = 19) =>
  lettering(ctx, text, x, y, { size, font: fonts.number, rim: size * 0.26, ink: inks.white });

/** A round button with its name below; `picture` when its icon has another name. */
export function roundButton(ctx, name, x, y, { r = 34, picture = name, kind = 'blue', look = 'normal', count } = {}) {
  const pressed = look === 'pressed';
  placed(ctx, x, y, 0, 1, () => {
    placed(ctx, 0, 0, 0, pressed ? 0.94 : 1, () => {
      dial(ctx, r, kind, pressed);
      icon(ctx, picture, 0, pressed ? 1 : -1, r * 1.46);
    });
    if (count !== undefined) redDot(ctx, r * 0.74, -r * 0.74, count);
    caption(ctx, name, 0, r + 11);
  });
}

/** The one button a screen is about, lit from behind. */
export function mainButton(ctx, text, x, y, w, h) {
  const [middle, level] = [x + w / 2, y + h / 2];
  placed(ctx, middle, level, 0, [w / h, 1], () => glow(ctx, 0, 0, h * 1.02, '#FFE27A', 0.75));
  button(ctx, text, x, y, w, h, { size: h * 0.5 });
  for (const side of [-1, 1]) pearl(ctx, middle + side * (w / 2 - 2), level, 11);
  sparkle(ctx, x + h * 0.42, y + 10, 15);
  sparkle(ctx, x + w - h * 0.5, y + h - 16, 9);
}
