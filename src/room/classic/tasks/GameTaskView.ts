import { T_FishKinds_Table } from '../../../config/fish';
import { T_Item_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { IconUtil } from '../../../core/res/IconUtil';
import { Language } from '../../../core/text/Language';
import { HandEnum, HandUtils } from '../../../core/ui/HandUtils';
import { UIWrap } from '../../../core/ui/UIWrap';
import { Clip } from '../../../engine/clip';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens, tween } from '../../../engine/tween';
import type { RoomTaskData } from './RoomTaskData';

const BAR = 140;
const AWAY = -171;
const HERE = -10;
const DARKENS = 2;
const NO_ITEM = -1;

/** Types that are told in a word; their numbers are amounts of coins or plain counts. */
const WORDS: Readonly<Record<number, { text: string; coins?: boolean }>> = {
  2: { text: '提升炮倍', coins: true },
  13: { text: '捕鱼获得', coins: true },
  21: { text: '发射子弹' },
};
const FISH = 3;
const ITEM = 5;
const textOf = (id?: number): string => (id === undefined ? '' : Language.getText(id));

const TaskGuide = group({ width: 396, height: 100 }, picture('cui_row_png', { borders: 16, ...ALL })).with({
  wanted: picture('', { x: 14, y: 18, width: 64, height: 64, visible: false }),
  descLab: words('', { x: 92, y: 20, size: 22, bold: true }),
  bar: group({ x: 92, y: 58, width: BAR, height: 22 }, picture('cui_well_png', { borders: 10, ...ALL })).with({
    progress: picture('loading_bar_png', { width: BAR, height: 22 }),
    proMask: picture('loading_bar_png', { width: BAR, height: 22 }),
    proLab: words('', { centerX: 0, centerY: 0, size: 17, bold: true, outline: 0x0a2c66 }),
  }),
  awardBmp: picture('', { x: 252, y: 20, width: 60, height: 60 }),
  gainLab: gold('', { x: 316, y: 38, size: 22 }),
  doneBmp: picture('room_taskf1_png', { centerX: 0, bottom: -30, visible: false }),
});

/** The first pond's bar: what to do next, and what it brings; a tap takes it. */
export class GameTaskView extends skinned(TaskGuide) {
  private taskId = 0;
  private isComplete = false;
  private readonly glow = new Clip('taskgetmc', 'taskgetmc');
  private readonly button = new UIWrap(this, false, DARKENS);

  constructor() {
    super();
    this.progress.mask = this.proMask;
    this.pivot.x = this.width / 2;
    this.y = AWAY;
    this.glow.blendMode = 'add';
    this.glow.eventMode = 'none';
    this.glow.position.set(-27, -36);
    this.button.onClick = () => this.claim();
  }

  /** A new task slides in. */
  come(after: number): void {
    removeTweens(this);
    this.y = AWAY;
    tween<GameTaskView>(this)
      .wait(after)
      .to({ y: HERE }, 300)
      .call(() => this.startTaskAni());
  }
  startTaskAni(): void {
    if (!this.isComplete) _Notification_.send(NotifyEnum.GAME_TASK_START);
  }
  checkTaskStatus(task: RoomTaskData): void {
    const { type, typeId, target, curProgress, award } = task;
    const told = WORDS[type];
    this.taskId = task.taskId;
    this.wanted.visible = !told;
    if (type === ITEM) this.wanted.key = IconUtil.getPropRes(typeId);
    if (type === FISH) this.wanted.key = `fishkind_${T_FishKinds_Table.getVoByKey(typeId)?.fishkindIcon}_png`;
    this.descLab.text = told?.text ?? this.nameOf(type, typeId);
    const amount = (count: number): string =>
      told ? CONFIG.reconvertCount(told.coins ? NO_ITEM : 0, count) : `${count}`;
    this.proLab.text = `${amount(curProgress)}/${amount(target)}`;
    this.proMask.x = BAR * Math.min(1, curProgress / Math.max(1, target)) - BAR;
    this.awardBmp.key = IconUtil.getPropRes(award.itemId);
    this.gainLab.text = `x${CONFIG.reconvertCount(award.itemId, award.count)}`;
    if (task.isComplete()) this.complete();
    else this.rest();
  }
  private nameOf(type: number, typeId: number): string {
    if (type === FISH) return `击杀${textOf(T_FishKinds_Table.getVoByKey(typeId)?.name)}`;
    return textOf(T_Item_Table.getVoByKey(typeId)?.name);
  }
  private complete(): void {
    if (this.isComplete) return;
    this.isComplete = this.doneBmp.visible = true;
    this.addChild(this.glow);
    this.glow.play('play', -1);
    _Notification_.send(NotifyEnum.GAME_TASK_COMPLETE);
  }
  private rest(): void {
    this.isComplete = this.doneBmp.visible = false;
    this.glow.stop();
    this.glow.removeFromParent();
  }
  private claim(): void {
    if (!this.isComplete) return;
    HandUtils.clearHand(HandEnum.TOP_TASK);
    _Notification_.send(NotifyEnum.CLICK_TASK_GET_AWARD, this.taskId);
  }
  hideView(): void {
    this.rest();
    removeTweens(this);
    tween<GameTaskView>(this).wait(300).to({ y: AWAY }, 500);
  }
  override destroy(): void {
    removeTweens(this);
    this.button.destroy();
    this.glow.destroy();
    super.destroy({ children: true });
  }
}
