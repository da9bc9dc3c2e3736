import type { Container } from '../../engine/display';

const DARK = 0xd4d4d4;
const PLAIN = 0xffffff;

/** What a button looks like under the finger; letting go takes every colour off it. */
export const darken = (node: Container, on: boolean): void => {
  node.tint = on ? DARK : PLAIN;
  if (!on) node.filters = [];
};
