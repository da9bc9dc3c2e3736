/*
 * Shows discount shops as tabs, with the packs of the chosen shop as cards that can be bought once
 * the player has paid enough. The server's reply to ask comes into fresh, which works out the
 * highest open shop and either rebuilds the cards or just refreshes them. A purchase anywhere
 * raises BOUGHT, which asks again, so the cards follow the server and don't mark themselves as
 * bought. The theme is chosen when a page or a card is built and is passed to the skin functions.
 */
import { PropEnum } from '../../config/enums/items';
import { shelfOf, T_Shop_Table } from '../../config/general';
import { T_DiscountShop_Table } from '../../config/offers';
import { packOf, paid } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { after } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { fitText } from '../../core/ui/fitText';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Entrance } from '../parts/Entrance';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { lightUp } from '../parts/lights';
import { themeTile } from '../parts/themeTile';

/** From one shop to the next everything gets cheaper. */
const TIERS: readonly [type: number, fold: string][] = [
  [501, '8'],
  [502, '6'],
  [503, '5'],
  [504, '3'],
];
const APART = 70;
const CARD = { width: 432, height: 164 };
/**
 * Space between cards in both directions.
 */
const GAP = 12;
const TILE = 66;
/** Between the coins' picture and the flag. */
const AMOUNT = 186;

/** For the summer, for the two great days of sales, and for the national holiday. */
const DRESSES: readonly Theme[] = ['sea', 'carnival', 'snow', 'national'];
/**
 * A skin number beyond the list falls back to the first theme. It is read anew on every call, so
 * what is already built keeps its dress.
 */
const dress = (): Theme => DRESSES[Director.getModelByKey(HDModel).getDisSkin()] ?? DRESSES[0];

/**
 * A function of the theme, because the skins differ in looks and not in parts. That lets CardUI
 * take its type from the first theme while the card passes the real one to super.
 */
const cardSkin = (theme: Theme) => {
  const { words, worth, carved, caption, bar, button } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  return group(CARD, bar(ALL)).with({
    iconBmp: picture('', { x: 76, y: 66, middle: true, scale: 0.76 }),
    titleLab: words('', { x: 20, y: 128, size: 24 }),
    coinLab: worth('', { x: 150, y: 16 }),
    awardGroup: own(() => new AwardRow(TILE + 6, () => new Tile()), { x: 150, y: 76 }),
    flagBmp: group({ x: CARD.width - 92, y: 12, width: 98, height: 46 }, picture('shop_ribbon_png', ALL)).with({
      flagLab: carved('', 26, { x: 20, centerY: -3 }),
    }),
    confrimBtn: button('', { x: CARD.width - 71, y: 110, width: 124, height: 70 }).with({
      valueLab: caption('', 25),
    }),
  });
};
class CardUI extends skinned(cardSkin(DRESSES[0])) {}

/** A pack with what it would be worth, and what it costs here. */
class DiscountCard extends CardUI {
  /**
   * These three fields are set after super has built the skin, so confrimBtn exists by then.
   */
  private readonly press = new UIWrap(this.confrimBtn);
  private readonly entrance = new Entrance(this.confrimBtn);
  private readonly light = lightUp(this.confrimBtn, 'discmc_stitle', 'discmc_guang');

