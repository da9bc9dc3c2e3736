/*
 * Checks where a 1600 by 720 background lands when the fit is chosen before the view joins the
 * stage, and after.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, givePictures } from '../../test/stage';
import { group, picture, skinned } from '../engine/skin';
import { UIBase } from './UIBase';

class Ground extends skinned(group().with({ bg: picture('ground_png') }), UIBase) {}

beforeEach(() => givePictures({ ground_png: [1600, 720] }));

// At 960 high the scale is 960 / 720 = 1.333: 2133 wide, from (1280 - 2133) / 2 = -427.
test.each([
  [576, 'coverByBg', [0, 0, 1280, 576]],
  [960, 'coverByBg', [-427, 0, 2133, 960]],
  [576, 'centerBgByHeight', [0, 0, 1280, 576]],
  [960, 'centerBgByHeight', [-427, 0, 2133, 960]],
  [960, 'resetBg', [0, 0, 1280, 960]],
] as const)('on a stage %d high, %s keeps the ground at %j', (height, fit, place) => {
  const stage = freshStage(height);
  // Rounding can leave -0, which toEqual tells apart from 0.
  const boxOf = ({ bg }: Ground) =>
    [bg.x, bg.y, bg.width * bg.scaleX, bg.height * bg.scaleY].map((value) => Math.round(value) || 0);
  const before = new Ground();
  before[fit]();
  stage.addChild(before);
  const after = stage.addChild(new Ground());
  after[fit]();
  expect([boxOf(before), boxOf(after)]).toEqual([place, place]);
});
