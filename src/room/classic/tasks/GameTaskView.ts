import { T_FishKinds_Table } from '../../../config/fish';
import { T_Item_Table } from '../../../config/general';
import { CONFIG } from '../../../core/CONFIG';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { IconUtil } from '../../../core/res/IconUtil';
import { Language } from '../../../core/text/Language';
import { HandEnum, HandUtils } from '../../../core/ui/HandUtils';
import { removeTweens, tween } from '../../../engine/tween';
import type { RoomTaskData } from './RoomTaskData';
import { TaskCard } from './TaskCard';

const AWAY = -171;
const HERE = -10;
const NO_ITEM = -1;

/** Types that are told in a word; their numbers are amounts of coins or plain counts. */
const WORDS: Readonly<Record<number, { text: string; coins?: boolean }>> = {
  2: { text: '提升炮倍', coins: true },
  13: { text: '捕鱼获得', coins: true },
  21: { text: '发射子弹' },
};
const FISH = 3;
const textOf = (id?: number): string => (id === undefined ? '' : Language.getText(id));
const wantedOf = (type: number, typeId: number): { text: string; icon: string } => {
  if (type !== FISH) return { text: textOf(T_Item_Table.getVoByKey(typeId)?.name), icon: IconUtil.getPropRes(typeId) };
  const kind = T_FishKinds_Table.getVoByKey(typeId);
  return { text: `击杀${textOf(kind?.name)}`, icon: `fishkind_${kind?.fishkindIcon}_png` };
};

/** The first pond's task, above. */
export class GameTaskView extends TaskCard {
  private taskId = 0;

  constructor() {
    super(() => {
      HandUtils.clearHand(HandEnum.TOP_TASK);
      _Notification_.send(NotifyEnum.CLICK_TASK_GET_AWARD, this.taskId);
    });
    this.pivot.x = this.width / 2;
    this.y = AWAY;
  }

  /** A new task slides in. */
  come(after: number): void {
    removeTweens(this);
    this.y = AWAY;
    tween<GameTaskView>(this)
      .wait(after)
      .to({ y: HERE }, 300)
      .call(() => {
        if (!this.isComplete) _Notification_.send(NotifyEnum.GAME_TASK_START);
      });
  }
  checkTaskStatus(task: RoomTaskData): void {
    const { type, typeId, target, curProgress, award } = task;
    const told = WORDS[type];
    const amount = (count: number): string =>
      told ? CONFIG.reconvertCount(told.coins ? NO_ITEM : 0, count) : `${count}`;
    this.taskId = task.taskId;
    this.show({
      ...(told ?? wantedOf(type, typeId)),
      progress: `${amount(curProgress)}/${amount(target)}`,
      share: curProgress / Math.max(1, target),
      award,
    });
    if (this.light(task.isComplete())) _Notification_.send(NotifyEnum.GAME_TASK_COMPLETE);
  }
  hideView(): void {
    this.light(false);
    removeTweens(this);
    tween<GameTaskView>(this).wait(300).to({ y: AWAY }, 500);
  }
}
