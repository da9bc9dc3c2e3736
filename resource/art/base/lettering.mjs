/*
 * Registers the fonts once as the module loads, then writes text on a canvas, either outlined or
 * plain. Both ways take the vertical middle of the text, have it turned into a baseline, and
 * restore the context afterwards.
 */
import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';
import { fonts, inks } from './palette.mjs';
import { vertical } from './solid.mjs';

const FILES = {
  [fonts.title.family]: 'zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
  [fonts.number.family]: 'noto-sans-sc/900Black/NotoSansSC_900Black.ttf',
  [fonts.text.family]: 'noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf',
};
const { resolve } = createRequire(import.meta.url);
for (const [family, file] of Object.entries(FILES)) {
  if (!GlobalFonts.has(family)) GlobalFonts.registerFromPath(resolve(`@expo-google-fonts/${file}`), family);
}

/**
 * Sets the context's font and leaves it set, so callers save first. Title text of size 30 at y 0
 * gets its baseline at 10.8, rounded to 11.
 */
export function baseline(ctx, font, size, y) {
  // The display font lacks rare characters.
  ctx.font = `${size}px "${font.family}", "${fonts.number.family}"`;
  return Math.round(y + size * font.drop);
}

/** Outlined display text; y is its optical middle. */
export function lettering(
  ctx,
  text,
  x,
  y,
  { size = 30, font = fonts.title, ink = inks.white, align = 'center', rim = size * 0.17 } = {},
) {
  ctx.save();
  const line = baseline(ctx, font, size, y);
  ctx.textAlign = align;
  ctx.lineJoin = 'round';
  ctx.strokeStyle = ink.rim;
  ctx.lineWidth = rim;
  // Both strokes come before the fill, which hides their inner half. The lowered one makes the rim
  // heavier below.
  ctx.strokeText(text, x, line + size * 0.06);
  ctx.strokeText(text, x, line);
  ctx.fillStyle = vertical(ctx, line - size * 0.82, line + size * 0.08, ...ink.fill);
  ctx.fillText(text, x, line);
  ctx.restore();
}

/** Plain text for reading; y is the middle of the line. */
export function label(ctx, text, x, y, { size = 22, color = '#fff', align = 'left', font = fonts.text } = {}) {
  ctx.save();
  const line = baseline(ctx, font, size, y);
  ctx.textAlign = align;
  ctx.fillStyle = color;
  ctx.fillText(text, x, line);
  ctx.restore();
}
