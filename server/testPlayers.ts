import { BagItemType, PropEnum } from '../src/config/enums/items';
import { RoomGuideEnum as Section } from '../src/config/enums/status';
import { T_Item_Table } from '../src/config/general';
import { createPlayer, FRESH, RICH } from './accounts';
import { game } from './game';
import { dailyOf, type PlayerData } from './player';

const BEST_GUN = 60;
const BEST_VIP = 12;
const WORN: ReadonlySet<number> = new Set([
  BagItemType.BATTERY,
  BagItemType.WING,
  BagItemType.HEAD_KUANG,
  BagItemType.GB,
  BagItemType.MISHU,
]);

/** One of everything to wear, plenty of everything else. */
const enrich = (player: PlayerData): void => {
  // A new day would take some of it back.
  dailyOf(player);
  Object.assign(player, {
    // With more the first rooms would turn him away.
    coins: 9e12,
    energys: 1e13,
    gems: 1e6,
    coupon: 1e6,
    gunId: BEST_GUN,
    maxGunId: BEST_GUN,
    maxPetGunId: BEST_GUN,
    vipLevel: BEST_VIP,
  });
  player.notes.guide = -1;
  // Nothing is explained to him, unless an order asks for it.
  const steps = [Section.LZ_STEP1, Section.LZ_STEP2, Section.LZ_STEP3];
  player.notes.lessons ??= [
    ...[Section.WARHEAD, Section.GET_WARHEAD, Section.TICKET, Section.EX, Section.BOSS2],
    ...[Section.KINGTASK, Section.LOTTERY, ...steps],
  ];
  player.notes.pointed ??= [1, 2, 3, 5, 6, 7, 8, 41];
  player.items[PropEnum.GAME_CARD] = { count: 999, expried: 0, lv: 0 };
  for (const { id, type } of Object.values(T_Item_Table.getAllVo())) {
    if (id in PropEnum && type === BagItemType.BASE) continue;
    player.items[id] = { count: WORN.has(type) ? 1 : 999, expried: 0, lv: 0 };
  }
};

/**
 * Two accounts for trying things out, for logins from this machine only: `rich` has everything, again at each login, and
 * `fresh` is new every time. Any password will do.
 */
export const testPlayer = (account: string): PlayerData | undefined => {
  if (account === FRESH) return createPlayer();
  if (account !== RICH) return undefined;
  const known = game.store.byName(RICH);
  const player = known ? game.player(known.id) : createPlayer(RICH);
  // In an old store the name may be somebody's own.
  if (!player || player.password) return undefined;
  enrich(player);
  return player;
};
