/*
 * Drives queued loads, loads beside the queue and offers through a fake network in which the test
 * decides when a file arrives or fails. Each fetch leaves its resolver in `wanted`, `answer`
 * settles it by name, and the callbacks write to `heard`, so one list checks both who was called
 * and in what order. The loader keeps its running request, queue and offers in module variables
 * that `beforeEach` doesn't reset: a group left running would make the next test's `loadGroup`
 * wait behind it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, press, release, step, tapAt, texts } from '../../../test/stage';
import { Group } from '../../engine/display';
import { isGroupLoaded, useResourceList } from '../../engine/resources';
import { Director } from '../screens/Director';
import { SimpleMediator } from '../screens/SimpleMediator';
import { clearLoadQueue, loadCustomGroup, loadGroup, quietly } from './loading';

/** More than travel at once. */
const POND = Array.from({ length: 9 }, (_, i) => `fish${i}`);
/** Files that come when the test says so, or fail so many times before. */
const wanted = new Map<string, (ok: boolean) => void>();
/**
 * A reply passes through a chain of promises before the loader's callbacks run; a few turns of the
 * event loop let it finish.
 */
const settle = async (): Promise<void> => {
  for (let i = 0; i < 4; i++) await new Promise((done) => setImmediate(done));
};
const answer = async (name: string, ok = true): Promise<void> => {
  // The engine itself asks three times.
  for (let i = 0; i < (ok ? 1 : 3); i++) {
    // Looked up anew each round: a repeated fetch has put a new resolver under the name, and
    // settling the old one twice does nothing.
    wanted.get(name)?.(ok);
    await settle();
  }
};
let heard: string[];
const tell = (name: string) => () => {
  heard.push(name);
};

beforeEach(() => {
  const names = ['bag', 'shop', 'mail', ...POND];
  wanted.clear();
  // Each name is a group of one file whose url is the bare name, so `answer` can take the group's
  // name.
  useResourceList(
    {
      resources: Object.fromEntries(names.map((name) => [`${name}_json`, { type: 'json', url: name }])),
      groups: Object.fromEntries(names.map((name) => [name, [`${name}_json`]])),
    },
    '',
    {
      fetch: (url) =>
        new Promise((done) => {
          wanted.set(url, (ok) => done(new Response('{}', { status: ok ? 200 : 404 })));
        }),
      picture: () => Promise.reject(new Error('no pictures here')),
    },
  );
  Director.initFramework(freshStage());
  heard = [];
});

test('one group loads at a time, then the one asked for last; each request hears of it once', async () => {
  loadGroup('bag', ['bag'], tell('bag'));
  loadGroup('shop', ['shop'], tell('shop'));
  loadGroup('mail', ['mail'], tell('mail'));
  // Shop waits already, so this request is refused on the spot and 'shop dropped' is heard before
  // anything has loaded.
  loadGroup('shop', ['shop'], tell('shop again'), tell('shop dropped'));
  expect(texts()).toEqual(['资源加载中...', '0/1']);
  await answer('bag');
  expect(texts()).toEqual(['资源加载中...', '0/1']);
  await answer('mail');
  await answer('shop');
  expect(texts()).toEqual([]);
  expect(heard).toEqual(['shop dropped', 'bag', 'mail', 'shop']);
});

test('a window comes before all that the pond still loads', async () => {
  loadCustomGroup(
    'pond',
    POND.map((name) => `${name}_json`),
  );
  loadGroup('bag', ['bag'], tell('bag'));
  await answer(POND[0]);
  await answer('bag');
  // Entries stay in `wanted` once made, so its size counts the files asked for: bag and seven of
  // the nine fish.
  expect([heard, wanted.size]).toEqual([['bag'], 8]);
});

test('a group that never comes is given up after ten retries, and the next one loads', async () => {
  loadGroup('bag', ['bag'], tell('bag'), tell('bag failed'));
  loadGroup('shop', ['shop'], tell('shop'));
  await answer('bag', false);
  expect(texts()).toContain('下载出错,正在重新尝试(1/10)');
  // The first attempt failed above; these ten use up retries 1 to 10, and the last failure ends
  // the request.
  for (let i = 0; i < 10; i++) await answer('bag', false);
  expect(texts()).toContain('下载失败,请检查网络是否正确');
  // The failure text stands for 500 before `onFailed` runs and shop starts.
  step(520);
  expect([heard, texts()]).toEqual([['bag failed'], ['资源加载中...', '0/1']]);
  await answer('shop');
  expect(heard).toEqual(['bag failed', 'shop']);
});

