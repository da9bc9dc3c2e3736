/*
 * Runs a board of five times five cards over a picture of the boss, where cards are paid for one
 * by one and full lines bring prizes. A tap opens an order for its card; the board's next state
 * closes it, and the card flies to pieces in a show of its own. From that same state the full
 * lines are worked out, the prizes lit and the page marked. Lines are numbered alike throughout: 0
 * to 4 rows, 5 to 9 columns, 10 the whole board.
 */
import { T_Bs_Bingo_Table, type T_Bs_Bingoa, T_Bs_Bingoa_Table } from '../../config/activities';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { Act, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { awardTile } from '../../core/ui/awardTile';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Armature } from '../../engine/armature/Armature';
import type { Place } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { lit } from '../parts/lights';
import type { SeasonDress } from './dress';

const SIDE = 5;
const CARD = 76;
const BOARD = CARD * SIDE;
const LEFT = 330;
const PRIZE = { width: 94, height: 66 };
/** After the lines comes what the whole board pays. */
const CHEST = 2 * SIDE;
/**
 * The first is the type of the info request, the other two are types of the action request; the
 * two 2s have nothing to do with each other.
 */
const [BOARD_STATE, TURN, TAKE] = [2, 1, 2];

// ── Cards ────────────────────────────────────────────────────────────────────

const cardSkin = (theme: Theme, item: number) => {
  const { barOn, look } = wearing(theme);
  return group({ width: CARD - 4, height: CARD - 4, middle: true }, barOn(ALL), look('cell', { borders: 30 })).with({
    itemBmp: picture(`goodsicon_${item}_png`, { centerX: 0, y: 8, width: 32, height: 32 }),
    labelCount: gold('', { centerX: 0, y: 36, size: 24 }),
  });
};
/**
 * The theme given here shapes the class and its named parts; each card passes the skin it really
 * wears to the constructor.
 */
class CardUI extends skinned(cardSkin('boss', 0)) {}
/** A card that hides its piece of the boss. */
class Card extends CardUI {
  private readonly press = new UIWrap(this);
  isTurned = false;

