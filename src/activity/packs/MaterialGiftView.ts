import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { NetManager } from '../../core/net/NetManager';
import type { Queue } from '../../core/screens/queues';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../EventWindow';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow } from './PackWindow';

const THEME = 'furnace';
const FORGE = 1;

/** The first pack from a place on, and around, that is still to be had; the place itself when all are sold. */
export const nextOpen = (sold: readonly boolean[], start: number): number =>
  sold.map((_, i) => (start + i) % sold.length).find((i) => !sold[i]) ?? start;

/** Stones and ores for the forge: each pack once a day. */
export class MaterialGiftView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly board = new OfferBoard(THEME, PAGE);
  private packs: readonly AppMsg.GetItem[] = [];
  private at = -1;

  constructor(private readonly wanted = -1) {
    super({ theme: THEME, title: '锻造礼包' });
  }
  protected fill(ui: PackUI): void {
    ui.contentGroup.addChild(this.board);
    this.board.visible = false;
    this.hear(Id.GetLimitRes, ({ list }) => this.listed(list));
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({ type: FORGE }, Id.GetLimitReq);
  }

  private listed(packs: readonly AppMsg.GetItem[]): void {
    this.packs = packs;
    if (!packs.length) {
      this.leave();
      return;
    }
    if (this.at < 0) {
      const wanted = packs.findIndex(({ itemId }) => itemId === this.wanted);
      const sold = packs.map(({ count }) => Number(count) > 0);
      this.at = nextOpen(sold, Math.max(0, wanted));
      const names = packs.map(({ itemId }) => `${packOf(itemId)?.price[1] ?? 0}元`);
      this.showTabs(names, this.at, (tab) => this.show(tab));
    }
    this.show(this.at);
  }
  private show(at: number): void {
    this.at = at;
    const { itemId: shopId, count } = this.packs[at];
    const { desc = '', name = '' } = T_Shop_Table.getVoById(shopId) ?? {};
    const isSold = Number(count) > 0;
    this.board.visible = true;
    const old = desc && `原价：${desc}元　`;
    this.board.show({ shopId, isSold, limit: `${old}每日限购：${isSold ? 1 : 0}/1` });
    this.board.nameLab.text = name;
  }
  override destroy(): void {
    this.board.destroy();
    super.destroy();
  }
}
