import { PropEnum, ShopIndex } from '../../config/enums/items';
import { Component, Group, Picture, type Texture } from '../../engine/display';
import type { Label } from '../../engine/text';
import { ease, removeTweens, tween } from '../../engine/tween';
import { CenterEvent } from '../CenterEvent';
import { CONFIG } from '../CONFIG';
import type { Amount, Purses } from '../config/bag';
import { playsForEnergy } from '../config/rules';
import { type CenterMessage, EventCenter } from '../notify';
import { IconUtil } from '../res/IconUtil';
import { um } from '../session/player';
import { UIWrap } from './UIWrap';

/** So much that it isn't counted any more. */
const BEYOND = -9999;
/** Which tab of the shop sells what an icon stands for. */
const SHOP_OF: Readonly<Record<string, ShopIndex>> = {
  common_coins_png: ShopIndex.Gold,
  common_diamond_png: ShopIndex.Gem,
  goodsicon_40014_png: ShopIndex.Prop,
  cui_pt_png: ShopIndex.Ticket,
};

/** At a table that is played for energy, the player's purse holds that instead of coins. */
const isEnergyPlayed = (): boolean => playsForEnergy(um().getRoomType());
const heldOf = (itemId: number): number =>
  itemId === PropEnum.ENERGY && isEnergyPlayed() ? um().getCoins() : CONFIG.getPropNum(itemId);

/** One purse with its icon. */
export abstract class Purse extends Component {
  protected abstract readonly txt: Label;
  protected readonly icon: Picture;
  private readonly type?: ShopIndex;
  private itemId = 0;

  constructor(iconKey: string) {
    super();
    this.type = SHOP_OF[iconKey];
    this.icon = new Picture(iconKey);
    this.icon.width = this.icon.height = 40;
  }
  setValue(value?: Amount | null, isCoins = false): void {
    const shown = this.itemId ? heldOf(this.itemId) : value;
    if (shown === undefined || shown === null) return;
    this.txt.text =
      Number.parseInt(`${shown}`, 10) === BEYOND ? '9.999亿+' : CONFIG.reconvertItemHB(isCoins ? -1 : 0, Number(shown));
  }
  /** From now on it counts this item, whatever it is told. */
  hold(itemId: number): void {
    this.itemId = itemId;
    IconUtil.getPropIconAsync(itemId, (texture) => {
      if (texture && !this.destroyed) this.changeSkin(texture);
    });
  }
  changeSkin(texture: Texture, width = 0, height = 0): void {
    this.icon.texture = texture;
    if (width) this.icon.width = width;
    if (height) this.icon.height = height;
  }
  abstract initEvent(): void;
  abstract hideAddBtn(): void;
  protected openShop(): void {
    if (this.type !== undefined) CONFIG.openShop(this.type);
  }
}

/** How the parts of a bar come in: from so far right of their places, in so many milliseconds. */
interface Entrance {
  ms: number;
  back: number;
  title: number;
  purses: number;
}

/** The bar over a whole screen: a way back, the title, and what the player owns, which it hears of by itself. */
export abstract class TitleBar<P extends Purse> extends Group {
  readonly backBtn = new Picture('cui_backBtn_png');
  protected titleBmp?: Picture;
  protected readonly uiwarp: UIWrap;
  /** Where the parts rest. */
  private readonly rests = new Map<Picture | P, number>();

  constructor(
    protected readonly purses: readonly P[],
    private readonly entrance: Entrance,
  ) {
    super();
    this.backBtn.label = CONFIG.CLOSE_STR;
    this.backBtn.middle = true;
    this.uiwarp = new UIWrap(this.backBtn);
  }

  /** Shows the title, if there is one, and takes the way back; may be called again. It ends with `destory`. */
  initData(titleKey: string, backFn?: (() => void) | null, withAdd = true, show = true): void {
    if (titleKey) {
      this.titleBmp ??= this.addChild(new Picture());
      this.titleBmp.key = titleKey;
      this.rest(this.titleBmp, this.titleX(this.titleBmp), 14);
    }
    this.onBack(() => backFn?.());
    this.purses.forEach((purse, i) => {
      // Nothing sells fish tickets.
      if (withAdd && i < 3) purse.initEvent();
      else purse.hideAddBtn();
    });
    if (isEnergyPlayed()) this.purses[0]?.hold(PropEnum.ENERGY);
    this.updateAllHB(CONFIG.getAllHB());
    EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, this.heard, this);
    if (show) this.show();
  }
  private heard({ data }: CenterMessage<Purses>): void {
    this.updateAllHB(data);
  }
  protected onBack(run: () => void): void {
    this.backBtn.off('pointertap').on('pointertap', run);
  }
  protected abstract titleX(title: Picture): number;

  show(): void {
    this.hide();
    const { ms, back, title, purses } = this.entrance;
    for (const [part, x] of this.rests) {
      part.x = x + (part === this.backBtn ? back : part === this.titleBmp ? title : purses);
      tween(part).to({ x }, ms, ease.backOut);
    }
  }
  /** Stops the entrance where it is. */
  hide(): void {
    for (const part of this.rests.keys()) removeTweens(part);
  }

  updateAllHB({ coins, tickets, fishticket }: Purses): void {
    this.setCoins(coins);
    this.setTickets(tickets);
    this.setFishTickets(fishticket);
  }
  /** Items that stand in the place of currencies, by the number of the purse from the left. */
  hold(items: Readonly<Record<number, number>>): void {
    for (const [purse, itemId] of Object.entries(items)) this.purses[Number(purse)]?.hold(itemId);
    this.updateAllHB({});
  }
  setCoins(value?: Amount | null): void {
    this.purses[0]?.setValue(value, true);
  }
  setTickets(value?: Amount | null): void {
    this.purses[2]?.setValue(value);
  }
  setFishTickets(value?: Amount | null): void {
    this.purses[3]?.setValue(value);
  }
  changeBackSkin(key: string): void {
    this.backBtn.key = key;
  }
  destory(): void {
    EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, this.heard, this);
    this.uiwarp.destroy();
    this.hide();
    this.destroy({ children: true });
  }

  protected rest(part: Picture | P, x: number, y: number): void {
    this.rests.set(part, x);
    part.position.set(x, y);
  }
}
