import { FunctionKillType as Kill } from '../../config/enums/pond';
import type { BonusGame } from './BonusGame';
import type { GameBadge } from './GameBadge';

/** A bonus game that fish bring. */
export interface Game {
  /** The game that a family of fish shares. */
  gid: number;
  /** Its resource group; games of one group play one after the other. */
  group: string;
  view(): Promise<new () => BonusGame>;
  /** Everybody sees it, not only who caught the fish. */
  forAll?: boolean;
  /** The fish that it is named by, if not the first one that brings it. */
  fishId?: number;
  /** It plays with the fish of the pond, and stays where they are. */
  inPond?: boolean;
  /** Its player fires on meanwhile. */
  fires?: boolean;
  /** With its fish automatic fire ends: the player has something else to do. */
  calls?: boolean;
  /** It counts for the gifts of the boss season: once it is over, the player hears how they stand. */
  gifts?: boolean;
  /** Milliseconds until it begins, if more than usual. */
  delay?: number;
  /** On the screens of the others its fish turns over the seat; or this badge plays there, */
  badge?(): Promise<new () => GameBadge>;
  /** or the game itself, so large. */
  small?: number;
}

/** By the function type of the fish. */
export const GAMES = new Map<number, Game>();
const enter = (kind: number, game: Game): void => {
  if (GAMES.has(kind)) throw new Error(`Two bonus games come by ${kind}`);
  GAMES.set(kind, game);
};
const list = (
  kinds: readonly number[],
  group: string,
  view: Game['view'],
  more: Omit<Game, 'gid' | 'group' | 'view'> = {},
): void => {
  for (const kind of kinds) enter(kind, { gid: kinds[0], group, view, ...more });
};

// ── Numbers, rings and wheels ────────────────────────────────────────────────

const roll = async () => (await import('./roll/LuckyRollView')).LuckyRollView;
const RED = [Kill.LUCKY_ROLL_1, Kill.LUCKY_ROLL_1_2, Kill.LUCKY_ROLL_1_3, Kill.LUCKY_ROLL_1_4, Kill.LUCKY_ROLL_1_5];
const BLUE = [
  Kill.LUCKY_ROLL_2,
  Kill.LUCKY_ROLL_2_2,
  Kill.LUCKY_ROLL_2_3,
  Kill.LUCKY_ROLL_2_4,
  Kill.LUCKY_ROLL_2_5,
  Kill.LUCKY_ROLL_2_6,
  Kill.LUCKY_ROLL_2_7,
];
const rollBadge = async () => (await import('./roll/LuckyRollTips')).LuckyRollTips;
const ROLL = { calls: true, badge: rollBadge };
list(RED, 'luckyRoll', roll, { ...ROLL, fishId: 202 });
list(BLUE, 'luckyRoll', roll, { ...ROLL, fishId: 132 });
list([Kill.LUCKY_L3Z], 'lucky3Z', async () => (await import('./rings/Lucky3ZView')).Lucky3ZView, {
  calls: true,
  small: 0.4,
});
const wheel = async () => (await import('./wheel/LuckyWheelRealView')).LuckyWheelRealView;
const wheelBadge = async () => (await import('./wheel/LuckyWTips')).LuckyWTips;
const WHEEL = { calls: true, badge: wheelBadge };
list([Kill.LUCKY_WHEEL_1], 'luckyWheel', wheel, WHEEL);
const THUNDER = [Kill.LUCKY_WHEEL_2, Kill.LUCKY_WHEEL_2_2, Kill.LUCKY_WHEEL_2_3];
list(THUNDER, 'luckyWheel', wheel, { ...WHEEL, fishId: 128 });
const lamps = async () => (await import('./lamps/LuckyTurnView')).LuckyTurnView;
const lampsBadge = async () => (await import('./lamps/LuckyTurnTips')).LuckyTurnTips;
const LAMPS = { calls: true, badge: lampsBadge };
list([Kill.LUCKY_TURN_1], 'luckyTurn', lamps, LAMPS);
list([Kill.LUCKY_TURN_2, Kill.LUCKY_TURN_2_2], 'luckyTurn', lamps, { ...LAMPS, fishId: 130 });
const compass = async () => (await import('./compass/LuckyZZView')).LuckyZZView;
for (const kind of [Kill.LUCKY_LZZ_1, Kill.LUCKY_LZZ_2]) list([kind], 'luckyZZ', compass, { calls: true, small: 0.4 });
list([Kill.LUCKY_TGT], 'luckyTgt', async () => (await import('./digits/LuckyQTXSView')).LuckyQTXSView, { calls: true });
list([Kill.Lucky_YUELAO], 'luckyYueLao', async () => (await import('./grid/LuckyYueLaoView')).LuckyYueLaoView);

