/*
 * Plays the level-up animation once and pays out the rewards in time with it. Frame events in the
 * animation first show the reward cells and then send them to the turret; the end of the loop
 * destroys the view. The cells move to the game layer for their flight, so they can land after the
 * view has gone.
 */
import { PropEnum } from '../../config/enums/items';
import { T_RoleLevel_Table } from '../../config/general';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { fromStage, toStage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { BitmapLabel } from '../../engine/text';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { DBFactory } from '../armature/DBFactory';
import type { Spot } from '../effects/scatter';
import { ALL } from '../kit';
import { Director } from '../screens/Director';
import type { Payout } from '../session/payouts';
import { UIBase } from '../UIBase';
import { Item } from '../util/Item';
import type { ItemUI } from './ItemUI';
import { ItemUtils } from './ItemUtils';

const NAME = 'levelUp';
const CELL = 100;
const STEP = 140;

const UserLvUpSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  dbGroup: group({ centerX: 0, centerY: 0, width: 0, height: 0 }),
  awardGroup: group({ centerX: 0, centerY: 196, height: CELL, visible: false }),
});

/** What reaching a level brings: the award of the level just left; nothing when there is no such level. */
export const awardOf = (level: number): Item[] | undefined => {
  const left = T_RoleLevel_Table.getVoByKey(level - 1);
  if (!left || !T_RoleLevel_Table.getVoByKey(level)) return undefined;
  return left.levelUpAward
    .split(',')
    .filter(Boolean)
    .map((stack) => {
      const [itemId, count] = stack.split('_').map(Number);
      return new Item(itemId, count);
    });
};

/** The new level over the pond; its rewards fly to the turret. */
export class UserLvUpView extends skinned(UserLvUpSkin, UIBase) {
  static readonly resGroups = 'lvUp';
  /** The channel hears of new levels. */
  static onLevelUp: () => void = () => {};
  private readonly db: Armature;
  private onClose?: (() => void) | null;
  private isFlying = false;

  constructor(
    private readonly level: number,
    private readonly awards: readonly Item[],
    private readonly pay: Payout | null,
    private readonly targetPos: Spot,
    onClose?: (() => void) | null,
  ) {
    super();
    this.onClose = onClose;
    this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature(NAME, NAME, NAME));
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    const number = new BitmapLabel('giftFont_fnt', this.level);
    number.middle = true;
    number.scale.set(1.2);
    this.db.put('lvNumber', number);
    // Both listeners are in place before `play`, so no event of the single pass is missed.
    this.db.on('frameEvent', this.heard, this);
    this.db.on('loopComplete', this.destroy, this);
    this.db.play(NAME, 1);
    UserLvUpView.onLevelUp();
  }

  /**
   * Clearing `onClose` first makes a second call return at once, so the callback runs only once.
   * `bring` is called here too, in case the animation ended or was cut short before the rewards
   * set off; if they are already flying it does nothing.
   */
  override destroy(): void {
    const { onClose } = this;
    this.onClose = undefined;
    if (!onClose) return;
    super.destroy();
    removeTweens(this.awardGroup);
    ItemUtils.destoryByParent(this.awardGroup);
    this.bring();
    DBFactory.instance.destory(this.db);
    this.removeFromParent();
    onClose();
  }

  /**
   * `thing_span` has to come before `thing_out`: `bring` works only once, and if it finds no cells
   * it books the pay right away.
   */
  private heard({ name }: ArmatureEvent): void {
    if (name === 'thing_span') this.showAwards();
    else if (name === 'thing_out') this.bring();
  }
  private showAwards(): void {
    const { awardGroup } = this;
    this.awards.forEach(({ itemId, count }, i) => {
      const cell = ItemUtils.getItemUI(itemId, count);
      cell.setSize(CELL);
      // Cells 100 wide at 0, 140 and 280 leave gaps of 40.
      cell.x = STEP * i;
      awardGroup.addChild(cell);
    });
    awardGroup.visible = true;
    awardGroup.alpha = 0;
    tween(awardGroup).to({ alpha: 1 }, 200);
  }
  /** Everything flies to the turret; coins count as they arrive. */
  private bring(): void {
    if (this.isFlying) return;
    this.isFlying = true;
    // A copy, because `fly` moves each cell to another parent and so shortens the live list during
    // the loop.
    const cells = this.awardGroup.children.slice() as ItemUI[];
    if (!cells.length) this.pay?.book();
    cells.forEach((cell, i) => {
      // The cells land one after another: the first after 800 ms, the third after 900.
      this.fly(cell, 800 + 50 * i, () => {
        // `showAwards` adds the cells in the order of `awards`, so the same index finds the item
        // of a cell.
        if (this.awards[i].itemId === PropEnum.GOLD) this.pay?.book();
        ItemUtils.pushPool(cell);
      });
    });
  }
  private fly(cell: ItemUI, ms: number, landed: () => void): void {
    const layer = Director.getGameLayer();
    // The cell's origin is converted through stage coordinates into those of the game layer, so
    // that it doesn't jump when it changes parent.
    const { x, y } = fromStage(layer, toStage(cell, { x: 0, y: 0 }));
    cell.position.set(x, y);
    layer.addChild(cell);
    const [toX, toY] = this.targetPos;
    tween(cell)
      .to({ x: toX, y: toY, ...sized(0.2) }, ms, ease.backIn)
      .call(landed);
  }
}
