/*
 * Shows the page with the three fortune cards, sends the player's claims and plays out the
 * answers. A tap opens an order; either answer of the server closes it and renews the cards, and
 * an award is then revealed, after a show if it came from the wheel or the dice. The page keeps
 * the last state, because the show takes its base sum from there. The window around it adds the
 * theme, the rules and the red dots.
 */
import { OTHER_DOTS } from '../../config/eventList';
import { DBFactory } from '../../core/armature/DBFactory';
import { signOf } from '../../core/kitThemes';
import type { Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { group, late, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, WHOLE } from '../parts/EventWindow';
import { LaterArt } from '../parts/LaterArt';
import { CARD, DICE, FortuneCard, GIFT, WHEEL } from './FortuneCard';
import { FortuneShow } from './FortuneShow';

const THEME = 'carnival';
const TITLE = 'kysl';
/**
 * For reading alone: the server draws the bets, so a change here alters no odds. The ten bets
 * listed for the wheel are the ones that stand on its fields.
 */
const RULES = `活动说明
开运礼金：在线时间达到即可领取.

开运骰子：
2倍15% 
3倍20% 
4倍 20% 
5倍 20% 
6倍 20% 
10倍 5% 

开运转盘：
1倍 5%
2倍 10%
3倍 10%
4倍 10%
5倍 10%
6倍 20%
10倍 15%
20倍 10%
40倍 5%
100倍 5%`;

const PageSkin = group(WHOLE).with({
  titleGroup: late(() => {
    // The title moves up as it grows: scale 1 puts it at y 2, scale 0.5 at y 40.
    const { scale } = signOf(WHOLE.height);
    return group({ x: 575, y: 78 - 76 * scale, scale: 0.8 * scale });
  }),
  itemGroup: group({ x: 60, y: 106 }),
});
/** A gift that comes again and again, and what it opens: dice and a wheel. */
class FortunePage extends skinned(PageSkin, EventPage) {
  private readonly order = new Order();
  private readonly showArt = new LaterArt('hyflShow');
  private readonly title = DBFactory.instance.buildArmature(TITLE, TITLE, TITLE);
  /**
   * The type is also the place in the row: the cards stand at x 0, 352 and 704.
   */
  private readonly cards = [WHEEL, DICE, GIFT].map((type) =>
    this.itemGroup.addChild(
      Object.assign(
        new FortuneCard(
          type,
          () => this.take(type),
          () => this.ask(),
        ),
        { x: (CARD.width + 26) * type },
      ),
    ),
  );
  private state?: AppMsg.HyflInfoRes;
  private show?: FortuneShow;

  constructor() {
    super();
    this.titleGroup.addChild(this.title);
    this.titleGroup.eventMode = 'none';
    this.title.play('title', 0);
    this.guard(this.order);
    // A state can also come without a claim, for instance after `ask`; it closes an open order all
    // the same.
    this.hear(Id.HyflInfoRes, (state: AppMsg.HyflInfoRes) => {
      this.order.end();
      this.setData(state);
    });
    this.hear(Id.HyflGetAwardRes, (answer: AppMsg.HyflGetAwardRes) => this.taken(answer));
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override ask(): void {
    // Cards hand this to their countdowns, which may still call it when the page is gone.
    if (!this.destroyed) this.inquire({}, Id.HyflInfoReq);
  }
  private setData(state: AppMsg.HyflInfoRes): void {
    this.state = state;
    for (const card of this.cards) card.updateData(state);
    this.mark(this.cards.some((card) => card.isDue));
  }
  private take(type: number): void {
    // Before the first state both numbers are 0, so a gift counts as used up and no claim for it
    // is sent.
    const { dayNum = 0, dayLimit = 0 } = this.state ?? {};
    if (this.busy) return;
    // The first list is empty because a claim costs the player no items.
    if (type === GIFT && dayNum >= dayLimit) popTips('今日已达最大领取次数，明日再来吧~');
    else this.order.ask([], { type }, Id.HyflGetAwardReq);
  }
  private taken({ type, bet, addItem, info }: AppMsg.HyflGetAwardRes): void {
    this.order.end();
    // Must come before the show, which reads `baseGold` from the state. An answer without `info`
    // leaves the former state in place.
    if (info) this.setData(info);
    // `play` is a generator: calling it here runs none of it until its script is stepped. The gift
    // has no show and goes straight to its prize.
    this.reveal(addItem, type === GIFT ? undefined : this.play(type, bet), {});
  }
  private *play(type: number, bet: number): Script {
    const base = Number(this.state?.baseGold ?? 0);
    yield this.showArt.here;
    const show = new FortuneShow();
    // The show hangs in the UI layer, not in the page, so destroying the page wouldn't take it
    // along; the field lets `destroy` end a show that is still playing. If it has finished
    // already, its own guard makes the second call do nothing.
    this.show = Director.getUILayer().addChild(show);
    yield* type === WHEEL ? show.wheel(bet, base) : show.dice(bet, base);
    show.destroy();
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.show?.destroy();
    this.showArt.destroy();
    DBFactory.instance.destory(this.title, TITLE);
  }
}

/** Wheel, dice and gift of good luck. */
export class HyflView extends EventWindow {
  constructor() {
    super({
      theme: THEME,
      title: '',
      red: [OTHER_DOTS.fortune, RedTipsUitls.HYFL],
      rules: RULES,
      tabs: [{ name: '', red: 1, page: () => new FortunePage() }],
    });
  }
  override freshRed(): void {
    super.freshRed();
    RedTipsUitls.refresh(RedTipsUitls.GIFT);
  }
}
export class HyflMediator extends EventMediator<HyflView> {
  constructor(view: HyflView) {
    super(view, 'HyflMediator');
  }
}
