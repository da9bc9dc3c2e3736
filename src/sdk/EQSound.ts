import { type AudioPlayer, miniGame } from '../engine/miniGame';
import { entryOf } from '../engine/resources';
import { EQFile } from './EQFile';

// Nobody needs these yet: today's runtimes play sounds as a page does. One that can't plays them from its cache by these.

/** A player for a file of the cache; nothing when it can't be had. */
const playerFor = async (url: string): Promise<AudioPlayer | undefined> => {
  if ((await EQFile.loadFile(url)) === 'error') return undefined;
  return Object.assign(miniGame().audio(), { source: EQFile.getRealPath(url) });
};
const end = (player?: AudioPlayer): void => {
  if (!player) return;
  Object.assign(player, { onEnd: undefined, source: '' });
  player.destroy();
};

/** One sound that goes on and on. */
export class EQSound {
  private static player?: AudioPlayer;
  private static wanted = '';

  static async play(name: string): Promise<void> {
    EQSound.stop();
    EQSound.wanted = name;
    if (!name) return;
    const player = await playerFor(`assets/sound/${name}.mp3`);
    if (!player) return;
    // Another was asked for meanwhile.
    if (EQSound.wanted !== name) return end(player);
    player.autoplay = true;
    player.onEnd = () => player.play();
    EQSound.player = player;
  }
  static stop(): void {
    EQSound.wanted = '';
    end(EQSound.player);
    EQSound.player = undefined;
  }
  static rePlay(): void {
    EQSound.player?.play();
  }
}

type OnEnd = (effect: EQEffectSound) => void;

/** A sound that plays once. */
export class EQEffectSound {
  private player?: AudioPlayer;
  private onEnd?: OnEnd;

  async init(name: string, { autoPlay = false, cb }: { autoPlay?: boolean; cb?: OnEnd } = {}): Promise<void> {
    this.stop();
    const entry = name ? entryOf(`${name}_mp3`) : undefined;
    const player = entry && 'url' in entry ? await playerFor(entry.url) : undefined;
    if (!player) return;
    this.player = player;
    player.onEnd = () => {
      const done = this.onEnd;
      this.onEnd = undefined;
      done?.(this);
    };
    if (!autoPlay) return;
    player.autoplay = true;
    this.onEnd = cb;
  }
  play(onEnd?: OnEnd): void {
    this.onEnd = onEnd;
    this.player?.play();
  }
  stop(): void {
    end(this.player);
    this.player = undefined;
  }
}
