// Wide views behind events' windows: a sky with its light, ridges one before the other, things that sway, and what falls or
// rises through the air. Their middle lies at 0, 0; large soft areas have few pixels.
import { crowd, sine } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { TAU } from '../../art/base/numbers.mjs';
import { at, contour, fillShape, pen, placed, rays, solid, vertical, within } from '../../art/base/solid.mjs';

export const VIEW_LOOP = 8;
const BEAMS = ['beamsA', 'beamsB'];
export const BLEED = 20;

const FROND = pen('M0 0C-10 -8 -9 -21 0 -30C9 -21 10 -8 0 0Z');
/** A great leaf from 0, 0; `size` makes it longer, its lines stay fine. */
export const frond = (ctx, turn, size, tone) =>
  placed(ctx, 0, 0, turn, 1, () => {
    solid(ctx, at(FROND, 0, 0, size), tone, { y: -15 * size, r: 15 * size, rim: 3.2 });
    contour(ctx, (c) => [c.moveTo(0, -3 * size), c.lineTo(0, -24 * size)], tone.shade, 3);
  });

/** Hills from edge to edge through `heights` at even steps, down to `bottom`; `crest` is the light on them. */
export const ridge = (wide, heights, bottom, colours, crest) => (ctx) => {
  const step = wide / (heights.length - 1);
  const line = (c) => {
    c.moveTo(-wide / 2, heights[0]);
    for (let i = 1; i < heights.length; i++) {
      const x = i * step - wide / 2;
      c.bezierCurveTo(x - step / 2, heights[i - 1], x - step / 2, heights[i], x, heights[i]);
    }
  };
  const area = (c) => {
    line(c);
    c.lineTo(wide / 2, bottom);
    c.lineTo(-wide / 2, bottom);
    c.closePath();
  };
  fillShape(ctx, area, vertical(ctx, Math.min(...heights), bottom, ...colours));
  if (crest) contour(ctx, line, crest, 5);
};

const SPOTS = [
  [-70, -40, 1],
  [50, -64, 0.6],
  [74, 30, 0.85],
  [-30, 62, 0.5],
];
/** Four of a kind that float together: the air needs fewer bones. */
export const flurry = (draw) => (ctx) => {
  for (const [x, y, size] of SPOTS) placed(ctx, x, y, 0, size, () => draw(ctx));
};

/**
 * `sun` is [x, y, colour, reach]; `layers` stand one before the other, each { draw, at, scale, detail, turns, lifts, drifts }:
 * how far it sways, rises and wanders. `air` is { draw, count, size, up }. What fills the
 * screen reaches a little beyond it; what lies `inside` a window keeps to its edges.
 */
export function vista({ wide, high, inside = false, sky, sun: [sunX, sunY, colour, reach], layers, air }) {
  const motes = crowd('mote', air.count, { parent: 'stage', draw: air.draw, detail: air.detail ?? 1 });
  const names = layers.map((_, i) => `layer${i + 1}`);
  const [half, tall] = [wide / 2, high / 2].map((side) => side + (inside ? 0 : BLEED));
  const sheet = (c) => c.rect(-half, -tall, 2 * half, 2 * tall);
  return {
    length: VIEW_LOOP,
    bones: {
      stage: {},
      ...Object.fromEntries(layers.map((each, i) => [names[i], { parent: 'stage', at: each.at, scale: each.scale }])),
      ...motes.bones,
    },
    slots: {
      sky: {
        bone: 'stage',
        detail: inside ? 0.25 : 0.12,
        draw(ctx) {
          ctx.fillStyle = vertical(ctx, -tall, tall, ...sky);
          ctx.fillRect(-half, -tall, 2 * half, 2 * tall);
        },
      },
      halo: {
        bone: 'stage',
        draw: (ctx) => within(ctx, sheet, () => glow(ctx, sunX, sunY, reach * 0.7, colour, 0.9, 'source-over')),
        detail: inside ? 0.25 : 0.12,
      },
      ...Object.fromEntries(
        BEAMS.map((each, i) => [
          each,
          {
            bone: 'stage',
            detail: 0.2,
            alpha: 0.5,
            draw: (ctx) =>
              within(ctx, sheet, () => rays(ctx, sunX, sunY, reach, colour, { count: 13, phase: 0.35 + i * 0.24 })),
          },
        ]),
      ),
      ...Object.fromEntries(layers.map(({ draw, detail = 0.6, frames }, i) => [names[i], { draw, detail, frames }])),
      ...motes.slots,
    },
    moves: [
      // The light wanders from one fan of beams to the other.
      BEAMS.map((each, i) => ({ [each]: { alpha: (time) => 1 + sine(0.9, VIEW_LOOP, i / 2)(time) } })),
      layers.map(({ turns = 0, lifts = 0, drifts = 0, frame }, i) => ({
        [names[i]]: {
          ...(turns && { turn: sine(turns, VIEW_LOOP / 2, i * 0.17) }),
          ...(lifts && { y: sine(lifts, VIEW_LOOP / 2, i * 0.23) }),
          ...(drifts && { x: sine(drifts, VIEW_LOOP, i * 0.31) }),
          ...(frame && { frame }),
        },
      })),
      motes.names.map((each, i) => {
        const part = (time) => (time / VIEW_LOOP + i * 0.618) % 1;
        const way = (time) => (air.up ? 0.5 - part(time) : part(time) - 0.5);
        return {
          [each]: {
            x: (time) =>
              (((i * 0.755) % 1) - 0.5) * (wide - (inside ? 240 : 0)) + 34 * Math.sin(TAU * (2 * part(time) + i * 0.3)),
            y: (time) => way(time) * high * (inside ? 0.82 : 1.1),
            turn: (time) => (air.up ? 0 : 360 * part(time) + i * 40),
            size: (air.size ?? 1) * (0.5 + ((i * 0.414) % 1) * 0.7),
            alpha: (time) => Math.min(1, 2.4 * Math.sin(Math.PI * part(time))),
          },
        };
      }),
    ],
  };
}

/** A scene as an armature of its own. */
export const alone = ({ length, bones, slots, moves }, name, box) => ({
  box,
  bones,
  slots,
  animations: { [name]: { length, times: 0, moves } },
});
