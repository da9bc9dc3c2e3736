/*
 * Runs the cards and warheads that a player uses in a room, and relays lock and pause signals to
 * the others. A card goes through use, which first asks whether it can run now, then leaves a call
 * to its own path or collects the payment, changes seat or pond and tells the room. Both paths
 * return a refusal code, or undefined on success, and the request handler sends that code to the
 * asking player alone. Warheads take a separate path that pays and credits coins without such
 * codes.
 */
import { PropEnum } from '../../src/config/enums/items';
import { UseItemFail as Refusal } from '../../src/config/enums/pond';
import { CommonEnum } from '../../src/config/enums/status';
import { T_Call_Table } from '../../src/config/fish';
import { T_Item_Table, T_VipLevel_Table } from '../../src/config/general';
import type { Reward } from '../../src/config/table';
import type { Handlers } from '../connection';
import { amountOf, give, holdings, type PlayerData, take } from '../player';
import { Power, powerOf } from '../powers';
import { isKillSoon } from '../room/kinds';
import { report } from '../room/news';
import { messageOf } from '../room/Pond';
import { killSoonFor } from '../room/Room';
import { rules } from '../room/rules';
import type { Seat } from '../room/Seat';
import { blast } from '../room/warheads';

const USED = 1;
/** How long a skill runs, by the card that starts it. */
const LASTING: Readonly<Record<number, number>> = {
  [PropEnum.LOCK]: 20_000,
  [PropEnum.RAGE]: 20_000,
  [PropEnum.CLONE]: 20_000,
  [PropEnum.FREE_RAGE]: 20_000,
  [PropEnum.FREE_CLONE]: 20_000,
};
const FREEZE = 5000;
/** Without a card of these, forge stones pay. */
const BOUGHT: ReadonlySet<number> = new Set([
  PropEnum.LOCK,
  PropEnum.FROZEN,
  PropEnum.CALABASH,
  PropEnum.RAGE,
  PropEnum.CLONE,
]);
const CALLS: ReadonlySet<number> = new Set([PropEnum.CALL, PropEnum.BCALL]);
/** More than the pond fills itself with. */
const FULL_POND = 55;
const MOST_BOSSES = 4;
/** A called fish comes when its show has played: a boss, or what the gourd brings. */
const CALL_SHOW = 1000;
const GOURD_SHOW = 1600;

/** A VIP level's record names the skill that it opens or betters: "card_stage". */
const isOpen = ({ vipLevel }: PlayerData, card: number): boolean => {
  // Only stage 1 opens a card: card 7 would look for "7_1". A card that no level names is open to
  // everybody.
  const opens = T_VipLevel_Table.getAllVo().find(({ unlockskill }) => unlockskill === `${card}_1`);
  return !opens || vipLevel >= opens.vipLevel;
};
/**
 * The card itself goes first, and forge stones are tried only when that fails. With a worth of 5
 * and no card left, 5 stones are taken; an item without a record costs 1. Cards outside the bought
 * set, such as the free ones, can't be paid in stones.
 */
const pay = (player: PlayerData, card: number): boolean =>
  take(player, card, 1) ||
  (BOUGHT.has(card) && take(player, PropEnum.FORGE_STONE, T_Item_Table.getVoByKey(card)?.worth ?? 1));

/** With some equipment and talents a used card may come back. */
const RETURNS: Readonly<Record<number, Power>> = {
  [PropEnum.RAGE]: Power.RageReturns,
  [PropEnum.FREE_RAGE]: Power.RageReturns,
  [PropEnum.CLONE]: Power.CloneReturns,
  [PropEnum.FREE_CLONE]: Power.CloneReturns,
  [PropEnum.BCALL]: Power.CallReturns,
  [PropEnum.CALL]: Power.HornReturns,
};
/**
 * Gives back a single card, even after a call that took several. Callers run it once the payment
 * is through and pass the result on as backItem.
 */
const returned = (player: PlayerData, itemId: number): Reward | undefined => {
  // The power is a chance between 0 and 1: at 0.2 about one use in five returns the card, and at 0
  // none does, since the random number is never below 0.
  if (!(itemId in RETURNS) || Math.random() >= powerOf(player, RETURNS[itemId])) return undefined;
  give(player, itemId, 1);
  return { itemId, count: 1 };
};

