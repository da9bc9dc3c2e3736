/*
 * Carries the area strikes and the laser between the HUD, the server and the shows. A notification
 * picks the target fish, rests the button and sends the request; the answer then plays the strike
 * on those fish still in the pond and takes its cost, or puts the button back. The set of types
 * asked for by auto play links the two halves, so that such a refusal stays silent. The laser goes
 * its own way: its steps drive the beams and report the fish it covers, and its answer brings a
 * prize or another player's beam.
 */
import { PropEnum } from '../../../config/enums/items';
import { FunctionKillType } from '../../../config/enums/pond';
import { gainOf } from '../../../config/growth';
import { CONFIG } from '../../../core/CONFIG';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { OnHookModel, SkillAutoRelease } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { openPayout, type Payout } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import type { FishBase } from '../../actors/FishBase';
import { getAngleByFlip } from '../../actors/seats';
import { fishIsScreen, getActionByUid, getFishById } from '../../actors/targets';
import type { RoomSkills } from '../../hud/base/RoomSkills';
import { playCaipan } from '../../shows/plates/plates';
import { clearStrikes, playStrike, playSuperKill } from '../../skills/strikes';
import { Duty } from './Duty';

/**
 * Hides from the request and answer code which RoomSkills methods belong to a strike, so that
 * neither has to branch on the type for its button.
 */
interface Strength {
  /** Its button begins to cool down, or looks ready again. */
  rest(skills: RoomSkills, on: boolean, start?: boolean): void;
  /**
   * Runs only for the player's own strike after the server has accepted it, so a refused request
   * uses nothing up.
   */
  spend(skills: RoomSkills): void;
}
/**
 * Serves two types, and is also what strike() falls back on for a type that STRIKES lacks.
 * Elsewhere an unknown type moves no button.
 */
const KILL_SOON: Strength = {
  rest: (skills, on, start) => skills.setSKCDByLv(on, start),
  spend: (skills) => skills.reduceKillSoonUseCount(),
};
/** The strikes, by the type that the server knows. */
const STRIKES: Readonly<Record<number, Strength>> = {
  1: {
    rest: (skills, on, start) => skills.fireRainCD(on, start),
    spend: (skills) => skills.reduceFireRainUseCount(),
  },
  2: KILL_SOON,
  3: KILL_SOON,
  4: {
    rest: (skills, on, start) => skills.gbFireRainCD(on, start),
    spend: (skills) => skills.reduceGBRainUseCount(),
  },
  5: {
    rest: (skills, on, start) => skills.setGBSKCDByLv(on, start),
    spend: (skills) => skills.reduceGBKillSoonCount(),
  },
};
/**
 * Rain may name several fish and sends subId 0. The other types ask for one fish at most and send
 * the index chosen in the HUD.
 */
const isRain = (type: number): boolean => type === 1 || type === 4;

/**
 * Inclusive: a locked fish of 50 can be rained on, one of 49 cannot.
 */
const RAIN_FROM = 50;
/**
 * Exclusive, unlike the bound for rain: a fish of exactly 950 is passed over.
 */
const KILL_ABOVE = 950;
const LOCKED_KILL_ABOVE = 960;
/**
 * The one failure code that is worded as a lack of items or currency; the others get a general
 * text.
 */
const NOT_PAID = 2;
/** Fish up to this kind of function can be burnt. */
const PLAIN_FISH = 2;
const LASER_PLATE = `s_${FunctionKillType.LASER}`;

/**
 * For 'laser', step is 'fire', 'end' or a text with a number after its first underscore: 'x_3'
 * reports step 3. For 'caipan' the step is not read, and without a roomer nothing happens.
 */
export interface LaserStep {
  type: string;
  step?: string;
  seat?: number;
  roomer?: Roomer;
  coins?: number;
  pay?: Payout;
}

/** Fire rain, kill-soon and the laser: which fish they strike, and what the server answers. */
export class AreaSkills extends Duty {
  /** Strikes that auto play has asked for last: nobody waits to hear why not. */
  private readonly byThemselves = new Set<number>();

  override listen(): void {
    this.on(NotifyEnum.KILL_SOON, ({ skillType, isAuto }: { skillType: number; isAuto: boolean }) =>
      this.killSoonFish(skillType, isAuto),
    );
    this.on(NotifyEnum.KILL_ANI_COM, ({ type }: { type: number }) => this.resetKillSoon(type));
    this.on(NotifyEnum.SPECIAL_SKILL, (step: LaserStep) => this.specialSkillState(step));
  }
  override start(): void {
    this.hear(Id.UseKillSoonRes, (answer) => this.useKillSoonBack(answer));
    this.hear(Id.YdnKillRes, (answer) => this.ydnKillBack(answer));
    this.hear(Id.SpecialSkillRes, (answer) => this.specialSkillBack(answer));
    this.hear(Id.YDNSKillGhsyProRes, (progress) => this.hud.skills.changeYdnSkillPro(progress));
  }
  override end(): void {
    clearStrikes();
  }

  // ── The request ────────────────────────────────────────────────────────────

