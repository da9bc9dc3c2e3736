import { FunctionKillType } from '../../src/config/enums/pond';
import { ADDS_UP, ROUND_IDS } from '../../src/config/rounds';
import type { AppMsg } from '../../src/proto';
import { cardOf } from '../collection';
import type { Content, Handlers, Session } from '../connection';
import { game } from '../game';
import { order } from '../orders';
import { type PlayerData, totals } from '../player';
import { BONUSES } from '../room/bonus';
import { drops } from '../room/drops';
import { games } from '../room/games';
import { report, reportCatch, watch } from '../room/news';
import { bossRate, type Luck, PLAIN_LUCK, suitsIn } from '../room/odds';
import type { Swimmer } from '../room/Pond';
import { begin, end, type Playing, playingOf } from '../room/playing';
import { seatOf } from '../room/rooms';
import { type Beginning, ROUNDS, type Stake, stakesOf } from '../room/rounds';
import { purseItem, type Seat } from '../room/Seat';

interface Begun {
  type: number;
  gameId: number;
  /** How many shots it pays now, and how many it is worth. */
  rate: number;
  worth?: number;
  /** Its player still plays for it: what he has caught is told at its end. */
  isOpen?: boolean;
  param: unknown;
  luck: Luck;
}
const luckOn = (seat: Seat, { kind }: Swimmer): Luck => (kind.isBoss ? bossRate(seat.bossLuck) : PLAIN_LUCK);
/** Takes a fish out, pays, and lets everybody see its game begin. */
const open = (
  seat: Seat,
  fish: Swimmer,
  price: number,
  { type, gameId, rate, worth = rate, isOpen, param, luck }: Begun,
): Playing => {
  const { room, player } = seat;
  const coins = Math.round(rate * price * luck.factor);
  const whole = Math.round(worth * price * luck.factor);
  seat.coins += coins;
  room.pond.remove(fish);
  const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price, effect: 0 };
  room.tell('FishingHitRes', { status: 0, fishingHit: [caught] });
  const items = coins ? [{ itemId: purseItem(seat), count: coins }] : [];
  const carried = [...drops(seat, fish, price, whole), ...cardOf(seat, fish, price, whole)];
  room.tell('FunctionFishHitRes', {
    userId: player.id,
    fishFunctionType: type,
    getItems: [...items, ...carried],
    param: JSON.stringify(param),
    ...suitsIn(luck),
  });
  if (isOpen) report(seat, (watcher) => watcher.taken?.(seat, fish, whole, price));
  else reportCatch(seat, fish, whole, price, luck);
  // What a game in rounds wins is told at its end; what is paid already isn't told again.
  const playing = { gameId, bossVoId: fish.kind.id, endRate: rate, items: type in ROUNDS ? [] : items, carried };
  // The dice lie open on the pond: all see by themselves when they have fallen.
  if (type !== FunctionKillType.SE) begin(seat, playing);
  return playing;
};

for (const { type, gameId, bonus } of BONUSES) {
  games.set(type, {
    worth: (_room, { kind }) => bonus.mean(kind.score),
    // The win is the player's since the catch.
    pay(seat, fish, price) {
      const luck = luckOn(seat, fish);
      open(seat, fish, price, { type, gameId, luck, ...bonus.draw(fish.kind.score, price, seat.room.pond) });
    },
  });
}

// ── Games that are played in rounds ──────────────────────────────────────────

/** Which game of a seat shows which stake. */
const shown = new WeakMap<Stake, Playing>();
/** Tells what a stake has won from its fish: boards and refunds count what was paid. */
const news = new WeakMap<Stake, (coins: number) => void>();
const lay = ({ player, purse }: Seat, type: number, price: number, begun: Beginning, times = 1): Stake => {
  const { rate, base = rate } = begun;
  const stake = { type, price, purse, rate, base, times, step: 0 };
  stakesOf(player).push(stake);
  return stake;
};

for (const [key, rounds] of Object.entries(ROUNDS)) {
  const type = Number(key);
  games.set(type, {
    worth: (_room, { kind }) => rounds.mean(kind.score),
    pay(seat, fish, price) {
      const begun = rounds.begin(fish.kind.score, price);
      const { param, isOver } = begun;
      const worth = isOver ? begun.rate : Math.round(rounds.mean(fish.kind.score));
      const luck = luckOn(seat, fish);
      const playing = open(seat, fish, price, {
        type,
        gameId: type,
        rate: isOver ? begun.rate : 0,
        worth,
        isOpen: !isOver,
        param,
        luck,
      });
      if (isOver) return;
      const stake = lay(seat, type, price, begun, luck.factor);
      shown.set(stake, playing);
      news.set(stake, (coins) => report(seat, (watcher) => watcher.caught?.(seat, fish, coins, price, luck)));
      // Time plays on for whose line is broken, and for the server's own players.
      playing.settle = () => {
        if (stakesOf(seat.player).includes(stake)) playOut(seat, stake);
      };
      seat.room.keep(seat);
    },
  });
}

