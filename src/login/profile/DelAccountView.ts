/*
 * Shows a fixed text on how to have an account deleted; its button just closes the panel, and
 * nothing is sent to the server.
 */
import { button, cross, ink, panel, sheet } from '../../core/kit';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import { skinned } from '../../engine/skin';

const TEXT =
  '注销账号后，账号内的金币、道具、装备与游戏记录将全部清除，且无法恢复。\n\n如确需注销，请在“客服中心—问题反馈”中留下您的账号ID与绑定的手机号，我们会在核实身份后的15个工作日内为您办理。';

/**
 * The paper reaches from 70 to 126 above the lower edge, 244 of 440, and the text wraps inside it
 * with 26 free on both sides.
 */
const DelAccountSkin = panel('账号注销', 680, 440, {
  paper: sheet({ left: 40, right: 40, top: 70, bottom: 126 }).with({
    info: ink({ text: TEXT, left: 26, right: 26, top: 18, size: 24, lineSpacing: 10, wrap: true }),
  }),
  btnSure: button('我知道了', { centerX: 0, bottom: 32, width: 240 }),
  closeBtn: cross,
});
class DelAccountUI extends skinned(DelAccountSkin, UIBase) {}

/** Tells how an account is given up. */
export class DelAccountView extends PanelView<DelAccountUI> {
  initView(): void {
    const ui = this.open(new DelAccountUI());
    ui.bindUIClick(ui.btnSure, () => this.closeView());
  }
}
export class DelAccountMediator extends PanelMediator<DelAccountView> {
  constructor(view: DelAccountView) {
    super(view, 'DelAccountMediator');
  }
}
