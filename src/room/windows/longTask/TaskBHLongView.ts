/*
 * Shows a room's chain of tasks in two cards, the present task and the round it belongs to, beside
 * an animated figure and the row of prizes. initView builds everything and then asks the server
 * for the state. The answer comes back as a notification, which the mediator hands to setData to
 * fill both cards. A claim only sends a request; the cards change when setData is called again.
 */
import { RequesetRoomState } from '../../../config/enums/status';
import { T_Roomtask_Table, T_Roomtaskwheel_Table } from '../../../config/rooms';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { cross, gold, panel, well } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { um } from '../../../core/session/player';
import { UIBase } from '../../../core/UIBase';
import { AwardRow } from '../../../core/ui/AwardRow';
import type { Armature } from '../../../engine/armature/Armature';
import { group, own, picture, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { TaskBHLItemView } from './TaskBHLItemView';

const PRIZE = 88;
const PLUS = { y: 39, width: 24, height: 24, middle: true };
/** Asks for the prize of a whole round. */
const ROUND = 0;

const TaskBHLong = panel('深海任务', 1040, 560, {
  dbGroup: group({ x: 170, y: 300, scale: 0.62 }),
  itemGroup: group({ x: 360, y: 62 }),
  prizes: well({ x: 360, y: 408, width: 620, height: 118 }).with({
    prizesLab: gold('全部\n奖励', { x: 22, centerY: 0, size: 26 }),
    awardGroup: own(() => new AwardRow(PRIZE), { x: 92, y: 20 }),
  }),
  closeBtn: cross,
});
class TaskBHLongUI extends skinned(TaskBHLong, UIBase) {}

/** A pond's long chain of tasks: the present one, the round it belongs to, and all that the rounds bring. */
export class TaskBHLongView extends PanelView<TaskBHLongUI> {
  private readonly roomId = um().getRoomType();
  private readonly cards: TaskBHLItemView[] = [];
  /**
   * It stays 0 until the first state with a known task arrives.
   */
  private taskId = 0;
  private dragon?: Armature;

  initView(): void {
    const ui = this.open(new TaskBHLongUI());
    const isFrost = this.roomId === RequesetRoomState.ROOM3;
    const art = isFrost ? 'boss_bl' : 'boss_hl';
    this.dragon = ui.dbGroup.addChild(DBFactory.instance.creatArmature(art, art, art));
    this.dragon.play('idle', 0);
    // The id is wrapped in a function and read at the click, because the cards are made before the
    // present task is known and it changes later.
    const claim = (taskId: () => number) => (): void => {
      NetManager.send(new AppMsg.GetRoomTaskRewardReq({ taskId: taskId() }), Id.GetRoomTaskRewardReq);
    };
    // The order counts: setData writes the present task to cards[0] and the round to cards[1].
    for (const taskId of [() => this.taskId, () => ROUND]) {
      const card = new TaskBHLItemView(isFrost ? 'ef_bLongKuang' : 'ef_hLongKuang', claim(taskId));
      card.x = this.cards.length * 320;
      this.cards.push(ui.itemGroup.addChild(card));
    }
    // The room's first row lists the prizes of all rounds; the rows after it are the single
    // rounds.
    const [all] = T_Roomtaskwheel_Table.getVoByRoomId(this.roomId);
    const prizes = all?.award ?? [];
    ui.awardGroup.show(prizes.map(([itemId, count]) => ({ itemId, count })));
    for (const place of prizes.keys()) {
      // Place 0 gets no plus, so the signs stand only between prizes: at 83 before the second, at
      // 171 before the third.
      if (place) ui.awardGroup.addChild(picture('bhLong_+_png', { x: PRIZE * place - 5, ...PLUS })({}));
    }
    // Asked for last, since setData needs both cards to exist.
    NetManager.send(new AppMsg.GetRoomTaskReq({ roomVoId: this.roomId }), Id.GetRoomTaskReq);
  }

  setData({ taskId, taskValue, wheel, totalWheel }: AppMsg.GetRoomTaskRes): void {
    const task = T_Roomtask_Table.getVoByKey(taskId);
    // A task id that the table doesn't hold leaves the cards as they were.
    if (!task) return;
    this.taskId = taskId;
    // Capped at the target, so 130 of 100 is written as 100/100 and the bar ends full.
    const done = Math.min(Number(taskValue), task.target);
    this.cards[0].show({
      title: '当前任务',
      text: CONFIG.reconvertDescPz(task.descPz) || task.desc,
      award: task.award,
      done,
      target: task.target,
      count: `${done}/${task.target}`,
      isDue: done >= task.target,
    });
    const tasks = T_Roomtask_Table.getAllVo().filter(({ room }) => room === this.roomId);
    // The task's place in the room's list, counted from 1. indexOf compares by identity, so the
    // table must return the same object by key as in the full list.
    const at = tasks.indexOf(task) + 1;
    const rounds = T_Roomtaskwheel_Table.getVoByRoomId(this.roomId);
    // Row 0 is the summary, so with 5 rows there are 4 rounds: wheel 0 shows round 1, and wheel 4
    // stays on round 4 instead of running past the end.
    const shown = Math.min(wheel + 1, rounds.length - 1);
    this.cards[1].show({
      title: `任务进度(共${rounds.length - 1}轮)`,
      text: `第${shown}轮:${at}/${tasks.length}`,
      award: rounds[shown].award[0],
      done: at,
      target: tasks.length,
      isDue: wheel < totalWheel,
    });
  }
  override destroy(): void {
    DBFactory.instance.simpleDestory(this.dragon);
    for (const card of this.cards) card.destroy();
    super.destroy();
  }
}
export class TaslBHLongMediator extends PanelMediator<TaskBHLongView> {
  constructor(view: TaskBHLongView) {
    super(view, 'TaslBHLongMediator');
    this.subscrib(NotifyEnum.TASK_ROOM_STATE, (state: AppMsg.GetRoomTaskRes) => view.setData(state));
  }
}
