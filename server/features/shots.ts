/*
 * Passes a gun's shots on to the rest of the room and settles each reported hit. A room type with
 * its own hit rule settles it alone; otherwise the hit either strikes the fish at its price or
 * ends in a refund.
 */
import type { Handlers } from '../connection';
import { report } from '../room/news';
import { isInReach } from '../room/Pond';
import { rules } from '../room/rules';
import { LATE, priceOf, refund, strike } from '../room/shots';

/** Of a seat, with its clones. */
const GUNS = 3;

export const handlers: Handlers = {
  FishingGunReq({ seat, player }, { angle, gunIndex, bulletId }) {
    if (!seat || gunIndex >= GUNS || !seat.trigger.fire()) return;
    seat.room.tellOthers(seat, 'FishingGunRes', { userId: player.id, gun: { angle, gunIndex, bulletId } });
  },
  FishingHitReq({ seat }, hit) {
    // The server's own players roll their dice here: no client speaks for them.
    if (!seat || hit.robotId) return;
    const own = rules.get(seat.room.type)?.hit;
    if (own) {
      own(seat, hit);
      return;
    }
    const price = priceOf(seat, hit);
    const fish = seat.room.pond.fish.get(hit.fishId);
    // The trigger hears of the arrival before price and coins are judged, so a hit refunded with 0
    // has passed through it too.
    const hasShot = seat.trigger.arrive(seat.sinceSkill < LATE);
    if (!price || seat.coins <= 0) refund(seat, hit.fishId, 0);
    else if (!hasShot || !fish || !isInReach(fish)) refund(seat, hit.fishId, price);
    else {
      strike(seat, fish, price);
      report(seat, (watcher) => watcher.fired?.(seat, Number(hit.cost)));
    }
  },
};
