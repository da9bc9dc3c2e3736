/*
 * Lets the player switch gun rates and leads them from one gun to the next. Notifications from the
 * client and messages from the server both arrive here. A chosen rate is set on the roomer and the
 * desk first and then sent. `checkGunUpdate` compares the held items with the cost of the next
 * gun, refreshes the hints and, after a shot, either asks for the unlock or puts the old gun back.
 * `updateOrForgeBack` applies the answer: it stores the new gun ids, shows the gun at its seat,
 * plays the rise, and then runs the same check again for the gun after that.
 */
import { ChangeGunState, GunUpdateType, UpdateOrForgeType } from '../../../config/enums/items';
import { T_Gun_Table, T_GunLvUp_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { flyCoinsTOTOTO } from '../../../core/effects/coinFlights';
import { GunRise } from '../../../core/effects/GunRise';
import { HDModel } from '../../../core/model/HDModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import * as ProtobufUtil from '../../../core/net/ProtobufUtil';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { checkOpenPop } from '../../../core/session/promotions';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { Language } from '../../../core/text/Language';
import { openUserLvup } from '../../../core/ui/gains';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import * as UIUtil from '../../../core/ui/UIUtil';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getPosByFlip } from '../../actors/seats';
import { placeOf } from '../../shows/ShowRoom';
import { middle, Rank } from '../../shows/Spotlight';
import { Duty } from './Duty';
import { winningsOf } from './winnings';

/**
 * Text id of the tip shown when a shot can't unlock the gun because its cost lists more than one
 * item.
 */
const FORGE_IN_HALL = 71;
/** What a refused forge reads, by its state. */
const REFUSALS: Readonly<Partial<Record<UpdateOrForgeType, number>>> = {
  [UpdateOrForgeType.TYPE_MAX]: 25,
  [UpdateOrForgeType.TYPE_NOENOUGH]: 26,
  [UpdateOrForgeType.TYPE_NULL]: 27,
};
/**
 * While `getXgLbBoughtByIds` gives a falsy result for these ids, an own answer with a high enough
 * gun id opens the sign-in.
 */
const FIRST_PACKS = [304, 305, 306];
/**
 * Both bounds are inclusive: gun 10 can already open the sign-in, and gun 18 already sends the
 * refresh in `ownGunRises`.
 */
const SIGN_IN_FROM = 10;
const SIGN_IN_AGAIN = 18;
/**
 * The same number is passed whatever was won; the amount decides whether there is a flight.
 */
const REWARD_COINS = 8;

/** The own rate, and the way to the next gun. */
export class GunRates extends Duty {
  /**
   * The layer is handed over as a function, so it is read from the room at the moment of the call
   * and not when this object is built.
   */
  private readonly rise = new GunRise(
    () => this.room.getEffectLayer(),
    (show) => middle.take(show),
  );

  override listen(): void {
    this.on(NotifyEnum.RESET_RATE, (gunId: number) => this.resetGunRate(gunId));
    this.on(NotifyEnum.FISHING_UNLOCK_STATUS, () => this.fishingUnlockStatus());
    // `ItemResults` sends this without a value after spending forge stones. `fired` is then false,
    // and the check refreshes the display without requesting an unlock or changing the gun.
    this.on(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED, (fired) => this.checkGunUpdate(fired ?? false));
    this.on(NotifyEnum.OPEN_NEXT_ROOM, () => this.hud.gunUnlock.openNextTipsView());
    this.on(NotifyEnum.OPEN_FORGE_VIEW, () => this.hud.gunUnlock.openForgeView());
  }
  override start(): void {
    this.hear(Id.UpgradeOrForgeRes, (answer) => this.desk.updateOrForgeBack(answer));
    this.hear(Id.LevelUp, (news) => this.levelUp(news));
  }
  override end(): void {
    this.rise.clear();
  }

  // ── The own rate ───────────────────────────────────────────────────────────

