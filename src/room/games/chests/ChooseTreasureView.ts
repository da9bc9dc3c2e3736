/*
 * Runs a game of double or nothing more than the base prize, over at most six rounds. Each round
 * writes out the stakes, lets the chests appear, waits for a pick, the clock or the retreat
 * button, and then takes an answer from the server or works it out here when the number of winning
 * picks was told beforehand. The rate holds what is won so far, in shots; the texts multiply it by
 * the price to show coins, and the script returns it. The retreat button works only through the
 * callback that the running choice sets.
 */
import { PropEnum } from '../../../config/enums/items';
import { FunctionKillType } from '../../../config/enums/pond';
import { CONFIG } from '../../../core/CONFIG';
import { button, gold, words } from '../../../core/kit';
import { Act, all, first, got, type Script, type Wait } from '../../../core/motion/script';
import { Director } from '../../../core/screens/Director';
import { choose, ticksOn } from '../../../core/ui/choose';
import { openItemConfirm } from '../../../core/ui/dialogs';
import { popTips } from '../../../core/ui/tips';
import { UIWrap } from '../../../core/ui/UIWrap';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, tellServer } from '../BonusGame';

/**
 * What is sent to the server as the player's decision in a round.
 */
const [LEAVE, PICK] = [0, 1];
/**
 * Six doublings make 64 times the first prize, which is the highest the game can show.
 */
const ROUNDS = 6;
/** In shots, where the server tells no more than how many picks win. */
const PRIZE = 75;
const SECONDS = 5;
/** Up to here the least prize is written out. */
const PLAIN = 10_000_000;
const CHESTS = { side: 270, y: 196 };

/** Two chests: gold in one doubles the prize, a crab in the other takes all that has been doubled. */
export class ChooseTreasureView extends BonusGame {
  private readonly odds = words('', { y: -138, size: 28, bold: true, outline: 0x2e1206, middle: true })({});
  private readonly kept = gold('', { y: 248, size: 32, middle: true })({});
  private readonly clock = gold('', { y: 90, size: 64, middle: true })({});
  private readonly timeUp = words('超时将打开左边的宝箱', {
    y: 150,
    size: 28,
    outline: 0x2e1206,
    middle: true,
    visible: false,
  })({});
  private readonly retreat = button('撤退', { color: 'blue', width: 240, height: 88, y: 310 })({});
  private next!: BitmapLabel;
  private price = 0;
  /**
   * Doubled by a win and set back to the base prize by a loss.
   */
  private rate = 0;
  /** So many picks win for certain. */
  private sure = 1;
  /** Asks whether he really goes; only while he may choose. */
  private leave?: () => void;

