/*
 * Covers the stage with a shade and plays the opening of one chest on it. The constructor hangs a
 * glow, an icon and an amount for each slot into the armature and then starts the script. The
 * script runs through the opening, or jumps ahead on an early tap, then idles until another tap
 * ends it and the over callback is run.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, amount, words } from '../../../core/kit';
import { Act, first, got, played, run, type Script, tapped } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { fitIcon } from '../../../core/ui/fitIcon';
import type { Armature } from '../../../engine/armature/Armature';
import { Picture, stage } from '../../../engine/display';
import { group, rect, skinned } from '../../../engine/skin';
import { bring, toMiddle } from '../scene';
import type { Slot } from './slots';

const NAME = 'boss2_box';
/** The lid flies off here: who taps before sees it at once. */
const BURST = 2.4;
/**
 * Items with an id below the first number get a larger icon: 84 × 1.2 = 100.8 instead of 84.
 */
const [CURRENCY, ICON] = [20_000, 84];

const BoxOpeningSkin = group(ALL, rect({ ...ALL, color: 0x04142c, alpha: 0.82 })).with({
  dbGroup: group(),
  clostTipsLab: words('点击任意处关闭', { centerX: 0, bottom: 22, size: 28, visible: false }),
});
/** A chest bursts open before the player's eyes, and stays until he has seen what was in it. */
export class BoxOpening extends skinned(BoxOpeningSkin) {
  private readonly db: Armature;
  private readonly stop: () => void;

  constructor(slots: readonly Slot[], over: () => void) {
    super();
    Object.assign(this, { width: stage.width, height: stage.height, eventMode: 'static' });
    toMiddle(this.dbGroup);
    this.db = bring(NAME, this.dbGroup);
    // The large glow follows the best slot, which has the lowest level: 2, 4 and 4 give 2. The
    // list must not be empty, as the smallest of nothing is Infinity and no picture has that name.
    this.db.put('xw', this.glow(Math.min(...slots.map(({ level }) => level))));
    for (const [i, { itemId, count, level }] of slots.entries()) {
      const icon = Object.assign(new Picture(), { middle: true });
      fitIcon(icon, itemId, itemId < CURRENCY ? ICON * 1.2 : ICON);
      const label = amount({ middle: true }, 'font13_fnt')({});
      if (count) label.text = `x${CONFIG.reconvertCount(itemId, count)}`;
      // What could have been stands back.
      else icon.alpha = 0.4;
      // The armature counts its places from 1, so slot 0 fills glow1, thing1 and z1.
      this.db.put(`glow${i + 1}`, this.glow(level));
      this.db.put(`thing${i + 1}`, icon);
      this.db.put(`z${i + 1}`, label);
    }
    // Started last, when all the parts hang in the armature.
    this.stop = run(this.script(), over);
  }
  private glow(level: number): Picture {
    return Object.assign(new Picture(`bossbh_g${level}_png`), { middle: true, blendMode: 'add' });
  }

  private *script(): Script {
    const { db } = this;
    const channel = SoundMgr.playSound('hblw_ui_open');
    // This is a race: if the first gift appears before a tap, the running act comes back and is
    // played to its end. If the tap wins there is no act, and the branch below jumps ahead.
    const opened = yield* got(first(played(this.opens()), tapped(this)));
    if (opened) yield opened.end;
    else {
      SoundMgr.stopEffectSoundById(channel);
      SoundMgr.playSound('hblw_ui_open_d');
      // The listener is set before the animation starts, and the returned function takes it off
      // again.
      yield (go) => {
        db.once('loopComplete', go);
        db.play(`${NAME}_open`, 1, BURST);
        return () => db.off('loopComplete', go);
      };
    }
    db.play(`${NAME}_open_idle`, 0);
    this.clostTipsLab.visible = true;
    yield tapped(this);
  }
  /** Over when the first gift appears: from then on nothing can be hurried. */
  private *opens(): Script<Act> {
    yield new Act(this.db, `${NAME}_span`).end;
    const open = new Act(this.db, `${NAME}_open`);
    yield open.at('open_1');
    return open;
  }
  override destroy(): void {
    // The owner may destroy this more than once; the script is stopped just the first time.
    if (this.destroyed) return;
    this.stop();
    super.destroy({ children: true });
  }
}
