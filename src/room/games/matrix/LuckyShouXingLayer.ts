/*
 * Plays a bonus game of card rounds, from the parts dropping in to the plate with the final total.
 * The script deals the rounds it was given one by one, then asks the server either to close or to
 * sell one more, and rounds sold join the same list. In each round the board turns up its winning
 * block, the signs fly into a slot and the ladder's light stops at the round's rate. `total`
 * carries the winnings between these steps: `reward` raises it, the script takes the price of a
 * round from it, and it is what the script returns.
 */
import { CARD_RATES } from '../../../config/cardMatrix';
import { ALL, amount, crossAt, well } from '../../../core/kit';
import { Act, after, all, got, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { choose } from '../../../core/ui/choose';
import { MathUtil } from '../../../core/util/MathUtil';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture, type PointData, Shape } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';
import { Ladder, type Round } from './Ladder';
import { MatrixCard } from './MatrixCard';
import { MatrixSlot } from './MatrixSlot';
import { outlineOf, patternOf, runsOf, SIDE } from './pattern';

const MatrixSkin = group().with({
  gpTotal: well({ width: 420, height: 84, y: -300, middle: true }).with({
    lbTotalBet: amount({ centerX: 0, centerY: 0, middle: true }, 'font19_fnt'),
  }),
  gpCards: group(
    { width: 540, height: 486, x: -95, y: 30, middle: true },
    picture('luckySWK_board_png', { borders: 60, ...ALL }),
  ).with({
    // Games are drawn smaller on a phone than its windows are.
    btnClose: crossAt({ right: -52, top: -52, width: 86, height: 86 }),
  }),
});

/** What the server tells: the rounds it has dealt, and what another one costs. */
interface Dealt {
  cost?: number;
  isEnd?: number;
  msg?: { f_iTypes_3_4: number[]; f_iValues_3_4: number[]; f_iBets_3_4: number[] };
}
/**
 * The three arrays run in parallel, one entry per round. Without `msg` there are no rounds, and
 * the game goes straight to its result.
 */
const roundsOf = ({ msg }: Dealt): Round[] =>
  msg?.f_iBets_3_4.map((bet, i) => ({ type: msg.f_iTypes_3_4[i], count: msg.f_iValues_3_4[i], bet })) ?? [];

const [CLOSE, BUY] = [1, 2];
/**
 * Also the number of slots, and so the place of the first offer: it can come only after the third
 * round.
 */
const FREE = 3;
const MOST = 6;
/**
 * Stands in when no cost is told, and is the base for the ladder's factor and for the stronger
 * shake in `reward`.
 */
const USUAL_COST = 1500;
const SECONDS = 10;
/** He may also leave, once he has seen the offer. */
const CLOSABLE = 7;
const PITCH = { x: 114, y: 101 };
const BAR = { height: 104, edge: 44 };
const LADDER = { x: -490, y: 30 };
const SLOTS = { x: 262, y: 30, pitch: 162 };
const KING = { x: 508, y: 90 };
const IDLE = 'idle';
/**
 * Measured from the middle of the board, to the middle of the cell. With a `SIDE` of 4, cell 5 is
 * column 1, row 1: x = (1 - 1.5) * 114 = -57, y = -50.5.
 */
const placeOf = (cell: number): PointData => ({
  x: ((cell % SIDE) - (SIDE - 1) / 2) * PITCH.x,
  y: (Math.floor(cell / SIDE) - (SIDE - 1) / 2) * PITCH.y,
});
const RESULT = 'luckydb_swkjs';
const CELLS = [...Array(SIDE * SIDE).keys()];

/** The monkey king's cards: those that win fill a slot, and a light finds out what they are worth. More rounds are for sale. */
export class LuckyShouXingLayer extends skinned(MatrixSkin, BonusGame) {
  protected override readonly flies = byCoins;
  private king!: Armature;
  private readonly outline = new Shape();
  private readonly bars = new Group();
  private readonly ladder = Object.assign(new Ladder(), LADDER);
  private readonly cards = CELLS.map((cell) => Object.assign(new MatrixCard(), placeOf(cell)));
  private readonly slots = Array.from({ length: FREE }, (_, i) =>
    Object.assign(new MatrixSlot(), { label: `slot${i + 1}`, x: SLOTS.x, y: SLOTS.y + (i - 1) * SLOTS.pitch }),
  );
  private total = 0;

