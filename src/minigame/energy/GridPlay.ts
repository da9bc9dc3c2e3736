/*
 * Plays back a result that has been asked for in full before the first reel turns; nothing here
 * decides what is won. Each round spins the empty cells, lets the signs count towards the locks,
 * and then runs the scenes of the kinds 5, 6 and 7 in that order. The count in signs drives the
 * locks, the width of the frame and the number of cells that spin. After the last round comes a
 * word on a lock that was nearly open, and then the values fly one by one into the total.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, carved, gold } from '../../core/kit';
import { after, all, got, moved, played, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { type Container, fromStage, Picture, toStage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { ease, sized, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { framed } from '../scene';
import { type Entry, GridCell, pointsOf } from './GridCell';
import { PlayView } from './PlayView';

const GAME = 1;
const [ROWS, OPEN_COLUMNS, PANELS, NEED, TURNS] = [5, 3, 5, 5, 4];
const [LEFT, BOTTOM, COLUMN, ROW] = [117, 658, 1002 / 7, 120];
/** The great signs wait in the last columns. */
const WAITING: readonly Entry[] = [
  [5, 0, 26],
  [6, 0, 32],
  [7, 0, 38],
];
const [HORSE, HALBERD, HERO] = [5, 6, 7];
/**
 * Cells are numbered from 1, upwards in a column and then on to the next one. Cell 1 is at the
 * bottom left, cell 5 at the top of that column with y 658 - 4 * 120 = 178, and cell 6 at the
 * bottom of the second.
 */
const cellAt = (n: number) => ({
  x: LEFT + Math.floor((n - 1) / ROWS) * COLUMN,
  y: BOTTOM - ((n - 1) % ROWS) * ROW,
});

/** The frame round the columns that are open. */
const FRAME = { x: 34, y: 106, height: 614 };
const widthOf = (opened: number): number => COLUMN * (OPEN_COLUMNS + opened) + 22;

const LockSkin = group({ width: 142, height: 596, middle: true }).with({
  lockBmp: picture('enzssd_lock_png', ALL),
  leftLab: gold('', { centerX: 0, centerY: 2, size: 58 }),
});
class LockPanel extends skinned(LockSkin) {}

const EGFMDZBig = framed('enzssd_bg_jpg', {
  cells: group(),
  locked_area: picture('enzssd_open_png', { ...FRAME, width: widthOf(0), borders: 30 }),
  locks: group(),
  timesBmp: carved('剩余次数', 24, { x: 84, y: 34 }),
  timesDesc: gold('', { x: 206, y: 46, middle: true, size: 42 }),
  totalBmp: picture('enzssd_total_png', { x: 618, y: 52, middle: true }),
  mul_all_desc: gold('0倍', { x: 618, y: 52, middle: true, size: 36 }),
  nearLab: carved('', 44, { x: 640, y: 380, middle: true, visible: false }),
  db: group({ x: 618, y: 400, scale: 2 }),
  yangjianLab: gold('', { x: 618, y: 400, middle: true, size: 84, visible: false }),
  panel_top: group(),
});
class GridUI extends skinned(EGFMDZBig, UIBase) {}

interface Result {
  data: { list: ({ list: Entry[] } | null)[] };
  itemData?: { lun?: number };
}

/** Signs land round by round, open the columns that are locked, and the great ones gather what the others are worth. */
export class GridPlay extends PlayView<GridUI> {
  /**
   * Cell number n is at index n - 1, and entries name cells by number. The order must hold, for
   * eight columns of five.
   */
  private readonly cells = Array.from({ length: 40 }, (_, i) => {
    const cell = this.ui.cells.addChild(new GridCell());
    cell.position.copyFrom(cellAt(i + 1));
    return cell;
  });
  private readonly locks = Array.from({ length: PANELS }, (_, i) => {
    const lock = this.ui.locks.addChild(new LockPanel());
    // 418 is halfway between the lowest row at 658 and the highest at 178, so the lock is centred
    // on its column.
    lock.position.set(LEFT + (OPEN_COLUMNS + i) * COLUMN, 418);
    return lock;
  });
  private readonly gathered = new Set<Entry>();
  private signs = 0;
  private turns = TURNS;
  private total = 0;

