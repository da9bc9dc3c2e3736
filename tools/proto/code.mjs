// The code of the messages: for each only what is its own. What they share stands in src/proto/message.ts.
const BLOCK = 2;
const UNSET = { string: "''", bool: 'false', bytes: 'new Uint8Array()' };

const unset = ({ name, type, isList, isPlain }) => {
  if (isList) return `${name}: []`;
  return `${name}: ${isPlain ? (UNSET[type] ?? 0) : null}`;
};
const written = ({ name, type, isList, isPlain, tag }) => {
  const one = (value) =>
    isPlain
      ? `w.uint32(${tag}).${type}(${value});`
      : `AppMsg.${type}.encode(${value}, w.uint32(${tag}).fork()).ldelim();`;
  if (isList) return `    if (m.${name}) for (const one of m.${name}) ${one('one')}`;
  return `    if (m.${name} || isSet(m, '${name}')) ${one(`m.${name}`)}`;
};
/** Numbers of a list come one by one or all in one block. */
const read = ({ name, type, isList, isPlain, tag }) => {
  const value = isPlain ? `r.${type}()` : `AppMsg.${type}.decode(r, r.uint32())`;
  if (!isList) return [`      case ${tag}: return void (m.${name} = ${value});`];
  const one = `      case ${tag}: return void m.${name}.push(${value});`;
  return (tag & 7) === BLOCK ? [one] : [one, `      case ${(tag & ~7) | BLOCK}: return void r.${type}s(m.${name});`];
};

export const codeOf = (messages) => {
  const classes = messages.map(({ name, fields }) =>
    [
      `AppMsg.${name} = messageOf(`,
      `  { ${fields.map(unset).join(', ')} },`,
      '  (m, w) => {',
      ...fields.map(written),
      '  },',
      '  (m, r, tag) => {',
      '    switch (tag) {',
      ...fields.flatMap(read),
      '      default: return false;',
      '    }',
      '  },',
      ');',
    ].join('\n'),
  );
  return `import { isSet, messageOf } from '../../src/proto/message';\n\nexport const AppMsg = {};\n${classes.join('\n')}\n`;
};
