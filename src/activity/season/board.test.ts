import { expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { Bs_Bingo_Table } from '../../config/data/Bs_Bingo_Table';
import { Bs_Bingoa_Table } from '../../config/data/Bs_Bingoa_Table';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const CRYSTAL = 60066;

test('cards turn without waiting for one another, and a refusal gives back what the first of them cost', async () => {
  const server = openClient([], {
    Bs_Bingo_Table,
    Bs_Bingoa_Table,
    Item_Table: [{ id: CRYSTAL, type: 4, bgcolor: 1 }],
  });
  Director.repleaceView(Director.curView!);
  um().addItem(new Item(CRYSTAL, 9));
  const held = (): number | undefined => um().getItemById(CRYSTAL)?.count;
  launchers.openHsdsl();
  await vi.waitFor(() => find('awardGroup'));
  step(400);
  const tell = (...turned: number[]): void => {
    const cardList = [0, 1, 2, 3, 4].map((y) => ({
      list: [0, 1, 2, 3, 4].map((x) => Number(!y && turned.includes(x))),
    }));
    server.last.say(Id.ActHSFanInfoRes, new AppMsg.ActHSFanInfoRes({ cardList: cardList as never }));
  };
  tell();
  const [dear, cheap] = find('awardGroup').children;
  tap(dear);
  tap(cheap);
  tap(cheap);
  expect(held()).toBe(5);
  server.last.say(Id.CommonErr, new AppMsg.CommonErr());
  tell(1);
  expect(held()).toBe(8);
});
