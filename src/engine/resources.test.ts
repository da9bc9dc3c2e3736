/*
 * Checks how loaded resources are shared, ordered and let go, with a fake transport in place of
 * the network. Before each test the resource module gets a small pack, and the fake notes every
 * address it is asked for in `asked`; tests about order or limits put in a list and a transport of
 * their own. Most then load, release or drop something, let the pending answers come in with
 * `settled`, and look at what can still be got. The resource module keeps its state between calls,
 * so the order of calls within a test matters.
 */
import { Texture, TextureSource } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { frameDrawn } from './pictures';
import * as resources from './resources';

let asked: string[];
/**
 * A timer fires only after the promise callbacks already queued, so a chain of answers that come
 * at once has run to its end by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  // The fakes push to the variable, not to one array, so a list put in by a test itself writes to
  // the same log.
  asked = [];
  resources.useResourceList(
    {
      resources: {
        page_a_png: { type: 'image', url: 'a.webp', size: [256, 256] },
        coin_png: { type: 'frame', page: 'page_a_png', at: [10, 20, 30, 40], trim: [5, 6, 50, 60] },
        table_json: { type: 'json', url: 'table.json' },
        gone_json: { type: 'json', url: 'gone.json' },
        digits_fnt: { type: 'font', url: 'digits.json' },
        digits_png: { type: 'frame', page: 'page_a_png', at: [0, 0, 9, 9] },
      },
      groups: {
        numbers: ['digits_fnt'],
        coins: ['coin_png', 'table_json'],
        more: ['coins', 'coin'],
        broken: ['gone_json'],
        empty: [],
      },
    },
    'pack/',
    {
      // Any address with `gone` in it fails with a 404; all others, the font too, bring the same
      // small object.
      fetch: async (url) => {
        asked.push(url);
        return url.includes('gone') ? new Response('', { status: 404 }) : new Response('{"a":1}');
      },
      picture: async (url) => {
        asked.push(url);
        return new Texture({ source: new TextureSource({ width: 256, height: 256 }) });
      },
    },
  );
});

test('a picture on a page has its place, its whole size, and two names', async () => {
  expect(resources.hasRes('coin')).toBe(true);
  // Every plain object inherits `constructor`, so a bare lookup in the list would wrongly find it.
  expect(resources.hasRes('constructor')).toBe(false);
  expect(resources.getTexture('coin')).toBeUndefined();
  resources.fetchRes('coin', () => {});
  await settled();
  const coin = resources.getTexture('coin_png');
  // The whole size comes from the last two numbers of `trim`, 50 and 60, not from the 30 by 40
  // that lie on the page.
  expect(coin?.orig).toMatchObject({ width: 50, height: 60 });
  expect(coin?.frame).toMatchObject({ x: 10, y: 20 });
  expect(resources.getTexture('coin')).toBe(coin);
});

test('a group tells its progress and its failures once', async () => {
  const told: unknown[] = [];
  for (const name of ['more', 'broken', 'empty', 'unknown']) {
    resources.loadGroup(name, { done: (failed) => told.push([name, failed]) });
  }
  // Even the empty and the unknown group must not call back before `loadGroup` has returned.
  expect(told).toEqual([]);
  await settled();
  expect(told).toHaveLength(4);
  // The order in which groups end is left open; together with the length of 4 this shows that each
  // told its end once.
  expect(told).toEqual(
    expect.arrayContaining([
      ['more', []],
      ['broken', ['gone_json']],
      ['empty', []],
      ['unknown', ['unknown']],
    ]),
  );
  // `more` reaches the coin twice, through `coins` and by its short name, yet the page travels
  // once.
  expect(asked.filter((url) => url === 'pack/a.webp')).toHaveLength(1);
  // A failing file is asked for three times in all before its key is told as failed.
  expect(asked.filter((url) => url === 'pack/gone.json')).toHaveLength(3);
});

test('what another loaded group holds stays', async () => {
  resources.loadGroup('coins');
  resources.loadGroup('more');
  await settled();
  resources.releaseGroup('coins');
  expect(resources.getTexture('coin')).toBeDefined();
  resources.releaseGroup('more');
  expect(resources.getTexture('coin')).toBeUndefined();
  expect(resources.getJson('table_json')).toBeUndefined();
  // One release too many must not count against the next load, which has to hold the group again.
  resources.releaseGroup('more');
  resources.loadGroup('more');
  await settled();
  expect(resources.isGroupLoaded('more')).toBe(true);
});

test('a group that gets other members lets go of the old ones', async () => {
  resources.makeGroup('room', ['coin']);
  resources.loadGroup('room');
  await settled();
  // With `true` the members of a loaded group are replaced, and the coin goes at once, without
  // waiting for the table.
  resources.makeGroup('room', ['table_json'], true);
  expect(resources.getTexture('coin')).toBeUndefined();
});

test('what nobody waits for comes file by file, and no further once it is given back', async () => {
  const files = Array.from({ length: 9 }, (_, i) => [`f${i}_json`, { type: 'json', url: `${i}.json` }] as const);
  resources.useResourceList(
    { resources: Object.fromEntries(files), groups: { later: files.map(([key]) => key) } },
    '',
    {
      fetch: async (url) => {
        asked.push(url);
        return new Response('{}');
      },
      picture: async () => Texture.EMPTY,
    },
  );
  resources.loadGroupAside('later');
  // The number begun at once is not fixed here, only that it stays below all nine.
  const first = asked.length;
  expect(first).toBeLessThan(9);
  resources.releaseGroup('later');
  await settled();
  expect(asked).toHaveLength(first);
  resources.loadGroupAside('later');
  await settled();
  expect(resources.isGroupLoaded('later')).toBe(true);
});

/** Data files that are called as their addresses and take a moment to come; `others` belong to no group. */
const listSlowFiles = (groups: Record<string, string[]>, ...others: string[]): void => {
  const names = [...Object.values(groups).flat(), ...others];
  resources.useResourceList(
    { resources: Object.fromEntries(names.map((name) => [name, { type: 'json', url: name }])), groups },
    '',
    {
      // The pause keeps places taken for a while, so the log shows in which order waiting files
      // fill them.
      fetch: async (url) => {
        asked.push(url);
        await settled();
        return new Response('{}');
      },
      picture: async () => Texture.EMPTY,
    },
  );
};

