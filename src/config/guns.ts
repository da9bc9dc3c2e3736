import { first, type Key, plain, rekeyed, type TimedReward } from './table';

export * from './equipment';

/** A gun level: what a shot costs, and the step to the next one. */
export type T_Gun = {
  id: number;
  type: number;
  /** Coins of one shot. */
  bulletNum: number;
  /** Forge stones of forging the next gun, "item_count"; "0" or "" for none. */
  forgeCostGem: string;
  /** "item_count" to unlock the next gun, or slots of a forge: "item_item…_count" joined by ",". */
  upgradeOrForgeCost: string;
  upgradeOrForgeAward: string;
  /** The gift pack of its privilege page, 0 for none. */
  upgrade_shop: number;
  /** Shares that it adds to the coins of packs and of purchases. */
  base_add: number;
  gm_coin: number;
  abilityType1: number;
  gunAbility1: number;
  /** Share of forges that reach the next gun. */
  chance: number;
};
export const T_Gun_Table = plain<T_Gun>('Gun_Table');

/** What a seat needs to draw and fire a turret; gun skins and divine weapons both carry it. */
export type Turret = {
  id: number;
  bulletId: number;
  rageBulletId: number;
  resUrl: string;
  resCloneUrl: string;
  /** Picture of the base; "" takes the common one. */
  zuoUrl: string;
  /** "x_y": only y counts, how far above its lower edge the turret turns. */
  anchor: string;
  /** Muzzle in the picture, "x_y". */
  gunPos: string;
  size: [width: number, height: number];
  net: number;
  gunAnchorY: number;
};

export type T_Gun_skin = Turret & {
  effGun: number;
  effRage: number;
  star: number;
  power: string;
  pa: number;
  range: number;
  rebound: number;
  speed: number;
  sort: number;
  isroom: number;
};
export const T_Gun_skin_Table = rekeyed<T_Gun_skin>('Gun_skin_Table');
/** The skin that everybody has. */
export const DEFAULT_SKIN = 20000;

/** A gun level that brings something to announce. */
export type T_GunLvUp = {
  id: number;
  gunId: number;
  roomid: number[];
  awardResid: number[];
  awardType: string[];
  awardName: string[];
  /** `time` counts minutes here. */
  award: TimedReward[];
  infoDes: string[];
  /** Room that the announcement leads to, 0 for the hall. */
  gotoRoom: number;
};
const milestones = rekeyed<T_GunLvUp>('GunLvUp_Table');
const steps = (): T_GunLvUp[] => Object.values(milestones.getAllVo());
export const T_GunLvUp_Table = {
  parse: milestones.parse,
  getVoByKey: milestones.getVoByKey,
  getAllVo: steps,
  getVoByGunId: (gunId: Key): T_GunLvUp | undefined => first(steps(), 'gunId', gunId),
  getVoListByRoomid: (room: number): T_GunLvUp[] => steps().filter((step) => step.roomid.includes(room)),
};

export type T_Bullet = { id: number; type: number; resUrl: string };
export const T_Bullet_Table = rekeyed<T_Bullet>('Bullet_Table');

export type T_Net = { id: number; movie: string; size: [width: number, height: number] };
export const T_Net_Table = rekeyed<T_Net>('Net_Table');
