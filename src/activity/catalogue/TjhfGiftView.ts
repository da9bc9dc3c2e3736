/*
 * Runs the window in which boxes are opened for prizes, and joins the hall, the play of the boxes,
 * the catalogue and the server. On opening it asks for the state; infoBack fills the hall with it
 * and then starts the play. Draws, gift claims and catalogue claims share one Order, which has to
 * be ended when a reply comes, whether it grants or refuses. While a draw is running, claiming a
 * gift, opening the catalogue and closing the window are turned down with a tip. The mediator at
 * the end leads the server's messages to the view.
 */
import { LEAST } from '../../config/catalogue';
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { FullView } from '../../core/screens/FullView';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { answered, askAndWait, Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { AwardShowView } from '../../core/ui/AwardShowView';
import { HandUtils } from '../../core/ui/HandUtils';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { toStage } from '../../engine/display';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { BoxHall } from './BoxHall';
import { askState, BoxPlay, GREETING, TIRED } from './BoxPlay';
import { TjhfGiftListView } from './TjhfGiftListView';
import type { TjhfGiftBoxView } from './TjhfUI';

const CLAIM = 4;
const DONE = 1;
const BUSY = '抽奖进行中，稍后再试~';
const INDENT = ' '.repeat(7);
/**
 * A function and not a constant, so the smallest catch that counts is formatted when the rules are
 * opened.
 */
const rules = (): string => `1.通过解锁《捕获图鉴》，可以获得《众神图录》活动的抽取次数。
2.抽取奖励有机会获得免费额度和金币，弹头，翅膀等道具。
3.拥有足够的免费额度时，可以兑换相应的礼包奖励。礼包内包含高额的能量，道具卡等奖励。
4.当《捕获图鉴》全部已解锁后会重置图鉴。
5.奖品概率公示（不含保底）：
${['免费额度-10%', '金币--25%', '道具卡--20%', '白银弹头--20%', '铂金弹头--3%', '随机炮台--8%', '随机翅膀--8%', '随机buff--5%'].map((line) => INDENT + line).join('\n')}
6.鱼的倍率×炮倍达到${CONFIG.reconvertHB(LEAST)}，捕获才计入图鉴。`;

/** Boxes that the catalogue's levels open. Free credit fills a bar towards a gift; the first draws are a lesson. */
export class TjhfGiftView extends FullView {
  /**
   * The arrow looks play up when it is called. That matters because play is created two fields
   * later and itself needs this order.
   */
  readonly order: Order = new Order(() => this.play.answer());
  private readonly hall = this.addChild(new BoxHall((box) => this.openGift(box)));
  /**
   * Must stay below hall and order, since fields are set from top to bottom and both are passed in
   * here.
   */
  private readonly play = new BoxPlay(this.hall, this.order);
  /** The catalogue, once it was opened. */
  list?: TjhfGiftListView;
  private bubble?: AwardShowView;

  initView(): void {
    const { hall } = this;
    hall.closeBtn.right = 14;
    hall.closeBtn.top = 10;
    hall.closeBtn.label = CONFIG.CLOSE_STR;
    hall.bindUIClick(hall.closeBtn, () => this.closeView());
    hall.bindUIClick(hall.helpBtn, () => openRules(rules()));
    hall.bindUIClick(hall.awardBtn, () => hall.slideInfo(), this, ...DARKENS);
    hall.bindUIClick(hall.getBtn, () => this.openList(), this, ...DARKENS);
    const { ltTimesLab, p1Group, p2Group, proGroup, getBtn, descGroup, coinGroup } = hall;
    // Nothing that depends on the server's state is shown before infoBack has brought it.
    for (const part of [ltTimesLab, p1Group, p2Group, proGroup, getBtn, descGroup, coinGroup]) part.visible = false;
    hall.checkRed();
    // This first request goes out through askAndWait, which infoBack closes with answered. The
    // later call in lotteryBack passes no way of asking.
    askState(askAndWait);
  }

  /**
   * Sets the hall's numbers outright instead of adding to them, so a repeated state message does
   * no harm. The play begins last, when the hall is complete.
   */
  infoBack({ setp, isDouble, mustTime, exp, lotteryTime, boxId, desc }: AppMsg.TjhfInfoRes): void {
    answered();
    const { hall } = this;
    hall.isDouble = isDouble === 1;
    hall.must = mustTime;
    hall.exp = exp;
    hall.draws = lotteryTime;
    // Up to the GREETING step the counters, the bar and the close button stay hidden; later steps
    // show them.
    const isNew = setp <= GREETING;
    for (const part of [hall.ltTimesLab, hall.proGroup, hall.descGroup, hall.closeBtn]) part.visible = !isNew;
    hall.winners.show(desc.map(({ name, value }) => ({ name, value: Number(value) })));
    hall.promise(boxId);
    this.play.begin(setp);
  }
  lotteryBack({ code, awardId, item }: AppMsg.TjhfLotteryRes): void {
    if (code !== DONE) popTips(TIRED);
    else if (!this.play.answer({ awardId, item })) {
      askState();
      this.send(NotifyEnum.SYNC_MAJOR);
    }
    // Runs for a refusal too; otherwise the order would stay open and block the next request.
    this.order.end();
  }

  // ── The gift ───────────────────────────────────────────────────────────────

  private openGift({ isGet, data }: TjhfGiftBoxView): void {
    // The box can be tapped before it was given its data, and then there is nothing to preview or
    // claim.
    if (!data) return;
    if (!isGet) {
      const { x, y } = toStage(this.hall.gift, { x: 60, y: 0 });
      const list = data.award.map(([itemId, count]) => ({ itemId, count }));
      const preview = { list, offsetX: x, offsetY: y, tips: `免费额度达到${data.target}可领取` };
      // One bubble is kept and refilled, so repeated taps don't pile up views that destroy would
      // not know of.
      if (this.bubble) this.bubble.setData(preview);
      else this.bubble = new AwardShowView(preview);
      this.bubble.show();
    } else if (this.play.isLottery) popTips(BUSY);
    else this.order.ask([], { type: CLAIM, id: data.id }, Id.TjhfReq);
  }
  boxBack({ code, items, nextId }: AppMsg.TjhfBoxAwardRes): void {
    this.order.end();
    if (code !== DONE) {
      popTips('免费额度值不足~');
      return;
    }
    // The price is taken off before promise moves on to the next box: with 30 of credit and a
    // target of 28, 2 are left for the next one.
    this.hall.exp -= this.hall.target;
    this.hall.promise(nextId);
    payOut(items)();
  }

  private openList(): void {
    if (this.play.isLottery) {
      popTips(BUSY);
      return;
    }
    HandUtils.clearHand(-1);
    // Built on first use and kept, so reopening shows the cards as they are, and replies still
    // find them while the window is closed.
    this.list ??= new TjhfGiftListView(this.order, this.hall);
    this.list.open();
  }

  /**
   * Guards the player's own way out. The window can still be taken away from outside, which
   * destroy has to cope with.
   */
  override closeView(): void {
    if (this.play.isLottery) popTips(BUSY);
    else super.closeView();
  }
  override destroy(): void {
    // An order still waiting for its reply is left before the play and the hall go, so that it
    // doesn't act on destroyed parts.
    if (this.order.isOpen) this.order.leave();
    this.play.destroy();
    HandUtils.clearHand(-1);
    this.list?.destroy();
    this.bubble?.destroy();
    this.hall.destroy();
    super.destroy();
    this.removeFromParent();
  }
}

export class TjhfGiftMediator extends PanelMediator<TjhfGiftView> {
  constructor(view: TjhfGiftView) {
    super(view, 'TjhfGiftMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    // If the catalogue was never opened there is nothing to reset, because a new list asks for all
    // kinds when it is built.
    this.subscrib(NotifyEnum.TJHF_RESET, () => view.list?.startAnew());
    this.hear(Id.TjhfInfoRes, (state: AppMsg.TjhfInfoRes) => view.infoBack(state));
    this.hear(Id.TjhfLotteryRes, (drawn: AppMsg.TjhfLotteryRes) => view.lotteryBack(drawn));
    this.hear(Id.TjhfBoxAwardRes, (box: AppMsg.TjhfBoxAwardRes) => view.boxBack(box));
    this.hear(Id.TjhfKindsRes, (kinds: AppMsg.TjhfKindsRes) => view.list?.answer(kinds));
    // Comes last so that the handlers are in place before the base class goes on.
    super.onAdded();
  }
}
