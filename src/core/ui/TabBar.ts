import { Component, Group, Picture } from '../../engine/display';
import { fingerArea } from './fingerArea';

/** One tab: it can be chosen, and marked with a red dot. */
export abstract class Tab extends Component {
  protected readonly bg = new Picture();
  /** Lies over the background while the tab is chosen. */
  protected readonly over = new Picture();
  protected red?: Picture;

  constructor(protected readonly index: number) {
    super();
    this.addChild(this.bg, this.over);
    this.hitArea = fingerArea(this);
  }
  getIndex(): number {
    return this.index;
  }
  select(on: boolean): void {
    this.over.visible = on;
  }

  /** Where its dot hangs. */
  protected abstract redPlace(red: Picture): { x: number; y: number };
  /** Gives it a dot that doesn't show yet. */
  resetRed(): void {
    const red = this.addChild(this.red ?? new Picture('alertPoint_png'));
    red.eventMode = 'none';
    red.visible = false;
    const { x, y } = this.redPlace(red);
    red.position.set(x, y);
    this.red = red;
  }
  setRed(): void {
    if (this.red) this.red.visible = true;
  }
  cancelRed(): void {
    if (this.red) this.red.visible = false;
  }
}

/** A tab that a drawn word names; the word's colour tells whether the tab is chosen. */
export class WordTab extends Tab {
  private readonly word: Picture;

  constructor(
    index: number,
    key: string,
    x: number,
    y: number,
    private readonly colors: { readonly chosen: number; readonly resting: number },
  ) {
    super(index);
    this.word = this.addChild(new Picture(key));
    this.word.middle = true;
    this.word.scale.set(1.2);
    this.word.position.set(x, y);
    this.select(false);
  }
  override select(on: boolean): void {
    super.select(on);
    this.word.tint = on ? this.colors.chosen : this.colors.resting;
  }
  /** At the upper right of the word. */
  protected redPlace() {
    return { x: this.word.x + this.word.width / 2, y: this.word.y - 40 };
  }
}

/** Tabs that report which one the player chooses; what they open is their owner's business. */
export class TabBar<T extends Tab> extends Group {
  readonly btns: T[] = [];
  protected curSelect?: T;
  protected selectBack?: ((index: number) => void) | null;
  /** Told when the chosen tab is tapped once more. */
  onAgain?: () => void;

  /** Chooses a tab without a word to the owner. */
  setSelect(index: number): void {
    const tab = this.btns[index];
    if (!tab) return;
    this.curSelect?.select(false);
    this.curSelect = tab;
    tab.select(true);
  }
  setRedByIndex(index: number): void {
    this.btns[index]?.setRed();
  }
  cancelRedByIndex(index: number): void {
    this.btns[index]?.cancelRed();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.curSelect = undefined;
    this.selectBack = undefined;
    this.btns.length = 0;
    super.destroy({ children: true });
  }

  protected put(tab: T, x: number, y: number, withRed: boolean): T {
    tab.position.set(x, y);
    tab.on('pointertap', () => this.tapped(tab));
    if (withRed) tab.resetRed();
    this.btns.push(tab);
    return this.addChild(tab);
  }
  protected tapped(tab: T): void {
    if (tab === this.curSelect) {
      this.onAgain?.();
      return;
    }
    const index = this.btns.indexOf(tab);
    this.setSelect(index);
    this.selectBack?.(index);
  }
}