test('what somebody waits for overtakes the rest, which comes group by group', async () => {
  const a = ['a0', 'a1', 'a2', 'a3', 'a4', 'a5'];
  listSlowFiles({ a, b: ['b0', 'b1', 'b2'] }, 'wanted');
  resources.loadGroupAside('a');
  resources.loadGroupAside('b');
  const begun = asked.length;
  for (const key of ['wanted', 'b2']) resources.fetchRes(key, () => {});
  // Both are asked for within the call itself, without waiting for a place among the files loaded
  // aside.
  expect(asked.slice(begun)).toEqual(['wanted', 'b2']);
  while (asked.length < 10) await settled();
  expect(asked.filter((name) => !['wanted', 'b2'].includes(name))).toEqual([...a, 'b0', 'b1']);
});

test('a show that its player waits for overtakes what the pond still loads', async () => {
  listSlowFiles({ pond: Array.from({ length: 9 }, (_, i) => `fish${i}`), game: ['game'] }, 'chain');
  resources.loadGroup('pond');
  const begun = asked.length;
  resources.loadGroupFirst('game');
  // An unknown key among the hurried ones must neither throw nor be asked for.
  resources.hurry(['chain', 'unknown']);
  while (asked.length < 11) await settled();
  expect(asked.slice(begun, begun + 2)).toEqual(['game', 'chain']);
});

test('beside what its player waits for only one more file travels, also while all of that hangs', async () => {
  const pond = Array.from({ length: 9 }, (_, i) => `fish${i}`);
  // A file arrives only when its function here is called; the map keeps the order in which the
  // files were asked for.
  const come = new Map<string, () => void>();
  resources.useResourceList(
    {
      resources: Object.fromEntries([...pond, 'window', 'keys'].map((name) => [name, { type: 'json', url: name }])),
      groups: { pond, open: ['window', 'keys'] },
    },
    '',
    {
      fetch: (url) => new Promise((done) => come.set(url, () => done(new Response('{}')))),
      picture: async () => Texture.EMPTY,
    },
  );
  // Lets the named files arrive and gives back what was newly asked for as a result.
  const left = async (...names: string[]): Promise<string[]> => {
    const before = [...come.keys()];
    for (const name of names) come.get(name)?.();
    await settled();
    return [...come.keys()].filter((name) => !before.includes(name));
  };
  resources.loadGroup('pond');
  resources.loadGroupFirst('open');
  // Six of the pond travel at first, fish0 to fish5. The two places that come free go to the
  // window and its keys, ahead of fish6.
  expect(await left('fish0', 'fish1')).toEqual(['window', 'keys']);
  // Four more arrive, but while `window` and `keys` hang only fish6 may start; once those two are
  // in, fish7 and fish8 follow.
  expect(await left('fish2', 'fish3', 'fish4', 'fish5')).toEqual(['fish6']);
  expect(await left('window', 'keys')).toEqual(['fish7', 'fish8']);
});