  constructor(bought: AppMsg.ChargeLogReq) {
    super(GAME, bought, new GridUI());
    this.showLocks();
    for (const entry of WAITING) this.cells[entry[2] - 1].land(entry, false);
  }

  protected *play(): Script {
    const { data, itemData } = yield* got(this.ask<Result>());
    SoundMgr.playSound('els_JXst');
    // A missing or zero lun falls back to the usual four turns.
    this.count(itemData?.lun || TURNS);
    let pace = 1;
    for (const round of data.list) {
      // Some servers end the list with a round that is none.
      if (!round) break;
      // Here pace is a speed, but the round takes a factor for its times, hence the inverse. The
      // second round runs at 1 / 1.3 of the first one's times, and from the sixth on the speed
      // stays at 2.5.
      yield* this.round(round.list, 1 / pace);
      // A full board ends the play before the lights are dimmed, so they go on playing through the
      // sum.
      if (this.isFull) break;
      yield after(500 / pace);
      for (const cell of this.cells) cell.dim();
      pace = Math.min(2.5, pace + 0.3);
    }
    yield* this.tellNearMiss();
    yield* this.sumUp();
  }
  private get isFull(): boolean {
    return this.cells.every(({ kind }) => kind > 0);
  }
  /**
   * Twelve signs make two open locks. The cap keeps the frame from growing past the last column.
   */
  private get opened(): number {
    return Math.min(PANELS, Math.floor(this.signs / NEED));
  }
  private count(turns: number): void {
    const { timesDesc } = this.ui;
    this.turns = turns;
    timesDesc.text = turns;
    timesDesc.tint = turns <= 1 ? 0xff7a5a : 0xffffff;
    tween<Container>(timesDesc).set(sized(1.5)).to(sized(1), 220, ease.backOut);
  }

  // ── A round ────────────────────────────────────────────────────────────────

