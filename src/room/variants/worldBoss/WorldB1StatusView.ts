import { ALL, carved, gold } from '../../../core/kit';
import { countdown } from '../../../core/ui/countdown';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { stage } from '../../../engine/display';
import { group, late, picture, skinned } from '../../../engine/skin';

const WorldB1Status = late(() =>
  group(
    { x: stage.width / 2, y: stage.height * 0.69, width: 420, height: 120, middle: true },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    titleLab: carved('', 36, { centerX: 0, y: 14 }),
    timeLab: gold('', { centerX: 0, y: 62, size: 44 }),
  }),
);

/** What the pond waits for, and how long. */
export class WorldB1StatusView extends skinned(WorldB1Status) {
  constructor() {
    super();
    this.eventMode = 'none';
  }
  setStatus(title: string, seconds: number, over?: () => void): void {
    this.titleLab.text = title;
    countdown(this.timeLab, TimeUtil.getCurrTime() + seconds, TimeUtil.minSecondStr, over);
  }
}
