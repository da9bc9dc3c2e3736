/*
 * Lets the room steer a boss through named movies, on top of the timed attacks and flinches of its
 * base class. The phase, kept in `shape`, picks the attack sound and goes with the animations. A
 * hit movie or a flinch sets `busy`, which holds back strikes until dbLoopComplete clears it at
 * the end of an animation. That same handler sends the room word of what has just ended.
 */
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { ArmatureEvent } from '../../engine/armature/read';
import type { AppMsg } from '../../proto';
import { BaseBossFish, type BossArt } from './BaseBossFish';
import { type BossEnd, BossExit } from './BossBody';

const ART: BossArt = {
  db: 'wb1Boss',
  high: 360 / 1.1,
  lock: [0, 70],
  deadTime: 3710,
  ice: [400, 600],
  attacks: [''],
};
/** So often it strikes in the lesser way. */
const LESSER = 5 / 14;

/** The boss of the whole world. Its room follows its strength, and tells it which phase it is in and what to play. */
export class BossWB1Fish extends BaseBossFish {
  /** A movie of the room runs, or it flinches: it doesn't strike meanwhile. */
  private busy = false;
  /** What the running movie is about. */
  private notice?: AppMsg.WorldBoss1Notice;

  constructor(fishId: number, deadCall: BossEnd, isLeft: boolean) {
    super(ART, fishId, deadCall, isLeft);
  }

  setPhase(phase: number): void {
    this.shape = phase;
  }
  equalPhase(phase: number): boolean {
    return this.shape === phase;
  }

  /** It stands still until the room says what to play. */
  protected override enter(): void {
    this.busy = false;
  }
  /**
   * The hit movies, 'runaway' and the attacks go through `shaped`; any other name is played
   * exactly as given, and loops without end if it contains 'idle'.
   */
  playMovie(name: string, notice?: AppMsg.WorldBoss1Notice): void {
    const { db } = this;
    if (name === 'runaway') db.play(this.shaped('runaway'), 1);
    else if (name === 'hit' || name === 'hitDead') {
      // Set before the movie starts, so that the attack timer can't cut into it; the notice waits
      // here until `tell` sends it back.
      this.busy = true;
      this.notice = notice;
      db.play(this.shaped(name === 'hit' ? 'shoujishoushang' : 'die'), 1);
      if (name === 'hitDead') {
        // It counts as dead from the start of the movie: the timer stops and hitEffect ignores
        // further hits.
        this.finish();
        SoundMgr.playSound('tssl_die');
      }
    } else db.play(name, name.includes('idle') ? 0 : 1);
    if (name.includes('bian')) SoundMgr.playSound('tssl_trans');
    else if (name.includes('span')) SoundMgr.playSound('tssl_out');
  }

  protected override playAttackEffect(): void {
    if (this.busy) return;
    const isLesser = Math.random() < LESSER;
    SoundMgr.playSound(isLesser ? 'tssl_act1' : `tssl_act${this.shape}`);
    this.db.play(this.shaped(isLesser ? 'attack_1' : 'attack'), 1);
  }
  protected override playHitEffect(): void {
    if (this.busy) return;
    this.busy = true;
    this.db.play(this.shaped(this.isLeft ? 'shouji_r' : 'shouji_l'), 1);
  }

  protected override dbLoopComplete({ animation }: ArmatureEvent): void {
    // Idle completes loop after loop with nothing being over, so it must not clear `busy` or send
    // word.
    if (animation === this.shaped('idle')) return;
    ShakeUtils.Instance.stop();
    this.busy = false;
    if (animation.endsWith('_runaway')) {
      _Notification_.send(NotifyEnum.WORLDB1_END, true);
      this.levelScene('runaway');
      return;
    }
    if (animation.endsWith('_die')) {
      this.levelScene(animation);
      this.tell();
      return;
    }
    this.playIdle();
    // Idle has just been started, and under ice it has to stand still.
    if (this.isIce) this.db.timeScale = 0;
    if (animation.includes('bian')) _Notification_.send(NotifyEnum.WORLDB1_END, false);
    else if (animation.endsWith('_shoujishoushang')) this.tell();
  }
  private tell(): void {
    if (this.notice) _Notification_.send(NotifyEnum.WORLDB1_MOVIE_END, this.notice);
  }
  override fishDead(exit: BossExit): void {
    this.finish();
    this.isIce = false;
    // With time stopped by ice the last animation would never complete, and dbLoopComplete would
    // never report the end.
    this.db.timeScale = 1;
    this.db.play(this.shaped(exit === BossExit.LEAVES ? 'runaway' : 'die'), 1);
  }
  protected override frameEvent({ name }: ArmatureEvent): void {
    if (name === 'shake_start') ShakeUtils.Instance.shakeObj(Director.getGameLayer(), 0, 10, 10);
    else if (name === 'shake_end') ShakeUtils.Instance.stop();
  }
}
