/*
 * Holds the player's mails and turns their templates and parameters into readable text. Mails
 * enter through addItem, which merges by id, and stay in order of arrival until sortItem is
 * called. The list is handed out itself, not as a copy, so a caller's change to it changes the
 * mailbox.
 */
import { T_Email_Template_Table } from '../../config/general';
import type { AppMsg } from '../../proto';
import { CONFIG } from '../CONFIG';
import { ModelBase } from '../screens/ModelBase';
import { DateUtils } from '../util/DateUtils';
import { StringUtils } from '../util/StringUtils';

const TITLE_LENGTH = 6;
/** Templates with an amount among their parameters: which one, and how it is written. */
const AMOUNTS: Readonly<Record<number, { at: number; write: (value: number) => string }>> = Object.fromEntries([
  ...[9, 12, 13, 14, 15].map((id) => [id, { at: 1, write: (value: number) => CONFIG.expandGunRate(value) }]),
  [48, { at: 2, write: (value: number) => CONFIG.reconvertHB(value) }],
]);

/** One mail. */
export class EmailItemModel {
  id = 0;
  templateId = 0;
  isRead = false;
  time = 0;
  params: string[] = [];
  getItems: AppMsg.GetItem[] = [];
  /** It doesn't count for the next question after newer ones. */
  isFilter = false;

  parseTime(): string {
    return DateUtils.format7(this.time);
  }
  parseTime2(): string {
    return DateUtils.format8(this.time);
  }
  parseContent(): string {
    const amount = AMOUNTS[this.templateId];
    // Here "at" counts from 0, so template 9 has its second parameter rewritten and template 48
    // its third. The others pass through as text.
    const params = this.params.map((text, i) => (i === amount?.at ? amount.write(Number(text)) : text));
    return StringUtils.formatString(this.template(), ...params);
  }
  parseTitle(): string {
    const title = StringUtils.formatString(this.template(), ...this.params);
    // Six characters stay whole; a seventh cuts the title to six plus dots.
    return title.length > TITLE_LENGTH ? `${title.slice(0, TITLE_LENGTH)}...` : title;
  }

  /** Some templates come in pieces: their words, one after the other. */
  private template(): string {
    const template = T_Email_Template_Table.getVoByKey(this.templateId)?.template ?? '';
    return typeof template === 'string' ? template : template.map(({ text }) => text).join('');
  }
}

/** The mailbox. */
export class EmailModel extends ModelBase {
  private emailList: EmailItemModel[] = [];

  override init(): void {
    this.emailList = [];
  }
  override clear(): void {
    this.emailList = [];
  }
  override destroy(): void {}

  addItem(mail: EmailItemModel): void {
    const known = this.getItemById(mail.id);
    // For a known id just the read flag is taken over; the stored mail keeps its other fields,
    // isFilter among them.
    if (known) known.isRead = mail.isRead;
    else this.emailList.push(mail);
  }
  /** Unread ones first, newer ones first. */
  sortItem(): void {
    // False counts as 0 and true as 1, so unread mail sorts first; the time decides when both
    // flags are equal.
    this.emailList.sort((a, b) => Number(a.isRead) - Number(b.isRead) || b.time - a.time);
  }
  /** Whether there is something to read. */
  isRead(): boolean {
    return this.emailList.some((mail) => !mail.isRead);
  }
  getItemList(): EmailItemModel[] {
    return this.emailList;
  }
  getItemById(id: number): EmailItemModel | undefined {
    return this.emailList.find((mail) => mail.id === id);
  }
  getMaxId(): number {
    // The 0 covers an empty box. With ids 5 and 9, where 9 is filtered, the result is 5.
    return Math.max(0, ...this.emailList.filter(({ isFilter }) => !isFilter).map(({ id }) => id));
  }
}
