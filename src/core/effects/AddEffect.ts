/*
 * Plays a short burst of light: `flash` moves any container and hands back its tween,
 * `flashPicture` builds the picture for it. `playAddEffect` joins both and takes pictures from a
 * pool, to which each returns once its flash is over.
 */
import { type Container, Picture } from '../../engine/display';
import { removeTweens, sized, type Tween, tween } from '../../engine/tween';

/** A flash that bursts open and is gone: something has arrived. */
export const flash = (picture: Container): Tween<Container> => {
  // A picture can be flashed again before it has faded, so its old movement must go first.
  removeTweens(picture);
  picture.alpha = 1;
  picture.scale.set(0.2);
  return tween(picture)
    .to(sized(0.7), 120)
    .to({ ...sized(1.2), alpha: 0 }, 50);
};
export const flashPicture = (): Picture => {
  const picture = new Picture('ef_addcoin_png');
  picture.middle = true;
  picture.eventMode = 'none';
  return picture;
};

/** The flash where a flying coin lands. */
export class AddEffect {
  private static readonly pool: Picture[] = [];

  static playAddEffect(parent: Container, x: number, y: number): void {
    const picture = AddEffect.pool.pop() ?? flashPicture();
    picture.position.set(x, y);
    parent.addChild(picture);
    flash(picture).call(() => {
      picture.removeFromParent();
      AddEffect.pool.push(picture);
    });
  }
}
