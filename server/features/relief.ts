import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import type { Handlers } from '../connection';
import { holdings, take } from '../player';
import { watch } from '../room/news';
import { bankruptcyOf, checkPurse, claim, hasNothing, help, isOffered, tellBroke, valuables } from '../room/relief';
import { blast } from '../room/warheads';

const CLAIM = 7;
const USE_ALL = 3;

watch({
  /** Who comes sees who has nothing left; of himself he asks. */
  arrived(seat) {
    for (const one of seat.room.people) {
      if (one.broke && one !== seat && !isOffered(one)) seat.connection?.send('Bankrupt', bankruptcyOf(one));
    }
  },
});

export const handlers: Handlers = {
  /** Everything but a claim asks how things stand. */
  Bankrupt({ seat }, { state }) {
    if (!seat) return;
    if (state === CLAIM) claim(seat);
    // What helps may have been lost with his line; who has just won something needs none.
    else if (seat.broke && hasNothing(seat) && !help(seat)) tellBroke(seat);
  },
  /** Uses what is of value at once, instead of a relief. */
  UnbankruptReq(session, { type }) {
    const { seat, player } = session;
    if (seat?.room.type !== RequesetRoomState.NoBankruptRoom || type !== USE_ALL) return;
    const items = valuables(seat).filter(({ itemId, count }) => take(player, itemId, count));
    const count = items.reduce((sum, item) => sum + (blast(item.itemId, item.count)?.coins ?? 0), 0);
    if (!count) return;
    seat.coins += count;
    checkPurse(seat);
    seat.room.keep(seat);
    session.send('UnbankruptRes', { type: USE_ALL, items: [{ itemId: PropEnum.GOLD, count }] });
    session.send(
      'MajorParameterChange',
      holdings(
        player,
        items.map(({ itemId }) => itemId),
      ),
    );
  },
};
