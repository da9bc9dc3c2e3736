/*
 * Puts one refused field at a time into a small schema and expects an error that tells where or
 * what it is.
 */
import { expect, test } from 'vitest';
import { messagesIn } from './schema.mjs';

const compile = (field: string) =>
  messagesIn([['one.proto', `syntax = "proto2";\npackage AppMsg;\nmessage One {\n  ${field}\n}\n`]]);

test.each([
  ['int32 plain = 1;', /line 4/],
  ['optional int32 preset = 1 [default = 3];', /One\.preset/],
  ['optional double wide = 1;', /One\.wide/],
  ['optional Nobody stranger = 1;', /Nobody/],
])('no field is lost without a word: %s', (field, fault) => {
  expect(() => compile(field)).toThrow(fault);
});
