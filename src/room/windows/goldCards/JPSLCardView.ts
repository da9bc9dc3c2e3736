import { Act, after, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';
import { CardFace, type CardVO } from '../../games/poker/cards';
import { bring } from '../scene';

/** How a card turns. */
export enum Turn {
  Plain,
  Doubt,
  Sparks,
  Fire,
}
/** After so many milliseconds its face can be seen. */
const FACES: Readonly<Record<Turn, number>> = {
  [Turn.Plain]: 220,
  [Turn.Doubt]: 620,
  [Turn.Sparks]: 1000,
  [Turn.Fire]: 1620,
};
/** Hands up to this one are told with a shower of coins. */
export const GREAT = 2;
/** The last card takes its time when the first two promise something. */
export const lastTurn = ([one, other]: readonly CardVO[], hand: number): Turn => {
  const apart = Math.abs(one.num - other.num);
  const promises = apart === 0 || (one.type === other.type && apart <= 2);
  if (!promises) return Turn.Doubt;
  return hand <= GREAT ? Turn.Fire : Turn.Sparks;
};

/** A card on the table, face down until it turns. */
export class JPSLCardView extends Group {
  private readonly face = new CardFace();
  private readonly db: Armature;

  constructor() {
    super();
    this.db = bring('jpsl_jp', this);
    this.db.put('pai', this.face);
    this.stopAni();
  }
  *turn(turn: Turn, card: CardVO): Script {
    this.face.setData(card);
    const turns = new Act(this.db, `idle${turn}`);
    if (turn >= Turn.Sparks) SoundMgr.playSound('qtxs_juli1');
    yield after(FACES[turn]);
    SoundMgr.playSound(turn === Turn.Fire ? 'zq_boss_num_punch' : 'yjml_lucky_flop');
    yield turns.end;
  }
  /** It lies face down. */
  stopAni(): void {
    this.db.stopAt('idle', 0);
  }
}
