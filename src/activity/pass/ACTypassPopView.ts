/*
 * Sells pack 119, which opens the paid track of the pass. Opening the window fills its award rows
 * from the configured record 1, shows what the pack itself pays this buyer, and lets the rows
 * enter together with the figure. A tap on the button hands over to getShop, and nothing here
 * changes until a BOUGHT message comes back through EventCenter and blocks the button. The
 * listener lives from initView to destroy.
 */
import { T_Btpsaward_Table } from '../../config/awards';
import { packOf, paid } from '../../config/packs';
import { CenterEvent } from '../../core/CenterEvent';
import { ALL } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { type CenterMessage, EventCenter } from '../../core/notify';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { buyer } from '../../core/session/bonus';
import { type Bought, getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { Entrance } from '../parts/Entrance';
import { Figure } from '../parts/Figure';
import { themeTile } from '../parts/themeTile';

const THEME = 'pass';
const SHOP = 119;
const [GREAT, TILE, LINE] = [152, 100, 3];
const { words, caption, well, button } = wearing(THEME);
const GreatCell = themeTile(THEME, GREAT);
const rewards = () => own(() => new AwardRow(TILE + 8), { x: 404 });

const ACTypassPop = panel(
  '天元突破',
  1150,
  590,
  {
    dbGroup: group({ x: 186, y: 322 }),
    season: group({ x: 352, y: 84, width: 762, height: 286 }, well(ALL)).with({
      allLab: words('激活后本赛季最多可得', { centerX: 0, y: 14, size: 24, bold: true }),
      greatGroup: own(() => new AwardRow(GREAT + 16, () => new GreatCell()), { x: 36, y: 82 }),
      awardGroup: group({ y: 54 }).with({ first: rewards(), others: rewards() }),
    }),
    now: group({ x: 352, y: 384, width: 370, height: 170 }, well(ALL)).with({
      nowLab: words('购买立得', { centerX: 0, y: 12, size: 24, bold: true }),
      award1Group: own(() => new AwardRow(TILE + 8), { centerX: 0, y: 52 }),
    }),
    perkLab: words('每周经验上限翻倍\n高级奖励全部解锁', { x: 812, y: 396, size: 24, lineSpacing: 8, align: 'center' }),
    getBtn: button('', { x: 918, y: 510, width: 280, height: 80 }).with({
      btnLab: caption('', 30),
    }),
    closeBtn: cross,
  },
  THEME,
);
class ACTypassPopUI extends skinned(ACTypassPop, UIBase) {}

/** Offers the second track of the season pass. */
export class ACTypassPopView extends PanelView<ACTypassPopUI> {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];

  private entrance?: Entrance;
  private readonly figure = new Figure({ art: 'bypass_show', scale: 0.88 });

  initView(): void {
    const ui = this.open(new ACTypassPopUI());
    const all = T_Btpsaward_Table.getVoByKey(1)?.muAward ?? [];
    // All but the last two awards go to the small rows. Of eight awards, six come here: three in
    // the first row, three in the second. A missing record leaves the list empty, and the rows
    // with it.
    const others = all.slice(0, -2);
    // The last is the greatest.
    ui.greatGroup.show(all.slice(-2).reverse());
    ui.first.show(others.slice(0, LINE));
    ui.others.show(others.slice(LINE));
    // Both rows are built at the same place, so the second has to be moved below the first: 100
    // for a cell and 14 between.
    ui.others.y = TILE + 14;
    const figure = ui.dbGroup.addChild(this.figure);
    this.entrance = new Entrance(ui.getBtn);
    this.entrance.play([ui.greatGroup, ui.first, ui.others, ui.award1Group], figure.shown);
    ui.award1Group.show(paid(SHOP, buyer()));
    ui.btnLab.text = `${packOf(SHOP)?.price[1]}点券激活`;
    ui.bindUIClick(ui.getBtn, () => getShop(SHOP));
    EventCenter.addMsg(CenterEvent.BOUGHT, this.bought, this);
  }
  private bought({ data }: CenterMessage<Bought>): void {
    // The message names the pack that was bought; one for another pack must leave this button
    // usable.
    if (data.shopId === SHOP) setUsable(this.ui.getBtn, false);
  }
  override destroy(): void {
    // Takes the same message, function and object as in initView, or the listener would outlive
    // the window and reach for its button. The entrance exists only after initView, hence the
    // check; the figure is made with the view.
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.bought, this);
    this.entrance?.destroy();
    this.figure.destroy();
    super.destroy();
  }
}

export class ACTypassPopMediator extends PanelMediator<ACTypassPopView> {
  constructor(view: ACTypassPopView) {
    super(view, 'ACTypassPopMediator');
  }
}
