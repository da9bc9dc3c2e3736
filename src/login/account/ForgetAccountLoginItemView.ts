/*
 * Shows one found account as a row with its name, VIP level, creation date and a login button. The
 * row doesn't know the panel that holds it: a tap sends the name as a notification, which the
 * mediator passes to the view.
 */
import { bar, button, words } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';

const Skin = group({ width: 660, height: 64 }, bar({ left: 0, right: 0, top: 0, bottom: 0 })).with({
  accountLab: words('', { x: 24, centerY: 0, size: 24 }),
  vipLab: words('', { x: 292, centerY: 0, size: 24 }),
  timeLab: words('', { x: 368, centerY: 0, size: 24 }),
  btnLogin: button('登录', { right: 10, width: 120, height: 52, centerY: 0, size: 24 }),
});

/** An account that belongs to the phone: a tap takes its name to the login. */
export class ForgetAccountLoginItemView extends skinned(Skin) {
  private readonly wrap: UIWrap;

  constructor({ account, vip, createTime }: AppMsg.BackAccountInfo) {
    super();
    // createTime counts seconds and Date wants milliseconds.
    const date = new Date(Number(createTime) * 1000);
    this.accountLab.text = account;
    this.vipLab.text = `${vip}`;
    // Local time, with getMonth counting from 0, hence the + 1. Nothing is padded: 5 January 2026
    // reads 2026-1-5.
    this.timeLab.text = `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`;
    this.wrap = new UIWrap(this.btnLogin);
    this.wrap.onClick = () => _Notification_.send(NotifyEnum.FORGETACCOUNT_LOGIN, account);
  }
  /**
   * The row leaves its parent itself, so the owner need not remove it from the scroller.
   */
  override destroy(): void {
    this.wrap.destroy();
    this.removeFromParent();
  }
}
