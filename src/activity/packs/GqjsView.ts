/*
 * Sells packs whose grand prize the buyer chooses first. The window makes a card for each row of
 * the table and asks the server for the state; the answer holds the chosen prizes and the purchase
 * counts of all cards, and every card takes out its own. The cards keep no state beyond the picked
 * prize, so each answer simply redraws them. The choosing itself happens in another window that a
 * card opens with its row's id. The player's room decides which currency, and so which shop id,
 * the cards sell.
 */
import { CoinChangeType, PropEnum } from '../../config/enums/items';
import { type T_Jszx_Shop, T_Jszx_Shop_Table } from '../../config/events';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { after } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { moneyIn } from '../../core/session/bonus';
import { um } from '../../core/session/player';
import { getShop } from '../../core/session/purchases';
import { AddBtn } from '../../core/ui/AddBtn';
import { Buttons } from '../../core/ui/Buttons';
import { fitIcon } from '../../core/ui/fitIcon';
import { setUsable } from '../../core/ui/usable';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Entrance } from '../parts/Entrance';
import { Figure } from '../parts/Figure';
import { lightUp } from '../parts/lights';
import { OfferPiece } from '../parts/OfferPiece';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';
import { inTickets, inWords, priceTag } from './priceTag';

const THEME: Theme = 'national';
const NAMES = ['至尊神兵', '天将神兵', '绝版炮台', '华美翅膀'];
/**
 * Four cards in a row have three gaps between them. What is left beside the wide card is split
 * evenly among the other three.
 */
const GAP = 12;
/** The first card is the dearest, and wider. */
const [GREAT, PLAIN] = [316, (WHOLE.width - 316 - 3 * GAP) / 3];
const PRIZE = 168;
const CHOICE = { art: 'gqsj', enters: 'span_01', rests: 'idle_01', x: PRIZE / 2, y: PRIZE / 2 + 4, scale: 0.43 };
/** What the grand prize lies on: the dearer, the warmer. */
const GROUNDS = ['zz_qy_cbg1_png', 'zz_qy_cbg2_png', 'zz_qy_cbg4_png', 'zz_qy_cbg3_png'];

/**
 * A function, since centres and button widths follow from the width of the card. The button for a
 * card 316 wide is 282.
 */
const cardSkin = (width: number) => {
  const { carved, words, bar, button, worth } = wearing(THEME);
  return group({ width, height: WHOLE.height }, bar(ALL)).with({
    nameLab: words('', { centerX: 0, y: 14, size: 28, bold: true }),
    addBtn: group({ x: width / 2, y: 54 + PRIZE / 2, width: PRIZE, height: PRIZE, middle: true }).with({
      groundBmp: picture('', ALL),
      askLab: carved('＋\n选择大奖', 27, { centerX: 0, centerY: 0, align: 'center', lineSpacing: 8, outlineWidth: 4 }),
      iconBmp: picture('', { x: PRIZE / 2, y: PRIZE / 2, middle: true }),
    }),
    changeBtn: button('更换', { x: width / 2, y: 218, width: 124, height: 54, size: 24 }),
    headLab: worth('', { centerX: 0, y: 250, size: width === GREAT ? 32 : 27 }),
    addGroup: group({ centerX: 0, y: 288, width: 220, height: 66 }),
    limitLab: words('', { centerX: 0, y: 356, size: 23 }),
    priceBtn: button('', { x: width / 2, y: 416, width: width - 34, height: 68 }).with({
      priceRow: priceTag(carved('', 28)),
    }),
  });
};
/**
 * The wide skin gives the class its fields and types. A card hands its real skin to the
 * constructor, which works because both widths have the same parts.
 */
class CardUI extends skinned(cardSkin(GREAT)) {}

/** Coins with a grand prize of the buyer's own choice. */
class PrizeCard extends CardUI {
  private readonly buttons = new Buttons();
  private readonly entrance = new Entrance(this.priceBtn);
  private readonly light: Clip;
  private readonly piece = new OfferPiece({ x: PRIZE / 2, y: PRIZE / 2 }, 0.5);
  /** One of everything, until the dearest prize is chosen. */
  private readonly choice?: Figure;
  /**
   * The id for the currency of this room, used for buying and for the price. The server's lists
   * may name the other one.
   */
  private readonly shopId: number;
  private picked = 0;

