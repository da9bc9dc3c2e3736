// Divine weapons for sale: charged up, behind the counter of their own shop, and for nothing.
import { later, ripple } from '../../../tools/pack/armature/moves.mjs';
import { tones } from '../../art/base/palette.mjs';
import { armatures as guns } from '../guns.mjs';
import { counter } from '../parts/stalls.mjs';
import { alive, good, windowFigure, windowFigures } from '../parts/windowFigures.mjs';
import { windowTitle } from '../parts/windowTitles.mjs';
import { armatures as spirits } from '../spirits.mjs';
import { armatures as wings } from '../wings.mjs';

/**
 * Describes windows that show a weapon's spirit, or a gun with wings, in three settings. `charged`
 * surrounds the spirit with three charges that fly into it, `shop` puts it behind a counter and
 * adds a second state with the shop's title, and `refund` supplies the same goods to three
 * windows. The spirits are looked up by key, so one weapon can appear in several settings.
 */
const { gold, sky, teal, violet, pearl } = tones;

/**
 * Place and scale have separate defaults, so a caller can give one and keep the other.
 */
const spirit = (key, { at = [0, 156], scale = 0.86 } = {}) => alive(spirits[`gb_${key}`], { at, scale });

// ── Charged up ───────────────────────────────────────────────────────────────

const CHARGES = [
  [-116, 96],
  [118, 66],
  [-112, -92],
];
/** One after the other, the charges shoot into the weapon and grow again where they were. */
const charging = CHARGES.map(([x, y], i) =>
  later(0.4 + i * 1.15, [
    {
      [`good${i + 1}`]: {
        x: [0, 0, 0.2, x * 0.14, 0.5, -x, 'in', 0.9, -x, 0.91, 0, 'hold'],
        y: [0, 0, 0.2, y * 0.1, 0.5, -30 - y, 'in', 0.9, -30 - y, 0.91, 0, 'hold'],
        size: [0, 1, 0.2, 1.25, 0.5, 0.4, 'in', 0.52, 0, 0.92, 0, 1.12, 1.2, 1.26, 1],
      },
    },
    later(0.48, ripple('ring', 0.62, 0.45)),
  ]),
);
/**
 * Goods and moves both come from `CHARGES`, and the moves call them `good1` to `good3`, so the
 * order must stay the same and these must be the first goods. Each flight ends at 0, -30: the
 * charge at 118, 66 moves by -118 and -96. Its size is 0 from 0.52 to 0.92, which hides the jump
 * home at 0.91. The starts are 0.4, 1.55 and 2.7, and each ripple begins 0.48 later, as its charge
 * arrives.
 */
const charged = (key, light, charge) =>
  windowFigure({
    light,
    who: [spirit(key)],
    goods: CHARGES.map(([x, y]) => good(charge, x, y, 58)),
    more: { idle: charging },
  });

// ── At their counter ─────────────────────────────────────────────────────────

const shop = (key, light, [cloth, trim], ribbon, scale = 0.9) =>
  windowFigures({
    idle_01: {
      enters: 'span_01',
      light,
      who: [spirit(key, { at: [0, 118], scale })],
      front: counter(cloth, trim),
      goods: [good('金宝箱', -96, 82, 84), good('钻石', 108, 84, 60), good('金币', 60, 90, 54)],
    },
    idle_02: {
      enters: 'span_02',
      light,
      sun: 0,
      coins: 0,
      who: [alive(windowTitle('众神商铺', ribbon, '王冠'), { scale: 0.5, without: /^$/ })],
    },
  });

// ── For nothing: the price comes back ────────────────────────────────────────

const refund = {
  goods: [good('点券', -112, 104, 70), good('点券', 116, 84, 62), good('点券', 108, -110, 46, { far: true })],
};
/**
 * Used for the scale and for the place, so the two can't drift apart: 62 - 195 * 1.34 is about
 * -199, which brings the turret's pivot back to 0, 62.
 */
const turret = 1.34;

/**
 * The spirit of the third shop is given 0.8 instead of the usual 0.9. `refund` is one object
 * spread into three windows, so its goods change in all of them at once.
 */
export const armatures = {
  nswz: charged('ydn91005', '#BFE4FF', '能量'),
  hswz: charged('hw91006', '#5CE4FF', '能量'),
  lswz: charged('zs91007', '#C4B4FF', '黄色能量'),
  ydndkz: shop('ydn91005', '#FFE9A8', [sky, pearl], 'start'),
  hsdkz: shop('hw91006', '#5CE4FF', [teal, pearl], 'start'),
  lsdkz: shop('zs91007', '#C4B4FF', [violet, gold], 'bonus', 0.8),
  // Gun and wings of one kind, worn together.
  msb_xwp: windowFigure({
    light: '#7CFFD0',
    who: [
      alive(wings.muwing_80013, { at: [-76 * 1.5, -40 - 150 * 1.5], scale: 1.5, late: 0.5 }),
      alive(guns.mugun_20071, { at: [-76 * turret, 62 - 195 * turret], scale: turret }),
    ],
    ...refund,
  }),
  msb_y: windowFigure({ light: '#FFC94A', who: [spirit('role91011')], ...refund }),
  msb_hwsq: windowFigure({ light: '#5CE4FF', who: [spirit('hw91006')], ...refund }),
};
