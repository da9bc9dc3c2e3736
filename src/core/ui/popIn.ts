import type { Container } from '../../engine/display';
import { ease, removeTweens, tween } from '../../engine/tween';

const STEP = 20;
/** Vertical and horizontal sizes of something that is dropped and springs back. */
const SPRING = [
  [0.8, 0.6],
  [1, 0.75],
  [1.05, 0.9],
  [1.15, 1.05],
  [1.13, 1.1],
  [1.05, 1.15],
  [1, 1.1],
  [0.9, 1.05],
  [0.75, 1],
  [0.65, 0.85],
  [0.75, 0.7],
  [0.85, 0.75],
  [1, 0.9],
  [1, 1],
];

/** The nodes of a list spring up, the later ones earlier. */
export const playWarAction = (nodes: readonly Container[]): void => {
  nodes.forEach((node, i) => {
    node.scale.set(0);
    const move = tween(node).wait(Math.max(0, 300 - 60 * i));
    for (const [scaleY, scaleX] of SPRING) move.to({ scaleX, scaleY }, STEP);
  });
};

/** The nodes of a list slide to their places from a line; -1 keeps a coordinate. */
export const playItemAction = (
  nodes: readonly Container[],
  fromX = -1,
  fromY = -1,
  onDone?: (() => void) | null,
  doneOwner?: object,
): void => {
  nodes.forEach((node, i) => {
    const { x, y } = node;
    node.position.set(fromX === -1 ? x : fromX, fromY === -1 ? y : fromY);
    removeTweens(node);
    const move = tween(node)
      .wait(60 * i)
      .to({ x, y }, 250, ease.backOut);
    if (i === nodes.length - 1 && onDone) move.call(onDone, doneOwner);
  });
};
