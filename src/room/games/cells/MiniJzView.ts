/*
 * Plays a win out on a board of four by four cells. The script splits the win into rounds of
 * shares, then spins for as long as spins are left and a cell is still closed. Each spin bursts
 * the closed cells one after another, and the first find of a round refills the spins. The map of
 * numbers is the shared state: a find enters its label there, the next spin skips the cells it
 * holds, and at the end its labels fly into the total before the coins are shown.
 */
import { CONFIG } from '../../../core/CONFIG';
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, type Honours, rateOf } from '../BonusGame';
import { CELLS, sharesOf } from './shares';

/**
 * Must not be less than the three rounds that sharesOf deals: three spins without a find still
 * reach the last round, where the rest of the win lies.
 */
const SPINS = 3;
/** From the board's middle. */
const WELLS = { x: -195, y: -129, across: 130, down: 114 };
const COUNTER = { x: -192, y: -228 };
const TOTAL = { x: 93, y: -228 };
/** Shorter and shorter pauses between the cells. */
const revealPause = (step: number): number => (320 - 30 * step < 20 ? 33 : 320 - 30 * step);
/**
 * 230 ms before the first flight, 220 before the second, and not under 33.
 */
const flightPause = (step: number): number => Math.max(33, 230 - 10 * step);
/** All numbers are read from afar: a share fills its cell. */
const LARGE = 1.6;
const SHARE = { width: 104, height: 92 };

/** Sixteen mooncakes burst over the seat: some hide a share of the win, and each find brings back all three spins. */
export class MiniJzView extends BonusGame {
  private readonly counter = this.number(SPINS);
  private readonly total = this.number(0);
  private cakes: Armature[] = [];
  /**
   * Keyed by cell, 0 to 15, row by row; a cell with an entry is open and takes no part in later
   * spins.
   */
  private readonly numbers = new Map<number, BitmapLabel>();
  private spins = SPINS;

  protected override *script(): Script<number> {
    const { board, coins, counter, total } = this;
    const price = this.param<number>();
    // With a price the win is counted in whole shots: 1000 coins at 30 make 33. A price of 0 or
    // none falls back on the rate of the start.
    const rounds = sharesOf(price ? Math.floor(coins / price) : rateOf(this.start));
    this.sound('jz_game_bgm1');
    board.addChild(Object.assign(new Picture('luckyJz_board_png'), { middle: true }));
    board.addChild(Object.assign(counter, COUNTER, { scale: LARGE }), Object.assign(total, TOTAL, { scale: LARGE }));
    total.visible = false;
    this.cakes = Array.from({ length: CELLS }, (_, i) => {
      const cake = this.bring('luckydb_jz', WELLS.x + (i % 4) * WELLS.across, WELLS.y + Math.floor(i / 4) * WELLS.down);
      cake.stopAt('jz_bao', 0);
      return cake;
    });
    board.scale.set(0);
    // Over a seat every screen has room for the whole of it.
    yield moved(tween<Container>(board).to(sized(1), 300, ease.backOut).wait(500));

    // Past the third round there are no shares, so the spins run out: finds in all three rounds
    // are followed by three empty ones, unless every cell is open before.
    for (let round = 0; this.spins && this.numbers.size < CELLS; round++) yield* this.spin(rounds[round] ?? [], round);
    yield* this.collect(rounds);
    yield* this.show(coins);
    return rateOf(this.start);
  }
  /** It stays a small show, however much it has won. */
  override honours(): Honours {
    return { flyNum: getFlyPropNum(this.paid) };
  }

  private *spin(shares: readonly number[], round: number): Script {
    const closed = [...this.cakes.keys()].filter((cell) => !this.numbers.has(cell));
    if (round) this.sound('jz_game_jzdrop');
    for (const cell of round ? closed : []) {
      const cake = this.cakes[cell];
      cake.stopAt('jz_bao', 0);
      cake.alpha = 0;
      tween<Container>(cake).to({ alpha: 1 }, 240);
    }
    // Must come before the reveals: a find sets the spins back to three, and counting down
    // afterwards would take one off again.
    yield* this.count(this.spins - 1);
    let found = false;
    let ms = 0;
    const reveals = closed.map((cell, step) => {
      // The pauses add up, so the cells burst at 320, 610, 870 ms and so on; the wait at the end
      // runs 1440 ms past the last of them.
      ms += revealPause(step);
      return played(
        this.reveal(cell, shares[cell] ?? 0, ms, () => {
          // The flag is shared by all cells of the round, so the refill and its sounds come once,
          // however many shares turn up.
          if (found) return;
          found = true;
          this.sound('jz_game_fire');
          this.sound('jz_game_addnum');
          this.refill();
        }),
      );
    });
    yield all(...reveals, after(ms + 1440));
  }
  private *count(spins: number): Script {
    this.spins = spins;
    this.counter.text = `${spins}`;
    yield moved(this.swell(this.counter, 1.5));
  }
  private refill(): void {
    this.spins = SPINS;
    this.counter.text = `${SPINS}`;
    this.swell(this.counter, 2);
  }
  private swell(shown: Container, size: number) {
    return tween(shown)
      .to(sized(size * LARGE), 120, ease.quadOut)
      .to(sized(LARGE), 240, ease.backOut);
  }
  private *reveal(cell: number, share: number, ms: number, finds: () => void): Script {
    const cake = this.cakes[cell];
    yield after(ms);
    yield new Act(cake, 'jz_bao').at('show');
    if (!share) {
      this.sound('jz_game_jzbao');
      return;
    }
    const number = this.number(share, cake, 'jbsz');
    // The smaller ratio keeps both sides inside the cell: a label 208 wide and 46 high gets
    // min(0.5, 2) = 0.5.
    number.scale.set(Math.min(SHARE.width / number.width, SHARE.height / number.height));
    this.numbers.set(cell, number);
    finds();
    this.sound('jz_game_pencoin');
    yield new Act(cake, 'jb_cx').end;
  }

  /** The shares fly into the total, one after the other. */
  private *collect(rounds: readonly number[][]): Script {
    const { total } = this;
    total.visible = true;
    this.sound('jz_game_bet');
    yield moved(this.swell(total, 1.6));
    let ms = 0;
    let sum = 0;
    const cells = [...this.numbers].sort(([a], [b]) => a - b);
    // A generator cannot be an arrow function, so the view is handed in as this through
    // flies.call.
    const flies = function* (this: MiniJzView, cell: number, number: BitmapLabel, wait: number): Script {
      yield after(wait);
      this.sound('jz_game_coinfly');
      // TOTAL is measured on the board, so the label leaves its cake for the board and starts from
      // where the cake stands.
      this.board.addChild(number).position.copyFrom(this.cakes[cell]);
      yield moved(tween<Container>(number).to(TOTAL, 240));
      number.destroy();
      // Added on landing, so the total keeps step with the flights; the rounds that gave this cell
      // nothing add 0.
      sum += rounds.reduce((all, round) => all + round[cell], 0);
      total.text = `${sum}`;
      this.sound('jz_game_betlight');
    };
    const flights = cells.map(([cell, number], step) => {
      ms += flightPause(step);
      return played(flies.call(this, cell, number, ms));
    });
    yield all(...flights, after(ms + 400));
  }
  private *show(coins: number): Script {
    this.sound('jz_game_smollend');
    const plate = this.bring('game_plate');
    this.number(CONFIG.reconvertHB(coins), plate);
    yield all(new Act(plate, ...this.graded(1)).end, after(1840));
  }
}
