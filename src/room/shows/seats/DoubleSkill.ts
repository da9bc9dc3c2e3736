import { SeatBanner } from '../banners/SeatBanner';

/** The prize is paid twice: it counts from the half to the whole. */
export class DoubleSkill extends SeatBanner {
  constructor(over: (seat: number) => void) {
    super('tz', over);
  }
  play(seat: number, isEnergy: boolean, coins: number, done: (coins: number) => void): void {
    const to = Math.ceil(coins);
    this.start(seat, {
      opening: isEnergy ? 'span_02' : 'span_01',
      closing: 'die',
      from: Math.ceil(coins / 2),
      to,
      done: () => done(to),
    });
  }
}
