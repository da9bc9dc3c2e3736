/*
 * Drafts the currencies, tickets, coupons, prop cards and boxes of the bag. Most stand as short
 * tuples, and basics at the end widens them into drafts, choosing types and special values by id
 * on the way. Whatever a draft leaves out gets its default from toItem, such as 99999 for
 * backpackMax, 2 for bgcolor and 1 for inbag. Names and descriptions are all text ids here, so
 * none of these items brings its own wording.
 */
import { BagItemType } from '../../enums/items';
import type { Pair } from '../../table';
import type { Draft } from './draft';

const { BASE, FISH_TICKET, DK_TICKET, YH_TICKET, PROP_CARD, BOX, GBBOX_CHOOSE } = BagItemType;

/**
 * None of these states a backpackMax; basics adds 0 to them, as toItem would otherwise make it
 * 99999. A row without a bgcolor ends up with 2.
 */
const currencies: Draft[] = [
  { id: 10001, name: 2056, type: BASE, desc: 2000, sort: 101 },
  { id: 10002, name: 2057, type: BASE, desc: 2001, sort: 102 },
  { id: 10003, name: 2058, type: BASE, desc: 2002, sort: 103, bgcolor: 0 },
  { id: 10004, name: 2061, type: BASE, desc: 2064, sort: 104, bgcolor: 0 },
  { id: 10005, name: 2063, type: BASE, desc: 2003, sort: 105, bgcolor: 3 },
  { id: 10006, name: 2004, type: BASE, desc: 2005, sort: 105 },
  { id: 10007, name: 2067, type: BASE, desc: 38, sort: 106, bgcolor: 4, inbag: 0 },
  { id: 10012, name: 37, type: BASE, desc: 38, sort: 107, bgcolor: 0, inbag: 0 },
  { id: 10013, name: 101011, type: BASE, desc: 101012, sort: 107, bgcolor: 0 },
];

/**
 * These go into basics as they are, so each states its own backpackMax.
 */
const tickets: Draft[] = [
  { id: 30002, name: 2092, type: FISH_TICKET, desc: 2036, backpackMax: 99999, sort: 301 },
  { id: 30003, name: 2097, type: FISH_TICKET, desc: 2097, backpackMax: 9999, sort: 302, bgcolor: 1, inbag: 0 },
  { id: 30004, name: 104, type: FISH_TICKET, desc: 105, backpackMax: 99, sort: 303, bgcolor: 4, inbag: 0 },
  { id: 30005, name: 106, type: FISH_TICKET, desc: 107, backpackMax: 99, sort: 304, bgcolor: 4, inbag: 0 },
  { id: 30006, name: 149, type: FISH_TICKET, desc: 150, backpackMax: 9999, sort: 305, inbag: 0 },
  { id: 30007, name: 100004, type: FISH_TICKET, desc: 101001, backpackMax: 99999, sort: 306, inbag: 0 },
];

/** What a coupon takes off, and of a voucher the price from which it may. */
const coupons: [id: number, name: number, desc: number, off: number, from: number, sort: number][] = [
  [30008, 101021, 101025, 5, 0, 315],
  [30009, 101022, 101025, 15, 0, 314],
  [30010, 101023, 101025, 30, 0, 312],
  [30011, 101024, 101025, 50, 0, 310],
  [30012, 101026, 101032, 3, 6, 316],
  [30013, 101027, 101033, 20, 68, 313],
  [30014, 101028, 101034, 40, 98, 311],
  [30015, 101029, 101035, 60, 198, 309],
  [30016, 101030, 101036, 100, 328, 308],
  [30017, 101031, 101037, 150, 648, 307],
];

/** Skill and prop cards, with the price of a use when none is left. */
const cards: [id: number, name: number, desc: number, most: number, worth: number, sort: number, quality: number][] = [
  [40001, 2085, 2030, 9999, 1, 409, 2],
  [40002, 2086, 2031, 9999, 2, 408, 2],
  [40003, 2087, 2032, 9999, 3, 407, 2],
  [40004, 2088, 2033, 9999, 5, 403, 2],
  [40005, 2089, 2034, 9999, 5, 404, 2],
  [40006, 2090, 118, 9999, 0, 405, 1],
  [40007, 2091, 119, 9999, 0, 406, 1],
  [40008, 2098, 2099, 9999, 0, 402, 4],
  [40009, 156, 157, 99, 0, 401, 3],
  [40010, 151, 152, 999, 0, 410, 4],
  [40011, 125, 127, 999, 0, 411, 2],
  [40012, 155, 174, 999, 0, 412, 3],
  [40013, 187, 188, 999, 0, 413, 4],
  [40014, 191, 192, 999, 0, 414, 2],
  [40015, 195, 188, 999, 0, 415, 3],
  [40016, 198, 199, 999, 0, 416, 3],
];

