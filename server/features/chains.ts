import { OneKillManyType as Chain, FunctionKillType } from '../../src/config/enums/pond';
import type { Handlers } from '../connection';
import { drops } from '../room/drops';
import { type CatchGame, DISK, games } from '../room/games';
import { crowdOf } from '../room/kinds';
import { reportCatch, watch } from '../room/news';
import { type Debt, owe, settle } from '../room/owed';
import { isInReach, isInSight, placeOf, type Swimmer } from '../room/Pond';
import type { Room } from '../room/Room';
import { purseItem, type Seat } from '../room/Seat';

const MOST_VICTIMS = 9;

type Victims = (room: Room, fish: Swimmer) => Swimmer[];

/** Others that are in sight, the nearest first. */
const around = ({ pond }: Room, center: Swimmer, isWanted: (fish: Swimmer) => boolean): Swimmer[] => {
  const [x, y] = placeOf(center);
  const distance = (fish: Swimmer): number => {
    const [fishX, fishY] = placeOf(fish);
    return Math.hypot(fishX - x, fishY - y);
  };
  return [...pond.fish.values()]
    .filter((fish) => fish !== center && isWanted(fish) && isInSight(fish))
    .sort((one, other) => distance(one) - distance(other));
};
/** Small ones, worth no more together than the fish itself. */
const small: Victims = (room, fish) => {
  let left = fish.kind.score;
  return around(room, fish, ({ kind }) => ['small', 'fair'].includes(crowdOf(kind)))
    .filter(({ kind }) => kind.score <= left && (left -= kind.score) >= 0)
    .slice(0, MOST_VICTIMS);
};
const alike: Victims = (room, fish) =>
  around(room, fish, ({ kind, isOnDisk }) => kind === fish.kind && !isOnDisk).slice(0, MOST_VICTIMS);
const scoreOf = (fishes: readonly Swimmer[]): number => fishes.reduce((sum, { kind }) => sum + kind.score, 0);

/** Takes others along, all for what the fish is worth. */
const chain = (type: Chain, take: Victims, worth = (_: Room, { kind }: Swimmer): number => kind.score): CatchGame => ({
  worth,
  pay(seat, fish, price) {
    const { room, player } = seat;
    const victims = take(room, fish);
    const whole = worth(room, fish);
    const worthOf = (one: Swimmer): number => {
      // A bomb scatters all its coins at once.
      if (type === Chain.BOMB) return one === fish ? whole : 0;
      return one === fish ? whole - scoreOf(victims) : one.kind.score;
    };
    const coins = whole * price;
    const found = drops(seat, fish, price, coins);
    const fishingHit = [fish, ...victims].map((one) => ({
      userId: player.id,
      fishId: one.uid,
      voId: one.kind.id,
      getItems: [{ itemId: purseItem(seat), count: worthOf(one) * price }, ...(one === fish ? found : [])],
      bulletCost: price,
    }));
    for (const one of [fish, ...victims]) room.pond.remove(one);
    seat.coins += coins;
    room.tell('RandomFishHitRes', {
      userId: player.id,
      fishFunctionType: type,
      fishId: fish.uid,
      fishingHitback: [{ fishingHit }],
    });
    reportCatch(seat, fish, coins, price);
  },
});
games.set(Chain.ELECTRIC, chain(Chain.ELECTRIC, small));
games.set(Chain.BOMB, chain(Chain.BOMB, small));
games.set(
  DISK,
  chain(Chain.CATCH_WHOLE, alike, (room, fish) => scoreOf([fish, ...alike(room, fish)])),
);

// ── The laser ────────────────────────────────────────────────────────────────

const { LASER } = FunctionKillType;
const LAST_STEP = 2;
/** Of these the beam takes some: not what opens a game, nor what has a value of its own to pay. */
const MOST_TYPE = 2;
/** Who doesn't aim fires all the same, after 20 seconds. */
const AIMING = 30_000;
const SHORT = 3000;
const BURN = 1500;

interface Beam {
  price: number;
  /** What the laser fish was worth: all that the beam brings. */
  worth: number;
  /** What it may still take of others. */
  left: number;
  isFired: boolean;
  /** Its win, until it is in the purse. */
  debt: Debt;
}
const beams = new WeakMap<Seat, Beam>();

games.set(LASER, {
  isBare: true,
  pay(seat, fish, price) {
    const { room, player } = seat;
    // One beam at a time: the first brings its win now.
    credit(seat);
    const worth = fish.kind.score;
    const beam = { price, worth, left: worth, isFired: false, debt: owe(seat, worth * price) };
    room.keep(seat);
    beams.set(seat, beam);
    room.pond.remove(fish);
    const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price };
    room.tell('FishingHitRes', { status: 0, fishingHit: [caught] });
    room.tell('FunctionFishHitRes', { userId: player.id, fishFunctionType: LASER });
    reportCatch(seat, fish, 0, price);
    room.after(seat.connection ? AIMING : SHORT, () => {
      if (beams.get(seat) !== beam) return;
      fire(seat, beam, 0);
      room.after(BURN, () => {
        if (beams.get(seat) === beam) credit(seat);
      });
    });
  },
});
/** The copies on the other screens fire, once. */
const fire = (seat: Seat, beam: Beam, angle: number): void => {
  if (beam.isFired) return;
  beam.isFired = true;
  seat.room.tellOthers(seat, 'SpecialSkillRes', { type: LASER, userid: seat.player.id, angle, coins: 0 });
};
/** Takes what lies in the beam, until only `kept` of its worth is left. */
const sweep = (seat: Seat, beam: Beam, ids: readonly number[], kept = 0): void => {
  const { room, player } = seat;
  const struck = [...new Set(ids)]
    .flatMap((uid) => room.pond.fish.get(uid) ?? [])
    .filter((fish) => fish.kind.functionType <= MOST_TYPE && fish.value === undefined && isInReach(fish))
    .filter(({ kind }) => kind.score <= beam.left - kept && (beam.left -= kind.score) >= 0);
  for (const fish of struck) room.pond.remove(fish);
  const fishingHit = struck.map(({ uid, kind }) => ({
    userId: player.id,
    fishId: uid,
    voId: kind.id,
    bulletCost: beam.price,
  }));
  if (struck.length) room.tell('FishingHitRes', { status: 0, fishingHit });
  for (const fish of struck) reportCatch(seat, fish, fish.kind.score * beam.price, beam.price);
};
/** Pays for the beam, however many were in it. */
const credit = (seat: Seat): void => {
  const beam = beams.get(seat);
  if (!beam) return;
  beams.delete(seat);
  const coins = settle(seat, beam.debt) ? beam.debt.coins : 0;
  seat.coins += coins;
  seat.room.keep(seat);
  seat.room.tell('SpecialSkillRes', { type: LASER, userid: seat.player.id, coins });
};
watch({ left: credit });

export const handlers: Handlers = {
  SpecialSkillReq({ seat }, { ids, step, angle }) {
    const beam = seat && beams.get(seat);
    if (!seat || !beam) return;
    fire(seat, beam, angle);
    sweep(seat, beam, ids, step < LAST_STEP ? beam.worth / 2 : 0);
    if (step >= LAST_STEP) credit(seat);
  },
};
