/*
 * Lets people in by a local test account, by name and password, by a login key, or as a new guest.
 * Each way ends in `freshLogin` or in a refusal whose code tells the client what to show.
 * `freshLogin` counts the login and sends the player's other device away, then calls `welcome`,
 * which enters the game, saves and answers. A return from a room calls `welcome` directly and so
 * skips these two steps.
 */
import { CommonEnum } from '../../src/config/enums/status';
import { AppMsg } from '../../src/proto';
import { bindAwardOf, createPlayer, endOldKey, isKey, isOutdated, isVerified, lskOf, playersCalled } from '../accounts';
import { nowSeconds } from '../clock';
import type { Connection, Content, OpenHandlers } from '../connection';
import { beHere } from '../days';
import { tellDue } from '../due';
import { sendAway } from '../farewell';
import { game } from '../game';
import { arrivals, mayHave, passwordGuesses, returns } from '../limits';
import { isPassword, mayHash } from '../passwords';
import { dailyOf, endEquipment, forgetGone, itemInfos, type PlayerData, playerInfo } from '../player';
import { purchasesOf } from '../purchases';
import { testPlayer } from '../testPlayers';
import { wheelTurns } from '../vip';

const WELCOME = 1;
const REFUSED = 2;
const BUSY = 4;
const EXPIRED = 5;
const NEW_ROLE = 10;
/** The pack that costs nothing, for those whose gun is still small. */
const ZERO_GIFT = 803;

/** Who has never been led into a room is new. */
const guideOf = ({ notes }: PlayerData): number => Number(notes.guide ?? 0);

const answer = (player: PlayerData, state: number): Content<AppMsg.LoginRes> => {
  const daily = dailyOf(player);
  // Read before `beHere` books the visit, so the answer tells how the day stood until now.
  const first = !daily.seen;
  beHere(player);
  forgetGone(player);
  const bought = purchasesOf(player).map((purchase) => new AppMsg.IdOneInt32(purchase));
  return {
    ...game.loginOf(player),
    state,
    lsk: lskOf(player),
    playerInfo: playerInfo(player),
    itemInfo: itemInfos(player),
    systemTime: nowSeconds(),
    registerTime: player.registered,
    phone: player.phone,
    getBindAward: bindAwardOf(player),
    rtotal: '[0,0,0,0]',
    vipWheelLeftTimes: wheelTurns(player),
    newbieGuideId: guideOf(player),
    zeroGiftId: ZERO_GIFT,
    isReal: Number(isVerified(player)),
    isTodayFirstLogin: Number(first),
    everydayActive: new AppMsg.SevenSignInfo({ dayNum: 1, isTodaySign: 1 }),
    lbBought: bought,
    lbOtherBought: bought,
  };
};

const welcome = (connection: Connection, player: PlayerData, state: number): void => {
  const session = game.enter(connection, player);
  // The hall tells of it once it stands, which may be after another login.
  player.notes.ended = [...((player.notes.ended ?? []) as number[]), ...endEquipment(player)];
  game.save(player);
  // The answer goes out before the greeting and the dots, so the client knows its player when they
  // arrive.
  session.send('LoginRes', answer(player, state));
  game.greet(session);
  tellDue(player, true);
};

/** A login from outside: the way back from a room or a lost connection is another. */
export const freshLogin = (connection: Connection, player: PlayerData, state = WELCOME): void => {
  // Nobody begins to play for what can't be kept.
  if (game.isFull) {
    connection.send('LoginRes', { state: BUSY });
    return;
  }
  player.logins++;
  // The device used last stays in.
  sendAway(player, { code: CommonEnum.REPLACED }, connection);
  welcome(connection, player, state);
};

const enterByPassword = async (connection: Connection, account: string, password: string): Promise<void> => {
  // Several players may bear the same name; each is tried until the password fits one.
  const called = playersCalled(account);
  // No account has a longer one.
  const guesser = `${account.slice(0, 20)} ${connection.address}`;
  // An unknown name runs the loop once with `undefined`, so it meets the same limits and the same
  // final answer as a wrong password.
  for (const player of called.length ? called : [undefined]) {
    // Asked anew for every candidate, since each costs a hash. `mayHash` comes first, so no guess
    // is spent when it says no.
    if (!mayHash(connection) || !mayHave(passwordGuesses, connection, guesser)) {
      connection.send('LoginRes', { state: BUSY });
      return;
    }
    const isRight = await isPassword(connection, player, password);
    // A right password costs no guess. It is given back before the check for a lost line, so that
    // a connection which dropped during the hash doesn't keep it spent.
    if (player && isRight) passwordGuesses.giveBack(guesser);
    if (connection.isGone) return;
    if (player && isRight) {
      freshLogin(connection, player);
      return;
    }
  }
  connection.send('LoginRes', { state: REFUSED });
};
const enterAsGuest = (connection: Connection): void => {
  // Busy is the answer both when the limit on arrivals is reached and when no player could be
  // created.
  const player = mayHave(arrivals, connection) ? createPlayer() : undefined;
  if (player) freshLogin(connection, player, NEW_ROLE);
  else connection.send('LoginRes', { state: BUSY });
};

export const open: OpenHandlers = {
  async LoginReq(connection, { userId, account, password, lsk, isFromQuit }) {
    // Test accounts open only to a local connection that names no user id.
    const tester = !userId && connection.local ? testPlayer(account) : undefined;
    if (tester) {
      freshLogin(connection, tester);
      return;
    }
    if (!userId && account) {
      await enterByPassword(connection, account, password);
      return;
    }
    const player = userId ? game.player(userId) : undefined;
    const proven = player !== undefined && isKey(player, lsk);
    // Only a right key uses up a return, and the count goes by player, so wrong keys sent for an
    // id can't lock its owner out.
    if (proven && !returns.take(`${player.id}`)) {
      connection.send('LoginRes', { state: BUSY });
      return;
    }
    // Done after the limit, so that a return refused as busy leaves the old key as it was.
    if (proven) endOldKey(player, lsk);
    if (isFromQuit) {
      if (!proven) connection.send('LoginRes', { state: EXPIRED });
      else if (isOutdated(player, lsk)) connection.send('CommonStatus', { code: CommonEnum.REPLACED });
      else {
        // No `freshLogin` here: coming back doesn't count as a login, doesn't send the other line
        // away, and works even when the game is full.
        welcome(connection, player, WELCOME);
        game.tellAtOnce(player);
      }
      return;
    }
    if (proven) freshLogin(connection, player);
    // Who was somebody is told that he can't come back; a purse must not vanish without a word.
    else if (userId) connection.send('LoginRes', { state: EXPIRED });
    else enterAsGuest(connection);
  },
};
