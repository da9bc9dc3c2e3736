/*
 * Handles one button for the bonus cards, from choosing to using to ending. A tap sends a request
 * through ask, and the running state begins when playEF is called. It ends in stopEF, which the 30
 * second shade reaches after sending 0. The chosen card is kept in CONFIG.gunAddSkillid, so this
 * button and the chooser read the same value. While a card runs, changeSkillid refuses another
 * one.
 */
import { ChangeGunState } from '../../../config/enums/items';
import { DBCache } from '../../../core/armature/DBCache';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { RoomModel } from '../../../core/model/RoomModel';
import { SkillMask } from '../../../core/motion/SkillMask';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_, EventCenter } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { oopenCheckBoxConfirm } from '../../../core/ui/dialogs';
import { myId } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import * as UIUtil from '../../../core/ui/UIUtil';
import type { Armature } from '../../../engine/armature/Armature';
import { getTimer } from '../../../engine/clock';
import { skinned } from '../../../engine/skin';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../../proto';
import { SanDanBtnSkin } from './skillSkins';

/** One flares up as another card is chosen, the other burns while one works. */
const [FLARE, FIRE] = ['zq_fun_qhpb', 'zq_fun_lxsy'];
const LONG = 800;
const WORKS = 30_000;
const MOST = 999;
export const heldCards = (cardId: number): string => {
  // 999 is shown as it is, 1000 as "999+".
  const count = CONFIG.getPropNum(cardId);
  return count > MOST ? `${MOST}+` : `${count}`;
};
/** A room may hold a great gun back: what counts is what he fires there. */
export const strongEnough = (): boolean =>
  (Director.getModelByKey(RoomModel).getRoomerById(myId())?.getCurGunRate() ?? 0) >= CONFIG.gunAddLimit;

/** A card that raises what shots cost and win: a tap uses it or ends it, a long press chooses another. */
export class SanDanBtn extends skinned(SanDanBtnSkin) {
  private readonly shade = new SkillMask(this.gpMask, 35);
  private flare?: Armature;
  private fire?: Armature;
  /**
   * Set by playEF and cleared by stopEF; it decides whether a tap uses or cancels and whether the
   * fire burns.
   */
  private using = false;
  private pressed = 0;
  private timer = -1;

  constructor() {
    super();
    this.pivot.set(40, 40);
    this.hitbmp.eventMode = 'static';
    this.hitbmp.on('pointerdown', this.press, this);
    for (const end of ['pointerup', 'pointerupoutside'] as const) this.hitbmp.on(end, this.release, this);
    // The phone has taken the finger away: nobody has asked for a card.
    this.hitbmp.on('pointercancel', () => clearTimer(this.timer));
    this.bring(FIRE, (fire) => {
      this.fire = fire;
      // A card may already be running when the fire has loaded, so its state is applied on
      // arrival.
      this.light();
    });
    this.bring(FLARE, (flare) => {
      this.flare = flare;
    });
    // Starts with the last card in the list that is held: of three kinds with only the first two
    // held, the second. If none is held, the first kind stands there with a count of 0.
    this.changeSkillid(CONFIG.propItems.findLast((id) => CONFIG.getPropNum(id) > 0) ?? CONFIG.propItems[0]);
    // For who comes back, a card that still runs is counted down once more until the totals are there.
    EventCenter.addMsg(CenterEvent.UPDATE_ALLHB, this.freshProp, this);
  }

  private bring(key: string, take: (light: Armature) => void): void {
    DBCache.Inst().bring(
      key,
      () => !this.destroyed,
      (light) => {
        this.addChild(light);
        light.eventMode = 'none';
        light.position.set(40, 40);
        light.scale.set(1.2);
        take(light);
      },
    );
  }
  private light(): void {
    if (!this.fire) return;
    this.fire.visible = this.using;
    if (this.using) this.fire.play('loop', 0);
    else this.fire.stop();
  }
  changeSkillid(cardId: number): void {
    if (this.using) {
      popTips('加成卡使用中，停止使用后可切换');
      return;
    }
    // Stored before freshProp, which takes the card to count from CONFIG. An id of 0 means none is
    // chosen and clears the icon.
    CONFIG.gunAddSkillid = cardId;
    this.propIcon.key = cardId ? `goodsicon_${cardId}_png` : '';
    this.freshProp();
    // Does nothing until the flare has loaded, so the choice made in the constructor may pass
    // without it.
    this.flare?.play('bao', 1);
  }
  freshProp(): void {
    this.sanDanInfoLab.text = heldCards(CONFIG.gunAddSkillid);
  }

