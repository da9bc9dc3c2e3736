/*
 * Runs one greeting as a script: load the art, fly in at the middle of the stage, move to the
 * button, play "bao". `show` breaks off a greeting that is still under way, and `props` takes the
 * armature back at the end as well as on `destroy`.
 */
import { T_Msshow_Table } from '../../config/equipment';
import { loadedArt } from '../../core/motion/art';
import { Act, moved, run, type Script } from '../../core/motion/script';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, stage } from '../../engine/display';
import { ease, tween } from '../../engine/tween';
import { Props } from './Props';

/** The secretary greets who enters, and flies into her button. */
export class RoomMiShuAni {
  private readonly props = new Props();
  private giveUp?: () => void;

  /** `button` tells where it stands by then. */
  show(secretaryId: number, parent: Container, button: () => readonly [x: number, y: number]): void {
    this.destroy();
    const art = T_Msshow_Table.getVoByKey(secretaryId)?.resShowUrl;
    if (art) this.giveUp = run(this.script(art, parent, button), () => this.props.clear());
  }
  destroy(): void {
    this.giveUp?.();
    this.props.clear();
  }

  private *script(art: string, parent: Container, button: () => readonly [x: number, y: number]): Script {
    yield loadedArt(art);
    const her: Armature = this.props.armature(art, { x: stage.width / 2, y: stage.height / 2 - 50 });
    parent.addChild(her);
    yield new Act(her, 'roomjoin', 'fly').end;
    // Asked only after loading and entry, since the button may have moved meanwhile. A button at
    // (100, 500) sends her to (150, 520).
    const [x, y] = button();
    yield moved(tween<Container>(her).to({ x: x + 50, y: y + 20 }, 600, ease.backOut));
    yield new Act(her, 'bao').end;
  }
}
