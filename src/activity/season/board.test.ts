/*
 * Plays the season's board against a fake server, in the real launcher and panels. A tap on a card
 * takes crystals at once, and the server's later answer or refusal settles that debt. The tests
 * follow the crystals held, the moment the totals are announced, and the shop's limits. Each of
 * them opens its own board through openBoard.
 */
import { expect, test, vi } from 'vitest';
import { find, step, tap, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { Bs_Bingo_Table } from '../../config/data/Bs_Bingo_Table';
import { Bs_Bingoa_Table } from '../../config/data/Bs_Bingoa_Table';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const CRYSTAL = 60066;

/** The season's board with nine crystals; `tell` is how the server says which cards of the first row are turned. */
const openBoard = async () => {
  const server = openClient([], {
    Bs_Bingo_Table,
    Bs_Bingoa_Table,
    Item_Table: [{ id: CRYSTAL, type: 4, bgcolor: 1 }],
  });
  Director.repleaceView(Director.curView!);
  um().addItem(new Item(CRYSTAL, 9));
  launchers.openHsdsl();
  await vi.waitFor(() => find('awardGroup'));
  step(400);
  const tell = (...turned: number[]): void => {
    // Rows below the first stay at 0, since `!y` holds for row 0 alone: tell(1) gives 0,1,0,0,0
    // and then four rows of zeros.
    const cardList = [0, 1, 2, 3, 4].map((y) => ({
      list: [0, 1, 2, 3, 4].map((x) => Number(!y && turned.includes(x))),
    }));
    server.last.say(Id.ActHSFanInfoRes, new AppMsg.ActHSFanInfoRes({ cardList: cardList as never }));
  };
  tell();
  const [dear, cheap, third] = find('awardGroup').children;
  return { server, tell, dear, cheap, third };
};
const held = (): number | undefined => um().getItemById(CRYSTAL)?.count;

test('cards turn without waiting for one another, and a refusal gives back what the first of them cost', async () => {
  const { server, tell, dear, cheap } = await openBoard();
  tap(dear);
  tap(cheap);
  tap(cheap);
  // The dear card costs 3 and the cheap one 1, so 9 - 3 - 1 = 5. The second tap on the cheap card,
  // still waiting, costs nothing.
  expect(held()).toBe(5);
  server.last.say(Id.CommonErr, new AppMsg.CommonErr());
  tell(1);
  // The refusal names no card, so the order asked first gets its price back: 5 + 3 = 8. The cheap
  // card stays paid.
  expect(held()).toBe(8);
});

test('a card that is paid after another had no answer in time is counted', async () => {
  const totals = vi.fn();
  const { tell, dear, cheap, third } = await openBoard();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, totals);
  tap(dear);
  step(5100);
  tap(cheap);
  tap(third);
  // Forgets what was announced while the first card ran out of time, so that the counts below come
  // from the answers.
  totals.mockClear();
  tell(0, 1);
  // The third card is still waiting here, which holds the totals back until the next answer.
  expect(totals).not.toHaveBeenCalled();
  tell(0, 1, 2);
  expect(totals).toHaveBeenCalledOnce();
});

test('a gift that the shop lists untaken can still be taken', async () => {
  const { server } = await openBoard();
  tap(find('tabGroup').children[0].children[3]);
  const told = (count: number): string[] => {
    server.last.say(Id.ActHSGiftInfoRes, new AppMsg.ActHSGiftInfoRes({ list: [{ itemId: 313, count }] as never }));
    return texts().filter((text) => text.startsWith('限购'));
  };
  expect([told(0)[0], told(1)[0]]).toEqual(['限购0/1次', '限购1/1次']);
});
