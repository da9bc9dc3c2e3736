import { ChangeGunState as Change, BagItemType as Type } from '../config/enums/items';
import {
  type Effect,
  type StarsAndEffects,
  T_EquipEffect_Table,
  type T_FlyShow,
  T_FlyShow_Table,
  T_GBShow_Table,
  type T_GunShow,
  T_GunShow_Table,
  T_GunWing_Table,
  T_Msshow_Table,
  T_SQShow_Table,
} from '../config/equipment';
import { T_Item_Table } from '../config/general';
import { CONFIG } from '../core/CONFIG';
import type { EntryName } from '../core/entries/entries';
import type { HDModel } from '../core/model/HDModel';
import type { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { checkUserGunId } from '../core/session/guns';
import { aboutArtifact } from '../core/text/aboutArtifact';
import { Language } from '../core/text/Language';
import type { GunShowView } from '../core/ui/GunShowView';
import { type Moment, RISEN, TREASURE_RISEN } from './gain/ArtifactShow';
import { gainOf, Kind as Resonance } from './resonance/summary';

/** Something that a piece of equipment does, and what its stars add to it. */
export interface Perk {
  name: string;
  icon: string;
  about: string;
  lines: { text: string; star: number }[];
  /** The star that counts, where it isn't the piece's own: a set counts its lowest. */
  reached?: number;
  /** An effect beside the skills. */
  isBeside?: boolean;
  /** What resonance adds to it. */
  resonance?: string;
}
/** The picture of a spirit, and of its name where that is written in a way of its own. */
interface Portrait {
  ground: string;
  role?: string;
  name?: string;
}
export interface Piece {
  id: number;
  quality: number;
  /** The places of guns and wings that can't rise. */
  sort?: number;
  /** Its fragment; 0 for pieces without stars. */
  chip: number;
  /** Fragments of each star; the first builds it. */
  costs: readonly number[];
  /** Where to get it, and its fragments; artifacts don't tell. */
  from?: string;
  portrait?: Portrait;
  /** In which part of the list it stands. */
  part?: number;
}
/** One kind of equipment: a page of the collection. */
export interface Kind {
  type: Type;
  name: string;
  /** Its level in words, where its stars are too many to be drawn. */
  written(level: number): string;
  pieces(): Piece[];
  /** What the parts of its list are called, where it has some. */
  parts?: readonly string[];
  /** `stars` are those of its resonance. */
  perks(id: number, stars: number): Perk[];
  hasPortraits?: boolean;
  /** She answers who taps her, and tells all that she does at a glance. */
  answers?: boolean;
  /** Brings the sky that belongs to a piece. */
  showSky?(id: number): void;
  show(view: GunShowView, id: number, onLoaded: () => void): void;
  /** Its other form, as it stands at a seat. */
  showTurret?: Kind['show'];
  /** What is worn of it, and how it is changed; artifacts work without. */
  worn?(player: UserModel): number;
  change?: Change;
  /** Guns are only changed for others. */
  keepsOne?: boolean;
  resonance?: 1 | 2 | 3;
  /** Which panel of the activity center gives fragments of a piece. */
  fragments?: Readonly<Record<number, number>>;
  /** Opens the packs that always sell its fragments. */
  buyFragments?(): void;
  /** The show of its new levels, where it has one. */
  rising?: Moment;
  /** Packs that sell it while their events run: for all of it, or for some pieces. */
  packs?: readonly [entry: EntryName, when: (events: HDModel, id: number) => unknown][];
}

const iconOf = (itemId: number): string => `goodsicon_${itemId}_png`;
export const nameOf = (itemId: number): string => Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);

type Wording = 'desc' | 'GBDesc' | 'MSDesc';
const linesOf = (
  stars: readonly (readonly number[])[],
  wording: Wording,
  write: (value: number) => number | string = (value) => value,
): Perk['lines'] =>
  stars.flatMap(([effect, value, extra], i) => {
    const record = effect ? T_GunWing_Table.getVoByKey(effect) : undefined;
    if (!record) return [];
    const template = record[wording] || record.desc || record.GBDesc || record.MSDesc;
    const shown = record.type === 1 ? Math.floor(value * 100 + 1e-6) : write(value);
    const text = value ? Language.getDynamicTextByStr(template, [shown, i + 1, extra ?? '']) : template;
    return { text, star: i + 1 };
  });
const perkOf = (effect: number, stars: readonly Effect[] = [], wording: Wording = 'desc'): Perk[] => {
  const record = T_EquipEffect_Table.getVoByKey(effect);
  if (!record) return [];
  const { name, res, msres, lv1Desc } = record;
  return [
    { name, icon: `${(wording === 'MSDesc' && msres) || res}_png`, about: lv1Desc, lines: linesOf(stars, wording) },
  ];
};
const starred = ({ icSkill, skStar, icEffect, efStar }: StarsAndEffects, wording?: Wording): Perk[] => [
  ...icSkill.flatMap((skill, i) => perkOf(skill, skStar[i], wording)),
  ...icEffect.flatMap((effect, i) => perkOf(effect, efStar[i], wording)),
];
/** Guns and wings: effects stand beside the skills, and resonance makes some skills stronger. */
const worn = (record: StarsAndEffects, kind: Resonance, stars: number): Perk[] =>
  starred(record).map((perk, i) => ({
    ...perk,
    isBeside: i >= record.icSkill.length,
    resonance: gainOf(kind, stars, perk.name),
  }));
