/*
 * Shows the pill count on a card that opens the furnace window, and lights it once a refine can be
 * paid.
 */
import { CONFIG } from '../../../core/CONFIG';
import { panel } from '../../../core/screens/panel';
import { TipsCard } from '../TipsCard';
import { PILL, PRICE } from './pills';

const open = panel(async () => {
  const { LjlMediator, LjlView } = await import('./LjlView');
  return () => new LjlMediator(new LjlView());
}, 'ljl');

/** How many pills the player has for the alchemist's furnace. */
export class LjlTipsView extends TipsCard {
  constructor() {
    super({ title: '五行聚炼炉', itemId: PILL, open });
  }
  freshData(): void {
    const pills = CONFIG.getPropNum(PILL);
    // Exactly `PRICE` pills are enough, matching the test in `refine`.
    this.tell(pills, pills >= PRICE);
  }
}
