import { T_BG1Award_Table } from '../../src/config/awards';
import { PropEnum } from '../../src/config/enums/items';
import { pickAt } from '../calendar';
import type { Handlers } from '../connection';
import { game } from '../game';
import { Deed, happened } from '../news';
import { give, take } from '../player';

/** How often each grade comes, the best first: the prizes are the same, so more claws make the good ones likelier. */
const GRADES = [
  [1.5, 4, 10, 27.5, 57],
  [8, 15, 20, 27, 30],
  [17, 22, 22, 20, 19],
  [27, 27, 20, 15, 11],
  [38, 30, 15, 10, 7],
];
const FAILED = -1;

export const handlers: Handlers = {
  OpenEggReq(session, { propNum }) {
    const { player } = session;
    const grades = GRADES[propNum - 1];
    if (!grades || !take(player, PropEnum.CLAW, propNum)) {
      session.send('OpenEggRes', { resultId: FAILED });
      return;
    }
    const { award, count } = T_BG1Award_Table.getVoByKey(propNum)!;
    const resultId = pickAt(grades);
    give(player, award, count[resultId]);
    happened(player, Deed.USE_ITEM, PropEnum.CLAW, propNum);
    game.save(player);
    session.send('OpenEggRes', { resultId });
  },
};
