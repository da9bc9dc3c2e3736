/*
 * Draws points for lucky coins and shows them beside this device's records and the rank board.
 * start() places the order, setData() takes the answer and writes it to the history, and then
 * either the reels spin first or tell() shows the result at once. The open order and the field
 * "stop" keep a second draw out until the reels are done. The history is saved before the spin but
 * listed after it, so the list does not give the score away.
 */
import { T_JPSLRank_Table } from '../../../config/activities';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, bar, caption, carved, gold, lit, plate, well, words } from '../../../core/kit';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { after, run, type Script } from '../../../core/motion/script';
import { Director } from '../../../core/screens/Director';
import { Order } from '../../../core/session/orders';
import { Buttons } from '../../../core/ui/Buttons';
import { fitIcon } from '../../../core/ui/fitIcon';
import { Rows } from '../../../core/ui/Rows';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { TimeUtil } from '../../../core/util/TimeUtil';
import type { Container } from '../../../engine/display';
import { group, own, picture, scroller, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { ReelRow } from '../../games/ReelRow';
import { BracketBoard } from '../BracketBoard';
import { LUCKY_COIN } from './parts';
import { RankChangeView } from './RankChangeView';

const PRICE = 4;
const REELS = {
  strip: { key: 'jpsl_slot_png', width: 84, height: 100, cells: 10 },
  pitch: 93,
  first: 1200,
  next: 700,
};
/**
 * Without rank records of type 1 the board gets an empty list of bands.
 */
const newBoard = () =>
  new BracketBoard({ type: 123, bands: T_JPSLRank_Table.getVoByType(1) ?? [], places: 1000, page: 7, hint: true });

const RecordSkin = group({ width: 430, height: 42 }, bar(ALL)).with({
  timeLab: words('', { x: 18, centerY: 0, size: 21 }),
  scoreLab: gold('', { right: 18, centerY: 0, size: 23 }),
});
/** A draw of this player on this device. */
class JPSLTab2RecodeItemView extends skinned(RecordSkin) {
  /**
   * A record is a pair of time and score, both saved as strings, hence Number(). getTimeAgo() is
   * given the time passed, not the moment: saved at 1000 and read at 1060, it gets 60.
   */
  setData([time, score]: readonly (string | number)[]): void {
    this.timeLab.text = TimeUtil.getTimeAgo(TimeUtil.getCurrTime() - Number(time));
    this.scoreLab.text = `${score}分`;
  }
}

const Tab2Skin = group({ width: 1005, height: 720 }).with({
  left1: well({ x: 4, y: 140, width: 466, height: 290 }).with({
    drum: group({ x: 43, y: 24, width: 380, height: 112 }, picture('jpsl_slotCover_png', ALL)).with({
      itemGroup3: own(() => new ReelRow(REELS), { x: 9, y: 6, visible: false }),
      whbmp: picture('jpsl_slotCover_png', ALL),
    }),
    startBtn: plate({ x: 148, y: 208, width: 236, height: 86 }).with({ startLab: caption('抽积分', 34) }),
    costIcon: picture('', { x: 66, y: 269, middle: true }),
    costLab: gold(`x${PRICE}`, { x: 86, y: 256, size: 22 }),
    ownTitle: words('拥有', { x: 140, y: 257, size: 20 }),
    ownLab: gold('', { x: 186, y: 256, size: 22 }),
    skipBtn: group({ x: 290, y: 173, width: 160, height: 70 }).with({
      skipLab: words('跳过', { x: 0, centerY: 0, size: 23 }),
      offBmp: picture('cui_off_png', { width: 96, height: 44, right: 8, centerY: 0 }),
      skipBmp: lit,
    }),
  }),
  left2: well({ x: 4, y: 438, width: 466, height: 216 }).with({
    recodeTitle: carved('我的记录', 24, { x: 18, y: 10 }),
    recodeNullLab: words('暂无记录', { centerX: 0, centerY: 10, size: 22 }),
    recodeScroller: scroller({ left: 18, right: 18, top: 46, bottom: 8 }).with({ recodeGroup: group() }),
  }),
  right1: group({ x: 489, y: 140 }).with({ board: own(newBoard, { width: 512, height: 514 }) }),
});

/** Lucky coins draw points; the day's best draws earn prizes. */
export class JPSLTab2View extends skinned(Tab2Skin) {
  private readonly buttons = new Buttons();
  private readonly order = new Order();
  /**
   * Rows 42 high are set 46 apart, which leaves 4 between them.
   */
  private readonly records = new Rows(this.recodeGroup, 46, () => new JPSLTab2RecodeItemView());
  /**
   * Made with the first result and used again for later ones.
   */
  private result?: RankChangeView;
  /**
   * Set while the reels spin; isPlaying reads it, so it has to be cleared when they are done.
   */
  private stop?: () => void;

  /** `onSpent` hears that there are fewer coins. */
  constructor(private readonly onSpent: () => void) {
    super();
    this.order.covers = false;
    this.buttons.bind(this.startBtn, () => this.start(), this, []);
    this.buttons.bind(this.skipBtn, () => this.turnSkip(), this, [...DARKENS]);
    this.skipBmp.visible = false;
    // The mark for "on" lies exactly over the picture for "off", so showing or hiding it is the
    // whole switch.
    this.skipBmp.position.set(this.offBmp.x, this.offBmp.y);
    fitIcon(this.costIcon, LUCKY_COIN, 34);
    this.showRecords();
    this.board.ask();
  }
  /**
   * The coins are counted anew each time the page comes in. The panels start from fixed places,
   * the right one from 589 and the left ones from -100, so an entrance cut short leaves no offset
   * behind.
   */
  playAni(): void {
    this.freshProp();
    for (const [panel, from, x] of [
      [this.right1, 589, 489],
      [this.left1, -100, 4],
      [this.left2, -100, 4],
    ] as const) {
      removeTweens(panel);
      panel.x = from;
      tween<Container>(panel).to({ x }, 180, ease.backOut);
    }
  }
  freshProp(): void {
    this.ownLab.text = `x${CONFIG.getPropNum(LUCKY_COIN)}`;
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    this.board.show(answer);
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  get isPlaying(): boolean {
    return this.order.isOpen || this.stop !== undefined;
  }
  /**
   * The visible mark is itself the setting that start() sends as 0 or 1. It is locked during a
   * draw.
   */
  private turnSkip(): void {
    if (!this.isPlaying) this.skipBmp.visible = !this.skipBmp.visible;
  }
  /**
   * Both the button and the result window come through here, so a repeated draw meets the same
   * checks for a running draw and for four coins.
   */
  private start(): void {
    if (this.isPlaying) return;
    if (CONFIG.getPropNum(LUCKY_COIN) < PRICE) {
      popTips('道具不足,通过开牌赢奖获得~');
      return;
    }
    const request = new AppMsg.JPSLScoreLotteryReq({ skip: Number(this.skipBmp.visible) });
    this.order.ask([{ itemId: LUCKY_COIN, count: PRICE }], request, Id.JPSLScoreLotteryReq);
    // The label and the host are refreshed as soon as the order is placed, without waiting for the
    // answer.
    this.freshProp();
    this.onSpent();
  }
  setData(drawn: AppMsg.JPSLScoreLotteryRes): void {
    this.order.end();
    if (this.stop) return;
    // Saved before the reels start, so closing the page during the spin does not lose the record.
    Director.getModelByKey(HistoryModel).setJPSLHistory([`${TimeUtil.getCurrTime()}`, `${drawn.score}`]);
    if (drawn.skip) this.tell(drawn);
    else {
      // The order has already ended here. The empty function keeps isPlaying true even while run()
      // is still being called and has not yet returned the real one.
      this.stop = () => {};
      this.stop = run(this.spin(drawn.score), () => {
        this.stop = undefined;
        this.tell(drawn);
      });
    }
  }
  /**
   * The reels take the place of the cover picture, stand for 500 after they stop so that the score
   * can be read, and are covered again before tell() is called.
   */
  private *spin(score: number): Script {
    this.cover(false);
    yield this.itemGroup3.spin(score);
    yield after(500);
    this.cover(true);
  }
  private cover(on: boolean): void {
    this.whbmp.visible = on;
    this.itemGroup3.visible = !on;
  }
  /**
   * A score above highScore has the board ask again: 900 against 800 does, an equal score by
   * itself does not. The list of records is drawn anew each time.
   */
  private tell(drawn: AppMsg.JPSLScoreLotteryRes): void {
    this.result ??= new RankChangeView(PRICE, () => this.start());
    this.result.setData(drawn);
    if (drawn.score > drawn.highScore || drawn.curRank > drawn.maxRank) this.board.ask(true);
    this.showRecords();
  }
  /** Newest first. */
  private showRecords(): void {
    // reverse() turns an array round in place, so it is given a copy and the model's list keeps
    // its order.
    const records = [...Director.getModelByKey(HistoryModel).getJPSLHistory()].reverse();
    this.recodeNullLab.visible = !records.length;
    this.records.show(records);
  }

  /**
   * The spin is stopped first, as its script would go on to touch the reels and the cover. The
   * result window is destroyed by name, and only if a draw has made one.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.stop?.();
    this.order.leave();
    this.buttons.release();
    this.result?.destroy();
    for (const panel of [this.right1, this.left1, this.left2]) removeTweens(panel);
    super.destroy({ children: true });
  }
}
