import { loadGroup } from '../../engine/resources';
import { ResUtils } from '../res/ResUtils';
import type { Wait } from './script';

const loaded =
  (load: (name: string, done: () => void) => void) =>
  (...names: readonly string[]): Wait =>
  (go) => {
    let open = names.length;
    for (const name of names) load(name, () => --open || go());
    return () => {
      open = -1;
    };
  };
/** Waits for the files of some animations; what is missing keeps nobody waiting. */
export const loadedArt = loaded((name, done) => ResUtils.loadDBRes(name, done));
export const loadedPictures = loaded((key, done) => ResUtils.loadResSingle(key, done));
export const loadedClips = loaded((name, done) => ResUtils.loadRes(name, done));
/** The same for all that loads as one; whoever has asked for it releases it. */
export const loadedGroup =
  (group: string): Wait =>
  (go) => {
    let on = true;
    loadGroup(group, { done: () => on && go() });
    return () => {
      on = false;
    };
  };
