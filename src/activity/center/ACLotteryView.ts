/*
 * Runs the dragon ticket draw: a light circles the ring of prizes and stops at each one won. The
 * server's ids are turned into places in the prize table, and those places drive everything after,
 * since a prize's index there is also the index of its cell. DrawPage is given the ticket, the
 * price and the request, and gets two scripts to play, show() with the running light and brief()
 * without it. Both end each prize in land(), and seen() then puts the page back for the next draw.
 */
import { type T_ACLottery, T_ACLottery_Table } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { ringRun, stepsTo } from '../../core/motion/ringRun';
import { after, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { askPlayer } from '../../core/ui/dialogs';
import { Copies } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { tellNoAnswer } from '../../core/ui/waiting';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { burst } from '../parts/burst';
import { DrawPage, priced } from '../parts/DrawPage';
import { PAGE } from '../parts/EventWindow';
import { themeTile } from '../parts/themeTile';
import { LOTTERY_CELL, LotteryCell } from './LotteryCell';

const TICKETS = 100;
/** The tab of the center that gives some for money. */
const DAY_TOTAL = 14;
/** A prize of the draw, and how far the next is from it: ten side by side stay inside the ring. */
const [STRIP, STEP] = [58, 54];
/**
 * Five columns have four gaps between them and four lines have three, so the last cell of each
 * ends flush with the page.
 */
const [ACROSS, DOWN] = [(PAGE.width - LOTTERY_CELL.width) / 4, (PAGE.height - LOTTERY_CELL.height) / 3];
const TICK = 60;
const PAUSE = 500;
const TICK_MARK = { width: 36, height: 36 };

/** Clockwise from the top left: five columns and four lines. */
const placeOf = (i: number): { x: number; y: number } => {
  // Index 4 is the top right corner, 7 the bottom right and 11 the bottom left. Then 12 and 13
  // climb the left side at DOWN * 2 and DOWN, which makes fourteen places. A fifteenth prize would
  // get x 0 and y 0 and cover the first.
  if (i < 5) return { x: ACROSS * i, y: 0 };
  if (i < 7) return { x: ACROSS * 4, y: DOWN * (i - 4) };
  if (i < 12) return { x: ACROSS * (11 - i), y: DOWN * 3 };
  return { x: 0, y: DOWN * (14 - i) };
};

const { words, well, button } = wearing('center');
const WonTile = themeTile('center', STRIP);

const price = (text: string, tickets: number) => priced('center', PropEnum.DRAGON_CARD, text, tickets);
const LotterySkin = group(PAGE).with({
  ground: well({ x: 164, y: DOWN + 5, width: PAGE.width - 328, height: DOWN * 2 - 14 }),
  timeLab: words('', { centerX: 0, y: 200, size: 24 }),
  awardGroup: group({}),
  ticketGroup: group(
    { x: 184, y: 130 },
    picture(`goodsicon_${PropEnum.DRAGON_CARD}_png`, { width: 48, height: 48 }),
  ).with({
    countLab: gold('', { x: 56, y: 10, size: 28 }),
  }),
  skipBtn: group(
    { x: 536, y: 136, width: 160, height: 40 },
    picture('cui_check_png', TICK_MARK),
    words('跳过动画', { x: 46, y: 5, size: 25 }),
  ).with({
    selectBmp: picture('cui_checkOn_png', { ...TICK_MARK, visible: false }),
  }),
  oneBtn: button('', { x: 320, y: 286, width: 220, height: 72 }).with({ onePrice: price('抽一次', TICKETS) }),
  tenBtn: button('', { x: 556, y: 286, width: 220, height: 72 }).with({ tenPrice: price('抽十次', 10 * TICKETS) }),
  lotteryGroup: group({ centerX: 0, y: 184 }),
});

/** A ring of prizes round which the light of the dragon runs. */
export class ACLotteryView extends skinned(LotterySkin, DrawPage) {
  protected override readonly ticket = PropEnum.DRAGON_CARD;
  protected override readonly price = TICKETS;
  protected override readonly requestId = Id.DragonTicketLottery;
  protected override readonly hurried = '抽奖进行中,不能重复开始...';
  private readonly prizes: readonly T_ACLottery[] = T_ACLottery_Table.getAllVo();
  /**
   * Picks the column of every award here. The cells, the payout and the tiles in the line must use
   * the same one, or the player would see another prize than the one listed.
   */
  private readonly variant = Director.getModelByKey(HDModel).getLotteryIndex();
  private readonly cells: LotteryCell[];
  /**
   * Tiles of 58 stand 54 apart, so neighbours overlap by 4 and ten of them take 54 * 9 + 58 = 544.
   */
  private readonly strip = new Copies(
    this.lotteryGroup,
    (i) => ({ x: STEP * i }),
    () => new WonTile(),
  );
  /** The prizes of the last draw, by their places. */
  private won: number[] = [];
  /** Shows what came along with it. */
  private showMore?: () => void;

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `${from}-${to}`;
    this.cells = this.prizes.map((prize, i) => {
      const cell = Object.assign(this.awardGroup.addChild(new LotteryCell()), placeOf(i));
      cell.show(prize, this.variant);
      return cell;
    });
    this.bindDraws();
    this.hear(Id.DragonTicketLottery, ({ ids, sqAdd }: AppMsg.DragonTicketLottery) => {
      // An answer without ids means that nothing was drawn, so no script is started.
      if (!ids.length) {
        this.refuse();
        return;
      }
      // The light begins with the last one.
      this.won = ids
        .toReversed()
        .map((id) => this.prizes.findIndex((prize) => prize.id === id))
        .filter((at) => at >= 0);
      // Ids that are not in the table have been dropped by now, so each place is a valid index.
      // Ids of the prizes at 2, 5 and 9 have become [9, 5, 2], and the items follow that order.
      const items = this.won.map((at) => {
        const [itemId, count] = this.prizes[at].award[this.variant];
        // A negative day in the table is passed on as 0.
        return { itemId, count, expried: Math.max(0, this.prizes[at].day) };
      });
      // Only prepared here, not run: showing it now would give it away before the light has
      // stopped. With an empty sqAdd the field is cleared, so that nothing of an earlier draw is
      // left in it.
      this.showMore = sqAdd.length ? payOut(sqAdd, { after: () => this.freshProp() }) : undefined;
      this.drawn(items);
    });
  }
  override ask(): void {
    this.freshProp();
  }

  protected override request(time: number): object {
    return { time };
  }
  protected override short(): void {
    const seePacks = (): void => {
      // The close is sent before the center is opened again at the other tab. The other way round
      // it would come after the opening.
      _Notification_.send(NotifyEnum.CLOSE_AC);
      CONFIG.openActivityCenter(DAY_TOTAL);
    };
    askPlayer('优惠礼包赠送神龙令~', seePacks).setOkBtnLabel('知道了');
  }
  protected override late(): void {
    tellNoAnswer();
  }
  /**
   * The choice of skipping is fixed while a draw is under way; the tap then only brings a tip.
   */
  protected override maySkip(): boolean {
    if (this.busy) popTips('抽奖进行中,请稍后再试~');
    return !this.busy;
  }
  protected override *show(): Script {
    const size = this.cells.length;
    const flash = (at: number): void => this.cells[at].guangBmp.pass();
    let at = 0;
    for (const [i, prize] of this.won.entries()) {
      // Puts out the cell that land() left shining for the prize before.
      this.dim();
      // The first run starts at cell 0 and makes two full rounds. With 14 cells and a prize at 3
      // that is 31 steps, and 31 % 14 is 3. Later runs start where the light rests and go just as
      // far as stepsTo() says.
      const steps = i === 0 ? size * 2 + prize : stepsTo(size, at, prize);
      at = yield* ringRun(size, at, steps, TICK, flash);
      yield* this.land(at, i);
    }
    yield after(PAUSE);
  }
  protected override *brief(): Script {
    // The same landings without the run of the light. The cells are not dimmed in between, so they
    // stay lit together until seen().
    for (const [i, prize] of this.won.entries()) yield* this.land(prize, i);
    yield after(PAUSE);
  }
  /** A prize lights up and joins the others in their line. */
  private *land(at: number, place: number): Script {
    const { award, day } = this.prizes[at];
    this.cells[at].guangBmp.shine(true);
    SoundMgr.playSound('turntable_reward');
    // The dates give way to the line of prizes and come back in seen().
    this.timeLab.visible = false;
    // The line grows by one with each landing: for place 2 it asks for three tiles and fills the
    // last, while the two before keep their prizes.
    const tile = this.strip.take(place + 1)[place];
    tile.setData(...award[this.variant], day);
    // On the tile, whose size it leaves alone: the line stays in the middle.
    run(burst(tile, 'ac_lottery_ef', STRIP / 2, STRIP / 2, 'ac_lottery_ef'));
    yield after(PAUSE);
  }
  private dim(): void {
    for (const cell of this.cells) cell.guangBmp.shine(false);
  }
  /**
   * Clears the ring and the line after a draw, then reads the ticket count again and shows what
   * came along with the prizes.
   */
  protected override seen(): void {
    this.dim();
    this.strip.take(0);
    this.timeLab.visible = true;
    this.freshProp();
    this.showMore?.();
  }
  override destroy(): void {
    // A second call ends here, so it does not run showMore again.
    if (this.destroyed) return;
    super.destroy();
    // Leaving the page before seen() would otherwise lose the display of what came along.
    this.showMore?.();
  }
}
