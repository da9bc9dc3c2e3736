import { http } from '../../engine/http';
import { buildSettings } from '../../engine/page';
import { App } from '../App';
import { type AccountRecord, CacheModel } from '../model/CacheModel';
import { Director } from '../screens/Director';
import { readJson } from '../util/json';
import { QDModel } from './QDModel';

/**
 * Browsers may forget what a page has stored when nobody has come for a week. The server that the page comes from then still
 * finds the last account, by a cookie of its own.
 */
const isKept = (): boolean => QDModel.mySelf() && !buildSettings().serverHost;
const PATIENCE = 8000;

const ask = (body: object, done?: (text: string) => void, failed?: () => void): void => {
  http('POST', `${App.HTTP_ROOT}lastAccount`, { body: JSON.stringify(body), timeout: PATIENCE, done, failed });
};

/** The key that the cookie was made for: rooms lead back with the same one. */
let keptKey = '';
export const keepAccount = (lsk: string): void => {
  if (lsk === keptKey || !isKept()) return;
  keptKey = lsk;
  ask({ lsk }, undefined, () => {
    keptKey = '';
  });
};
/** For an account that was put away on purpose. */
export const dropAccount = (userid: number): void => {
  if (isKept()) ask({ forgotten: userid });
};

const TRIES = 3;
const request = (tries = TRIES): Promise<string> =>
  new Promise<string>((done, failed) => ask({}, done, () => failed(new Error('No answer')))).catch((error) => {
    if (tries <= 1) throw error;
    return request(tries - 1);
  });
const take = (text: string): void => {
  const cache = Director.getModelByKey(CacheModel);
  const known = cache.getCurRecord();
  const found = readJson<AccountRecord>(text);
  // Whoever chose another account of the list doesn't want this one.
  if (found && (!known || known.userid === found.userid)) cache.addRecord(found);
};
/** Brings the last account back to a page that has forgotten it; nothing when there is nothing to look for. */
export const findAccount = (): Promise<void> | undefined =>
  Director.getModelByKey(CacheModel).getCurRecord()?.lsk || !isKept() ? undefined : request().then(take);
