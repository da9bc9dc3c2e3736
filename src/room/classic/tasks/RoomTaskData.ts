import { T_Achieve_Table } from '../../../config/general';
import { T_Task_Table } from '../../../config/rooms';
import { T_GiftActiveTask_Table, T_KingTask_Table } from '../../../config/welfare';
import type { AppMsg } from '../../../proto';

/** Tasks that have a panel of their own; all others belong to the room. */
export enum TaskSource {
  KING = 41,
  GIFT = 42,
  ACHIEVEMENT = 43,
}
interface Asked {
  type: number;
  /** What is asked for, where the type doesn't say it alone: an item, a kind of fish. */
  typeId: number;
  target: number;
  award: { itemId: number; count: number };
}

const ofRoom = (id: number): Asked | undefined => {
  const task = T_Task_Table.getVoByKey(id);
  const [{ item, count } = { item: 0, count: 0 }] = task?.award ?? [];
  const award = { itemId: Number(item), count: Number(count) };
  return task && { type: task.type, typeId: Number(task.typeId), target: Number(task.target), award };
};
const SOURCES: Readonly<Record<number, (id: number, step: number) => Asked | undefined>> = {
  [TaskSource.KING](id) {
    const task = T_KingTask_Table.getVoById(id);
    return task && { ...task.condition, target: task.condition.value, award: task.award };
  },
  [TaskSource.GIFT](id) {
    const task = T_GiftActiveTask_Table.getVoByKey(id);
    return task && { ...task.condition, target: task.condition.value, award: task.award[0] };
  },
  [TaskSource.ACHIEVEMENT](id, step) {
    const task = T_Achieve_Table.getItemById(id);
    const [itemId, count] = task?.award[step] ?? [0, 0];
    return task && { type: task.type, typeId: task.typeId, target: task.target[step], award: { itemId, count } };
  },
};

/** The task that a room shows. */
export class RoomTaskData implements Asked {
  taskId = -1;
  type = 0;
  typeId = 0;
  target = 0;
  award = { itemId: 0, count: 0 };
  curProgress = 0;
  curTable = 0;
  private step = 0;

  isComplete(): boolean {
    return this.taskId > 0 && this.curProgress >= this.target;
  }
  /** False when it is shown already, or no such task is known. */
  take(taskId: number, curTable = 0, step = 0): boolean {
    if (taskId === this.taskId && curTable === this.curTable && step === this.step) return false;
    const asked = (SOURCES[curTable] ?? ofRoom)(taskId, step);
    if (!asked) return false;
    const { type, typeId, target, award } = asked;
    Object.assign(this, { taskId, curTable, step, type, typeId, target, award });
    return true;
  }
  freshData({ taskInfo, taskOpen }: AppMsg.LeftTaskMsg): boolean {
    return this.take(taskInfo?.taskId ?? 0, taskOpen, taskInfo?.lv);
  }
}
