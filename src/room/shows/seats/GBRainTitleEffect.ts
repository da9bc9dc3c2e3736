import { Group } from '../../../engine/display';

/** Names the divine weapon whose rain falls. Its art is still to come. */
export class GBRainTitleEffect extends Group {
  readonly isPlaying = false;

  play(): void {
    this.removeFromParent();
  }
}
