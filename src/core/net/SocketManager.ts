import { Socket } from '../../engine/socket';
import { App } from '../App';
import { Log } from '../Log';

/** An address for the log: a room's holds the ticket to the player's seat. */
export const withoutTicket = (address: string): string => address.replace(/\/r\/[^/]+/, '/r/…');

/** Holds the one connection, to the hall or to a room. */
export class SocketManager {
  static _socket: Socket | null = null;
  private static _onOpen?: (() => void) | null;
  /** What a connection does that never opened; the session's policy sets it. */
  static onError: () => void = () => {};

  static initSocket(
    host: string,
    onOpen?: (() => void) | null,
    onReceive?: (bytes: Uint8Array) => void,
    onClosed?: () => void,
  ): void {
    SocketManager._socket?.detach();
    SocketManager._onOpen = onOpen;
    SocketManager._socket = new Socket({
      open: SocketManager.onSocketOpen,
      data: onReceive,
      close: () => {
        Log.info('*****socket closed.');
        onClosed?.();
      },
      error: () => {
        Log.info('*****socket error.');
        SocketManager.onError();
      },
    });
    const url = SocketManager.urlOf(host);
    Log.info(`connect to: ${withoutTicket(url)}`);
    SocketManager._socket.connect(url);
  }
  /** Ends the connection without a word; nothing of it arrives any more. */
  static resetSocket(): void {
    SocketManager._socket?.detach();
  }
  static reconnectSocket(host: string): void {
    if (!SocketManager._socket) {
      Log.info('no define socket...');
      return;
    }
    const url = SocketManager.urlOf(host);
    Log.info(`reconnect to: ${withoutTicket(url)}`);
    SocketManager._socket.connect(url);
  }
  static send(bytes: Uint8Array): void {
    SocketManager._socket?.send(bytes);
  }
  static isNull(): boolean {
    return !SocketManager._socket;
  }
  static isConnected(): boolean {
    return SocketManager._socket?.connected ?? false;
  }
  static isOpening(): boolean {
    return SocketManager._socket?.opening ?? false;
  }
  static close(): void {
    SocketManager._socket?.close();
  }

  private static urlOf(host: string): string {
    return `${App.PROTOCOL}${host}/ws`;
  }
  private static readonly onSocketOpen = (): void => {
    const open = SocketManager._onOpen;
    SocketManager._onOpen = null;
    open?.();
  };
}
