/*
 * Decides whether the own player may use a prop or skill card, sends the request, and repeats it
 * for as long as its button stays on. A use, whether from a notification or a timer, goes through
 * usePropItemSend, where the guide and then a chain of refusals can turn it down. CONTINUE_SKLL
 * sets a timer for the next use, and that timer leads back into the same path, so the checks run
 * afresh each time. Automatic play switches the chosen buttons on, and a regular tick starts again
 * those that have stopped. The class and the skill buttons share the state: a refusal switches
 * buttons off, which ends the repeating.
 */
import { PropEnum, ShopIndex } from '../../../config/enums/items';
import { FunctionKillType } from '../../../config/enums/pond';
import { RequesetRoomState } from '../../../config/enums/status';
import { T_Item_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import { Guide } from '../../../core/guide/Guide';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { OnHookModel } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { Language } from '../../../core/text/Language';
import { askPlayer } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import { isPageHidden } from '../../../engine/page';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getPosByFlip } from '../../actors/seats';
import { screenIsHasFish } from '../../actors/targets';
import { OnHookTipView } from '../../hud/OnHookTipView';
import type { NewProgresButton } from '../../hud/skills/NewProgresButton';
import { Duty } from './Duty';

const { LOCK, FROZEN, CALABASH, RAGE, CLONE, FREE_RAGE, FREE_CLONE, CALL, FORGE_STONE } = PropEnum;
/**
 * These have a button of their own and must pass skillRefusal as well.
 */
const SKILLS: ReadonlySet<number> = new Set([LOCK, FROZEN, RAGE, CLONE, FREE_RAGE, FREE_CLONE]);
/** Without a card these cost forge stones. */
const FOR_STONES: ReadonlySet<number> = new Set([LOCK, FROZEN, RAGE, CLONE]);
/**
 * A place in this list is also the place in `next`. A paid card and its free twin share one timer,
 * so starting one cancels the other's wait.
 */
const FAMILIES = [[LOCK], [RAGE, FREE_RAGE], [CLONE, FREE_CLONE]] as const;
/**
 * Gives -1 for what can't be repeated; FROZEN, for one, is a skill but has no family.
 */
const familyOf = (itemId: number): number =>
  FAMILIES.findIndex((family) => (family as readonly number[]).includes(itemId));

const LOOKS_AGAIN = 1000;
/**
 * Exactly 35 fish still let a calabash through; 36 refuse it.
 */
const MOST_FISH = 35;
const MOST_BOSSES = 4;
const BANKRUPT = 101013;
const FIRST_STEPS = 3;
const SKILL_STEP = 12;
const RELEASE_EVERY = 3;
const BANNER_Y = 30;

/** Why a prop can't be used now: what the player reads; '' says nothing. */
type Refusal = string | undefined;

/** Uses props and skill cards, once or again and again, by hand or in automatic play. */
export class Props extends Duty {
  /**
   * The waiting timer of each family, in the order of FAMILIES; -1 where none waits.
   */
  private readonly next = FAMILIES.map(() => -1);
  /**
   * Made when automatic play is first switched on, then only taken off and put back until the end.
   */
  private banner?: OnHookTipView;
  private ticks = 0;
  /** The first release comes at once. */
  private wait = 0;

  override listen(): void {
    this.on(NotifyEnum.USE_PROP_ITEM, (itemId: number) => this.usePropItemSend(itemId));
    this.on(NotifyEnum.USE_CALLFISH, ({ propid, index }: { propid: number; index: number }) =>
      this.usePropCallFish(propid, index),
    );
    this.on(NotifyEnum.CONTINUE_SKLL, ({ propid, time }: { propid: number; time: number }) =>
      this.continueSkill(propid, time),
    );
    this.on(NotifyEnum.ON_HOOK_STATUS, (on: boolean) => this.onHookStatus(on));
  }
  override end(): void {
    this.clearConTime(-1);
    this.hook.stop();
    this.banner?.destroy();
  }
  private get hook(): OnHookModel {
    return Director.getModelByKey(OnHookModel);
  }

  // ── One use ────────────────────────────────────────────────────────────────

  usePropItemSend(itemId: number, subId = 0): void {
    const early = this.guideRefusal();
    // Another turret is put on at once: what is used again and again goes on with it.
    if (!early && !CONFIG.checkGunMature()) return;
    const me = this.room.getMyRoomer();
    // An empty refusal still refuses, so `??` and the test against undefined matter: a plain truth
    // test would let '' through as permission.
    const refusal = early ?? this.refusal(itemId, me);
    if (refusal !== undefined) {
      if (refusal) popTips(refusal);
      // Rage or clones stand only in the way of the lock, so the other cards go on by themselves.
      // Any other refusal stops all repeating, or the same tip would come back with each timer.
      if (itemId === LOCK && me && (me.getIsClone() || me.getIsRage())) this.hud.skills.closeContinueById(LOCK);
      else this.hud.skills.closeContinueAll();
      return;
    }
    const isRage = itemId === RAGE || itemId === FREE_RAGE;
    const level = isRage ? Director.getModelByKey(HistoryModel).getRageLevel() : 0;
    this.sendUseItem(itemId, subId, level);
  }
  private sendUseItem(itemId: number, itemSubId: number, itemChildId: number): void {
    // A sub id or level of 0 is left out of the request.
    const request = new AppMsg.UseItemReq({ itemId });
    if (itemSubId) request.itemSubId = itemSubId;
    if (itemChildId) request.itemChildId = itemChildId;
    NetManager.send(request, Id.UseItemReq);
    this.buttonOf(itemId)?.startBtnTick();
  }
  buttonOf(itemId: number): NewProgresButton | undefined {
    return SKILLS.has(itemId) ? this.hud.skills.getFrozenAndLockUI()?.getSkillById(itemId) : undefined;
  }

