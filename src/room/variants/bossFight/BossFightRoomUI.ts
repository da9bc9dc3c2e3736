/*
 * Draws the state of the fight from BossFightModel and sends the player's shots. The mediator
 * fills the model and then calls in here: freshTitleUI switches the title and rest display by
 * Type, showGunBtn opens the fire key, chooseChangeView offers the other camp, and chooseRunView
 * shows a defeat. The fire key, camp choice and defeat panel take turns, and an open defeat panel
 * keeps the camp choice back. Two repeaters, one for the rest and one for the defeat, need
 * clearing when the HUD goes.
 */
import { T_Fish_Table } from '../../../config/fish';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { ActivityBtnBase } from '../../../core/entries/ActivityBtnBase';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { Act } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { ResUtils } from '../../../core/res/ResUtils';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { Language } from '../../../core/text/Language';
import { fightRules } from '../../../core/ui/fightRules';
import { openRules } from '../../../core/ui/RuleView';
import { popTips } from '../../../core/ui/tips';
import type { Armature } from '../../../engine/armature/Armature';
import { getTimer } from '../../../engine/clock';
import { Picture, stage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BaseRoomUI } from '../../hud/BaseRoomUI';
import { OwnKey, ownKey } from '../../hud/places';
import { BossFightFireBtnView } from './BossFightFireBtnView';

const TITLE = 'eff_nh_title';
const SECOND = 1000;
/** What the server counts may differ from what is seen here: it is asked again on the way. */
const ASKS_AT = 20;
/**
 * The last seconds of a rest, 3 to 1, are the ones that swell on the screen.
 */
const LAST = 3;
/**
 * Seconds until the defeat panel closes by itself.
 */
const LICKS_WOUNDS = 30;
const [LIVES, RESTS] = [1, 2];
/** Who has no cores and goes on tapping is shown where they come from. */
const HINTS_AFTER = 5;

const askRoom = (): void => NetManager.send(new AppMsg.EmptyReq(), Id.BossFightRoomInfoReq);

