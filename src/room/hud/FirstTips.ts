import { type Container, Group, Picture } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { hints, middle, Rank } from '../shows/Spotlight';

/** Long enough to be read; then the fish behind it can be seen again. */
const STAYS = 10_000;

/** A bubble that tells a newcomer once what to do. */
export class FirstTips {
  private bubble?: Group;
  private giveUp = (): void => {};

  constructor(
    private readonly text: string,
    private readonly place: { x: number; y: number; width: number; height: number },
    /** It tells of the task, and shares its place with what speaks in the middle of the pond. */
    private readonly inMiddle = false,
  ) {}
  /** It waits until nothing else is told. */
  show(parent: Container): void {
    this.hide();
    this.giveUp = hints.turn(this.inMiddle ? Rank.TASK : Rank.LESSON)(() => this.tell(parent));
  }
  private tell(parent: Container): void {
    const { x, y, width, height } = this.place;
    const bubble = new Group();
    bubble.eventMode = 'none';
    bubble.position.set(x, y);
    bubble.addChild(
      Object.assign(new Picture('gt_bg_png', { left: 10, top: 10, right: 26, bottom: 23 }), { width, height }),
    );
    bubble.addChild(Object.assign(new Picture(this.text), { middle: true })).position.set(width / 2, height / 2 - 1);
    this.bubble = hints.take(parent.addChild(bubble));
    if (this.inMiddle) middle.stand(bubble);
    tween(bubble)
      .wait(STAYS)
      .to({ alpha: 0 }, 300)
      .call(() => bubble.removeFromParent());
  }
  hide(): void {
    this.giveUp();
    if (this.bubble) removeTweens(this.bubble);
    this.bubble?.destroy({ children: true });
    this.bubble = undefined;
  }
}
