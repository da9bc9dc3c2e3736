/*
 * Plays through a list of codes from the server: low ones lie in shells that the player picks,
 * those from a set limit on send a light to a super prize. Each find or prize adds to one running
 * rate, which the script returns in the end, and may bring more picks. The player chooses the
 * shell, but the list decides what is in it. The scene has to appear first, as it builds the
 * shells and flags that the later steps look up.
 */
import { FINDS, PRIZES, SUPER } from '../../../config/reef';
import { ALL, amount, carved, gold, words } from '../../../core/kit';
import { after, all, got, moved, played, type Script } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { choose, ticksOn } from '../../../core/ui/choose';
import { MathUtils } from '../../../core/util/MathUtils';
import { type Container, Group, Picture, type PointData } from '../../../engine/display';
import { group, picture } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { PrizeBars } from '../PrizeBars';
import { Shell } from './Shell';

/**
 * Codes below this are hands. From here on a code less this number is the flag's place in the row.
 */
const FIRST_FLAG = 2;
/** The picture of so many picks. */
const HANDS: Readonly<Record<number, number>> = { 1: 1, 2: 0, 4: 6 };
const SECONDS = 5;
const TASK = '点开贝壳：旗子加倍数，小手加次数\n集齐四面旗，抽取超级大奖';
const RESULT = 'baoxie_ban';

const [COLUMNS, ROWS] = [5, 4];
const REEF = { x: -206, y: -6, scale: 0.93 };
const SHELLS = { across: 150, down: 115 };
const BARS = { x: 414, y: -214, width: 365, height: 80, pitch: 84 };
const FRAME = { borders: 24, ...ALL };
const TOP = -304;
const HAND = { x: -527, y: TOP };
const FLAGS = { x: -510, y: 306, pitch: 172 };
/** With several super prizes in one game the result is dressed up; there is no dress for more. */
const DRESSES = [2, 3];
const [DIM, LIT] = [0x70707c, 0xffffff];
const artOf = (code: number): string => `luckyBox_b${code}_png`;
/** A counter with its name. */
const sign = (name: string, x: number, width: number, ...shown: Container[]): Group => {
  const back = group({ width, height: 66, x, y: TOP, middle: true }, picture('luckyBox_item_png', FRAME))({});
  // With a second thing on the sign the name moves right to leave room for the picture.
  back.addChild(words(name, { left: shown.length > 1 ? 60 : 20, centerY: 0, size: 27, bold: true })({}), ...shown);
  return back;
};

/** Shells on a reef: flags add up, hands bring more picks, and a light may run to a super prize. */
export class LuckyBoxView extends BonusGame {
  private readonly reef = this.board.addChild(Object.assign(new Group(), REEF));
  private readonly hands = amount({ right: 20, centerY: 0 })({});
  private readonly total = amount({ centerX: 44, centerY: 0 })({});
  private readonly seconds = gold('', { size: 38, right: 20, centerY: 0 })({});
  /**
   * The bars stand in the order of PRIZES, so a prize's index is also that of its bar.
   */
  private readonly prizes = new PrizeBars(
    'luckyBox_item_png',
    PRIZES.map(({ rate }) => rate),
    BARS,
  );
  private shells: Shell[] = [];
  private flags: Picture[] = [];
  /**
   * Only shown, never asked: how many picks there are follows from the list of codes.
   */
  private picks = 5;
  private rate = 0;
  private supers = 0;

  protected override *script(): Script<number> {
    this.expect(RESULT);
    this.ground('ground_luckyBox');
    this.sound('jxjx_ui');
    yield* this.appear();
    // Behind a flag or a prize the light runs by itself; else a pick sets it off.
    let isFree = false;
    for (const code of this.param<number[]>() ?? []) {
      const runs = code >= SUPER;
      // A super prize right after a flag or another prize costs no pick. After a hand, or at the
      // very start, the player picks first, but that shell stays closed and the light runs
      // instead. So a flag, a super prize and a hand take two picks in all.
      const shell = runs && isFree ? undefined : yield* this.pick();
      if (runs || !shell) yield* this.runTo(code - SUPER);
      else yield* this.open(shell, code);
      // Set anew after every code, so a hand ends the free run.
      isFree = code >= FIRST_FLAG;
    }
    this.light([]);
    yield after(1000);
    this.board.visible = false;
    // Two or three super prizes have a dress of their own; any other number, also none, gets the
    // plain grade 1.
    const grade = DRESSES.includes(this.supers) ? this.supers : 1;
    yield* this.plate(this.rate, { art: RESULT, grade });
    return this.rate;
  }

