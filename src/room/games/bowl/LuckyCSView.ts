/*
 * Plays a bonus game whose course is settled before anything moves: the script has the model work
 * out every spin, then shows them one after another and hands back the final rate. A wheel turns
 * to the board's kind, the parts rise, the first coins are thrown, the spins follow, and the bowl
 * flies home. Between spins the view remembers which cells can be gathered, who sits on the board
 * and what the bowl shows. Table and bowl exist only once the parts have entered, so throwing,
 * spinning and settling must come after that.
 */
import { carved } from '../../../core/kit';
import { after, all, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { MathUtils } from '../../../core/util/MathUtils';
import { type Container, fromStage, Group, Picture, type PointData, toStage } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';
import { Bowl } from './Bowl';
import { BowlBoard } from './BowlBoard';
import { type BowlStart, type Coin, type Collector, LuckyCSModel, SPINS, type Spin } from './LuckyCSModel';
import { COIN, SITTER } from './pieces';

/** Parts come from below the board. */
const BELOW = 720;
/** How far the wheel turns until a board's kind stands on top. */
const ON_WHEEL = [-40, -80, 0];
const TURNS = 3;
/** Beside the board stands the bowl. */
const WING = 360;
const BOWL = 1.45;
/** From the sixth spin on everything goes faster, up to the tenth. */
const SLOW = 5;
const FASTEST = 0.4;
/**
 * Spins count from 1. Up to the fifth the pace is 1; the sixth gives 1 - 0.6 * 0.2 = 0.88, the
 * tenth 0.4, and later ones stay there. Durations are multiplied by it, so smaller means faster.
 */
const paceOf = (spin: number): number => 1 - (1 - FASTEST) * Math.min(Math.max(0, spin - SLOW) / SLOW, 1);
/** So many coins are heard one by one; more of them are one sound. */
const LIT = 10;
/**
 * Below this many coins each flight has its own sounds; from here on only the first coin's flight
 * is heard.
 */
const FLYING = 8;
/** The dearer the bowl, the more often coins shoot out of it. */
const GUSHES = [0, 2000, 4000, 8000, 20_000];
const FOUNTAIN = 26;

/** Coins land, and gods of wealth gather what they are worth into a bowl, again and again. */
export class LuckyCSView extends BonusGame {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '财神玩法参数解析错误';
  private table!: BowlBoard;
  private bowl!: Bowl;
  private readonly sign = new Group();
  private readonly spinsLeft = this.number('');
  /** Cells with coins that can be gathered, as one reads them. */
  private worthy: readonly number[] = [];
  /** The last one that gathered sits there until others come. */
  private sitting?: Collector;
  /**
   * Counts over the whole game, so that the three gathering sounds keep taking turns from one spin
   * to the next.
   */
  private gatherings = 0;
  /**
   * What the bowl shows now; the next count rolls on from here.
   */
  private total = 0;

  /**
   * A rate from the server goes before the model's total, even if it is 0, since only a missing
   * one is replaced. It may come as text, hence the conversion.
   */
  protected override *script(): Script<number> {
    const info = this.param<BowlStart>() ?? {};
    const model = new LuckyCSModel(info);
    this.ground('ground_caiShen');
    SoundMgr.playBGM('csy_BG1');
    yield* this.chooseBoard(model.kind);
    SoundMgr.playBGM('217_game_BGM1');
    yield* this.enter(model);
    yield* this.scatter(model.start);
    // The index starts at 0 but the pace counts spins from 1.
    for (const [i, spin] of model.spins.entries()) yield* this.spin(spin, paceOf(i + 1));
    yield* this.settle(model.isFull);
    return Number(info.getRate ?? model.total);
  }

  // ── The board ──────────────────────────────────────────────────────────────

  private *chooseBoard(kind: number): Script {
    const wheel = Object.assign(new Picture('luckyCaiShen_wheel_png'), { middle: true, scale: 0 });
    const pointer = Object.assign(new Picture('luckyCaiShen_pos_png'), { middle: true, y: -330, alpha: 0 });
    this.board.addChild(wheel, pointer);
    this.sound('csy_zP_st1');
    // Nobody waits for this tween: it ends after 660 ms, within the 800 ms that the wheel takes to
    // grow and rest.
    tween<Container>(pointer).wait(400).to({ alpha: 1, y: -296 }, 260, ease.backOut);
    yield moved(tween<Container>(wheel).to(sized(1.3), 500, ease.backOut).wait(300));
    this.sound('csy_zP_st2');
    // Whole turns are taken off the resting angle, so the wheel spins but still stops at its kind:
    // for kind 1 that is -80 - 1080 = -1160 degrees.
    yield moved(tween<Container>(wheel).to({ angle: ON_WHEEL[kind] - 360 * TURNS }, 4600, ease.sineInOut));
    this.sound('csy_light');
    this.burst({ x: 0, y: -206 }, 1.8);
    yield moved(tween<Container>(pointer).to(sized(1.4), 100).to(sized(1), 160).wait(500));
    // The pointer is gone after 160 ms while the wheel needs 300, so waiting for the wheel is
    // enough before both are destroyed.
    tween<Container>(pointer).to({ alpha: 0 }, 160);
    yield moved(tween<Container>(wheel).to({ ...sized(2.4), alpha: 0 }, 300, ease.cubicIn));
    wheel.destroy();
    pointer.destroy();
  }
  private *enter({ rows, columns, kind }: LuckyCSModel): Script {
    const { sign, spinsLeft, board } = this;
    this.table = board.addChild(new BowlBoard(rows, columns));
    this.bowl = board.addChild(new Bowl(kind));
    const back = Object.assign(new Picture('murvartcaiShen_gezi_png', 12), { width: 210, height: 176, middle: true });
    sign.addChild(back, carved('剩余次数', 32, { middle: true, y: -54 })({}));
    sign.addChild(Object.assign(spinsLeft, { y: 22 }));
    board.addChild(sign);
    this.count();

    // The table moves left by half the wing. If it is centred on its position, the strip of 360
    // beside it has its middle at exactly half the table's width.
    const x = this.table.width / 2;
    const places = new Map<Container, PointData>([
      [this.table, { x: -WING / 2, y: 0 }],
      [sign, { x, y: -170 }],
      [this.bowl, { x, y: 110 }],
    ]);
    this.bowl.scale.set(BOWL);
    yield all(
      ...[...places].map(([part, { x, y }], i) => {
        // The x is final from the start, so the parts only rise, each 80 ms after the one before.
        part.position.set(x, BELOW);
        return moved(
          tween(part)
            .wait(80 * i)
            .to({ y }, 400, ease.backOut),
        );
      }),
    );
  }
  /** Coins fly out of the bowl. */
  private *scatter(start: readonly Coin[]): Script {
    this.bowl.nudge();
    // When the last coin starts; without the lower bound an empty start would give -150.
    const last = 150 * Math.max(0, start.length - 1);
    yield all(after(last + 1200), ...start.map((coin, i) => played(this.throwOut(coin, 150 * i))));
  }
  /**
   * The cell is reckoned only after its coin has landed, so nothing can be gathered from a coin in
   * flight.
   */
  private *throwOut({ cell, worth }: Coin, delay: number): Script {
    yield after(delay);
    this.sound('csy_baogold');
    yield this.table.fly(this.mouth, this.table.middleOf(cell), [0.5, 1], 700);
    this.sound('csy_goldD');
    this.table.put(COIN, cell).tell(worth);
    this.reckon(cell);
  }
  /**
   * Table and bowl each have their own position and scale, so the point goes through the stage to
   * become one of the table's. It is worked out anew on each call, as the bowl moves.
   */
  private get mouth(): PointData {
    return fromStage(this.table, toStage(this.bowl, this.bowl.mouth));
  }
  private reckon(cell: number): void {
    // A new array takes the place of the old one, so a gathering that holds the old one is not
    // changed under way. The comparison is by number, as a plain sort would put 10 before 9.
    this.worthy = [...this.worthy, cell].sort((a, b) => a - b);
  }

  // ── A spin ─────────────────────────────────────────────────────────────────

  private *spin({ left, landed }: Spin, pace: number): Script {
    this.count(left);
    this.sound('csy_ZP');
    const landing = new Set(landed.map(({ cell }) => cell));
    // The drums start 50 ms apart at full pace; at 0.4 that would be 20, so 30 is the least.
    const apart = Math.max(30, 50 * pace);
    yield all(...this.table.free.map((cell, i) => played(this.roll(cell, landing.has(cell), apart * i, 1000 * pace))));
    // Without a catch the last collector stays as it is, and the counter goes on falling.
    if (!landed.length) return;

    yield after(600 * pace);
    // The collector left from the last catch turns into a coin before a new one gathers. Its cell
    // was reckoned back then, so its worth counts already.
    if (this.sitting) yield* this.turn(this.sitting, pace);
    for (const one of landed) {
      // Gathering comes before reckoning, so a collector never pours out its own worth, but the
      // next one does take it. With 2, 3 and 5 lying and 5 in the bowl, a 4 brings it to 15, and a
      // 6 after it adds 14 for 29.
      yield* this.gather(one, pace);
      this.reckon(one.cell);
      if (one !== landed.at(-1)) yield* this.turn(one, pace);
    }
    this.sitting = landed.at(-1);
    this.count();
    yield after(500 * pace);
  }
  /** How many spins are left; with a catch all of them come back. */
  private count(left = SPINS): void {
    // The sign wobbles when the last spin begins.
    const { sign, spinsLeft } = this;
    if (left === 1)
      tween<Container>(sign).to({ angle: -8 }, 60).to({ angle: 8 }, 110).to({ angle: 0 }, 200, ease.backOut);
    spinsLeft.text = `${left}`;
    spinsLeft.scale.set(3);
    tween<Container>(spinsLeft).to(sized(2), 200, ease.backOut);
  }
  private *roll(cell: number, isLanding: boolean, delay: number, ms: number): Script {
    yield after(delay);
    // All drums roll equally long, so the delays alone make them stop one after another.
    yield moved(this.table.drums[cell].roll(isLanding ? SITTER : COIN, ms));
    if (!isLanding) return;
    this.sound('csy_light');
    this.burst(this.table.put(SITTER, cell), 1.2, this.table);
  }
  /** Who has gathered becomes a coin like the others. */
  private *turn({ cell, worth }: Coin, pace: number): Script {
    this.sound('csy_togold');
    // The figure shrinks to a fifth before the coin takes its cell, which hides the change.
    yield moved(this.table.lying[cell].grow(0.2, 200));
    const coin = this.table.put(COIN, cell);
    coin.tell(worth);
    this.burst(coin, 1, this.table);
    // Together with the 200 ms of shrinking this makes 1000 ms times the pace; at the fastest pace
    // 200 ms are still left.
    yield after(1000 * pace - 200);
  }
  /** All coins light up in turn and pour what they are worth into the bowl. */
  private *gather({ cell, worth, total }: Collector, pace: number): Script {
    const { table, bowl, worthy } = this;
    const sitter = table.lying[cell];
    table.raise(sitter);
    sitter.grow(1.2, 160 * pace);
    this.sound(`csy_gt${(this.gatherings++ % 3) + 1}`);
    yield after(500 * pace);

    let delay = 0;
    const pours = worthy.map((each, i) => {
      // The gaps shrink by 20 ms after every second coin, down to 20. At full pace they are 99,
      // 99, 79, 79, so the first coins start at 99, 198, 277 and 356 ms.
      delay += Math.max(20, 99 * pace - 20 * Math.floor(i / 2));
      return played(this.pour(each, i, delay, pace));
    });
    const lit = after(delay + 500);
    if (worthy.length < LIT) yield all(...pours, after(1000 * pace));
    else yield all(...pours, played(this.during('csy_goldsL', lit)));

    // The final number comes from the model and is not added up from the coins. The old total has
    // to stay until the roll is done, as it starts there.
    yield rolled(bowl, this.total, total, delay + 500 * pace, { minStep: 20 });
    this.total = total;
    this.shine(bowl);
    // The collector shows its own worth only now, when it has finished taking that of the others.
    sitter.tell(worth);
    sitter.grow(1, 160 * pace);
    yield after(250 * pace);
  }
  private *pour(cell: number, index: number, delay: number, pace: number): Script {
    const { table, bowl, worthy } = this;
    const { lying } = table;
    // The two limits differ: with 8 or 9 coins each one is heard lighting up, but only the first
    // is heard flying and arriving.
    const isAlone = worthy.length < FLYING;
    yield after(delay);
    if (worthy.length < LIT) this.sound('csy_goldL');
    const coin = lying[cell];
    yield moved(coin.grow(1.16, 66).wait(300 * pace));
    if (isAlone || !index) this.sound(isAlone ? 'csy_goldF' : 'csy_goldsF');
    // Shrinking back runs alongside the flight and is not waited for.
    coin.grow(1, 110);
    yield table.fly(coin, this.mouth, [1, 0.3], 700 * pace);
    if (isAlone || !index) this.sound(isAlone ? 'csy_goldG' : 'csy_goldsG');
    bowl.nudge();
  }

  // ── The end ────────────────────────────────────────────────────────────────

  private *settle(isFull: boolean): Script {
    const { table, sign, bowl, board } = this;
    SoundMgr.playBGM('csy_BG2');
    if (isFull) yield* this.slam();
    this.sound('forge_ing');
    for (const part of [table, sign]) tween<Container>(part).to({ alpha: 0 }, 400);
    // Adding the bowl again puts it in front of the board's other children; the same is done after
    // the burst below.
    board.addChild(bowl);
    yield moved(tween<Container>(bowl).to({ x: 0, y: 0, ...sized(1.7) }, 600, ease.cubicInOut));
    // Something stirs in it.
    for (const reach of [3, 5, 8]) {
      yield moved(
        tween<Container>(bowl).to({ angle: -reach }, 60).to({ angle: reach }, 110).to({ angle: 0 }, 60).wait(90),
      );
    }
    this.announce('csy_end');
    this.shake();
    this.burst({ x: 0, y: -60 }, 4);
    board.addChild(bowl);
    bowl.text = `${this.total}倍`;
    tween<Container>(bowl).to(sized(2.5), 160, ease.quadOut).to(sized(2.1), 200);
    // One wave for each threshold reached, 450 ms apart. The threshold 0 gives even a small total
    // one wave; 5000 gives three, at 0, 450 and 900 ms.
    const waves = GUSHES.filter((least) => this.total >= least).map((_, i) => played(this.gush(450 * i)));
    yield all(after(700), ...waves);
    this.shine(bowl);
    yield after(isFull ? 1100 : 1700);
    this.unveil();
    yield this.flyHome(bowl, 1.1);
  }
  /** No cell is free any more. */
  private *slam(): Script {
    this.sound('csy_GSlam');
    for (const each of this.table.lying) each.land();
    yield* this.shout('luckyT_get', 'luckyT_2_span', 'luckyT_2_idle');
  }
  /** Coins shoot out of the bowl and fall. */
  private *gush(delay: number): Script {
    // The script ends once its coins are sent off; it does not wait for them to fall, and each
    // coin destroys itself.
    yield after(delay);
    this.sound('csy_goldsG');
    const { board, bowl } = this;
    for (let i = 0; i < FOUNTAIN; i++) {
      const scale = MathUtils.getRandomValue(0.6, 1.3);
      const coin = this.coin({ y: -90, scale });
      // Placed right below the bowl in the order of drawing, so the coins come out from behind it.
      board.addChildAt(coin, board.getChildIndex(bowl));
      const ms = MathUtils.getRandomValue(900, 1400);
      const [x, angle] = [MathUtils.getRandomValue(-560, 560), MathUtils.getRandomValue(-500, 500)];
      // Two tweens share one coin: this one drifts and turns evenly, the other goes up for 40% of
      // the time and down for 60%. Together they draw an arc and end at the same moment.
      tween<Container>(coin).to({ x, angle }, ms);
      tween<Container>(coin)
        .to({ y: MathUtils.getRandomValue(-340, -160) }, ms * 0.4, ease.quadOut)
        .to({ y: 460 }, ms * 0.6, ease.quadIn)
        .call(() => coin.destroy());
    }
  }
}
