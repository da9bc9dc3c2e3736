/*
 * Shows the player's profile from the user model and leads to the panels for head, name and phone.
 * `initView` builds the page and wires the buttons once, then calls `freshUI`, which can be
 * repeated whenever the model changes. The head frame and the VIP animation load asynchronously,
 * so their callbacks check that the result is still wanted before showing it.
 */
import { T_RoleLevel_Table } from '../../config/general';
import { T_Gun_Table, T_GunShow_Table } from '../../config/guns';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import type { UserModel } from '../../core/model/UserModel';
import { IconUtil } from '../../core/res/IconUtil';
import { LoaderUtil } from '../../core/res/LoaderUtil';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { FullView } from '../../core/screens/FullView';
import { fitText } from '../../core/ui/fitText';
import { TitleUI } from '../../core/ui/TitleUI';
import * as UIUtil from '../../core/ui/UIUtil';
import { DAY, TimeUtil } from '../../core/util/TimeUtil';
import type { Armature } from '../../engine/armature/Armature';
import { crop } from '../../engine/looks';
import { ChangeHeadMediator, ChangeHeadView } from './ChangeHeadView';
import { ChangeNameMediator, ChangeNameView } from './ChangeNameView';
import { UNBindMediator, UNBindView } from './UNBindView';
import { BAR, UserInfoUI } from './UserInfoUI';

const GUEST = '游客';
/** So wide a name leaves room for the pen beside it. */
const NAME = 350;

/** Who the player is. */
export class UserInfoView extends FullView {
  private ui!: UserInfoUI;
  private title!: TitleUI;
  /**
   * Level whose animation was last asked for; -1 stands for none. `freshVip` compares against it,
   * so a refresh at the same level loads nothing.
   */
  private vip = -1;
  private vipShow?: Armature;

  initView(model: UserModel): void {
    const ui = this.addChild(new UserInfoUI());
    this.ui = ui;
    ui.coverByBg();
    this.title = this.addChild(new TitleUI(false));
    this.title.initData('roleui_title_png', () => Director.popView());
    ui.bindUIClick(ui.changeHeadBtn, () => Director.pushView(new ChangeHeadMediator(new ChangeHeadView())));
    ui.bindUIClick(ui.editBtn, () => Director.pushView(new ChangeNameMediator(new ChangeNameView())));
    ui.bindUIClick(ui.monthBtn, () => this.leaveFor(() => CONFIG.openMonthGift()));
    ui.bindUIClick(ui.bindBtn, () => this.leaveFor(() => CONFIG.openBindActivity()));
    ui.bindUIClick(ui.bindUnBtn, () => Director.pushView(new UNBindMediator(new UNBindView(model.getPhone()))));
    const skin = T_GunShow_Table.getVoByKey(model.getCurSkinId());
    // With no table row for the current skin the showcase gets no gun, but the rest of the page is
    // still built.
    if (skin) ui.gunShow.show(skin, true, () => ui.gunShow.changeGunScale(1.5));
    ui.gunShow.showLockBmp(true);
    this.freshUI(model);
  }
  /**
   * Closes this page before opening the next, so the pop removes the profile and not what `next`
   * has just opened.
   */
  private leaveFor(next: () => void): void {
    Director.popView();
    next();
  }

