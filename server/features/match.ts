import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState } from '../../src/config/enums/status';
import { T_FishKinds_Table } from '../../src/config/fish';
import { FREE_SKILLS, matchFee, type T_Match, T_Match_Table, type T_Task, T_Task_Table } from '../../src/config/rooms';
import { Board, rivalsBetween } from '../boards';
import { dayNumber, now, nowSeconds } from '../clock';
import type { Handlers } from '../connection';
import { type Run as Day, type EventRow, settleNow } from '../events';
import { game } from '../game';
import { isTryout } from '../local';
import { sendMail } from '../mails';
import { order, playerOrder } from '../orders';
import { dailyOf, give, type PlayerData, pay } from '../player';
import { shotCost } from '../room/guns';
import { report, watch } from '../room/news';
import { drawn, isCatch } from '../room/odds';
import { isInReach, type Swimmer } from '../room/Pond';
import { balanceOf } from '../room/Room';
import { seatOf } from '../room/rooms';
import { rules } from '../room/rules';
import type { Seat } from '../room/Seat';
import { refund } from '../room/shots';
import { nameOf, shownCount } from '../words';

const { DjsRoom } = RequesetRoomState;
const BULLETS = 1200;
/** A run of average luck comes near the score that earns the first reward. */
const LUCK = 1.3;
/** Runs end shortly before the list does: all of them count. */
const [OPENS, ENDS, CLOSES] = ['09:00:00', '20:59:55', '21:00:00'];
const SUNDAY = 0;
/** Each run raises what the next one counts, in percent. */
const [RAISE, MOST_RAISE] = [2, 10];

// ── The day's list ───────────────────────────────────────────────────────────

const day: EventRow = {
  name: 'match',
  days: 1,
  every: 1,
  isClosed: () => !isTryout() && clockTime() >= CLOSES,
  settle: (run) => settle(run),
};
export const events = [day];
/** The evening pays before the day is over: the server's own players have all their points from the start. */
const newBoard = ({ id, award }: T_Match): Board =>
  new Board(
    `match ${id}`,
    day,
    rivalsBetween(`match ${id} rivals`, { best: 3300, last: 1500 }, () => award, 0),
  );
const boards = new Map<number, Board>();
const boardOf = (match: T_Match): Board => {
  const board = boards.get(match.id) ?? newBoard(match);
  boards.set(match.id, board);
  return board;
};

const clockTime = (): string => new Date(now()).toTimeString();
const isOpen = (): boolean => isTryout() || (clockTime() >= OPENS && clockTime() < ENDS);
/** Sundays belong to the match that costs nothing: the hall shows those whose `show` is this. */
const shownNow = (): number => Number(new Date(now()).getDay() === SUNDAY);
export const login = () => ({ matching: shownNow() });
const mayPlay = (player: PlayerData): boolean => isOpen() && (isTryout() || chosen(player).show === shownNow());

// ── A player's day ───────────────────────────────────────────────────────────

interface Run {
  bullets: number;
  score: number;
  /** When it began, and how long its bullets lasted: of equal scores the faster leads. */
  began?: number;
  took?: number;
  /** Free skills that were used, by their cards. */
  used?: Record<number, number>;
  /** What is to be caught, and how much of it was. */
  task?: { id: number; done: number[]; ends: number };
}
interface MatchDay {
  best: number;
  entries: number;
  power: number;
  hasAward: boolean;
  run?: Run;
}
interface Held {
  date: string;
  matches: Record<number, MatchDay>;
}
/** Which match a player has chosen in the hall. */
const chosen = ({ notes }: PlayerData): T_Match =>
  T_Match_Table.getVoListByRoomId(DjsRoom).find(({ id }) => id === notes.matchId) ??
  T_Match_Table.getVoListByRoomId(DjsRoom)[0];
const heldBy = ({ notes }: PlayerData): Held | undefined => notes.match as Held | undefined;
/** The day whose list his runs belong to. */
const listOf = (player: PlayerData): number => dayNumber(Date.parse(`${heldBy(player)?.date}T12:00`));
/** The matches in which he has a run under way, or one whose result he hasn't asked for. */
const underWay = (player: PlayerData): T_Match[] =>
  T_Match_Table.getAllVo().filter(({ id }) => heldBy(player)?.matches[id]?.run);
