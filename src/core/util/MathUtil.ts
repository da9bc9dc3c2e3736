/*
 * Draws random indices, unpacks records and finds the largest number itself, and hands
 * coordinates, rounding and distances to MathUtils.
 */
import type { Container, PointData } from '../../engine/display';
import { MathUtils } from './MathUtils';

export class MathUtil {
  /** A whole number from min up to, but not including, max: an index of a list. */
  static RandInt(min: number, max: number): number {
    // Bounds 3 and 6 give 3, 4 or 5; equal bounds give min.
    return min + Math.floor(Math.random() * (max - min));
  }
  static localToGlobal(node: Container, x: number, y: number): [x: number, y: number] {
    return MathUtils.localToGlobal(node, x, y);
  }
  static entries<T>(record: Readonly<Record<string, T>>): [string, T][] {
    return Object.entries(record);
  }
  static values<T>(record: Readonly<Record<string, T>>): T[] {
    return Object.values(record);
  }
  static toFixedOne(v: number): number {
    // Halves go up, so 2.25 becomes 2.3 but -2.25 becomes -2.2.
    return MathUtils.roundToPrecision(v, 1);
  }
  static trunc(v: number): number {
    return Math.trunc(v);
  }
  static maxByArray(list: readonly number[]): number {
    // An empty list gives -Infinity, and one NaN makes the result NaN.
    return list.reduce((most, one) => Math.max(most, one), Number.NEGATIVE_INFINITY);
  }
  static getDistanceBetweenTwoPoint(a: PointData, b: PointData): number {
    return MathUtils.distance(a, b);
  }
}
