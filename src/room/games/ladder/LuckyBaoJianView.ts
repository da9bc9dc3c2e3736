import { SWORD_LADDERS } from '../../../config/ladders';
import { Act, after, moved, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { rolled, rolledCoins } from '../../../core/text/rolled';
import { written } from '../../../core/text/written';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';

/** Clear of the guns below. */
const PLACE = { x: 16, y: -38, scale: 0.84 };
/** Under the steps, where they leave room; at the end it comes to the middle. */
const COUNTER = { x: 256, y: 164, scale: 0.62 };
const FRONT = { x: -18, y: 30, ...sized(0.82) };
const HOME = 0.7;
/** The "+" of a step appears over it. */
const gainAt = (step: number) => ({ x: (step - 2.5) * 102 + 96, y: 104 - (step - 2.5) * 68 - 90 });
/** How long the sky's number counts: slowly at first, then it runs. */
const [SLOW, RUN] = [3230, 2000];

/** From the third step on the stage burns, fiercer from the fifth. */
const FLAMES: Readonly<Record<number, string>> = { 3: 'murvartloop_h1', 5: 'murvartloop_h2' };
const HEARTH = { width: 1150, height: 640 };

/** A sword climbs six steps, each worth more; where it still has strength after the last one, the sky opens. */
export class LuckyBaoJianView extends BonusGame {
  protected override readonly flies = byCoins;
  private readonly ladder = this.board.addChild(Object.assign(new Group(), PLACE));
  private counter!: Armature;
  private total!: BitmapLabel;
  private reached = 0;
  private fire?: Armature;

  protected override *script(): Script<number> {
    const [value = 0, ladder = 0] = this.param<number[]>() ?? [];
    const steps = SWORD_LADDERS[ladder] ?? SWORD_LADDERS[0];
    this.ground('ground_baojian');
    const sword = this.bring('luckydb_bjui', 0, 0, this.ladder);
    for (const [i, step] of steps.entries()) this.number(step, sword, `step${i + 1}`);
    this.counter = Object.assign(this.bring('luckydb_bjjc', 0, 0, this.ladder), COUNTER);
    this.total = this.number(0, this.counter);
    this.counter.play(this.graded(1)[0], 1);

    yield* this.climb(sword, steps, value);
    this.fire?.destroy();
    const top = steps.at(-1) ?? 0;
    const isBeyond = value > top;
    if (isBeyond) {
      sword.visible = this.counter.visible = false;
      const rest = yield* this.openSky(value - top);
      Object.assign(this.counter, FRONT, { visible: true });
      yield* this.add([rest], this.total, top, value);
    } else {
      tween<Container>(sword).to({ alpha: 0 }, 300);
      yield moved(tween<Container>(this.counter).to(FRONT, 300, ease.backOut));
    }
    this.announce();
    yield this.leap(this.total);
    _Notification_.send(NotifyEnum.SHARK_SCREEN, false);
    this.unveil();
    yield* this.bringHome(isBeyond ? value : this.reached);
    return this.reached;
  }

  private *climb(sword: Armature, steps: readonly number[], value: number): Script {
    for (const [i, step] of steps.entries()) {
      const leap = i === 0 ? 'rc' : i === steps.length - 1 ? 'strike_top' : `strike${i + 1}`;
      if (step > value) {
        this.sound('ttjj_xuliSB');
        yield new Act(sword, `murvartqxj_wbc${Math.max(1, i)}`).end;
        return;
      }
      yield new Act(sword, leap, `idle${i + 1}`).at('hit');
      const part = Math.ceil((i + 1) / 2);
      this.sound(`dbj_ba${part}`);
      if (FLAMES[i + 1]) this.kindle(FLAMES[i + 1]);
      yield* this.gain(i, step);
    }
    // Right at the top it has nothing to fail at.
    if (value === steps.at(-1)) yield new Act(sword, `murvartqxj_wbc${steps.length}`).end;
  }
  /** Behind what counts. */
  private kindle(flames: string): void {
    if (!this.fire) {
      this.fire = this.cover('luckydb_bjqfk', HEARTH);
      // Who fishes on sees his prey through them.
      Object.assign(this.fire, { blendMode: 'add', alpha: 0.5, tint: 0xff9a00 });
      this.addChildAt(this.fire, this.getChildIndex(this.board));
    }
    this.fire.play(flames, 0);
  }
  private *gain(i: number, step: number): Script {
    const gain = this.ladder.addChild(this.number(`+${step - this.reached}`));
    Object.assign(gain, { ...gainAt(i), scale: 0 });
    const { x, y } = this.counter;
    yield moved(
      tween<Container>(gain)
        .to(sized(1.4), 200, ease.backOut)
        .wait(300)
        .to({ x, y, ...sized(0.5) }, 350, ease.backIn),
    );
    gain.destroy();
    this.sound(`dbj_numjup${Math.ceil((i + 1) / 2)}`);
    // The pond trembles from now on, until the counter leaves.
    _Notification_.send(NotifyEnum.SHARK_SCREEN, true);
    tween<Container>(this.counter)
      .to(sized(COUNTER.scale * 1.2), 120, ease.quadOut)
      .to(sized(COUNTER.scale), 200);
    yield rolled(this.total, this.reached, step, 500, { minStep: 10 });
    this.reached = step;
  }
  /** Answers what it has counted. */
  private *openSky(rest: number): Script<BitmapLabel> {
    this.sound('dbj_allV2');
    const sky = this.bring('luckydb_bjjx');
    const opens = new Act(sky, 'zqby_jx');
    const number = this.number(rest, sky, 'zqby_jx_num0');
    number.text = '0';
    yield opens.at('count');
    // It rains swords as long as the number counts.
    sky.timeScale = 0.7;
    yield rolled(number, 0, Math.ceil(rest / 4), SLOW, { minStep: 10 });
    yield rolled(number, Math.ceil(rest / 4), rest, RUN, { minStep: 10 });
    sky.timeScale = 1;
    yield opens.end;
    const from = this.middleOf(number);
    this.board.addChild(number).position.copyFrom(from);
    sky.destroy();
    return number;
  }
  /** The counter flies to its seat, and turns into coins there. */
  private *bringHome(rate: number): Script {
    const { counter, total } = this;
    yield moved(tween<Container>(counter).to({ ...this.home(this.ladder), ...sized(HOME) }, 1200, ease.cubicInOut));
    const { coins } = this;
    if (!coins) return;
    this.fit(total, counter, 'number', written(coins));
    yield* this.during('zq_boss_szgd_long', rolledCoins(total, rate, coins, 2000));
    this.sound('zq_boss_szzt');
    yield after(1680);
    yield moved(tween<Container>(counter).to({ ...sized(0.8 * HOME), alpha: 0 }, 500, ease.backOut));
  }
}