const qualityOf = (id: number): number => T_Item_Table.getVoByKey(id)?.bgcolor ?? 1;

const pieceOf = ({ id, bgcolor, sort, chip, lv, desc }: T_GunShow | T_FlyShow): Piece => {
  return { id, quality: bgcolor, sort, chip, costs: lv, from: desc };
};

const inSteps = (level: number): string => `${level}阶`;

const SKIN_PACKS: Kind['packs'] = [
  ['ZZGiftButton', (events) => events.getZZGiftActivity()],
  ['LsxlButton', (events) => events.getLSXLSkin()],
];
export const GUNS: Kind = {
  type: Type.BATTERY,
  name: '炮台',
  written: inSteps,
  pieces: () => Object.values(T_GunShow_Table.getAllVo()).map(pieceOf),
  perks: (id, stars) => worn(T_GunShow_Table.getVoByKey(id) as StarsAndEffects, Resonance.Gun, stars),
  show: (view, id, onLoaded) => {
    const record = T_GunShow_Table.getVoByKey(id);
    if (record) view.show(record, false, onLoaded);
  },
  worn: (player) => player.getCurSkinId(),
  change: Change.CHANGE_SKIN,
  keepsOne: true,
  resonance: 1,
  packs: SKIN_PACKS,
};
export const WINGS: Kind = {
  type: Type.WING,
  name: '翅膀',
  written: inSteps,
  pieces: () => Object.values(T_FlyShow_Table.getAllVo()).map(pieceOf),
  perks: (id, stars) => worn(T_FlyShow_Table.getVoByKey(id) as StarsAndEffects, Resonance.Wing, stars),
  show: (view, id, onLoaded) => {
    const record = T_FlyShow_Table.getVoByKey(id);
    if (record) view.showFly(record, false, onLoaded);
  },
  worn: (player) => player.getWingId(),
  change: Change.CHANGE_WING,
  resonance: 2,
  packs: SKIN_PACKS,
};

const [FIRST_WEAPON, OWN_EFFECTS, SECOND_SET, NO_SET] = [91_000, 100, 91_005, 91_009];
const PACKS_FROM = 15;
const isOfSecondSet = (id: number): boolean => id >= SECOND_SET && id < NO_SET;
const setLevel = (id: number): number =>
  id >= NO_SET ? 0 : id < SECOND_SET ? CONFIG.getAllGBLv() : CONFIG.getZSAllGBLv();
export const WEAPONS: Kind = {
  type: Type.GB,
  name: '神兵',
  written: inSteps,
  pieces: () =>
    T_GBShow_Table.getAllVo()
      .filter(({ show }) => show)
      .map(({ id, type, chip, lv, desc }) => {
        const key = `flygun_i${id - FIRST_WEAPON}`;
        const name = `flygun_gb_name${id - FIRST_WEAPON}_png`;
        const portrait = { ground: `${key}_di_png`, role: `${key}_png`, name };
        return { id, quality: qualityOf(id), chip, costs: lv, from: desc, portrait, part: type - 1 };
      }),
  parts: ['众神', '战神'],
  hasPortraits: true,
  showSky: (id) => _Notification_.send(NotifyEnum.CHANGE_EQUIP_BG, T_GBShow_Table.getVoByKey(id)?.isDBBg ? id : 0),
  perks: (id) => {
    const weapon = T_GBShow_Table.getVoByKey(id);
    if (!weapon) return [];
    const own = perkOf(OWN_EFFECTS + id - FIRST_WEAPON, weapon.efStar, 'GBDesc');
    return [
      ...own.map((perk) => ({
        ...perk,
        name: nameOf(id),
        icon: iconOf(id),
        about: Language.getText(T_Item_Table.getVoByKey(id)?.desc ?? 0),
      })),
      ...weapon.icSkill.flatMap((skill, i) => perkOf(skill, weapon.skStar[i])),
      {
        name: isOfSecondSet(id) ? `倍率突破・${nameOf(id)}` : '封神・套装羁绊',
        icon: 'gongm_starRed_png',
        about: '',
        lines: linesOf(weapon.jbStar[0], 'desc'),
        reached: setLevel(id),
      },
    ];
  },
  show: (view, id, onLoaded) => {
    const record = T_GBShow_Table.getVoByKey(id);
    if (record) view.showGBRole(record, false, undefined, onLoaded);
  },
  showTurret: (view, id, onLoaded) => {
    const record = T_GBShow_Table.getVoByKey(id);
    if (record) view.show(record, false, onLoaded);
  },
  worn: (player) => player.getGBId(),
  change: Change.CHANGE_GB,
  resonance: 3,
  packs: [
    ['YdnjlButton', (events, id) => events.getYDNJLSkin() && isOfSecondSet(id)],
    ['NswzButton', (events, id) => events.getNSWZSkin() && checkUserGunId(PACKS_FROM) && isOfSecondSet(id)],
    ['GBGift1Button', (events, id) => events.getGBGift1Skin() && checkUserGunId(PACKS_FROM) && id < SECOND_SET],
    ['GBGiftButton', (events, id) => events.getGBGiftSkin() && id < SECOND_SET],
    ['YJGiftButton', (_, id) => id === NO_SET],
  ],
};

