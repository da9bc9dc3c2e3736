// A mooncake in its place: it bursts, and a coin may land where it was.
import { burst, crowd, flashing, later, ripple, sine, squash, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { cake, piece, prize, steam } from '../../art/games/mooncake.mjs';
import { ring, star } from '../parts/lights.mjs';

/**
 * Pieces and puffs are shared by both animations through broken(), which throws them at full size
 * when the cake bursts and at 0.8 when the coin comes.
 */
const pieces = crowd('piece', 5, { parent: 'stage', draw: piece });
const puffs = crowd('puff', 4, { parent: 'stage', draw: steam });

/** Quarters fly, and its warmth goes up. */
const broken = (size) => [
  burst(pieces.names, { towards: -90, spread: 300, speed: 900, weight: 1700, calm: 0.16, life: 0.36, size }),
  burst(puffs.names, { spread: 360, speed: 420, weight: -200, calm: 0.12, life: 0.32, size: size * 0.9 }),
  ripple('ring', 0.42, 0.28),
];

/**
 * In jz_bao the cake is hidden at 0.2, the moment at which the show event goes out and the pieces
 * fly. jb_cx breaks it at once and keeps it hidden, while the coin drops from -130, lands at 0.2
 * and bounces once. The slot jbsz has a box instead of a drawing and hangs from the coin, so it
 * follows the bounce.
 */
const luckydb_jz = {
  light: '#FFFBE4',
  box: [-58, -50, 58, 50],
  bones: {
    stage: {},
    ring: { parent: 'stage' },
    cake: { parent: 'stage' },
    coin: { parent: 'stage' },
    jbsz: { parent: 'coin' },
    shine: { parent: 'stage', at: [-32, -28] },
    ...pieces.bones,
    ...puffs.bones,
  },
  slots: {
    ring: { draw: ring('#FFE27A'), detail: 0.4, alpha: 0 },
    ...puffs.slots,
    cake: { draw: cake },
    coin: { draw: prize, alpha: 0 },
    jbsz: { box: [-50, -30, 50, 30], alpha: 0 },
    ...pieces.slots,
    shine: { draw: star('#FFF3B0'), alpha: 0 },
  },
  animations: {
    // It holds its breath, swells and is gone.
    jz_bao: {
      length: 0.5,
      events: { show: 0.2 },
      moves: [
        {
          cake: {
            size: [0, 1, 0.08, 0.8, 0.19, 1.22],
            // The shaking grows with time: its strength is 4.5 at 0.1 and nears 9 at 0.2. It can
            // stop dead there because the cake is hidden by then.
            turn: (time) => (time < 0.2 ? sine(9 * (time / 0.2), 0.07)(time) : 0),
            alpha: [0.19, 1, 0.2, 0],
            flash: [0.1, 0, 0.19, 0.9],
          },
        },
        later(0.2, broken(1)),
      ],
    },
    jb_cx: {
      length: 0.5,
      moves: [
        broken(0.8),
        {
          cake: { alpha: 0 },
          coin: {
            alpha: [0, 0, 0.02, 1],
            y: [0, -130, 0.2, 0, 'in', 0.3, -15, 0.38, 0, 'in'],
            // The falling coin seems to spin through three quarters of a turn. Counting back from
            // 0.2 makes the cosine end at 1, so it lands face on and joins the constant 1 without
            // a jump. The floor of 0.2 keeps it from vanishing when edge on.
            wide: (time) => (time < 0.2 ? Math.max(0.2, Math.abs(Math.cos(((0.2 - time) / 0.2) * Math.PI * 1.5))) : 1),
          },
          jbsz: { alpha: [0.16, 0, 0.17, 1], size: [0.16, 0.4, 0.27, 1.25, 0.36, 0.95, 0.44, 1] },
        },
        later(0.2, [
          squash('coin', 0.24, 0.2, 0.08),
          flashing(['coin'], 0.7, 0.18),
          twinkle('shine', { size: 0.8, time: 0.28 }),
        ]),
      ],
    },
  },
};

export const armatures = { luckydb_jz };
