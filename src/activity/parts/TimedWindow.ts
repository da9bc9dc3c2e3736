import type { EventName } from '../../config/eventList';
import { CenterEvent } from '../../core/CenterEvent';
import { HDModel } from '../../core/model/HDModel';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelView, type WindowUI } from '../../core/screens/PanelView';
import { closeGoodConfirm } from '../../core/session/purchaseView';
import { popTips } from '../../core/ui/tips';

/** A window that closes with its event, and with it what somebody was about to buy there. */
export abstract class TimedWindow<U extends WindowUI, L extends { event?: EventName }> extends PanelView<U> {
  /** The run of its event that was on when it opened. */
  private readonly opened: number;

  constructor(protected readonly look: L) {
    super();
    this.opened = this.run;
  }
  protected override open(ui: U): U {
    EventCenter.addMsg(CenterEvent.DAY_TURNED, this.turnDay, this);
    return super.open(ui);
  }
  protected get run(): number {
    const { event } = this.look;
    return event ? Director.getModelByKey(HDModel).runOf(event) : 0;
  }
  /** Some are open before their event begins, and stay. */
  protected get isOver(): boolean {
    return this.opened !== 0 && this.run !== this.opened;
  }
  protected turnDay(): void {
    if (!this.isOver) return;
    popTips('当前活动已结束~');
    closeGoodConfirm();
    this.leave();
  }
  /** Once: its player may be closing it just then. */
  protected override leave(): void {
    if (this.parent) super.leave();
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.DAY_TURNED, this.turnDay, this);
    super.destroy();
  }
}
