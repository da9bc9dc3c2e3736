/*
 * Turns what happens at the tables into deeds and passes them to happened. One catch can count as
 * several deeds, so that each kind of task finds its own.
 */
import { PropEnum } from '../../src/config/enums/items';
import { Deed, happened } from '../news';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';

const GOLDEN = 2;

/** Tells of what players do at the tables: tasks of all kinds count it. */
watch({
  arrived: ({ player, room }) => happened(player, Deed.JOIN_ROOM, room.type),
  fired({ player }, gun) {
    happened(player, Deed.FIRE, gun);
    happened(player, Deed.FIRE_TODAY);
  },
  paid({ player, purse }, coins) {
    // Only shots paid from the coins purse count as coins spent.
    if (purse === 'coins') happened(player, Deed.SPEND_COINS, PropEnum.GOLD, coins);
  },
  caught({ player, purse, gunId }, { kind }, coins, price) {
    happened(player, Deed.CATCH);
    happened(player, Deed.CATCH_KIND, kind.id);
    if (kind.functionType === GOLDEN) happened(player, Deed.CATCH_GOLDEN, GOLDEN);
    if (kind.isBoss) {
      happened(player, Deed.CATCH_ANY_BOSS);
      happened(player, Deed.CATCH_BOSS);
      // The object is capped by the player's own gun: a price of 500 with a shot cost of 200
      // counts as 200.
      happened(player, Deed.CATCH_BOSS_WITH, Math.min(price, shotCost(gunId)));
    }
    // A catch without winnings reports no win.
    if (coins) happened(player, purse === 'coins' ? Deed.WIN_COINS : Deed.WIN_ENERGY, 0, coins);
  },
  used: ({ player }, itemId, count) => happened(player, Deed.USE_ITEM, itemId, count),
  raisedGun: ({ player }) => happened(player, Deed.REACH_GUN, 0, shotCost(player.maxGunId)),
});
