/*
 * Keeps at most one planned stop in memory and tells players of it: at once, every five minutes,
 * on the notice page, and in the farewell when the server ends. One order sets or cancels the
 * stop; another makes a single player leave and shows him the reason.
 */
import { CommonEnum } from '../../src/config/enums/status';
import { sendAway } from '../farewell';
import { game } from '../game';
import { News, spread } from '../marquee';
import { order } from '../orders';
import { seatOf } from '../room/rooms';

/** A planned stop, as players read its times. */
let stop: { closes: string; opens: string } | undefined;

const announce = (): void => {
  if (stop) spread(News.MAINTENANCE, 0, stop.closes, stop.opens);
};
/** Who comes later reads it as well. */
const AGAIN = 5 * 60_000;
// The timer runs all the time but says nothing while no stop is planned. `unref` keeps it from
// holding the process open.
setInterval(announce, AGAIN).unref();

const LONGEST = 1000;
const pause = (ms: number): Promise<void> => new Promise((done) => setTimeout(done, ms));
/** Before a planned stop everybody is told when the game opens again: else they take their own network for bad. */
export const sayGoodbye = async (): Promise<void> => {
  if (!stop) return;
  // Copied before anybody is sent away, since the loop at the end must watch these very lines
  // until they are gone.
  const lines = [...game.everybody()];
  // A player with two lines appears twice among them but is sent away once.
  const players = new Set(lines.map(({ player }) => player));
  for (const player of players) sendAway(player, { code: CommonEnum.SERVER_CLOSED, msg: stop.opens });
  // Looks every 50 ms and ends as soon as all lines are gone, after at most 20 pauses, so one
  // stuck line can't hold up the end.
  for (let ms = 0; ms < LONGEST && !lines.every(({ isGone }) => isGone); ms += 50) await pause(50);
};

export const requests = {
  getserinfo: (): string =>
    stop
      ? `服务器将于${stop.closes}关闭并维护。<br>预计开服时间为${stop.opens}。`
      : '暂时无法进入游戏，请稍后再试。<br>如果多次失败，请通过登录界面的“客服”告诉我们。',
};

export const orders = {
  维护: order(
    '维护 关闭时间 开服时间：预告停服，如 维护 23:00 次日1:00；关闭时玩家会看到开服时间。维护 取消：收回预告',
    (rest) => {
      const [closes, opens, ...more] = rest.split(/\s+/);
      // Comes before the check for a second word, because a cancellation has none.
      if (closes === '取消') {
        stop = undefined;
        return '已取消';
      }
      // A third word is refused too, so a time must be written without spaces, as in 次日1:00.
      if (!opens || more.length) return '用法：维护 关闭时间 开服时间';
      stop = { closes, opens };
      announce();
      return `已预告：${closes}关闭，${opens}开服`;
    },
  ),
  请出: order('请出 玩家ID 原因：让他退出登录，并看到原因', (rest) => {
    const [, id, msg] = /^(\d+)\s+(.+)$/.exec(rest) ?? [];
    const player = game.player(Number(id));
    if (!player || !msg) return '用法：请出 玩家ID 原因';
    sendAway(player, { code: CommonEnum.SYSTEM_KICK_OUT, msg });
    const seat = seatOf(player.id);
    // He gives up his seat too if he has one; in the hall there is nothing to leave.
    seat?.room.leave(seat);
    return `${player.name} 已退出`;
  }),
};
