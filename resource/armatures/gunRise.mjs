// A better gun: it stands in the ribbon's shell, is struck white and springs up anew, while its rate grows on the plate.
import { burst, crowd, later, popIn, popOut, ripple } from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { announcements } from './parts/announcements.mjs';
import { coin, star } from './parts/lights.mjs';
import { opened, regalia, spread } from './parts/regalia.mjs';
import { crest } from './parts/ribbons.mjs';

/** When the old gun becomes the new one, and when all of it goes. */
const [RISE, CLOSING] = [1.1, 2.5];
/**
 * The sparks, the gun, the flare and the niche all stand at this point. Moving it moves them
 * together, so the gathered light still closes on the gun.
 */
const GUN = [0, -132];
/**
 * The bones of these stars sit on the gun itself, so the paths in gathered are offsets from its
 * middle.
 */
const sparks = crowd('spark', 16, { parent: 'stage', at: GUN, draw: star('#FFE38A'), depth: 1 });
const money = crowd('money', 16, { parent: 'stage', at: [0, 40], draw: coin, depth: -0.5 });

/** Light is drawn into the gun before it bursts. */
const gathered = sparks.names.map((name, i) => {
  // 2.4 radians is about 137.5 degrees, so neighbours in the list come from nearly opposite sides
  // and no two of the sixteen share a direction.
  const angle = i * 2.4;
  // Each spark falls from 190 to 0 every 0.625 seconds and then starts again. The 0.618 shifts its
  // phase so that they don't arrive together. Halfway through a fall the first spark is at 190 *
  // (1 - 0.5 ** 1.4), about 118.
  const far = (time) => 190 * (1 - ((time * 1.6 + i * 0.618) % 1) ** 1.4);
  return {
    [name]: {
      x: (time) => Math.cos(angle) * far(time),
      y: (time) => Math.sin(angle) * far(time),
      size: 0.5,
      // The last 60 units fade the spark out, so it is gone before it jumps back to 190: at
      // distance 30 its alpha is 0.5. Nothing shows from RISE on, when the burst takes over.
      alpha: (time) => (time > 0.35 && time < RISE ? Math.min(1, far(time) / 60) : 0),
    },
  };
});
/**
 * Each list runs as time and value pairs, with a word such as 'in' between two pairs to shape that
 * step. The flare holds full alpha from 1.1 to 1.18 seconds, across the very moment of the rise
 * event, while the gun leaps from size 1.1 to 2 and settles at 1.65.
 */
const struck = {
  gun: { size: [0, 0, 0.3, 1.7, 0.45, 1.5, 0.8, 1.5, RISE, 1.1, 'in', RISE + 0.1, 2, RISE + 0.34, 1.65] },
  flare: {
    alpha: [0.5, 0, RISE, 1, 'in', RISE + 0.08, 1, RISE + 0.5, 0],
    size: [0.5, 0.2, RISE, 0.7, 'in', RISE + 0.1, 1.7, RISE + 0.5, 2],
  },
  plate: { size: [RISE, 1, RISE + 0.08, 1.18, RISE + 0.26, 1] },
};
/**
 * The extra moves go in front of the common ones, and a call without them leaves an empty list
 * there. The niche is gone by 2.6 seconds, just after CLOSING.
 */
const rise = (...more) => ({
  look: 'win',
  events: { rise: RISE },
  moves: [
    more,
    opened(0.2, CLOSING),
    { niche: { alpha: [0.2, 0, 0.4, 1, CLOSING, 1, CLOSING + 0.1, 0] } },
    struck,
    gathered,
    later(0.4, popIn('plate', 0.36)),
    later(RISE, [
      ripple('echo', 2, 0.6),
      burst(money.names, { towards: -90, spread: 150, speed: 2500, weight: 2300, calm: 0.24, life: 1.2, flips: 1.5 }),
    ]),
    later(CLOSING, [popOut('plate', 0.3), popOut('gun', 0.24)]),
  ],
});

/**
 * Both announcements last 3 seconds, which leaves half a second after CLOSING for everything to
 * go. Only forged spreads the wings.
 */
export const armatures = {
  gunRise: announcements(
    {
      span: { text: '炮倍提升', ...rise() },
      forged: { text: '锻造成功', ...rise(spread('wing', 0.3, CLOSING)) },
    },
    {
      length: 3,
      bones: {
        ...regalia.bones,
        gun: { parent: 'stage', at: GUN },
        flare: { parent: 'stage', at: GUN },
        niche: { parent: 'stage', at: GUN },
        ...sparks.bones,
        ...money.bones,
      },
      slots: {
        ...regalia.slots,
        crest: { draw: crest('win', ''), depth: -0.8 },
        niche: {
          // Dark blue laid on as ordinary paint can darken what lies behind it, which added light
          // could not do. It stays hidden until its track lifts the alpha between 0.2 and 0.4
          // seconds.
          draw: (ctx) => glow(ctx, 0, 0, 150, '#0A2472', 0.9, 'source-over'),
          alpha: 0,
          detail: 0.3,
          depth: -0.6,
        },
        ...money.slots,
        gun: { box: [-80, -110, 80, 110], depth: -0.4 },
        flare: {
          draw: (ctx) => glow(ctx, 0, 0, 130, '#FFFFFF', 1, 'source-over'),
          alpha: 0,
          detail: 0.3,
          additive: true,
          depth: 0.9,
        },
        ...sparks.slots,
        number: { bone: 'plate', box: [-190, -40, 190, 40] },
      },
    },
  ),
};