const dayOf = (player: PlayerData): MatchDay => {
  dailyOf(player);
  const date = player.day;
  const held = heldBy(player);
  // Where matches keep no hours, runs go on until midnight.
  if (held?.date !== date && underWay(player).length) endRuns(dayNumber() - 1);
  const today = held?.date === date ? held : { date, matches: {} };
  player.notes.match = today;
  const { id } = chosen(player);
  today.matches[id] ??= { best: 0, entries: 0, power: 0, hasAward: false };
  return today.matches[id];
};
/** Rage and clones come with each run, so often; nobody's own cards make a run better. */
const SKILLS: Readonly<Record<number, number>> = {
  [PropEnum.RAGE]: 0,
  [PropEnum.CLONE]: 0,
  [PropEnum.FREE_RAGE]: FREE_SKILLS,
  [PropEnum.FREE_CLONE]: FREE_SKILLS,
};
const skillsLeft = (run: Run | undefined, card: number): number => SKILLS[card] - (run?.used?.[card] ?? 0);
const useSkill = (run: Run | undefined, card: number): boolean => {
  if (!run?.bullets || !skillsLeft(run, card)) return false;
  run.used = { ...run.used, [card]: (run.used?.[card] ?? 0) + 1 };
  return true;
};
/** Ends a run, and puts its score where it belongs: on the list of its own day. */
const finish = (player: PlayerData, match = chosen(player)): { power: number; score: number } => {
  const held = heldBy(player)!.matches[match.id];
  const { power } = held;
  const { score = 0, took } = held.run ?? {};
  const final = Math.floor(score * (1 + power / 100));
  held.run = undefined;
  held.power = Math.min(MOST_RAISE, power + RAISE);
  if (final > held.best) {
    held.best = final;
    boardOf(match).enter(player, final, { tie: took, run: listOf(player) });
  }
  if (match.basicsReward && final >= match.basicsScore && !held.hasAward) {
    held.hasAward = true;
    give(player, match.basicsReward, match.basicCount);
  }
  game.save(player);
  return { power, score };
};
const resultOf = (player: PlayerData, { power, score: curScore }: { power: number; score: number }) => {
  const match = chosen(player);
  const { best } = heldBy(player)!.matches[match.id];
  const places = boardOf(match).places(listOf(player));
  const rank = places.findIndex(([id]) => id === player.id) + 1;
  const [, before] = places[rank - 2] ?? [];
  const prize = rank ? match.award.find((band) => rank <= band.rank)?.award : undefined;
  return {
    bullet: 0,
    score: best,
    rank,
    power,
    curScore,
    awardItem: prize && { itemId: prize.item, totalCount: prize.count },
    preRank: Math.max(0, rank - 1),
    preRankScoreGap: before ? before.value - best : 0,
  };
};
/** The purse that stands over the result holds what the run has earned. */
const tellResult = (player: PlayerData, result: ReturnType<typeof finish>): void => {
  const seat = seatOf(player.id);
  if (seat) seat.connection?.send('UserBalanceRes', balanceOf(seat));
  game.tell(player, 'MatchResultRes', resultOf(player, result));
};

// ── The end of the day ───────────────────────────────────────────────────────

/** Who has signed up since runs were ended last: his may be under way, wherever he is. */
const signedUp = (): { ids: number[] } => game.shared('match players', () => ({ ids: [] }));
/** Ends what a player has under way, in all matches; the answer is by match. */
const endRunsOf = (player: PlayerData): Map<number, ReturnType<typeof finish>> =>
  new Map(underWay(player).map((match) => [match.id, finish(player, match)]));