/**
 * The occasion stands and never waits, so only touches, a running load or another opening can hold
 * the offer back.
 */
const offer = (name: string, code?: Promise<unknown>): void =>
  quietly(() => loadGroup(name, [name], tell(name), tell(`${name} dropped`), code), {
    stands: () => true,
    waits: () => false,
    opens: tell(`${name} opens`),
  });

test('an offer keeps nobody waiting, and opens when its player has taken his hands off', async () => {
  press({ x: 5, y: 5 });
  offer('bag');
  expect(texts()).toEqual([]);
  loadGroup('shop', ['shop'], tell('shop'));
  await answer('shop');
  await answer('bag');
  step(5000);
  expect([heard, texts()]).toEqual([['shop'], []]);
  release({ x: 5, y: 5 });
  step(1200);
  tapAt(5, 5);
  // The tap starts the rest of 1500 again, so 1400 is too short whatever passed before it; 400
  // more covers the remainder and a 200 pause between looks.
  step(1400);
  expect(heard).toEqual(['shop']);
  step(400);
  expect(heard).toEqual(['shop', 'bag opens', 'bag']);
});

test('an offer lets the window come first that its player waits for', async () => {
  offer('bag');
  tapAt(5, 5);
  await answer('bag');
  loadGroup('shop', ['shop'], tell('shop'));
  // Bag is ready and the rest is over, but shop is still running, so every look puts the opening
  // off by another 200.
  step(5000);
  await answer('shop');
  step(400);
  expect(heard).toEqual(['shop', 'bag opens', 'bag']);
});

test('a window that opens is offered no more, whoever asked for it', async () => {
  tapAt(5, 5);
  for (const name of ['bag', 'shop', 'shop']) offer(name);
  loadGroup('bag', ['bag'], tell('bag'));
  for (const name of ['bag', 'shop']) await answer(name);
  step(5000);
  // Offers of a name are dropped before its window's callback runs. Of the two shop offers, the
  // first to open drops the other, which gives back only its own hold, so the group stays loaded.
  expect(heard).toEqual(['bag dropped', 'bag', 'shop dropped', 'shop opens', 'shop']);
  expect(isGroupLoaded('shop')).toBe(true);
});

test('an offer goes with the scene, and leaves a window its pictures', async () => {
  class Scene extends SimpleMediator<Group> {
    override destroy(): void {}
  }
  const lost = Promise.reject(new Error('no code'));
  // Without a handler of its own, the rejection could be reported as unhandled before the offer
  // attaches one.
  lost.catch(() => {});
  tapAt(5, 5);
  loadGroup('bag', ['bag'], tell('bag'));
  await answer('bag');
  offer('bag');
  offer('mail');
  offer('shop', lost);
  for (const name of ['mail', 'shop']) await answer(name);
  expect(heard).toEqual(['bag', 'shop dropped']);
  Director.repleaceView(new Scene(new Group(), 'hall'));
  step(3000);
  expect(heard).toEqual(['bag', 'shop dropped', 'bag dropped', 'mail dropped']);
  // Bag was held twice, by its window and by its offer; dropping the offer releases one hold. Mail
  // and shop had only the offer's.
  expect(['bag', 'mail', 'shop'].map(isGroupLoaded)).toEqual([true, false, false]);
});

test('a load beside it neither stops nor is stopped', async () => {
  loadGroup('bag', ['bag'], tell('bag'));
  loadCustomGroup('shop', ['shop'], tell('shop'));
  loadCustomGroup('mail', ['mail'], tell('mail'));
  for (const name of ['shop', 'mail', 'bag']) await answer(name);
  // The custom load of mail replaces that of shop, whose callback is never called although its
  // file comes.
  expect(heard).toEqual(['mail', 'bag']);
});

test('who waited in a dropped queue goes on', async () => {
  loadGroup('bag', ['bag'], tell('bag'));
  loadGroup('shop', ['shop'], tell('shop'), tell('shop dropped'));
  // Only waiting requests are dropped; bag is running and still reports when it arrives.
  clearLoadQueue();
  await answer('bag');
  expect(heard).toEqual(['shop dropped', 'bag']);
});

test('a group that nobody lists is named at once', async () => {
  const said = vi.spyOn(console, 'error').mockImplementation(() => {});
  loadCustomGroup('shpo', ['shpo'], tell('shpo'), tell('no shpo'));
  // An unknown group fails before any fetch, so there is nothing to answer or await.
  expect(heard).toEqual(['no shpo']);
  expect(said).toHaveBeenCalledWith(expect.stringContaining('"shpo"'));
});
