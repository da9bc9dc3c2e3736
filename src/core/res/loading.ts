import {
  loadGroup as fetchGroup,
  isGroup,
  loadGroupAside,
  loadGroupFirst,
  makeGroup,
  releaseGroup,
} from '../../engine/resources';
import { callLater, setTimer } from '../../engine/ticker';
import { touch } from '../../engine/touch';
import { CONFIG } from '../CONFIG';
import { HttpAPI } from '../net/HttpAPI';
import { Director } from '../screens/Director';
import { SLoadingView } from '../ui/SLoadingView';
import * as UIUtil from '../ui/UIUtil';

type Done = () => void;
interface Request {
  name: string;
  keys: readonly string[];
  onLoaded?: Done | null;
  /** Also runs when a request is dropped: whoever waits goes on. */
  onFailed?: Done | null;
  onProgress?: ((loaded: number, total: number) => void) | null;
}

const COMING = '资源加载中...';
const MOST_RETRIES = 10;
const FAILURE_SHOWS = 500;
/** Just under the busy overlay. */
const VIEW_PLACE = 9;

// ── The loading view ─────────────────────────────────────────────────────────

let view: SLoadingView | undefined;
let isOpen = false;

export const startLoader = (tip: string): void => {
  view ??= new SLoadingView();
  view.setTips(tip);
  view.setProgress('0/1');
  if (isOpen) return;
  isOpen = true;
  view.play();
  Director.getTopLayer().addChildAt(view, VIEW_PLACE);
};
export const setTipsLab = (text: string): void => view?.setTips(text);
export const setLoadProLab = (loaded: number, total: number): void => view?.setProgress(`${loaded}/${total}`);
export const closeLoader = (): void => {
  if (!isOpen) return;
  isOpen = false;
  view?.stop();
};

// ── Groups ───────────────────────────────────────────────────────────────────

/** What was really loaded under a group's name. */
const held = new Map<string, string[]>();

/** A listed group, one made of the keys, or both together. */
const groupOf = ({ name, keys }: Request): string => {
  const more = keys.filter((key) => key !== name);
  if (!more.length || makeGroup(name, more, name === CONFIG.room_groupres_name)) return name;
  const whole = `${name}+${more.join('+')}`;
  makeGroup(whole, [name, ...more]);
  return whole;
};

/** Loads until everything is there or the retries are used up; `over` tells whether anybody still waits. */
const bring = (
  request: Request,
  over: () => boolean,
  retry: (count: number) => void,
  end: (ok: boolean) => void,
  fetch = fetchGroup,
) => {
  const group = groupOf(request);
  if (!isGroup(group)) {
    console.error(`There is no resource group "${request.name}": resource/groups/ lists them`);
    end(false);
    return;
  }
  held.set(request.name, [...(held.get(request.name) ?? []), group]);
  const attempt = (retries: number): void =>
    fetch(group, {
      progress: (loaded, total) => over() || request.onProgress?.(loaded, total),
      done: (failed) => {
        if (over()) return;
        if (!failed.length) {
          end(true);
          return;
        }
        console.warn(`Group:${request.name} has failed to load`);
        if (retries === MOST_RETRIES) {
          destoryGroups(request.name);
          end(false);
          return;
        }
        retry(retries + 1);
        attempt(retries + 1);
        // Each attempt holds the group; one hold is enough.
        releaseGroup(group);
      },
    });
  attempt(0);
};

/** Gives a group's resources back. */
export const destoryGroups = (name: string): void => {
  releaseGroup(held.get(name)?.pop() ?? name);
};

// ── One at a time, behind the loading view ───────────────────────────────────

let running: Request | undefined;
let queue: Request[] = [];

/** Loads what a panel needs and covers the stage meanwhile; others wait, the newest goes first. An offer needs its `code` too. */
export const loadGroup = (
  name: string,
  keys: readonly string[] = [name],
  onLoaded?: Done | null,
  onFailed?: Done | null,
  code?: Promise<unknown>,
): void => {
  const request: Request = { name, keys, onLoaded, onFailed, onProgress: setLoadProLab };
  if (occasion) offer({ name, keys, onLoaded, onFailed, occasion }, code);
  else if (!running) start(request);
  else if (queue.some((waiting) => waiting.name === name)) onFailed?.();
  else {
    queue.push(request);
    if (!isOpen) startLoader(COMING);
  }
};

