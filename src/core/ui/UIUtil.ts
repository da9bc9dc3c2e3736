import type { Container } from '../../engine/display';
import { removeTweens, type Tween, tween } from '../../engine/tween';
import { Director } from '../screens/Director';
import { BusyLoading } from './BusyLoading';

const OVERLAY_PLACE = 10;

// ── Windows that open and close ──────────────────────────────────────────────

interface Zoom {
  /** Where the node stands while it doesn't grow: an animation that is cut short must not move it for good. */
  x: number;
  y: number;
  move?: Tween;
}
const zooms = new WeakMap<Container, Zoom>();

/** Begins a new animation in the place of one that still runs. */
const begin = (node: Container): Zoom => {
  const zoom = zooms.get(node) ?? { x: node.x, y: node.y };
  zoom.move?.remove();
  zooms.set(node, zoom);
  return zoom;
};
/** A node grown about the middle of what it shows; its pivot stays its own. */
const grown = (node: Container, { x, y }: Zoom, size: number) => ({
  scaleX: size,
  scaleY: size,
  x: x + (node.width / 2 - node.pivot.x) * (1 - size),
  y: y + (node.height / 2 - node.pivot.y) * (1 - size),
});
const end = (node: Container, { x, y }: Zoom, onDone?: (() => void) | null): void => {
  removeTweens(node);
  node.position.set(x, y);
  zooms.delete(node);
  onDone?.();
};

/** A window pops in. */
export const popView = (node: Container, onDone?: (() => void) | null): void => {
  const zoom = begin(node);
  Object.assign(node, grown(node, zoom, 1.25));
  zoom.move = tween(node)
    .to(grown(node, zoom, 0.9), 200)
    .to(grown(node, zoom, 1), 70)
    .call(end, undefined, node, zoom, onDone);
};
/** A window shrinks away; `onDone` takes it off. */
export const closeView = (node: Container, onDone?: (() => void) | null): void => {
  const zoom = begin(node);
  zoom.move = tween(node)
    .to(grown(node, zoom, 0), 200)
    .call(end, undefined, node, zoom, onDone);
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
