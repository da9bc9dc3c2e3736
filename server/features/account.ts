import { T_BindActivity_Table } from '../../src/config/awards';
import { CommonEnum } from '../../src/config/enums/status';
import {
  bindAwardOf,
  createPlayer,
  GIFT_WAITS,
  isFromChannel,
  isGoodName,
  isGoodPassword,
  isPhone,
  lskOf,
  newKey,
  playerByName,
  renewKey,
} from '../accounts';
import type { Handlers, OpenHandlers, Session } from '../connection';
import { sendAway } from '../farewell';
import { game } from '../game';
import { codesSent, codesToPhone, mayHave } from '../limits';
import { hashed, isPassword, mayHash } from '../passwords';
import { askerOf, isCode, sendCode, sentCode, useCode } from '../phoneCodes';
import { giveAll, type PlayerData, totals } from '../player';
import { seatOf } from '../room/rooms';

const RESET = 1;
const CREATE = 2;
const DONE = 1;
const NO_ACCOUNT = 2;
const BAD_NAME = 3;
const OTHER_PHONE = 4;
const BAD_CODE = 5;
const BUSY = 6;

/** Why there can't be such an account; 0 when it can be made. */
const refusedNew = (name: string, password: string): number =>
  isGoodName(name) && isGoodPassword(password) && !game.store.isNameTaken(name) ? 0 : BAD_NAME;
/** Why this password can't become that account's. */
const refusedReset = (name: string, phone: string, password: string): number => {
  const player = playerByName(name);
  if (!player) return NO_ACCOUNT;
  if (player.phone !== phone) return OTHER_PHONE;
  return isGoodPassword(password) ? 0 : BAD_NAME;
};

export const open: OpenHandlers = {
  GetVerifyCodeReq(connection, { phone }) {
    if (!isPhone(phone) || !mayHave(codesSent, connection)) return;
    if (mayHave(codesToPhone, connection, `${phone} ${connection.address}`)) sendCode(phone, askerOf(connection));
  },

  async AccountReq(connection, { type, phone, code, psw, username }) {
    const refuse = (why: number): void => connection.send('AccountRes', { type, code: why });
    const confirm = (player: PlayerData): void =>
      connection.send('AccountRes', { type, code: DONE, useid: player.id, username, phone, lsk: lskOf(player) });
    // The code comes first: without it nothing is said of names and phones.
    const sent = sentCode(connection.address, phone, code);
    if (!sent) return refuse(BAD_CODE);
    const makes = type === CREATE;
    if (!makes && type !== RESET) return;
    /** Who asks again, since the answer was lost, has an account with that phone and password already. */
    const refuseUnlessDone = async (why: number): Promise<void> => {
      const player = playerByName(username);
      if (player?.phone !== phone || !mayHash(connection) || !(await isPassword(connection, player, psw))) {
        return refuse(why);
      }
      useCode(connection.address, [phone, code]);
      confirm(player);
    };
    const obstacle = (): number => (makes ? refusedNew(username, psw) : refusedReset(username, phone, psw));
    const first = sent.isUsed ? BAD_CODE : obstacle();
    if (first) return refuseUnlessDone(first);
    if (game.isFull || !mayHash(connection)) return refuse(BUSY);
    const password = await hashed(connection, psw);
    // Somebody else may have been faster, or he himself.
    const late = obstacle() || (useCode(connection.address, [phone, code]) ? 0 : BAD_CODE);
    if (late) return refuseUnlessDone(late);
    const player = makes ? createPlayer(username) : playerByName(username);
    if (!player) return refuse(BAD_NAME);
    player.password = password;
    if (makes && !game.store.bindPhone(player, phone)) return refuse(BUSY);
    if (!makes) {
      // Who was in with the old key is out, and his seat's ticket leads nowhere.
      player.key = newKey();
      player.oldKey = undefined;
      sendAway(player, { code: CommonEnum.REPLACED }, connection);
      const seat = seatOf(player.id);
      seat?.room.leave(seat);
      if (!(await game.isKept(player))) return refuse(BUSY);
    }
    confirm(player);
  },

  VerifyBackAccountReq(connection, { phone, code }) {
    // Who asks again, since the answer was lost, hears it again.
    const found = sentCode(connection.address, phone, code) ? game.store.byPhone(phone) : [];
    if (found.length) useCode(connection.address, [phone, code]);
    connection.send('VerifyBackAccountRes', {
      list: found.map(({ name, vipLevel, registered }) => ({ account: name, vip: vipLevel, createTime: registered })),
    });
  },
};

/** Credits the gift of a bound phone, once; the totals come before the answer that shows it. */
const takeGift = (session: Session, player = session.player): void => {
  player.notes.bindGift = true;
  giveAll(player, T_BindActivity_Table.getAllVo());
  game.save(player);
  session.send('MajorParameterChange', totals(player));
};

export const handlers: Handlers = {
  /** Binds a phone to a guest and gives it a password. An account that had its phone from the start only takes the gift. */
  async VerifyReq(session, { phone, code, password }) {
    const { player } = session;
    if (bindAwardOf(player) === GIFT_WAITS) {
      takeGift(session);
      session.send('VerifyRes', { state: DONE });
      return;
    }
    // Whom his channel logs in needs no password, and his key stays.
    const isOwn = !isFromChannel(player);
    const refuse = (): void => session.send('VerifyRes', { state: BAD_CODE });
    // The client keeps what comes as `password`: its next login key, never what was typed.
    const confirm = (): void =>
      session.send('VerifyRes', { state: DONE, phone, password: isOwn ? lskOf(player) : undefined });
    /** Who asks again, since the answer was lost or hasn't come yet, has that phone and password already. */
    const refuseUnlessDone = async (): Promise<void> => {
      if (player.phone !== phone || !sentCode(player.id, phone, code)) return refuse();
      const isDone = !isOwn || (mayHash(session) && (await isPassword(session, player, password)));
      return isDone ? confirm() : refuse();
    };
    if (player.phone) return refuseUnlessDone();
    if (!isCode(player.id, phone, code)) return refuse();
    if (isOwn && (!isGoodPassword(password) || !mayHash(session))) return refuse();
    const secret = isOwn ? await hashed(session, password) : undefined;
    // Another of his requests may have been faster.
    if (player.phone || !useCode(player.id, [phone, code]) || !game.store.bindPhone(player, phone)) {
      return refuseUnlessDone();
    }
    if (secret) {
      player.password = secret;
      renewKey(player);
    }
    // His line may have broken meanwhile, and has no player then.
    takeGift(session, player);
    confirm();
  },

  UnBindPhoneReq(session, { phone, code, newphone, newcode }) {
    const { player } = session;
    if (player.phone === phone && useCode(player.id, [phone, code], [newphone, newcode])) {
      game.store.bindPhone(player, newphone);
      game.save(player);
    }
    // Asked again, since the answer was lost, it is the new one already.
    const isDone = player.phone !== '' && player.phone === newphone;
    session.send('UnBindPhoneRes', { code: isDone ? DONE : BAD_CODE, phone: player.phone });
  },
};
