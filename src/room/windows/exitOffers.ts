/*
 * Puts together what a player is shown on leaving a room: the item collected, a heading and
 * poster, prizes or bosses, a notice, and where the poster's key leads. exitOffer() finds the
 * room's builder in OFFERS and runs it, so award tables, guns, the current match and the random
 * poster are read at the time of the call. The special, cores and no-bankrupt offers are constants
 * handed out again each time, so whoever receives one must not change it.
 */
import {
  T_BG1Award_Table,
  T_BG2Award_Table,
  T_BG3Award_Table,
  T_BG5Rank_Table,
  T_BGMLRank_Table,
} from '../../config/awards';
import { DRAGON_BALLS, PropEnum, ShopIndex } from '../../config/enums/items';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Worldb_Conf_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { um } from '../../core/session/player';
import { matchHere } from '../variants/match/entry';

interface Prize {
  itemId: number;
  count: number;
}
/** What a room says to whoever wants to leave it. */
export interface ExitOffer {
  /** What the room collects: its item, its name, and which items count (by itself that item). */
  collects?: { icon: number; name: string; counts?: readonly number[] };
  /** The server is asked for the count, too. */
  asksCount?: boolean;
  hasRank?: boolean;
  heading?: string;
  poster?: string;
  /** What the prizes lie on. */
  ground?: string;
  prizes?: readonly Prize[];
  bosses?: readonly (readonly [fishKind: number, ground: 1 | 2])[];
  notice?: string;
  /** Where the key on the poster leads. */
  shop?: () => void;
}

const coins = (counts: readonly number[], itemId = PropEnum.GOLD): Prize[] =>
  counts.map((count) => ({ itemId, count }));
const roomGift = (room: Room) => (): void => _Notification_.send(NotifyEnum.OPEN_ROOM_GIFT, room);
const pack = (id: number) => (): void => CONFIG.openGiftCenter(0, id);

/** A player without the gun pack of his level is shown that. */
const gunPack = (): string | undefined => {
  // Guns 10 to 14 look up pack 307 with poster et_b5, guns 15 to 29 pack 308 with et_b14; gun 12,
  // for one, asks for 307. Outside that range the answer is et_b7 and no pack is looked up. A pack
  // already bought gives undefined, so the offer has no poster.
  const gun = um().getMaxGunID();
  if (gun < 10 || gun >= 30) return 'et_b7';
  const [bought, poster] = gun < 15 ? [307, 'et_b5'] : [308, 'et_b14'];
  return um().getLbBoughtById(bought) ? undefined : poster;
};
const firstRoom = (): ExitOffer => {
  const poster = gunPack();
  // The picture decides the shop: the two gun posters lead to the gun gift, et_b7 or no poster to
  // the gold shop. This is settled when the offer is built, so a tap follows the picture shown.
  const sellsGun = poster === 'et_b5' || poster === 'et_b14';
  return {
    collects: { icon: 60001, name: '章鱼爪数量:' },
    heading: 'et_r1',
    poster,
    prizes: coins(T_BG1Award_Table.getVoByKey(1)?.count ?? []),
    shop: () => {
      if (!sellsGun) {
        CONFIG.openShop(ShopIndex.Gold);
        return;
      }
      AutoFFPopUtils.isHandPoBing = true;
      CONFIG.openWanGunGift();
    },
  };
};
/**
 * ROOM7 is the exception here: its count is not asked from the server and it has no rank.
 */
const alchemy = (room: Room, poster: string): ExitOffer => ({
  collects: { icon: 60061, name: '本周丹气:' },
  asksCount: room !== Room.ROOM7,
  hasRank: room !== Room.ROOM7,
  heading: 'et_r4',
  poster,
  prizes: T_BG5Rank_Table.getVoById(1)?.award,
  shop: roomGift(room),
});

/**
 * Without "as const" the pairs would widen to number arrays and no longer fit the bosses type.
 */
const ENERGY_BOSSES = [
  [333, 1],
  [202, 2],
  [129, 2],
  [131, 2],
] as const;
const energy = (packId: number, bosses: ExitOffer['bosses']): ExitOffer => {
  // A whole number from 0 to 99, drawn once so that poster and shop agree: 0 to 30 gives et_b12,
  // 31 to 60 et_b8, 61 to 99 et_b9. A draw of 45 therefore shows et_b8, the one poster here
  // without a shop.
  const chance = Math.floor(Math.random() * 100);
  const isPlain = chance > 30 && chance <= 60;
  return {
    collects: { icon: 40008, name: '号角数量:' },
    heading: 'et_r9',
    poster: chance <= 30 ? 'et_b12' : isPlain ? 'et_b8' : 'et_b9',
    bosses,
    shop: isPlain ? undefined : pack(packId),
  };
};
/**
 * The record holds bare counts, so the caller names the item they are counted in. A missing record
 * gives an empty prize list.
 */
