import type { EventPage } from '../EventPage';

/** The panel of an activity: its code comes when the tab is first chosen. */
export interface CenterPanel {
  bring(): Promise<(from: string, to: string) => EventPage>;
  /** The tab has a red dot while something waits there. */
  red?: readonly [type: number, sub: number];
  /** The number under which others ask for a look at it, where it isn't its own. */
  dot?: number;
}

/** By the activity's number in `T_ACtogether_Table`. What has no panel gets no tab. */
export const PANELS: Readonly<Record<number, CenterPanel>> = {
  1: {
    bring: async () => {
      const { ACLotteryView } = await import('./ACLotteryView');
      return (from, to) => new ACLotteryView(from, to);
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
    red: [12, 1],
    dot: 11,
  },
  14: {
    bring: async () => {
      const { ACTotalView } = await import('./ACTotalView');
      return (from, to) => new ACTotalView(from, to);
    },
    red: [17, 0],
  },
  16: {
    bring: async () => {
      const { UpGunTYView } = await import('./UpGunTYView');
      return () => new UpGunTYView();
    },
    red: [19, 0],
  },
};
