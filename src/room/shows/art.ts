import type { Wait } from '../../core/motion/script';
import { ResUtils } from '../../core/res/ResUtils';

/** Waits for the files of some animations; what is missing keeps nobody waiting. */
export const loadedArt =
  (...names: readonly string[]): Wait =>
  (go) => {
    let open = names.length;
    for (const name of names) {
      ResUtils.loadDBRes(name, () => {
        if (--open === 0) go();
      });
    }
    return () => {
      open = -1;
    };
  };