  private killSoonFish(type: number, isAuto: boolean): void {
    // Undefined ends the request silently here, since rainTargets has dealt with the message. An
    // empty list comes only from the kill-soon search, so the hint below concerns that alone.
    const fids = isRain(type) ? this.rainTargets(isAuto) : this.getSkillSoonLockId();
    if (!fids) return;
    if (!fids.length) {
      const hook = Director.getModelByKey(OnHookModel);
      const quiet = hook.getUseing() && hook._skillAutoRelease === SkillAutoRelease.Auto;
      if (!quiet) popTips('鱼还没有进场，稍等一下哦~');
      return;
    }
    // useKillSoonBack reads this mark by type. Asking by hand for the same type removes it, so
    // that a refusal is shown again.
    if (isAuto) this.byThemselves.add(type);
    else this.byThemselves.delete(type);
    const { skills } = this.hud;
    // The button rests before the server has answered. A refusal has to undo this through
    // resetKillSoon.
    STRIKES[type]?.rest(skills, true, true);
    const subId = isRain(type) ? 0 : skills.getSoonIndex();
    const gunAdd = this.room.getMyRoomer()?.getGunAddCost() ?? 0;
    NetManager.send(new AppMsg.UseKillSoonReq({ type, fids, subId, gunAdd }), Id.UseKillSoonReq);
  }
  /**
   * Undefined when neither clones, lock nor rage are on, or when the own seat has no lock object.
   * Locked ids [7, 8] count in full with clones, but as [7] without them.
   */
  private lockedIds(): readonly number[] | undefined {
    const { locks } = this.room;
    if (!locks.getClone() && !locks.getLocked() && !locks.getRage()) return undefined;
    const ids = locks.getLockedObjByPos(this.room.getMyPosition())?.getLockedID();
    return locks.getClone() ? ids : ids?.slice(0, 1);
  }
  /** Nothing when the player has been told why not. */
  private rainTargets(isAuto: boolean): number[] | undefined {
    // Each refusal returns undefined, with or without a message, so the caller treats automatic
    // and manual requests alike.
    const ids = this.lockedIds();
    const refuse = (text: string): undefined => {
      if (!isAuto) popTips(text);
    };
    if (!ids) return refuse('请使用锁定~');
    // Filtering the fish rather than mapping the ids drops ids whose fish have gone, and folds
    // equal ones: [7, 7] leaves a single fish.
    const locked = this.room.getFishList().filter((action) => ids.includes(action.getActor().getUniqId()));
    const dear = locked.filter((action) => action.getActor().getFishScore() >= RAIN_FROM);
    if (!dear.length) return refuse('该技能只能对50倍以上的鱼使用~');
    const targets = dear.map((action) => action.getActor().getUniqId());
    // Clones that agree on one fish strike it twice.
    const agree = this.room.locks.getClone() && targets.length === 1 && locked.length === 1;
    // Both lengths matter. If clones hold a fish of 30 and one of 80, one target is left but two
    // were locked, so the dear fish is sent once and not doubled.
    return agree ? [targets[0], targets[0]] : targets;
  }
  /**
   * Gives one id or none. With the auto-lock setting on, the dearest locked fish above the bound
   * wins; failing that, the first fish in list order that is on screen and above 950, which need
   * not be the dearest.
   */
  private getSkillSoonLockId(): number[] {
    const fishes = this.room.getFishList();
    const worth = (fish: FishBase | null, above: number): fish is FishBase => !!fish && fish.getFishScore() > above;
    let target: FishBase | undefined;
    if (Director.getModelByKey(HistoryModel).getKillSoonAutoLock()) {
      // A locked fish of 955 qualifies here with clones, but not without them; the search below
      // may still find it on screen.
      const least = this.room.locks.getClone() ? KILL_ABOVE : LOCKED_KILL_ABOVE;
      for (const id of this.lockedIds() ?? []) {
        const fish = getFishById(fishes, id);
        if (worth(fish, least) && fish.getFishScore() > (target?.getFishScore() ?? 0)) target = fish;
      }
    }
    target ??= fishes
      .map((action) => action.getActor())
      .find((fish) => fish.getFishScore() > KILL_ABOVE && fishIsScreen(fish));
    return target ? [target.getUniqId()] : [];
  }

  // ── The answer ─────────────────────────────────────────────────────────────

