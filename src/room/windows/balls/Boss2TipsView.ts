/*
 * A room card that shows seven ball icons, gray for those the player lacks, and opens the boss
 * window through a notification. freshData reads the bag anew and sets the icons, the shine and
 * the badge.
 */
import { DRAGON_BALLS, PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { FilterEnmu } from '../../../core/effects/FilterEnmu';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { fitIcon } from '../../../core/ui/fitIcon';
import { Picture } from '../../../engine/display';
import { TipsCard } from '../TipsCard';

const BALL = 36;
const FIRST = { x: 33, y: 74 };

/** Which of the seven balls the player has; with all of them the dragon can be called. */
export class Boss2TipsView extends TipsCard {
  /**
   * Filled after the TipsCard constructor has returned, so freshData can't run earlier. The icons
   * step by 39, from x = 33 to 267.
   */
  private readonly lzBmps = DRAGON_BALLS.map((ball, i) => {
    const icon = this.addChild(Object.assign(new Picture(), { x: FIRST.x + i * (BALL + 3), y: FIRST.y, middle: true }));
    fitIcon(icon, ball, BALL);
    return icon;
  });

  constructor() {
    super({ title: '七龙珠召唤', itemId: 0, open: () => _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW) });
    this.titleLab.position.set(18, 20);
    this.badge.position.set(236, 30);
  }
  freshData(): void {
    const counts = DRAGON_BALLS.map((ball) => CONFIG.getPropNum(ball));
    for (const [i, icon] of this.lzBmps.entries()) {
      icon.filters = counts[i] > 0 ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
    }
    // One ball of any kind is enough for the shine.
    this.shine(counts.some((count) => count > 0));
    this.mark(CONFIG.getPropNum(PropEnum.ANY_BALL) > 0 ? '可兑换' : '');
  }
}
