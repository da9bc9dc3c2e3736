/*
 * Plays one seat in a real browser beside three guests and watches for errors, a wrong purse and a
 * growing heap. Rounds and pauses alternate: the player shoots for about a minute while random
 * orders go to the server, then the purse on the page is compared with the server's count and the
 * heap is read. ROOM decides the gun, and through it the cost of a shot that the guests are given.
 */
import { Gun_Table } from '../../src/config/data/Gun_Table';
import { RoomType_Table } from '../../src/config/data/RoomType_Table';
import { countedOf, hostOf, Player, startGame, stopGame, tellServer } from '../../test/journey/browser';
import { sitDown } from './_guest';
import { heapOf } from './_heap';

/** Half an evening: `MINUTES=30 npm run bench play`. */
const { MINUTES = '3', ROOM = '4' } = process.env;
const ROUND = 60_000;
/** What a show still holds back is paid within twenty seconds. */
const QUIET = 21_000;
const GOLD = 10_001;
const PURSE = 9e12;
const CARDS = [40_001, 40_002, 40_004, 40_005];
const BUTTONS = ['frozen_skill', 'lock_skill', 'roomSkillRage_0', 'cloneBtn'];
const SHOWS = [0, 1, 2, 6, 12, 14];

/**
 * The upper end is left out: roll(300, 680) gives whole numbers from 300 to 979, and roll(0, 3) is
 * 0 one time in three.
 */
const roll = (from: number, sides: number): number => from + Math.floor(Math.random() * sides);
const [lowest] = RoomType_Table.find(({ id }) => id === Number(ROOM))?.gunInterval ?? [1];
const cost = Gun_Table.find(({ id }) => id === lowest)?.bulletNum;

/** A rich player, and what he needs for this pond. */
const equip = async (id: number): Promise<void> => {
  tellServer(`等级 ${id} ${lowest} 5`);
  await countedOf(id, GOLD);
  tellServer(`给 ${id} ${GOLD} ${PURSE}`);
  for (const card of CARDS) tellServer(`给 ${id} ${card} 2000`);
  await countedOf(id, GOLD);
};

const fire = async (player: Player, id: number): Promise<void> => {
  const { mouse } = player.page;
  // The clock is looked at only between bursts, so a round may run over by a burst of four seconds
  // and more. Each burst ends with the button up, so the mouse is not held down when the purse is
  // read.
  for (const end = Date.now() + ROUND; Date.now() < end; ) {
    await player.clear(1);
    if (!roll(0, 3)) tellServer(`必中 ${id} ${SHOWS[roll(0, SHOWS.length)]}`);
    const button = await player.find(BUTTONS[roll(0, BUTTONS.length)]);
    if (button && !roll(0, 3)) await mouse.click(button.x, button.y, { delay: 60 });
    await mouse.move(roll(300, 680), roll(150, 300));
    await mouse.down();
    for (let turn = 0; turn < 8; turn++) {
      await player.page.waitForTimeout(500);
      await mouse.move(roll(300, 680), roll(150, 300));
    }
    await mouse.up();
  }
};

/** A long evening at a full table: four seats fire, and at every pause purse and server are compared. */
export const bench = async (): Promise<Record<string, string | number>> => {
  await startGame();
  const player = await Player.open();
  await player.tap('tyBtn');
  await player.countCoins();
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  const id = await player.ownId();
  await equip(id);
  tellServer(`去 ${id} ${ROOM}`);
  await player.see('onhookBtn');
  const others: (() => void)[] = [];
  for (let seat = 1; seat < 4; seat++) others.push(await sitDown(hostOf(), { room: Number(ROOM), cost, equip }));
  const heaps: number[] = [];
  let off = 0;
  // A round that has begun is finished with its pause, so the whole takes longer than MINUTES.
  for (const end = Date.now() + Number(MINUTES) * 60_000; Date.now() < end; ) {
    await fire(player, id);
    const shown = await player.purseAtRest(QUIET);
    if (shown !== (await countedOf(id, GOLD))) off++;
    heaps.push(await heapOf(player));
  }
  for (const leave of others) leave();
  await stopGame();
  for (const error of new Set(player.errors)) console.log(error);
  // In the first half things come into the pond for the first time.
  const [half, last] = [heaps[heaps.length >> 1], heaps.at(-1) ?? 0];
  // With three pauses the half-way heap is heaps[1]: 100 MB there and 110 MB at the end read as
  // 10.0 % more.
  return {
    'play/errors': `${player.errors.length} in ${MINUTES} minutes`,
    'play/balance': `${off} of ${heaps.length} pauses off`,
    'play/heap': `${last.toFixed(1)} MB, ${((last / half - 1) * 100).toFixed(1)} % more than half-way`,
  };
};
