import type { Container } from '../../engine/display';
import { DelayBitmapText } from '../text/DelayBitmapText';

const MOST = 10;
const SIZE = 0.5;

/** "+500" beside a gun: a ring of labels, the oldest floats again when all are in the air. */
export class AddCoinEffect {
  private static labels: DelayBitmapText[] = [];
  private static next = 0;

  static playAddCoinsOnLab(amount: number | string, x: number, y: number, parent: Container): void {
    const label = (AddCoinEffect.labels[AddCoinEffect.next] ??= new DelayBitmapText('font4_fnt'));
    AddCoinEffect.next = (AddCoinEffect.next + 1) % MOST;
    label.scale.set(SIZE);
    label.position.set(x, y);
    label.setText(`+${amount}`);
    parent.addChild(label);
  }
  static clearAddCoinLabs(): void {
    for (const label of AddCoinEffect.labels) label.destroy();
    AddCoinEffect.labels = [];
    AddCoinEffect.next = 0;
  }
}