const worldBoss = (record: number, itemId: PropEnum): ExitOffer => ({
  notice: '每日15:00~17:00和 20:00~23:00开启',
  poster: 'et_b13',
  ground: 'et_g4',
  prizes: coins(T_Worldb_Conf_Table.getVoByKey(record)?.award ?? [], itemId),
});
const special: ExitOffer = {
  heading: 'et_r10',
  poster: 'et_b10',
  bosses: [
    [601, 1],
    [602, 1],
    [603, 1],
  ],
};
const noBankrupt: ExitOffer = {
  heading: 'et_r9',
  poster: 'et_b7',
  bosses: [
    [202, 1],
    [212, 1],
    [214, 1],
    [240, 1],
  ],
  shop: () => CONFIG.openShop(ShopIndex.Gold),
};
const cores: ExitOffer = {
  collects: { icon: 50008, name: '能核:' },
  heading: 'et_title3',
  poster: 'et_b15',
  bosses: [
    [225, 2],
    [231, 2],
    [232, 2],
    [233, 2],
  ],
};

const OFFERS: Partial<Record<Room, () => ExitOffer>> = {
  [Room.ROOM1]: firstRoom,
  [Room.ROOM2]: () => ({
    collects: { icon: 69999, name: '龙珠数量:', counts: DRAGON_BALLS },
    hasRank: true,
    heading: 'et_r2',
    poster: 'et_b1',
    prizes: T_BG3Award_Table.getVoByKey(2)?.award,
    shop: roomGift(Room.ROOM2),
  }),
  // Records whose award is 0 or 60002 are left out of the prizes, and of a record's counts the
  // first is shown.
  [Room.ROOM3]: () => ({
    collects: { icon: 60003, name: '宝盒数量:' },
    hasRank: true,
    heading: 'et_r3',
    poster: 'et_b2',
    prizes: T_BG2Award_Table.getAllVo()
      .filter(({ award }) => award !== 0 && award !== 60002)
      .map(({ award, count }) => ({ itemId: award, count: count[0] })),
    shop: roomGift(Room.ROOM3),
  }),
  [Room.ROOM4]: () => ({
    collects: { icon: 60032, name: 'Boss悬赏:' },
    asksCount: true,
    hasRank: true,
    heading: 'et_r8',
    poster: 'et_b3',
    prizes: T_BGMLRank_Table.getVoByKey(1)?.award,
    shop: roomGift(Room.ROOM4),
  }),
  [Room.ROOM5]: () => alchemy(Room.ROOM5, 'et_b4'),
  [Room.ROOM6]: () => alchemy(Room.ROOM6, 'et_b11'),
  [Room.ROOM7]: () => alchemy(Room.ROOM7, 'et_b11'),
  [Room.EnergyRoom_Try]: () => ({
    collects: { icon: 60029, name: '藏宝图数量:' },
    heading: 'et_r5',
    poster: 'et_b8',
    prizes: [{ itemId: PropEnum.BIND_GOLD_WARHEAD, count: 5 }],
    shop: pack(31),
  }),
  [Room.EnergyRoom_Normal]: () =>
    energy(32, [
      [132, 1],
      [128, 1],
      [130, 1],
    ]),
  [Room.EnergyRoom_Middle]: () => energy(33, ENERGY_BOSSES),
  [Room.EnergyRoom_High]: () => energy(48, ENERGY_BOSSES),
  // Without a highAward in the match, prizes stays undefined.
  [Room.DjsRoom]: () => {
    const { highAward: top } = matchHere();
    return {
      notice: '比赛中途退出， 不返报名费呦',
      heading: 'et_r8',
      poster: 'et_b6',
      prizes: top && [{ itemId: top.item, count: top.count }],
    };
  },
  [Room.WorldB1Room_Classic]: () => worldBoss(1, PropEnum.GOLD),
  [Room.WorldB1Room_Energy]: () => worldBoss(2, PropEnum.ENERGY),
  [Room.SpecialNormal_Normal]: () => special,
  [Room.SpecialNormal_Middle]: () => special,
  [Room.SpecialNormal_High]: () => special,
  [Room.NoBankruptRoom]: () => noBankrupt,
  [Room.BossFightRoom_Normal]: () => cores,
  [Room.BossNengHeCall_Normal]: () => cores,
};
/**
 * A room type without a builder gets an empty offer, so callers need no check for undefined, only
 * for the single fields.
 */
export const exitOffer = (roomType: number): ExitOffer => OFFERS[roomType as Room]?.() ?? {};
