// What rises behind the plates at the end of the games: their wheels, shells and chests, drawn small.
import { placed } from '../base/solid.mjs';
import { pictures as compass, helm as steering } from './compass.mjs';
import { pictures as rings } from './lucky3Z.mjs';
import { pictures as shells } from './luckyBox.mjs';
import { rim, pictures as wheel } from './wheel.mjs';

/** A picture around 0, 0. */
const centre = (ctx, { size: [wide, high], draw }, scale) => {
  placed(ctx, 0, 0, 0, scale, () => placed(ctx, -wide / 2, -high / 2, 0, 1, () => draw(ctx)));
};

const WHEEL = 0.72;
export const hoop = (kind) => (ctx) => placed(ctx, 0, 0, 0, WHEEL, () => rim(kind, true)(ctx));
export const dial = (kind) => (ctx) => {
  centre(ctx, wheel.luckyW_out, WHEEL);
  centre(ctx, kind === 'golden' ? wheel.luckyW_in1 : wheel.luckyW_in2, WHEEL);
};

/** The ship's compass in a steering wheel, and the three rings in theirs. */
export const compasses = (ctx, frame) => {
  if (frame) {
    for (const own of ['frame', 'pan3', 'pan2', 'pan1']) centre(ctx, rings[`lucky3Z_${own}`], 0.57);
    return;
  }
  placed(ctx, 0, 0, 0, 1.06, () => steering(ctx, 1));
  centre(ctx, compass.luckyZZ_wheel2, 0.46);
};

/** Open, then shut. */
export const shell = (ctx, frame) => centre(ctx, frame ? shells.luckyBox_lid : shells.luckyBox_open, 3.1);
