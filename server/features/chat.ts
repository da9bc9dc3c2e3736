import { CommonEnum, EmojiType, RequesetRoomState as Type } from '../../src/config/enums/status';
import { T_QuickChat_Table } from '../../src/config/offers';
import type { Handlers } from '../connection';
import type { Seat } from '../room/Seat';

const TEXT = 3;
const SEATS = 4;
const MOST_EMOJIS = 30;
/** What a word costs where gold is played for. */
const PRICE = 2_000_000;
const isPaid = (roomType: number): boolean => roomType <= Type.ROOM7 || roomType === Type.WorldB1Room_Classic;
/** Nobody taps faster; a flood would cover the others' screens. */
const BREATH = 700;
const outOfBreath = new WeakSet<Seat>();

/** Phrases travel as their number: "$4&". Nothing that somebody typed reaches other screens. */
const isPhrase = (msg: string): boolean => {
  const [, id] = /^\$(\d+)&$/.exec(msg) ?? [];
  return id !== undefined && T_QuickChat_Table.getVoByKey(id) !== undefined;
};

export const handlers: Handlers = {
  SendEmojiMessage({ seat }, { type, targetPos, emojiId, msg }) {
    const isKnown = type === TEXT ? isPhrase(msg) : type in EmojiType && emojiId <= MOST_EMOJIS && targetPos < SEATS;
    if (!seat || !isKnown || outOfBreath.has(seat)) return;
    if (isPaid(seat.room.type)) {
      if (seat.coins < PRICE) {
        seat.connection?.send('CommonStatus', { code: CommonEnum.SYSTEM_TIPS, msg: '金币不足~' });
        return;
      }
      seat.coins -= PRICE;
      seat.room.keep(seat);
    }
    outOfBreath.add(seat);
    seat.room.after(BREATH, () => outOfBreath.delete(seat));
    const text = type === TEXT ? { msg } : { emojiId };
    seat.room.tell('SendEmojiMessage', { type, targetPos, sendPos: seat.position, ...text });
  },
};
