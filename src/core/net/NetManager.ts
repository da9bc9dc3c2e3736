import { RequesetRoomState } from '../../config/enums/status';
import { getTimer } from '../../engine/clock';
import { clearTimer, setRepeater, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import { decode, encode } from '../../proto/envelope';
import { App } from '../App';
import { CONFIG } from '../CONFIG';
import { Log } from '../Log';
import { popTips } from '../ui/tips';
import * as UIUtil from '../ui/UIUtil';
import { MessageDispatcher } from './MessageDispatcher';
import { SocketManager, withoutTicket } from './SocketManager';

const MOST_CLOSES = 3;
const ROOM_PAUSE = 2000;
/** A tunnel ends sooner: so long a pond is looked for before its player is asked, and his seat waits longer. */
const SEARCH = 60_000;
const SECOND = 1000;
/** After so long a silence something is asked that is always answered. */
const DOUBT = 8000;
/** A line over which that stays unanswered for so long is dead. */
const ANSWER = 6500;
/** What is answered with the player's totals. */
const FOR_TOTALS: ReadonlySet<number> = new Set([MsgActionDefine.SynCoinItem, MsgActionDefine.MajorParameterChange]);

/** What the connection needs to know of the session, and tells it; the session hub fills it in. */
export interface NetHooks {
  isLogin(): boolean;
  roomType(): number;
  /** Back to the login screen, with the server's notice. */
  giveUp(): void;
  /** Asks the player to connect again. */
  askToReconnect(reconnect: () => void): void;
  backInHall(): void;
  backInRoom(roomType: number): void;
  lost(): void;
}

/** The way to the server and back, and what happens when it breaks. */
export class NetManager {
  static hooks: NetHooks = {
    isLogin: () => false,
    roomType: () => RequesetRoomState.HALL,
    giveUp: () => {},
    askToReconnect: () => {},
    backInHall: () => {},
    backInRoom: () => {},
    lost: () => {},
  };
  /** The host of the last connection: a room is entered again where it was left. */
  static lastIp = '';
  static lastPort = 0;
  static reconnNum = 0;
  /** Since when the server is looked for; 0 once it has spoken. */
  private static lostAt = 0;
  /** A room is being entered again over a new connection. */
  static reconning = false;
  /**
   * False from the loss or change of a connection until the next scene stands. Meanwhile no hit leaves and nothing is
   * credited: the totals that follow hold it all.
   */
  static settled = true;
  /** When the server was last heard. */
  private static heardAt = 0;
  /** The first request since then; 0 for none. */
  private static askedAt = 0;
  /** When the silence was doubted; 0 for never. */
  private static probedAt = 0;
  /** So many totals were asked for over this line and haven't come. */
  static totalsAsked = 0;
  private static watch = -1;
  private static timerFlag = -1;
  private static timeOutId = -1;

  static initNet(host: string, port: number, onOpen?: () => void): void {
    SocketManager.onError = NetManager.onError;
    SocketManager.initSocket(host, onOpen, NetManager.onReceive, NetManager.onClosed);
    NetManager.lastIp = host;
    NetManager.lastPort = port;
    NetManager.totalsAsked = 0;
    NetManager.heard();
    clearTimer(NetManager.watch);
    NetManager.watch = setRepeater(NetManager.checkLine, SECOND);
  }
  static resetNet(host: string, port: number, onOpen?: () => void): void {
    NetManager.settled = false;
    SocketManager.resetSocket();
    NetManager.initNet(host, port, onOpen);
  }
  static getConneStaus(): boolean {
    return SocketManager.isConnected();
  }

  /** Sends a message under an id, whose type decides what of it travels. */
  static send(message: object, actionId: number): void {
    if (!NetManager.settled && actionId === MsgActionDefine.FishingHitReq) return;
    const bytes = encode(actionId, message);
    if (!bytes) return;
    if (actionId !== MsgActionDefine.Heartbeat) NetManager.askedAt ||= getTimer();
    if (FOR_TOTALS.has(actionId)) NetManager.totalsAsked++;
    SocketManager.send(bytes);
  }
  static readonly onReceive = (bytes: Uint8Array): void => {
    NetManager.heard();
    NetManager.lostAt = 0;
    let packet: ReturnType<typeof decode>;
    try {
      packet = decode(bytes);
    } catch (error) {
      console.warn('A broken message was dropped', error);
      return;
    }
    if (packet) MessageDispatcher.dispatch(packet.id, packet.message);
  };

  // ── When the connection breaks ─────────────────────────────────────────────

  private static heard(): void {
    NetManager.heardAt = getTimer();
    NetManager.askedAt = 0;
    NetManager.probedAt = 0;
  }
  /**
   * A pond mostly has something to tell, the hall only answers. A device that has slept, or a tab that was hidden, finds a
   * long silence though its line is alive: it asks as well before it gives it up.
   */
  private static readonly checkLine = (): void => {
    const { hooks, askedAt } = NetManager;
    if (!SocketManager.isConnected() || !NetManager.settled || !hooks.isLogin()) return;
    const now = getTimer();
    const inRoom = hooks.roomType() !== RequesetRoomState.HALL;
    if (now - (inRoom ? NetManager.heardAt : askedAt || now) < DOUBT) return;
    if (!NetManager.probedAt) {
      NetManager.probedAt = now;
      NetManager.send(new AppMsg.SynCoinItem(), MsgActionDefine.SynCoinItem);
    } else if (now - NetManager.probedAt >= ANSWER) {
      Log.info('*****silence...');
      SocketManager.close();
    }
  };

  private static readonly onClosed = (): void => {
    // The app comes back with a connection of its own.
    if (!CONFIG.isDeactivate) NetManager.reconnect();
  };
  /** On the login screen there is nothing to go back to. */
  private static readonly onError = (): void => {
    if (NetManager.hooks.isLogin()) NetManager.findWay();
    else NetManager.hooks.giveUp();
  };

  /** Finds the way back after a loss. */
  static reconnect(afterPayment = false): void {
    NetManager.lostAt = 0;
    NetManager.findWay(afterPayment);
  }
  /** A pond is looked for without a question at first; whatever else is tried counts. */
  private static findWay(afterPayment = false): void {
    const { hooks } = NetManager;
    NetManager.settled = false;
    NetManager.lostAt ||= getTimer();
    hooks.lost();
    Log.info(`*****onClosed...${withoutTicket(NetManager.lastIp)}:${App.SERVER_IP}`);
    const isInRoom = hooks.isLogin() && hooks.roomType() !== RequesetRoomState.HALL;
    if (isInRoom && getTimer() - NetManager.lostAt < SEARCH) {
      NetManager.reconn2room(afterPayment);
      return;
    }
    NetManager.reconnNum++;
    if (NetManager.reconnNum > MOST_CLOSES) {
      NetManager.reconnNum = 0;
      hooks.giveUp();
    } else if (!hooks.isLogin()) NetManager.resetNet(App.SERVER_IP, App.SERVER_PORT);
    else if (isInRoom) hooks.askToReconnect(() => NetManager.reconnRoom());
    else NetManager.reconn2server();
  }
  static reconn2server(): void {
    NetManager.hooks.askToReconnect(() => NetManager.reconnHall());
  }
  static reconnHall(): void {
    NetManager.resetNet(App.SERVER_IP, App.SERVER_PORT, () => NetManager.hooks.backInHall());
  }
  private static reconnRoom(): void {
    const roomType = NetManager.hooks.roomType();
    NetManager.resetNet(NetManager.lastIp, NetManager.lastPort, () => {
      NetManager.reconning = true;
      NetManager.reconnNum = 0;
      NetManager.hooks.backInRoom(roomType);
    });
  }
  static reconn2room(afterPayment: boolean): void {
    NetManager.clearTimerFlag();
    if (afterPayment) {
      popTips('充值结果请求中...');
      NetManager.reconnRoom();
      return;
    }
    popTips('正在连接网络...');
    NetManager.timerFlag = setTimer(() => {
      NetManager.timerFlag = -1;
      NetManager.reconnRoom();
    }, ROOM_PAUSE);
  }
  static clearTimerFlag(): void {
    clearTimer(NetManager.timerFlag);
    NetManager.timerFlag = -1;
  }

  // ── One request that may stay without an answer ────────────────────────────

  static timeOut(ms: number, callback: () => void, owner?: unknown): void {
    NetManager.timeOutId = setTimer(() => {
      NetManager.clearTimeOut();
      popTips('网络请求异常,稍后再试~');
      callback.call(owner);
    }, ms);
  }
  static clearTimeOut(): void {
    UIUtil.closeLoading();
    clearTimer(NetManager.timeOutId);
    NetManager.timeOutId = -1;
  }
}
