// A red packet opens: the card with its pearls rises out of the light.
import { burst, crowd, later, popIn, ripple, sine } from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { pearl, rays } from '../art/base/solid.mjs';
import { packet } from '../art/draws/packets.mjs';
import { heavy } from './parts/letters.mjs';
import { ring } from './parts/lights.mjs';

const pearls = crowd('pearl', 16, { parent: 'stage', draw: (ctx) => pearl(ctx, 0, 0, 13) });

/**
 * The steps overlap on purpose: the packet pops in over 0.5, while the ring starts at 0.3 and the
 * pearls at 0.36, so they seem thrown out by its arrival. `numSlot` hangs on the packet and so
 * takes part in its pop and its scale of 1.6.
 */
const redpak = {
  light: '#FFFBE4',
  box: [-260, -240, 260, 240],
  bones: {
    stage: {},
    halo: { parent: 'stage' },
    beams: { parent: 'stage', scale: 0.8 },
    ring: { parent: 'stage' },
    packet: { parent: 'stage', scale: 1.6 },
    numSlot: { parent: 'packet', at: [0, -16] },
    ...pearls.bones,
  },
  slots: {
    halo: { draw: (ctx) => glow(ctx, 0, 0, 220, '#FFB52E', 0.9, 'source-over'), detail: 0.2, alpha: 0 },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 380, '#FFD65A', { count: 14 }), detail: 0.4, alpha: 0 },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
    packet: {
      draw: (ctx) => {
        // Brings the point (100, 103) of the packet's own drawing onto the bone. Without this
        // shift the pop would grow from the drawing's corner, and the number at [0, -16] would
        // miss the card.
        ctx.translate(-100, -103);
        packet(ctx, 1);
      },
    },
    numSlot: { draw: heavy('1.5', 'gold', 40) },
    ...pearls.slots,
  },
  animations: {
    redpak: {
      length: 2,
      moves: [
        popIn('packet', 0.5),
        { halo: { alpha: [0.1, 0, 0.4, 1], size: (time) => 1 + sine(0.06, 1)(time) } },
        { beams: { alpha: [0.2, 0, 0.5, 1], turn: (time) => time * 24 } },
        later(0.3, ripple('ring', 2, 0.6)),
        later(0.36, burst(pearls.names, { speed: 1500, weight: 1400, calm: 0.3, life: 1.3, size: 0.9 })),
      ],
    },
  },
};

export const armatures = { redpak };
