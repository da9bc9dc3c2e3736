// Words on a ribbon for the top of a window: they are slammed on in "span" and take turns to hop in "idle".
import { blow, flashing, hop, inTurn, later, sine, slam, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { heavy } from './letters.mjs';
import { band, crest, GLINTS, glintsOn, TAILS, tail } from './ribbons.mjs';

/**
 * Tails hang at this distance from the middle, x = 292 and x = -292; the left one is the same
 * drawing, mirrored by its scale of -1.
 */
const HALF = 292;
const STEP = 126;

/** `look` is one of the ribbons', `sign` the icon on its shell. */
export function windowTitle(text, look = 'win', sign = '') {
  // These names tie bone, slot and moves of a letter together, so all three must be built from
  // this one list.
  const letters = Array.from(text, (_, i) => `word${i + 1}`);
  const glints = glintsOn('banner', GLINTS);
  // It falls between two letters when their number is even. Four letters give 1.5: they stand at x
  // = -189, -63, 63 and 189, the outer ones at y = 2.35 and the inner ones at -6.85, so the row
  // bends down and tilts outwards with the ribbon.
  const middle = (letters.length - 1) / 2;
  // Lengths of the clips are fixed while letters start in turn. In "span" the fourth begins at 0.2
  // + 3 * 0.09 = 0.47 and strikes at 0.65 of 1.2, which is when the banner jolts; longer texts use
  // up this reserve.
  return {
    light: '#FFFFFF',
    box: [-370, -150, 370, 90],
    bones: {
      banner: {},
      crest: { parent: 'banner', at: [0, -56] },
      tailRight: { parent: 'banner', at: [HALF, 18], loose: 0.2 },
      tailLeft: { parent: 'banner', at: [-HALF, 18], scale: [-1, 1], loose: 0.2 },
      ...Object.fromEntries(
        letters.map((name, i) => [
          name,
          { parent: 'banner', at: [(i - middle) * STEP, -8 + (i - middle) ** 2 * 4.6], turn: (i - middle) * 2.4 },
        ]),
      ),
      ...glints.bones,
    },
    slots: {
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail(look) }])),
      crest: { draw: crest(look, sign) },
      banner: { draw: band(look) },
      ...Object.fromEntries(letters.map((each, i) => [each, { draw: heavy(text[i]) }])),
      ...glints.slots,
    },
    animations: {
      idle: {
        length: 4,
        times: 0,
        moves: [
          { banner: { y: sine(4, 4) }, crest: { turn: sine(2.5, 2), y: sine(3, 2, 0.2) } },
          TAILS.map((each) => ({ [each]: { turn: sine(5, 2, 0.15) } })),
          inTurn(letters, 0.16, (each) => later(0.5, [hop(each, 22, 0.5), flashing([each], 0.5, 0.4)])),
          inTurn(glints.names, 0.5, (each) => later(1.6, twinkle(each, { size: 0.6, time: 0.45 }))),
        ],
      },
      span: {
        length: 1.2,
        over: 'idle',
        moves: [
          { banner: { wide: [0, 0, 0.14, 1.1, 0.24, 0.97, 0.34, 1], high: [0, 0.6, 0.1, 0.9, 0.2, 1.08, 0.34, 1] } },
          TAILS.map((each) => ({ [each]: { turn: [0, -70, 0.12, -50, 0.3, 14, 0.44, -5, 0.6, 0] } })),
          later(0.1, { crest: { y: [0, 100, 0.2, -18, 0.34, 6, 0.46, 0] } }),
          inTurn(letters, 0.09, (each) =>
            later(0.2, [slam(each, 0.18), later(0.18, { banner: { y: blow(8, 0.18, 0.07) } })]),
          ),
        ],
      },
    },
  };
}
