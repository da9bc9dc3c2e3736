import { Rectangle, Texture } from 'pixi.js';
import { ASIDE, behindAll, clearLine, download, FIRST, hasten, inTurn, LineBroken, type Turn } from './line';
import { letGo, openPicture, prepared, rest, wasDrawn } from './pictures';
import type { ResourceEntry, ResourceList } from './resourceList';

/** How bytes and pictures come in: the page's own ways, or those of a test. */
export interface Loader {
  fetch(url: string): Promise<Response>;
  picture(url: string): Promise<Texture>;
  /** What passes before a file that failed is tried again. */
  rest?(tried: number): Promise<void>;
}

/** What the server refuses is soon given up; a broken line mostly comes back. */
const TRIES = { refused: 3, broken: 12 };
const REST = 500;

const pageLoader: Loader = {
  fetch: download,
  async picture(url) {
    const answer = await pageLoader.fetch(url);
    if (!answer.ok) throw new Error(`${answer.status} ${url}`);
    return openPicture(await answer.blob());
  },
  rest: (tried) => new Promise((done) => setTimeout(done, tried * REST)),
};

let loader = pageLoader;
let list: ResourceList = { resources: {}, groups: {} };
let root = '';
let resolve = (path: string): string => path;

/** Takes in a resource list; its paths lie under `base`. */
export const useResourceList = (taken: ResourceList, base: string, by: Loader = pageLoader): void => {
  list = taken;
  root = base;
  loader = by;
  clearLine();
  loaded.clear();
  loading.clear();
  asked.clear();
  groups.clear();
  for (const [name, keys] of Object.entries(taken.groups)) groups.set(name, { members: keys, held: 0 });
};
/** Puts a rule between every resource path and its real address. */
export const setUrlRule = (rule: (path: string) => string): void => {
  resolve = rule;
};
export const urlOf = (path: string): string => resolve(root + path);

// ── Keys ─────────────────────────────────────────────────────────────────────

type Content = Texture | string | ArrayBuffer | object;
const loaded = new Map<string, Content>();
interface Coming {
  turn: Turn;
  job: Promise<boolean>;
}
const loading = new Map<string, Coming>();
/** Files that somebody waits for beside all groups. */
const asked = new Set<string>();

/** The listed form of a key: pictures are also known without their ending. */
const listed = (key: string): string | undefined => {
  if (!key) return undefined;
  if (Object.hasOwn(list.resources, key)) return key;
  const picture = `${key}_png`;
  return Object.hasOwn(list.resources, picture) ? picture : undefined;
};
/** Whether the list knows a key, with or without its `_png` ending. */
export const hasRes = (key: string): boolean => listed(key) !== undefined;
/** What the list says of a key: sounds find their address and loop points here. */
export const entryOf = (key: string): ResourceEntry | undefined => {
  const name = listed(key);
  return name === undefined ? undefined : list.resources[name];
};

const get = <T extends Content>(key: string): T | undefined => {
  const name = listed(key);
  if (name === undefined) return undefined;
  const content = loaded.get(name);
  if (content || !isFrame(name)) return content as T | undefined;
  return frameOf(name) as T | undefined;
};
/** Whether a key can be used at once. */
export const isLoaded = (key: string): boolean => get(key) !== undefined;
export const getTexture = (key: string): Texture | undefined => {
  const content = get(key);
  return content instanceof Texture ? content : undefined;
};
export const getJson = <T>(key: string): T | undefined => get<T & object>(key);
export const getText = (key: string): string | undefined => get<string>(key);
export const getBytes = (key: string): ArrayBuffer | undefined => get<ArrayBuffer>(key);

const isFrame = (name: string): boolean => list.resources[name].type === 'frame';
/** A picture on a page is there as soon as its page is. */
const frameOf = (name: string): Texture | undefined => {
  const entry = list.resources[name];
  if (entry.type !== 'frame') return undefined;
  const page = loaded.get(entry.page);
  if (!(page instanceof Texture)) return undefined;
  const [x, y, width, height] = entry.at;
  const [left, top, whole, high] = entry.trim ?? [0, 0, width, height];
  const texture = new Texture({
    source: page.source,
    frame: new Rectangle(x, y, width, height),
    orig: new Rectangle(0, 0, whole, high),
    trim: entry.trim && new Rectangle(left, top, width, height),
    label: name,
  });
  loaded.set(name, texture);
  return texture;
};

const read = async (entry: ResourceEntry): Promise<Content> => {
  if (entry.type === 'frame') throw new Error('A frame comes with its page');
  const url = urlOf(entry.url);
  if (entry.type === 'image') return loader.picture(url);
  const answer = await loader.fetch(url);
  if (!answer.ok) throw new Error(`${answer.status} ${url}`);
  if (entry.type === 'json' || entry.type === 'font') return (await answer.json()) as object;
  return entry.type === 'text' ? answer.text() : answer.arrayBuffer();
};

