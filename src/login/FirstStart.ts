/*
 * Covers the stage in white with centred advice and a line of moving dots near the lower right
 * corner. Everything is placed once, from the stage's size at construction; afterwards a repeater
 * changes the dots alone. It runs until `destroy` is called, so the owner must do that when
 * loading ends.
 */
import { Component, Group, Rect, stage } from '../engine/display';
import { Label } from '../engine/text';
import { clearTimer, setRepeater } from '../engine/ticker';

const ADVICE = [
  '抵制不良游戏，拒绝盗版游戏。',
  '注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。',
  '合理安排时间，享受健康生活。',
];
const BODY_Y = 120;
const black = { color: 0, bold: true } as const;

/** The health advice that covers the stage of a mini-game while it loads. */
export class FirstStart extends Component {
  private dians = '.';
  private readonly txt = new Label({ size: 30, ...black });
  private readonly timer: number;

  constructor() {
    super();
    const { width, height } = stage;
    const title = new Label({ text: '健康游戏忠告', size: 70, ...black });
    const body = new Label({ text: ADVICE.join('\n'), size: 50, lineSpacing: 20, ...black });
    title.x = (body.width - title.width) / 2;
    body.y = BODY_Y;
    const context = new Group();
    context.addChild(title, body);
    // The block is BODY_Y plus the body in height. On a stage 720 high with a body of 300 it
    // starts at (720 - 120 - 300) / 2 = 150.
    context.position.set((width - body.width) / 2, (height - BODY_Y - body.height) / 2);
    this.addChild(new Rect(width, height, 0xffffff), context, this.txt);
    // Comes before the placing below, which needs the height of a label that already has its text.
    this.tell();
    this.txt.position.set(width - 140, height - this.txt.height - 10);
    this.timer = setRepeater(() => {
      // Goes from one dot to three and back to one, half a second each.
      this.dians = this.dians.length < 3 ? `${this.dians}.` : '.';
      this.tell();
    }, 500);
  }
  override destroy(): void {
    clearTimer(this.timer);
    this.removeChildren();
    this.removeFromParent();
  }

  private tell(): void {
    this.txt.text = `启动中${this.dians}`;
  }
}
