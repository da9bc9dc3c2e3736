import { MathUtils } from '../util/MathUtils';

export type Spot = readonly [x: number, y: number];

const WIDE = 90;
/** What flies by distance moves so many pixels a millisecond. */
const SPEED = 0.8;

/** A random way off, to either side. */
export const aside = (most: number): number => (Math.random() < 0.5 ? -1 : 1) * Math.random() * most;
const around = (count: number, [x, y]: Spot, radius: number): Spot[] =>
  Array.from({ length: count }, () => [x + aside(radius), y + aside(radius)]);

/** Where the coins of a catch lie about. */
export const getPosByCount = (count: number, center: Spot): Spot[] => around(count, center, WIDE);
/** Closer together; the more there are the wider. */
export const getPosByCountOld = (count: number, center: Spot, radius = -1): Spot[] =>
  around(count, center, radius !== -1 ? radius : count <= 8 ? 20 : count <= 15 ? 40 : 60);
/** Somewhere on a ring around a point. */
export const onRing = (x: number, y: number): Spot => {
  const [dx, dy] = MathUtils.getCirclePoint(50, 200);
  return [x + dx, y + dy];
};
export const flightTime = ([x, y]: Spot, [toX, toY]: Spot): number => MathUtils.distance1(x, y, toX, toY) / SPEED;
