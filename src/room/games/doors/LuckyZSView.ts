/*
 * Plays a door game whose results are settled by the list handed in before a door is touched.
 * script goes through the picks in turn: it waits for a door, spends a star, and lets open show
 * what the pick holds, with openGreat for the four great doors. Rates of both kinds go through
 * earn, which alone raises rate, the sum that script shows in the frame and returns. A star must
 * be spent before open runs, because a newly won one flies to the place left free.
 */
import { amount, carved } from '../../../core/kit';
import { Act, after, all, got, moved, played, type Script } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { choose, ticksOn } from '../../../core/ui/choose';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, type Honours, swarm } from '../BonusGame';

/** A rate, a star, or four great doors. */
export type Picked = { type: 1; value: number } | { type: 2 } | { type: 3; beis: readonly number[] };

const DOORS = [-307, -102, 102, 307];
const GREAT_DOORS = [-468, -156, 156, 468];
const STARS = [-80, 0, 80];
const LEVEL = { frame: -250, stars: -140, doors: 90, great: 60, guide: 272, seconds: 322 };
const FRAME = 'kuang_idle';
const SECONDS = 5;

/** Behind four doors lie rates, stars, or four great doors at once; which one is opened is all the same. */
export class LuckyZSView extends BonusGame {
  protected override readonly flies = swarm;
  protected override readonly font = 'font21_fnt';
  private total!: BitmapLabel;
  /** White, so that nobody takes it for a rate. */
  private readonly seconds = amount({ middle: true, scale: 1.6 }, 'font3_fnt')({});
  private readonly guide = carved('任选一扇门：开出倍数、星星，或四扇神门的大奖', 34, { middle: true, visible: false })(
    {},
  );
  private temple!: Armature;
  private frame!: Armature;
  private doors: Armature[] = [];
  /**
   * Index and place go together: star i stands at STARS[i]. So stars are taken from the end and
   * added at the end.
   */
  private stars: Armature[] = [];
  private rate = 0;

