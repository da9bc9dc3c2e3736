/*
 * Flies the picture of a warhead from its seat to the middle of the stage, sets off a blast there
 * and then lets the caller settle the result. `play` runs a tween, then a timer: `onBlast` comes
 * 650 milliseconds after the explosion and `onEnd` straight after it. `destory` breaks this off at
 * any stage.
 */
import { MCFactory } from '../../core/motion/MCFactory';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Clip } from '../../engine/clip';
import { Picture, stage } from '../../engine/display';
import { clearOwner, setTimer } from '../../engine/ticker';
import { removeTweens, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { shakeWindowByFish } from '../actors/shakes';
import type { ShowRoom } from '../shows/ShowRoom';

const FLIGHT = 1000;
const BLAST = 650;
const FIRE = 'ef_war';

/** A warhead flies from its seat to the middle of the pond and goes off. */
export class WarEffect {
  private readonly shell = Object.assign(new Picture(), { middle: true });
  private blast?: Clip | null;

  play(
    onBlast: (message: AppMsg.UseWarheadRes, room: ShowRoom) => void,
    owner: unknown,
    message: AppMsg.UseWarheadRes,
    room: ShowRoom,
    seat: number,
    onEnd: (blast: WarEffect) => void,
  ): void {
    const from = room.getRoomUI().getUserRoomStateByPos(seat, room.getIsFlip());
    const [x, y] = [stage.width / 2, stage.height / 2];
    const { shell } = this;
    shell.key = `goodsicon_${message.itemId}_png`;
    shell.position.set(from.x, from.y);
    // With the sideways distance first, the angle counts clockwise from straight up: a middle
    // right above the seat gives 0, one level with it on the right gives 90 degrees.
    shell.rotation = Math.atan2(x - from.x, from.y - y);
    room.getTipsLayer().addChild(shell);
    SoundMgr.playSound('ddz25');
    tween(shell)
      .to({ x, y }, FLIGHT)
      .call(() => {
        shell.removeFromParent();
        this.explode(room);
        // The timer belongs to this object, which is how `clearOwner` in `destory` finds it.
        setTimer(
          () => {
            // Even if `onBlast` throws, `onEnd` is called, so the owner still learns that this
            // warhead is done.
            try {
              onBlast.call(owner, message, room);
            } finally {
              onEnd(this);
            }
          },
          BLAST,
          this,
        );
      });
  }
  /**
   * Before the timer has fired, this cancels both callbacks, as the flight and the wait are
   * dropped. After the end it takes away the blast, which `play` leaves standing.
   */
  destory(): void {
    clearOwner(this);
    removeTweens(this.shell);
    this.shell.removeFromParent();
    MCFactory.instance.revertMovieClip(this.blast);
    this.blast = undefined;
  }

  private explode(room: ShowRoom): void {
    this.blast = MCFactory.instance.getMovieClip(FIRE, FIRE);
    // Without a clip the window still shakes, the sound plays and the timer runs, so the result
    // does not depend on the art.
    if (this.blast) {
      this.blast.scale.set(2);
      this.blast.position.set(stage.width / 2, stage.height / 2);
      room.getTipsLayer().addChild(this.blast);
      this.blast.play(1, 1);
    }
    shakeWindowByFish(room);
    SoundMgr.playSound('cycle_bomb');
  }
}
