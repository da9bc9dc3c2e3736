import { packed } from '../connection';
import { game } from '../game';
import { News, spread } from '../marquee';
import { fishNameOf, worded } from '../words';
import { shotCost } from './guns';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

/** Lets everybody hear of a boss that somebody has caught: the rooms see a card, and it runs through every marquee. */
export const announce = ({ player, purse, gunId }: Seat, { kind }: Pick<Swimmer, 'kind'>, coinNum: number): void => {
  const isCoin = purse === 'coins';
  const { name: userName, vipLevel: userVip } = player;
  const card = packed('HitNotice', { fishid: kind.id, userName, userVip, coinNum, isCoin: Number(isCoin) });
  for (const connection of game.everybody()) if (connection.seat?.ready) connection.sendBytes(card);
  spread(
    News.BOSS_CAUGHT,
    userVip,
    userName,
    shotCost(gunId),
    fishNameOf(kind.id),
    worded(coinNum),
    isCoin ? '金币' : '能量',
  );
};
