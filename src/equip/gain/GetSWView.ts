import { T_SQShow_Table } from '../../config/equipment';
import type { T_Item } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { button } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { ViewBase } from '../../core/screens/ViewBase';
import { syncItemByRoomid } from '../../core/session/rewards';
import { askPlayer } from '../../core/ui/dialogs';
import { Item } from '../../core/util/Item';
import { stage } from '../../engine/display';
import { ArtifactShow, WON } from './ArtifactShow';

/** What another copy of an artifact becomes, also at the server. */
const CHIPS = 10;

/** An artifact was won: the player takes it home, or its fragments when he has it for good. */
export class GetSWView extends ViewBase {
  private readonly show = new ArtifactShow();
  private readonly btnGet = button('收下', { width: 240, height: 80 })({});

  constructor(private readonly item: T_Item) {
    super();
  }
  initView(): void {
    const { show, btnGet } = this;
    this.addChild(show);
    btnGet.position.set(stage.width / 2, stage.height - 60);
    show.bindUIClick(btnGet, this.take, this);
    show.play(this.item.id, WON, 0, () => show.addChild(btnGet));
  }
  private take(): void {
    const { id } = this.item;
    const player = Director.getModelByKey(UserModel);
    Director.popViewOf(this, false);
    // It is in the bag already; a second one is worth fragments.
    if ((CONFIG.getPropItem(id)?.count ?? 0) < 2) {
      CONFIG.openSuperWeapon();
      return;
    }
    const chip = T_SQShow_Table.getVoByKey(id)?.chip ?? 0;
    player.removeItem(id, 1);
    syncItemByRoomid(player.getUserId(), [new Item(chip, CHIPS)], false, true);
    const text = [
      { text: '您已拥有该神器，系统将为你转换成' },
      { text: `${CHIPS}个`, color: 0xfb8f20 },
      { text: '升级碎片' },
    ];
    askPlayer(text, () => CONFIG.openSuperWeapon()).setOkBtnLabel('前去升级');
  }
  override destroy(): void {
    this.show.destroy();
    this.removeFromParent();
  }
}
export class GetSWMediator extends PanelMediator<GetSWView> {
  constructor(view: GetSWView) {
    super(view, 'GetSWMediator');
  }
}
