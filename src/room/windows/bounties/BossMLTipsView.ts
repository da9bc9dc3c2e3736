/*
 * Makes a card for the bounties whose open action fetches the panel's code by dynamic import, so
 * that building the card does not load the panel.
 */
import { PropEnum } from '../../../config/enums/items';
import { panel } from '../../../core/screens/panel';
import { TipsCard } from '../TipsCard';

const open = panel(async () => {
  const { BossMLMediator, BossMLView } = await import('./BossMLView');
  return () => new BossMLMediator(new BossMLView());
}, 'bossML');

/** There is a price on the bosses' heads. */
export class BossMLTipsView extends TipsCard {
  constructor() {
    super({ title: '首领悬赏', itemId: PropEnum.GOLD_WARHEAD, open });
    this.titleLab.y = 40;
  }
  freshData(): void {}
}
