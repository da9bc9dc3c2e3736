/*
 * Builds the tweens by which a caught fish dies or a bomb swells. dying picks a recipe by kind and
 * returns its tween unfinished at the end, so the caller can append what follows, such as removal.
 * Some recipes also change the body at once, while the tween is still being built.
 */
import { FishDeadType } from '../../config/enums/pond';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { sized, type Tween, tween } from '../../engine/tween';
import type { FishBody } from './FishBody';

type Dying = (move: Tween<FishBody>, body: FishBody) => Tween<FishBody>;

const FASTER = 25;

/** How a caught fish dies. */
const DEATHS: Record<FishDeadType, Dying> = {
  [FishDeadType.RotationAndScale]: (move, { angle }) =>
    move
      .to(sized(1.8), 200)
      .to({ angle: angle + 360 }, 800)
      .to({ alpha: 0 }, 200),
  [FishDeadType.SpeedAndScale]: (move, body) => {
    body.run(FASTER);
    return move.to(sized(1.5), 200).wait(1000).to({ alpha: 0 }, 200);
  },
  [FishDeadType.Speed]: (move, body) => {
    body.run(FASTER);
    return move.wait(1000).to({ alpha: 0 }, 200);
  },
  // Adds no step, so whatever the caller appends comes first.
  [FishDeadType.DeadAtOnce]: (move) => move,
  [FishDeadType.N_1]: (move, body) => {
    body.run(FASTER);
    body.scale.set(1.3);
    // After 500 ms come six shakes of 100 ms, then 1200 ms of shrinking: 2300 ms in all.
    const shaken = [1.2, 1.3, 1.2, 1.3, 1.2, 1.3].reduce((steps, scale) => steps.to(sized(scale), 100), move.wait(500));
    return shaken.to({ ...sized(0.2), alpha: 0, angle: body.angle - 360 }, 1200);
  },
  [FishDeadType.N_2]: (move, body) => {
    let { angle } = body;
    let alpha = 1;
    for (let step = 1; step <= 9; step++) {
      angle -= step <= 3 ? 120 : 150;
      // Four steps of 0.125 bring alpha from 1 to 0.5, and two of 0.25 bring it to 0 at the ninth
      // step, after 9 × 180 = 1620 ms.
      if (step > 3) alpha -= step <= 7 ? 0.125 : 0.25;
      move.wait(180).set({ angle, alpha });
    }
    return move;
  },
  [FishDeadType.Alpha]: (move) => move.to({ alpha: 0 }, 416),
};
/** A bonus game lets go of it. */
const released: Dying = (move, body) => {
  for (let pulse = 1; pulse <= 13; pulse++) move.to(sized(pulse % 2 ? 1.3 : 1.2), 200);
  return move.to({ ...sized(0.2), angle: body.angle + 1000, x: 0, y: 0 }, 4000).to({ ...sized(0), alpha: 0 }, 200);
};

/** The chain of a death; what comes after it is added by who asked. */
export const dying = (body: FishBody, kind: FishDeadType | undefined, held: boolean): Tween<FishBody> => {
  // A held fish is released whatever its kind; without a kind it just fades.
  const death = held ? released : DEATHS[kind ?? FishDeadType.Alpha];
  return death(tween(body), body);
};

const SWELL = [1.3, 1.2, 1.3, 1.2, 1.3, 1.2, 1.3, 1.2, 1.3];
const RUSH = [5, 10, 15, 20, 25, 30, 25];
/** A bomb swells until it goes off. */
export const swelling = (body: FishBody): Tween<FishBody> => {
  body.filters = FilterEnmu.getFilter(FilterEnmu.FISH_TYPE_1) ?? [];
  const move = tween(body);
  [body.scaleX + 0.3, ...SWELL].forEach((scale, i) => {
    move.to(sized(scale), 100);
    // RUSH is shorter than the list of scales, so the last three keep the speed of 25.
    if (RUSH[i]) move.call(body.run, body, RUSH[i]);
  });
  return move.to({ ...sized(2), alpha: 0 }, 100);
};