/** Why a card can't be used now. */
const refusalOf = (seat: Seat, card: number): Refusal | undefined => {
  const { pond, arrivals } = seat.room;
  const [rages, clones] = [seat.isRunning(PropEnum.RAGE), seat.isRunning(PropEnum.CLONE)];
  if (!isOpen(seat.player, card)) return Refusal.USE_ITEM_NO_VIP_LEVEL;
  switch (card) {
    case PropEnum.LOCK:
      // This holds one way only: lock waits for rage and clone to end, while those two don't look
      // at a running lock, nor at each other.
      if (rages || clones) return Refusal.USE_ITEM_LOCK_CONFLICT;
      return seat.isRunning(PropEnum.LOCK) ? Refusal.CD_ING : undefined;
    case PropEnum.RAGE:
    case PropEnum.FREE_RAGE:
      return rages ? Refusal.CD_ING : undefined;
    case PropEnum.CLONE:
    case PropEnum.FREE_CLONE:
      return clones ? Refusal.CD_ING : undefined;
    case PropEnum.FROZEN:
      if (pond.frozen > 0) return Refusal.CD_ING;
      return arrivals.isTide ? Refusal.WAVE_ING : undefined;
    case PropEnum.CALABASH:
      // Exactly 55 still passes; 56 is too many.
      if (arrivals.busy > FULL_POND) return Refusal.USE_ITEM_ALIVE_FISHES_TOO_MUCH;
      return arrivals.isTide ? Refusal.WAVE_ING : undefined;
    case PropEnum.CALL:
    case PropEnum.BCALL:
      // Counts all bosses in the pond, called or not: with three a call goes through, with four it
      // is refused.
      if ([...pond.fish.values()].filter(({ kind }) => kind.isBoss).length >= MOST_BOSSES)
        return Refusal.NO_USE_ITEM_CALL;
      return arrivals.isTide ? Refusal.WAVE_ING : undefined;
    default:
      return arrivals.isTide ? Refusal.WAVE_ING : undefined;
  }
};

/** A refusal that needs no tip of its own. */
const SILENT = Refusal.UN_FROZEN;

/** Calls what stands at a place of the room's horn list: a boss, or without a kind any dear fish. */
const call = (seat: Seat, card: number, place: number): Refusal | undefined => {
  const { room, player, connection } = seat;
  // Places count from one, so place 1 reads the first entry. A room without a row or a place
  // beyond the list yields nothing, and the next check then refuses because no card matches.
  const [needed, count, kind] = T_Call_Table.getVoByKey(room.type)?.fishinfo[place - 1] ?? [];
  if (needed !== card) return Refusal.USE_ITEM_NO_ITEM_NO_MONEY;
  if (kind && !room.arrivals.knows(kind)) {
    connection?.send('CommonStatus', { code: CommonEnum.SYSTEM_TIPS, msg: '这位首领还在远海，暂时无法召唤~' });
    return SILENT;
  }
  // Checked ahead of the call but taken only after it, so a call that finds no room for its fish
  // costs nothing.
  if (amountOf(player, card) < count) return Refusal.USE_ITEM_NO_ITEM_NO_MONEY;
  const fish = kind ? room.arrivals.call(kind, CALL_SHOW) : room.arrivals.callTreasure(GOURD_SHOW);
  // Two that stand in the middle don't fit.
  if (!fish) return Refusal.NO_USE_ITEM_CALL;
  take(player, card, count);
  const backItem = returned(player, card);
  room.tell('UseItemRes', { userId: player.id, itemId: card, state: USED, addFish: messageOf(fish), backItem });
  // Follows the message that adds the fish, as this state is about that same fish.
  if (isKillSoon(fish.kind)) room.tell('PondState', killSoonFor(fish));
  report(seat, (watcher) => watcher.used?.(seat, card, count));
  return undefined;
};

