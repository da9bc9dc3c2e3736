/*
 * Lists the accounts stored on this device and lets the player pick one, delete one or ask for a
 * new one. Records are read straight from CacheModel, but what the player chooses leaves as
 * notifications, which LoginMediator passes to LoginView. Rows are kept and refilled from one
 * showing to the next, so `setAccountList` must run after the records change. Closing merely takes
 * the view off its parent; `destroy` also ends the rows.
 */
import { ALL, button, cross, crossAt, words } from '../../core/kit';
import { type AccountRecord, CacheModel } from '../../core/model/CacheModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { dropAccount } from '../../core/session/lastAccount';
import { UIBase } from '../../core/UIBase';
import { askPlayer } from '../../core/ui/dialogs';
import { fitText } from '../../core/ui/fitText';
import * as UIUtil from '../../core/ui/UIUtil';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { stage } from '../../engine/display';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';

const ROW = 68;

const AccountItemSkin = group({ width: 380, height: 60 }).with({
  infoGroup: group({ left: 0, right: 0, top: 0, bottom: 0 }, picture('cui_selbg2_png', { borders: 18, ...ALL })).with({
    selectBmp: picture('cui_selbg1_png', { borders: 18, ...ALL }),
    nameLab: words('', { x: 24, centerY: 0, size: 26 }),
  }),
  closeBtn: crossAt({ right: 8, centerY: 0, width: 50, height: 50 }),
});

/** An account that this device knows. */
class AccountItem extends skinned(AccountItemSkin) {
  private record?: AccountRecord;
  /**
   * The two areas lie side by side in the skin, not one within the other, so a tap on the cross
   * does not select the account as well.
   */
  private readonly taps = [new UIWrap(this.infoGroup, ...DARKENS), new UIWrap(this.closeBtn, ...DARKENS)];

  constructor() {
    super();
    this.taps[0].onClick = () => this.record && _Notification_.send(NotifyEnum.SELECT_ACCOUNT_ITEM, this.record);
    this.taps[1].onClick = () => this.remove();
  }
  setData(record: AccountRecord, selected: boolean, removable: boolean): void {
    this.record = record;
    // The name starts at 24 and may reach 24 + 290 = 314. The cross begins at 380 - 8 - 50 = 322,
    // so the two do not meet.
    fitText(this.nameLab, record.userName, 26, 290);
    this.nameLab.color = selected ? 0x6a2c00 : 0xbddbef;
    this.selectBmp.visible = selected;
    this.closeBtn.visible = removable;
  }
  private remove(): void {
    // Held in a constant because the row may be refilled while the question is open; the answer
    // then still concerns the account that was asked about.
    const { record } = this;
    if (!record) return;
    const sure = (): void => {
      Director.getModelByKey(CacheModel).removeRecord(record);
      dropAccount(record.userid);
      // Sent last, since the receivers read the cache again and must no longer find the record.
      _Notification_.send(NotifyEnum.REMOVE_ACCOUNT_ITEM);
    };
    askPlayer('账号未绑定手机，则无法找回！要删除吗？', sure);
  }
  override destroy(): void {
    for (const tap of this.taps) tap.destroy();
    this.removeFromParent();
  }
}

/** How far the window's top lies above the foot of the stage. */
const RISE = 558;
/**
 * The window's foot keeps 558 - 520 = 38 from the bottom, which puts its top RISE above the foot
 * of the stage. `close` relies on the same figure.
 */
const AccountListSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group(
    { width: 480, height: 520, centerX: 0, bottom: RISE - 520 },
    picture('cui_window_png', { borders: 90, ...ALL }),
    words('选择账号', { centerX: 0, top: 42, size: 32, bold: true, color: 0xffe27a }),
  ).with({
    noneLab: words('这台设备上还没有账号', { centerX: 0, y: 226, size: 26 }),
    list: scroller({ x: 50, y: 96, width: 380, height: 300 }).with({ listGroup: group() }),
    createBtn: button('创建新账号', { centerX: 0, bottom: 36, width: 270 }),
    closeBtn: cross,
  }),
});

/** The accounts of this device, the last one in front. */
export class AccountListView extends skinned(AccountListSkin, UIBase) {
  private readonly items: AccountItem[] = [];

  constructor() {
    super();
    this.bg.eventMode = 'static';
    this.bindUIClick(this.closeBtn, this.close);
    // Goes at once, without the closing movement, because the panel for the new account opens in
    // its place.
    this.bindUIClick(this.createBtn, () => {
      _Notification_.send(NotifyEnum.OPEN_CREATE_ACCOUNT);
      this.removeFromParent();
    });
    this.setAccountList();
  }

  setAccountList(): void {
    // Clears all rows first, so that after a deletion the surplus ones do not stay in sight.
    this.listGroup.removeChildren();
    const records = Director.getModelByKey(CacheModel).getRecord();
    this.noneLab.visible = !records.length;
    for (const [i, record] of records.entries()) {
      // Rows are created as they are first needed. After a shorter list the extra ones wait in
      // `items` for later use.
      const item = (this.items[i] ??= new AccountItem());
      // The first record is the current account and is highlighted. A single remaining account
      // gets no cross, so the list cannot be emptied from here.
      item.setData(record, i === 0, records.length > 1);
      // Rows are 60 high and 68 apart, so they start at 0, 68, 136 and so on with 8 between them.
      item.y = ROW * i;
      this.listGroup.addChild(item);
    }
    UIUtil.popView(this.root);
  }
  /** Slips away upwards. */
  private close(): void {
    const { root } = this;
    // Where the skin puts the window's top: 720 - 558 = 162 on a stage 720 high.
    const rest = stage.height - RISE;
    // A movement from the opening may still be under way and would pull the window against this
    // one.
    removeTweens(root);
    // Sets the window 50 lower and lets it rise to its usual place, from 212 to 162 in the
    // example. It thus ends where the next opening expects it.
    root.y = rest + 50;
    tween(root)
      .to({ y: rest }, 200, ease.backIn)
      .call(() => this.removeFromParent());
  }
  override destroy(): void {
    super.destroy();
    // Covers the spare rows too, which are not on the display and would be missed by going through
    // the group's children.
    for (const item of this.items) item.destroy();
    this.removeFromParent();
  }
}
