/*
 * Builds a window with each of the two panel functions and checks that it fits on low and high
 * stages.
 */
import { expect, test } from 'vitest';
import { freshStage, givePictures } from '../../test/stage';
import { skinned } from '../engine/skin';
import { panel } from './kit';
import { panel as themed } from './kitThemes';
import { UIBase } from './UIBase';

test.each([576, 591, 720, 960])('on a stage %d high, windows show whole with their signs', async (height) => {
  const keys = ['cui_window', 'cui_title', 'look_wish_window', 'look_wish_title'];
  await givePictures(Object.fromEntries(keys.map((key) => [`${key}_png`, [100, 100]])));
  const stage = freshStage(height);
  for (const skin of [panel('', 1150, 590, {}), themed('', 1150, 590, {}, 'wish')]) {
    const { root } = stage.addChild(new (class extends skinned(skin, UIBase) {})());
    const { top, bottom } = root.getBounds();
    expect(top).toBeGreaterThan(-1);
    expect(bottom).toBeLessThan(height + 1);
    // Guards against a fit by too much shrinking: at 576 the plain panel is scaled by 576 / 620,
    // so window and sign measure about 569.
    expect(bottom - top).toBeGreaterThan(560);
  }
});
