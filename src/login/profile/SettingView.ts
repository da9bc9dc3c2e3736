/*
 * Offers switches for music, sounds and two aiming helps, and outside a room also the way to the
 * account and the agreements. Music and sound taps go out as a notification, which the mediator
 * turns into a change of the sound state before it has the view draw again. The aiming switches
 * are handled in the view itself. No state is copied: the lit marks are read from the sound
 * manager and the models.
 */
import { button, cross, lit, option, panel } from '../../core/kit';
import { HistoryModel } from '../../core/model/HistoryModel';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { QDModel } from '../../core/session/QDModel';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { column, group, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine } from '../../proto';
import { AgreeInfoMediator } from '../AgreeInfoMediator';
import { AgreeInfoView } from '../AgreeInfoView';
import { DelAccountMediator, DelAccountView } from './DelAccountView';

/** Without the account's buttons. */
const LOW = 400;
const link = { color: 'blue', width: 180, height: 60, size: 22, y: 124 } as const;

const SettingSkin = panel('设置', 780, 560, {
  switches: column({ x: 70, y: 72, gap: 8 }).with({
    groupMus: option('音乐').with({ music_sel: lit }),
    groupSel: option('音效').with({ sound_sel: lit }),
    groupAutoLock: option('技能自动切换目标').with({ sound_lock: lit }),
    groupKillSoon: option('装备技能优先锁定目标').with({ killSoon_lock: lit }),
  }),
  // Its middle is where the account's button goes.
  buttomGroup: group({ x: 390 - 455, width: 910, bottom: 20, height: 170 }).with({
    changeBtn: button('切换账号', { width: 260, height: 76, y: 48 }),
    xy1Btn: button('用户协议', { ...link, x: 255 }),
    xy2Btn: button('隐私保护政策', { ...link, x: 455 }),
    xy3Btn: button('账号注销', { ...link, x: 655 }),
  }),
  closeBtn: cross,
});
class SettingUI extends skinned(SettingSkin, UIBase) {}

type Switch = 'music' | 'sound';

/** Music, sounds and how skills aim; from the hall also the account and the agreements. */
export class SettingView extends PanelView<SettingUI> {
  private readonly player = Director.getModelByKey(UserModel);
  private readonly history = Director.getModelByKey(HistoryModel);

  constructor(private readonly inRoom: boolean) {
    super();
  }

  initView(): void {
    const ui = new SettingUI();
    // In a room the lower group is hidden and the panel shrinks from 560 to 400. The height is set
    // before the view is opened with this ui.
    ui.buttomGroup.visible = !this.inRoom;
    if (this.inRoom) ui.root.height = LOW;
    this.open(ui);
    // Gives the four switches the same darkening on touch.
    const tap = (part: typeof ui.groupMus, run: () => void): void => ui.bindUIClick(part, run, this, ...DARKENS);
    tap(ui.groupMus, () => this.send(NotifyEnum.CHANGE_SETTING, { type: 'music' }));
    tap(ui.groupSel, () => this.send(NotifyEnum.CHANGE_SETTING, { type: 'sound' }));
    tap(ui.groupAutoLock, this.switchAutoLock);
    tap(ui.groupKillSoon, this.switchKillSoon);
    ui.bindUIClick(ui.xy1Btn, () =>
      this.goOn(() => Director.pushView(new AgreeInfoMediator(new AgreeInfoView(true, 1)))),
    );
    ui.bindUIClick(ui.xy2Btn, () =>
      this.goOn(() => Director.pushView(new AgreeInfoMediator(new AgreeInfoView(true, 2)))),
    );
    ui.bindUIClick(ui.xy3Btn, () => this.goOn(() => Director.pushView(new DelAccountMediator(new DelAccountView()))));
    ui.bindUIClick(ui.changeBtn, () => this.goOn(() => QDModel.qd.loginOut()));
    // 455 is half of the group's 910 and falls on 390, the middle of the 780 wide panel; the
    // middle link below uses the same x.
    ui.changeBtn.x = 455;
    this.showSounds();
    this.showLocks();
  }
  /**
   * Leaving is called first, so the following panel or the logout starts after this view has been
   * told to go.
   */
  private goOn(next: () => void): void {
    this.leave();
    next();
  }

  /**
   * Public because the mediator calls it after each change.
   */
  showSounds(): void {
    this.ui.music_sel.visible = SoundMgr.getBGState();
    this.ui.sound_sel.visible = SoundMgr.getEFState();
  }
  private showLocks(): void {
    this.ui.sound_lock.visible = this.player.getAutoLock();
    this.ui.killSoon_lock.visible = this.history.getKillSoonAutoLock();
  }
  /**
   * The mode goes to the model as 1 or 0 and, unlike the other aiming switch, is also sent to the
   * server. The marks are drawn after the model has changed, as they are read from it.
   */
  private switchAutoLock(): void {
    const mode = this.player.getAutoLock() ? 0 : 1;
    this.player.setAutoLock(mode);
    this.showLocks();
    popTips(`技能自动切换目标${mode ? '开启' : '关闭'}`);
    NetManager.send(new AppMsg.ChangeAutoLock({ mode }), MsgActionDefine.ChangeAutoLock);
  }
  /**
   * Kept in the history model; no message is sent from here.
   */
  private switchKillSoon(): void {
    const on = !this.history.getKillSoonAutoLock();
    this.history.setkillSoonAutoLock(on);
    this.showLocks();
    popTips(`装备技能优先锁定目标 ${on ? '开启' : '关闭'}`);
  }
}

export class SettingMediator extends PanelMediator<SettingView> {
  constructor(view: SettingView) {
    super(view, 'SettingMediator');
  }
  override onAdded(): void {
    // Flips whatever state the sound manager reports: music that is on goes off, and the reverse.
    // A null or an unknown type changes nothing, and the marks are merely drawn again.
    this.subscrib(NotifyEnum.CHANGE_SETTING, (change: { type: Switch } | null) => {
      if (change?.type === 'music') SoundMgr.setBGState(!SoundMgr.getBGState());
      else if (change?.type === 'sound') SoundMgr.setEFState(!SoundMgr.getEFState());
      this.getView().showSounds();
    });
    super.onAdded();
  }
}
