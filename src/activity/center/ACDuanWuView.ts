/*
 * Runs a draw event: the player picks a count and pays coins, a light runs round the board to the
 * prizes, and two cards open the hoard. The info answer fills hoard, luck and cards. A draw answer
 * goes to started, which opens a payout for a won share, sums up the prizes and hands run to
 * reveal, with settle to follow; the side panel changes in settle, after the prizes were seen. The
 * info object is kept and updated here between inquiries, and a pending share is booked at the
 * closing tap or in destroy.
 */
import { type T_ACDuanwu, T_ACDuanwu_Table } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { ALL, amount, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { BossModel } from '../../core/model/BossModel';
import { ringRun, stepsTo } from '../../core/motion/ringRun';
import { after, all, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { askAndWait, Order } from '../../core/session/orders';
import { coinsHere, keptOpen, openPayout, type Payout } from '../../core/session/payouts';
import { um } from '../../core/session/player';
import type { Won } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { tellNoAnswer } from '../../core/ui/waiting';
import { MathUtils } from '../../core/util/MathUtils';
import { getTimer } from '../../engine/clock';
import { Component } from '../../engine/display';
import { group, own, picture, row, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { ACDuanWuItemView, type Face } from './ACDuanWuItemView';
import { ACDuanWuRankView } from './ACDuanWuRankView';
import { ACDuanWuShowView } from './ACDuanWuShowView';
import { artOf, atBoats, GOLD_CARD, LUCK, LuckSide, SILVER_CARD } from './LuckSide';

const [INFO, RANK, DRAW] = [1, 2, 3];
const COUNTS: readonly number[] = [1, 10, 30, 100];
/** Coins for one draw. */
const PRICE = 5e9;
/**
 * So many draws make one group in the reveal: the light runs to those of the first, and later
 * groups glow together.
 */
const GROUP = 10;
/** So long prizes that glow together are seen before they come up. */
const GLOW_SEEN = 500;
/** So long both cards are seen before the hoard opens. */
const PAIR_SEEN = 500;
const [ACROSS, DOWN] = [126, 112];
const SIDE = { x: 638, width: 238 };
/**
 * An award id up to SILVER_CARD is a card; one above LUCK is treated as an ordinary item id
 * further down.
 */
const isCard = ({ awardid }: T_ACDuanwu): boolean => awardid <= SILVER_CARD;

/** Clockwise from the top left, round a field of five by three. */
const placeOf = (i: number): { x: number; y: number } => {
  // Cells 0 to 4 fill the top row, 5 the right side, 6 to 10 the bottom row from right to left,
  // and 11 the left side. Cell 7 comes to x = 126 * 3 = 378, y = 224. The order matters, as the
  // light runs by index.
  if (i < 5) return { x: ACROSS * i, y: 0 };
  if (i === 5) return { x: ACROSS * 4, y: DOWN };
  if (i < 11) return { x: ACROSS * (10 - i), y: DOWN * 2 };
  return { x: 0, y: DOWN };
};

const { words, ink, well, bar, barOn, button } = wearing('center');

const ChipSkin = group({ width: 92, height: 54 }).with({
  restBmp: bar(ALL),
  litBmp: barOn(ALL),
  rateLab: words('', { centerX: 0, centerY: 0, size: 24, bold: true }),
  litLab: ink('', { centerX: 0, centerY: 0, size: 24, bold: true }),
});
/** How many draws a tap makes. */
class ACDuanWuTabView extends skinned(ChipSkin, Component) {
  constructor(readonly rate: number) {
    super();
    this.rateLab.text = this.litLab.text = `${rate}次`;
  }
  select(on: boolean): void {
    this.litBmp.visible = this.litLab.visible = on;
    this.restBmp.visible = this.rateLab.visible = !on;
  }
}

const BoardSkin = group(
  PAGE,
  well({ x: ACROSS, y: DOWN, width: ACROSS * 3 - 6, height: DOWN - 6 }),
  well({ x: 0, y: 344, width: PAGE.width, height: 110 }),
).with({
  awardGroup: group(),
  hoardLab: words('巨奖金额', { x: ACROSS * 2.5 - 3, y: DOWN + 24, size: 25, bold: true, middle: true }),
  awardLab: amount({ x: ACROSS * 2.5 - 3, y: DOWN + 66, middle: true, scale: 0.62 }),
  side: own(() => new LuckSide(), { x: SIDE.x }),
  fqphBtn: button('福气榜', { x: SIDE.x + 55, y: 258, width: 116, height: 58, size: 22 }),
  bqfxBtn: button('最新大奖', { x: SIDE.x + 180, y: 258, width: 122, height: 58, size: 22 }),
  helpBtn: group(
    { x: SIDE.x + SIDE.width / 2, y: 314, width: 50, height: 50, middle: true },
    picture('cui_helpBtn_png', ALL),
  ),
  changeGroup: row({ x: 22, y: 354, gap: 10 }),
  coinBmp: picture('common_coins_png', { x: 24, y: 416, width: 30, height: 30 }),
  coinLab: gold('', { x: 60, y: 417, size: 25 }),
  costLab: words('', { x: 300, y: 418, size: 24 }),
  startBtn: button('夺 宝', { x: 726, y: 398, width: 240, height: 78 }),
});

/** Draws at the hoard of the golden toad, or of the dragon boats: two cards open it. */
export class ACDuanWuView extends skinned(BoardSkin, EventPage) {
  private readonly word = atBoats() ? '龙舟' : '蟾蜍';
  private readonly board: readonly T_ACDuanwu[] = T_ACDuanwu_Table.getAllVo();
  private readonly order = new Order(undefined, tellNoAnswer);
  private readonly hoard = new LabelEffect();
  /**
   * A cell's index is its place on the ring, and started takes it to be the prize's id less one.
   * The table therefore has to be in order of id, starting from 1.
   */
  private readonly cells = this.board.map((prize, i) => {
    const cell = this.awardGroup.addChild(new ACDuanWuItemView(prize, this.faceOf(prize)));
    return Object.assign(cell, placeOf(i));
  });
  private readonly tabs = COUNTS.map((count) => this.changeGroup.addChild(new ACDuanWuTabView(count)));
  private info?: AppMsg.ACGoodsRes;
  private rate = 1;
  private show?: ACDuanWuShowView;
  private ranks?: ACDuanWuRankView;
  /** The share of the hoard that is won and not seen yet. */
  private share?: Payout;
  /**
   * Takes a function, since the share comes and goes while the view lives; what it returns is
   * called in destroy.
   */
  private readonly letGo = keptOpen(() => this.share);
  /** Two cards open the hoard. */
  private opening?: () => void;

  constructor() {
    super();
    for (const tab of this.tabs) this.bindClick(tab, () => this.choose(tab.rate), ...DARKENS);
    this.choose(1);
    this.side.setCards(0, 0);
    this.freshCoins();
    this.bindClick(this.startBtn, () => this.start());
    this.bindClick(this.helpBtn, () => openRules(this.rules()));
    this.bindClick(this.fqphBtn, () => this.showRanks());
    this.bindClick(this.bqfxBtn, () => {
      if (this.info) this.open().setData(this.info.curPlayer, Number(this.info.curAward));
    });
    this.guard(this.order);
    this.hear(Id.ACGoodsRes, this.fresh);
    this.hear(Id.ACGoodsStartRes, this.started);
    this.hear(Id.GetRankDataRes, (answer: AppMsg.GetRankDataRes) => this.openRanks(answer));
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override get busy(): boolean {
    // The moment between the second card and the hoard counts as busy too, or a new draw could
    // start in it.
    return !!this.opening || super.busy;
  }
  override ask(): void {
    this.freshCoins();
    // While busy nothing is inquired: the answer would put new cards, luck and hoard on show
    // before the draw has been seen.
    if (!this.busy) this.inquire({ type: INFO }, Id.ACGoodsReq);
  }

  // ── What stands on the board ───────────────────────────────────────────────

  private faceOf({ awardid, count, res }: T_ACDuanwu): Face {
    if (awardid === GOLD_CARD) return { res: artOf(awardid), text: `金${this.word}` };
    if (awardid === SILVER_CARD) return { res: artOf(awardid), text: `银${this.word}` };
    if (awardid === LUCK) return { res: artOf(awardid), text: `${count}` };
    return { res: res && `${res}_png`, text: CONFIG.reconvertCount(awardid, count) };
  }
  private choose(rate: number): void {
    this.rate = rate;
    for (const tab of this.tabs) tab.select(tab.rate === rate);
    this.costLab.text = `消耗 ${CONFIG.reconvertCount(PropEnum.GOLD, PRICE * rate)}金币`;
  }
  private freshCoins(): void {
    if (!this.destroyed) this.coinLab.text = CONFIG.reconvertHB(um().getCoins());
  }
  private readonly fresh = (info: AppMsg.ACGoodsRes): void => {
    this.info = info;
    this.rollHoard(Number(info.bigAward));
    this.side.setLuck(Number(info.allScore));
    this.side.setCards(info.cards, 0);
    this.side.luckyLab.text = `${info.score}`;
  };
  /** The hoard grows before the player's eyes. */
  private rollHoard(from: number): void {
    // Each roll adds 50 to 100 million and starts the next one at its end, so the figure climbs
    // without the server. From 1,000,000,000 it gets to between 1.05 and 1.1 billion and goes on
    // from there, until destroy ends the effect.
    const num = from + MathUtils.randomintM(50_000_000, 100_000_000);
    const endCall = (): void => this.rollHoard(num);
    this.hoard.playEffect(this.awardLab, { time: 800, regulator: 50, initNum: from, num, endCall }, true);
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  private start(): void {
    // Ten draws cost 5e9 * 10 = 5e10 coins, and having exactly that much is enough.
    const cost = PRICE * this.rate;
    if (this.busy) popTips('抽奖进行中,不能重复开始...');
    else if (cost > um().getCoins()) popTips('金币不足~');
    else {
      const message = { type: DRAW, rateValue: this.rate };
      this.order.ask([{ itemId: PropEnum.GOLD, count: cost }], message, Id.ACGoodsReq);
      this.freshCoins();
    }
  }
  private readonly started = (answer: AppMsg.ACGoodsStartRes): void => {
    this.order.end();
    const { info } = this;
    const share = Number(answer.getAward);
    // Keeps the newest winner for the button that shows the last big win; an answer that names
    // nobody leaves the former one.
    if (info && answer.curPlayer) Object.assign(info, { curPlayer: answer.curPlayer, curAward: answer.curAward });
    // Opened before the reveal, so that destroy can still book the share if the page goes before
    // it was seen.
    if (share > 0 && coinsHere() === PropEnum.GOLD) this.share = openPayout(um().getUserId(), share);
    // Keeps the order and the repeats of the draw; an id that isn't on the board drops out.
    const drawn = answer.awardList.flatMap((id) => this.board.find((prize) => prize.id === id) ?? []);
    if (!drawn.length) {
      popTips('很遗憾，没有中奖~');
      return;
    }
    // Equal prizes are added up: luck of 10 and of 20 becomes one entry of 30, at the place where
    // luck was first drawn.
    const sums = new Map<T_ACDuanwu['awardid'], number>();
    for (const { awardid, count } of drawn) sums.set(awardid, (sums.get(awardid) ?? 0) + count);
    const won = [...sums].map(
      ([prize, count]): Won => (prize > LUCK ? { itemId: prize, count } : { itemId: 0, count, ext: artOf(prize) }),
    );
    const card = drawn.findLast(isCard)?.awardid ?? 0;
    this.reveal(won, this.run(drawn.map(({ id }) => id - 1)), {
      large: 1,
      after: () => this.settle(card, share, sums.get(LUCK) ?? 0, Number(answer.bigAward)),
    });
  };
  private *run(places: number[]): Script {
    const size = this.cells.length;
    const flash = (at: number): void => this.cells[at].selectBmp.pass();
    // Cuts the places into tens: 30 draws give three groups, of which the first is split into its
    // first place and nine others. The list must not be empty, or there would be no first group to
    // take apart; started returns early in that case.
    const [[first, ...others], ...groups] = Array.from({ length: Math.ceil(places.length / GROUP) }, (_, i) =>
      places.slice(i * GROUP, (i + 1) * GROUP),
    );
    // Two full rounds and then on to the prize: on a ring of 12, a first place of 7 takes 24 + 7 =
    // 31 steps from cell 0.
    let at = yield* ringRun(size, 0, size * 2 + first, 50, flash);
    // A single draw is put among the groups, so that its cell gets their glow, sound and pause.
    if (!others.length) groups.unshift([first]);
    else {
      yield this.cells[at].glow(true);
      for (const place of others.reverse()) {
        at = yield* ringRun(size, at, stepsTo(size, at, place), 30, flash);
        yield this.cells[at].glow(true);
      }
    }
    for (const group of groups) yield* this.glow(group);
    if (groups.length) yield after(GLOW_SEEN);
    for (const cell of this.cells) cell.reset();
  }
  private *glow(places: readonly number[]): Script {
    for (const cell of this.cells) cell.reset();
    SoundMgr.playSound('turntable_reward');
    // A second glow would end the first one without a word.
    const hits = new Map<number, number>();
    // Places 3, 3 and 7 give cell 3 one glow with a count of 2 and cell 7 one with a count of 1.
    for (const place of places) hits.set(place, (hits.get(place) ?? 0) + 1);
    yield all(...[...hits].map(([place, count]) => this.cells[place].glow(false, count)));
  }
  /** All is seen: cards, luck and hoard follow. */
  private settle(card: number, share: number, luck: number, hoard: number): void {
    const { info } = this;
    for (const cell of this.cells) cell.reset();
    this.freshCoins();
    if (hoard) this.rollHoard(hoard);
    if (!info) return;
    // The luck is added to the kept info, so that the side panel is right without another inquiry.
    info.score = Number(info.score) + luck;
    this.side.luckyLab.text = `${info.score}`;
    const held = info.cards;
    if (share > 0) {
      // Two cards of one draw make a pair as well.
      this.side.setCards(held || card, card);
      info.cards = 0;
      // Kept until it fires, since busy looks at it and destroy uses it to call the opening off.
      // The callback clears it first, which ends that part of busy.
      this.opening = after(PAIR_SEEN)(() => {
        this.opening = undefined;
        this.side.setCards(0, 0);
        this.open().setHDData(share, () => this.takeShare());
      });
    } else if (card) {
      info.cards = card;
      this.side.setCards(card, 0);
    }
  }
  private takeShare(): void {
    // Booked and then dropped, so destroy can't book the same share again.
    this.share?.book();
    this.share = undefined;
    this.freshCoins();
  }

  // ── What opens over it ─────────────────────────────────────────────────────

  private open(): ACDuanWuShowView {
    this.show ??= new ACDuanWuShowView();
    return this.show;
  }
  private showRanks(): void {
    const model = Director.getModelByKey(BossModel);
    const [data, time] = [model.getACLotteryData(), model.getACLotteryTime()];
    // A ranking that is young enough is shown again without asking. Otherwise the time is noted
    // when the question goes out, so the age counts from there; the answer comes to openRanks, and
    // showRankData stores it in the model.
    if (data && time >= 0 && getTimer() - time <= model.rFTimeConst) {
      this.openRanks(data as AppMsg.GetRankDataRes);
      return;
    }
    model.setACLotteryTime(getTimer());
    askAndWait({ type: RANK }, Id.ACGoodsReq);
  }
  private openRanks(answer: AppMsg.GetRankDataRes): void {
    this.ranks ??= new ACDuanWuRankView();
    this.ranks.showRankData(answer, this.side.times, artOf(LUCK));
  }
  private rules(): string {
    const { word } = this;
    return `1.使用金币可参与${word}夺宝活动；
2.每次抽奖都可增加巨奖中的金币；
3.集齐任意2张金${word}或银${word}即可活动巨奖中的部分金币；
   金${word}+金${word}=巨奖30%
   金${word}+银${word}=巨奖10%
   银${word}+银${word}=巨奖5%
4.抽中福气棕可参与排行，获得丰厚排行奖励；
5.全服福气值达到指定数值，可获得排行榜奖励加成；
6.全服福气值每3分钟刷新一次，重新打开界面可正常查看；
7.福气排行榜每30分钟刷新一次；
8.排名奖励于活动结束最后一天内发送至邮箱。
`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The hoard's roll keeps starting itself again, and the delayed opening would still bring up
    // the show, so both are stopped here. A share not yet taken is booked last, so the player gets
    // the coins though the show was not tapped away.
    this.hoard.destroy();
    this.show?.destroy();
    this.ranks?.destroy();
    super.destroy();
    this.opening?.();
    this.letGo();
    this.share?.book();
  }
}
