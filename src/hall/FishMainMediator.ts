/*
 * Joins the hall's view to the player's model, to notifications and to the server. init subscribes
 * to what may change and marks the player as being in the hall; onAdded then fills the view,
 * registers for the answers and sends the first requests. destroy takes off the message handlers
 * and the view.
 */
import { RequesetRoomState } from '../config/enums/status';
import { EmailModel } from '../core/model/EmailModel';
import { HDModel } from '../core/model/HDModel';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { NetManager } from '../core/net/NetManager';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import * as GlobalManager from '../core/session/GlobalManager';
import { QDModel } from '../core/session/QDModel';
import { SoundMgr } from '../core/sound/SoundMgr';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import type { FishMainView } from './FishMainView';

/** Fills the hall, and leads from it into rooms. */
export class FishMainMediator extends SimpleMediator<FishMainView> {
  constructor(
    view: FishMainView,
    private readonly openProfile: () => void,
  ) {
    super(view, 'FishMainMediator');
  }

  override init(): void {
    const view = this.getView();
    const player = this.getModel(UserModel);
    // One handler serves all seven notifications: it ignores what they carry and reads the whole
    // model again, so the model must be up to date before one is sent.
    const fresh = (): void => view.fresh(player);
    for (const change of [
      NotifyEnum.UPDATE_MAIN_DATA,
      NotifyEnum.UPDATE_ROOM_UI_COINS,
      NotifyEnum.UPDATE_ROOM_UI_MONEY,
      NotifyEnum.UPDATE_TICKET,
      NotifyEnum.UPDATE_HEAD,
      NotifyEnum.UPDATE_NAME,
      NotifyEnum.VIP_UP,
    ]) {
      this.subscrib(change, fresh);
    }
    this.subscrib(NotifyEnum.SYNC_MAJOR, () => GlobalManager.synProp());
    this.subscrib(
      NotifyEnum.OPEN_MAINVIEW_LOADING_AND_INTO_ROOM,
      ({ roomType, isSingle }: { roomType: number; isSingle: boolean }) => {
        GlobalManager.sendIntoRoom(roomType, isSingle);
      },
    );
    // FirstEntry compares the player's room type with this value to tell whether he is still in
    // the hall.
    player.setRoomType(RequesetRoomState.HALL);
    GlobalManager.addReconnectListener();
  }
  override onAdded(): void {
    super.onAdded();
    this.getView().initView(this.getModel(UserModel), this.openProfile);
    GlobalManager.addListenerIntoRoom();
    // Registered before the request is sent, so that the answer finds its handler. The model is
    // reset first, then filled, and only then are the red dots checked.
    MessageDispatcher.register(Id.ClientParamRes, (answer: AppMsg.ClientParamRes) => {
      this.getModel(HDModel).init();
      this.getModel(HDModel).parse(answer);
      this.getModel(HDModel).checkRed(answer);
    });
    NetManager.send(new AppMsg.ClientParamReq({ platformId: QDModel.qd.getCannelID(), type: 0 }), Id.ClientParamReq);
    // Sends the highest mail id that the model holds.
    NetManager.send(new AppMsg.MailReq({ maxId: this.getModel(EmailModel).getMaxId() }), Id.MailReq);
    GlobalManager.checkChargeLog();
    GlobalManager.checkShouji();
    SoundMgr.playBGM('bgm_hall');
  }
  override destroy(): void {
    // The counterpart of addListenerIntoRoom in onAdded.
    GlobalManager.removeListenerIntoRoom();
    MessageDispatcher.unregister(Id.ClientParamRes);
    MessageDispatcher.unregister(Id.LoginRes);
    this.getView().destroy();
  }
  override noEffectDestory(): void {
    this.destroy();
  }
}
