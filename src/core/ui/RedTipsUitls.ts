/*
 * Hangs red dots on buttons and remembers which keys are marked. Two static stores carry this:
 * redPool holds the dot made for a key, for reuse, and keyPool the keys marked now. addRed fills
 * both, while removeRed unhangs the dot and forgets only the key. The stores can differ:
 * removeAllRed leaves the keys marked, and remoceAllKeyPool leaves the dots where they hang.
 */
import { type Container, Group, Picture } from '../../engine/display';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';

/** The red dot of one key: there is one, wherever it hangs. */
class RedUI extends Group {
  constructor(readonly key: string) {
    super();
    const dot = this.addChild(new Picture('alertPoint_png'));
    // With the pivot in the middle, setPos places the centre of the dot, and another scale doesn't
    // shift it.
    dot.pivot.set(dot.width / 2, dot.height / 2);
    // A tap on the dot goes through to the button under it.
    this.eventMode = 'none';
  }
  setPos(x: number, y: number): void {
    this.position.set(x, y);
  }
}

/** Red dots on buttons, by keys that everybody knows. */
export class RedTipsUitls {
  /**
   * Both pools go by the string, so every key needs a value of its own: two constants with one
   * value would share a dot and a mark.
   */
  static readonly EMAIL = 'email';
  static readonly SEVEN_GIFT = 'sevenGift';
  static readonly LOTTERY = 'lottery';
  static readonly WHEEL = 'wheel';
  static readonly WHEEL_LOTTERY = 'wheelLottery';
  static readonly GIFT = 'gift';
  static readonly GIFT_DAYSIGN = 'giftDaySign';
  static readonly GIFT_MONTHSIGN = 'giftMonthSign';
  static readonly GIFT_TASK = 'giftTask';
  static readonly BIND = 'bind';
  static readonly EXCHANGE = 'exChange';
  static readonly MONTHCARD = 'monthCard';
  static readonly GPK = 'gpk';
  static readonly KINGTASK = 'kingTask';
  static readonly BOSSEC = 'bossEc';
  static readonly REBATE = 'reBate';
  static readonly HDJNH = 'hdJnh';
  static readonly ZN = 'zn';
  static readonly YIJI = 'yiji';
  static readonly QLYX = 'qlyx';
  static readonly HGHD = 'hghd';
  static readonly TJHF = 'tjhf';
  static readonly ACHIEVE = 'achieve';
  static readonly TYTT = 'tytt';
  static readonly ZSBK = 'zsbk';
  static readonly SHOP = 'shop';
  static readonly GXFC = 'gxfc';
  static readonly YXZL = 'yxzl';
  static readonly WJBZ = 'wjbz';
  static readonly ZQHL = 'zqhl';
  static readonly YDNJL = 'ydnjl';
  static readonly NSWZ = 'nswz';
  static readonly JXHL = 'jxhl';
  static readonly HSBSD = 'hsbsd';
  static readonly HSBSDTAB1 = 'hsbsdtab1';
  static readonly HSBSDTAB2 = 'hsbsdtab2';
  static readonly HSBSDTAB3 = 'hsbsdtab3';
  static readonly HSDSL = 'hsdsl';
  static readonly YGSL = 'ygsl';
  static readonly FSBK = 'fsbk';
  static readonly FSBKDAYTASK = 'fsbkdaytask';
  static readonly FSBKWEEKTASK = 'fsbkweektask';
  static readonly TTTA = 'ttta';
  static readonly SLB = 'slb';
  static readonly JBP = 'jbp';
  static readonly HYFL = 'kyfl';
  static readonly ZZGIFT = 'zzgift';
  static readonly SHOUJI = 'shouji';
  static readonly ONLINE_GIFT = 'onlineGift';
  static readonly KEFU = 'kefu';
  static readonly MORE = 'more';
  /** Never a dot: asks for every one to be looked at again. */
  static readonly ALL = 'all';

  /** Asks the screen that is open to look at a dot again. */
  static readonly refresh = (key: string): void => _Notification_.send(NotifyEnum.FRESH_REDALERT, key);

  private static readonly redPool = new Map<string, RedUI>();
  private static readonly keyPool = new Set<string>();

  static addRed(parent: Container | null | undefined, key: string, x: number, y: number, scale = 1): void {
    // Without a parent the key isn't marked either, so hasKey answers as before.
    if (!parent) return;
    let red = RedTipsUitls.redPool.get(key);
    // Most screens end with all that hangs on them.
    if (!red || red.destroyed) red = new RedUI(key);
    RedTipsUitls.redPool.set(key, red);
    red.scale.set(scale);
    // A dot that hangs elsewhere is moved, not copied: a second button with the same key takes it
    // from the first.
    parent.addChild(red);
    red.setPos(x, y);
    RedTipsUitls.keyPool.add(key);
  }
  static removeRed(key: string): void {
    // The dot stays in redPool, and the next addRed for this key hangs it again. A key that never
    // had a dot does no harm.
    RedTipsUitls.redPool.get(key)?.removeFromParent();
    RedTipsUitls.keyPool.delete(key);
  }
  /** Takes the dots off the screen; what they mark is still known. */
  static removeAllRed(): void {
    for (const red of RedTipsUitls.redPool.values()) red.removeFromParent();
  }
  static remoceAllKeyPool(): void {
    RedTipsUitls.keyPool.clear();
  }
  /**
   * An answer other than null means only that a dot was made for the key; it may hang nowhere by
   * now. Whether the key is marked is what hasKey tells.
   */
  static hasRed(key: string): Container | null {
    return RedTipsUitls.redPool.get(key) ?? null;
  }
  static hasKey(key: string): boolean {
    return RedTipsUitls.keyPool.has(key);
  }
}
