import type { Wait } from '../motion/script';
import { SoundMgr } from './SoundMgr';

/** What runs or counts is heard as long as it does, also when nobody waits for its end any more. */
export const heard =
  <T>(name: string, wait: Wait<T>, start = SoundMgr.playRun): Wait<T> =>
  (go) => {
    const channel = start(name);
    const hush = (): void => SoundMgr.stopEffectSoundById(channel);
    const giveUp = wait((value) => {
      hush();
      go(value);
    });
    return () => {
      hush();
      giveUp();
    };
  };
