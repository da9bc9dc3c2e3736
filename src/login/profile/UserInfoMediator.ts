/*
 * Connects the profile page to the user model and to the server's answer about a new name. Adding
 * it subscribes to refresh notices, registers the answer handler and then builds the view from the
 * model. A successful rename is first written to the model, the cached account record and the
 * configuration, and then announced, so that listeners read the new name.
 */
import { PropEnum } from '../../config/enums/items';
import { App } from '../../core/App';
import { CONFIG } from '../../core/CONFIG';
import { CacheModel } from '../../core/model/CacheModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { _Notification_ } from '../../core/notify';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { popTips } from '../../core/ui/tips';
import { Item } from '../../core/util/Item';
import { type AppMsg, MsgActionDefine } from '../../proto';
import type { UserInfoView } from './UserInfoView';

/** Keeps the profile in step, and takes the answer to a new name. */
export class UserInfoMediator extends SimpleMediator<UserInfoView> {
  constructor(view: UserInfoView) {
    super(view, 'UserInfoMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    const player = this.getModel(UserModel);
    this.subscrib(NotifyEnum.FRESH_USERINFO, () => view.freshUI(player));
    MessageDispatcher.register(MsgActionDefine.ChangeUserNameRes, this.renamed);
    view.initView(player);
  }
  override destroy(): void {
    MessageDispatcher.unregister(MsgActionDefine.ChangeUserNameRes);
    this.getView().destroy();
  }

  private readonly renamed = ({ code, name }: AppMsg.ChangeUserNameRes): void => {
    // Runs before the result is checked, so a refusal stops the timeout just as a success does.
    App.clearTimeout();
    if (code !== 1) {
      popTips('昵称已经存在,请换一个再试');
      return;
    }
    const player = this.getModel(UserModel);
    // If the bag has no such card, a new item with count 0 is used, so the bag notice below still
    // carries an item.
    const card = player.getItemById(PropEnum.RENAME_CARD) ?? new Item(PropEnum.RENAME_CARD, 0);
    // The count goes down by one but not below zero: 3 becomes 2, and 0 stays 0.
    card.count = Math.max(0, card.count - 1);
    player.setUserName(name);
    player.setAccount(name);
    const cache = this.getModel(CacheModel);
    const record = cache.getCurRecord();
    // The record is copied with the new name in place; with no current record there is nothing to
    // correct.
    if (record) cache.fixRecord({ ...record, userName: name });
    CONFIG.ACCOUNT = name;
    _Notification_.send(NotifyEnum.FRESH_BAG, card);
    _Notification_.send(NotifyEnum.UPDATE_NAME, name);
    _Notification_.send(NotifyEnum.FRESH_USERINFO);
    popTips('昵称修改成功');
  };
}
