/*
 * Plays a bonus game whose outcome is settled before anything moves: the model built from the
 * server's content holds the columns, the full ones, the bets and the total. The script then runs
 * its stages in a fixed order: reels, turned cells, hearts, a round for each bet, the sum and the
 * closing plate. The stages share the column records: turning the cells fills their worths, a
 * round multiplies those of its column, and the gathering adds up what they have become. The
 * result handed back is the model's total, not the sum counted on screen.
 */
import { amount, well } from '../../../core/kit';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture, type PointData, Rect } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';
import { shed } from '../lights';
import { CELL, CellReel } from './CellReel';
import { FactorStrip } from './FactorStrip';
import { type Bet, COLUMNS, type GridStart, LuckyYueLaoModel, ROWS } from './LuckyYueLaoModel';

/** The board's places, from its middle. */
const PITCH = 181;
/**
 * Columns stand 181 apart and cells are 178 wide, so a gap of 3 lies between neighbours and none
 * after the last: 5 * 181 - 3 = 902, which puts the left edge at -451.
 */
const GRID = { x: -(PITCH * COLUMNS - 3) / 2, y: -142, width: PITCH * COLUMNS - 3 };
const STRIP = -279;
const HEARTS = { x: -403, y: 228, pitch: 73 };
const SUM = { x: 241, y: 228, width: 400, height: 74 };
/**
 * The middle of a column: column 0 lies at x = -451 + 89 = -362, column 2 at 0 and column 4 at
 * 362, with y = -142 + 156 = 14 for all of them.
 */
const columnAt = (column: number): PointData => ({
  x: GRID.x + column * PITCH + CELL.width / 2,
  y: GRID.y + (ROWS * CELL.height) / 2,
});
const GOLD = { font: 'mu_yl_yellow_fnt', light: 0xffd65a };
const RED = { font: 'mu_yl_red_fnt', light: 0xff8068 };
/** With every factor a column reaches the next colour, and gold again after the last. */
const COLOURS = [
  GOLD,
  { font: 'mu_yl_blue_fnt', light: 0x74c4ff },
  { font: 'mu_yl_purple_fnt', light: 0xd08cff },
  RED,
  RED,
  GOLD,
];
/**
 * The strip takes longer than the light: a column is caught after 3100 + 800 + 320 = 4220 ms, so
 * the choice is seen before its factor comes to rest at 5000.
 */
const [ROLL, AIM] = [5000, 3100];
/** How far the light runs before it looks for its own column, by how many are full. */
const PASSES = [7, 15, 20, 23, 24];
const [IDLE, SHINES] = ['idle', 'murvartlgjs'];

/** A cell's worth, in its turned cell. */
interface Worth {
  /**
   * Changes during the game: a round multiplies it in place, and the gathering banks whatever
   * stands here by then.
   */
  value: number;
  cell: Armature;
  number: BitmapLabel;
}
interface Column {
  reel: CellReel;
  /** The light round it. */
  frame: Armature;
  worths: Worth[];
  /**
   * How many factors the column has taken, and at once the index into COLOURS. It starts at 0 and
   * the last entry is 5, so the table reaches as far as five factors on one column.
   */
  colour: number;
}

/** By moonlight a matchmaker turns his board: each full column draws a factor for one of them, and all worths add up. */
export class LuckyYueLaoView extends BonusGame {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '月老玩法参数解析错误';
  private model!: LuckyYueLaoModel;
  private scene!: Armature;
  private readonly table = new Group();
  private readonly covers = new Group();
  private readonly strip = new FactorStrip(GRID.width);
  private columns: Column[] = [];
  private hearts: Picture[] = [];
  private readonly sum = amount({ middle: true, x: SUM.width / 2, y: SUM.height / 2 })({});
  /**
   * What has landed in the sum so far. It feeds the label alone; the closing plate and the result
   * take the model's total.
   */
  private gathered = 0;

  protected override *script(): Script<number> {
    const model = new LuckyYueLaoModel(this.content<GridStart>());
    this.model = model;
    SoundMgr.playBGM('yl_BG1');
    this.scene = this.bring('luckydb_yuelaoui');
    this.build();
    const opens = new Act(this.scene, 'murvartcx', IDLE);
    yield after(1240);
    this.sound('yl_st');
    this.shake();
    yield opens.end;
    yield* this.roll();
    yield* this.reveal();
    yield* this.mark();
    // Hearts were lit from the left, so counting down spends them from the right: three bets put
    // out hearts 2, 1 and 0.
    for (const [i, bet] of model.bets.entries()) yield* this.round(bet, model.bets.length - 1 - i);
    yield* this.gather();
    yield* this.rejoice();
    return model.total;
  }

