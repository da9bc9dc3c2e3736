/*
 * Checks text helpers by pairs of input and wanted output: masking, templates, number formats,
 * Chinese numerals, form rules, text width and digests. Most are tables, so a new case is one more
 * row. Digests are compared with those of Node's own implementation instead of fixed values.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { MD5 } from './MD5';
import { StringUtils } from './StringUtils';
import { VerifyUtils } from './VerifyUtils';

// Values put into a template are not read again as one: `{1}` and `$&` come out as they went in.
// The separators in the wanted texts differ on purpose, some being full-width commas and some
// plain ones. Gold is cut, not rounded: 1234.567 ends in .56.
test.each([
  [StringUtils.replaceStr('ab'), 'ab'],
  [StringUtils.replaceStr('abcde'), 'ab*de'],
  [StringUtils.replaceStr('abcdef'), 'ab**ef'],
  [StringUtils.replaceStr('abcdefghij'), 'ab***ij'],
  [StringUtils.formatString('累计登录{0}天', 5), '累计登录5天'],
  [StringUtils.formatString('{0}{1}', '{1}', '$&'), '{1}$&'],
  [StringUtils.formatString('{0}/{1}/{2}', 0, undefined), '0//'],
  [StringUtils.formatString('{name} {none}', { name: '小鱼' }), '小鱼 '],
  [StringUtils.formatString('{0}'), '{0}'],
  [StringUtils.formatString(undefined, 1), ''],
  [StringUtils.toEnInLocaleString('1234567'), '1，234，567'],
  [StringUtils.toEnInLocaleString('1234567.50', 1), '1,234,567.50'],
  [StringUtils.toEnInLocaleString('1234.00'), '1，234'],
  [StringUtils.toEnInLocaleString('123.45'), '123.45'],
  [StringUtils.formatNumToDotString(1005), '1，005'],
  [StringUtils.formatNumToDotString(1_000_000), '1，000，000'],
  [StringUtils.GoldToFormat(2e12), '20,000亿'],
  [StringUtils.GoldToFormat(1234.567), '1,234.56'],
  [StringUtils.GoldToFormat(0), '0'],
  [StringUtils.GoldToFormat(undefined), ''],
  [StringUtils.fontNumber('abcdef', 4), 'abcd...'],
  [StringUtils.fontNumber('abcd', 4), 'abcd'],
])('%s', (text, wanted) => {
  expect(text).toBe(wanted);
});

// 12 begins with 十 alone, but 110 needs 一十 after the hundred. The two empty places in 1005 give a
// single 零.
test.each([
  [8, '八'],
  [10, '十'],
  [12, '十二'],
  [20, '二十'],
  [105, '一百零五'],
  [110, '一百一十'],
  [1005, '一千零五'],
  [100_000, '十万'],
  [20_300, '二万零三百'],
])('%i is read %s', (n, text) => {
  expect(StringUtils.numberToChinese(n)).toBe(text);
});

// Each row holds a kind, texts it must accept and texts it must refuse. `constructor` is a name
// that plain objects inherit, so it must not be taken for a rule.
test.each([
  ['pwd2', ['abcdefg', 'a'.repeat(17)], ['abcdef', 'a'.repeat(18), 'abcdefg!']],
  ['code', ['0123'], ['123', '12345', '12a4', '1234\n']],
  ['card', ['1'.repeat(15), '1'.repeat(18), `${'1'.repeat(17)}x`], ['1'.repeat(16), `${'1'.repeat(16)}xx`]],
  ['name', ['小鱼', 'a-*9'], ['鱼', '小 鱼', '<b>', 'a'.repeat(17)]],
  ['pwd', ['abcdefg1'], ['abcdefgh', '12345678', 'abc1']],
  ['money', ['', '12', '12.', '12.34'], ['12.345', 'a']],
  ['date', ['2024-03-05', '2024-03-05 07:08', '2024-03-05 07:08:09'], ['2024-3-5', '2024-03-05 07']],
  ['email', ['a.b@c-d.com'], ['a@b', '@b.com']],
  ['postal', ['x100000'], ['012345']],
  ['phone', ['anything'], []],
  ['constructor', ['unlisted'], []],
])('the form "%s"', (kind, right, wrong) => {
  // Filtering leaves just the texts that were judged wrongly, so a failure names them.
  expect(right.filter((text) => !VerifyUtils.checkStr(text, kind))).toEqual([]);
  expect(wrong.filter((text) => VerifyUtils.checkStr(text, kind))).toEqual([]);
});

test('a Chinese character is as long as two letters', () => {
  expect(VerifyUtils.getStrLength('鱼a')).toBe(3);
});

test('digests are those of every other program, at all lengths around a block', () => {
  // MD5 works on blocks of 64 bytes and adds at least nine: 55 still fits into one block, 56 needs
  // a second, and 119 and 120 repeat this one block later. The Chinese text is hashed as UTF-8.
  for (const text of ['', '签名', ...[1, 55, 56, 63, 64, 65, 119, 120].map((length) => 'x'.repeat(length))]) {
    expect(MD5.hex_md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  }
});
