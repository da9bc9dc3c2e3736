import type { Container } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { Director } from '../screens/Director';
import { BusyLoading } from './BusyLoading';

const OVERLAY_PLACE = 10;

// ── Windows that open and close ──────────────────────────────────────────────

/** Where a node stands while it doesn't grow: an animation that is cut short must not move it for good. */
const resting = new WeakMap<Container, { x: number; y: number }>();

/** A node grown about the middle of what it shows; its pivot stays its own. */
const grown = (node: Container, size: number) => {
  const { x, y } = resting.get(node) ?? node;
  return {
    scaleX: size,
    scaleY: size,
    x: x + (node.width / 2 - node.pivot.x) * (1 - size),
    y: y + (node.height / 2 - node.pivot.y) * (1 - size),
  };
};
const hold = (node: Container): void => {
  if (!resting.has(node)) resting.set(node, { x: node.x, y: node.y });
};
const settle = (node: Container, onDone?: (() => void) | null): void => {
  removeTweens(node);
  const rest = resting.get(node);
  if (rest) node.position.copyFrom(rest);
  resting.delete(node);
  onDone?.();
};

/** A window pops in. */
export const popView = (node: Container, onDone?: (() => void) | null): void => {
  hold(node);
  Object.assign(node, grown(node, 1.25));
  tween(node).to(grown(node, 0.9), 200).to(grown(node, 1), 70).call(settle, undefined, node, onDone);
};
/** A window shrinks away; `onDone` takes it off. */
export const closeView = (node: Container, onDone?: (() => void) | null): void => {
  hold(node);
  tween(node).to(grown(node, 0), 200).call(settle, undefined, node, onDone);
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
