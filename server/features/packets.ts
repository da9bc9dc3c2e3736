/*
 * Lets coins spent on shots fill a packet, opens it for pearls and exchanges pearls for items. The
 * watcher raises the spent sum up to the cost of the current packet; RedPakGetReq then takes two
 * requests, one to begin the draw and one to open. Packet progress and pearls are kept apart, and
 * the handlers save the player before they answer a success.
 */
import { T_RedPak_Table } from '../../src/config/offers';
import { nowSeconds } from '../clock';
import type { Connection, Handlers } from '../connection';
import { runOf } from '../events';
import { game } from '../game';
import { playerOrder } from '../orders';
import { packetNow, packets, packetsOf, pearlsOf } from '../packets';
import type { PlayerData } from '../player';
import { hand } from '../prizes';
import { watch } from '../room/news';

const PRICE = 50;
const [START, OPEN] = [1, 2];
const REFUSED = 0;
const STATE = 0;
/** From this gun on, in ponds that play for coins. */
const FIRST_GUN = 4;
const CLASSIC = 7;
/** What pearls are exchanged for: the box of vouchers holds so many. */
const OFFERS: Readonly<Record<number, readonly [itemId: number, count: number]>> = {
  40021: [10012, 50],
  40020: [40020, 1],
  80019: [80019, 1],
};

export const events = [packets];
const levels = (): number => Math.max(...T_RedPak_Table.getAllVo().map(({ roomId }) => roomId));
/**
 * The balance is derived, as an exchange raises a count and leaves won alone: 99.9 won with one
 * exchange gives 49.9.
 */
const balanceOf = (player: PlayerData): number => {
  const { won, exchanged } = pearlsOf(player);
  return won - PRICE * exchanged;
};

export const login = (player: PlayerData) => ({
  redPakInfo: {
    expireTime: Math.max(0, (runOf(packets)?.end ?? 0) - nowSeconds()),
    hbCount: `${pearlsOf(player).won}`,
    level: packetsOf(player).level,
    maxLevel: levels(),
  },
});

watch({
  paid(seat, coins) {
    const { player, purse, room } = seat;
    if (purse !== 'coins' || room.type > CLASSIC || player.maxGunId < FIRST_GUN) return;
    const state = packetsOf(player);
    // Spending beyond the cost is dropped, not carried over: at a cost of 100, 90 plus 30 leaves
    // 100. With no packet left the cap is 0.
    state.spent = Math.min(packetNow(state)?.cost ?? 0, state.spent + coins);
  },
});

const tellCost = (to: Connection, player: PlayerData): void =>
  to.send('SynRedPackInfoRes', { cost: packetsOf(player).spent });

export const orders = {
  红包: playerOrder('红包 玩家ID：装满他的下一个红包', (player) => {
    const state = packetsOf(player);
    state.spent = packetNow(state)?.cost ?? 0;
    game.save(player);
    for (const connection of game.connectionsOf(player.id)) tellCost(connection, player);
    return '已装满';
  }),
};

export const handlers: Handlers = {
  /** A pond that asks for the day's gift also hears how full the packet is: it may cost more than its own answer can say. */
  GetTomorrowReq(session, { type }) {
    if (type === STATE) tellCost(session, session.player);
  },
  RedPakGetReq(session, { state: wish, hbCount }) {
    const { player } = session;
    const state = packetsOf(player);
    const packet = packetNow(state);
    if (wish === START) {
      const isFull = packet && state.spent >= packet.cost;
      state.drawing = !!isFull;
      session.send('RedPakGetRes', { state: isFull ? START : REFUSED });
      return;
    }
    // The client's hbCount picks one of the amounts joined by underscores. An index outside the
    // list gives NaN, which fails the test for more than 0 and is refused.
    const amount = Number(packet?.giveArr.split('_')[hbCount]);
    if (!state.drawing || !packet || !(amount > 0)) {
      session.send('RedPakGetRes', { state: REFUSED });
      return;
    }
    const pearls = pearlsOf(player);
    // Rounding to one decimal keeps float errors from piling up: 0.1 + 0.2 is stored as 0.3.
    pearls.won = Math.round((pearls.won + amount) * 10) / 10;
    Object.assign(state, { drawing: false, spent: 0, opened: state.opened + 1 });
    // Must follow the raised opened count, so that packetNow looks for the next packet. At the
    // last level nothing rises, and opened stays past the end.
    const isUp = !packetNow(state) && state.level < levels();
    if (isUp) Object.assign(state, { level: state.level + 1, opened: 0 });
    game.save(player);
    session.send('RedPakGetRes', { state: OPEN });
    if (isUp) session.send('RedPakLevelUpNotify', { newLevel: state.level, maxLevel: levels() });
  },
  RedPakEcInfoReq(session) {
    const run = runOf(packets);
    const { exchanged } = pearlsOf(session.player);
    // After its run an event only exchanges.
    session.send('RedPakEcInfoRes', {
      getCount: exchanged,
      startTime: run?.start,
      endTime: run?.end,
      stateType: Number(!run),
    });
  },
  RedPakEcReq(session, { ecId }) {
    const { player } = session;
    const offer = OFFERS[ecId];
    if (!offer || balanceOf(player) < PRICE) {
      session.send('RedPakEcRes', { ecId });
      return;
    }
    // Counted before anything is handed out, and in the same turn as the balance check, so a
    // second request already sees the lower balance.
    pearlsOf(player).exchanged++;
    const item = hand(player, ...offer);
    game.save(player);
    session.send('RedPakEcRes', { ecId, getItems: [item] });
  },
};
