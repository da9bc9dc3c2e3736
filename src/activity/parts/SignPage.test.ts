/*
 * Checks that a day's state brings up exactly one of four parts of its cell.
 */
import { expect, test } from 'vitest';
import { find, stage } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { SignPage } from './SignPage';

// An undefined state is sent as an empty list and locks the day whatever `locksUnknown` says; only
// a number outside -1 to 2, such as 7, depends on that flag.
test.each([
  [0, false, 'signBtn'],
  [-1, false, 'buSign'],
  [1, false, 'signed'],
  [2, false, 'lock'],
  [undefined, false, 'lock'],
  [7, false, 'signBtn'],
  [7, true, 'lock'],
])('a day in state %j shows what can be done; events that lock the unknown: %j', (state, locksUnknown, part) => {
  openClient();
  const [toldId, givenId, signId] = [Id.ActYgslSignInfoRes, Id.ActYgslAwardRes, Id.ActYgslSignReq];
  const days = [{ id: 1, award: [], signFs: 10 }];
  const look = { theme: 'laurel', days, ask: [{}, Id.ActYgslInfoReq], signId, toldId, givenId, locksUnknown } as const;
  const page = stage.addChild(new SignPage(look));
  page.answer(toldId, new AppMsg.ActYgslSignInfoRes({ list: state === undefined ? [] : [state] }));
  const shown = ['signBtn', 'buSign', 'signed', 'lock'].filter((name) => find(name, page).visible);
  expect(shown).toEqual([part]);
});