/** What somebody waits for has rank 0 or comes first; the rest follows in the order of its ranks. */
const bring = (name: string, rank = 0): Promise<boolean> => {
  const entry = list.resources[name];
  if (entry.type === 'frame') return bring(entry.page, rank);
  // A sound plays from its address.
  if (loaded.has(name) || entry.type === 'sound') return Promise.resolve(true);
  const running = loading.get(name);
  if (running) {
    hasten(running.turn, rank);
    return running.job;
  }
  const coming: Coming = { turn: { rank }, job: Promise.resolve(false) };
  const isWanted = (): boolean => loading.get(name) === coming;
  const attempt = async (tried: number): Promise<boolean> => {
    try {
      const content = await inTurn(coming.turn, async () => (isWanted() ? read(entry) : undefined));
      if (content && isWanted()) loaded.set(name, content);
      else if (content instanceof Texture) letGo(content.source);
      return !!content;
    } catch (error) {
      if (tried < (error instanceof LineBroken ? TRIES.broken : TRIES.refused)) {
        await loader.rest?.(tried);
        return attempt(tried + 1);
      }
      console.warn(`Url:${entry.url} has failed to load`, name, error);
      return false;
    }
  };
  loading.set(name, coming);
  coming.job = attempt(1).finally(() => {
    if (!isWanted()) return;
    loading.delete(name);
    asked.delete(name);
  });
  return coming.job;
};

/** Brings these before all that is on its way: fish stand still for them. */
export const hurry = (keys: readonly string[]): void => {
  for (const key of keys) {
    const name = listed(key);
    if (name) bring(name, FIRST);
  }
};

/** Loads a key if need be; `done` runs exactly once, after a failure with `false`, and never before this returns. */
export const fetchRes = (key: string, done: (found: boolean) => void): void => {
  const name = listed(key);
  if (name === undefined) {
    Promise.resolve(false).then(done);
    return;
  }
  const file = fileOf(name);
  const job = bring(name);
  if (loading.has(file)) asked.add(file);
  const handOver = (found: boolean): void => {
    // A new scene asks while it is made, and the old one's resources go only then.
    const isGone = found && !loaded.has(file) && list.resources[file]?.type !== 'sound';
    if (isGone) fetchRes(key, done);
    else done(found);
  };
  job.then((found) => {
    const waking = prepared(loaded.get(file));
    if (waking) waking.then(() => handOver(found));
    else handOver(found);
  });
};

const outside = new Map<string, Promise<Texture | undefined>>();
/** So many pictures from outside are kept: players' portraits come and go. */
const MOST_OUTSIDE = 60;
/** Loads the picture at an address outside the pack. */
export const fetchPicture = (url: string, done: (texture?: Texture) => void): void => {
  const job =
    outside.get(url) ??
    loader.picture(resolve(url)).catch(() => {
      outside.delete(url);
      return undefined;
    });
  // The newest stands last.
  outside.delete(url);
  outside.set(url, job);
  const [[oldest, left]] = outside;
  if (outside.size > MOST_OUTSIDE) {
    outside.delete(oldest);
    left.then((texture) => texture && letGo(texture.source));
  }
  job.then(done);
};

// ── Sounds ───────────────────────────────────────────────────────────────────

let soundsWanted = (_keys: readonly string[]): void => {};
/** Sounds lie in the memory of the audio: it hears which ones a group that has come will play. */
export const onSoundsWanted = (bring: typeof soundsWanted): void => {
  soundsWanted = bring;
};

// ── Groups ───────────────────────────────────────────────────────────────────

interface Held {
  members: readonly string[];
  /** How many loads have not been taken back. */
  held: number;
}
const groups = new Map<string, Held>();

/** One more of a group than may travel aside: so it keeps its place before the next group. */
const STRANDS = ASIDE + 1;
export interface GroupEvents {
  /** `total` is never 0. */
  progress?: (loaded: number, total: number) => void;
  /** Runs once at the end of the attempt, also when the group was there already; `failed` lists the keys that did not come. */
  done?: (failed: readonly string[]) => void;
}

