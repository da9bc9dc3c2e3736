/*
 * Runs a Marquee frame by frame and reads the texts on the stage, to check the order of waiting
 * lines and the halt while its bar isn't rendered. Lines move only on GAME_ENTER_FRAME, which run
 * sends after every step.
 */
import { expect, test } from 'vitest';
import { freshStage, step, texts } from '../../../test/stage';
import { fill } from '../../config/table';
import { Group } from '../../engine/display';
import { CenterEvent } from '../CenterEvent';
import { _NotificationMulit_ } from '../notify';
import { Marquee } from './NoticeManager';

const [BOSS, STOP] = ['9', '27'];

const run = (frames: number, each?: () => void): void => {
  for (let frame = 0; frame < frames; frame++) {
    step();
    _NotificationMulit_.send(CenterEvent.GAME_ENTER_FRAME);
    each?.();
  }
};

test('when the server stops is read next, with its newest times, however much waits', () => {
  const template = [{ text: '*-0' }];
  fill({ Email_Template_Table: [BOSS, STOP].map((id) => ({ id: Number(id), template })) });
  const marquee = new Marquee();
  marquee.initNotice(freshStage().addChild(new Group()).addChild(new Group()));
  // Boss 1 runs at once and 2 to 12 fill the 11 waiting places, so 13 is cut. The first stop
  // notice pushes out 12; the second replaces the first and costs no line.
  for (let line = 1; line <= 13; line++) marquee.addMessage([BOSS, '0', `boss ${line}`]);
  for (const time of ['22:00', '23:00']) marquee.addMessage([STOP, '0', time]);
  const read = new Set<string>();
  run(20_000, () => {
    for (const text of texts()) read.add(text);
  });
  expect([...read]).toEqual(['boss 1', '23:00', ...Array.from({ length: 10 }, (_, i) => `boss ${i + 2}`)]);
});

test('a line that makes room for a win goes on after it', () => {
  const bar = freshStage().addChild(new Group());
  const marquee = new Marquee();
  marquee.initNotice(bar.addChild(new Group()));
  marquee.addMessage([BOSS, '0', 'boss']);
  run(100);
  bar.renderable = false;
  // Long enough for the line to leave if it were moving.
  run(2000);
  bar.renderable = true;
  expect(texts()).toContain('boss');
  run(2000);
  expect(texts()).toEqual([]);
});
