import { T_RoomType_Table } from '../config/rooms';
import { CONFIG } from '../core/CONFIG';
import { gotoRoom, um } from '../core/session/GlobalManager';
import { type Container, Group } from '../engine/display';
import { Scroller } from '../engine/scroller';
import { MainItem } from './MainItem';
import { CARD } from './places';

const enter = (roomType: number, single: boolean): void => {
  gotoRoom(roomType, false, true, single);
};

/** The strip of room cards; what leads to other rooms stands at its end. */
export class NormalView extends Group {
  private readonly strip = this.addChild(new Scroller());
  private readonly cards = CONFIG.HALL_CLICSS_RK.map((room) => new MainItem(room, enter));
  private readonly end = new Group();

  constructor(private readonly others: readonly Container[]) {
    super();
    this.strip.height = CARD.height;
    this.strip.content.addChild(...this.cards, ...others, this.end);
  }
  /** As wide as the stage; so much at both ends lies under other things. */
  layOut(width: number, left: number, right: number): void {
    const all = [...this.cards, ...this.others];
    for (const [i, card] of all.entries()) card.x = left + CARD.width * i;
    this.end.x = left + CARD.width * all.length;
    Object.assign(this.end, { width: right, height: 1 });
    this.strip.width = width;
  }
  /** A room looks locked while the gun in use is too small for it; the highest gun decides who enters. */
  setLock(): void {
    const gun = um().getCurGunID();
    for (const [i, { id }] of CONFIG.HALL_CLICSS_RK.entries()) {
      this.cards[i].setLock((T_RoomType_Table.getVoByKey(id)?.gunInterval[0] ?? 0) > gun);
    }
  }
  playAni(): void {
    for (const card of this.cards) card.playDB();
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const card of this.cards) card.destroy();
    super.destroy({ children: true });
  }
}
