/*
 * Runs a boss's plate as a script: it waits for the art, shows the gold in the middle of the
 * stage, shrinks towards the winner's seat at a cue and lasts until the animation ends. play keeps
 * the function that gives the script up. The natural end and a call from outside both clear up
 * through destroy, but only the natural end reports to over.
 */
import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { type Container, stage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { Props } from '../Props';
import { placeOf, type ShowRoom } from '../ShowRoom';
import { PLATES, writeGold } from './SpecialEffect';

const DRAWN_FOR = 612;
/** The bosses have a plate each. */
const NUMBERS: Readonly<Record<string, string>> = { 601: '05', 602: '07', 603: '06' };

/** The plate of a boss in a special room: great in the middle, then small at its seat. */
export class SpecialBossEffect {
  isPlaying = false;
  private readonly props = new Props();
  private readonly amount = Object.assign(new BitmapLabel('font4_fnt'), { middle: true });
  private giveUp?: () => void;

  constructor(private readonly over: () => void) {}

  play(_kind: number, items: readonly Reward[], roomer: Roomer, room: ShowRoom, fishId: string): void {
    this.isPlaying = true;
    writeGold(this.amount, items);
    // destroy goes first, so isPlaying is already false when over runs.
    this.giveUp = run(this.script(NUMBERS[fishId] ?? '05', roomer, room), () => {
      this.destroy();
      this.over();
    });
  }
  destroy(): void {
    this.giveUp?.();
    this.props.clear();
    this.isPlaying = false;
  }

  private *script(number: string, roomer: Roomer, room: ShowRoom): Script {
    yield loadedArt(PLATES);
    // A stage 918 high gives 1.5 in the middle and 0.45 * 1.5 = 0.675 at the seat.
    const size = stage.height / DRAWN_FOR;
    const db = this.props.armature(PLATES, { x: stage.width / 2, y: stage.height / 2 }, size);
    db.put(`y_${number}`, this.amount);
    room.getEffectLayer().addChild(db);
    SoundMgr.playSound('sEffect_baofu');
    const show = new Act(db, `idle_${number}`);
    yield show.at('fly_1');
    const { x, y } = placeOf(room, roomer);
    const small = 0.45 * size;
    // Not waited for: the plate travels while its animation runs on, and it is the animation that
    // ends the script.
    tween<Container>(db).to({ x, y: y(275, 235), ...sized(small) }, 500, ease.quadOut);
    yield show.end;
  }
}
