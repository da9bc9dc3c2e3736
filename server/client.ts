import { WebSocket } from 'ws';
import { decode, encode } from '../src/proto/envelope';
import type { MessageName, MessageOf } from './connection';
import { idOf, nameOf } from './ids';

/** Busy machines are slow, not wrong. */
const PATIENCE = 30_000;

/** A scripted client: tests and measurements play over the wire with it. */
export class Client {
  private readonly heard: { name: MessageName; message: object }[] = [];
  private readonly waiting: (() => void)[] = [];
  closed = false;

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (bytes: Buffer) => {
      const packet = decode(bytes);
      const name = packet && nameOf(packet.id);
      if (name) this.heard.push({ name, message: packet.message });
      this.wake();
    });
    socket.on('close', () => {
      this.closed = true;
      this.wake();
    });
  }

  static connect(host: string, headers: Record<string, string> = {}): Promise<Client> {
    const socket = new WebSocket(`ws://${host}/ws`, { headers });
    const client = new Client(socket);
    return new Promise((done, fail) => {
      socket.once('open', () => done(client));
      socket.once('error', fail);
    });
  }

  send<N extends MessageName>(name: N, message: Partial<MessageOf<N>> = {}): void {
    const bytes = encode(idOf(name), message);
    if (bytes) this.socket.send(bytes);
  }
  sendRaw(bytes: Uint8Array): void {
    this.socket.send(bytes);
  }
  private wake(): void {
    for (const go of this.waiting.splice(0)) go();
  }
  /** The next message of that name, what came before included; messages of other names stay for later. */
  async next<N extends MessageName>(
    name: N,
    fits: (message: MessageOf<N>) => boolean = () => true,
    ms = PATIENCE,
  ): Promise<MessageOf<N>> {
    const end = performance.now() + ms;
    for (;;) {
      const at = this.heard.findIndex((packet) => packet.name === name && fits(packet.message as MessageOf<N>));
      if (at >= 0) return this.heard.splice(at, 1)[0].message as MessageOf<N>;
      const left = end - performance.now();
      if (left <= 0 || this.closed) throw new Error(`${name} didn't come`);
      await new Promise<void>((done) => {
        const timer = setTimeout(done, left);
        this.waiting.push(() => {
          clearTimeout(timer);
          done();
        });
      });
    }
  }
  private within<N extends MessageName>(
    name: N,
    ms: number,
    fits?: (message: MessageOf<N>) => boolean,
  ): Promise<boolean> {
    return this.next(name, fits, ms).then(
      () => true,
      () => false,
    );
  }
  /** Whether such a message has come, or comes right away. */
  async hears<N extends MessageName>(name: N, fits?: (message: MessageOf<N>) => boolean): Promise<boolean> {
    if (await this.within(name, 50, fits)) return true;
    // A busy server may be late; this answer always comes, and after all that was said before.
    this.send('CollectInitPush');
    await this.within('CollectInitPush', PATIENCE);
    return this.within(name, 0, fits);
  }
  async ask<N extends MessageName, A extends MessageName>(
    name: N,
    message: Partial<MessageOf<N>>,
    answer: A,
  ): Promise<MessageOf<A>> {
    this.send(name, message);
    return this.next(answer);
  }
  close(): void {
    this.socket.close();
  }
}
