import { clearTimer, setTimer } from './ticker';

/** What the page gives for a connection; tests script one of their own. */
export interface NativeSocket {
  binaryType: string;
  readonly readyState: number;
  onopen: (() => void) | null;
  onmessage: ((event: { data: unknown }) => void) | null;
  onclose: (() => void) | null;
  onerror: (() => void) | null;
  send(bytes: Uint8Array): void;
  close(): void;
}
type Make = (url: string) => NativeSocket;

let make: Make = (url) => new WebSocket(url) as unknown as NativeSocket;
export const setSocketMaker = (maker: Make): void => {
  make = maker;
};

const CONNECTING = 0;
const OPEN = 1;
/** A connection that doesn't open in this time never will. */
const PATIENCE = 8000;

export interface SocketEvents {
  open?: () => void;
  data?: (bytes: Uint8Array) => void;
  /** It was open, and is not any more. */
  close?: () => void;
  /** It never opened. */
  error?: () => void;
}

/** A binary connection. Each connect ends in exactly one of `close` and `error`; what is detached stays silent. */
export class Socket {
  private native?: NativeSocket;
  private timer = -1;

  constructor(private events: SocketEvents = {}) {}

  get connected(): boolean {
    return this.native?.readyState === OPEN;
  }

  get opening(): boolean {
    return this.native?.readyState === CONNECTING;
  }

  connect(url: string): void {
    this.drop();
    let native: NativeSocket;
    try {
      native = make(url);
    } catch {
      // An address that can't be one fails as any other does: later.
      this.timer = setTimer(() => this.events.error?.(), 0, this);
      return;
    }
    this.native = native;
    native.binaryType = 'arraybuffer';
    let opened = false;
    const end = (): void => {
      if (this.native !== native) return;
      this.drop();
      if (opened) this.events.close?.();
      else this.events.error?.();
    };
    native.onopen = () => {
      opened = true;
      clearTimer(this.timer);
      this.events.open?.();
    };
    native.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) this.events.data?.(new Uint8Array(data));
    };
    native.onclose = end;
    native.onerror = end;
    this.timer = setTimer(end, PATIENCE, this);
  }

  /** Writes one message; nothing is kept for a connection that isn't open. */
  send(bytes: Uint8Array): void {
    if (this.connected) this.native?.send(bytes);
  }
  /** Ends the connection, which tells of it as of any other end. */
  close(): void {
    const { native } = this;
    if (!native) return;
    const end = native.onclose;
    native.close();
    end?.();
  }
  /** Ends it without a word, now and later. */
  detach(): void {
    this.events = {};
    this.drop();
  }

  private drop(): void {
    clearTimer(this.timer);
    const { native } = this;
    this.native = undefined;
    if (!native) return;
    native.onopen = native.onmessage = native.onclose = native.onerror = null;
    native.close();
  }
}
