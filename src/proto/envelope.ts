import { AppMsg, typeNames } from './index';

/** A message under its id, in either direction. */
export interface Packet {
  id: number;
  message: object;
}
interface MessageType {
  new (fields?: object): Record<string, unknown>;
  encode(message: object, writer?: unknown): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}

const types = AppMsg as unknown as Readonly<Record<string, MessageType>>;
/** The class of what travels under an id; those that nobody uses have none. */
export const typeOf = (id: number): MessageType | undefined => types[typeNames.get(id) ?? ''];

const envelope = new AppMsg.Msg();
const EMPTY = new Uint8Array();

/** The bytes of one message. The id decides the type: of what the sender built, its fields count by name. */
export const encode = (id: number, message: object): Uint8Array | undefined => {
  const type = typeOf(id);
  if (!type) return undefined;
  envelope.action = id;
  envelope.msgBody = type.encode(message).finish();
  return AppMsg.Msg.encode(envelope).finish();
};

/** Reads one message; an id that this build doesn't know gives nothing, broken bytes throw. */
export const decode = (bytes: Uint8Array): Packet | undefined => {
  const { action, msgBody } = AppMsg.Msg.decode(bytes);
  const type = typeOf(action);
  return type && { id: action, message: type.decode(msgBody ?? EMPTY) };
};
