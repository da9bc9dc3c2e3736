/*
 * Shows a result that is already known when the script starts: the stops of the needles and the
 * worth of the pearls. The script works out the sums first, builds the scene for the game's look,
 * and then plays it in order: entrance, spin, anchor bonus, count on the bell, pearls. Needles run
 * side by side, and so do pearls, each in its own script. The running sum is set by the count and
 * raised by each pearl, so the count has to be over before the pearls start; the plate and the
 * returned value use that sum.
 */
import { FunctionKillType } from '../../../config/enums/pond';
import { T_LuckyZZ_Table } from '../../../config/rooms';
import { gold } from '../../../core/kit';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture, type PointData } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, type Honours } from '../BonusGame';

/** Both games are told the same way; the dearer one wears gold. */
const LOOKS = [
  {
    dial: 'luckyZZ_wheel1_png',
    rests: 'idle1',
    spins: 'zhuan_1',
    takes: 'k_2_',
    pours: 'r2l',
    tolls: 'bao_1',
    ends: 'k_1',
  },
  {
    dial: 'luckyZZ_wheel2_png',
    rests: 'idle2',
    spins: 'zhuan_2',
    takes: 'k_22_',
    pours: 'r2l_2',
    tolls: 'bao_2',
    ends: 'k_11',
  },
];
/**
 * Resting place on the board; the boxes and the counter are placed from it.
 */
const BELL = { x: -348, y: 0 };
/**
 * Resting place and size of the compass. Points on the dial need this scale when they are worked
 * out for the board.
 */
const DIAL = { x: 158, y: 0, scale: 1.27 };
/**
 * The bell enters from this far on the left, the compass from as far on the right.
 */
const OUTSIDE = 1000;
/** Eight fields lie clockwise on the dial, an anchor on top. */
const [ANCHOR, FIELD, NUMBERS] = [1, 45, 148];
const LIT = { width: 180, height: 228 };
/** How often each needle turns, and for how long. */
const RUNS = [
  { art: 'luckyZZ_point1_png', turns: 3, ms: 4000 },
  { art: 'luckyZZ_point2_png', turns: 5, ms: 5000 },
  { art: 'luckyZZ_point3_png', turns: 7, ms: 6000 },
];
/** The bell's boxes, and its counter. */
const boxAt = (i: number): PointData => ({ x: BELL.x + (i - 1) * 190, y: 266 });
const COUNTER = { x: BELL.x, y: 98 };
/** What anchors bring stands beside the dial. */
const ANCHORS = { x: 545, y: -140, pitch: 140 };
/** Pearls rise round the dial, each with room for its number. */
const PEARLS: readonly PointData[] = [
  { x: -115, y: -33 },
  { x: -60, y: 130 },
  { x: 143, y: 141 },
  { x: 154, y: -112 },
  { x: 4, y: -233 },
  { x: -198, y: -160 },
  { x: -248, y: 66 },
  { x: -226, y: 220 },
  { x: 312, y: 230 },
  { x: 323, y: -222 },
];
const PEARL_ROOM = 180;
/**
 * The limits belong to the smaller pearl: 300 gives picture 1, 301 and 800 give 2, and 801 gives
 * 3.
 */
const pearlOf = (worth: number): string => `luckyZZ_m${worth > 800 ? 3 : worth > 300 ? 2 : 1}_png`;
const valuesOf = (gameId: number): number[] => T_LuckyZZ_Table.getDatasByGameid(gameId).map(({ value }) => value);

/** From so much on, by the game, the result is dressed up. */
const GREAT = [
  [20_001, 40_000],
  [60_001, 80_000],
];