/** Uses a card, or tells why not. */
const use = (seat: Seat, card: number, place: number, rageLevel: number): Refusal | undefined => {
  const { player, room } = seat;
  const refusal = refusalOf(seat, card);
  if (refusal !== undefined) return refusal;
  if (CALLS.has(card)) return call(seat, card, place);
  // The room's rules may settle the payment: true means it is covered, false refuses the card, and
  // undefined leaves it to the player's own cards and stones.
  const isFree = rules.get(room.type)?.spend?.(seat, card);
  // Must be read before paying, which may take the last card. Only a use paid with a real card can
  // bring one back, not one paid in stones or settled by the room.
  const hadCard = isFree === undefined && amountOf(player, card) > 0;
  if (!(isFree ?? pay(player, card))) return Refusal.USE_ITEM_NO_ITEM_NO_MONEY;

  if (card === PropEnum.RAGE || card === PropEnum.FREE_RAGE) seat.rage(rageLevel);
  const frozenFishIds = card === PropEnum.FROZEN ? [...room.pond.fish.keys()].map((id) => ({ id })) : [];
  const hasBoss = [...room.pond.fish.values()].some(({ kind }) => kind.isBoss);
  // A boss in the pond lets the power add whole thousands: with a power of 2 the ice lasts 5000 +
  // 2000 = 7000. The last branch relies on a duration for whatever card is left, so a new card
  // needs one or a branch of its own; there a power of 0.5 turns 20000 into 30000.
  if (card === PropEnum.FROZEN) room.pond.frozen = FREEZE + (hasBoss ? 1000 * powerOf(player, Power.LongerIce) : 0);
  else if (card === PropEnum.CALABASH) room.arrivals.sendTreasure();
  else seat.skills.set(card, LASTING[card] * (1 + powerOf(player, Power.LongerCards)));
  room.tell('UseItemRes', {
    userId: player.id,
    itemId: card,
    state: USED,
    value: seat.gear.costAdd / 100,
    frozenFishIds,
    backItem: hadCard ? returned(player, card) : undefined,
  });
  report(seat, (watcher) => watcher.used?.(seat, card, 1));
  return undefined;
};

/** Bound golden warheads are counted with the others. */
const warheadsOf = (player: PlayerData, itemId: number, count: number): Reward[] => {
  // Unbound ones go first: of 5 thrown with 3 held, 3 are unbound and 2 bound. Whether the bound
  // ones are there is left to the caller.
  const free = itemId === PropEnum.GOLD_WARHEAD ? Math.min(count, amountOf(player, itemId)) : count;
  const bound = { itemId: PropEnum.BIND_GOLD_WARHEAD, count: count - free };
  return [{ itemId, count: free }, bound].filter((one) => one.count > 0);
};

export const handlers: Handlers = {
  UseItemReq(session, { itemId, itemSubId, itemChildId }) {
    const { seat, player } = session;
    // Other items get no answer at all, and use counts on this check.
    if (!seat || !(BOUGHT.has(itemId) || itemId in LASTING || CALLS.has(itemId))) return;
    const refusal = use(seat, itemId, itemSubId, itemChildId);
    if (refusal !== undefined) session.send('UseItemRes', { userId: player.id, itemId, state: refusal });
    seat.room.keep(seat);
    // The client counts no card down: it waits for what is left.
    session.send('MajorParameterChange', holdings(player, [itemId, PropEnum.FORGE_STONE]));
  },

  UseLockItem({ seat, player }, { fishId, gunIndex }) {
    if (!seat || gunIndex > 2) return;
    seat.locks.set(gunIndex, fishId);
    seat.room.tellOthers(seat, 'UseLockItem', { userId: player.id, fishId, gunIndex });
  },
  PauseSkill({ seat, player }, { skillid, status }) {
    seat?.room.tellOthers(seat, 'PauseSkill', { userid: player.id, skillid, status });
  },
  UseWarheadReq(session, { itemId, num }) {
    const { seat, player } = session;
    const thrown = warheadsOf(player, itemId, Math.max(1, num));
    const win = seat?.playsForGold && blast(itemId, Math.max(1, num));
    // All or nothing: both kinds must suffice before either is taken, so a throw that falls short
    // costs nothing and pays nothing.
    if (win && thrown.every((one) => amountOf(player, one.itemId) >= one.count)) {
      for (const one of thrown) take(player, one.itemId, one.count);
      seat.coins += win.coins;
      // The blast lifts the mark on all screens.
      seat.broke = false;
      seat.room.keep(seat);
      seat.room.tell('UseWarheadRes', { userId: player.id, addCoins: win.coins, itemId, effect: win.effect });
      report(seat, (watcher) => watcher.used?.(seat, itemId, Math.max(1, num)));
    }
    // Goes out after a failed throw too, so that the client's counts match what is really left.
    session.send(
      'MajorParameterChange',
      holdings(
        player,
        thrown.map((one) => one.itemId),
      ),
    );
  },
};
