/*
 * Checks which banners are chosen for a player's gun and bought packs, and that they come in order
 * and start over. Each banner is tapped in its turn and the openers called are compared with the
 * expected list.
 */
import { expect, test } from 'vitest';
import { givePictures, pass, stage, step, tap } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import { CONFIG } from '../core/CONFIG';
import { um } from '../core/session/player';
import { GiveComponentView } from './GiveComponentView';

// One bought pack of 104 to 106 is enough to drop Jxhl. From gun 28 on, pack 308 decides about
// WanGunGift, so having 307 doesn't hide it.
test.each([
  [18, [], ['KF', 'VipTitle', 'Jxhl']],
  [19, [105], ['KF', 'VipTitle', 'WanGunGift']],
  [30, [105, 307], ['KF', 'VipTitle', 'WanGunGift']],
  [30, [105, 308], ['KF', 'VipTitle']],
  [33, [105], ['KF', 'VipTitle', 'MaterialGift']],
])('with gun %d and the packs %j, taps open %j by turns', async (gun, packs, all) => {
  openClient();
  await givePictures(Object.fromEntries([1, 2, 3, 4, 5, 6].map((n) => [`give_${n}_png`, [263, 110]])));
  um().setMaxGunID(gun);
  for (const pack of packs) um().addLbBought(pack, 1);
  const opened: string[] = [];
  // The real openers give way to ones that just note their names.
  for (const name of ['KFView', 'VipTitle', 'MaterialGift', 'Jxhl', 'WanGunGift'])
    Object.assign(CONFIG, { [`open${name}`]: () => opened.push(name.replace('View', '')) });
  const banner = stage.addChild(new GiveComponentView());
  banner.x = 400;
  banner.setData();
  // One tap more than there are banners, to prove the wrap to the first.
  for (const _ of [...all, 'the first again']) {
    await pass(0.5);
    tap(banner.bmpGroup);
    step(2600);
  }
  expect(opened).toEqual([...all, all[0]]);
  banner.destroy();
});
