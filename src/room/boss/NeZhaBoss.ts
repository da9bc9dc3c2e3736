/*
 * Plays the death of a great boss as a counting show and keeps the amount it comes to. The text of
 * the kill is read into groups of rates and a number of awakenings; the show walks through both on
 * one armature, whose labels change along with it, and leaves the product in the rate. When the
 * script is over, SuperBoss asks for the figures to hand over and then has the farewell sent, so
 * the rate must stand until then. The same body appears again later, which is why each entrance
 * sets rate and labels back.
 */
import { getFlyPropNum } from '../../core/effects/itemFlights';
import { Act, all, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { rolled } from '../../core/text/rolled';
import { isMe } from '../../core/ui/me';
import { readJson } from '../../core/util/json';
import type { Armature } from '../../engine/armature/Armature';
import { stage } from '../../engine/display';
import { BitmapLabel } from '../../engine/text';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { Handed } from '../shows/Win';
import { watched } from '../shows/watched';
import type { SuperKill } from './BossBody';
import { SuperBoss } from './SuperBoss';

const STATE = 51;
/** Whichever fish has brought him. */
const FISH = 228;
/**
 * The armature takes six value labels. A longer group shows its first six, while the sum still
 * counts all of them.
 */
const MOST_VALUES = 6;
const AGAIN = -1;
/**
 * The awakenings have three animations, so a fourth and later ones repeat the third; die2_idle4 is
 * the end of the show.
 */
const LAST_AWAKENING = 3;

/** What the server writes: groups of rates, and at the end how often he awakens. */
interface Result {
  groups: number[][];
  /** Each awakening doubles everything. */
  awakenings: number;
}
/**
 * The last row is taken off as the awakenings whatever it holds, and counts the -1 entries at its
 * front. [[10,20,30],[5,5,5,5],[-1,-1,7]] gives two groups and 2; a last row of nothing but -1
 * counts its whole length. Text that is no list gives no groups and 0.
 */
export const readResult = (text = ''): Result => {
  const lists = readJson<unknown>(text);
  const rows = (Array.isArray(lists) ? lists : []).map((row) => (Array.isArray(row) ? row.map(Number) : []));
  const last = rows.pop() ?? [];
  const end = last.findIndex((entry) => entry !== AGAIN);
  return { groups: rows.filter((row) => row.length), awakenings: end < 0 ? last.length : end };
};

/** The numbers that he carries. */
class Numbers {
  /**
   * The helper that makes these labels is a const further down; that works because the fields are
   * filled only when a boss is built, after the module has run.
   */
  private readonly values = Array.from({ length: MOST_VALUES }, () => number('font4_fnt', '0'));
  readonly total = number('font4_fnt', '0');
  private readonly sum = number('font4_fnt', '0');
  private readonly next = number('font18_fnt', 'x1');
  private readonly reached = number('font18_fnt', 'x1');

  constructor(db: Armature) {
    this.values.forEach((label, i) => {
      db.put(`number${i + 1}`, label);
    });
    db.put('number_ban1', this.total);
    db.put('number_ban2', this.sum);
    db.put('number_mul', this.next);
    db.put('number_mul1', this.reached);
  }
  showGroup(group: readonly number[]): void {
    group.slice(0, MOST_VALUES).forEach((value, i) => {
      this.values[i].text = `+${value}`;
    });
  }
  showSum(sum: number): void {
    this.sum.text = `${sum}`;
  }
  showNext(times: number): void {
    this.next.text = `x${times}`;
  }
  showReached(times: number): void {
    this.reached.text = `x${times}`;
  }
}
const number = (font: string, text: string): BitmapLabel =>
  Object.assign(new BitmapLabel(font, text), { middle: true });

/** He adds up what he is worth, group by group, and doubles it with each awakening. */
export class NeZhaBoss extends SuperBoss {
  private rate = 0;
  private readonly numbers = new Numbers(this.db);

  override playAni(): void {
    // Wherever his last death has taken him.
    this.addChild(this.db);
    this.db.position.set(0, 0);
    this.rate = 0;
    this.numbers.total.text = '0';
    this.numbers.showSum(0);
    this.numbers.showNext(1);
    this.numbers.showReached(1);
    super.playAni();
  }

  /**
   * With groups [10,20,30] and [5,5,5,5] and two awakenings the rate goes to 60, then 80, and ends
   * at 80 x 4 = 320.
   */
  protected override *show(kill: SuperKill): Script {
    const { db, numbers } = this;
    const { groups, awakenings } = readResult(kill.result);
    SoundMgr.playSound('nz_shouji');
    yield new Act(db, this.shaped(this.isLeft ? 'shouji_l' : 'shouji_r')).end;

    const layer = Director.actLayer ?? this;
    const backdrop = this.bring('actef_b2', layer);
    // Each axis is stretched by itself, so that art of 1700 by 720 covers a stage of any
    // proportions.
    backdrop.scale.set(stage.width / 1700, stage.height / 720);
    backdrop.play('actef_b2', 0);
    kill.counts?.(backdrop);
    // Added after the backdrop, so he stands in front of it. This takes him out of the boss's own
    // container, and playAni has to fetch him back.
    layer.addChild(db);
    db.position.set(stage.width / 2, stage.height / 2);
    if (!isMe(kill.userId)) watched(db);
    this.showGround(false);
    SoundMgr.playSound('nz_die');
    yield new Act(db, 'die').end;

    for (const group of groups) {
      kill.pay?.renew();
      numbers.showGroup(group);
      SoundMgr.playSound('nz_die_idle1');
      // The animation goes by the size of the group: up to three values play die_idle1, four
      // die_idle2, five die_idle3, six or more die_idle4.
      const counts = new Act(db, `die_idle${Math.min(4, Math.max(1, group.length - 2))}`);
      yield counts.at('addNum');
      // Kept before the group is added, so that the total rolls on from where it stood.
      const from = this.rate;
      this.rate += group.reduce((sum, value) => sum + value, 0);
      numbers.showSum(this.rate);
      // The next group waits for both, the roll and the animation, whichever takes longer.
      yield all(rolled(numbers.total, from, this.rate, 1500), counts.end);
    }
    let times = 1;
    for (let i = 1; i <= awakenings; i++) {
      kill.pay?.renew();
      const step = Math.min(i, LAST_AWAKENING);
      numbers.showNext(times * 2);
      SoundMgr.playSound(`nz_die2_idle${step}`);
      const wakes = new Act(db, `die2_idle${step}`);
      yield wakes.at('awake');
      this.flash('span1');
      yield wakes.at('addMult');
      times *= 2;
      numbers.showReached(times);
      yield wakes.end;
    }
    SoundMgr.playSound('nz_die2_end');
    const ends = new Act(db, 'die2_idle4');
    yield ends.at('awake');
    this.flash('span2');
    yield ends.at('addEnd');
    // Multiplied once, after the last awakening; until here only the multiplier labels have moved
    // and the rate is the plain sum.
    this.rate *= times;
    numbers.total.text = `${this.rate}`;
    yield ends.at('fly');
    yield this.flyHome(db, kill, 0.6);
  }
  private flash(play: string): void {
    // It drops itself after one loop. Because bring also enters it among the shows, it is cleared
    // away too when the death ends before that loop does.
    const flash = this.bring('boss_nz_awake', Director.getGameLayer());
    SoundMgr.playSound(`nz_${play}`);
    flash.once('loopComplete', () => this.drop(flash));
    flash.play(play, 1);
  }

  protected override handed(): Pick<Handed, 'fvoid' | 'flyNum' | 'rate'> {
    return { fvoid: FISH, flyNum: getFlyPropNum(Math.floor(this.rate)), rate: this.rate };
  }
  /**
   * Called only for a kill with a roomer and a pay, after the award has been announced.
   */
  protected override farewell({ roomer }: SuperKill): void {
    const seatId = roomer?.getRoomPos() ?? 0;
    const over = new AppMsg.UserRoomStateRes({ seatId, roomState: STATE, bossVoId: FISH });
    NetManager.send(over, MsgActionDefine.UserRoomStateRes);
    _Notification_.send(NotifyEnum.HUANYUAN_SKILL);
  }
}
