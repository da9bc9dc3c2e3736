import { unitOf } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { AwardRow } from '../../core/ui/AwardRow';
import type { Shown } from '../../core/ui/ItemUI';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { PAGE } from './EventWindow';
import type { Step } from './TaskList';

export const GOAL_ROW = 104;
const BAR = 300;
/** The filling's ends need so much. */
const LEAST = 36;
const TILE = 84;
const [TAKE, GO] = ['领 取', '前 往'];

const rowSkin = (theme: Theme, width: number = PAGE.width) => {
  const { words, caption, bar, button, progress, fill, worth } = wearing(theme);
  const place = { x: width - 94, centerY: 0, width: 148, height: 74 };
  return group({ width, height: GOAL_ROW - 8 }, bar(ALL)).with({
    desLab: words('', { x: 24, y: 14, size: 24, bold: true }),
    bar: progress({ x: 22, y: 54, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      wayLab: gold('', { centerX: 0, centerY: 0, size: 22 }),
    }),
    countLab: worth('', { x: BAR + 32, y: 55, size: 23 }),
    awardRow: own(() => new AwardRow(TILE + 8), { right: 190, centerY: 0 }),
    getBtn: button('', place).with({ getLab: caption(TAKE, 27) }),
    makeBtn: button('', place).with({ goLab: caption(GO, 27) }),
    openLab: words('未达成', { right: 56, centerY: 0, size: 24 }),
    getedBmp: words('已完成', { right: 56, centerY: 0, size: 24 }),
  });
};
class RowUI extends skinned(rowSkin('center')) {}

export interface GoalLook {
  text: string | readonly TextRun[];
  done: number;
  target: number;
  /** What is counted, as records write it: coins and energy are told larger than they are kept. */
  deed?: number;
  award: readonly Shown[];
  state: Step;
  /** Stands in the bar with how far it is, which else stands beside it. */
  way?: string;
  take(): void;
  /** What the button says that takes it, if not the usual. */
  takeText?: string;
  /** What stands there before and after. */
  openText?: string;
  takenText?: string;
  /** Leads to where it can be done; without it the row only says that it is open. */
  go?(): void;
  goText?: string;
}

/** A task with how far it has come, and what it brings. */
export class GoalRow extends RowUI {
  private readonly presses = [new UIWrap(this.getBtn), new UIWrap(this.makeBtn)];

  /** As wide as a page beside tabs, if nothing else is said. */
  constructor(theme: Theme, width?: number) {
    super(rowSkin(theme, width));
  }
  fillIn({
    text,
    done,
    target,
    deed = 0,
    award,
    state,
    way,
    take,
    takeText = TAKE,
    openText = '未达成',
    takenText = '已完成',
    go,
    goText = GO,
  }: GoalLook): void {
    const shown = state === 'open' ? Math.min(done, target) : target;
    this.desLab.runs = typeof text === 'string' ? [{ text }] : text;
    const unit = unitOf(deed);
    const [reached, all] = [CONFIG.reconvertCount(unit, shown, 1), CONFIG.reconvertCount(unit, target)];
    this.countLab.runs = way ? [] : this.told(reached, all);
    this.wayLab.text = way ? `${way}(${reached}/${all})` : '';
    const width = target > 0 ? (BAR * shown) / target : BAR;
    this.fill.visible = width > 0;
    this.fill.width = Math.max(LEAST, width);
    this.awardRow.show(award);
    this.getBtn.visible = state === 'due';
    this.makeBtn.visible = state === 'open' && !!go;
    this.openLab.visible = state === 'open' && !go;
    this.getedBmp.visible = state === 'taken';
    const [get, make] = this.presses;
    this.getLab.text = takeText;
    this.goLab.text = goText;
    this.openLab.text = openText;
    this.getedBmp.text = takenText;
    get.onClick = take;
    make.onClick = go ?? (() => {});
  }
  /** What stands beside the bar. */
  protected told(reached: string, all: string): readonly TextRun[] {
    return [{ text: `${reached}/${all}` }];
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const press of this.presses) press.destroy();
    super.destroy({ children: true });
  }
}