/** Three needles stop on a ship's compass, its bell counts what they have found, and pearls rise to be added. */
export class LuckyZZView extends BonusGame {
  private look = LOOKS[0];
  private bell!: Armature;
  private total!: BitmapLabel;
  /**
   * Fields are set up from top to bottom, and that is also the drawing order: the turning dial
   * with its shades, then the lights, then the needles. Moving one of these lines changes what
   * covers what.
   */
  private readonly compass = this.board.addChild(Object.assign(new Group(), DIAL));
  private readonly turning = this.compass.addChild(new Group());
  private readonly dial = this.turning.addChild(Object.assign(new Picture(), { middle: true }));
  /** Each field lies in the dark until a needle finds it. */
  private readonly shades = Array.from({ length: 360 / FIELD }, (_, i) =>
    Object.assign(this.hand('luckyZZ_shade_png', LIT, this.turning), { angle: i * FIELD }),
  );
  /**
   * One light for each needle, not for each field, so two needles on the same field each have
   * their own. They lie outside the turning group and need the dial's turn added to their angle.
   */
  private readonly lights = RUNS.map(() => this.hand('luckyZZ_select_png', LIT));
  private readonly needles = RUNS.map(({ art }) => this.hand(art, { width: 40, height: 230 }));
  private sum = 0;

  protected override *script(): Script<number> {
    const [stops = [], pearls = []] = this.param<[stops: number[], pearls: number[]]>() ?? [];
    // 0 or 1, the index into LOOKS and GREAT.
    const game = this.gid - FunctionKillType.LUCKY_LZZ_1;
    // The values of the fields are listed under the game's own id, the bonuses for anchors under
    // its index.
    const [values, bonuses] = [valuesOf(this.gid), valuesOf(game)];
    const anchors = stops.filter((stop) => stop === ANCHOR).length;
    // Stops count from 1. Stops 1, 3, 1 hold two anchors, so they add bonuses[1] to the values of
    // their fields; without an anchor the index is -1 and the bonus 0.
    const found = stops.reduce((sum, stop) => sum + (values[stop - 1] ?? 0), bonuses[anchors - 1] ?? 0);
    this.look = LOOKS[game];
    // The label is fitted to the sum including all pearls, as that is the highest it will show.
    this.prepare(pearls.reduce((sum, worth) => sum + worth, found));
    const prizes = bonuses.map((bonus, i) => this.offer(bonus, i));
    yield* this.enter();
    yield* this.spin(stops, values);
    if (anchors) yield* this.grant(prizes[anchors - 1]);
    yield* this.count(found);
    yield all(...pearls.map((worth, i) => played(this.pearl(worth, i, pearls.length))));
    this.shine(this.total);
    yield new Act(this.bell, this.look.ends, this.look.rests).end;
    this.board.visible = false;
    // Counts the limits that are reached: in the first game 50000 passes both and gives x2, 30000
    // gives x1, and 20000 gives a bare x.
    const grade = `x${GREAT[game].filter((least) => this.sum >= least).length || ''}`;
    yield* this.plate(this.sum, { art: 'luopan_ban', text: `x${this.sum}倍`, grade });
    return this.sum;
  }
  /** The server may tell besides how great the win is. */
  override honours(sum: number): Honours {
    // The rate is the first entry of the third list; without it the sum itself is taken.
    const [, , [rate = sum] = []] = this.param<[stops: number[], pearls: number[], rate: number[]]>() ?? [];
    return { ...super.honours(sum), rate };
  }

  // ── The compass ────────────────────────────────────────────────────────────