  private resetKillSoon(type: number): void {
    STRIKES[type]?.rest(this.hud.skills, false);
  }
  private useKillSoonBack(answer: AppMsg.UseKillSoonRes): void {
    const { code, type, userid, subId } = answer;
    const roomer = this.roomerOf(userid);
    if (roomer && code === 0) {
      this.strike(roomer, answer);
      return;
    }
    // A refusal to another seated player ends here. If the roomer isn't found, the button is still
    // reset, but no text appears.
    if (roomer && !isMe(userid)) return;
    this.resetKillSoon(type);
    if (!roomer || this.byThemselves.has(type)) return;
    if (code !== NOT_PAID) popTips('暂时无法释放技能~');
    else if (subId > 1) popTips('道具不足~');
    else popTips(`${CONFIG.isEnergy(this.room.getRoomId()) ? '能量' : '金币'}不足无法释放该技能~`);
  }
  private strike(roomer: Roomer, { type, cost, fuids, rateNum, countDown }: AppMsg.UseKillSoonRes): void {
    const { room, hud } = this;
    const isOwn = isMe(roomer.getUserId());
    const paid = Number(cost?.count ?? 0);
    if (cost) this.pay(roomer, isOwn, cost.itemId, paid);
    const strength = STRIKES[type] ?? KILL_SOON;
    if (isOwn) {
      strength.spend(hud.skills);
      strength.rest(hud.skills, true, true);
    }
    // The cost per unit of gun rate: 5000 paid at rate 100 gives 50. A rate of 0 counts as 1,
    // which avoids dividing by zero.
    const share = paid / (roomer.getCurGunRate() || 1);
    let struck = 0;
    fuids.forEach((id, index) => {
      const action = getActionByUid(room.getFishList(), id);
      if (!action) return;
      struck++;
      playStrike({ type, action, index, roomer, room, share });
      // The pot amount is split by the ids in the answer, not by the fish found: 900 over three
      // ids gives 300 for each, even if one fish has left.
      if (!isRain(type)) hud.bossNotices.setBossCountDown(countDown);
      else this.fillPot(action.getActor(), Number(rateNum) / fuids.length);
    });
    // With none of the named fish here no strike plays, so the own button is released at once from
    // the rest set above.
    if (!struck && isOwn) this.resetKillSoon(type);
  }
  private pay(roomer: Roomer, isOwn: boolean, itemId: number, count: number): void {
    // Gold and energy come off the roomer's coins, whoever he is. Other items leave the bag only
    // for the own player, as um() holds no one else's.
    if (itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY) this.room.hits.reduceRoomerCoins(roomer, count);
    else {
      if (isOwn) um().removeItem(itemId, count);
      _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA);
    }
  }
  private fillPot(fish: FishBase, amount: number): void {
    if (!fish.isRateFish() || !fish.tFish) return;
    // The gain must be added before the label is set, because the label reads the kept score back
    // from CONFIG.
    CONFIG.addRateFishScore(fish.tFish, gainOf(amount, fish.getFishScore()));
    fish.setRateLab(CONFIG.getRateFishScore(fish.tFish.resRunUrl));
  }
  private ydnKillBack({ userId, coin, cost, gbId }: AppMsg.YdnKillRes): void {
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const coins = Number(coin);
    // Opened but not booked here: playSuperKill receives the payout along with the coins.
    const pay = openPayout(userId, coins);
    playSuperKill({ weaponId: gbId, roomer, room: this.room, coins, cost: Number(cost), pay });
  }

  // ── The laser ──────────────────────────────────────────────────────────────

  private specialSkillState({ type, step = '', seat = -1, roomer, coins = 0, pay }: LaserStep): void {
    const { room } = this;
    if (type === 'caipan' && roomer) {
      pay?.book();
      playCaipan(room, roomer, coins, LASER_PLATE);
    } else if (type !== 'laser') return;
    else if (step === 'fire') room.beams.fireSpecialSkill(seat);
    else if (step === 'end') room.beams.endSpecialSkill(seat);
    else this.reportBurnt(Number(step.split('_')[1]));
  }
  /**
   * A fish without a function type counts as 0 and can burn. The report goes out even when the
   * laser covers no fish.
   */
  private reportBurnt(step: number): void {
    const laser = this.hud.laser.getLaserView();
    if (!laser) return;
    const ids = this.room
      .getFishList()
      .map((action) => action.getActor())
      .filter((fish) => (fish.tFish?.functionType ?? 0) <= PLAIN_FISH && laser.covers(...fish.getGlobalLockPos()))
      .map((fish) => fish.getUniqId());
    const angle = Math.round(getAngleByFlip(laser.getAngle(), this.room.getIsFlip()));
    NetManager.send(new AppMsg.SpecialSkillReq({ type: FunctionKillType.LASER, ids, step, angle }), Id.SpecialSkillReq);
  }
  private specialSkillBack({ type, userid, angle, coins }: AppMsg.SpecialSkillRes): void {
    const { room, hud } = this;
    const roomer = this.roomerOf(userid);
    const won = Number(coins);
    // Coins above zero mean a prize. Otherwise the answer only sets another player's beam at the
    // given angle; the own beam follows the 'fire' step instead.
    if (won > 0) {
      // Once opened, the payout goes either to the laser's result or straight to book(), so a
      // prize without a seat to show it at still counts.
      const pay = openPayout(userid, won);
      if (roomer && type === FunctionKillType.LASER)
        hud.laser.resultSpecialSkill(roomer.getRoomPos(), { coins: won, pay });
      else pay.book();
    } else if (roomer && !isMe(userid) && type === FunctionKillType.LASER) {
      room.beams.fireSpecialSkill(roomer.getRoomPos(), room.fire.convertAngle(angle));
    }
  }
}