  constructor(theme: Theme, item: number, price: number, turn: () => void) {
    super(cardSkin(theme, item));
    this.labelCount.text = `x${price}`;
    this.press.onClick = () => !this.isTurned && turn();
  }
  /** True when it has just been turned: then it waits for its show. */
  show(isTurned: boolean, atOnce: boolean): boolean {
    // A first state or a reset sets the card straight, hidden or visible, and returns false.
    // Otherwise a newly turned card stays visible and returns true: the caller has to play its
    // show and hide it.
    if (isTurned === this.isTurned && !atOnce) return false;
    this.isTurned = isTurned;
    this.visible = !isTurned || !atOnce;
    return isTurned && !atOnce;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

// ── What a line brings ───────────────────────────────────────────────────────

const TileSkin = group({ width: 72, height: PRIZE.height }).with({
  iconBmp: picture('', { centerX: 0, y: 21, middle: true }),
  countLab: gold('', { centerX: 0, bottom: 0, size: 22, align: 'center', lineSpacing: -1 }),
});
const write = (itemId: number, count: number): string => CONFIG.reconvertCount(itemId, count);
class PrizeTile extends awardTile(TileSkin, 'countLab', { icon: 36, write }) {
  /** Below the board they stand close together: the unit gets a line of its own. */
  narrow(): void {
    // Must follow `setData`, since it rewrites the text found there. A digit before a sign that is
    // neither digit nor dot gets a line break behind it, so "15万" becomes "15" over "万".
    this.iconBmp.y = 12;
    this.countLab.size = 20;
    this.countLab.text = this.countLab.text.replace(/\d(?=[^\d.])/, '$&\n');
  }
}
/** Light runs round a line's prize and shines over the chest. */
const [ROUND, OVER] = ['effect_hsdslCoin', 'effect_hsdslBoxG'];
const RIM = 4;
const prizeSkin = (theme: Theme) => {
  const { bar, look } = wearing(theme);
  // The glow reaches 4 beyond the prize on all sides, which is why the light inside it is shifted
  // by `RIM` again.
  const around = { left: -RIM, right: -RIM, top: -RIM, bottom: -RIM };
  return group(PRIZE, bar(ALL)).with({
    // Amounts in gold must still be read on it.
    glow: group(around, look('rowOn', { ...ALL, borders: 24, alpha: 0.35 })),
    tile: own(() => new PrizeTile(), { centerX: 0, centerY: 0 }),
    getedImg: picture('cui_checkOn_png', { centerX: 0, centerY: 0, width: 40, height: 40 }),
  });
};
class PrizeUI extends skinned(prizeSkin('boss')) {}
class Prize extends PrizeUI {
  private readonly press = new UIWrap(this);
  private isTaken = false;

  constructor(theme: Theme, [itemId, count]: readonly [number, number], place: Place, light: string, take: () => void) {
    super(prizeSkin(theme));
    // Comes before the light is placed: a column's prize is narrowed to 72 here, and both the
    // light's middle and its scale, 72 / 94, are taken from that width.
    Object.assign(this, place);
    const shine = this.glow.addChild(lit(light, { x: this.width / 2 + RIM, y: PRIZE.height / 2 + RIM }));
    shine.scale.x = this.width / PRIZE.width;
    this.tile.setData(itemId, count);
    // Only a prize already taken is stopped here. Any other tap sends the request, also for a line
    // that isn't full yet.
    this.press.onClick = () => {
      if (this.isTaken) popTips('已经领取过了');
      else take();
    };
    this.fresh(false, false);
  }
  /**
   * Returns whether the prize can be fetched now, the same condition that lights it.
   */
  fresh(isReached: boolean, isTaken: boolean): boolean {
    this.isTaken = this.getedImg.visible = isTaken;
    this.glow.visible = isReached && !isTaken;
    this.tile.alpha = isTaken ? 0.5 : 1;
    return this.glow.visible;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

// ── The board ────────────────────────────────────────────────────────────────

const pageSkin = (theme: Theme) => {
  const { well, bar, words, button, hero } = wearing(theme);
  return group(PAGE).with({
    side: group({ width: LEFT - 14, height: PAGE.height }, bar(ALL)).with({
      heroBmp: hero({ centerX: 0, y: 6, width: 250, height: 250 }),
      tipLab: words('翻开整行或整列即可领取奖励\n全部翻开再得神兵宝箱', {
        centerX: 0,
        y: 268,
        width: 290,
        align: 'center',
        size: 22,
      }),
      getBtn: button('获取海洋结晶', { x: (LEFT - 14) / 2, y: 396, width: 220, height: 64, size: 25 }),
    }),
    board: group({ x: LEFT, width: BOARD, height: BOARD }, well(ALL)).with({
      bossimg: picture('', { centerX: 0, centerY: 0, middle: true }),
      awardGroup: group(),
      effectGroup: group(),
    }),
    rightGroup: group({ x: LEFT + BOARD + 8 }),
    bottomGroup: group({ x: LEFT, y: BOARD + 6 }),
  });
};
class PageUI extends skinned(pageSkin('boss'), EventPage) {}
const LINES = [0, 1, 2, 3, 4] as const;

/** The boss lies under five times five cards; each full line pays, and so does the whole. */
export class BoardPage extends PageUI {
  private readonly cards: readonly Card[];
  private readonly prizes: readonly Prize[];
  /** The cards that wait for their answer, as they were tapped. */
  private readonly orders = new Map<Card, Order>();
  /** One had no answer in time: the totals that were asked for then don't know what the next cards cost. */
  private isInDoubt = false;
  /**
   * The lines as the last state had them, for finding those that have just been filled.
   */
  private full: readonly boolean[] = [];
  /**
   * False until a state has been shown, and again after each `ask`: the answer is then laid out
   * without shows, however many cards have turned since.
   */
  private isKnown = false;
  /**
   * Each running show with the function that stops it, so that `destroy` can end them all.
   */
  private readonly shows = new Map<Armature, () => void>();

  constructor(
    private readonly dress: SeasonDress,
    private readonly freshProp: () => void,
    getItems: () => void,
  ) {
    super(pageSkin(dress.theme));
    const { theme, item, picture: boss } = dress;
    this.bossimg.key = boss;
    this.bossimg.scale.set(1.2);
    // The table is read row by row: record 7 is column 2, row 1, with its middle at 76 × 2.5 = 190
    // and 76 × 1.5 = 114.
    this.cards = T_Bs_Bingo_Table.getAllVo().map(({ target }, i) => {
      const [x, y] = [i % SIDE, Math.floor(i / SIDE)];
      const card = new Card(theme, item, target, () => this.turn(card, x, y, target));
      card.position.set(CARD * (x + 0.5), CARD * (y + 0.5));
      return this.awardGroup.addChild(card);
    });
    this.prizes = T_Bs_Bingoa_Table.getAllVo().map((row, i) => this.addPrize(row, i));
    this.bindClick(this.getBtn, getItems);
    // The error doesn't say which card it belongs to. A Map keeps the order of insertion, so the
    // refusal goes to the card tapped first; with none waiting, nothing happens.
    this.hear(Id.CommonErr, () => [...this.orders.values()][0]?.end(true));
    this.hear(Id.ActHSFanInfoRes, (state: AppMsg.ActHSFanInfoRes) => this.fresh(state));
  }
  override ask(): void {
    this.isKnown = false;
    NetManager.send({ type: BOARD_STATE }, Id.ActHSInfoReq);
  }

  /** Lines stand at their ends, the chest in the corner between them. */
  private addPrize({ id, awardc, awardp }: T_Bs_Bingoa, i: number): Prize {
    const { theme, forEnergy } = this.dress;
    // 0 or 1, in step with the choice between `awardc` and `awardp` below.
    const subType = Number(forEnergy);
    const take = (): void => NetManager.send({ type: TAKE, indexX: id - 1, subType }, Id.ActHSFanActionReq);
    // Rests on the table's order: five rows, five columns, then the chest.
    const isRow = i < SIDE;
    const isChest = i === CHEST;
    const isColumn = !isRow && !isChest;
    const column = { x: CARD * (i - SIDE) + 2, width: CARD - 4 };
    // A row's prize is centred on its cards: row 2 stands at 76 × 2 + (76 − 66) / 2 = 157. The
    // chest lies at 386, level with the columns' prizes but in the right-hand group.
    const place = isColumn ? column : { y: isRow ? CARD * i + (CARD - PRIZE.height) / 2 : BOARD + 6 };
    const prize = new Prize(theme, forEnergy ? awardp : awardc, place, isChest ? OVER : ROUND, take);
    if (isColumn) prize.tile.narrow();
    return (isColumn ? this.bottomGroup : this.rightGroup).addChild(prize);
  }
  private turn(card: Card, x: number, y: number, count: number): void {
    const { item } = this.dress;
    // A card that waits for its answer can't be paid for twice.
    if (this.orders.has(card)) return;
    if (CONFIG.getPropNum(item) < count) {
      popTips('道具不足!');
      return;
    }
    const end = (): void => {
      // The order leaves the map first, as the test of its size below has to see only the others.
      this.orders.delete(card);
      this.freshProp();
      // With orders still open the totals might be out of step again, so they are asked for once
      // the last has closed.
      if (this.isInDoubt && !this.orders.size) _Notification_.send(NotifyEnum.SYNC_MAJOR);
    };
    const late = (): void => {
      this.isInDoubt = true;
    };
    // The next cards can be tapped meanwhile.
    const order = Object.assign(new Order(end, late), { covers: false });
    // Entered before the request goes out, so that any answer finds the order here.
    this.orders.set(card, order);
    order.ask([{ itemId: item, count }], { type: TURN, indexX: x, indexY: y }, Id.ActHSFanActionReq);
    this.freshProp();
  }
  private fresh({ cardList, rewardList, reset }: AppMsg.ActHSFanInfoRes): void {
    // The list is indexed by row, then by column. A row that is missing counts as not turned.
    const isTurned = (x: number, y: number): boolean => cardList[y]?.list[x] === 1;
    const atOnce = !this.isKnown || reset;
    this.isKnown = true;
    for (const [i, card] of this.cards.entries()) {
      const isOpen = isTurned(i % SIDE, Math.floor(i / SIDE));
      // The state itself is the answer to a turn: each waiting card that lies open now has its
      // order closed. Those still covered go on waiting, as several can be under way.
      if (isOpen) this.orders.get(card)?.end();
      if (!card.show(isOpen, atOnce)) continue;
      SoundMgr.playSound('game_turntable');
      // The card stays until the animation reaches its break, then vanishes beneath the pieces.
      this.play('start', card.x, card.y, () => {
        card.visible = false;
      });
    }
    // Held before `full` is replaced, or no line would ever count as new.
    const before = this.full;
    const rows = LINES.map((y) => LINES.every((x) => isTurned(x, y)));
    const columns = LINES.map((x) => LINES.every((y) => isTurned(x, y)));
    this.full = [...rows, ...columns];
    // A card can fill a row and a column: each row is looked at before the column of its number.
    const filled = LINES.flatMap((i) => [i, SIDE + i]).findLast((line) => this.full[line] && !before[line]);
    // At most one line shines per state. If row 2 and column 2 fill together, the order 0, 5, 1,
    // 6, 2, 7 makes the column the last found.
    if (!atOnce && filled !== undefined) this.light(filled);
    // Adds the whole board as the eleventh entry, so that the list matches the prizes one to one.
    const reached = [...this.full, !this.full.includes(false)];
    // The filter also does the drawing: `fresh` repaints each prize and reports which are due.
    const due = this.prizes.filter((prize, i) => prize.fresh(reached[i], rewardList[i] === 1));
    // Once taken, the chest disappears, while the lines' prizes stay with their tick.
    this.prizes[CHEST].visible = rewardList[CHEST] !== 1;
    this.mark(due.length > 0);
  }
  /** A line that has just been filled shines; with the last one the whole board does. */
  private light(line: number): void {
    const middle = BOARD / 2;
    // Goes before the line itself: the card that completes the board also fills a row and a
    // column.
    if (!this.full.includes(false)) this.play('idle_03', middle, middle);
    else if (line < SIDE) this.play('idle_01', middle, CARD * (line + 0.5));
    else this.play('idle_02', CARD * (line - SIDE + 0.5), middle);
  }
  /** One pass over the board; `open` comes when a card flies to pieces. */
  private play(animation: string, x: number, y: number, open?: () => void): void {
    // Each pass gets an armature of its own, since several cards can burst at the same time.
    const { frame } = this.dress;
    const db = this.effectGroup.addChild(DBFactory.instance.getDB(frame, frame, frame));
    db.position.set(x, y);
    db.eventMode = 'none';
    const show = function* (): Script {
      const act = new Act(db, animation);
      if (open) {
        // Line shows pass no `open` and so don't wait for a mark within their animation.
        yield act.at('k');
        open();
      }
      yield act.end;
    };
    this.shows.set(
      db,
      run(show(), () => this.end(db)),
    );
  }
  private end(db: Armature): void {
    this.shows.delete(db);
    DBFactory.instance.revertDB(db);
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const [db, stop] of this.shows) {
      // The script is stopped before its armature goes back to the factory, so it can't go on
      // using one that has been handed in.
      stop();
      this.end(db);
    }
    // A copy, because closing an order can take it out of the map during the loop.
    for (const order of [...this.orders.values()]) order.leave();
    super.destroy();
  }
}
