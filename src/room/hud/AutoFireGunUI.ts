/*
 * Turns a tap into a request for automatic fire and counts down the free time while it runs. With
 * a valid card, or when fire is already on, the tap goes to the room; otherwise free time is first
 * claimed from the server. The server's answer arrives in tried, which starts the countdown, and
 * the room's in autoStatus, which sets the look of the button and ends the countdown.
 * CONFIG.autoCD holds the free seconds left, and zero or less counts as used up.
 */
import { CONFIG } from '../../core/CONFIG';
import { WorldBoss1Model } from '../../core/model/WorldBoss1Model';
import { NotifyEnum } from '../../core/NotifyEnum';
import { MessageDispatcher } from '../../core/net/MessageDispatcher';
import { NetManager } from '../../core/net/NetManager';
import * as ProtobufUtil from '../../core/net/ProtobufUtil';
import { _Notification_ } from '../../core/notify';
import { ResUtils } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import { checkUserGunId } from '../../core/session/guns';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { DateUtils } from '../../core/util/DateUtils';
import { TimeUtil } from '../../core/util/TimeUtil';
import { Clip } from '../../engine/clip';
import { clearTimer, setRepeater, setTimer } from '../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { AutoFireGunSkin } from './gunSkins';
import { widen } from './places';

const BADGE_STAYS = 10_000;
const SECOND = 1000;
/** From this gun on the month card is offered. */
const OFFER_FROM_GUN = 24;
const GLOW = 'ef_kuang';

const tellRoom = (fires: boolean): void => _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, fires);

/** Switches auto fire: a card allows it for days, and everybody may try it for some minutes a day. */
export class AutoFireGunUI extends AutoFireGunSkin {
  private fires = false;
  private badge = -1;
  private trial = -1;
  private glow?: Clip;
  private readonly button = new UIWrap(this);

  constructor(showsTrial = true) {
    super();
    widen(this);
    this.button.onClick = () => this.press();
    this.countDownLab.visible = false;
    this.freeBmp.visible = false;
    // False only skips this first look at what is left; a press with a valid card still calls
    // freshLastTime.
    if (showsTrial) this.freshLastTime();
    this.changeAutoBg();
    MessageDispatcher.unregister(Id.FreeAutoShootRes);
    MessageDispatcher.register(Id.FreeAutoShootRes, (answer: AppMsg.FreeAutoShootRes) => this.tried(answer));
  }

  /** What is left: days of the card, or the badge of the free trial. */
  freshLastTime(): void {
    // Clears the timer of an earlier call too, which would otherwise take the new badge away
    // before its ten seconds are over.
    this.hideBadge();
    const paid = CONFIG.getAutoTime();
    this.countDownLab.text = paid > 0 ? TimeUtil.sceondsMonthCard2(paid) : '';
    if (paid > 0 || CONFIG.autoCD <= 0) return;
    this.freeBmp.visible = true;
    this.badge = setTimer(() => this.hideBadge(), BADGE_STAYS);
  }
  /** The room tells whether the gun fires by itself. */
  autoStatus(on: boolean): void {
    this.fires = on;
    this.changeAutoBg();
    this.cannelAutoBmp.visible = on;
    this.countDownLab.visible = on;
    if (on) this.shine();
    else {
      // Also when a skill has taken over: free time is only spent while the gun fires by itself.
      this.stopTimer();
      this.glow?.stop();
    }
    // There is no glow until auto fire has been on for the first time.
    if (this.glow) this.glow.visible = on;
  }
  changeAutoBg(): void {
    const special = CONFIG.isSpecialNormal(um().getRoomType());
    this.autoBmp.visible = !this.fires && !special;
    this.autoBmpSpecial.visible = !this.fires && special;
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.hideBadge();
    this.stopTimer();
    MessageDispatcher.unregister(Id.FreeAutoShootRes);
    this.button.destroy();
    super.destroy({ children: true });
  }

  private press(): void {
    CONFIG.checkHideFirstEnterRoom();
    this.hideBadge();
    if (this.fires) {
      this.countDownLab.text = '';
      // The flag stays as it is here; autoStatus changes it when the room responds.
      tellRoom(false);
    } else if (CONFIG.getAutoTime() > 0) {
      this.freshLastTime();
      tellRoom(true);
    } else if (CONFIG.autoCD > 0) {
      const request = ProtobufUtil.getFreeAutoShoot();
      request.isStart = 1;
      NetManager.send(request, Id.FreeAutoShootReq);
    } else if (checkUserGunId(OFFER_FROM_GUN)) this.offerCard();
    else popTips('试用时间已用尽！');
  }
  private tried({ state }: AppMsg.FreeAutoShootRes): void {
    if (state !== 1) {
      // With zero here the next press without a card no longer asks the server but goes on to the
      // offer or the tip.
      CONFIG.autoCD = 0;
      this.countDownLab.text = '';
      this.offerCard();
      return;
    }
    tellRoom(true);
    this.countDownLab.text = DateUtils.format5(CONFIG.autoCD);
    // A second answer must not leave two repeaters running, which would spend the free time twice
    // as fast.
    this.stopTimer();
    this.trial = setRepeater(() => this.countDown(), SECOND);
    // From here on a press means stop.
    this.fires = true;
  }
  private countDown(): void {
    // No free second is spent while the model reports a rest for this room type.
    if (Director.getModelByKey(WorldBoss1Model).restsIn(um().getRoomType())) return;
    // Starting from 2, the ticks show 1 and 0, and the third reaches -1 and tells the room to
    // stop. The repeater itself ends in autoStatus(false).
    CONFIG.autoCD--;
    if (CONFIG.autoCD >= 0) {
      this.countDownLab.text = DateUtils.format5(CONFIG.autoCD);
      return;
    }
    tellRoom(false);
  }
  private stopTimer(): void {
    clearTimer(this.trial);
    this.trial = -1;
  }
  private offerCard(): void {
    CONFIG.openMonthGift();
    popTips('今日试用时间已用完！');
  }
  private hideBadge(): void {
    clearTimer(this.badge);
    this.badge = -1;
    this.freeBmp.visible = false;
  }
  private shine(): void {
    if (!this.glow) {
      const glow = (this.glow = this.mcGroup.addChild(new Clip()));
      glow.position.set(-15, -15);
      // The clip can be destroyed before its art has loaded, and must not be filled then.
      ResUtils.loadRes(GLOW, () => glow.destroyed || glow.fill(GLOW));
    }
    this.glow.play('play');
  }
}
