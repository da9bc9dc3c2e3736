/*
 * Plays a player's days straight on the server's own functions, with no page or connection
 * between. He takes a seat, raises his gun, fires at random fish and collects what has become
 * free, while the sum of his bets grows. The rooms move only when they are stepped, so both firing
 * loops step them by a second before every fifth shot. A seat is left at the end of each visit and
 * each match.
 */
import { one } from '../../server/dice';
import { handlers as guns } from '../../server/features/guns';
import { handlers as matches } from '../../server/features/match';
import { Deed, happened, PLAYING } from '../../server/news';
import { amountOf } from '../../server/player';
import { gunsOf, shotCost } from '../../server/room/guns';
import { report } from '../../server/room/news';
import { isInReach, isInSight, type Swimmer } from '../../server/room/Pond';
import { mayEnter, reserve, stepRooms } from '../../server/room/rooms';
import { rules } from '../../server/room/rules';
import type { Seat } from '../../server/room/Seat';
import { strike } from '../../server/room/shots';
import { GunUpdateType, PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import { T_Gun_Table } from '../../src/config/guns';
import { T_Match_Table } from '../../src/config/rooms';
import { AppMsg } from '../../src/proto';
import type { Collector } from './_collector';

export const QUARTER = 900_000;
const MINUTES = 15;
/** So many a second. */
const [SECOND, SHOTS] = [1000, 5];
/** Nobody plays a gun that could empty his purse with fewer. */
const CAUTION = 500;
const ROOMS = [7, 6, 5, 4, 3, 2, 1];
/**
 * From this gun on the next one is forged; below it the next one is unlocked.
 */
const FIRST_FORGED = 15;
const { DjsRoom: MATCH } = RequesetRoomState;
/**
 * At 5 shots a second they last 1200 / 5 = 240 seconds.
 */
const BULLETS = 1200;

/** Somebody who is here each day: he fires for some quarters of an hour, and takes what is free. */
export class Life {
  /**
   * Coins staked in all visits so far; shots in a match add nothing.
   */
  bets = 0;
  constructor(
    readonly who: Collector,
    private readonly quarters: number,
  ) {}

  /** A quarter of an hour at a table, with all that has become free meanwhile. */
  visit(quarter: number): void {
    const { player } = this.who;
    const isAffordable = (gunId: number): boolean => shotCost(gunId) * CAUTION <= player.coins;
    // Takes the first room in the list's order that lets him in and whose lowest gun he can pay
    // 500 times: at 1,000 a shot he needs 500,000 coins. If none fits, it is room 1, whatever he
    // owns.
    const type = ROOMS.find((room) => mayEnter(player, room) && isAffordable(gunsOf(room)[0])) ?? 1;
    const seat = this.sitDown(type);
    this.raiseGun();
    const isPlaying = quarter < this.quarters;
    if (isPlaying) this.fire(seat);
    // The minutes are reported even if he doesn't fire, but then without the mark for playing.
    for (let minute = 0; minute < MINUTES; minute++) happened(player, Deed.BE_HERE, isPlaying ? PLAYING : 0);
    seat.room.leave(seat);
    // Some gifts are chosen first and ripen.
    this.who.collect(quarter % 3 === 1);
  }
  /** The day's free run for points, if he plays at all; what its place wins comes with the night. */
  compete(): void {
    const { player, session } = this.who;
    const free = T_Match_Table.getVoListByRoomId(MATCH).filter((match) => match.free);
    // The id is noted before the question is put, and the search stops at the first match that
    // admits him, so that match's id is still noted when he signs up.
    const isOpen = free.some(({ id }) => {
      player.notes.matchId = id;
      return mayEnter(player, MATCH);
    });
    if (!this.quarters || !isOpen) return;
    const seat = this.sitDown(MATCH);
    matches.MatchSignUpReq?.(session, new AppMsg.MatchSignUpReq());
    for (let shots = 0; shots < BULLETS; shots++) {
      if (shots % SHOTS === 0) stepRooms(SECOND);
      // With no target the shot goes out without a fish and still uses up one of the bullets.
      const fishId = aimedAt([...seat.room.pond.fish.values()])?.uid;
      rules.get(MATCH)?.hit?.(seat, new AppMsg.FishingHitReq({ fishId }));
    }
    this.who.gain('match', () => matches.MatchResultReq?.(session, new AppMsg.MatchResultReq()));
    seat.room.leave(seat);
  }
  private sitDown(type: number): Seat {
    const { player, session } = this.who;
    const seat = reserve(player, type);
    seat.room.enter(seat, session, 0);
    seat.room.arrive(seat);
    happened(player, Deed.JOIN_ROOM, type);
    return seat;
  }
  private fire(seat: Seat): void {
    const { player, room } = seat;
    const [lowest, highest] = gunsOf(room.type);
    // 900 seconds of 5 shots make 4500 turns; one without a target or coins passes without a shot.
    for (let shots = 0; shots < (QUARTER / SECOND) * SHOTS; shots++) {
      if (shots % SHOTS === 0) stepRooms(SECOND);
      const fish = aimedAt([...room.pond.fish.values()]);
      if (!fish || player.coins <= 0) continue;
      let gun = Math.min(highest, player.maxGunId);
      // Goes down from the best gun that he owns and the room allows until the purse holds 500
      // shots, but not below the room's lowest.
      while (gun > lowest && shotCost(gun) * CAUTION > player.coins) gun--;
      const price = shotCost(gun);
      // A purse smaller than the price counts with what it holds: 300 coins at a price of 1,000
      // add 300.
      this.bets += Math.min(price, player.coins);
      strike(seat, fish, price);
      report(seat, (watcher) => watcher.fired?.(seat, price));
    }
  }
  /** As far as his stones and crystals go. */
  private raiseGun(): void {
    const { player, session } = this.who;
    const before = player.maxGunId;
    const type = before < FIRST_FORGED ? GunUpdateType.UNLOCK : GunUpdateType.NO_ESSENCE_FORGE_TYPE;
    const slots = T_Gun_Table.getVoByKey(before)?.upgradeOrForgeCost.split(',') ?? [];
    // Each slot lists item ids that may fill it, and its last part is dropped: "7_8_20" leaves 7
    // and 8. The one he owns most of is offered.
    const materials = slots.map((slot) => {
      const any = slot.split('_').slice(0, -1).map(Number);
      return any.toSorted((a, b) => amountOf(player, b) - amountOf(player, a))[0];
    });
    const itemId = [PropEnum.FORGE_STONE, ...materials];
    guns.UpgradeOrForgeReq?.(session, new AppMsg.UpgradeOrForgeReq({ type, itemId }));
    // Tries again as long as the gun has grown, and so ends at the first request that changes
    // nothing.
    if (player.maxGunId > before) this.raiseGun();
  }
}
const TRIES = 8;
/**
 * Picks at random up to eight times, so it may come back empty although some fish could be hit.
 */
const aimedAt = (fish: readonly Swimmer[]): Swimmer | undefined => {
  for (let tries = 0; fish.length && tries < TRIES; tries++) {
    const target = one(fish);
    if (isInSight(target) && isInReach(target)) return target;
  }
  return undefined;
};
