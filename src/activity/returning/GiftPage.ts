/*
 * Lays the packs of one shop shelf side by side in a scroller and keeps their bought counts up to
 * date. The cells are built once, in the constructor; ask requests the counts, and each HGGiftInfo
 * answer is matched to the cells by pack id.
 */
import { shelfOf } from '../../config/general';
import { NetManager } from '../../core/net/NetManager';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { PackCell } from '../parts/PackCell';

const [SHELF, TIMES] = [601, 3];
const STEP = 219;

/** Packs for those who are back. */
export class GiftPage extends EventPage {
  constructor() {
    super();
    const list = new Group();
    this.addChild(Object.assign(new Scroller(list), PAGE));
    const cells = shelfOf(SHELF).map(({ id, desc }, i) => {
      const limit = (bought: number, times: number): string => `原价:${desc}点券　${bought}/${times}`;
      const look = { theme: 'returning', limit, soldOut: '购买次数已达上限~', isNamed: 'before', badge: 0 } as const;
      const cell = list.addChild(new PackCell({ ids: [id], times: TIMES }, look));
      // The cells stand at x 0, 219, 438 and so on.
      cell.position.set(STEP * i, 12);
      return { id, cell };
    });
    this.hear(Id.HGGiftInfo, ({ idState }: AppMsg.HGGiftInfo) => {
      // A pack that the answer does not name is set to 0, so no cell keeps an older count.
      for (const { id, cell } of cells) cell.setBought(Number(idState.find((one) => one.id === id)?.state ?? 0));
    });
  }
  override ask(): void {
    NetManager.send({ type: 4 }, Id.HGHDReq);
  }
}
