/*
 * Runs a card game of up to five dealt levels and returns the sum reached. After spread has laid
 * the cards out, level takes one total at a time: deal works out cards for the step from the old
 * total to the new, then they are opened, their effects played and the sum counted. Between levels
 * decide asks the player and ask passes the choice on, until he stops, the server ends it, or
 * poison or a full board does. cards holds the state and places the pictures, under the same cell
 * index.
 */
import { amount, caption, plate, well, words } from '../../../core/kit';
import { Act, after, all, got, moved, played, type Script, type Wait } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { choose, ticksOn } from '../../../core/ui/choose';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container, PointData } from '../../../engine/display';
import { group, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';
import {
  absorb,
  type Board,
  CELLS,
  counts,
  type Deal,
  deal,
  isFull,
  type Kind,
  multiply,
  numbersOf,
  worthAt,
} from './board';
import { shown, WebCard } from './WebCard';

const WebSkin = group().with({
  gpBet: well({ width: 380, height: 80, x: 90, y: -298, middle: true, visible: false }).with({
    bitSum: amount({ centerX: 0, centerY: 0, middle: true }, 'font19_fnt'),
  }),
  gpShow: group({ width: 760, height: 124, centerX: 80, bottom: 10, visible: false }).with({
    labTip: words('', { centerX: 0, top: 0, size: 26, bold: true, outline: 0x24082e }),
    btnEnd: plate({ color: 'blue', width: 260, height: 88, x: 230, y: 78 }).with({ bitTime: caption('') }),
    btnCon: plate({ width: 260, height: 88, x: 530, y: 78 }, caption('继续')),
  }),
});

const [STOP, GO_ON] = [0, 1];
const SECONDS = 10;
/**
 * Levels dealt after the opening one, so five in all; a later answer only changes the sum.
 */
const LAST = 4;
const COLUMNS = 5;
const PITCH = 138;
const MIDDLE = { x: 90, y: -42 };
/**
 * Cells count row by row from the top left: cell 0 lies at (-186, -180), cell 7 in column 2 of row
 * 1 at (90, -42), the middle.
 */
const placeOf = (cell: number): PointData => ({
  x: ((cell % COLUMNS) - 2) * PITCH + MIDDLE.x,
  y: (Math.floor(cell / COLUMNS) - 1) * PITCH + MIDDLE.y,
});
const WEAVER = { x: -448, y: -30 };
const IDLE = 'idle';
/** Silk and venom strike in the middle of their animations. */
const STRIKE = 'bound';
const [GREEN, RED] = [0xa5ff00, 0xff8a5c];

type End = 'poison' | 'enough' | 'full';
const ENDS: Readonly<Record<End, { words: string; rests: string; sound: string }>> = {
  poison: { words: 'murvartzzj_dwts', rests: 'murvartzzj_dwts_idle', sound: 'psdx_end' },
  enough: { words: 'murvartzzj_yjwx', rests: 'murvartzzj_yjwx_idle', sound: 'psdx_end2' },
  full: { words: 'murvartzzj_wltx', rests: 'murvartzzj_idle', sound: 'psdx_end3' },
};
const [WORDS, RESULT] = ['luckydb_zhizhu_b1', 'luckydb_zzjjs'];
/** So long a full board is celebrated. */
const CELEBRATED = 8000;
/** What it has come to, under the words. */
const RATE = { x: 0, y: 110 };

/** The weaver's cards add up, level by level: she absorbs and doubles them, and may poison them all. */
export class LuckyZZJView extends skinned(WebSkin, BonusGame) {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '蜘蛛精收到的数据出错';
  private readonly cards: Board = [];
  private readonly places: WebCard[] = [];
  /** Cards that have absorbed others. */
  private readonly takers = new Set<number>();
  private weaver!: Armature;
  /** In hundreds of shots, as the server counts. */
  private total = 0;
  /** What the full board is multiplied to. */
  private full = 0;

  protected override *script(): Script<number> {
    const { roundResult: [first = 0] = [] } = this.param<{ roundResult?: number[] }>() ?? {};
    this.expect(WORDS, RESULT);
    this.ground('ground_spider');
    this.weaver = Object.assign(this.bring('zqfish_zzj', WEAVER.x, WEAVER.y), { scale: 0.88 });
    this.board.addChild(this.gpBet);
    yield* this.spread();
    // What the first level returns is not used: end starts as enough, and the player is asked in
    // any case.
    yield* this.level(first);

    let end: End = 'enough';
    for (let level = 1; end === 'enough'; level++) {
      const choice = yield* this.decide();
      const answer = yield* got(this.ask(choice));
      // The choice goes to the server even when it is to stop; a missing answer ends the game with
      // the sum counted so far.
      if (!answer || choice === STOP) break;
      if (level > LAST) {
        // All cards are dealt: what still comes is only counted.
        yield* this.sum(answer.f_iBet_u4);
        // full keeps the fourth level's figure here; that does not matter, as end is still enough
        // and only celebrate reads full.
        break;
      }
      end = yield* this.level(answer.f_iBet_u4, level === LAST);
      // A zero or missing type means that no further level follows; end stays what the level
      // returned.
      if (!answer.f_cType_u1) break;
    }
    yield* this.finish(end);
    return shown(this.total);
  }

  // ── A level ────────────────────────────────────────────────────────────────

  /** All cards fly out of the middle and lie closed. */
  private *spread(): Script {
    this.weaver.play(IDLE, 0);
    this.weaver.y = -700;
    yield moved(tween<Container>(this.weaver).to({ y: WEAVER.y }, 600, ease.backOut));
    this.sound('psdx_bian1');
    new Act(this.weaver, 'attack2', IDLE);
    // Pushed in cell order, so that places[cell] is the card that flies to placeOf(cell); each
    // next one starts 40 ms later.
    const flights = Array.from({ length: CELLS }, (_, cell) => {
      const card = this.board.addChild(Object.assign(new WebCard(), { scale: 0, angle: 180, ...MIDDLE }));
      this.places.push(card);
      return moved(
        tween<Container>(card)
          .wait(40 * cell)
          .to({ ...placeOf(cell), ...sized(1), angle: 0 }, 420, ease.backOut),
      );
    });
    yield all(...flights);
    this.gpBet.visible = true;
    this.bitSum.text = '0';
    tween<Container>(this.gpBet).set(sized(0)).to(sized(1), 250, ease.backOut);
  }
  /** The last one may come to so much that the full board is multiplied. */
  private *level(total: number, isLast = false): Script<End> {
    const before = this.total;
    // The factor is told from the jump of the last total: up to twice the old sum gives 1, up to
    // three times gives 2, more than that 3. From 400 to 1200 it is ceil(3) - 1 = 2, and the cards
    // are dealt for 600.
    const times = isLast ? Math.min(3, Math.max(1, Math.ceil(total / before) - 1)) : 1;
    const dealt = deal(this.cards, before, total / times);
    for (const cell of dealt.dealt) {
      const card = this.cards[cell];
      if (!card) continue;
      this.sound(counts(card.kind) ? 'psdx_dian1' : 'psdx_dian2');
      yield* this.places[cell].open(card);
    }
    yield after(400);
    yield* this.act(dealt);
    yield* this.sum(total / times);
    // total stops at the sum without the factor, while full keeps the server's whole figure;
    // celebrate finds the factor from the two.
    this.full = total;
    // Poison goes before a full board, so a poisoned last level is not celebrated.
    if (dealt.poison !== undefined) return 'poison';
    return times > 1 || isFull(this.cards) ? 'full' : 'enough';
  }
  /**
   * The order decides the numbers: absorbing comes first, so a doubled taker doubles what it took
   * as well, and poison halves the outcome of both.
   */
  private *act(dealt: Deal): Script {
    if (dealt.absorb !== undefined) yield* this.absorb(dealt.absorb);
    if (dealt.double !== undefined) yield* this.double(dealt.double, dealt.doubled);
    if (dealt.poison !== undefined) yield* this.poison(dealt.poison);
  }
  /** She stabs at a riddle, which shows what it is. */
  private *reveal(cell: number, kind: Kind): Script {
    this.sound('psdx_dian3');
    const stabs = new Act(this.weaver, 'attack1', IDLE);
    yield all(stabs.at('shake_start'), played(this.places[cell].reveal(kind)));
    this.sound(kind === 'poison' ? 'psdx_dian4' : 'psdx_bian3');
    this.burst(placeOf(cell), 1.6);
    this.shake();
    yield after(300);
  }
  private *sum(total: number): Script {
    const { bitSum, gpBet } = this;
    this.sound('psdx_num');
    this.shine(gpBet);
    yield rolled(bitSum, shown(this.total), shown(total), 600);
    this.total = total;
    yield moved(tween<Container>(bitSum).to(sized(1.6), 200, ease.sineOut).to(sized(1), 150, ease.sineIn));
  }

  // ── What cards do ──────────────────────────────────────────────────────────

  /** The numbers of all others fly into it, the smallest first, and those that have absorbed before after the rest. */
  private *absorb(taker: number): Script {
    const { cards, places, takers } = this;
    yield* this.reveal(taker, 'absorb');
    const byWorth = numbersOf(cards).sort((a, b) => worthAt(cards, a) - worthAt(cards, b));
    // With worths 30, 10 and 20, where 20 has absorbed before, the order is 10, 30, 20. The taker
    // joins takers only after this list is made.
    const others = [...byWorth.filter((cell) => !takers.has(cell)), ...byWorth.filter((cell) => takers.has(cell))];
    takers.add(taker);
    yield all(...others.map((cell) => places[cell].lift()));
    this.sound('psdx_xuli');
    this.sound('psdx_absorb');
    // Numbers leave 500 ms apart and fly for 1000, so they overlap: the third lands after 2000 ms.
    yield all(...others.map((cell, i) => played(this.feed(taker, cell, 500 * i))));
    // The board changes only after the last landing, because fly reads the worth of its card at
    // the moment the number leaves; count then needs the new worth.
    absorb(cards, taker);
    for (const cell of others) places[cell].lift(1);
    yield places[taker].count(worthAt(cards, taker));
    yield after(400);
  }
  private *feed(taker: number, cell: number, delay: number): Script {
    yield after(delay);
    yield this.fly(cell, taker);
    this.sound(`psdx_click${cell + 1}`);
    this.shake(0.5);
    this.burst(placeOf(taker));
    this.places[taker].leap();
  }
  /** A number swells and shrinks on a bend from one card to another. */
  private fly(from: number, to: number): Wait {
    const [a, b] = [placeOf(from), placeOf(to)];
    // The bend is the middle of the way pushed sideways by half its length: from (0, 0) to (138,
    // 0) it lies at (69, -69).
    const bend = { x: (a.x + b.x + b.y - a.y) / 2, y: (a.y + b.y + a.x - b.x) / 2 };
    const number = this.board.addChild(this.number(shown(worthAt(this.cards, from))));
    const way = { gone: 0 };
    const move = (): void => {
      const { gone } = way;
      // A quadratic Bézier curve with the bend as its control point: it starts at a, ends at b and
      // is drawn towards the bend without reaching it.
      const at = (axis: 'x' | 'y') =>
        (1 - gone) ** 2 * a[axis] + 2 * gone * (1 - gone) * bend[axis] + gone ** 2 * b[axis];
      number.position.set(at('x'), at('y'));
      // The size is 1.3 after a quarter of the curve, 0.7 after three quarters and 1 at both ends.
      number.scale.set(1 + 0.3 * Math.sin(2 * Math.PI * gone));
    };
    move();
    return moved(
      tween(way, { onChange: move })
        .to({ gone: 1 }, 1000, ease.quadIn)
        .call(() => number.destroy()),
    );
  }
  /** Silk falls on those that she has chosen. */
  private *double(by: number, doubled: readonly number[]): Script {
    const { cards, places } = this;
    yield* this.reveal(by, 'double');
    yield all(...doubled.map((cell) => places[cell].lift(1.16)));
    yield after(400);
    this.sound('psdx_bian2');
    this.sound('psdx_double');
    places[by].leap();
    // What has absorbed others gets the finest silk.
    const silks = new Set(doubled.map((cell) => (this.takers.has(cell) ? 'psdx_silk' : 'psdx_silkS')));
    // A set, so each of the two sounds is heard once at most, however many cards are doubled.
    for (const silk of silks) this.sound(silk);
    // The board must be doubled before the strikes, as strike counts each card to what worthAt
    // then gives.
    multiply(cards, doubled, 2);
    yield all(...doubled.map((cell) => played(this.strike('murvartzzw', cell))));
    yield after(300);
  }
  private *poison(by: number): Script {
    const { cards, places } = this;
    yield* this.reveal(by, 'poison');
    this.shake(3);
    places[by].leap();
    yield after(600);
    const numbers = numbersOf(cards);
    multiply(cards, numbers, 0.5);
    yield all(...numbers.map((cell) => played(this.strike('murvartrj', cell))));
    yield after(500);
  }
  private *strike(what: string, cell: number): Script {
    const { x, y } = placeOf(cell);
    const db = this.bring('luckydb_zhizhu_b2', x, y);
    const act = new Act(db, what);
    yield act.at(STRIKE);
    this.shake();
    // The art is destroyed only when both the count and its own animation are over, whichever
    // takes longer.
    yield all(this.places[cell].count(worthAt(this.cards, cell)), act.end);
    db.destroy();
  }

  // ── How it ends ────────────────────────────────────────────────────────────

  /** Venom, enough, or a full board: each has its words, and only the last is celebrated. */
  private *finish(end: End): Script {
    const { words, rests, sound } = ENDS[end];
    yield this.arrived;
    const db = this.bring(WORDS, 0, -70);
    for (const card of this.places) tween<Container>(card).to({ alpha: 0.25 }, 300);
    // Only a full board still counts.
    if (end === 'full') tween<Container>(this.board.addChild(this.gpBet)).to({ x: 0 }, 300);
    else tween<Container>(this.gpBet).to({ alpha: 0 }, 300);
    this.announce(sound);
    if (end === 'full') new Act(this.weaver, 'runaway');
    yield new Act(db, words, rests).end;
    if (end === 'full') yield all(after(CELEBRATED), played(this.celebrate(db)));
    else {
      const rate = this.board.addChild(Object.assign(this.number(`${shown(this.total)}倍`), RATE));
      yield moved(tween<Container>(rate).set(sized(0)).to(sized(2), 260, ease.backOut).wait(1600));
    }
  }
  /** The full board may be multiplied. */
  private *celebrate(words: Armature): Script {
    const { total, full } = this;
    // Gives back the factor of the last level: 1200 / 600 is 2. Rounding removes what a division
    // by 3 may have left behind; without a factor full equals total and this is 1.
    const times = Math.round(full / total);
    this.sound('psdx_bigbet');
    if (times > 1) {
      const factor = this.board.addChild(Object.assign(this.number(`x${times}`), { ...RATE, scale: 0 }));
      yield moved(tween<Container>(factor).to(sized(4), 300, ease.backOut).wait(600));
      this.shake(3);
      yield* this.add([factor], this.bitSum, shown(total), shown(full));
      // script returns total, so the factor must enter it here.
      this.total = full;
    }
    yield after(600);
    words.destroy();
    this.gpBet.visible = false;
    const plate = this.outcome(`${shown(full)}倍`, { art: this.come(RESULT) });
    new Act(plate, ...this.graded(3));
  }

  // ── The player ─────────────────────────────────────────────────────────────

  private *decide(): Script<number> {
    const { gpShow, labTip, btnEnd, btnCon, bitTime, total } = this;
    labTip.runs = [
      { text: '继续' },
      { text: '奖励增加', color: GREEN },
      { text: '，遇到毒牌' },
      { text: `减半为${shown(total / 2)}倍`, color: RED },
    ];
    gpShow.visible = true;
    gpShow.alpha = 0;
    tween<Container>(gpShow).to({ alpha: 1 }, 200);
    const options = new Map<Container, number>([
      [btnEnd, STOP],
      [btnCon, GO_ON],
    ]);
    const choice = yield* got(
      choose(
        options,
        SECONDS,
        ticksOn(bitTime, (left) => `见好就收 (${left})`),
      ),
    );
    gpShow.visible = false;
    // No choice in time counts as stopping, which keeps the sum in hand.
    return choice ?? STOP;
  }
}
