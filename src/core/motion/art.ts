import { hurry, loadGroupFirst } from '../../engine/resources';
import { clearTimer, setTimer } from '../../engine/ticker';
import { clipFiles, dbFiles, ResUtils } from '../res/ResUtils';
import type { Wait } from './script';

/** A show that waits for longer goes on without its art: its winner wants his coins. */
export const PATIENCE = 8000;

const loaded =
  (load: (name: string, done: () => void) => void) =>
  (...names: readonly string[]): Wait =>
  (go) => {
    let open = names.length;
    const giveUp = (): void => {
      open = -1;
      clearTimer(limit);
    };
    const end = (): void => {
      giveUp();
      go();
    };
    const limit = setTimer(end, PATIENCE);
    for (const name of names) load(name, () => --open || end());
    return giveUp;
  };
/** Waits for the files of some animations; what is missing or slow keeps nobody waiting. */
export const loadedArt = loaded((name, done) => ResUtils.loadDBRes(name, done));
/** The same for what celebrates a win: it comes before all that the pond still loads. */
export const loadedWin = loaded((name, done) => {
  hurry(dbFiles(name));
  ResUtils.loadDBRes(name, done);
});
export const loadedPictures = loaded((key, done) => ResUtils.loadResSingle(key, done));
/** Strikes and chains hold their fish until they have come. */
export const loadedClips = loaded((name, done) => {
  hurry(clipFiles(name));
  ResUtils.loadRes(name, done);
});
/** The same for all that loads as one; whoever has asked for it releases it. */
export const loadedGroup =
  (group: string): Wait =>
  (go) => {
    let on = true;
    loadGroupFirst(group, { done: () => on && go() });
    return () => {
      on = false;
    };
  };
