import { type NativeSocket, setSocketMaker } from '../../src/engine/socket';
import { decode, encode } from '../../src/proto/envelope';

/** A server that a test plays by hand: it sees every connection and what comes over it. */
export class FakeServer {
  readonly lines: Line[] = [];
  constructor() {
    setSocketMaker((url) => {
      const line = new Line(url);
      this.lines.push(line);
      return line;
    });
  }
  get last(): Line {
    const line = this.lines.at(-1);
    if (!line) throw new Error('Nobody has connected');
    return line;
  }
}

export class Line implements NativeSocket {
  binaryType = '';
  readyState = 0;
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: unknown }) => void) | null = null;
  onclose: (() => void) | null = null;
  onerror: (() => void) | null = null;
  /** What the client has sent: ids and messages. */
  readonly sent: { id: number; message: object }[] = [];
  constructor(readonly url: string) {}

  open(): void {
    this.readyState = 1;
    this.onopen?.();
  }
  /** A browser tells a failed connection twice. */
  fail(): void {
    this.readyState = 3;
    this.onerror?.();
    this.onclose?.();
  }
  drop(): void {
    this.readyState = 3;
    this.onclose?.();
  }
  say(id: number, message: object): void {
    this.sayBytes(encode(id, message) ?? new Uint8Array());
  }
  sayBytes(bytes: Uint8Array): void {
    this.onmessage?.({ data: Uint8Array.from(bytes).buffer });
  }
  send(bytes: Uint8Array): void {
    const packet = decode(bytes);
    if (packet) this.sent.push(packet);
  }
  close(): void {
    this.readyState = 3;
  }
}
