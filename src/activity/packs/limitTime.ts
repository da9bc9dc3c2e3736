import { LimitModel } from '../../core/model/countdowns';
import { Director } from '../../core/screens/Director';
import { countdown } from '../../core/ui/countdown';
import { openConfirm } from '../../core/ui/dialogs';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Label } from '../../engine/text';

/** How long the limited packs are still there; who stays to the end is told, and then leaves. */
export const countLimit = (label: Label, leave: () => void): void => {
  const end = TimeUtil.getCurrTime() + Director.getModelByKey(LimitModel).getLastTime();
  countdown(
    label,
    end,
    (left) => `活动时间:${left ? TimeUtil.dayHoursMinSecondStr(left) : ''}`,
    // Without a cross: it would leave an ended shop open.
    () => openConfirm(null, leave, null, '本期活动已关闭，去体验一下其他活动吧！', 'center', false),
  );
};
