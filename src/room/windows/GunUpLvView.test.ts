/*
 * Plays the purchase of the next gun level against a fake server, from the bag's contents through
 * the tap on the unlock button to the message sent. Each test starts with a fresh client at gun
 * 14, and open puts the given stones and gems into the bag before it shows the window. One test
 * has enough gems to fill the gap, the other has one too few.
 */
import { beforeEach, expect, test } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient, Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PropEnum } from '../../config/enums/items';
import { Director } from '../../core/screens/Director';
import { showScene } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { syncItem } from '../../core/session/rewards';
import { MsgActionDefine as Id } from '../../proto';
import { GunUpLvMediator, GunUpLvView } from './GunUpLvView';

const { GEM, FORGE_STONE } = PropEnum;
/**
 * The step from gun 14 costs 40 stones, and gun 15 has to exist or the unlock button would be
 * hidden.
 */
const GUNS = [
  { id: 14, bulletNum: 9, upgradeOrForgeCost: '40014_40' },
  { id: 15, bulletNum: 10 },
];
let server: FakeServer;
beforeEach(() => {
  server = openClient([], {
    Gun_Table: GUNS,
    GunLvUp_Table: {},
    Item_Table: { [FORGE_STONE]: { id: FORGE_STONE, type: 3, name: 1 } },
  });
  showScene(new Scene());
  um().setCurGunID(14);
  um().setMaxGunID(14);
});
const open = (stones: number, gems: number): void => {
  // The bag is filled before the view is pushed, because the view reads the amounts into its
  // labels when it is set up.
  syncItem(um().getUserId(), [
    { itemId: FORGE_STONE, count: stones },
    { itemId: GEM, count: gems },
  ]);
  Director.pushView(new GunUpLvMediator(new GunUpLvView()));
  step(500);
  tap(find('unlockBtn'));
  step(500);
};

test('gems pay for the stones that are missing, once the player agrees', () => {
  // 30 of 40 stones leave 10 to be paid in gems, one for one. Of the 25 gems 15 remain, and no
  // stones.
  open(30, 25);
  expect(texts().join('')).toContain('符石不足,可用10钻石代替');
  expect(server.last.sent.map(({ id }) => id)).not.toContain(Id.UpgradeOrForgeReq);
  tap(find('okBtn'));
  expect(server.last.sent.at(-1)?.id).toBe(Id.UpgradeOrForgeReq);
  expect([um().getStone(), um().getMoney()]).toEqual([0, 15]);
});
test('nothing is asked for when both together fall short', () => {
  // 10 gems are needed and 9 are there, so the player gets a tip instead of a question.
  open(30, 9);
  expect(texts()).toContain('符石不足~');
  expect(server.last.sent.map(({ id }) => id)).not.toContain(Id.UpgradeOrForgeReq);
});
