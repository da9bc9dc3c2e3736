import { BagItemType, ChangeGunState as Change } from '../../src/config/enums/items';
import { T_Item_Table } from '../../src/config/general';
import type { Handlers } from '../connection';
import { holdings, take } from '../player';
import { shotCost } from '../room/guns';
import type { Seat } from '../room/Seat';

/** So long a bonus card works. The screen ends it by itself; a little later the room does. */
const CARD = 31_000;

/** Uses a card that makes each shot dearer, and what it wins; 0 ends it. */
const useCard = (seat: Seat, itemId: number): void => {
  const { player, room } = seat;
  const card = T_Item_Table.getVoByKey(itemId);
  // What other items hold is written in the same place.
  const [[bonus, least] = [0, 0]] = card?.type === BagItemType.PROP_CARD ? card.props : [];
  if (itemId && !(bonus > 0 && shotCost(seat.gunId) >= least && take(player, itemId, 1))) return;
  Object.assign(seat, { gunAdd: bonus, card: itemId });
  room.keep(seat);
  if (!itemId) return;
  const use = {};
  seat.cardUse = use;
  room.after(CARD, () => {
    if (seat.cardUse !== use || !seat.card) return;
    useCard(seat, 0);
    tell(seat, Change.CHANGE_SANDAN, 0);
  });
};
/** Calls the secretary to help for a while, or sends her back. */
const callHelp = (seat: Seat, secretaryId: number): void => {
  const { player, gear } = seat;
  const isRested = seat.sinceHelp >= 1000 * (gear.msSkillCD ?? 0);
  if (secretaryId && (secretaryId !== player.secretaryId || !gear.msSkillAdd || !isRested)) return;
  seat.help = secretaryId ? 1000 * (gear.msSkillSecs ?? 0) : 0;
};
/** What runs now: the screens go by this number alone. */
const tell = ({ room, player }: Seat, type: Change, skinId: number): void =>
  room.tell('ChangeGunRes', { userId: player.id, type, skinId, state: 0 });

export const handlers: Handlers = {
  ChangeGunReq(session, { type, changeValue }) {
    const { seat, player } = session;
    if (type === Change.CHANGE_SANDAN && seat) {
      useCard(seat, changeValue);
      tell(seat, type, seat.card);
      session.send('MajorParameterChange', holdings(player, [changeValue]));
    } else if (type === Change.CHANGE_MS_USE && seat) {
      callHelp(seat, changeValue);
      tell(seat, type, seat.help > 0 ? player.secretaryId : 0);
    }
  },
};