  // ── The board ──────────────────────────────────────────────────────────────

  private build(): void {
    const { table, strip, covers, model } = this;
    const at = ({ x, y }: PointData) => ({ x, y, middle: true });
    Object.assign(strip, { x: GRID.x, y: STRIP, alpha: 0.6 });
    const reels = model.columns.map((worths, i) =>
      table.addChild(Object.assign(new CellReel(worths.length), { x: GRID.x + i * PITCH, y: GRID.y })),
    );
    this.hearts = Array.from({ length: COLUMNS }, (_, i) =>
      table.addChild(
        Object.assign(new Picture('murvartyuelao_cs_an_png'), at({ x: HEARTS.x + i * HEARTS.pitch, y: HEARTS.y })),
      ),
    );
    const back = table.addChild(well({ ...SUM, middle: true })({}));
    back.addChild(this.sum);
    table.addChild(strip, covers);
    this.columns = reels.map((reel, i) => {
      const { x, y } = columnAt(i);
      const frame = this.bring('luckydb_yuelaowf', x, y, table);
      frame.play(SHINES, 0);
      return { reel, frame: Object.assign(frame, { alpha: 0 }), worths: [], colour: 0 };
    });
    this.scene.put('murvartwfjm', table);
  }
  private *roll(): Script {
    this.sound('yl_noroll');
    // The reels start together and stop from left to right, after 1000, 1250, 1500, 1750 and 2000
    // ms.
    yield all(...this.columns.map((column, i) => played(this.stop(column, 1000 + 250 * i))));
    yield after(300);
  }
  private *stop({ reel, frame }: Column, ms: number): Script {
    yield moved(reel.roll(ms));
    this.scene.play('murvartgd', 1);
    // Nobody waits for this flash. It lasts 30 + 100 + 160 = 290 ms, and the pause of 300 ms after
    // the last reel lets it fade before the cells turn.
    tween<Container>(frame).to({ alpha: 1 }, 30).wait(100).to({ alpha: 0 }, 160);
  }
  /** The lit cells turn over, one after the other; the dark ones take their time as well. */
  private *reveal(): Script {
    const { columns, model, table } = this;
    for (const [i, { worths }] of columns.entries()) {
      for (let row = 0; row < ROWS; row++) {
        yield after(100);
        // The model has dropped worths of 0 and closed the gaps: [4, 0, 2] became [4, 2], so row 2
        // is undefined here and is skipped once its 100 ms have passed. The rows agree with the
        // reel, which was lit from the top for just as many cells.
        const value = model.columns[i][row];
        if (!value) continue;
        this.sound('yl_turn');
        const { x } = columnAt(i);
        const cell = this.bring('luckydb_yuelaowffz', x, GRID.y + (row + 0.5) * CELL.height, table);
        const number = amount({ middle: true, scale: 1.35 }, COLOURS[0].font)({});
        number.text = `${value}`;
        cell.put('murvartsz1', number);
        cell.play('murvartfanzhuan', 1);
        worths.push({ value, cell, number });
      }
    }
    // Adding the frames again brings them to the top; the turned cells joined the table later and
    // would otherwise lie over their light.
    table.addChild(...columns.map(({ frame }) => frame));
    yield after(1600);
  }
  /** The full columns burst one after the other, and each sends a firefly to light a heart; the others lie in the shade. */
  private *mark(): Script {
    const { model, columns, covers } = this;
    // Without a full column there are no bets either, so no heart is lit, nothing is shaded and
    // the game goes straight on to the gathering.
    if (!model.full.length) return;
    const flies: Script[] = [];
    for (const i of columns.keys()) {
      const heart = model.full.indexOf(i);
      if (heart < 0) {
        const cover = new Rect(CELL.width, CELL.height * ROWS, 0);
        // The covers were added before the cells were turned, so they are lifted again to shade
        // those too.
        this.table.addChild(covers).addChild(Object.assign(cover, { x: GRID.x + i * PITCH, y: GRID.y, alpha: 0 }));
        tween<Container>(cover).to({ alpha: 0.5 }, 300);
        continue;
      }
      // This only creates the generator. Its sound and light begin when the delayed script below
      // gets to it, which keeps the columns 100 ms apart.
      flies.push(this.light(i, heart));
    }
    yield all(...flies.map((fly, i) => played(this.later(fly, 100 * i))));
    yield after(700);
  }
  private *later(script: Script, ms: number): Script {
    yield after(ms);
    yield* script;
  }
  private *light(column: number, heart: number): Script {
    const { frame } = this.columns[column];
    this.sound('yl_huangF');
    frame.alpha = 1;
    this.paint(column);
    new Act(frame, 'murvartkuangbao', SHINES);
    const { x, y } = columnAt(column);
    const fly = this.bring('luckydb_yuelaolg', x, y, this.table);
    fly.play('murvartsycsdl', 0);
    yield after(400);
    this.sound('yl_lightF');
    const goal = this.hearts[heart];
    tween<Container>(fly).to({ x: goal.x }, 900, ease.sineInOut);
    // Across and down run as two tweens with different easing, which bends the flight. Both take
    // 900 ms, so waiting for one is enough.
    yield moved(tween<Container>(fly).to({ y: goal.y }, 900, ease.backIn));
    this.sound('yl_diling');
    goal.key = 'murvartyuelao_cs_liang_png';
    tween<Container>(goal).to(sized(1.5), 90).to(sized(1), 260, ease.backOut);
    yield new Act(fly, 'murvartsycsjia').end;
    fly.destroy();
  }
  private paint(column: number): void {
    const { frame, colour } = this.columns[column];
    // When all are full, all shine golden.
    frame.tint = (this.model.isGreat ? GOLD : COLOURS[colour]).light;
  }

