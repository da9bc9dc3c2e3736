import { type T_Year_ExShop, T_Year_ExShop_Table } from '../../config/activities';
import { PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import type { Pair } from '../../config/table';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { Act, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { LabelEffect } from '../../core/text/LabelEffect';
import { Language } from '../../core/text/Language';
import { openConfirm, openTextFlowConfirmByTwoButton } from '../../core/ui/dialogs';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { PAGE } from '../EventWindow';
import { themeTile } from '../themeTile';
import type { Dress } from './dresses';
import { JackpotView } from './JackpotView';

const HEAD = 74;
const GAP = 8;
const COLUMNS = 4;
const CELL = { width: (PAGE.width - GAP * (COLUMNS - 1)) / COLUMNS, height: (PAGE.height - HEAD - GAP) / 2 };
/** The first goods are what the festival is about. */
const DEAR = 2;
const LIT = 0xfb8f20;

const cellSkin = (theme: Theme) => {
  const { bar, barOn, words, ink, button } = wearing(theme);
  return group(CELL).with({
    plainBg: bar(ALL),
    dearBg: barOn(ALL),
    tile: own(() => new (themeTile(theme, 100))(), { x: 10, y: 58 }),
    nameLab: words('', { x: 14, y: 10, width: CELL.width - 28, size: 21, bold: true }),
    dearLab: ink('', { x: 14, y: 10, width: CELL.width - 28, size: 21, bold: true }),
    limitLab: words('', { x: 122, y: 66, size: 18 }),
    dearLimit: ink('', { x: 122, y: 66, size: 18 }),
    getBtn: button('', { x: 160, y: 128, width: 94, height: 54 }).with({
      price: group({ centerX: 0, centerY: -2 }).with({
        iconBmp: picture('', { width: 28, height: 28 }),
        countLab: gold('', { x: 30, y: 3, size: 21 }),
      }),
    }),
  });
};
class CellUI extends skinned(cellSkin('spring')) {}
class ProductCell extends CellUI {
  private readonly press = new UIWrap(this.getBtn);

  constructor(
    { theme, treasure }: Dress,
    private readonly product: T_Year_ExShop,
    [itemId, count]: Pair,
    exchange: () => void,
  ) {
    super(cellSkin(theme));
    const isDear = product.id <= DEAR;
    this.plainBg.visible = this.nameLab.visible = this.limitLab.visible = !isDear;
    this.dearBg.visible = this.dearLab.visible = this.dearLimit.visible = isDear;
    this.nameLab.text = this.dearLab.text = Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
    this.tile.setData(itemId, count);
    this.iconBmp.key = `goodsicon_${treasure}_png`;
    this.countLab.text = `x${product.price}`;
    this.press.onClick = exchange;
    this.fresh([]);
  }
  fresh(used: readonly AppMsg.GetItem[]): void {
    const { id, times } = this.product;
    const count = Number(used.find(({ itemId }) => itemId === id)?.count ?? 0);
    const isLeft = !times || count < times;
    this.limitLab.text = this.dearLimit.text = times ? `限兑${Math.max(0, times - count)}次` : '不限制';
    setUsable(this.getBtn, isLeft);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const pageSkin = (theme: Theme, treasure: number) => {
  const { well, words, button } = wearing(theme);
  return group(PAGE, well({ left: 0, right: 0, top: 0, height: HEAD - GAP })).with({
    poolTitle: words('巨奖奖池', { x: 18, y: 19, size: 24, bold: true }),
    poolLab: gold('', { x: 122, y: 16, size: 28 }),
    juBtn: button('奖池得主', { x: 552, y: 33, width: 130, height: 50, size: 21 }),
    ownGroup: group({ x: 630, y: 13 }, picture(`goodsicon_${treasure}_png`, { width: 40, height: 40 })).with({
      countLab: gold('', { x: 46, y: 6, size: 26 }),
    }),
    getBtn: button('去获取', { x: 808, y: 33, width: 120, height: 50, size: 21 }),
    goods: group({ y: HEAD }),
  });
};
class PageUI extends skinned(pageSkin('spring', 0), EventPage) {}

/** The pool grows before everybody's eyes; it begins anew when it is very full. */
class Pool {
  private value = this.first();
  private readonly roll = new LabelEffect();
  constructor(private readonly label: PageUI['poolLab']) {}

  get now(): number {
    return this.value;
  }
  private first(): number {
    return MathUtils.randomInt(210_000_000_000, 218_000_000_000);
  }
  readonly start = (): void => {
    if (this.value > 239_800_000_000) this.value = this.first();
    const from = this.value;
    this.value += MathUtils.randomInt(100_000_000, 300_000_000);
    this.roll.playEffect(this.label, {
      initNum: from,
      num: this.value,
      time: 2000,
      regulator: 50,
      endCall: this.start,
    });
  };
  destroy(): void {
    this.roll.destroy();
  }
}

const chestOf = (tier: number): string => {
  const shares = ['baoxiang_huang_30', 'baoxiang_huang_10', 'baoxiang_huang_5'];
  return shares[tier] ?? (tier <= 5 ? 'baoxiang_zi' : 'baoxiang_bai');
};

/** What the festival's treasure buys; first of all a share in the jackpot. */
export class TreasuryPage extends PageUI {
  private readonly cells: ProductCell[];
  private readonly order = new Order(() => this.count());
  private readonly pool = new Pool(this.poolLab);
  private readonly jackpot: JackpotView;
  private chest?: Armature;

  constructor(
    private readonly dress: Dress,
    private readonly freshRed: () => void,
    toDraw: () => void,
  ) {
    super(pageSkin(dress.theme, dress.treasure));
    this.jackpot = new JackpotView(dress.theme);
    this.cells = T_Year_ExShop_Table.getAllVo().map((product, i) => {
      const award = product[`award${dress.no}`].split('_').map(Number) as Pair;
      const cell = new ProductCell(dress, product, award, () => this.choose(product, award));
      cell.position.set((CELL.width + GAP) * (i % COLUMNS), (CELL.height + GAP) * Math.floor(i / COLUMNS));
      return this.goods.addChild(cell);
    });
    this.bindClick(this.getBtn, toDraw);
    this.bindClick(this.juBtn, () => this.jackpot.ask());
    this.guard(this.order);
    this.hear(Id.YearExchangeRes, ({ items }: AppMsg.YearExchangeRes) => {
      for (const cell of this.cells) cell.fresh(items);
    });
    this.hear(Id.YearJJInfoRes, (holder: AppMsg.LongStringRes) => this.jackpot.show(holder));
    this.hear(Id.YearExRes, (won: AppMsg.ItemInfo) => this.exchanged(won));
  }
  override get busy(): boolean {
    return this.order.isOpen || super.busy;
  }
  override ask(): void {
    this.count();
    this.pool.start();
    NetManager.send({}, Id.YearExchangeReq);
  }
  private count(): void {
    if (!this.destroyed) this.countLab.text = `x${CONFIG.getPropNum(this.dress.treasure)}`;
  }

  /** What is owned for ever already turns into something else: that is asked first. */
  private choose(product: T_Year_ExShop, [itemId]: Pair): void {
    const item = T_Item_Table.getVoByKey(itemId);
    const held = um().getItemById(itemId);
    if (!item || !CONFIG.isEquip(item.type) || !held || held.expried > 0) {
      this.exchange(product);
      return;
    }
    const coins = product.id <= DEAR ? (item.recoins / 1000) * product.times : item.recoins;
    const [amount, what] = coins ? [CONFIG.reconvertHB(coins), '金币~'] : ['10个', '碎片~'];
    const question = openTextFlowConfirmByTwoButton(null, () => this.exchange(product), null, [
      { text: '已拥有永久道具，系统将为你转换成' },
      { text: amount, color: LIT },
      { text: what },
    ]);
    question.setOkBtnLabel('确认兑换');
  }
  private exchange({ id, price }: T_Year_ExShop): void {
    const { treasure, hasTasks } = this.dress;
    if (CONFIG.getPropNum(treasure) < price) {
      openConfirm(null, null, null, hasTasks ? '兑换积分不足~' : '秘宝数量不足~');
      return;
    }
    this.order.ask([{ itemId: treasure, count: price }], { exId: id, poolNum: this.pool.now }, Id.YearExReq);
    this.count();
  }
  private exchanged({ itemId, totalCount, expried }: AppMsg.ItemInfo): void {
    this.order.end();
    const count = Number(totalCount);
    const after = (): void => this.freshRed();
    if (itemId === this.dress.jackpot) this.reveal([{ itemId: PropEnum.ENERGY, count }], this.open(expried), { after });
    else this.reveal([{ itemId, count, expried }], undefined, { after });
    NetManager.send({}, Id.YearExchangeReq);
  }
  private *open(tier: number): Script {
    const { chest } = this.dress;
    this.chest = Director.getTopLayer().addChild(DBFactory.instance.buildArmature(chest, chest, chest));
    this.chest.position.set(CONFIG.width / 2, CONFIG.height / 2);
    yield new Act(this.chest, chestOf(tier)).end;
    this.endChest();
  }
  private endChest(): void {
    DBFactory.instance.destory(this.chest);
    this.chest = undefined;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.endChest();
    this.pool.destroy();
    this.jackpot.destroy();
    super.destroy();
  }
}
