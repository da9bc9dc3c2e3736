import { CenterEvent } from '../../core/CenterEvent';
import { run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { EventCenter } from '../../core/notify';
import { Answers } from '../../core/screens/Answers';
import { answered, askAndWait, type Order } from '../../core/session/orders';
import { keptOpen } from '../../core/session/payouts';
import { payOut, type Won, type Pages as WonPages } from '../../core/session/prizes';
import { Buttons, type PressLook } from '../../core/ui/Buttons';
import type { Press } from '../../core/ui/UIWrap';
import { Component, type Container } from '../../engine/display';
import { type MessageUnder, MsgActionDefine } from '../../proto';

/** One tab of an event's window. It is made when it is first shown, and kept until the window closes. */
export class EventPage extends Component {
  private readonly answers = new Answers();
  private readonly buttons = new Buttons();
  private readonly guarded: Order[] = [];

  /** Its window lights and puts out what leads to this page. */
  onMark?: (isDue: boolean) => void;
  /** Who comes back finds it as he left it. */
  isKept = false;
  /** Nothing shows in its window yet: the player waits for what it asks now. */
  isFirst = false;
  /** Shows and books what is won and not seen yet. */
  private due?: () => void;
  private stop?: () => void;

  constructor() {
    super();
    // What a day could sign for nothing costs something on the next.
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.ask, this);
  }

  /** A draw has no answer yet. */
  get isAsking(): boolean {
    return false;
  }
  /** A draw is on its way, or plays: the window stays as it is. */
  get busy(): boolean {
    return this.isAsking || !!this.due;
  }
  /** Another page comes in its place: a show that plays is cut short, to `rest` or to what it has won. */
  cutShort(rest?: Script): void {
    if (!this.due) return;
    this.stop?.();
    if (rest) this.stop = run(rest, this.due);
    else this.due();
  }
  /** Plays a draw and then shows what it has won: once, also when the page goes before its end. */
  protected reveal(won: readonly Won[], show: Script | undefined, pages: WonPages): void {
    this.due?.();
    const pay = payOut(won, { ...pages, after: () => this.destroyed || pages.after?.() });
    const letGo = keptOpen(() => pay);
    this.due = () => {
      this.due = undefined;
      letGo();
      this.stop?.();
      pay();
    };
    if (show) this.stop = run(show, this.due);
    else this.due();
  }
  /** Asks the server for what it shows: each time it comes up, unless it is kept. */
  ask(): void {}
  /** How it asks for that: whoever sees something already goes on meanwhile. */
  protected inquire(message: object, id: number): void {
    (this.isFirst ? askAndWait : NetManager.send)(message, id);
  }

  /** Says whether something waits here: with every answer that tells, and after what the player has done about it. */
  protected mark(isDue: boolean): void {
    this.onMark?.(isDue);
  }

  protected hear<I extends number>(id: I, handler: (message: MessageUnder<I>) => void): void {
    this.answers.hear(id, (message) => {
      answered();
      handler(message);
    });
  }
  answer(id: number, message: object): boolean {
    return this.answers.pass(id, message);
  }
  /** A refusal gives back what an order has taken; it ends with the page, and with the first of these answers. */
  protected guard(order: Order, ...answers: readonly number[]): void {
    this.guarded.push(order);
    for (const id of answers) this.hear(id, () => order.isOpen && order.end());
    this.hear(MsgActionDefine.CommonErr, () => {
      if (order.isOpen) order.end(true);
    });
  }
  protected bindClick(target: Container, handler: Press, ...look: PressLook): void {
    this.buttons.bind(target, handler, this, look);
  }

  override destroy(): void {
    if (this.destroyed) return;
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.ask, this);
    answered();
    this.due?.();
    this.buttons.release();
    super.destroy({ children: true });
    for (const order of this.guarded) if (order.isOpen) order.leave();
  }
}
