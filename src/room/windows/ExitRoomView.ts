/*
 * Asks the player to confirm leaving and uses the moment to show what the current room offers: a
 * poster, a collected item, a rank and prizes. Everything optional comes from the offer for the
 * room type, and a part without an entry there is hidden or left empty. The constructor wires the
 * buttons and the reply handler, fills the fixed parts and ends by calling openView, which counts
 * the items and finds the rank. The rank is taken from a board that is already loaded, or else
 * requested, in which case simpleRoomBack fills it in later. Leaving itself is only announced by a
 * notification; the work behind it is done by whoever listens.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, caption, cross, gold, panel, plate, well, words } from '../../core/kit';
import { BossModel } from '../../core/model/BossModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { UIBase } from '../../core/UIBase';
import { ItemUI } from '../../core/ui/ItemUI';
import { ItemUtils } from '../../core/ui/ItemUtils';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS } from '../../core/ui/UIWrap';
import { group, label, picture, row, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { BossItem } from './BossItem';
import { exitOffer } from './exitOffers';

/**
 * The distance between prizes: 80 in a plain row, 124 when the offer brings a ground picture of
 * its own.
 */
const [CELL, APART] = [80, 124];
/** What the server calls the boards of these rooms. */
const BOARDS: Readonly<Record<number, number>> = { [Room.ROOM2]: 4, [Room.ROOM3]: 3 };
/** Places beyond these are only told roughly. */
const BOARD = 1000;
/**
 * The limit for ranks that come in the server's reply; ranks read from a loaded board use the
 * larger one above.
 */
const SHORT_BOARD = 500;

/**
 * infoGroup, rankGroup and descLab share the strip at about y 280, on the left, the right and in
 * the middle. An offer that fills the notice together with the other two can make them overlap.
 */
const ExitRoom = panel('离开房间', 680, 590, {
  poster: group({ x: 60, y: 64, width: 560, height: 200 }).with({
    xcBmp: picture('', ALL),
    gotoBtn: group({ right: 93, bottom: 15, width: 150, height: 62, middle: true }).with({
      btnBg: picture('cui_btn_gold_png', { borders: 30, ...ALL }),
      gotoLab: caption('去看看', 26),
    }),
  }),
  infoGroup: row({ x: 64, y: 280, height: 44, gap: 8, across: 'middle' }).with({
    infoPropBmp: picture('', { width: 44, height: 44 }),
    infoTitleLab: words('', { size: 24 }),
    infoNumLab: gold('', { size: 26 }),
  }),
  rankGroup: row({ right: 64, y: 280, height: 44, gap: 8, across: 'middle' }, words('排名', { size: 22 })).with({
    rank1Lab: gold('', { size: 25 }),
    scoreTitle: words('积分', { size: 22 }),
    rank2Lab: gold('', { size: 25 }),
  }),
  descLab: label({ centerX: 0, y: 286, size: 25, bold: true, color: 0xffe08a }),
  awards: well({ left: 46, right: 46, top: 336, height: 134 }).with({
    sbgBmp: picture('', { centerX: 0, centerY: 0 }),
    awardDesBmp: picture('', { x: 14, y: 4 }),
    awardGroup: group({ x: 20, y: 54 }),
  }),
  cancleBtn: button('再玩一会', { centerX: -130, bottom: 26, width: 220, height: 76 }),
  okBtn: plate({ centerX: 130, bottom: 26, width: 220, height: 76, color: 'blue' }).with({
    okLab: caption('离开', 32),
  }),
  closeBtn: cross,
});
class ExitRoomUI extends skinned(ExitRoom, UIBase) {}

/** Asks before the player leaves, and shows what the room still has for him. */
export class ExitRoomView extends ExitRoomUI {
  /**
   * Has to stand before offer, since fields are set in the order they are written and the offer is
   * chosen by this type.
   */
  private readonly roomType = um().getRoomType();
  private readonly offer = exitOffer(this.roomType);

