/*
 * Shows one of several animated posters, with a button that leads to the activity center. The
 * state given to the constructor picks the animation, its scale and the place of the button from a
 * table; the armature is built when the view opens and handed back when it is destroyed.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, crossAt } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { UIBase } from '../../core/UIBase';
import * as UIUtil from '../../core/ui/UIUtil';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';

/** What each state shows, how large, and where the way to the center stands. */
const STATES: readonly (readonly [poster: string, scale: number, x: number])[] = [
  ['fblc', 1, 762],
  ['sbsxy', 1, 815],
  ['zhjq', 1.1, 775],
  ['sbsxy', 1, 815],
  ['mhzx', 1.25, 815],
  ['sbsxy', 1, 815],
  ['zlsy', 1.43, 815],
  ['sbsxy', 1, 815],
];
const CENTER_TAB = 21;

const HdShowSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  root: group({ width: 1280, height: 576, centerX: 0, centerY: 0, middle: true }).with({
    dbGroup: group({ x: 640, y: 288 }),
    jumpBtn: wearing('center').button('立即前往', { x: 815, y: 420, width: 260, height: 84, size: 34 }),
    closeBtn: crossAt({ x: 1062, y: 62 }),
  }),
});
class HdShowUI extends skinned(HdShowSkin, UIBase) {}

/** A poster for what the activity center has to give. */
export class HdShowView extends PanelView<HdShowUI> {
  private db?: Armature;

  constructor(private readonly state = 0) {
    super();
  }
  initView(): void {
    const ui = this.open(new HdShowUI());
    // States count from 1: state 3 takes the third row, zhjq at 1.1. A state outside the table,
    // such as the default 0 or 9, falls back to the first row.
    const [poster, scale, x] = STATES[this.state - 1] ?? STATES[0];
    this.db = ui.dbGroup.addChild(DBFactory.instance.buildArmature(poster, poster, poster));
    this.db.scale.set(scale);
    this.db.play('idle', 0);
    ui.jumpBtn.x = x;
    ui.bindUIClick(ui.jumpBtn, () => {
      // The center opens in the callback, after this view has been taken off, so the two don't
      // follow each other in the wrong order.
      UIUtil.closeView(ui.root, () => {
        Director.popViewOf(this, false);
        CONFIG.openActivityCenter(CENTER_TAB);
      });
    });
  }
  override destroy(): void {
    // Released before the view destroys its children, while the armature is still whole.
    DBFactory.instance.simpleDestory(this.db);
    super.destroy();
  }
}

export class HdMediator extends PanelMediator<HdShowView> {
  constructor(view: HdShowView) {
    super(view, 'HdMediator');
  }
}
