/*
 * Shared pieces for rooms with poker hands: what a hand pays, the icon of the room's currency, and
 * hands drawn in small cards. Both lookups read the player's present room type at the time of the
 * call, so nothing here is cached between rooms.
 */
import { PropEnum } from '../../../config/enums/items';
import { type T_Pog, T_Pog_Table } from '../../../config/rooms';
import { ALL } from '../../../core/kit';
import { um } from '../../../core/session/player';
import { Rows } from '../../../core/ui/Rows';
import { Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { cardOf, suitOf } from '../../games/poker/cards';

export const { GOLD_CARD, LUCKY_COIN } = PropEnum;

/**
 * Room types above this one share its pay table: 3005 is looked up as 3001, while 2002 keeps its
 * own.
 */
const ENERGY_ROOMS = 3001;
/** What the ponds of this kind pay for a hand, from its best card down. */
export const recordsOf = (hand: number): T_Pog[] =>
  T_Pog_Table.getVoByCombType(Math.min(um().getRoomType(), ENERGY_ROOMS), hand);
/**
 * The comparison is strict, so type 3001 itself still shows coins.
 */
export const coinIcon = (): string => (um().getRoomType() > ENERGY_ROOMS ? 'common_energy_png' : 'common_coins_png');

const SMALL = { width: 44, height: 58 };
const SmallSkin = group(SMALL, picture('jpsl_face_png', { borders: 14, ...ALL })).with({
  numBmp: picture('', { x: 22, y: 17, scale: 0.5, middle: true }),
  suitBmp: picture('', { x: 22, y: 42, scale: 0.2, middle: true }),
});
/** A card as lists show it. */
class SmallCard extends skinned(SmallSkin) {
  setData(code: number): void {
    const card = cardOf(code);
    this.numBmp.key = `jpsl_${card.numSource}`;
    this.suitBmp.key = `jpsl_${suitOf(card)}_png`;
  }
}
/** A hand in small cards. */
export class SmallHand extends Group {
  /**
   * Cards stand 47 pixels apart, 44 for the width and 3 for the gap.
   */
  private readonly cards = new Rows<SmallCard>(
    this,
    (i) => ({ x: (SMALL.width + 3) * i }),
    () => new SmallCard(),
  );

  show(codes: readonly (number | bigint)[]): void {
    // Codes may come as bigint, but cardOf takes plain numbers.
    this.cards.show(codes.map(Number));
  }
}
