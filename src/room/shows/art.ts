import type { Wait } from '../../core/motion/script';
import { ResUtils } from '../../core/res/ResUtils';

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
export const loadedClips = loaded((name, done) => ResUtils.loadRes(name, done));
