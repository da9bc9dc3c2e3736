import { SeatBanner } from '../banners/SeatBanner';

/** What a payout is raised by. */
export interface TupoInfo {
  isTu: boolean;
  /** Half of it is doubled, and only that half is raised. */
  isDouble: boolean;
  coins: number;
  add: number;
}
export const raised = ({ isDouble, coins, add }: TupoInfo): number =>
  Math.ceil(isDouble ? (coins / 2) * add + coins / 2 : coins * add);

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
