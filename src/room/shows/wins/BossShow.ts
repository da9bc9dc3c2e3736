import { PropEnum } from '../../../config/enums/items';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { run, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { isMe } from '../../../core/ui/me';
import { Item } from '../../../core/util/Item';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';
import { shakeWith } from '../shaking';
import type { Catch, Handed } from '../Win';
import { baoFuEffect } from './bigWins';

/** The server adds the steps of a show to this. */
const STEPS_FROM = 10;
const MOST_STEPS = 4;

/** The show of a caught boss: step by step it drops its coins, then the room pays them out. */
export abstract class BossShow extends Group {
  isPlaying = false;
  private caught?: Catch;
  private db?: Armature;
  private key = '';
  private dark = false;
  private giveUp = (): void => {};
  private calm = (): void => {};

  constructor() {
    super();
    this.eventMode = 'none';
  }

  protected play(caught: Catch, script: Script, onEnd: () => void): void {
    this.isPlaying = true;
    this.caught = caught;
    caught.pay.renew();
    this.giveUp = run(script, () => {
      this.clear();
      try {
        this.pass();
      } finally {
        this.isPlaying = false;
        onEnd();
      }
    });
  }
  /** How many coins fly at the end. */
  protected abstract flyNum(caught: Catch): number;
  /** An own catch of this kind is announced over the whole room first. */
  protected abstract isGreat(caught: Catch): boolean;
  /** With the greater banner. */
  protected isBigWin(_caught: Catch): boolean {
    return false;
  }

  protected stepsOf({ effect }: Catch): number {
    return Math.min(MOST_STEPS, Math.max(1, effect - STEPS_FROM));
  }
  /** The boss, hidden until its first deed. */
  protected stageBoss(key: string, { room }: Catch): Armature {
    if (this.key !== key || !this.db?.hasArt) {
      DBFactory.instance.revertDB(this.db);
      this.db = DBFactory.instance.getDB(key, key, key);
      this.key = key;
    }
    DBFactory.instance.resetDB(this.db);
    this.db.visible = false;
    this.darken(this.db.hasArt);
    this.calm = shakeWith(this.db, room);
    return this.db;
  }
  private darken(on: boolean): void {
    if (on !== this.dark) _Notification_.send(NotifyEnum.ROOMBG_DRAK, on);
    this.dark = on;
  }
  /** The coins of a step burst over the pond. */
  protected drop({ roomer, bulletCost }: Catch, time: number, coins: number, more: object = {}): void {
    const userid = roomer.getUserId();
    _Notification_.send(NotifyEnum.ACT_FLYCOIN, { time, userid, coins, bulletCost, ...more });
  }
  /** Everything leaves the stage. */
  protected clear(): void {
    this.giveUp();
    this.calm();
    this.darken(false);
    DBFactory.instance.cacheDB(this.db);
    this.removeFromParent();
  }
  override destroy(): void {
    this.clear();
    this.isPlaying = false;
    DBFactory.instance.revertDB(this.db);
    super.destroy({ children: true });
  }

  /** Hands the winnings over, once: at the end at the latest. */
  protected pass(): void {
    const { caught } = this;
    this.caught = undefined;
    if (!caught) return;
    const { room, roomer, items, pay, fishId } = caught;
    const gold = [new Item(PropEnum.GOLD, CONFIG.getCoinsByItems(items))];
    const hand = (): void => {
      const handed: Handed = { items: gold, fvoid: fishId, roomer, pay, flyNum: this.flyNum(caught) };
      _Notification_.send(NotifyEnum.SHOW_BAO_FU, handed);
    };
    if (!isMe(roomer.getUserId()) || !this.isGreat(caught)) {
      hand();
      return;
    }
    const bigWin = this.isBigWin(caught);
    baoFuEffect({ room, roomer, items: gold, pay, plateKey: null }, { bigWin, onEnd: hand });
  }
}
