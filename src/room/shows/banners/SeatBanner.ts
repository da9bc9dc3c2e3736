/*
 * Plays a bonus ribbon: `start` loads the art, `unroll` opens it, lets it idle while the text is
 * read or the number counts, and closes it. Then `stop` tidies up, `done` lets the payout go on
 * and `over` tells the owner. `isPlaying` is true from `start`, loading included, until `done` has
 * returned. The armature is kept between plays.
 */
import { DBFactory } from '../../../core/armature/DBFactory';
import { loadedArt } from '../../../core/motion/art';
import { LabelEffect } from '../../../core/text/LabelEffect';
import type { Armature } from '../../../engine/armature/Armature';
import { Group } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { clearOwner, setTimer } from '../../../engine/ticker';
import { removeTweens, tween } from '../../../engine/tween';

interface Bonus {
  /** Its animations; between them "idle" goes on. */
  opening: string;
  closing: string;
  /** An amount that grows meanwhile. */
  from?: number;
  /**
   * Without it nothing is counted and the ribbon stays for `READ`; 0 still counts as an amount.
   */
  to?: number;
  /** What it is multiplied by, where the art has room for it. */
  rate?: number;
  done: () => void;
}
const READ = 1000;
const COUNT = 2000;
const AFTER_COUNT = 800;
const FADE = 500;

/** A ribbon over a seat that names a bonus. It ends once, also when its files are missing, and only then lets the payout go on. */
export class SeatBanner extends Group {
  isPlaying = false;
  private readonly number = this.addChild(new BitmapLabel('font4_fnt'));
  private readonly rate = Object.assign(new BitmapLabel('font4_fnt'), { middle: true });
  private readonly roll = new LabelEffect();
  private db?: Armature;
  /**
   * Does nothing at first, so that `stop` can be called before any `start`.
   */
  private giveUp = (): void => {};

  /** `art` names the resource, its data and its armature. */
  constructor(
    private readonly art: string,
    private readonly over: (seat: number) => void,
  ) {
    super();
    this.eventMode = 'none';
    this.number.scale.set(0.6);
    this.number.y = 14;
  }

  protected start(seat: number, bonus: Bonus): void {
    this.isPlaying = true;
    this.number.visible = false;
    this.giveUp = loadedArt(this.art)(() => this.unroll(seat, bonus));
  }
  private unroll(seat: number, { opening, closing, from, to, rate, done }: Bonus): void {
    const db = this.ribbon();
    // No rate, a rate of 0 or art without this slot leaves the multiple out.
    const place = rate && db.slot('sz');
    if (place) {
      this.rate.text = `${rate}`;
      place.display = this.rate;
    }
    const end = (): void => {
      this.stop();
      try {
        done();
      } finally {
        // Done even when `done` throws; otherwise the banner would count as playing for good.
        this.isPlaying = false;
        this.over(seat);
      }
    };
    const close = (): void => {
      tween(this.number).to({ alpha: 0 }, FADE);
      // Listens before it plays, so an end that comes at once isn't missed.
      db.once('loopComplete', end);
      db.play(closing, 1);
    };
    db.once('loopComplete', () => {
      db.play('idle', 0);
      if (to === undefined) {
        setTimer(close, READ, this);
        return;
      }
      this.number.visible = true;
      this.number.alpha = 1;
      // With a number the ribbon idles for 2000 ms of counting and 800 of rest before it closes,
      // instead of 1000.
      const endCall = (): void => {
        setTimer(close, AFTER_COUNT, this);
      };
      this.roll.playEffect(this.number, { time: COUNT, regulator: 50, initNum: from, num: to, endCall }, true);
    });
    db.play(opening, 1);
  }
  override destroy(): void {
    this.stop();
    DBFactory.instance.simpleDestory(this.db);
    this.isPlaying = false;
    super.destroy({ children: true });
  }

  private ribbon(): Armature {
    // An armature without art was built before its files were there; a new one may find them.
    if (this.db && !this.db.hasArt) this.db.destroy();
    if (!this.db || this.db.destroyed) {
      this.db = DBFactory.instance.buildArmature(this.art, this.art, this.art);
      // At the bottom, so the number lies over the ribbon.
      this.addChildAt(this.db, 0);
    }
    DBFactory.instance.resetDB(this.db);
    return this.db;
  }
  private stop(): void {
    this.giveUp();
    // Both pauses are set with this banner as owner, so this ends whichever is running.
    clearOwner(this);
    this.roll.clearEffect();
    removeTweens(this.number);
    // A listener left from a broken-off play would fire in the next one and end it early.
    this.db?.off('loopComplete');
    DBFactory.instance.cacheDB(this.db);
    this.removeFromParent();
  }
}
