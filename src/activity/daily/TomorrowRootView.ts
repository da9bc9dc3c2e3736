/*
 * Runs a chain of gifts: open a box, choose one of the cards it deals, wait, claim, and go on to
 * the next box. Each step is a request of type box, choose or claim, sent through one `Order`. The
 * state itself lives in `TomorrowModel`; the notice `FRESH_TOMORROW` reaches `freshView`, which
 * ends the order and picks the part to show. The cards are drawn from the model's items, and a
 * waiting card turns ready by its own countdown.
 */
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { words as pale } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { TomorrowModel } from '../../core/model/tasks';
import { NotifyEnum } from '../../core/NotifyEnum';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { itemName } from '../../core/text/itemName';
import { Language } from '../../core/text/Language';
import { UIBase } from '../../core/UIBase';
import { countdown } from '../../core/ui/countdown';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { DAY, TimeUtil } from '../../core/util/TimeUtil';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { hangSign } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';

const THEME = 'room';
/**
 * The types a request can have. `freshView` compares the kind it is told with `BOX` as well, to
 * know that a box was just opened.
 */
const [BOX, CHOOSE, CLAIM] = [1, 2, 3];
/** What became of a card. */
const [OPEN, TAKEN, WAITING, READY] = [0, 1, 2, 3];
/** What the panel is told besides the kinds of answers. */
const [NEXT, DONE] = [9, 10];
const [WIDTH, HEIGHT] = [920, 540];
const ART = 'zqonlinedb';
const CARD = { width: 270, height: 330 };
const ICON = 116;
/** Two lines of a card. */
const LONGEST = 22;
const { caption, words, button } = wearing(THEME);
/**
 * Looked up at each use, so no reference to the model is kept here.
 */
const model = (): TomorrowModel => Director.getModelByKey(TomorrowModel);

/** What moves along with its card. */
const face = {
  // Makers rather than finished parts, because every card needs its own.
  name: () => pale('', { width: 236, size: 24, bold: true, align: 'center', middle: true })({}),
  icon: () => picture('', { middle: true })({}),
  txt: () => pale('', { width: 236, size: 21, align: 'center', middle: true })({}),
};
const CardSkin = group(CARD).with({
  frame: own(() => new Figure({ art: ART, enters: 'card', rests: 'card_idle' }), { x: CARD.width / 2, y: 165 }),
  btn: button('', { width: 210, height: 58 }).with({
    btnLab: caption('', 27),
  }),
});
/** 1天01:01, or 01:01:01 within a day */
const waitText = (s: number): string =>
  s < DAY ? TimeUtil.hoursMinSecondStr(s) : `${Math.floor(s / DAY)}天${TimeUtil.hoursMinStr(s % DAY)}`;
const lasting = (days: number): string => `(${TimeUtil.getTimeShowByFloatDay(days)})`;
/**
 * A reward with a term shows its days. Without one, a single piece of equipment is marked as
 * permanent, and the rest show their count, even when it is 1.
 */
const amountOf = ({ itemId, count, rwdDay }: AppMsg.TommoItem, type: number): string => {
  if (rwdDay > 0) return lasting(rwdDay);
  return Number(count) === 1 && CONFIG.isEquip(type) ? '(永久)' : `×${CONFIG.reconvertCount(itemId, Number(count))}`;
};

/** One of the rewards that a box has dealt. */
class TomorrowAwardView extends skinned(CardSkin) {
  private readonly press = new UIWrap(this.btn);
  private readonly titleLab = face.name();
  private readonly iconBmp = face.icon();
  private readonly descLab = face.txt();
  private readonly tip = new IconLongPress(this.iconBmp);
  private stop?: () => void;
  private wait = '';

