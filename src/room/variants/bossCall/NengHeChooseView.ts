import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_Call_Super_Table, T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, button, carved, cross, gold, panel, plate, sheet, words } from '../../../core/kit';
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
import { openConfirm } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import { group, picture, row, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

const CARD = 60_081;
const LEAST_ENERGY = 10_000_000_000;
const GRANTED = 1;
const NOWHERE = -1;

const NengHeChooseItemSkin = sheet({ width: 260, height: 340 }).with({
  face: picture('', { x: 130, y: 100, width: 150, height: 150, middle: true }),
  nameLab: carved('', 30, { centerX: 0, y: 186 }),
  callBtn: plate({ x: 130, y: 286, width: 220, height: 70 }).with({
    useCount: carved('', 26, { centerX: 0, centerY: -3 }),
  }),
});
class NengHeChooseItemView extends skinned(NengHeChooseItemSkin) {}

const NengHeChooseSkin = panel('超级召唤', 900, 540, {
  scrollGroup: row({ centerX: 0, y: 70, gap: 20 }),
  cards: group(
    { x: 40, y: 440, width: 260, height: 56 },
    picture('cui_well_png', { borders: 16, ...ALL }),
    picture(`goodsicon_${CARD}_png`, { x: 8, y: 4, width: 48, height: 48 }),
    words('召唤卡', { x: 64, centerY: 0 }),
  ).with({ cardNumLab: gold('', { right: 18, centerY: 0, size: 26 }) }),
  addCardBtn: button('获取召唤卡', { x: 740, y: 468, width: 220, height: 66, color: 'green' }),
  closeBtn: cross,
});
class NengHeChooseUI extends skinned(NengHeChooseSkin, UIBase) {}

/** Where a player calls a boss that is his alone, for summon cards. */
export class NengHeChooseView extends PanelView<NengHeChooseUI> {
  private readonly order = new Order(() => this.refreshPropCount());
  private cost = 0;

  initView(): void {
    const ui = this.open(new NengHeChooseUI());
    for (const { bossid, cost } of T_Call_Super_Table.getAllVo()) {
      const item = ui.scrollGroup.addChild(new NengHeChooseItemView());
      item.face.key = `bossFight_boss_${bossid}_png`;
      item.nameLab.text = Language.getText(T_Fish_Table.getVoByKey(bossid)?.name ?? 0);
      item.useCount.text = `X${cost} 召唤`;
      ui.bindUIClick(item.callBtn, () => this.call(cost));
    }
    ui.bindUIClick(ui.addCardBtn, () => CONFIG.openNhGiftView());
    this.refreshPropCount();
  }
  refreshPropCount(): void {
    if (!this.ui.destroyed) this.ui.cardNumLab.text = `${CONFIG.getPropNum(CARD)}`;
  }

  private call(cost: number): void {
    if (this.order.isOpen) return;
    if (CONFIG.getPropNum(CARD) < cost) {
      popTips('道具不足！');
      CONFIG.openNhGiftView();
      return;
    }
    const player = um();
    const energy = coinsHere() === PropEnum.ENERGY ? player.getCoins() : CONFIG.getPropNum(PropEnum.ENERGY);
    if (energy < LEAST_ENERGY) {
      openConfirm(null, null, null, '当前持有能量过低，至少持有100亿能量！');
      return;
    }
    this.cost = cost;
    const request = new AppMsg.UseItemReq({ itemId: CARD, itemSubId: cost });
    this.order.ask([{ itemId: CARD, count: cost }], request, Id.CheckNdjUseReq);
  }
  /** The boss waits in its own pond. */
  useItem({ state }: AppMsg.UseItemRes): void {
    if (!this.order.end(state !== GRANTED)) return;
    if (state !== GRANTED) {
      CONFIG.openNhGiftView();
      return;
    }
    const from = um().getRoomType();
    CONFIG.surperZhaoHuanCount = this.cost;
    if (from !== Room.BossNengHeCall_Normal) CONFIG.surperZhaoHuanType = from;
    if (from === Room.HALL) sendIntoRoom(Room.BossNengHeCall_Normal);
    else gotoRoom(Room.BossNengHeCall_Normal);
  }

  /** Who has hunted goes back to where he came from. */
  override closeView(): void {
    super.closeView(() => {
      const from = CONFIG.surperZhaoHuanType;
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
    super.onAdded();
  }
  /** Cards may have been bought meanwhile. */
  override update(): void {
    this.getView().refreshPropCount();
  }
}
