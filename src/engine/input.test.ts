/*
 * Drives a text field as a player would and compares what the stage shows with what the field
 * holds.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshStage, stage, tap, texts, write } from '../../test/stage';
import { TextInput } from './input';

beforeEach(() => {
  freshStage();
});
const field = (look: ConstructorParameters<typeof TextInput>[0] = {}): TextInput =>
  stage.addChild(Object.assign(new TextInput(look), { width: 300, height: 50 }));

test('the prompt stands until something is written', () => {
  const name = field({ prompt: '请输入昵称' });
  expect(texts()).toEqual(['请输入昵称']);
  let changes = 0;
  name.on('change', () => changes++);
  write(name, '小鱼');
  expect([texts(), name.text, changes]).toEqual([['小鱼'], '小鱼', 1]);
  // Setting the text from code shows the prompt again but emits no change; that comes from write
  // alone, so the count stays 1.
  name.text = '';
  expect([texts(), changes]).toEqual([['请输入昵称'], 1]);
});

test('a password never shows', () => {
  const secret = field({ password: true });
  write(secret, 'ab大3');
  expect([texts(), secret.text]).toEqual([['••••'], 'ab大3']);
});

// Filtering comes before cutting: the digits 123456 remain and are then cut to five. The other way
// round only 1, 2 and 3 would be left.
test('only what is allowed gets in, and no more than that', () => {
  const phone = field({ maxLength: 5 });
  phone.restrict = /\d/;
  write(phone, '1a2b3c4d5e6f');
  expect(phone.text).toBe('12345');
});

test('the focus ends with the field', () => {
  const told: string[] = [];
  const name = field();
  for (const type of ['focus', 'blur'] as const) name.on(type, () => told.push(type));
  tap(name);
  name.removeFromParent();
  expect([told, name.focused]).toEqual([['focus', 'blur'], false]);
});
