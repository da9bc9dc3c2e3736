/*
 * Checks how texts are looked up, filled and split into styled runs, and how a rolling number
 * ends. The text cases are pure input and output, apart from the lookup, which first fills the
 * language table. The rolling cases put a label on a fresh stage and move time by hand with
 * `step`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, stage, step } from '../../../test/stage';
import { fill } from '../../config/table';
import { Label } from '../../engine/text';
import { LabelEffect } from './LabelEffect';
import { Language } from './Language';

beforeEach(() => {
  freshStage();
});

test('texts are found by id, with their amounts spelled out', () => {
  fill({
    Language_Table: { 1: { id: 1, value: '{0}倍' }, 2: { id: 2, value: '', valuePz: [['赢取'], ['50000', '1']] } },
  });
  expect(Language.getDynamicText(1, [5])).toBe('5倍');
  expect(Language.getText(2)).toBe('赢取500万');
  expect(Language.getText(3)).toBe('Key:3');
});

// Filled-in values are neither scanned again nor read as replacement patterns; a repeated place or
// one without an argument stays as written.
test.each([
  ['{0}送给{1}', ['{1}', '小鱼'], '{1}送给小鱼'],
  ['{0}{0}', ['$&'], '$&{0}'],
  ['{0}{2}', ['甲'], '甲{2}'],
])('%s filled with %j reads %s', (text, args, expected) =>
  expect(Language.getDynamicTextByStr(text, args)).toBe(expected),
);

// A stretch without its closing mark runs to the end, while `\c` without six hex digits loses only
// its backslash.
test.each([
  ['', []],
  ['已达到', [{ text: '已达到' }]],
  ['\\c009e0f已达到最高等级\\c', [{ text: '已达到最高等级', color: 0x009e0f }]],
  [
    '第\\n\\cwff0000一\\c条',
    [{ text: '第' }, { text: '\n' }, { text: '一', color: 0xff0000, bold: true }, { text: '条' }],
  ],
  ['a\\bc', [{ text: 'abc' }]],
  ['\\cxyz', [{ text: 'cxyz' }]],
  ['\\c00ff00未完', [{ text: '未完', color: 0x00ff00 }]],
])('the markup %s gives %j', (markup, runs) => expect(Language.getTextFiled(markup)).toEqual(runs));

test('a number rolls in steps to its end and tells so once', () => {
  const label = stage.addChild(new Label());
  const mirror = new Label();
  const endCall = vi.fn();
  const roll = new LabelEffect();
  roll.addLab(mirror, true);
  roll.playEffect(label, { time: 1000, num: 123_456, isRate: 1, isWan: 1, frontStr: '奖池', endCall });
  // With the default 100 ms interval this is step 5 of 10: 61728, floored to 6万.
  step(510);
  expect([label.text, roll.isPlay]).toEqual(['奖池6万', true]);
  step(600);
  expect([label.text, mirror.text, endCall.mock.calls]).toEqual(['奖池12万', '123，456', [[123_456]]]);
});

test('a number that leaves the stage rolls no further', () => {
  const label = stage.addChild(new Label());
  const endCall = vi.fn();
  new LabelEffect().playEffect(label, { num: 10, endCall });
  step(300);
  // Leaving the stage triggers `destroy`, which clears the timer, so the end callback stays silent
  // though the 1000 ms run out.
  label.removeFromParent();
  step(2000);
  expect(endCall).not.toHaveBeenCalled();
});
