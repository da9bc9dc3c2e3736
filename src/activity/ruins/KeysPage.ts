/*
 * Offers two ways to keys: a sale of guns that come with keys, and an exchange of stones. The info
 * answer brings the day's count and its limit; an exchange is checked here, sent, and booked into
 * bag and labels once the answer names how many succeeded. The board page hears the same info
 * message, so each page takes its own fields from it.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { askAndWait } from '../../core/session/orders';
import { syncBagItem } from '../../core/session/rewards';
import { popTips } from '../../core/ui/tips';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { SALE, StepSale } from '../parts/StepSale';
import { KEYS } from './BoardPage';

const STONES = 60047;
/** Stones exchanged a day; a raised limit stands out. */
const [LIMIT, RAISED] = [10, 0xef3109];
const THEME = 'ruins';

const { words, well, button, carved } = wearing(THEME);
const describe = (count: number, days: number): string => `在此购买时限炮台（${days}天），可获得钥匙x${count}`;
const PageSkin = group(PAGE).with({
  buyLab: words('购买炮台赠送钥匙', { x: 232, y: 30, size: 26, bold: true, middle: true }),
  sale: own(
    () =>
      new StepSale({
        theme: THEME,
        itemId: KEYS,
        ids: [167, 168, 169, 170, 171],
        most: '单次最多购买100个~',
        describe,
      }),
    { x: 40, y: 64 },
  ),
  exLab: words('精石兑换钥匙', { x: 644, y: 30, size: 26, bold: true, middle: true }),
  exGroup: group({ ...SALE, x: 452, y: 64 }, well(ALL)).with({
    stoneBmp: picture(`goodsicon_${STONES}_png`, { x: 56, y: 20, width: 96, height: 96 }),
    arrowLab: carved('→', 44, { centerX: 0, y: 42 }),
    keyBmp: picture(`goodsicon_${KEYS}_png`, { x: 232, y: 20, width: 96, height: 96 }),
    stoneLab: gold('', { x: 104, y: 134, middle: true, size: 24 }),
    countLab: gold('', { x: 280, y: 134, middle: true, size: 24 }),
    fromLab: words('击杀【阿努比斯】可获得精石\n6个精石换1把钥匙', { centerX: 0, y: 156, size: 22, align: 'center' }),
    limitLab: words('', { centerX: 0, y: 214, size: 22 }),
    exBtn: button('兑换', { x: SALE.width / 2, y: 278, width: 200, height: 62 }),
  }),
});

/** Ways to further keys: with guns that are lent, or for the stones of a boss. */
export class KeysPage extends skinned(PageSkin, EventPage) {
  /**
   * Keys exchanged today, set by each info answer and counted on between them.
   */
  private made = 0;
  /** Until it is told the server decides. */
  private limit = Number.POSITIVE_INFINITY;

  constructor() {
    super();
    this.bindClick(this.exBtn, this.exchange);
    // `exLimit` is how many have been made, `exLimitAdd` how many are allowed; the names suggest
    // otherwise.
    this.hear(Id.ClimbTowerInfoRes, ({ exLimit, exLimitAdd }: AppMsg.ClimbTowerInfoRes) => {
      this.made = exLimit;
      this.limit = exLimitAdd;
      this.fresh();
    });
    this.hear(Id.PixCombineRes, ({ succNum }: AppMsg.PixCombineRes) => {
      if (succNum > 0) {
        // The bag is booked here from the answer: at 6 stones a key, 2 successes add 2 keys and
        // take 12 stones.
        syncBagItem([
          { itemId: KEYS, count: succNum },
          { itemId: STONES, count: -succNum * CONFIG.ysECCount },
        ]);
        // Keeps the daily count right without asking for the info again. It must precede `fresh`,
        // which writes it.
        this.made += succNum;
        this.fresh();
      }
      popTips(succNum > 0 ? '兑换成功' : '兑换失败');
    });
  }
  override ask(): void {
    this.inquire({}, Id.ClimbTowerInfoReq);
  }
  private fresh(): void {
    const stones = CONFIG.getPropNum(STONES);
    this.stoneLab.text = `${stones}`;
    // Whole keys the stones would pay for: 13 stones at 6 each show 2. The daily limit isn't
    // counted in.
    this.countLab.text = `${Math.floor(stones / CONFIG.ysECCount)}`;
    // A limit of 10 keeps the label's own colour; 11 or more is raised and coloured.
    const color = this.limit > LIMIT ? RAISED : undefined;
    this.limitLab.runs = [{ text: `每日限兑:${this.made}/` }, { text: `${this.limit}`, color }, { text: '个' }];
  }
  /**
   * The request names the stones but no amount; how many keys came of it is learned from
   * `succNum`. The limit is tested before the stones, so its tip wins when both fail.
   */
  private exchange(): void {
    if (this.made >= this.limit) popTips('今日兑换个数已达上限~');
    else if (CONFIG.getPropNum(STONES) < CONFIG.ysECCount) popTips('精石数量不足~');
    else askAndWait({ itemId: STONES }, Id.PixCombineReq);
  }
}
