/*
 * Checks lookups in the room and minigame tables against the real data, loaded once for all tests.
 * Besides the rows found, it pins down what a miss returns: undefined for a single row, an empty
 * list for several, an empty text for a name.
 */
import { beforeAll, expect, it } from 'vitest';
import {
  T_Luckywheel_Table,
  T_Luckywheel1_Table,
  T_Match_Table,
  T_Pog_Table,
  T_Roomtask_Table,
  T_Roomtaskwheel_Table,
} from './rooms';
import { loadTables } from './tables';

beforeAll(loadTables);

it('lists matches by place, and the tasks of a room from one', () => {
  expect(T_Match_Table.getVoListByRoomId(2201).map(({ id }) => id)).toEqual([2202, 2203, 2204, 2205]);
  // Places count from 1 within a room, so task 24 has one in room 4 and none in room 3.
  expect([T_Roomtask_Table.getTaskIndex(4, 24), T_Roomtask_Table.getTaskIndex(3, 24)]).toEqual([12, undefined]);
  expect(T_Roomtaskwheel_Table.getVoWithRoomAndWheel(4, 1)?.award).toEqual([[40030, 2]]);
});

it('tells the rings of a wheel apart, and a wheel from a list of them', () => {
  const outer = T_Luckywheel_Table.getDatasByGameid(28, 2);
  expect(outer.map(({ id }) => id)).toEqual([10, 11, 12, 13, 14, 15, 16, 17, 18]);
  // Without a type the rings come mixed, so finding a slot takes its type as well as its number.
  const all = T_Luckywheel_Table.getDatasByGameid(28);
  expect(T_Luckywheel_Table.getDataBySID(all, 1, 2)?.id).toBe(10);
  expect([T_Luckywheel1_Table.getDatasByGameid(37, 3)?.num[6], T_Luckywheel1_Table.getDatasByGameid(37, 5)]).toEqual([
    5000,
    undefined,
  ]);
});

it('finds hands by room, best card first', () => {
  expect(T_Pog_Table.getVoByCombType(3001, 6).map(({ id }) => id)).toEqual([157, 158, 159, 160]);
  expect([T_Pog_Table.getVoByType(7), T_Pog_Table.getVoByCombType(7, 1)]).toEqual([undefined, []]);
  // The text '2' names nothing although the number 2 does, and 7 lies past the last hand.
  expect([2, 7, '2'].map(T_Pog_Table.getTypeText)).toEqual(['同花顺', '', '']);
  expect([0, 4, '0'].map(T_Pog_Table.getScoreType)).toEqual(['clubs', '', '']);
});
