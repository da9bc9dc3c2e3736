import { T_BindActivity_Table } from '../../src/config/awards';
import {
  bindAwardOf,
  createPlayer,
  GIFT_WAITS,
  isFromChannel,
  isGoodName,
  isGoodPassword,
  lskOf,
  newKey,
  renewKey,
  sendCode,
  useCode,
} from '../accounts';
import type { Handlers, OpenHandlers, Session } from '../connection';
import { game } from '../game';
import { hashed, mayHash } from '../passwords';
import { giveAll, totals } from '../player';

const RESET = 1;
const CREATE = 2;
const DONE = 1;
const NO_ACCOUNT = 2;
const BAD_NAME = 3;
const OTHER_PHONE = 4;
const BAD_CODE = 5;

export const open: OpenHandlers = {
  GetVerifyCodeReq(_connection, { phone }) {
    sendCode(phone);
  },

  async AccountReq(connection, { type, phone, code, psw, username }) {
    const refuse = (why: number): void => connection.send('AccountRes', { type, code: why });
    // The code comes first: without it nothing is said of names and phones.
    if (!useCode([phone, code])) return refuse(BAD_CODE);
    if (!mayHash(connection.address)) return refuse(BAD_CODE);
    if (type === CREATE) {
      if (!isGoodName(username) || !isGoodPassword(psw)) return refuse(BAD_NAME);
      const secret = await hashed(psw);
      const player = createPlayer(username);
      if (!player) return refuse(BAD_NAME);
      player.password = secret;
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
    // Who was in with the old key is out.
    player.key = newKey();
    player.oldKey = undefined;
    game.save(player);
    connection.send('AccountRes', { type, code: DONE, useid: player.id, username, phone, lsk: lskOf(player) });
  },

  VerifyBackAccountReq(connection, { phone, code }) {
    const found = useCode([phone, code]) ? game.store.byPhone(phone) : [];
    connection.send('VerifyBackAccountRes', {
      list: found.map(({ name, vipLevel, registered }) => ({ account: name, vip: vipLevel, createTime: registered })),
    });
  },
};

/** Credits the gift of a bound phone, once; the totals come before the answer that shows it. */
const takeGift = (session: Session): void => {
  const { player } = session;
  player.notes.bindGift = true;
  giveAll(player, T_BindActivity_Table.getAllVo());
  game.save(player);
  session.send('MajorParameterChange', totals(player));
};

export const handlers: Handlers = {
  /** Binds a phone to a guest and gives it a password. An account that had its phone from the start only takes the gift. */
  async VerifyReq(session, { phone, code, password }) {
    const { player } = session;
    const refuse = (): void => session.send('VerifyRes', { state: BAD_CODE });
    // The client keeps what comes as `password`: its next login key, never what was typed.
    const confirm = (): void => session.send('VerifyRes', { state: DONE, phone, password: lskOf(player) });
    // Asked again, since the answer was lost.
    if (player.phone && player.phone === phone && player.oldKey) return confirm();
    if (player.phone) {
      if (bindAwardOf(player) !== GIFT_WAITS) return refuse();
      takeGift(session);
      session.send('VerifyRes', { state: DONE });
      return;
    }
    // His channel logs him in: he needs no password, and his key stays.
    if (isFromChannel(player)) {
      if (!useCode([phone, code])) return refuse();
      game.store.bindPhone(player, phone);
      takeGift(session);
      session.send('VerifyRes', { state: DONE, phone });
      return;
    }
    if (!isGoodPassword(password) || !useCode([phone, code]) || !mayHash(session.address)) return refuse();
    const secret = await hashed(password);
    // Another of his connections may have been faster.
    if (player.phone) return refuse();
    game.store.bindPhone(player, phone);
    player.password = secret;
    renewKey(player);
    takeGift(session);
    confirm();
  },

  UnBindPhoneReq(session, { phone, code, newphone, newcode }) {
    const { player } = session;
    const proven = player.phone === phone && useCode([phone, code], [newphone, newcode]);
    if (proven) game.store.bindPhone(player, newphone);
    session.send('UnBindPhoneRes', { code: proven ? DONE : BAD_CODE, phone: player.phone });
  },
};