  /**
   * Steps 0 to 2 and step 12 refuse; step 3 is completed by this very use and lets it through. The
   * step is read beforehand, so completing it doesn't change the verdict.
   */
  private guideRefusal(): Refusal {
    if (!CONFIG.openGuide) return undefined;
    const step = Guide.curStep ?? 0;
    if (step === FIRST_STEPS) Guide.completeGuide(FIRST_STEPS);
    return step < FIRST_STEPS || step === SKILL_STEP ? '暂不可用' : undefined;
  }
  /**
   * The first reason found wins. The test for a missing roomer has to stay on top, since the later
   * ones ask him.
   */
  private refusal(itemId: number, me: Roomer | null): Refusal {
    if (!me) return '';
    const roomType = this.room.getRoomId();
    // A missing count becomes NaN, which is not above 0 either, so it refuses just like 0 bullets.
    if (CONFIG.isMatch(roomType) && !(Number(me.getDjsObj()?.bulletCount) > 0)) return '未报名不能使用道具';
    if (Director.getModelByKey(WorldBoss1Model).restsIn(roomType)) return 'BOSS暂未入场，无法使用道具卡';
    if (itemId === CALABASH && this.room.getFishList().length > MOST_FISH) return '场里的鱼儿太多了, 稍后在用~';
    if (itemId === LOCK && (me.getIsClone() || me.getIsRage())) return '处于狂暴/分身状态下不可使用锁定';
    // The shortage comes last because it may open a dialog; nobody should be sent shopping for a
    // card that is refused anyway.
    return (SKILLS.has(itemId) ? this.skillRefusal(me, roomType) : undefined) ?? this.shortage(me, itemId);
  }
  private skillRefusal(me: Roomer, roomType: number): Refusal {
    if (me.getLaser()) return '激光发射中不能使用道具';
    if (me.getDrill()) return '钻头发射中不能使用道具';
    if (!screenIsHasFish(this.room.getFishList())) return '鱼儿还未出现，不可使用道具';
    // In a match the turret, bankruptcy and coins don't count.
    if (CONFIG.isMatch(roomType)) return undefined;
    const gun = this.hud.guns.getGunTempByPos(getPosByFlip(me.getRoomPos(), this.room.getIsFlip()));
    if (gun?.getGunLocked()) return '当前炮倍率未解锁，不能使用技能';
    if (me.getBankrupt()) return Language.getText(BANKRUPT);
    if (um().getCoins() > 0) return undefined;
    if (roomType === RequesetRoomState.EnergyRoom_Try) return '黄色能量不足~';
    return roomType > RequesetRoomState.EnergyRoom_Try ? '能量不足~' : '金币不足~';
  }
  private shortage(me: Roomer, itemId: number): Refusal {
    // The roomer's own count goes first, even when it is 0; the bag is asked only when he has none
    // listed.
    if ((me.getDjsObj()?.skills[itemId] ?? CONFIG.getPropNum(itemId)) > 0) return undefined;
    if (!FOR_STONES.has(itemId)) return '道具数量不足~';
    // With a worth of 20, 20 stones are enough and 19 open the dialog.
    if (CONFIG.getPropNum(FORGE_STONE) >= (T_Item_Table.getVoByKey(itemId)?.worth ?? 0)) return undefined;
    const buy = (): void => CONFIG.openGiftCenter(1, 0, () => CONFIG.openShop(ShopIndex.Prop));
    askPlayer('符石数量不足，去商城购买~', buy).setOkBtnLabel('去购买');
    // The dialog has already told the reason, so this refuses without a second tip.
    return '';
  }

  private usePropCallFish(itemId: number, index: number): void {
    // A roomer counts as resting when his fire is paused and his first game, if there is one,
    // isn't the opening of chests. This holds back CALL only, while the limit on bosses holds for
    // whatever is called.
    const { manager } = this.desk.games;
    // Who opens chests keeps nobody else waiting.
    const rests = (one: Roomer): boolean =>
      one.getPauseFire() && manager.playingAt(one.getRoomPos())[0]?.gid !== FunctionKillType.BOX_START;
    const resting = this.table.getRoomerList().some(rests);
    if (this.room.bossCount() >= MOST_BOSSES) popTips('房间Boss数量过多,请稍后召唤~');
    else if (itemId === CALL && resting) popTips('Boss尸骨未寒,请稍后召唤~');
    else this.usePropItemSend(itemId, index);
  }

