/*
 * Shows two amounts of coins, one from the VIP level and one from artifacts, and presents them as
 * prizes when the panel is left. `initView` just reads the amounts from UserModel; `leave` takes
 * them out of it, closes the panel and hands them to `showWon`.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { cross, gold, ink, panel, sheet } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { showWon } from '../../core/session/prizes';
import { UIBase } from '../../core/UIBase';
import { Item } from '../../core/util/Item';
import { group, picture, skinned } from '../../engine/skin';

/**
 * Each call builds a strip of its own with the coin at the same place, so the rows differ in `y`
 * and in what `with` adds.
 */
const line = (y: number) =>
  group({ x: 40, y, width: 480, height: 80 }, picture('common_coins_png', { x: 190, y: 8, width: 64, height: 64 }));
const AutoMSkin = panel('离线收益', 640, 390, {
  paper: sheet({ left: 40, right: 40, top: 66, bottom: 44 }).with({
    vip: line(40).with({
      vipBmp: picture('', { x: 30, y: 8 }),
      value1Lab: gold('', { x: 270, y: 18, size: 34 }),
    }),
    artifact: line(146).with({
      sqTitle: ink({ text: '神器', x: 30, y: 22, size: 28, bold: true }),
      value2Lab: gold('', { x: 270, y: 18, size: 34 }),
    }),
  }),
  closeBtn: cross,
});
class AutoMUI extends skinned(AutoMSkin, UIBase) {}

/** Coins that came while the player was away; the login's total holds them. */
export class AutoMView extends PanelView<AutoMUI> {
  private readonly player = Director.getModelByKey(UserModel);

  initView(): void {
    const { player } = this;
    const ui = this.open(new AutoMUI());
    ui.vipBmp.key = `cui_vipLv${player.getVipLevel()}_png`;
    ui.value1Lab.text = `x${CONFIG.reconvertHB(player.getVipAutoMoney())}`;
    ui.value2Lab.text = `x${CONFIG.reconvertHB(player.getSQAutoMoney())}`;
  }
  /**
   * The amounts go into items before the model is set to zero; in the other order both prizes
   * would be worth nothing. The panel leaves first, and the prizes follow.
   */
  protected override leave(): void {
    const { player } = this;
    const won = [
      new Item(PropEnum.GOLD, player.getVipAutoMoney()),
      new Item(PropEnum.GOLD, player.getSQAutoMoney(), 0, 2),
    ];
    player.setVipAutoMoney(0);
    player.setSQAutoMoney(0);
    super.leave();
    showWon(won);
  }
}
export class AutoMMediator extends PanelMediator<AutoMView> {
  constructor(view: AutoMView) {
    super(view, 'AutoMMediator');
  }
}
