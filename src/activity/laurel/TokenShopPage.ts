import { type T_Ft_Exshop, T_Ft_Exshop_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HistoryModel } from '../../core/model/HistoryModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { themeTile } from '../themeTile';

const TOKEN = 60068;
const CELL = { width: 138, height: 221 };
const GAP = 9;
const COLUMNS = 6;
/** The first goods are what the event is about. */
const DEAR = 2;

const { bar, barOn, words, button } = wearing('laurel');
const Tile = themeTile('laurel', 88);
const GoodSkin = group(CELL).with({
  plainBg: bar(ALL),
  dearBg: barOn(ALL),
  tile: own(() => new Tile(), { centerX: 0, y: 36 }),
  limitLab: words('', { centerX: 0, y: 132, size: 17 }),
  skipBtn: group(
    { x: 6, y: 4, width: 126, height: 30 },
    picture('cui_check_png', { width: 24, height: 24 }),
    words('提醒', { x: 30, y: 2, size: 17 }),
  ).with({
    dui: picture('cui_checkOn_png', { width: 24, height: 24 }),
  }),
  duiBtn: button('', { x: CELL.width / 2, y: 186, width: 124, height: 52 }).with({
    price: group({ centerX: 0, centerY: -2 }, picture(`goodsicon_${TOKEN}_png`, { width: 32, height: 32 })).with({
      countLab: gold('', { x: 36, y: 4, size: 22 }),
    }),
  }),
});

/** How many tokens the player has, in the window's head. */
const PageSkin = group().with({
  countGroup: group({ x: 640, y: -40 }, picture(`goodsicon_${TOKEN}_png`, { width: 40, height: 40 })).with({
    ownLab: gold('', { x: 46, y: 6, size: 26 }),
  }),
});

const marks = (): HistoryModel => Director.getModelByKey(HistoryModel);
const isMarked = ({ id }: T_Ft_Exshop): boolean => marks().getYgslHistory()[id - 1] === 1;
/** A good that the player wants to be reminded of can be had. */
export const isTokenDue = (): boolean =>
  T_Ft_Exshop_Table.getAllVo().some((good) => isMarked(good) && CONFIG.getPropNum(TOKEN) > good.price);

class GoodCell extends skinned(GoodSkin) {
  private readonly taps = [new UIWrap(this.duiBtn), new UIWrap(this.skipBtn, ...DARKENS)];

  constructor(
    private readonly good: T_Ft_Exshop,
    exchange: () => void,
    private readonly freshRed: () => void,
  ) {
    super();
    const { id, award, price } = good;
    this.plainBg.visible = id > DEAR;
    this.dearBg.visible = id <= DEAR;
    this.tile.setData(...award);
    this.countLab.text = price;
    const [buy, mark] = this.taps;
    buy.onClick = exchange;
    mark.onClick = () => this.mark(!isMarked(good));
    this.dui.visible = isMarked(good);
    this.fresh([]);
  }
  fresh(list: readonly AppMsg.GetItem[]): void {
    const { id, times } = this.good;
    const count = Number(list.find(({ itemId }) => itemId === id)?.count ?? 0);
    this.limitLab.text = `限购${Math.min(count, times)}/${times}`;
    const isLeft = count < times;
    setUsable(this.duiBtn, isLeft);
    if (!isLeft && isMarked(this.good)) this.mark(false);
  }
  private mark(on: boolean): void {
    marks().setYgslHistory(this.good.id - 1, Number(on));
    this.dui.visible = on;
    this.freshRed();
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

/** What the tokens of the laurel festival buy. */
export class TokenShopPage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order(() => this.count());

  constructor(freshRed: () => void) {
    super();
    const cells = T_Ft_Exshop_Table.getAllVo().map((good, i) => {
      const cell = this.addChild(new GoodCell(good, () => this.exchange(good), freshRed));
      cell.position.set((CELL.width + GAP) * (i % COLUMNS), (CELL.height + GAP) * Math.floor(i / COLUMNS));
      return cell;
    });
    this.guard(this.order);
    this.hear(Id.ActYgslExchangeInfoRes, ({ list }: AppMsg.ActYgslExchangeInfoRes) => {
      if (this.order.isOpen) this.order.end();
      for (const cell of cells) cell.fresh(list);
    });
  }
  private count(): void {
    if (!this.destroyed) this.ownLab.text = `x${CONFIG.getPropNum(TOKEN)}`;
  }
  override ask(): void {
    this.count();
    NetManager.send({ type: 3 }, Id.ActYgslInfoReq);
  }
  private exchange({ id, price }: T_Ft_Exshop): void {
    if (CONFIG.getPropNum(TOKEN) < price) popTips('道具不足!');
    else {
      this.order.ask([{ itemId: TOKEN, count: price }], { id }, Id.ActYgslExchangeReq);
      this.count();
    }
  }
}