  // ── A round ────────────────────────────────────────────────────────────────

  private *round({ column, factor }: Bet, heart: number): Script {
    const { strip, columns } = this;
    yield* this.blink();
    yield* this.spend(heart);
    yield after(500);
    const { x } = columnAt(column);
    this.sound('yl_roll');
    // The strip begins at the left edge of the grid, so the column's middle is given relative to
    // it: 89 for column 0, 451 for column 2.
    yield all(strip.roll(column, x - GRID.x, factor, ROLL), played(this.aim(column)));
    yield* this.strike(column, factor);
    for (const { frame } of columns) frame.alpha = 0;
  }
  /** Columns and factors call each other. */
  private *blink(): Script {
    const { strip } = this;
    for (let i = 0; i < 3; i++) {
      this.sound('yl_preroll');
      this.shineOn(this.model.full);
      strip.alpha = 0.6;
      yield after(130);
      this.shineOn([]);
      strip.alpha = 1;
      yield after(130);
    }
  }
  /**
   * Sets the frame of every column, not just those named, so an empty list darkens the board and a
   * new light needs no clearing of the old one.
   */
  private shineOn(lit: readonly number[]): void {
    for (const [i, { frame }] of this.columns.entries()) frame.alpha = lit.includes(i) ? 1 : 0;
  }
  private *spend(heart: number): Script {
    const spent = this.hearts[heart];
    const fly = this.bring('luckydb_yuelaolg', spent.x, spent.y, this.table);
    this.sound('yl_diling');
    yield new Act(fly, 'murvartsycsbao').end;
    fly.destroy();
    spent.key = 'murvartyuelao_cs_an_png';
  }
  /** A light runs over the full columns, slower and slower; then his thread catches one of them. */
  private *aim(column: number): Script {
    const { full } = this.model;
    const { frame } = this.columns[column];
    // With two or more full columns, each entry of PASSES is one short of a multiple of their
    // number, so the light rests on the full column before the chosen one, and the thread then
    // pulls it on. With columns 0, 2 and 3 full and 2 chosen, it ends at 20 + 1 = 21, and 21 % 3 =
    // 0 shows column 0.
    const last = PASSES[full.length - 1] + full.indexOf(column);
    let shown = -1;
    const light = (): void => {
      const now = Math.floor(run.at);
      // The tween reports far more often than the light moves on; without this check the sound
      // would start again at each report. Beginning at -1 lets step 0 count as well.
      if (now === shown) return;
      shown = now;
      this.sound('yl_rollF');
      this.shineOn([full[now % full.length]]);
    };
    const run = { at: 0 };
    yield moved(tween(run, { onChange: light }).to({ at: last }, AIM, ease.sineOut));
    yield after(800);
    new Act(this.scene, `murvartxz${column}`, IDLE);
    yield after(320);
    this.sound('yl_rollS');
    this.shineOn([column]);
    new Act(frame, 'murvartkuangxz', 'murvartbsgs');
  }
  /** The factor beats like a heart, and gives itself to the column below. */
  private *strike(column: number, factor: number): Script {
    const one = this.columns[column];
    // Half of the strip's height of 122 is 61, so the locket opens exactly over the factor that
    // has stopped there.
    const locket = this.bring('luckydb_yuelaobs', columnAt(column).x, STRIP + 61, this.table);
    this.number(`x${factor}`, locket, 'murvartdbs');
    yield new Act(locket, 'murvartbsxz').end;
    yield after(500);
    new Act(this.scene, 'murvartx5', IDLE);
    this.sound('yl_bet');
    yield new Act(locket, 'murvartbszx').end;
    locket.destroy();
    this.shake(factor / 2);
    // Must come before painting, and the font below uses the same index. When all columns are full
    // the frame stays golden, but the numbers still change their colour.
    one.colour++;
    this.paint(column);
    const grows = new Act(one.frame, 'murvartzjjs', SHINES);
    yield after(460);
    const { font } = COLOURS[one.colour];
    for (const worth of one.worths) {
      // Factors build on each other: worths 2, 5 and 3 become 6, 15 and 9 with x3, and a later x2
      // on the same column makes them 12, 30 and 18.
      worth.value *= factor;
      Object.assign(worth.number, { font, text: `${worth.value}` });
      tween<Container>(worth.number).to(sized(2.2), 120, ease.quadOut).to(sized(1.35), 300, ease.backOut);
    }
    yield grows.end;
    yield after(1200);
  }

