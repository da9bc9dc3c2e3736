import { type Container, stage } from '../../engine/display';
import { DelayBitmapText } from '../text/DelayBitmapText';

const MOST = 10;
const SIZE = 0.5;
const EDGE = 6;

/** "+500" over a coin counter: a ring of labels, the oldest floats again when all are in the air. */
export class AddCoinEffect {
  private static labels: DelayBitmapText[] = [];
  private static next = 0;

  static playAddCoinsOnLab(amount: number | string, x: number, y: number, parent: Container): void {
    const label = (AddCoinEffect.labels[AddCoinEffect.next] ??= new DelayBitmapText('font4_fnt'));
    AddCoinEffect.next = (AddCoinEffect.next + 1) % MOST;
    label.scale.set(SIZE);
    label.position.set(x, y);
    label.setText(`+${amount}`);
    // Purses lie near the edge, and great amounts are wide.
    const half = (label.width * SIZE) / 2 + EDGE;
    label.x = Math.min(Math.max(x, half), stage.width - half);
    parent.addChild(label);
  }
  static clearAddCoinLabs(): void {
    for (const label of AddCoinEffect.labels) label.destroy();
    AddCoinEffect.labels = [];
    AddCoinEffect.next = 0;
  }
}
