/*
 * Sells a single pack on one board that fills the whole window. The board is drawn when the window
 * is filled and drawn again after a purchase, both times from the player's own count. A request to
 * make room closes the window.
 */
import { NotifyEnum } from '../../core/NotifyEnum';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'furnace';
const PACK = 309;
const TIMES = 2;

/** Crystal essence for the forge, twice a week. */
export class EssenceView extends PackWindow {
  override readonly yieldsTo = NotifyEnum.CLOSE_ESSENCE_VIEW;
  protected override readonly queues: readonly Queue[] = [];
  private readonly board = new OfferBoard(THEME, WHOLE);

  constructor() {
    super({ theme: THEME, title: '水晶精华' });
  }
  protected fill(ui: PackUI): void {
    ui.wholeGroup.addChild(this.board);
    this.bought();
  }
  protected override bought(): void {
    const bought = um().getXgLbBoughtCount(PACK);
    // With a limit of 2, a count of 1 reads 1/2 and can still be bought, while 2 or more counts as
    // sold.
    this.board.show({ shopId: PACK, limit: `每周限购${bought}/${TIMES}次`, isSold: bought >= TIMES });
  }
  override makeRoom(): void {
    this.closeView();
  }
  override destroy(): void {
    this.board.destroy();
    super.destroy();
  }
}