  constructor(
    readonly shopId: number,
    fold: string,
    isOpen: boolean,
  ) {
    super(cardSkin(dress()));
    const { desc, res } = T_Shop_Table.getVoById(shopId) ?? {};
    // The first entry of a pack is its coins or energy. It is skipped here because setDis writes
    // it into coinLab.
    const [, ...rest] = paid(shopId, buyer());
    this.iconBmp.key = `charge_${res}_png`;
    this.titleLab.text = `价值${desc}元`;
    this.awardGroup.show(rest);
    this.flagLab.text = `${fold}折`;
    // isOpen is fixed for the life of the card. When a further shop opens, fresh builds new cards
    // and does not switch the old ones over.
    this.press.onClick = () => (isOpen ? getShop(shopId) : popTips('此折扣礼包暂未开启~'));
    this.alpha = isOpen ? 1 : 0.6;
  }
  /** The cards come one after the other. */
  arrive(place: number): void {
    const { iconBmp, coinLab, awardGroup, flagBmp } = this;
    // Each card starts 130 later than the one before it, so the third waits 260.
    this.entrance.play([iconBmp, coinLab, ...awardGroup.children, flagBmp], after(place * 130));
  }
  setDis(isBought: boolean): void {
    // A purchase may have raised the player's bonus.
    const [coins] = paid(this.shopId, buyer());
    // The pack's first item decides the unit: gold is named as coins, anything else as energy.
    const unit = coins.itemId === PropEnum.GOLD ? '金币' : '能量';
    // The amount starts at 150 and the flag at 340, so a width of 186 keeps a long number clear of
    // the flag.
    fitText(this.coinLab, `${unit} x${CONFIG.reconvertCount(coins.itemId, coins.count)}`, 32, AMOUNT);
    // A pack that isn't found shows a price of 0.
    this.valueLab.text = isBought ? '已购买' : `${packOf(this.shopId)?.price[1] ?? 0}点券`;
    // A bought card stays in its place with its button off and its light out.
    setUsable(this.confrimBtn, !isBought);
    this.light.visible = !isBought;
  }
  override destroy(): void {
    // list destroys the old cards itself, so a teardown by the parent may come as a second call.
    if (this.destroyed) return;
    this.entrance.destroy();
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/**
 * Two rows of cards end at 80 + 164 + 12 + 164 = 420, just above the line of text at 430. A third
 * row would run into it.
 */
const pageSkin = (theme: Theme) =>
  group(PAGE).with({
    bar: own(() => themeTabs(theme), { x: 12 }),
    itemGroup: group({ y: 80 }),
    tipsLab: wearing('center').words('', { centerX: 0, y: 430, size: 22 }),
  });
class PageUI extends skinned(pageSkin(DRESSES[0]), EventPage) {}

/** Shops that open one after the other, the more a player pays while they last. */
export class ACDisCountView extends PageUI {
  /**
   * Index into TIERS of the highest shop that is open; every tab up to it can be bought from.
   */
  private open = 0;
  /**
   * Ids of the shops' packs that the server reports as bought. They are kept so that switching
   * tabs needs no new request.
   */
  private bought: readonly number[] = [];
  private cards: DiscountCard[] = [];

  constructor(
    private readonly from: string,
    private readonly to: string,
  ) {
    super(pageSkin(dress()));
    const names = TIERS.map(([, fold]) => `${fold}折商店`);
    this.bar.setData(names, (tier) => this.list(tier), 0, APART);
    // A reply to ask finds its handler only from here on.
    this.hear(Id.DiscountHd, this.fresh);
    // The same function and context have to be given to removeMsg in destroy, or the page would go
    // on asking after it has gone.
    EventCenter.addMsg(CenterEvent.BOUGHT, this.ask, this);
  }
  override ask(): void {
    NetManager.send({}, Id.DiscountHd);
  }

  /**
   * An arrow field, so it can be passed to hear and still find the page through this.
   */
  private readonly fresh = ({ hdCz, bought }: AppMsg.DiscountHd): void => {
    // Takes the last tier whose need is met, which counts on needs that rise along the list. If
    // they were 0, 50, 100 and 200, a payment of 120 would give index 2.
    const open = TIERS.findLastIndex(([type]) => hdCz >= T_DiscountShop_Table.getNeedValByType(type));
    // The first reply always builds, even if the open shop is 0 as at the start, because there are
    // no cards yet.
    const isNew = open !== this.open || !this.cards.length;
    this.open = open;
    // Both fields are stored before list is called, since it reads them for every card.
    this.bought = bought;
    // Past the last tier this is undefined, and the text says that all shops are open.
    const next = TIERS[open + 1];
    const more: TextRun[] = next
      ? [
          { text: `达到${T_DiscountShop_Table.getNeedValByType(next[0])}后开启   ` },
          { text: `${next[1]}折商店`, size: 30, color: 0xffea00 },
        ]
      : [{ text: '已开启全部折扣商店' }];
    this.tipsLab.runs = [{ text: `活动时间：${this.from}-${this.to}　已充值${hdCz}元，` }, ...more];
    // A newly opened shop takes the player to its tab. Otherwise the chosen tab stays, and its
    // cards are refreshed without playing their entrance again.
    if (isNew) {
      this.bar.setSelect(open);
      this.list(open);
    } else for (const card of this.cards) card.setDis(bought.includes(card.shopId));
  };
  private list(tier: number): void {
    // The old cards are destroyed before new ones are made, which also ends their entrances and
    // presses.
    for (const card of this.cards) card.destroy();
    const [type, fold] = TIERS[tier];
    this.cards = shelfOf(type).map(({ id }, i) => {
      // Shops beyond the open one are still listed, but their cards are pale and answer a tap with
      // a tip.
      const card = this.itemGroup.addChild(new DiscountCard(id, fold, tier <= this.open));
      // Two to a row: the fourth card lands at (444, 176).
      card.position.set((CARD.width + GAP) * (i % 2), (CARD.height + GAP) * Math.floor(i / 2));
      card.setDis(this.bought.includes(id));
      card.arrive(i);
      return card;
    });
  }
  override destroy(): void {
    // The event centre outlives the page, so the page has to sign off by itself.
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.ask, this);
    super.destroy();
  }
}
