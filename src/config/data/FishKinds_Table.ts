/*
 * Builds the catalogue of fish kinds: name, icon, pond list, worth text, drops and quality. Rows
 * go through kind, which fills gaps from Fish_Table, or through special and absent, which build on
 * it. Old numbers are copied from the finished rooms and features, and the name-only records from
 * the finished bosses, so the order of the constants matters. Everything is worked out once on
 * import, then merged and sorted by id.
 */
import type { T_FishKinds } from '../fish';
import { BossComing_Table } from './BossComing_Table';
import { BOSSES } from './bosses';
import { Fish_Func_Boss_Table } from './Fish_Func_Boss_Table';
import { Fish_Table } from './Fish_Table';
import { repeat } from './rewards';

/**
 * A pond list is one string of room ids parted by commas. Rows join several lists with a comma, so
 * no list may begin or end with one.
 */
const NOWHERE = '0';
const CLASSIC = '1,2,3,8001,4,5,6,7';
const ENERGY = '3001,3002,3003';
/**
 * The four MATCHES rooms are already in here, but TRIAL, GUIDE and ARCADE are not, so rows have to
 * add those themselves.
 */
const ALL = `${CLASSIC},${ENERGY},2201,2301,2202,2302,2203,2303,2204`;
const TRIAL = '3000';
const GUIDE = '1001';
const MATCHES = '2201,2202,2203,2204';
const ARCADE = '5001,5002,5003';

/**
 * Takes the place of a multiple in the score text; absent falls back to it when a row gives no
 * score.
 */
const BONUS = '奖励玩法';

/** A kind as the list shows it: name and worth are those of the fish in the pond unless told otherwise. */
const kind = (
  id: number,
  fishkindIcon: number,
  containRoomId: string,
  more: Partial<T_FishKinds> = {},
): T_FishKinds => {
  // Without a record in Fish_Table the name is 0, the score an empty text and the quality 1. Kind
  // 12 is found there with worth 180 and functionType 2, so it is listed with score 180 and
  // quality 2.
  const fish = Fish_Table.find((record) => record.id === id);
  return {
    id,
    name: fish?.name ?? 0,
    containRoomId,
    score: `${fish?.score ?? ''}`,
    drop: [],
    fishkindIcon,
    quality: fish?.functionType === 2 ? 2 : 1,
    ...more,
  };
};
/**
 * The score has to be given here because the listed text differs from the number in the pond: fish
 * 1 has 675 in Fish_Table but is listed with 650. more is spread last and can still replace score,
 * drop or quality.
 */
const special = (id: number, icon: number, rooms: string, score: string, drop: number[] = [], more = {}): T_FishKinds =>
  kind(id, icon, rooms, { score, drop, quality: 3, ...more });
/** A kind that the list names no pond for; some swim all the same, for those who have a task with them. */
const absent = (id: number, name: number, icon: number, score = BONUS, drop: number[] = []): T_FishKinds =>
  special(id, icon, NOWHERE, score, drop, { name });

/**
 * Overrides are for kinds whose listing departs from the pond. Kind 13 keeps its worth of 100 from
 * Fish_Table but shows name 2122 instead of 4008, and kind 8 shows 200 although its fish has 160.
 */
