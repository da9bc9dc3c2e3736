export type { BLEND_MODES, Container, FederatedPointerEvent, PointData } from 'pixi.js';
export { Point, Rectangle, Texture } from 'pixi.js';
export { Component } from './display/Component';
export {
  type Across,
  type Flow,
  freeSheets,
  Group,
  inColumn,
  inRow,
  inTiles,
  type Place,
  settle,
  span,
  unloadTree,
  whenOnStage,
} from './display/Group';
export { type Borders, Picture, Rect } from './display/Picture';
export { fromStage, heading, hits, toStage } from './display/points';
export { Shape } from './display/Shape';
export { stage } from './display/stage';