/** Ends the runs of all days up to the last; whoever sits there is told his result once everybody is on the list. */
const endRuns = (last: number): void => {
  const signed = signedUp();
  const players = signed.ids.flatMap((id) => game.player(id) ?? []);
  const ended = players.filter((player) => listOf(player) <= last);
  if (!ended.length) return;
  signed.ids = players.flatMap((player) => (listOf(player) > last ? player.id : []));
  game.keepShared('match players');
  const results = ended.map((player) => endRunsOf(player).get(chosen(player).id));
  for (const [i, player] of ended.entries()) {
    const [seat, result] = [seatOf(player.id), results[i]];
    if (seat?.room.type !== DjsRoom || !result) continue;
    endSkills(seat);
    tellResult(player, result);
  }
};
setInterval(() => {
  if (!isOpen()) endRuns(dayNumber());
}, 1000).unref();

// ── The run ──────────────────────────────────────────────────────────────────

const bonuses = (): T_Task[] => T_Task_Table.getAllVo().filter(({ roomid }) => roomid === DjsRoom);
const wantedBy = ({ typeId, target }: T_Task): { icon: number; count: number }[] => {
  const counts = String(target).split(',');
  return String(typeId)
    .split(',')
    .map((icon, i) => ({ icon: Number(icon), count: Number(counts[i]) }));
};
const tellTask = (seat: Seat, run: Run, isComplete = 0): void => {
  if (!run.task) return;
  const { id: taskId, done, ends } = run.task;
  const status = { taskId, taskStatus: done.join(','), countDown: Math.max(0, ends - nowSeconds()), isComplete };
  if (isComplete) seat.room.tell('DjsRoomTaskStartRes', { ...status, pid: seat.player.id });
  else seat.connection?.send('DjsRoomTaskStartRes', status);
};
// Who comes back finds the task that his run still counts.
watch({
  arrived(seat) {
    if (seat.room.type !== DjsRoom) return;
    const { run } = dayOf(seat.player);
    if (run?.task && run.task.ends > nowSeconds()) tellTask(seat, run);
  },
});
/** Counts a catch for the bonus task; done, it brings points, and a missed one makes way for the next. */
const countTask = (seat: Seat, run: Run, fish: Swimmer): void => {
  if (!run.task || run.task.ends < nowSeconds()) {
    const next = drawn(bonuses());
    if (!next) return;
    run.task = { id: next.id, done: wantedBy(next).map(() => 0), ends: nowSeconds() + next.time / 1000 };
    tellTask(seat, run);
  }
  const task = bonuses().find(({ id }) => id === run.task?.id);
  if (!task) return;
  const icon = T_FishKinds_Table.getVoByKey(fish.kind.id)?.fishkindIcon;
  const wanted = wantedBy(task);
  const place = wanted.findIndex((one, i) => one.icon === icon && run.task!.done[i] < one.count);
  if (place < 0) return;
  run.task.done[place]++;
  const isDone = wanted.every(({ count }, i) => run.task!.done[i] >= count);
  tellTask(seat, run, Number(isDone));
  if (!isDone) return;
  run.score += task.award[0].count;
  run.task = undefined;
};

/** The next run begins without them. */
const endSkills = ({ skills }: Seat): void => {
  for (const card of skills.keys()) skills.set(card, 0);
};

rules.set(DjsRoom, {
  isQuiet: true,
  mayEnter: mayPlay,
  spend: ({ player }, card) => (card in SKILLS ? useSkill(dayOf(player).run, card) : undefined),
  info({ player, ready }) {
    const today = dayOf(player);
    // Who comes back asks for no result of a run that is over.
    if (today.run && !today.run.bullets && !ready) finish(player);
    const { best, entries, power, hasAward, run } = today;
    const rank = best ? boardOf(chosen(player)).placeOf(player.id) : 0;
    const standing = [best, rank, run?.bullets ?? 0, run?.score ?? 0, entries, power, Number(hasAward)];
    const skills = [PropEnum.FREE_RAGE, PropEnum.FREE_CLONE].map((card) => skillsLeft(run, card));
    return { matchInfo: [...standing, ...skills].join(',') };
  },
  hit(seat, { fishId }) {
    const { room, player } = seat;
    const { run } = dayOf(player);
    const fish = room.pond.fish.get(fishId);
    if (!run?.bullets || !seat.trigger.arrive(true)) return;
    run.bullets--;
    if (!run.bullets) {
      run.took = now() - (run.began ?? 0);
      endSkills(seat);
    }
    report(seat, (watcher) => watcher.fired?.(seat, shotCost(seat.gunId)));
    room.keepSoon(seat);
    if (!fish || !isInReach(fish)) refund(seat, fishId, 0);
    else if (isCatch(fish.kind.score / LUCK)) {
      run.score += fish.kind.score;
      room.pond.remove(fish);
      const caught = { userId: player.id, fishId, voId: fish.kind.id, bulletCost: 1 };
      room.tell('FishingHitRes', { status: 0, fishingHit: [caught] });
      countTask(seat, run, fish);
    }
  },
});

