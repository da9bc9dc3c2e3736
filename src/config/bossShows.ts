/** A boss that pays in the middle of the pond. */
export interface GreatBoss {
  act: string;
  /** Played as it begins, and before the number of a step. */
  opening: string;
  sound?: string;
  /** What moves behind it. */
  ground?: string;
  /** How small it is drawn. */
  size: number;
  /** The counter's plate. */
  plate: string;
  /** The own player's catch is announced over the whole room first. */
  announced?: boolean;
  /** It stays between its steps and takes its leave at the end. */
  parting?: boolean;
}
const SHARK = 'shak_perform_star';
/** By the kind of plate in the fish's record. */
export const GREAT_BOSSES: Readonly<Record<number, GreatBoss>> = {
  3: {
    act: 'act_b1',
    opening: 'jzzy_perform_star',
    sound: 'jzzy_perform_',
    ground: 'actef_b1',
    size: 0.8,
    plate: 'act_bg',
  },
  4: {
    act: 'act_b2',
    opening: 'lyjg_die_coin',
    sound: 'lyjg_perform_',
    ground: 'actef_b2',
    size: 0.7,
    plate: 'act_bg1',
    announced: true,
  },
  5: {
    act: 'act_b3',
    opening: 'hblw_perform_star',
    sound: 'hblw_perform_boom',
    ground: 'actef_b3',
    size: 0.7,
    plate: 'act_bg2',
    announced: true,
  },
  6: {
    act: 'act_shark',
    opening: 'jxsy_perform_star',
    sound: 'jxsy_perform_boom',
    ground: 'actef_shark',
    size: 0.6,
    plate: 'act_bg3',
    announced: true,
  },
  9: { act: 'act_shak', opening: SHARK, sound: 'shak_perform_boom', size: 1, plate: 'act_bg4', announced: true },
  13: {
    act: 'act_longxia',
    opening: SHARK,
    ground: 'actef_longxia',
    size: 1,
    plate: 'act_bg5',
    announced: true,
  },
  14: { act: 'act_fufen', opening: SHARK, size: 1, plate: 'act_bg6', announced: true },
  23: {
    act: 'act_llongxia',
    opening: SHARK,
    ground: 'actef_llongxia',
    size: 1,
    plate: 'act_bg7',
    announced: true,
  },
  27: { act: 'act_jxwg', opening: SHARK, size: 0.9, plate: 'act_bg8', announced: true, parting: true },
};

/** A boss that pays beside the seat, or on a wide plate at the foot of the stage. */
export interface SmallBoss {
  act: string;
  size: number;
  /** With the number of the deed behind it. */
  sound?: string;
  /** Always so many deeds. */
  steps?: number;
  /** It pays whole shots blow after blow, and its last one is a blow of its own: what all sound like, and the last. */
  sounds?: readonly [each: string, last: string];
  /** It comes to the seat itself and charges there for whole shots, until it has nothing left. */
  charges?: boolean;
  /** Carried from the fish to the seat. */
  badge?: string;
  wide?: string;
  /** The own player's catch is announced over the room. */
  great?: boolean;
  /** It breathes between its deeds, and ends with one more. */
  lives?: boolean;
  /** A single step ends with a bow. */
  bows?: boolean;
}
/** By the fish's art. */
export const SMALL_BOSSES: Readonly<Record<string, SmallBoss>> = {
  zqfish_bsjy: { act: 'act_ice', size: 0.8, sound: 'bsy_', badge: 'act_sbg1_png', great: true },
  firefish: { act: 'act_fire', size: 1, sound: 'byx_', badge: 'act_sbg2_png', great: true },
  csfish: { act: 'act_csfish', size: 0.7, sound: 'csy_' },
  jcfish: { act: 'act_jcfish', size: 1, wide: 'act_cbg1' },
  zcmfish: { act: 'zcm', size: 0.7, wide: 'act_cbg2', bows: true },
  xyjzfish: { act: 'jz', size: 0.7, wide: 'act_cbg3', bows: true },
  qxsld: { act: 'act_qxsld', size: 0.77, lives: true },
  jyzhd: { act: 'act_jyzhj', size: 0.9, lives: true },
  xhmfq: { act: 'act_qin', size: 0.8, lives: true },
  jbllt: { act: 'boss_ta', size: 0.78, lives: true },
  qlyhl: { act: 'act_boss_fish_hulu', size: 0.9, lives: true },
  jxzy: { act: 'boss_jxzy', size: 1 },
  hmchj: { act: 'act_boss_fish_hmchj', size: 0.8, lives: true },
  jixiefeiy: { act: 'act_fy', size: 1, wide: 'act_cbg1' },
  bosslsc: { act: 'lukcydb_lsc', size: 0.8, sounds: ['showfish_lsc', 'showfish_lsc_end'] },
  mylgyc: { act: 'luckydb_mylg', size: 0.8, steps: 3, charges: true },
};