  private *round(list: readonly Entry[], pace: number): Script {
    this.count(Math.max(0, this.turns - 1));
    // The last turn: everybody holds his breath.
    if (!this.turns) SoundMgr.playSound('wzt_drum');
    // Of two signs for one cell the one that is worth less stays.
    const landing = new Map(list.toSorted(([, a], [, b]) => b - a).map((entry) => [entry[2], entry]));
    // Taken before this round's signs are counted, so a column they open does not spin until the
    // next round.
    const open = ROWS * (OPEN_COLUMNS + this.opened);
    const spins: Wait[] = [];
    SoundMgr.playSound('els_CXstep');
    for (const [i, cell] of this.cells.entries()) {
      const entry = landing.get(i + 1);
      // A filled cell does not spin again. An entry for it lands at once, which is how a waiting
      // great sign gets its value. An empty cell behind a lock spins only if something lands
      // there.
      if (!cell.kind && (entry || i < open)) spins.push(cell.spin(entry, pace));
      else if (entry) cell.land(entry);
    }
    yield all(...spins);
    if (list.length) SoundMgr.playSound('els_numP');
    yield after(1000 * pace);
    // Any sign gives all the turns back; only rounds without one run the count down.
    if (list.length) this.count(TURNS);
    yield* this.unlock(list, pace);
    // Goes by the list of the round, so a great sign has its scene in the round that names it and
    // not while it waits. Cell numbers beside the board are dropped.
    const great = (wanted: number): Entry[] => list.filter(([kind, , at]) => kind === wanted && this.cells[at - 1]);
    for (const entry of great(HORSE)) yield* this.showHorse(entry);
    for (const entry of great(HALBERD)) yield* this.gather(entry, 'xuanwo_1');
    yield after(800 * pace);
    for (const entry of great(HERO)) yield* this.gatherAll(entry);
  }
  /** Each sign takes one off the lock that counts, also one that has landed beside the board. */
  private *unlock(list: readonly Entry[], pace: number): Script {
    // The slice stops at 25 signs in all, so no flight looks for a sixth lock. Each one's lock is
    // fixed before any has landed: with 3 signs counted and 4 new ones, two go to the first lock
    // and two to the second.
    const flights = list.slice(0, PANELS * NEED - this.signs).map(([, , cell], i) => {
      const lock = this.locks[Math.floor((this.signs + i) / NEED)];
      return played(this.flyToLock(this.cells[cell - 1], lock, 300 * pace * (i + 1), 1000 * pace));
    });
    yield all(...flights);
  }
  private *flyToLock(cell: GridCell | undefined, lock: LockPanel, wait: number, ms: number): Script {
    yield after(wait);
    if (cell) {
      const sign = this.ui.panel_top.addChild(new Picture(cell.icon.key));
      sign.middle = true;
      sign.position.copyFrom(cell.position);
      yield moved(tween<Container>(sign).to({ x: lock.x, y: lock.y, ...sized(0.1) }, ms, ease.backIn));
      sign.destroy();
    }
    // Compared with the count after this sign, so that the sound and the wider frame come only
    // with the sign that completes five.
    const before = this.opened;
    this.signs++;
    this.showLocks();
    const isOpen = this.opened > before;
    SoundMgr.playSound(isOpen ? 'zs_menZa' : 'coins_ding');
    if (isOpen) tween<Container>(this.ui.locked_area).to({ width: widthOf(this.opened) }, 420, ease.cubicOut);
  }
  private showLocks(): void {
    const { opened, signs } = this;
    this.locks.forEach((lock, i) => {
      const isNext = i === opened;
      lock.lockBmp.key = isNext ? 'enzssd_unlock_png' : 'enzssd_lock_png';
      lock.leftLab.text = isNext ? NEED - (signs % NEED) : '';
      // A lock that is already fading has less than full alpha, and one that is gone is invisible,
      // so later signs do not send it off again.
      if (i < opened && lock.visible && lock.alpha === 1) {
        tween<Container>(lock)
          .to({ y: lock.y - 560, alpha: 0 }, 420, ease.backIn)
          .set({ visible: false });
      }
    });
  }

  // ── The great signs ────────────────────────────────────────────────────────

  private *showHorse(entry: Entry): Script {
    const cell = this.cells[entry[2] - 1];
    SoundMgr.playSound('els_atdog');
    yield cell.pulse();
    // The sign has landed by now, so its own value counts too unless it is zero. With 2, 5 and 10
    // on the board the roll shows only 2 and 10 before the real value stays.
    const values = this.cells.filter(({ kind, value }) => kind && value).map(({ value }) => value);
    yield* cell.roll(Math.min(...values), Math.max(...values));
    yield cell.pulse();
  }
  private *gather(entry: Entry, vortex: string): Script {
    const cell = this.cells[entry[2] - 1];
    yield cell.pulse();
    const eye = DBFactory.instance.creatArmature('skeleton', 'skeleton', 'skeleton');
    eye.position.copyFrom(cell.position);
    this.ui.panel_top.addChild(eye);
    eye.play(vortex, 0);
    SoundMgr.playSound('psdx_absorb');
    yield all(...this.below(entry[0]).map((from) => played(this.flyValue(from, cell.position))));
    DBFactory.instance.destory(eye);
    this.gathered.add(entry);
    // Landing hid the value of a great sign, and it is shown only now that the others have flown
    // in.
    cell.desc.visible = true;
    yield cell.pulse();
  }
  private *gatherAll(entry: Entry): Script {
    const { db, yangjianLab } = this.ui;
    const cell = this.cells[entry[2] - 1];
    const eye = db.addChild(DBFactory.instance.creatArmature('skeleton', 'skeleton', 'skeleton'));
    eye.play('xuanwo_2', 0);
    yangjianLab.text = 0;
    yangjianLab.visible = true;
    SoundMgr.playSound('els_YJstep');
    yield all(...this.below(entry[0]).map((from) => played(this.flyValue(from, db.position))));
    // The value comes from the entry. The copies flying in are for show and are not added up here.
    yangjianLab.text = pointsOf(entry[1]);
    const grow = tween<Container>(yangjianLab).to(sized(1.3), 500, ease.backOut);
    yield moved(grow.to(sized(1), 500, ease.backOut));
    // The label's place is kept and put back after the flight, so that another scene of this kind
    // starts from the middle again.
    const { x, y } = yangjianLab;
    yield moved(tween<Container>(yangjianLab).to({ x: cell.x, y: cell.y, ...sized(0.3) }, 500, ease.backIn));
    yangjianLab.visible = false;
    yangjianLab.position.set(x, y);
    yangjianLab.scale.set(1);
    DBFactory.instance.destory(eye);
    cell.desc.visible = true;
    yield cell.pulse();
  }
  /**
   * Only lower kinds with a value count: kind 6 takes from 1 to 5, and kind 7 from 6 as well.
   * Great signs still waiting have the value 0 and are left out.
   */
  private below(kind: number): GridCell[] {
    return this.cells.filter((cell) => cell.kind > 0 && cell.kind < kind && cell.value > 0);
  }
  private *flyValue(cell: GridCell, to: { x: number; y: number }, pace = 1): Script {
    const copy = new Label({ text: cell.desc.text, size: 30, bold: true, color: 0xffdd55, outline: 0x4a2508 });
    copy.middle = true;
    this.ui.panel_top.addChild(copy);
    // The copy lives in another layer than the cell, so its start is converted by way of the
    // stage.
    copy.position.copyFrom(fromStage(this.ui.panel_top, toStage(cell, { x: 67, y: 96 })));
    const rise = tween<Container>(copy)
      .wait(600 * pace)
      .to(sized(1.3), 400 * pace, ease.backOut);
    yield moved(rise.to({ x: to.x, y: to.y, ...sized(0.1) }, 1000 * pace, ease.backIn));
    copy.destroy();
  }

