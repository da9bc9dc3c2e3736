// The message schema, as far as ours goes: flat messages with numbered fields. Whatever else it says is refused.
import protobuf from 'protobufjs';

const WIRES = { uint32: 0, int32: 0, uint64: 0, int64: 0, bool: 0, float: 5, string: 2, bytes: 2 };
const NESTED = 2;

const fieldOf = ({ name, type, id, repeated, required, map, options, resolvedType, parent }) => {
  const isPlain = type in WIRES;
  if (required || map || options || !(isPlain || resolvedType instanceof protobuf.Type)) {
    throw new Error(`${parent.name}.${name}: only optional and repeated fields of known types, without options`);
  }
  return { name, type, isList: repeated, isPlain, tag: (id << 3) | (WIRES[type] ?? NESTED) };
};
const messageOf = (type) => {
  if (!(type instanceof protobuf.Type) || type.nestedArray.length || type.oneofs) {
    throw new Error(`${type.name}: only flat messages`);
  }
  return { name: type.name, fields: type.fieldsArray.map(fieldOf) };
};

/** The messages of each file with their fields; a field's tag is its number and how it is written. */
export const messagesIn = (schemas) => {
  const root = new protobuf.Root();
  let known = 0;
  const files = schemas.map(([file, schema]) => {
    protobuf.parse.filename = file;
    const { package: space } = protobuf.parse(schema, root, { keepCase: true });
    const all = root.lookup(space).nestedArray;
    const own = all.slice(known);
    known = all.length;
    return [file, own];
  });
  // Before this a field knows its type by name only.
  root.resolveAll();
  return files.map(([file, own]) => [file, own.map(messageOf)]);
};
