// Divine weapons fly at a fish and strike it. One skeleton for all: whatever weapon it is, it spins in on a trail of light.
import { burst, crowd, flashing, inTurn, ripple, sine } from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { glow } from '../art/base/light.mjs';
import { WEAPONS } from '../art/spirits/arms.mjs';
import { blast, ring, star } from './parts/lights.mjs';
import { SIZE } from './parts/spirits.mjs';

/** By the weapon: the resource's number, its light, and what stands for weapons that are still to be forged. */
const LOOKS = {
  91001: ['02', '#9AD0FF'],
  91002: ['04', '#FF8A3C'],
  91003: ['06', '#FF9ADC'],
  91004: ['08', '#FFD04A'],
  91005: ['10', '#BFE4FF'],
  91006: ['12', '#5CE4FF'],
  91007: ['16', '#C4B4FF'],
  91008: ['18', '#FFD88A'],
  91009: ['20', '#FF9A6C'],
  91010: ['22', '#8CFFB4', 91001],
  91011: ['24', '#FF6C9A', 91004],
  91012: ['26', '#B48CFF', 91007],
};
/**
 * Binds the colour now and returns the drawing for later, as a slot's `draw` takes a function of
 * the context.
 */
const shine = (color) => (ctx) => glow(ctx, 0, 0, 120, color, 0.9, 'source-over');

/**
 * The third entry of a look is optional. Weapon 91010 names 91001 and borrows its drawing, while
 * one without it uses its own id. Number and colour stay the weapon's own in either case.
 */
const striking = (id, [number, color, like = id]) => {
  // Names both the armature and its striking animation, so the two change together.
  const key = `sbkill_${number}`;
  // Made anew for each weapon because the stars take its colour. Flight uses the first five as a
  // trail, the strike throws all 14.
  const stars = crowd('star', 14, { parent: 'stage', draw: star(color) });
  // A pair of name and armature, ready for `Object.fromEntries`. In `fly` the weapon makes one
  // whole turn in 0.6, so the loop closes. In the strike it rises until 0.18 and is back at 0.3,
  // the moment when `shake_start` fires and the blast begins; move these together. The blast's
  // last frame, 9, fits its count of 10.
  return [
    key,
    {
      light: '#FFFFFF',
      box: [-160, -160, 160, 160],
      bones: {
        stage: {},
        shine: { parent: 'stage' },
        echo: { parent: 'stage' },
        boom: { parent: 'stage' },
        weapon: { parent: 'stage' },
        ...stars.bones,
      },
      slots: {
        shine: { draw: shine(color), additive: true, detail: 0.3 },
        boom: { draw: blast(130), frames: 10, alpha: 0, detail: 0.5 },
        echo: { draw: ring(color), alpha: 0, detail: 0.4, additive: true },
        weapon: { draw: drawn(WEAPONS[like], SIZE * 1.5) },
        ...stars.slots,
      },
      animations: {
        fly: {
          length: 0.6,
          times: 0,
          moves: [
            { weapon: { turn: (time) => (time / 0.6) * 360 }, shine: { size: (time) => 1 + sine(0.14, 0.3)(time) } },
            inTurn(stars.names.slice(0, 5), 0.1, (each, i) =>
              burst([each], { seed: i, speed: 300, weight: 0, life: 0.4, size: 0.7 }),
            ),
          ],
        },
        [key]: {
          length: 1.5,
          events: { shake_start: 0.3, shake_end: 0.7 },
          moves: [
            {
              weapon: {
                y: [0, 0, 0.18, -130, 'out', 0.3, 0, 'in'],
                turn: [0, 0, 0.3, 540],
                size: [0, 1, 0.18, 1.6, 0.3, 1.2, 0.6, 1.3],
                alpha: [0, 1, 0.5, 1, 0.75, 0],
              },
              shine: { size: [0, 1, 0.3, 1.2, 0.36, 2.6, 0.9, 0.4], alpha: [0, 1, 0.5, 1, 1, 0] },
              boom: { alpha: [0.28, 0, 0.3, 1, 1, 1, 1.2, 0], frame: [0.3, 0, 1.2, 9] },
            },
            ripple('echo', 3, 0.7),
            flashing(['weapon'], 1, 0.3),
            burst(stars.names, { speed: 1500, weight: 600, calm: 0.2, life: 1.1, size: 1.3 }),
          ],
        },
      },
    },
  ];
};

/**
 * The names come from the number in the look and cannot be reckoned from the id: 91006 gives
 * sbkill_12, but 91007 gives sbkill_16.
 */
export const armatures = Object.fromEntries(Object.entries(LOOKS).map(([id, look]) => striking(id, look)));
