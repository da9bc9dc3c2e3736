import { EVENTS } from '../../src/config/eventList';
import { now } from '../clock';
import type { Handlers } from '../connection';
import { type EventRow, isIn, type Run, runOf, timesOf } from '../events';
import { game } from '../game';
import { seesHidden, showHidden } from '../hiddenPanels';
import { playerOrder } from '../orders';
import type { PlayerData } from '../player';
import { dayTotal } from './dayTotal';
import { discounts } from './discounts';
import { dragonDraw } from './dragonDraw';
import { hasCode } from './giftCodes';
import { goldenToad } from './goldenToad';
import { gunFund } from './gunFund';
import { holiday } from './holiday';
import { rebate } from './rebate';
import { reels } from './reels';
import { sevenDays } from './sevenDays';
import { skyTower } from './skyTower';
import { stepTower } from './stepTower';
import { summons } from './summons';
import { canHunt, treasureHunt } from './treasureHunt';
import { wheel } from './wheel';

/** Ways into good rooms: a week in two. */
const shortcuts: EventRow = { name: 'shortcuts', days: 7, every: 14 };

const [HUNT, CODES, WINTER] = [4, 6, 22];
/** The first kind of seven days. */
const SEVEN = 19;
/** For panels that no event of their own opens. */
const weekly: EventRow = { name: 'weekly', days: 7, every: 7 };
/** What the activity center shows, by the numbers of its panels. */
const PANELS: readonly (readonly [id: number, row: EventRow])[] = [
  [1, dragonDraw],
  [HUNT, treasureHunt],
  [CODES, weekly],
  [9, discounts],
  [10, summons],
  [12, reels],
  [13, wheel],
  [14, dayTotal],
  [16, gunFund],
  [17, holiday],
  [18, holiday],
  ...sevenDays.map((row, kind) => [SEVEN + kind, row] as const),
  [WINTER, shortcuts],
];
/** These have no place there now: they show to whom the operator opens them. */
const HIDDEN: typeof PANELS = [
  [2, rebate],
  [5, weekly],
  [7, goldenToad],
  [15, weekly],
  [11, stepTower],
  [222, skyTower],
];
/** Some show only to whom they are good for, or in their season. */
const FOR: Readonly<Record<number, (player: PlayerData, run: Run) => boolean>> = {
  [HUNT]: canHunt,
  [CODES]: hasCode,
  [WINTER]: (_, run) => isIn('snow', run),
};
/** Its window at the dragon boats and at New Year, by months, and what its shop is called from October to March. */
const DRESSES: Readonly<Record<number, number>> = { 1: 2, 2: 2, 6: 1 };
const SHOPS: Readonly<Record<number, number>> = { 1: 2, 2: 2, 3: 2, 10: 3, 11: 1, 12: 2 };
const seasons: EventRow = {
  name: 'seasons',
  days: 1,
  every: 1,
  params() {
    const month = new Date(now()).getMonth() + 1;
    return [
      { key: EVENTS.center.key, value: DRESSES[month] ?? 0 },
      { key: EVENTS.discounts.key, value: SHOPS[month] ?? 0 },
    ];
  },
};
export const events = [seasons];

export const orders = {
  试玩: playerOrder('试玩 玩家ID [0]：在他的活动中心显示没有页签的活动；0 则收起', (player, on = 1) => {
    showHidden(player, on !== 0);
    game.save(player);
    return on ? '重新打开活动中心即可看到' : '已收起';
  }),
};

export const handlers: Handlers = {
  ActivityCenter(session) {
    const shown = seesHidden(session.player) ? [...PANELS, ...HIDDEN] : PANELS;
    const info = shown.flatMap(([id, row]) => {
      const run = runOf(row);
      return run && (FOR[id]?.(session.player, run) ?? true) ? { id, ...timesOf(run, 1000) } : [];
    });
    session.send('ActivityCenter', { info });
  },
};
