import { matchFee } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { button, cross, gold, ink, panel, sheet } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { fitIcon } from '../../../core/ui/fitIcon';
import { column, picture, skinned } from '../../../engine/skin';
import type { AppMsg } from '../../../proto';
import { matchHere, signUp, standing } from './entry';

const DjsResultUI = panel('比赛结果', 720, 540, {
  scoreLab: gold('', { centerX: 0, y: 66, size: 60 }),
  board: sheet({ x: 60, y: 150, width: 600, height: 250 }).with({
    lines: column({ x: 34, y: 24, gap: 12 }).with({
      curLab: ink({ size: 24 }),
      rankLab: ink({ size: 24 }),
      gapLab: ink({ size: 24 }),
      nextLab: ink({ size: 24 }),
    }),
    awardIcon: picture('', { right: 60, y: 60, width: 96, height: 96 }),
    awardLab: ink({ right: 40, y: 176, size: 24, bold: true }),
  }),
  signBtn: button('再来一次', { x: 360, y: 464, width: 260, height: 76, color: 'green' }),
  closeBtn: cross,
});
class DjsResultHolder extends skinned(DjsResultUI, UIBase) {}

/** What a run has come to. */
export class DjsResultView extends PanelView<DjsResultHolder> {
  constructor(
    private readonly result: AppMsg.MatchResultRes,
    private readonly finalScore: number,
    /** The day's first run beyond the goal earns it. */
    private readonly earnsFirst: boolean,
  ) {
    super();
  }
  initView(): void {
    const ui = this.open(new DjsResultHolder());
    const { curScore, power, rank, preRank, preRankScoreGap } = this.result;
    const match = matchHere();
    const { joinTime = 0, power: next = 0 } = standing() ?? {};
    ui.scoreLab.text = `${this.finalScore}`;
    ui.curLab.text = `本局积分：${curScore}，加成：${power}%`;
    ui.rankLab.text = `今日排名：${rank || '无'}`;
    ui.gapLab.text = rank > 1 ? `距第${preRank}名还差${preRankScoreGap}分` : '';
    const { item, count } = matchFee(match, joinTime);
    const fee = count ? `报名费${CONFIG.reconvertCount(item, count)}` : '免费报名';
    ui.nextLab.text = `下局加成：${next}%，${fee}`;
    if (this.earnsFirst) {
      fitIcon(ui.awardIcon, match.basicsReward, 96);
      ui.awardLab.text = `x${CONFIG.reconvertHB(match.basicCount)}`;
    }
    ui.bindUIClick(ui.signBtn, signUp);
  }
}
export class DjsResultMediator extends PanelMediator<DjsResultView> {
  constructor(view: DjsResultView) {
    super(view, 'DjsResultMediator');
  }
}
