/*
 * Exchanges one warhead at a time for energy. The panel and the automatic pop-up share one order,
 * so a single request is under way at a time. An accepted request remembers its item and its
 * asker; the answer is matched against them, and the asker books the energy when its animation is
 * over.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { Director } from '../../../core/screens/Director';
import { Order } from '../../../core/session/orders';
import { openPayout } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { popTips } from '../../../core/ui/tips';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { Duty } from '../../base/control/Duty';
import { EnergyAutoConvert, EnergyConvert, leftToday } from './EnergyConvert';
import { energyOf } from './Reactor';

const { NUCLEAR_WARHEAD, ENERGY_WARHEAD } = PropEnum;
/** How requests and answers number them. */
const KINDS: Readonly<Record<number, number>> = { [NUCLEAR_WARHEAD]: 1, [ENERGY_WARHEAD]: 2 };
/**
 * The state of an answer that says today's limit is reached.
 */
const SPENT = 3;

/** Warheads that become energy: by the player's hand, or by themselves when he is broke. */
export class Conversion extends Duty {
  /**
   * If the order calls back, the asker hears it without a booking, just as after a failed
   * exchange.
   */
  private readonly order = new Order(() => this.showing?.answered());
  private panel?: EnergyConvert;
  private pop?: EnergyAutoConvert;
  /** Who asked, and shows the answer. */
  private showing?: EnergyConvert | EnergyAutoConvert;
  /**
   * The item of the last accepted request, kept because the answer carries nothing but a state.
   */
  private itemId: number = NUCLEAR_WARHEAD;

  override start(): void {
    this.order.covers = false;
    this.hud.bindUIClick(this.hud.energyBtn, () => this.openPanel());
    this.hear(Id.ExchangePetScoreRes, (answer) => this.answered(answer));
  }
  override end(): void {
    this.order.end();
    this.panel?.destroy();
    this.pop?.destroy();
  }

  /** The bag has changed. */
  fresh(): void {
    if (this.panel?.parent) this.panel.refresh();
  }
  private openPanel(): void {
    if (this.pop?.parent) {
      popTips('能量自动转换中，稍后再试~');
      return;
    }
    this.panel ??= new EnergyConvert((itemId) => this.ask(itemId, this.panel!));
    this.panel.open();
  }
  /** Helps a player without energy, if he wants it, has what it takes and may still convert it today. */
  convertByItself(): boolean {
    // The nuclear warhead is tried first. If it would bring 800 and 500 are left today, it is
    // passed over, and an energy warhead worth 300 would be taken.
    const itemId = [NUCLEAR_WARHEAD, ENERGY_WARHEAD].find(
      (id) => CONFIG.getPropNum(id) > 0 && energyOf(id) <= leftToday(),
    );
    if (!itemId || !Director.getModelByKey(HistoryModel).getAutoConvert() || this.order.isOpen) return false;
    if (this.panel?.parent) this.panel.close();
    const seat = this.room.getMyRoomer()?.getRoomPos() ?? 0;
    this.pop ??= new EnergyAutoConvert();
    this.pop.open(itemId, this.hud.getUserRoomStateByPos(seat, this.room.getIsFlip()));
    return this.ask(itemId, this.pop);
  }

  private ask(itemId: number, asker: EnergyConvert | EnergyAutoConvert): boolean {
    const request = new AppMsg.ExchangePetScoreReq({ type: KINDS[itemId] });
    // A refused order leaves itemId and showing untouched, so a request under way keeps its asker.
    if (!this.order.ask([{ itemId, count: 1 }], request, Id.ExchangePetScoreReq)) return false;
    this.itemId = itemId;
    this.showing = asker;
    return true;
  }
  private answered({ state }: AppMsg.ExchangePetScoreRes): void {
    // Emptied before the order ends, so its callback finds nobody to tell a second time.
    const asker = this.showing;
    this.showing = undefined;
    // Success repeats the number asked for: type 1 is done with state 1.
    const isDone = state === KINDS[this.itemId];
    this.order.end(!isDone);
    if (!isDone) {
      popTips(state === SPENT ? '今日兑换能量已达上限' : '兑换失败');
      asker?.answered();
      return;
    }
    const player = um();
    const energy = energyOf(this.itemId);
    // Today's share counts at once, while the energy itself is booked when the asker has finished,
    // or right away if there is none.
    player.setHasExchangePetScore(player.getHasExchangePetScore() + energy);
    const pay = openPayout(player.getUserId(), energy);
    if (asker) asker.answered(() => pay.book());
    else pay.book();
  }
}
