import type { Armature } from '../../engine/armature/Armature';

/** Under this key a pool keeps the displays of a resource and its data name. */
export const keyOf = (resource: string, data: string): string => `${resource}>${data}`;

/** An idle display as if it were new. */
export const wake = (display: Armature): Armature => {
  display.clocked = true;
  display.timeScale = 1;
  display.reset();
  display.visible = true;
  display.alpha = 1;
  display.scale.set(1);
  display.position.set(0, 0);
  display.angle = 0;
  return display;
};
