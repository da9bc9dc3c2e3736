/*
 * Plays a bonus round that shows four digits of a rate while one digit is still kept back.
 * hiddenIn picks that digit; the script then shows the four singly, raises a tablet with them and
 * sends a light over it. A four-digit rate goes through find, where a dancer leaps in as the true
 * digit; a longer one goes through awake, where two dancers fight for the place in front. Then the
 * rate is counted up and paid. raise has to run before the search, because it fills the tablet,
 * digits and dancers that the later steps share.
 */
import { amount } from '../../../core/kit';
import { Log } from '../../../core/Log';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled, rolledCoins } from '../../../core/text/rolled';
import { written } from '../../../core/text/written';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, fromStage, Picture, toStage } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { ARRIVES } from '../../shows/flights/flyHome';
import { BonusGame, byCoins } from '../BonusGame';
import { type Hidden, hiddenIn } from './digits';

/**
 * Brought twice: tell turns single digits on one instance and destroys it, then raise fills a
 * second one with the four.
 */
const TABLET = 'luckydb_wztdh';
/** Where the tablet's row and its single digit lie on the board. */
const [ROW, MEDAL] = [106, 76];
/**
 * Slot numbers on the tablet begin at one, while digits and markers are indexed from zero. Slot 0
 * is left for the fifth digit, which stamp puts in.
 */
const PLACES = [1, 2, 3, 4];
/** The marker walks round so often before it looks for its digit, and slows down over the last steps. */
const ROUNDS = 16;
/**
 * Milliseconds before a step of the light, as long as it hasn't begun to slow down.
 */
const STEP = 80;
const SLOWS = { steps: 5, by: 18 };
const LAST = 180;
/** They stand on the tablet: the nine on the left, the five on the right. */
const NINE = { slot: 'murvartdj1', pillar: 'murvartjiud2', side: 'r', voice: 'wzt_JXjiu' };
/**
 * side completes the names of the tablet's fight animations and doesn't say where the dancer
 * stands; voice sounds when fight gives this one the lead.
 */
const FIVE = { slot: 'murvartdw1', pillar: 'murvartwud2', side: 'l', voice: 'wzt_JXwu' };
/**
 * The two are told apart by identity, as keys of the dancers map and in otherOf, so a copy of NINE
 * would be taken for FIVE.
 */
type Dancer = typeof NINE;
const DANCERS = [NINE, FIVE];
const otherOf = (dancer: Dancer): Dancer => (dancer === NINE ? FIVE : NINE);
/** How the rate is counted: every digit fills before the next appears. */
const COUNTS: readonly (readonly [goal: number, ms: number])[] = [
  [9, 330],
  [99, 340],
  [999, 840],
];
/**
 * For rates above 9999. These stages have 1330 ms, and roll adds 1200 for the last one up to the
 * rate, 2530 together; a four-digit rate gets 1510 and 660, so 2170.
 */
const LONG_COUNTS: typeof COUNTS = [
  [9, 330],
  [99, 340],
  [999, 330],
  [9999, 330],
];
/** From so many coins on, the sum doesn't begin with nothing. */
const MANY = 20_000;

/** An empress shows four digits. A nine and a five dance for a place among them, or fight for one before them. */
export class LuckyWZTView extends BonusGame {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = 'wzt数据处理错误';
  private hall!: Armature;
  private tablet!: Armature;
  /**
   * Left to right from index 0, so that a Hidden's at points straight into it.
   */
  private readonly digits: BitmapLabel[] = [];
  private readonly markers = PLACES.map(() =>
    Object.assign(new Picture('murvartwzt_numi_png'), { middle: true, alpha: 0 }),
  );
  /**
   * Holds the armature that dance moves at present: invite replaces an entry, and find removes the
   * winner once it has become a digit.
   */
  private readonly dancers = new Map<Dancer, Armature>();

  /**
   * Gives back the rate, or undefined when hiddenIn can't use it. Without parameters the rate is
   * 0, which has too few digits, so nothing is brought and nothing is paid.
   */
  protected override *script(): Script<number | undefined> {
    const { getRate: rate = 0, shotBet = 0 } = this.param<{ getRate?: number; shotBet?: number }>() ?? {};
    const hidden = hiddenIn(rate);
    if (!hidden) {
      Log.error(this.unreadable, rate);
      return undefined;
    }
    const hall = this.bring('luckydb_wztbjqfk');
    hall.play('murvarteff_loop', 0);
    // Her hall has no walls: beyond it everybody fishes on.
    const walls = hall.slot('hall');
    if (walls) walls.visible = false;
    this.hall = hall;
    SoundMgr.playBGM('wzt_BG1');
    this.sound('wzt_ST');
    // The id is kept because the wind blows on through the whole reveal and is stopped by it after
    // the count.
    const wind = this.sound('wzt_ambF', 999);
    yield after(500);
    yield* this.enter();
    yield* this.tell(hidden.digits);
    yield* this.raise(hidden.digits);
    if (hidden.isFifth) yield* this.awake(hidden);
    else yield* this.find(hidden, rate);
    yield* this.count(rate);
    SoundMgr.stopEffectSoundById(wind);
    yield* this.pay(rate * shotBet, hidden.isFifth);
    return rate;
  }

