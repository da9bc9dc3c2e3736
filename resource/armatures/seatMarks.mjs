// What plays at a player's seat: a rate beyond his own guns, the fire of a bonus card, the month card at work, a card that is held.
import { crowd, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { glow, radial } from '../art/base/light.mjs';
import { fillShape, pen } from '../art/base/solid.mjs';
import { ring, star } from './parts/lights.mjs';

// ── The rate's plate, 124 by 42 ──────────────────────────────────────────────

const sparks = crowd('spark', 8, { parent: 'stage', draw: star('#FFE38A') });
/**
 * The shine ends at alpha 0 exactly at the length of 1.6, so nothing is left standing after a
 * single play. The sparks step 53 along the plate's 124 and wrap round, giving -62, -9, 44, -27
 * and so on, by turns at the upper and the lower edge.
 */
const pbxz = {
  box: [-70, -30, 70, 30],
  bones: { stage: {}, shine: { parent: 'stage' }, ...sparks.bones },
  slots: {
    shine: {
      draw(ctx) {
        // Flattens the round glow to an ellipse 110 by about 46, to suit the low, wide plate.
        ctx.scale(1, 0.42);
        glow(ctx, 0, 0, 110, '#FFC23A', 1, 'source-over');
      },
      detail: 0.3,
      alpha: 0,
      additive: true,
    },
    ...sparks.slots,
  },
  animations: {
    idle_02: {
      length: 1.6,
      moves: [
        { shine: { alpha: [0, 0, 0.16, 1, 0.5, 0.45, 0.8, 0.8, 1.6, 0], wide: [0, 0.6, 0.2, 1.15, 0.6, 1] } },
        inTurn(sparks.names, 0.1, (each, i) => [
          later(0.1, twinkle(each, { size: 0.5, time: 0.45 })),
          { [each]: { x: ((i * 53) % 124) - 62, y: i % 2 ? 18 : -18 } },
        ]),
      ],
    },
  },
};

// ── Fire under the turret ────────────────────────────────────────────────────

const tongue = (ctx) => {
  // The foot stands at 0 0 and the tip at -112, so stretching `high` lets the flame grow upwards
  // while its foot stays put.
  const outer = pen(
    'M0 0C-30 -6 -30 -44 -12 -66C-10 -52 -4 -50 0 -58C2 -78 -2 -92 8 -112C12 -84 34 -66 28 -34C26 -12 16 -2 0 0Z',
  );
  // The last stop is fully transparent, so the flame thins out towards its edge and has no hard
  // outline.
  fillShape(
    ctx,
    outer,
    radial(ctx, 0, -22, 4, 96, [
      [0, '#FFF6C0'],
      [0.3, '#FFC23A'],
      [0.62, 'rgba(255,104,20,.9)'],
      [1, 'rgba(214,30,10,0)'],
    ]),
  );
};
/**
 * Name and place of each tongue, from which bones, slots and moves are all made. The further out,
 * the smaller: the middle one has a scale of 1.05, those at 84 about 0.71.
 */
const TONGUES = [-84, -58, -30, 0, 30, 58, 84].map((x, i) => [`tongue${i + 1}`, x]);
/**
 * An ember's height is held at -50 by `Math.max` while its time is below 0, then climbs 130 a
 * second, about 44 within its twinkle of 0.34.
 */
const embers = crowd('ember', 8, { parent: 'stage', draw: star('#FFB23A') });
const fire = {
  box: [-170, -180, 170, 30],
  bones: {
    stage: { scale: 1.6 },
    bed: { parent: 'stage', at: [0, -8] },
    ...Object.fromEntries(
      TONGUES.map(([name, x]) => [
        name,
        { parent: 'stage', at: [x, 6 - Math.abs(x) * 0.1], scale: 1.05 - Math.abs(x) * 0.004 },
      ]),
    ),
    ...embers.bones,
  },
  slots: {
    bed: {
      draw(ctx) {
        ctx.scale(1, 0.5);
        glow(ctx, 0, 0, 130, '#FF7A1E', 0.9, 'source-over');
      },
      detail: 0.25,
    },
    ...Object.fromEntries(TONGUES.map(([name]) => [name, { draw: tongue, detail: 0.8 }])),
    ...embers.slots,
  },
  animations: {
    fire1: {
      length: 1.2,
      times: 0,
      moves: [
        TONGUES.map(([name], i) => ({
          [name]: {
            // Periods of 0.4 and 0.3 here and 0.6 for the turn all fit whole into the length of
            // 1.2, so the loop closes without a jump. The third argument differs from tongue to
            // tongue, which keeps them from flickering in step.
            high: (time) => 1 + sine(0.2, 0.4, i * 0.37)(time) + sine(0.1, 0.3, i * 0.21)(time),
            // The same swing as the larger one above, taken away instead of added: a flame gets
            // thinner as it stretches.
            wide: (time) => 1 - sine(0.1, 0.4, i * 0.37)(time),
            turn: sine(7, 0.6, i * 0.29),
          },
        })),
        { bed: { alpha: (time) => 0.85 + sine(0.15, 0.4)(time) } },
        inTurn(embers.names, 0.14, (each, i) => [
          twinkle(each, { size: 0.4, time: 0.34 }),
          { [each]: { x: ((i * 67) % 180) - 90, y: (time) => -50 - 130 * Math.max(0, time) } },
        ]),
      ],
    },
  },
};

// ── The month card, 42 wide ──────────────────────────────────────────────────

const glints = crowd('glint', 3, { parent: 'stage', draw: star('#FFF1B8') });
/**
 * The halo swings between 0.2 and 0.9 once in the loop of 1.8, so end and start meet. The three
 * glints take 0.5 each, one after another, and are done by 1.5.
 */
const card = {
  box: [-26, -26, 26, 26],
  bones: { stage: {}, halo: { parent: 'stage' }, ring: { parent: 'stage' }, ...glints.bones },
  slots: {
    halo: { draw: (ctx) => glow(ctx, 0, 0, 40, '#FFC23A', 0.9, 'source-over'), detail: 0.4, additive: true },
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...glints.slots,
  },
  animations: {
    liuguang: {
      length: 1.8,
      times: 0,
      moves: [
        { halo: { alpha: (time) => 0.55 + sine(0.35, 1.8)(time) } },
        ripple('ring', 0.34, 0.9),
        inTurn(glints.names, 0.5, (each, i) => [
          twinkle(each, { size: 0.4, time: 0.5 }),
          { [each]: { x: [-16, 17, 2][i], y: [-13, -4, 17][i] } },
        ]),
      ],
    },
  },
};

// ── A card that is held: lights run round it until the ring closes ────────────

const held = crowd('light', 10, { parent: 'stage', draw: star('#8CF0FF') });
/**
 * How long the ring takes to close. The lights share this time, 0.06 apart for ten of them, so the
 * last one starts at 0.54, just before the ring is shut.
 */
const HOLD = 0.6;
/**
 * The ring shrinks from 0.4 to 0.25 until HOLD, then springs out to 0.36 while it fades within the
 * last 0.3. The length and the ring's tracks are reckoned from HOLD, so changing it keeps them
 * together.
 */
const longTouch = {
  box: [-70, -70, 70, 70],
  bones: { stage: {}, ring: { parent: 'stage' }, ...held.bones },
  slots: { ring: { draw: ring('#8CF0FF'), detail: 0.4, alpha: 0, additive: true }, ...held.slots },
  animations: {
    longtouch: {
      length: HOLD + 0.3,
      moves: [
        { ring: { alpha: [0, 0, 0.1, 0.8, HOLD, 1, HOLD + 0.3, 0], size: [0, 0.4, HOLD, 0.25, HOLD + 0.3, 0.36] } },
        held.names.map((each, i) => {
          // Sine for x and minus cosine for y put the first light at the top, [0, -50], and lead
          // the others round clockwise, 36 degrees apart.
          const angle = (i / held.names.length) * Math.PI * 2;
          return { [each]: { x: 50 * Math.sin(angle), y: -50 * Math.cos(angle) } };
        }),
        inTurn(held.names, HOLD / held.names.length, (each) => twinkle(each, { size: 0.45, time: 0.4 })),
      ],
    },
  },
};

export const armatures = {
  eff_long_touch: longTouch,
  fishing: { several: { pbxz } },
  zq_gunbgFire: fire,
  ef_yklg: { several: { eff_ravqH5_ykicon: card } },
};
