/*
 * A room card with up to two prizes of room 5, read once from the table; opening it sends the
 * notification for the boss window.
 */
import { T_MaxAward_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { gold } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { fitIcon } from '../../../core/ui/fitIcon';
import { Picture } from '../../../engine/display';
import { TipsCard } from '../TipsCard';

const ROOM = 5;

/** What the best hunter of the deep ponds can win. */
export class Boss5TipsView extends TipsCard {
  constructor() {
    super({ title: '首领猎榜', itemId: 0, open: () => _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW) });
    this.titleLab.position.set(18, 14);
    // A missing record gives a card without prizes. The icons land at x = 40 and 170, their counts
    // 28 further right.
    for (const [i, [itemId, count]] of (T_MaxAward_Table.getVoByRoomid(ROOM)?.award ?? []).slice(0, 2).entries()) {
      const x = 40 + 130 * i;
      const icon = this.addChild(Object.assign(new Picture(), { x, y: 74, middle: true }));
      fitIcon(icon, itemId, 46);
      this.addChild(gold(CONFIG.reconvertCount(itemId, count), { x: x + 28, y: 60, size: 23 })({}));
    }
  }
  /**
   * The prizes don't depend on the bag, so there is nothing to redraw.
   */
  freshData(): void {}
}
