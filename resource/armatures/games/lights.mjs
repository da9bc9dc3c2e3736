// A band of light that sweeps over a number and leaves it sparkling.
import { burst, crowd, inTurn, later, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { sheen } from '../../art/base/solid.mjs';
import { star } from '../parts/lights.mjs';

/**
 * The box and the streak both derive from this width, but the glints' places and the band's path
 * are plain numbers that have to be changed along with it.
 */
const WIDE = 700;
/** Soft at all its sides, with a hot core. */
const band = (ctx) => {
  // Slants the band by shifting x by -0.36 * y: its upper end at y -148 moves about 53 to the
  // right, and its lower end as far to the left.
  ctx.transform(1, 0, -0.36, 1, 0, 0);
  // The order matters: the wide amber goes down first and the narrow white last, so the core lies
  // on top.
  for (const [half, colour, strength] of [
    [92, '#FFB52E', 0.7],
    [46, '#FFE9A0', 0.9],
    [17, '#FFFFFF', 1],
  ])
    sheen(ctx, 0, 0, half, 148, colour, strength);
};
const streak = (ctx) => {
  sheen(ctx, 0, 0, WIDE / 2, 26, '#FFC24A', 0.8);
  sheen(ctx, 0, 0, WIDE / 2.4, 9, '#FFFFFF', 1);
};
/**
 * Seven glints, 84 apart, fill x from -252 to 252. They wake from 0.08 to 0.35, keeping pace with
 * the band, which crosses from -300 to 300 in 0.42.
 */
const glints = crowd('glint', 7, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.7 });
const motes = crowd('mote', 10, { parent: 'stage', draw: (ctx) => glow(ctx, 0, 0, 16, '#FFE27A', 1, 'source-over') });
/**
 * Alpha 0 keeps both lights hidden until their alpha tracks raise them.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };

/**
 * The motes set the length: they burst at 0.3 near the right end and live 0.4, which comes to 0.7.
 */
const lucky_tsyjs = {
  box: [-WIDE / 2, -150, WIDE / 2, 150],
  bones: { stage: {}, streak: { parent: 'stage' }, band: { parent: 'stage' }, ...glints.bones, ...motes.bones },
  slots: {
    streak: { draw: streak, ...light },
    band: { draw: band, ...light },
    ...motes.slots,
    ...glints.slots,
  },
  animations: {
    eff_js: {
      length: 0.7,
      moves: [
        {
          band: {
            x: [0, -300, 0.42, 300, 'both'],
            alpha: [0, 0, 0.07, 1, 0.34, 1, 0.46, 0],
            wide: [0, 0.5, 0.2, 1.5, 0.42, 0.6],
          },
          streak: {
            alpha: [0.04, 0, 0.14, 1, 0.4, 0.8, 0.66, 0],
            wide: [0.04, 0.2, 0.3, 1.04, 0.66, 0.7],
            high: [0.1, 1, 0.66, 0.1],
          },
        },
        // Each glint wakes as the band passes it.
        inTurn(glints.names, 0.045, (name, i) => [
          { [name]: { x: -252 + i * 84, y: i % 2 ? 34 : -40 } },
          later(0.08, twinkle(name, { size: i % 3 ? 0.7 : 1, time: 0.32 })),
        ]),
        later(
          0.3,
          burst(motes.names, {
            from: [180, 0],
            towards: 0,
            spread: 120,
            speed: 900,
            weight: 700,
            calm: 0.2,
            life: 0.4,
          }),
        ),
      ],
    },
  },
};

export const armatures = { lucky_tsyjs };
