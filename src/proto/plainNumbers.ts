import protobuf from 'protobufjs/minimal';

/** Amounts stay far below 2^53: 64-bit fields are plain numbers. This has to run before the messages load. */
protobuf.util.Long = undefined as never;
protobuf.configure();
