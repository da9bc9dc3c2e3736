/*
 * Draws one row of a task list and holds the constants that other code of the event shares: theme,
 * row size and status numbers. A row has no state of its own beyond its button wrapper: setData
 * rewrites every changing part from one Step, so the same row can be filled again for another
 * task.
 */
import type { T_JbpTask } from '../../config/events';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';

export const THEME = 'bowl';
export const ROW = { width: 664, height: 58, step: 63 };
/** What the server says of a task. */
export const [OPEN, DONE, TAKEN] = [0, 1, 2];
/**
 * The full width of the bar, and the narrowest fill that is still drawn.
 */
const [BAR, LEAST] = [148, 36];
const MOST = 5;

/** What is asked for, before and after how far it has come. */
const ASKS: Readonly<Record<number, readonly [before: string, after: (typeId: number) => string]>> = {
  1: ['捕获', () => '条任意鱼'],
  5: ['使用', (typeId) => `个${itemName(typeId)}道具`],
  11: ['游戏时长', () => '分钟'],
  21: ['开炮', () => '次'],
  22: ['累计充值', () => '元'],
};
/** Both stand on a red ground: a pale rim keeps them apart from it. */
const RIM = { bold: true, outline: 0xfff4f1, outlineWidth: 2.5 };
const REACHED = { color: 0xf24313, ...RIM };
const GOAL = { color: 0x1abf47, ...RIM };
const SAYS: Readonly<Record<number, string>> = { [OPEN]: '未领取', [DONE]: '领  取', [TAKEN]: '已完成' };

const { words, bar, button, caption, progress, fill } = wearing(THEME);
const RowSkin = group(ROW, bar(ALL)).with({
  descLab: words('', { x: 14, centerY: 0, size: 22 }),
  bar: progress({ x: 262, y: 17, width: BAR, height: 24 }).with({ fill: fill(BAR) }),
  addLab: gold('', { x: 414, centerY: 0, size: 20, width: 80, align: 'center' }),
  proLab: words('', { x: 499, centerY: 0, size: 22 }),
  getBtn: button('', { x: 602, centerY: 0, width: 108, height: 50 }).with({
    btnLab: caption('', 22),
  }),
});

/**
 * `status` is one of OPEN, DONE and TAKEN; `done` and `times` may exceed their limits, since
 * setData caps both.
 */
export interface Step {
  task: T_JbpTask;
  done: number;
  status: number;
  times: number;
  take(): void;
}
/** One kind of task, at the step that comes next. */
export class JbpTaskItem extends skinned(RowSkin) {
  private readonly press = new UIWrap(this.getBtn);

  setData({ task, done, status, times, take }: Step): void {
    const { type, typeId, target, award } = task;
    const shown = Math.min(done, target);
    // A type that ASKS does not know leaves `after` undefined, and the description is then emptied
    // instead of failing.
    const [before = '', after] = ASKS[type] ?? [];
    this.descLab.runs = after
      ? [{ text: before }, { text: `${shown}`, ...REACHED }, { text: `/${target}`, ...GOAL }, { text: after(typeId) }]
      : [];
    this.fill.visible = shown > 0;
    // With a target of 200, 100 done gives 74, but 20 done gives 14.8 and is widened to 36. Zero
    // needs no width, as the fill is hidden then.
    this.fill.width = Math.max(LEAST, (BAR * shown) / target);
    this.addLab.text = `加成\n+${award[1]}%`;
    this.proLab.text = `${Math.min(MOST, times)}/ ${MOST}`;
    // A status without a text of its own reads like OPEN, and the next line keeps its button
    // unusable.
    this.btnLab.text = SAYS[status] ?? SAYS[OPEN];
    setUsable(this.getBtn, status === DONE);
    // Replaced on every call, so a refilled row claims its present task and not the former one.
    this.press.onClick = take;
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The wrapper goes before the children, because the button it wraps is one of them.
    this.press.destroy();
    super.destroy({ children: true });
  }
}
