import { behindAll, download, hasten, inTurn, type Turn } from './line';
import { entryOf, onSoundsWanted, urlOf } from './resources';
import { callLater } from './ticker';

/** A sound that plays. */
export interface Voice {
  volume: number;
  /** Ends it without its end being told. */
  stop(): void;
}
export interface SoundOptions {
  /** How often it plays; 0 is endlessly, between its loop points. */
  times?: number;
  volume?: number;
  onEnd?: () => void;
}

/** Music is tried so often when the line breaks, after ever longer rests; what an effect belongs to is over by then. */
const TRIES = 12;
const REST = 500;
/** Longer sounds are music: only the newest stays decoded. */
const MUSIC_SECONDS = 20;
/** So many seconds of shorter ones stay, 60 MB: those that were heard last. */
const MOST_SECONDS = 160;
/** A sound that is cut off at once clicks; music gives way slowly. */
const FADE = { effect: 0.04, music: 0.6 };
/** Crowded moments are held below this; what the browser adds to make up for it is taken away again. */
const LIMIT = { threshold: -4, knee: 0, ratio: 20, attack: 0.002, release: 0.15 };
const MADE_UP = 10 ** ((0.6 * LIMIT.threshold * (1 - 1 / LIMIT.ratio)) / 20);
const TOUCHES = ['pointerdown', 'pointerup', 'touchend', 'keydown'];

let context: AudioContext | undefined;
let output: AudioNode | undefined;
const buffers = new Map<string, AudioBuffer>();
const decoding = new Map<string, { turn: Turn; job: Promise<boolean> }>();

const audio = (): AudioContext | undefined => {
  if (context || typeof AudioContext === 'undefined') return context;
  context = new AudioContext();
  const limiter = context.createDynamicsCompressor();
  for (const [name, value] of Object.entries(LIMIT)) limiter[name as keyof typeof LIMIT].value = value;
  const level = context.createGain();
  level.gain.value = MADE_UP;
  limiter.connect(level).connect(context.destination);
  output = limiter;
  return context;
};

/**
 * Browsers keep pages silent until they are touched: from the first touch on the wanted music plays. Phones silence
 * them again for a call, so later touches wake them too.
 */
export const unlockSound = (page: EventTarget): void => {
  const wake = (): void => {
    const sound = audio();
    if (sound && sound.state !== 'running') sound.resume().catch(() => {});
  };
  for (const type of TOUCHES) page.addEventListener(type, wake, true);
};

/** Which of its sister takes each sound plays next. */
const turns = new Map<string, number>();
const addressOf = (key: string): string | undefined => {
  const entry = entryOf(key);
  if (entry?.type !== 'sound') return undefined;
  const takes = [entry.url, ...(entry.others ?? [])];
  return urlOf(takes[(turns.get(key) ?? 0) % takes.length]);
};

export const isSoundReady = (key: string): boolean => !audio() || buffers.has(addressOf(key) ?? '');

const keep = (url: string, buffer: AudioBuffer): void => {
  if (buffer.duration > MUSIC_SECONDS) {
    for (const [other, known] of buffers) if (known.duration > MUSIC_SECONDS) buffers.delete(other);
  }
  buffers.set(url, buffer);
  let seconds = 0;
  for (const [other, { duration }] of [...buffers].reverse()) {
    if (duration <= MUSIC_SECONDS) seconds += duration;
    if (seconds > MOST_SECONDS && duration <= MUSIC_SECONDS) buffers.delete(other);
  }
};

const isMusic = (key: string): boolean => {
  const entry = entryOf(key);
  return entry?.type === 'sound' && (entry.loop?.[1] ?? 0) > MUSIC_SECONDS;
};
const fetchSound = async (url: string, turn: Turn, tries: number): Promise<Response> => {
  for (let tried = 1; ; tried++) {
    try {
      return await inTurn(turn, () => download(url));
    } catch (error) {
      if (tried >= tries) throw error;
      await new Promise((done) => setTimeout(done, tried * REST));
    }
  }
};
/**
 * Brings a sound in; `done` runs once, after a failure with `false`. What will be heard later waits, and so does music, which
 * is large: whatever is to be seen comes first.
 */
export const loadSound = (key: string, done: (found: boolean) => void, later = isMusic(key)): void => {
  const url = addressOf(key);
  const sound = audio();
  if (!url || !sound || buffers.has(url)) {
    Promise.resolve(Boolean(url)).then(done);
    return;
  }
  let coming = decoding.get(url);
  if (!coming) {
    const turn = { rank: later ? behindAll() : 0 };
    const job = fetchSound(url, turn, isMusic(key) ? TRIES : 1)
      .then((answer) => (answer.ok ? answer.arrayBuffer() : Promise.reject(new Error(`${answer.status}`))))
      .then((bytes) => sound.decodeAudioData(bytes))
      .then((buffer) => {
        keep(url, buffer);
        return true;
      })
      .catch(() => false)
      .finally(() => decoding.delete(url));
    coming = { turn, job };
    decoding.set(url, coming);
  } else if (!later) hasten(coming.turn, 0);
  coming.job.then(done);
};

/** One by one, so that pictures come first; a blow that is heard for the first time isn't late then. */
onSoundsWanted(async (keys) => {
  for (const key of keys) if (!isMusic(key)) await new Promise((done) => loadSound(key, done, true));
});

/** What plays where there is nothing to hear it with: it ends at once, but for endless ones. */
const silence = ({ times = 1, volume = 1, onEnd }: SoundOptions): Voice => {
  let playing = times > 0;
  if (playing) callLater(() => playing && onEnd?.());
  return {
    volume,
    stop: () => {
      playing = false;
    },
  };
};

/** Plays a sound that is ready. */
export const startSound = (key: string, options: SoundOptions = {}): Voice => {
  const { times = 1, volume = 1, onEnd } = options;
  const sound = audio();
  const url = addressOf(key) ?? '';
  const buffer = buffers.get(url);
  // A silent page would let all effects of its first minutes go at the first touch; music may wait for it.
  if (!sound || !output || !buffer || (sound.state !== 'running' && times > 0)) return silence(options);
  // The newest stands last.
  buffers.delete(url);
  buffers.set(url, buffer);
  const entry = entryOf(key);
  const [loopStart, loopEnd] = (entry?.type === 'sound' && entry.loop) || [0, buffer.duration];
  turns.set(key, (turns.get(key) ?? 0) + 1);
  loadSound(key, () => {});

  const source = sound.createBufferSource();
  const gain = sound.createGain();
  source.buffer = buffer;
  source.loop = times !== 1;
  source.loopStart = loopStart;
  source.loopEnd = loopEnd;
  const fade = buffer.duration > MUSIC_SECONDS ? FADE.music : FADE.effect;
  gain.gain.value = volume;
  if (fade === FADE.music) {
    gain.gain.value = 0;
    gain.gain.setTargetAtTime(volume, sound.currentTime, fade / 4);
  }
  source.connect(gain).connect(output);
  let playing = true;
  source.onended = () => {
    gain.disconnect();
    if (playing) onEnd?.();
  };
  // What lies before a loop's start is its other end.
  source.start(0, loopStart);
  if (times > 1) source.stop(sound.currentTime + (loopEnd - loopStart) * times);
  return {
    get volume() {
      return gain.gain.value;
    },
    set volume(value: number) {
      gain.gain.value = value;
    },
    stop() {
      playing = false;
      gain.gain.setTargetAtTime(0, sound.currentTime, fade / 4);
      source.stop(sound.currentTime + fade);
    },
  };
};
