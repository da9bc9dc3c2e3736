import { type Container, toStage } from '../engine/display';

export class CollisionUtils {
  /** Whether a node stands within a rectangle of the stage; one that hangs on nothing doesn't. */
  static pointHitByRect(
    node: Container,
    rect: { readonly x: number; readonly y: number; readonly width: number; readonly height: number },
  ): boolean {
    if (!node.parent) return false;
    const { x, y } = toStage(node.parent, node);
    return x >= rect.x && y >= rect.y && x < rect.x + rect.width && y < rect.y + rect.height;
  }
}
