import { PropEnum } from '../../src/config/enums/items';
import { nowSeconds } from '../clock';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { give, holdings, type PlayerData, take, totals } from '../player';

/** Requests: each game's start, and its end one above. */
const [SHOOT, DIG] = [1, 3];
const PRICES: Readonly<Record<number, number>> = { [SHOOT]: 1, [DIG]: 3 };
const [GRANTED, REFUSED] = [1, 0];

/** A tap counts every 142 ms, and the last stage lasts ten seconds. */
const TAPS = 72;
/** Quick hands win about as much at the barrel as with the chests before it, and a card brings the same in both games. */
const [LEAST_TAP, MOST_TAP] = [500, 2500];
/** All that the bullets of a whole game can hit. */
const MOST_SHOT = 720_000;
/** A round of chests pays so much at most, and so many fit into their time. */
const [MOST_ROUND, ROUNDS] = [10_000, 22];
/** So many seconds of chests come before the first tap, and so many seconds of shots make a game. */
const [CHEST_SECONDS, SHOT_SECONDS] = [20, 40];
const TAPS_A_SECOND = 7.1;

interface Grant {
  type: number;
  since: number;
  dds: readonly number[];
  /** The client may not have heard of it: what it starts again is the same game, paid once. */
  isOnWay?: boolean;
}
const grantOf = ({ notes }: PlayerData): Grant | undefined => notes.skillPlay as Grant | undefined;
/** What can have been won in the time since the start: nobody is done at once. */
const reachable = ({ type, since, dds }: Grant): number => {
  const seconds = nowSeconds() - since + 1;
  if (type === SHOOT) return Math.round(MOST_SHOT * Math.min(1, seconds / SHOT_SECONDS));
  const taps = Math.min(dds.length, Math.max(0, Math.ceil((seconds - CHEST_SECONDS) * TAPS_A_SECOND)));
  return MOST_ROUND * ROUNDS + dds.slice(dds.length - taps).reduce((sum, each) => sum + each, 0);
};
/** The purse as it is now. */
const tellPurse = (session: Session): void =>
  session.send('MajorParameterChange', session.seat ? holdings(session.player) : totals(session.player));
const tapAmount = (): number => Math.round((LEAST_TAP + Math.random() ** 3 * (MOST_TAP - LEAST_TAP)) / 100) * 100;
/** What the taps of his next game bring. It stays the same until he knows it: nobody draws until he likes it. */
const tapsOf = ({ notes }: PlayerData): readonly number[] => {
  notes.skillTaps ??= Array.from({ length: TAPS }, tapAmount);
  return notes.skillTaps as readonly number[];
};

const tellGrant = (session: Session, grant: Grant): void => {
  const { player } = session;
  session.send('SGameRes', { state: GRANTED, type: grant.type, dds: [...grant.dds] });
  session.whenGot(() => {
    // Who answers late has his cards back, or plays on: what he doesn't know yet stays drawn.
    if (grantOf(player) !== grant) return;
    grant.isOnWay = false;
    if (grant.type === DIG) player.notes.skillTaps = undefined;
    game.saveSoon(player);
  });
};
/** Who hasn't heard of his game has his cards back; tells whether there was one. */
const takeBack = (player: PlayerData): boolean => {
  const grant = grantOf(player);
  if (!grant?.isOnWay) return false;
  player.notes.skillPlay = undefined;
  give(player, PropEnum.GAME_CARD, PRICES[grant.type]);
  game.save(player);
  return true;
};
/** His line broke before he could hear of it. */
export const greet = (session: Session): void => {
  if (takeBack(session.player)) tellPurse(session);
};

export const handlers: Handlers = {
  /** A start takes game cards; its end brings the score, once, as far as it can be reached. */
  SGameReq(session, { type, cost }) {
    const { player } = session;
    const grant = grantOf(player);
    if (type in PRICES) {
      // He may ask again, or go on to this game, before he could hear of the last one. The client has taken cards for both.
      const isRepaid = takeBack(player);
      if (take(player, PropEnum.GAME_CARD, PRICES[type])) {
        const next: Grant = { type, since: nowSeconds(), dds: type === DIG ? tapsOf(player) : [], isOnWay: true };
        player.notes.skillPlay = next;
        game.save(player);
        tellGrant(session, next);
      } else session.send('SGameRes', { state: REFUSED, type });
      if (isRepaid) tellPurse(session);
      return;
    }
    if (!grant || type !== grant.type + 1) return;
    player.notes.skillPlay = undefined;
    if (grant.type === DIG) player.notes.skillTaps = undefined;
    give(player, PropEnum.GOLD, Math.min(reachable(grant), cost));
    game.save(player);
    tellPurse(session);
  },
};
