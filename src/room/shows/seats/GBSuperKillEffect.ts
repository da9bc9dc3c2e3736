import { Group } from '../../../engine/display';

/** Names the divine weapon whose skill strikes. Its art is still to come: it ends as it begins. */
export class GBSuperKillEffect extends Group {
  readonly isPlaying = false;

  constructor(private readonly over: (seat: number) => void) {
    super();
  }
  play(seat: number): void {
    this.removeFromParent();
    this.over(seat);
  }
}
