import { expect, test } from 'vitest';
import { freshStage, step, texts } from '../../../test/stage';
import { fill } from '../../config/table';
import { Group } from '../../engine/display';
import { CenterEvent } from '../CenterEvent';
import { _NotificationMulit_ } from '../notify';
import { Marquee } from './NoticeManager';

const [BOSS, STOP] = ['9', '27'];

test('when the server stops is read next, with its newest times, however much waits', () => {
  const template = [{ text: '*-0' }];
  fill({ Email_Template_Table: [BOSS, STOP].map((id) => ({ id: Number(id), template })) });
  const marquee = new Marquee();
  marquee.initNotice(freshStage().addChild(new Group()).addChild(new Group()));
  for (let line = 1; line <= 13; line++) marquee.addMessage([BOSS, '0', `boss ${line}`]);
  for (const time of ['22:00', '23:00']) marquee.addMessage([STOP, '0', time]);
  const read = new Set<string>();
  for (let frame = 0; frame < 20_000; frame++) {
    step();
    _NotificationMulit_.send(CenterEvent.GAME_ENTER_FRAME);
    for (const text of texts()) read.add(text);
  }
  expect([...read]).toEqual(['boss 1', '23:00', ...Array.from({ length: 10 }, (_, i) => `boss ${i + 2}`)]);
});
