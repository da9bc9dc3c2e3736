import { T_Language_Table } from '../../src/config/general';
import { packed } from '../connection';
import { game } from '../game';
import { shotCost } from './guns';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

/** The broadcast that tells of a boss. */
const BOSS_CAUGHT = 9;
/** Players read coins a hundred times larger than they are, with their unit. */
const SHOWN = 100;
const UNITS = [
  [1e12, '万亿'],
  [1e8, '亿'],
  [1e4, '万'],
] as const;
const worded = (coins: number): string => {
  const shown = coins * SHOWN;
  const [size, unit] = UNITS.find(([least]) => shown >= least) ?? [1, ''];
  return `${Math.floor((shown / size) * 100) / 100}${unit}`;
};

/** Lets everybody hear of a boss that somebody has caught: the rooms see a card, and it runs through every marquee. */
export const announce = ({ player, purse, gunId }: Seat, { kind }: Pick<Swimmer, 'kind'>, coinNum: number): void => {
  const isCoin = purse === 'coins';
  const { name: userName, vipLevel: userVip } = player;
  const card = packed('HitNotice', { fishid: kind.id, userName, userVip, coinNum, isCoin: Number(isCoin) });
  const boss = T_Language_Table.getVoByKey(kind.name)?.value ?? '';
  const values = [userName, shotCost(gunId), boss, worded(coinNum), isCoin ? '金币' : '能量'];
  const line = packed('BroadcastMessage', { broadType: BOSS_CAUGHT, params: [userVip, ...values].map(String) });
  for (const connection of game.everybody()) {
    if (connection.seat && !connection.seat.ready) continue;
    if (connection.seat) connection.sendBytes(card);
    connection.sendBytes(line);
  }
};
