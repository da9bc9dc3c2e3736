import type { Armature } from '../../engine/armature/Armature';
import { Group } from '../../engine/display';
import { DBFactory } from '../armature/DBFactory';
import { LoaderUtil } from '../res/LoaderUtil';
import { ResUtils } from '../res/ResUtils';

/** The badge of a VIP level: it comes in with a show and then stands still. */
export class VipBadge extends Group {
  private level = -1;
  private db?: Armature;

  constructor(private readonly size: number) {
    super();
  }

  /** `onShown` runs when the badge stands, also when its pictures are missing. */
  show(level: number, onShown?: () => void): void {
    if (level === this.level) return;
    this.level = level;
    const name = LoaderUtil.getVIPDBByLv(level);
    const animation = `ef_vip_${level}`;
    ResUtils.loadDBRes(name, () => {
      if (this.destroyed || level !== this.level) return;
      DBFactory.instance.simpleDestory(this.db);
      const db = DBFactory.instance.buildArmature(name, name, name);
      this.db = this.addChild(db);
      db.scale.set(this.size);
      db.once('loopComplete', () => {
        DBFactory.instance.stopByProgress(db, animation, 1);
        onShown?.();
      });
      db.play(animation, 1);
    });
  }
  override destroy(): void {
    if (this.destroyed) return;
    DBFactory.instance.simpleDestory(this.db);
    super.destroy();
  }
}
