/*
 * Offers one pack, picked by the player's largest gun, and lets what others wrote about it drift
 * over the window. The tiles are made with the window and hung in the figure's slots by `fill`,
 * while `bought` writes their content and the state of the price key, both at opening and later.
 * Comments are requested last and handed to the barrage when the answer comes. A separate small
 * panel checks a player's own comment and sends it.
 */
import { packOf, paid } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, carved, cross, field, panel, sheet } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { buyer } from '../../core/session/bonus';
import { um } from '../../core/session/player';
import { getShop } from '../../core/session/purchases';
import { emptied } from '../../core/text/EditText';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Entrance } from '../parts/Entrance';
import { Figure } from '../parts/Figure';
import { themeTile } from '../parts/themeTile';
import { NwanGiftBarrageView } from './NwanGiftBarrageView';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'road';
/** What a gun still has to reach, the pack that brings it there, and how that gun shows itself. */
const SMALL = { shopId: 307, promise: '直升10亿', look: '03' };
const LARGE = { shopId: 308, promise: '直升50亿', look: '02' };
const TILE = 118;
const LARGE_FROM = 13;
/**
 * Limits both the input field and the check in `say`. The warning there spells the number out, so
 * it has to change along with this.
 */
const MOST = 30;

const { carved: letters, bar, button: key } = wearing(THEME);
const Tile = themeTile(THEME, TILE);
const BoardSkin = group(WHOLE, bar(ALL)).with({
  priceBtn: key('', { x: WHOLE.width / 2 + 130, y: WHOLE.height - 62, width: 290, height: 84 }).with({
    priceLab: letters('', 32, { centerX: 0, centerY: -3 }),
  }),
});
class Board extends skinned(BoardSkin) {}

/** All that a gun needs for its next great step, and what others say of it. */
export class NwanGiftView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];
  /**
   * Gun ids below 13 get pack 307, the others 308. The choice is made once, so the window stays on
   * the same pack even when buying it raises the gun.
   */
  private readonly offer = um().getMaxGunID() < LARGE_FROM ? SMALL : LARGE;
  private readonly board = new Board();
  private readonly press = new UIWrap(this.board.priceBtn);
  private readonly entrance = new Entrance(this.board.priceBtn);
  /**
   * The offer's `look` completes the animation names: "03" gives `wanGift_span_03` and
   * `wanGift_idle_03`.
   */
  private readonly figure = new Figure({
    art: 'nwanGift',
    enters: `wanGift_span_${this.offer.look}`,
    rests: `wanGift_idle_${this.offer.look}`,
    x: WHOLE.width / 2,
    y: 206,
  });
  private readonly promise = letters(this.offer.promise, 44, { middle: true })({});
  /**
   * The number of tiles is fixed here. `bought` later fills them by index, so the pack must not
   * then hold more entries than it did at this point.
   */
  private readonly tiles = paid(this.offer.shopId, buyer()).map(() => {
    const tile = new Tile();
    // Moves the origin to the tile's middle, so it sits centred on its slot.
    tile.pivot.set(TILE / 2, TILE / 2);
    return tile;
  });
  private readonly barrage = new NwanGiftBarrageView();

  constructor() {
    super({ theme: THEME, title: '直升礼包' });
  }
  protected fill(ui: PackUI): void {
    const { board, figure, offer } = this;
    ui.wholeGroup.addChild(board);
    // Index 1 keeps the figure above the first child of the board and below the price key.
    board.addChildAt(figure, 1);
    figure.put('ka', this.promise);
    this.tiles.forEach((tile, i) => {
      figure.put(`p${i + 1}`, tile);
    });
    this.bought();
    this.press.onClick = () => getShop(offer.shopId);
    this.entrance.play([], figure.shown);
    // Added after the window's own content, so that comments pass in front of it.
    this.addChild(this.barrage);
    // A tap beside a comment that is held lets it go on.
    this.eventMode = 'static';
    this.on('pointertap', () => this.barrage.letGo());
    this.hear(Id.GiftBarrageRes, ({ list }: AppMsg.GiftBarrageRes) => {
      CONFIG.giftNWan = true;
      ui.timeLab.text = '玩家弹幕评价';
      // Entries without a name or without text are dropped, so they don't take up a lane and a
      // turn.
      this.barrage.setBarrageList(list.filter(({ nickName, content }) => nickName && content));
      this.barrage.startBarrage();
    });
    // Sent only after the handler is in place.
    NetManager.send(new AppMsg.GiftBarrageReq({ shopId: offer.shopId }), Id.GiftBarrageReq);
  }
  protected override bought(): void {
    const { board, offer, tiles } = this;
    // Tickets that were bought for it may have raised the player's bonus.
    for (const [i, { itemId, count, time }] of paid(offer.shopId, buyer()).entries())
      tiles[i].setData(itemId, count, time);
    // It is sold once: another tap would buy tickets for nothing.
    const isSold = um().getLbBoughtById(offer.shopId);
    board.priceLab.text = isSold ? '已购买' : `${packOf(offer.shopId)?.price[1] ?? 0}元`;
    setUsable(board.priceBtn, !isSold);
  }
  /**
   * Frees what the window made as fields. The entrance and the tap wrapper go before the board
   * whose key they work on.
   */
  override destroy(): void {
    this.barrage.destroy();
    this.entrance.destroy();
    this.press.destroy();
    this.figure.destroy();
    for (const part of [...this.tiles, this.promise, this.board]) part.destroy();
    super.destroy();
  }
}

const ConfirmInputSkin = panel('', 640, 360, {
  titleLabel: carved('弹幕评价(开放测试)', 24, { centerX: 0, top: -4 }),
  paper: sheet({ left: 40, right: 40, top: 70, height: 150 }).with({
    nameEditText: field({ left: 24, right: 24, centerY: 0, prompt: '点击输入', maxLength: MOST }),
  }),
  btnSure: button('发送', { width: 220, height: 74, centerX: 0, bottom: 36 }),
  closeBtn: cross,
});
class InputUI extends skinned(ConfirmInputSkin, UIBase) {}

/** Whoever bought a pack can tell others of it. */
export class NwanGiftBarrageInputView extends PanelView<InputUI> {
  constructor(private readonly shopId: number) {
    super();
  }
  initView(): void {
    const ui = this.open(new InputUI());
    emptied(ui.nameEditText);
    // The text is read at the moment of the tap, not when the panel opens.
    ui.bindUIClick(ui.btnSure, () => this.say(ui.nameEditText.text), this, false, 2);
  }
  private say(content: string): void {
    // An empty or overlong text leaves the panel open, so the player can correct it. Exactly 30
    // characters pass, 31 don't.
    if (!content) popTips('请输入内容');
    else if (content.length > MOST) popTips('内容不能超过30个字');
    else {
      NetManager.send(new AppMsg.GiftSendBarrageReq({ shopId: this.shopId, content }), Id.GiftSendBarrageReq);
      // Closes right after sending, without waiting for an answer.
      this.closeView();
    }
  }
}
