import { type Container, Group, Picture } from '../../engine/display';

/** A bubble that tells a newcomer once what to do. */
export class FirstTips {
  private bubble?: Group;

  constructor(
    private readonly text: string,
    private readonly place: { x: number; y: number; width: number; height: number },
  ) {}
  show(parent: Container): void {
    this.hide();
    const { x, y, width, height } = this.place;
    const bubble = new Group();
    bubble.eventMode = 'none';
    bubble.position.set(x, y);
    bubble.addChild(
      Object.assign(new Picture('gt_bg_png', { left: 10, top: 10, right: 26, bottom: 23 }), { width, height }),
    );
    bubble.addChild(new Picture(this.text)).position.set((width - 190) / 2, 22);
    this.bubble = parent.addChild(bubble);
  }
  /** Answers whether it was there. */
  hide(): boolean {
    const { bubble } = this;
    this.bubble = undefined;
    bubble?.destroy({ children: true });
    return !!bubble;
  }
}