  // ── The empress ────────────────────────────────────────────────────────────

  private *enter(): Script {
    const empress = this.bring('luckydb_wzttx');
    yield new Act(empress, 'murvartanimation').end;
    empress.destroy();
  }
  private digit(shown: number): BitmapLabel {
    return Object.assign(amount({ middle: true }, 'wzt_num_fnt')({}), { text: `${shown}` });
  }
  /** One digit after the other, from the last to the first. */
  private *tell(digits: readonly number[]): Script {
    const medal = this.bring(TABLET);
    // toReversed makes a copy, so raise still gets the digits in their reading order.
    for (const shown of digits.toReversed()) {
      this.sound('wzt_numTO');
      medal.put('murvartsz1', this.digit(shown));
      // The shake and burst fall 240 ms into this turn; turns.end then waits for what is left of
      // it.
      const turns = new Act(medal, 'murvartpt_cj1');
      yield after(240);
      this.shake(0.6, 0.2);
      this.burst({ x: 0, y: MEDAL }, 1.4);
      yield turns.end;
      yield after(600);
    }
    yield moved(tween<Container>(medal).to({ alpha: 0 }, 400));
    medal.destroy();
  }
  /**
   * Sets up what search, find and awake work on. The dancers and unlit markers are hung in before
   * the tablet rises, so they come up with it.
   */
  private *raise(digits: readonly number[]): Script {
    const tablet = this.bring(TABLET);
    this.tablet = tablet;
    for (const [i, place] of PLACES.entries()) {
      this.digits[i] = this.digit(digits[i]);
      tablet.put(`murvartsz${place}`, this.digits[i]);
      tablet.put(`murvartdi${place}`, this.markers[i]);
    }
    for (const dancer of DANCERS) tablet.put(dancer.slot, this.invite(dancer, 'murvartxjw1'));
    const rises = new Act(tablet, 'murvartpt_wzt_cx', 'murvartpt_wzt_loop');
    yield after(500);
    this.sound('wzt_numS');
    yield rises.end;
    yield after(200);
    this.sound('wzt_drum');
  }
  /**
   * One armature holds both figures, and the other's slot is hidden. fight calls this again for
   * the pillars, and from then on dance moves the new armature instead of the one invited first.
   */
  private invite(dancer: Dancer, moves: string): Armature {
    const db = this.bring('luckydb_wztuijw');
    const other = db.slot(dancer === NINE ? 'five' : 'nine');
    if (other) other.visible = false;
    db.play(moves, 0);
    this.dancers.set(dancer, db);
    return db;
  }
  /**
   * Does nothing for a dancer who is no longer in the map. The callers here don't wait for the
   * move, so it runs beside the steps that follow.
   */
  private dance(dancer: Dancer, moves: string, loop?: string): Act | undefined {
    const db = this.dancers.get(dancer);
    return db && new Act(db, moves, loop);
  }

  // ── The hidden digit ───────────────────────────────────────────────────────