test('who waits for a picture gets it, also when the group that brought it has gone', async () => {
  const seen: unknown[] = [];
  resources.loadGroup('coins');
  resources.fetchRes('coin', () => seen.push(resources.getTexture('coin') !== undefined));
  resources.releaseGroup('coins');
  await settled();
  expect(seen).toEqual([true]);
  expect(resources.getJson('table_json')).toBeUndefined();
});

test('a picture that comes after its group has gone keeps no memory', async () => {
  // The source is only made when the picture is asked for, so the spy sits on the prototype.
  const unload = vi.spyOn(TextureSource.prototype, 'unload');
  resources.loadGroup('coins');
  resources.releaseGroup('coins');
  await settled();
  // The release does not stop the request: the page still arrives, and its source is unloaded
  // then.
  expect(asked).toContain('pack/a.webp');
  expect(unload).toHaveBeenCalledOnce();
});

test('a group ends though its progress bar breaks', async () => {
  // The error from the progress bar surfaces as an unhandled rejection. Listening begins before
  // the load, and the last line waits for it, so the error may not be swallowed either.
  const broken = new Promise((caught) => process.once('unhandledRejection', caught));
  const ended = new Promise((done) => {
    const progress = (): void => {
      throw new Error('no bar');
    };
    resources.loadGroup('broken', { progress, done });
  });
  expect(await ended).toEqual(['gone_json']);
  await broken;
});

test('what was fetched by its key alone goes with the scene, what a group holds stays', async () => {
  resources.makeGroup('room', ['table_json']);
  resources.loadGroup('room');
  resources.fetchRes('coin', () => {});
  await settled();
  expect(resources.getTexture('coin')).toBeDefined();
  resources.dropLoose();
  expect([resources.getTexture('coin'), resources.getJson('table_json')]).toEqual([undefined, { a: 1 }]);
});

test('whoever holds a font holds its letters', async () => {
  resources.fetchRes('digits', () => {});
  // The group names only the font; its letters were fetched by key alone and would otherwise go
  // with `dropLoose`.
  resources.loadGroup('numbers');
  await settled();
  const letters = resources.getTexture('digits');
  resources.dropLoose();
  // Without this, two missing textures would pass as the same one below.
  expect(letters).toBeDefined();
  expect(resources.getTexture('digits')).toBe(letters);
});

test('who asks for a picture as the scene changes gets it', async () => {
  resources.fetchRes('coin', () => {});
  await settled();
  let shown: Texture | undefined;
  resources.fetchRes('coin', () => {
    shown = resources.getTexture('coin');
  });
  // The coin is already loaded and held by no group, so this drop falls between the second request
  // and the check of its answer.
  resources.dropLoose();
  await settled();
  expect(shown).toBeInstanceOf(Texture);
});

test('a resting group leaves the graphics card to others, but keeps its files', async () => {
  const gone = vi.fn();
  for (const name of ['room', 'window']) {
    resources.makeGroup(name, ['coin']);
    resources.loadGroup(name);
  }
  await settled();
  const { source } = resources.getTexture('coin') ?? Texture.EMPTY;
  // Last used at 0 with a frame reported at 1000, the picture counts as out of use.
  source._gcLastUsed = 0;
  frameDrawn(1000);
  source.on('unload', gone);
  resources.restGroups(['room']);
  // `window` holds the same coin and is not resting, so the picture stays on the card.
  expect(gone).not.toHaveBeenCalled();
  resources.releaseGroup('window');
  resources.restGroups(['room']);
  // Now only the resting room holds it: one unload, while the coin still counts as loaded.
  expect([gone.mock.calls.length, resources.isLoaded('coin')]).toEqual([1, true]);
});
