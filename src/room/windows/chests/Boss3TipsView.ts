/*
 * A card that shows the number of chests, a top prize and a short mark. The mark has two uses: it
 * says that pieces can be exchanged, or for a while that the rank has changed. The timer field
 * decides between them, with -1 meaning that no rank notice is up.
 */
import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_MaxAward_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { gold } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { fitIcon } from '../../../core/ui/fitIcon';
import { Picture } from '../../../engine/display';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { TipsCard } from '../TipsCard';

const SHOWN = 3000;

/** How many chests of the dragon the player has, and whether his place on their board has changed. */
export class Boss3TipsView extends TipsCard {
  private timer = -1;

  constructor() {
    const open = (): void => _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW);
    super({ title: '龙族宝盒', itemId: PropEnum.CHEST, open });
    // Only the first award of the room's row is shown; a missing row or an empty list leaves the
    // card without a prize.
    const [prize] = T_MaxAward_Table.getVoByRoomid(Room.ROOM3)?.award ?? [];
    if (prize) this.showTopPrize(...prize);
  }
  /** What the best of their board wins. */
  private showTopPrize(itemId: number, count: number): void {
    const icon = this.addChild(Object.assign(new Picture(), { x: 229, y: 31, middle: true }));
    fitIcon(icon, itemId, 36);
    this.addChild(gold(`x${CONFIG.reconvertCount(itemId, count)}`, { x: 248, y: 20, size: 21 })({}));
  }
  freshData(): void {
    const count = CONFIG.getPropNum(PropEnum.CHEST);
    this.tell(count, count > 0);
    // While the rank notice is up it must not be overwritten. The timer puts the exchange mark
    // back afterwards.
    if (this.timer === -1) this.frestSPECTips();
  }
  private frestSPECTips(): void {
    this.mark(CONFIG.getPropNum(PropEnum.CHEST_PIECE) >= CONFIG.boss3ECCount ? '可兑换' : '');
  }
  freshRankTips(): void {
    // A further change of rank drops the old timer, so the notice stays its full time from the
    // latest one.
    clearTimer(this.timer);
    this.mark('排名变化');
    this.timer = setTimer(() => {
      // Back to -1, or freshData would leave the mark alone from then on.
      this.timer = -1;
      this.frestSPECTips();
    }, SHOWN);
  }
  override destroy(): void {
    clearTimer(this.timer);
    super.destroy();
  }
}
