import { packOf } from '../../config/packs';
import { NetManager } from '../../core/net/NetManager';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { popTips } from '../../core/ui/tips';
import { MsgActionDefine as Id } from '../../proto';
import { lit } from '../parts/lights';
import { OfferWindow } from './OfferWindow';

const THEME = 'gun';
/** From here on packs hold energy; each stands so far behind its twin with coins. */
const [FIRST_ENERGY, TWIN] = [400, 168];

/** Guns and wings with coins, each sold once. */
export class LsxlView extends OfferWindow {
  private packs: readonly number[] = [];
  private gone: readonly number[] = [];

  constructor() {
    super({ theme: THEME, title: '系列礼包', event: 'showpieces' });
  }
  protected fill(): void {
    const { stageGroup } = this.board;
    // Behind what the pack is about.
    stageGroup.addChildAt(lit('eff_lsxlXian', { x: stageGroup.width / 2, y: 196 }), 1);
    this.hear(Id.LsxlInfoRes, ({ sellIds, buyIds }) => this.listed(sellIds, buyIds));
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({}, Id.LsxlInfoReq);
  }
  private listed(sold: readonly number[], bought: readonly number[]): void {
    this.gone = bought.map((id) => (id < FIRST_ENERGY ? id : id - TWIN));
    if (!this.packs.length) this.packs = sold.filter((id) => id < FIRST_ENERGY);
    if (!this.packs.length) return;
    this.offer(
      this.packs.map((id) => itemName(packOf(id)?.rest[0]?.itemId ?? 0)),
      this.packs.map((id) => this.gone.includes(id)),
    );
  }
  protected show(at: number): void {
    const shopId = this.packs[at];
    const isSold = this.gone.includes(shopId);
    this.board.show({ shopId, isSold, limit: isSold ? '已购买' : '仅限购买一次', light: ['eff_lsxlGuang'] });
    // What is sold still takes taps, and says so.
    this.board.priceBtn.eventMode = 'static';
    this.board.buy = () => (isSold ? popTips('已经购买过了~') : getShop(shopId));
    this.board.nameLab.text = itemName(packOf(shopId)?.rest[0]?.itemId ?? 0);
  }
}
