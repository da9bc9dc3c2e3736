/*
 * Shows three albums of cards, one at a time, and lets single cards, whole albums and the grand
 * prize be claimed. The states of all three kinds share one map, keyed by table id: 0 or no entry
 * is missing, 1 is due, -1 is claimed. Server answers pass through `take`, which updates the map
 * and the red dots, and only then is the page redrawn. Opening a tab or receiving the full list
 * sorts the cards anew, while a single claim redraws them where they lie.
 */
import { type T_HdjnhPix, T_HdjnhPix_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { AwardRow } from '../../core/ui/AwardRow';
import { fitText } from '../../core/ui/fitText';
import { Copies } from '../../core/ui/Rows';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { lightUp, lit } from '../parts/lights';
import { Ask, ask } from './asks';
import type { Dress } from './dresses';

/** The albums' types, and the prize of each; the last one is for all of them. */
const ALBUMS = [2, 3, 4];
/**
 * Table ids like those of the cards, so their states fit the same map. The order must match ALBUMS
 * and the dress's album names, as one tab index reads all three.
 */
const PRIZES = [33, 34, 35];
const GRAND = 32;
const CLAIMED = -1;
/** Those to be claimed come first, those that are kept last. */
const ORDER = [1, 0, CLAIMED];
/**
 * `step` is the distance from one card's left edge to the next, so 9 are left free between cards
 * 168 wide.
 */
const CELL = { width: 168, height: 156, step: 177, columns: 5 };
const CARD = { width: 91, height: 109 };
/** The middle of what stands beside a card. */
const BESIDE = 131;
const AMOUNT = 23;
const TOP = 54;
const FOOT = { y: 372, height: 82 };
const BAR = 196;
const LEAST = 36;
const TILE = 64;

/**
 * A cardArt of 'a' with type 2 and subType 5 gives 'a25_png'. The popups for new cards build their
 * picture from the same key.
 */
export const cardKey = ({ cardArt }: Dress, { type, subType }: Pick<T_HdjnhPix, 'type' | 'subType'>): string =>
  `${cardArt}${type}${subType}_png`;

/** Where cards have no show of their own, their names stand over them. */
const cardSkin = ({ theme, show }: Pick<Dress, 'theme' | 'show'>) => {
  const { bar, barOn, words, ink } = wearing(theme);
  return group(CELL).with({
    restBg: bar(ALL),
    dueBg: barOn(ALL),
    iconBmp: picture('', { x: 6, y: show ? 24 : 38, ...CARD }),
    nameLab: words('', { centerX: 0, y: 9, size: 22, visible: !show }),
    // What a card brings stands beside it.
    awardGroup: group({ x: BESIDE, y: 0, width: 0, height: 0 }).with({
      awardBmp: picture('', { y: 56, width: 34, height: 34, middle: true }),
      awardLab: gold('', { y: 86, size: AMOUNT, middle: true }),
    }),
    stateLab: words('', { x: BESIDE, y: 122, size: 22, middle: true }),
    dueLab: ink('领取', { x: BESIDE, y: 122, size: 24, bold: true, middle: true }),
  });
};
/**
 * Gives the class its members; the skin that is really drawn comes from CardView, which passes one
 * made for its dress.
 */
class CardUI extends skinned(cardSkin({ theme: 'carnival' })) {}
/** One card: missing, to be claimed for its coins, or kept. */
class CardView extends CardUI {
  private readonly press = new UIWrap(this);
  private readonly glow;
  constructor(private readonly dress: Dress) {
    super(cardSkin(dress));
    this.glow = this.addChild(lit(dress.cardLight, { x: CELL.width / 2, y: CELL.height / 2 }, true));
  }
  setData(card: T_HdjnhPix, state: number): void {
    // Only the first award is shown, and a card without any would fail here.
    const [[itemId, count]] = card.award;
    this.iconBmp.key = cardKey(this.dress, card);
    // Due and claimed cards are both in the player's hands, so only state 0 is faded.
    this.iconBmp.alpha = state ? 1 : 0.4;
    this.nameLab.text = card.name;
    // dueLab and stateLab stand at the same spot, so the two conditions must stay exact opposites.
    this.glow.visible = this.dueBg.visible = this.dueLab.visible = state === 1;
    this.restBg.visible = this.stateLab.visible = state !== 1;
    this.awardGroup.visible = state !== CLAIMED;
    this.awardBmp.key = `goodsicon_${itemId}_png`;
    // The amount is centred on BESIDE, so its room is twice the distance to the right edge, less a
    // margin: 2 * (168 - 131) - 10 = 64.
    fitText(this.awardLab, CONFIG.reconvertCount(itemId, count), AMOUNT, 2 * (CELL.width - BESIDE) - 10);
    this.stateLab.text = state ? '已收录' : '未获得';
    // A claimed card is -1, which meets neither condition, so tapping it does nothing.
    this.press.onClick = () => {
      if (state === 1) ask(Ask.Claim, card.id);
      else if (!state) popTips('还未获得该图鉴~');
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const pageSkin = (theme: Theme) => {
  const { well, words, progress, fill, button } = wearing(theme);
  return group(PAGE).with({
    tabsGroup: group({ y: 2, scale: 0.62 }),
    bar: progress({ x: PAGE.width - BAR - 4, y: 10, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      proLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
    }),
    tipsLab: words('', { x: 342, y: 13, size: 22 }),
    itemGroup: group({ y: TOP }),
    one: group({ ...FOOT, width: 436 }, well(ALL)).with({
      prizeLab: words('本套\n集齐', { x: 12, y: 15, size: 23 }),
      singleAwardGroup: own(() => new AwardRow(TILE), { x: 68, y: 13 }),
      getBtn: button('领取', { x: 380, y: 41, width: 96, height: 54, size: 23 }),
      gotoBtn: button('抽卡', { x: 380, y: 41, width: 96, height: 54, size: 23 }),
    }),
    all: group({ ...FOOT, x: 442, width: 434 }, well(ALL)).with({
      allLab: words('全部\n集齐', { x: 12, y: 15, size: 23 }),
      allAwardGroup: own(() => new AwardRow(TILE), { x: 68, y: 13 }),
      getAllBtn: button('领取', { x: 380, y: 41, width: 96, height: 54, size: 23 }),
    }),
  });
};
class PageUI extends skinned(pageSkin('carnival'), EventPage) {}

/** The albums that draws fill: cards, whole albums and all of them together are rewarded. */
export class AlbumPage extends PageUI {
  private readonly tabs;
  private readonly cards;
  /**
   * Stays empty when the dress has no keyLight; otherwise it holds the light of the album prize,
   * then that of the grand prize.
   */
  private readonly glows: readonly Clip[] = [];
  private readonly states = new Map<number, number>();
  /**
   * A tab position and not an album type: 0 stands for type 2.
   */
  private at = 0;
  /** The cards of the album that is open, where they lie: a claim moves none. */
  private lying: readonly T_HdjnhPix[] = [];

  constructor(
    private readonly dress: Dress,
    draw: () => void,
  ) {
    super(pageSkin(dress.theme));
    // Cards fill rows of five: index 7 falls in column 2 of row 1, at x 354 and y 160.
    this.cards = new Copies(
      this.itemGroup,
      (i) => ({ x: CELL.step * (i % CELL.columns), y: (CELL.height + 4) * Math.floor(i / CELL.columns) }),
      () => new CardView(dress),
    );
    this.tabs = themeTabs(dress.theme);
    this.tabs.setTxtSzie(34);
    this.tabs.setData(dress.albums, (at) => this.changeTab(at), 0, 34, 'h', true);
    this.tabsGroup.addChild(this.tabs);
    this.allAwardGroup.show(this.awardOf(GRAND));
    const { keyLight } = dress;
    if (keyLight) this.glows = [this.getBtn, this.getAllBtn].map((key) => lightUp(key, keyLight));
    this.bindClick(this.gotoBtn, draw);
    this.bindClick(this.getBtn, () => ask(Ask.Claim, PRIZES[this.at]));
    // The button answers in every state: 1 claims, -1 says that it is already taken, 0 says what
    // is still needed.
    this.bindClick(this.getAllBtn, () => {
      if (this.stateOf(GRAND) === 1) ask(Ask.Claim, GRAND);
      else popTips(this.stateOf(GRAND) ? '奖励已领取~' : '集齐全部图鉴才能领取豪华大奖哦~');
    });
    this.hear(Id.JnhInfoRes, ({ type, idState }: AppMsg.JnhInfoRes) => {
      if (type !== Ask.Album) return;
      // Must come before changeTab, whose sorting reads the new states.
      this.take(idState);
      this.changeTab(this.at);
    });
    this.hear(Id.JnhStateRes, (claim: AppMsg.JnhStateRes) => {
      if (claim.type !== Ask.Claim) return;
      // The answer to a claim carries its own id and state, so it serves as a list of one.
      this.take([claim]);
      this.fresh();
    });
    // Fills the page before any answer has come; every card counts as missing until then.
    this.changeTab(0);
  }
  override ask(): void {
    this.inquire({ type: Ask.Album }, Id.JnhInfoReq);
  }

  private stateOf(id: number): number {
    return this.states.get(id) ?? 0;
  }
  private awardOf(id: number) {
    return (T_HdjnhPix_Table.getVoById(id)?.award ?? []).map(([itemId, count]) => ({ itemId, count }));
  }
  /**
   * Merges the news into the map: ids that are not mentioned keep their state. Number() is needed
   * because states are compared with === and would not match as a bigint.
   */
  private take(news: readonly { id: number; state: number | bigint | object }[]): void {
    for (const { id, state } of news) this.states.set(id, Number(state));
    // A tab's dot looks at its cards alone. A due album prize or grand prize does not light it,
    // but does count for the mark of the whole page below.
    const due = ALBUMS.map((album) => this.cardsOf(album).some(({ id }) => this.stateOf(id) === 1));
    due.forEach((isDue, at) => {
      if (isDue) this.tabs.setRedByIndex(at);
      else this.tabs.cancelRedByIndex(at);
    });
    this.mark([...this.states.values()].includes(1));
  }
  private cardsOf(album: number): readonly T_HdjnhPix[] {
    return T_HdjnhPix_Table.getVoByType(album) ?? [];
  }
  private changeTab(at: number): void {
    this.at = at;
    // Ranks are places in ORDER: due 0, missing 1, claimed 2.
    const rank = ({ id }: T_HdjnhPix): number => ORDER.indexOf(this.stateOf(id));
    // toSorted works on a copy, so the table's own list keeps its order, and cards of equal rank
    // stay in table order.
    this.lying = this.cardsOf(ALBUMS[at]).toSorted((a, b) => rank(a) - rank(b));
    this.fresh();
  }
  /**
   * Redraws everything from `lying`, `states` and `at` without changing them, so it can be called
   * after any change.
   */
  private fresh(): void {
    const { lying: cards } = this;
    for (const [i, view] of this.cards.take(cards.length).entries()) view.setData(cards[i], this.stateOf(cards[i].id));
    // Counts due and claimed cards alike, since both states are non-zero.
    const found = cards.filter(({ id }) => this.stateOf(id)).length;
    this.fill.visible = found > 0;
    // 6 of 12 cards give 98; 1 of 12 would give 16.3 and is widened to 36. For an empty album `||
    // 1` avoids 0 / 0, whose NaN would pass through Math.max.
    this.fill.width = Math.max(LEAST, (BAR * found) / (cards.length || 1));
    this.proLab.text = `收集进度(${found}/${cards.length})`;
    this.tipsLab.text = `集齐所有${this.dress.albums[this.at]}${this.dress.albumHint}`;
    this.singleAwardGroup.show(this.awardOf(PRIZES[this.at]));
    // Both buttons share one place: at 0 the way to the draws shows, at 1 a usable claim button,
    // at -1 the same button disabled.
    const prize = this.stateOf(PRIZES[this.at]);
    this.gotoBtn.visible = !prize;
    this.getBtn.visible = prize !== 0;
    setUsable(this.getBtn, prize !== CLAIMED);
    // A tap tells what is missing.
    setUsable(this.getAllBtn, this.stateOf(GRAND) === 1);
    // Has to follow setUsable, so that the button takes taps whatever was set there.
    this.getAllBtn.eventMode = 'static';
    // The order matches `glows`: album prize first, grand prize second.
    [prize, this.stateOf(GRAND)].forEach((state, i) => {
      if (this.glows[i]) this.glows[i].visible = state === 1;
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tabs.destroy();
    super.destroy();
  }
}
