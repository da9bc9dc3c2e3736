import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import type { Container, Group } from '../../engine/display';
import { DBFactory } from '../armature/DBFactory';
import { SoundMgr } from '../sound/SoundMgr';
import { UIBase } from '../UIBase';
import type { Shown } from './ItemUI';

const ENTRANCE = 'enter';

export const withAmount = <T extends Shown>(entries: readonly T[]): T[] =>
  entries.filter(({ count }) => Number(count) > 0);

/** An animation over the whole stage with what was won. The first tap cuts its entrance short, the next one closes it. */
export class Celebration extends UIBase {
  declare readonly dbGroup: Group;
  declare readonly tipsLab: Container;
  protected isPlaying = false;
  private db?: Armature;
  private opened = false;
  /** What waits for the end. Whoever shows something new in its place must not take these along. */
  private endings: (() => void)[] = [];
  /** The endings are being told: what they show next has endings of its own. */
  private telling = false;

  /** The entrance is over, or was cut short. */
  protected settle(): void {}
  /** The entrance tells that the stage is set. */
  protected onStageSet(): void {}

  get isOpen(): boolean {
    return this.opened;
  }

  protected start(animation: string, onClosed?: (() => void) | null): void {
    if (!this.db) {
      this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature(animation, animation, animation));
      this.db.on('frameEvent', this.heard, this);
      this.db.on('loopComplete', this.looped, this);
      this.on('pointertap', this.onOKButtonClick, this);
    }
    if (onClosed) this.endings.push(onClosed);
    this.opened = true;
    this.isPlaying = true;
    this.tipsLab.visible = false;
    SoundMgr.playSound('getAward');
    this.db.play(ENTRANCE, 1);
  }
  /** Closes it as a player does: whoever waits for the end hears of it. */
  close(): void {
    if (!this.opened) return;
    const { endings } = this;
    this.endings = [];
    this.destroy();
    this.telling = true;
    try {
      for (const end of endings) end();
    } finally {
      this.telling = false;
    }
  }
  override destroy(): void {
    super.destroy();
    this.opened = false;
    this.isPlaying = false;
    this.db?.stop();
    this.removeFromParent();
  }
  /** Forgets who waits for the end. */
  clearCallBack(): void {
    if (!this.telling) this.endings = [];
  }

  private onOKButtonClick(): void {
    if (this.isPlaying) this.idle();
    else this.close();
  }
  private heard({ animation }: ArmatureEvent): void {
    if (animation === ENTRANCE && this.isPlaying) this.onStageSet();
  }
  private looped({ animation }: ArmatureEvent): void {
    if (animation === ENTRANCE) this.idle();
  }
  private idle(): void {
    this.db?.play('idle', 0);
    if (!this.isPlaying) return;
    this.isPlaying = false;
    this.settle();
  }
}