  /** The server has taken one: who comes back to his seat may have chosen another since. */
  playEF(cardId = CONFIG.gunAddSkillid): void {
    // A repeated call while a card runs must not take another one from the bag or restart the
    // shade.
    if (this.using) return;
    // Has to come before the using flag is set, because changeSkillid refuses while a card runs.
    if (cardId !== CONFIG.gunAddSkillid) this.changeSkillid(cardId);
    this.using = true;
    // Takes the card from the local bag, so the label below already shows one less.
    if (CONFIG.getPropNum(cardId) > 0) um().removeItem(cardId, 1);
    this.freshProp();
    this.light();
    this.shade.start(WORKS, () => {
      this.ask(0);
      this.stopEF();
    });
  }
  /**
   * Ends the running state on this side and sends no request; callers that need the server to know
   * call ask(0) themselves.
   */
  stopEF(): void {
    this.using = false;
    this.shade.stop();
    this.light();
    // As long as bonus cards are left, the button stays as it is. With none left, the others are
    // told to check again and the chooser is closed.
    if (CONFIG.gunAddPropCount() > 0) return;
    _Notification_.send(NotifyEnum.CHECK_SANDAN_STATUS);
    _Notification_.send(NotifyEnum.OPEN_SANDAN, false);
  }
  override destroy(): void {
    // Without this, a later change of the bag would write to a label that has been destroyed.
    EventCenter.removeMsg(CenterEvent.UPDATE_ALLHB, this.freshProp, this);
    clearTimer(this.timer);
    this.shade.stop();
    // Both lights are children of the button, so they go back to the cache before the children are
    // destroyed.
    DBCache.Inst().revert(this.flare);
    DBCache.Inst().revert(this.fire);
    super.destroy({ children: true });
  }

  private press(): void {
    clearTimer(this.timer);
    this.pressed = getTimer();
    this.timer = setTimer(() => _Notification_.send(NotifyEnum.OPEN_SANDAN, true), LONG);
  }
  private release(): void {
    clearTimer(this.timer);
    // After 800 ms the timer has opened the chooser, and lifting the finger must not use a card as
    // well.
    if (getTimer() - this.pressed >= LONG) return;
    // Ending a running card comes first, so it works even with no cards left or with a gun that is
    // now too weak.
    if (this.using) this.cancel();
    else if (CONFIG.getPropNum(CONFIG.gunAddSkillid) <= 0) {
      popTips('当前炮倍加成卡数量不足，请前往捕猎榜获取');
    } else if (!strongEnough()) popTips(`需达到${CONFIG.expandGunRate(CONFIG.gunAddLimit)}倍炮才可使用`);
    else this.ask(CONFIG.gunAddSkillid);
  }
  private cancel(): void {
    const history = Director.getModelByKey(HistoryModel);
    // Once the box has been ticked, cancelling skips the question.
    if (history.getSanDan()) {
      this.ask(0);
      return;
    }
    const text = [{ text: '是否取消使用' }, { text: ' 炮倍加成卡 ', color: 0xf3b608 }, { text: ',取消后道具不返还.' }];
    oopenCheckBoxConfirm(text, (ticked) => {
      if (ticked) history.setSanDian(true);
      this.ask(0);
    });
  }
  /**
   * A card id asks to use that card, 0 asks to end the one that runs.
   */
  private ask(changeValue: number): void {
    UIUtil.startLoading();
    const type = ChangeGunState.CHANGE_SANDAN;
    NetManager.send(new AppMsg.ChangeGunReq({ type, changeValue }), MsgActionDefine.ChangeGunReq);
  }
}
