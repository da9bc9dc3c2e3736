import { type Container, type PointData, toStage } from '../../engine/display';
import { shuffleArray } from '../config/rules';

/** Random numbers, rounding and distances. */
export class MathUtils {
  /** A whole number from a to b, both included; from 0 to a when there is no b. */
  static random(a: number, b?: number): number {
    const [low, high] = b === undefined ? [0, a] : [a, b];
    return Math.floor(low + Math.random() * (high - low + 1));
  }
  /** A whole number from a + 1 to b. */
  static randomintM(a: number, b: number): number {
    return Math.floor(Math.random() * (b - a) + a) + 1;
  }
  /** A whole number between a and b, neither included; its two ends come half as often as the others. */
  static randomInt(a: number, b: number): number {
    return Math.round(Math.random() * (b - a - 2) + a + 1);
  }
  static getRandomValue(a: number, b: number): number {
    return Math.random() * (b - a) + a;
  }
  static getRandomElement<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(Math.random() * list.length)];
  }
  /** Puts a list into a random order, in place. */
  static shuffle<T>(list: T[]): T[] {
    return shuffleArray(list);
  }
  static getRandomArray<T>(list: T[]): T[] {
    return MathUtils.shuffle(list);
  }
  /** The smallest number; the list is in order afterwards. */
  static getMinArray(list: number[]): number {
    return list.sort((a, b) => a - b)[0];
  }

  /** Halves go up. */
  static roundToPrecision(v: number, digits = 0): number {
    return Math.round(v * 10 ** digits) / 10 ** digits;
  }
  static floorToPrecision(v: number, digits = 0): number {
    return Math.floor(v * 10 ** digits) / 10 ** digits;
  }

  static distance1(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }
  static distance(a: PointData, b: PointData): number {
    return Math.hypot(b.x - a.x, b.y - a.y);
  }
  /** A place around a centre, anywhere between two radii: where coins and sparks scatter to. */
  static getCirclePoint(rMin: number, rMax: number): [dx: number, dy: number] {
    const angle = MathUtils.getRandomValue(0, 2 * Math.PI);
    return [MathUtils.randomInt(rMin, rMax) * Math.cos(angle), MathUtils.randomInt(rMin, rMax) * Math.sin(angle)];
  }
  /** A point of a node in stage pixels. */
  static localToGlobal(node: Container, x: number, y: number): [x: number, y: number] {
    const point = toStage(node, { x, y });
    return [point.x, point.y];
  }
  /** Where a fish's lock point stands around the fish, once its picture is turned by some degrees. */
  static pointConvertToPositive(rotation: number, x: number, y: number): [x: number, y: number] {
    const turn = (rotation * Math.PI) / 180;
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
    return [x * cos - y * sin, x * sin + y * cos];
  }
}
