// The lights of the two reels that find a price and what is added to it.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { dice, TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, slab, solid, sparkle, vertical } from '../base/solid.mjs';
import { clip, rising, running } from './clips.mjs';

/** The price can be had now: the button breathes, and a light runs round it. */
const BUTTON = slab(-132, -43, 264, 86, 42);
const inviting = (ctx, phase) => {
  const beat = 0.5 - 0.5 * Math.cos(phase * TAU);
  // Four strokes of falling width lie on top of each other. The light adds up towards the rim of
  // the button and thins out away from it, which gives a soft edge.
  for (const width of [34, 24, 15, 8]) contour(ctx, BUTTON, fade('#FF9A00', 0.08 + 0.12 * beat), width);
  running(BUTTON, 640, '#FFD84A')(ctx, phase / 2);
  for (let i = 0; i < 5; i++) {
    const life = Math.sin(((phase + i * 0.37) % 1) * Math.PI);
    sparkle(ctx, -118 + i * 58, i % 2 ? 40 : -41, 13 * life, '#FFFFFF');
  }
};

/** A reel bulges in its middle: so does what races down along it. */
const bulge = (y) => 26 * Math.cos((y / 231) * 1.35) - 14;
/**
 * `head` is the lower, leading end and the streak trails `long` upwards from it. It is painted
 * three times, from wide and faint to narrow and bright. `bulge` shifts each point sideways by its
 * height: 12 at the middle, about -8 at 231.
 */
const streak = (ctx, x, head, long, width, alpha) => {
  const steps = 9;
  for (const [wide, strength, colour] of [
    [3, 0.2, '#FF8A00'],
    [1.7, 0.45, '#FFB400'],
    [0.8, 1, '#FFF0A0'],
  ]) {
    // One side is listed from head to tail, the other from tail to head, so that joined they go
    // once round the streak. The width is full at the head and 0 at the tail.
    const side = (way) =>
      Array.from({ length: steps + 1 }, (_, i) => {
        const part = way > 0 ? i / steps : 1 - i / steps;
        const y = head - long * part;
        return `${(x + bulge(y) + way * width * wide * (1 - part)).toFixed(2)} ${y.toFixed(2)}`;
      });
    fillShape(ctx, pen(`M${[...side(1), ...side(-1)].join('L')}Z`), fade(colour, strength * alpha));
  }
  glow(ctx, x + bulge(head), head, width * 5, '#FFD860', alpha, 'source-over');
};
/** The reel is let go: it draws breath, then all its light races down. */
const letGo = (ctx, t) => {
  const rnd = dice(7);
  const breath = Math.max(0, 1 - t / 0.2);
  // The cap at 1 is needed: beyond half a turn the sine would be negative and its root NaN. The
  // root also makes the light rise quickly; it is out again at about t = 0.94.
  const alive = Math.sin(Math.min(1, t * 1.06) * Math.PI) ** 0.5;
  const rails = (c) => {
    for (const x of [-106, 106]) {
      c.moveTo(x + bulge(-205), -205);
      for (let y = -180; y <= 205; y += 25) c.lineTo(x + bulge(y), y);
    }
  };
  for (const [width, strength] of [
    [18, 0.16],
    [9, 0.34],
    [3.4, 0.95],
  ])
    contour(ctx, rails, fade('#FFB81E', strength * alive), width);
  // While the breath goes from 1 to 0 in the first fifth, the glow widens from 26 to 156 and
  // fades.
  if (breath) glow(ctx, bulge(-190), -190, 130 * (1.2 - breath), '#FFC83C', breath, 'source-over');
  for (let i = 0; i < 18; i++) {
    // All five throws are made even for a streak that is not shown yet, so the later ones keep
    // their numbers from frame to frame.
    const [x, start, pace, long, width] = [
      -92 + rnd() * 184,
      rnd() * 0.34,
      1.5 + rnd(),
      90 + rnd() * 120,
      2 + rnd() * 3,
    ];
    // Each streak waits 0.12 and its own start, then runs at its own pace. With t = 0.5, start 0.1
    // and pace 2 this is 0.56, and the head is at about 38.
    const own = (t - 0.12 - start) * pace;
    if (own > 0 && own < 1.25) streak(ctx, x, -225 + own * 470, long, width, Math.min(1, own * 6, (1.25 - own) * 5));
  }
  for (let i = 0; i < 9; i++) {
    const [x, from] = [-100 + rnd() * 200, rnd()];
    const own = (t * 1.5 + from) % 1;
    sparkle(ctx, x, 215 - own * 150, 15 * alive * Math.sin(own * Math.PI), '#FFFFFF');
  }
};

