import type { T_Guide } from '../../config/welfare';
import { AppMsg, MsgActionDefine } from '../../proto';
import { CONFIG } from '../CONFIG';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { askPlayer } from '../ui/dialogs';
import { popTips } from '../ui/tips';

const OVER = -1;
const player = (): UserModel => Director.getModelByKey(UserModel);

/** Leads a newcomer from the hall into the first room, once. The server keeps how far that is. */
export class Guide {
  /** The step to open next. */
  static tGuide?: T_Guide;
  static curStep?: number;
  private static _bOpen = false;
  /** Ends what a step shows. */
  static hide: () => void = () => {};

  static openGuide(): void {
    if (Guide._bOpen || !CONFIG.openGuide || !Guide.tGuide) return;
    Guide.curStep = Guide.tGuide.id;
    Guide._bOpen = true;
    _Notification_.send(NotifyEnum.GUIDE_OPEN, Guide.tGuide);
  }
  static asyncGuideId(guideId: number): void {
    if (player().getGuideID() === OVER) return;
    player().setGuideID(guideId);
    NetManager.send(new AppMsg.GuideReq({ guideId }), MsgActionDefine.GuideReq);
  }
  static endGuide(): void {
    if (player().getGuideID() === OVER) return;
    CONFIG.openGuide = false;
    Guide.asyncGuideId(OVER);
    Guide.hide();
  }
  /** Closes a step that is open; a task that is done may have been its aim. */
  static completeGuide(step: number): void {
    if (Guide._bOpen && Guide.curStep === step) Guide._bOpen = false;
  }
  /** What the server teaches section by section: one is over. */
  static sendEndById(guideSecIndex: number): void {
    NetManager.send(new AppMsg.GuideSecReq({ guideSecIndex }), MsgActionDefine.GuideSecReq);
  }
  /** The next hall may open the step again. */
  static clear(): void {
    Guide._bOpen = false;
  }

  /** Asks whether a newcomer wants to leave the guide for the first room. */
  static passGuide(onOk: () => void): void {
    const dialog = askPlayer(
      [
        { text: '是否放弃新手引导,直接前往' },
        { text: '章鱼海湾', color: 0xfb8f20 },
        { text: '?\n(放弃引导后,无法再次进入)' },
      ],
      onOk,
    );
    dialog.setOkBtnLabel('前往章鱼海湾');
    dialog.setCancelBtnLabel('继续引导 ');
  }
  /** Whether the guide runs and holds back what was wanted; the player hears why. */
  static checkGuideStatus(showTip = true): boolean {
    if (CONFIG.openGuide && showTip) popTips('请先进行完新手引导');
    return CONFIG.openGuide;
  }
}