/** The HUD of the fight of the camps: a key that feeds the own laser, and what the fight has come to. */
export class BossFightRoomUI extends BaseRoomUI {
  private readonly model = Director.getModelByKey(BossFightModel);
  private readonly fireBtn = new BossFightFireBtnView(() => this.onHandFire());
  /**
   * Built at the first defeat, once its resource is loaded, and used again for later ones.
   */
  private title?: Armature;
  private hasFired = false;
  private readonly summon = new ActivityBtnBase('NengHeChooseButton');
  /** Says at the summon key that cores come from there. */
  private readonly hint = new Picture('room_bfTipsBtn_png');
  /**
   * Taps without cores since the HUD was made; a successful shot does not reset it.
   */
  private misses = 0;
  /**
   * ends is a getTimer time in milliseconds. The defeat below counts down whole seconds instead.
   */
  private rest = { timer: -1, ends: 0 };
  private defeat = { timer: -1, seconds: 0 };

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.panels.addBgResource();
    this.btnGroup.addChild(this.fireBtn);
    // The places build on one another: the summon key hangs below bfBtn, and the hint is placed
    // from the summon key, so this order has to stay.
    this.summon.position.set(this.bfBtn.x, this.bfBtn.y + this.bfBtn.height + 80);
    this.BfGroup.addChild(this.summon);
    Object.assign(this.hint, { middle: true, eventMode: 'none', visible: false });
    this.hint.position.set(this.summon.x + 50, this.summon.y - 66);
    this.BfGroup.addChild(this.hint);
    this.fireBtn.position.set(this.btnGroup.width / 2, this.btnGroup.height / 2);
    this.bindUIClick(this.bfHelp, () => openRules(fightRules()));
    this.bindUIClick(this.bfBtn, () => CONFIG.openBossFightRank());
    this.bindUIClick(this.runSureBtn, () => this.leaveDefeat());
    this.bindUIClick(this.changeBtn, () => CONFIG.openBossFight());
    // Hides the fight's parts until room info has come; showGunBtn and freshTitleUI bring them
    // back.
    this.setBossFightUI();
    this.breathe();
    this.gunTemp();
  }
  private setBossFightUI(): void {
    const { guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, onhookBtn, energyBtn } = this;
    for (const part of [guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, onhookBtn, energyBtn]) {
      part.visible = false;
    }
    // The money icons of the seats turn into cores, as cores are what is spent in this room.
    for (const icon of [this.glod0Bmp, this.glod1Bmp, this.glod2Bmp, this.glod3Bmp]) icon.key = 'common_nenghe_png';
    this.BfGroup.visible = true;
    this.bossGroup.visible = this.btnGroup.visible = this.tipsImg.visible = false;
  }
  /** All guns are alike here, and none fires by itself. */
  override layoutOtherBtn(isLeft: boolean): void {
    super.layoutOtherBtn(isLeft);
    const { rateLeftBg, rateRightBg, addRateBtn_0, addRateBtn_1, autoGroup_0, autoGroup_1 } = this;
    for (const part of [rateLeftBg, rateRightBg, addRateBtn_0, addRateBtn_1, autoGroup_0, autoGroup_1]) {
      part.visible = false;
    }
    this.rateBG0.eventMode = this.rateBG1.eventMode = 'none';
    // Nobody blows a horn here: the month card closes up.
    const { x, y } = ownKey(OwnKey.HORN, isLeft);
    const [card, seat] = isLeft ? [this.yk0Group, this.group_0] : [this.yk1Group, this.group_1];
    // Subtracting the seat group's position turns the key's place into an offset within that
    // group: a key at x 300 and a group at 100 put the card at 200.
    card.position.set(x - seat.x, y - seat.y);
  }
  private breathe(): void {
    tween(this.tipsImg, { loop: true }).to(sized(1.1), 800, ease.quadOut).to(sized(1), 800, ease.quadIn);
  }

  // ── The own laser ──────────────────────────────────────────────────────────

  private onHandFire(): void {
    CONFIG.orginTime = getTimer();
    // The tips image breathes in an endless loop. The first tap ends it, and hasFired keeps
    // showGunBtn from bringing the image back.
    removeTweens(this.tipsImg);
    this.tipsImg.visible = false;
    this.hasFired = true;
    if (um().getCoins() <= 0) {
      popTips('能核不足');
      this.awaitRelief(true);
      // The fifth tap without cores opens the choice view, then the tenth, and so on; the taps
      // between give just the tip and the hint.
      if (++this.misses % HINTS_AFTER === 0) CONFIG.openNengHeChooseView();
      return;
    }
    this.awaitRelief(false);
    // The request goes out from the callback handed to useSkill. No core is deducted here: the
    // count changes when the mediator hears of it from the server.
    this.fireBtn.useSkill(() => this.fire());
    this.riseOne();
  }
  private riseOne(): void {
    // Each shot gets its own label, so quick taps can overlap. It rises for 170 ms, fades for 830
    // and destroys itself after one second in all.
    const label = this.addChild(new BitmapLabel('font20_fnt', '+1'));
    Object.assign(label, { middle: true, eventMode: 'none', x: stage.width / 2, y: this.btnGroup.y });
    label.scale.set(0.5);
    tween(label)
      .to({ y: label.y - 50 }, 170)
      .to({ alpha: 0 }, 830)
      .call(() => label.destroy());
  }
  override awaitRelief(waits: boolean): void {
    // The old loop is removed and the scale reset first, since repeated taps without cores would
    // otherwise pile up tweens on one picture.
    removeTweens(this.hint);
    this.hint.visible = waits;
    this.hint.scale.set(1);
    if (!waits) return;
    tween<Picture>(this.hint, { loop: true }).to(sized(1.08), 600, ease.quadOut).to(sized(1), 300, ease.quadIn);
  }
  private fire(): void {
    NetManager.send(new AppMsg.EmptyReq(), Id.BossFightFireReq);
    _Notification_.send(NotifyEnum.HIDE_YOURTIPS);
  }

  // ── How the fight stands ───────────────────────────────────────────────────

  freshTitleUI(): void {
    const { Type, BossId, Damage } = this.model;
    this.bossGroup.visible = Type === LIVES;
    this.dieGroup.visible = Type === RESTS;
    // Outside a rest the countdown must stop, or its repeater would go on writing the label and
    // asking the server.
    if (Type !== RESTS) {
      clearTimer(this.rest.timer);
      this.timeLab.visible = false;
    }
    if (Type === LIVES) {
      const god = T_Fish_Table.getVoByKey(BossId);
      // A boss id without a table row leaves the former name standing.
      if (god) this.nameLab.text = `Boss·${Language.getText(god.name)}`;
      this.useLab.text = `消耗能核: ${Damage}`;
    } else this.btnGroup.visible = this.tipsImg.visible = false;
    if (Type === RESTS) this.startRest();
  }
  private startRest(): void {
    // Room info can come several times in one rest. Clearing the former timer leaves a single
    // repeater running. With a Cd of 0 the label shows 0 and the first tick, a second later, asks
    // for the room.
    clearTimer(this.rest.timer);
    this.rest = { timer: setRepeater(() => this.countRest(), SECOND), ends: getTimer() + this.model.Cd * SECOND };
    this.writeRest(this.model.Cd);
  }
  private countRest(): void {
    // The seconds come from the clock and not from counting ticks, so late ticks do not add up.
    // With a Cd of 25, a tick after 5010 ms gives ceil(19.99) = 20, and the server is asked again.
    const seconds = Math.max(0, Math.ceil((this.rest.ends - getTimer()) / SECOND));
    this.writeRest(seconds);
    if (!seconds) clearTimer(this.rest.timer);
    if (!seconds || seconds === ASKS_AT) askRoom();
    // Seconds 3, 2 and 1 go on to the swelling below; the sound belongs to 3 alone.
    if (seconds > LAST || !seconds) return;
    if (seconds === LAST) SoundMgr.playSound('bossFightTimeDown');
    this.timeLab.scale.set(3);
    tween(this.timeLab).to(sized(1.5), 400, ease.cubicOut);
  }
  private writeRest(seconds: number): void {
    // A swelling from the second before may still run and would fight with the scale set here.
    removeTweens(this.timeLab);
    this.timeLab.scale.set(1);
    this.timeLab.text = `${seconds}`;
  }

  showGunBtn(): void {
    this.btnGroup.visible = true;
    this.tipsImg.visible = !this.hasFired;
    this.changeGroup.visible = this.timeLab.visible = false;
  }
  /** Between two gods the player may join the other camp. */
  chooseChangeView(): void {
    // The defeat panel goes first; leaveDefeat calls this again once it is hidden.
    if (this.runGroup.visible) return;
    this.btnGroup.visible = this.tipsImg.visible = false;
    // The next god may have come while the result was read.
    const isOver = this.model.Type !== LIVES;
    this.changeGroup.visible = isOver;
    // Without a running rest there is no countdown, so the label stays hidden though the camp may
    // be changed.
    this.timeLab.visible = this.model.Type === RESTS;
    if (!isOver) this.showGunBtn();
  }

  // ── The other camp has won ─────────────────────────────────────────────────

  chooseRunView(): void {
    this.btnGroup.visible = this.tipsImg.visible = this.changeGroup.visible = this.runSureBtn.visible = false;
    this.runGroup.visible = true;
    // The defeat panel opens without waiting for the title's resource, which may arrive later.
    ResUtils.loadDBRes(TITLE, () => this.playTitle());
    SoundMgr.playSound('bossFightFail');
    clearTimer(this.defeat.timer);
    // The panel starts at 30s without its button. The first tick writes 29s and shows the button;
    // the thirtieth reaches 0 and leaves by itself.
    this.defeat = { timer: setRepeater(() => this.countDefeat(), SECOND), seconds: LICKS_WOUNDS };
    this.runSureDown.text = `${LICKS_WOUNDS}s`;
  }
  private playTitle(): void {
    // The resource may finish loading after the player has left the room.
    if (this.destroyed) return;
    this.title ??= this.runEffectGroup.addChild(DBFactory.instance.creatArmature(TITLE, TITLE, TITLE));
    new Act(this.title, 'lose', 'lose_idle');
  }
  private countDefeat(): void {
    this.runSureDown.text = `${--this.defeat.seconds}s`;
    this.runSureBtn.visible = true;
    if (this.defeat.seconds <= 0) this.leaveDefeat();
  }
  private leaveDefeat(): void {
    clearTimer(this.defeat.timer);
    // This must come before chooseChangeView, which returns at once while runGroup is visible.
    this.runGroup.visible = false;
    this.chooseChangeView();
  }

  override destory(): void {
    // Repeaters and looped tweens do not end with the HUD and would go on touching its labels.
    clearTimer(this.rest.timer);
    clearTimer(this.defeat.timer);
    for (const part of [this.timeLab, this.tipsImg, this.hint]) removeTweens(part);
    DBFactory.instance.destory(this.title);
    this.fireBtn.destroy();
    this.summon.destroy();
    super.destory();
  }
}
