import type { Group } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';

const FOLD = 200;
const STAYS = 5000;

/** A leaf that folds out beside its key, and folds by itself. */
export class Leaf {
  isOpen = false;

  constructor(private readonly leaf: Group) {
    leaf.visible = false;
    leaf.scaleX = 0;
  }
  /** One that has something to give stays. */
  open(stays = false): void {
    const { leaf } = this;
    removeTweens(leaf);
    this.isOpen = leaf.visible = true;
    const opened = tween<Group>(leaf).to({ scaleX: 1 }, FOLD * (1 - leaf.scaleX));
    if (!stays) opened.wait(STAYS).call(this.close, this);
  }
  close(): void {
    removeTweens(this.leaf);
    this.isOpen = false;
    tween<Group>(this.leaf).to({ scaleX: 0 }, FOLD).set({ visible: false });
  }
  toggle(stays = false): void {
    if (this.isOpen) this.close();
    else this.open(stays);
  }
  destroy(): void {
    removeTweens(this.leaf);
  }
}
