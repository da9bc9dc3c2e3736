import { CONFIG } from '../core/CONFIG';
import type { UserModel } from '../core/model/UserModel';
import { IconUtil } from '../core/res/IconUtil';
import { ResUtils } from '../core/res/ResUtils';
import { FullView } from '../core/screens/FullView';
import * as GlobalManager from '../core/session/GlobalManager';
import { FishMainUI } from './FishMainUI';
import { RoomCard } from './RoomCard';

/** The hall: who plays, and the rooms to choose from. */
export class FishMainView extends FullView {
  private ui!: FishMainUI;
  private cards: RoomCard[] = [];

  initView(player: UserModel, openProfile: () => void): void {
    const ui = this.addChild(new FishMainUI());
    this.ui = ui;
    ui.coverByBg();
    ui.bindUIClick(ui.headGroup, openProfile);
    ui.bindUIClick(ui.btnNotice, () => CONFIG.openNotice());
    ui.bindUIClick(ui.btnHelp, () => CONFIG.openKFView());
    ui.bindUIClick(ui.btnSetting, () => CONFIG.openSetting(false));
    ui.bindUIClick(ui.btnBind, () => CONFIG.openBindActivity());
    ui.bindUIClick(ui.btnStart, () => GlobalManager.quickStart());
    this.cards = CONFIG.HALL_CLICSS_RK.map(({ id }) =>
      ui.cards.addChild(new RoomCard(id, (roomType) => GlobalManager.gotoRoom(roomType, false, true))),
    );
    this.fresh(player);
    CONFIG.addHallMouse();
  }
  fresh(player: UserModel): void {
    const { ui } = this;
    ui.nameLab.text = player.getUserName();
    ui.levelLab.text = `Lv.${player.getLevel()}`;
    ui.coinsLab.text = CONFIG.reconvertHB(player.getCoins());
    ui.gemsLab.text = `${player.getMoney()}`;
    ui.ticketLab.text = `${player.getTicket()}`;
    ui.btnBind.visible = !player.getPhone();
    for (const card of this.cards) card.fresh();
    this.freshHead(player);
  }
  private freshHead(player: UserModel): void {
    this.ui.avaterIcon.key = `head_${player.getHeadUrl() || 1}_png`;
    ResUtils.loadResSingle(IconUtil.getKuangById(player.getCurKuangId()), (texture) => {
      if (texture && this.parent) this.ui.avaterKuang.texture = texture;
    });
  }

  override destroy(): void {
    super.destroy();
    CONFIG.removeHallMouse();
    for (const card of this.cards) card.destroy();
    this.ui?.destroy();
    this.removeFromParent();
  }
}
