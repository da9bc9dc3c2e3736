import type { T_JbpTask } from '../../config/events';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';

export const THEME = 'bowl';
export const ROW = { width: 664, height: 58, step: 63 };
export const [OPEN, DONE, TAKEN] = [0, 1, -1];
const [BAR, LEAST] = [148, 36];
const MOST = 5;

const ASKS: Readonly<Record<number, (count: string, typeId: number) => string>> = {
  1: (count) => `捕获${count}条任意鱼`,
  5: (count, typeId) => `使用${count}个${itemName(typeId)}道具`,
  11: (count) => `游戏时长${count}分钟`,
  21: (count) => `开炮${count}次`,
  22: (count) => `累计充值${count}元`,
};
const SAYS: Readonly<Record<number, string>> = { [OPEN]: '未领取', [DONE]: '领 取', [TAKEN]: '已完成' };

const { words, bar, button, carved, progress, fill } = wearing(THEME);
const RowSkin = group(ROW, bar(ALL)).with({
  descLab: words('', { x: 14, centerY: 0, size: 22 }),
  bar: progress({ x: 262, y: 17, width: BAR, height: 24 }).with({ fill: fill(BAR) }),
  addLab: gold('', { x: 420, centerY: 0, size: 22 }),
  proLab: words('', { x: 507, centerY: 0, size: 22 }),
  getBtn: button('', { x: 602, centerY: 0, width: 108, height: 50 }).with({
    btnLab: carved('', 22, { centerX: 0, centerY: -3 }),
  }),
});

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
    const shown = status === OPEN ? Math.min(done, target) : target;
    this.descLab.text = ASKS[type]?.(`${shown}/${target}`, typeId) ?? '';
    this.fill.visible = shown > 0;
    this.fill.width = Math.max(LEAST, (BAR * shown) / target);
    this.addLab.text = `+${award[1]}%`;
    this.proLab.text = `${Math.min(MOST, times)}/${MOST}`;
    this.btnLab.text = SAYS[status];
    setUsable(this.getBtn, status === DONE);
    this.press.onClick = take;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}
