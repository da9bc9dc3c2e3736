import { T_VipLevel_Table } from '../src/config/general';
import { News, spread } from './marquee';
import { Deed, happened } from './news';
import { dailyOf, giveAll, type PlayerData } from './player';
import { stacksOf } from './stacks';

/** From this level on everybody hears of it. */
const NOBLE = 5;
/** Counts what was paid, and raises the VIP level with it; the answer is the new level, or 0. */
export const countMoney = (player: PlayerData, yuan: number): number => {
  player.charged += yuan;
  if (yuan > 0) happened(player, Deed.PAY, 0, yuan);
  const reached = T_VipLevel_Table.getAllVo().filter(
    ({ vipLevel, levelUpExp }) => vipLevel > player.vipLevel && levelUpExp <= player.charged,
  );
  for (const { vipLevel, levelUpAward } of reached) {
    player.vipLevel = vipLevel;
    giveAll(player, stacksOf(levelUpAward));
  }
  const level = reached.at(-1)?.vipLevel ?? 0;
  if (level >= NOBLE) spread(News.VIP_LEVEL, level, player.name, `VIP${level}`);
  return level;
};

/** Turns of the VIP wheel that today still has. */
export const wheelTurns = (player: PlayerData): number =>
  Math.max(0, (T_VipLevel_Table.getVoByKey(player.vipLevel)?.lottery ?? 0) - (dailyOf(player).vipWheel ?? 0));
export const takeWheelTurn = (player: PlayerData): boolean => {
  if (!wheelTurns(player)) return false;
  const daily = dailyOf(player);
  daily.vipWheel = (daily.vipWheel ?? 0) + 1;
  return true;
};
