/*
 * Covers the stage with the dragon's show: gifts are put into the slots of an armature, and a
 * script plays the act that fits their number and then waits for a tap. When the script ends, the
 * over callback runs; Boss2View uses it to book the winnings and destroy this cover.
 */
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { ALL, amount, words } from '../../../core/kit';
import { Act, run, type Script, tapped } from '../../../core/motion/script';
import { IconUtil } from '../../../core/res/IconUtil';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { Picture, stage } from '../../../engine/display';
import { group, rect, skinned } from '../../../engine/skin';
import { bring, toMiddle } from '../scene';

const GIFTS = [1, 2, 3, 4];
/** So many have a show of their own; for any other number it is the one of four. */
const SHOWS = [2, 3];
const GIFT = { width: 90, height: 94, middle: true };
const SOUNDS: Readonly<Record<number, string>> = { 3: 'lyjg_ui_3', 4: 'lyjg_ui_4' };

const BigCallSkin = group(ALL, rect({ ...ALL, color: 0x140a2c, alpha: 0.82 })).with({
  dbGroup: group(),
  bigCallLab: words('点击任意处关闭', { centerX: 0, bottom: 26, size: 28, visible: false }),
});
/** The dragon comes with up to four gifts, and stays until the player has seen them. */
export class BigCall extends skinned(BigCallSkin) {
  private readonly db: Armature;
  private readonly stop: () => void;

  constructor(items: readonly Reward[], over: () => void) {
    super();
    Object.assign(this, { width: stage.width, height: stage.height });
    toMiddle(this.dbGroup);
    this.db = bring('boss3_call', this.dbGroup);
    // A slot without a gift still gets a blank picture and an empty label.
    for (const at of GIFTS) this.put(at, items[at - 1]);
    // Three gifts play boss3_bcall_3; a single gift isn't in SHOWS, so it plays boss3_bcall_4 with
    // three slots blank.
    this.stop = run(this.script(SHOWS.includes(items.length) ? items.length : GIFTS.length), over);
  }
  private put(at: number, gift?: Reward): void {
    const icon = Object.assign(new Picture(), GIFT);
    const label = amount({ middle: true }, 'font13_fnt')({});
    if (gift) {
      IconUtil.getPropIconAsync(gift.itemId, (texture) => {
        // The texture may come after the cover has gone, so a destroyed icon is left alone.
        if (!texture || icon.destroyed) return;
        icon.texture = texture;
        Object.assign(icon, GIFT);
      });
      label.text = `x${CONFIG.reconvertCount(gift.itemId, gift.count)}`;
    }
    this.db.put(`thing${at}`, icon);
    this.db.put(`z${at}`, label);
  }
  private *script(count: number): Script {
    const name = `boss3_bcall_${count}`;
    if (SOUNDS[count]) SoundMgr.playSound(SOUNDS[count]);
    // The hint and the touch are switched on after the act has ended, so an early tap can't skip
    // the gifts.
    yield new Act(this.db, name, `${name}_idle`).end;
    this.bigCallLab.visible = true;
    this.eventMode = 'static';
    yield tapped(this);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The script goes first, as it works on the armature that is destroyed next.
    this.stop();
    super.destroy({ children: true });
  }
}
