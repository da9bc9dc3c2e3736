import { fade, mix } from '../base/colour.mjs';
import { disc, glint, glow, linear, radial, spikes } from '../base/light.mjs';
import { lerp, TAU } from '../base/numbers.mjs';
import { cabochon, feather, METALS, plate, shard, trace, turned } from '../guns/metal.mjs';

/** The tail a bullet draws behind it: wide at the head, gone at the end. */
export const tail = (ctx, { width, length, color, hot }) => {
  for (let i = 0; i < 7; i++) {
    const t = i / 6;
    const [w, l, c] = [width * lerp(1.05, 0.25, t), length * lerp(1, 0.5, t), mix(color, hot, t)];
    ctx.fillStyle = linear(ctx, 0, 0, 0, l, [
      [0, fade(c, 0.36 + t * 0.4)],
      [1, fade(c, 0)],
    ]);
    ctx.fill(
      trace([
        [-w, 0],
        [-w * 0.9, l * 0.5, 0, l],
        [w * 0.9, l * 0.5, w, 0],
        [0, -w * 1.2, -w, 0],
      ]),
    );
  }
};

export const orb = (ctx, r, stops) => {
  disc(ctx, 0, 0, r);
  ctx.fillStyle = radial(ctx, 0, 0, 0, r, stops, -r * 0.3, -r * 0.35);
  ctx.fill();
};

/** Bullets fly up; their origin is the middle of the head. */
export const BULLETS = {
  pearl: (ctx) => {
    tail(ctx, { width: 10, length: 40, color: '#FF9A3C', hot: '#FFF0A8' });
    orb(ctx, 12, [
      [0, METALS.bronze.rim],
      [1, METALS.bronze.rim],
    ]);
    orb(ctx, 10.4, [
      [0, '#FFF8E0'],
      [0.3, '#FFD88A'],
      [0.65, '#FFA62E'],
      [1, '#C8521A'],
    ]);
    ctx.fillStyle = 'rgba(255,255,255,0.9)';
    ctx.beginPath();
    ctx.ellipse(-3.6, -4.6, 3.6, 2.1, -0.7, 0, TAU);
    ctx.fill();
  },
  torpedo: (ctx) => {
    tail(ctx, { width: 8, length: 46, color: '#2F9BFF', hot: '#D8FBFF' });
    for (const side of [-1, 1])
      plate(
        ctx,
        trace(
          [
            [6, 4],
            [14, 12],
            [13, 20],
            [5, 15],
          ],
          side,
        ),
        'navy',
        [-12, 4, 12, 20],
        { outline: 1.4, bevel: 0.8 },
      );
    turned(
      ctx,
      [
        [15, -6, 7, 8, 'steel'],
        [-6, -10, 9, 9, 'gold'],
      ],
      { outline: 1.4 },
    );
    const nose = trace([
      [-8.5, -10],
      [-8, -22, 0, -26],
      [8, -22, 8.5, -10],
      [0, -7, -8.5, -10],
    ]);
    plate(ctx, nose, 'ruby', [-8, -24, 8, -8], { outline: 1.4, bevel: 1 });
  },
  crystal: (ctx) => {
    tail(ctx, { width: 10, length: 44, color: '#57D0FA', hot: '#FFFFFF' });
    glow(ctx, 0, -4, 30, '#57D0FA', 0.8);
    shard(ctx, { x: -5, y: 12, angle: -0.4, length: 22, width: 9, outline: 1.3 });
    shard(ctx, { x: 5, y: 12, angle: 0.4, length: 22, width: 9, outline: 1.3 });
    shard(ctx, { x: 0, y: 16, length: 46, width: 17, outline: 1.5 });
    glint(ctx, -4, -16, 7);
  },
  star: (ctx) => {
    tail(ctx, { width: 12, length: 50, color: '#FFB52E', hot: '#FFFBE0' });
    glow(ctx, 0, 0, 32, '#FFC93C', 0.8);
    for (const side of [-1, 1])
      [1.9, 1.45, 1].forEach((angle, i) => {
        feather(ctx, {
          x: side * 4,
          y: 4,
          angle: side * angle,
          length: 15 + i * 4,
          width: 7,
          metal: 'pearl',
        });
      });
    plate(
      ctx,
      spikes(5, 19, 8.5, () => 1),
      'gold',
      [-12, -14, 12, 12],
      { outline: 1.8, bevel: 1.3 },
    );
    cabochon(ctx, { x: 0, y: 0, r: 3.6, color: '#F23D45' });
  },
  dragonfire: (ctx) => {
    glow(ctx, 0, 0, 40, '#35E0FF', 0.8);
    for (const [size, color] of [
      [1, '#1B5FE0'],
      [0.8, '#22B8F0'],
      [0.56, '#8FF8F0'],
      [0.3, '#FFFFFF'],
    ]) {
      ctx.fillStyle = color;
      const w = 17 * size;
      ctx.fill(
        trace([
          [0, -w * 1.15],
          [w * 1.1, -w, w, w * 0.2],
          [w * 0.9, w * 1.2, w * 0.62, w * 2.5],
          [w * 0.42, w * 1.5, w * 0.2, w * 1.4],
          [w * 0.1, w * 2.4, -w * 0.1, w * 3.3],
          [-w * 0.2, w * 1.9, -w * 0.36, w * 1.5],
          [-w * 0.6, w * 1.8, -w * 0.76, w * 2.3],
          [-w * 0.9, w * 1, -w, w * 0.2],
          [-w * 1.1, -w, 0, -w * 1.15],
        ]),
      );
    }
    glint(ctx, -6, -9, 6);
  },
  plasma: (ctx) => {
    tail(ctx, { width: 11, length: 42, color: '#8A5CFF', hot: '#F4E4FF' });
    glow(ctx, 0, 0, 36, '#9A6CFF', 0.9);
    orb(ctx, 13, [
      [0, '#FFFFFF'],
      [0.35, '#F0D8FF'],
      [0.7, '#9A5CFF'],
      [1, '#3F1FB0'],
    ]);
    ctx.lineJoin = 'round';
    for (const [w, color] of [
      [3, '#7C3CFF'],
      [1.2, '#FFFFFF'],
    ]) {
      ctx.strokeStyle = color;
      ctx.lineWidth = w;
      for (const turn of [0.4, 2.1, 3.6, 5.2]) {
        ctx.beginPath();
        [
          [8, 0],
          [12, 0.16],
          [15, -0.12],
          [19, 0.14],
          [24, 0.02],
        ].forEach(([d, a]) => {
          ctx.lineTo(Math.cos(turn + a) * d, Math.sin(turn + a) * d);
        });
        ctx.stroke();
      }
    }
  },
};
