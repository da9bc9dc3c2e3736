/*
 * Follows the turntable page through two draws, the second with the price reel held, and reads the
 * offer's text at set moments. The result is known to the page as soon as it is answered, so the
 * test checks that the offer doesn't give it away while the reels still run.
 */
import { expect, test } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { loadTables, parseTables } from '../../config/tables';
import { Director } from '../../core/screens/Director';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

test('the reels keep their secret until they stand, and a held one keeps what it shows', async () => {
  openClient();
  await loadTables();
  parseTables();
  const { ACZztView } = await import('./ACZztView');
  const page = Director.getUILayer().addChild(new ACZztView('a', 'b'));
  const told = (of: Partial<AppMsg.ZZTRes>) => page.answer(Id.ZZTRes, new AppMsg.ZZTRes(of));
  const offer = () => texts(find('offerGroup')).join(' ');
  told({ type: 1, isFree: 1 });
  // The grey key says why.
  tap(find('getBtn'));
  step(200);
  expect(texts()).toContain('价格或者加成不能为空哦~');
  // Without its art the show waits a while. 58 tickets with 250 % more, then the same price held with 30 % more.
  told({ type: 2, lid: 3, rid: 5 });
  step(5000);
  expect([page.busy, offer()]).toEqual([true, expect.not.stringContaining('250')]);
  step(25_000);
  // 5.8 trillion plus 250 % of it, 14.5 trillion, makes 20.3 trillion.
  expect([page.busy, offer()]).toEqual([false, '原有 5,800,000,000,000 +250% 20,300,000,000,000']);
  expect(find('getBtn').filters).toBeNull();
  tap(find('lLockBtn'));
  step(200);
  expect(texts()).toContain('符石不足~');
  page.answer(Id.ZZTLockRes, new AppMsg.ZZTLockRes({ direction: 0, lock: 1 }));
  told({ type: 2, lid: 3, rid: 6 });
  step(3000);
  // The held price is no secret and stays in sight, while the bonus is masked and the total still
  // counts without it. Once the reels stand, 5.8 × 1.3 gives 7.54 trillion.
  expect(offer()).toBe('原有 5,800,000,000,000 +???% 5,800,000,000,000');
  step(25_000);
  expect(offer()).toContain('+30% 7,540,000,000,000');
  page.destroy();
});
