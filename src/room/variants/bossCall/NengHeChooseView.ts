import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_Call_Super_Table, T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { TweenTools } from '../../../core/effects/TweenTools';
import { ALL, gold } from '../../../core/kit';
import { cross, panel, wearing } from '../../../core/kitThemes';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { sendIntoRoom } from '../../../core/session/entry';
import { Order } from '../../../core/session/orders';
import { coinsHere } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { gotoRoom } from '../../../core/session/rooms';
import { Language } from '../../../core/text/Language';
import { UIBase } from '../../../core/UIBase';
import { tellPlayer } from '../../../core/ui/dialogs';
import { isMe } from '../../../core/ui/me';
import { fitFish } from '../../../core/ui/ShoujiListItem';
import { popTips } from '../../../core/ui/tips';
import { group, picture, row, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

const CARD = 60_081;
const LEAST_ENERGY = 10_000_000_000;
const REFUSED = 0;
const NOWHERE = -1;

const THEME = 'boss';
/** The dearer the call, the richer the boss's frame. */
const FRAMES = [5, 6, 8];
/** The picture reaches over the frame: only air is there. */
const FACE = { width: 236, height: 250 };
const [FLOAT, TURN] = [8, 1500];

const { well, words, button, caption, worth } = wearing(THEME);
const NengHeChooseItemSkin = group({ width: 219, height: 412 }).with({
  bg: picture('', { width: 219, height: 332 }),
  face: picture('', { x: 110, y: 138, middle: true }),
  nameLab: gold('', { centerX: 0, y: 275, size: 25 }),
  callBtn: button('', { x: 110, y: 372, width: 216, height: 70 }).with({
    useCount: caption('', 27),
  }),
});
/** A boss that can be called. */
class NengHeChooseItemView extends skinned(NengHeChooseItemSkin) {
  constructor(bossId: number, cost: number, frame: number) {
    super();
    this.bg.key = `shoujicard_bg${frame}_png`;
    fitFish(this.face, bossId, FACE);
    this.nameLab.text = Language.getText(T_Fish_Table.getVoByKey(bossId)?.name ?? 0);
    this.useCount.text = `X${cost} 召唤`;
    TweenTools.upAndDown(this.face, FLOAT, TURN);
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.face);
    super.destroy({ children: true });
  }
}

const NengHeChooseSkin = panel(
  '超级召唤',
  820,
  590,
  {
    scrollGroup: row({ centerX: 0, y: 78, height: 412, gap: 26 }),
    cards: group(
      { x: 56, y: 506, width: 270, height: 58 },
      well(ALL),
      picture(`goodsicon_${CARD}_png`, { x: 10, y: 5, width: 48, height: 48 }),
      words('召唤卡', { x: 68, centerY: 0, size: 24 }),
    ).with({ cardNumLab: worth('', { right: 20, centerY: 0, size: 26 }) }),
    addCardBtn: button('获取召唤卡', { x: 650, y: 534, width: 228, height: 66, size: 28 }),
    closeBtn: cross,
  },
  THEME,
);
class NengHeChooseUI extends skinned(NengHeChooseSkin, UIBase) {}

/** Where a player calls a boss that is his alone, for summon cards. */
export class NengHeChooseView extends PanelView<NengHeChooseUI> {
  private readonly order = new Order(() => this.refreshPropCount());

  initView(): void {
    this.order.covers = false;
    const ui = this.open(new NengHeChooseUI());
    for (const [i, { bossid, cost }] of T_Call_Super_Table.getAllVo().entries()) {
      const item = ui.scrollGroup.addChild(new NengHeChooseItemView(bossid, cost, FRAMES[i] ?? 1));
      ui.bindUIClick(item.callBtn, () => this.call(cost));
    }
    ui.bindUIClick(ui.addCardBtn, () => CONFIG.openNhGiftView());
    this.refreshPropCount();
  }
  refreshPropCount(): void {
    if (!this.ui.destroyed) this.ui.cardNumLab.text = `${CONFIG.getPropNum(CARD)}`;
  }

  private call(cost: number): void {
    // It may come under a finger that taps on.
    if (this.moving || this.order.isOpen) return;
    if (CONFIG.getPropNum(CARD) < cost) {
      popTips('道具不足！');
      CONFIG.openNhGiftView();
      return;
    }
    const player = um();
    const energy = coinsHere() === PropEnum.ENERGY ? player.getCoins() : CONFIG.getPropNum(PropEnum.ENERGY);
    if (energy < LEAST_ENERGY) {
      tellPlayer(`当前持有能量过低，至少持有${CONFIG.reconvertCount(PropEnum.ENERGY, LEAST_ENERGY)}能量！`);
      return;
    }
    // The boss shows in its pond also when the answer comes too late for this window.
    CONFIG.surperZhaoHuanCount = cost;
    const request = new AppMsg.UseItemReq({ itemId: CARD, itemSubId: cost });
    this.order.ask([{ itemId: CARD, count: cost }], request, Id.CheckNdjUseReq);
  }
  /** The boss waits in its own pond. */
  useItem({ state, userId }: AppMsg.UseItemRes): void {
    // The whole table may be told of a call.
    if (userId && !isMe(userId)) return;
    const isRefused = state === REFUSED;
    // Also a late answer counts: the cards are spent.
    this.order.end(isRefused);
    if (isRefused) {
      CONFIG.openNhGiftView();
      return;
    }
    const from = um().getRoomType();
    if (from !== Room.BossNengHeCall_Normal) CONFIG.surperZhaoHuanType = from;
    if (from === Room.HALL) sendIntoRoom(Room.BossNengHeCall_Normal);
    else gotoRoom(Room.BossNengHeCall_Normal);
  }

  /** Who has hunted goes back to where he came from, unless he has left by himself. */
  override closeView(): void {
    // A boss that is granted now would find nobody who goes there.
    if (this.order.isOpen) return;
    super.closeView(() => {
      const from = um().getRoomType() === Room.BossNengHeCall_Normal ? CONFIG.surperZhaoHuanType : NOWHERE;
      CONFIG.surperZhaoHuanType = NOWHERE;
      if (from === NOWHERE) return;
      const isOver = from === Room.BossFightRoom_Normal && !Director.getModelByKey(BossFightModel).Open;
      if (from === Room.HALL || isOver || !gotoRoom(from)) _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
    });
  }
}

export class NengHeChooseMediator extends PanelMediator<NengHeChooseView> {
  constructor(view: NengHeChooseView) {
    super(view, 'NengHeChooseMediator');
  }
  override onAdded(): void {
    this.hear(Id.CheckNdjUseRes, (answer: AppMsg.UseItemRes) => this.getView().useItem(answer));
    // It may also come like any other use, which the room or the bag hears first.
    this.subscrib(NotifyEnum.BAG_USE_ITEM, (answer) => {
      if (answer.itemId === CARD) this.getView().useItem(answer);
    });
    super.onAdded();
  }
  /** Cards may have been bought meanwhile. */
  override update(): void {
    this.getView().refreshPropCount();
  }
}
