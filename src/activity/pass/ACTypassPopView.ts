import { T_Btpsaward_Table } from '../../config/awards';
import { packOf, paid } from '../../config/packs';
import { ALL } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AwardRow } from '../../core/ui/AwardRow';
import { group, own, skinned } from '../../engine/skin';

const THEME = 'pass';
const SHOP = 119;
const { words, carved, well, button } = wearing(THEME);

const ACTypassPop = panel(
  '天元突破',
  900,
  500,
  {
    season: group({ x: 40, y: 84, width: 820, height: 170 }, well(ALL)).with({
      allLab: words('激活后本赛季最多可得', { centerX: 0, y: 14, size: 24, bold: true }),
      awardGroup: own(() => new AwardRow(112), { centerX: 0, y: 52 }),
    }),
    now: group({ x: 40, y: 268, width: 460, height: 184 }, well(ALL)).with({
      nowLab: words('购买立得', { centerX: 0, y: 14, size: 24, bold: true }),
      award1Group: own(() => new AwardRow(112), { centerX: 0, y: 56 }),
    }),
    perkLab: words('每周经验上限翻倍\n高级奖励全部解锁', { x: 570, y: 284, size: 24, lineSpacing: 10 }),
    getBtn: button('', { x: 682, y: 406, width: 260, height: 78 }).with({
      btnLab: carved('', 30, { centerX: 0, centerY: -3 }),
    }),
    closeBtn: cross,
  },
  THEME,
);
class ACTypassPopUI extends skinned(ACTypassPop, UIBase) {}

/** Offers the second track of the season pass. */
export class ACTypassPopView extends PanelView<ACTypassPopUI> {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];

  initView(): void {
    const ui = this.open(new ACTypassPopUI());
    ui.awardGroup.show(T_Btpsaward_Table.getVoByKey(1)?.muAward ?? []);
    ui.award1Group.show(paid(SHOP, buyer()));
    ui.btnLab.text = `${packOf(SHOP)?.price[1]}元激活`;
    ui.bindUIClick(ui.getBtn, () => getShop(SHOP));
  }
}

export class ACTypassPopMediator extends PanelMediator<ACTypassPopView> {
  constructor(view: ACTypassPopView) {
    super(view, 'ACTypassPopMediator');
  }
}
