// What the exchange recommends: the stand, its light, and the goods in their best pose.
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { centred, disc, fillShape, placed, radial, rays, sparkle } from '../base/solid.mjs';
import { clip } from '../draws/clips.mjs';
import { coinHeap } from '../icons/heaps.mjs';
import { coin } from '../icons/money.mjs';
import { WARHEADS, warhead } from '../icons/things.mjs';
import { flame } from '../looks/motifs.mjs';
import { beam, pedestal } from '../spirits/relics.mjs';

const { gold, sky, orange, leaf, pearl } = tones;

/** Off it flies: fire at its tail, and what it would bring around it. */
const launched = (kind, fire, heart) =>
  centred(168, (ctx) => {
    // The coins are painted first, so the flames and the warhead cover them wherever they meet.
    for (const [x, y, size, turn] of [
      [-62, -26, 0.42, -0.4],
      [56, 44, 0.5, 0.3],
      [14, 64, 0.36, -0.2],
    ])
      placed(ctx, x, y, turn, size, () => coin(ctx));
    // The three flames are laid out straight below the middle, and the group is then turned by an
    // eighth of a circle. The large one at 0, 78 therefore lands about 55 to the left of and 55
    // below the point 8, -6. The warhead goes to the same point later with no turn of its own, so
    // move both together.
    placed(ctx, 8, -6, Math.PI / 4, 1, () => {
      for (const [x, y, size] of [
        [-15, 69, 0.62],
        [15, 69, 0.62],
        [0, 78, 1.05],
      ])
        placed(ctx, x, y, Math.PI, size, () => flame(ctx, fire, heart));
    });
    placed(ctx, 8, -6, 0, 1.9, () => warhead(ctx, WARHEADS[kind]));
    sparkle(ctx, -34, -52, 13);
    sparkle(ctx, 68, 6, 9);
  });

export const pictures = {
  exchange_1001: launched('nuke', leaf, gold),
  exchange_1002: launched('gold', orange, gold),
  exchange_1013: launched('silver', sky, pearl),
  exchange_1016: centred([214, 168], (ctx) => placed(ctx, 0, 12, 0, 1.08, () => coinHeap(ctx, 8))),
  ex_zuo: centred([212, 132], (ctx) => {
    placed(ctx, 0, -26, 0, 0.96, pedestal('gold', 'navy', 'gold', '#9CE4FF'));
    // Its well is full of light.
    placed(ctx, 0, -24, 0, [1, 0.42], () =>
      fillShape(ctx, disc(0, 0, 54), radial(ctx, 0, 8, 54, '#FFFFFFF0', '#BFF2FFD0', '#5CC4FF70', '#5CC4FF00')),
    );
  }),
  ex_guang: centred([150, 178], (ctx) => placed(ctx, 0, 74, 0, 0.66, beam('#FFFFFF'))),
};

/** Beams that turn behind a good; three sparks run round it. */
const praise = (ctx, phase) => {
  // The order matters: rays first, then a glow of 84 that softens all but the tips of their 98,
  // then the sparks, which run at 74 and would be veiled if they came earlier.
  rays(ctx, 0, 0, 98, '#FFFFFF', { count: 12, phase: phase * 3 });
  glow(ctx, 0, 0, 84, '#FFFBE0', 1, 'source-over');
  for (let i = 0; i < 3; i++) {
    // In one round of the phase each spark moves on by a third of a circle and ends where its
    // neighbour began: at phase 0.5 the first stands at 60 degrees, at phase 1 at 120.
    const angle = ((i + phase) / 3) * TAU;
    const [x, y] = [Math.cos(angle) * 74, Math.sin(angle) * 74];
    glow(ctx, x, y, 16, '#FFE27A', 0.9, 'source-over');
    // The size swings between 4 and 12, so a spark never shrinks to nothing.
    sparkle(ctx, x, y, 8 + 4 * Math.sin((phase + i / 3) * TAU));
  }
};
export const sheets = {
  ex_tjGuang: { clips: { ex_tjGuang: clip([200, 200], 10, 8, praise, { detail: 0.4 }) } },
};
