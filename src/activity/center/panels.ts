/*
 * Tells the activity center what to do for each activity number: load a page into itself, or close
 * in favour of another window. An entry here has either `bring` or `leave`, not both. `bring`
 * works in two stages, first fetching the code and then handing back a function that builds the
 * page. Nothing is stored here: `isDue` looks into the models each time it is asked, so a tab's
 * dot follows whatever the pages and messages have marked there.
 */
import { EVENTS, OTHER_DOTS } from '../../config/eventList';
import { CONFIG } from '../../core/CONFIG';
import { ReBateModel } from '../../core/model/lotteries';
import type { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import type { EventPage } from '../parts/EventPage';

/** The panel of an activity: its code comes when the tab is first chosen. */
export interface CenterPanel {
  /**
   * The outer promise covers the loading alone. Since the page is built by the function it yields,
   * the caller can still pass the current `from` and `to` when the code arrives late, or build a
   * second page without loading again.
   */
  bring?(): Promise<(from: string, to: string) => EventPage>;
  /** It has a window of its own, for which the center closes. */
  leave?(from: string, to: string): void;
  /** The tab has a red dot while something waits there. */
  isDue?(dots: RedPointModel): boolean;
  /** The number under which others ask for a look at it, where it isn't its own. */
  dot?: number;
}

/**
 * Three activities share this one page class and differ by the `id` it is built with. The page
 * takes no dates, so the function returned here leaves them out.
 */
const sevenDays = (id: number) => async () => {
  const { ChargeSevenPage } = await import('./ChargeSevenPage');
  return () => new ChargeSevenPage(id);
};

/** By the activity's number in `T_ACtogether_Table`. What has no panel gets no tab. */
export const PANELS: Readonly<Record<number, CenterPanel>> = {
  1: {
    bring: async () => {
      // The path is written out in each entry because a bundler splits off code by the literal
      // text of an `import()`; a path put together at run time could not be followed in the same
      // way.
      const { ACLotteryView } = await import('./ACLotteryView');
      return (from, to) => new ACLotteryView(from, to);
    },
  },
  2: {
    bring: async () => {
      const { ReBateGiftView } = await import('./ReBateGiftView');
      return (from, to) => new ReBateGiftView(from, to);
    },
    // This one asks its own model and has no use for the `dots` it is given.
    isDue: () => Director.getModelByKey(ReBateModel).getRed(),
  },
  4: {
    bring: async () => {
      const { ACTreasureView } = await import('./ACTreasureView');
      return (from, to) => new ACTreasureView(from, to);
    },
    isDue: (dots) => dots.isRedTreasure(),
  },
  5: {
    bring: async () => {
      const { ACEnergyView } = await import('./ACEnergyView');
      return (from, to) => new ACEnergyView(from, to);
    },
  },
  6: {
    bring: async () => {
      const { ACMlGiftView } = await import('./ACMlGiftView');
      return () => new ACMlGiftView();
    },
  },
  7: {
    bring: async () => {
      const { ACDuanWuView } = await import('./ACDuanWuView');
      return () => new ACDuanWuView();
    },
  },
  9: {
    bring: async () => {
      const { ACDisCountView } = await import('./ACDisCountView');
      return (from, to) => new ACDisCountView(from, to);
    },
  },
  10: {
    bring: async () => {
      const { ACSQLotteryView } = await import('./ACSQLotteryView');
      return () => new ACSQLotteryView();
    },
    // The tab's own number is 10, but others point to it by 11, which is what `dot` records.
    // Number 11 is also an entry of its own below, so the two must not be mixed up.
    isDue: (dots) => dots.getRed(OTHER_DOTS.summons, 1),
    dot: 11,
  },
  11: { leave: (from, to) => CONFIG.openGSView(from, to) },
  222: { leave: () => CONFIG.openTttaView() },
  12: {
    bring: async () => {
      const { ACZztView } = await import('./ACZztView');
      return (from, to) => new ACZztView(from, to);
    },
  },
  13: { leave: (from, to) => CONFIG.openQLZLView(from, to) },
  14: {
    bring: async () => {
      const { ACTotalView } = await import('./ACTotalView');
      return (from, to) => new ACTotalView(from, to);
    },
    isDue: (dots) => dots.getRed(OTHER_DOTS.dayTotal, 0),
  },
  15: {
    bring: async () => {
      const { ACGQGiftView } = await import('./ACGQGiftView');
      return (from, to) => new ACGQGiftView(from, to);
    },
    isDue: (dots) => dots.getRed(EVENTS.newYearGift.red, 0),
  },
  16: {
    bring: async () => {
      const { UpGunTYView } = await import('./UpGunTYView');
      return () => new UpGunTYView();
    },
    // It reads the very pair that `UpGunTYView` marks after each change of its state. If one side
    // changes, the tab's dot no longer follows the page.
    isDue: (dots) => dots.getRed(OTHER_DOTS.gunFund, 0),
  },
  17: {
    bring: async () => {
      const { ACHYTaskView } = await import('./ACHYTaskView');
      return (from, to) => new ACHYTaskView(from, to);
    },
    isDue: (dots) => dots.getRed(EVENTS.holiday.red, 0),
  },
  18: {
    bring: async () => {
      const { ACHYExView } = await import('./ACHYExView');
      return (from, to) => new ACHYExView(from, to);
    },
    isDue: (dots) => dots.isRedHYEx(),
  },
  19: {
    bring: sevenDays(19),
    // Part 1 is the packet of the day and part 2 the prize of the seventh. Either is enough to
    // light the tab, so it goes dark when both are claimed.
    isDue: (dots) => dots.getRed(OTHER_DOTS.sevenDays, 1) || dots.getRed(OTHER_DOTS.sevenDays, 2),
  },
  20: { bring: sevenDays(20), isDue: (dots) => dots.getRed(OTHER_DOTS.sevenDaysGun, 1) },
  21: { bring: sevenDays(21), isDue: (dots) => dots.getRed(OTHER_DOTS.sevenDaysWeapon, 1) },
  22: {
    bring: async () => {
      const { AcXsdlView } = await import('./AcXsdlView');
      return () => new AcXsdlView();
    },
  },
};