  // ── Again and again ────────────────────────────────────────────────────────

  private clearConTime(itemId: number): void {
    // -1 clears the timers of all families; an item without a family clears none.
    const family = familyOf(itemId);
    this.next.forEach((timer, i) => {
      if (itemId !== -1 && i !== family) return;
      clearTimer(timer);
      this.next[i] = -1;
    });
  }
  private continueSkill(itemId: number, ms: number): void {
    const me = this.room.getMyRoomer();
    const family = familyOf(itemId);
    // Without a button, or with its repeating switched off, nothing more is planned.
    if (!me || family < 0 || !this.buttonOf(itemId)?.isAutoUse()) return;
    this.clearConTime(itemId);
    // A free card would be wasted on a state that is already running, so both cards of the family
    // are switched off.
    if (itemId === FREE_RAGE && me.getIsRage()) {
      this.refuseFree('狂暴状态下不可使用免费狂暴,稍后再试', RAGE, FREE_RAGE);
      return;
    }
    if (itemId === FREE_CLONE && me.getIsClone()) {
      this.refuseFree('分身状态下不可使用免费分身,稍后再试', CLONE, FREE_CLONE);
      return;
    }
    // Rage and clones choose their fish themselves.
    if (itemId !== LOCK) {
      this.clearConTime(LOCK);
      this.hud.skills.closeContinueById(LOCK);
    }
    this.useAfter(itemId, ms);
  }
  /** No card is spent while nobody looks: it is the first one afterwards. */
  private useAfter(itemId: number, ms: number): void {
    const family = familyOf(itemId);
    this.next[family] = setTimer(() => {
      // The timer has fired, so its number is dropped first; waiting on behind a hidden page
      // stores a new one.
      this.next[family] = -1;
      if (isPageHidden()) this.useAfter(itemId, LOOKS_AGAIN);
      else if (this.buttonOf(itemId)?.continueUse()) this.usePropItemSend(itemId);
    }, ms);
  }
  private refuseFree(text: string, ...itemIds: number[]): void {
    popTips(text);
    for (const itemId of itemIds) this.hud.skills.closeContinueById(itemId);
  }

  // ── Automatic play ─────────────────────────────────────────────────────────

  private onHookStatus(on: boolean): void {
    const { skills } = this.hud;
    if (!on) {
      this.banner?.removeFromParent();
      skills.closeContinueAll();
      return;
    }
    this.banner ??= Object.assign(new OnHookTipView(this.hud.isLeft), { y: BANNER_Y });
    // The seat is looked up each time, and the same banner is hung there again.
    this.hud.getUserRoomStateByPos(this.room.getMyPosition(), this.room.getIsFlip()).addChild(this.banner);
    const { _autoLock, _autoFreeRage, _autoRage, _autoFreeClone, _autoClone } = this.hook;
    const chosen = [
      [_autoLock, LOCK],
      [_autoFreeRage, FREE_RAGE],
      [_autoRage, RAGE],
      [_autoFreeClone, FREE_CLONE],
      [_autoClone, CLONE],
    ] as const;
    for (const [use, itemId] of chosen) if (use) skills.startContinueById(itemId);
  }
  /** Once a second: strikes are released as they are ready, if they may, and what has stopped begins anew. */
  checkAutoReleaseSkill(): void {
    if (!this.hook.getUseing()) {
      this.ticks = 0;
      return;
    }
    // A hidden page doesn't count, so the ticks go on from where they stood.
    if (isPageHidden()) return;
    // With `wait` at 0 the first call gets through. Afterwards it is 3: ticks 1 and 2 return, tick
    // 3 goes on and starts the count anew.
    if (++this.ticks < this.wait) return;
    this.ticks = 0;
    this.wait = RELEASE_EVERY;
    this.checkAndResumeOnHookChannels();
    this.hud.skills.tryAutoReleaseSkill();
  }
  private checkAndResumeOnHookChannels(): void {
    const me = this.room.getMyRoomer();
    if (!me || me.getBankrupt()) return;
    const { hook } = this;
    const running: number[] = [];
    // One card for each family: the free one if it is chosen, otherwise the paid one.
    if (hook.regeStatus) running.push(hook._autoFreeRage ? FREE_RAGE : RAGE);
    if (hook.cloneStatus) running.push(hook._autoFreeClone ? FREE_CLONE : CLONE);
    // The lock comes back only when neither of the others is listed, since `refusal` turns it down
    // during rage or clones.
    if (hook._autoLock && !running.length) running.push(LOCK);
    for (const itemId of running) {
      const button = this.buttonOf(itemId);
      // Only a button that is neither locked nor still going is started; the others are left alone
      // so that their wait isn't disturbed.
      if (button && !button.isLock && !button.continueUse()) this.hud.skills.startContinueById(itemId);
    }
  }
}
