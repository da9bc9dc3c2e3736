import type { Handlers } from '../connection';
import { report } from '../room/news';
import { priceOf, refund, strike } from '../room/shots';

export const handlers: Handlers = {
  FishingGunReq({ seat, player }, { angle, gunIndex, bulletId }) {
    if (!seat) return;
    report(seat, (watcher) => watcher.fired?.(seat));
    seat.room.tellOthers(seat, 'FishingGunRes', { userId: player.id, gun: { angle, gunIndex, bulletId } });
  },
  FishingHitReq({ seat }, hit) {
    // The server's own players roll their dice here: no client speaks for them.
    if (!seat || hit.robotId) return;
    const price = priceOf(seat, hit);
    const fish = seat.room.pond.fish.get(hit.fishId);
    if (!price || seat.coins <= 0) refund(seat, hit.fishId, 0);
    else if (!fish) refund(seat, hit.fishId, price);
    else {
      // Guns that are locked on a fish tell of no shots.
      if (seat.skills.size) report(seat, (watcher) => watcher.fired?.(seat));
      strike(seat, fish, price);
    }
  },
};
