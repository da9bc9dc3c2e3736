import { BagItemType, ChangeGunState as Change } from '../../src/config/enums/items';
import { T_Item_Table } from '../../src/config/general';
import type { Handlers } from '../connection';
import { holdings, take } from '../player';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';
import type { Seat } from '../room/Seat';

/** So long a bonus card works. */
const CARD = 30_000;
/** Screens end a card and a secretary's help by themselves; this much later the room does. */
const LATE = 1000;

/** What strengthens a seat's shots for a while: the last use of each kind counts. */
const uses = new WeakMap<Seat, Map<Change, object>>();
const endAfter = (seat: Seat, type: Change, ms: number): void => {
  const use = {};
  uses.set(seat, new Map(uses.get(seat)).set(type, use));
  seat.room.after(ms + LATE, () => {
    if (uses.get(seat)?.get(type) === use) boost(seat, type, 0);
  });
};

/** Uses a card that makes each shot dearer, and what it wins; 0 ends it. */
const useCard = (seat: Seat, itemId: number): void => {
  const { player, room } = seat;
  const card = T_Item_Table.getVoByKey(itemId);
  // What other items hold is written in the same place.
  const [[bonus, least] = [0, 0]] = card?.type === BagItemType.PROP_CARD ? card.props : [];
  if (itemId && !(bonus > 0 && shotCost(seat.gunId) >= least && take(player, itemId, 1))) return;
  Object.assign(seat, { gunAdd: bonus, card: itemId });
  room.keep(seat);
  if (itemId) endAfter(seat, Change.CHANGE_SANDAN, CARD);
};
/** Calls the secretary to help for a while, or sends her back. */
const callHelp = (seat: Seat, secretaryId: number): void => {
  const { player, gear } = seat;
  const isRested = seat.sinceHelp >= 1000 * (gear.msSkillCD ?? 0);
  if (secretaryId && (secretaryId !== player.secretaryId || !gear.msSkillAdd || !isRested)) return;
  seat.help = secretaryId ? 1000 * (gear.msSkillSecs ?? 0) : 0;
  if (secretaryId) endAfter(seat, Change.CHANGE_MS_USE, seat.help);
};
/** What runs now: the screens go by this number alone. */
const running = (seat: Seat, type: Change): number => {
  if (type === Change.CHANGE_SANDAN) return seat.card;
  return seat.help > 0 ? seat.player.secretaryId : 0;
};
const messageOf = (seat: Seat, type: Change) => ({
  userId: seat.player.id,
  type,
  skinId: running(seat, type),
  state: 0,
});
const boost = (seat: Seat, type: Change, itemId: number): void => {
  if (!itemId) uses.get(seat)?.delete(type);
  if (type === Change.CHANGE_SANDAN) useCard(seat, itemId);
  else callHelp(seat, itemId);
  seat.room.tell('ChangeGunRes', messageOf(seat, type));
};

watch({
  /** Who comes finds what runs here, and who comes back his own as well. */
  arrived(seat) {
    for (const one of seat.room.people) {
      for (const type of [Change.CHANGE_SANDAN, Change.CHANGE_MS_USE]) {
        if (running(one, type)) seat.connection?.send('ChangeGunRes', messageOf(one, type));
      }
    }
    // His screen counts a card down once more.
    if (seat.card) seat.connection?.send('MajorParameterChange', holdings(seat.player, [seat.card]));
  },
});

export const handlers: Handlers = {
  ChangeGunReq(session, { type, changeValue }) {
    const { seat, player } = session;
    if (!seat || (type !== Change.CHANGE_SANDAN && type !== Change.CHANGE_MS_USE)) return;
    boost(seat, type, changeValue);
    if (type === Change.CHANGE_SANDAN) session.send('MajorParameterChange', holdings(player, [changeValue]));
  },
};
