import { CONFIG } from '../../core/CONFIG';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import type { AppMsg, MsgActionDefine } from '../../proto';
import { EventPage } from './EventPage';
import { PAGE } from './EventWindow';
import { Figure, type FigureLook } from './Figure';
import { PackCell, type PackLook, type PackRow } from './PackCell';

const STEP = 219;
type Id = (typeof MsgActionDefine)[keyof typeof MsgActionDefine];
type Given = Pick<AppMsg.YearKFreeShop, 'addItem'>;
type Request = readonly [message: object, id: Id];

/** Coins are sold in the hall and where coins are played for, energy in the other rooms. */
export const twinIds = (coins: number, energy: number): number[] =>
  CONFIG.isEnergy(um().getRoomType()) ? [energy, coins] : [coins, energy];

/** The shop of an event, with a gift of the day before its packs. */
export interface PackShop extends PackLook {
  free: PackRow;
  packs: readonly PackRow[];
  /** Asks what was bought, and for the gift. */
  ask: Request;
  take: Request;
  /** The answers to both. */
  bought: Id;
  given: Id;
  /** What of the first tells how often each good was bought; most have it in a list, where a gift stands once taken. */
  read?(answer: never): readonly AppMsg.GetItem[];
  /** Stands before the packs. */
  guest?: FigureLook;
}

export class PackPage extends EventPage {
  private readonly free: PackCell;
  private readonly packs: PackCell[];
  /** The gift is on its way; without an answer the server is asked how things stand. */
  private readonly gift = new Order(() => this.ask());

  constructor(private readonly shop: PackShop) {
    super();
    const list = new Group();
    this.addChild(Object.assign(new Scroller(list), PAGE));
    this.free = new PackCell(shop.free, shop, () => this.takeFree());
    this.packs = shop.packs.map((row) => new PackCell(row, shop));
    const { guest } = shop;
    if (guest) list.addChild(new Figure({ scale: 0.6, x: STEP / 2, y: PAGE.height / 2, ...guest }));
    [this.free, ...this.packs].forEach((cell, i) => {
      cell.position.set(STEP * (guest ? i + 1 : i), 12);
      list.addChild(cell);
    });
    this.guard(this.gift);
    const { ids } = shop.free;
    const listed = ({ list }: { list: AppMsg.GetItem[] }) =>
      list.map((one) => (ids.includes(one.itemId) ? { ...one, count: 1 } : one));
    const { read = listed } = shop;
    this.hear(shop.bought, (answer: never) => this.fresh(read(answer)));
    this.hear(shop.given, ({ addItem }: Given) => {
      if (!this.gift.isOpen) return;
      this.gift.end();
      if (addItem.length) return;
      // The window has stood open past the event's last midnight.
      popTips('当前活动已结束~');
      this.mark(false);
    });
  }
  override ask(): void {
    if (!this.destroyed) NetManager.send(...this.shop.ask);
  }

  private fresh(bought: readonly AppMsg.GetItem[]): void {
    for (const pack of this.packs) pack.count(bought);
    this.mark(!this.free.count(bought));
  }
  private takeFree(): void {
    if (this.gift.ask([], ...this.shop.take)) this.free.setBought(1);
  }
}

/** How most say how often a pack can be bought. */
export const dailyLimit = (bought: number, times: number): string =>
  times ? `每日限购：${bought}/${times}` : '不限购';
