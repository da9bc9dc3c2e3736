/*
 * Offers ready-made phrases and faces on two tabs and sends the one that is tapped. A phrase goes
 * straight to the server as a message, whereas a face is handed on as a USE_EMOJI notification for
 * others to deal with. Either choice closes the window at once. Closing only takes it off its
 * layer, so open can bring the same instance back with its lists still built.
 */
import { T_QuickChat_Table } from '../../config/offers';
import { CONFIG } from '../../core/CONFIG';
import { ALL, cross, gold, ink, panel, sheet, words } from '../../core/kit';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { UIBase } from '../../core/UIBase';
import { SButtonBar } from '../../core/ui/SButtonBar';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS } from '../../core/ui/UIWrap';
import { Component, Picture } from '../../engine/display';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

/**
 * The distance from one phrase to the next; a row itself is 54 high, which leaves a gap of 6.
 */
const LINE = 60;
const FACES = [1, 2, 3, 4, 5, 6, 7, 8];
const FACE = { across: 150, down: 160, columns: 4 };
/**
 * The type tells the receiver how to read the message: 1 for a face, 3 for a phrase.
 */
const [EMOJI, PHRASE] = [1, 3];
const TABS = [
  { label: 'tab_font9', res: 3, w: 104, h: 130 },
  { label: 'tab_font18', res: 3, w: 104, h: 130 },
];

const ChatPanel = panel('聊天', 860, 540, {
  bar: own(() => new SButtonBar(), { x: 36, y: 85 }),
  paper: sheet({ left: 156, right: 40, top: 70, bottom: 84 }).with({
    msgGroup: scroller({ left: 14, right: 14, top: 12, bottom: 12 }).with({ msgListGroup: group() }),
    emojiGroup: group({ x: 22, y: 26 }),
  }),
  priceLab: words('每次发言消耗', { x: 470, bottom: 38, size: 21 }),
  coinBmp: picture('common_coins_png', { x: 604, bottom: 32, width: 38, height: 38 }),
  coinsLab: gold('', { x: 648, bottom: 36, size: 24 }),
  closeBtn: cross,
});
class ChatUI extends skinned(ChatPanel, UIBase) {}

const ChatItemSkin = group({ width: 620, height: LINE - 6 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
  msgLab: ink({ x: 20, centerY: 0, size: 24, color: 0xffffff }),
});
/** A phrase that can be said. */
class ChatItem extends skinned(ChatItemSkin) {}

/** Phrases and faces to send to the table. */
export class ChatView extends ChatUI {
  constructor() {
    super();
    this.coinsLab.text = CONFIG.reconvertCount(-1, CONFIG.chatCoins);
    this.closeBtn.label = CONFIG.CLOSE_STR;
    this.bindUIClick(this.closeBtn, this.closeViewEvent);
    // The table's id, not the place in the list, is what say receives, so the order of the rows
    // may change freely.
    for (const [i, { id, value }] of T_QuickChat_Table.getAllVo().entries()) {
      const line = this.msgListGroup.addChild(new ChatItem());
      line.y = LINE * i;
      line.msgLab.text = value;
      this.bindUIClick(line, () => this.say(id), this, ...DARKENS);
    }
    for (const [i, id] of FACES.entries()) {
      const face = this.emojiGroup.addChild(new Component());
      face.width = face.height = 140;
      // Faces fill four columns row by row. The sixth, with i = 5, lands in column 1 of row 1, at
      // x 150 and y 160.
      face.position.set((i % FACE.columns) * FACE.across, Math.floor(i / FACE.columns) * FACE.down);
      face.addChild(Object.assign(new Picture(`emoji0${id}_00_png`), { width: 140, height: 140 }));
      this.bindUIClick(face, () => this.send(id), this, ...DARKENS);
    }
    // The window starts with the phrases. From then on the bar's callback swaps the two groups:
    // tab 0 shows the phrases, the other one the faces.
    this.emojiGroup.visible = false;
    this.bar.setData(TABS, (tab) => {
      this.msgGroup.visible = tab === 0;
      this.emojiGroup.visible = tab !== 0;
    });
  }
  open(): void {
    Director.getUILayer().addChild(this);
    UIUtil.popView(this.root);
  }

  private say(phrase: number): void {
    // The sender's seat is looked up through his user id in the room model. If he is not found
    // there, seat 0 is sent.
    const sendPos = Director.getModelByKey(RoomModel).getRoomerById(um().getUserId())?.getRoomPos() ?? 0;
    // The phrase travels as its id between a dollar sign and an ampersand, so id 12 becomes
    // "$12&", and not as its text.
    const message = new AppMsg.SendEmojiMessage({ type: PHRASE, targetPos: 0, sendPos, msg: `$${phrase}&` });
    NetManager.send(message, Id.SendEmojiMessage);
    this.closeViewEvent();
  }
  private send(face: number): void {
    // No seat is aimed at here, so tPos is 0, unlike the gifts of ChakanPanelUI, which carry the
    // seat of the player shown.
    _Notification_.send(NotifyEnum.USE_EMOJI, { type: EMOJI, tPos: 0, id: face });
    this.closeViewEvent();
  }
  private closeViewEvent(): void {
    this.removeFromParent();
  }
  override destroy(): void {
    this.bar.destroy();
    super.destroy();
    this.closeViewEvent();
  }
}
