import { after, first, type Wait } from '../../core/motion/script';
import { loadGroup, loadGroupAside, releaseGroup } from '../../engine/resources';

/** Who has waited so long sees the show without what is still missing. */
const PATIENCE = 5000;

/** What a window shows only later on: it loads behind the open window, and a show that is too early waits for it. */
export class LaterArt {
  private isHere = false;
  private go?: () => void;

  constructor(private readonly group: string) {
    loadGroupAside(group, {
      done: () => {
        this.isHere = true;
        this.go?.();
      },
    });
  }
  private readonly come: Wait = (go) => {
    if (this.isHere) go();
    else {
      this.go = go;
      // Somebody waits now: it overtakes all that still comes aside.
      loadGroup(this.group);
      releaseGroup(this.group);
    }
    return () => {
      this.go = undefined;
    };
  };
  readonly here: Wait = first(this.come, after(PATIENCE));

  destroy(): void {
    releaseGroup(this.group);
  }
}
