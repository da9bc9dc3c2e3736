/*
 * Shows the sign-in days as a row of cards, lets today's coins be multiplied by a roll, and opens
 * a chest at certain streaks. All three go out through `ask` as one request that differs in
 * `isAd`, and the answer's `isAd` decides in `signedIn` who handles it. A roll is written to the
 * record first, then counted out on the card by a script, whose closing notification comes back
 * through the mediator to `showTip`. `fresh` redraws from the record but leaves the rate labels
 * alone.
 */
import { PropEnum } from '../../config/enums/items';
import { T_VipLevel_Table } from '../../config/general';
import { type T_GiftSign, T_GiftSign_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { after, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { um } from '../../core/session/player';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { HandUtils } from '../../core/ui/HandUtils';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { chestCoins, chestGoals, GiftSignView, OPENED } from './GiftSignView';

const THEME = 'daily';
const ROLL = 1;
const HIGHEST = 9;
const BEAT = 200;
const GLOW = 600;
/** Whose finger it is that points at the roll. */
const HAND = 115;
const CARD = { width: 157, height: 340 };
const STEP = 167;

const { carved, words, bar, barOn, button } = wearing(THEME);
const choice = { x: CARD.width / 2, y: 302, width: 136, height: 56, size: 24 };

const SignItemSkin = group(CARD, bar(ALL)).with({
  glow: barOn(ALL),
  dayTitle: carved('', 26, { centerX: 0, y: 12 }),
  iconBmp: picture('', { centerX: 0, y: 48, width: 84, height: 84 }),
  countLab: gold('', { centerX: 0, y: 134, size: 22 }),
  awardRow: own(() => new AwardRow(70), { centerX: 0, y: 164 }),
  vipLab: gold('', { centerX: 0, y: 230, size: 22 }),
  ownVipLab: gold('', { centerX: 0, y: 256, size: 22 }),
  imgMask: group(ALL, picture('cui_shade_png', ALL), carved('已领取', 28, { centerX: 0, centerY: 0 })),
  rateLab: gold('', { centerX: 0, y: 200, size: 40 }),
  tipsLab: gold('已翻倍', { centerX: 0, y: 250, size: 22 }),
  getBtn: button('领取', choice),
  rollBtn: button('翻倍', choice),
});
/**
 * A level without a row, or with a multiplier below 1, reads x1.
 */
const bonusOf = (level: number): string =>
  `V${level}x${Math.max(1, T_VipLevel_Table.getVoByKey(level)?.sevenSignMulti ?? 1)}`;

/** A day's reward, and what its coins are multiplied by. */
class WelfaceSignItemView extends skinned(SignItemSkin) {
  setData({ award }: T_GiftSign, index: number): void {
    // The first entry is the coins as [id, count], the rest are items. An empty award leaves
    // `coins` undefined, which marks the chest day.
    const [coins, ...items] = award;
    this.dayTitle.text = `第${index + 1}天`;
    this.iconBmp.key = `charge_10${index + 1}_png`;
    this.countLab.text = coins ? `${CONFIG.reconvertCount(PropEnum.GOLD, coins[1])}金币` : '开启宝箱';
    this.awardRow.show(items.map(([itemId, count]) => ({ itemId, count })));
    // The chest pays everybody the same.
    this.vipLab.text = coins ? bonusOf(Math.min(um().getVipLevel() + 1, CONFIG.vipMaxLevel)) : '';
  }
  /** `isNext`: the first that isn't taken. */
  mark(isTaken: boolean, isNext: boolean, isOpen: boolean, canRoll: boolean): void {
    const level = um().getVipLevel();
    const { glow, getBtn, rollBtn } = this;
    this.imgMask.visible = isTaken;
    // Who stands at the top has no level before him.
    const hasOwn = isNext && level > 0 && level < CONFIG.vipMaxLevel && this.vipLab.text;
    this.ownVipLab.text = hasOwn ? bonusOf(level) : '';
    getBtn.visible = glow.visible = isNext && isOpen;
    // Each redraw comes through here, so a pulse from the last one is dropped first, also when the
    // card no longer glows.
    TweenTools.clearTween(glow);
    if (glow.visible) TweenTools.showOutAndIn(glow, GLOW);
    rollBtn.visible = canRoll;
    if (canRoll) HandUtils.showHand(rollBtn, choice.width / 2, 0, HAND);
  }
  showRate(rate: number, isSure: boolean): void {
    // A rate of 0, or none yet, leaves both labels off. While the roll counts, `isSure` is false,
    // so the note below waits for the final number.
    this.rateLab.text = rate > 0 ? `x${rate}` : '';
    this.tipsLab.visible = isSure && rate > 0;
  }
  /** Counts once to the end, and then to what was rolled. */
  *roll(rate: number): Script {
    // A rate of 3 makes 9 + 3 = 12 steps: 1 to 9, then 1, 2, 3. The count ends on the rate as long
    // as that lies between 1 and HIGHEST.
    for (let i = 0; i < HIGHEST + rate; i++) {
      SoundMgr.playSound('game_turntable');
      this.showRate((i % HIGHEST) + 1, false);
      yield after(BEAT);
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.glow);
    super.destroy({ children: true });
  }
}

const WelfaceSign = panel(
  '签到有礼',
  900,
  490,
  {
    awardGroup: group({ x: 40, y: 74 }),
    chestBtn: group({ x: 712, y: 160, width: 170, height: 170, middle: true }).with({
      chestBmp: picture('charge_107_png', { x: 85, y: 85, width: 170, height: 170, middle: true }),
    }),
    prizeGroup: group({ x: 572, y: 250, width: 280, height: 160 }).with({
      dayLab: gold('', { centerX: 0, y: 0, size: 28 }),
      number1: gold('', { centerX: 0, y: 46, size: 26 }),
      number2: gold('', { centerX: 0, y: 82, size: 26 }),
      number3: gold('', { centerX: 0, y: 118, size: 26 }),
    }),
    tipsLab: words('', { centerX: 0, y: 432, size: 24, bold: true }),
    closeBtn: cross,
  },
  THEME,
);
class WelfaceSignUI extends skinned(WelfaceSign, UIBase) {}

/** The days side by side, a roll that multiplies today's, and the chest for who came often enough. */
export class WelfaceSignView extends GiftSignView<WelfaceSignUI> {
  private cards: readonly WelfaceSignItemView[] = [];

  constructor() {
    super(7);
  }
  initView(): void {
    const ui = this.open(new WelfaceSignUI());
    const place = (i: number) => ({ x: STEP * i });
    this.cards = new Rows(ui.awardGroup, place, () => new WelfaceSignItemView()).show(T_GiftSign_Table.getAllVo());
    for (const [i, card] of this.cards.entries()) {
      card.showRate(this.record.multiRate[i], true);
      ui.bindUIClick(card.getBtn, () => this.sign());
      ui.bindUIClick(card.rollBtn, () => this.ask(ROLL));
    }
    // Filled from the bottom up: `number3` gets chestCoins(1) and `number1` gets chestCoins(3).
    for (const [i, label] of [ui.number3, ui.number2, ui.number1].entries()) {
      label.text = `${CONFIG.reconvertCount(PropEnum.GOLD, chestCoins(i + 1))}金币`;
    }
    ui.tipsLab.text = `连续签到${chestGoals().join('天,')}天可获得额外奖励`;
    ui.bindUIClick(ui.chestBtn, () => this.tapChest());
    this.fresh();
  }
  /**
   * No argument means a plain signing, ROLL the multiplier, OPENED the chest.
   */
  private ask(isAd?: number): void {
    this.order.ask([], { isAd }, Id.GiftSignReq);
  }
  protected override sign(): void {
    this.ask();
  }
  private get isChestDue(): boolean {
    const { continueDay, isConSing } = this.record;
    // The streak has to stand exactly on a goal; one day past it the chest is no longer due until
    // the next goal is reached.
    return !isConSing && chestGoals().includes(continueDay);
  }
  private tapChest(): void {
    if (this.isChestDue) this.ask(OPENED);
    else popTips(this.record.isConSing ? '连续签到奖励已领取~' : '连续签到天数不够~');
  }

  override signedIn(answer: AppMsg.GiftSignRes): void {
    if (answer.isAd === ROLL) this.rolled(answer);
    else super.signedIn(answer);
  }
  private rolled({ rate, addItems }: AppMsg.GiftSignRes): void {
    const { record, cards } = this;
    // Today's signing is already counted, so its card lies one below: `signTimes` 4 means index 3
    // and id 4.
    const today = record.signTimes - 1;
    const rates = [...record.multiRate];
    rates[today] = rate;
    // Has to be stored before `fresh`, which hides the roll button because the rate is now above
    // 0. The number on the card stays untouched by that, so the result isn't given away before the
    // count ends.
    record.multiRate = rates;
    this.pay(addItems, this.roll(cards[today], today + 1, rate));
    this.fresh();
  }
  private *roll(card: WelfaceSignItemView, id: number, rate: number): Script {
    yield* card.roll(rate);
    SoundMgr.playSound('turntable_reward');
    // Goes out only after the count, so the number is marked as final when the player has seen it.
    this.send(NotifyEnum.WELFACE_SIGN_TIP, id);
  }
  showTip(id: number): void {
    // `id` counts from 1, the cards from 0. An id without a card does nothing.
    this.cards[id - 1]?.showRate(this.record.multiRate[id - 1], true);
  }

  protected override fresh(): void {
    const { ui, record, isOpen, isChestDue } = this;
    const { signTimes, isTodaySign, multiRate, continueDay } = record;
    const goals = chestGoals();
    // Has to come before the marks: `mark` puts the hand on a card that can roll, and clearing
    // afterwards would take it away again.
    HandUtils.clearHand(HAND);
    this.cards.forEach((card, i) => {
      // With `signTimes` 4, card 3 can roll once today is signed and while it has no rate. The
      // negated test also holds for a missing entry.
      const canRoll = isTodaySign === OPENED && i === signTimes - 1 && !(multiRate[i] > 0);
      card.mark(i < signTimes, i === signTimes, isOpen, canRoll);
    });
    // Counts towards the first goal not yet passed: with goals of 3 and 7, day 4 would read 4/7.
    // Beyond them all, the last goal stays.
    ui.dayLab.text = `${continueDay}/${goals.find((goal) => goal >= continueDay) ?? goals.at(-1)}`;
    TweenTools.clearTween(ui.chestBmp);
    // A pulse cut off midway can leave the chest at an odd size, so it goes back to 1 before the
    // next begins.
    ui.chestBmp.scale.set(1);
    if (isChestDue) TweenTools.scale(ui.chestBmp, 1.1);
  }
  override destroy(): void {
    HandUtils.clearHand(HAND);
    TweenTools.clearTween(this.ui?.chestBmp);
    super.destroy();
  }
}

export class WelfaceSignMediator extends PanelMediator<WelfaceSignView> {
  constructor(view: WelfaceSignView) {
    super(view, 'WelfaceSignMediator');
    this.hear(Id.GiftSignRes, (answer: AppMsg.GiftSignRes) => view.signedIn(answer));
  }
  override onAdded(): void {
    super.onAdded();
    this.subscrib(NotifyEnum.WELFACE_SIGN_TIP, (id: number) => this.getView().showTip(id));
  }
}
