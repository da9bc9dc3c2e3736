/*
 * Redeems codes that players type in, and lets an order set what a code brings. A typed code is
 * offered to the login gift first; only when that yields nothing does it go through the limits and
 * the shared table of codes. The table is common to everybody, while used codes and daily counts
 * belong to each player.
 */
import { T_Item_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import type { Handlers } from '../connection';
import { game } from '../game';
import { wrongGiftCodes } from '../limits';
import { order } from '../orders';
import { dailyOf, giveAll, noted, type PlayerData } from '../player';
import { takeLoginGift } from './loginGift';

const [DONE, UNKNOWN, HAD_IT, ENOUGH, TOO_MANY_WRONG] = [0, 1, 3, 4, 5];
const MOST_A_DAY = 5;

/** A day: a short code would be found by trying them all. */
const MOST_WRONG = 10;

/** Codes that are given away, and what each brings to everybody once. */
const codes = (): Record<string, Reward> => game.shared<Record<string, Reward>>('giftCodes', () => ({}));
/** How a code is kept, however somebody writes it. */
const known = (written: string): string | undefined =>
  Object.keys(codes()).find((code) => code.toLowerCase() === written.toLowerCase());
const usedBy = noted<string[]>('giftCodes', () => []);

/** Whether there is a code left that a player hasn't used. */
export const hasCode = (player: PlayerData): boolean =>
  Object.keys(codes()).some((code) => !usedBy(player).includes(code));

export const orders = {
  礼包码: order('礼包码 密令 物品ID 数量：每个玩家可用它领取一次', (rest) => {
    const [code, ...numbers] = rest.split(/\s+/);
    const [itemId, count] = numbers.map(Number);
    // A missing count becomes NaN, which fails the comparison, so it ends here too.
    if (!code || !T_Item_Table.getVoByKey(itemId) || !(count > 0)) return '用法：礼包码 密令 物品ID 数量';
    // A code that exists in another case keeps its first spelling: setting ABC after abc replaces
    // the reward of abc, and whoever has used it stays refused.
    codes()[known(code) ?? code] = { itemId, count };
    game.keepShared('giftCodes');
    return `${code}：${itemId}×${count}`;
  }),
};

export const handlers: Handlers = {
  CodeGiftReq(session, { code }) {
    const { player } = session;
    const today = takeLoginGift(player, code);
    if (today) {
      giveAll(player, [today]);
      game.save(player);
      session.send('CodeGiftRes', { status: DONE, items: [today] });
      return;
    }
    const used = usedBy(player);
    const daily = dailyOf(player);
    const refuse = (status: number): void => session.send('CodeGiftRes', { status });
    const guesser = player.phone || session.address;
    // Checked before the lookup, so past the limit even a right code is refused. By the player's
    // own count, the tenth wrong code still gets UNKNOWN and the next one TOO_MANY_WRONG.
    if ((daily.wrongCodes ?? 0) >= MOST_WRONG || !wrongGiftCodes.has(guesser)) return refuse(TOO_MANY_WRONG);
    const right = known(code);
    if (right === undefined) {
      daily.wrongCodes = (daily.wrongCodes ?? 0) + 1;
      wrongGiftCodes.take(guesser);
      game.save(player);
      return refuse(UNKNOWN);
    }
    if (used.includes(right)) return refuse(HAD_IT);
    if ((daily.codes ?? 0) >= MOST_A_DAY) return refuse(ENOUGH);
    // The spelling of the table goes in, not the typed one, since hasCode compares with its keys.
    used.push(right);
    daily.codes = (daily.codes ?? 0) + 1;
    const gift = codes()[right];
    giveAll(player, [gift]);
    game.save(player);
    session.send('CodeGiftRes', { status: DONE, items: [gift] });
  },
};
