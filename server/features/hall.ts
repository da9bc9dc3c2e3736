import { RoomGuideEnum } from '../../src/config/enums/status';
import { T_RoomType_Table } from '../../src/config/rooms';
import { T_NewPlayerGift_Table } from '../../src/config/welfare';
import { tellBonuses } from '../bonuses';
import type { Handlers, Session } from '../connection';
import { paramsOf } from '../events';
import { game } from '../game';
import { playerOrder } from '../orders';
import { endEquipment, giveAll, holdings, totals } from '../player';
import { withOffer } from '../popUps';
import { mayEnter } from '../room/rooms';
import { endingsOf } from './gains';
import { showEnded } from './guns';
import { loginGiftDue } from './loginGift';
import { signInsDue } from './signIns';
import { timedSignDue } from './timedSign';
import { trackSignDue } from './trackSign';

const CLASSIC = 1;
const FROM_HALL = 0;
const PUSHED_OFFERS = 2;
const HOUR = 3600;
/** The newcomers' gifts in their table; the free one has the same number in requests. */
const [WELCOME, TRY] = [1, 2];

/** Rooms count coins themselves: they are only told of the rest. */
const tellTotals = (session: Session): void => {
  const { player, seat } = session;
  session.send('MajorParameterChange', seat ? holdings(player) : totals(player));
};

const tellEnded = (session: Session, ended: readonly number[]): void => {
  if (ended.length) session.send('ExpriedItemRes', { expired: endingsOf(session.player, ended) });
};

/** For trying things out: events that run for a player, and what pops up in his next hall. */
const switches = new Map<number, Record<number, number>>();
const triedPopUps = new Map<number, number[]>();

export const handlers: Handlers = {
  ClientParamReq(session, { type }) {
    const { player } = session;
    const tried = Object.entries(switches.get(player.id) ?? {});
    const params = tried.map(([key, value]) => ({ key: Number(key), value, countDown: HOUR }));
    session.send('ClientParamRes', { type, params: [...paramsOf(player), ...params] });
    // While the guide runs, what ended waits; and nothing falls upon a newcomer who first looks around.
    const { isNew } = player.notes;
    if (type !== FROM_HALL || isNew) {
      player.notes.isNew = type !== FROM_HALL;
      game.save(player);
      return;
    }
    const ended = (player.notes.ended ?? []) as number[];
    player.notes.ended = [];
    session.send('ShopPushMsg', {
      type: PUSHED_OFFERS,
      shopIds:
        triedPopUps.get(player.id) ??
        withOffer(player, [
          ...loginGiftDue(player),
          ...signInsDue(player),
          ...timedSignDue(player),
          ...trackSignDue(player),
        ]),
      expired: endingsOf(player, ended),
    });
    triedPopUps.delete(player.id);
  },
  ExpriedItemReq(session) {
    const { player, seat } = session;
    const worn = { ...player };
    const ended = endEquipment(player);
    if (!ended.length) return;
    tellEnded(session, ended);
    seat?.refit();
    if (seat) showEnded(seat, worn);
    tellBonuses(session);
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
      const award = T_NewPlayerGift_Table.getVoByKey(WELCOME)?.award ?? [];
      // He wears his first gun already, and a second one would be paid out in coins.
      giveAll(
        player,
        award.filter(({ itemId }) => itemId !== player.skinId),
      );
      game.save(player);
      session.send('MajorParameterChange', totals(player));
    }
    session.send('GetNewPlayerGift');
  },
  /** Equipment to try for some minutes, once. */
  FreeGiftReq(session, { type }) {
    if (type !== TRY) return;
    const { player } = session;
    const award = player.notes.tried ? [] : (T_NewPlayerGift_Table.getVoByKey(TRY)?.award ?? []);
    player.notes.tried = true;
    giveAll(player, award);
    game.save(player);
    const addItem = award.map(({ itemId, count, time }) => ({ itemId, count, expriedSec: time * 60 }));
    session.send('FreeGiftRes', { type, addItem });
  },
  GuideReq({ player }, { guideId }) {
    player.notes.guide = guideId | 0;
    game.save(player);
  },
};

export const orders = {
  广播: playerOrder('广播 玩家ID：让他看到一条捕获首领的广播', (player) => {
    const params = ['3', player.name, '100000', '深海巨龙', '88.8亿', '金币'];
    game.tell(player, 'BroadcastMessage', { broadType: 9, params });
    return `${player.name} 看到了广播`;
  }),
  引导: playerOrder('引导 玩家ID 步：0 为新玩家，-1 为全部已完成；下次进入大厅时生效', (player, step = 0) => {
    player.notes.guide = step;
    if (step < 0) player.notes.lessons = Object.values(RoomGuideEnum).filter(Number.isInteger);
    game.save(player);
    return `${player.name} 的引导在第 ${step} 步`;
  }),
  弹窗: playerOrder('弹窗 玩家ID 弹窗ID …：下次进入大厅时依次弹出', (player, ...ids) => {
    triedPopUps.set(player.id, ids);
    return `${player.name} 的大厅将弹出 ${ids.join('、')}`;
  }),
  活动: playerOrder('活动 玩家ID 活动键 状态 …：下次进入大厅时生效，状态 0 为关闭', (player, ...pairs) => {
    const events = switches.get(player.id) ?? {};
    for (let i = 0; i + 1 < pairs.length; i += 2) events[pairs[i]] = pairs[i + 1];
    switches.set(player.id, events);
    return `${player.name} 的活动：${JSON.stringify(events)}`;
  }),
};
