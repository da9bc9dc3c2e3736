/*
 * Shows an event's calendar as a grid of day cells and sends the orders that sign a day or buy
 * back a missed one. `ask` requests the states, and the answer to `toldId` is spread over the
 * cells by position, each of which then shows the parts that fit its state. A tap goes back from
 * the cell to the page's `sign` with a price, which is 0 for today, and from there to the shared
 * `order`. Until the first answer all days are locked.
 */
import { PropEnum } from '../../config/enums/items';
import type { SignDay } from '../../config/seasons';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { Copies } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import type { MsgActionDefine } from '../../proto';
import { EventPage } from './EventPage';
import { lit } from './lights';
import { themeTile } from './themeTile';

const DAY = { width: 118, height: 216 };
const GAP = 7;
const COLUMNS = 7;
/**
 * Four columns end at 4 * 118 + 3 * 7 = 493, so the figure at 530 stands clear of them.
 */
const HERO = { x: 530, y: 70, width: 310, height: 310 };
const TITLE = { x: HERO.x, y: 20, width: HERO.width, align: 'center' } as const;
/** One award, or two below each other. */
const [TILE, SMALL] = [84, 54];
/**
 * These are the server's own numbers, and the names below are taken from them by position, so the
 * order of both lines must stay the same.
 */
const STATES = [-1, 0, 1, 2];
const [MISSED, TODAY, SIGNED, LATER] = STATES;

const daySkin = (theme: Theme) => {
  const { words, ink, bar, barOn, button, worth } = wearing(theme);
  const small = { x: DAY.width / 2, y: 185, width: 110, height: 50, size: 23 };
  return group(DAY).with({
    restBg: bar(ALL),
    todayBg: barOn(ALL),
    dayLab: words('', { centerX: 0, top: 7, size: 23, bold: true }),
    todayLab: ink('', { centerX: 0, top: 7, size: 23, bold: true }),
    awardGroup: group({ centerX: 0, y: 35 }),
    signBtn: button('签到', small),
    buSign: button('补签', { ...small, y: 190, height: 40 }),
    priceCount: worth('', { centerX: 0, y: 147, size: 22 }),
    signed: words('已签到', { centerX: 0, y: 176, size: 23 }),
    lock: picture('cui_lock_png', { centerX: 0, y: 168, width: 32, height: 40 }),
  });
};
class DayUI extends skinned(daySkin('center')) {}

/** One day of a calendar. */
class DayCell extends DayUI {
  /**
   * The skin has made both buttons by the time this runs, since fields are set after `super`.
   */
  private readonly taps = [new UIWrap(this.signBtn), new UIWrap(this.buSign)];
  private readonly glow?: Clip;
  private readonly tiles: Copies<InstanceType<ReturnType<typeof themeTile>>>;

  constructor({ theme, light }: SignLook, { id, award, signFs }: SignDay, sign: (price: number) => void) {
    super(daySkin(theme));
    if (light) this.glow = this.addChild(lit(light, { x: DAY.width / 2, y: DAY.height / 2 }, true));
    // Two small tiles end at 35 + 56 + 54 = 145, just above the price of a missed day at 147.
    const size = award.length > 1 ? SMALL : TILE;
    const Tile = themeTile(theme, size, { room: DAY.width - 8 });
    this.tiles = new Copies(this.awardGroup, size + 2, () => new Tile());
    for (const [i, tile] of this.tiles.take(award.length).entries()) {
      tile.setData(...award[i]);
    }
    // Two labels lie in one place, in the colours of a plain day and of today; `refreshState`
    // shows one of them.
    this.dayLab.text = this.todayLab.text = `第${id}天`;
    this.priceCount.text = `${signFs}符石`;
    const [today, late] = this.taps;
    today.onClick = () => sign(0);
    late.onClick = () => sign(signFs);
  }
  /**
   * Sets each part that depends on the state, so a cell can go from any state to any other without
   * a reset.
   */
  refreshState(state: number): void {
    const isToday = state === TODAY;
    this.todayBg.visible = this.todayLab.visible = this.signBtn.visible = isToday;
    this.restBg.visible = this.dayLab.visible = !isToday;
    this.buSign.visible = this.priceCount.visible = state === MISSED;
    this.signed.visible = state === SIGNED;
    if (this.glow) this.glow.visible = isToday;
    this.lock.visible = state === LATER;
  }
  override destroy(): void {
    // A second call must not release the taps again.
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

type Id = (typeof MsgActionDefine)[keyof typeof MsgActionDefine];
export interface SignLook {
  theme: Theme;
  days: readonly SignDay[];
  ask: readonly [message: object, id: Id];
  signId: Id;
  /** The answer with the state of each day. */
  toldId: Id;
  /** The answer with what a day has brought: not every server sends the states along. */
  givenId: Id;
  /** Runs round the day that can be signed. */
  light?: string;
  /** Stands over the event's figure. */
  title?: string;
  /** A day whose state nobody knows comes later; elsewhere it can be signed. */
  locksUnknown?: boolean;
}

/** A calendar of an event: one day after the other is signed, and missed ones can be bought back. */
export class SignPage extends EventPage {
  private readonly cells: DayCell[];
  private readonly order = new Order();

  /**
   * Up to seven days stand in four columns beside the figure; more take seven columns and the
   * whole width, and the figure is left out.
   */
  constructor(private readonly look: SignLook) {
    super();
    // A week leaves room for the event's figure.
    const columns = look.days.length > COLUMNS ? COLUMNS : 4;
    const { hero, carved } = wearing(look.theme);
    if (columns < COLUMNS) this.addChild(hero(HERO)({}), carved(look.title ?? '', 30, TITLE)({}));
    this.cells = look.days.map((day, i) => {
      const cell = this.addChild(new DayCell(look, day, (price) => this.sign(day.id, price)));
      // In seven columns index 9 falls in the third column of the second row: x 2 * 125 = 250, y
      // 223 + 8 = 231.
      cell.position.set((DAY.width + GAP) * (i % columns), (DAY.height + GAP) * Math.floor(i / columns) + 8);
      cell.refreshState(LATER);
      return cell;
    });
    this.guard(this.order, look.toldId, look.givenId);
    // Meant for numbers outside `STATES`; a day that the list doesn't reach is locked in either
    // case.
    const unknown = look.locksUnknown ? LATER : TODAY;
    this.hear(look.toldId, ({ list }: { list: number[] }) => {
      this.cells.forEach((cell, i) => {
        // What the server doesn't tell of hasn't come yet.
        const state = list[i] ?? LATER;
        // The list has no ids: its first state belongs to the first of `look.days`, so both must
        // keep the same order.
        cell.refreshState(STATES.includes(state) ? state : unknown);
      });
      // The mark goes by the list as it came, where 0 is the number that counts.
      this.mark(list.includes(TODAY));
    });
  }
  override ask(): void {
    NetManager.send(...this.look.ask);
  }

  /**
   * Today's price of 0 passes the check with an empty bag and makes an order without cost; a
   * missed day at 10 needs at least 10 stones and names them as its cost.
   */
  private sign(id: number, price: number): void {
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < price) {
      popTips('符石不足~');
      return;
    }
    const cost = price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [];
    this.order.ask(cost, { id }, this.look.signId);
  }
}
