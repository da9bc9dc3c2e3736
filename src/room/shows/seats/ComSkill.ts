import { SeatBanner } from '../banners/SeatBanner';

/** Energy is gathered: the prize holds an energy warhead. */
export class ComSkill extends SeatBanner {
  constructor(over: (seat: number) => void) {
    super('nljh', over);
  }
  play(seat: number, isLeft: boolean, done: () => void): void {
    this.start(seat, { opening: 'span_01', closing: isLeft ? 'end_01' : 'end_02', done });
  }
}
