/*
 * Shows the rules of the match that matchHere returns, one text for each of four tabs, on a sheet
 * that scrolls. The tab bar hands back the index of a tab, and the text with the same index goes
 * into the single label.
 */
import { cross, ink, panel, sheet } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { HButtonBar } from '../../../core/ui/HButtonBar';
import { column, own, scroller, skinned } from '../../../engine/skin';
import { matchHere } from './entry';

const MatchRule = panel('比赛规则', 900, 570, {
  tabs: own(() => new HButtonBar(), { x: 145, y: 76 }),
  paper: sheet({ left: 44, right: 44, top: 142, bottom: 44 }).with({
    scroller: scroller({ left: 26, right: 26, top: 18, bottom: 18 }).with({
      listGroup: column({}).with({ ruleLab: ink({ width: 760, size: 26, lineSpacing: 12 }) }),
    }),
  }),
  closeBtn: cross,
});
class MatchRuleUI extends skinned(MatchRule, UIBase) {}

/** The rules of the chosen match, in four parts. */
export class MatchRuleView extends PanelView<MatchRuleUI> {
  initView(): void {
    const ui = this.open(new MatchRuleUI());
    const { entryRules, playRules, rankingRules, rewardRules } = matchHere();
    // Keys become the captions and values the texts, so one order serves both; a part added here
    // gets its tab without further code.
    const parts = { 参赛规则: entryRules, 比赛规则: playRules, 排名规则: rankingRules, 奖励规则: rewardRules };
    const show = (tab: number): void => {
      ui.ruleLab.text = Object.values(parts)[tab];
      // Otherwise a text could open halfway down, where the former one was left.
      ui.scroller.scrollV = 0;
    };
    ui.tabs.setDefColor(0xcdebff, 0x6a2c00);
    ui.tabs.setData(Object.keys(parts), show, 0, 5);
    show(0);
  }
}
export class MatchRuleMediator extends PanelMediator<MatchRuleView> {
  constructor(view: MatchRuleView) {
    super(view, 'MatchRuleMediator');
  }
}
