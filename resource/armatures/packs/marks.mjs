// Small lights and words around great prizes: for nothing, and of one's own choice.
import { inTurn, later, sine } from '../../../tools/pack/armature/moves.mjs';
import { fade } from '../../art/base/colour.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { placed, slab } from '../../art/base/solid.mjs';
import { coinHeap } from '../../art/icons/heaps.mjs';
import { burst as firework } from '../../art/looks/actors.mjs';
import { lantern, rune } from '../../art/looks/motifs.mjs';
import { WEAPONS } from '../../art/spirits/arms.mjs';
import { armatures as guns } from '../guns.mjs';
import { star } from '../parts/lights.mjs';
import { alive, good, windowFigures } from '../parts/windowFigures.mjs';
import { windowTitle } from '../parts/windowTitles.mjs';
import { armatures as wings } from '../wings.mjs';

/**
 * Makes two sets of small window states, mostly from short helpers that fill in a light, a size or
 * a text. `lit` wraps the armature of `running`, a glowing frame with stars on its edge, while
 * `title` wraps a text and `signs` sets two runes side by side. `bare` switches off sun and coins
 * for the helpers that bring their own picture. The weapons of `choice` and the fireworks of `sky`
 * belong to the first set alone.
 */
const all = /^$/;

/** A frame of light around a cell or a button; two stars chase each other round it. */
function running(width, height, colour, r = 18) {
  // Half the size each way, since the frame is centred on 0, 0.
  const [x, y] = [width / 2, height / 2];
  // The way round a rectangle with sharp corners. The radius `r` rounds the drawn edge only, so
  // the stars cut straight through the corner points.
  const length = 2 * (width + height);
  /** A place on the edge, clockwise from the top left. */
  const at = (part) => {
    // The remainder of a negative number stays negative in JavaScript, so 1 is added and the
    // remainder taken again: -0.03 becomes 0.97. On a frame of 96 by 96 the way is 384 long, and
    // 0.25 gives 96, which the second branch turns into the top right corner, 48, -48.
    const way = (((part % 1) + 1) % 1) * length;
    if (way < width) return [way - x, -y];
    if (way < width + height) return [x, way - width - y];
    if (way < 2 * width + height) return [x - (way - width - height), y];
    // The last side runs upwards. On the 96 by 96 frame, 0.97 gives a way of about 372.5, hence
    // -48, -36.5, a little below the top left corner.
    return [-x, y - (way - 2 * width - height)];
  };
  // The order counts: the moves below tell stars from tails and first from second by index.
  const stars = ['star1', 'star2', 'tail1', 'tail2'];
  return {
    box: [-x, -y, x, y],
    bones: Object.fromEntries(['edge', ...stars].map((each) => [each, {}])),
    slots: {
      edge: {
        draw(ctx) {
          // From wide and faint to narrow and full, so the thin white line comes last and stays on
          // top of the coloured glow.
          for (const [wide, alpha] of [
            [22, 0.12],
            [13, 0.25],
            [6, 0.55],
            [2.4, 1],
          ]) {
            ctx.beginPath();
            slab(-x, -y, width, height, r)(ctx);
            ctx.lineWidth = wide;
            ctx.strokeStyle = fade(wide < 4 ? '#FFFFFF' : colour, alpha);
            ctx.stroke();
          }
        },
        detail: 0.7,
      },
      ...Object.fromEntries(stars.map((each) => [each, { draw: star(colour) }])),
    },
    animations: {
      idle: {
        length: 2,
        times: 0,
        moves: [
          { edge: { alpha: (time) => 0.75 + sine(0.25, 1)(time) } },
          stars.map((each, i) => {
            // The four shifts are 0, 0.5, -0.03 and 0.47. The stars therefore stay half a round
            // apart, and each tail follows its own star by three hundredths of the way.
            const late = (i % 2) * 0.5 - (i > 1 ? 0.03 : 0);
            return {
              [each]: {
                // Half a round a second over a length of 2 makes exactly one round, so the loop
                // closes without a jump. A new length needs a new divisor.
                x: (time) => at(time / 2 + late)[0],
                y: (time) => at(time / 2 + late)[1],
                size: i > 1 ? 0.34 : 0.6,
                // Comes to 360 degrees by the end of the loop, which closes this movement as well.
                turn: (time) => time * 180,
              },
            };
          }),
        ],
      },
    },
  };
}
const bare = { sun: 0, coins: 0 };
/**
 * `light` colours both the window and the frame. When `r` is left out it arrives as undefined, and
 * the default of 18 in `running` applies.
 */
