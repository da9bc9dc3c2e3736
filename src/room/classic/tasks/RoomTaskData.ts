import { T_Task_Table } from '../../../config/rooms';

/** The task that a room shows. */
export class RoomTaskData {
  taskId = -1;
  type = 0;
  /** What is asked for, where the type doesn't say it alone: an item, a kind of fish. */
  typeId = 0;
  target = 0;
  award = { itemId: 0, count: 0 };
  curProgress = 0;

  isComplete(): boolean {
    return this.taskId > 0 && this.curProgress >= this.target;
  }
  /** False when no such task is known. */
  take(taskId: number): boolean {
    const task = T_Task_Table.getVoByKey(taskId);
    if (!task) return false;
    const [{ item, count } = { item: 0, count: 0 }] = task.award;
    this.taskId = taskId;
    this.type = task.type;
    this.typeId = Number(task.typeId);
    this.target = Number(task.target);
    this.award = { itemId: Number(item), count: Number(count) };
    return true;
  }
}
