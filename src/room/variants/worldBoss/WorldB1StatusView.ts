import { DBFactory } from '../../../core/armature/DBFactory';
import { gold, words } from '../../../core/kit';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { countdown } from '../../../core/ui/countdown';
import { TimeUtil } from '../../../core/util/TimeUtil';
import type { Armature } from '../../../engine/armature/Armature';
import { stage } from '../../../engine/display';
import { group, late, skinned } from '../../../engine/skin';

const ART = 'wb1_status';
/** What the pond waits for, by its animation. */
const WAITS = { span: '首领即将来袭', end: '即将返回大厅', dead: '即将返回大厅' };

/** It stands above the skills, also where the stage is low. */
const ABOVE = 225;

const WorldB1Status = late(() => group({ x: stage.width / 2, y: Math.min(stage.height * 0.66, stage.height - ABOVE) }));

/** What the pond waits for, and how long. */
export class WorldB1StatusView extends skinned(WorldB1Status) {
  private readonly timeLab = gold('', { size: 34, middle: true })({});
  private readonly ownLab = words('', { y: 120, size: 24, bold: true, outline: 0x0a2c66, middle: true })({});
  private db?: Armature;
  private stop?: () => void;
  private stopWaiting?: () => void;

  constructor() {
    super();
    this.eventMode = 'none';
  }
  /** Counts to a time of the server, in seconds. */
  setStatus(name: keyof typeof WAITS, end: number, over?: () => void): void {
    // Until its plate is there it stands alone.
    if (!this.db?.hasArt) this.addChild(this.timeLab);
    this.stop?.();
    this.stop = run(this.script(name));
    const write = (left: number): string => `${WAITS[name]} ${TimeUtil.minSecondStr(left)}`;
    // Its time may be over already.
    this.stopWaiting = countdown(this.timeLab, end, write, over);
  }
  /** What was waited for begins, also before its time. */
  start(begun: () => void): void {
    this.stopWaiting?.();
    this.stop?.();
    this.stop = run(this.script('start'), begun);
  }
  /** What the player has done himself. */
  tell(text: string): void {
    this.addChild(this.ownLab).text = text;
  }
  private *script(name: keyof typeof WAITS | 'start'): Script {
    yield loadedArt(ART);
    if (!this.db?.hasArt) {
      this.db?.destroy();
      this.db = this.addChildAt(DBFactory.instance.buildArmature(ART, ART, ART), 0);
      this.db.put('end_time', this.timeLab);
    }
    yield new Act(this.db, name).end;
  }
  override destroy(): void {
    this.stop?.();
    if (this.db) DBFactory.instance.destory(this.db, ART);
    super.destroy({ children: true });
  }
}