// ── Settling ─────────────────────────────────────────────────────────────────

const [WON, LOST] = [4, 5];
/** Pays the places of a day. The server may have been down when its runs were to end. */
const settle = ({ no, start }: Day): void => {
  endRuns(no);
  const date = new Date(start * 1000).toLocaleDateString('zh');
  for (const match of T_Match_Table.getVoListByRoomId(DjsRoom)) {
    const { title, award } = match;
    for (const [place, [playerId, { value }]] of boardOf(match).places(no).entries()) {
      const player = game.player(playerId);
      if (!player) continue;
      const prize = award.find(({ rank }) => place < rank)?.award;
      if (prize) give(player, prize.item, prize.count);
      // The mail sets it in brackets of its own.
      const where = ['积分赛', title.replace(/[【】]/g, ''), date];
      const won = prize && [place + 1, ...where, place + 1, nameOf(prize.item), shownCount(prize.item, prize.count)];
      sendMail(player, won ? WON : LOST, (won ?? [value, ...where, '未获得名次']).map(String));
    }
  }
};
export const orders = {
  比赛子弹: playerOrder('比赛子弹 玩家ID 数量：积分赛的这一局还剩这么多子弹', (player, bullet) => {
    const { run } = dayOf(player);
    if (!run || !(bullet > 0)) return '玩家不在比赛中';
    run.bullets = bullet;
    game.tell(player, 'MatchResultRes', { bullet });
    return `还剩${bullet}`;
  }),
  结算比赛: order('结算比赛：发放今天积分赛的奖励，晚上不再发放', () => (settleNow(day) ? '已结算' : '今天已经结算过')),
};

const [SIGNED, CANT_PAY, CLOSED] = [0, 1, 2];

export const handlers: Handlers = {
  /** The hall names the match that was chosen where other rooms repeat their type. */
  RoomInfoReq({ player }, { type, roomId }) {
    if (type === DjsRoom) player.notes.matchId = roomId;
  },
  DjsRankReq(session) {
    const { player } = session;
    const match = chosen(player);
    const { award } = match;
    const board = boardOf(match);
    const places = board.places();
    const ranks = award.map((_, band) => {
      const [, first] = places[award[band - 1]?.rank ?? 0] ?? [];
      return { userName: first?.name ?? '', score: first?.value ?? 0 };
    });
    session.send('DjsRankRes', { ranks, myRank: board.placeOf(player.id) });
  },
  MatchSignUpReq(session) {
    const { seat, player } = session;
    if (seat?.room.type !== DjsRoom) return;
    const today = dayOf(player);
    const refuse = (state: number): void => session.send('MatchSignUpRes', { userId: player.id, state });
    if (!mayPlay(player)) return refuse(CLOSED);
    const fee = matchFee(chosen(player), today.entries);
    if (today.run?.bullets || !pay(player, { itemId: fee.item, count: fee.count })) return refuse(CANT_PAY);
    if (today.run) finish(player);
    today.entries++;
    today.run = { bullets: BULLETS, score: 0, began: now() };
    const { ids } = signedUp();
    if (!ids.includes(player.id)) ids.push(player.id);
    game.keepShared('match players');
    game.save(player);
    seat.room.tell('MatchSignUpRes', { userId: player.id, state: SIGNED, bullet: BULLETS, score: 0 });
  },
  MatchResultReq(session) {
    const { player } = session;
    const today = dayOf(player);
    if (!today.run) return;
    if (today.run.bullets) {
      session.send('MatchResultRes', { bullet: today.run.bullets });
      return;
    }
    tellResult(player, finish(player));
  },
};