const rooms: T_FishKinds[] = [
  special(1, 1001, '4,5,6,7', '650倍'),
  special(2, 1002, '3', '500-800倍', [60003, 50002]),
  special(3, 1003, '1,2', '400倍', [60001]),
  special(4, 1004, '2', '300倍', [60013]),
  special(6, 1337, '2', '350倍', [50003]),
  special(7, 1333, '3,8001', '500-1500倍', [50002]),
  kind(8, 1008, ALL, { score: '200' }),
  special(10, 1010, '3,8001', '400倍', [60015]),
  special(11, 1011, '1', '100-200倍', [60001]),
  kind(12, 1012, NOWHERE),
  kind(13, 1013, TRIAL, { name: 2122 }),
  kind(14, 1035, ALL),
  kind(15, 1028, ALL),
  kind(16, 1029, ALL),
  kind(17, 1017, TRIAL, { name: 2126 }),
  kind(18, 1018, TRIAL, { name: 2127 }),
  kind(19, 1032, ALL),
  kind(20, 1036, ALL),
  kind(21, 1021, TRIAL, { name: 2130 }),
  kind(22, 1022, `${TRIAL},${MATCHES}`, { name: 2131 }),
  kind(23, 1037, ALL),
  kind(24, 1024, MATCHES, { name: 2133, quality: 2 }),
  kind(25, 1041, NOWHERE),
  kind(26, 1038, ALL),
  kind(27, 1027, ALL, { score: '40' }),
  kind(28, 1028, `${GUIDE},${TRIAL},${MATCHES}`, { name: 2137 }),
  kind(29, 1029, `${GUIDE},${TRIAL}`, { name: 2138 }),
  kind(30, 1030, `${GUIDE},${MATCHES}`, { name: 2139 }),
  kind(31, 1039, NOWHERE, { quality: 1 }),
  kind(32, 1032, NOWHERE, { name: 2141 }),
  kind(33, 1033, `${TRIAL},${MATCHES}`, { name: 2142 }),
  kind(34, 1044, NOWHERE, { quality: 1 }),
  kind(35, 1035, `${GUIDE},${TRIAL}`, { name: 2144 }),
  kind(36, 1036, TRIAL, { name: 2145 }),
  kind(37, 1037, GUIDE),
  kind(38, 1038, ALL),
  kind(39, 1044, TRIAL, { name: 2150 }),
  kind(40, 1040, ALL),
  kind(41, 1041, TRIAL, { name: 2153 }),
  kind(42, 1042, ALL),
  kind(43, 1043, ALL),
  kind(44, 1039, GUIDE, { name: 2148, score: '2' }),
];

/**
 * Kinds 115 to 120 differ only in id and in the ball they drop: index 0 gives 115 with 60004,
 * index 5 gives 120 with 60009.
 */
const features: T_FishKinds[] = [
  special(100, 1203, NOWHERE, '1000-3000倍', [50004, 40008]),
  special(101, 1101, ALL, BONUS),
  special(102, 1102, ALL, BONUS),
  special(103, 1103, ALL, BONUS),
  special(104, 1104, CLASSIC, '50倍', [30002]),
  special(105, 1105, ALL, BONUS),
  special(106, 1106, ALL, BONUS),
  special(107, 1108, ALL, BONUS),
  special(108, 1109, ALL, BONUS),
  absent(111, 168, 1007, '200-9999倍', [50001]),
  absent(112, 167, 1007, '200-9999倍', [50005]),
  absent(113, 166, 1007, '200-9999倍'),
  absent(114, 165, 1007, '200-9999倍'),
  ...[60004, 60005, 60006, 60007, 60008, 60009].map((ball, index) => special(115 + index, 1107, '2', '25倍', [ball])),
  special(121, 1121, '3,8001', '35倍', [60015]),
  special(122, 1122, '3,8001', '20倍', [60016]),
  special(123, 1123, `${CLASSIC},${ENERGY}`, BONUS),
  absent(124, 197, 1124, '100倍'),
  absent(125, 2335, 1339, '游戏手柄', [40016]),
  special(126, 1104, TRIAL, '50倍', [30002]),
  absent(133, 2347, 1334, '100-300倍'),
  absent(134, 2348, 1335, '100-300倍'),
  absent(136, 2349, 1347, '最高2000倍', [60029]),
  absent(138, 2102, 1352),
  absent(139, 2518, 1353),
  special(140, 1354, '3,4,5,6', BONUS),
  absent(141, 2534, 1355),
  absent(143, 2492, 1356, '最高500倍', [50003]),
  absent(144, 2493, 1357, '最高500倍', [50003]),
  absent(145, 2534, 1355),
  absent(146, 2501, 1386),
  absent(147, 2512, 1387),
  absent(148, 2513, 1388),
  absent(149, 2159, 1367),
  absent(150, 2324, 1332),
  absent(208, 2495, 1382, '最高500倍'),
  absent(210, 2496, 1383, '最高500倍'),
  absent(219, 2411, 1362, '最高500倍', [60041]),
  absent(220, 2412, 1364, '最高500倍', [60050]),
  absent(222, 2413, 1381, '最高1000倍', [60077]),
  absent(224, 2535, 1368, '最高1000倍', [60047]),
  absent(226, 2497, 1384, '最高1000倍', [60030]),
  absent(230, 2500, 1385, '最高1000倍'),
];