  /** A light walks over the digits, slower and slower, until it has found the one. */
  private *search(at: number): Script {
    // ROUNDS counts steps: 16 are four walks over four places. It has to stay a multiple of four
    // for the light to end on the right digit: with at 2 the last step is 18, and 18 % 4 is 2.
    const last = ROUNDS + at;
    for (let step = 0; step <= last; step++) {
      // With at 0 the last step is 16: step 11 still waits 80 ms, steps 12 to 15 wait 98, 116, 134
      // and 152, and step 16 waits LAST.
      const slow = Math.max(0, step - last + SLOWS.steps) * SLOWS.by;
      yield after(step === last ? LAST : STEP + slow);
      this.sound('wzt_numR');
      const marker = this.markers[step % PLACES.length];
      marker.alpha = 1;
      // The last marker isn't faded and stays lit on the found digit. A fade takes 200 ms and the
      // light is back after four steps, at least 320 ms, so a marker is dark again before its next
      // turn.
      if (step < last) tween<Container>(marker).to({ alpha: 0 }, 200, ease.quadIn);
    }
    for (const part of [this.markers[at], this.digits[at]]) tween<Container>(part).to(sized(1.16), 400, ease.cubicOut);
  }
  /**
   * For a four-digit rate. The dancer of the hidden digit leaves the tablet, leaps onto the marked
   * place and turns into the digit that belongs there.
   */
  private *find({ at, isNine }: Hidden, rate: number): Script {
    const { tablet, board } = this;
    const [winner, loser] = isNine ? [NINE, FIVE] : [FIVE, NINE];
    this.sound('wzt_ HD');
    this.dance(winner, 'murvartxjw2_2', 'murvartxjw1');
    this.dance(loser, 'murvartxjw2_1', 'murvartxjw1');
    // The search itself takes 1640 to 1880 ms, depending on at, so the longer wait sets the pace
    // here.
    yield all(played(this.search(at)), after(3830));
    const found = this.dancers.get(winner);
    if (!found) return;
    // The dancer hangs inside the tablet, so its origin is taken through stage coordinates into
    // those of the board.
    const place = (part: Container) => fromStage(board, toStage(part, { x: 0, y: 0 }));
    // Has to be read while the dancer still hangs in its slot; afterwards its old place can't be
    // found from it.
    const from = place(found);
    this.sound('wzt_numC');
    this.burst(from, 1.6);
    yield after(630);

    this.dance(loser, 'murvartxjw3');
    tablet.slot(winner.slot)?.empty();
    // The dancer changes its parent but gets the place it had, so the leap begins where it was
    // standing.
    board.addChild(found).position.copyFrom(from);
    this.dance(winner, 'murvartxjw4', 'murvartxjw1');
    const digit = this.digits[at];
    const goal = this.middleOf(digit);
    // Sideways it moves for 530 ms, as long as the rise of 240 and the fall of 290 together. The
    // two tweens make one arc and end at the same time.
    tween<Container>(found).to({ x: goal.x }, 530, ease.quadIn);
    yield moved(
      tween<Container>(found)
        .to({ y: from.y - 90, ...sized(1.3) }, 240, ease.quadOut)
        .to({ y: goal.y, ...sized(0.8) }, 290, ease.quadIn),
    );
    digit.visible = false;
    this.shake();
    this.burst(goal, 2);
    yield after(700);
    found.destroy();
    // Taken out so that a later dance doesn't reach a destroyed armature.
    this.dancers.delete(winner);
    digit.text = `${rate}`[at];
    digit.visible = true;
    this.sound('wzt_numTO');
    this.burst(goal, 2.6);
    yield moved(tween<Container>(digit).to(sized(1.7), 90, ease.quadOut).to(sized(1), 220, ease.backOut).wait(700));

    yield new Act(tablet, 'murvartpt_wzt_xx').end;
    tablet.destroy();
  }

  // ── The fifth digit ────────────────────────────────────────────────────────

  private *awake({ at, isNine }: Hidden): Script {
    this.sound('wzt_ HD');
    this.dance(NINE, 'murvartxjw2_1', 'murvartxjw1');
    this.dance(FIVE, 'murvartxjw2_2', 'murvartxjw1');
    yield all(played(this.search(at)), after(2900));
    for (const part of [this.markers[at], this.digits[at]]) tween<Container>(part).to(sized(1), 200);
    tween<Container>(this.markers[at]).to({ alpha: 0 }, 200);
    yield* this.crack();
    yield* this.fight(isNine ? NINE : FIVE);
    yield* this.stamp(isNine ? NINE : FIVE);
  }
  /**
   * The waits add up to 1500 ms and place music, voice and shakes along the running crack
   * animation; only then is its end awaited.
   */
  private *crack(): Script {
    const { tablet, hall } = this;
    const cracks = new Act(tablet, 'murvartbj_cj1');
    yield after(500);
    this.shake(0.7);
    yield after(300);
    SoundMgr.playBGM('wzt_BG2');
    this.sound('wzt_JXbao');
    yield after(500);
    new Act(hall, 'murvartlooplv2', 'murvartlooplv3');
    yield after(200);
    this.shake(3);
    yield cracks.end;
  }
  /** Now the one grows, now the other: nobody knows who will stand at the end. */
  private *fight(winner: Dancer): Script {
    const { tablet } = this;
    for (const dancer of DANCERS) {
      // New armatures for the pillars. dance has to come after invite, or it would move the
      // earlier ones.
      tablet.put(dancer.pillar, this.invite(dancer, 'murvartd_loop'));
      this.dance(dancer, 'murvartd_cx', 'murvartd_loop');
    }
    yield new Act(tablet, 'murvartbj_cj2').end;
    // The first lead is drawn without regard to the winner.
    let ahead = MathUtils.random(0, 1) ? NINE : FIVE;
    this.sound(ahead.voice);
    yield new Act(tablet, `murvartbj_cj3_${ahead.side}1`).end;
    // Runs for the drawn number of turns, and once more if the loser leads then. With two turns
    // and a nine to win, a start by the nine gives five, nine; a start by the five gives nine,
    // five, nine.
    for (let turns = MathUtils.random(2, 4); turns > 0 || ahead !== winner; turns--) {
      ahead = otherOf(ahead);
      this.sound(ahead.voice);
      yield new Act(tablet, `murvartbj_cj3_${ahead.side}2`).end;
    }
    tablet.play(`murvartbj_cj3_${winner.side}3`, 0);
    yield after(1000);
  }
  /**
   * The loser shrinks away and the winner's digit goes into slot 0, before the other four: 9 in
   * front of 1234 makes 91234.
   */
  private *stamp(winner: Dancer): Script {
    const { tablet } = this;
    const loser = this.dancers.get(otherOf(winner));
    if (loser) tween<Container>(loser).to(sized(0), 300, ease.backIn);
    this.sound('wzt_JXjiuF');
    this.dance(winner, 'murvartd_js');
    yield after(480);
    tablet.put('murvartsz0', this.digit(winner === NINE ? 9 : 5));
    const stamps = new Act(tablet, 'murvartbj_cj4');
    yield after(1600);
    this.sound('wzt_numTO');
    this.shake(3);
    yield stamps.end;
    yield moved(tween<Container>(tablet).to({ alpha: 0, ...sized(1.2) }, 300));
    tablet.destroy();
  }

