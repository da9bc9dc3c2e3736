// The code of the messages: for each only what is its own. What they share stands in src/proto/message.ts.
const BLOCK = 2;
const UNSET = { string: "''", bool: 'false', bytes: 'new Uint8Array()' };

const unset = ({ name, type, isPlain }) => `${name}: ${isPlain ? (UNSET[type] ?? 0) : null}`;
const written = ({ name, type, isList, isPlain, tag }) => {
  const one = (value) =>
    isPlain
      ? `w.uint32(${tag}).${type}(${value});`
      : `AppMsg.${type}.encode(${value}, w.uint32(${tag}).fork()).ldelim();`;
  if (isList) return `if (m.${name}) for (const one of m.${name}) ${one('one')}`;
  return `if (m.${name} || isSet(m, '${name}')) ${one(`m.${name}`)}`;
};
/** Numbers of a list come one by one or all in one block. */
const read = ({ name, type, isList, isPlain, tag }) => {
  const value = isPlain ? `r.${type}()` : `AppMsg.${type}.decode(r, r.uint32())`;
  if (!isList) return [`case ${tag}: return void (m.${name} = ${value});`];
  const one = `case ${tag}: return void m.${name}.push(${value});`;
  return (tag & 7) === BLOCK ? [one] : [one, `case ${(tag & ~7) | BLOCK}: return void r.${type}s(m.${name});`];
};

const classOf = ({ name, fields }) => {
  const lists = fields.filter(({ isList }) => isList);
  const parts = [
    `{ ${fields
      .filter(({ isList }) => !isList)
      .map(unset)
      .join(', ')} }`,
    `(m, w) => {\n${fields.map(written).join('\n')}\n}`,
    `(m, r, tag) => {\nswitch (tag) {\n${[...fields.flatMap(read), 'default: return false;'].join('\n')}\n}\n}`,
    ...(lists.length ? [`(m) => {\n${lists.map((list) => `m.${list.name} = [];`).join('\n')}\n}`] : []),
  ];
  return `get ${name}() {\nreturn keep('${name}', messageOf(\n${parts.join(',\n')}\n));\n},`;
};

/** Most messages are never met in a run: each class is made when it is first wanted. */
export const codeOf = (messages, eventIds) => `import { isSet, messageOf } from '../../src/proto/message';

const keep = (name, value) => Object.defineProperty(AppMsg, name, { value })[name];
export const AppMsg = {
${messages.map(classOf).join('\n')}
};
export const eventIds = ${JSON.stringify(Object.fromEntries(eventIds))};
`;