  /** It turns about the middle of its lower edge. */
  private hand(
    art: string,
    { width, height }: { width: number; height: number },
    into: Container = this.compass,
  ): Group {
    const hand = into.addChild(new Group());
    // Puts the middle of the lower edge on the group's origin, so turning the group swings the
    // picture round the compass centre. At angle 0 it points straight up.
    hand.addChild(Object.assign(new Picture(art), { x: -width / 2, y: -height }));
    return hand;
  }
  private prepare(most: number): void {
    const { look, dial, compass, lights } = this;
    this.ground('ground_luckyZZ');
    this.expect('luopan_ban');
    this.bell = this.bring('guhuaijinzhong', BELL.x, BELL.y);
    this.bell.play(look.rests, 0);
    this.total = this.number(0, this.bell, 'k1');
    this.fit(this.total, this.bell, 'k1', `${most}`);
    dial.key = look.dial;
    compass.addChild(Object.assign(new Picture('luckyZZ_hub_png'), { middle: true }));
    for (const light of lights) Object.assign(light, { alpha: 0, blendMode: 'add' });
  }
  /** So many anchors, and what they bring. */
  private offer(bonus: number, i: number): Container {
    const offer = this.board.addChild(new Group());
    offer.position.set(ANCHORS.x, ANCHORS.y + i * ANCHORS.pitch);
    for (let n = 0; n <= i; n++) {
      // Centres the row: two anchors stand at -28 and 28, three at -56, 0 and 56.
      const anchor = Object.assign(new Picture('luckyZZ_icon_png'), { middle: true, scale: 0.6, x: (n - i / 2) * 56 });
      offer.addChild(anchor);
    }
    offer.addChild(gold(`=${bonus}倍`, { size: 32, middle: true, y: 46 })({}));
    return offer;
  }
  private *enter(): Script {
    const { bell, compass } = this;
    // Both are moved out before the first wait, so they are not seen at rest before they slide in.
    Object.assign(bell, { x: -OUTSIDE });
    Object.assign(compass, { x: OUTSIDE });
    yield all(
      moved(tween<Container>(bell).to({ x: BELL.x }, 600, ease.backOut)),
      moved(tween<Container>(compass).to({ x: DIAL.x }, 600, ease.backOut)),
    );
  }
  private *spin(stops: readonly number[], values: readonly number[]): Script {
    const { bell, turning, look } = this;
    this.sound('qlzl_zhuan');
    bell.play(look.spins, 0);
    // Turned by this much, the dial has field 1 at that angle from the top; the two full turns
    // added below do not change where it ends.
    const turned = FIELD * MathUtils.random(2, 7);
    tween<Container>(turning).to({ angle: 720 + turned }, 3000, ease.cubicOut);
    // The needles start 300 ms after the dial. The shortest run takes 4000 ms and the dial 3000,
    // so the fields stand still before the first needle stops.
    yield after(300);
    yield all(...stops.map((stop, i) => played(this.point(i, stop, turned, values[stop - 1]))));
  }
  /** A needle comes to rest against the dial's turn, and its field lights up; its prize drops into a box. */
  private *point(i: number, stop: number, turned: number, worth: number): Script {
    const { bell, board, look } = this;
    const { turns, ms } = RUNS[i];
    // Where the field lies once the dial rests: a turn of 90 and stop 3 give 90 + 45 * 2 = 180,
    // straight down.
    const angle = turned + FIELD * (stop - 1);
    // Whole turns are taken off, so the needle runs backwards and still ends on the field: for 180
    // and three turns it goes to 180 - 1440 = -1260.
    yield moved(tween<Container>(this.needles[i]).to({ angle: angle - 360 * (turns + 1) }, ms, ease.cubicOut));
    this.shades[stop - 1].visible = false;
    this.sound('qlzl_end');
    this.shake(0.5, 0.2);
    const light = tween(Object.assign(this.lights[i], { angle }));
    // Four blinks of 100 ms; the light then stays on at 0.8.
    for (let blink = 0; blink < 4; blink++) light.to({ alpha: 1 }, 50).to({ alpha: 0.1 }, 50);
    yield moved(light.to({ alpha: 0.8 }, 50));

    const turn = (angle * Math.PI) / 180;
    // The prize lies on the board and not in the compass, so the distance has to be scaled: 148 *
    // 1.27 is about 188.
    const far = NUMBERS * DIAL.scale;
    // A field without worth drops an anchor picture in place of a number.
    const prize = board.addChild(worth ? this.number(`${worth}倍`) : this.anchor());
    const size = worth ? 1 : 0.76;
    // Angles run clockwise from the top, hence sine for x and minus cosine for y: at 180 the prize
    // starts 188 below the middle of the dial.
    prize.position.set(DIAL.x + far * Math.sin(turn), DIAL.y - far * Math.cos(turn));
    this.burst(prize, 1.6);
    yield moved(
      tween<Container>(prize)
        .to(sized(1.6), 120, ease.quadOut)
        .to({ ...boxAt(i), ...sized(size) }, 500, ease.cubicIn),
    );
    this.sound('turntable_reward');
    // The total sits in k1, so the needles 0, 1 and 2 fill k2, k3 and k4.
    bell.put(`k${i + 2}`, prize);
    yield new Act(bell, `${look.takes}${i + 1}`, look.rests).end;
  }
  private anchor(): Picture {
    return Object.assign(new Picture('luckyZZ_icon_png'), { middle: true });
  }
  private *grant(prize: Container): Script {
    this.sound('turntable_reward');
    this.burst(prize, 2.4);
    // It settles a little larger than the other offers, which marks the bonus that was won.
    yield moved(tween(prize).to(sized(1.5), 200, ease.backOut).wait(500).to(sized(1.1), 200));
  }

