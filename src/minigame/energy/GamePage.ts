/*
 * Shows one paid game as a page of packs, with the prizes each pack can bring and a button to buy
 * it. The game's id picks a fixed look, from which the constructor builds the prize labels, hints,
 * tabs and rules. Both a tab and fresh news of purchases end in choose, which writes all that
 * depends on the pack and decides whether it can be bought. The chosen index is shared: tabs, shop
 * ids and base values must stand in the same order.
 */
import { MENU, type Served } from '../../config/feast';
import { type T_EnergyGame, T_Shop_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, caption, gold, plate, words } from '../../core/kit';
import type { Marquee } from '../../core/notices/NoticeManager';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { HButtonBar } from '../../core/ui/HButtonBar';
import { openRules } from '../../core/ui/RuleView';
import * as UIUtil from '../../core/ui/UIUtil';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import type { Label } from '../../engine/text';
import type { AppMsg } from '../../proto';

const TABS = { step: -10, width: 136, height: 54 };
const [WIDE, TOP] = [880, 62];
/** The other games' news are read small: they run below the heroes. */
const NEWS = 0.73;

const GamePageSkin = group({ width: WIDE, height: 562 }).with({
  tabGroup: own(() => new HButtonBar(), { x: 24 }),
  board: group({ y: TOP, width: WIDE, height: 500 }).with({
    pageBmp: picture('', ALL),
    amounts: group(),
    news: group(
      { x: 22, y: 446, scale: NEWS, width: 600, height: 50, visible: false },
      picture('cui_well_png', { borders: 16, ...ALL }),
    ).with({ msgItemGroup: group({ y: 4 }) }),
    timeLab: words('', { x: 30, y: 24, size: 21, outline: 0x140a4a }),
    helpBtn: group(
      { x: 392, y: 46, width: 48, height: 48, middle: true },
      picture('cui_helpBtn_png', { width: 48, height: 48 }),
    ),
    propBmp: picture('goodsicon_10013_png', { x: 452, y: 412, width: 56, height: 56 }),
    propNum: gold('', { x: 514, y: 424, size: 28 }),
    buy: plate({ x: 728, y: 440, width: 230, height: 76 }).with({ valueLab: caption('', 30) }),
  }),
});

/**
 * The rate is multiplied by the base value of the chosen pack. An empty text leaves the prize to
 * stand alone.
 */
type Amount = readonly [text: string, x: number, y: number, rate: number, size?: number];
interface GameLook {
  picture: string;
  /** The pack that is chosen at first. */
  first: number;
  rules: string;
  /** What can be won: where it stands, and how many times the pack's worth it is. */
  amounts: readonly Amount[];
  /** What is worth knowing before the rules are read. */
  hints?: readonly string[];
}
/**
 * The three lines stand 36 apart, at 288, 324 and 360. The middle one pays 20 times the base, the
 * outer two 3.8 times.
 */
const BETS = ['猜大', '猜点', '猜小'].map((text, i): Amount => [text, 632, 288 + 36 * i, i === 1 ? 20 : 3.8, 24]);
/**
 * Highest rate first, so the grid of three columns below fills row by row from the best dish. The
 * fifth one, i = 4, stands at x 478 + 148 = 626 and y 126 + 122 = 248.
 */
const dishes = (Object.keys(MENU).map(Number) as Served[]).sort((a, b) => MENU[b].rate - MENU[a].rate);
/** The only game whose bets can be won for the day. */
const DICE = 2;
const LOOKS: Readonly<Record<number, GameLook>> = {
  1: {
    picture: 'enzssd_page_png',
    first: 3,
    rules: [
      '活动说明',
      '购买任意礼包，即可获得3轮开奖次数并且开始抽奖!',
      '1.基础奖励:抽中基础奖励图标获得相应倍数的奖励',
      '2.特殊奖励:',
      '   赤兔马=已开启的最高或者最低倍数 ',
      '   方天画戟=已经开启的基础奖励倍数总和。',
      '   吕布=已经开启的所有奖励倍数总和',
      '3.其他说明',
      '开奖次数为0或者全部格子都获得奖励时，开奖结束并进行结算。',
    ].join('\n'),
    amounts: [['最高可得:', 632, 236, 10, 25]],
    hints: ['赤兔马：最高或最低倍数', '方天画戟：基础倍数总和', '吕布：所有倍数总和'],
  },
  [DICE]: {
    picture: 'enxxsc_page_png',
    first: 1,
    rules:
      '玩法说明\n1，参与前，进行竞猜。\n2，竞猜成功，已获得金币翻倍!\n猜大:两个骰子点数和为7，8，9，10，11，12\n猜小:两个骰子点数和为2，3，4，5，6\n猜单:竞猜选中的点数\n<其他说明>\n顺子:两个骰子点数相连\n对子:两个骰子点数相同\n<额外加成>\n顺子:翻2倍  对子:翻2倍\n',
    amounts: [['最高可得:', 632, 236, 20, 25], ...BETS],
  },
  3: {
    picture: 'foodParty_page_png',
    first: 0,
    rules:
      '活动说明\n购买任意礼包，即可开始进行游戏抽奖!\n1.共有3轮抽奖机会，取奖励最高的一轮作为最终奖励\n2.每轮抽奖中，按停全部3个转盘后获得本轮奖励结果\n',
    amounts: dishes.map((code, i) => ['', 478 + (i % 3) * 148, 126 + Math.floor(i / 3) * 122, MENU[code].rate, 20]),
  },
};
/**
 * The price is the part after the first underscore. A pack without a row in the table gives an
 * empty text.
 */