  // ── The end ────────────────────────────────────────────────────────────────

  /** All worths fly into the sum. What shines lies in layers of its own, so that it is drawn at once. */
  private *gather(): Script {
    const { table, covers, columns } = this;
    const [lights, trails, numbers] = [0, 1, 2].map(() => table.addChild(new Group()));
    const worths = columns.flatMap((column) => column.worths);
    tween<Container>(covers).to({ alpha: 0 }, 500);
    // All that counts lights up, also where no column was full.
    for (const { cell } of worths) shed('game_ring', lights, { x: cell.x, y: cell.y, times: -1 }).scale.set(1.4, 1.15);
    yield after(1000);
    yield all(...worths.map((worth, i) => played(this.later(this.bank(worth, trails, numbers), 70 * i))));
    yield after(700);
  }
  private *bank({ value, cell, number }: Worth, trails: Group, numbers: Group): Script {
    const { table, sum } = this;
    // The number is taken out of its cell first, because it flies on in a layer of its own while
    // the cell stays.
    cell.slot('murvartsz1')?.empty();
    const trail = this.bring('luckydb_yuelaotw', 0, 0, trails);
    trail.play('murvarttw', 1);
    const { x, y } = this.middleOf(sum, table);
    const flying: readonly Container[] = [trail, numbers.addChild(number)];
    yield all(
      ...flying.map((one) => {
        // Inside the cell the number had the slot's coordinates; now it needs the cell's place in
        // the table, as the trail does.
        one.position.copyFrom(cell);
        tween(one).to({ x, ...sized(0.7 * one.scale.x) }, 800, ease.sineInOut);
        // Rising and falling take 260 + 540 = 800 ms, as long as the way across, so both parts of
        // the flight are over when this one ends.
        return moved(
          tween(one)
            .to({ y: cell.y - 50 }, 260, ease.quadOut)
            .to({ y }, 540, ease.quadIn),
        );
      }),
    );
    for (const one of flying) one.destroy();
    this.sound('yl_goldF');
    this.gathered += value;
    sum.text = `${this.gathered}`;
    tween<Container>(sum).to(sized(1.4), 60).to(sized(1), 160);
  }
  private *rejoice(): Script {
    const { isGreat, total } = this.model;
    this.shine(this.sum);
    yield after(300);
    const plate = this.bring('luckydb_yuelaojs');
    this.number(`${total}倍`, plate, 'murvartshuziz');
    this.sound(isGreat ? 'yl_end' : 'smallend');
    const shows = new Act(plate, isGreat ? 'murvartdmg' : 'murvartpt');
    yield after(340);
    this.shake(isGreat ? 3 : 1.5);
    yield shows.end;
  }
}