/** All keys of a group, those of groups within it included. */
const keysOf = (name: string, seen = new Set<string>()): string[] => {
  const group = groups.get(name);
  if (!group || seen.has(name)) return [];
  seen.add(name);
  return group.members.flatMap((member) => {
    const key = listed(member);
    return groups.has(member) && (member !== name || !key) ? keysOf(member, seen) : key ? [key] : [];
  });
};
/** What really has to be there for a key. */
const fileOf = (name: string): string => {
  const entry = list.resources[name];
  return entry.type === 'frame' ? entry.page : name;
};
/** Whoever lists a font means its letters, too: they lie on the picture of the same name. */
const withLetters = (key: string): string[] => {
  const letters = list.resources[key].type === 'font' && listed(key.replace(/_fnt$/, ''));
  return letters ? [key, letters] : [key];
};
const filesOf = (name: string): Set<string> => new Set(keysOf(name).flatMap(withLetters).map(fileOf));

export const isGroup = (name: string): boolean => groups.has(name);
export const isGroupLoaded = (name: string): boolean => {
  const group = groups.get(name);
  if (!group?.held) return false;
  for (const file of filesOf(name)) if (!loaded.has(file) && list.resources[file].type !== 'sound') return false;
  return true;
};
/** Makes a group of keys and of other groups; an existing one is replaced only when told so. */
export const makeGroup = (name: string, members: readonly string[], replace = false): boolean => {
  const old = groups.get(name);
  if (old && !replace) return false;
  const before = old?.held ? filesOf(name) : [];
  groups.set(name, { members, held: old?.held ?? 0 });
  forget(before);
  return true;
};

/** Loads a group. Each load counts, and each release takes one back. */
export const loadGroup = (name: string, events: GroupEvents = {}): void =>
  load(name, events, Number.POSITIVE_INFINITY, 0);
/** The same for what its player waits for, as for a window: it overtakes all that the pond still loads. */
export const loadGroupFirst = (name: string, events: GroupEvents = {}): void =>
  load(name, events, Number.POSITIVE_INFINITY, FIRST);
/** The same for what nobody waits for yet: group by group, behind whatever is wanted meanwhile. */
export const loadGroupAside = (name: string, events: GroupEvents = {}): void =>
  load(name, events, STRANDS, behindAll());

const load = (name: string, { progress, done }: GroupEvents, atOnce: number, rank: number): void => {
  const group = groups.get(name);
  if (!group) {
    Promise.resolve().then(() => done?.([name]));
    return;
  }
  group.held++;
  const files = [...filesOf(name)];
  const total = Math.max(1, files.length);
  const failed: string[] = [];
  let ready = 0;
  const left = files.values();
  const strand = async (): Promise<void> => {
    for (const file of left) {
      if (!groups.get(name)?.held) return;
      const job = bring(file, rank);
      job.then(() => progress?.(++ready, total));
      if (!(await job)) failed.push(file);
      // What somebody waits for is shown as a whole.
      if (rank <= 0) await prepared(loaded.get(file));
    }
  };
  Promise.all(Array.from({ length: Math.min(atOnce, files.length) }, strand)).then(() => {
    if (!files.length) progress?.(1, 1);
    done?.(failed);
    if (group.held) soundsWanted(files.filter((file) => list.resources[file]?.type === 'sound'));
  });
};

/** Takes a load back; with the last one, what no other loaded group holds leaves the memory. */
export const releaseGroup = (name: string): void => {
  const group = groups.get(name);
  if (group?.held && !--group.held) forget(filesOf(name));
};

/** Lets go of single keys that were fetched, as far as no loaded group holds them. */
export const dropRes = (keys: readonly string[]): void => forget(keys.flatMap((key) => listed(key) ?? []).map(fileOf));

/** Lets go of all that was fetched by its key alone, as shows and rare fish are. */
export const dropLoose = (): void => forget([...loaded.keys()].map(fileOf));

/** Takes the pictures of groups off the graphics card that no other loaded group shows; their files stay. */
export const restGroups = (names: readonly string[]): void => {
  const files = names.flatMap((name) => [...filesOf(name)]);
  for (const file of unheld(files, names)) {
    const content = loaded.get(file);
    if (content instanceof Texture && wasDrawn(content.source)) rest(content.source);
  }
};

/** Those of some files that no loaded group holds, but for the ones named. */
const unheld = (files: Iterable<string>, besides: readonly string[] = []): Set<string> => {
  const free = new Set(files);
  for (const [name, { held }] of groups) {
    if (held && !besides.includes(name)) for (const file of filesOf(name)) free.delete(file);
  }
  return free;
};
const forget = (files: Iterable<string>): void => {
  const gone = unheld(files);
  for (const file of gone) {
    if (!asked.has(file)) loading.delete(file);
    const content = loaded.get(file);
    loaded.delete(file);
    // Never destroyed: whatever shows it again brings it back by itself.
    if (content instanceof Texture) letGo(content.source);
  }
  for (const key of loaded.keys()) {
    const entry = list.resources[key];
    if (entry.type === 'frame' && gone.has(entry.page)) loaded.delete(key);
  }
};
