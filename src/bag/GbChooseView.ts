/*
 * Shows the weapons in a box as a row of cards, marks the tapped one and asks the server to open
 * the box for it. The pick stays in the view until the confirm button sends it through the shared
 * choice order. The answer is taken by the bag's mediator, which ends that order and, if items
 * came, sends the notification on which the mediator here closes the window.
 */
import { T_GBShow_Table } from '../config/equipment';
import { type T_Item, T_Item_Table } from '../config/general';
import { ALL, caption, cross, gold, panel, plate } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { PanelMediator } from '../core/screens/PanelMediator';
import { PanelView } from '../core/screens/PanelView';
import { Language } from '../core/text/Language';
import { UIBase } from '../core/UIBase';
import { GunShowView } from '../core/ui/GunShowView';
import { popTips } from '../core/ui/tips';
import { group, own, picture, skinned } from '../engine/skin';
import { ease, removeTweens, sized, tween } from '../engine/tween';
import { AppMsg, MsgActionDefine } from '../proto';
import { choice } from './choice';

/**
 * Distance between the left edges of two cards. A card is 14 narrower, so three of them stand at
 * 0, 280 and 560 with gaps of 14.
 */
const STEP = 280;
const [CHOSEN, RESTING] = [0.55, 0.5];

/**
 * dbGroup sits at 133, 190, the middle of a card of 266 by 380, so the figure grows and shrinks
 * around the card's centre.
 */
const GbChooseItemSkin = group({ width: STEP - 14, height: 380 }).with({
  ground: picture('cui_row_png', { borders: 16, ...ALL }),
  choose: picture('cui_pick_png', { borders: 40, left: -6, right: -6, top: -6, bottom: -6, visible: false }),
  dbGroup: group({ x: 133, y: 190, scale: RESTING }).with({
    figure: own(() => new GunShowView(), { x: -230, y: -250 }),
  }),
  nameLab: gold('', { left: 0, right: 0, bottom: 22, size: 28, align: 'center' }),
});
/**
 * One weapon's card. It takes the taps as a whole, so the figure inside is shut off from pointer
 * events.
 */
class GbChooseItemView extends skinned(GbChooseItemSkin) {
  constructor(readonly weaponId: number) {
    super();
    this.eventMode = 'static';
    this.figure.eventMode = 'none';
    this.figure.interactiveChildren = false;
    const weapon = T_GBShow_Table.getVoByKey(weaponId);
    // A weapon without a show record keeps an empty figure but can still be picked.
    if (weapon) this.figure.showGBRole(weapon, false);
    this.figure.gunNameLab.visible = false;
    this.nameLab.text = Language.getText(T_Item_Table.getVoByKey(weaponId)?.name ?? 0);
  }
  setChosen(on: boolean): void {
    this.choose.visible = on;
    const size = on ? CHOSEN : RESTING;
    // Quick taps can reverse a scaling halfway; the old tween has to go first or both would set
    // the scale.
    removeTweens(this.dbGroup);
    tween(this.dbGroup).to(sized(size), 100, ease.quadOut);
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.dbGroup);
    this.figure.destroy();
    super.destroy({ children: true });
  }
}

const GbChooseSkin = panel('选择神兵', 1200, 580, {
  showGroup: group({ centerX: 0, y: 70, height: 380 }),
  getBtn: plate({ width: 230, height: 78, centerX: 0, bottom: 36 }).with({ getLab: caption('确定', 32) }),
  closeBtn: cross,
});
class GbChooseUI extends skinned(GbChooseSkin, UIBase) {}

/** Lets the player pick one divine weapon out of a box. */
export class GbChooseView extends PanelView<GbChooseUI> {
  private weapons: GbChooseItemView[] = [];
  private chosen?: GbChooseItemView;

  constructor(private readonly box: T_Item) {
    super();
  }
  initView(): void {
    const ui = this.open(new GbChooseUI());
    // Each entry of props starts with the weapon's id, and the rest of it is not used here.
    this.weapons = this.box.props.map(([weaponId], i) => {
      const weapon = new GbChooseItemView(weaponId);
      weapon.x = STEP * i;
      weapon.on('pointertap', () => this.choose(weapon));
      return ui.showGroup.addChild(weapon);
    });
    ui.bindUIClick(ui.getBtn, this.take, this);
  }
  private choose(chosen: GbChooseItemView): void {
    this.chosen = chosen;
    // Every card is told its state, so the one chosen before is released in the same pass.
    for (const weapon of this.weapons) weapon.setChosen(weapon === chosen);
  }
  private take(): void {
    // Nothing is chosen at the start, so confirming at once only gives a hint and sends no
    // request.
    if (!this.chosen) {
      popTips('请选择一种神兵');
      return;
    }
    const request = { itemId: this.box.id, itemSubId: 1, itemChildId: this.chosen.weaponId };
    // The same request type as a use from the bag, with itemChildId naming the weapon wanted out
    // of the one box opened.
    choice.ask([], new AppMsg.UseItemReq(request), MsgActionDefine.UseItemReq);
  }
  override destroy(): void {
    // Closing the window without an answer must end the order too, as it is shared and outlives
    // this view.
    choice.end();
    // splice(0) empties the array while handing out the cards, so a second destroy finds none
    // left.
    for (const weapon of this.weapons.splice(0)) weapon.destroy();
    super.destroy();
  }
}
/** The bag hears the answer; this window only closes by it. */
export class GbChooseMediator extends PanelMediator<GbChooseView> {
  constructor(view: GbChooseView) {
    super(view, 'GbChooseMediator');
  }
  override onAdded(): void {
    this.subscrib(NotifyEnum.CLOSE_GBCHOOSE_VIEW, () => this.getView().closeView());
    super.onAdded();
  }
}