  private resetGunRate(wanted: number): void {
    const me = this.room.getMyRoomer();
    // Matches refuse the switch before the sound, the view or any state is touched.
    if (CONFIG.isMatch(this.room.getRoomId())) {
      popTips('比赛中不能切换炮倍率');
      return;
    }
    if (!me) return;
    SoundMgr.playSound('jgy_change');
    // -1 asks for the gun the player has now.
    const gunId = wanted === -1 ? um().getCurGunID() : wanted;
    this.hud.guns.hideGunRateView();
    // The mode matters just for guns above the highest unlocked one. With a maximum of 12,
    // choosing 13 while locked shows the tip and stops, while choosing 12 goes through in the same
    // mode.
    const mode = gunId > um().getMaxGunID() ? modeOf(me) : undefined;
    if (mode) {
      popTips(`${mode}状态中，不能切换未解锁炮台`);
      return;
    }
    // The rate is set here at once, without waiting for an answer to the request below.
    me.setGunRate(gunId);
    this.desk.setRoomGunRate(me.getRoomPos(), gunId);
    NetManager.send(new AppMsg.ChangeGunReq({ type: ChangeGunState.CHANGE_RATE, changeValue: gunId }), Id.ChangeGunReq);
    if (me.getBankrupt()) this.fishingUnlockStatus();
  }
  private fishingUnlockStatus(): void {
    NetManager.send(new AppMsg.FishingUnlockStatus({ type: 1 }), Id.FishingUnlockStatus);
  }

  // ── The next gun ───────────────────────────────────────────────────────────

  /** Shows how far the next gun is; a shot with a rate that isn't unlocked unlocks it, or falls back. */
  checkGunUpdate(fired = false): void {
    const { gunUnlock, topButtons } = this.hud;
    // Boss rooms leave before the closing notification, and so does the case of the highest gun
    // below.
    if (CONFIG.isBossRoom(this.room.getRoomId())) return;
    if (gunUnlock.checkMaxGun()) {
      gunUnlock.clearEFLotteryHint();
      gunUnlock.setHideUnlock();
      gunUnlock.setNextBmp();
      topButtons.checkNextRoomJoin();
      return;
    }
    const gun = T_Gun_Table.getVoByKey(um().getCurGunID());
    if (gun) {
      // The cost is a comma-separated list of `item_count` pairs. "5_20" gives item 5 and 20
      // needed; "5_20,6_3" has two pairs, so `inHall` is true and the counts shown still come from
      // the first pair.
      const costs = `${gun.upgradeOrForgeCost}`.split(',');
      const [itemId, needed] = costs[0].split('_').map(Number);
      const held = CONFIG.getPropNum(itemId);
      const inHall = costs.length > 1;
      this.room.seats.setGunUpdateContains(gun.id, held, needed);
      if (inHall) {
        if (fired) this.fallBack(gun.id, gun.bulletNum, Language.getText(FORGE_IN_HALL));
      } else if (held >= needed) {
        // Holding exactly the needed amount is enough: 20 held of 20 sends the request, 19 falls
        // back.
        if (fired) ProtobufUtil.sendUpForge(needed, 0);
        if (this.hud.unlockBtn.visible) gunUnlock.openGunUpdateGroupByEnough();
      } else {
        if (fired) this.fallBack(gun.id, gun.bulletNum);
        if (this.hud.unlockBtn.visible) gunUnlock.openGunUpdateGroupByNoEnough();
      }
      topButtons.checkNextRoomJoin();
    }
    // Also sent when the table has no row for the current gun.
    _Notification_.send(NotifyEnum.BTN_SHOW_UPDATE);
  }
  /**
   * Undoes a shot with a rate that isn't unlocked: the seat gets the bullet number of the current
   * gun, and the roomer its id. Without `why` this happens silently.
   */
  private fallBack(gunId: number, bulletNum: number, why?: string): void {
    const me = this.room.getMyRoomer();
    if (!me) return;
    this.room.seats.setRoomerGunRate(me.getRoomPos(), bulletNum, me.getIsClone());
    me.setGunRate(gunId);
    if (why) popTips(why);
  }

