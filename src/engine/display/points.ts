import { type Container, Point, type PointData } from 'pixi.js';

/** A rotation as geometry wants it: from -180 to 180 degrees. */
export const heading = (object: Container): number => {
  const turn = object.angle % 360;
  return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn;
};

/** A point of an object in stage pixels, right at once, also while the object hangs in the air. */
export const toStage = (object: Container, { x, y }: PointData, out = new Point()): Point => {
  out.set(x, y);
  for (let one: Container | null = object; one; one = one.parent) {
    one.updateLocalTransform();
    one.localTransform.apply(out, out);
  }
  return out;
};
const climb = (object: Container, out: Point): void => {
  if (object.parent) climb(object.parent, out);
  object.updateLocalTransform();
  object.localTransform.applyInverse(out, out);
};
/** A stage point as an object sees it. */
export const fromStage = (object: Container, { x, y }: PointData, out = new Point()): Point => {
  out.set(x, y);
  climb(object, out);
  return out;
};

const probe = new Point();
/** Whether a stage point lies on an object's area, or on its rectangle when it has none; it may be invisible. */
export const hits = (object: Container, point: PointData): boolean => {
  const { x, y } = fromStage(object, point, probe);
  if (object.hitArea) return object.hitArea.contains(x, y);
  if ('containsPoint' in object) return (object as { containsPoint(point: PointData): boolean }).containsPoint(probe);
  return x >= 0 && y >= 0 && x < object.width && y < object.height;
};
