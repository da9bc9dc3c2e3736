import { SeatBanner } from '../banners/SeatBanner';

/** What a payout is raised by. */
export interface TupoInfo {
  isTu: boolean;
  /** Half of it is doubled, and only that half is raised. */
  isDouble: boolean;
  coins: number;
  add: number;
}
/** Counted in tenths: a factor like 1.1 is a little more than it says, and would round whole coins up. */
export const raised = ({ isDouble, coins, add }: TupoInfo): number => {
  const tenths = Math.round(10 * add);
  return Math.ceil(isDouble ? (coins * (tenths + 10)) / 20 : (coins * tenths) / 10);
};

/** A breakthrough raises the prize. */
export class TupoSkill extends SeatBanner {
  constructor(over: (seat: number) => void) {
    super('zqdb_tupo', over);
  }
  play(seat: number, info: TupoInfo, done: (coins: number) => void): void {
    const to = raised(info);
    this.start(seat, { opening: 'span', closing: 'end', from: info.coins, to, rate: info.add, done: () => done(to) });
  }
}
