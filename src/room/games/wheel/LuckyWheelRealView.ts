/*
 * Plays the wheel game from the stops it is given and returns what they are worth. The worth is
 * worked out before anything turns, so the motion merely leads up to it. Both rings spin at once
 * to their first cells; then the inner light runs on to its further cells and the score is laid
 * down, and the outer ring follows with the rate. Last, both numbers rush together and the finale
 * gets the total.
 */
import { FunctionKillType } from '../../../config/enums/pond';
import { Log } from '../../../core/Log';
import { MCFactory } from '../../../core/motion/MCFactory';
import { after, all, moved, played, type Script } from '../../../core/motion/script';
import { Clip } from '../../../engine/clip';
import { type Container, Group, Picture } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { type Stops, type Worth, worthOf } from './ring';
import { WheelRing } from './WheelRing';

const GOLDEN = { inner: 'luckyW_in1_png', rim: 'luckyW_rim1_png', ground: 'ground_luckyRoll', ends: 'luckyW_get' };
const THUNDER = { inner: 'luckyW_in2_png', rim: 'luckyW_rim2_png', ground: 'ground_luckyBox', ends: 'luckyW_get2' };
/**
 * The inner ring stands after 6000 ms and its cell glows for 800 more, while the outer one waits
 * 500 and turns for 8000, so it stands last.
 */
const INNER = { light: 'luckyW_s_png', out: 83.5, way: -1, ms: 6000, select: 'ltje_lucky_selectin' } as const;
const OUTER = {
  art: 'luckyW_out_png',
  light: 'luckyW_b_png',
  out: 168,
  way: 1,
  ms: 8000,
  select: 'ltje_lucky_selectout',
} as const;
/** The wheel, and the line below it on which score and rate come to rest. */
const [WHEEL, LINE] = [-58, 282];
/**
 * The scale at which the numbers rest, and the space left between them.
 */
const [SIZE, GAP] = [1.7, 60];
/** A ring of which every cell has been chosen, or both. */
const [INSIDE, OUTSIDE, BOTH] = [
  { words: 'neimanguan', sound: 'ltje_lucky_full', log: '内满贯了~' },
  { words: 'waimanguan', sound: 'ltje_lucky_full', log: '外满贯了~' },
  { words: 'damanguan', sound: 'ltje_lucky_bigfull', log: '大满贯了~' },
];

interface Placed {
  label: BitmapLabel;
  x: number;
}

/** Two rings of numbers spin against each other; what they stop on is multiplied. */
export class LuckyWheelRealView extends BonusGame {
  /**
   * Rings, rim and sparks share this group, so they grow and shrink as one. The numbers lie on the
   * board itself and so outlast it.
   */
  private readonly wheel = this.board.addChild(Object.assign(new Group(), { y: WHEEL }));

  protected override *script(): Script<number> {
    const stops = this.param<Stops>();
    // The first stop of a ring is spun to, the others are run on to. Without stops both rings
    // still turn to cell 1, but the worth is 0.
    const [[score = 1, ...scores] = [], [rate = 1, ...rates] = []] = stops ?? [];
    const worth = worthOf(this.gid, stops);
    const { inner: art, rim, ground, ends } = this.gid === FunctionKillType.LUCKY_WHEEL_1 ? GOLDEN : THUNDER;
    const { wheel } = this;
    this.ground(ground);
    this.expect('luckyW_over', ends);
    const outer = wheel.addChild(new WheelRing(OUTER));
    const inner = wheel.addChild(new WheelRing({ ...INNER, art }));
    wheel.addChild(Object.assign(new Picture(rim), { middle: true }));
    this.sound('ltje_lucky_rollbgm');
    wheel.scale.set(0);
    yield moved(tween<Container>(wheel).to(sized(1), 300, ease.backOut));

    yield all(played(inner.spin(score)), played(this.whirl(outer, rate)));

    // Both labels are made together, since the place of each depends on the width of the other.
    const numbers = this.numbersOf(worth);
    // One run must end before the next begins, as the light sets out from the cell where it last
    // came to rest.
    for (const cell of scores) yield* inner.runOn(cell);
    if (inner.isFull) yield* this.proclaim(INSIDE);
    yield* this.lay(numbers[0]);
    for (const cell of rates) yield* outer.runOn(cell);
    // A full inner ring has had its own shout by now, so a full outer one here means both.
    if (outer.isFull) yield* this.proclaim(inner.isFull ? BOTH : OUTSIDE);
    yield* this.lay(numbers[1]);
    yield* this.multiply(numbers);
    yield* this.finale(worth.total, 'luckyW_get', ends, 'ltje_lucky_end');
    return worth.total;
  }

  /** Sparks run round the hub until the outer ring stands, which is the last to do so. */
  private *whirl(outer: WheelRing, rate: number): Script {
    const sparks = this.wheel.addChild(new Clip('lucky_circle'));
    MCFactory.instance.setCenter(sparks, true);
    sparks.scale.set(2);
    sparks.blendMode = 'add';
    sparks.play();
    // This turns without choosing, unlike spin, so that the sparks are gone before the cell lights
    // up.
    yield* this.during('ltje_lucky_star', played(outer.turnTo(rate, 500)));
    sparks.destroy();
    yield moved(outer.choose());
  }
  private *proclaim({ words, sound, log }: typeof BOTH): Script {
    yield this.arrived;
    Log.info(log);
    this.sound(sound);
    yield* this.shout('luckyW_over', `${words}_span`, `${words}_loop`, this.wheel);
  }

  // ── The result ─────────────────────────────────────────────────────────────

  /** Score and rate, each with its place on the line below the wheel. */
  private numbersOf({ score, rate }: Worth): Placed[] {
    const labels = [`${score}`, `x${rate.toFixed(1)}`].map((text) => this.number(text));
    const widths = labels.map(({ width }) => width * SIZE);
    const left = -(widths[0] + GAP + widths[1]) / 2;
    // Each x is the middle of a label. With widths of 100 and 140, left is -150, so the score
    // rests at -100 and the rate at 80, with 60 free between them.
    return labels.map((label, i) => ({ label, x: i ? -left - widths[1] / 2 : left + widths[0] / 2 }));
  }
  /** A number springs up from the hub, and drops onto its place. */
  private *lay({ label, x }: Placed): Script {
    this.sound('ltje_lucky_numfly');
    this.board.addChild(label);
    label.position.set(0, WHEEL);
    label.scale.set(0);
    yield moved(
      tween<Container>(label)
        .to(sized(1.6 * SIZE), 800, ease.circInOut)
        .to({ x, y: LINE, ...sized(SIZE) }, 300, ease.circOut),
    );
    this.sound('ltje_lucky_numdown');
    this.burst({ x, y: LINE }, 2);
    this.shake();
    yield after(800);
  }
  /** The wheel goes, and they rush into each other. */
  private *multiply(numbers: readonly Placed[]): Script {
    // The wheel moves down to the middle of the board as it shrinks, so that it and both numbers
    // meet where the burst follows.
    yield all(
      moved(tween<Container>(this.wheel).to({ y: 0, ...sized(0) }, 350, ease.backIn)),
      ...numbers.map(({ label }) => moved(tween<Container>(label).to({ x: 0, y: 0, ...sized(0.6) }, 350, ease.backIn))),
    );
    for (const { label } of numbers) label.destroy();
    this.burst({ x: 0, y: 0 }, 4);
    this.shake(2);
  }
}
