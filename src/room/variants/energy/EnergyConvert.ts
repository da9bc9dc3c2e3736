/*
 * Offers the hand-operated panel and the small automatic pop-up for turning warheads into energy,
 * both built around a Reactor. Neither talks to the server: the panel asks through a callback, and
 * both are told the outcome through answered, where the given book function adds the energy after
 * the animation.
 */
import { PropEnum } from '../../../config/enums/items';
import { T_VipLevel_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import { button, cross, gold, panel, words } from '../../../core/kit';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { PopUp } from '../../../core/ui/PopUp';
import { popTips } from '../../../core/ui/tips';
import { type Container, Group } from '../../../engine/display';
import { group, own, picture, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { energyOf, Reactor } from './Reactor';

const BOX = { width: 40, height: 40 };
/**
 * The tick has the same box as the empty check picture, so it lies exactly over it when shown.
 */
const tick = picture('cui_checkOn_png', BOX);
const check = (text: string, x: number) =>
  group(
    { x, y: 476, width: 190, height: 40 },
    picture('cui_check_png', BOX),
    words(text, { x: 50, centerY: 0, size: 22 }),
  );

/**
 * The names given here become fields of the panel: selectBmp is the tick for skipping, select1Bmp
 * the one for automatic conversion.
 */
const EnergySkin = panel('能量转换', 640, 560, {
  closeBtn: cross,
  dbGroup: own(() => new Reactor(), { x: 320, y: 206 }),
  ownGroup: group({ x: 320, y: 398, width: 560, height: 40, middle: true }).with({
    valueLab: gold('', { centerX: 0, centerY: 0, size: 28 }),
  }),
  energyTxt: words('', { x: 40, y: 66, size: 21 }),
  dayLab: words('', { centerX: 0, y: 420, size: 21 }),
  convertBtn: button('转换', { x: 500, y: 486, size: 30 }),
  skipGroup: check('跳过动画', 40).with({ selectBmp: tick }),
  autoGroup: check('自动转换', 220).with({ select1Bmp: tick }),
});
const BUSY = '能量转换中,请稍后再试~';

/** How much energy may still be made of warheads today. */
export const leftToday = (): number => {
  const player = um();
  // A VIP level without a row allows nothing. The difference can fall below zero, so callers
  // compare with it and do not expect a positive number.
  const most = T_VipLevel_Table.getVoByKey(player.getVipLevel())?.exchangeMax ?? 0;
  return most - player.getHasExchangePetScore();
};

/** Turns nuclear warheads into energy, one at a time; it may do so by itself when the player is broke. */
export class EnergyConvert extends skinned(EnergySkin, PopUp) {
  private readonly itemId = PropEnum.NUCLEAR_WARHEAD;
  /**
   * True from an accepted request until its animation has ended; closing, converting and the skip
   * switch are refused meanwhile.
   */
  private isRunning = false;
  private skips = false;

  /**
   * The callback returns whether the request was accepted. On false the panel stays idle and can
   * ask again.
   */
  constructor(private readonly ask: (itemId: number) => boolean) {
    super();
    this.bindUIClick(this.convertBtn, () => this.convert());
    this.bindUIClick(this.skipGroup, () => this.toggleSkip());
    this.bindUIClick(this.autoGroup, () => this.toggleAuto());
  }
  private get settings(): HistoryModel {
    return Director.getModelByKey(HistoryModel);
  }

  override open(): void {
    super.open();
    this.dbGroup.play(false);
    this.refresh();
  }
  /**
   * The reactor is put to rest in the callback given to the base close.
   */
  override close(): void {
    if (this.isRunning) popTips('能量转换中,请稍后撤退~');
    else super.close(() => this.dbGroup.rest());
  }
  refresh(): void {
    this.dbGroup.setItem(this.itemId);
    this.valueLab.text = `每枚可转换 ${CONFIG.reconvertHB(energyOf(this.itemId))} 能量`;
    this.energyTxt.text = `当前能量 ${CONFIG.reconvertHB(um().getCoins())}`;
    const left = leftToday();
    this.dayLab.text = left > 0 ? `今日剩余可兑换能量 ${CONFIG.reconvertHB(left)}` : '今日能量已兑完';
    this.selectBmp.visible = this.skips;
    this.select1Bmp.visible = Boolean(this.settings.getAutoConvert());
  }

  private convert(): void {
    if (this.isRunning) popTips(BUSY);
    else if (CONFIG.getPropNum(this.itemId) <= 0) popTips('道具数量不足~');
    else this.isRunning = this.ask(this.itemId);
  }
  private toggleSkip(): void {
    // answered reads skips when the answer arrives, so the choice must not change in between.
    if (this.isRunning) popTips(BUSY);
    else this.skips = !this.skips;
    this.refresh();
  }
  private toggleAuto(): void {
    // Unlike skipping, this may be switched during a conversion, as it does not touch the running
    // one.
    this.settings.setAutoConvert(!this.settings.getAutoConvert());
    this.refresh();
  }

  /** Shows what the server has done; `book` brings the energy. Without it nothing was converted. */
  answered(book?: () => void): void {
    // Booking stands before the destroyed check, so the energy is not lost with the panel, and
    // before refresh, so the new amount is what gets written. The pulse marks success alone.
    const end = (): void => {
      this.isRunning = false;
      book?.();
      if (this.destroyed) return;
      this.refresh();
      if (!book) return;
      tween<Container>(this.ownGroup).to(sized(1.3), 100, ease.sineIn).to(sized(1), 400, ease.backOut);
    };
    // A failure or a skipped animation ends at once.
    if (book && !this.skips) this.dbGroup.play(true, end);
    else end();
  }
  override destroy(): void {
    this.dbGroup.destroy();
    super.destroy();
  }
}

/** The same over the seat of a player who is broke: it converts one warhead at once and goes. */
export class EnergyAutoConvert extends Group {
  private readonly reactor = new Reactor();

  constructor() {
    super();
    this.addChild(this.reactor);
    this.scale.set(0.6);
  }
  open(itemId: number, into: Container): void {
    // The pop-up is used again and again, so it is put into the current seat's container at each
    // opening.
    into.addChild(this);
    this.reactor.setItem(itemId);
    this.reactor.play(false);
  }
  answered(book?: () => void): void {
    // The energy is booked first, then the pop-up leaves the seat; it stays alive for the next
    // time.
    const end = (): void => {
      book?.();
      this.removeFromParent();
    };
    if (book) this.reactor.play(true, end);
    else end();
  }
  override destroy(): void {
    this.reactor.destroy();
    super.destroy({ children: true });
  }
}