  protected override *script(): Script<number> {
    const { board, gpTotal, gpCards, btnClose, ladder, cards, slots, outline, bars } = this;
    let { cost = USUAL_COST, isEnd = 0, ...begun } = this.param<Dealt>() ?? {};
    const rounds = roundsOf(begun);
    this.expect(RESULT);
    this.ground('ground_swk');
    this.king = this.bring('zqfish_qtxs', KING.x, KING.y);
    board.addChild(gpTotal, gpCards, ladder, ...slots);
    // Cards, outline and bars are placed round a zero in the middle, while the board's own
    // children count from its corner.
    const field = Object.assign(new Group(), { x: gpCards.width / 2, y: gpCards.height / 2 });
    gpCards.addChild(field, btnClose);
    field.addChild(...cards, outline, bars);
    btnClose.visible = false;
    SoundMgr.playBGM('sx_BG');
    yield* this.open();

    // The array iterator is live, so rounds pushed at the end of the body are dealt by this same
    // loop.
    for (const [i, round] of rounds.entries()) {
      // From the third round on, each one uses the last slot, which `deal` clears first.
      yield* this.deal(round, cost, slots[Math.min(i, FREE - 1)]);
      yield after(i < FREE - 1 ? 1000 : 500);
      // Nothing is asked while given rounds remain, nor once the server has said that it is over.
      if (i < FREE - 1 || isEnd) continue;
      // An offer needs winnings that cover the price, and the sixth round (i = 5) is the last,
      // with no offer after it. Without an offer `buys` is false and CLOSE is sent.
      const buys = this.total >= cost && i < MOST - 1 && (yield* this.offer(cost, rounds.slice(-2)));
      // The price goes off the display before the answer comes; if no round is sold, it is put
      // back below.
      if (buys) this.show(this.total - cost);
      const answer = yield* got(this.ask(buys ? BUY : CLOSE));
      const more = this.details<Dealt>(answer);
      if (answer?.f_cType_u1 === CLOSE || !more) {
        // Nothing was sold.
        if (buys) this.show(this.total + cost);
        break;
      }
      // A cost that is not told again stays as it was, but `isEnd` falls back to 0.
      ({ cost = cost, isEnd = 0 } = more);
      rounds.push(...roundsOf(more));
    }
    board.visible = false;
    yield* this.plate(this.total, { art: RESULT, sound: 'sx_end' });
    return this.total;
  }
  private *open(): Script {
    const { king, ladder, gpCards, gpTotal, slots } = this;
    this.sound('sx_ST');
    this.show(0);
    king.play(IDLE, 0);
    const parts: Container[] = [gpCards, ladder, ...slots, gpTotal, king];
    yield all(
      ...parts.map((part, i) => {
        // The layout's own y has to be read before the part is lifted out of view, as it is where
        // the tween lands. All parts are lifted at once and only their falls are staggered, by 90
        // ms each.
        const { y } = part;
        part.y = -900;
        return moved(
          tween<Container>(part)
            .wait(90 * i)
            .to({ y }, 450, ease.backOut),
        );
      }),
    );
    this.shake(2);
    ladder.roll();
    yield after(700);
  }
  private show(total: number): void {
    this.total = total;
    this.lbTotalBet.text = `${total}`;
  }

  // ── A round ────────────────────────────────────────────────────────────────