/** More than ever is added: arrows climb through fire. */
const ARROW = pen('M0 -30L36 6L36 28L0 -6L-36 28L-36 6Z');
const climbing = (ctx, phase) => {
  for (let i = 0; i < 9; i++) {
    const [x, lean] = [-88 + i * 22, Math.sin((phase + i * 0.29) * TAU)];
    // The flames are tallest in the middle, 96 against 44 at the sides, and flicker by 26. Phase
    // enters the sines as whole turns, so the loop closes.
    const high = 96 - Math.abs(i - 4) * 13 + 26 * Math.sin((phase * 2 + i * 0.41) * TAU);
    fillShape(
      ctx,
      pen(
        `M${x - 24} 216Q${x - 20} ${200 - high * 0.5} ${x + lean * 12} ${206 - high}Q${x + 22} ${200 - high * 0.4} ${x + 24} 216Z`,
      ),
      vertical(ctx, 206 - high, 216, 'rgba(255,60,0,0)', 'rgba(255,90,0,.55)', 'rgba(255,170,0,.8)'),
    );
  }
  for (const side of [-1, 1])
    for (let i = 0; i < 4; i++) {
      // Four arrows climb a quarter of the way apart. After one loop each is where the next one
      // started, and the sine hides them at both ends of the climb.
      const t = (phase + i) / 4;
      const alpha = Math.sin(t * Math.PI);
      placed(ctx, side * 88, 190 - t * 380, 0, 0.52 + 0.1 * alpha, () => {
        contour(ctx, ARROW, fade('#FF7A1E', alpha * 0.35), 16);
        fillShape(
          ctx,
          ARROW,
          vertical(ctx, -30, 28, fade('#FFE27A', alpha), fade('#FFB400', alpha), fade('#FF6A00', alpha * 0.7)),
        );
      });
    }
  rising(230, 430, ['#FFA000', '#FFC830', '#FF6A1E'], 18, 31)(ctx, phase);
};

const bulb = (ctx, x, y, isLit) => {
  if (isLit) glow(ctx, x, y, 15, '#FFE27A', 0.9, 'source-over');
  solid(ctx, disc(x, y, 6.5), isLit ? tones.gold : tones.bronze, { x, y, r: 7, rim: 1.6 });
  if (isLit) fillShape(ctx, disc(x - 1, y - 1, 3.6), '#FFFDE8');
};
/** Bulbs along a reel, every other one lit: two pictures in turn. */
const column = (turn) => ({
  size: [30, 336],
  draw(ctx) {
    solid(ctx, slab(3, 2, 24, 332, 12), tones.red, { x: 15, y: 168, r: 160, rim: 3 });
    // With `turn` 0 the bulbs 0, 2, 4 and so on are lit, with 1 the others, so the two pictures
    // complement each other.
    for (let i = 0; i < 11; i++) bulb(ctx, 15, 18 + i * 30, i % 2 === turn);
  },
});
/** The same round the offer between them. */
const frame = (turn) => ({
  size: [420, 156],
  draw(ctx) {
    solid(ctx, slab(3, 3, 414, 150, 26), tones.red, { x: 210, y: 78, r: 200, rim: 3 });
    for (let i = 0; i < 13; i++) for (const y of [14, 142]) bulb(ctx, 30 + i * 30, y, i % 2 === turn);
    // The sides use the opposite test, so that the bulb next to a corner differs from the last one
    // in the row and the pattern runs on round the frame. This relies on both counts, 13 and 3,
    // being odd.
    for (let i = 0; i < 3; i++) for (const x of [13, 407]) bulb(ctx, x, 46 + i * 32, i % 2 !== turn);
  },
});
export const pictures = { zzt_f4: frame(0), zzt_f5: frame(1), zzt_f6: column(0), zzt_f7: column(1) };

export const sheets = {
  zztmc: {
    clips: {
      btn: clip([310, 132], 12, 12, inviting, { detail: 0.4 }),
      start: clip([310, 462], 11, 14, letGo, { detail: 0.34 }),
      add: clip([237, 441], 12, 12, climbing, { detail: 0.4 }),
    },
  },
};
