import { clearTimer, setRepeater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { NetManager } from '../net/NetManager';
import * as LoaderUtils from '../res/LoaderUtils';
import * as UIUtil from '../ui/UIUtil';
import { session } from './session';

const STEP = 1000;
const STEPS = ['准备去新房间...', '正在加载...'];
let timer = -1;

/** Asks the server for another room; the room that the player is in hears the answer. */
export const changeRoom = (): void => {
  UIUtil.startLoading();
  NetManager.send(new AppMsg.ChangeRoom({ roomId: session.tRoomId }), MsgActionDefine.ChangeRoom);
};

/** Takes the player to a boss after three seconds in which the others may finish their shots. */
export const startBossRoom = (roomType: number): void => {
  stopBossRoom();
  session.tRoomId = roomType;
  let done = 0;
  LoaderUtils.startLoader('开始进入Boss房间...');
  LoaderUtils.setLoadProLab(1, STEPS.length + 1);
  timer = setRepeater(() => {
    if (done < STEPS.length) {
      LoaderUtils.setTipsLab(STEPS[done++]);
      LoaderUtils.setLoadProLab(done + 1, STEPS.length + 1);
      return;
    }
    stopBossRoom();
    changeRoom();
  }, STEP);
};
export const stopBossRoom = (): void => {
  if (timer === -1) return;
  clearTimer(timer);
  timer = -1;
  LoaderUtils.closeLoader();
};
