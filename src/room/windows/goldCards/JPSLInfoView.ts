/*
 * Lists six hands with what each pays, and unfolds one of them at a time into its records. Texts
 * that rest on the table alone are set when the window opens; the sums that depend on the jackpot
 * are worked out again by a repeater until it closes. A tap travels from the item to the window,
 * which alone knows the unfolded item, tells all items their state and then scrolls. The repeater
 * has the window as its owner, so closing and destroying both have to clear it.
 */
import { type T_Pog, T_Pog_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, bar, cross, gold, panel, words } from '../../../core/kit';
import { PopUp } from '../../../core/ui/PopUp';
import { Rows } from '../../../core/ui/Rows';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { column, group, own, picture, scroller, skinned } from '../../../engine/skin';
import { clearOwner, setRepeater } from '../../../engine/ticker';
import { removeTweens, tween } from '../../../engine/tween';
import { jackpot } from './jackpot';
import { coinIcon, recordsOf, SmallHand } from './parts';

const HANDS = [1, 2, 3, 4, 5, 6];
const HIGH_CARD = 6;
/** A high card is paid this part of what its record holds. */
const PART = 3;
const ACE = 14;
const WIDTH = 800;
const LINE = 72;
const [HEAD, GAP] = [75, 5];
/** How fast the list goes on to what has been unfolded. */
const SCROLL = 200;
const LOOK = 100;

/**
 * Cut down to one decimal, not rounded: 0.1239 becomes 123 thousandths and reads 12.3%.
 */
const percent = (share: number): string => `${Math.floor(1000 * share) / 10}%`;
/**
 * The third is rounded down to whole coins before it is formatted: 1000 gives 333.
 */
const fixedOf = ({ coins }: T_Pog): string => CONFIG.reconvertHB(Math.floor(CONFIG.getJPSLPool(coins) / PART));

const LineSkin = group({ width: WIDTH - 20, height: LINE }).with({
  hand: own(() => new SmallHand(), { x: 40, y: 7 }),
  typeLab: words('', { x: 216, centerY: 0, size: 24 }),
  awardLab: gold('', { right: 30, centerY: 0, size: 27 }),
});
/** What a hand pays with this card as its best. */
class JPSLInfoItemView extends skinned(LineSkin) {
  setData(record: T_Pog): void {
    const { combType, poolRate, pokerType } = record;
    this.awardLab.text = combType === HIGH_CARD ? `金币x${fixedOf(record)}` : `奖金x${percent(poolRate)}`;
    this.typeLab.text = T_Pog_Table.getTypeText(combType);
    this.hand.show(pokerType);
  }
}

const HandSkin = group({ width: WIDTH, height: HEAD }).with({
  head: group({ width: WIDTH, height: HEAD }, bar(ALL)).with({
    typeBmp: picture('', { x: 72, centerY: 0, middle: true }),
    typeLab: words('', { x: 142, y: 9, size: 28, bold: true }),
    desLab: words('', { x: 142, y: 43, size: 21 }),
    iconBmp: picture('', { right: 300, centerY: 0, width: 46, height: 46 }),
    awardLab: gold('', { x: 510, centerY: 0, size: 34 }),
    openBmp: picture('jpsl_up_png', { x: 764, centerY: 0, scale: 0.8, middle: true }),
  }),
  tItemGroup: group({ x: 10, y: HEAD }),
});
/** A hand and what it pays now; a tap unfolds it card by card. */
class JPSLItemView extends skinned(HandSkin) {
  private readonly wrap = new UIWrap(this.head, ...DARKENS);
  private readonly records: readonly T_Pog[];
  private readonly lines = new Rows(this.tItemGroup, LINE, () => new JPSLInfoItemView());

