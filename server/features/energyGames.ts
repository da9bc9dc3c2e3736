/*
 * Sells packs that each hold one play of an energy game, and settles these plays on the server. A
 * purchase leaves a play in the player's notes; EnegryGamePlayStart hands it to the turn of its
 * game, which works out a rate and ends the play through pay(). The energy is booked there, and
 * the answer is kept for each session in case the client asks again. Great wins go into a short
 * list of news shared by all sessions, mixed with made-up wins of bots.
 */
import { PropEnum } from '../../src/config/enums/items';
import { isServed } from '../../src/config/feast';
import { type T_EnergyGame, T_EnergyGame_Table, T_Shop_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { nowSeconds } from '../clock';
import { type Content, type Handlers, refuse, type Session } from '../connection';
import { between, one, random } from '../dice';
import { betKind, drawBoard, feastRate, isBet, nextCap, throwDice } from '../energyGames';
import { type EventRow, runOf, timesOf } from '../events';
import { game } from '../game';
import type { Offer } from '../offers';
import { playerOrder } from '../orders';
import { dailyOf, give, holdings, noted, type PlayerData, totals } from '../player';
import { isSoldOut } from '../purchases';
import { botName } from '../room/Bots';
import { worded } from '../words';

/**
 * The ids of the games in their table, which the client sends back as typeid.
 */
const [GRID, DICE, FEAST] = [1, 2, 3];
const BETS = 3;
const TURNS = 3;
const IN_HALL = 2;

const weekly: EventRow = { name: 'energyGames', days: 7, every: 7 };
export const events = [weekly];

const games = (): T_EnergyGame[] => T_EnergyGame_Table.getAllVo().filter(({ state }) => state === 1);
/**
 * Finds the game that a pack belongs to; undefined if no game that is switched on lists it.
 */
const gameOf = (shopId: number): T_EnergyGame | undefined => games().find(({ shopIds }) => shopIds.includes(shopId));

// ── What was bought and not played yet ───────────────────────────────────────

interface Play {
  /**
   * What the pack held, kept so that ChargeLogReq can tell it again.
   */
  items: Reward[];
  /** What each turn of the feast may pay. */
  caps?: number[];
}
/**
 * Keyed by shopId, so at most one play waits for each pack.
 */
const playsOf = noted<Record<number, Play>>('plays', () => ({}));
const contentsOf = (shopId: number): Reward[] => {
  const [itemId, count] = (T_Shop_Table.getVoById(shopId)?.award ?? '').split('_').map(Number);
  return [{ itemId, count }];
};
/**
 * Three games with six price tiers each: 501 to 506, 511 to 516 and 521 to 526.
 */
const packs = Array.from({ length: 3 }, (_, i) => Array.from({ length: 6 }, (_each, tier) => 501 + 10 * i + tier));
export const offers: Record<number, Offer> = Object.fromEntries(
  packs.flat().map((shopId) => [
    shopId,
    {
      times: 1,
      per: 'day',
      // An old play is paid at rate 1, which is exactly the base energy of its pack.
      bought({ player }) {
        // Yesterday's play of the same pack, never begun or never ended, isn't lost.
        if (playsOf(player)[shopId]) pay(player, gameOf(shopId)!, shopId, 1);
        // Has to come after pay(), which deletes the entry under this shopId and would take the
        // new play with it.
        playsOf(player)[shopId] = { items: contentsOf(shopId) };
        game.save(player);
      },
    } satisfies Offer,
  ]),
);

// ── Bets that are won stay won until midnight ────────────────────────────────

const isWon = (player: PlayerData, kind: number): boolean => Boolean(dailyOf(player)[`bet${kind}`]);
/** One bet stays open while a guess is bought: its screen has no other way out. */
const wonBets = (player: PlayerData): number[] => {
  // One 0 or 1 for each kind of bet. With all three won the list is 1, 1, 1; if a guess is still
  // waiting it becomes 0, 1, 1, so the first kind can be bet on again.
  const won = Array.from({ length: BETS }, (_, kind) => Number(isWon(player, kind)));
  const waits = Object.keys(playsOf(player)).some((shopId) => gameOf(Number(shopId))?.id === DICE);
  return waits && won.every(Boolean) ? [0, ...won.slice(1)] : won;
};

// ── Who had luck ─────────────────────────────────────────────────────────────

const NEWS = 52;
/**
 * From this rate on a win is told to everybody, however small the pack was.
 */
const GREAT = 2;
const KEPT = 20;
interface News {
  /**
   * Counts up with each piece of news, so a session has to remember just the last number it was
   * told.
   */
  no: number;
  params: string[];
}
const news: News[] = [];
/**
 * nextAt starts at 0, so the first request for news brings a bot's win at once.
 */
let [lastNo, nextAt] = [0, 0];
const heard = new WeakMap<Session, number>();
const announce = (name: string, vip: number, shopId: number, energy: number): void => {
  const price = T_Shop_Table.getVoById(shopId)?.price.split('_')[1] ?? '';
  news.push({ no: ++lastNo, params: [`${NEWS}`, `${vip}`, name, price, gameOf(shopId)?.aname ?? '', worded(energy)] });
  if (news.length > KEPT) news.shift();
};
/** Others play as well. */
const letOthersWin = (): void => {
  // There is no timer: this runs when a client asks for news. The pause is shared by all sessions,
  // so many clients asking don't make more wins.
  if (nowSeconds() < nextAt) return;
  nextAt = nowSeconds() + between(8, 21);
  // One tier picks the VIP level, the pack and its base energy, so that they fit together: tier 0
  // is VIP 1 with the cheapest place in the lists.
  const tier = random(6);
  const { shopIds, baseEnergy } = one(games());
  announce(botName(), 1 + tier, shopIds[tier], baseEnergy[tier] * one([2, 3, 4, 8]));
};

// ── The games ────────────────────────────────────────────────────────────────

type Answer = Content<AppMsg.EnegryGamePlayStart>;
/** The last result of each line: a client that has lost it may ask again. */
const last = new WeakMap<Session, { request: string; answer: Answer }>();

/** Ends a bought play: it pays what the game has come to. */
const pay = (player: PlayerData, { shopIds, baseEnergy }: T_EnergyGame, shopId: number, rate: number): Reward[] => {
  // baseEnergy runs parallel to shopIds. A rate of 1.5 on a base of 1000 pays 1500.
  const count = Math.round(rate * baseEnergy[shopIds.indexOf(shopId)]);
  // This is what makes a play pay once: without the entry no turn is run for the pack. Saving is
  // left to the callers.
  delete playsOf(player)[shopId];
  give(player, PropEnum.ENERGY, count);
  if (rate >= GREAT) announce(player.name, player.vipLevel, shopId, count);
  return [{ itemId: PropEnum.ENERGY, count }];
};

/**
 * A turn that returns undefined is refused, so it has to do so before it calls pay().
 */
type Turn = (player: PlayerData, row: T_EnergyGame, message: AppMsg.EnegryGamePlayStart) => Answer | undefined;
const PLAYS: Readonly<Record<number, Turn>> = {
  [GRID](player, row, { shopId }) {
    // The whole board is decided here in one go; the client gets all its rounds in one answer.
    const { rounds, rate } = drawBoard();
    const items = pay(player, row, shopId, rate);
    return {
      param1: JSON.stringify({ data: { list: rounds.map((list) => ({ list })) }, itemData: { lun: 4 } }),
      items,
    };
  },
  [DICE](player, row, { shopId, param1 }) {
    const bet = Number(param1);
    // A kind that was won today is closed, apart from the one that wonBets() holds open.
    if (!isBet(bet) || wonBets(player)[betKind(bet)]) return undefined;
    const { dice, code, rate } = throwDice(bet);
    if (code === bet) dailyOf(player)[`bet${betKind(bet)}`] = 1;
    return { param1: JSON.stringify({ results: dice, resultId: code }), items: pay(player, row, shopId, rate) };
  },
  [FEAST](player, row, { shopId, param1, param2 }) {
    const play = playsOf(player)[shopId];
    // The caps are part of the play in the player's notes, so they outlast the session.
    play.caps ??= [];
    const base = row.baseEnergy[row.shopIds.indexOf(shopId)];
    // A missing parameter becomes NaN, which fits none of the steps.
    const [step, value] = [Number(param1), Number(param2)];
    const answer = (type: number, maxCoin: number, time: number): Answer => ({
      param1: JSON.stringify({ type, maxCoin, time }),
    });
    if (step === 1) {
      // Turns are opened in order: with one cap drawn, turns 1 and 2 may be asked for, but not 3.
      // Written as a negated range, the check turns NaN away as well.
      if (!(value >= 1 && value <= Math.min(TURNS, play.caps.length + 1))) return undefined;
      // A cap that was drawn stays: asking for the same turn again gives the same one.
      play.caps[value - 1] ??= nextCap(play.caps);
      return answer(1, play.caps[value - 1] * base, value);
    }
    // Tells how many turns were opened and changes nothing.
    if (step === 2) return answer(2, 0, play.caps.length);
    // The feast can end only when all three caps are drawn and the code is one that can be served.
    if (step !== 3 || play.caps.length < TURNS || !isServed(value)) return undefined;
    const items = pay(player, row, shopId, feastRate(value, play.caps));
    return { ...answer(3, items[0].count, TURNS), items };
  },
};

export const handlers: Handlers = {
  EnergyGameInfo(session) {
    const { player } = session;
    const run = runOf(weekly);
    session.send('EnergyGameInfo', {
      info: games().map(({ id, shopIds }) => ({
        id,
        ...(run && timesOf(run, 1000)),
        lbBought: shopIds.filter((shopId) => isSoldOut(player, T_Shop_Table.getVoById(shopId)!, 1)),
        param: id === DICE ? JSON.stringify(wonBets(player)) : '',
      })),
    });
  },
  EnegryGamePlayStart(session, message) {
    const { player } = session;
    const { typeid, shopId, param1, param2 } = message;
    // All four fields count: another bet on the same pack is another request.
    const request = `${typeid} ${shopId} ${param1} ${param2}`;
    const known = last.get(session);
    // The old answer is repeated only while no play waits. If the pack was bought anew, the same
    // bet is a new play and must be run.
    if (known?.request === request && !playsOf(player)[shopId]) {
      session.send('EnegryGamePlayStart', known.answer);
      return;
    }
    const row = gameOf(shopId);
    // The game named by the client must be the one that sells the pack, and a play must be
    // waiting; otherwise no turn is run.
    const result = row?.id === typeid && playsOf(player)[shopId] ? PLAYS[typeid](player, row, message) : undefined;
    if (!result) return refuse(session);
    const answer = { typeid, shopId, ...result };
    last.set(session, { request, answer });
    game.save(player);
    session.send('EnegryGamePlayStart', answer);
  },
  /** The energy was booked with the result; now the totals may say so. */
  EnegryGamePlayEnd(session) {
    const { player, seat } = session;
    session.send('MajorParameterChange', seat ? holdings(player) : totals(player));
  },
  EnergyGameXXSCNotice(session) {
    letOthersWin();
    // A session that has heard nothing yet starts with the latest news, not with all that are
    // kept: if lastNo is 7, it gets number 7. After that it gets one for each request, in order.
    const next = news.find(({ no }) => no > (heard.get(session) ?? lastNo - 1));
    if (!next) return;
    heard.set(session, next.no);
    session.send('EnergyGameXXSCNotice', { params: next.params });
  },
  /** Whoever has bought a play and was cut off gets it in the next hall or room. */
  ChargeLogReq(session) {
    const { player } = session;
    // Number-like keys come in ascending order, so the lowest shopId is told first. Telling it
    // doesn't end the play: it comes again until it is played.
    const [lost] = Object.entries(playsOf(player));
    if (!lost) return;
    const [shopId, { items }] = [Number(lost[0]), lost[1]];
    const result = { state: 1, shopId, rShopId: shopId, vipLevel: player.vipLevel, vipExp: player.charged, isVipUp: 0 };
    session.send('ChargeLogReq', { ...result, rndItems: items });
  },
};

export const orders = {
  能量游戏: playerOrder('能量游戏 玩家ID：今天的能量玩法重新开始，并弹出来', (player) => {
    const bought = (player.notes.bought ?? {}) as Record<number, unknown>;
    // Lets the packs be bought again. Plays that still wait are left alone; the next purchase of
    // the pack pays them off.
    for (const shopId of packs.flat()) delete bought[shopId];
    for (let kind = 0; kind < BETS; kind++) delete dailyOf(player)[`bet${kind}`];
    game.save(player);
    for (const connection of game.connectionsOf(player.id)) {
      // Each open connection is sent the first pack, with a type that depends on whether it has a
      // seat in a room.
      connection.send('ShopPushMsg', { type: connection.seat ? 1 : IN_HALL, shopIds: [packs[0][0]] });
    }
    return `${player.name} 可以再玩`;
  }),
};
