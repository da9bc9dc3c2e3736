import type { Armature } from '../../engine/armature/Armature';
import type { Container } from '../../engine/display';

/** Under this key a pool keeps the displays of a resource and its data name. */
export const keyOf = (resource: string, data: string): string => `${resource}>${data}`;
export const resourceOf = (key: string): string => key.split('>')[0];
/** The data name in such a key. */
export const dataOf = (key = ''): string | undefined => key.split('>')[1];

/** The list that a map keeps under a key, made when it is first asked for. */
export const listAt = <K, V>(lists: Map<K, V[]>, key: K): V[] => {
  const list = lists.get(key) ?? [];
  lists.set(key, list);
  return list;
};

const HEARD = /^(pointer|frameEvent|loopComplete|complete)/;
/** Takes a lent display from the stage; whoever listened to it hears nothing of its next use. */
export const takeBack = (display: Container): void => {
  display.removeFromParent();
  for (const event of display.eventNames()) if (HEARD.test(`${String(event)}`)) display.removeAllListeners(event);
};
/** An idle display as if it were new. */
export const wake = (display: Armature): Armature => {
  display.clocked = true;
  display.timeScale = 1;
  display.undress();
  display.reset();
  display.visible = true;
  display.alpha = 1;
  display.scale.set(1);
  display.position.set(0, 0);
  display.pivot.set(0, 0);
  display.filters = [];
  display.angle = 0;
  return display;
};
