/*
 * A card that turns over by shrinking to nothing in width, changing its pictures and widening
 * again. `turn` and `close` both go through `flip` and finish when it does, whereas `light`
 * returns at once and leaves its tween running.
 */
import { after, moved, type Script } from '../../../core/motion/script';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';

const [BACK, FACE, LIT] = ['luckySWK_back_png', 'luckySWK_face_png', 'luckySWK_lit_png'];
/** The sign of a kind of card, from 1 on. */
export const signOf = (type: number): string => `murvartravh5_swk_icon0${type}_png`;

/** A card of the monkey king's board. */
export class MatrixCard extends Group {
  private readonly face = this.addChild(Object.assign(new Picture(BACK), { middle: true }));
  readonly sign = this.addChild(Object.assign(new Picture(), { middle: true, visible: false }));

  *turn(type: number, delay: number): Script {
    yield after(delay);
    yield* this.flip(FACE, signOf(type));
  }
  *close(): Script {
    // A card already face down is skipped, so the first round starts without a needless flip.
    if (this.face.key !== BACK) yield* this.flip(BACK);
  }
  private *flip(face: string, sign = ''): Script {
    yield moved(tween<Container>(this).to({ scaleX: 0, scaleY: 1.12 }, 90, ease.quadIn));
    // Pictures change while the width is 0, so the swap is not seen. Alpha goes back to 1 because
    // collecting a sign dims it.
    this.face.key = face;
    Object.assign(this.sign, { key: sign, alpha: 1 });
    this.sign.visible = !!sign;
    yield moved(tween<Container>(this).to(sized(1), 160, ease.backOut));
  }
  light(): void {
    this.face.key = LIT;
    tween<Container>(this).to(sized(1.2), 80, ease.quadOut).to(sized(1), 200, ease.backOut);
  }
}
