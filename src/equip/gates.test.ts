/*
 * Checks that `openEquip` either opens a window or shows a tip, never both, on each side of the
 * gun that unlocks the forge and the talents.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { loadTables } from '../config/tables';
import { Director } from '../core/screens/Director';
import { launchers } from './launchers';

/**
 * Vitest lifts `vi.mock` above the imports, so the mocks that its factories use must be hoisted
 * too.
 */
const { opened, told } = vi.hoisted(() => ({ opened: vi.fn(), told: vi.fn() }));
vi.mock('../core/screens/panel', () => ({ panel: () => opened }));
vi.mock('../core/ui/tips', () => ({ popTips: told }));

beforeAll(loadTables);

test.each([
  ['guns', 0, 1, true],
  ['a closed forge', 2, 14, false],
  ['the forge', 2, 15, true],
  ['closed talents', 4, 22, false],
  ['the talents', 4, 23, true],
])('%s: a closed page tells its gun and opens no window', (_what, tab, gun, opens) => {
  vi.clearAllMocks();
  vi.spyOn(Director, 'getModelByKey').mockReturnValue({ getMaxGunID: () => gun } as never);
  launchers.openEquip(tab);
  expect([opened.mock.calls.length, told.mock.calls.length]).toEqual(opens ? [1, 0] : [0, 1]);
});