const priceOf = (shopId: number): string => T_Shop_Table.getVoById(shopId)?.price.split('_')[1] ?? '';

/** One of the paid games: its packs, what each can bring, and who had luck. */
export class GamePage extends skinned(GamePageSkin, UIBase) {
  private readonly look: GameLook;
  private readonly labels: Label[];
  private bought: readonly number[] = [];
  private wonBets: readonly number[] = [];
  private chosen = 0;

  constructor(
    readonly game: T_EnergyGame,
    period: string,
  ) {
    super();
    Object.assign(this, { width: WIDE, height: 562 });
    this.look = LOOKS[game.id];
    this.pageBmp.key = this.look.picture;
    this.timeLab.text = `活动时间：${period}`;
    // One label for each amount, in the same order, because choose finds a label's text and rate
    // by its index. They are made before the tabs, whose callback runs choose. The hints further
    // down are not kept here, so they stay as written.
    this.labels = this.look.amounts.map(([, x, y, , size]) =>
      this.amounts.addChild(gold('', { x, y, size, middle: true })({})),
    );
    for (const [i, text] of (this.look.hints ?? []).entries()) {
      this.amounts.addChild(words(text, { x: 632, y: 288 + 36 * i, middle: true, size: 22 })({}));
    }
    const bar = this.tabGroup;
    bar.setSkin('enxxsc_btn4_png', 'enxxsc_btn3_png', 0, 0);
    bar.setDefColor(0x833405, 0x833405);
    bar.setSzie(TABS.width, TABS.height);
    bar.setTxtSzie(22);
    const prices = game.shopIds.map((shopId) => `${priceOf(shopId)}点券`);
    bar.setData(prices, (i) => this.choose(i), this.look.first, TABS.step, 'h', true);
    this.choose(this.look.first);
    this.bindUIClick(this.helpBtn, () => openRules(this.look.rules));
    // The index is read at the click, so the pack bought is the one chosen last.
    this.bindUIClick(this.buy, () => {
      UIUtil.startLoading();
      getShop(game.shopIds[this.chosen]);
    });
  }
  /** What was bought today, and which bets are won. */
  fresh({ lbBought, param }: AppMsg.ACItem): void {
    this.bought = lbBought;
    // Only the dice game reads param as a list of bets. For the other games the list stays empty,
    // which choose takes as nothing won.
    this.wonBets = this.game.id === DICE && param ? (JSON.parse(param) as number[]) : [];
    // Chooses the same pack again, so that labels and button take in the new state without moving
    // the player to another tab.
    this.choose(this.chosen);
  }
  freshNotice(notices: Marquee): void {
    notices.clear();
    notices.initNotice(this.msgItemGroup);
  }
  private choose(at: number): void {
    const { game, look, labels, wonBets } = this;
    this.chosen = at;
    const shopId = game.shopIds[at];
    const base = game.baseEnergy[at];
    this.valueLab.text = `${priceOf(shopId)}点券`;
    // The amount is the part of the award after its first underscore, and x0 is shown if there is
    // none.
    this.propNum.text = `x${T_Shop_Table.getVoById(shopId)?.award.split('_')[1] ?? 0}`;
    labels.forEach((label, i) => {
      const [text, , , rate] = look.amounts[i];
      // The first label is the highest prize and no bet, so the bets are shifted by one:
      // wonBets[0] belongs to label 1. For label 0 the index is -1, which finds nothing.
      const isWon = wonBets[i - 1] === 1;
      label.text = `${text}${text && ' '}${isWon ? '今日已猜中' : CONFIG.reconvertHB(rate * base)}`;
      label.alpha = isWon ? 0.6 : 1;
    });
    // Buying closes once no bet is left to win: [1, 0, 1] is still open, [1, 1, 1] is not. An
    // empty list is open too.
    const isOpen = !wonBets.length || wonBets.includes(0);
    setUsable(this.buy, isOpen && !this.bought.includes(shopId));
  }
  override destroy(): void {
    // A second call does nothing, so the page and its bar are not taken down twice.
    if (this.destroyed) return;
    super.destroy();
    this.tabGroup.destroy();
  }
}
