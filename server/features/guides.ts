import { PropEnum } from '../../src/config/enums/items';
import { RoomGuideEnum as Section } from '../../src/config/enums/status';
import type { Handlers } from '../connection';
import { game } from '../game';
import { hearNews } from '../news';
import { playerOrder } from '../orders';
import { amountOf, isTaught, lessonsOf, type PlayerData } from '../player';
import { kingTaskTime } from './kingRoad';
import { isRiverFull } from './starRiver';
import { tasksDone } from './tasks';

/** The second task brings the first warhead. */
const ARMED = 2;
const CLASSIC = 7;

/** What the classic ponds teach, each once, as soon as the player can use it. */
const LESSONS: readonly [section: Section, isDue: (player: PlayerData) => boolean][] = [
  [Section.WARHEAD, (player) => tasksDone(player) >= ARMED && holds(player, PropEnum.BRONZE_WARHEAD)],
  [Section.TICKET, (player) => holds(player, PropEnum.FISH_TICKIT)],
  [Section.KINGTASK, (player) => kingTaskTime(player) > 0],
  [Section.LOTTERY, isRiverFull],
];
const holds = (player: PlayerData, itemId: number): boolean => amountOf(player, itemId) > 0;

const teach = (player: PlayerData, guideSecIndex: Section): void => {
  if (isTaught(player, guideSecIndex)) return;
  lessonsOf(player).push(guideSecIndex);
  game.save(player);
  const taskTime = guideSecIndex === Section.KINGTASK ? kingTaskTime(player) : 0;
  for (const connection of game.connectionsOf(player.id)) connection.send('GuideSecRes', { guideSecIndex, taskTime });
};

hearNews((player) => {
  const lesson = LESSONS.find(([section, isDue]) => !isTaught(player, section) && isDue(player));
  if (!lesson) return;
  const plays = [...game.connectionsOf(player.id)].some(({ seat }) => seat && seat.room.type <= CLASSIC);
  if (plays) teach(player, lesson[0]);
});

export const handlers: Handlers = {
  /** A section is over. */
  GuideSecReq({ player }, { guideSecIndex }) {
    if (guideSecIndex === Section.WARHEAD) teach(player, Section.GET_WARHEAD);
    if (guideSecIndex !== Section.EX || isTaught(player, Section.EX)) return;
    lessonsOf(player).push(Section.EX);
    game.save(player);
  },
};

export const orders = {
  教学: playerOrder(
    '教学 玩家ID 段：在鱼塘里重新教一次；1 弹头，2 弹头来源，4 渔票，5 王者之路，8 抽奖，11 大厅的兑换',
    (player, section = 1) => {
      player.notes.lessons = lessonsOf(player).filter((one) => one !== section);
      if (section !== Section.EX) teach(player, section);
      return `${player.name} 的教学：${section}`;
    },
  ),
};
