import { isStanding, kindsOf } from '../../server/room/kinds';
import { loadTables } from '../../src/config/tables';
import { Player, startGame, stopGame, tellServer } from '../../test/journey/browser';
import { heapOf } from './_heap';
import { COUNT_DECODED, decodedOf, keepNoAnswers, processOf } from './_process';

/** An evening of twenty minutes: `ROUNDS=12 npm run bench memory`. */
const { ROUNDS = '3' } = process.env;
const ROOMS = [4, 6, 7, 5001];
const WINDOWS = ['openShop', 'openBag', 'openEquip(0)', 'openEmailView', 'openYgsl', 'openHsdsl', 'openActivityCenter'];
const SHOWS = [0, 1, 2, 6, 12, 14];
/** Away from the keys at the edges. */
const WATER = [300, 150] as const;
const SMALL = { width: 812, height: 375 };

const show = async (player: Player, name: string): Promise<void> => {
  await player.page.evaluate(`CONFIG.${name}${name.includes('(') ? '' : '()'}`);
  await player.page.waitForTimeout(1000);
  await player.clear(1);
};

/** By the back key: a boss that falls may hide the way out for a while. */
const leave = async (player: Player): Promise<void> => {
  for (let tries = 0; tries < 10; tries++) {
    await player.clear(1);
    await player.page.evaluate('history.back()');
    await player.page.waitForTimeout(1000);
    const yes = await player.find('okBtn');
    if (!yes) continue;
    await player.page.mouse.click(yes.x, yes.y, { delay: 40 });
    await player.see('start_btn');
    return;
  }
  throw new Error('There is no way out of the pond');
};

/** Goes into a pond, meets one of its bosses and fells him, beside all kinds of shows. */
const hunt = async (player: Player, id: string, room: number, round: number): Promise<number> => {
  const { page } = player;
  await page.evaluate(`CONFIG.gotoRoom(${room}, ${room > 3000}, true)`);
  await player.see('shrinkBtn', undefined, 90_000);
  await page.waitForTimeout(3000);
  await player.clear(1);
  const before = await decodedOf(player);
  const bosses = kindsOf(room).filter(isStanding);
  const boss = bosses[round % bosses.length];
  if (boss) tellServer(`鱼 ${id} ${boss.id}`);
  await page.mouse.move(...WATER);
  await page.mouse.down();
  for (const effect of SHOWS) {
    tellServer(`必中 ${id} ${effect}`);
    await page.waitForTimeout(1000);
  }
  if (boss) tellServer(`必中 ${id} 0 ${boss.id}`);
  await page.waitForTimeout(3000);
  await page.mouse.up();
  const after = await decodedOf(player);
  await leave(player);
  return Math.max(before, after);
};

/** An evening of ponds, bosses and windows: what the page keeps of it in memory, beside pictures that wait to be drawn. */
export const bench = async (): Promise<Record<string, string | number>> => {
  await loadTables();
  await startGame();
  const player = await Player.open('/', SMALL);
  await player.page.addInitScript(COUNT_DECODED);
  await player.page.reload();
  await keepNoAnswers(player);
  await player.tap('tyBtn');
  await player.tap('btnNickLogin');
  await player.type('login_user', 'rich');
  await player.type('login_pwd', 'rich1234');
  await player.tap('btnStart');
  await player.see('start_btn');
  await player.clear(7);
  const [id = ''] = /\d+/.exec((await player.see('user_id')).text) ?? [];
  const pictures = new Map<number, number>();
  const held: number[] = [];
  for (let round = 0; round < Number(ROUNDS); round++) {
    for (const room of ROOMS) {
      const most = await hunt(player, id, room, round);
      pictures.set(room, Math.max(most, pictures.get(room) ?? 0));
    }
    for (const name of WINDOWS) await show(player, name);
    // It cleans up first.
    await heapOf(player);
    held.push((await processOf(player)) - (await decodedOf(player)));
  }
  await stopGame();
  for (const error of new Set(player.errors)) console.log(error);
  const [room, most] = [...pictures].reduce((a, b) => (b[1] > a[1] ? b : a));
  return {
    'memory/pictures': `${most.toFixed(0)} MB in room ${room}`,
    'memory/page': `${held.map((size) => size.toFixed(0)).join(', ')} MB after each round`,
  };
};
