/*
 * Checks the three message channels through one shared log, told, into which handlers push what
 * they receive. Subscriptions are static and outlive a test, so the numbered and named channels
 * are emptied before each one. EventCenter isn't, and its test removes its own listener.
 */
import { beforeEach, expect, test } from 'vitest';
import { onStepError } from '../engine/ticker';
import type { NotifyEnum } from './NotifyEnum';
import { _Notification_, _NotificationMulit_, EventCenter } from './notify';

const ID = 1 as NotifyEnum;
let told: unknown[];
beforeEach(() => {
  told = [];
  _Notification_.removeAll();
  _NotificationMulit_.removeAll();
});

test('a numbered notification reaches its oldest subscriber only, with data and owner', () => {
  const first = (...given: unknown[]) => told.push(['first', ...given]);
  const second = (...given: unknown[]) => told.push(['second', ...given]);
  _Notification_.subscrib(ID, first, 'me');
  // Adds nothing: a numbered subscription is matched by handler alone, so the owner stays 'me' and
  // one unsubscrib is enough.
  _Notification_.subscrib(ID, first, 'another');
  _Notification_.subscrib(ID, second);
  _Notification_.send(ID, 5);
  expect(_Notification_.unsubscrib(ID, first)).toBe(true);
  expect(_Notification_.unsubscrib(ID, first)).toBe(false);
  // Now second is the oldest; the data and owner left out arrive as null.
  _Notification_.send(ID);
  _Notification_.removebByType(ID);
  _Notification_.send(ID);
  expect(told).toEqual([
    ['first', 5, 'me'],
    ['second', null, null],
  ]);
});

test('a named notification reaches who was there when it was sent and has not left since', () => {
  const screens = ['a', 'b', 'c', 'd'].map((name) => ({ name }));
  const [a, b, c] = screens;
  function hear(this: { name: string }, data: unknown): void {
    told.push(this.name + data);
    if (this === a) {
      // The running send keeps the list it began with, so b is still reached after a leaves.
      // Removal clears the live flag of c, which skips it, and the new receiver is only in the
      // replaced list that the second send reads.
      _NotificationMulit_.unsubscrib('frame', hear, a);
      _NotificationMulit_.unsubscrib('frame', hear, c);
      _NotificationMulit_.subscrib('frame', hear, { name: 'new' });
    }
  }
  for (const screen of [...screens, b]) _NotificationMulit_.subscrib('frame', hear, screen);
  _NotificationMulit_.send('frame', 1);
  _NotificationMulit_.send('frame', 2);
  expect(told).toEqual(['a1', 'b1', 'd1', 'b2', 'd2', 'new2']);
});

test('one broken subscriber of the frame does not stop the others', () => {
  onStepError((error) => told.push(error));
  const broken = () => {
    throw 'broken';
  };
  _NotificationMulit_.subscrib('frame', broken, {});
  _NotificationMulit_.subscrib('frame', () => told.push('next'), {});
  _NotificationMulit_.send('frame');
  expect(told).toEqual(['broken', 'next']);
});

test('listeners of the event center get the event with its data until they leave', () => {
  const counter = { hear: ({ type, data }: { type: string; data: number }) => told.push(type, data) };
  EventCenter.addMsg('UPDATE', counter.hear, counter);
  // The same listener with the same receiver counts once, so 7 arrives once.
  EventCenter.addMsg('UPDATE', counter.hear, counter);
  EventCenter.sendMsg('UPDATE', 7);
  EventCenter.removeMsg('UPDATE', counter.hear, counter);
  EventCenter.sendMsg('UPDATE', 8);
  expect(told).toEqual(['UPDATE', 7]);
});
