/*
 * Sells coin packs in tiers and gives weapon pieces once enough packs of a tier are bought. The
 * server's list goes through `listed` into tabs, and `show` draws the tier at index `at`. Buying
 * and claiming act on that same index, so the list and `at` have to fit together. A claim runs as
 * an order: its reply ends the order, pays out the pieces and asks for the list again, which
 * redraws the tabs and the progress.
 */
import { T_HDGB_Table } from '../../config/events';
import { T_Item_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { GBGfitModel } from '../../core/model/countdowns';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { Buttons } from '../../core/ui/Buttons';
import { countdown } from '../../core/ui/countdown';
import { tellPlayer } from '../../core/ui/dialogs';
import { setUsable } from '../../core/ui/usable';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, own, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { themeTile } from '../parts/themeTile';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow } from './PackWindow';
import { inTickets } from './priceTag';
import { WeaponStage } from './WeaponStage';

const THEME = 'divine';
/**
 * The types of the shared gift message: the list of daily packs, the list of tiers, and the claim
 * of a tier's extra.
 */
const [PACKS, TIERS, CLAIM] = [1, 2, 3];
const RULES = [
  '1.每日累计购买相同档位礼包3次可额外获得神兵碎片奖励;',
  '2.购买档位不同，额外获得神兵碎片奖励数量不同;',
  '3.每日活动重置刷新礼包进度，档位礼包未购买完的累计进度会保留;',
  '4.每周活动会刷新神兵种类，礼包进度，累计进度依旧保留;',
  '5.每日/每周刷新后未领取的神兵碎片，会自动发放至背包内。',
].join('\n');

const { button, words, well, progress, fill, carved } = wearing(THEME);
const BAR = 250;
/** The letters of a tab that tells its price and its progress. */
const TWO_LINES = 22;
/** The filling's ends need so much. */
const LEAST = 36;
const Tile = themeTile(THEME, 72);
/** Its goods leave room for what stands above the price. */
const GOODS = 0.86;
const ExtraSkin = group({ x: 336, y: 264, width: 526, height: 84 }, well(ALL)).with({
  limitLab: words('', { x: 22, y: 12, size: 24 }),
  bar: progress({ x: 20, y: 46, width: BAR, height: 28 }).with({
    fill: fill(BAR),
    progressLab: carved('', 21, { centerX: 0, centerY: -1 }),
  }),
  tile: own(() => new Tile(), { x: 290, y: 6 }),
  getBtn: button('领取', { x: 446, y: 42, width: 136, height: 62, size: 27 }),
});
/** What comes on top of three packs of a size. */
class Extra extends skinned(ExtraSkin) {}

/** Coins in three sizes; the third pack of a size brings pieces of the week's divine weapon. */
export class WeaponTierView extends PackWindow {
  override readonly yieldsTo = NotifyEnum.CLOSE_VIEW;
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext', 'hallNext'];
  private readonly board = new OfferBoard(THEME, PAGE, GOODS);
  private readonly figure = new WeaponStage();
  private readonly extra = new Extra();
  private readonly buttons = new Buttons();
  private readonly order = new Order();
  /**
   * The last list from the server; tabs, `buy` and `claim` use their index into it.
   */
  private tiers: readonly AppMsg.GetItem[] = [];
  private at: number;

