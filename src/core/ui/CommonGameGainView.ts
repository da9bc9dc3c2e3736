/*
 * Plays one animation in the middle of the view and hangs the prize, an icon with its amount, into
 * it. `play` stores the item and the callback, a frame event of the animation brings in the prize,
 * and the end of the loop destroys the view and then calls back.
 */
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';
import { DBFactory } from '../armature/DBFactory';
import { CONFIG } from '../CONFIG';
import { gold } from '../kit';
import { IconUtil } from '../res/IconUtil';
import { UIBase } from '../UIBase';
import type { Shown } from './ItemUI';

const NAME = 'gameui_get';
const RESULT = 'result';
const ICON = 1.5;

const GameGainUI = group().with({
  dbGroup: group({ centerX: 0, centerY: 0, width: 0, height: 0 }),
  awardGroup: group({ visible: false }).with({
    iconBmp: picture(),
    counLab: gold('', { size: 48 }),
  }),
});

/** What a small game calls out: its start, its stages, its result with what was won. It closes by itself. */
export class CommonGameGainView extends skinned(GameGainUI, UIBase) {
  /**
   * Built after `super()` has made `dbGroup` and before the constructor body adds its listeners.
   */
  private readonly db: Armature = this.dbGroup.addChild(DBFactory.instance.buildArmature(NAME, NAME, NAME));
  private item?: Shown | null;
  private callback?: (() => void) | null;

  constructor() {
    super();
    this.db.on('frameEvent', this.showItem, this);
    this.db.on('loopComplete', this.end, this);
  }

  play(item?: Shown | null, callback?: (() => void) | null, animation = RESULT): void {
    // Something new in its place: whoever waited for the end of the old goes on now.
    const { callback: before } = this;
    // Hides the earlier prize until the new animation reaches its own frame event.
    this.awardGroup.visible = false;
    this.item = item;
    this.callback = callback;
    // Only the default name depends on the item; another name is played as given.
    this.db.play(animation === RESULT ? (item ? 'gameui_hd' : 'gameui_yh') : animation, 1);
    // Comes last, so that the old callback may itself call `play` without its new state being
    // overwritten here.
    before?.();
  }
  override destroy(): void {
    super.destroy();
    this.db.stop();
    this.removeFromParent();
  }

  private showItem(): void {
    const { item } = this;
    const slot = this.db.slot('number');
    if (!item || !slot) return;
    IconUtil.getPropIconAsync(item.itemId, (texture) => {
      // An icon that loads after another item has taken over, or after the end, is dropped.
      if (item !== this.item) return;
      const { awardGroup, iconBmp, counLab } = this;
      if (texture) iconBmp.texture = texture;
      else iconBmp.key = '';
      iconBmp.scale.set(ICON);
      iconBmp.pivot.y = iconBmp.height / 2;
      counLab.text = CONFIG.reconvertCount(item.itemId, Number(item.count));
      // An icon 80 wide puts the amount at 1.5 * 80 + 10 = 130.
      counLab.x = ICON * iconBmp.width + 10;
      counLab.pivot.y = counLab.height / 2;
      awardGroup.pivot.x = (counLab.x + counLab.width) / 2;
      awardGroup.visible = true;
      slot.display = awardGroup;
    });
  }
  private end(): void {
    const { callback } = this;
    // Cleared before the callback runs, so that it is called only once.
    this.callback = undefined;
    this.item = undefined;
    this.destroy();
    callback?.();
  }
}
