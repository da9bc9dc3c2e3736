/*
 * Decides which red dots the hall shows and on which buttons. One table pairs a dot's key with a
 * condition, a target and a position, and `redAlert` walks that table and adds or removes the dots
 * the given key concerns. The conditions read the models at the moment they are called, so a
 * change in the data shows only after another `redAlert`. Keys may pull a second dot along, as a
 * welfare key does with the dot of its drawer.
 */
import { EVENTS, OTHER_DOTS } from '../config/eventList';
import { CONFIG } from '../core/CONFIG';
import type { EntryName } from '../core/entries/entries';
import { marked } from '../core/entries/eventButtons';
import { EmailModel } from '../core/model/EmailModel';
import { ReBateModel } from '../core/model/lotteries';
import { RedPointModel } from '../core/model/RedPointModel';
import { AchieveModel, KingTaskModel } from '../core/model/tasks';
import { UserModel } from '../core/model/UserModel';
import { Director } from '../core/screens/Director';
import { monthCardEnd, superCardEnd } from '../core/session/player';
import { RedTipsUitls as Red } from '../core/ui/RedTipsUitls';
import type { Container } from '../engine/display';
import type { MainViewUI } from './MainViewUI';

/** A part of the skin, or the button of an event. */
type Target = keyof MainViewUI | EntryName;
/** A dot: when it shows, on which button, and where there. */
type Dot = readonly [key: string, isOn: () => unknown, target: Target, x: number, y: number, scale?: number];

const player = (): UserModel => Director.getModelByKey(UserModel);
const points = (): RedPointModel => Director.getModelByKey(RedPointModel);
/**
 * Returns a function instead of an answer, so the tables below can be built while the module loads
 * and the model is asked only when a dot is checked.
 */
const any = (type: number) => (): boolean => points().getRedById(type).length > 0;
const one =
  (type: number, ...subs: number[]) =>
  (): boolean =>
    subs.some((sub) => points().getRed(type, sub));

/**
 * An end of 0 rules a card out whatever its reward flag says. One card with an untaken reward is
 * enough: with ends of 0 and 5000 and neither reward taken, the second card lights the dot.
 */
const isCardReady = (): boolean => {
  const user = player();
  const isOpen = (end: number, taken: boolean): boolean => end !== 0 && !taken;
  return isOpen(monthCardEnd(), user.getIsMonthCardRwd()) || isOpen(superCardEnd(), user.getIsSuperMonthCardRwd());
};
/**
 * Several sources behind a single dot. Where more than one sub is given, any of them will do:
 * `sevenDays` counts when sub 1 or sub 2 is red.
 */
const REBATES = [
  one(OTHER_DOTS.summons, 1),
  one(OTHER_DOTS.dayTotal, 0),
  one(EVENTS.newYearGift.red, 0),
  one(OTHER_DOTS.gunFund, 0),
  one(EVENTS.holiday.red, 0),
  one(OTHER_DOTS.sevenDays, 1, 2),
  one(OTHER_DOTS.sevenDaysGun, 1),
  one(OTHER_DOTS.sevenDaysWeapon, 1),
];
const isRebateReady = (): boolean =>
  Director.getModelByKey(ReBateModel).getRed() ||
  points().isRedTreasure() ||
  REBATES.some((isOn) => isOn()) ||
  points().isRedHYEx();
const isKingReady = (): boolean => CONFIG.kingTaskRed || Director.getModelByKey(KingTaskModel).isRed().length > 0;

