// A box with a bow that can't keep its secret: it stands in `idle` and `open`, drops in, and bursts. Its foot is at 0, 0.
import { blow, hop, later, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { boxBeam, boxBody, boxLid, boxMouth } from '../../art/draws/boxes.mjs';

const LOOP = 4;
const LANDS = 0.34;
/** After so many seconds of `burst`. */
export const BURSTS = 0.95;

/** Its lid is held open a little: what shines in it wants out. */
const OPEN = { lid: { x: 62, y: -34, turn: 34 }, beam: { alpha: 1 }, mouth: { alpha: 1 } };
const openLid = (from) => ({
  lid: {
    x: [from, 0, from + 0.2, 30, from + 0.5, 62],
    y: [from, 0, from + 0.2, -150, 'out', from + 0.5, -34, 'in', from + 0.62, -44, from + 0.74, -34],
    turn: [from, 0, from + 0.5, 394, from + 0.51, 34, 'hold'],
  },
});

export const surprise = (tone) => ({
  light: '#FFFBE4',
  box: [-110, -170, 110, 10],
  bones: {
    box: {},
    beam: { parent: 'box', at: [0, -100] },
    lid: { parent: 'box', at: [0, -92] },
  },
  slots: {
    mouth: { bone: 'box', draw: boxMouth(tone), alpha: 0 },
    beam: { draw: boxBeam, detail: 0.4, alpha: 0 },
    box: { draw: boxBody(tone) },
    lid: { draw: boxLid(tone) },
  },
  animations: {
    idle: {
      length: LOOP,
      times: 0,
      moves: [0.3, 2.3].map((start) =>
        later(start, [
          hop('box', 26, 0.7),
          { lid: { y: [0.1, 0, 0.36, -14, 0.5, 0, 'in'], turn: [0.14, 0, 0.34, 5, 0.52, 0] } },
        ]),
      ),
    },
    open: {
      length: LOOP,
      times: 0,
      moves: [
        OPEN,
        { lid: { y: sine(3, 2), turn: sine(2, 2, 0.2) }, beam: { wide: (time) => 1 + sine(0.06, 2)(time) } },
      ],
    },
    span: {
      length: 1,
      over: 'idle',
      moves: [{ box: { y: [0, -420, LANDS, 0, 'in'] } }, later(LANDS, squash('box', 0.24, 0.28, 0.14))],
    },
    // It lands, is knocked at from inside, swells, and its lid flies.
    burst: {
      length: 1.9,
      over: 'open',
      moves: [
        { box: { y: [0, -420, LANDS, 0, 'in'] } },
        later(LANDS, squash('box', 0.24, 0.28, 0.12)),
        {
          box: {
            turn: (time) => (time > 0.5 && time < BURSTS ? 5 * Math.sin((time - 0.5) * 42) : 0),
            high: [0.74, 1, 0.88, 0.76, BURSTS, 1.22, BURSTS + 0.14, 0.93, BURSTS + 0.3, 1],
            wide: [0.74, 1, 0.88, 1.15, BURSTS, 0.9, BURSTS + 0.14, 1.05, BURSTS + 0.3, 1],
          },
          mouth: { alpha: [0, -1, BURSTS, -1, BURSTS + 0.01, 0, 'hold'] },
          beam: {
            alpha: [0, -1, BURSTS, -1, BURSTS + 0.06, 0],
            high: [BURSTS, 0.1, BURSTS + 0.2, 1.3, BURSTS + 0.4, 1],
          },
        },
        // Until it bursts the lid lies where it belongs.
        { lid: { x: -62, y: 34, turn: -34 } },
        openLid(BURSTS),
        later(BURSTS, { box: { y: blow(7, 0.13, 0.1) } }),
      ],
    },
  },
});