  constructor(
    readonly hand: number,
    onTap: (item: JPSLItemView) => void,
  ) {
    super();
    this.records = recordsOf(hand);
    this.iconBmp.key = coinIcon();
    this.typeBmp.key = `jpsl_hand${hand}_png`;
    this.typeLab.text = T_Pog_Table.getTypeText(hand);
    this.wrap.onClick = () => onTap(this);
  }
  /**
   * The record with the ace as its best card. Without one, freshUI() and freshAward() leave the
   * labels alone.
   */
  private get best(): T_Pog | undefined {
    return this.records.find(({ scoreType }) => scoreType === ACE);
  }
  /**
   * The range runs from the last record to the ace, so recordsOf() has to put the lowest share
   * last. The high card's sum is written here and nowhere else, as freshAward() passes it by.
   */
  freshUI(): void {
    const { best } = this;
    const least = this.records.at(-1);
    if (!best || !least) return;
    const isFixed = this.hand === HIGH_CARD;
    this.desLab.text = isFixed ? '固定奖励' : `奖金${percent(least.poolRate)}-${percent(best.poolRate)}`;
    if (isFixed) this.awardLab.text = fixedOf(best);
  }
  /**
   * The share is that of the best record: a pool of 200000 at a poolRate of 0.05 shows 10000, as
   * reconvertCount() writes it.
   */
  freshAward(pool: number): void {
    if (this.best && this.hand !== HIGH_CARD)
      this.awardLab.text = CONFIG.reconvertCount(0, this.best.poolRate * pool, 1);
  }
  /**
   * The height is set by hand because look() reckons with it: three records make 75 + 3 * 72 =
   * 291, a folded item 75.
   */
  unfold(on: boolean): void {
    this.lines.show(on ? this.records : []);
    this.openBmp.angle = on ? 0 : 180;
    this.height = HEAD + (on ? LINE * this.records.length : 0);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}

const InfoSkin = panel('赢奖说明', 880, 570, {
  scroller: scroller({ left: 40, right: 40, top: 64, bottom: 28 }).with({ itemGroup: column({ gap: GAP }) }),
  closeBtn: cross,
});

/** What every hand pays, live against the jackpot. */
export class JPSLInfoView extends skinned(InfoSkin, PopUp) {
  private readonly items = HANDS.map((hand) =>
    this.itemGroup.addChild(new JPSLItemView(hand, (item) => this.openPogTips(item))),
  );
  private unfolded?: JPSLItemView;

  /**
   * The old repeater goes first, so opening twice does not leave two running. Calling
   * openPogTips() without an item folds everything up, and the direct freshAward() fills in the
   * sums before the repeater's first turn.
   */
  override open(): void {
    clearOwner(this);
    this.openPogTips();
    for (const item of this.items) item.freshUI();
    setRepeater(() => this.freshAward(), LOOK, this);
    this.freshAward();
    super.open();
  }
  private freshAward(): void {
    for (const item of this.items) item.freshAward(jackpot()?.value ?? 0);
  }
  /** Another tap on the same hand folds it up again. */
  private openPogTips(tapped?: JPSLItemView): void {
    this.unfolded = tapped === this.unfolded ? undefined : tapped;
    for (const item of this.items) item.unfold(item === this.unfolded);
    this.look();
  }
  /** The unfolded hand comes into view: all of it, or as much as there is room for from its head on. */
  private look(): void {
    const { unfolded, scroller, items } = this;
    if (!unfolded) return;
    // Items above the unfolded one are folded, so each takes 75 + 5; the fourth hand starts at
    // 240. In a view 400 high, a hand 291 high there needs a scroll of at least 131. From 0 the
    // list goes to 131, from 300 back to 240, and from 200 it stays.
    const top = items.indexOf(unfolded) * (HEAD + GAP);
    const goal = Math.min(top, Math.max(scroller.scrollV, top + unfolded.height - scroller.height));
    removeTweens(scroller);
    tween(scroller).to({ scrollV: goal }, SCROLL);
  }
  override close(then?: () => void): void {
    clearOwner(this);
    super.close(then);
  }
  /**
   * The scroll tween is not covered by clearOwner() and would otherwise go on working on a
   * destroyed scroller.
   */
  override destroy(): void {
    clearOwner(this);
    removeTweens(this.scroller);
    for (const item of this.items) item.destroy();
    super.destroy();
  }
}
