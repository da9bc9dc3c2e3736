import { T_Item_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import type { Handlers } from '../connection';
import { game } from '../game';
import { order } from '../orders';
import { dailyOf, giveAll } from '../player';
import { takeLoginGift } from './loginGift';

const [DONE, UNKNOWN, HAD_IT, ENOUGH] = [0, 1, 3, 4];
const MOST_A_DAY = 5;

/** Codes that are given away, and what each brings to everybody once. */
const codes = (): Record<string, Reward> => game.shared<Record<string, Reward>>('giftCodes', () => ({}));

export const orders = {
  礼包码: order('礼包码 密令 物品ID 数量：每个玩家可用它领取一次', (rest) => {
    const [code, ...numbers] = rest.split(/\s+/);
    const [itemId, count] = numbers.map(Number);
    if (!code || !T_Item_Table.getVoByKey(itemId) || !(count > 0)) return '用法：礼包码 密令 物品ID 数量';
    codes()[code] = { itemId, count };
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
    const used = (player.notes.giftCodes ??= []) as string[];
    const daily = dailyOf(player);
    const gift = Object.hasOwn(codes(), code) ? codes()[code] : undefined;
    const refusal = !gift ? UNKNOWN : used.includes(code) ? HAD_IT : (daily.codes ?? 0) >= MOST_A_DAY ? ENOUGH : DONE;
    if (!gift || refusal) {
      session.send('CodeGiftRes', { status: refusal });
      return;
    }
    used.push(code);
    daily.codes = (daily.codes ?? 0) + 1;
    giveAll(player, [gift]);
    game.save(player);
    session.send('CodeGiftRes', { status: DONE, items: [gift] });
  },
};
