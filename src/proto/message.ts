import './plainNumbers';
import { Reader, Writer } from 'protobufjs/minimal';

type Values = Record<string, unknown>;
interface MessageType {
  new (values?: Values): Values;
  encode(message: Values, writer?: Writer): Writer;
  decode(bytes: Reader | Uint8Array, length?: number): Values;
}

/** Whether a value that could be a type's plain one was set: only then is it sent. */
export const isSet = <M extends object>(message: M, name: keyof M): boolean =>
  message[name] != null && Object.hasOwn(message, name);

/** The class of one message: what its fields read as when nothing was sent, and how they are written and read. */
export const messageOf = (
  unset: Values,
  write: (message: Values, writer: Writer) => void,
  /** Answers false to a tag that this build doesn't know. */
  read: (message: Values, reader: Reader, tag: number) => boolean | undefined,
  addLists?: (message: Values) => void,
): MessageType => {
  class Message {
    [name: string]: unknown;
    constructor(values?: Values) {
      addLists?.(this);
      if (!values) return;
      for (const name of Object.keys(values)) if (values[name] != null) this[name] = values[name];
    }
    static encode(message: Values, writer = Writer.create()): Writer {
      write(message, writer);
      return writer;
    }
    static decode(bytes: Reader | Uint8Array, length?: number): Message {
      const reader = bytes instanceof Reader ? bytes : Reader.create(bytes);
      const end = length === undefined ? reader.len : reader.pos + length;
      const message = new Message();
      while (reader.pos < end) {
        const tag = reader.uint32();
        if (read(message, reader, tag) === false) reader.skipType(tag & 7);
      }
      if (reader.pos !== end) throw new RangeError('A message has another length than it says');
      return message;
    }
  }
  Object.assign(Message.prototype, unset);
  return Message;
};
