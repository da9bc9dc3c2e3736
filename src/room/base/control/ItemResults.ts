/*
 * Carries out what the server says about used props and skills. `useItemBack` sorts the answers:
 * one special card is passed on, an unfreezing goes to the pond, a refusal becomes a tip, and a
 * success reaches `used`. There the price is taken first, then the mode, freeze or call takes
 * effect, and finally a returned item flies back. Effects on the seat and the pond are shown for
 * other players too, while prices, banners and button changes concern the own player.
 */
import { PropEnum } from '../../../config/enums/items';
import { UseItemFail as Fail } from '../../../config/enums/pond';
import { T_Fish_Table } from '../../../config/fish';
import { T_Item_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import { OnHookModel } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { setSkillBuff } from '../../../core/session/seats';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { stage } from '../../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getPosByFlip } from '../../actors/seats';
import { playCallTip, playSkillBanner } from '../../shows/banners/banners';
import { placeOf } from '../../shows/ShowRoom';
import { backPropItem } from '../../shows/wins/payout';
import { Duty } from './Duty';

const { LOCK, FROZEN, CALABASH, RAGE, CLONE, FREE_RAGE, FREE_CLONE, CALL, BCALL, FORGE_STONE } = PropEnum;
/**
 * Answers for this item are forwarded whole, whatever their state, and skip the refusal and price
 * steps below.
 */
const SUPER_CALL = 60081;
/** What can be paid with forge stones when there is no card. */
const FOR_STONES: ReadonlySet<number> = new Set([FROZEN, LOCK, CALABASH, RAGE, CLONE]);
/** Cards whose button on the bar they fly back to. */
const ON_THE_BAR: ReadonlySet<number> = new Set([CALL, FROZEN, LOCK, RAGE, FREE_RAGE, CLONE, FREE_CLONE]);

/**
 * A state that isn't listed gives no tip, though the button is still stopped.
 */
const REFUSALS: Readonly<Partial<Record<Fail, string>>> = {
  [Fail.USE_ITEM_NO_ITEM_NO_MONEY]: '道具不足',
  [Fail.USE_ITEM_NO_VIP_LEVEL]: 'VIP等级不足！',
  [Fail.USE_ITEM_LOCK_CONFLICT]: '处于狂暴或分身状态下不能使用锁定！',
  [Fail.USE_ITEM_BEFORE_TIDE]: '鱼潮来临前不能使用~',
  [Fail.USE_ITEM_SCORE_TOO_SMALL_USE_TOKEN]: '没有免费技能，解锁30倍炮才能消耗海洋之心使用',
  [Fail.USE_ITEM_ALIVE_FISHES_TOO_MUCH]: '亲，鱼儿们已经挤不下了，请稍后使用葫芦！',
  [Fail.USE_ITEM_CALL_MAX_TIME]: '召唤卡今日购买次数已达上限',
  [Fail.NO_USE_ITEM_CALL]: '当前房间存在Boss，请稍后使用',
  [Fail.NO_ENERGY]: '能量不足',
  [Fail.CD_ING]: '冷却未完成',
  [Fail.WAVE_ING]: '鱼潮中不能使用~',
};

/** Whether a card's mode is on: who comes back into the room hears of it once more. */
const runs = (roomer: Roomer, card: number): boolean =>
  (card === LOCK && roomer.getIsLock()) ||
  ((card === RAGE || card === FREE_RAGE) && roomer.getIsRage()) ||
  ((card === CLONE || card === FREE_CLONE) && roomer.getIsClone());

/** What a used prop does to its seat and to the pond. */
export class ItemResults extends Duty {
  override start(): void {
    this.hear(Id.UseItemRes, (answer) => this.useItemBack(answer));
    this.hear(Id.SkillBuff, (skills) => this.skillBuff(skills));
    // The own pause isn't taken from this message.
    this.hear(Id.PauseSkill, ({ userid, status }) => {
      if (!isMe(userid)) this.roomerOf(userid)?.setSuperPauseIng(status === 1);
    });
  }

  /**
   * The buff is stored first, so the three getters below read the new values. If one of them is
   * off, the super laser of that seat ends.
   */
  private skillBuff(skills: AppMsg.SkillBuff): void {
    const roomer = setSkillBuff(skills.userid, skills);
    if (!roomer) return;
    if (!(roomer.getSuperLaserSkill() && roomer.getRageDianJi() && roomer.getSuperDianJi())) {
      this.room.beams.endSuperLaser(roomer);
    }
    if (isMe(skills.userid)) _Notification_.send(NotifyEnum.CHANGE_SKILL_SKIN, roomer);
  }

  private useItemBack(answer: AppMsg.UseItemRes): void {
    const { itemId, state, userId, frozenFishIds } = answer;
    if (itemId === SUPER_CALL) _Notification_.send(NotifyEnum.BAG_USE_ITEM, answer);
    else if (itemId === FROZEN && state === Fail.UN_FROZEN) this.room.arrivals.unfrozen(frozenFishIds);
    else if (state !== 1) this.refused(itemId, state);
    else {
      const roomer = this.roomerOf(userId);
      if (roomer) this.used(roomer, answer);
    }
  }
  private refused(itemId: number, state: Fail): void {
    const button = this.desk.props.buttonOf(itemId);
    // During automatic play or continued use, a cooldown refusal is expected to recur, so its tip
    // is left out. Other refusals still show theirs.
    const again = Director.getModelByKey(OnHookModel).getUseing() || button?.continueUse();
    const text = state === Fail.CD_ING && again ? undefined : REFUSALS[state];
    if (text) popTips(text);
    button?.stopBtnTick();
  }

  private used(roomer: Roomer, answer: AppMsg.UseItemRes): void {
    const { itemId, addFish, backItem } = answer;
    const isOwn = isMe(roomer.getUserId());
    // The price has to come before `startMode`, which sets the very flags that `runs` reads; in
    // the other order the mode would count as already running and cost nothing. An answer repeated
    // for a running mode is therefore not charged twice. Freezing and calls have no such flag and
    // go to `takePrice` each time.
    if (isOwn && !runs(roomer, itemId)) this.takePrice(roomer, itemId);
    if (itemId === LOCK || itemId === RAGE || itemId === FREE_RAGE || itemId === CLONE || itemId === FREE_CLONE) {
      this.startMode(roomer, isOwn, itemId, answer.value);
    } else if (itemId === FROZEN) this.freeze(isOwn, answer.frozenFishIds);
    else if ((itemId === BCALL || itemId === CALL) && addFish) this.call(roomer, isOwn, itemId, addFish);
    if (isOwn && backItem) this.giveBack(roomer, backItem);
  }
  /** Without a card its price is taken. */
  private takePrice(roomer: Roomer, itemId: number): void {
    // Skills listed on the roomer's `getDjsObj` are used up first; then neither stones nor gems
    // are touched.
    const given = roomer.getDjsObj()?.skills;
    if (given && itemId in given) {
      given[itemId]--;
      return;
    }
    // With a card in hand there is nothing to pay, and the card count isn't lowered here.
    if (CONFIG.getPropNum(itemId) > 0) return;
    const player = um();
    // An item without a row or without a worth costs nothing.
    const price = T_Item_Table.getVoByKey(itemId)?.worth ?? 0;
    if (!price) return;
    // Stones and gems are deducted just when they cover the whole price. With a worth of 30, 50
    // stones become 20, while 25 stones stay 25.
    if (!FOR_STONES.has(itemId)) {
      if (player.getMoney() >= price) player.reduceGems(price);
    } else if (CONFIG.getPropNum(FORGE_STONE) >= price) {
      player.removeItem(FORGE_STONE, price);
      // Sent without a value, so `GunRates` recounts the progress to the next gun without treating
      // it as a shot.
      _Notification_.send(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED);
      _Notification_.send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId: player.getUserId() });
    }
  }

  private startMode(roomer: Roomer, isOwn: boolean, itemId: number, value: number): void {
    const { room, hud } = this;
    const { locks } = room;
    const { targets } = this.desk;
    const seat = roomer.getRoomPos();
    // Read before a flag changes, so it describes the seat as it was before this mode.
    const autoLock = locks.checkAutoLock(roomer);
    // The same two skill displays are switched back by `LockTargets` once the last of the own
    // modes has ended.
    if (isOwn) {
      this.desk.props.buttonOf(itemId)?.grant();
      hud.skills.fireRainStaus(true);
      hud.skills.gbFireRainStaus(true);
      _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, false);
    }
    if (itemId === LOCK) {
      roomer.setIsLock(true);
      locks.setLockedEffect(true, seat);
      if (isOwn) this.announce('lock', () => locks.setLocked(true));
      targets.setLockedObj(roomer, isOwn, autoLock);
    } else if (itemId === RAGE || itemId === FREE_RAGE) {
      roomer.setIsRage(true, value);
      roomer.setSuperPauseIng(false);
      locks.setRageEffect(true, seat);
      if (isOwn) this.announce('rage', () => locks.setRage(true, value));
      // A running lock or clone has already chosen its targets; choosing again with the default of
      // one gun would disturb them.
      if (!roomer.getIsLock() && !roomer.getIsClone()) targets.setLockedObj(roomer, isOwn, autoLock);
    } else {
      // The old lock is dropped before the clone starts, and `getGunNum` is read after the clone
      // flag is set. `setLockedObj` then gives each of those guns its own entry.
      locks.deleteLockedObj(seat, true);
      roomer.setIsClone(true);
      locks.setCloneEffect(true, seat);
      if (isOwn) this.announce('clone', () => locks.setClone(true));
      else hud.guns.setGunState(getPosByFlip(seat, room.getIsFlip()), true, roomer);
      targets.setLockedObj(roomer, isOwn, autoLock, roomer.getGunNum());
    }
  }
  /**
   * The mode is switched on before its banner plays.
   */
  private announce(banner: string, begin: () => void): void {
    begin();
    playSkillBanner(this.room, banner);
  }
  private freeze(isOwn: boolean, fish: readonly AppMsg.IdOneInt32[]): void {
    this.room.arrivals.frozen(fish);
    SoundMgr.playSound('ice');
    // The pond freezes and the sound plays for any player's card; the banner and the button are
    // for the own one.
    if (!isOwn) return;
    playSkillBanner(this.room, 'froze');
    this.desk.props.buttonOf(FROZEN)?.grant();
  }
  private call(roomer: Roomer, isOwn: boolean, itemId: number, fish: AppMsg.AddFish): void {
    if (isOwn) this.hud.horns.hideHaojiaoView();
    // Ordinary call cards and boss fish hand the fish to the call tip and end here. Other fish go
    // straight to the pond, including one without a row in the fish table.
    if (itemId === CALL || T_Fish_Table.getVoByKey(fish.fishId)?.isBoss === 1) {
      playCallTip(this.room, roomer, itemId, fish);
      return;
    }
    this.room.arrivals.useCalabash(roomer.getRoomPos(), fish);
    if (isOwn) SoundMgr.playSound('godlamp_begin');
  }
  private giveBack(roomer: Roomer, item: AppMsg.GetItem): void {
    const { x, y } = placeOf(this.room, roomer);
    // Cards with a button return to it; others fly to a point at the seat. Both start from the
    // centre of the stage.
    const to = ON_THE_BAR.has(item.itemId) ? this.hud.skills.getFrozenAndLockPos(item.itemId) : ([x, y(80)] as const);
    backPropItem(item, [stage.width / 2, stage.height / 2], to, this.room);
    syncItem(roomer.getUserId(), [item], false);
  }
}
