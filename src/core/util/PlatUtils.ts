/*
 * Answers which runtime and system the client has. Each flag asks the engine's platform anew and
 * nothing is cached here, so a later setPlatform shows at once.
 */
import { isComputer, platform, type Runtime } from '../../engine/platform';

/**
 * Runtimes must match exactly, so at most one of the runtime flags holds at a time.
 */
const runs = (runtime: Runtime): boolean => platform().runtime === runtime;
/**
 * A case-sensitive part of the system's name is enough, so a version beside it does no harm.
 */
const runsOn = (system: string): boolean => platform().system.includes(system);
/** Only a browser tells the kinds of iOS devices apart. */
const isDevice = (name: string): boolean => (runs('web') ? platform().agent.includes(name) : runsOn('iOS'));

/** What the client runs on. */
export class PlatUtils {
  static get isPC(): boolean {
    return isComputer();
  }
  static get isIos(): boolean {
    return runsOn('iOS');
  }
  static get isiPhone(): boolean {
    return runsOn('iOS');
  }
  static get isiPad(): boolean {
    // Outside a browser this equals isIos, so an iOS shell reports iPad and iPod alike.
    return isDevice('iPad');
  }
  static get isiPod(): boolean {
    return isDevice('iPod');
  }
  static get isAndroid(): boolean {
    return runsOn('Android');
  }
  static get isWeb(): boolean {
    return runs('web');
  }
  static get isNative(): boolean {
    return runs('native');
  }
  static get isQQ(): boolean {
    return runs('qq');
  }
  static get isWX(): boolean {
    return runs('wx');
  }
  static get isOppo(): boolean {
    return runs('oppo');
  }
  static get isVivo(): boolean {
    return runs('vivo');
  }
  static get isMY(): boolean {
    return runs('my');
  }
  static get isMI(): boolean {
    return runs('mi');
  }
  static get isBD(): boolean {
    return runs('bd');
  }
}
