import { T_Item_Table, T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { LimitModel } from '../../core/model/countdowns';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { itemName } from '../../core/text/itemName';
import { countdown } from '../../core/ui/countdown';
import { openConfirm } from '../../core/ui/dialogs';
import { TimeUtil } from '../../core/util/TimeUtil';
import { MsgActionDefine as Id } from '../../proto';
import { OfferWindow } from './OfferWindow';
import type { PackUI } from './PackWindow';

/** Single packs, and last the one that holds them all. */
const LOOKS = {
  1: { theme: 'spring', packs: [202, 203, 204] },
  2: { theme: 'carnival', packs: [210, 211, 212, 213] },
} as const;

/** A moon gate, and the gun and the wing that wait behind it. */
const GATE = { art: 'limitGift_bg' };
const BOTH = { art: 'limitGift_show' };

/** What comes along first; of some packs it is a gun or a wing. */
const prizeOf = (shopId: number): number => packOf(shopId)?.rest[0]?.itemId ?? 0;
const isPiece = (itemId: number): boolean => CONFIG.isEquip(T_Item_Table.getVoByKey(itemId)?.type ?? 0);
/** Its gun or wing is the player's for ever. */
const isOwned = (shopId: number): boolean => CONFIG.getPropItem(prizeOf(shopId))?.expried === 0;

/** A few packs until a time runs out, one by one or all together. */
export class LimitGiftView extends OfferWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly packs: readonly number[];
  private gone: readonly number[] = [];

  constructor(private readonly skin: 1 | 2 = Director.getModelByKey(HDModel).getXSLBSkin() === 1 ? 1 : 2) {
    const { theme, packs } = LOOKS[skin];
    super({ theme, title: '限时礼包' });
    this.packs = packs;
  }
  protected fill(ui: PackUI): void {
    const end = TimeUtil.getCurrTime() + Director.getModelByKey(LimitModel).getLastTime();
    countdown(
      ui.timeLab,
      end,
      (left) => `活动时间:${left ? TimeUtil.dayHoursMinSecondStr(left) : ''}`,
      () => openConfirm(null, () => this.leave(), null, '本期活动已关闭，去体验一下其他活动吧！'),
    );
    this.hear(Id.LimitInfo, ({ lbList }) => this.listed(lbList));
    this.bought();
  }
  protected override bought(): void {
    if (this.skin === 2) NetManager.send({}, Id.LimitInfo);
    else this.listed(this.packs.slice(0, -1).filter(isOwned));
  }
  private listed(bought: readonly number[]): void {
    const all = this.packs[this.packs.length - 1];
    // Whoever has one of them can't have all together, and the other way round.
    if (bought.includes(all)) this.gone = this.packs;
    else this.gone = bought.length ? [...bought, all] : [];
    const nameOf = (id: number): string =>
      isPiece(prizeOf(id)) ? itemName(prizeOf(id)) : `${packOf(id)?.price[1] ?? 0}元`;
    this.offer(
      this.packs.map((id) => (id === all ? '超值合购' : nameOf(id))),
      this.packs.map((id) => this.gone.includes(id)),
    );
  }
  protected show(at: number): void {
    const shopId = this.packs[at];
    const isSold = this.gone.includes(shopId);
    const { desc, name = '' } = T_Shop_Table.getVoById(shopId) ?? {};
    const isAll = at === this.packs.length - 1;
    const terms = isAll ? `原价：${desc}元` : '';
    this.board.show({
      shopId,
      isSold,
      limit: isSold ? (this.skin === 1 ? '已拥有' : '已购买') : terms,
      ...(this.skin === 1 && { ground: GATE, ...(isAll && { figure: BOTH }) }),
    });
    this.board.nameLab.text = name;
  }
}
