import { amount } from '../../../core/kit';
import { moved, type Script, type Wait } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { fitNumber } from '../../../core/ui/fitText';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';
import { type Card, counts, type Kind } from './board';

/** Its back, its number side, the riddle that hides what is special, and what that turns out to be. */
const BACK = 'murvartzzj_pai0_png';
const RIDDLE = 'murvartzzj_pai2_png';
const FACES: Readonly<Record<Kind, string>> = {
  number: 'murvartzzj_pai1_png',
  fake: 'murvartzzj_pai1_png',
  absorb: 'murvartzzj_pai3_png',
  double: 'murvartzzj_pai4_png',
  poison: 'murvartzzj_pai5_png',
};
const FAKE = 0x7c7c7c;
const POISONED = 0x9ce07a;
const ROOM = 100;
export const shown = (value: number): number => Math.round(value * 100);

/** A card on the weaver's board. It lies closed until it is dealt. */
export class WebCard extends Group {
  private readonly face = this.addChild(Object.assign(new Picture(BACK), { middle: true }));
  private readonly number = this.addChild(amount({ middle: true })({}));
  /** What is special counts up from the least that a card can be worth. */
  private value = 1;

  /** What is special shows a riddle first. */
  *open({ kind, value }: Card): Script {
    if (counts(kind)) yield* this.turn(FACES[kind], value);
    else yield* this.turn(RIDDLE);
    if (kind === 'fake') this.tint = FAKE;
  }
  /** The riddle is solved. */
  *reveal(kind: Kind): Script {
    yield moved(
      tween<Container>(this)
        .to({ angle: -7 }, 50)
        .to({ angle: 7 }, 80)
        .to({ angle: -7 }, 80)
        .to({ angle: 7 }, 80)
        .to({ angle: 0 }, 50),
    );
    yield* this.turn(FACES[kind]);
  }
  private *turn(face: string, value?: number): Script {
    yield moved(tween<Container>(this).to({ scaleX: 0, scaleY: 1.2 }, 110, ease.quadIn));
    this.face.key = face;
    if (value !== undefined) this.write(value);
    yield moved(tween<Container>(this).to({ scaleX: 1.2 }, 110, ease.quadOut).to(sized(1), 180, ease.backOut));
  }
  private write(value: number): void {
    this.value = value;
    fitNumber(this.number, `${shown(value)}`, ROOM);
  }

  /** Chosen cards rise over the others. */
  lift(size = 1.12): Wait {
    return moved(tween<Container>(this).to(sized(size), 150, ease.backOut));
  }
  leap(): void {
    tween<Container>(this).to(sized(1.22), 90, ease.quadOut).to(sized(1), 220, ease.backOut);
  }
  /** The number runs to what the card is worth now. */
  count(value: number): Wait {
    const { number } = this;
    const from = this.value;
    this.face.key = FACES.number;
    if (value < from) this.face.tint = POISONED;
    this.write(Math.max(from, value));
    number.text = `${shown(from)}`;
    this.value = value;
    this.leap();
    return rolled(number, shown(from), shown(value), 600);
  }
}
