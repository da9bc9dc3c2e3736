// The message schema, as far as ours goes: flat messages with numbered fields.
const WIRES = { uint32: 0, int32: 0, uint64: 0, int64: 0, bool: 0, float: 5, string: 2, bytes: 2 };
const NESTED = 2;

const fieldOf = (line) => {
  const [, label, type, name, number] = /^\s*(optional|repeated) (\w+) (\w+) = (\d+);/.exec(line) ?? [];
  if (!name) return [];
  return {
    name,
    type,
    isList: label === 'repeated',
    isPlain: type in WIRES,
    tag: (number << 3) | (WIRES[type] ?? NESTED),
  };
};

/** Every message with its fields; a field's tag is its number and how it is written. */
export const messagesIn = (schema) =>
  [...schema.matchAll(/^message (\w+) \{([^}]*)\}/gm)].map(([, name, body]) => ({
    name,
    fields: body.split('\n').flatMap(fieldOf),
  }));
