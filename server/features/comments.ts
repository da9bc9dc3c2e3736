/*
 * Keeps short public comments on two packs and sends them to whoever asks. They live in a store
 * shared by all players, one list per pack, oldest first. A new comment must come from a buyer and
 * pass the length check; it then replaces the writer's earlier one, and the list is cut to its
 * limit.
 */
import { Goods } from '../../src/config/enums/goods';
import type { Handlers } from '../connection';
import { game } from '../game';
import { boughtOf } from '../packs';
import { printable } from '../words';

/** The packs that can be spoken of, and how many words are kept of each. */
const PACKS: readonly number[] = [Goods.SPEAKING_PACK, Goods.SPEAKING_PACK_LARGE];
const [KEPT, LONGEST] = [40, 30];
const [SENT, REFUSED] = [0, 1];

interface Comment {
  userId: number;
  nickName: string;
  content: string;
}
/**
 * Returns the stored array itself, so changes made to it by the caller stay.
 */
const commentsOn = (shopId: number): Comment[] => {
  const all = game.shared<Record<number, Comment[]>>('comments', () => ({}));
  all[shopId] ??= [];
  return all[shopId];
};

export const handlers: Handlers = {
  GiftBarrageReq(session, { shopId }) {
    // Other shop IDs get an empty list without creating an entry in the store.
    const list = PACKS.includes(shopId) ? commentsOn(shopId) : [];
    session.send('GiftBarrageRes', { shopId, list: list.map(({ nickName, content }) => ({ nickName, content })) });
  },
  /** Each buyer has one word on a pack: the last. */
  GiftSendBarrageReq(session, { shopId, content }) {
    const { id: userId, name: nickName } = session.player;
    // Cleaned before it is measured, so text that has nothing left is refused as empty.
    const said = printable(content).trim();
    const may = PACKS.includes(shopId) && boughtOf(session.player, [shopId]).length > 0;
    if (!may || !said || said.length > LONGEST) {
      session.send('GiftSendBarrageRes', { result: REFUSED, msg: '发送失败~' });
      return;
    }
    const comments = commentsOn(shopId);
    const old = comments.findIndex((comment) => comment.userId === userId);
    if (old >= 0) comments.splice(old, 1);
    comments.push({ userId, nickName, content: said });
    // With 41 comments this drops the oldest one. With 12 the count is -28, which splice treats as
    // 0.
    comments.splice(0, comments.length - KEPT);
    game.keepShared('comments');
    session.send('GiftSendBarrageRes', { result: SENT, msg: '' });
  },
};
