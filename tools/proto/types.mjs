// The types of the compiled messages, as the game sees them: an unset field reads as its default.
const PLAIN = { bool: 'boolean', string: 'string', bytes: 'Uint8Array' };

const typeOf = ({ type, isList, isPlain }) => {
  // Wire types not in `PLAIN`, 64-bit ones too, become `number`; a message keeps its own name, so
  // `repeated int32` gives `number[]`.
  const own = isPlain ? (PLAIN[type] ?? 'number') : type;
  if (isList) return `${own}[]`;
  // An unset message field reads as null, while a plain one has a default and a list is an array.
  return isPlain ? own : `${own} | null`;
};

export function typesOf(messages, eventIds) {
  const classes = messages.map(({ name, fields }) =>
    [
      `  class ${name} {`,
      `    constructor(fields?: Partial<${name}>);`,
      ...fields.map((field) => `    ${field.name}: ${typeOf(field)};`),
      `    static encode(message: Partial<${name}>, writer?: Writer): Writer;`,
      `    static decode(bytes: Reader | Uint8Array, length?: number): ${name};`,
      '  }',
    ].join('\n'),
  );
  // Each id is typed as its literal number, not as `number`.
  const ids = `export const eventIds: {\n${eventIds.map(([name, id]) => `  readonly ${name}: ${id};`).join('\n')}\n};\n`;
  return `import type { Reader, Writer } from 'protobufjs/minimal';\n\nexport namespace AppMsg {\n${classes.join('\n')}\n}\n${ids}`;
}
