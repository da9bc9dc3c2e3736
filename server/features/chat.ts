import { EmojiType, RequesetRoomState } from '../../src/config/enums/status';
import { T_QuickChat_Table } from '../../src/config/offers';
import type { Handlers } from '../connection';

const TEXT = 3;
const SEATS = 4;
const MOST_EMOJIS = 30;
/** What a word costs in the classic rooms. */
const PRICE = 2_000_000;

/** Phrases travel as their number: "$4&". Nothing that somebody typed reaches other screens. */
const isPhrase = (msg: string): boolean => {
  const [, id] = /^\$(\d+)&$/.exec(msg) ?? [];
  return id !== undefined && T_QuickChat_Table.getVoByKey(id) !== undefined;
};

export const handlers: Handlers = {
  SendEmojiMessage({ seat }, { type, targetPos, emojiId, msg }) {
    const isKnown = type === TEXT ? isPhrase(msg) : type in EmojiType && emojiId <= MOST_EMOJIS && targetPos < SEATS;
    if (!seat || !isKnown) return;
    if (seat.room.type <= RequesetRoomState.ROOM7) {
      if (seat.coins < PRICE) return;
      seat.coins -= PRICE;
      seat.room.keep(seat);
    }
    const text = type === TEXT ? { msg } : { emojiId };
    seat.room.tell('SendEmojiMessage', { type, targetPos, sendPos: seat.position, ...text });
  },
};
