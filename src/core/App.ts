import { buildSettings, pageAddress } from '../engine/page';
import { CONFIG } from './CONFIG';
import { PlatUtils } from './util/PlatUtils';

/** Where the game server lives, and what kind of build this is. */
export class App {
  static VERSION = '';
  static PLATFORM_ID = 0;
  static RES_PATH = 'resource/';
  /** How a mini-game was opened, and by whose share. */
  static scene = -1;
  static query?: Readonly<Record<string, string>>;
  static PROTOCOL = 'ws://';
  /** Host and port of the hall. */
  static SERVER_IP = '';
  static SERVER_PORT = 443;
  static PORT = 18002;
  /** Base of the notice and agreement texts. */
  static NOTICE_PATH = '';
  /** Root of the game server's HTTP requests. */
  static HTTP_ROOT = '';
  static DEBUG_LOG = false;
  static INFO_LOG = false;
  /** Covers the screen until an answer comes; after five seconds the player is told, then the callback runs. */
  static checkTimeout: (onTimeout?: () => void) => void = () => {};
  static clearTimeout: () => void = () => {};

  /** Mini-game runtimes draw less often: shots are slower there, and rarer. */
  static registerOS(): void {
    const slow = PlatUtils.isQQ || PlatUtils.isWX;
    CONFIG.BULLET_SPEED = slow ? 0.9 : 1;
    CONFIG.GUN_FRAME_TIME = slow ? 225 : 200;
  }

  /** Without a host of its own the build plays on the machine that served the page. */
  static locate(port: number): void {
    const { serverHost, httpPort, buildKind } = buildSettings();
    const { secure, host } = pageAddress();
    App.PORT = port;
    if (serverHost) {
      App.PROTOCOL = buildKind === 'debug' ? 'ws://' : 'wss://';
      App.SERVER_IP = `${serverHost}:${port}`;
      App.HTTP_ROOT = `https://${serverHost}:${httpPort}/`;
      return;
    }
    App.PROTOCOL = secure ? 'wss://' : 'ws://';
    App.SERVER_IP = host;
    App.HTTP_ROOT = `${secure ? 'https://' : 'http://'}${host}/`;
  }

  /** Takes over the settings that travel with the resources. */
  static register(
    settings: { noticeAddr: string; port: number; debugLog: boolean; infoLog: boolean },
    huawei = false,
  ): void {
    App.VERSION = buildSettings().resVer;
    App.DEBUG_LOG = settings.debugLog;
    App.INFO_LOG = settings.infoLog;
    App.locate(settings.port);
    App.NOTICE_PATH = `${settings.noticeAddr || App.HTTP_ROOT}notice/${huawei ? 'd9998' : 'd9999'}/`;
  }
}
