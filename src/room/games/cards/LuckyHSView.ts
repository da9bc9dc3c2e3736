import { Act, after, all, moved, type Script } from '../../../core/motion/script';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';

/** A card multiplies what has been won, or adds to it. */
type Card = readonly [multiplies: number, count: number];

const PITCH = 221;
const LEVEL = { plate: -150, cards: 110 };

/** Three cards flip: the numbers add, then the others multiply. The fishing goes on beneath. */
export class LuckyHSView extends BonusGame {
  private total!: BitmapLabel;
  private rate = 0;

  protected override *script(): Script<number> {
    const [, ...deals] = this.param<[unknown, ...Card[][]]>() ?? [0];
    this.ground('ground_luckyHS');
    const plate = this.bring('game_plate', 0, LEVEL.plate);
    this.total = this.number(0, plate);
    yield new Act(plate, 'span_1', 'idle_1').end;
    for (const deal of deals) yield* this.deal(deal);
    yield after(1500);
    yield this.flyHome(plate, 0.8);
    return this.rate;
  }
  private *deal(deal: readonly Card[]): Script {
    const cards = deal.map((_, i) => this.bring('hwkp', (i - 1) * PITCH, LEVEL.cards));
    for (const card of cards) card.play('pai3_idle', 0);
    yield after(600);
    for (const [i, card] of cards.entries()) yield* this.flip(card, deal[i]);
    const numbersFirst = [...deal.keys()].sort((a, b) => Number(!!deal[a][0]) - Number(!!deal[b][0]));
    for (const i of numbersFirst) {
      const [multiplies, count] = deal[i];
      const before = this.rate;
      this.rate = multiplies ? before * count : before + count;
      const flying = this.board.addChild(this.number(this.textOf(deal[i])));
      flying.position.copyFrom(cards[i]);
      yield* this.add([flying], this.total, before, this.rate);
    }
    yield all(...cards.map((card) => moved(tween<Container>(card).to({ alpha: 0 }, 200))));
    for (const card of cards) card.destroy();
  }
  private *flip(db: Armature, card: Card): Script {
    const [multiplies] = card;
    const turns = new Act(db, multiplies ? 'pai2' : 'pai1');
    yield turns.at(multiplies ? 's2_span' : 's1_span');
    this.number(this.textOf(card), db, multiplies ? '1b' : '1a');
    yield turns.end;
  }
  private textOf([multiplies, count]: Card): string {
    return `${multiplies ? 'x' : ''}${count}`;
  }
}
