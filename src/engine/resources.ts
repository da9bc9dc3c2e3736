import type { Texture } from 'pixi.js';
import type { ResourceList } from './resourceList';

/** What a key gives: a picture, parsed data, text, bytes. */
export interface Resources {
  image: Texture;
  json: unknown;
  text: string;
  binary: ArrayBuffer;
}

/** Takes in a resource list; every URL passes through `resolve`, which knows the version map. */
export const useResourceList = (_list: ResourceList, _root: string): void => {
  throw new Error('not built yet');
};
/** Puts a rule between every resource path and its real address. */
export const setUrlRule = (_rule: (path: string) => string): void => {};

/** Whether the list knows a key, with or without its `_png` ending. */
export const hasRes = (_key: string): boolean => false;
export const getTexture = (_key: string): Texture | undefined => undefined;
export const getJson = <T>(_key: string): T | undefined => undefined;
export const getText = (_key: string): string | undefined => undefined;
export const getBytes = (_key: string): ArrayBuffer | undefined => undefined;
/** Loads a key if need be; `done` runs exactly once, with nothing after a failure, and never before this returns. */
export const fetchRes = (_key: string, _done: (found: boolean) => void): void => {
  throw new Error('not built yet');
};
/** Loads the picture at an address outside the pack. */
export const fetchPicture = (_url: string, _done: (texture?: Texture) => void): void => {
  throw new Error('not built yet');
};

export interface GroupEvents {
  /** `total` is never 0. */
  progress?: (loaded: number, total: number) => void;
  /** Runs once at the end of the attempt, also when the group was there already; `failed` lists the keys that did not come. */
  done?: (failed: readonly string[]) => void;
}
export const hasGroup = (_name: string): boolean => false;
export const isGroupLoaded = (_name: string): boolean => false;
/** Makes a group of keys and of other groups; an existing one is replaced only when told so. */
export const makeGroup = (_name: string, _members: readonly string[], _replace = false): boolean => false;
/** Loads a group. Each load counts, and each release takes one back. */
export const loadGroup = (_name: string, _events?: GroupEvents): void => {
  throw new Error('not built yet');
};
export const releaseGroup = (_name: string): void => {};