/** Old numbers of fish that live on under new ones. */
const copies = (ids: number[], originals: number[]): T_FishKinds[] => {
  // ids and originals are paired by position, so both lists need the same length and order: 304 is
  // skipped, which makes the fourth id, 305, a copy of kind 4. Only rooms and features are
  // searched; an original from elsewhere would leave a record without name, score and icon.
  const all = [...rooms, ...features];
  return ids.map((id, index) => ({
    ...all.find((record) => record.id === originals[index])!,
    id,
    containRoomId: NOWHERE,
    drop: [],
  }));
};
/**
 * Both ends are included, hence the + 1: 301 to 303 asks for three numbers.
 */
const numbers = (first: number, last: number): number[] => repeat(last - first + 1, (id) => first + id);
/**
 * Each call takes three ids in a row: 330, 331 and 332 get the limits 9, 99 and 999. The icons
 * don't depend on firstId, so the call from 341 shows the same three.
 */
const random = (firstId: number): T_FishKinds[] =>
  [9, 99, 999].map((most, index) => absent(firstId + index, 2324, 1330 + index, `随机1-${most}倍`));

/**
 * Icons of the run follow the id, as in 900 + 510 = 1410. 505 is filtered out because it belongs
 * to ARCADE and has its own row; otherwise the table would hold it twice.
 */
const shoals: T_FishKinds[] = [
  kind(501, 1401, ALL),
  ...numbers(502, 523)
    .filter((id) => id !== 505)
    .map((id) => kind(id, 900 + id, [507, 508, 517, 519].includes(id) ? `${ALL},${TRIAL}` : ALL)),
  kind(505, 1405, ARCADE),
  kind(551, 1451, ARCADE),
  kind(552, 1406, ARCADE),
  kind(553, 1407, ARCADE),
  kind(554, 1414, ARCADE),
  kind(555, 1415, ARCADE),
  kind(556, 1456, ARCADE),
  kind(557, 1457, ARCADE),
  kind(558, 1422, ARCADE),
  special(601, 1601, '5001', '200-400倍'),
  special(602, 1602, '5003', '300-700倍'),
  special(603, 1603, '5002', '200-600倍'),
];

/**
 * Each key of kinds is an id and its value the pond list; the inner rooms hides the array above.
 * Keys arrive as text, so they are turned into numbers for the sort and the lookups by id. A boss
 * without text needs a BossComing_Table row for each of its ids, or its score would read
 * "undefined".
 */
const bosses = BOSSES.flatMap(({ name, icon, kinds, text, drop }) =>
  Object.entries(kinds).map(([id, rooms]) =>
    special(Number(id), icon, rooms, text ?? `最高${BossComing_Table[id]?.rate}倍`, drop, { name }),
  ),
);

/** Numbers that only lend a boss's name and picture. */
const names = Fish_Func_Boss_Table.filter(({ id }) => id > 1300 && id !== 1440 && id !== 1441).map(({ id, fid }) => {
  // fid must name a record in bosses: with no match, taking fields from undefined throws and the
  // import of this table fails.
  const { name, fishkindIcon } = bosses.find((record) => record.id === fid)!;
  return special(id, fishkindIcon, '', '', [], { name });
});

/**
 * Kind 1232 gets its own score on a copy, so the record in bosses stays as it was.
 */
export const FishKinds_Table: T_FishKinds[] = [
  ...rooms,
  ...features,
  ...copies(
    [...numbers(301, 303), ...numbers(305, 326), ...numbers(333, 340), ...numbers(344, 346)],
    [
      1, 2, 3, 4, 10, 11, 8, 12, 13, 17, 18, 21, 22, 24, 27, 28, 29, 30, 32, 33, 35, 36, 37, 39, 41, 1, 2, 3, 4, 6, 7,
      10, 11, 101, 102, 103,
    ],
  ),
  ...random(330),
  ...random(341),
  ...shoals,
  ...bosses.map((record) => (record.id === 1232 ? { ...record, score: '最高43200倍' } : record)),
  ...names,
].sort((one, other) => one.id - other.id);
