/*
 * Shows a grid of sign-in days beside one large sign button. The server's answer is the only
 * source of state: it says how many days are signed and whether the next is open, and from that
 * each day cell and the button are redrawn. Tapping an open day or the button sends the same
 * request, and its answer comes back through the same handler. Nothing is marked as signed before
 * that answer arrives.
 */
import { type T_HdjnhPix, T_HdjnhPix_Table } from '../../config/events';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { removeTweens, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { lightUp, lit } from '../parts/lights';
import { themeTile } from '../parts/themeTile';
import { Ask, ask } from './asks';
import type { Dress } from './dresses';

const DAYS = 1;
/** Nothing more can be signed today. */
const SIGNED = -1;
/**
 * A step of 136 is the width of 128 plus a gap of 8.
 */
const CELL = { width: 128, height: 216, step: 136, columns: 4 };
const TILE = 66;
const BEAT = 500;

/**
 * Both looks of a day, resting and open, lie on top of each other at the same places; setGetStatus
 * shows one set and hides the other. The tiles are centred: (128 - 66) / 2 puts them at x 31.
 */
const daySkin = (theme: Theme) => {
  const { bar, barOn, words, ink } = wearing(theme);
  const Tile = themeTile(theme, TILE, { room: CELL.width - 8 });
  return group(CELL).with({
    restBg: bar(ALL),
    todayBg: barOn(ALL),
    dayLab: words('', { centerX: 0, y: 9, size: 23, bold: true }),
    todayLab: ink('', { centerX: 0, y: 9, size: 23, bold: true }),
    first: own(() => new Tile(), { x: (CELL.width - TILE) / 2, y: 42 }),
    second: own(() => new Tile(), { x: (CELL.width - TILE) / 2, y: 114 }),
    stateLab: words('', { centerX: 0, y: 183, size: 22 }),
    stateInk: ink('可签到', { centerX: 0, y: 183, size: 22 }),
  });
};
class DayUI extends skinned(daySkin('carnival')) {}
class DayView extends DayUI {
  private readonly press = new UIWrap(this);
  private readonly glow;
  private isOpen = false;
  constructor({ theme, dayLight }: Dress, { subType, award }: T_HdjnhPix) {
    super(daySkin(theme));
    this.glow = this.addChild(lit(dayLight, { x: CELL.width / 2, y: CELL.height / 2 }, true));
    this.dayLab.text = this.todayLab.text = `第${subType}天`;
    this.first.setData(...award[0]);
    if (award[1]) this.second.setData(...award[1]);
    // The handler stays attached for good, so the flag is what keeps a tap on a closed day from
    // sending a request.
    this.press.onClick = () => this.isOpen && ask(Ask.Sign);
    this.setGetStatus(false, false);
  }
  /**
   * An open day shows the lit set, whose label is fixed. Otherwise the resting set shows, and
   * isSigned picks its words and fades the prizes to 0.45.
   */
  setGetStatus(isSigned: boolean, isOpen: boolean): void {
    this.isOpen = isOpen;
    this.glow.visible = this.todayBg.visible = this.todayLab.visible = this.stateInk.visible = isOpen;
    this.restBg.visible = this.dayLab.visible = this.stateLab.visible = !isOpen;
    this.stateLab.text = isSigned ? '已领取' : '未开启';
    this.first.alpha = this.second.alpha = isSigned ? 0.45 : 1;
  }
  /**
   * The guard makes a second call harmless, and the press wrapper goes first, while the view it
   * wraps still exists.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const pageSkin = (theme: Theme) => {
  const { hero, button } = wearing(theme);
  return group(PAGE).with({
    awardGroup: group(),
    heroBmp: hero({ x: 560, y: 24, width: 300, height: 300 }),
    signBtn: button('签 到', { x: 712, y: 400, width: 240, height: 80, size: 32 }),
  });
};
class PageUI extends skinned(pageSkin('carnival'), EventPage) {}

/** Seven days that pay what the draws cost. */
export class StepsPage extends PageUI {
  private readonly days: readonly DayView[];
  private readonly glow;

  constructor(dress: Dress) {
    super(pageSkin(dress.theme));
    this.glow = dress.keyLight ? lightUp(this.signBtn, dress.keyLight) : undefined;
    this.days = (T_HdjnhPix_Table.getVoByType(DAYS) ?? []).map((day, i) => {
      const view = this.awardGroup.addChild(new DayView(dress, day));
      // Four to a row: the sixth day has i = 5, so column 1 and row 1, which puts it at x 136 and
      // y 226 + 4 = 230.
      view.position.set(CELL.step * (i % CELL.columns), (CELL.height + 10) * Math.floor(i / CELL.columns) + 4);
      return view;
    });
    // Until the first answer the button is unusable and still.
    this.beckon(false);
    this.bindClick(this.signBtn, () => ask(Ask.Sign));
    this.hear(Id.JnhInfoRes, ({ type, idState: [sign] }: AppMsg.JnhInfoRes) => {
      // Other requests are answered by the same message, so foreign types are dropped, and so is
      // an answer without an entry.
      if ((type !== Ask.Days && type !== Ask.Sign) || !sign) return;
      const state = Number(sign.state);
      const isOpen = state === 1;
      // sign.id counts the signed days and is thus also the index of the next one. With id 2 and
      // state 1 the first two days are signed and the third is open; with state -1 the third stays
      // closed.
      this.days.forEach((day, i) => {
        day.setGetStatus(i < sign.id, isOpen && i === sign.id);
      });
      // Where the day isn't told to be open, the server decides.
      this.beckon(state !== SIGNED);
      this.mark(isOpen);
    });
  }
  override ask(): void {
    this.inquire({ type: Ask.Days }, Id.JnhInfoReq);
  }
  private beckon(isOpen: boolean): void {
    const { signBtn } = this;
    // Answers can come repeatedly. Without stopping the old loop and resetting the scale, a second
    // pulse would run beside the first, or the button would stay at a size between 1 and 1.05.
    removeTweens(signBtn);
    signBtn.scale.set(1);
    setUsable(signBtn, isOpen);
    if (this.glow) this.glow.visible = isOpen;
    if (isOpen) tween(signBtn, { loop: true }).to(sized(1.05), BEAT).to(sized(1), BEAT);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The pulse loops without end, so it has to be stopped before the button it moves is
    // destroyed.
    removeTweens(this.signBtn);
    super.destroy();
  }
}
