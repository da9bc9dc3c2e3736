import { PAGE } from '../parts/EventWindow';
import { OfferBoard } from './OfferBoard';
import { type PackLook, PackWindow } from './PackWindow';

/** The first pack from a place on, and around, that is still to be had; the place itself when all are sold. */
const nextOpen = (sold: readonly boolean[], start: number): number =>
  sold.map((_, i) => (start + i) % sold.length).find((i) => !sold[i]) ?? start;

/** A window with a tab for each of its packs, and one board that shows the chosen one. */
export abstract class OfferWindow extends PackWindow {
  protected readonly board: OfferBoard;
  /** The chosen tab; none before there are packs. */
  private chosen = -1;

  constructor(look: PackLook) {
    super(look);
    this.board = new OfferBoard(look.theme, PAGE);
  }
  /** Puts the packs up, the first time, and shows how they stand now. */
  protected offer(names: readonly string[], sold: readonly boolean[], start = 0): void {
    if (this.chosen < 0) {
      this.chosen = nextOpen(sold, start);
      this.ui.contentGroup.addChild(this.board);
      this.showTabs(names, this.chosen, (at) => {
        this.chosen = at;
        this.show(at);
      });
    }
    this.show(this.chosen);
  }
  /** Fills the board with the pack of a tab. */
  protected abstract show(at: number): void;

  override destroy(): void {
    this.board.destroy();
    super.destroy();
  }
}