/** In the welfare drawer; its button shows a dot when any of them does. */
const WELFARE: readonly Dot[] = [
  [Red.GIFT_TASK, () => player().getGiftTaskIsGet() === 0, 'w2Btn', 80, 15],
  [Red.GIFT_MONTHSIGN, () => player().getMonthSignActive()?.isTodaySign === 0, 'w3Btn', 80, 15],
  [Red.GIFT_DAYSIGN, () => player().getEveryWeekActive()?.isTodaySign === 0, 'w1Btn', 80, 15],
  [Red.JBP, one(OTHER_DOTS.bowl, 1), 'jbpBtn', 80, 15],
  [Red.HYFL, one(OTHER_DOTS.fortune, 1), 'hyflBtn', 80, 15],
];
/** Where a dot sits on an event's button; on some elsewhere. */
const SPOT = [70, 10] as const;
const SPOTS: Readonly<Partial<Record<EntryName, readonly [x: number, y: number]>>> = {
  WjbzButton: [70, 5],
  ZqhlButton: [70, 5],
  YdnjlButton: [75, 15],
  HsdslButton: [75, 15],
  JxhlButton: [70, 18],
};
/**
 * Turns what `marked` returns into rows of the same shape as the handwritten ones. A button
 * without an entry in SPOTS gets 70, 10, while WjbzButton gets 70, 5.
 */
const MARKED = marked(['QlyxButton', 'YgslButton', 'HghdButton']).map(
  ({ dot, button, isDue }): Dot => [dot, isDue, button, ...(SPOTS[button] ?? SPOT)],
);
/** Every dot of the hall. */
const DOTS: readonly Dot[] = [
  ...WELFARE,
  ...MARKED,
  [Red.GIFT, () => WELFARE.some(([, isOn]) => isOn()), 'welfaceBtn', 80, 15],
  [Red.EMAIL, () => Director.getModelByKey(EmailModel).isRead(), 'emailBtn', 46, 10, 0.7],
  [Red.WHEEL, () => player().getVipWheelLeftTimes() > 0, 'vipBtn', 50, 13, 0.6],
  [Red.MONTHCARD, isCardReady, 'MonthCButton', 70, 10],
  [Red.KINGTASK, isKingReady, 'KingTaskButton', 70, 15],
  [Red.BIND, () => player().getGetBindAward() === 1, 'bindBtn', 46, 10, 0.7],
  [Red.REBATE, isRebateReady, 'ActivityButton', 70, 15],
  [Red.TYTT, () => player().getTypassRed(), 'AcTypassButton', 70, 10],
  [Red.ACHIEVE, () => Director.getModelByKey(AchieveModel).isRed(), 'achieveBtn', 80, 20],
  [Red.SHOP, any(OTHER_DOTS.shop), 'shopBtn', 80, 20],
  [Red.KEFU, any(OTHER_DOTS.service), 'helpBtn', 74, 12],
  [Red.MORE, any(OTHER_DOTS.service), 'moreBtnGroup', 46, 10, 0.7],
  [Red.YXZL, () => points().isDue('timedSign'), 'JqlbButton', 70, 5],
  [Red.NSWZ, () => points().isDue('weaponBar'), 'GBTehuiButton', 70, 18],
];
/** Keys whose dot depends on others. */
const ALONG: Readonly<Record<string, string>> = Object.fromEntries([
  ...WELFARE.map(([key]) => [key, Red.GIFT]),
  [Red.KEFU, Red.MORE],
]);

/** Puts a dot on its button or takes it off; every one of them for `ALL`. `partOf` finds a button, if it is there. */
export const redAlert = (key: string, partOf: (target: Target) => Container | undefined): void => {
  // Runs through to the end, because one key can concern several rows: `Red.KEFU` matches its own
  // row and, through ALONG, the one of `Red.MORE`.
  for (const [own, isOn, target, x, y, scale] of DOTS) {
    // A key means its own row and the row it feeds, so `Red.GIFT_TASK` also refreshes the drawer's
    // dot. The last test goes the other way, but for `Red.GIFT` alone: that key refreshes the five
    // welfare rows too, whereas `Red.MORE` leaves `Red.KEFU` as it is.
    const isMeant = key === Red.ALL || key === own || ALONG[key] === own || (key === Red.GIFT && ALONG[own] === key);
    if (!isMeant) continue;
    // The button is looked up only for a dot that is on; taking one off needs nothing but its key.
    if (isOn()) Red.addRed(partOf(target), own, x, y, scale);
    else Red.removeRed(own);
  }
};