/**
 * Single pieces: ones(95005, 95006) gives [[95005, 1], [95006, 1]].
 */
const ones = (...items: number[]): Pair[] => items.map((item) => [item, 1]);
/**
 * One item in several amounts, each an entry of its own: each(50001, 2, 3) gives [[50001, 2],
 * [50001, 3]].
 */
const each = (item: number, ...counts: number[]): Pair[] => counts.map((count) => [item, count]);

/**
 * No description is listed, because basics takes the text right after the name: box 40017 is named
 * by text 229 and described by 230. The texts of a new box must therefore stand side by side.
 */
const boxes: [id: number, name: number, quality: number, content: Pair[]][] = [
  [40017, 229, 4, [...ones(40025), ...each(40024, 50, 30, 10)]],
  [40018, 231, 4, each(70005, 100, 50, 20, 10)],
  [40019, 237, 2, [...each(40008, 20), ...each(40014, 800, 1000, 1200)]],
  [40020, 239, 3, each(10001, 6_888_888_888, 8_888_888_888, 10_000_000_000, 12_888_888_888)],
  [40021, 241, 4, [...each(50001, 2, 3), ...each(50004, 1, 2)]],
  [40022, 244, 5, ones(25072, 25071, 25066, 25064, 25060, 25070, 25068, 25059)],
  [40023, 246, 5, ones(85015, 85013, 85008, 85006, 85004, 85012, 85010)],
  [40024, 252, 5, ones(95001, 95002, 95003, 95004)],
  [40025, 254, 5, ones(91001, 91002, 91003, 91004)],
  [40026, 258, 5, ones(95005, 95006)],
  [40027, 256, 5, ones(95101, 95102, 95103, 95104, 95105, 95106)],
  [40028, 260, 5, ones(91005, 91006)],
  [40029, 293, 3, ones(25061, 25062, 25058, 25057)],
  [40030, 295, 4, ones(25073, 25063, 25069, 25067)],
  [40031, 297, 5, ones(25084, 25083, 25082, 25081, 25080, 25075, 25076, 25077, 25074, 25079)],
  [40032, 299, 3, ones(85003, 85002)],
  [40033, 301, 4, ones(85016, 85005, 85011, 85009, 85014, 85020, 85019)],
  [40034, 303, 5, ones(85028, 85027, 85026, 85025, 85024, 85018, 85021, 85022, 85017, 85023)],
];

/** The player picks from these instead of drawing. */
const CHOICES = [40025, 40028];

/**
 * A coupon's price limit lands in huishou and also picks the type: 30008 has 0 and becomes a
 * DK_TICKET, 30012 has 6 and becomes a YH_TICKET. What it takes off lands in worth. Of the boxes,
 * 40017 and 40018 sort at 410 and the rest at 417, while 40025 and 40028 get the type for
 * choosing. In the currencies the backpackMax stands before the spread, so a row that named its
 * own would win.
 */
export const basics: Draft[] = [
  ...currencies.map((draft) => ({ backpackMax: 0, ...draft })),
  ...tickets,
  ...coupons.map(
    ([id, name, desc, worth, huishou, sort]): Draft => ({
      id,
      name,
      type: huishou ? YH_TICKET : DK_TICKET,
      desc,
      backpackMax: 99,
      worth,
      sort,
      huishou,
    }),
  ),
  ...cards.map(([id, name, desc, backpackMax, worth, sort, bgcolor]): Draft => {
    // The tuple is read by position, so its quality becomes bgcolor and its most becomes
    // backpackMax. This is the common form, from which three cards depart below.
    const card = { id, name, type: PROP_CARD, functions: 1, desc, backpackMax, worth, sort, bgcolor };
    // These two keep everything but functions, which the later field in the spread sets back to 0.
    if (id === 40006 || id === 40007) return { ...card, functions: 0 };
    // Only 40016 carries recoins and huishou, 150 million and a tenth of that. The other cards
    // leave both out, which toItem fills with 0.
    return id === 40016 ? { ...card, recoins: 150_000_000, huishou: 15_000_000 } : card;
  }),
  ...boxes.map(
    ([id, name, bgcolor, props]): Draft => ({
      id,
      name,
      type: CHOICES.includes(id) ? GBBOX_CHOOSE : BOX,
      functions: 1,
      desc: name + 1,
      backpackMax: 999,
      sort: id < 40019 ? 410 : 417,
      bgcolor,
      props,
    }),
  ),
];
