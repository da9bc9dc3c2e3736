import type { T_Shop } from '../../config/general';
import { Director } from '../screens/Director';
import { GoodConfirmView } from '../ui/GoodConfirmView';
import { QDModel } from './QDModel';

let view: GoodConfirmView | undefined;

/** Asks before anything is bought for tickets; one dialog serves all purchases of a session. */
export const openGoodConfirm = (good: T_Shop, count: number): void => {
  if (view) view.setData(good, count);
  view ??= new GoodConfirmView(good, count, (order) => QDModel.qd.getShop(order, () => {}));
  Director.getTopLayer().addChild(view);
};
export const closeGoodConfirm = (): void => view?.closePanel();