  // ── The bell ───────────────────────────────────────────────────────────────

  private *count(found: number): Script {
    const { bell, look, total } = this;
    this.sound('Sound_fdj');
    new Act(bell, look.pours, look.rests);
    yield after(300);
    yield* this.during('zq_boss_num', rolled(total, 0, found, 1500));
    // Sets the sum outright, so pearls added earlier would be lost.
    this.sum = found;
    this.sound('sdown');
    yield new Act(bell, look.tolls, look.rests).at('go');
    this.shake();
  }
  /** It rises out of the compass, shows what it is worth when all are there, and flies into the sum. */
  private *pearl(worth: number, i: number, count: number): Script {
    const { board, total } = this;
    // Places are offsets from the middle of the dial. Pearls beyond the end of the list share a
    // place picked at random.
    const place = PEARLS[i] ?? MathUtils.getRandomElement(PEARLS) ?? DIAL;
    const at = { x: DIAL.x + place.x, y: DIAL.y + place.y };
    yield after(100 * i);
    const pearl = board.addChild(Object.assign(new Picture(pearlOf(worth)), { middle: true, scale: 0 }));
    pearl.position.copyFrom(this.compass);
    // The start is 100 ms later for each pearl and the wait as much shorter, so all are ready
    // together: with five pearls each one is at 100 * i + 900 + 100 * (5 - i) = 1400 ms.
    yield moved(
      tween<Container>(pearl)
        .to({ ...at, ...sized(1.3) }, 900, ease.backOut)
        .wait(100 * (count - i)),
    );
    const beats = tween<Container>(pearl);
    for (let beat = 0; beat < 4; beat++) beats.to(sized(1.1), 60).to(sized(1.4), 60);
    // The wait grows with the index, so the pearls burst one after another and not all at once.
    yield moved(beats.wait(100 * i));
    pearl.destroy();

    this.sound('rl_toppop');
    this.burst(at, 1.5);
    const number = board.addChild(Object.assign(this.number(`+${worth}`), { ...at, scale: 0.4 }));
    // Grows to 1.2 at most, and less when the number is too wide for its room: 300 wide gives 180
    // / 300 = 0.6.
    yield moved(
      tween<Container>(number)
        .to(sized(Math.min(1.2, PEARL_ROOM / number.width)), 300, ease.backOut)
        .wait(300 + 80 * i),
    );
    yield moved(tween<Container>(number).to({ ...COUNTER, ...sized(0.5) }, 600, ease.backIn));
    number.destroy();
    this.sound('qlzl_end');
    // Added when the number lands. The pearls share this sum, so each writes the total with all
    // that have landed before it.
    this.sum += worth;
    total.text = `${this.sum}`;
  }
}
