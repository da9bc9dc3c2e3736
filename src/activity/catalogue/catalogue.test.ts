/*
 * Plays the window through against a fake server and checks what the player is paid, what the
 * labels show and which requests go out. Every test opens a new client, sends a state with enter,
 * taps a box and moves the time on with step or pass. The tests cover the lesson, a window closed
 * during a draw, doubled credit, refusals and a state that arrives in the middle of a draw.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { TjhfLottery_Table } from '../../config/data/TjhfLottery_Table';
import { PropEnum } from '../../config/enums/items';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Armature } from '../../engine/armature/Armature';
import { Rectangle } from '../../engine/display';
import { MsgActionDefine as Id } from '../../proto';
import { TjhfGiftMediator, TjhfGiftView } from './TjhfGiftView';

/**
 * The request types that the tests expect in TjhfReq, in the place of the view's own constants.
 */
const [STATE, STEP, DRAW] = [1, 2, 3];
/** The step before the lesson's last two boxes, and the one after all. */
const [COINS_NEXT, OVER] = [9, 100];
const CREDIT = 2;
let server: FakeServer;
beforeEach(() => {
  // Gives every slot a fixed area of 20 by 20 around the origin, so that the taps at (0, 0) hit
  // without measuring an armature.
  vi.spyOn(Armature.prototype, 'slotBox').mockReturnValue(new Rectangle(-10, -10, 20, 20));
  const Item_Table = [{ id: PropEnum.GOLD, type: 4, bgcolor: 1 }];
  // A single gift with a target of 28 is enough; enter names it as boxId 1.
  server = openClient([], { Item_Table, TjhfLottery_Table, TjhfAward_Table: [{ id: 1, target: 28, award: [] }] });
  // Opening the window already sends a STATE request, which is why it leads the lists of requests
  // below.
  Director.pushView(new TjhfGiftMediator(new TjhfGiftView()));
});

const enter = (setp: number, isDouble = 0, exp = 3): void => {
  server.last.say(Id.TjhfInfoRes, { setp, isDouble, lotteryTime: 3, boxId: 1, exp });
  step(500);
};
const tapBox = (): void => {
  const [boxes] = find('idleDBGroup').children;
  // The event carries just the one method that is faked here. If there is no box the tap is
  // silently lost, and the test fails at its later checks.
  boxes?.emit('pointertap', { getLocalPosition: () => ({ x: 0, y: 0 }) } as never);
};
/**
 * Copies each message into a plain object so that the matcher compares the fields alone.
 */
const asked = (): unknown[] =>
  server.last.sent.filter(({ id }) => id === Id.TjhfReq).map(({ message }) => ({ ...message }));
const draw = (itemId: number, count: number): void => {
  tapBox();
  // The reply names a row of the lottery table, so the row is looked up by its item. The item must
  // occur there with type 2, or the destructuring throws.
  const { id } = TjhfLottery_Table.find(({ type, itemid }) => type === 2 && itemid === itemId)!;
  server.last.say(Id.TjhfLotteryRes, { code: 1, awardId: id, item: { itemId, count } });
};

const shown = (part: string): string => texts(find(part)).join();

test('the lesson pays what its boxes show, then the server is asked for draws', async () => {
  const coins = um().getCoins();
  enter(COINS_NEXT);
  tapBox();
  await pass(5);
  tapAt(640, 600);
  await pass(5);
  expect(um().getCoins() - coins).toBe(1e11);
  tapBox();
  step(10_000);
  tapBox();
  // No DRAW goes out before the step OVER was reported: the lesson's boxes are paid without asking
  // for a draw.
  expect(asked()).toMatchObject([{ type: STATE }, { type: STEP, id: 11 }, { type: STEP, id: OVER }, { type: DRAW }]);
});
test('a prize is kept when the window goes before its box is open', () => {
  const coins = um().getCoins();
  enter(OVER);
  draw(PropEnum.GOLD, 70);
  step(100);
  // Takes the window away while the box is still opening. The long step afterwards would also
  // reveal a prize paid twice.
  Director.popView(false);
  step(60_000);
  expect(um().getCoins() - coins).toBe(70);
});
test('free credit counts up, twice after a doubling card; a refused draw frees the boxes', () => {
  enter(OVER, 1);
  draw(CREDIT, 10);
  step(10_000);
  // The 3 of credit grow by twice 10 to 23, one of the 3 draws is used up, and the doubling card
  // is gone.
  expect([shown('propNumLab'), shown('ltTimesLab'), find('p1Group').visible]).toEqual(['23', '剩余次数:2', false]);
  // The second tap sends a DRAW only if the first refusal freed the boxes, so one round would not
  // prove it.
  for (let i = 0; i < 2; i++) {
    tapBox();
    server.last.say(Id.TjhfLotteryRes, { code: 0 });
  }
  // The first two requests, the opening STATE and the successful DRAW, are left out.
  expect(asked().slice(2)).toMatchObject([{ type: DRAW }, { type: STATE }, { type: DRAW }, { type: STATE }]);
});
test('credit that the server tells while its box opens counts once', () => {
  enter(OVER);
  draw(CREDIT, 10);
  enter(OVER, 0, 13);
  step(10_000);
  // The state sent meanwhile already holds the prize, 3 + 10. Adding the drawn 10 again would show
  // 23.
  expect(shown('propNumLab')).toBe('13');
});
