/*
 * Runs the wish draw: a ring of prizes, a luck bar and the buttons for one or ten draws. The
 * server's board builds the cells, and no draw goes out while a grand prize is unchosen. An answer
 * to a draw first fixes the landings and any leftovers of a finished round, then goes to DrawPage
 * through drawn; show moves the light and seen asks for the new board. A board that comes while a
 * draw is busy is dropped, because the show still walks over the present cells.
 */
import { type T_GunWingDraw, T_GunWingDraw_Table } from '../../config/draws';
import { PropEnum, ShopIndex } from '../../config/enums/items';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { ringRun } from '../../core/motion/ringRun';
import type { Script } from '../../core/motion/script';
import { askAndWait } from '../../core/session/orders';
import { payOut, type Won } from '../../core/session/prizes';
import { askPlayer, openConfirm } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { group, picture, skinned } from '../../engine/skin';
import { ease, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { DrawPage, drawControls, priced } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { type CardLook, PrizeChoice } from '../parts/PrizeChoice';
import { WISH, ZZGiftLotteryItem } from './WishCell';

export const COIN = 62001;
const DONE = 1;
const PRICE = 10;
/**
 * The lower row runs backwards: index 4 is at the top right, 5 right below it, and 9 below 0. So
 * the light moves to a neighbour at every step, also from the last cell to the first.
 */
const COLUMNS = 5;
/**
 * With cells 160 wide this leaves 19 between them; LINE leaves 50 between rows 146 high.
 */
const STEP = 179;
const LINE = 196;
const STEP_TIME = 60;
const LAPS = 3;
const BAR = 437;
const GOALS = [30, 60, 120];
const LARGE = { large: 2, page: 10 };
const NEW_ROUND = '本轮奖励已全部领取，奖励资源重置刷新，新一轮丰厚奖励现已开启';

const PLAIN: CardLook = { ground: 'zz_zx_bg4_png', color: 0xfee7b5, outline: 0x5d3500 };
const RARE: CardLook = { ground: 'zz_zx_bg1_png', color: 0xf7b226, outline: 0xb41300 };
const GREAT: CardLook = { ...PLAIN, ground: 'zz_zx_bg3_png' };
const lookOf = (quality: number): CardLook => (quality >= 4 ? GREAT : quality === 3 ? RARE : PLAIN);
/** One prize after the other jumps onto the board. */
const popIn = (cell: ZZGiftLotteryItem, i: number): void => {
  // Set before the wait, or the cell would stand there in full size until its turn. The tenth
  // waits 270 ms and is done after 430.
  cell.scale.set(0);
  tween(cell)
    .wait(30 * i)
    .to(sized(1.1), 60, ease.backOut)
    .to(sized(1), 100);
};
/** Clockwise from the top left. */
const placeOf = (i: number): { x: number; y: number } =>
  i < COLUMNS
    ? { x: STEP * i + WISH.width / 2, y: WISH.height / 2 }
    : { x: STEP * (2 * COLUMNS - 1 - i) + WISH.width / 2, y: LINE + WISH.height / 2 };

const { carved, words, progress, fill, button } = wearing('wish');
/**
 * The two buttons are taken out of the rest, as they get their prices and the free label below.
 */
const { oneBtn, tenBtn, ...controls } = drawControls('wish', COIN, ['', '']);
const PageSkin = group(PAGE).with({
  dbGroup: group({ x: PAGE.width / 2, y: PAGE.height / 2 - 30, scale: 1.2 }),
  luckLab: words('幸运值', { x: 128, y: 158, size: 21 }),
  luckBar: progress({ x: 206, y: 156, width: BAR, height: 28 }).with({
    proBmp: fill(BAR),
    progressLab: gold('', { centerX: 0, centerY: 0, size: 21 }),
  }),
  headGroup: group({ x: 206, y: 170, scale: 0.8 }),
  lastLab: words('', { x: 660, y: 158, size: 22 }),
  itemGroup: group(),
  ...controls,
  oneBtn: oneBtn.with({
    n0Group: priced('wish', COIN, '抽一次', PRICE),
    freeLab: carved('免    费', 28, { centerX: 0, centerY: -3, visible: false }),
  }),
  tenBtn: tenBtn.with({ n1Group: priced('wish', COIN, '抽十次', 10 * PRICE) }),
  ticketGroup: group({ x: 590, y: -36 }, picture(`goodsicon_${PropEnum.TICKET}_png`, { width: 40, height: 40 })).with({
    prop2Lab: gold('', { x: 46, y: 7, size: 22 }),
    addProp1Btn: button('+', { x: 162, y: 20, width: 52, height: 44, size: 26 }),
  }),
});

/** Ten prizes, three of them the player's choice, round which a light runs. */
export class WishPage extends skinned(PageSkin, DrawPage) {
  protected override readonly ticket = COIN;
  protected override readonly price = PRICE;
  /** The server puts equal prizes together. */
  protected override readonly large = LARGE.large;
  protected override readonly requestId = Id.GunWingDrawReq;
  protected override readonly hurried = '抽奖中，请稍后再试~';
  private readonly choice = new PrizeChoice('wish', lookOf);
  private readonly head = this.headGroup.addChild(DBFactory.instance.buildArmature('jdt', 'jdt', 'jdt'));
  private readonly swirl = this.dbGroup.addChild(DBFactory.instance.buildArmature('jdt', 'jdt', 'jdt'));
  /**
   * In ring order: the index of a cell is also its place for the light.
   */
  private cells: readonly ZZGiftLotteryItem[] = [];
  private free = 0;
  /**
   * In the order in which the light visits them; a cell that is hit twice is in it twice.
   */
  private landings: readonly ZZGiftLotteryItem[] = [];
  /** Shows what was left of a round that is over. */
  private rest?: () => void;

  constructor(private readonly getCoins: () => void) {
    super();
    this.head.blendMode = this.swirl.blendMode = 'add';
    this.dbGroup.eventMode = 'none';
    this.swirl.play('idle4', 0);
    this.bindDraws();
    this.bindClick(this.addProp1Btn, () => CONFIG.openShop(ShopIndex.Ticket));
    this.bindClick(this.countGroup, getCoins);
    this.hear(Id.GunWingDrawInfoRes, (board: AppMsg.GunWingDrawInfoRes) => {
      // setData destroys the cells, and a running show would then light and shrink dead ones. seen
      // fetches the board afterwards.
      if (board.code === DONE && !this.busy) this.setData(board);
    });
    this.hear(Id.GunWingDrawSelectRes, ({ code, selectId, index }: AppMsg.GunWingDrawSelectRes) => {
      if (code !== DONE) {
        popTips('选择失败~');
        return;
      }
      // The cell changes only on the server's word, not at the tap. After a failure the choice
      // stays open for another try.
      this.cells.find(({ record }) => record.id === selectId)?.setSelectData(index);
      this.choice.close();
    });
    this.hear(Id.GunWingDrawRes, (answer: AppMsg.GunWingDrawRes) => this.startLottery(answer));
  }
  override ask(): void {
    if (this.destroyed) return;
    this.freshProp();
    if (!this.busy) this.inquire({}, Id.GunWingDrawInfoReq);
  }

  protected override freshProp(): void {
    super.freshProp();
    if (!this.destroyed) this.prop2Lab.text = `${CONFIG.getPropNum(PropEnum.TICKET)}`;
  }

  private setData({ season, items, totalCount, freeCount }: AppMsg.GunWingDrawInfoRes): void {
    // Has to be read before the cells are replaced. Prizes jump in on the first board and when a
    // round starts at 0; a board fetched after a draw appears without that.
    const isNew = !this.cells.length || totalCount === 0;
    for (const cell of this.cells) cell.destroy();
    this.cells = T_GunWingDraw_Table.getSeason(season).map((record, i) => {
      const state = items.find(({ itemId }) => itemId === record.id);
      // A prize the server does not list still has its full times. A grand one is then unchosen,
      // -1, while a plain one takes its first reward, 0. For a listed prize, expried holds the
      // index of the choice.
      const [stock, choice] = state ? [Number(state.count), state.expried] : [record.times, record.type ? -1 : 0];
      const cell = new ZZGiftLotteryItem(record, stock, choice, () => this.choose(record));
      return this.itemGroup.addChild(Object.assign(cell, placeOf(i)));
    });
    if (isNew) this.cells.forEach(popIn);
    this.freshProgress(totalCount);
    this.freshFree(freeCount);
  }
  /** A grand prize that nobody has chosen yet: nothing is drawn before. */
  private get open(): ZZGiftLotteryItem | undefined {
    return this.cells.find((cell) => cell.isSelect());
  }
  private choose({ id: confId, reward }: T_GunWingDraw): void {
    // The index comes back in the server's reply, and the cell looks it up in record.reward, so
    // the ids must be offered in the order of that list.
    const send = (index: number): void => askAndWait({ confId, index }, Id.GunWingDrawSelectReq);
    this.choice.ask(
      reward.map(([itemId]) => itemId),
      send,
    );
  }
  private freshProgress(luck: number): void {
    // A goal that is reached gives way to the next: 30 already aims at 60. Luck 45 fills 437 * 45
    // / 60 = 327.75 and lacks 15. Beyond 120 nothing is found, and at(-1) takes the last goal, so
    // the bar stays full and the hint is empty.
    const at = GOALS.findIndex((goal) => goal > luck);
    const goal = GOALS.at(at)!;
    const width = (BAR * Math.min(luck, goal)) / goal;
    this.proBmp.visible = luck > 0;
    // The fill never gets narrower than 36, but the head follows the true width: luck 1 puts it
    // about 15 from the left.
    this.proBmp.width = Math.max(36, width);
    this.progressLab.text = `${luck}/${goal}`;
    this.lastLab.text = luck < goal ? `再抽${goal - luck}次必得大奖` : '';
    this.headGroup.x = this.luckBar.x + width;
    this.head.play(`idle${Math.max(0, at) + 1}`, 0);
  }
  private freshFree(free: number): void {
    this.free = free;
    this.freeLab.visible = free > 0;
    this.n0Group.visible = !free;
    this.mark(free > 0 || this.tickets > PRICE);
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  protected override costOf(count: number): number {
    // A free draw pays for a single one only; ten cost the full price even while one is free.
    return count === 1 && this.free > 0 ? 0 : super.costOf(count);
  }
  protected override request(count: number): object {
    // Derived from costOf, so that what the server is told agrees with the price on this side.
    return { isFree: Number(!this.costOf(count)), drawType: count === 1 ? 1 : 2 };
  }
  protected override draw(count: number): void {
    // While a draw is busy the choice is not asked for, and the tap goes on to DrawPage. Before
    // the first board there are no cells, and a tap does nothing.
    const open = this.busy ? undefined : this.open;
    if (open) {
      const choose = (): void => this.choose(open.record);
      askPlayer('有自定义奖励未选择，请先选择奖励~', choose).setOkBtnLabel('去选择');
    } else if (this.cells.length) super.draw(count);
  }
  protected override maySkip(): boolean {
    if (this.busy) popTips('抽奖中，请稍后关闭~');
    return !this.busy;
  }
  protected override short(): void {
    askPlayer('抽奖道具数量不足~', this.getCoins).setOkBtnLabel('去获得');
  }
  private startLottery({ code, confId, items, itemsLeft, leftFreeCount, totalCount }: AppMsg.GunWingDrawRes): void {
    if (code !== DONE) {
      this.refuse();
      popTips('抽奖失败~');
      this.ask();
      return;
    }
    // The last id is visited first. An id that is not on the board is left out, as flatMap drops
    // the empty array.
    this.landings = confId.flatMap((id) => this.cells.find(({ record }) => record.id === id) ?? []).reverse();
    this.freshProgress(totalCount);
    if (itemsLeft.length) {
      const after = (): void => {
        if (!this.destroyed) openConfirm(null, () => this.ask(), null, NEW_ROUND, 'center', false);
      };
      // Only the function that payOut returns is kept, for seen to call once the draw's own prizes
      // were shown. It must be set before drawn, since seen decides by it.
      this.rest = payOut(itemsLeft, { ...LARGE, after });
    }
    this.drawn(items);
    this.freshFree(leftFreeCount);
  }
  protected override *show(): Script {
    const size = this.cells.length;
    let at = 0;
    for (const [i, cell] of this.landings.entries()) {
      // The way forward to the cell, past the end of the ring if need be. From 0 to 7 of ten the
      // first run takes 3 * 10 + 7 = 37 steps; from there to 2 it is 5 and one lap, 15. The same
      // cell again gives a way of 0, and the lap still makes the light move.
      const way = (this.cells.indexOf(cell) - at + size) % size;
      const steps = size * (i ? 1 : LAPS) + way;
      // The place where the run ended is the start of the next one.
      at = yield* ringRun(size, at, steps, STEP_TIME, (place) => this.cells[place].selectBmp.pass());
      yield* cell.win();
    }
  }
  protected override brief(_won: readonly Won[]): undefined {
    // Takes off the same counts as win does, but without light or sound.
    for (const cell of this.landings) cell.minusTimes(1);
  }
  protected override seen(): void {
    // After a finished round the new board is asked for when the message is confirmed, so the old
    // prizes stay until then.
    if (this.rest) this.showRest();
    else this.ask();
  }
  private showRest(): void {
    const { rest } = this;
    // Cleared before the call, so that seen and destroy cannot show the same leftovers twice.
    this.rest = undefined;
    rest?.();
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.choice.destroy();
    super.destroy();
    // A page that closes before seen still shows what was left. It comes after super.destroy, so
    // after finds the page gone and opens no message about a new round.
    this.showRest();
    for (const light of [this.head, this.swirl]) DBFactory.instance.simpleDestory(light);
  }
}
