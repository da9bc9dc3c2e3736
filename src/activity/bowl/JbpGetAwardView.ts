/*
 * Shows one total for a list of prizes and holds back their payout until the popup is gone. The
 * constructor prepares the payout and adds up the counts; the button closes the popup, the end of
 * closing destroys it, and destroying runs the payout.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold, words } from '../../core/kit';
import { panel, wearing } from '../../core/kitThemes';
import { payOut, type Won } from '../../core/session/prizes';
import { PopUp } from '../../core/ui/PopUp';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, skinned } from '../../engine/skin';
import { Figure } from '../parts/Figure';
import { THEME } from './JbpTaskItem';

const { button, well } = wearing(THEME);
const JbpGetAwardSkin = panel(
  '昨日聚宝',
  620,
  470,
  {
    glow: own(() => new Figure({ art: 'jbp_awardGuang', enters: 'cx', rests: 'loop' }), { x: 310, y: 155 }),
    bowl: own(() => new Figure({ art: 'jbp_award', enters: 'cx', rests: 'loop' }), { x: 310, y: 235 }),
    purse: group({ centerX: 0, y: 268, width: 440, height: 84 }, well(ALL)).with({
      tipsLab: words('昨日领取的金币，今日再领一次', { centerX: 0, y: 6, size: 22 }),
      lab_crMoney: gold('', { centerX: 0, y: 34, size: 34 }),
    }),
    btn_getCRMoney: button('领取', { x: 310, y: 408, width: 230, height: 74, size: 32 }),
  },
  THEME,
);

/** What was taken out yesterday is paid once more. */
export class JbpGetAwardView extends skinned(JbpGetAwardSkin, PopUp) {
  /**
   * Prepared in the constructor but not run there; destroy is what calls it.
   */
  private readonly show: () => void;

  constructor(won: readonly Won[]) {
    super();
    this.show = payOut(won);
    // Counts are added whatever their itemId, so the list must hold a single currency: 100 and 50
    // show as 150, an empty list as 0.
    const sum = won.reduce((all, { count }) => all + Number(count), 0);
    this.lab_crMoney.text = StringUtils.formatNumToDotString(CONFIG.expandCurrency(sum));
    this.bindUIClick(this.btn_getCRMoney, () => this.close(() => this.destroy()));
  }
  /**
   * The payout runs last, when the popup is already down. Nothing here stops a second run, so
   * callers check `destroyed` first, as JbpView does.
   */
  override destroy(): void {
    this.glow.destroy();
    this.bowl.destroy();
    super.destroy();
    this.show();
  }
}
