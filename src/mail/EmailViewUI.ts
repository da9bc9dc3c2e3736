/*
 * Lays out the mailbox and its rows. A row takes its texts and its read mark from the mail it is
 * given, and its highlight from the static shownId that all rows share. A tap runs the other way:
 * the row marks itself read and sends READ_EMAIL with its mail, and leaves the opening to whoever
 * listens.
 */
import { ALL, cross, ink, panel, sheet, well } from '../core/kit';
import type { EmailItemModel } from '../core/model/EmailModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { UIBase } from '../core/UIBase';
import { AwardRow } from '../core/ui/AwardRow';
import { group, label, own, picture, scroller, skinned } from '../engine/skin';

const LINE = 360;
/**
 * Both colour pairs are in the order title, time, because select() assigns them by position.
 */
const CHOSEN = [0x8c4600, 0x8c4600] as const;
const RESTING = [0xffffff, 0xcfe8ff] as const;

/**
 * A row is 79 high while the list steps by 83, which leaves a gap of 4 between rows.
 */
const EmailItme = group({ width: LINE, height: 79 }).with({
  ground: picture('cui_row_png', { borders: 16, ...ALL }),
  selectBg: picture('cui_rowOn_png', { borders: 16, ...ALL, visible: false }),
  noReadBmp: picture('mail_new_png', { x: 10, centerY: -2 }),
  readBmp: picture('mail_read_png', { x: 10, centerY: -2 }),
  labTitle: label({ x: 98, y: 9, size: 26, bold: true }),
  timeLab: label({ x: 98, y: 42, size: 24 }),
  dot: picture('alertPoint_png', { right: 4, top: 4, scale: 0.8 }),
});

/** A mail in the list. */
export class ItemEmailView extends skinned(EmailItme) {
  private mail?: EmailItemModel;
  /** The mail that lies open. */
  static shownId = -1;

  constructor() {
    super();
    this.eventMode = 'static';
    this.on('pointertap', this.setReadView, this);
  }
  /**
   * Must set everything that depends on the mail, for the same row may be filled again with
   * another one or after shownId has changed.
   */
  setData(mail: EmailItemModel): void {
    this.mail = mail;
    this.labTitle.text = mail.parseTitle();
    this.timeLab.text = mail.parseTime();
    this.setRead(mail.isRead);
    this.select(mail.id === ItemEmailView.shownId);
  }
  setRead(isRead: boolean): void {
    this.noReadBmp.visible = this.dot.visible = !isRead;
    this.readBmp.visible = isRead;
  }
  select(on: boolean): void {
    this.selectBg.visible = on;
    [this.labTitle.color, this.timeLab.color] = on ? CHOSEN : RESTING;
  }
  /**
   * Changes only the look of this row at once, without writing to the mail; the highlight waits
   * until shownId is set and the row is filled again. A row that has no mail yet ignores the tap.
   */
  private setReadView(): void {
    if (!this.mail) return;
    this.setRead(true);
    _Notification_.send(NotifyEnum.READ_EMAIL, this.mail);
  }
}

const EmailUI = panel('邮件', 1060, 590, {
  list: well({ x: 34, top: 62, width: 382, bottom: 36 }).with({
    scroller: scroller({ x: 11, top: 10, width: LINE, bottom: 10 }).with({ scrolGroup: group({ width: LINE }) }),
  }),
  emptyGroup: group(
    { left: 440, right: 36, top: 62, bottom: 36 },
    picture('mail_read_png', { centerX: 0, centerY: -50, scale: 2 }),
  ).with({
    emptyLab: label({ text: '暂无邮件', centerX: 0, centerY: 50, size: 30, color: 0xbfe0ff }),
  }),
  readGroup: sheet({ left: 434, right: 34, top: 62, bottom: 36, visible: false }).with({
    stamp: picture('mail_stamp_png', { right: 22, top: 12 }),
    emailTitleLab: ink({ x: 30, y: 26, size: 30, bold: true }),
    timeLab: ink({ x: 30, y: 68, size: 24, color: 0x5a7fa8 }),
    textScroll: scroller({ x: 30, y: 118, width: 530, height: 226 }).with({
      textGroup: group().with({ contentLab: ink({ width: 526, size: 25, lineSpacing: 10 }) }),
    }),
    gifts: well({ left: 18, right: 18, bottom: 16, height: 112 }).with({
      propScroll: scroller({ left: 12, right: 12, top: 10, bottom: 10 }).with({
        propGroup: group().with({
          itemGroup: own(() => new AwardRow(100), { y: 1 }),
          flagBmp: picture('mail_taken_png', { y: 1 }),
        }),
      }),
    }),
  }),
  closeBtn: cross,
});
export class EmailViewUI extends skinned(EmailUI, UIBase) {}
