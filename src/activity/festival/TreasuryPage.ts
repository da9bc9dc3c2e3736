/*
 * Lets the player exchange the festival's treasure for goods, the greatest of which is a share in
 * the jackpot. A choice goes through choose, which may ask first, then exchange, which checks the
 * price and opens an order, and finally exchanged, which closes the order and reveals the prize.
 * Each exchange is followed by a new request for the bought counts, and that answer refreshes the
 * cells. The pool above the goods is counted up on the client, and its current number is sent
 * along with the order.
 */
import { type T_Year_ExShop, T_Year_ExShop_Table } from '../../config/activities';
import { PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import type { Pair } from '../../config/table';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { Act, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { ResUtils } from '../../core/res/ResUtils';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { amountOf } from '../../core/ui/awardTile';
import { askPlayer, tellPlayer } from '../../core/ui/dialogs';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { BESIDE, GREAT, GreatCell, greatPlace } from '../parts/GreatCell';
import { Limelight } from '../parts/Limelight';
import { narrowPlace, ProductCell, timesLeft } from '../parts/ProductCell';
import { type Dress, isTreasureDue } from './dresses';
import { JackpotView } from './JackpotView';

const HEAD = 74;
/**
 * The goods get all the height that the head leaves, so a change of HEAD moves and shrinks them
 * together.
 */
const GOODS = PAGE.height - HEAD;
const LIT = 0xfb8f20;
/** Only this dress says of a great prize that it has no limit, or that it was had. */
const NATIONAL = 4;
/**
 * Takes the dress first and gives back the function that a cell calls with the bought count and
 * the limit. A limit of 0 means none.
 */
const greatLeft =
  (dress: number) =>
  (count: number, times: number): string => {
    if (dress !== NATIONAL) return times ? timesLeft(count, times) : '';
    // The check of times comes first: with a limit of 0, a count of 0 would otherwise pass as sold
    // out. With 1 of 1 bought it says so in words.
    return times && count >= times ? '已兑换' : timesLeft(count, times);
  };

const pageSkin = (theme: Theme, treasure: number) => {
  const { well, words, button } = wearing(theme);
  return group(PAGE, well({ left: 0, right: 0, top: 0, height: HEAD - 8 })).with({
    poolTitle: words('巨奖奖池', { x: 18, y: 19, size: 24, bold: true }),
    poolLab: gold('', { x: 122, y: 16, size: 28 }),
    juBtn: button('奖池得主', { x: 552, y: 33, width: 130, height: 50, size: 23 }),
    ownGroup: group({ x: 624, y: 13 }, picture(`goodsicon_${treasure}_png`, { width: 40, height: 40 })).with({
      countLab: gold('', { x: 43, y: 7, size: 25 }),
    }),
    getBtn: button('去获取', { x: 812, y: 33, width: 112, height: 50, size: 23 }),
    goods: group({ y: HEAD }),
    others: group({ x: BESIDE.x, y: HEAD }),
  });
};
class PageUI extends skinned(pageSkin('spring', 0), EventPage) {}

/** The pool grows before everybody's eyes; it begins anew when it is very full. */
class Pool {
  private value = this.first();
  private readonly roll = new LabelEffect();
  constructor(private readonly label: PageUI['poolLab']) {}

  /**
   * Gives the number that the label is rolling towards, which can be higher than what is on
   * screen.
   */
  get now(): number {
    return this.value;
  }
  private first(): number {
    return MathUtils.randomInt(210_000_000_000, 218_000_000_000);
  }
  /**
   * An arrow function, because it is handed over as endCall and must keep `this`. Each roll starts
   * the next when it ends, so the pool grows for as long as the roll lives.
   */
  readonly start = (): void => {
    // Checked before a roll begins, so the label never runs backwards: a pool of 239.9 billion
    // starts afresh somewhere from 210 to 218 billion.
    if (this.value > 239_800_000_000) this.value = this.first();
    const from = this.value;
    this.value += MathUtils.randomInt(100_000_000, 300_000_000);
    this.roll.playEffect(this.label, {
      initNum: from,
      num: this.value,
      time: 2000,
      regulator: 50,
      isEN: true,
      endCall: this.start,
    });
  };
  /**
   * Ends the chain of rolls; otherwise endCall would go on writing to a label whose page is gone.
   */
  destroy(): void {
    this.roll.destroy();
  }
}

/**
 * Tiers 0, 1 and 2 have chests of their own. Tiers 3 to 5 share one, so tier 4 gives baoxiang_zi,
 * and from 6 on it is baoxiang_bai.
 */
const chestOf = (tier: number): string => {
  const shares = ['baoxiang_huang_30', 'baoxiang_huang_10', 'baoxiang_huang_5'];
  return shares[tier] ?? (tier <= 5 ? 'baoxiang_zi' : 'baoxiang_bai');
};

/** What the festival's treasure buys; first of all a share in the jackpot. */
export class TreasuryPage extends PageUI {
  private readonly cells: (ProductCell | GreatCell)[];
  private readonly order = new Order(() => this.count());
  /**
   * Fields are set after super has returned, so poolLab already exists here.
   */
  private readonly pool = new Pool(this.poolLab);
  private readonly jackpot: JackpotView;
  private chest?: Armature;
  private readonly limelight = new Limelight();

  constructor(
    private readonly dress: Dress,
    toDraw: () => void,
  ) {
    super(pageSkin(dress.theme, dress.treasure));
    this.jackpot = new JackpotView(dress.theme);
    // The order of the rows decides the layout: the first GREAT rows become great cells, and the
    // rest fill the narrow places, counted from 0 again.
    this.cells = T_Year_ExShop_Table.getAllVo().map((product, i) => {
      // The award is written as item and count, so '40001_2' becomes [40001, 2].
      const award = product[`award${dress.no}`].split('_').map(Number) as Pair;
      const priceText = `x${product.price}`;
      const row = { ...product, priceText, award, token: dress.treasure, isDear: false };
      const choose = (): void => this.choose(product, award);
      if (i >= GREAT) {
        const cell = new ProductCell(dress.theme, { ...row, light: dress.goodLight }, choose, true);
        return this.others.addChild(Object.assign(cell, narrowPlace(i - GREAT)));
      }
      // Only the first great prize stands with the keeper of the dress.
      const look = {
        height: GOODS,
        limit: greatLeft(dress.no),
        write: dress.hasTasks ? amountOf : undefined,
        figure: i ? undefined : dress.keeper,
      };
      return this.goods.addChild(Object.assign(new GreatCell(dress.theme, row, look, choose), greatPlace(i)));
    });
    this.bindClick(this.getBtn, toDraw);
    this.bindClick(this.juBtn, () => this.jackpot.ask());
    this.guard(this.order);
    // Both kinds of cell take the whole list of bought items and find their own in it.
    this.hear(Id.YearExchangeRes, ({ items }: AppMsg.YearExchangeRes) => {
      for (const cell of this.cells) cell.fresh(items);
    });
    this.hear(Id.YearJJInfoRes, (holder: AppMsg.LongStringRes) => this.jackpot.show(holder));
    this.hear(Id.YearExRes, (won: AppMsg.ItemInfo) => this.exchanged(won));
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override ask(): void {
    this.count();
    this.mark(isTreasureDue(this.dress));
    // The pool begins to roll when the page asks for its data, not when it is built.
    this.pool.start();
    // Few ever open it: it comes along only here.
    ResUtils.loadDBRes(this.dress.chest);
    NetManager.send({}, Id.YearExchangeReq);
  }
  private count(): void {
    // The order may call back after the page has been destroyed, when the label can no longer be
    // written.
    if (!this.destroyed) this.countLab.text = `x${CONFIG.getPropNum(this.dress.treasure)}`;
  }

  /** What is owned for ever already turns into something else: that is asked first. */
  private choose(product: T_Year_ExShop, [itemId]: Pair): void {
    const item = T_Item_Table.getVoByKey(itemId);
    const held = um().getItemById(itemId);
    // The question is only for gear that is held without an end. Unknown items, other kinds,
    // things not held and those with an expiry above 0 are exchanged at once.
    if (!item || !CONFIG.isEquip(item.type) || !held || held.expried > 0) {
      this.exchange(product);
      return;
    }
    // Items with recoins turn into coins, shown as the converted amount; the others turn into 10
    // fragments.
    const [amount, what] = item.recoins ? [CONFIG.reconvertHB(item.recoins), '金币~'] : ['10个', '碎片~'];
    const question = askPlayer(
      [{ text: '已拥有永久道具，系统将为你转换成' }, { text: amount, color: LIT }, { text: what }],
      () => this.exchange(product),
    );
    question.setOkBtnLabel('确认兑换');
  }
  private exchange({ id, price }: T_Year_ExShop): void {
    const { treasure, hasTasks } = this.dress;
    // Checked here so that a player who is short gets a message and no order is opened. Having
    // exactly the price is enough.
    if (CONFIG.getPropNum(treasure) < price) {
      tellPlayer(hasTasks ? '兑换积分不足~' : '秘宝数量不足~');
      return;
    }
    // The treasure and its price are named in the order, and the pool's number goes with the
    // request. The label is counted again right after.
    this.order.ask([{ itemId: treasure, count: price }], { exId: id, poolNum: this.pool.now }, Id.YearExReq);
    this.count();
  }
  /**
   * The order is closed first, so that the page is free for the next exchange whatever is
   * revealed.
   */
  private exchanged({ itemId, totalCount, expried }: AppMsg.ItemInfo): void {
    this.order.end();
    const count = Number(totalCount);
    const after = (): void => this.mark(isTreasureDue(this.dress));
    // For the jackpot, expried carries no time but the tier of the chest, and the amount is shown
    // as ENERGY. For other prizes it is passed on as it came.
    if (itemId === this.dress.jackpot) this.reveal([{ itemId: PropEnum.ENERGY, count }], this.open(expried), { after });
    else this.reveal([{ itemId, count, expried }], undefined, { after });
    // Asks for the bought counts again, as the answer to an exchange does not hold them.
    NetManager.send({}, Id.YearExchangeReq);
  }
  /**
   * A script, so nothing is built before it is run. It then holds the reveal until the chest's
   * animation has ended.
   */
  private *open(tier: number): Script {
    const { chest } = this.dress;
    this.chest = DBFactory.instance.buildArmature(chest, chest, chest);
    this.limelight.take(this.chest);
    SoundMgr.playSound('hb_open');
    yield new Act(this.chest, chestOf(tier)).end;
    this.endChest();
  }
  /**
   * Used by the script and by destroy, so it also runs when no chest is open.
   */
  private endChest(): void {
    this.limelight.end();
    DBFactory.instance.destory(this.chest);
    this.chest = undefined;
  }
  /**
   * A repeated call does nothing. Chest, light, pool and pop-up are the page's own, so they are
   * taken down here before the base class does the rest.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.endChest();
    this.limelight.destroy();
    this.pool.destroy();
    this.jackpot.destroy();
    super.destroy();
  }
}
