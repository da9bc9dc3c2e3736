/*
 * Sends a player's messages to customer service, fetches the replies and keeps both in a history
 * per user on the device. `getCache` picks the user and must come before anything that saves. A
 * message is put down with `setSubCache`, sent by `kfInfo` and moved into the history once the
 * server accepts it; replies enter through `getKFList`. Requests share `ask`, which tracks one per
 * question, and listeners hear of new entries through `tell`.
 */
import { OTHER_DOTS } from '../../config/eventList';
import { http } from '../../engine/http';
import { App } from '../App';
import { Log } from '../Log';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { ModelBase } from '../screens/ModelBase';
import { signature } from '../session/signature';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { readJson } from '../util/json';
import { MD5 } from '../util/MD5';
import { CacheModel } from './CacheModel';
import { readRecord, writeRecord } from './device';
import { RedPointModel } from './RedPointModel';
import { UserModel } from './UserModel';

/** Who wrote, what, and under which id; a player's own words have none. */
type Entry = readonly ['0' | '1', string, number | 'null'];
/**
 * Each value is both the end of the request's URL and its key in `open`.
 */
type Question = 'gmroastjson' | 'gmroastlist' | 'gmroastUnread';
interface Answer {
  /**
   * May come as text or number, so it goes through `Number` before each comparison.
   */
  errno?: number | string;
  data?: { id: number; roast: string }[];
}

const KEY = 'kfKey';
const FULL = 50;
/** So many messages may wait for a reply. */
const WAITING = 19;
const REPLIES = OTHER_DOTS.service;

const tell = (what: 'subSuc' | 'allSuc'): void => _Notification_.send(NotifyEnum.KF, what);

/** The talk with customer service, as this device remembers it. */
export class KFModel extends ModelBase {
  private key = '';
  private kfHistory: Entry[] = [];
  private pending?: Entry;
  private fresh = true;
  private loadedFor?: string;
  /**
   * What `http` returned for the latest request of each question. An entry stays after its request
   * has ended, until the next one replaces it or `clear` removes it.
   */
  private readonly open = new Map<Question, () => void>();

  override clear(): void {
    for (const letGo of this.open.values()) letGo();
    this.open.clear();
    // `kfInfo` and `getKFList` close the loading display only in their callbacks, so it is closed
    // here for requests that were let go.
    UIUtil.closeLoading();
    this.kfHistory = [];
    this.pending = undefined;
    this.fresh = true;
    this.loadedFor = undefined;
  }
  override destroy(): void {}

  getCache(userId: number | string, done?: () => void): void {
    // Compared as text, so 5 and '5' are the same user. For that user nothing is read again, and
    // `pending` and `fresh` survive.
    if (this.loadedFor !== `${userId}`) {
      this.clear();
      // Has to follow `clear`, which unsets it.
      this.loadedFor = `${userId}`;
      this.key = `${KEY}${userId}`;
      const { record, isNew } = readRecord(this.key, { kfHistory: [] as Entry[] });
      this.kfHistory = record.kfHistory;
      if (isNew) this.save();
    }
    done?.();
  }
  getKFCache(): readonly Entry[] {
    return this.kfHistory;
  }
  setSubCache(text: string): void {
    // Held apart until the server accepts it; a second call replaces the first.
    this.pending = ['1', text, 'null'];
  }
  setFresh(flag: boolean): void {
    this.fresh = flag;
  }
  getMaxId(): number {
    // Own messages count as 0. The leading 0 covers an empty history, where `Math.max` would give
    // -Infinity. Ids 'null', 12 and 9 give 12.
    return Math.max(0, ...this.kfHistory.map(([, , id]) => (id === 'null' ? 0 : Number(id))));
  }
  /** Too many messages wait for a reply. */
  checkLimit(): boolean {
    // Finds the last entry with an id, which is a reply, or -1 when there is none. With no reply,
    // 19 messages are within the limit and 20 exceed it; with the last reply at index 4, a history
    // of 25 leaves 20 waiting.
    const last = this.kfHistory.findLastIndex(([, , id]) => id !== 'null');
    return this.kfHistory.length - 1 - last > WAITING;
  }