  constructor(
    private readonly good: T_Jszx_Shop,
    kind: CoinChangeType,
  ) {
    super(cardSkin(good.id === 1 ? GREAT : PLAIN));
    this.light = lightUp(this.priceBtn, 'GqjsEff_sao');
    this.shopId = kind === CoinChangeType.COIN ? good.shopidc : good.shopidp;
    // Ids start at 1, so row 1 takes the first ground. A row beyond the four falls back to the
    // first ground and has no name.
    this.groundBmp.key = GROUNDS[good.id - 1] ?? GROUNDS[0];
    this.nameLab.text = NAMES[good.id - 1] ?? '';
    // The bonus can change while the window is open, and the amount is then written again. Packs
    // without money get no such button.
    if (packOf(this.shopId)?.money) this.addGroup.addChild(new AddBtn(kind)).onChange = () => this.writeMoney();
    this.writeMoney();
    const choose = (): void => CONFIG.openGqjsChoose(good.id, kind);
    // Index 1 puts the piece right above the ground and below the label and the icon.
    this.addBtn.addChildAt(this.piece, 1);
    if (good.id === 1) {
      this.choice = new Figure(CHOICE);
      this.addBtn.addChildAt(this.choice, 1);
    }
    // The delay is half of the card's x at the moment it comes on stage: 164 for a card at 328.
    this.once('onStage', () => this.entrance.play([this.headLab, this.addGroup], after(this.x * 0.5)));
    this.buttons.bind(this.addBtn, choose, this, []);
    this.buttons.bind(this.changeBtn, choose, this, []);
    // Until a prize is picked, the price button leads to the choice instead of the purchase.
    this.buttons.bind(this.priceBtn, () => (this.picked ? getShop(this.shopId) : choose()), this, []);
    // Draws the card as unpicked and unsold until the server's answer arrives.
    this.show([], []);
  }
  /** Its coins or energy with the player's bonus. */
  private writeMoney(): void {
    const money = moneyIn(this.shopId);
    // A pack without money leaves its headline empty.
    if (!money) return;
    this.headLab.text = `${CONFIG.reconvertCount(money.itemId, money.count)}${money.itemId === PropEnum.GOLD ? '金币' : '能量'}`;
  }
  /** Of both lists it takes its own, whichever currency they name. */
  show(picks: readonly AppMsg.GetItem[], bought: readonly AppMsg.GetItem[]): void {
    const { shopidc, shopidp, times } = this.good;
    // An entry matches under either shop id, so a prize picked for one currency also shows in a
    // room of the other. No entry means 0.
    const own = (list: readonly AppMsg.GetItem[]): number =>
      Number(list.find(({ itemId }) => itemId === shopidc || itemId === shopidp)?.count ?? 0);
    // In the list of picks the count field carries the item id of the prize, not an amount. In the
    // other list it really is the number bought.
    this.picked = own(picks);
    const count = own(bought);
    const isSold = count >= times;
    this.askLab.visible = !this.picked;
    if (this.choice) this.choice.visible = !this.picked;
    // The piece tells whether it can show this item. If it can't, the plain icon below takes its
    // place, and an id of 0 there leaves the icon empty.
    this.piece.visible = this.picked > 0 && this.piece.present(this.picked);
    fitIcon(this.iconBmp, this.piece.visible ? 0 : this.picked, PRIZE * 0.72);
    this.limitLab.text = `限购: ${count}/${times}`;
    if (isSold) inWords(this, '已购买');
    else inTickets(this, packOf(this.shopId)?.price[1] ?? 0);
    // The prize can be changed as long as a purchase is left. With a limit of 2, one bought still
    // allows it and two don't.
    this.changeBtn.visible = this.picked > 0 && !isSold;
    // A sold card takes no taps on its prize either, so the choice can't be opened from there.
    this.addBtn.eventMode = isSold ? 'none' : 'static';
    setUsable(this.priceBtn, !isSold);
    this.light.visible = !isSold;
  }
  override destroy(): void {
    // A repeated call returns before the buttons, the entrance and the figures are released again.
    if (this.destroyed) return;
    this.buttons.release();
    this.entrance.destroy();
    this.piece.destroy();
    this.choice?.destroy();
    super.destroy({ children: true });
  }
}

/** Four packs whose grand prize the buyer picks before. */
export class GqjsView extends PackWindow {
  protected override readonly queues: readonly Queue[] = [];
  private cards: readonly PrizeCard[] = [];

  constructor() {
    super({ theme: THEME, title: '自选大奖', sign: { art: 'gqsj', rests: 'idle_03', isWhole: true } });
  }
  protected fill(ui: PackUI): void {
    const { znST, znET } = Director.getModelByKey(HDModel);
    ui.timeLab.text = TimeUtil.period(znST, znET);
    // Settled once when the window is filled, and the same for all four cards.
    const kind = CONFIG.isEnergy(um().getRoomType()) ? CoinChangeType.PET : CoinChangeType.COIN;
    this.cards = T_Jszx_Shop_Table.getAllVo().map((good) => new PrizeCard(good, kind));
    let x = 0;
    for (const card of this.cards) {
      ui.wholeGroup.addChild(card).x = x;
      // With a first card 316 wide, the second starts at 328.
      x += card.width + GAP;
    }
    // Any answer of this kind redraws all cards. The listener is set before the request at the end
    // of this method goes out.
    this.hear(Id.YearZxShopRes, ({ zxId, items }: AppMsg.YearZxShopRes) => {
      for (const card of this.cards) card.show(zxId, items);
    });
    this.bought();
  }
  protected override bought(): void {
    // A shop id of -1 names no pack and 0 no prize, so this asks for the state without choosing
    // anything. It is sent on opening and again after a purchase, and the counts come from the
    // answer.
    NetManager.send(new AppMsg.YearZxShopReq({ shopId: -1, zxId: 0 }), Id.YearZxShopReq);
  }
  override destroy(): void {
    for (const card of this.cards) card.destroy();
    super.destroy();
  }
}
