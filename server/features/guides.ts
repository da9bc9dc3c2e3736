/*
 * Decides after each piece of a player's news whether to teach him something or point a finger at
 * his next step. The first lesson in the table that is due and not yet taught wins; a finger is
 * considered only when there is none. Taught sections and shown fingers are kept in two lists with
 * the player, which is what makes each appear once. The client reports finished sections back, and
 * that can lead on to another one. The tip for bosses stands apart and keeps no memory.
 */
import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { CommonEnum, RoomGuideEnum as Section, RequesetRoomState as Type } from '../../src/config/enums/status';
import type { Handlers } from '../connection';
import { game } from '../game';
import { Deed, hearNews } from '../news';
import { playerOrder } from '../orders';
import { amountOf, isTaught, lessonsOf, noted, type PlayerData } from '../player';
import { watch } from '../room/news';
import type { Seat } from '../room/Seat';
import { WARHEAD_IDS } from '../room/warheads';
import { kingTaskTime } from './kingRoad';
import { isGiftReady } from './onlineGift';
import { isRiverFull } from './starRiver';
import { isCardDone, taskNow, tasksDone } from './tasks';

/** The second task brings the first warhead. */
const ARMED = 2;
/**
 * The highest room type where news brings lessons or fingers.
 */
const CLASSIC = 7;

/** An egg costs so many points. */
const EGG = 10;

/** What the classic ponds teach, each once, as soon as the player can use it; some of it only in the pond of its own. */
const LESSONS: readonly [section: Section, isDue: (player: PlayerData) => boolean, room?: Type][] = [
  [Section.WARHEAD, (player) => tasksDone(player) >= ARMED && holds(player, PropEnum.BRONZE_WARHEAD)],
  [Section.TICKET, (player) => holds(player, PropEnum.FISH_TICKIT)],
  [Section.KINGTASK, (player) => kingTaskTime(player) > 0],
  [Section.LOTTERY, isRiverFull],
  [Section.BOSS2, (player) => holds(player, PropEnum.CHEST), Type.ROOM3],
  [Section.LZ_STEP1, (player) => DRAGON_BALLS.some((ball) => holds(player, ball)), Type.ROOM2],
  [Section.LZ_STEP2, (player) => amountOf(player, PropEnum.LZ_COUNT) >= EGG, Type.ROOM2],
  [Section.LZ_STEP3, (player) => DRAGON_BALLS.every((ball) => holds(player, ball)), Type.ROOM2],
];
/**
 * The table above may use this before its declaration, because its functions run only after the
 * module has loaded.
 */
const holds = (player: PlayerData, itemId: number): boolean => amountOf(player, itemId) > 0;
/** Steps that a finger points at, instead of a lesson. */
const isStep = (section: Section): boolean => section >= Section.LZ_STEP1;

const teach = (player: PlayerData, guideSecIndex: Section): void => {
  // Callers needn't check first: a section already in the list is neither sent nor saved again.
  if (isTaught(player, guideSecIndex)) return;
  lessonsOf(player).push(guideSecIndex);
  game.save(player);
  const taskTime = guideSecIndex === Section.KINGTASK ? kingTaskTime(player) : 0;
  for (const connection of game.connectionsOf(player.id)) {
    // Steps have the same numbers as their status codes, so the section itself is sent as the
    // code.
    if (isStep(guideSecIndex)) connection.send('CommonStatus', { code: guideSecIndex });
    else connection.send('GuideSecRes', { guideSecIndex, taskTime });
  }
};

// ── Fingers ──────────────────────────────────────────────────────────────────

const SKILLS: Readonly<Record<number, number>> = {
  [PropEnum.LOCK]: 5,
  [PropEnum.FROZEN]: 6,
  [PropEnum.RAGE]: 7,
  [PropEnum.CLONE]: 8,
  [PropEnum.FREE_CLONE]: 8,
};
/**
 * These share one list of shown fingers with the skills above, so no two meanings may have the
 * same number, and 0 would count as no finger.
 */
const [TASK, GUN, GIFT, CARD] = [1, 2, 3, 41];
/** Where the player's next step is: what the first tasks ask for, and prizes that wait. */
const nextStep = (seat: Seat): number | undefined => {
  const { player, room } = seat;
  // Only one candidate comes back, and a waiting gift goes before all others; if its finger was
  // shown already, point tries no second choice.
  if (isGiftReady(player)) return GIFT;
  if (room.type !== Type.ROOM1) return isCardDone(seat) ? CARD : undefined;
  const task = taskNow(player);
  // Asked before the type: a finished REACH_GUN task points at the task (1), no longer at the gun
  // (2).
  if (task?.isDone) return TASK;
  if (task?.type === Deed.REACH_GUN) return GUN;
  return task?.type === Deed.USE_ITEM ? SKILLS[task.typeId] : undefined;
};
const pointedOf = noted<number[]>('pointed', () => []);
/** Each finger points once. */
const point = (seat: Seat): void => {
  const { player, connection } = seat;
  const pointed = pointedOf(player);
  const finger = nextStep(seat);
  if (!finger || pointed.includes(finger)) return;
  pointed.push(finger);
  connection?.send('CommonStatus', { code: CommonEnum.FINGER, msg: `${finger}` });
};

hearNews((player, deed, object) => {
  // Who has fired a warhead by himself only learns where the next ones come from.
  if (deed === Deed.USE_ITEM && WARHEAD_IDS.includes(object) && !isTaught(player, Section.WARHEAD)) {
    // Booked without being sent, so that the general warhead lesson won't follow later.
    lessonsOf(player).push(Section.WARHEAD);
    teach(player, Section.GET_WARHEAD);
  }
  // A player can have several connections, in the hall and in a room; only one with a seat tells
  // which pond he is in.
  const seat = [...game.connectionsOf(player.id)].find((connection) => connection.seat)?.seat;
  if (!seat || seat.room.type > CLASSIC) return;
  // A lesson without a room takes the current one as its default and so fits everywhere. With a
  // warhead and tickets both due, the warhead is taught now and the tickets at the next news.
  const lesson = LESSONS.find(
    ([section, isDue, room = seat.room.type]) => room === seat.room.type && !isTaught(player, section) && isDue(player),
  );
  if (lesson) teach(player, lesson[0]);
  else point(seat);
});
watch({
  /** A warhead is for such moments. */
  bossCame({ player, playsForGold, connection }) {
    if (!playsForGold || !WARHEAD_IDS.some((itemId) => holds(player, itemId))) return;
    connection?.send('CommonStatus', { code: CommonEnum.KILL_BOSS_TIPS });
  },
});

export const handlers: Handlers = {
  /** A section is over. */
  GuideSecReq({ player }, { guideSecIndex }) {
    if (guideSecIndex === Section.WARHEAD) teach(player, Section.GET_WARHEAD);
    // Other sections were booked when teach sent them. EX isn't in the table of lessons, so the
    // client's report is what books it.
    if (guideSecIndex !== Section.EX || isTaught(player, Section.EX)) return;
    lessonsOf(player).push(Section.EX);
    game.save(player);
  },
};

export const orders = {
  教学: playerOrder(
    '教学 玩家ID 段：在鱼塘里重新教一次；1 弹头，2 弹头来源，4 渔票，5 王者之路，7 龙族宝箱，8 抽奖，11 大厅的兑换，20 至 22 龙珠',
    (player, section = 1) => {
      // It has to leave the list first, or teach would return at once.
      player.notes.lessons = lessonsOf(player).filter((one) => one !== section);
      if (section !== Section.EX) teach(player, section);
      return `${player.name} 的教学：${section}`;
    },
  ),
};
