/*
 * Checks that the window updates itself from the answers to an exchange and a claim, with no new
 * info from the server. It opens the window on the exchange tab, plays the server's part by hand
 * and reads the red points and texts off the stage. The steps build on each other, so their order
 * matters.
 */
import { expect, test, vi } from 'vitest';
import { find, middleOf, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { T_ZSBK_Ex_Table } from '../../config/activities';
import { loadTables, parseTables } from '../../config/tables';
import { Director } from '../../core/screens/Director';
import { Picture } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [PASS, POINTS] = [1, 3];
const tab = (at: number) => find('tabGroup').children[0].children[at];
const isLit = (at: number): boolean =>
  tab(at).children.some((part) => part instanceof Picture && part.key === 'alertPoint_png' && part.visible);

test('claims and exchanges count with their own answers', async () => {
  const server = openClient();
  await loadTables();
  parseTables();
  Director.repleaceView(Director.curView!);
  launchers.openZSKB(POINTS, true, () => {});
  await vi.waitFor(() => find('ownGroup'));
  step(600);
  // A limit of 5 is looked for because one exchange must leave 4, the number in the text that
  // `isCounted` seeks.
  const { id } = T_ZSBK_Ex_Table.getAllVo().find(({ times }) => times === 5)!;
  const isCounted = (): boolean => texts().includes('限兑4次');
  const tell = (): void =>
    server.last.say(Id.ZSBKInfo, new AppMsg.ZSBKInfo({ curLv: 3, curExp: 5, gunBullet: 1, isFree: 1 }));
  tell();
  expect([isLit(PASS), isCounted()]).toEqual([true, false]);
  server.last.say(Id.ZSBKEx, new AppMsg.ZSBKEx({ id }));
  expect(isCounted()).toBe(true);
  tap(tab(PASS));
  tell();
  const { x, y } = middleOf(find('oneKeyBtn'));
  tapAt(x, y);
  // The second tap comes before any answer and must not send another claim.
  tapAt(x, y);
  expect(server.last.sent.filter(({ id }) => id === Id.ZSBKGetAward)).toHaveLength(1);
  server.last.say(Id.ZSBKGetAward, new AppMsg.ZSBKGetAward({ endId: 3 }));
  // With `endId` 3 the free track has caught up with `curLv` 3, and the paid one isn't bought, so
  // nothing is due.
  expect(isLit(PASS)).toBe(false);
});
