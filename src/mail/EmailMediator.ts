import { T_Item_Table } from '../config/general';
import { type EmailItemModel, EmailModel } from '../core/model/EmailModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { NetManager } from '../core/net/NetManager';
import { PanelMediator } from '../core/screens/PanelMediator';
import { showWon } from '../core/session/prizes';
import { RedTipsUitls } from '../core/ui/RedTipsUitls';
import { Item } from '../core/util/Item';
import { clearTimer, setTimer } from '../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import type { EmailView } from './EmailView';

const PATIENCE = 5000;
/** More than ten gifts fill the large pop-up. */
const LARGE = 11;

/** Opens mails: reading one takes its gifts, which the server's totals bring. */
export class EmailMediator extends PanelMediator<EmailView> {
  private readonly box = this.getModel(EmailModel);
  /** Mails whose reading the server hasn't confirmed. */
  private readonly asked = new Map<number, number>();

  constructor(view: EmailView) {
    super(view, 'EmailMediator');
  }

  override onAdded(): void {
    this.subscrib(NotifyEnum.READ_EMAIL, (mail: EmailItemModel) => this.onReadEmail(mail));
    this.hear(Id.MailReadMessage, (reply: AppMsg.MailReadMessage) => this.mailReadMessageBack(reply));
    super.onAdded();
    const mails = this.box.getItemList();
    this.getView().setEmailData(mails);
    if (mails[0]) this.onReadEmail(mails[0]);
  }

  private onReadEmail(mail: EmailItemModel): void {
    if (!mail.isRead) {
      NetManager.send(new AppMsg.MailReadMessage({ mailId: mail.id }), Id.MailReadMessage);
      this.asked.set(
        mail.id,
        setTimer(() => this.mark(mail, false), PATIENCE),
      );
      this.mark(mail, true);
    }
    this.getView().readEmail(mail);
    RedTipsUitls.refresh(RedTipsUitls.EMAIL);
  }
  /** Without an answer a mail is unread again: its gifts may still lie in it. */
  private mark(mail: EmailItemModel, isRead: boolean): void {
    mail.isRead = isRead;
    this.box.sortItem();
    this.getView().setEmailData(this.box.getItemList());
    RedTipsUitls.refresh(RedTipsUitls.EMAIL);
  }
  private mailReadMessageBack({ mailId }: AppMsg.MailReadMessage): void {
    clearTimer(this.asked.get(mailId) ?? -1);
    // A mail that was asked for twice shows its gifts once.
    if (!this.asked.delete(mailId)) return;
    const mail = this.box.getItemById(mailId);
    if (!mail) return;
    if (!mail.isRead) this.mark(mail, true);
    const gifts = mail.getItems.filter(({ itemId }) => T_Item_Table.getVoByKey(itemId));
    showWon(
      gifts.map(({ itemId, count, expried }) => new Item(itemId, Number(count), expried)),
      { large: LARGE },
    );
  }

  override destroy(): void {
    for (const timer of this.asked.values()) clearTimer(timer);
    // What the server hasn't confirmed can be read again.
    for (const id of this.asked.keys()) {
      const mail = this.box.getItemById(id);
      if (mail) mail.isRead = false;
    }
    this.box.sortItem();
    super.destroy();
  }
}
