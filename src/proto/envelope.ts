import { AppMsg, typeNames } from './index';

/** A message under its id, in either direction. */
export interface Packet {
  id: number;
  message: object;
}
interface MessageType {
  encode(message: object, writer?: unknown): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}

const types = new Map<number, MessageType>();
for (const [id, name] of typeNames) types.set(id, (AppMsg as unknown as Record<string, MessageType>)[name]);

const envelope = new AppMsg.Msg();
const EMPTY = new Uint8Array();

/** The bytes of one message. The id decides the type: of what the sender built, its fields count by name. */
export const encode = (id: number, message: object): Uint8Array | undefined => {
  const type = types.get(id);
  if (!type) return undefined;
  envelope.action = id;
  envelope.msgBody = type.encode(message).finish();
  return AppMsg.Msg.encode(envelope).finish();
};

/** Reads one message; an id that this build doesn't know gives nothing, broken bytes throw. */
export const decode = (bytes: Uint8Array): Packet | undefined => {
  const { action, msgBody } = AppMsg.Msg.decode(bytes);
  const type = types.get(action);
  return type && { id: action, message: type.decode(msgBody ?? EMPTY) };
};
