/*
 * Carries out typed commands that change the running game for one player or for the whole server,
 * and offers the same through a request. A playerOrder handler gets the player and the values that
 * follow him, an order handler gets the rest of the text, and both answer with a sentence. Some
 * commands act on the player's room through its arrivals, some on his own record, and two on the
 * events and the calendar that everybody shares.
 */
import { T_Fish_Table } from '../../src/config/fish';
import { T_Item_Table } from '../../src/config/general';
import { T_Gun_Table } from '../../src/config/guns';
import { dateOf } from '../clock';
import { skipDays } from '../days';
import { tellDue } from '../due';
import { beginNow, tellParams } from '../events';
import { game } from '../game';
import type { Caller } from '../local';
import { happened } from '../news';
import { carryOut, order, playerOrder } from '../orders';
import { amountOf, give, holdings, type PlayerData, take, totals } from '../player';
import { kindsOf } from '../room/kinds';
import { balanceOf } from '../room/Room';
import { seatOf } from '../room/rooms';
import { sure } from '../room/shots';

/**
 * Saves first, then sends each open connection the figures that fit it: holdings where the
 * connection has a seat, totals elsewhere. The new balance goes to the whole room as well.
 */
const tell = (player: PlayerData): void => {
  game.save(player);
  const seat = seatOf(player.id);
  for (const connection of game.connectionsOf(player.id)) {
    connection.send('MajorParameterChange', connection.seat ? holdings(player) : totals(player));
  }
  if (seat) seat.room.tell('UserBalanceRes', balanceOf(seat));
};

const SCHOOL = 6;

/** Orders that bring any show on screen within seconds. */
export const orders = {
  鱼: playerOrder('鱼 玩家ID 鱼ID [数量]：让这种鱼游进他的房间', (player, kindId, count = 1) => {
    const seat = seatOf(player.id);
    const kind = T_Fish_Table.getVoByKey(kindId);
    if (!seat) return '玩家不在房间里';
    if (!kind) return '没有这种鱼';
    // includes compares by identity, so kindsOf has to hand out the table's own row objects.
    if (!kindsOf(seat.room.type).includes(kind)) return `${kindId} 不来这种房间`;
    // One order sends 20 at the most: a count of 50 gives 20, and zero or less sends none.
    for (let i = 0; i < Math.min(20, count); i++) seat.room.arrivals.send(kind);
    return `${kindId} 来了`;
  }),
  转盘: playerOrder('转盘 玩家ID 鱼ID：来一群这种鱼，最前面的一条在转盘上，会带走同类', (player, kindId) => {
    const kind = T_Fish_Table.getVoByKey(kindId);
    const arrivals = seatOf(player.id)?.room.arrivals;
    if (!arrivals) return '玩家不在房间里';
    if (!kind) return '没有这种鱼';
    return arrivals.sendSchool(kind, SCHOOL, true) ? `${kindId} 来了` : '现在没有位置';
  }),
  必中: playerOrder(
    '必中 玩家ID [表现] [鱼ID]：他的下一发炮弹必定捕获，并以这种表现播放（0 为平常的）；有鱼ID时只捕获这种鱼',
    (player, effect, kindId) => {
      // An effect of 0 is stored as undefined, the same as one that wasn't given.
      sure.set(player.id, { effect: effect || undefined, kindId });
      return `${player.name} 的下一发必中`;
    },
  ),
  给: playerOrder('给 玩家ID 物品ID 数量 [天数]', (player, itemId, count = 1, days = 0) => {
    const isKnown = T_Item_Table.getVoByKey(itemId) !== undefined;
    if (!isKnown) return '没有这种物品';
    // It may take as well, but nothing that isn't there.
    if (count > 0) give(player, itemId, count, days);
    else take(player, itemId, Math.min(-count, amountOf(player, itemId)));
    // tell saves the player too, so no separate save is needed.
    tell(player);
    return `${player.name} 得到 ${itemId}×${count}，现有 ${amountOf(player, itemId)}`;
  }),
  做到: playerOrder(
    '做到 玩家ID 类别 数量 [对象]：像真做到了一样计入任务；1 捕鱼，5 用道具，13 赢金币，21 开炮（对象为炮值），22 充值，24 首领',
    (player, deed, amount = 1, object = 0) => {
      // The object comes before the amount here, while the typed command names the amount first.
      happened(player, deed, object, amount);
      return `${player.name} 做到了 ${deed}×${amount}`;
    },
  ),
  等级: playerOrder('等级 玩家ID 炮台ID [VIP等级]：重新登录后生效', (player, gunId, vipLevel = player.vipLevel) => {
    if (!T_Gun_Table.getVoByKey(gunId)) return '没有这个炮台';
    // Both highest guns are set along with the present one, so an order can lower them as well as
    // raise them.
    Object.assign(player, { gunId, maxGunId: gunId, maxPetGunId: gunId, vipLevel });
    game.save(player);
    return `${player.name} 的炮台是 ${gunId}，VIP ${vipLevel}`;
  }),
  鱼潮: playerOrder('鱼潮 玩家ID：让他的房间涨潮', (player) => {
    seatOf(player.id)?.room.arrivals.startTide();
    return '潮水来了';
  }),
  空塘: playerOrder('空塘 玩家ID [秒]：清空他的池塘，这段时间里只有命令带来的鱼', (player, seconds = 60) => {
    seatOf(player.id)?.room.arrivals.rest(seconds * 1000);
    return '池塘空了';
  }),
  断线: playerOrder('断线 玩家ID：断开他的所有连接', (player) => {
    for (const connection of game.connectionsOf(player.id)) connection.end();
    return `${player.name} 断线了`;
  }),
  开始: order('开始 名称 [第几期]：这个活动的这一期今天开始，重新登录后可见', (rest) => {
    // An empty or unknown name finds no event, and the answer then lists the names there are.
    const [name, no] = rest.trim().split(/\s+/);
    const event = game.events.find((one) => one.name === name);
    if (!event) return `有这些活动：${game.events.map((one) => one.name).join(' ')}`;
    // A missing number goes on as undefined and one that can't be read as 0, so beginNow gets the
    // two apart.
    beginNow(event, no === undefined ? undefined : Number(no) || 0);
    for (const { player, seat } of game.everybody())
      if (!seat) {
        // What he had of the run before is closed.
        tellDue(player, true);
        tellParams(player);
      }
    return `${name} 开始了`;
  }),
  过天: order('过天 天数：时间前进这么多天，每天都照常结算', (rest) => {
    const count = Number(rest);
    // Written as a negation so that NaN is refused too: "abc" fails both comparisons.
    if (!(count > 0 && count <= 60)) return '最多六十天';
    skipDays(count);
    return `现在是 ${dateOf()}`;
  }),
};

/** The same by request, from this machine only: `curl -d '{"order":"鱼 100001 3"}' localhost:8080/order`. */
export const requests = {
  order: (body: Record<string, unknown>, { local }: Caller): string => (local ? carryOut(String(body.order)) : ''),
};
