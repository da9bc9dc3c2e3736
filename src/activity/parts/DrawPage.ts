import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import type { Script } from '../../core/motion/script';
import { Order } from '../../core/session/orders';
import type { Won } from '../../core/session/prizes';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import type { Group, Picture } from '../../engine/display';
import { group, picture } from '../../engine/skin';
import type { Label } from '../../engine/text';
import { ease, removeTweens, tween } from '../../engine/tween';
import type { MsgActionDefine } from '../../proto';
import { EventPage } from './EventPage';
import { lightUp } from './lights';

/** A draw of ten is shown in the large pop-up. */
const MANY = 10;
/** What is paid with flies from its purse to what it sets in motion. */
const PURSE = { x: 237, y: 421 };
const MACHINE = { x: 545, y: 210 };
const FLIGHT = 420;
const TICK = { width: 36, height: 36 };

/** What a key that draws says: how often, and for how many tickets. */
export const priced = (theme: Theme, ticket: number, text: string, price: number) =>
  group(
    { centerX: 0, centerY: -3, height: 34 },
    wearing(theme).carved(text, 28, { centerY: 0 }),
    picture(`goodsicon_${ticket}_png`, { x: 92, centerY: 0, width: 34, height: 34 }),
    gold(`${price}`, { x: 128, centerY: 0, size: 26 }),
  );

/** What the player draws with, below the show: parts for the page's skin. */
export const drawControls = (theme: Theme, ticket: number, [one, ten] = ['抽一次', '抽十次']) => {
  const { words, button, worth, ticket: paid } = wearing(theme);
  return {
    countGroup: group({ x: 214, y: 398 }, picture(`goodsicon_${ticket}_png`, { width: 46, height: 46 })).with({
      countLab: worth('', { x: 54, y: 8, size: 28 }),
    }),
    paidBmp: paid({ ...PURSE, middle: true, visible: false }),
    skipBtn: group(
      { x: 730, y: 344, width: 140, height: 40 },
      picture('cui_check_png', TICK),
      words('跳过动画', { x: 44, y: 6, size: 23 }),
    ).with({ selectBmp: picture('cui_checkOn_png', { ...TICK, visible: false }) }),
    oneBtn: button(one, { x: 470, y: 420, width: 200, height: 68 }),
    tenBtn: button(ten, { x: 706, y: 420, width: 200, height: 68 }),
  };
};

/** Draws of one or ten for tickets. */
export class DrawPage extends EventPage {
  declare readonly countLab: Label;
  /** Some shows are too short to be skipped. */
  declare readonly skipBtn?: Group;
  declare readonly selectBmp?: Picture;
  declare readonly paidBmp?: Picture;
  declare readonly oneBtn: Group;
  declare readonly tenBtn: Group;
  /** What a draw costs, and the message that asks for it. */
  protected readonly ticket: number = 0;
  protected readonly price: number = 1;
  protected readonly requestId: (typeof MsgActionDefine)[keyof typeof MsgActionDefine] = 0 as never;
  /** From so many prizes on the large pop-up shows them, and so many fill it. */
  protected readonly large: number = MANY;
  protected readonly page: number = MANY;
  /** What runs over the keys that draw. */
  protected readonly keyLight: string = '';
  /** What a tap hears while a draw is on its way. */
  protected readonly hurried: string = '不要疯狂点击哦';
  protected readonly order = new Order(
    () => this.freshProp(),
    () => this.late(),
  );
  private count = 0;

  constructor() {
    super();
    this.guard(this.order);
  }
  /** Makes the controls work; to be called once they are there. */
  protected bindDraws(): void {
    this.bindClick(this.oneBtn, () => this.draw(1));
    this.bindClick(this.tenBtn, () => this.draw(10));
    if (this.keyLight) for (const key of [this.oneBtn, this.tenBtn]) lightUp(key, this.keyLight);
    const { skipBtn, selectBmp } = this;
    if (!skipBtn || !selectBmp) return;
    const skip = (): void => {
      if (this.maySkip()) selectBmp.visible = !selectBmp.visible;
    };
    this.bindClick(skipBtn, skip, ...DARKENS);
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  /** Whether the player may change his mind now. */
  protected maySkip(): boolean {
    return true;
  }
  protected request(count: number): object {
    return { count };
  }
  /** In tickets; some draws are free. */
  protected costOf(count: number): number {
    return count * this.price;
  }
  /** There are too few tickets. */
  protected short(): void {
    popTips('道具数量不足~');
  }
  /** The show of a draw; the prizes come up at its end. */
  protected *show(_count: number, _won: readonly Won[]): Script {}
  /** What remains of it for those who skip it. */
  protected brief(_won: readonly Won[]): Script | undefined {
    return undefined;
  }
  /** All is seen. */
  protected seen(): void {}

  protected get tickets(): number {
    return CONFIG.getPropNum(this.ticket);
  }
  protected freshProp(): void {
    if (!this.destroyed) this.countLab.text = `x${this.tickets}`;
  }
  protected draw(count: number): void {
    if (this.busy) popTips(this.hurried);
    else if (this.tickets < this.costOf(count)) this.short();
    else {
      this.count = count;
      this.order.ask([{ itemId: this.ticket, count: this.costOf(count) }], this.request(count), this.requestId);
      if (this.costOf(count)) this.flyTicket();
      this.freshProp();
    }
  }
  private flyTicket(): void {
    const { paidBmp } = this;
    if (!paidBmp) return;
    removeTweens(paidBmp);
    Object.assign(paidBmp, { ...PURSE, angle: 0, alpha: 1, visible: true });
    tween(paidBmp)
      .to({ ...MACHINE, angle: 240, alpha: 0.3 }, FLIGHT, ease.quadIn)
      .call(() => {
        paidBmp.visible = false;
      });
  }
  /** No answer has come. */
  protected late(): void {
    popTips('网络请求异常,稍后再试~');
  }
  /** The answer is a refusal. */
  protected refuse(): void {
    this.order.end(true);
  }
  protected drawn(won: readonly Won[]): void {
    this.order.end();
    const show = this.selectBmp?.visible ? this.brief(won) : this.show(this.count, won);
    this.reveal(won, show, { large: this.large, page: this.page, after: () => this.seen() });
  }
  override destroy(): void {
    if (this.destroyed) return;
    if (this.paidBmp) removeTweens(this.paidBmp);
    super.destroy();
  }
}
