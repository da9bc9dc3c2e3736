import { Player, startGame, stopGame } from '../../test/journey/browser';
import { heapOf } from './_heap';

const TRIPS = 10;
/** What nobody uses any more is dropped within this time. */
const SETTLING = 120_000;

/** From the touch itself, since the button's living picture keeps a careful finger waiting. */
const into = async (player: Player): Promise<number> => {
  const touched = player.page.evaluate(
    () =>
      new Promise<number>((done) =>
        addEventListener('pointerdown', () => done(Date.now()), { once: true, capture: true }),
      ),
  );
  await player.tap('start_btn');
  await player.see('shrinkBtn');
  return Date.now() - (await touched);
};

/** The way between hall and room, again and again. */
export const bench = async (): Promise<Record<string, string | number>> => {
  await startGame();
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.toHall();
  await player.page.reload();
  await player.tap('btnLogin');
  const cold = await into(player);
  const warm: number[] = [];
  let heap = 0;
  for (let trip = 0; trip < TRIPS; trip++) {
    await player.leavePond();
    await player.see('start_btn');
    if (trip === 1) heap = await heapOf(player);
    warm.push(await into(player));
  }
  await player.leavePond();
  await player.see('start_btn');
  await player.page.waitForTimeout(SETTLING);
  const growth = (await heapOf(player)) / heap - 1;
  await stopGame();
  return {
    cold: `${(cold / 1000).toFixed(2)} s`,
    warm: `${(warm.sort((a, b) => a - b)[TRIPS >> 1] / 1000).toFixed(2)} s`,
    heap: `${heap.toFixed(1)} MB, ${(growth * 100).toFixed(1)} % more after ${TRIPS} trips`,
  };
};