  // ── What it brings ─────────────────────────────────────────────────────────

  private *count(rate: number): Script {
    const number = this.board.addChild(this.digit(0));
    number.position.set(0, ROW - 60);
    number.scale.set(0.9);
    // The same border as in hiddenIn, where more than four digits mean a fifth one to fight for.
    const isLong = rate > 9999;
    yield* this.during('zq_boss_num', played(this.roll(number, rate, isLong)));
    this.sound('zq_boss_num_punch');
    this.shake(isLong ? 3 : 1.5);
    this.burst(number, isLong ? 5 : 3.4);
    yield this.leap(number);
    yield after(400);
    // Not waited for, so pay already begins while the number shrinks; the number removes itself at
    // the end.
    tween<Container>(number)
      .to({ alpha: 0, ...sized(0.4) }, 200, ease.quadIn)
      .call(() => number.destroy());
  }
  /**
   * Each stage starts from the goal of the one before. For 1592 it runs 1 to 9, 9 to 99, 99 to 999
   * and 999 to 1592.
   */
  private *roll(number: BitmapLabel, rate: number, isLong: boolean): Script {
    let from = 1;
    for (const [goal, ms] of [...(isLong ? LONG_COUNTS : COUNTS), [rate, isLong ? 1200 : 660] as const]) {
      yield rolled(number, from, goal, ms, { minStep: 20 });
      from = goal;
    }
  }
  /** The empress leaves while the sum still counts. */
  private *pay(coins: number, isGreat: boolean): Script {
    const { hall } = this;
    // Runs beside the payout, and the hall is destroyed when its exit is over.
    new Act(hall, 'murvarteff_loop1xx').end(() => hall.destroy());
    const style = isGreat ? 'murvart2d' : 'murvart1x';
    const plate = this.bring('lulckydb_wztjc');
    const number = this.number('', plate, 'murvartnum');
    // The label is still empty, so fit is given the text of the final sum before the count begins.
    this.fit(number, plate, 'murvartnum', written(coins));
    this.sound('wzt_endnumP');
    if (isGreat) this.sound('wzt_JXwwdz');
    new Act(plate, `${style}bj_cx`, `${style}bj_loop`);
    // 15,920 coins are counted from 0, but 52,345 from 10,000.
    yield* this.during('zq_boss_szgd_long', rolledCoins(number, coins > MANY ? MANY / 2 : 0, coins, 2580));
    this.sound('zq_boss_szzt');
    this.burst({ x: 0, y: 0 }, 3.4);
    yield this.leap(number);
    yield after(400);
    yield all(this.flyHome(plate, 0.4), played(this.close(isGreat)));
  }
  /** She is heard again once the plate has reached its seat; the end of the game doesn't cut her short. */
  private *close(isGreat: boolean): Script {
    yield after(ARRIVES + 700);
    SoundMgr.playCatch(isGreat ? 'wzt_JXend' : 'wzt_end', this.isOwn);
  }
}
