import { inBrowser } from './_browser';
import { lines, live } from './_lines';
import type { RoomTimes } from './_room';

const WARM = 10;
const ROUNDS = 15;
const BEAM = 20;

/** Four seats firing at full rate into sixty fish; the same with a beam, and while a great boss falls. */
export const bench = (): Promise<Record<string, string | number>> =>
  inBrowser(['room'], async ([tab]) => {
    const play = (seconds: number): Promise<RoomTimes[]> => live(tab, seconds);
    await play(WARM);
    const calm = await play(ROUNDS);
    const touch = await tab.evaluate<number>('touch()');
    // Its art comes with the first shots; later its fish may have been caught.
    for (let tries = 0; !(await tab.evaluate<boolean>('beam()')); tries++) {
      if (tries === BEAM) throw new Error('There is no beam');
      await play(1);
      await tab.waitForTimeout(500);
    }
    const beam: RoomTimes[] = [];
    for (let second = 0; second < BEAM; second++) {
      beam.push(...(await play(1)));
      await tab.evaluate('beam()');
    }
    await tab.evaluate('calm()');
    // The first time brings its art.
    for (const rounds of [ROUNDS, 0]) {
      await tab.evaluate('boss()');
      await tab.waitForTimeout(2000);
      await play(rounds);
    }
    const show = await play(ROUNDS);
    return {
      ...lines('room', calm),
      'room/touch': `${touch} frames`,
      ...lines('beam', beam),
      ...lines('boss', show),
    };
  });
