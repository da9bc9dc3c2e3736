/*
 * Draws one offer card and decides from the server's state whether it can be taken. `updateData`
 * sends the state down one of two ways: wheel and dice show progress as rows of pips, the gift
 * shows a sum and a countdown. Both ways end in the visibility of the button, which `isDue` reads
 * back for the page. The card changes no state itself: a tap calls `take`, and a countdown that
 * has run out calls `ask`.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { countdown } from '../../core/ui/countdown';
import { Copies } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { Picture } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';

export const CARD = { width: 326, height: 424 };
/**
 * These numbers are the place of a card in the row, the index into ICONS and PLAYS, and the `type`
 * that goes to the server, so their order must hold. PLAYS has no entry for GIFT.
 */
export const [WHEEL, DICE, GIFT] = [0, 1, 2];
const ICONS = ['hyfl_hyzl_png', 'hyfl_hysz_png', 'hyfl_gold_png'];
/** What the wheel and the dice are, how much they multiply at most, and what opens them. */
const PLAYS = [
  { name: '转盘', most: 100, unit: '天' },
  { name: '骰子', most: 10, unit: '次' },
];
const DAY = 86_400;
/** In one line stand so many; more are shared out evenly. */
const [PIP, PIPS] = [26, 8];

const { words, bar, button, worth } = wearing('carnival');
/**
 * The pips, the time and the button share the lower part of the card, so the methods below must
 * hide one where they show another.
 */
const CardSkin = group(CARD, bar(ALL)).with({
  titleBmp: picture('', { centerX: 0, y: 14 }),
  iconBmp: picture('', { centerX: 0, y: 76, width: 180, height: 180 }),
  rateLab: worth('', { centerX: 0, y: 262, size: 28 }),
  descGroup: group({ centerX: 0, y: 306, width: CARD.width, height: 80 }).with({
    limitLab: words('', { centerX: 0, size: 20 }),
    proGroup: group({ centerX: 0, y: 34 }),
  }),
  timeLab: worth('', { centerX: 0, y: 330, size: 32 }),
  getBtn: button('领取', { x: CARD.width / 2, y: 362, width: 210, height: 74, size: 32 }),
});

/** One of the three offers: it waits, or it can be taken. */
export class FortuneCard extends skinned(CardSkin) {
  private readonly press = new UIWrap(this.getBtn);
  private readonly pips = new Copies(this.proGroup, 0, () => new Picture(''));

  constructor(
    private readonly index: number,
    take: () => void,
    /** A time is over: the server knows what comes next. */
    private readonly ask: () => void,
  ) {
    super();
    this.titleBmp.key = `hyfl_title${index + 1}_png`;
    this.iconBmp.key = ICONS[index];
    this.press.onClick = take;
  }
  /** True while its button shows. */
  get isDue(): boolean {
    // The button's visibility is the state itself; no other flag has to be kept in step with it.
    return this.getBtn.visible;
  }
  updateData(state: AppMsg.HyflInfoRes): void {
    if (this.index === GIFT) this.showGift(state);
    else if (this.index === WHEEL) this.showPlay(state.wheelPro, state.wheelMax);
    else this.showPlay(state.dicePro, state.diceMax);
  }
  private showPlay(done: number, target: number): void {
    const { name, most, unit } = PLAYS[this.index];
    this.rateLab.text = `最高${most}倍`;
    this.limitLab.text = `${target}${unit}开启开运${name}`;
    // The rows needed come first, then the pips are spread over them: a target of 10 needs 2 rows
    // and so gets 5 columns, not 8 and 2; a target of 7 stays in one row.
    const columns = Math.ceil(target / Math.ceil(target / PIPS));
    for (const [i, pip] of this.pips.take(target).entries()) {
      // Pips below `done` get picture 1, the rest picture 2; with 3 of 10 done, pips 0 to 2 are
      // the filled ones.
      pip.key = `hyfl_hyjd${i < done ? 1 : 2}_png`;
      pip.position.set(PIP * (i % columns), PIP * Math.floor(i / columns));
    }
    this.proGroup.width = PIP * columns;
    this.getBtn.visible = done >= target;
    this.descGroup.visible = !this.getBtn.visible;
  }
  private showGift({ baseGold, dayNum, dayLimit, lastTime, limitTime }: AppMsg.HyflInfoRes): void {
    this.rateLab.text = CONFIG.reconvertHB(Number(baseGold));
    const last = Number(lastTime);
    // In seconds. Once the day's limit is reached, the next gift is due at the start of the day
    // after the last one; before that, `limitTime` minutes after it, so 30 means last + 1800.
    // `getZeroTime` works in milliseconds, hence the factors.
    const due = dayNum >= dayLimit ? TimeUtil.getZeroTime((last + DAY) * 1000) / 1000 : last + limitTime * 60;
    // The first gift of a day waits for nothing, whatever `due` says.
    const isDue = !dayNum || due <= TimeUtil.getCurrTime();
    this.getBtn.visible = isDue;
    this.timeLab.visible = !isDue;
    if (!isDue) countdown(this.timeLab, due, (left) => TimeUtil.hoursMinSecondStr(left), this.ask);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The wrapper round the button is no child of the card, so destroying the children wouldn't
    // reach it.
    this.press.destroy();
    super.destroy({ children: true });
  }
}
