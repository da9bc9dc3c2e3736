/*
 * Draws the board of a map hunt and plays what each hunt brings. ask requests the board, fresh
 * puts the answer into BingoModel, and setData draws it from there. hunt pays maps through an
 * Order; used books the prizes and marks the model at once, and the script in show then catches up
 * on screen, line by line. A finished board is cleared from the model and asked for anew. While
 * isPlaying is set, boards that arrive are dropped and further hunts are refused, since the model
 * is ahead of the picture until the script ends.
 */
import { T_BinGo_Table, type T_Bingo } from '../../config/rooms';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { BingoModel } from '../../core/model/lotteries';
import { Act, after, all, run, type Script, type Wait } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { syncBagItem } from '../../core/session/rewards';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { askPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import type { Armature } from '../../engine/armature/Armature';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { light } from '../parts/lights';
import { themeTile } from '../parts/themeTile';
import { ACTreasureBItemView } from './ACTreasureBItemView';
import { ACTreasureEcView, MAP, SHARD } from './ACTreasureEcView';
import { ACTreasureSuperView } from './ACTreasureSuperView';

/**
 * Goes out with FRESH_REDALERT_AC, so that the center looks at the dot for this id and not at
 * every tab.
 */
const TAB = 4;
const [ACROSS, DOWN] = [74, 69];
const CELLS = 30;
const [COLUMNS, ROWS] = [6, 5];
/**
 * Values in the model's grid: -1 leaves a cell blank, 0 takes the next number of the list, and
 * anything above 0 is the id of the line whose prize stands there.
 */
const [BLANK, NUMBER] = [-1, 0];
const FIELD = { x: 0, y: 28, width: 470, height: 360 };
/** Smaller boards are shown larger, by their sides. */
const SCALES: Readonly<Record<number, number>> = { 2: 1.5, 3: 1.22, 4: 1 };

const { words, carved, well, button } = wearing('center');
/** The cells of a line on a board with that side: rows, then columns, then the two diagonals. */
const lineCells = (side: number, line: number): number[] => {
  const cells = (from: number, step: number): number[] => Array.from({ length: side }, (_, i) => from + step * i);
  if (line <= side) return cells((line - 1) * side, 1);
  if (line <= side * 2) return cells(line - side - 1, side);
  return line === side * 2 + 1 ? cells(0, side + 1) : cells(side - 1, side - 1);
};

const SuperTile = themeTile('center', 130);
const TreasureSkin = group(PAGE, well(FIELD), well({ x: 484, y: 28, width: 392, height: 360 })).with({
  timeLab: words('', { x: 12, y: -2, size: 23 }),
  itemGroup: group(),
  titleBmp: carved('', 30, { x: 680, y: 52, middle: true }),
  superLight: light('bingo_efguang', { x: 680, y: 149 }),
  superTile: own(() => new SuperTile(), { x: 615, y: 84 }),
  totalLab: words('已连线', { x: 600, y: 232, size: 24 }),
  totalNumLab: gold('', { x: 690, y: 228, size: 30 }),
  startOneBtn: button('寻宝1次', { x: 586, y: 320, width: 180, height: 70, size: 28 }),
  startFiveBtn: button('寻宝5次', { x: 776, y: 320, width: 180, height: 70, size: 28 }),
  mapBmp: picture('', { x: 30, y: 422, middle: true }),
  propNumLab: gold('', { x: 56, y: 408, size: 28 }),
  shardBmp: picture('', { x: 174, y: 422, middle: true }),
  spNumLab: gold('', { x: 202, y: 408, size: 28 }),
  spBtn: button('碎片兑换', { x: 394, y: 422, width: 168, height: 62, size: 26 }).with({
    redBmp: picture('alertPoint_png', { right: -6, top: -6, visible: false }),
  }),
  dbGroup: group({ x: PAGE.width / 2, y: 190, visible: false }),
});

/** A hunt with maps: each lights a number, full lines pay, and a full board pays most. */
export class ACTreasureView extends skinned(TreasureSkin, EventPage) {
  private readonly model = Director.getModelByKey(BingoModel);
  private readonly order = new Order(() => this.free());
  /**
   * Made once and redrawn for every board. The index runs along the rows as in the model's grid,
   * so cell 8 stands at x 148, y 69.
   */
  private readonly cells = Array.from({ length: CELLS }, (_, i) => {
    const cell = this.itemGroup.addChild(new ACTreasureBItemView());
    cell.position.set(ACROSS * (i % COLUMNS), DOWN * Math.floor(i / COLUMNS));
    return cell;
  });
  private readonly db: Armature;
  private exchange?: ACTreasureEcView;
  private great?: ACTreasureSuperView;
  private isPlaying = false;
  private halt?: () => void;
  /**
   * Set when a hunt is sent and cleared by its answer. If it is still set once the page is idle,
   * free takes the answer for lost and asks for the board again.
   */
  private awaits = false;
  /** What was won and isn't seen yet. */
  private unseen: (() => void)[] = [];

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `${from}-${to}`;
    this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature('bingo_line', 'bingo_line', 'bingo_line'));
    this.db.eventMode = 'none';
    fitIcon(this.mapBmp, MAP, 48);
    fitIcon(this.shardBmp, SHARD, 48);
    this.bindClick(this.startOneBtn, () => this.hunt(1));
    this.bindClick(this.startFiveBtn, () => this.hunt(5));
    this.bindClick(this.spBtn, () => {
      this.exchange ??= new ACTreasureEcView();
      this.exchange.open();
    });
    this.guard(this.order);
    this.hear(Id.BingoInfoRes, this.fresh);
    this.hear(Id.BingoUseRes, this.used);
    this.hear(Id.PixCombineRes, this.exchanged);
    this.hear(Id.MajorParameterChange, () => this.freshRed());
    // A board the model already holds is drawn at once, without waiting for the server.
    if (this.model.getType()) this.setData();
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override get busy(): boolean {
    return this.isPlaying || super.busy;
  }
  /**
   * The state sent is 1 if the model holds a board and 0 if it holds none. fresh accepts an answer
   * without info and then keeps the list it has.
   */
  override ask(): void {
    this.freshRed();
    if (!this.busy) NetManager.send({ state: Number(this.model.getBingoList().length > 0) }, Id.BingoInfoReq);
  }

  // ── The board ──────────────────────────────────────────────────────────────

  private readonly fresh = ({ info, totalLines, used }: AppMsg.BingoInfoRes): void => {
    // used has already marked the new numbers in the model, so a redraw now would show them lit
    // before they blink.
    if (this.isPlaying) return;
    if (info.length) this.model.addBingoInfo(info);
    // A new board has no lines yet.
    if (info.length || totalLines.length) this.model.addTotalines(totalLines);
    this.model.setType(used);
    this.setData();
  };
  private setData(): void {
    const { model } = this;
    const kind = model.getType();
    const [list, taken] = [model.getBingoList(), model.getTotalLines()];
    // Counts the number cells passed so far: the nth 0 of the grid shows the nth entry of the
    // list. cellOf relies on the same order.
    let at = 0;
    model.getGridData().forEach((value, i) => {
      const cell = this.cells[i];
      const prize = value > NUMBER ? T_BinGo_Table.getVO(kind, value) : undefined;
      // Arguments are evaluated from left to right, so the cell gets the count before it is
      // raised, which is also the index of its list entry.
      if (value === NUMBER) cell.setNumber(at, list[at++]?.isLight ?? false);
      else if (value !== BLANK && prize) cell.setAward(prize, taken.includes(value));
      else cell.setBlank();
    });
    // It hangs in the lower right corner of its cells.
    const [columns, rows] = [kind + 2, kind + 1];
    const scale = SCALES[kind] ?? 1;
    const { itemGroup } = this;
    itemGroup.scale.set(scale);
    // Brings the middle of the used cells to the middle of FIELD. For kind 3 there are 5 columns
    // and 4 rows at scale 1.22: x is 235 - 1.22 × (74 × 3.5 - 3) = -77.32, and y is 208 - 1.22 ×
    // (69 × 3 - 2) = -42.1.
    itemGroup.position.set(
      FIELD.x + FIELD.width / 2 - scale * (ACROSS * (COLUMNS - columns / 2) - 3),
      FIELD.y + FIELD.height / 2 - scale * (DOWN * (ROWS - rows / 2) - 2),
    );
    this.titleBmp.text = `${kind}×${kind}宝图大奖`;
    const prize = T_BinGo_Table.getSuperByType(kind);
    if (prize) this.superTile.setData(prize.itemId, prize.num);
    this.totalNumLab.text = model.descLine();
  }
  /** The cell that shows a number of the list. */
  private cellOf(number: number): ACTreasureBItemView | undefined {
    // Collects the grid indexes of the number cells. In a grid that starts -1, 0, 5, 0, number 1
    // is found at index 3; a number beyond the last place gives undefined.
    const places = this.model.getGridData().flatMap((value, i) => (value === NUMBER ? i : []));
    return this.cells[places[number]];
  }
  private freshRed(): void {
    const [maps, shards] = [MAP, SHARD].map((id) => CONFIG.getPropNum(id));
    this.propNumLab.text = `${maps}`;
    this.spNumLab.text = `${shards}`;
    // boss4ECCount is what one map costs in shards, so the dot shows as soon as one exchange can
    // be paid.
    this.redBmp.visible = shards >= CONFIG.boss4ECCount;
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  }
  private free(): void {
    if (this.destroyed) return;
    for (const button of [this.startOneBtn, this.startFiveBtn]) setUsable(button, !this.busy);
    this.freshRed();
    // awaits alone doesn't prove that an answer is missing, as hunt calls this right after
    // sending; the page must be idle as well.
    if (!this.awaits || this.busy) return;
    // No answer has come: what it lit is on the server's board only.
    this.awaits = false;
    this.ask();
  }

  // ── The hunt ───────────────────────────────────────────────────────────────

  private hunt(count: number): void {
    if (this.busy) return;
    if (CONFIG.getPropNum(MAP) < count) {
      popTips('藏宝图数量不足~');
      const seePacks = (): void => {
        _Notification_.send(NotifyEnum.CLOSE_AC);
        CONFIG.openEveryGiftView(1);
      };
      askPlayer('每日寻宝赠送藏宝图碎片~', seePacks).setOkBtnLabel('知道了');
      return;
    }
    // Set before the order goes out, so that free finds it whenever the order calls back.
    this.awaits = true;
    this.order.ask([{ itemId: MAP, count }], { num: count }, Id.BingoUseReq);
    this.free();
  }
  private readonly used = ({ indexs, lineRwd }: AppMsg.BingoUseRes): void => {
    const { model } = this;
    const kind = model.getType();
    const lines = lineRwd.flatMap(({ id }) => {
      const prize = T_BinGo_Table.getVO(kind, id);
      return prize ? { id, seen: this.prize(prize) } : [];
    });
    // A board of side n has n rows, n columns and 2 diagonals, 8 lines for side 3. The new lines
    // must be added here, because show tells the model of each only after its prize is seen: 6
    // known and 2 new ones make the board full.
    const isEnd = model.getTotalLines().length + lines.length >= kind * 2 + 2;
    const great = isEnd ? T_BinGo_Table.getSuperByType(kind) : undefined;
    const last = great && this.prize(great);
    const cells = indexs.map(({ id }) => id).filter((id) => model.updateBingoInfo(id));
    this.awaits = false;
    this.isPlaying = true;
    this.halt = run(this.show(kind, cells, lines, last), () => {
      this.isPlaying = false;
      this.free();
      if (!last) return;
      // Must come before ask, which reads from the model's list whether a board is held.
      model.clear();
      this.ask();
      // The last numbers may have needed fewer maps than were sent.
      _Notification_.send(NotifyEnum.SYNC_MAJOR);
    });
    // Ended last: isPlaying is set by now, so the page stays busy from the order through to the
    // script, and free keeps the keys off.
    this.order.end();
  };
  /** Books a prize; what it answers shows it and waits until it is seen. */
  private prize({ itemId, num }: T_Bingo): Wait {
    let seen = (): void => {};
    // The arrow looks seen up when the prize is closed, because the script puts its continuation
    // there only later.
    const pay = payOut([{ itemId, count: num }], { after: () => seen() });
    const show = (): void => {
      // Taken off the list before it is shown, so that destroy doesn't show it a second time.
      this.unseen = this.unseen.filter((one) => one !== show);
      pay();
    };
    this.unseen.push(show);
    return (go) => {
      seen = go;
      show();
      return () => {
        // A stopped script must not be resumed when the player closes a prize that is still open.
        seen = () => {};
      };
    };
  }
  private *show(kind: number, lit: number[], lines: { id: number; seen: Wait }[], last?: Wait): Script {
    const found = lit.flatMap((number) => this.cellOf(number) ?? []);
    if (found.length) SoundMgr.playSound('s_suc');
    yield all(...found.map((cell) => cell.blink(200)));
    for (const number of lit) this.cellOf(number)?.setNumber(number, true);
    for (const { id, seen } of lines) {
      const cells = lineCells(kind, id).flatMap((number) => this.cellOf(number) ?? []);
      for (const cell of cells.slice(0, -1)) {
        // The wait is started by hand with nothing to follow it, so the blinks overlap: in a line
        // of three they start at 0, 200 and 400 ms, and the script waits for the end of the last
        // one only.
        cell.blink(50)(() => {});
        yield after(200);
      }
      const end = cells.at(-1);
      if (end) yield end.blink(50);
      this.dbGroup.visible = true;
      SoundMgr.playSound('ryjj_lucky_end');
      yield new Act(this.db, 'bingo_line').end;
      this.dbGroup.visible = false;
      yield seen;
      this.model.updateTotalLines(id);
      // The grid holds the line's id at the cell of its prize. If it isn't there, indexOf gives
      // -1, no cell is found and nothing happens.
      this.cells[this.model.getGridData().indexOf(id)]?.setTaken(true);
      this.freshRed();
    }
    this.totalNumLab.text = this.model.descLine();
    if (!last) return;
    this.great ??= new ACTreasureSuperView();
    const { great } = this;
    // The script goes on when the animation calls back; if it is halted before that, the view is
    // taken off the screen.
    yield (go) => {
      great.playAni(kind, () => go(undefined));
      return () => great.removeFromParent();
    };
    yield last;
  }

  private readonly exchanged = ({ succNum }: AppMsg.PixCombineRes): void => {
    popTips(succNum > 0 ? '兑换成功' : '兑换失败');
    if (succNum <= 0) return;
    // The bag is brought up to date here, before freshRed reads the counts: 2 maps gained take
    // away twice boss4ECCount shards.
    syncBagItem([
      { itemId: MAP, count: succNum },
      { itemId: SHARD, count: -succNum * CONFIG.boss4ECCount },
    ]);
    this.exchange?.close();
    this.freshRed();
  };

  override destroy(): void {
    if (this.destroyed) return;
    this.halt?.();
    // Prizes the script didn't reach are still shown as the page goes. Each show puts a new array
    // in place of unseen, so this loop walks the old one to its end. The script is halted first,
    // so that it can't show them too.
    for (const show of this.unseen) show();
    this.exchange?.destroy();
    this.great?.destroy();
    DBFactory.instance.destory(this.db, 'bingo_line');
    super.destroy();
  }
}