const tell = (session: Session | undefined, { type }: Stake, answer: Content<AppMsg.FishGameRoundRes>): void => {
  if (type === FunctionKillType.LUCKY_FENGHUANG) session?.send('FHGameRoundRes', answer);
  else session?.send('FishGameRoundRes', { id: ROUND_IDS[type], ...answer });
};
/** Pays what a game has come to, and tells the whole prize: screens forget what the catch has told. */
const pay = (player: PlayerData, stake: Stake): Content<AppMsg.GetItem>[] => {
  player.notes.stakes = stakesOf(player).filter((one) => one !== stake);
  const count = Math.round(stake.rate * stake.price * (stake.times ?? 1));
  player[stake.purse] += count;
  const items = count ? [{ itemId: purseItem(stake), count }] : [];
  const playing = shown.get(stake);
  if (playing) Object.assign(playing, { endRate: Math.round(stake.rate), items });
  news.get(stake)?.(count);
  return stake.type === ADDS_UP ? items : [...items, ...(playing?.carried ?? [])];
};
const play = (stake: Stake, choice: number): Content<AppMsg.FishGameRoundRes> => ROUNDS[stake.type].play(stake, choice);
/** Who doesn't play to the end gets what time would have chosen for him. */
const late = (player: PlayerData, stake: Stake): Content<AppMsg.FishGameRoundRes> => {
  let told = {};
  while (!stake.isOver) told = play(stake, ROUNDS[stake.type].late(stake));
  return { ...told, addItem: pay(player, stake) };
};
const answer = (seat: Seat, stake: Stake, told: Content<AppMsg.FishGameRoundRes>): void => {
  tell(seat.connection, stake, told);
  seat.room.keep(seat);
};
const playOut = (seat: Seat, stake: Stake): void => answer(seat, stake, late(seat.player, stake));
const playAllOut = (seat: Seat): void => {
  for (const stake of stakesOf(seat.player)) playOut(seat, stake);
};

/** The others see how his games end. */
const endAll = (seat: Seat): void => {
  playAllOut(seat);
  for (const playing of playingOf(seat)) end(seat, playing);
};
/** Neither who leaves nor who comes back has a game any more. */
watch({ arrived: endAll, left: endAll });
/** The server has stopped meanwhile, or his seat is still there. */
export const greet = (session: Session): void => {
  const { player } = session;
  const stakes = stakesOf(player);
  if (!stakes.length) return;
  for (const stake of stakes) late(player, stake);
  game.save(player);
  session.send('MajorParameterChange', totals(player));
};

/** Marks that others see over a seat: it charges or draws. Those that also rest its gun are the games' own. */
const MARKS: ReadonlySet<number> = new Set([1, 2]);

export const handlers: Handlers = {
  /** A round as the player wants it; its last answer pays. */
  FishGameRoundReq({ seat, player }, { id, type }) {
    const stake = seat && stakesOf(player).find((one) => ROUND_IDS[one.type] === id);
    if (!stake) return;
    const told = play(stake, type);
    answer(seat, stake, stake.isOver ? { ...told, addItem: pay(player, stake) } : told);
  },
  /** Some screens open the chests by themselves, and only tell that they have: that asks for the prize. */
  FunctionGameResultReq({ seat, player }, { fishFunctionType }) {
    const stake = stakesOf(player).find(({ type }) => type === FunctionKillType.BOX_START);
    const playing = stake && shown.get(stake);
    if (!seat || !playing || fishFunctionType !== FunctionKillType.BOX_END) return;
    const { addItem: getItems } = late(player, stake);
    seat.connection?.send('FunctionFishHitRes', { userId: player.id, fishFunctionType, getItems });
    seat.room.keep(seat);
    end(seat, playing);
  },
  /** The player's screen has played his game to its end. What it says of the win is not heard, nor of other seats. */
  UserRoomStateRes({ seat }, { seatId, roomState }) {
    if (seat?.position !== seatId) return;
    const playing = playingOf(seat).find(({ gameId }) => gameId === roomState);
    if (!playing) return;
    const stake = stakesOf(seat.player).find((one) => shown.get(one) === playing);
    if (stake) playOut(seat, stake);
    end(seat, playing);
  },
  UserRoomStateReq({ seat }, { roomState, isStart }) {
    if (!seat || !MARKS.has(roomState)) return;
    seat.room.tellOthers(seat, 'UserRoomStateRes', {
      seatId: seat.position,
      roomState,
      isStart: Number(isStart === 1),
    });
  },
};

// ── For those who look at games ──────────────────────────────────────────────

/** Such a game costs nothing and pays nothing, for a fish of this worth; it plays as if a shot had cost so much. */
const [FREE, SCORE, SHOT] = [0, 2000, 100_000];
export const orders = {
  玩法: order('玩法 玩家ID 类型 [参数]：开始这种玩法，不付奖励；没有参数时随机', (rest) => {
    const [, id, type, wish] = /^(\d+)\s+(\d+)\s*(.*)$/.exec(rest) ?? [];
    const seat = seatOf(Number(id));
    const fishFunctionType = Number(type);
    if (!seat) return '玩家不在房间里';
    const known = BONUSES.find((one) => one.type === fishFunctionType);
    const begun = ROUNDS[fishFunctionType]?.begin(SCORE, FREE);
    const drawn = begun ?? known?.bonus.draw(SCORE, SHOT, wish ? undefined : seat.room.pond);
    if (!drawn && !wish) return '没有这种玩法，或缺少参数';
    const playing = { gameId: known?.gameId ?? fishFunctionType, bossVoId: 0, endRate: drawn?.rate ?? 0, items: [] };
    begin(seat, playing);
    if (begun && !begun.isOver) shown.set(lay(seat, fishFunctionType, FREE, begun), playing);
    const param = wish || JSON.stringify(drawn?.param);
    // Plain reels are told their number apart.
    const effect = Number(wish) || 0;
    seat.room.tell('FunctionFishHitRes', { userId: seat.player.id, fishFunctionType, effect, param });
    return `${type} 开始了：${param}`;
  }),
};
