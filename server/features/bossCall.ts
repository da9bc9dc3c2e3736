import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import { T_Call_Super_Table } from '../../src/config/fish';
import { T_Gun_Table } from '../../src/config/guns';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { give, holdings, type PlayerData, take, totals } from '../player';
import { watch } from '../room/news';
import { drawn, PAYBACK } from '../room/odds';
import { seatOf } from '../room/rooms';
import { rules } from '../room/rules';
import type { Seat } from '../room/Seat';
import { refund, sure } from '../room/shots';

const { BossNengHeCall_Normal: ROOM } = RequesetRoomState;
const CARD = 60_081;
/** What each card adds to the prize, in energy. */
const CARD_WORTH = 1e9;
/** The boss has one number for everybody: it stands in each caller's own pond. */
const BOSS = 66_778_899;
/** It falls after about so many hits. */
const HITS = 80;
/** How lucky a hunt was; 1 in the middle. */
const LUCK = [0.5, 0.7, 0.9, 1.1, 1.3, 1.5];

/** The boss that a player has paid for, and what his hunt has gathered. */
interface Call {
  cards: number;
  pot: number;
  isHunted?: boolean;
}
const callOf = ({ notes }: PlayerData): Call | undefined => notes.call as Call | undefined;

/** Pays the hunt, whether the boss falls or its hunter goes. */
const end = (seat: Seat, luck: number): void => {
  const { player, room } = seat;
  const call = callOf(player);
  if (!call) return;
  player.notes.call = undefined;
  const count = Math.round(call.pot * luck);
  seat.coins += count;
  room.keep(seat);
  seat.connection?.send('BossNhCallRewardRes', { getItems: [{ itemId: PropEnum.ENERGY, count }] });
};
/** A boss that nobody has hunted goes again, and its cards come back; a hunt that ended with the server is paid. */
const giveUp = (player: PlayerData): boolean => {
  const call = callOf(player);
  if (!call || (call.isHunted && seatOf(player.id)?.room.type === ROOM)) return false;
  if (call.isHunted) player.energys += Math.round(call.pot);
  else give(player, CARD, call.cards);
  player.notes.call = undefined;
  return true;
};
/** Who is back in the hall hunts no more: his cards are there for the next call. */
export const greet = (session: Session): void => {
  const { player } = session;
  if (!giveUp(player)) return;
  game.save(player);
  session.send('MajorParameterChange', totals(player));
};
watch({
  left(seat) {
    if (seat.room.type === ROOM && callOf(seat.player)?.isHunted) end(seat, 1);
  },
});

rules.set(ROOM, {
  isStill: true,
  mayEnter: () => true,
  /** 1 lets him choose a boss first. */
  state: ({ player }) => Number(!callOf(player)),
  hit(seat, { fishId, cost: claimed }) {
    const best = Math.max(seat.gunId, seat.player.maxGunId);
    const cost = T_Gun_Table.getAllVo().find(
      ({ id, bulletNum }) => id <= best && bulletNum === Number(claimed),
    )?.bulletNum;
    const call = callOf(seat.player);
    // No shots are told here: hits go by the gun's pace alone.
    if (!cost || !call || fishId !== BOSS || seat.coins < cost || !seat.trigger.arrive(true)) {
      refund(seat, fishId, cost ?? 0);
      return;
    }
    seat.coins -= cost;
    call.isHunted = true;
    call.pot += cost * PAYBACK;
    if (sure.delete(seat.player.id) || Math.random() * HITS < 1) end(seat, drawn(LUCK)!);
    // Nobody stands before a boss that he can't hurt any more.
    else if (seat.coins < cost) end(seat, 1);
    seat.room.keepSoon(seat);
  },
});

export const handlers: Handlers = {
  /** Buys a boss with cards; it waits in the room. */
  CheckNdjUseReq(session, { itemId, itemSubId: cards }) {
    const { player } = session;
    const option = T_Call_Super_Table.getAllVo().find(({ cost }) => cost === cards);
    giveUp(player);
    const may = itemId === CARD && option && !callOf(player) && take(player, CARD, cards);
    if (may) {
      player.notes.call = { cards, pot: cards * CARD_WORTH } satisfies Call;
    }
    game.save(player);
    session.send('CheckNdjUseRes', { itemId, userId: player.id, state: Number(Boolean(may)) } as object);
    session.send('MajorParameterChange', holdings(player, [CARD]));
  },
};
