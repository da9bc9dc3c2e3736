/*
 * Plays the great prize of a full board over the whole UI layer and waits for a tap. playAni()
 * fills in prize and title, then runs a script: sound, opening animation, hint, tap. When the
 * script ends, the view takes itself off the layer and calls back. It is not destroyed by that, so
 * the owner can play it again or destroy it.
 */
import { T_BinGo_Table } from '../../config/rooms';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, gold, words } from '../../core/kit';
import { Act, run, type Script, tapped } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { group, picture, skinned } from '../../engine/skin';
import { themeTile } from '../parts/themeTile';

const Tile = themeTile('center', 110);
const SuperSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  dbGroup: group({ centerX: 0, centerY: -20, width: 0, height: 0 }),
  tipsLab: words('点击屏幕领取', { centerX: 0, bottom: 40, size: 26, visible: false }),
});

/** The whole board is full: its great prize. */
export class ACTreasureSuperView extends skinned(SuperSkin, UIBase) {
  private readonly db = this.dbGroup.addChild(DBFactory.instance.buildArmature('bingo_sup', 'bingo_sup', 'bingo_sup'));
  private readonly tile = new Tile();
  private readonly titleLab = gold('', { size: 34, middle: true })({});
  private stop?: () => void;

  constructor() {
    super();
    this.tile.middle = true;
    // The tile and the title are put into the armature, so they move along with its animation.
    this.db.put('award', this.tile);
    this.db.put('number', this.titleLab);
  }
  /** `taken` runs once, at the tap that closes it. */
  playAni(kind: number, taken: () => void): void {
    const prize = T_BinGo_Table.getSuperByType(kind);
    if (prize) this.tile.setData(prize.itemId, prize.num);
    // The kind is the length of a side: 5 gives 5×5.
    this.titleLab.text = `${kind}×${kind}宝图全部连线`;
    // An earlier run may have left the hint visible; it must not show before the opening is over.
    this.tipsLab.visible = false;
    Director.getUILayer().addChild(this);
    this.stop = run(this.script(), () => {
      this.removeFromParent();
      taken();
    });
  }
  private *script(): Script {
    SoundMgr.playSound('big_win');
    // Waits for the opening to end. The tap is only listened for afterwards, so an early one does
    // not close the prize unseen.
    yield new Act(this.db, 'bingo_supspan', 'bingo_suploop').end;
    this.tipsLab.visible = true;
    yield tapped(this);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Stops the script before the armature it plays on is handed back to the factory.
    this.stop?.();
    this.removeFromParent();
    DBFactory.instance.destory(this.db, 'bingo_sup');
    super.destroy();
  }
}
