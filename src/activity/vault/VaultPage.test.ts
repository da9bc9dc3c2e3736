/*
 * Checks that a confirmed choice blocks a second question while it is pending, and that the block
 * lifts by itself when the server stays silent. The client is opened with one track of two prizes
 * and no lamps.
 */
import { expect, test } from 'vitest';
import { find, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { Director } from '../../core/screens/Director';
import { toStage } from '../../engine/display';
import { VaultPage } from './VaultPage';

const PRIZES = [91_103, 91_104];

test('who has just chosen his prize is asked about none until the vault shows it', () => {
  const track = { id: 1, type: 1, season: 1, bigaward: PRIZES, award: [] };
  openClient([], { Fsbk_Jaward_Table: [track], Fsbk_Base_Table: [] });
  const look = { type: 1, ticket: 1, flash: '', isArtifact: false };
  const page = Director.getUILayer().addChild(new VaultPage(look, 1, () => {}));
  // Taps inside the first prize and tells whether the question has come up.
  const pick = (): boolean => {
    const { x, y } = toStage(page.chooseGroup, { x: 40, y: 200 });
    tapAt(x, y);
    step(300);
    return texts().some((text) => text.includes('作为本轮大奖'));
  };
  expect(pick()).toBe(true);
  tap(find('okBtn'));
  step(300);
  expect(pick()).toBe(false);
  // No answer: he may ask again.
  step(5000);
  expect(pick()).toBe(true);
});
