import { PropEnum } from '../../src/config/enums/items';
import { OneKillManyType as Chain, FunctionKillType } from '../../src/config/enums/pond';
import type { Handlers } from '../connection';
import { games } from '../room/games';
import { crowdOf } from '../room/kinds';
import { report } from '../room/news';
import { isInSight, placeOf, type Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';

const MOST_VICTIMS = 9;

/** The small fish around one, the nearest first, worth no more than `most` together. */
const around = (seat: Seat, center: Swimmer, most: number): Swimmer[] => {
  const [x, y] = placeOf(center);
  const distance = (fish: Swimmer): number => {
    const [fishX, fishY] = placeOf(fish);
    return Math.hypot(fishX - x, fishY - y);
  };
  const near = [...seat.room.pond.fish.values()]
    .filter((fish) => fish !== center && ['small', 'fair'].includes(crowdOf(fish.kind)) && isInSight(fish))
    .sort((one, other) => distance(one) - distance(other));
  let left = most;
  return near.filter(({ kind }) => kind.score <= left && (left -= kind.score) >= 0).slice(0, MOST_VICTIMS);
};

/** Takes others along, all for what the fish itself is worth. */
const chain = (type: Chain) => ({
  pay(seat: Seat, fish: Swimmer, price: number): void {
    const { room, player } = seat;
    const victims = around(seat, fish, fish.kind.score);
    const worth = (one: Swimmer): number => {
      const others = victims.reduce((sum, { kind }) => sum + kind.score, 0);
      // A bomb scatters all its coins at once.
      if (type === Chain.BOMB) return one === fish ? fish.kind.score : 0;
      return one === fish ? fish.kind.score - others : one.kind.score;
    };
    const fishingHit = [fish, ...victims].map((one) => ({
      userId: player.id,
      fishId: one.uid,
      voId: one.kind.id,
      getItems: [{ itemId: PropEnum.GOLD, count: worth(one) * price }],
      bulletCost: price,
    }));
    for (const one of [fish, ...victims]) room.pond.remove(one);
    const coins = fish.kind.score * price;
    seat.coins += coins;
    room.tell('RandomFishHitRes', {
      userId: player.id,
      fishFunctionType: type,
      fishId: fish.uid,
      fishingHitback: [{ fishingHit }],
    });
    report(seat, (watcher) => watcher.caught?.(seat, fish, coins));
  },
});
games.set(Chain.ELECTRIC, chain(Chain.ELECTRIC));
games.set(Chain.BOMB, chain(Chain.BOMB));

// ── The laser ────────────────────────────────────────────────────────────────

const LAST_STEP = 2;
/** What the beams that players still hold will bring. */
const beams = new WeakMap<Seat, number>();

games.set(FunctionKillType.LASER, {
  /** The win is the player's at once; his beam shows it. */
  pay(seat, fish, price) {
    const { room, player } = seat;
    const coins = fish.kind.score * price;
    seat.coins += coins;
    beams.set(seat, (beams.get(seat) ?? 0) + coins);
    room.pond.remove(fish);
    const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price };
    room.tell('FishingHitRes', { status: 0, fishingHit: [caught] });
    room.tell('FunctionFishHitRes', { userId: player.id, fishFunctionType: FunctionKillType.LASER });
    report(seat, (watcher) => watcher.caught?.(seat, fish, coins));
  },
});

export const handlers: Handlers = {
  SpecialSkillReq({ seat, player }, { step, angle }) {
    const coins = seat && beams.get(seat);
    if (!seat || !coins) return;
    const beam = { type: FunctionKillType.LASER, userid: player.id, angle };
    if (step < LAST_STEP) {
      seat.room.tellOthers(seat, 'SpecialSkillRes', { ...beam, coins: 0 });
      return;
    }
    beams.delete(seat);
    seat.room.tell('SpecialSkillRes', { ...beam, coins });
  },
};
