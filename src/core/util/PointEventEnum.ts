/** What a step of a fish's path does besides moving it. */
export enum PointEventEnum {
  FLIP_X = 1,
  /** Mirrors the fish vertically. */
  FLIP_Y = 2,
}