  // ── The end ────────────────────────────────────────────────────────────────

  /** A lock that was almost open is told of. */
  private *tellNearMiss(): Script {
    // With 13 signs, 2 are missing and the third lock shakes. With 15, all 5 are missing and
    // nothing is told. Once all the locks are open there is none at this index.
    const missing = NEED - (this.signs % NEED);
    const lock = this.locks[this.opened];
    if (!lock || missing > 2) return;
    const { nearLab } = this.ui;
    nearLab.text = `只差${missing}个就能打开！`;
    nearLab.visible = true;
    SoundMgr.playSound('s_fail1');
    const { x } = lock;
    const shake = tween<Container>(lock);
    for (let i = 0; i < 7; i++) shake.to({ x: x + (i % 2 ? 9 : -9) }, 60);
    yield moved(shake.to({ x }, 60));
    yield after(900);
    nearLab.visible = false;
  }
  private *sumUp(): Script {
    const { mul_all_desc } = this.ui;
    const worth = this.cells.filter(({ value }) => value > 0);
    // Flights start 350 ms apart and each is 5% shorter than the one before, down to 0.7. The
    // first arrives after 2050 ms, the second after 2300, so they still land in order.
    const flights = worth.map((cell, i) => played(this.add(cell, 50 + 350 * i, Math.max(0.7, 1 - 0.05 * i))));
    yield all(...flights);
    SoundMgr.playSound('els_JXcxcg');
    const grow = tween<Container>(mul_all_desc).to(sized(1.5), 300, ease.backOut);
    yield moved(grow.wait(700).to(sized(1), 200));
  }
  private *add(cell: GridCell, wait: number, pace: number): Script {
    const { mul_all_desc } = this.ui;
    yield after(wait);
    yield* this.flyValue(cell, mul_all_desc.position, pace);
    // Added on arrival, so the number shown grows with each value that lands.
    this.total += cell.value;
    mul_all_desc.text = `${this.total}倍`;
    SoundMgr.playSound('els_JXnumP');
  }

  override destroy(): void {
    super.destroy();
    // Frees each cell's light and tweens. A cell that is already destroyed returns at once, so the
    // order after super does no harm.
    for (const cell of this.cells) cell.destroy();
  }
}