  constructor(private readonly send: (type: number, index: number) => void) {
    super();
    // These parts, the button included, are handed to the frame under names, so that they follow
    // its motion.
    this.frame.put('name', this.titleLab);
    this.frame.put('icon', this.iconBmp);
    this.frame.put('txt', this.descLab);
    this.frame.put('btn', this.btn);
  }
  setData(reward: AppMsg.TommoItem, index: number): void {
    const { itemId, getCd, isNextDay, showType } = reward;
    const item = T_Item_Table.getVoByKey(itemId);
    fitIcon(this.iconBmp, itemId, ICON);
    this.tip.setTips(itemId);
    this.titleLab.text = `${itemName(itemId)}${amountOf(reward, item?.type ?? 0)}`;
    const about = Language.getText(item?.desc ?? 0);
    // 22 characters stay as they are; from 23 on, the first 21 and an ellipsis are kept, which
    // makes 22 again.
    this.descLab.text = about.length > LONGEST ? `${about.slice(0, LONGEST - 1)}…` : about;
    // `getCd` is in minutes, and 1440 of them make a day: 720 gives 0.5.
    const wait = isNextDay ? '明日领取' : TimeUtil.getTimeShowByFloatDay(getCd / 1440);
    // Told only while the card can be chosen, where it takes the place of the plain word on the
    // button.
    this.wait = getCd || isNextDay ? `(CD:${wait})` : '';
    // Cards are filled again with new rewards; an old countdown left running would go on writing
    // over the new label.
    this.stop?.();
    this.stop = undefined;
    this.mark(showType, index);
    if (showType !== WAITING) return;
    // At zero the card becomes claimable by itself, without waiting for another notice.
    const over = (): void => this.mark(READY, index);
    // Started after `mark`, so that the remaining time replaces the label written there.
    this.stop = countdown(this.btnLab, model().getCD(), waitText, over);
  }
  /** Turns over once more. */
  deal(): void {
    this.frame.act('card');
  }
  /**
   * Label, look and handler change together, so a tap always matches the state last drawn. A tap
   * on a waiting card sends nothing and only shows a hint.
   */
  private mark(state: number, index: number): void {
    this.btnLab.text = state === OPEN ? this.wait || '选择' : state === TAKEN ? '已领取' : '领取';
    this.btn.alpha = [OPEN, WAITING, READY].includes(state) ? 1 : 0.5;
    this.press.onClick = () => {
      if (state === OPEN) this.send(CHOOSE, index);
      else if (state === READY) this.send(CLAIM, index);
      else popTips('未到领取时间~');
    };
  }
  override destroy(): void {
    // The view destroys its cards before its own parts, so a second call has to do nothing.
    if (this.destroyed) return;
    this.stop?.();
    this.press.destroy();
    this.tip.destroy();
    this.frame.destroy();
    // The parts given to the frame are freed here one by one, after the frame.
    for (const part of [this.titleLab, this.iconBmp, this.descLab, this.btn]) part.destroy({ children: true });
    super.destroy({ children: true });
  }
}

const RootSkin = panel(
  '',
  WIDTH,
  HEIGHT,
  {
    descLabDone: words('今日奖励已全部领取，明日再来~', { centerX: 0, centerY: 0, size: 30, bold: true }),
    tab1Group: group({ y: 110, width: WIDTH, height: 400 }).with({
      box: own(() => new Figure({ art: ART, enters: '', rests: 'box_idle' }), { x: WIDTH / 2, y: 130 }),
      cqBtn: button('抽取奖励', { x: WIDTH / 2, y: 330, width: 250, height: 76 }),
    }),
    tab2Group: group({ y: 116 }).with({ itemGroup: group() }),
    // Over the light around the box.
    descLab: words('', { centerX: 0, y: 82, size: 26, bold: true }),
    tipLeftLabel: words('', { centerX: 0, y: 468, size: 22 }),
    closeBtn: cross,
  },
  THEME,
);
class TomorrowRootUI extends skinned(RootSkin, UIBase) {}

/** Gifts for time spent in a pond: a box deals cards, one is chosen, waited for and claimed. */
export class TomorrowRootView extends PanelView<TomorrowRootUI> {
  private readonly order = new Order();
  private cards!: Rows<TomorrowAwardView>;
  private stop?: () => void;
  private sign?: Figure;
  /**
   * Holds each card ever made, so that `destroy` reaches those not on display too.
   */
  private readonly dealt: TomorrowAwardView[] = [];