  protected override *script(): Script<number> {
    // The first entry is skipped. Without a param picks is empty, no door is offered and the game
    // returns 0.
    const [, ...picks] = this.param<[unknown, ...Picked[]]>() ?? [0];
    this.temple = this.place('zs_bg', 0, 0);
    this.doors = DOORS.map((x, i) => Object.assign(this.place('zs_m', x, LEVEL.doors), { label: `door${i}` }));
    this.refill();
    this.frame = this.bring('zskm_kuang', 0, LEVEL.frame);
    this.total = this.number(0, this.frame, 'sz');
    this.board.addChild(this.seconds).y = LEVEL.seconds;
    this.board.addChild(this.guide).y = LEVEL.guide;
    this.sound('jxjx_ui');
    yield new Act(this.frame, 'kuang_span', FRAME).end;

    for (const [i, pick] of picks.entries()) {
      this.guide.visible = true;
      const options = new Map(this.doors.map((door, i) => [door, i]));
      // at decides only which door moves; the prize is picks[i] whichever it is. When no choice
      // comes back, door 0 opens.
      const at = (yield* got(choose(options, SECONDS, ticksOn(this.seconds)))) ?? 0;
      this.seconds.text = '';
      this.guide.visible = false;
      this.stars.pop()?.destroy();
      this.sound('zs_sMen');
      yield* this.open(this.doors[at], pick);
      // After the last pick the doors neither return nor turn, as they are about to fade.
      if (i === picks.length - 1) break;
      this.showDoors(true);
      this.sound('psdx_absorb');
      yield all(...this.doors.map((door) => new Act(door, 'zhuan').end));
    }
    yield after(1000);
    for (const gone of [...this.doors, ...this.stars, this.seconds, this.temple]) {
      tween<Container>(gone).to({ alpha: 0 }, 300);
    }
    this.total.text = `${this.rate}倍`;
    this.fit(this.total, this.frame, 'sz');
    const counted = new Act(this.frame, 'end_2', 'end_3');
    tween<Container>(this.frame).to({ y: 0, ...sized(1.3) }, 360, ease.backOut);
    yield after(360);
    this.announce();
    this.shake(1.5);
    yield counted.end;
    yield after(500);
    yield this.flyHome(this.frame, 0.8);
    return this.rate;
  }
  /** Its frame has celebrated already. */
  override honours(rate: number): Honours {
    return { flyNum: this.flies(rate, this.paid) };
  }
  private place(name: string, x: number, y: number): Armature {
    const db = this.bring(name, x, y);
    db.play('idle', 0);
    return db;
  }
  private refill(): void {
    // The place is read before the push, so with one star left the next two go to 0 and 80.
    while (this.stars.length < STARS.length) this.stars.push(this.place('zs_d', STARS[this.stars.length], LEVEL.stars));
  }
  private *open(door: Armature, pick: Picked): Script {
    if (pick.type === 1) {
      const opens = new Act(door, 'start_01');
      yield opens.at('s1');
      yield all(played(this.earn([[door, pick.value]])), opens.end);
    } else if (pick.type === 2) {
      const opens = new Act(door, 'start_03');
      yield opens.at('d');
      const star = this.place('zs_d', 0, 0);
      star.position.copyFrom(door);
      yield new Act(star, 'start', 'fly').end;
      // The length is the first free place. With three stars one was just spent, so free is 2 and
      // the new one lands at x 80; with none left it lands at -80 and refill adds the other two.
      const free = this.stars.length;
      yield moved(tween<Container>(star).to({ x: STARS[free], y: LEVEL.stars }, 800, ease.backIn));
      this.sound('s_suc');
      star.play('idle', 0);
      this.stars.push(star);
      this.refill();
      yield opens.end;
    } else yield* this.openGreat(door, pick.beis);
  }
  private *openGreat(door: Armature, rates: readonly number[]): Script {
    const opens = new Act(door, 'start_02');
    yield opens.at('m1');
    const falls = new Act(this.temple, 'span', 'idle');
    // The frame makes room for the great doors, and goes back to its height and size once their
    // rates are counted.
    tween<Container>(this.frame).to({ y: LEVEL.frame - 30, ...sized(0.8) }, 300);
    this.sound('zs_menGuang');
    yield opens.end;
    this.showDoors(false);
    const great: Armature[] = [];
    for (const [i, x] of GREAT_DOORS.entries()) {
      yield falls.at(`z${i + 1}`);
      const one = this.place('zs_rw', x, LEVEL.great);
      new Act(one, 'span', 'idle');
      this.sound('zs_menZa');
      great.push(one);
      // Added again after each great door, so that the frame stays in front of them.
      this.board.addChild(this.frame);
    }
    yield falls.end;
    this.sound('zs_menGuang');
    const acts = great.map((one) => new Act(one, 'start'));
    // All four play the same opening, so the mark of the first one serves for all.
    yield acts[0].at('s1');
    // Rates belong to the doors from left to right; rates needs one for each of the four, or the
    // sum becomes NaN.
    yield* this.earn(great.map((one, i) => [one, rates[i]]));
    yield all(...acts.map((act) => act.end));
    for (const one of great) one.destroy();
    tween<Container>(this.frame).to({ y: LEVEL.frame, ...sized(1) }, 300);
  }
  private showDoors(visible: boolean): void {
    for (const one of [...this.doors, ...this.stars, this.seconds]) one.visible = visible;
  }
  /** Rates come out of the doors and fly into the frame. */
  private *earn(won: readonly (readonly [from: Container, rate: number])[]): Script {
    const { frame, total, board } = this;
    const numbers = won.map(([{ x, y }, rate]) => {
      const number = board.addChild(this.number(rate));
      return Object.assign(number, { x, y: y + 20, scale: 0 });
    });
    yield all(...numbers.map((one) => moved(tween<Container>(one).to(sized(1.7), 160).to(sized(1.4), 120).wait(1000))));
    yield all(
      ...numbers.map((one) =>
        moved(tween<Container>(one).to({ x: frame.x, y: frame.y, ...sized(0.5) }, 600, ease.backIn)),
      ),
    );
    for (const one of numbers) one.destroy();
    // The sum changes only after the numbers have landed, and the label rolls from the old one:
    // with 12 before and 5, 10, 20 and 3 won, it runs from 12 to 50.
    const before = this.rate;
    this.rate += won.reduce((sum, [, rate]) => sum + rate, 0);
    this.sound('zs_fei');
    new Act(frame, 'end_1', FRAME);
    yield* this.during('zq_boss_num', rolled(total, before, this.rate, 1000));
  }
}
