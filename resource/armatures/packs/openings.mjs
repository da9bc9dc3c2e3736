// The treasure hunt of the day: a chest bursts and brings its window; later the prizes of another one are drawn before friends.

import { tones } from '../../art/base/palette.mjs';
import { swims } from '../../art/looks/actors.mjs';
import { armatures as luck } from '../fortuneShows.mjs';
import { BURSTS, surprise } from '../parts/surprises.mjs';
import { alive, good, windowFigures } from '../parts/windowFigures.mjs';

/** Who swims out of the chest and looks on from behind the window. */
const FOLK = [
  ['goldfish', -574, -284, 150],
  ['puffer', 566, -270, -150],
  ['clownfish', -580, 270, 160],
  ['treasureFish', 560, 270, -210],
  ['turtle', -596, 0, 150],
  ['butterflyfish', 600, 10, -130],
];
const WHOLE = [-640, -360, 640, 360];

export const armatures = {
  every_start: windowFigures(
    {
      every_start_idle: {
        enters: 'every_start_span',
        light: '#FFE27A',
        sun: 3.2,
        coins: 26,
        who: [alive(surprise(tones.leaf), { at: [0, 130], scale: 1.5, rests: 'open', enters: 'burst', without: /^$/ })],
        // Sea folk and the window come out of it.
        lands: BURSTS + 0.16,
        shown: BURSTS + 0.3,
        goods: FOLK.map(([who, x, y, size]) => good((c) => swims(c, who, 0, 0, size), x, y)),
      },
    },
    { box: WHOLE, event: 'open' },
  ),
  every_get: windowFigures(
    {
      every_get_idle: {
        enters: 'every_get_span',
        light: '#FFE27A',
        sun: 2.6,
        // The chest itself is the client's; it stands on this ground.
        middle: [0, 36],
        ground: 'gold jade gold',
        who: [
          alive(luck.zcm, { at: [-470, 114], scale: 0.9, enters: 'act_01', late: 0.2 }),
          alive(luck.jz, { at: [470, 114], scale: 0.9, enters: 'act_01', late: 0.4, mirrored: true }),
        ],
        goods: [good('金币', -360, 214, 70), good('金币', 356, 214, 70)],
      },
    },
    { box: WHOLE },
  ),
};
