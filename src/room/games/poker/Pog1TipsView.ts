/*
 * Shows a hand of cards in small, face down, until the wait handed in by the caller is over. Then
 * the cards turn one after the other, and when the last can be read the name of the hand pops up
 * over them. The script ends half a second later.
 */
import { T_Pog_Table } from '../../../config/rooms';
import { carved } from '../../../core/kit';
import { after, all, moved, type Script, type Wait } from '../../../core/motion/script';
import { Group, stage } from '../../../engine/display';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import type { CardVO } from './cards';
import { TurnCard } from './TurnCard';

/** On a lower stage the badges of two seats would meet. */
const ROOMY = 720;
const SIZE = 0.5;
const PITCH = 91;
const NEXT = 300;

/** Another player's cards, over his seat: they turn when he has seen his own. */
export class Pog1TipsView extends Group {
  private readonly typeLab = carved('', 52, { middle: true })({});

  *play(cards: readonly CardVO[], hand: number, told: Wait): Script {
    this.eventMode = 'none';
    this.scale.set(Math.min(1, stage.height / ROOMY));
    // The offset centres three cards: they lie at -91, 0 and 91.
    const lying = cards.map((card, i) =>
      this.addChild(Object.assign(new TurnCard(card), { x: PITCH * (i - 1), scale: SIZE })),
    );
    yield told;
    for (const [i, card] of lying.entries()) card.playAni(NEXT * i);
    yield all(...lying.map(({ opened }) => opened));
    const { typeLab } = this;
    typeLab.text = T_Pog_Table.getTypeText(hand);
    typeLab.scale.set(0);
    // Added last, so that the name lies above the cards.
    this.addChild(typeLab);
    yield moved(tween(typeLab).to(sized(1.2), 300, ease.backOut));
    yield after(500);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The label has no parent until the cards are open, but its tween must go in any case.
    removeTweens(this.typeLab);
    super.destroy({ children: true });
  }
}