  protected override *script(): Script<number> {
    const told = this.param<number | readonly number[]>() ?? [];
    const lucky = typeof told === 'number' ? told : undefined;
    // A single number tells how many picks win, so prize and price are filled in here; otherwise
    // both come as a pair, and a missing one counts as 0.
    const [prize = 0, price = 0] = typeof told === 'number' ? [PRIZE, this.start.roomer.getCurGunRate()] : told;
    this.rate = prize;
    this.price = price;
    // Here even the first pick can lose, so the risk is named from round 1 and not from round 2.
    if (lucky !== undefined) this.sure = 0;
    this.ground('ground_chest');
    this.sound('jxjx_ui');
    const way = this.bring('ct_rukou');
    yield new Act(way, 'ct_rukou').end;
    way.destroy();
    const prizes = Object.assign(this.bring('game_plate', 0, -226), { scale: 0.74 });
    new Act(prizes, ...this.graded(1));
    // Starts with the highest prize; tell replaces it with the next doubling before the first
    // choice.
    this.next = this.number(this.written(prize * 2 ** ROUNDS), prizes);
    this.board.addChild(this.odds, this.kept, this.retreat, this.clock, this.timeUp);
    const leaves = new UIWrap(this.retreat);
    // Outside a choice there is no callback, and a click brings only a hint to wait.
    leaves.onClick = () => (this.leave ? this.leave() : popTips('请等候此轮结果出现!'));
    this.retreat.label = 'retreatBtn';
    const chests = ['leftBox', 'rightBox'].map((label, i) =>
      Object.assign(this.bring('ct_box', (2 * i - 1) * CHESTS.side, CHESTS.y), { label }),
    );

    let hasLeft = false;
    for (let round = 1; round <= ROUNDS; round++) {
      this.tell(round, prize);
      // Both chests have to finish appearing before the clock of the choice starts.
      yield all(...chests.map((chest) => new Act(chest, 'ct_chuxian', 'ct_chixu').end));
      const chosen = yield* this.choice(chests);
      // It answers the finger before the server does.
      if (chosen) tween<Container>(chosen).to(sized(1.1), 100, ease.quadOut).to(sized(1), 200);
      const answer = lucky === undefined ? yield* got(this.ask(chosen ? PICK : LEAVE)) : this.judge(round <= lucky);
      // No answer ends the game like a retreat: the rate stays as it was after the last win, and
      // the plate shows it.
      hasLeft = !answer || !chosen;
      if (!answer || !chosen) break;
      // A lost pick may come with a bet of 0, which falls back on the base prize. That is not
      // above the current rate, so it plays as a loss.
      const won = ('f_iBet_u4' in answer && answer.f_iBet_u4) || prize;
      const wins = won > this.rate;
      this.rate = won;
      yield* wins
        ? this.opens(chosen, 'ct_chenggong', 's_suc1', 'ct_win', this.written(won))
        : this.opens(chosen, 'ct_shibai', 's_fail1', 'ct_lose', this.least(won));
      // A type of 0 means that no further round follows.
      if (!answer.f_cType_u1) break;
    }
    // Reports the number of doublings kept: leaving with 300 on a base of 75 gives log2(4) = 2,
    // and a loss gives log2(1) = 0.
    if (lucky !== undefined) tellServer(FunctionKillType.BOX_END, Math.log2(this.rate / prize));
    leaves.destroy();
    this.board.visible = false;
    // What a chest held has been seen.
    if (hasLeft) yield* this.plate(this.rate);
    return this.rate;
  }
  /** As a server answers that decides pick by pick. */
  private judge(wins: boolean) {
    // With two lucky picks the rate goes 75, 150, 300, and the third pick answers 0, which the
    // script turns back into 75.
    return { f_iBet_u4: wins ? 2 * this.rate : 0, f_cType_u1: Number(wins) };
  }
  private written(rate: number): string {
    return CONFIG.reconvertHB(rate * this.price);
  }
  private least(base: number): string {
    const coins = base * this.price;
    return coins > PLAIN ? this.written(base) : `${CONFIG.expandCurrency(coins)}`;
  }
  private tell(round: number, base: number): void {
    const risk = round > this.sure ? `猜中奖励翻倍，猜错只得基础奖励:${this.least(base)}` : '任选一个宝箱，奖励翻倍';
    this.odds.text = `[第${round}/${ROUNDS}轮] ${risk}`;
    this.next.text = this.written(2 * this.rate);
    this.kept.text = `撤退可得奖励:${this.written(this.rate)}`;
  }

  /** The chest that is picked, the left one when time is over; nothing when he leaves with what he has. */
  private *choice(chests: readonly Armature[]): Script<Armature | undefined> {
    const { clock, timeUp } = this;
    // The last second shows 0.
    const tell = ticksOn(clock, (left) => `${Math.max(0, left - 1)}s`);
    clock.visible = timeUp.visible = true;
    // One second more than is shown, since the clock writes one less than is left: it runs from 5
    // to 0.
    const picked = choose(new Map(chests.map((chest) => [chest, chest])), SECONDS + 1, tell);
    const chosen = yield* got(first(picked, this.goes));
    clock.visible = timeUp.visible = false;
    // Leaving has to be told apart first: undefined from the timer stands for the left chest, but
    // undefined returned from here stands for a retreat.
    return chosen === 'leaves' ? undefined : (chosen ?? chests[0]);
  }
  /**
   * An arrow function in a field, so that this is still the view when the wait is handed to first.
   * While it waits the button opens the dialog, and confirming that ends the choice.
   */
  private readonly goes: Wait<'leaves'> = (go) => {
    let dialog: Container | undefined;
    this.leave = () => {
      const now = [{ itemId: PropEnum.GOLD, count: this.rate * this.price }];
      dialog = openItemConfirm(Director.getTopLayer(), () => go('leaves'), this, '是否确认领取当前奖励并退出?', now);
    };
    // Undoes the wait: the button is without effect again, and a dialog still open goes, so it
    // cannot confirm a retreat after the choice is over.
    return () => {
      this.leave = undefined;
      dialog?.destroy();
    };
  };

  /** What it held is shown alone, with what the prize is now. */
  private *opens(chest: Armature, animation: string, sound: string, held: string, prize: string): Script {
    const lid = new Act(chest, animation);
    yield lid.at('open');
    this.sound(sound);
    this.shake();
    yield lid.end;
    // The board is hidden only while the outcome stands alone; it comes back for the next round.
    this.board.visible = false;
    const db = this.outcome(prize, { art: 'ct_jl', sound: '' });
    yield new Act(db, held).end;
    db.destroy();
    this.board.visible = true;
  }
}
