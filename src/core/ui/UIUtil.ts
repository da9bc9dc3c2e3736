import type { Container } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { Director } from '../screens/Director';
import { BusyLoading } from './BusyLoading';

const OVERLAY_PLACE = 10;

// ── Windows that open and close ──────────────────────────────────────────────

/** Where a node stands while it doesn't grow: an animation that is cut short must not move it for good. */
const resting = new WeakMap<Container, { x: number; y: number }>();

/** Grows and shrinks a node about the middle of what it shows; its place and pivot stay its own. */
class Zoom {
  private readonly rest: { x: number; y: number };
  constructor(private readonly node: Container) {
    this.rest = resting.get(node) ?? { x: node.x, y: node.y };
    resting.set(node, this.rest);
  }
  get size(): number {
    return this.node.scale.x;
  }
  set size(size: number) {
    const { node, rest } = this;
    const across = (node.width / 2 - node.pivot.x) * (1 - size);
    const down = (node.height / 2 - node.pivot.y) * (1 - size);
    node.scale.set(size);
    node.position.set(rest.x + across, rest.y + down);
  }
  end(): void {
    this.node.position.copyFrom(this.rest);
    resting.delete(this.node);
    removeTweens(this.node);
  }
}

/** A window pops in. */
export const popView = (node: Container, onDone?: (() => void) | null): void => {
  const zoom = new Zoom(node);
  zoom.size = 1.25;
  tween(zoom)
    .to({ size: 0.9 }, 200)
    .to({ size: 1 }, 70)
    .call(() => {
      zoom.end();
      onDone?.();
    });
};
/** A window shrinks away; `onDone` takes it off. */
export const closeView = (node: Container, onDone?: (() => void) | null): void => {
  const zoom = new Zoom(node);
  tween(zoom)
    .to({ size: 0 }, 200)
    .call(() => {
      zoom.end();
      onDone?.();
    });
};

// ── The busy overlay ─────────────────────────────────────────────────────────

let overlay: BusyLoading | undefined;
let isOpen = false;

const open = (): BusyLoading => {
  isOpen = true;
  overlay ??= new BusyLoading(() => closeLoading());
  Director.getTopLayer().addChildAt(overlay, OVERLAY_PLACE);
  return overlay;
};

/** Keeps touches away while an answer is awaited. One answer opens the way again, however many were asked for. */
export const startLoading = (): void => {
  if (!isOpen) open().playAni();
};
export const closeLoading = (): void => {
  if (!isOpen) return;
  isOpen = false;
  overlay?.stopAni();
};
/** Begins the waiting anew. */
export const resetLoading = (): void => {
  startLoading();
  overlay?.resetAni();
};
/** Keeps touches away without a word and without an end. */
export const enableClick = (): void => {
  if (!isOpen) open().playNoAni();
};
export const cancleEnableClick = (): void => closeLoading();
