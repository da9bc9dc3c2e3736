import { expect, test } from 'vitest';
import { find, step, tap, texts } from '../../../../test/stage';
import { openClient, Scene } from '../../../../test/stage/session';
import { WorldBoss1Model } from '../../../core/model/WorldBoss1Model';
import { Director } from '../../../core/screens/Director';
import { showScene } from '../../../core/session/GlobalManager';
import { AppMsg } from '../../../proto';
import { WorldB1RankMediator, WorldB1RankView } from './WorldB1RankView';

test('the board shows who strikes hardest, what that brings, and who has felled the boss', () => {
  openClient([], { Worldb1rank_Table: [{ id: 1, caward: 500, eaward: 7 }], Language_Table: {} });
  showScene(new Scene());
  const entry = (rank: number, name: string) =>
    new AppMsg.RankDataMessage({ rank, name, rankValue: 900, roleLevel: 2, vipLevel: 1 });
  const [wound, defeat] = [0, 1].map((state) => new AppMsg.CharIntInt({ name: `猎手${state}`, value: 1, state }));
  const board = new AppMsg.GetRankDataRes({ ranklist: [entry(1, '鱼王'), entry(2, '鱼民')] });
  const record = { hitAwardlistc: board, cHitlist: [wound, defeat], myC: entry(0, '我'), time: 1 };
  Director.getModelByKey(WorldBoss1Model).setRecord(new AppMsg.WorldBoss1Record(record));
  Director.pushView(new WorldB1RankMediator(new WorldB1RankView()));
  step(1000);
  expect(texts(find('rankGroup'))).toEqual(['鱼王', '9万', '10万', '(5万x2)', '鱼民', '9万', '0', '(0x2)']);
  expect(texts(find('luckyNameLab'))).toEqual(['猎手1']);
  tap(find('closeBtn'));
  step(1000);
  expect(Director.isOpenView('WorldB1RankMediator')).toBe(false);
});
