// The boards of the boss hunters: no pond has their cards, so they are looked at here.
import { T_BG5Rank_Table, T_BGMLRank_Table } from '../config/awards';
import { T_Fish_Table } from '../config/fish';
import { BossModel } from '../core/model/BossModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import { AppMsg } from '../proto';
import { Boss5TipsView } from '../room/windows/bounties/Boss5TipsView';
import { Boss5Mediator, Boss5View } from '../room/windows/bounties/Boss5View';
import { BossMLTipsView } from '../room/windows/bounties/BossMLTipsView';

const BOSS = 2;

/**
 * Makes up a board with one row for each place; only the number of places counts, not what they
 * hold. The third row, at i = 2, gets rank 3 and the value 9000 - 1040 = 7960.
 */
const boardOf = (type: number, places: readonly unknown[], wanted: readonly number[] = []): AppMsg.GetRankDataRes => {
  const ranklist = places.map((_, i) => {
    return new AppMsg.RankDataMessage({ rank: i + 1, name: `渔夫${i + 1}`, rankValue: 9000 - 520 * i });
  });
  // Added whatever the length, so a board without places still has this row.
  ranklist.push(new AppMsg.RankDataMessage({ rank: 12, name: '我', rankValue: 6000 }));
  // Without wanted ids there are no records. The second id gets gunid 2000000 and rate 370.
  const recodes = wanted.map((bossId, i) => {
    return new AppMsg.RankRecode({ name: `渔夫${i + 1}`, gunid: 1e6 * (i + 1), rate: 300 + 70 * i, bossId });
  });
  return new AppMsg.GetRankDataRes({ type, ranklist, recodes });
};

/** Hangs both cards at the edge of the stage; a tap opens what is behind them. */
export const hangBounties = (): void => {
  const model = Director.getModelByKey(BossModel);
  const bosses = Object.values(T_Fish_Table.getAllVo()).filter(({ functionType }) => functionType === BOSS);
  const wanted = bosses.slice(0, 7).map(({ id }) => id);
  // The same ids, seven at most, go into the records of board 9 below, so tasks and records name
  // the same bosses.
  model.setMlTaskIds(wanted);
  model.keepBoard(boardOf(6, T_BG5Rank_Table.getVoByType(1) ?? []));
  model.keepBoard(boardOf(7, T_BG5Rank_Table.getVoByType(2) ?? []));
  model.keepBoard(boardOf(9, T_BGMLRank_Table.getAllVo(), wanted));
  // Each opening builds a new view and mediator; none is kept here.
  _Notification_.subscrib(
    NotifyEnum.OPEN_BOSS_VIEW,
    () => Director.pushView(new Boss5Mediator(new Boss5View())),
    model,
  );
  // The cards are made after the model has its boards. They stand at y 240 and 370.
  for (const [i, card] of [new Boss5TipsView(), new BossMLTipsView()].entries()) {
    Director.getGameLayer().addChild(Object.assign(card, { x: 20, y: 240 + 130 * i, label: `bounty${i + 1}` }));
  }
};