const artifacts = (
  type: Type,
  name: string,
  list: () => ReturnType<typeof T_SQShow_Table.getVoByBaos>,
  rising: Moment = RISEN,
): Kind => ({
  rising,
  type,
  name,
  written: inSteps,
  pieces: () =>
    list()
      .filter(({ show }) => show)
      .map(({ id, chip, lv }) => ({ id, quality: qualityOf(id), chip, costs: lv })),
  perks: (id) => {
    const piece = T_SQShow_Table.getVoByKey(id);
    if (!piece) return [];
    const bonds = linesOf(piece.jbStar[0] ?? [], 'desc');
    const numbered = type !== Type.BAO;
    const lines = linesOf(piece.efStar, 'GBDesc', CONFIG.reconvertHB).map(({ text, star }, i) => ({
      text: numbered ? `${i + 1}阶:${text}` : text,
      star,
    }));
    return [
      { name: nameOf(id), icon: iconOf(id), about: aboutArtifact(id), lines },
      ...piece.icSkill.flatMap((skill) => perkOf(skill)),
      {
        name: '羁绊',
        icon: 'gongm_starpink_png',
        about: '',
        lines: bonds.length ? bonds : [{ text: '暂无', star: 0 }],
        reached: CONFIG.getAllBaoLv(),
      },
    ];
  },
  show: (view, id, onLoaded) => {
    const record = T_SQShow_Table.getVoByKey(id);
    if (record) view.showBao(record, false, undefined, onLoaded);
  },
});
export const ARTIFACTS: Kind = {
  ...artifacts(Type.SUPER_WEAPON, '神器', () => T_SQShow_Table.getVoByNewBaos()),
  showSky: (id) => _Notification_.send(NotifyEnum.CHANGE_SQ_BG, `${T_SQShow_Table.getVoByKey(id)?.res}_bj_jpg`),
  fragments: { 81001: 10, 81002: 13 },
};
export const TREASURES = artifacts(Type.BAO, '宝器', () => T_SQShow_Table.getVoByBaos(), TREASURE_RISEN);
export const BLESSINGS = artifacts(Type.WUFU, '五福', () => T_SQShow_Table.getVoByWuFu());

export const SECRETARIES: Kind = {
  type: Type.MISHU,
  name: '秘书',
  written: (level) => `Lv.${level}`,
  pieces: () =>
    T_Msshow_Table.getAllVo().map(({ id, chip, lv, quality, desc }) => ({
      id,
      quality,
      chip,
      costs: lv,
      from: desc,
      portrait: { ground: `mishuui_${id}_png` },
    })),
  hasPortraits: true,
  answers: true,
  perks: (id) => starred(T_Msshow_Table.getVoByKey(id) as StarsAndEffects, 'MSDesc'),
  show: (view, id, onLoaded) => {
    const record = T_Msshow_Table.getVoByKey(id);
    if (record) view.showSecretary(record, onLoaded);
  },
  worn: (player) => player.getMSId(),
  change: Change.CHANGE_MS,
  buyFragments: () => CONFIG.openMSGift(),
};

/** The stars of a piece; what is owned has one at least. */
export const levelOf = (id: number): number => {
  const held = CONFIG.getPropItem(id);
  return held ? Math.max(1, held.lv) : 0;
};
/** Whether the player has the fragments for the next star. */
export const canRise = ({ id, chip, costs }: Piece): boolean => {
  const level = levelOf(id);
  return chip > 0 && level < costs.length && CONFIG.getPropNum(chip) >= costs[level];
};

/** Guns and wings that can rise stand before all that have a place. */
const readyFirst = (pieces: readonly Piece[]): Piece[] => [
  ...pieces.filter(canRise),
  ...pieces.filter((piece) => !canRise(piece)).sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0)),
];
/** As a page lists them: what is owned first, but artifacts always as they are. */
export const inOrder = (kind: Kind): Piece[] => {
  const pieces = kind.pieces();
  if (kind.rising) return pieces;
  const isOwned = ({ id }: Piece): boolean => !!CONFIG.getPropItem(id)?.isAct();
  const groups = [pieces.filter(isOwned), pieces.filter((piece) => !isOwned(piece))];
  return groups.flatMap((group) => (kind.hasPortraits ? group : readyFirst(group)));
};
