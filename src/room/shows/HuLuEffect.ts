import { MCFactory } from '../../core/motion/MCFactory';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Clip } from '../../engine/clip';
import { fromStage, Picture, type PointData, stage } from '../../engine/display';
import { removeTweens, sized, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import type { ShowRoom } from './ShowRoom';

const BURST = 'ef_hulu_bomb';

/** The gourd that brings a summoned fish: it tumbles in, and where it bursts the fish begins to swim. */
export class HuLuEffect {
  private readonly gourd = Object.assign(new Picture('ef_hulu_png'), { middle: true });
  private burst?: Clip | null;
  /** Lets the fish begin to swim. */
  private arrive?: () => void;

  play(fromTop: boolean, x: number, at: PointData, room: ShowRoom, fish: AppMsg.AddFish): void {
    const { gourd } = this;
    // The fish of a gourd that is still on its way must not get lost.
    this.arrive?.();
    this.stop();
    this.arrive = () => {
      this.arrive = undefined;
      _Notification_.send(NotifyEnum.USE_HULU, { isBoss: false, fish });
    };
    ResUtils.loadRes(BURST);
    gourd.scale.set(2);
    gourd.angle = 0;
    gourd.position.set(x, fromTop ? 0 : stage.height);
    room.getBulletLayer().addChild(gourd);
    tween(gourd)
      .to({ angle: 270, y: fromTop ? gourd.height + 100 : -100 }, 1000)
      .to({ angle: 540, x: at.x, y: at.y, ...sized(1.5) }, 400)
      .call(() => this.land(at, room));
  }
  destroy(): void {
    this.stop();
    this.arrive = undefined;
    this.gourd.destroy();
  }

  private land(at: PointData, room: ShowRoom): void {
    this.gourd.removeFromParent();
    SoundMgr.playSound('godlamp_end');
    const burst = MCFactory.instance.getMovieClip(BURST, BURST);
    if (!burst) {
      this.arrive?.();
      return;
    }
    this.burst = burst;
    // The water is a little larger than the stage.
    const water = room.getBgLayer();
    burst.position.copyFrom(fromStage(water, at));
    burst.scale.set(0.3);
    water.addChild(burst);
    burst.play();
    tween(burst)
      .to(sized(2), 200)
      .call(() => this.arrive?.())
      .wait(1000)
      .call(() => this.stop());
  }
  private stop(): void {
    removeTweens(this.gourd);
    this.gourd.removeFromParent();
    if (this.burst) removeTweens(this.burst);
    MCFactory.instance.revertMovieClip(this.burst);
    this.burst = undefined;
  }
}
