// The forge at work: the gun glows under a golden hammer. After the last blow it blazes up, or goes cold in its own smoke.
import { blow, burst, crowd, inTurn, later, ripple, sine } from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { glow } from '../art/base/light.mjs';
import { rays } from '../art/base/solid.mjs';
import { hammer } from '../art/heroes/gear.mjs';
import { steam } from '../art/minigames/feast.mjs';
import { ring, star } from './parts/lights.mjs';

/** Four blows, each harder, and what the last of them shows. */
const BLOWS = [0.72, 1.14, 1.56, 2.02];
const LAST = BLOWS.at(-1);
const LENGTH = 2.8;
/** The hammer comes down on the gun's mouth. */
const MOUTH = [0, -92];

const light = (colour, size) => (ctx) => glow(ctx, 0, 0, size, colour, 1, 'source-over');
/** Dark in its middle, with steam at its edge. */
const soot = (ctx) => {
  steam(ctx, 0, 0, 36);
  glow(ctx, 0, 4, 34, '#2E3046', 0.85, 'source-over');
};
const sparks = crowd('spark', 20, { parent: 'stage', draw: star('#FFC24A'), detail: 0.5, depth: 2 });
const smoke = crowd('smoke', 6, { parent: 'stage', draw: soot, detail: 0.5, depth: 1.6 });

/** It swings back between the blows, and is thrown out of the picture after the last. */
const swung = BLOWS.flatMap((at, i) => [at - 0.16, i === BLOWS.length - 1 ? 62 : 46, at, 0, 'in', at + 0.06, 4]);
const lifted = BLOWS.flatMap((at, i) => [at - 0.16, -14 - i * 8, at, 0, 'in', at + 0.06, -10]);
const hammered = {
  hammer: {
    alpha: [0.3, 0, 0.42, 1, LAST + 0.2, 1, LAST + 0.42, 0],
    x: [0.3, 130, 0.5, 0, 'out', LAST + 0.06, 0, LAST + 0.42, 150, 'in'],
    y: [0.3, -90, ...lifted, LAST + 0.42, -150],
    turn: [0.3, 110, ...swung, LAST + 0.42, 130],
  },
};
const blows = BLOWS.flatMap((at, i) => {
  const force = 0.7 + i * 0.14;
  return later(at, [
    { [`echo${i % 2}`]: ripple('echo', 1.1 * force, 0.36).echo },
    { flash: { alpha: [-0.01, 0, 0, 1, 0.05, 0.9, 0.24, 0], size: [0, 0.5 * force, 0.08, 1.2 * force, 0.24, force] } },
    burst(sparks.names.slice(i * 5, i * 5 + 5), {
      from: MOUTH,
      towards: -90,
      spread: 200,
      speed: 1500 * force,
      weight: 2200,
      calm: 0.2,
      life: 0.6,
      size: 0.36,
      seed: i * 5,
    }),
  ]);
});
/** The heat grows with every blow. */
const heat = (end) => ({
  ember: {
    alpha: [0.2, 0, ...BLOWS.flatMap((at, i) => [at, 0.25 + i * 0.15, at + 0.06, 0.5 + i * 0.16]), ...end],
    size: (time) => 1 + sine(0.04, 0.3)(time) + blow(0.1, 0.2, 0.1)(time - LAST),
  },
});
const forging = (end, ...more) => ({
  length: LENGTH,
  events: Object.fromEntries(BLOWS.map((at, i) => [`hit${i + 1}`, at])),
  moves: [hammered, blows, heat(end), more],
});

const forge = {
  box: [-110, -150, 110, 150],
  bones: {
    stage: {},
    blaze: { parent: 'stage', at: [0, -10] },
    ember: { parent: 'stage', at: [0, -10] },
    flash: { parent: 'stage', at: MOUTH },
    echo0: { parent: 'stage', at: MOUTH },
    echo1: { parent: 'stage', at: MOUTH },
    // Held at the end of its shaft: as it lies here, its face is on the gun.
    hammer: { parent: 'stage', at: [150, -126], turn: -90 },
    ...smoke.bones,
    ...sparks.bones,
  },
  slots: {
    blaze: { draw: (ctx) => rays(ctx, 0, 0, 240, '#FFE9A0', { count: 14 }), alpha: 0, detail: 0.4, additive: true },
    ember: { draw: light('#FF8A2E', 140), alpha: 0, detail: 0.3, additive: true },
    ...smoke.slots,
    echo0: { draw: ring('#FFE0A0'), alpha: 0, detail: 0.3, additive: true },
    echo1: { draw: ring('#FFE0A0'), alpha: 0, detail: 0.3, additive: true },
    hammer: { draw: drawn(hammer, 3, [0, 20]), alpha: 0 },
    flash: { draw: light('#FFFFFF', 90), alpha: 0, detail: 0.3, additive: true },
    ...sparks.slots,
  },
  animations: {
    forge_chenggong: forging([LAST + 0.3, 1, LENGTH, 0], {
      blaze: {
        alpha: [LAST, 0, LAST + 0.2, 1, LENGTH - 0.2, 1, LENGTH, 0],
        size: [LAST, 0.2, LAST + 0.3, 1.1, 'out', LENGTH, 1.5],
        turn: [LAST, 0, LENGTH, 40],
      },
    }),
    forge_shibai: forging(
      [LAST + 0.4, 0],
      inTurn(smoke.names, 0.05, (name, i) =>
        later(LAST + 0.1, {
          [name]: {
            alpha: [0, 0, 0.1, 0.85, 0.4, 0.6, 0.62, 0],
            x: [0, (i - 2.5) * 14, 0.62, (i - 2.5) * 34, 'out'],
            y: [0, -50, 0.62, -150 - (i % 3) * 26, 'out'],
            size: [0, 0.7, 0.62, 2.3],
          },
        }),
      ),
    ),
  },
};

export const armatures = { forge_tx: { several: { forge } } };