  constructor(wanted = 0) {
    super({ theme: THEME, title: '神兵累充', rules: RULES });
    // Finds the tier that holds the wanted pack, or the first if there is none. The place in the
    // table is used as the place in the server's list, so both must have the same order.
    this.at = Math.max(
      0,
      T_HDGB_Table.getAllVo().findIndex(({ lbIdsc }) => lbIdsc.includes(wanted)),
    );
  }
  protected fill(ui: PackUI): void {
    const left = Director.getModelByKey(GBGfitModel).getLastGB1Time();
    countdown(ui.timeLab, TimeUtil.getCurrTime() + left, (rest) =>
      rest ? `剩余时间：${TimeUtil.dayHoursMinSecondStr(rest)}` : '剩余时间：',
    );
    ui.contentGroup.addChild(this.board, this.extra);
    // Hidden until `listed` has something to show, since the board has no goods before the reply.
    ui.contentGroup.visible = false;
    this.board.buy = () => this.buy();
    this.buttons.bind(this.extra.getBtn, this.claim, this, []);
    // Replies with type 1 belong to the daily packs and are passed over; any other type but the
    // claim is taken as the list of tiers.
    this.hear(Id.GBGiftRes, ({ type, list }: AppMsg.GBGiftRes) => {
      if (type === CLAIM) {
        // The order ends first, then the pieces are paid out, and the new list brings the progress
        // that is left.
        this.order.end();
        payOut(list)();
        this.bought();
      } else if (type !== PACKS) this.listed(list);
    });
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({ type: TIERS }, Id.GBGiftReq);
  }
  private listed(tiers: readonly AppMsg.GetItem[]): void {
    this.tiers = tiers;
    // An empty list hides the page, and the method stops before `show` would look for a tier.
    this.ui.contentGroup.visible = tiers.length > 0;
    if (!tiers.length) return;
    const names = tiers.map(({ itemId, expried: progress }) => {
      // A tier without a row in the table still gets a tab, with price 0 and limit 0. The progress
      // comes in the field `expried`.
      const { lbIdsc: [shopId] = [0], limit = 0 } = this.rowOf(itemId) ?? {};
      return `${packOf(shopId)?.price[1] ?? 0}元\n累计进度${progress}/${limit}`;
    });
    // The tabs are made again on each reply, because their names carry the progress. Passing `at`
    // keeps the player on his tab.
    this.showTabs(names, this.at, (at) => this.show(at), TWO_LINES);
    this.show(this.at);
  }
  private rowOf(id: number) {
    return T_HDGB_Table.getVoByKey(id);
  }
  private show(at: number): void {
    // Stored before anything else, as the buttons act on the tier at this index.
    this.at = at;
    const { itemId, count, expried: progress } = this.tiers[at];
    const row = this.rowOf(itemId);
    if (!row) return;
    const { lbIdsc, limit, limitAward } = row;
    // The first award holds the id of the piece and how many of it come.
    const [piece, pieces] = limitAward[0];
    // For a piece, this field of the item table is read as the id of its weapon; without an item
    // it is 0.
    const weapon = T_Item_Table.getVoByKey(piece)?.everyTimeLimit ?? 0;
    this.board.show({ shopId: lbIdsc[0] });
    inTickets(this.board, `x${packOf(lbIdsc[0])?.price[1] ?? 0}`);
    this.figure.present(weapon);
    this.board.present(this.figure, itemName(weapon));
    const { tile, getBtn, fill: filling, progressLab, limitLab } = this.extra;
    limitLab.text = `每日限购：${count}/${limit}`;
    tile.setData(piece, pieces);
    // Progress kept from earlier days may go past the limit, so it is capped here and in the width
    // below.
    progressLab.text = `累计进度${Math.min(progress, limit)}/${limit}`;
    filling.visible = progress > 0;
    // With a limit of 3, one pack fills 250 / 3, about 83. With a limit of 10 it would be 25,
    // which is raised to 36. At no progress the filling is hidden, whatever its width.
    filling.width = Math.max(LEAST, (BAR * Math.min(progress, limit)) / limit);
    setUsable(getBtn, progress >= limit);
  }
  /**
   * Two limits use the same number. Full progress is checked first, because its reward must be
   * claimed before more packs can count. With a limit of 3, progress 3 stops the purchase even if
   * one was bought today; with progress 1, three bought today stop it.
   */
  private buy(): void {
    const { itemId, count, expried: progress } = this.tiers[this.at];
    const limit = this.rowOf(itemId)?.limit ?? 0;
    if (progress >= limit) {
      tellPlayer('当前累计进度已满，累计奖励尚未领取，请领取后再来购买哦~');
    } else if (Number(count) >= limit) tellPlayer('本日礼包已达购买上限~');
    else getShop(this.board.shopId);
  }
  private claim(): void {
    // The field `shopid` carries the id of the tier here, not that of the pack being sold.
    this.order.ask([], { type: CLAIM, shopid: this.tiers[this.at].itemId }, Id.GBGiftReq);
  }
  override destroy(): void {
    // An order still waiting for its reply is left before the parts that the reply would change
    // are gone.
    if (this.order.isOpen) this.order.leave();
    this.buttons.release();
    this.figure.destroy();
    this.board.destroy();
    super.destroy();
  }
}
