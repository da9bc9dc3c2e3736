import { T_Hsboss_Table } from '../../../config/rooms';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { LabelEffect } from '../../../core/text/LabelEffect';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, swarm } from '../BonusGame';

/** A card multiplies what has been won, or adds to it. */
type Card = readonly [multiplies: number, count: number];

const PLATE = -150;
interface Row {
  y: number;
  pitch: number;
  size: number;
}
const DEAL: Row = { y: 110, pitch: 221, size: 1 };
/** The scores that are in the game lie side by side at the start, clear of the guns. */
const SCORES: Row = { y: 72, pitch: 136, size: 0.7 };
const SHEET = 1;
const COUNT = 1000;
const textOf = ([multiplies, count]: Card): string => `${multiplies ? 'x' : ''}${count}`;

/** Three cards flip: the numbers add, then the others multiply. The fishing goes on beneath. */
export class LuckyHSView extends BonusGame {
  protected override readonly flies = swarm;
  private total!: BitmapLabel;
  private readonly roll = new LabelEffect();
  private rate = 0;

  protected override *script(): Script<number> {
    const [, ...deals] = this.param<[unknown, ...Card[][]]>() ?? [0];
    this.ground('ground_luckyHS');
    const plate = this.bring('hwkp_kuang', 0, PLATE);
    this.total = this.number(0, plate);
    yield all(new Act(plate, ...this.graded(1)).end, played(this.showScores()));
    for (const deal of deals) yield* this.deal(deal);
    yield after(300);
    this.announce();
    yield this.leap(this.total);
    yield after(500);
    this.unveil();
    yield this.flyHome(plate, 0.8);
    return this.rate;
  }
  /** They turn over, can be read, and are shuffled. */
  private *showScores(): Script {
    const scores = T_Hsboss_Table.getVoByKey(SHEET)?.fen.filter(Boolean) ?? [];
    const cards = this.lay(scores.length, SCORES);
    yield after(500);
    yield all(...cards.map((card, i) => played(this.turnLate(card, [0, scores[i]], 90 * i))));
    yield after(900);
    yield* this.gather(cards);
  }
  private *turnLate(card: Armature, face: Card, ms: number): Script {
    yield after(ms);
    yield* this.turn(card, face);
  }

  // ── Deals ──────────────────────────────────────────────────────────────────

  private *deal(deal: readonly Card[]): Script {
    const cards = this.lay(deal.length, DEAL);
    yield after(700);
    for (const [i, card] of cards.entries()) yield* this.turn(card, deal[i]);
    const numbersFirst = [...deal.keys()].sort((a, b) => Number(!!deal[a][0]) - Number(!!deal[b][0]));
    for (const i of numbersFirst) yield* this.count(cards[i], deal[i]);
    // They leave while the plate still counts.
    yield after(COUNT / 2);
    yield* this.gather(cards);
  }
  /** Closed cards come from one place and lie down in a row. */
  private lay(count: number, { y, pitch, size }: Row): Armature[] {
    this.sound('ryjj_lucky_deal');
    return Array.from({ length: count }, (_, i) => {
      const card = this.bring('hwkp', 0, y);
      card.scale.set(0);
      card.play('pai3_idle', 0);
      const x = (i - (count - 1) / 2) * pitch;
      tween<Container>(card)
        .wait(90 * i)
        .to({ x, ...sized(size) }, 300, ease.backOut);
      return card;
    });
  }
  private *gather(cards: readonly Armature[]): Script {
    yield all(
      ...cards.map((card) => moved(tween<Container>(card).to({ x: 0, ...sized(0.2), alpha: 0 }, 260, ease.backIn))),
    );
    for (const card of cards) card.destroy();
  }
  private *turn(db: Armature, card: Card): Script {
    const [multiplies] = card;
    const turns = new Act(db, multiplies ? 'pai2' : 'pai1');
    yield turns.at(multiplies ? 's2_span' : 's1_span');
    this.sound('yjml_lucky_flop');
    this.number(textOf(card), db, multiplies ? '1b' : '1a');
    yield turns.end;
  }
  /** What it says flies onto the plate; the next one leaves while the plate still counts. */
  private *count(from: Armature, card: Card): Script {
    const { board, total, roll } = this;
    const [multiplies, count] = card;
    const flying = board.addChild(this.number(textOf(card)));
    flying.position.copyFrom(from);
    yield moved(
      tween<Container>(flying)
        .to(sized(1.5), 120, ease.quadOut)
        .to({ ...this.middleOf(total), ...sized(0.4) }, 480, ease.backIn),
    );
    flying.destroy();
    const before = this.rate;
    this.rate = multiplies ? before * count : before + count;
    this.shine(total);
    this.sound(multiplies ? 'zq_boss_num_punch' : 'wzt_numTO');
    if (multiplies) this.shake();
    roll.playEffect(total, { initNum: before, num: this.rate, time: COUNT, regulator: 50, isRate: 1 }, false, false);
    yield after(100);
  }
}
