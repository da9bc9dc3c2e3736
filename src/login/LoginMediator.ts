/*
 * Turns notifications into calls on the login view, so the panels need not know that view. `init`
 * subscribes, and `onAdded` then lets the view build itself.
 */
import { type AccountRecord, CacheModel } from '../core/model/CacheModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import type { LoginView } from './LoginView';

/** Keeps the login screen in step with what its panels do to the device's accounts. */
export class LoginMediator extends SimpleMediator<LoginView> {
  constructor(view: LoginView) {
    super(view, 'LoginMediator');
  }

  override init(): void {
    const view = this.getView();
    this.subscrib(NotifyEnum.OPEN_CREATE_ACCOUNT, () => view.openAccountPanel('create'));
    // The sender has already removed the record from the cache, so both calls read the new state:
    // first the name on the screen, then the list if it is open.
    this.subscrib(NotifyEnum.REMOVE_ACCOUNT_ITEM, () => {
      view.setAccountInfo();
      view.freshListView();
    });
    this.subscrib(NotifyEnum.SELECT_ACCOUNT_ITEM, (record: AccountRecord) => view.selectAccount(record));
    this.subscrib(NotifyEnum.ACCOUNT_EXPIRED, (account: string) => view.tellExpired(account));
    this.subscrib(NotifyEnum.AGREE_INFO, (accepted: boolean) => {
      // Stored as 1 or 0; LoginView compares with 1 the next time it starts.
      this.getModel(CacheModel).setAgreeXY(accepted ? 1 : 0);
      view.setAgreeXY(accepted);
    });
  }
  override onAdded(): void {
    super.onAdded();
    this.getView().initView();
  }
  override destroy(): void {
    this.getView().destroy();
  }
}
