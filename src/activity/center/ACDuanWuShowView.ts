/*
 * Plays the armature of an opened hoard on the UI layer, with a name and an amount set into it,
 * and closes at a tap. setData shows a given name with the finished amount; setHDData leaves the
 * name blank and rolls the amount up from 0. Both go through play, which ends a show still
 * running, puts the view on the layer and runs a script that waits for the tap.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, words } from '../../core/kit';
import { Act, run, type Script, tapped, type Wait } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { UIBase } from '../../core/UIBase';
import * as UIUtil from '../../core/ui/UIUtil';
import { StringUtils } from '../../core/util/StringUtils';
import { group, picture, skinned } from '../../engine/skin';
import { BitmapLabel, Label } from '../../engine/text';

const ROLL = { time: 2000, regulator: 50 };
const ShowSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  dbGroup: group({ centerX: 0, centerY: 10, width: 0, height: 0 }),
  closeTips: words('点击屏幕继续', { centerX: 0, bottom: 40, size: 26, visible: false }),
});

/** The toad's hoard opens: for the player, or for who had that luck last. */
export class ACDuanWuShowView extends skinned(ShowSkin, UIBase) {
  private readonly db = this.dbGroup.addChild(DBFactory.instance.buildArmature('acxh_ef', 'acxh_ef', 'acxh_ef'));
  private readonly nameLab = new Label({ size: 30, bold: true, color: 0xfff3c4, outline: 0x4a2508, outlineWidth: 2 });
  private readonly number = new BitmapLabel('font4_fnt');
  private readonly roll = new LabelEffect();
  private stop?: () => void;

  constructor() {
    super();
    this.db.eventMode = 'none';
    for (const [name, label] of [
      ['name', this.nameLab],
      ['number', this.number],
    ] as const) {
      label.middle = true;
      this.db.put(name, label);
    }
  }
  /** Who has won last. */
  setData(name: string, amount: number): void {
    this.nameLab.text = StringUtils.replaceStr(name);
    this.play('acxh_ef', () => {
      this.number.text = `${CONFIG.expandCurrency(amount)}`;
    });
  }
  /** The player's own share; `taken` runs once, at the tap that closes it. */
  setHDData(amount: number, taken: () => void): void {
    this.nameLab.text = '';
    this.number.text = '0';
    this.play(
      'acxh_hd',
      undefined,
      (go) => {
        // The rolling is a step of the script: go lets it continue once the final amount stands,
        // and the returned function clears the roll.
        this.roll.playEffect(this.number, { ...ROLL, initNum: 0, num: amount, endCall: () => go() });
        return () => this.roll.clearEffect();
      },
      taken,
    );
  }

  private play(animation: string, begin?: () => void, shown?: Wait, taken?: () => void): void {
    // The former script ends first, as both kinds of show share the labels, the tip and the
    // armature.
    this.stop?.();
    this.closeTips.visible = false;
    this.dbGroup.scale.set(1);
    begin?.();
    Director.getUILayer().addChild(this);
    this.stop = run(this.script(animation, shown), () => {
      // Runs before the closing starts, so the caller's work doesn't wait for the view to be gone.
      taken?.();
      UIUtil.closeView(this.dbGroup, () => this.removeFromParent());
    });
  }
  private *script(animation: string, shown?: Wait): Script {
    SoundMgr.playSound('getAward');
    // The name picks the pair of animations: 'acxh_hd' plays acxh_hd_span and then acxh_hd_idle.
    // The tap is waited for at the end, after the roll if there is one, so an earlier tap doesn't
    // close the view.
    yield new Act(this.db, `${animation}_span`, `${animation}_idle`).end;
    if (shown) yield shown;
    this.closeTips.visible = true;
    yield tapped(this);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Script and roll stop while the armature and labels they work on still exist.
    this.stop?.();
    this.roll.destroy();
    this.removeFromParent();
    DBFactory.instance.destory(this.db, 'acxh_ef');
    super.destroy();
  }
}
