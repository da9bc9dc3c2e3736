/*
 * Plays a warhead as one script: files, lift-off, flight, fire. The script ends while the fire may
 * still burn, and its end pays out through `onBlast` and then reports to `onEnd`. Rocket and fire
 * each hold the middle of the pond while they are on the stage, so other shows wait for them.
 */
import { loadedClips } from '../../core/motion/art';
import { after, clipEnd, moved, run, type Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { type Container, stage } from '../../engine/display';
import { tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { shakeWindowByFish } from '../actors/shakes';
import { Props } from './Props';
import type { ShowRoom } from './ShowRoom';
import { middle } from './Spotlight';

const ROCKET = 'ef_war_sf';
const FIRE = 'ef_war';
const FLIGHT = 1000;
/** The blast pays before it has burnt out. */
const BLAST = 650;

/** A warhead lifts off at its seat, flies to the middle of the pond and goes off. */
export class WarEffect {
  private readonly props = new Props();
  private giveUp?: () => void;

  play(
    onBlast: (message: AppMsg.UseWarheadRes, room: ShowRoom) => void,
    owner: unknown,
    message: AppMsg.UseWarheadRes,
    room: ShowRoom,
    seat: number,
    onEnd: (blast: WarEffect) => void,
  ): void {
    this.giveUp = run(this.script(room, seat), () => {
      try {
        onBlast.call(owner, message, room);
      } finally {
        // Told even when the payout throws, so whoever keeps the blast can let go of it.
        onEnd(this);
      }
    });
  }
  destory(): void {
    this.giveUp?.();
    // A fire that burns on after the script has ended is known to `props` alone.
    this.props.clear();
  }

  private *script(room: ShowRoom, seat: number): Script {
    yield loadedClips(FIRE, ROCKET);
    const from = room.getRoomUI().getUserRoomStateByPos(seat, room.getIsFlip());
    const centre = { x: stage.width / 2, y: stage.height / 2 };
    const rocket = this.props.clip(ROCKET, ROCKET, from, 1.4);
    // Zero points up: a seat straight below the centre gives 0, one straight to its left a quarter
    // turn clockwise.
    rocket.rotation = Math.atan2(centre.x - from.x, from.y - centre.y);
    middle.take(room.getTipsLayer().addChild(rocket));
    yield clipEnd(rocket, 'span');
    SoundMgr.playSound('ddz25');
    rocket.play('fly');
    yield moved(tween<Container>(rocket).to(centre, FLIGHT));
    yield clipEnd(rocket, 'end');
    this.props.drop(rocket);

    const fire = this.props.clip(FIRE, FIRE, centre, 2);
    middle.take(room.getTipsLayer().addChild(fire));
    // Gives itself back, since the script doesn't wait for its end.
    fire.play('play', 1, () => this.props.drop(fire));
    shakeWindowByFish(room);
    SoundMgr.playSound('cycle_bomb');
    yield after(BLAST);
  }
}
