import { type Container, fromStage, Point, toStage } from '../../engine/display';
import { colours } from '../../engine/looks';
import { FilterEnmu } from '../effects/FilterEnmu';
import { StageUtil } from '../time/StageUtil';

const hundredths = (value: number): number => Math.round(value * 100) / 100;

export class Tools {
  /** Settles after so many milliseconds; never, once the owner's events were cancelled. */
  static delay(ms: number, owner: object): Promise<void> {
    return new Promise((resolve) => {
      StageUtil.AddEvent(() => resolve(), owner, null, ms);
    });
  }
  static delayTarget(ms: number, owner: object): Promise<void> {
    return Tools.delay(ms, owner);
  }
  static removeAllDelay(owner: object): void {
    StageUtil.CancelEventFromObj(owner);
  }

  /** Takes every look off a node. */
  static restoreColor(node?: Container | null): void {
    if (node) node.filters = null;
  }
  static setGray(node: Container): void {
    node.filters = FilterEnmu.getFilter(FilterEnmu.GRAY);
  }
  /** Grey by how bright each colour looks, and a little brighter. */
  static setLightGray(node: Container, add = 10): void {
    const grey = [0.299, 0.587, 0.114, 0, add];
    node.filters = colours([...grey, ...grey, ...grey, ...[0, 0, 0, 1, 0]]);
  }
  static setDarken(node: Container, factor = 0.6): void {
    const rows = [0, 1, 2].flatMap((row) => [0, 1, 2, 3, 4].map((column) => (row === column ? factor : 0)));
    node.filters = colours([...rows, ...[0, 0, 0, 1, 0]]);
  }

  /** Splits a total into random parts between min and max; what can't be split stays whole. */
  static ranAllo(total: number, min: number, max: number, parts: number): number[] {
    if (min * parts > total || total > max * parts) return [total];
    const [least, most] = [hundredths(min), hundredths(max)];
    const values: number[] = [];
    let remaining = total;
    for (let rest = parts - 1; rest > 0; rest--) {
      const low = Math.max(least, remaining - rest * most);
      const high = remaining - rest * least;
      const span = Math.min(high - low, 2 * (most - low));
      const value = Math.min(most, low + Math.floor(span * Math.random()));
      values.push(value);
      remaining -= value;
    }
    return [...values, remaining];
  }

  /** Where a node stands, as another one sees it. */
  static localToTarget(node: Container, target: Container, out = new Point()): Point {
    const { parent, x, y } = node;
    if (parent === target) return out.copyFrom({ x, y });
    return fromStage(target, parent ? toStage(parent, { x, y }, out) : { x, y }, out);
  }
}
