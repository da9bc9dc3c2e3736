// The chests of the festivals' jackpots: how one opens tells what share it holds.
import { blow, burst, crowd, flashing, later, popIn, ripple } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { rays } from '../art/base/solid.mjs';
import { boxBeam, boxBody, boxLid, boxMouth } from '../art/draws/boxes.mjs';
import { icon } from '../art/icons/icons.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';

/**
 * The position in this list is the frame of the word slot and the first argument of opening.
 * Reordering it changes what each animation announces.
 */
const WORDS = ['独享奖池30%', '独享奖池10%', '独享奖池5%', '能量大奖', '能量奖励'];
/**
 * Opening takes 8 + 6 * strength of these. The strongest, 3, needs exactly 26, so a greater
 * strength would throw no more coins. For 0.6 the sum is 11.6, and slice cuts it to 11.
 */
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
const sparks = crowd('spark', 12, { parent: 'stage', draw: star('#FFE38A') });
/**
 * Enlarges the box bone with its children, the lid and the beam. Gem, word, coins and sparks hang
 * from the stage and keep their own size, so a change here needs their places checked too.
 */
const TWICE = 1.9;

/** The dearer the share, the longer it fights to get out. */
const opening = (word, strength) => {
  // The moment the lid flies; the length, the event and the later tracks all follow it. Strength 3
  // opens at 1.75 seconds and ends at 3.75, strength 0.6 at 0.91 and 2.91. It must stay above
  // 0.68, since the second squash starts 0.18 before it and the landing bounce ends at 0.5.
  const open = 0.7 + 0.35 * strength;
  return {
    length: open + 2,
    events: { open },
    moves: [
      {
        box: {
          alpha: [0, 0, 0.04, 1],
          y: [0, -300, 0.26, 12, 'in', 0.34, 0],
          // The shaking begins once the box has landed and stops as it crouches for the opening.
          // It swells with time: for strength 3 the swing is 9 degrees times time / open, about
          // 7.7 at 1.5 seconds. Sin of time * 40 makes some six swings a second.
          turn: (time) => (time > 0.34 && time < open - 0.18 ? 3 * strength * Math.sin(time * 40) * (time / open) : 0),
          high: [
            0.26,
            1,
            0.32,
            0.82,
            0.42,
            1.05,
            0.5,
            1,
            open - 0.18,
            1,
            open - 0.04,
            0.74,
            open + 0.08,
            1.2,
            open + 0.3,
            1,
          ],
          wide: [open - 0.18, 1, open - 0.04, 1.18, open + 0.08, 0.9, open + 0.3, 1],
        },
        lid: {
          y: [open, 0, open + 0.5, -520, 'out'],
          x: [open, 0, open + 0.5, 150],
          turn: [open, 0, open + 0.5, 420],
          alpha: [open + 0.3, 1, open + 0.5, 0],
        },
        mouth: { alpha: [open, 0, open + 0.02, 1] },
      },
      later(open, [
        { beam: { alpha: [0, 0, 0.06, 1], high: [0, 0.1, 0.22, 1.15, 0.4, 1] } },
        {
          beams: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 0.6 + 0.3 * strength, 'out'], turn: (time) => time * 20 },
        },
        ripple('ring', 1 + strength, 0.6),
        { stage: { y: blow(5 + 4 * strength, 0.13, 0.1) } },
        burst(coins.names.slice(0, 8 + 6 * strength), {
          from: [0, 0],
          towards: -90,
          spread: 100,
          speed: 1700 + 300 * strength,
          weight: 2200,
          calm: 0.28,
          life: 1.4,
          flips: 1.5,
        }),
        burst(sparks.names, { from: [0, -20], spread: 200, speed: 1500, weight: 500, calm: 0.2, life: 1, size: 0.8 }),
        {
          gem: {
            alpha: [0, 0, 0.02, 1],
            y: [0, 60, 0.26, -150, 'out', 0.44, -116],
            size: [0, 0.2, 0.3, 1.9, 0.5, 1.6],
          },
        },
        { word: { frame: word } },
        later(0.28, popIn('word')),
        later(0.8, flashing(['word'], 1, 0.3)),
      ]),
    ],
  };
};

/**
 * The tone colours body, mouth and lid, while everything else is alike in all chests. The mouth
 * has no bone of its own but rides on the box, and it appears only when the lid leaves. The slots
 * with alpha 0 wait for their tracks in opening to show them, so an added animation must raise
 * them itself.
 */
const chest = (tone) => ({
  light: '#FFFBE4',
  box: [-420, -340, 420, 260],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -60], scale: 1.3 },
    ring: { parent: 'stage' },
    box: { parent: 'stage', at: [0, 150], scale: TWICE },
    lid: { parent: 'box', at: [0, -92] },
    beam: { parent: 'box', at: [0, -100] },
    gem: { parent: 'stage', at: [0, -40] },
    word: { parent: 'stage', at: [0, 196] },
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 380, '#FFC84A', { count: 14 }), detail: 0.4, alpha: 0 },
    mouth: { bone: 'box', draw: boxMouth(tone), alpha: 0 },
    beam: { draw: boxBeam, detail: 0.4, alpha: 0 },
    box: { draw: boxBody(tone), alpha: 0 },
    lid: { draw: boxLid(tone) },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
    ...coins.slots,
    gem: { draw: (ctx) => icon(ctx, '能量', 0, 0, 110), alpha: 0 },
    ...sparks.slots,
    word: { draw: (ctx, frame) => heavy(WORDS[frame], 'gold', 70)(ctx), frames: WORDS.length, alpha: 0 },
  },
  animations: {
    baoxiang_huang_30: opening(0, 3),
    baoxiang_huang_10: opening(1, 2),
    baoxiang_huang_5: opening(2, 1.5),
    baoxiang_zi: opening(3, 1),
    baoxiang_bai: opening(4, 0.6),
  },
});

/**
 * The four chests differ only in tone. Each offers the same five animations, so a share added to
 * WORDS also needs its opening in chest.
 */
export const armatures = {
  zhounian_baoxiang: chest(tones.red),
  shiqi_baoxiang: chest(tones.leaf),
  tiangong_baoxiang: chest(tones.teal),
  gq_jujiang: chest(tones.violet),
};