const lit = (light, width, height, r) => ({
  ...bare,
  light,
  who: [alive(running(width, height, light, r), { without: all })],
});
const title = (text, look, sign, light) => ({
  ...bare,
  light,
  who: [alive(windowTitle(text, look, sign), { scale: 0.56, without: all })],
});

/** Two signs with light between them, behind the skills of a prize. */
const signs = (light) => ({
  light,
  sun: 0.62,
  coins: 0,
  goods: [-92, 92].map((x) => good((ctx) => placed(ctx, 0, 0, 0, 1.7, () => rune(ctx)), x, 0)),
});

// ── Of one's own choice ──────────────────────────────────────────────────────

const lamp = (ctx) => placed(ctx, 0, 0, 0, 1.7, () => lantern(ctx));
/**
 * Place, radius and colour. The position in this list gives the names `rocket1` to `rocket4`, and
 * the list of numbers in `idle` must match it: a rocket added only here would keep its alpha of 0
 * and stay unseen.
 */
const rockets = [
  [-196, -84, 66, '#FF5448'],
  [190, -96, 72, '#FF8A3D'],
  [-96, -112, 46, '#FFC93C'],
  [104, -30, 44, '#7FE0FF'],
];
/** Fireworks open one after the other. */
const sky = {
  bones: Object.fromEntries(rockets.map(([x, y], i) => [`rocket${i + 1}`, { parent: '2.place', at: [x, y] }])),
  slots: Object.fromEntries(
    rockets.map(([, , r, colour], i) => [
      `rocket${i + 1}`,
      { draw: (ctx) => firework(ctx, 0, 0, r, colour), alpha: 0, detail: 0.6, depth: 1 },
    ]),
  ),
  idle: [
    inTurn([1, 2, 3, 4], 0.8, (i) =>
      later(0.1, {
        [`rocket${i}`]: {
          alpha: [0, 0, 0.04, 1, 0.7, 1, 1.3, 0],
          size: [0, 0.1, 0.5, 1.2, 'out', 1.3, 1.4],
          y: [0, 0, 1.3, 16, 'in'],
        },
      }),
    ),
  ],
};
/**
 * Each scale also goes into the place, so that the pivot stays put when the scale changes. For the
 * gun, 78 - 195 * 1.08 is -132.6, and its pivot at 195 * 1.08 = 210.6 below that lands on 78
 * again.
 */
const [GUN, WING] = [1.08, 1.12];
/** Weapons, guns and wings: one of each. */
const choice = {
  enters: 'span_01',
  light: '#FFE070',
  who: [
    alive(wings.muwing_80017, { at: [-76 * WING, -24 - 150 * WING], scale: WING, late: 0.5 }),
    alive(guns.mugun_20077, { at: [-76 * GUN, 78 - 195 * GUN], scale: GUN }),
  ],
  goods: [
    good(drawn(WEAPONS[91005], 2.9), -40, -30, 1, { far: true, turn: -44 }),
    good(drawn(WEAPONS[91006], 2.9), 40, -30, 1, { far: true, turn: 44 }),
    good(lamp, -128, 112),
    good(lamp, 128, 112),
  ],
};

/**
 * Frames from `lit` must fit what they surround, so their sizes are given one by one; only
 * `idle_05` asks for a corner radius of its own.
 */
export const armatures = {
  gqsj: windowFigures({
    idle_01: choice,
    idle_02: { light: '#FFE070', sun: 1.4, coins: 0, goods: [good(lamp, -238, -96), good(lamp, 238, -96)], more: sky },
    idle_03: title('自选大奖', 'win', '王冠', '#FFE070'),
    idle_05: { light: '#FFE070', sun: 0.8, coins: 0, ground: 'gold ruby gold' },
    idle_06: lit('#FFD84A', 138, 134),
  }),
  msb: windowFigures({
    idle_01: title('0元购', 'bonus', '点券', '#D49CFF'),
    idle_02: lit('#D49CFF', 96, 96),
    idle_03: signs('#D49CFF'),
    idle_04: {
      light: '#FFE27A',
      size: 0.5,
      goods: [good((ctx) => placed(ctx, 0, 0, 0, 2.5, () => coinHeap(ctx, 8)), 0, 50)],
    },
    idle_05: lit('#FFD84A', 290, 84, 30),
    idle_06: lit('#7CFFD0', 96, 96),
    idle_07: signs('#7CFFD0'),
  }),
};
