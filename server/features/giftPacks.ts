import { RequesetRoomState as Room } from '../../src/config/enums/status';
import { fittingPack, roomPacksOf } from '../../src/config/packs';
import type { Handlers, Session } from '../connection';
import { boughtOf, packOffers } from '../packs';
import type { PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { canBuy, purchasesOf } from '../purchases';

/** The two pages of the gift centre, and what the client asks after a purchase. */
const PAGES: readonly (readonly number[])[] = [[28, 58, 31, 32, 33, 48], [29]];
const FORGE_PACKS = [34, 35, 38, 36];
const FORGE = 1;
const ESSENCE = 309;
/** The client asks with -1, and the field has no sign. */
const ASKS = -1 >>> 0;
const IN_ROOM = 1;
/** Opens the supplies of the pond that the player is in. */
const SUPPLIES = 42;
/** The energy that is sold once opens by the number of its pop-up; the paged packs by one of theirs. */
const [FIRST_ENERGY, ENERGY_POP_UP, MORE_ENERGY] = [290, 1013, 111];
/** Opens the shop for gold cards. It calls no other pop-up when it closes, so it comes last. */
const GOLD_CARD_SHOP = 601;

export const offers = packOffers([{ ids: [ESSENCE], times: 2 }], { per: 'week' });

const hasBought = (player: PlayerData, shopId: number): boolean => boughtOf(player, [shopId]).length > 0;
/**
 * What a room offers who runs out of coins: the gift centre's pack for his gun; of energy, its first pack or others,
 * and the shop where gold cards become more.
 * The first pond has no button for its supplies: there they follow the gift centre's packs.
 */
const helpFor = ({ player, seat }: Session): number[] => {
  if (seat?.purse !== 'coins') return [hasBought(player, FIRST_ENERGY) ? MORE_ENERGY : ENERGY_POP_UP, GOLD_CARD_SHOP];
  const pack = fittingPack(player.maxGunId, (id) => hasBought(player, id));
  if (pack) return [pack];
  const hasSupplies = seat.room.type === Room.ROOM1 && !roomPacksOf(Room.ROOM1).every((id) => hasBought(player, id));
  return hasSupplies ? [SUPPLIES] : [];
};

export const handlers: Handlers = {
  /** A room that has just opened asks how its player stands. */
  Bankrupt(session, { state }) {
    if (!session.seat || state !== ASKS) return;
    const help = helpFor(session);
    session.send('ShopPushMsg', { type: IN_ROOM, shopIds: [0], delayShopids: help, bankruptShopids: help });
  },
  GetLibaoListReq(session, { isLimit }) {
    const page = PAGES[isLimit]?.map((id) => ({ id, count: 0 }));
    session.send('GetLibaoListRes', { isLimit, lbList: page ?? purchasesOf(session.player) });
  },
  GetLimitReq(session, { type }) {
    if (type === FORGE) session.send('GetLimitRes', { type, list: boughtOf(session.player, FORGE_PACKS, true) });
  },
};

const FORGE_GUN = 15;
export const popUps: PopUps = (player) => {
  const coins = fittingPack(player.maxGunId, (id) => hasBought(player, id));
  const canForge = player.maxGunId >= FORGE_GUN && FORGE_PACKS.some((id) => canBuy(player, id));
  return [...(coins ? [coins] : []), ...(canForge ? [FORGE_PACKS[0]] : [])];
};