const start = (request: Request): void => {
  running = request;
  startLoader(COMING);
  bring(
    request,
    () => running !== request,
    (count) => {
      setTipsLab(`下载出错,正在重新尝试(${count}/${MOST_RETRIES})`);
      console.log(`下载出错,正在重新尝试${request.name}`);
    },
    (ok) => {
      if (ok) {
        dropOffersOf(request.name);
        finish(request, request.onLoaded);
      } else {
        setTipsLab('下载失败,请检查网络是否正确');
        setTimer(() => finish(request, request.onFailed), FAILURE_SHOWS);
      }
    },
    loadGroupFirst,
  );
};
const finish = (request: Request, callback?: Done | null): void => {
  try {
    callback?.();
  } finally {
    if (running === request) clearCallBack();
    if (!running) closeLoader();
  }
};

/** Ends the load that has just arrived, and begins the one asked for last. */
export const clearCallBack = (): void => {
  running = undefined;
  const next = queue.pop();
  if (next) start(next);
};
/** Nothing that waits is loaded any more. */
export const clearLoadQueue = (): void => {
  const dropped = queue;
  queue = [];
  for (const { onFailed } of dropped) onFailed?.();
};

// ── Offers ───────────────────────────────────────────────────────────────────

/** When an offer may open that its player hasn't asked for. */
export interface Occasion {
  /** False once it would be old news. */
  stands(): boolean;
  /** Something else has the player's eyes. */
  waits(): boolean;
  opens?(): void;
}
interface Offer extends Request {
  occasion: Occasion;
}
/** Whoever has just fired would hit what opens under his finger. */
const REST = 1500;
const LOOKS = 200;
const offers = new Set<Offer>();
/** One has just opened: others of the same moment don't see it yet. */
let isOpening = false;

let occasion: Occasion | undefined;
/**
 * What is asked for in here keeps nobody waiting: it loads beside the queue, opens when its player has taken his hands off,
 * and goes with the scene.
 */
export const quietly = (ask: () => void, when: Occasion): void => {
  occasion = when;
  try {
    ask();
  } finally {
    occasion = undefined;
  }
};

const offer = (one: Offer, code?: Promise<unknown>): void => {
  offers.add(one);
  const isOver = (): boolean => !offers.has(one);
  const open = (): void =>
    touch.whenCalm(REST, () => {
      if (isOver()) return;
      if (!one.occasion.stands()) drop(one);
      else if (running || touch.isHeld || isOpening || one.occasion.waits()) setTimer(open, LOOKS);
      else {
        isOpening = true;
        callLater(() => {
          isOpening = false;
        });
        offers.delete(one);
        dropOffersOf(one.name);
        one.occasion.opens?.();
        one.onLoaded?.();
      }
    });
  const brought = (ok: boolean): void => {
    if (ok) Promise.resolve(code).then(open, () => drop(one));
    else if (offers.delete(one)) one.onFailed?.();
  };
  bring(one, isOver, () => {}, brought);
};
const drop = (one: Offer): void => {
  if (!offers.delete(one)) return;
  destoryGroups(one.name);
  one.onFailed?.();
};
/** A window that opens, whoever asked for it, needn't be offered any more. */
const dropOffersOf = (name: string): void => {
  for (const one of offers) if (one.name === name) drop(one);
};
Director.beforeScene(() => offers.forEach(drop));

// ── Beside it, with progress of their own ────────────────────────────────────

let custom: Request | undefined;

/** Loads without the view; only the latest of these is still waited for. */
export const loadCustomGroup = (
  name: string,
  keys: readonly string[],
  onLoaded?: Done | null,
  onFailed?: Done | null,
  onProgress?: Request['onProgress'],
): void => {
  const request: Request = { name, keys, onLoaded, onFailed, onProgress };
  custom = request;
  bring(
    request,
    () => custom !== request,
    () => {},
    (ok) => {
      custom = undefined;
      if (ok) onLoaded?.();
      else onFailed?.();
    },
  );
};
const behind = new Set<string>();
/** Loads while something else goes on: nobody waits for it. What the name stood for before goes. */
export const loadBehind = (name: string, keys: readonly string[]): void => {
  makeGroup(name, keys, true);
  loadGroupAside(name);
  if (behind.has(name)) releaseGroup(name);
  behind.add(name);
};
/** Gives all that back, whatever of it has come. */
export const dropBehind = (): void => {
  for (const name of behind) releaseGroup(name);
  behind.clear();
};
export const clearCostomCallBack = (): void => {
  custom = undefined;
};
export const destoryCostomLoad = clearCostomCallBack;

/** Fetches a text to read, behind the busy overlay. */
export const loadTextFile = (url: string, onText: (text: string) => void, onError?: Done): void => {
  const closing =
    <A extends unknown[]>(run?: (...args: A) => void) =>
    (...args: A): void => {
      run?.(...args);
      UIUtil.closeLoading();
    };
  UIUtil.startLoading();
  HttpAPI.HttpGET(url, null, null, closing(onText), closing(onError));
};
