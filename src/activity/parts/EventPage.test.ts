import { expect, test } from 'vitest';
import { stage, step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { PropEnum } from '../../config/enums/items';
import { after, type Script } from '../../core/motion/script';
import { refreshPlayer, um } from '../../core/session/player';
import { AppMsg } from '../../proto';
import { EventPage } from './EventPage';

class Draw extends EventPage {
  play(show: Script): void {
    this.reveal([{ itemId: PropEnum.GOLD, count: 40 }], show, {});
  }
}

test('however long a draw plays, its coins are not counted before they are seen', () => {
  openClient();
  refreshPlayer(new AppMsg.LoginRes(), new AppMsg.PlayerInfo({ userId: 7, coins: 1000 }));
  stage.addChild(new Draw()).play(
    (function* () {
      yield after(50_000);
    })(),
  );
  step(49_000, 100);
  expect(um().getCoins()).toBe(1000);
  step(25_000, 100);
  expect(um().getCoins()).toBe(1040);
});
