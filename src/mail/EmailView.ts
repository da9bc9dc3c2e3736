/*
 * Keeps the mail list and the open mail in step. Rows compare their mail with
 * ItemEmailView.shownId, so opening a mail sets that id, fills the reading side and then has the
 * list draw its rows afresh.
 */
import { T_Item_Table } from '../config/general';
import type { EmailItemModel } from '../core/model/EmailModel';
import { PanelView } from '../core/screens/PanelView';
import { LongList } from '../core/ui/LongList';
import { EmailViewUI, ItemEmailView } from './EmailViewUI';

const LINE = 83;

/** The mailbox: a list, and the mail that lies open beside it. */
export class EmailView extends PanelView<EmailViewUI> {
  private list!: LongList<ItemEmailView>;

  initView(): void {
    const ui = this.open(new EmailViewUI());
    // The id is static and outlives the view; without this reset a new mailbox could mark a mail
    // that is not open.
    ItemEmailView.shownId = -1;
    this.list = new LongList(ui.scroller, ui.scrolGroup, { step: LINE }, () => new ItemEmailView());
  }
  setEmailData(mails: readonly EmailItemModel[]): void {
    this.ui.emptyGroup.visible = !mails.length;
    this.list.show(mails);
  }
  readEmail(mail: EmailItemModel): void {
    const { ui } = this;
    ItemEmailView.shownId = mail.id;
    ui.readGroup.visible = true;
    ui.emailTitleLab.text = '亲爱的玩家:';
    ui.contentLab.text = `       ${mail.parseContent()}`;
    ui.timeLab.text = mail.parseTime2();
    ui.textScroll.scrollV = ui.propScroll.scrollH = 0;
    const gifts = mail.getItems.filter(({ itemId }) => T_Item_Table.getVoByKey(itemId));
    ui.gifts.visible = gifts.length > 0;
    ui.itemGroup.show(gifts.map(({ itemId, count, expried }) => ({ itemId, count: Number(count), expried })));
    // A gift takes 100 px, so with three gifts the flag stands at 300, right behind them.
    ui.flagBmp.x = 100 * gifts.length;
    this.list.fresh();
  }
}
