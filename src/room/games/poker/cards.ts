import { DBFactory } from '../../../core/armature/DBFactory';
import { ALL } from '../../../core/kit';
import { Act, type Wait } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';

const SUITS = ['clubs', 'spades', 'diamonds', 'hearts'];
const BLACK = 2;

/** A playing card: its suit counts from 0, its number goes up to 14, the ace. */
export interface CardVO {
  type: number;
  num: number;
  /** The end of its number's picture key. */
  numSource: string;
}
/** The server writes the suit before the number: 214 is the ace of spades. */
export const cardOf = (code: number): CardVO => {
  const type = Math.floor(code / 100) - 1;
  const num = code % 100;
  return { type, num, numSource: `num${num}${type < BLACK ? '_black' : ''}_png` };
};
export const suitOf = ({ type }: CardVO): string => SUITS[type] ?? SUITS[0];

export const CARD = { width: 172, height: 234 };
const CardSkin = group(CARD, picture('jpsl_face_png', { borders: 14, ...ALL })).with({
  img_num: picture('', { x: 12, y: 10 }),
  img_types_s: picture('', { x: 18, y: 70, scale: 0.3 }),
  img_types: picture('', { x: 98, y: 142, middle: true }),
});
/** The face of a card, held by its middle. */
export class CardFace extends skinned(CardSkin) {
  constructor(card?: CardVO) {
    super();
    this.eventMode = 'none';
    this.middle = true;
    if (card) this.setData(card);
  }
  setData(card: CardVO): void {
    this.img_num.key = `jpsl_${card.numSource}`;
    this.img_types.key = this.img_types_s.key = `jpsl_${suitOf(card)}_png`;
  }
}

/** Names a hand of three cards with a show of its own; its finished picture stays until the owner hides it. */
export class HandShow extends Group {
  private db?: Armature;
  private readonly faces = [1, 2, 3].map(() => new CardFace());

  play(cards: readonly CardVO[], hand: number): Wait {
    if (!this.db) {
      const db = DBFactory.instance.creatArmature('pog_bao', 'pog_bao', 'pog_bao');
      for (const [i, face] of this.faces.entries()) db.put(`pog_${i + 1}`, face);
      this.db = this.addChild(db);
    }
    for (const [i, face] of this.faces.entries()) face.setData(cards[i]);
    SoundMgr.playSound('ryjj_lucky_end');
    return new Act(this.db, `pog_bao${hand}`).end;
  }
  override destroy(): void {
    if (!this.destroyed) super.destroy({ children: true });
  }
}