  /**
   * Answers about other seats come through here too. The own player's data and the gun at the seat
   * are updated separately, so the new ids are stored even if no roomer is found.
   */
  updateOrForgeBack(answer: AppMsg.UpgradeOrForgeRes): void {
    const { userId, state, type, afterGunId } = answer;
    const isOwn = isMe(userId);
    const roomer = this.roomerOf(userId);
    if (isOwn) {
      UIUtil.closeLoading();
      ProtobufUtil.upForgeBack(answer);
      _Notification_.send(NotifyEnum.ASYNC_UPDATE_GUN, answer);
      if (afterGunId >= SIGN_IN_FROM && !um().getXgLbBoughtByIds(FIRST_PACKS)) this.openSignIn();
    }
    if (state === UpdateOrForgeType.TYPE_SUC) {
      if (isOwn) this.ownGunRises(afterGunId);
      if (roomer) this.showNewGun(roomer, isOwn, afterGunId);
      if (isOwn && roomer && type === GunUpdateType.UNLOCK) this.unlocked(roomer, answer);
    } else if (isOwn) {
      // A state without an entry in the table shows no tip.
      const text = REFUSALS[state as UpdateOrForgeType];
      if (text) popTips(Language.getText(text));
    }
    // Must come after `ownGunRises`, because the check reads the current gun id. `fired` stays
    // false, so an answer can't trigger another request.
    if (isOwn) this.checkGunUpdate();
  }
  private openSignIn(): void {
    Director.getModelByKey(HDModel).setJXHLSkin(1);
    _Notification_.send(NotifyEnum.REFRESH_JXHL);
  }
  private ownGunRises(gunId: number): void {
    um().setCurGunID(gunId);
    um().setMaxGunID(gunId);
    this.hud.gunUnlock.checkGunUpLvTips();
    if (gunId >= SIGN_IN_AGAIN) _Notification_.send(NotifyEnum.REFRESH_JXHL);
  }
  private showNewGun(roomer: Roomer, isOwn: boolean, gunId: number): void {
    const gun = T_Gun_Table.getVoByKey(gunId);
    if (!gun) return;
    roomer.setGunRate(gunId);
    roomer.setMaxGunID(gunId);
    this.room.seats.setRoomerGunRate(roomer.getRoomPos(), gun.bulletNum);
    if (isOwn && gunId < CONFIG.baseGunRate) this.room.seats.playGunLvEffect(roomer.getRoomPos());
  }
  /** The gun rises, its reward flies to the seat, and then the milestone opens what it brings. */
  private unlocked(roomer: Roomer, { afterGunId, itemProto }: AppMsg.UpgradeOrForgeRes): void {
    const { hud, room } = this;
    const userId = roomer.getUserId();
    const won = itemProto ? [{ itemId: itemProto.itemId, count: Number(itemProto.count) }] : [];
    const { pay, coins } = winningsOf(userId, won);
    const seat = placeOf(room, roomer);
    this.rise.play({
      gunId: afterGunId,
      skinId: roomer.getCurSkinId(),
      // Coins start where the gun has risen and fly to the seat; with no coins won there is no
      // flight.
      risen: (x, y) => {
        if (coins > 0) flyCoinsTOTOTO(pay, REWARD_COINS, room.getEffectLayer(), [seat.x, seat.y(50)], userId, [x, y]);
      },
      over: () => this.passMilestone(afterGunId),
    });
    // This and the unlocking of the gun below don't wait for the rise to finish.
    _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId, isTween: true });
    hud.guns.getGunTempByPos(getPosByFlip(roomer.getRoomPos(), room.getIsFlip()))?.setLocked(false);
  }
  private passMilestone(gunId: number): void {
    const { gunUnlock } = this.hud;
    const milestone = T_GunLvUp_Table.getVoByGunId(gunId);
    // The first match wins: a gun that opens a room shows the next-room tips even if it has a
    // milestone row as well.
    if (CONFIG.unlockRoomGunIds.includes(gunId)) middle.turn(Rank.LEVEL)(() => gunUnlock.openNextTipsView());
    else if (milestone) gunUnlock.openUnLockView(milestone);
    else checkOpenPop();
  }

  private levelUp({ userId, newLevel }: AppMsg.LevelUp): void {
    const roomer = this.roomerOf(userId);
    roomer?.setLv(newLevel);
    // Other players just get their new level on the roomer; the celebration and sound are for the
    // own one.
    if (!isMe(userId) || !roomer) return;
    const { x, y } = this.hud.getGunPointByPos(roomer.getRoomPos(), this.room.getIsFlip());
    // The celebration waits for its turn in the middle, and `celebrate` may return nothing to hold
    // that place.
    openUserLvup(newLevel, [x, y], (celebrate) => {
      middle.turn(Rank.LEVEL)(() => {
        const show = celebrate();
        if (show) middle.take(show);
      });
    });
    um().setLevel(newLevel);
    SoundMgr.playSound('levelup');
  }
}
/**
 * With several modes on, the first match names the tip: a cloned and locked roomer reads as
 * cloned.
 */
const modeOf = (me: Roomer): string | undefined => {
  if (me.getIsClone()) return '分身';
  if (me.getIsRage()) return '狂暴';
  return me.getIsLock() ? '锁定' : undefined;
};