  private *appear(): Script {
    const { reef, board, prizes } = this;
    reef.addChild(Object.assign(new Picture('luckyBox_board_png'), { middle: true }));
    // The reef grows to its own scale, not to 1, because the flights from shells count with that
    // scale.
    reef.scale.set(0);
    yield moved(tween<Container>(reef).to(sized(REEF.scale), 400, ease.backOut));

    const hand = Object.assign(new Picture(artOf(1)), { x: 34, y: 33, scale: 0.7, middle: true });
    board.addChild(
      sign('次数', -460, 190, hand, this.hands),
      sign('总倍数', -196, 310, this.total),
      sign('倒计时', 56, 164, this.seconds),
      carved('超级大奖', 44, { x: BARS.x, y: TOP + 8, middle: true })({}),
      words(TASK, { x: BARS.x - 10, y: FLAGS.y - 2, middle: true, size: 26, bold: true, align: 'center' })({}),
    );
    this.hands.text = `${this.picks}`;
    this.total.text = '0';
    prizes.position.copyFrom(BARS);
    board.addChild(prizes);
    // The flag at place i belongs to code i + 2; opening a shell relies on this to find it.
    this.flags = FINDS.slice(FIRST_FLAG).map(({ rate }, i) => {
      const place = { x: FLAGS.x + i * FLAGS.pitch, y: FLAGS.y, middle: true };
      const flag = Object.assign(new Picture(artOf(FIRST_FLAG + i)), place, { scale: 0.95, tint: DIM });
      board.addChild(flag, gold(`${rate}`, { ...place, x: place.x + 78, size: 42 })({}));
      return flag;
    });
    this.shells = Array.from({ length: COLUMNS * ROWS }, (_, i) => {
      const [column, row] = [i % COLUMNS, Math.floor(i / COLUMNS)];
      // The grid is centred on the reef: column 0 and row 0 give x = -300 and y = -172.5.
      return reef.addChild(new Shell((column - 2) * SHELLS.across, (row - 1.5) * SHELLS.down));
    });
    yield all(
      played(prizes.appear()),
      ...this.shells.map((shell, i) => {
        shell.scale.set(0);
        // Shells on one diagonal appear together: the first after 80 ms, the one in the far corner
        // after 80 * 8 = 640.
        const wave = 80 * ((i % COLUMNS) + Math.floor(i / COLUMNS) + 1);
        return moved(tween<Container>(shell).wait(wave).to(sized(1), 150, ease.circOut));
      }),
    );
  }
  /** All others stand in the shade. */
  private light(lit: readonly Shell[]): void {
    // An empty list puts all shells in the shade, as is done while the light runs to a prize.
    for (const shell of this.shells) shell.tint = lit.includes(shell) ? LIT : DIM;
  }

  // ── What is picked ─────────────────────────────────────────────────────────

  private *pick(): Script<Shell | undefined> {
    this.light(this.shells);
    const closed = this.shells.filter((shell) => !shell.isOpen);
    const options = new Map(closed.map((shell) => [shell, shell]));
    const chosen = yield* got(choose(options, SECONDS, ticksOn(this.seconds)));
    // The pick is taken off whether the player chose or not; without a choice a closed shell is
    // drawn at random.
    this.hands.text = `${--this.picks}`;
    return chosen ?? MathUtils.getRandomElement(closed);
  }
  private *open(shell: Shell, code: number): Script {
    // An unknown code is treated like code 1.
    const { picks, rate } = FINDS[code] ?? FINDS[1];
    this.light([shell]);
    yield* shell.rattle();
    shell.open(artOf(code), rate);
    this.light(this.shells);
    this.burst(shell, 1.6, this.reef);
    this.sound('unlocked');
    // The find flies on the board, but the shell's place is in the reef's measure, so scale and
    // offset are applied: x = -300 becomes -206 - 279 = -485.
    const from = { x: REEF.x + shell.x * REEF.scale, y: REEF.y + shell.y * REEF.scale };
    // For hands the index is negative and there is no flag, so the find flies to the counter of
    // picks instead.
    const flag = this.flags[code - FIRST_FLAG];
    yield* this.fly(code, from, flag ?? HAND);
    if (!flag) {
      this.gainPicks(picks);
      return;
    }
    // The flag lights up only when the find has reached it.
    flag.tint = LIT;
    this.burst(flag, 1.1);
    this.sound('forge_success');
    yield* this.gain(rate);
  }
  private *fly(art: number, from: PointData, { x, y }: PointData): Script {
    const found = Object.assign(new Picture(artOf(art)), { x: from.x, y: from.y, middle: true });
    // Grows for 100 ms, then flies for 800; the picture lives only for this flight.
    const flies = tween<Container>(this.board.addChild(found)).to(sized(1.3), 100);
    yield moved(flies.to({ x, y, ...sized(0.7) }, 800, ease.quadOut));
    found.destroy();
  }
  private gainPicks(picks: number): void {
    this.picks += picks;
    this.hands.text = `${this.picks}`;
    this.burst(HAND, 0.6);
    this.sound('s_suc1');
    tween<Container>(this.hands)
      .to({ scaleX: 1.2, scaleY: 1.3 }, 180, ease.quadOut)
      .wait(100)
      .to(sized(0.8), 140, ease.quadOut)
      .to(sized(1), 90, ease.quadOut);
  }
  private *gain(rate: number): Script {
    // The old rate is kept because the display rolls from it to the new one.
    const before = this.rate;
    this.rate += rate;
    this.burst({ x: REEF.x, y: TOP }, 1.6);
    yield rolled(this.total, before, this.rate, 300, { minStep: 30 });
  }

  // ── Super prizes ───────────────────────────────────────────────────────────

  private *runTo(prize: number): Script {
    const { rate, picks = 0 } = PRIZES[prize] ?? PRIZES[PRIZES.length - 1];
    // The middle of the prize's bar: prize 2 gives y = -214 + 168 = -46.
    const bar = { x: BARS.x, y: BARS.y + prize * BARS.pitch };
    this.supers++;
    this.light([]);
    // The burst has to wait until the light has stopped at the bar.
    yield* this.prizes.pick(prize, 'cylw_lucky_move');
    this.sound('hb_open');
    this.burst(bar, 2.4);
    yield* this.prizes.swell(prize);
    yield* this.gain(rate);
    // The flags go dark again after each super prize, so the next set starts afresh.
    for (const flag of this.flags) flag.tint = DIM;
    if (!picks) return;
    // The picture depends on the number of picks and is not a code from the list: 4 picks show
    // picture 6.
    yield* this.fly(HANDS[picks], bar, HAND);
    this.gainPicks(picks);
  }
}
