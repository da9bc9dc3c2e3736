/*
 * Draws a badge, a groove, a pearl knob and a two-state switch straight onto the canvas context
 * that the caller passes in. The switch is built from the other pieces back to front: the groove,
 * a coloured filling with its inner shadow, the word, and last the knob. No state is kept here, so
 * a change from off to on means drawing the switch again.
 */
import { label, lettering } from '../base/lettering.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import { castShadow, disc, fillShape, glint, hollow, pearl, placed, slab, solid, vertical } from '../base/solid.mjs';

/** The sign that something waits; with a count when there is one. */
export function redDot(ctx, x, y, count) {
  // Each character after the first adds 10 units: 5 gives 0 and 128 gives 20, so the body grows
  // from 24 to 44 and stays centred on x. A missing count and 0 both end in the glint.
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

export function pearlKnob(ctx, x, y, r) {
  solid(ctx, disc(x, y, r), tones.gold, { x, y, r, rim: 2 });
  pearl(ctx, x, y, r - 4);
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
  // The word stands at 30 or 62, on the side that the knob leaves free.
  lettering(ctx, on ? '开' : '关', x + (on ? 30 : 62), y + h / 2, { size: 23, ink: on ? inks.onGreen : inks.onGrey });
  pearlKnob(ctx, x + (on ? w - 20 : 20), y + h / 2, 21);
}
