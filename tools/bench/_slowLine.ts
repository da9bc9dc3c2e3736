import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import type { Duplex } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';

/** What a phone gets from its mast. */
export interface Line {
  /** Bits a second that come down, for all files together. */
  width: number;
  /** Milliseconds there and back. */
  delay: number;
  /** Of so many files one breaks off; none without. */
  breaks?: number;
}
/** What travels at once; files take turns with it. */
const PIECE = 4096;

/** Stands before a server and lets everything through as slowly as the line does. */
export class SlowLine {
  /** What has come down. */
  bytes = 0;
  /** The files that have come whole, and how many bytes had come down by then. */
  readonly files: { url: string; size: number; at: number }[] = [];
  private free = 0;
  private asked = 0;
  private readonly open = new Set<Duplex>();
  private readonly server = createServer((asked, answer) => {
    this.pass(asked, answer).catch(() => answer.destroy());
  });

  constructor(
    private readonly host: string,
    private readonly line: Line,
  ) {
    this.server.on('connection', (socket) => {
      this.open.add(socket);
      socket.on('close', () => this.open.delete(socket));
    });
    this.server.on('upgrade', (asked: IncomingMessage, socket: Socket) => this.join(asked, socket));
  }
  async start(port = 0): Promise<string> {
    await new Promise<void>((done) => this.server.listen(port, done));
    return `localhost:${(this.server.address() as AddressInfo).port}`;
  }
  stop(): void {
    this.server.close();
    for (const socket of this.open) socket.destroy();
  }

  private async pass(asked: IncomingMessage, answer: ServerResponse): Promise<void> {
    const { breaks } = this.line;
    const fails = breaks && ++this.asked % breaks === 0;
    await wait(this.line.delay);
    const { method, url = '', headers } = asked;
    const source = await new Promise<IncomingMessage>((done, failed) => {
      const onward = request(`http://${this.host}${url}`, { method, headers }, done).on('error', failed);
      asked.pipe(onward);
    });
    answer.writeHead(source.statusCode ?? 500, source.headers);
    answer.flushHeaders();
    if (fails) {
      source.destroy();
      answer.destroy();
      return;
    }
    let size = 0;
    for await (const chunk of source as AsyncIterable<Buffer>) {
      for (let at = 0; at < chunk.length; at += PIECE) {
        const piece = chunk.subarray(at, at + PIECE);
        await this.turn(piece.length);
        if (answer.destroyed) return;
        answer.write(piece);
        size += piece.length;
      }
    }
    answer.end();
    this.files.push({ url, size, at: this.bytes });
  }
  private async turn(bytes: number): Promise<void> {
    const now = performance.now();
    this.free = Math.max(this.free, now) + (bytes * 8000) / this.line.width;
    this.bytes += bytes;
    // Timers are coarse: what is a little early may go.
    if (this.free - now > 2) await wait(this.free - now);
  }

  /** Messages of a socket are small: they only take their time. */
  private join(asked: IncomingMessage, near: Socket): void {
    const far = connect(Number(this.host.split(':')[1]), 'localhost');
    const names = Object.entries(asked.headers).map(([name, value]) => `${name}: ${value}\r\n`);
    far.write(`GET ${asked.url} HTTP/1.1\r\n${names.join('')}\r\n`);
    const half = this.line.delay / 2;
    for (const [from, to] of [
      [near, far],
      [far, near],
    ]) {
      from.on('data', (bytes) => setTimeout(() => to.writable && to.write(bytes), half));
      from.on('close', () => setTimeout(() => to.destroy(), half));
      from.on('error', () => {});
    }
  }
}
