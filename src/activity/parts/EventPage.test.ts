/*
 * Checks event pages by what a player would notice: the coins counted, and the number of open
 * windows, which grows while a request keeps him waiting. One small page plays draws and guards an
 * order; the other asks for its state, and asks again once a claim is answered.
 */
import { expect, test } from 'vitest';
import { stage, step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { PropEnum } from '../../config/enums/items';
import { after, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { askAndWait, Order } from '../../core/session/orders';
import { refreshPlayer, um } from '../../core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from './EventPage';
import { Pages } from './Pages';

class Draw extends EventPage {
  readonly order = new Order();

  constructor() {
    super();
    this.guard(this.order);
  }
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
  // Together 49,000 + 25,000 = 74,000, well past the show's 50,000, so the prize has come up and
  // is booked: 1000 + 40.
  step(25_000, 100);
  expect(um().getCoins()).toBe(1040);
});

test('a page that goes in the middle of a request keeps nobody waiting', () => {
  openClient();
  const page = stage.addChild(new Draw());
  const windows = Director.windows.length;
  page.order.ask([], {}, Id.ActYDNZlReq);
  expect(Director.windows.length).toBe(windows + 1);
  // The constructor's guard() put the order on the page's list, so destroy() leaves it while it is
  // open, and its window goes too.
  page.destroy();
  expect(Director.windows.length).toBe(windows);
});

class Errands extends EventPage {
  constructor() {
    super();
    this.hear(Id.RewardInfoRes, () => {});
    this.hear(Id.RewardTaskRes, () => this.ask());
  }
  override ask(): void {
    // inquire() makes the player wait just while isFirst holds; otherwise it sends the message and
    // leaves the screen free.
    this.inquire({}, Id.RewardInfoReq);
  }
}

test('fingers wait for the first state and for a claim, not for what a page asks by itself', () => {
  openClient();
  const pages = new Pages(stage, () => new Errands());
  const open = Director.windows.length;
  // Each step starts from what the earlier ones left: page 1 asks as well, but page 0 has had its
  // answer by then, so nothing covers the screen.
  const steps: [covered: boolean, step: () => void][] = [
    [true, () => pages.show(0)],
    [false, () => pages.answer(Id.RewardInfoRes, {})],
    [false, () => pages.show(1)],
    [true, () => askAndWait({}, Id.RewardTaskReq)],
    [false, () => pages.answer(Id.RewardTaskRes, {})],
  ];
  for (const [i, [covered, act]] of steps.entries()) {
    act();
    // The index stands on both sides so that a failure names its step.
    expect([i, Director.windows.length > open]).toEqual([i, covered]);
  }
  pages.destroy();
});
