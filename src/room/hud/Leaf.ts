/*
 * Folds a group open and shut by tweening its scaleX between 0 and 1. Each new movement first
 * removes the running one, so the latest call wins, and isOpen tells which way it was last sent,
 * not whether it has arrived.
 */
import type { Group } from '../../engine/display';
import { ENDS } from '../../engine/touch';
import { removeTweens, tween } from '../../engine/tween';

const FOLD = 200;
const STAYS = 5000;

/** A leaf that folds out beside its key, and folds by itself. */
export class Leaf {
  isOpen = false;
  private stays = false;

  constructor(private readonly leaf: Group) {
    leaf.visible = false;
    leaf.scaleX = 0;
    leaf.on('pointerdown', this.hold, this);
    for (const end of ENDS) leaf.on(end, this.letGo, this);
  }
  /** One that has something to give stays. */
  open(stays = false): void {
    this.stays = stays;
    this.unfold(stays);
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

  private unfold(stays: boolean): void {
    const { leaf } = this;
    removeTweens(leaf);
    this.isOpen = leaf.visible = true;
    // The time shrinks with what is left to unfold: from scaleX 0.75 it takes 50 ms, and a leaf
    // already open just starts its five seconds anew.
    const opened = tween<Group>(leaf).to({ scaleX: 1 }, FOLD * (1 - leaf.scaleX));
    if (!stays) opened.wait(STAYS).call(this.close, this);
  }
  /** It doesn't fold beneath a finger. */
  private hold(): void {
    // This leaves the stays field alone, so that letGo can return to what open was told.
    if (this.isOpen) this.unfold(true);
  }
  private letGo(): void {
    if (this.isOpen) this.unfold(this.stays);
  }
}
