import type { T_Shop } from '../../config/general';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { NetManager } from '../net/NetManager';
import { Director } from '../screens/Director';
import { GoodConfirmView } from '../ui/GoodConfirmView';
import { QDModel } from './QDModel';

/** As long as the busy overlay covers the dialog. */
const PATIENCE = 15_000;

let view: GoodConfirmView | undefined;
let timer = -1;

/** Asks before anything is bought for tickets; one dialog serves all purchases of a session. */
export const openGoodConfirm = (good: T_Shop, count: number): void => {
  if (view) view.setData(good, count);
  view ??= new GoodConfirmView(good, count, (order) => {
    QDModel.qd.getShop(order, () => {});
    clearTimer(timer);
    // The result may be lost: the server tells it again, and takes the same order for a repeat until then.
    timer = setTimer(() => NetManager.send(new AppMsg.ChargeLogReq(), MsgActionDefine.ChargeLogReq), PATIENCE);
  });
  Director.getTopLayer().addChild(view);
};
export const closeGoodConfirm = (): void => {
  clearTimer(timer);
  view?.closePanel();
};
Director.beforeScene(closeGoodConfirm);