  constructor() {
    super();
    const { offer } = this;
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.cancleBtn.label = CONFIG.CANNEL_STR;
    this.bindUIClick(this.closeBtn, this.closeViewEvent);
    this.bindUIClick(this.cancleBtn, this.closeViewEvent, this, ...DARKENS);
    this.bindUIClick(this.okBtn, this.exitRoomEvent, this, ...DARKENS);
    // The window is taken away at once, without going through closeView, so that it is gone before
    // the shop opens.
    this.bindUIClick(this.gotoBtn, () => {
      this.hideView();
      offer.shop?.();
    });
    // The handler must be in place before openView runs at the end of the constructor, because
    // openView may already send the request it answers. Unregistering goes by message id alone,
    // without naming a handler.
    MessageDispatcher.unregister(Id.SimpleRoomMessage);
    MessageDispatcher.register(Id.SimpleRoomMessage, (reply: AppMsg.SimpleRoomMessage) => this.simpleRoomBack(reply));

    this.gotoBtn.visible = !!offer.shop;
    // One poster needs another button picture; all the others keep the gold one from the skin.
    if (offer.poster === 'et_b5') this.btnBg.key = 'cui_btn5_png';
    this.xcBmp.key = offer.poster && `${offer.poster}_png`;
    this.infoGroup.visible = !!offer.collects;
    this.infoPropBmp.key = offer.collects && IconUtil.getPropRes(offer.collects.icon);
    this.infoTitleLab.text = offer.collects?.name ?? '';
    this.descLab.text = offer.notice ?? '';
    this.sbgBmp.key = offer.ground && `${offer.ground}_png`;
    this.awardDesBmp.key = offer.heading && `${offer.heading}_png`;
    this.listPrizes();
    this.openView();
  }
  private listPrizes(): void {
    // An offer may lack either list, which then counts as empty.
    const { bosses = [], prizes = [] } = this.offer;
    const cells = prizes.map(({ itemId, count }) => {
      const cell = ItemUtils.getItemUI(itemId, count);
      // Each cell is 70 wide, so a step of 80 leaves 10 between neighbours.
      cell.setSize(CELL - 10);
      return cell;
    });
    // Only the item cells are aligned; the bosses join the row afterwards, behind them.
    ItemUI.align(cells);
    const all = [...cells, ...bosses.map((boss) => new BossItem(...boss))];
    const step = this.offer.ground ? APART : CELL;
    for (const [i, cell] of all.entries()) {
      cell.x = step * i;
      this.awardGroup.addChild(cell);
    }
    // On a plate of their own they lie in its middle.
    if (this.offer.ground) {
      // The row's width is the steps between the first and the last entry plus one cell. Three
      // entries take 124 * 2 + 70 = 318. The height left over is split the same way: (134 - 70) /
      // 2 = 32 above the cells.
      const wide = step * (all.length - 1) + CELL - 10;
      this.awardGroup.position.set((this.awards.width - wide) / 2, (this.awards.height - CELL + 10) / 2);
    }
  }

  /** Counts anew, and asks the server for what only it knows. */
  openView(): void {
    const { collects, asksCount, hasRank } = this.offer;
    this.rankGroup.visible = !!hasRank;
    // With asksCount the number is not taken from the bag; simpleRoomBack writes it when the reply
    // comes.
    if (collects && !asksCount) {
      // Several items can count together: holding 3 of one listed id and 4 of another shows x7.
      // Without such a list the item of the icon is counted alone.
      const counts = collects.counts ?? [collects.icon];
      this.infoNumLab.text = `x${counts.reduce((sum, id) => sum + CONFIG.getPropNum(id), 0)}`;
    }
    // showKnownRank fills the labels itself when it can, so the server is asked only if that
    // returns false.
    if (hasRank && !this.showKnownRank()) {
      NetManager.send(new AppMsg.SimpleRoomMessage({ roomid: this.roomType }), Id.SimpleRoomMessage);
    }
    UIUtil.popView(this.root);
  }
  /** The board of the room may be known already; the own entry is its last. */
  private showKnownRank(): boolean {
    const model = Director.getModelByKey(BossModel);
    const own = model.boardOf(BOARDS[this.roomType] ?? 0)?.ranklist.at(-1);
    if (!own) return false;
    // A missing rank, 0 or anything above 1000 is shown as "1000+"; rank 1000 itself is still
    // written out.
    this.rank1Lab.text = !own.rank || own.rank > BOARD ? `${BOARD}+` : `${own.rank}`;
    this.rank2Lab.text = `${own.rankValue}`;
    return true;
  }
  private simpleRoomBack({ roomid, rank, score, value }: AppMsg.SimpleRoomMessage): void {
    if (this.offer.asksCount) this.infoNumLab.text = `x${value}`;
    // Rank 0 means no place. It is shown like a rank of 501 or more: as "500+", or in ROOM5 and
    // ROOM6 as the word for none. Rank 500 is still exact.
    const isFar = rank === 0 || rank > SHORT_BOARD;
    const nowhere = roomid === Room.ROOM5 || roomid === Room.ROOM6 ? '无' : `${SHORT_BOARD}+`;
    this.rank1Lab.text = isFar ? nowhere : `${rank}`;
    this.rank2Lab.text = `${score}`;
  }

  /**
   * Only tells the others that the player wants to go; no message to the server is sent from here.
   */
  private exitRoomEvent(): void {
    _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
    this.hideView();
  }
  private closeViewEvent(): void {
    UIUtil.closeView(this.root, () => this.hideView());
  }
  hideView(): void {
    this.removeFromParent();
  }
  override destroy(): void {
    // The handler writes into this window's labels, so it is removed before they are destroyed.
    // The prize cells are then given back through ItemUtils while their parent still exists.
    MessageDispatcher.unregister(Id.SimpleRoomMessage);
    ItemUtils.destoryByParent(this.awardGroup);
    super.destroy();
    this.hideView();
  }
}
