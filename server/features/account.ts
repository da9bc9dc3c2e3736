import { PropEnum } from '../../src/config/enums/items';
import { createPlayer, hashed, isGoodName, isGoodPassword, lskOf, newKey, sendCode, useCode } from '../accounts';
import type { Handlers, OpenHandlers } from '../connection';
import { game } from '../game';
import { give, take, totals } from '../player';

const RESET = 1;
const CREATE = 2;
const DONE = 1;
const NO_ACCOUNT = 2;
const BAD_NAME = 3;
const OTHER_PHONE = 4;
const BAD_CODE = 5;

/** What a bound phone brings. */
const BINDING_REWARDS = [
  [PropEnum.GOLD, 100_000_000],
  [PropEnum.GEM, 100],
  [PropEnum.LOCK, 10],
  [PropEnum.FROZEN, 10],
  [PropEnum.FREE_RAGE, 2],
] as const;

export const open: OpenHandlers = {
  GetVerifyCodeReq(_connection, { phone }) {
    sendCode(phone);
  },

  async AccountReq(connection, { type, phone, code, psw, username }) {
    const refuse = (why: number): void => connection.send('AccountRes', { type, code: why });
    // The code comes first: without it nothing is said of names and phones.
    if (!useCode(phone, code)) return refuse(BAD_CODE);
    if (type === CREATE) {
      if (!isGoodName(username) || !isGoodPassword(psw)) return refuse(BAD_NAME);
      const player = createPlayer(username);
      if (!player) return refuse(BAD_NAME);
      player.password = await hashed(psw);
      game.store.bindPhone(player, phone);
      connection.send('AccountRes', { type, code: DONE, useid: player.id, username, phone, lsk: lskOf(player) });
      return;
    }
    if (type !== RESET) return;
    const known = game.store.byName(username);
    const player = known && game.player(known.id);
    if (!player) return refuse(NO_ACCOUNT);
    if (player.phone !== phone) return refuse(OTHER_PHONE);
    if (!isGoodPassword(psw)) return refuse(BAD_NAME);
    player.password = await hashed(psw);
    player.key = newKey();
    game.save(player);
    connection.send('AccountRes', { type, code: DONE, useid: player.id, username, phone, lsk: lskOf(player) });
  },

  VerifyBackAccountReq(connection, { phone, code }) {
    const found = useCode(phone, code) ? game.store.byPhone(phone) : [];
    connection.send('VerifyBackAccountRes', {
      list: found.map(({ name, vipLevel, registered }) => ({ account: name, vip: vipLevel, createTime: registered })),
    });
  },
};

export const handlers: Handlers = {
  /** Binds a phone to a guest and gives it a password. */
  async VerifyReq(session, { phone, code, password }) {
    const { player } = session;
    if (player.phone || !isGoodPassword(password) || !useCode(phone, code)) {
      session.send('VerifyRes', { state: BAD_CODE });
      return;
    }
    player.password = await hashed(password);
    player.key = newKey();
    game.store.bindPhone(player, phone);
    for (const [itemId, count] of BINDING_REWARDS) give(player, itemId, count);
    game.save(player);
    session.send('MajorParameterChange', totals(player));
    // The client keeps what comes as `password`: its next login key, never what was typed.
    session.send('VerifyRes', { state: DONE, phone, password: lskOf(player) });
  },

  UnBindPhoneReq(session, { phone, code, newphone, newcode }) {
    const { player } = session;
    const proven = player.phone === phone && useCode(phone, code) && useCode(newphone, newcode);
    if (proven) game.store.bindPhone(player, newphone);
    session.send('UnBindPhoneRes', { code: proven ? DONE : BAD_CODE, phone: player.phone });
  },

  ChangeUserNameReq(session, { name }) {
    const { player } = session;
    const may = isGoodName(name) && !game.store.isNameTaken(name) && take(player, PropEnum.RENAME_CARD, 1);
    if (may) game.store.rename(player, name);
    session.send('ChangeUserNameRes', { code: may ? DONE : BAD_NAME, name: player.name });
    if (!may) session.send('MajorParameterChange', totals(player));
  },
  ChangeUserHeadReq({ player }, { url }) {
    if (!/^[1-6]$/.test(url)) return;
    player.head = url;
    game.save(player);
  },
};
