import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import type { Queue } from '../../core/screens/queues';
import { itemName } from '../../core/text/itemName';
import { countLimit } from './limitTime';
import type { Offer } from './OfferBoard';
import { OfferWindow } from './OfferWindow';
import type { PackUI } from './PackWindow';
import { inTickets } from './priceTag';

/** A gun, a wing, and last both together. */
const PACKS = [202, 203, 204];
/** A moon gate, and the gun and the wing that wait behind it. */
const GATE = { art: 'limitGift_bg' };
const TOGETHER: Partial<Offer> = { figure: { art: 'limitGift_show' }, light: ['limitGiftMc', 'guang'] };

const prizeOf = (shopId: number): number => packOf(shopId)?.rest[0]?.itemId ?? 0;
/** Its gun or wing is the player's for ever. */
const isOwned = (shopId: number): boolean => CONFIG.getPropItem(prizeOf(shopId))?.expried === 0;

/** Great equipment until a time runs out, one by one or together. */
export class LimitGiftView extends OfferWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private gone: readonly number[] = [];

  constructor() {
    super({ theme: 'spring', title: '限时礼包' });
  }
  protected fill(ui: PackUI): void {
    countLimit(ui.timeLab, () => this.leave());
    this.bought();
  }
  protected override bought(): void {
    const owned = PACKS.slice(0, -1).filter(isOwned);
    // Whoever has one of them can't have both together.
    this.gone = owned.length ? [...owned, ...PACKS.slice(-1)] : [];
    this.offer(
      PACKS.map((id, at) => (at < PACKS.length - 1 ? itemName(prizeOf(id)) : '超值合购')),
      PACKS.map((id) => this.gone.includes(id)),
    );
  }
  protected show(at: number): void {
    const shopId = PACKS[at];
    const isSold = this.gone.includes(shopId);
    const { desc, name = '' } = T_Shop_Table.getVoById(shopId) ?? {};
    const isAll = at === PACKS.length - 1;
    const limit = isSold ? '已拥有' : isAll ? `原价：${desc}元` : '';
    this.board.show({ shopId, isSold, limit, ground: GATE, ...(isAll && TOGETHER) });
    if (!isAll) inTickets(this.board, `x${packOf(shopId)?.price[1] ?? 0} 购买`);
    this.board.nameLab.text = name;
  }
}