  initView(): void {
    const ui = this.open(new TomorrowRootUI());
    this.sign = hangSign(
      ui.root,
      { art: ART, enters: '', rests: 'title', isWhole: true },
      { width: WIDTH, height: HEIGHT },
    );
    const make = (): TomorrowAwardView => {
      const card = new TomorrowAwardView((type, index) => this.ask(type, index));
      this.dealt.push(card);
      return card;
    };
    this.cards = new Rows(ui.itemGroup, (i) => ({ x: i * CARD.width }), make);
    ui.bindUIClick(ui.cqBtn, () => this.ask(BOX, 0));
    // Called without a part, this hides all three, so nothing wrong is seen before the model has
    // reported.
    this.show();
    model().checkTomorrow();
  }
  private ask(type: number, index: number): void {
    this.order.ask([], { type, index }, Id.GetTomorrowReq);
  }

  /**
   * The order of the tests matters. `NEXT` goes to the box even if the model says the day has
   * ended; any other kind shows the closing words in that case. A box just opened plays its motion
   * first, and what remains shows the cards.
   */
  freshView(kind: number): void {
    this.order.end();
    if (kind === DONE || (kind !== NEXT && model().isEnd !== 0)) this.show('descLabDone');
    else if (kind === NEXT || model().isCQ()) this.showBox();
    else if (kind === BOX) this.openBox();
    else this.showCards();
  }
  private show(part?: 'tab1Group' | 'tab2Group' | 'descLabDone'): void {
    const { ui } = this;
    // Also clears both labels, so callers must write their texts after this call.
    for (const name of ['tab1Group', 'tab2Group', 'descLabDone'] as const) ui[name].visible = name === part;
    ui.descLab.text = ui.tipLeftLabel.text = '';
  }
  private showBox(): void {
    this.show('tab1Group');
    this.ui.descLab.text = '点击抽取下一阶段奖励';
  }
  private openBox(): void {
    // Stops a motion still under way, so that only the latest one leads on to the cards. The
    // returned function is kept for `destroy`.
    this.stop?.();
    this.stop = this.ui.box.act('box')(() => this.showCards());
  }
  private showCards(): void {
    const { items, leftCount } = model();
    const { ui } = this;
    // Time left on the model's countdown means that a card has already been chosen.
    const isChosen = model().getCD() > 0;
    const gap = items.length < 3 ? 80 : 15;
    this.show('tab2Group');
    ui.descLab.text = isChosen ? '即将领取奖励' : '选择一个奖励领取';
    if (!isChosen && leftCount > 0) ui.tipLeftLabel.text = `剩余奖励数量: ${leftCount}`;
    // Centres the row; the last gap is added back because nothing follows it. Three cards with
    // gaps of 15 give (920 − 855 + 15) / 2 = 40, two with gaps of 80 give (920 − 700 + 80) / 2 =
    // 150.
    const left = (WIDTH - items.length * (CARD.width + gap) + gap) / 2;
    for (const [i, card] of this.cards.show(items).entries()) {
      // Replaces the plain spacing given to `Rows`, which knows nothing of the gap.
      card.x = left + i * (CARD.width + gap);
      card.deal();
    }
  }
  /** At once: fish go on swimming behind it. */
  override closeView(then?: () => void): void {
    this.leave();
    then?.();
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    // Stopped before the box and cards are destroyed, or its end would still try to show them.
    this.stop?.();
    this.sign?.destroy();
    this.ui.box.destroy();
    for (const card of this.dealt) card.destroy();
    super.destroy();
  }
}

export class TomorrowMediator extends PanelMediator<TomorrowRootView> {
  constructor(view: TomorrowRootView) {
    super(view, 'TomorrowMediator');
    // The kind that comes with the notice is passed on as it is; `freshView` alone decides what it
    // means.
    this.subscrib(NotifyEnum.FRESH_TOMORROW, (kind: number) => view.freshView(kind));
  }
}
