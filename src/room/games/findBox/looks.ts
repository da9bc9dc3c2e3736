interface Place {
  x: number;
  y: number;
}
/** How a number is found: in ten small chests around a great one, or on five pillars before an altar. */
export interface Look {
  /** What the player is to do, and what it can bring. */
  says: string;
  ground: string;
  great: string;
  small: string;
  scale: number;
  /** The small ones come with an event of their own each, or all after the first. */
  oneByOne: boolean;
  /** A small one lands, waits, and gives its digit away. */
  lands?: string;
  rests: string;
  opens: string;
  /** The digit on a small one, and how it stays there. */
  digit: number;
  tint: number;
  /** Seconds to pick the next one; where they stand, if not in the place of the next digit. */
  seconds: number;
  /** The room may call it a great win, by the number and this. */
  honour?: number;
  /** So long the others wait to be told. */
  patience: number;
  /** What they see meanwhile, if not the fish. */
  badge?: string;
  clock?: Place;
  /** On the board, by the stage's half width there. */
  places(side: number): Place[];
  /** Digits fly and arrive in silence, if not told otherwise. */
  sounds: { start: string; tick: string; pick: string; digit?: string; last?: string };
}

const CORNER = [
  [90, 175],
  [200, 175],
  [309, 175],
  [146, 82],
  [254, 82],
];
const PILLARS = [
  [-515, 70],
  [-261, 179],
  [-13, 213],
  [262, 179],
  [512, 70],
];
const BOTTOM = 360;
/** A pillar stands on its foot. */
const FOOT = 100;

const CHESTS: Look = {
  says: '选4个宝箱，开出奖励倍数，最高9999倍',
  ground: 'ground_findBox',
  great: 'findBox',
  small: 'findBox_box',
  scale: 1,
  oneByOne: false,
  rests: 'glow',
  opens: 'open',
  digit: 22,
  tint: 0xffffff,
  seconds: 10,
  patience: 41_000,
  clock: { x: 0, y: 165 },
  places: (side) => [-1, 1].flatMap((edge) => CORNER.map(([x, y]) => ({ x: edge * (side - x), y: BOTTOM - y }))),
  sounds: {
    start: 'jxjx_ui',
    tick: 'jxjx_ui_time',
    pick: 'jxjx_ui_click',
    digit: 'jxjx_numdown',
    last: 'jxjx_ui_end',
  },
};
const ALTAR: Look = {
  says: '选4座火坛，开出奖励倍数，最高9999倍',
  ground: 'ground_findML',
  great: 'bossml',
  small: 'bossml_zhu',
  scale: 0.8,
  oneByOne: true,
  lands: 'open',
  rests: 'fire',
  opens: 'end',
  digit: -88,
  tint: 0x9a9a9a,
  seconds: 5,
  honour: 1000,
  patience: 21_000,
  badge: 'fishing_xunbao7_png',
  places: () => PILLARS.map(([x, y]) => ({ x, y: y + FOOT })),
  sounds: { start: 'yjml_lucky_out', tick: 'yjml_lucky_time', pick: 'yjml_lucky_flop' },
};

/** A number as it stands in the four windows. */
export const inWindows = (value: number): string => `${value}`.padStart(4, '0').slice(-4);
/** By the game's number. */
export const LOOKS: Readonly<Record<number, Look>> = { 8: CHESTS, 9: ALTAR };
