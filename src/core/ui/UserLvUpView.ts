import { PropEnum } from '../../config/enums/items';
import { T_RoleLevel_Table } from '../../config/general';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { fromStage, toStage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { BitmapLabel } from '../../engine/text';
import { ease, removeTweens, tween } from '../../engine/tween';
import { DBFactory } from '../armature/DBFactory';
import { CONFIG } from '../CONFIG';
import type { Spot } from '../effects/scatter';
import { ALL } from '../kit';
import { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { syncBagItem } from '../session/rewards';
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

/** What reaching a level brings: the award of the level just left. */
const awardOf = (level: number): Item[] =>
  (T_RoleLevel_Table.getVoByKey(level - 1)?.levelUpAward ?? '')
    .split(',')
    .filter(Boolean)
    .map((stack) => {
      const [itemId, count] = stack.split('_').map(Number);
      return new Item(itemId, count);
    });

/** The new level over the pond; its rewards fly to the turret. */
export class UserLvUpView extends skinned(UserLvUpSkin, UIBase) {
  static readonly resGroups = 'lvUp';
  /** The channel hears of new levels. */
  static onLevelUp: () => void = () => {};
  private readonly db: Armature;
  private readonly awards: Item[];
  private onClose?: (() => void) | null;
  /** Shown, and not credited yet. */
  private owed = false;

  constructor(
    private readonly level: number,
    private readonly targetPos: Spot,
    onClose?: (() => void) | null,
  ) {
    super();
    this.onClose = onClose;
    this.awards = awardOf(level);
    this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature(NAME, NAME, NAME));
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    if (!T_RoleLevel_Table.getVoByKey(this.level) || !T_RoleLevel_Table.getVoByKey(this.level - 1)) {
      this.destroy();
      return;
    }
    this.owed = true;
    const number = new BitmapLabel('giftFont_fnt', this.level);
    number.middle = true;
    number.scale.set(1.2);
    const slot = this.db.slot('lvNumber');
    if (slot) slot.display = number;
    this.db.on('frameEvent', this.heard, this);
    this.db.on('loopComplete', this.destroy, this);
    this.db.play(NAME, 1);
    UserLvUpView.onLevelUp();
  }

  override destroy(): void {
    const { onClose } = this;
    this.onClose = undefined;
    if (!onClose) return;
    super.destroy();
    removeTweens(this.awardGroup);
    ItemUtils.destoryByParent(this.awardGroup);
    this.pay();
    DBFactory.instance.destory(this.db);
    this.removeFromParent();
    onClose();
  }

  private heard({ name }: ArmatureEvent): void {
    if (name === 'thing_span') this.showAwards();
    else if (name === 'thing_out') this.pay();
  }
  private showAwards(): void {
    const { awardGroup } = this;
    this.awards.forEach(({ itemId, count }, i) => {
      const cell = ItemUtils.getItemUI(itemId, count);
      cell.setSize(CELL);
      cell.x = STEP * i;
      awardGroup.addChild(cell);
    });
    awardGroup.visible = true;
    awardGroup.alpha = 0;
    tween(awardGroup).to({ alpha: 1 }, 200);
  }
  /** Credits everything at once, but for coins that fly: those count as they arrive. */
  private pay(): void {
    if (!this.owed) return;
    this.owed = false;
    const player = Director.getModelByKey(UserModel);
    const energy = CONFIG.isEnergy(player.getRoomType());
    const userId = player.getUserId();
    syncBagItem(this.awards, false);
    const land = (cell?: ItemUI, count = 0): void => {
      if (count && !energy) _Notification_.send(NotifyEnum.ADD_COINS, { userId, count });
      if (cell) ItemUtils.pushPool(cell);
    };
    const cells = this.awardGroup.children.slice() as ItemUI[];
    this.awards.forEach(({ itemId, count }, i) => {
      const coins = itemId === PropEnum.GOLD ? count : 0;
      const cell = cells[i];
      if (cell) this.fly(cell, 800 + 50 * i, () => land(cell, coins));
      else land(undefined, coins);
    });
  }
  private fly(cell: ItemUI, ms: number, landed: () => void): void {
    const layer = Director.getGameLayer();
    const { x, y } = fromStage(layer, toStage(cell, { x: 0, y: 0 }));
    cell.position.set(x, y);
    layer.addChild(cell);
    const [toX, toY] = this.targetPos;
    tween(cell).to({ x: toX, y: toY, scaleX: 0.2, scaleY: 0.2 }, ms, ease.backIn).call(landed);
  }
}
