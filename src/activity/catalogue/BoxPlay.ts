import { T_TjhfLottery_Table } from '../../config/draws';
import { flyBmpTOTOTO } from '../../core/effects/coinFlights';
import { Act, after, got, run, type Script, type Wait } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import type { Order } from '../../core/session/orders';
import { payOut, type Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { tellPlayer } from '../../core/ui/dialogs';
import { HandUtils } from '../../core/ui/HandUtils';
import { stage, toStage } from '../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { LaterArt } from '../parts/LaterArt';
import { Boxes, build, slotTapped } from './Boxes';
import type { BoxHall } from './BoxHall';

const [STATE, STEP, DRAW] = [1, 2, 3];
const [SCRIPTED, DRAWN] = [1, 2];
const [DOUBLE, CREDIT, CERTAIN] = [1, 2, 3];
/** The last step before the first box, and the one after all. */
export const [GREETING, OVER] = [3, 100];
/** The first draws follow a script: each prize, and where the player goes on once its box is tapped. */
const INTRODUCTION: readonly (readonly [entry: number, next: number])[] = [
  [6, 5],
  [1, 7],
  [5, 9],
  [3, 11],
  [4, OVER],
];
export const TIRED = '抽奖次数不足~';

type Drawn = Pick<AppMsg.TjhfLotteryRes, 'awardId' | 'item'>;
const ask = (type: number, id: number): void => NetManager.send({ type, id }, Id.TjhfReq);
export const askState = (send = NetManager.send): void => send({ type: STATE, id: 0 }, Id.TjhfReq);

/** What happens with the boxes: a lesson for newcomers, then one draw after the other. */
export class BoxPlay {
  /** A box is chosen, and not all is seen yet. */
  isLottery = false;
  private readonly boxes = new Boxes();
  private readonly lessonArt = new LaterArt('tjhfShow');
  private stop?: () => void;
  private pay?: () => void;
  private answered?: (drawn?: Drawn) => void;

  constructor(
    private readonly hall: BoxHall,
    private readonly order: Order,
  ) {}
  /** Goes on where the player has left the lesson. */
  begin(from: number): void {
    this.stop ??= run(this.play(from));
  }
  private *play(from: number): Script {
    if (from < OVER) yield* this.introduce(from);
    this.hall.getBtn.visible = true;
    for (;;) {
      const box = yield* this.choose();
      const drawn = yield* got(this.drawn);
      if (drawn) yield* this.open(box, drawn.awardId, DRAWN, [drawn.item as Won]);
    }
  }

  // ── The lesson ─────────────────────────────────────────────────────────────

  private *introduce(from: number): Script {
    const { hall } = this;
    hall.rainCoins(true);
    if (from <= 1) {
      ask(STEP, 1);
      yield* this.tell(3);
    }
    if (from <= 2) {
      ask(STEP, 2);
      yield* this.turnCard();
    }
    if (from <= GREETING) {
      ask(STEP, GREETING);
      this.rest();
      this.boxes.wait(true);
      yield* this.tell(1);
      yield* this.tell(2);
      hall.draws = INTRODUCTION.length;
      hall.proGroup.visible = hall.ltTimesLab.visible = true;
      hall.freshTimes();
    }
    const seen = INTRODUCTION.findIndex(([, next]) => next === from) + 1;
    for (const [entry, next] of INTRODUCTION.slice(seen)) {
      const box = yield* this.choose();
      hall.closeBtn.visible = true;
      const { itemid, count } = T_TjhfLottery_Table.getVoByKey(entry)!;
      yield* this.open(box, entry, SCRIPTED, [{ itemId: itemid, count }], next);
    }
    hall.rainCoins(false);
    HandUtils.showHand(hall.getBtn, 70, -40);
  }
  /** A card stands for the first draws. */
  private *turnCard(): Script {
    yield this.lessonArt.here;
    const cards = this.hall.playDBGroup.addChild(build('tjhf_card'));
    cards.eventMode = 'static';
    cards.play('idle_all', 0);
    this.hall.pickLab.visible = true;
    const card = yield* got(slotTapped(cards, 3));
    this.hall.pickLab.visible = false;
    cards.eventMode = 'none';
    SoundMgr.playSound('yl_turn');
    yield new Act(cards, `span_${card}`, `idle_${card}`).end;
    yield* this.tell(4);
    cards.destroy();
  }
  private *tell(words: number): Script {
    yield this.lessonArt.here;
    const tips = this.hall.playDBGroup.addChild(build('tjhf_tips'));
    tips.eventMode = 'none';
    // Below the title.
    tips.y = words <= 2 ? 56 - stage.height / 2 : 0;
    yield new Act(tips, `span_${words}`).end;
    tips.destroy();
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  private *choose(): Script<number> {
    for (;;) {
      this.rest();
      const box = yield* got(this.boxes.tapped);
      if (this.hall.draws > 0) {
        this.isLottery = true;
        this.boxes.wait(true);
        return box;
      }
      tellPlayer(TIRED);
    }
  }
  private rest(): void {
    this.isLottery = this.hall.shade.visible = false;
    this.boxes.rest(this.hall.idleDBGroup);
  }

  private readonly drawn: Wait<Drawn | undefined> = (go) => {
    this.answered = go;
    this.order.ask([], { type: DRAW, id: 0 }, Id.TjhfReq);
    return () => {
      this.answered = undefined;
    };
  };
  /** Goes on with what was drawn, or with closed boxes when nothing was. Tells whether a box has waited for it. */
  answer(drawn?: Drawn): boolean {
    const go = this.answered;
    this.answered = undefined;
    if (go && !drawn) askState();
    go?.(drawn);
    return !!go;
  }

  private *open(box: number, id: number, stack: number, won: readonly Won[], next?: number): Script {
    const { hall } = this;
    const entry = T_TjhfLottery_Table.getVoByKey(id)!;
    const isCard = entry.itemid <= CERTAIN;
    const credit = entry.count * (hall.isDouble ? 2 : 1);
    // After a late answer the server tells the credit anew: with what this box brings.
    const exp = hall.exp + credit;
    let seen = (): void => {};
    if (!isCard) {
      const show = payOut(won, { days: true, after: () => seen() });
      this.pay = () => {
        this.pay = undefined;
        show();
      };
    }
    // What the server books for this step is on its way to the screen already.
    if (next) ask(STEP, next);
    hall.draws--;
    hall.must = (hall.must % 3) + 1;
    if (stack === DRAWN) hall.freshMust();
    hall.freshTimes();
    hall.shade.visible = true;
    SoundMgr.playSound('hb_open');
    yield this.boxes.open(hall.playDBGroup, box, entry);
    if (entry.itemid === CREDIT) yield* this.credit(credit, exp, box, stack === DRAWN);
    else if (entry.itemid === DOUBLE) yield* this.tell(5);
    else if (entry.itemid === CERTAIN) yield* this.tell(6);
    else
      yield ((go) => {
        seen = go;
        this.pay?.();
        return () => {};
      }) satisfies Wait;
    if (entry.itemid === CERTAIN) {
      hall.must = 3;
      hall.freshMust();
    } else hall.isDouble = entry.itemid === DOUBLE;
    hall.p1Group.visible = hall.isDouble;
  }
  private *credit(amount: number, end: number, box: number, rains: boolean): Script {
    const { hall } = this;
    SoundMgr.playSound(rains ? 'coins_long' : 'coins_medium');
    if (rains) hall.rainCoins(true);
    const from = this.boxes.placeOf(box);
    const to = toStage(hall.propNumLab, { x: 10, y: 10 });
    flyBmpTOTOTO('tjhf_i6_png', Math.min(10, amount), [to.x, to.y], [from.x, from.y], hall);
    yield after(2000);
    while (hall.exp < end) {
      hall.exp++;
      hall.freshBar();
      yield after(100);
    }
    if (rains) hall.rainCoins(false);
  }

  /** A prize whose box isn't open yet is paid all the same. */
  destroy(): void {
    this.stop?.();
    this.pay?.();
    this.boxes.destroy();
    this.lessonArt.destroy();
  }
}
