import { createHash } from 'node:crypto';
import { CommonEnum } from '../../src/config/enums/status';
import { lskOf } from '../accounts';
import { game } from '../game';
import { letters, reports } from '../limits';
import type { Caller } from '../local';
import { order } from '../orders';
import { noted, type PlayerData } from '../player';
import { printable } from '../words';

interface Reply {
  id: number;
  roast: string;
}
/** A player's talk with customer service: its own words stay on its device, here are the answers. */
interface Talk {
  replies: Reply[];
  /** Messages since the last answer. */
  waiting: number;
}
type Body = Record<string, unknown>;

const OK = 0;
const UNREAD = 1;
const REFUSED = 2;
const MOST_WAITING = 20;
const MOST_REPLIES = 50;
const LONGEST = 160;

const talkOf = noted<Talk>('service', () => ({ replies: [], waiting: 0 }));
/** Only who holds the login key reads or writes in a player's name. */
const asker = ({ pid, proof }: Body): PlayerData | undefined => {
  const player = game.player(Number(pid));
  const wanted =
    player &&
    createHash('md5')
      .update(`${player.id}${lskOf(player)}`)
      .digest('hex');
  return proof === wanted ? player : undefined;
};
const unread = (player: PlayerData | undefined, maxId: unknown): Reply[] =>
  player ? talkOf(player).replies.filter(({ id }) => id > Number(maxId ?? 0)) : [];

const MOST_ERRORS = 1000;
const LONGEST_ERROR = 300;
/** Each is told once; those that come again are the newest. */
const errors = new Set<string>();

export const requests: Record<string, (body: Body, caller: Caller) => object | string | undefined> = {
  gmroastjson(body, { address }) {
    const { roast } = body;
    if (typeof roast !== 'string' || !roast || roast.length > LONGEST) return { errno: REFUSED };
    const player = asker(body);
    // Who has never been in the game may ask as well; the answer then needs the contact that he left.
    if (!player && !letters.take(address)) return undefined;
    console.log(`客服 ${player ? `${player.id} ${player.name}` : '未登录'}：${printable(roast)}`);
    if (!player) return { errno: OK };
    const talk = talkOf(player);
    if (talk.waiting >= MOST_WAITING) return { errno: REFUSED };
    talk.waiting++;
    game.save(player);
    return { errno: OK };
  },
  gmroastlist: (body) => ({ errno: OK, data: unread(asker(body), body.maxId) }),
  gmroastUnread: (body) => ({ errno: unread(asker(body), body.maxId).length ? UNREAD : OK }),

  clientPlayerErr({ pid, err }, { address }) {
    const text = printable(err).slice(0, LONGEST_ERROR);
    const isKnown = errors.delete(text);
    if (!isKnown && !reports.take(address)) return '';
    errors.add(text);
    if (isKnown) return '';
    const [oldest] = errors;
    if (errors.size > MOST_ERRORS) errors.delete(oldest);
    console.warn(`客户端错误 ${Number(pid)}：${text}`);
    return '';
  },
};

export const orders = {
  回复: order('回复 玩家ID 内容：回答他给客服的话', (rest) => {
    const [, id, roast] = /^(\d+)\s+(.+)$/.exec(rest) ?? [];
    const player = game.player(Number(id));
    if (!player || !roast) return '用法：回复 玩家ID 内容';
    const talk = talkOf(player);
    talk.replies = [...talk.replies, { id: (talk.replies.at(-1)?.id ?? 0) + 1, roast }].slice(-MOST_REPLIES);
    talk.waiting = 0;
    game.save(player);
    game.tell(player, 'CommonStatus', { code: CommonEnum.KF_MSG });
    return `已回复 ${player.name}`;
  }),
};
