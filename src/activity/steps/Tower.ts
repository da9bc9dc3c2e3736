/*
 * Shows a finished game as a script that yields waits. In each turn play lets the player choose a
 * side, tosses the coins left, sends the first of them to the turn's floor and marks a pool, with
 * a board for a pool that is won; the sum is counted up at the end. The choice decides which faces
 * and signs are seen, not how many coins go or what is won. rest has to set the stake before a
 * game, as the rates, boards and sums are read from it.
 */
import { floors, resultOf, stakes, type Turn } from '../../config/stepTower';
import { DBFactory } from '../../core/armature/DBFactory';
import { Act, after, all, clipEnd, first, got, moved, played, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { written } from '../../core/text/written';
import { BitmapLabel } from '../../engine/text';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { LaterArt } from '../parts/LaterArt';
import type { GSUI } from './GSUI';
import { GSItemView, GSLeftView, GSPoolView, light } from './pieces';

const SECONDS = 10;
const BOARD = 'jjhd_ban';
/** The highest floor is taller than the others. */
const [TOP, BELOW, STOREY] = [44, 127, 47];
/** Four coins above three. */
const COINS = [0, 1, 2, 3, 4, 5, 6].map((i) =>
  i < 4 ? { x: 637 + 118 * i, y: 288 } : { x: 696 + 118 * (i - 4), y: 388 },
);
/** Where the coins are counted. */
const SUM = { x: 827, y: 462 };
/**
 * Ends with undefined, which tells a second gone by from a tap's true or false.
 */
const second = after(1000) as Wait<undefined>;
/** Greater totals count up in greater steps. */
const paceOf = (total: number): number => (total >= 200 ? 4 : total >= 100 ? 2 : 1);

/** The tower, its pools and the coins that climb it: plays a game turn by turn. */
export class Tower {
  private readonly roll = new LabelEffect();
  private readonly boardArt = new LaterArt('jiegsShow');
  private readonly floors: GSLeftView[] = [];
  private readonly pools: readonly GSPoolView[];
  private readonly coins: readonly GSItemView[];
  private stake = 0;
  /**
   * Present while a choice is waiting; at other times the buttons call nothing.
   */
  private tap?: (isLeft: boolean) => void;
  /**
   * The returned function is the wait's cleanup. It drops the callback, so a tap after the wait
   * has ended can't reach it.
   */
  private readonly tapped: Wait<boolean> = (go) => {
    this.tap = go;
    return () => {
      this.tap = undefined;
    };
  };

  constructor(private readonly ui: GSUI) {
    const top = floors().length - 1;
    // Each lies behind the one above it.
    for (let i = top; i >= 0; i--) {
      // The top floor lies at 44 + 74 - 30 = 88. The next one down is at 127, then 174, then 221,
      // each a storey of 47 lower.
      const y = i === top ? TOP + 74 - 30 : BELOW + STOREY * (top - 1 - i);
      this.floors[i] = Object.assign(ui.leftGroup.addChildAt(new GSLeftView(i), 0), { y });
    }
    // The first stake tells how many pools there are; their values are filled in by rest for the
    // stake in play.
    this.pools = stakes()[0].superA.map((_, i) => ui.poolGroup.addChild(new GSPoolView(i)));
    this.coins = COINS.map((home) => ui.coinGroup.addChild(new GSItemView(home)));
    ui.bindUIClick(ui.leftBtn, () => this.tap?.(true));
    ui.bindUIClick(ui.rightBtn, () => this.tap?.(false));
  }
  /** All as before a game for this stake. */
  rest(stake: number): void {
    const { ui } = this;
    const { base, superA } = stakes()[stake];
    // Kept for showRates, proclaim and count, which take no stake of their own.
    this.stake = stake;
    ui.selectGroup.visible = ui.maskBg.visible = false;
    ui.baseLab.text = written(base);
    ui.rateLab.text = '';
    for (const floor of this.floors) floor.rest();
    for (const [i, pool] of this.pools.entries()) pool.rest(superA[i]);
    for (const coin of this.coins) coin.rest();
  }
  /** The floors turn over to what they multiply. */
  showRates(): void {
    for (const floor of this.floors) floor.show(this.stake);
  }

  *play(turns: readonly Turn[]): Script {
    // All floors go dark first; each turn lights its own again through reach.
    for (const floor of this.floors) floor.darken();
    // The coins still in play. Slicing makes new arrays, so `this.coins` keeps all seven for the
    // next rest; turns of two coins leave 5, 3 and 1.
    let board = this.coins;
    for (const [at, turn] of turns.entries()) {
      const isLeft = yield* this.choose();
      yield* this.toss(board, turn.coins, isLeft);
      yield* this.climb(at, turn, board.slice(0, turn.coins), isLeft);
      board = board.slice(turn.coins);
      // Pools are numbered from 1 in a turn and from 0 in the array.
      const pool = this.pools[turn.pool - 1];
      if (yield* pool.mark()) yield* this.proclaim(turn.pool);
    }
    yield* this.count(turns);
  }
  /** Who doesn't choose in time gets the side that is lit. */
  private *choose(): Script<boolean> {
    const { selectGroup, maskBg, leftGuang, rightGuang, cdLab, cdGroup, flagBmp } = this.ui;
    let isLeft = Math.random() <= 0.5;
    selectGroup.visible = maskBg.visible = cdGroup.visible = flagBmp.visible = true;
    for (let left = SECONDS; left > 0; left--) {
      leftGuang.visible = isLeft;
      rightGuang.visible = !isLeft;
      cdLab.text = `${left}`;
      // The last second's pulse is dropped before the group grows again, or two tweens would pull
      // at its scale.
      removeTweens(cdGroup);
      cdGroup.scale.set(2);
      tween(cdGroup)
        .wait(300)
        .to(sized(1.2), 100, ease.backOut)
        .call(() => SoundMgr.playSound('Sound_djs'));
      const chosen = yield* got(first<(boolean | undefined)[]>(this.tapped, second));
      // Without a tap the light changes sides each second.
      isLeft = chosen ?? !isLeft;
      if (chosen !== undefined) break;
    }
    // The last change comes after the last drawn second, so the lights are set once more. After
    // ten changes without a tap, that is the side that was lit first.
    leftGuang.visible = isLeft;
    rightGuang.visible = !isLeft;
    // `selectGroup` itself stays, so the chosen side remains lit while the coins are tossed.
    maskBg.visible = cdGroup.visible = flagBmp.visible = false;
    return isLeft;
  }
  /** The first coins show the other side, and go. */
  private *toss(board: readonly GSItemView[], gone: number, isLeft: boolean): Script {
    if (!board.length) return;
    SoundMgr.playSound('Sound_fjb');
    // `<` binds before `===`. With two coins going and the left side (yb) chosen, coins 0 and 1
    // give true === true and show hl, the others yb. With the right side chosen it is the reverse,
    // so those that go always show the side not taken.
    yield all(...board.map((coin, i) => played(coin.toss(i < gone === isLeft ? 'hl' : 'yb', i >= gone))));
  }
  private *climb(at: number, turn: Turn, gone: readonly GSItemView[], isLeft: boolean): Script {
    const floor = this.floors[at];
    // A floor's goal is measured within `leftGroup`, so the group's own place is added for the
    // coins, which live in another group.
    const { x, y } = this.ui.leftGroup;
    floor.reach(turn.coins, isLeft);
    // The fixed 600 ms keep the pace of a turn in which no coin goes.
    yield all(after(600), ...gone.map((coin) => played(coin.leave(x + floor.goal.x, y + floor.goal.y))));
    yield* floor.mark(turn);
  }
  private *proclaim(pool: number): Script {
    // The board's art loads apart from the stage, and the armature can't be built before it is
    // here.
    yield this.boardArt.here;
    const { resultGroup, maskBg, selectGroup } = this.ui;
    const board = resultGroup.addChild(DBFactory.instance.buildArmature(BOARD, BOARD, BOARD));
    const value = new BitmapLabel('font4_fnt', written(stakes()[this.stake].superA[pool - 1]));
    value.scale.set(0.8);
    // Centred by its pivot, so that numbers of different length sit alike on the board.
    value.pivot.set(value.width / 2, value.height / 2);
    board.put('number', value);
    maskBg.visible = true;
    selectGroup.visible = false;
    yield new Act(board, `span${pool}`).end;
    yield new Act(board, `idle${pool}`).end;
    maskBg.visible = false;
    // The choice comes back for the next turn; after the last one count hides it.
    selectGroup.visible = true;
    board.destroy();
  }
  private *count(turns: readonly Turn[]): Script {
    const { ui, stake } = this;
    ui.selectGroup.visible = false;
    const { base, superA } = stakes()[stake];
    const { rate, pools, total } = resultOf(stake, turns);
    for (let shown = 0; shown < rate; ) {
      // A rate of 250 climbs by 4 to 248 and is then capped at 250. A rate of 0 skips the loop and
      // leaves the label empty.
      shown = Math.min(rate, shown + paceOf(rate));
      ui.rateLab.text = `x${shown}`;
      yield after(50);
    }
    yield this.fly(SUM.x - 270, SUM.y);
    yield* this.rollTo(base, base * rate);
    if (pools.length) {
      yield all(...pools.map((id) => this.fly(this.pools[id - 1].x, this.pools[id - 1].y)));
      // Starts from the total without the pools' prizes, so this second roll shows just what the
      // pools add.
      yield* this.rollTo(total - pools.reduce((sum, id) => sum + superA[id - 1], 0), total);
    }
    yield after(1000);
  }
  /** A light goes to where the coins are counted. */
  private fly(x: number, y: number): Wait {
    const clip = this.ui.flyGroup.addChild(light('fly', x, y));
    clip.play('play');
    const flight = tween(clip).to({ x: SUM.x - clip.width / 2, y: SUM.y - clip.height / 2 }, 500);
    // The light removes itself on arrival, which also ends the wait.
    return moved(flight.call(() => clip.destroy()));
  }
  private *rollTo(initNum: number, num: number): Script {
    const burst = this.ui.flyGroup.addChild(light('bao1', 0, 0));
    burst.scale.set(3);
    burst.position.set(SUM.x - 1.5 * burst.width, SUM.y - 1.5 * burst.height);
    this.roll.playEffect(this.ui.baseLab, { time: 2000, regulator: 50, initNum, num, isEN: true });
    // The clip may be shorter than the roll, so both are awaited before the next sum starts on the
    // same label.
    yield all(clipEnd(burst), after(2000));
    burst.destroy();
  }

  destroy(): void {
    // The roll and the board's art are released here; the floors, pools and coins are children of
    // the stage.
    this.roll.destroy();
    this.boardArt.destroy();
  }
}
