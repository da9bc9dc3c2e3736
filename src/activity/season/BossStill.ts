import { T_Fish_Table, T_Fishboss_Table } from '../../config/fish';
import { DBCache } from '../../core/armature/DBCache';
import { ResUtils } from '../../core/res/ResUtils';
import type { Armature } from '../../engine/armature/Armature';
import { Group } from '../../engine/display';
import { picture } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { stillSize } from '../parts/stillSize';
import type { SeasonDress } from './dress';

const [FLOAT, HIGH] = [1600, 10];
/** A boss fills its box less than its picture does. */
const FULLER = 1.12;

const bodyOf = (boss: number): string | undefined => {
  const art = T_Fish_Table.getVoByKey(boss)?.resRunUrl;
  return T_Fishboss_Table.getAllVo().find(({ resRunUrl }) => resRunUrl === art)?.db;
};

/** The season's boss, as it hovers in its windows: a picture, until it comes alive. */
export class BossStill extends Group {
  private readonly still;
  private body?: Armature;

  constructor(
    { picture: key, boss }: SeasonDress,
    size: number,
    /** Tails and wings reach far beyond some bodies: all of it keeps within. */
    private readonly room: { width: number; height: number },
  ) {
    super();
    this.still = this.addChild(picture(key, { middle: true, scale: stillSize(key, size) })({}));
    this.eventMode = 'none';
    tween(this.still, { loop: true }).to({ y: -HIGH }, FLOAT, ease.sineInOut).to({ y: 0 }, FLOAT, ease.sineInOut);
    const body = bodyOf(boss);
    // It is as large as its picture, which comes first.
    if (body) ResUtils.loadResSingle(key, () => this.bring(body));
  }
  private bring(body: string): void {
    if (this.destroyed) return;
    DBCache.Inst().bring(
      body,
      () => !this.destroyed,
      (come) => this.live(come),
    );
  }
  private live(body: Armature): void {
    this.body = body;
    const idle = body.animations.find((name) => name.endsWith('idle'));
    if (!idle) return;
    const { still } = this;
    still.visible = false;
    body.play(idle, 0);
    const { x, y, width, height } = body.getLocalBounds();
    const usual = (FULLER * still.height * still.scale.y) / body.height;
    const scale = Math.min(usual, this.room.width / width, this.room.height / height);
    body.scale.set(scale);
    body.position.set(-(x + width / 2) * scale, -(y + height / 2) * scale);
    this.addChild(body);
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.still);
    DBCache.Inst().retire(this.body);
    super.destroy({ children: true });
  }
}