// ── Boxes, doors and floors ──────────────────────────────────────────────────

list([Kill.LUCKY_FFBX], 'luckyBox', async () => (await import('./boxes/LuckyBoxView')).LuckyBoxView, { calls: true });
list([Kill.LUCKY_ZS], 'luckyZS', async () => (await import('./doors/LuckyZSView')).LuckyZSView, { gifts: true });
list([Kill.LUCKY_YH], 'luckyYH', async () => (await import('./tower/LuckyYHView')).LuckyYHView);
list([Kill.Lucky_CHAISHEN], 'luckyCaiShen', async () => (await import('./bowl/LuckyCSView')).LuckyCSView);
list([Kill.LUCKY_YJ], 'luckyErDog', async () => (await import('./hunt/LuckyErDogView')).LuckyErDogView);

// ── Shows over the pond, for everybody ───────────────────────────────────────

const ALL = { forAll: true, fires: true };
const CALLS = { ...ALL, calls: true };
list([Kill.LUCKY_LB], 'miniLb', async () => (await import('./blows/MiniLbView')).MiniLbView, CALLS);
list([Kill.LUCKY_BAOJIAN], 'luckyBaojian', async () => (await import('./ladder/LuckyBaoJianView')).LuckyBaoJianView, {
  ...CALLS,
  fishId: 1237,
});
list([Kill.LUCKY_WZT], 'luckyWZT', async () => (await import('./empress/LuckyWZTView')).LuckyWZTView, CALLS);
list([Kill.LUCKY_ZW], 'luckyZW', async () => (await import('./tokens/LuckyZWView')).LuckyZWView, CALLS);
list([Kill.LUCKY_HS], 'luckyHS', async () => (await import('./cards/LuckyHSView')).LuckyHSView, {
  ...ALL,
  gifts: true,
});
list([Kill.Lucky_TSTX], 'luckyTSTX', async () => (await import('./devour/LuckyTSTXView')).LuckyTSTXView, {
  forAll: true,
  inPond: true,
});

// ── Games whose player decides ───────────────────────────────────────────────

list([Kill.LUCKY_TSLJ], 'luckytslj', async () => (await import('./forge/LuckyTSLJView')).LuckyTSLJView, {
  calls: true,
});
list([Kill.LUCKY_FENGHUANG], 'luckyFenghuang', async () => (await import('./eggs/LuckyFHView')).LuckyFHView, {
  calls: true,
  fishId: 1240,
});
list([Kill.LUCKY_SPIDER], 'luckySpider', async () => (await import('./web/LuckyZZJView')).LuckyZZJView, {
  calls: true,
});
list([Kill.LUCKY_SHOUXING], 'luckySWK', async () => (await import('./matrix/LuckyShouXingLayer')).LuckyShouXingLayer);
list([Kill.LUCKY_LX], 'luckyLuXing', async () => (await import('./sage/LuckyLuXingView')).LuckyLuXingView);
list([Kill.BOX_START], 'chooseTreasure', async () => (await import('./chests/ChooseTreasureView')).ChooseTreasureView, {
  calls: true,
  delay: 1500,
  badge: async () => (await import('./chests/ChooseTreasureTips')).ChooseTreasureTips,
});
list([Kill.PAK_START], 'pakGame', async () => (await import('./packets/PakGameView')).PakGameView);

// ── What bosses leave ────────────────────────────────────────────────────────

const find = async () => (await import('./findBox/FindBoxView')).FindBoxView;
const findBadge = async () => (await import('./findBox/FindBoxTips')).FindBoxTips;
/** Boxes that hold the digits of a number: ten of them, or five pillars. */
export const BOXES: Game = { gid: 8, group: 'findBox', fishId: 203, view: find, badge: findBadge };
export const PILLARS: Game = { gid: 9, group: 'findMLBox', fishId: 201, view: find, badge: findBadge };
/** Sixteen cells over the seat. */
export const CELLS: Game = {
  gid: 999,
  group: 'miniJZ',
  view: async () => (await import('./cells/MiniJzView')).MiniJzView,
  ...ALL,
  small: 0.42,
};
for (const game of [BOXES, PILLARS, CELLS]) enter(game.gid, game);
