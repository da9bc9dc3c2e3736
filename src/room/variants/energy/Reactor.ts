import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { energyWar } from '../../../core/config/bag';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { IconUtil } from '../../../core/res/IconUtil';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { IconLongPress } from '../../../core/ui/LongPress';
import { Group, Picture } from '../../../engine/display';
import { Label } from '../../../engine/text';
import { Props } from '../../shows/Props';

const ART = 'econvert_ef';
const IDLE = 'econvert_idle';

/** What one warhead of a kind brings. */
export const energyOf = (itemId: number): number =>
  itemId === PropEnum.NUCLEAR_WARHEAD ? CONFIG.nuclearWar : energyWar();

/** The machine that turns warheads into energy: it shows the next one, and how many there are. */
export class Reactor extends Group {
  private readonly props = new Props();
  private readonly icon = new Picture();
  private readonly count = new Label({ size: 26, bold: true, color: 0xe8f4ff });
  private readonly press = new IconLongPress(this.icon);
  private giveUp?: () => void;

  constructor() {
    super();
    this.icon.middle = this.count.middle = true;
  }
  setItem(itemId: number): void {
    this.press.setTips(itemId);
    this.icon.key = IconUtil.getPropRes(itemId);
    this.count.text = `x${CONFIG.getPropNum(itemId)}`;
  }
  /** Stands ready, or converts first; `done` comes once it is through. */
  play(converts: boolean, done?: () => void): void {
    this.rest();
    this.giveUp = run(this.script(converts), done);
  }
  rest(): void {
    this.giveUp?.();
    this.props.clear();
  }
  override destroy(): void {
    this.rest();
    this.press.destroy();
    super.destroy({ children: true });
  }

  private *script(converts: boolean): Script {
    yield loadedArt(ART);
    const machine = this.props.armature(ART, { x: 0, y: 0 });
    this.addChild(machine);
    // A finger on the warhead is told what it is.
    machine.eventMode = 'passive';
    machine.put('prop', this.icon);
    machine.put('number', this.count);
    if (!converts) {
      machine.play(IDLE, 0);
      return;
    }
    SoundMgr.playSound('pet_ex_topet');
    yield new Act(machine, 'econvert_start', IDLE).end;
  }
}