  freshUI(model: UserModel): void {
    const { ui } = this;
    ui.userIdLabel.text = `${model.getUserId()}`;
    fitText(ui.nameLabel, model.getUserName(), 30, NAME);
    // Measured after `fitText`, because the width depends on the fitted text. With the label at x
    // 194 and a name 120 wide, `end` is 194 + 120 + 30 = 344.
    const end = ui.nameLabel.x + ui.nameLabel.textWidth + 30;
    // Adding the pivot puts the pen's left edge, not its pivot, at `end`.
    ui.editBtn.x = end + ui.editBtn.pivot.x;
    ui.changeNameTips.x = end;
    ui.changeNameTips.visible = model.getUserName().includes(GUEST);
    ui.gunLabel.text = CONFIG.expandGunRate(T_Gun_Table.getVoByKey(model.getMaxGunID())?.bulletNum ?? 0);
    this.freshLevel(model);
    this.freshHead(model);
    this.freshVip(model.getVipLevel());

    const cardEnd = model.getMonthEndTime();
    // Whole days, rounded down: 2.5 days left gives 2, half a day gives 0 and still counts as
    // owned, and a card that has just run out gives -1.
    const left = Math.floor((cardEnd - TimeUtil.getCurrTime()) / DAY);
    // A negative end time means a card without end. It is tested first because `left` is negative
    // in that case too.
    const isForEver = cardEnd < 0;
    if (isForEver) ui.monthLabel.text = '永久';
    else ui.monthLabel.text = left >= 0 ? `${left}天` : '暂未获得';
    ui.monthBtn.visible = !isForEver && left < 0;

    const phone = model.getPhone();
    ui.bindBtn.visible = !phone;
    ui.phoneLab.text = phone;
    ui.phoneLab.visible = ui.bindUnBtn.visible = phone !== '';
  }
  /**
   * Experience is capped at what the level needs, so 50 of 200 gives a bar of 180 * 50 / 200 = 45.
   * A missing table row or a need of 0 shows a full bar, which also avoids dividing by zero.
   */
  private freshLevel(model: UserModel): void {
    const { ui } = this;
    const record = T_RoleLevel_Table.getVoByKey(model.getLevel());
    const most = record?.levelUpExp ?? 0;
    const exp = Math.min(model.getExp(), most);
    ui.levelLabel.text = `Lv.${record?.roleLevel ?? model.getLevel()}`;
    crop(ui.expBar, { x: 0, y: 0, width: most ? (BAR * exp) / most : BAR, height: 24 });
    ui.proLab.text = `${CONFIG.reconvertCount(0, exp, 1)}/${CONFIG.reconvertCount(0, most, 1)}`;
  }
  private freshHead(model: UserModel): void {
    const { avaterIcon, avaterKuang, avaterBg } = this.ui;
    const head = IconUtil.getHeadIcon(model.getHeadUrl());
    // Without a texture for the head, the picture already shown stays.
    if (head) avaterIcon.texture = head;
    const frame = model.getCurKuangId();
    avaterBg.visible = !frame;
    ResUtils.loadResSingle(IconUtil.getKuangById(frame), (texture) => {
      // The player may have changed frames while this one loaded. Comparing with the model drops
      // the late texture, so it can't replace the newer frame.
      if (!texture || model.getCurKuangId() !== frame) return;
      avaterKuang.texture = texture;
    });
  }
  /**
   * Removes the old animation at once and loads the one for the new level; a negative level leaves
   * the place empty.
   */
  private freshVip(level: number): void {
    if (level === this.vip) return;
    this.vip = level;
    this.vipShow?.destroy();
    this.vipShow = undefined;
    if (level < 0) return;
    const name = LoaderUtil.getVIPDBByLv(level);
    UIUtil.startLoading();
    ResUtils.loadDBRes(name, () => {
      // Comes before the check below, so that each `startLoading` is matched even when the result
      // is dropped.
      UIUtil.closeLoading();
      // Drops the animation if the level changed in the meantime or the page has been taken off
      // its parent.
      if (this.vip !== level || !this.parent) return;
      const show = this.ui.vipDBGroup.addChild(DBFactory.instance.creatArmature(name, name, name));
      show.scale.set(0.5);
      show.play(`ef_vip_${level}`, 1);
      this.vipShow = show;
    });
  }

  override noEffectDestory(): void {
    this.destroy();
  }
  /**
   * The parts are missing if `initView` never ran, hence the optional calls. Leaving the parent
   * also makes a VIP load still under way stop at its parent check.
   */
  override destroy(): void {
    super.destroy();
    this.vipShow?.destroy();
    this.ui?.gunShow.destroy();
    this.ui?.destroy();
    this.title?.destory();
    this.removeFromParent();
  }
}