  /** Sends a message; what was put down with `setSubCache` joins the history when it is accepted. */
  kfInfo(text: string): void {
    const vip = Director.hasModel(UserModel) ? Director.getModelByKey(UserModel).getVipLevel() : -1;
    UIUtil.startLoading();
    this.ask('gmroastjson', { vip, roast: text }, (reply) => {
      UIUtil.closeLoading();
      // `ask` passes undefined when the request failed; a reply that arrives but can't be read
      // gets its own tip below.
      if (reply === undefined) {
        popTips('发送失败~');
        return;
      }
      const answer = readJson<Answer>(reply);
      if (!answer) popTips('发送失败~~');
      else if (Number(answer.errno) === 1) popTips('描述中包含敏感词~~');
      else if (Number(answer.errno) === 0 && this.pending) {
        // Added before `tell`, so a listener that reads `getKFCache` finds the message there.
        this.add(this.pending);
        this.pending = undefined;
        tell('subSuc');
        popTips('发送成功~');
      }
    });
  }
  /** Brings the replies in. */
  getKFList(): void {
    if (!this.fresh) {
      // Nothing is requested, but listeners still get the signal they wait for. `setFresh(true)`
      // or `clear` makes the next call ask again.
      tell('allSuc');
      return;
    }
    UIUtil.startLoading();
    this.ask('gmroastlist', { maxId: this.getMaxId() }, (reply) => {
      UIUtil.closeLoading();
      if (reply === undefined) return;
      const answer = readJson<Answer>(reply);
      if (!answer) Log.warn('get kflist failed');
      // A missing answer or `errno` counts as -1. Leaving here keeps `fresh` set, so the next call
      // tries again.
      if (Number(answer?.errno ?? -1) !== 0) return;
      this.fresh = false;
      // Lowest id first, because `add` appends and drops from the front: the history stays in
      // order and loses its oldest entries.
      const replies = [...(answer?.data ?? [])].sort((a, b) => a.id - b.id);
      for (const { id, roast } of replies) this.add(['0', `${roast}`.replace(/[\r\n]/g, ''), id]);
      tell('allSuc');
    });
  }
  /** Asks whether there is something unread. */
  kefuRedPoint(): void {
    this.ask('gmroastUnread', { maxId: this.getMaxId() }, (reply) => {
      const red = Director.getModelByKey(RedPointModel);
      const answer = readJson<Answer>(reply);
      // 1 sets the red point. Another readable answer or a failed request removes it, while a
      // reply that can't be read leaves it as it was.
      if (Number(answer?.errno) === 1) red.setRed(REPLIES, 0);
      else if (reply === undefined || answer) red.deleteRed(REPLIES, 0);
      _Notification_.send(NotifyEnum.FRESH_REDALERT, RedTipsUitls.KEFU);
    });
  }

  /** The reply's text, or nothing when none came. */
  private ask(question: Question, fields: object, done: (reply?: string) => void): void {
    const { pid, platid, sign } = signature();
    // Who only knows the number of another player can't read its conversation.
    const proof = MD5.hex_md5(`${pid}${Director.getModelByKey(CacheModel).getCurRecord()?.lsk ?? ''}`);
    // Lets go of the earlier request for the same question before its place is taken.
    this.open.get(question)?.();
    this.open.set(
      question,
      http('POST', App.HTTP_ROOT + question, {
        body: JSON.stringify({ pid, platid, ...fields, sign, proof }),
        done,
        // Calls `done` without arguments, so that undefined reliably means failure to the
        // callbacks.
        failed: () => done(),
      }),
    );
  }
  private add(entry: Entry): void {
    // Tested before the push, so the history levels off at 51 entries.
    if (this.kfHistory.length > FULL) this.kfHistory.shift();
    this.kfHistory.push(entry);
    this.save();
  }
  private save(): void {
    writeRecord(this.key, { kfHistory: this.kfHistory });
  }
}