  private *deal(round: Round, cost: number, slot: MatrixSlot): Script {
    const { cards, ladder } = this;
    const wins = patternOf(round.count);
    const winners = cards.filter((_, cell) => wins[cell]);
    slot.clear();
    ladder.roll(round);
    yield all(...cards.map((card) => played(card.close())));
    // Picks a losing kind that differs from the winning one, given that `RandInt` leaves out its
    // upper bound. With 5 kinds and type 2, 2 + 0..3 modulo 5 is 2, 3, 4 or 0, which gives 3, 4, 5
    // or 1.
    const another = (): number => 1 + ((round.type + MathUtil.RandInt(0, CARD_RATES.length - 1)) % CARD_RATES.length);
    const types = wins.map((win) => (win ? round.type : another()));
    yield* this.during('sx_turn', all(...cards.map((card, cell) => played(card.turn(types[cell], 30 * cell)))));
    // Rates grow with the price but do not sink below the usual: a cost of 3000 doubles them, one
    // of 750 leaves them as they are.
    ladder.stop(round, Math.max(1, cost / USUAL_COST));

    yield* round.count === cards.length ? this.shineAll(winners) : this.shineLine(wins, winners);
    this.dimBars();
    new Act(this.king, 'attack1', IDLE);
    const flights = winners.map((card, i) => played(this.catchSign(card, i, round, slot)));
    // The light runs while the signs still fly, and the round ends only when both are done.
    yield all(...flights, played(this.reward(round, slot)));
    this.outline.clear();
  }
  /** The block is outlined, and its cards light up one after the other. */
  private *shineLine(wins: readonly boolean[], winners: readonly MatrixCard[]): Script {
    const { outline } = this;
    // The outline runs through corners, not middles of cells, so it is centred by `SIDE / 2`:
    // corner 0 lies half a pitch before the middle of cell 0.
    const way = outlineOf(wins).flatMap(([x, y]) => [(x - SIDE / 2) * PITCH.x, (y - SIDE / 2) * PITCH.y]);
    if (way.length) outline.clear().poly(way).stroke({ width: 7, color: 0x21febe, join: 'round' });
    outline.alpha = 0;
    tween<Container>(outline).to({ alpha: 1 }, 120).to({ alpha: 0.3 }, 120).to({ alpha: 1 }, 120);
    const lit = function* (): Script {
      for (const card of winners) {
        card.light();
        yield after(174);
      }
    };
    yield* this.during('sx_lineM', all(played(lit()), played(this.growBars(wins))));
  }
  /** Light grows along each row of them, one row after the other. */
  private *growBars(wins: readonly boolean[]): Script {
    for (const { cell, length } of runsOf(wins)) {
      const { x, y } = placeOf(cell);
      const width = length * PITCH.x;
      const bar = Object.assign(new Picture('murvartswk_quan_04_png', BAR.edge), { width: 0, height: BAR.height });
      bar.position.set(x - PITCH.x / 2, y - BAR.height / 2);
      this.bars.addChild(bar);
      // Wider bars take longer, and each is waited for: two cells make 228 wide and take 378 ms.
      yield moved(tween(bar).to({ width }, width + 150));
    }
  }
  /** They run off to the side while the cards are collected. */
  private dimBars(): void {
    let wait = 0;
    for (const bar of this.bars.children) {
      // Moving x by the full width while the width shrinks keeps the right edge still. Waits add
      // up, so after a bar of 228 the next one starts at 378 ms. Nobody waits for this; it runs
      // beside the flights.
      const ms = bar.width + 150;
      tween(bar)
        .wait(wait)
        .to({ width: 0, x: bar.x + bar.width }, ms)
        .call(() => bar.destroy());
      wait += ms;
    }
  }
  private *shineAll(winners: readonly MatrixCard[]): Script {
    this.sound('sx_Slam');
    for (const card of winners) card.light();
    yield* this.shout('luckyT_get', 'luckyT_2_span', 'luckyT_2_idle', this.gpCards);
  }
  /** One after the other the signs burst out of their cards and into the slot. */
  private *catchSign({ sign }: MatrixCard, place: number, round: Round, slot: MatrixSlot): Script {
    yield after(150 * place);
    this.sound(`sx_bao${(place % 3) + 1}`);
    this.shake(0.4);
    const flying = this.board.addChild(Object.assign(new Picture(sign.key), { middle: true }));
    const from = this.middleOf(sign);
    flying.position.copyFrom(from);
    this.burst(from);
    // The card's own sign stays behind, dimmed; the next flip of the card sets its alpha back to
    // 1.
    sign.alpha = 0.3;
    yield moved(
      tween<Container>(flying)
        .to(sized(1.4), 120, ease.quadOut)
        .to({ x: slot.x, y: slot.y - 18, ...sized(0.8) }, 330, ease.quadIn),
    );
    flying.destroy();
    slot.catch(round);
  }
  private *reward(round: Round, slot: MatrixSlot): Script {
    const { ladder, lbTotalBet, king, total } = this;
    const runs = this.sound('sx_leftR');
    // The least time grows with the signs to collect: for 4 it is 800 ms, while the last sign sets
    // off after 450 ms and flies for 450.
    const rate = yield* ladder.run(round, 150 * round.count + 200);
    SoundMgr.stopEffectSoundById(runs);
    this.sound('sx_baogold');
    this.shake(round.bet > USUAL_COST ? 3 : 1);
    new Act(king, 'attack1', IDLE);
    slot.win(round);
    this.burst(slot, 1.6);
    const won = this.board.addChild(this.number(round.bet));
    won.position.copyFrom(this.middleOf(rate));
    // The rung's number hides while its copy flies to the total, as if it had left the ladder
    // itself.
    rate.visible = false;
    yield moved(tween<Container>(won).to(sized(1.8), 250, ease.backOut).wait(350));
    yield* this.add([won], lbTotalBet, total, total + round.bet);
    rate.visible = true;
    this.total = total + round.bet;
  }

  // ── Another round ──────────────────────────────────────────────────────────

  /** Another round for a part of what he has won; to do nothing is to leave with it. */
  private *offer(cost: number, latest: readonly Round[]): Script<boolean> {
    const { slots, btnClose } = this;
    const slot = slots[FREE - 1];
    // The two latest rounds move into the first two slots, which frees the third for the offer.
    for (const [i, round] of latest.entries()) slots[i].win(round);
    slot.offer(`消耗${cost}倍\n再玩一次`);
    const tell = (left: number): void => {
      slot.tick(left);
      // With ten seconds on the clock, leaving becomes possible after about three.
      if (left <= CLOSABLE) btnClose.visible = true;
    };
    const clock = this.sound('sx_daojishi');
    const options = new Map<Container, boolean>([
      [slot, true],
      [btnClose, false],
    ]);
    // No choice counts as a refusal.
    const buys = (yield* got(choose(options, SECONDS, tell))) ?? false;
    SoundMgr.stopEffectSoundById(clock);
    this.sound('sx_daojishi_end');
    btnClose.visible = false;
    slot.clear();
    return buys;
  }
}
