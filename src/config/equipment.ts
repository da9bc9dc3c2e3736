import type { Turret } from './guns';
import { every, first, type Key, type Pair, plain, type Run, rekeyed } from './table';

/** An effect of the vocabulary and how strong it is; [0, 0] where a star adds nothing. */
export type Effect = [effect: number, value: number];

/** What fragments and stars make of a piece of equipment. */
export type Stars = {
  /** Its fragment, 0 for none. */
  chip: number;
  /** Fragments of each star; the first builds it. */
  lv: number[];
  /** Skills, and for each what every star brings. */
  icSkill: number[];
  skStar: Effect[][];
};
/** The same with effects beside the skills. */
export type StarsAndEffects = Stars & { icEffect: number[]; efStar: Effect[][] };

/** A gun skin outside the rooms. */
export type T_GunShow = StarsAndEffects & {
  id: number;
  netUrl: string;
  resUrl: string;
  color: number;
  /** Where to get it: a text, "vip_" and the level, or "0". */
  desc: string;
  bgcolor: number;
  sort: number;
};
export const T_GunShow_Table = rekeyed<T_GunShow>('GunShow_Table');

export type T_FlyShow = StarsAndEffects & {
  id: number;
  /** Sheet of the clip `movie`, where a page shows the wing as a clip. */
  res: string;
  movie: string;
  sx1: string;
  sx2: string;
  scale: number;
  posY: number;
  isroom: number;
  desc: string;
  bgcolor: number;
  sort: number;
};
export const T_FlyShow_Table = rekeyed<T_FlyShow>('FlyShow_Table');

/** A divine weapon: a turret that stands in for the gun skin. */
export type T_GBShow = Turret &
  Stars & {
    type: number;
    resShowUrl: string;
    resShowUrl2: string;
    resShowMovie: { span: string; idle: string; ani: string };
    resMovie: { span: string; idle: string; attack: string };
    isDBBg: number;
    desc: string;
    icEffect: Effect[];
    efStar: Effect[];
    show: number;
    icjb: number[];
    /** Bonds of the set, by its lowest star. */
    jbStar: Effect[][];
  };
export const T_GBShow_Table = plain<T_GBShow>('GBShow_Table');

/** The secretary. */
export type T_Msshow = StarsAndEffects & {
  id: number;
  resShowUrl: string;
  desc: string;
  bgcolor: number;
  quality: number;
};
export const T_Msshow_Table = plain<T_Msshow>('Msshow_Table');

/** An artifact, treasure or blessing. */
export type T_SQShow = {
  id: number;
  /** 1 artifact, 2 treasure, 3 blessing. */
  type: number;
  icSkill: number[];
  chip: number;
  lv: number[];
  res: string;
  add: number[];
  icEffect: Effect[];
  efStar: Effect[];
  show: number;
  jbStar: Effect[][];
};
const artifacts = plain<T_SQShow>('SqShow_Table');
export const T_SQShow_Table = {
  getVoByKey: artifacts.getVoByKey,
  getAllVo: artifacts.getAllVo,
  getVoByNewBaos: (): T_SQShow[] => every(artifacts.getAllVo(), 'type', 1),
  getVoByBaos: (): T_SQShow[] => every(artifacts.getAllVo(), 'type', 2),
  getVoByWuFu: (): T_SQShow[] => every(artifacts.getAllVo(), 'type', 3),
};

/** How a skill or effect is shown as an icon. */
export type T_EquipEffect = {
  id: number;
  /** 1 skill of a gun or wing, 2 effect, 3 a divine weapon itself, 4 talent. */
  type: number;
  name: string;
  bcolor: number;
  res: string;
  lv1Desc: string;
  /** 1: a new piece of equipment announces it, with `updesc` and `upres`. */
  isupshow: number;
  updesc: string;
  upres: string;
  msres: string;
};
export const T_EquipEffect_Table = { getVoByKey: plain<T_EquipEffect>('EquipEffect_Table').getVoByKey };

/** The wording of an effect: {0} its value, {1} the star, step or line. */
export type T_GunWing = {
  id: number;
  name: string;
  desc: string;
  /** 1: the value is a share and shown in percent. */
  type: number;
  GBDesc: string;
  TFDesc: Run[];
  /** Resonance: the text runs on over several parts, each of a skill and with a value. */
  GMDesc: Run[];
  GMskllIds: number[];
  GMskillValue: number[];
  MSDesc: string;
};
export const T_GunWing_Table = { getVoByKey: plain<T_GunWing>('GunWing_UP_Table').getVoByKey };

export type T_TFLevel = {
  id: number;
  /** Page 1 to 3, or 4 for boosts of room skills. */
  type: number;
  unlock: number[];
  /** What each level takes. */
  cost: Pair[][];
  icEffect: number[];
  efStar: Effect[];
};
export const T_TFLevel_Table = {
  ...plain<T_TFLevel>('TFLevel_Table'),
  getVoByType: (type: Key): T_TFLevel[] => every(T_TFLevel_Table.getAllVo(), 'type', type),
};

/** Resonance of guns (1), wings (2) or divine weapons (3): star totals, and what each brings. */
export type T_Gmlevel = { id: number; type: number; unlock: number[]; skStar: Effect[] };
export const T_Gmlevel_Table = {
  ...plain<T_Gmlevel>('Gmlevel_Table'),
  getDataByType: (type: Key): T_Gmlevel | undefined => first(T_Gmlevel_Table.getAllVo(), 'type', type),
};
