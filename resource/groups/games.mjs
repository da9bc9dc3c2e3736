/** What every bonus game may show. */
const ALL = ['src/room/games/BonusGame.ts'];

/** A bonus game loads as one, with what its code names. */
export const groups = {
  luckyRoll: ['src/room/games/roll', ...ALL],
  lucky3Z: ['src/room/games/rings', ...ALL],
  luckyWheel: ['src/room/games/wheel', ...ALL],
  luckyTurn: ['src/room/games/lamps', ...ALL],
  luckyZZ: ['src/room/games/compass', ...ALL],
  luckyTgt: ['src/room/games/digits', ...ALL],
  luckyYueLao: ['src/room/games/grid', ...ALL],
  luckyBox: ['src/room/games/boxes', ...ALL],
  luckyZS: ['src/room/games/doors', ...ALL],
  luckyYH: ['src/room/games/tower', ...ALL],
  luckyCaiShen: ['src/room/games/bowl', ...ALL],
  luckyErDog: ['src/room/games/hunt', ...ALL],
  miniLb: ['src/room/games/blows', ...ALL],
  luckyBaojian: ['src/room/games/ladder', ...ALL],
  luckyWZT: ['src/room/games/icons', ...ALL],
  luckyZW: ['src/room/games/tokens', ...ALL],
  luckyHS: ['src/room/games/cards', ...ALL],
  luckyTSTX: ['src/room/games/devour', ...ALL],
  luckytslj: ['src/room/games/forge', ...ALL],
  luckyFenghuang: ['src/room/games/eggs', ...ALL],
  luckySpider: ['src/room/games/web', ...ALL],
  luckySWK: ['src/room/games/matrix', ...ALL],
  luckyLuXing: ['src/room/games/sage', ...ALL],
  chooseTreasure: ['src/room/games/chests', ...ALL],
  findBox: ['src/room/games/findBox', ...ALL],
  findMLBox: ['src/room/games/findBox', ...ALL],
  miniJZ: ['src/room/games/cells', ...ALL],
  pakGame: ['src/room/games/packets', ...ALL],
};
