/*
 * Turns the server's hit answers into deaths, prizes and shows. Each hit gets its winnings, then
 * its fish and kind are looked up, and the bundle goes down one path for matches, one for special
 * normal rooms and one for the rest, where kind and effect number choose the show. Winnings
 * without coins are booked at once; a payout with coins can travel on with the death or with a
 * show. Fish paid by a later show leave their winnings in a map, which wonByShow reads and
 * empties.
 */
import { SMALL_BOSSES } from '../../../config/bossShows';
import { PropEnum } from '../../../config/enums/items';
import { FunctionKillType } from '../../../config/enums/pond';
import { type T_Fish, T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { flyItems } from '../../../core/effects/itemFlights';
import type { Spot } from '../../../core/effects/scatter';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import type { Payout } from '../../../core/session/payouts';
import { removeFish } from '../../../core/session/seats';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import { toStage } from '../../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import type { PointsAction } from '../../actors/PointsAction';
import { getActionByUid } from '../../actors/targets';
import { BossFishManager } from '../../boss/BossFishManager';
import { tellServer } from '../../games/BonusGame';
import { HuoBiFly } from '../../shows/flights/currencyFlights';
import { fishDeadHandler, fishDeadHandlerByQms, superFishDeadHandler } from '../../shows/flights/flyOut';
import { playCaipan } from '../../shows/plates/plates';
import { specialPan } from '../../shows/plates/specialPlates';
import { baoFuEffect } from '../../shows/wins/bigWins';
import { playAct, playBaoji, playSmallAct } from '../../shows/wins/bossShows';
import { Duty } from './Duty';
import { type Winnings, winningsOf, withoutCoins } from './winnings';

/** No catch: the shot's coins come back. */
const MISSED = 1;
/**
 * The isSoonKill value that keeps the plate of an ordinary catch from showing.
 */
const SOON_KILLED = 2;
/**
 * Exclusive: a score of 15 makes no burst, 16 does.
 */
const BURSTS_FROM = 15;
/**
 * Inclusive, and asked only of bosses that the own player caught.
 */
const BOSS_FALLS_FROM = 500;
/**
 * Effects 1 to 4 are banners for the own player; for others they fall through to the plain death.
 */
const MOST_BANNERS = 4;
const BOSS_PLATE = 2;
const TICKET_FISH = 'huafeiyu';
/** Their own shows take care of the kill and the prize. */
const SHOWN_APART: ReadonlySet<number> = new Set([21, 26]);
/** The show that follows names their prize, and pays it. */
const isPaidApart = ({ functionType, cp }: T_Fish): boolean =>
  functionType === FunctionKillType.SLOT1 || SHOWN_APART.has(cp);
/**
 * One pending prize per player and function type. The space keeps pairs apart: player 42 with type
 * 7 gives '42 7', player 4 with type 27 gives '4 27'.
 */
const showOf = (userId: number, type: number): string => `${userId} ${type}`;
const WARHEAD_HINT = 55;
/** Chests lie in this range of effects, in two kinds. */
const CHESTS = { from: 10_000, to: 30_000 };

/** Greater prizes of a boss roll up in more steps. */
export const getEFTime = (coins: number): number =>
  [10_000, 100_000, 1_000_000].filter((least) => coins >= least).length + 1;

/**
 * A hit whose roomer, kind and fish were all found, so the paths below need no checks for them.
 */
interface Caught extends Winnings {
  roomer: Roomer;
  isOwn: boolean;
  kind: T_Fish;
  action: PointsAction;
  effect: number;
  bulletCost: number;
  soonKilled: boolean;
}

/** What the server says of a hit: nothing, or a catch that dies and pays in its own way. */
export class Catches extends Duty {
  /** Prizes that a catch has named, until its show does. */
  private readonly named = new Map<string, Winnings>();

  override start(): void {
    this.hear(Id.FishingHitRes, (answer) => this.fishHitBack(answer));
  }

  private fishHitBack({ status, fishingHit }: AppMsg.FishingHitRes): void {
    if (status === MISSED) {
      // A miss refunds the first entry alone; the others are not read.
      this.checkMoney(fishingHit[0]);
      return;
    }
    for (const hit of fishingHit) this.fishHit(hit);
    // Asked once over the whole answer, so two own bosses falling together make one sound.
    const fallen = fishingHit.some(({ userId, voId }) => {
      const kind = isMe(userId) ? T_Fish_Table.getVoByKey(voId) : undefined;
      return kind?.isBoss === 1 && kind.score >= BOSS_FALLS_FROM;
    });
    if (fallen) SoundMgr.playSound('boss_die');
  }
  private checkMoney(hit?: AppMsg.FishingHit): void {
    const roomer = hit && this.roomerOf(hit.userId);
    // The minus sign turns the reduction into a refund: a shot of 200 is passed as -200.
    if (roomer) this.room.hits.reduceRoomerCoins(roomer, -Number(hit.bulletCost));
  }

  private fishHit({ userId, fishId, voId, getItems, effect, isSoonKill, bulletCost }: AppMsg.FishingHit): void {
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const won = winningsOf(userId, getItems);
    // What brings no coins waits for no show.
    if (!won.coins) won.pay.book();
    // How far the next gun is now.
    if (isMe(userId) && won.items.some(({ itemId }) => itemId === PropEnum.FORGE_STONE)) {
      this.hud.gunUnlock.openGunUpdateGroup();
    }
    const kind = T_Fish_Table.getVoByKey(voId);
    const action = getActionByUid(this.room.getFishList(), fishId);
    const isApart = !!kind && isPaidApart(kind);
    // Has to come before the check for a missing fish, so that the later show finds its prize even
    // when the fish has already left the pond. A catch without items names nothing.
    if (isApart && getItems.length) this.named.set(showOf(userId, kind.functionType), won);
    if (!kind || !action) {
      // With no fish to die here nothing can show the prize, so it is booked now, unless it
      // belongs to a later show.
      removeFish(fishId);
      if (!isApart) won.pay.book();
      return;
    }
    const caught: Caught = {
      ...won,
      roomer,
      isOwn: isMe(userId),
      kind,
      action,
      effect,
      bulletCost: Number(bulletCost),
      soonKilled: isSoonKill === SOON_KILLED,
    };
    const roomType = this.room.getRoomId();
    if (CONFIG.isMatch(roomType)) this.scored(caught);
    else if (CONFIG.isSpecialNormal(roomType)) this.arcade(caught);
    else this.paid(caught);
  }
  /** What a fish's show pays. Its catch may have named the same prize already: that counts once. */
  wonByShow(userId: number, type: number, items: readonly Reward[]): Winnings {
    // Reading deletes the entry, so it serves one show only. A show without items takes the named
    // prize as it stands; one with items passes both to winningsOf.
    const show = showOf(userId, type);
    const before = this.named.get(show);
    this.named.delete(show);
    return before && !items.length ? before : winningsOf(userId, items, before);
  }

  /** The fish dies; what it brings flies from there to the seat, and without a payout only looks good. */
  private dies({ roomer, action }: Caught, items: readonly Reward[] | null, pay: Payout | null = null): void {
    const to = this.room.seats.getRoomerPos(roomer);
    fishDeadHandler(this.room.getFishList(), action, roomer.getUserId(), to, items, this.room, pay);
  }
  private scored(caught: Caught): void {
    const { roomer, kind, action } = caught;
    // Without a match object no points are added, yet the fish still dies. The sum is raised
    // before showScore runs, so the new total is there to be read.
    const match = roomer.getDjsObj();
    if (match) match.curScore += kind.score;
    this.desk.showScore(roomer);
    if (kind.functionType) playCaipan(this.room, roomer, kind.score, `f_${kind.id}`, { isMoney: false });
    this.burst(caught);
    const to = this.room.seats.getRoomerPos(roomer);
    fishDeadHandlerByQms(this.room.getFishList(), action, roomer.getUserId(), to, this.room);
  }
  private arcade(caught: Caught): void {
    const { roomer, kind, items, isOwn, pay } = caught;
    if (kind.cp) specialPan(kind.cp, items, roomer, this.room, `${kind.id}`);
    HuoBiFly(kind.id, items, roomer, this.room, isOwn);
    // Of the three shows only the death gets the payout, so the plate and the flight can't book it
    // as well.
    this.dies(caught, items, pay);
  }

  // ── Ways to pay ────────────────────────────────────────────────────────────

  private paid(caught: Caught): void {
    // The first branch that fits wins, so their order is the rule. Effect 3 is a big win for the
    // own player and plain for others; 12 is great with coins and plain without; 15,000 is a chest
    // for everyone; 30,000 is a chest only for others.
    const { isOwn, kind, effect, items, coins, pay } = caught;
    if (isPaidApart(kind)) {
      if (!SHOWN_APART.has(kind.cp)) this.dies(caught, null);
    } else if (this.desk.games.checkFunctionFish(kind.functionType)) {
      if (isOwn) _Notification_.send(NotifyEnum.AUTO_GUN_FIRE, false);
      // The catcher's client alone reports this; the others in the pond see the same hit and must
      // not repeat it.
      if (isOwn && kind.functionType === FunctionKillType.BOX_START) tellServer(kind.functionType);
      this.dies(caught, items.length ? items : null, pay);
    } else if (isOwn && effect > 0 && effect <= MOST_BANNERS) this.bigWin(caught);
    else if (effect > CHESTS.from && (!isOwn || effect < CHESTS.to)) this.chest(caught);
    else if (effect > MOST_BANNERS && coins > 0) this.great(caught);
    else this.plain(caught);
  }
  /**
   * Handed on as the delay of the shows below, so that they can wait for the death.
   */
  private deathOf({ kind }: Caught): number {
    return BossFishManager.deadTime(kind.resRunUrl);
  }
  private bigWin(caught: Caught): void {
    const { roomer, kind, items, coins, bulletCost, pay } = caught;
    const delay = this.deathOf(caught);
    // The death gets neither items nor payout, because the effect below takes both; giving them to
    // both would show the prize twice.
    this.dies(caught, null);
    // The first test guards the division. 5000 coins for a shot of 100 ask whether 50 is a big win
    // in this room.
    const bigWin = bulletCost > 0 && CONFIG.isBigWin(coins / bulletCost, this.room.getRoomId());
    baoFuEffect({ room: this.room, roomer, items, pay, plateKey: `f_${kind.id}` }, { bigWin, delay });
  }
  private chest(caught: Caught): void {
    const { roomer, kind, items, effect, pay } = caught;
    const delay = this.deathOf(caught);
    this.dies(caught, null);
    this.desk.games.find({ roomer, items, pay, effect, fishId: kind.id, delay });
  }
  /** Bosses and critical hits have shows of their own. */
  private great(caught: Caught): void {
    const { isOwn, roomer, kind, action, items, coins, effect, bulletCost, pay } = caught;
    const { room } = this;
    const delay = this.deathOf(caught);
    const shown = { room, roomer, items, pay, fishId: kind.id, bulletCost, effect };
    const fish = action.getActor();
    // This condition acts as well as asks: startByArt receives the payout, and when it returns
    // true only the death is left to do.
    if (this.desk.games.startByArt(kind.resRunUrl, { ...shown, fishVoid: kind.id, pos: fish.getGlobalLockPos() })) {
      this.dies(caught, null);
    } else if (LoaderUtil.isActBossByCP(kind.cp)) {
      playAct(shown, delay);
      this.dies(caught, null);
    } else if (LoaderUtil.isSmallBossByCP(kind.cp) || Object.hasOwn(SMALL_BOSSES, kind.resRunUrl)) {
      // The place is read while the fish is still there, before dies() is called.
      const { x, y } = toStage(fish, { x: 0, y: 0 });
      playSmallAct(shown, [x, y], delay);
      this.dies(caught, null);
    } else if (LoaderUtil.isJSBossByCP(kind.cp)) {
      // The effect arrives lowered by 10, so 12 becomes 2. The handler gets the fish list and the
      // action itself, which is why no dies() follows.
      const kill = { userId: roomer.getUserId(), items, effect: effect - 10, bulletCost, pay };
      superFishDeadHandler(room.getFishList(), action, roomer, kill, room);
    } else {
      // 250,000 coins reach two of the three thresholds in getEFTime, so the plate key ends in _3.
      if (kind.cp === BOSS_PLATE) playCaipan(room, roomer, coins, `boss_${kind.id}_${getEFTime(coins)}`, { pay });
      else playBaoji(shown, delay);
      // The coins stay with the plate or the critical hit, which holds the payout; only the other
      // items fly from the fish.
      const others = withoutCoins(items);
      this.dies(caught, others);
      if (isOwn && others.some(({ itemId }) => CONFIG.isWarHead(itemId))) {
        _Notification_.send(NotifyEnum.WEAKGUIDE_TIPS, WARHEAD_HINT);
      }
    }
  }
  private plain(caught: Caught): void {
    const { isOwn, roomer, kind, action, items, coins, soonKilled, pay } = caught;
    // Gets no payout, since dies() below carries it.
    if (kind.cp && coins > 0 && !soonKilled) playCaipan(this.room, roomer, coins, `f_${kind.id}`);
    this.burst(caught);
    // True only if tickets have flown by themselves; they are then left out of the items, or they
    // would fly again with the death.
    const tickets = isOwn && kind.resRunUrl === TICKET_FISH && this.playTicketSlot(roomer, action, items);
    this.dies(caught, tickets ? items.filter(({ itemId }) => itemId !== PropEnum.FISH_TICKIT) : items, pay);
  }

  private burst({ kind, action, isOwn }: Caught): void {
    if (kind.score <= BURSTS_FROM) return;
    SoundMgr.playCatch('baofish', isOwn);
    // Reads the fish's lock point, so both callers burst before they start the death.
    const { x, y } = action.getActor().lockPoint();
    this.desk.payouts.playBurst(x, y);
  }
  /** Tickets fly by themselves, and have their own plate. */
  private playTicketSlot(roomer: Roomer, action: PointsAction, items: readonly Reward[]): boolean {
    // Takes the last ticket entry and doesn't add them up: 3 followed by 5 gives 5. With no entry
    // the count is 0, and the items stay whole.
    const count = Number(items.findLast(({ itemId }) => itemId === PropEnum.FISH_TICKIT)?.count ?? 0);
    if (count <= 0) return false;
    const from = toStage(action.getActor(), { x: 0, y: 0 });
    const to: Spot = this.room.seats.getRoomerPos(roomer);
    flyItems(count, PropEnum.FISH_TICKIT, [from.x, from.y], to, this.room.getEffectLayer(), roomer.getUserId());
    playCaipan(this.room, roomer, count, `h_${PropEnum.FISH_TICKIT}`);
    return true;
  }
}
