import { T_RoomType_Table } from '../../src/config/rooms';
import { T_NewPlayerGift_Table } from '../../src/config/welfare';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { endEquipment, giveAll, holdings, totals } from '../player';
import { mayEnter } from '../room/rooms';

/** Switches of a quiet hall. */
const ZZ_GIFT = 35;
const CLASSIC = 1;
const FROM_HALL = 0;
const PUSHED_OFFERS = 2;

/** Rooms count coins themselves: they are only told of the rest. */
const tellTotals = (session: Session): void => {
  const { player, seat } = session;
  session.send('MajorParameterChange', seat ? holdings(player) : totals(player));
};

const tellEnded = (session: Session, ended: readonly number[]): void => {
  if (ended.length) session.send('ExpriedItemRes', { expired: ended.map((itemId) => ({ itemId })) });
};

export const handlers: Handlers = {
  ClientParamReq(session, { type }) {
    session.send('ClientParamRes', { type, params: [{ key: ZZ_GIFT, value: 0 }] });
    if (type === FROM_HALL) session.send('ShopPushMsg', { type: PUSHED_OFFERS });
    const { notes } = session.player;
    tellEnded(session, (notes.ended ?? []) as number[]);
    notes.ended = [];
  },
  ExpriedItemReq(session) {
    const { player, seat } = session;
    const ended = endEquipment(player);
    if (!ended.length) return;
    tellEnded(session, ended);
    seat?.refit();
    game.save(player);
  },
  SynCoinItem: tellTotals,
  MajorParameterChange: tellTotals,

  /** The best room that lets the player in. */
  AutoInRoomMsg(session) {
    const rooms = T_RoomType_Table.getRoomIdsByType(CLASSIC);
    session.send('AutoInRoomMsg', { roomVoId: rooms.findLast((id) => mayEnter(session.player, id)) ?? rooms[0] });
  },

  // ── Newcomers ──────────────────────────────────────────────────────────────

  /** Once for each player; the client books nothing of it. */
  GetNewPlayerGift(session) {
    const { player } = session;
    if (!player.notes.welcomed) {
      player.notes.welcomed = true;
      giveAll(player, T_NewPlayerGift_Table.getVoByKey(1)?.award ?? []);
      game.save(player);
      session.send('MajorParameterChange', totals(player));
    }
    session.send('GetNewPlayerGift');
  },
  GuideReq({ player }, { guideId }) {
    player.notes.guide = guideId | 0;
    game.save(player);
  },
};
