/*
 * Trades a typed code for items. The button sends the trimmed text through an Order, and the
 * answer either explains the refusal or pays out the items. The Order ties the two together: an
 * answer that finds none open is dropped.
 */
import { field } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { emptied } from '../../core/text/EditText';
import { tellPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';

const DONE = 0;
/**
 * Texts for the statuses 1 to 4. Any other status except DONE gets the general '使用失败~'.
 */
const REFUSALS: Readonly<Record<number, string>> = {
  1: '无效的KEY:不存在！',
  2: '权限错误:请联系客服!',
  3: '您已领取过该奖励!',
  4: '每日最多限领5个，请明日再来领取!',
};

const { carved, hero, button } = wearing('center');
const CodeSkin = group(
  PAGE,
  hero({ x: 20, y: 30, scale: 0.9 }),
  carved('输入密令，领取礼包', 32, { x: 500, y: 120 }),
).with({
  codeEdit: field({ x: 450, y: 194, width: 390, height: 66, prompt: '请输入 ', promptColor: 0xa59393, maxLength: 32 }),
  confirmBtn: button('领 取', { x: 645, y: 330, width: 220, height: 74 }),
});

/** Codes that the game gives away are worth something here. */
export class ACMlGiftView extends skinned(CodeSkin, EventPage) {
  private readonly order = new Order();

  constructor() {
    super();
    emptied(this.codeEdit);
    this.bindClick(this.confirmBtn, () => {
      // Text made of blanks alone becomes empty here and is not sent.
      const code = this.codeEdit.text.trim();
      if (code) this.order.ask([], { code }, Id.CodeGiftReq);
      else popTips('不能为空~');
    });
    this.guard(this.order);
    this.hear(Id.CodeGiftRes, ({ status, items }: AppMsg.CodeGiftRes) => {
      if (!this.order.end()) return;
      if (status !== DONE) {
        tellPlayer(REFUSALS[status] ?? '使用失败~');
        return;
      }
      // The field is cleared only after a success. A refused code stays, so that a typing error
      // can be corrected.
      this.codeEdit.text = '';
      payOut(items)();
    });
  }
}
