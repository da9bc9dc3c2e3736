// The types of the compiled messages, as the game sees them: an unset field reads as its default.
const PLAIN = { bool: 'boolean', string: 'string', bytes: 'Uint8Array' };
const NUMBERS = new Set(['uint32', 'int32', 'uint64', 'int64', 'float']);

const fieldOf = (line) => {
  const [, label, type, name] = /^\s*(optional|repeated) (\w+) (\w+) = \d+;/.exec(line) ?? [];
  if (!name) return [];
  const plain = NUMBERS.has(type) ? 'number' : PLAIN[type];
  if (label === 'repeated') return [`    ${name}: ${plain ?? type}[];`];
  return [`    ${name}: ${plain ?? `${type} | null`};`];
};

export function typesOf(schema) {
  const classes = [...schema.matchAll(/^message (\w+) \{([^}]*)\}/gm)].map(([, name, body]) =>
    [
      `  class ${name} {`,
      `    constructor(fields?: Partial<${name}>);`,
      ...body.split('\n').flatMap(fieldOf),
      `    static encode(message: Partial<${name}>, writer?: Writer): Writer;`,
      `    static decode(bytes: Reader | Uint8Array, length?: number): ${name};`,
      '  }',
    ].join('\n'),
  );
  return `import type { Reader, Writer } from 'protobufjs/minimal';\n\nexport namespace AppMsg {\n${classes.join('\n')}\n}\n`;
}
