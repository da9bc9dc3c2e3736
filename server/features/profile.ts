import { PropEnum } from '../../src/config/enums/items';
import { CommonEnum } from '../../src/config/enums/status';
import { ADULT, ageOf } from '../../src/config/identity';
import { T_RealActivity_Table } from '../../src/config/offers';
import { isGoodName, isVerified } from '../accounts';
import { now } from '../clock';
import type { Handlers } from '../connection';
import { game } from '../game';
import { playerOrder } from '../orders';
import { give, giveAll, take, totals } from '../player';

const DONE = 1;
const REFUSED = 3;

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
/** Resident identity numbers of 18 digits end in a check digit. */
const isIdentity = (code: string): boolean => {
  if (/^\d{15}$/.test(code)) return true;
  if (!/^\d{17}[\dX]$/.test(code)) return false;
  return '10X98765432'[WEIGHTS.reduce((sum, weight, i) => sum + weight * Number(code[i]), 0) % 11] === code[17];
};

export const handlers: Handlers = {
  ChangeUserNameReq(session, { name }) {
    const { player } = session;
    // Asked again, since the answer was lost.
    const isOwn = name === player.name;
    const isFree = !isOwn && isGoodName(name) && !game.store.isNameTaken(name);
    const hasPaid = isFree && take(player, PropEnum.RENAME_CARD, 1);
    const may = isOwn || (hasPaid && game.store.rename(player, name));
    // The disk was full.
    if (hasPaid && !may) give(player, PropEnum.RENAME_CARD, 1);
    // What was on its way to the disk before would come after it.
    game.save(player);
    session.send('ChangeUserNameRes', { code: may ? DONE : REFUSED, name: player.name });
    // The client has taken the card on its side.
    if (!may || isOwn) session.send('MajorParameterChange', totals(player));
  },
  ChangeUserHeadReq({ player }, { url }) {
    if (!/^[1-6]$/.test(url)) return;
    player.head = url;
    game.save(player);
  },
  ChangeAutoLock({ player, seat }, { mode }) {
    player.autoLock = mode ? 1 : 0;
    seat?.room.tell('ChangeAutoLock', { mode: player.autoLock, userid: player.id });
    game.save(player);
  },

  /** The client credits the reward itself once its player has seen it. */
  RealVerifiReq(session, { name, code }) {
    const { player } = session;
    const isAdult = isIdentity(code) && ageOf(code, new Date(now())) >= ADULT;
    const may = !isVerified(player) && name.trim() !== '' && isAdult;
    if (may) {
      player.notes.unverified = false;
      giveAll(player, T_RealActivity_Table.getAllVo());
      game.save(player);
    }
    session.send('RealVerifiRes', { code: may ? DONE : REFUSED });
  },
};

export const orders = {
  实名: playerOrder('实名 玩家ID：要求他实名认证', (player) => {
    player.notes.unverified = true;
    game.save(player);
    game.tell(player, 'CommonStatus', { code: CommonEnum.REAL_VERIFI, msg: `${player.id}` });
    return `${player.name} 需要实名认证`;
  }),
};
