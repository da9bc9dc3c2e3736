// The player rises a level: a medal with the new number, then a band on which the view lays the reward.
import { burst, crowd, inTurn, later, popIn, popOut, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { disc, fillShape, ring as hoop, radial, solid, tube } from '../art/base/solid.mjs';
import { finFan, scallop } from '../art/kit/ornaments.mjs';
import { rewardBand } from '../art/kit/rewards.mjs';
import { heavy } from './parts/letters.mjs';
import { ring, star } from './parts/lights.mjs';
import { arrive, band, beams, glintsOn, halo, LETTERS, ribbonBones, TAILS, tail } from './parts/ribbons.mjs';

/**
 * Both names take the same drawing; the left bone has a negative width scale, which mirrors it.
 */
const FINS = ['finLeft', 'finRight'];
/**
 * Children of the medal's bone, so the burst starts wherever the medal is at that moment, and its
 * list of slots before `medal` puts the stars behind it.
 */
const stars = crowd('star', 22, { parent: 'medal', draw: star('#FFE38A') });
/**
 * These glints hang on the stage rather than the banner, so they keep their places while the
 * ribbon arrives and folds.
 */
const glints = glintsOn('stage', [
  [-120, -190],
  [138, -120],
  [-270, 50],
  [250, 76],
  [20, -210],
]);

/** A disc of deep glass in a golden hoop. */
const medal = (ctx) => {
  // The discs are laid from large to small and each leaves a rim of the one below: gold out to 92,
  // navy from 74 to 71, then the glass. The pale hoop from 71 to 64 lies inside the edge of the
  // glass.
  solid(ctx, disc(0, 0, 92), tones.gold, { r: 92, rim: 4 });
  fillShape(ctx, disc(0, 0, 74), tones.navy.rim);
  fillShape(ctx, disc(0, 0, 71), radial(ctx, -20, -26, 100, '#7FE4FF', '#2F8DF2', '#1748B4', '#0E2A80'));
  fillShape(ctx, hoop(0, 0, 71, 64), 'rgba(255,255,255,.22)');
  tube(ctx, disc(0, 0, 83), 5, tones.gold, 1.4);
  for (let i = 0; i < 12; i++) {
    // Twelve beads stand 30 degrees apart on radius 83, the middle line of the golden tube. For i
    // = 3 the angle is a quarter turn, which gives (0, 83), straight below the centre.
    const angle = (i / 12) * Math.PI * 2;
    fillShape(ctx, disc(Math.cos(angle) * 83, Math.sin(angle) * 83, 3.4), '#FFFDE8');
  }
};
const water = (ctx) => {
  // The shift by half of 640, with a top at -64 for a height of 128, centres the band on its bone,
  // so `wide` and `high` open and close it about its middle.
  ctx.translate(-320, 0);
  rewardBand(ctx, -64, 640, 128);
};

/**
 * The events are tied to the band: `thing_span` at 1.15 falls while it opens between 1.05 and 1.2,
 * and `thing_out` at 2.6 comes just before it starts to close at 2.62. Move them together.
 * `lvNumber` has a box and no drawing, as the view supplies the number. On the way out the last of
 * the four letters starts at 2.92 and is gone by 3.2, while the banner folds from 2.95 to 3.21.
 */
export const armatures = {
  levelUp: {
    light: '#FFFDF0',
    box: [-320, -230, 320, 260],
    bones: {
      stage: {},
      beams: { parent: 'stage', at: [0, -96], scale: 1.5 },
      halo: { parent: 'stage', at: [0, -80], scale: 1.2 },
      water: { parent: 'stage', at: [0, 196], scale: [2, 1] },
      ring: { parent: 'stage', at: [0, -96] },
      medal: { parent: 'stage', at: [0, -104] },
      shell: { parent: 'medal', at: [0, 16] },
      finRight: { parent: 'medal', at: [74, 6], scale: 0.62 },
      finLeft: { parent: 'medal', at: [-74, 6], scale: [-0.62, 0.62] },
      lvNumber: { parent: 'medal' },
      ...ribbonBones({ at: [0, 42], scale: 0.82 }),
      ...stars.bones,
      ...glints.bones,
    },
    slots: {
      beams: { draw: beams('win'), additive: true, detail: 0.4 },
      halo: { draw: halo('start'), detail: 0.2 },
      water: { draw: water },
      ring: { draw: ring('#FFF1B8'), alpha: 0 },
      ...Object.fromEntries(
        FINS.map((each) => [each, { draw: (ctx) => finFan(ctx, [130, 176, 206, 212, 198, 166, 120]) }]),
      ),
      shell: { draw: (ctx) => scallop(ctx, 150) },
      ...stars.slots,
      medal: { draw: medal },
      lvNumber: { box: [-60, -34, 60, 34] },
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('win') }])),
      band: { bone: 'banner', draw: band('win') },
      ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy('等级提升'[i], 'gold', 116) }])),
      ...glints.slots,
    },
    animations: {
      levelUp: {
        length: 3.4,
        events: { thing_span: 1.15, thing_out: 2.6 },
        moves: [
          {
            beams: { turn: (time) => time * 14, alpha: [0, 0, 0.3, 1, 2.8, 1, 3.2, 0], size: [0, 0.2, 0.5, 1, 'out'] },
          },
          { halo: { alpha: [0, 0, 0.2, 1, 2.9, 1, 3.2, 0], size: [0, 0.3, 0.4, 1.1, 0.6, 1] } },
          // The medal falls out of the light, turning on its upright axis.
          {
            medal: {
              y: [0, -260, 0.3, 14, 'in', 0.42, -8, 0.54, 0, 2.85, 0, 3.2, -60],
              // The cosine imitates a coin seen from the side as it spins. At 0 the angle is 4.62,
              // nearly edge on, so the floor of 0.12 applies; the face is full near 0.13, edge on
              // again near 0.28, and full at 0.42. There the angle is zero and the width exactly
              // 1, so the switch to a constant does not jump. The floor keeps the medal from
              // vanishing at the edges.
              wide: (time) => (time < 0.42 ? Math.max(0.12, Math.abs(Math.cos((0.42 - time) * 11))) : 1),
              size: [0, 0.5, 0.3, 1.12, 0.42, 0.95, 0.54, 1],
            },
          },
          { shell: { size: [0.3, 0.2, 0.5, 1.14, 0.66, 0.97, 0.78, 1], turn: sine(1.5, 3.4) } },
          FINS.map((each) => ({
            [each]: { turn: [0.3, 80, 0.54, -14, 0.7, 6, 0.86, 0, 2.8, 0, 3.1, 70], wide: [0.3, 0, 0.54, 1.1, 0.8, 1] },
          })),
          later(0.3, [
            ripple('ring', 1.7, 0.5),
            burst(stars.names, { speed: 2100, weight: 900, calm: 0.25, life: 1.1, size: 0.6 }),
          ]),
          later(0.34, popIn('lvNumber', 0.45)),
          later(0.45, arrive),
          {
            water: {
              high: [1.05, 0, 1.2, 1.12, 1.32, 0.96, 1.42, 1, 2.62, 1, 2.8, 0, 'in'],
              wide: [1.05, 0.3, 1.25, 1],
            },
          },
          inTurn(glints.names, 0.3, (each) => later(0.9, twinkle(each))),
          inTurn(LETTERS, 0.04, (each) => later(2.8, popOut(each, 0.28))),
          later(2.95, { banner: { wide: [0, 1, 0.08, 1.06, 0.26, 0, 'in'] } }),
          later(2.9, popOut('medal', 0.4)),
        ],
      },
    },
  },
};
