import { label, lettering } from '../base/lettering.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { castShadow, disc, fillShape, glint, hollow, pearl, placed, slab, solid, vertical } from '../base/solid.mjs';

/** The sign that something waits; with a count when there is one. */
export function redDot(ctx, x, y, count) {
  const wide = Math.max(0, String(count ?? '').length - 1) * 10;
  const body = (grow) => slab(-12 - grow - wide / 2, -12 - grow, 24 + wide + grow * 2, 24 + grow * 2, 12 + grow);
  placed(ctx, x, y, 0, 1, () => {
    ctx.save();
    castShadow(ctx, 'rgba(60,0,20,.6)', 4, 0, 2);
    fillShape(ctx, body(2.5), '#fff');
    ctx.restore();
    fillShape(ctx, body(0), vertical(ctx, -12, 12, '#FF8A7A', '#FF4038', '#D3142F'));
    if (count) label(ctx, String(count), 0, 0, { size: 18, align: 'center', font: fonts.number });
    else glint(ctx, -4, -6.4, 4.6, 2.2, -0.3, 0.85);
  });
}

export const FILLS = {
  gold: ['#FFF3A0', '#FFC52B', '#F98A0B'],
  green: ['#D5FF9A', '#5AD64E', '#1FA047'],
  blue: ['#B4F4FF', '#36BDF8', '#1673DE'],
};

export function groove(ctx, x, y, w, h) {
  fillShape(ctx, slab(x - 3, y - 3, w + 6, h + 7, h / 2 + 3), '#4FA9EE');
  fillShape(ctx, slab(x - 3, y - 3, w + 6, h + 6, h / 2 + 3), '#061C48');
  fillShape(ctx, slab(x, y, w, h, h / 2), vertical(ctx, y, y + h, '#072456', '#0F4288'));
}

export function progressBar(ctx, x, y, w, h, part, { kind = 'gold', text = `${Math.round(part * 100)}%` } = {}) {
  groove(ctx, x, y, w, h);
  const length = Math.max(h, w * part);
  const shape = slab(x, y, length, h, h / 2);
  fillShape(ctx, shape, vertical(ctx, y, y + h, ...FILLS[kind]));
  ctx.save();
  ctx.beginPath();
  shape(ctx);
  ctx.clip();
  ctx.globalAlpha = 0.2;
  for (let stripe = x - h; stripe < x + length; stripe += h * 1.1) {
    fillShape(
      ctx,
      (c) => {
        c.moveTo(stripe, y + h);
        c.lineTo(stripe + h * 0.5, y + h);
        c.lineTo(stripe + h * 1.2, y);
        c.lineTo(stripe + h * 0.7, y);
      },
      '#fff',
    );
  }
  ctx.globalAlpha = 0.75;
  fillShape(ctx, slab(x + h * 0.35, y + h * 0.14, length - h * 0.7, h * 0.2, h * 0.1), '#fff');
  ctx.restore();
  if (text) lettering(ctx, text, x + w / 2, y + h / 2, { size: h * 0.78, font: fonts.number, rim: h * 0.2 });
}

export function pearlKnob(ctx, x, y, r) {
  solid(ctx, disc(x, y, r), tones.gold, { x, y, r, rim: 2 });
  pearl(ctx, x, y, r - 4);
}

export function slider(ctx, x, y, w, part) {
  groove(ctx, x, y - 8, w, 16);
  fillShape(ctx, slab(x, y - 8, w * part, 16, 8), vertical(ctx, y - 8, y + 8, ...FILLS.blue));
  fillShape(ctx, slab(x + 5, y - 5, Math.max(0, w * part - 10), 3.4, 1.7), '#ffffffb0');
  pearlKnob(ctx, x + w * part, y, 19);
}

export function toggle(ctx, x, y, on) {
  const w = 92;
  const h = 40;
  groove(ctx, x, y, w, h);
  fillShape(
    ctx,
    slab(x, y, w, h, h / 2),
    vertical(ctx, y, y + h, ...(on ? ['#1E9A47', '#4FD458', '#8CEB6A'] : ['#40567A', '#6C84A8', '#8198B8'])),
  );
  hollow(ctx, slab(x, y, w, h, h / 2), on ? 'rgba(3,60,28,.8)' : 'rgba(12,24,54,.8)', 6, 0, 3);
  lettering(ctx, on ? '开' : '关', x + (on ? 30 : 62), y + h / 2, { size: 23, ink: on ? inks.onGreen : inks.onGrey });
  pearlKnob(ctx, x + (on ? w - 20 : 20), y + h / 2, 21);
}

export function inputField(ctx, x, y, w, h, text, { hint = '', focused = false } = {}) {
  fillShape(ctx, slab(x - 3, y - 3, w + 6, h + 6, 15), focused ? '#FFC93C' : '#3F94DE');
  const shape = slab(x, y, w, h, 12);
  fillShape(ctx, shape, vertical(ctx, y, y + h, '#08295F', '#0D3C80'));
  hollow(ctx, shape, 'rgba(2,10,40,.9)', 8, 0, 3);
  label(ctx, text || hint, x + 18, y + h / 2, { size: h * 0.44, color: text ? '#fff' : '#84B4E2' });
  if (focused) {
    ctx.font = `${h * 0.44}px "${fonts.text.family}"`;
    fillShape(ctx, slab(x + 21 + ctx.measureText(text).width, y + h * 0.24, 3, h * 0.52, 1.5), '#FFD94A');
  }
}

/** A speech bubble; its tail points down at x, y. */
export function tooltip(ctx, lines, x, y, w) {
  const h = lines.length * 30 + 26;
  const top = y - h - 16;
  const left = x - w / 2;
  const shape = (c) => {
    c.moveTo(left + 16, top);
    c.arcTo(left + w, top, left + w, y, 16);
    c.arcTo(left + w, top + h, left, top + h, 16);
    c.lineTo(x + 13, top + h);
    c.quadraticCurveTo(x + 5, top + h + 4, x, y);
    c.quadraticCurveTo(x - 5, top + h + 4, x - 13, top + h);
    c.arcTo(left, top + h, left, top, 16);
    c.arcTo(left, top, left + w, top, 16);
    c.closePath();
  };
  solid(ctx, shape, tones.sky, { rim: 3, fill: vertical(ctx, top, y, '#FFFFFF', '#F1F9FF', '#D5EBFB') });
  lines.forEach((line, i) => {
    label(ctx, line, left + 18, top + 28 + i * 30, { size: i ? 20 : 23, color: i ? '#35588C' : '#C2560A' });
  });
}
