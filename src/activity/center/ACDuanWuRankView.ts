/*
 * Shows a ranking in a pop-up: a scrolled list of places above a strip with the player's own rank
 * and score. showRankData stores the server's answer in BossModel, writes multiplier and icon into
 * one board object, lets RankList fill the rows and opens the pop-up last. The rows hold that same
 * board object and read it while they are filled, so it has to be up to date before the list is
 * shown.
 */
import { type T_ACDuanwuRank, T_ACDuanwuRank_Table } from '../../config/draws';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { BossModel } from '../../core/model/BossModel';
import { Director } from '../../core/screens/Director';
import { AwardRow } from '../../core/ui/AwardRow';
import { nothing } from '../../core/ui/nothing';
import { PopUp } from '../../core/ui/PopUp';
import { RankList } from '../../core/ui/RankList';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import type { AppMsg } from '../../proto';

/**
 * Step from one row to the next. The row's skin is 92 high, which leaves a gap of 8 between the
 * bars.
 */
const LINE = 100;
const SHOWN = 5;
const ON_PODIUM = 3;
const WIDTH = 840;

const { words, well, bar } = wearing('center');
const LineSkin = group({ width: WIDTH, height: LINE - 8 }, bar(ALL)).with({
  numBmp: picture('', { x: 22, centerY: 0 }),
  numLab: gold('', { x: 30, centerY: 0, size: 28 }),
  nameLab: words('', { x: 130, centerY: 0, size: 24, bold: true }),
  iconBmp: picture('', { x: 390, centerY: 0, width: 60, height: 60 }),
  valueLab: gold('', { x: 456, centerY: 0, size: 26 }),
  awardGroup: own(() => new AwardRow(86), { x: 640, centerY: 0 }),
  rateLab: gold('', { x: 736, centerY: 0, size: 24 }),
});

/** A place with who holds it, or the luck that it asks for. */
class ACDuanWuRankItemView extends skinned(LineSkin) {
  constructor(private readonly board: { times: number; icon: string }) {
    super();
  }
  setData({ name, rankValue }: AppMsg.RankDataMessage, { rank, award }: T_ACDuanwuRank): void {
    // The first three places show a picture and the holder's name, later ones a number and the
    // points needed to get in. Rank 2 gives bossFightRank_pai2_png and no number; rank 10 gives
    // "10" and 进前10需积分.
    const isBest = rank <= ON_PODIUM;
    this.numBmp.key = isBest ? `bossFightRank_pai${rank}_png` : '';
    this.numLab.text = isBest ? '' : `${rank}`;
    this.nameLab.text = isBest ? StringUtils.replaceStr(name) : `进前${rank}需积分`;
    this.iconBmp.key = this.board.icon;
    this.valueLab.text = `${rankValue}`;
    this.awardGroup.show(award ? [award] : []);
    this.rateLab.text = `x ${this.board.times}倍`;
  }
}

const RankSkin = panel(
  '福气排行',
  920,
  570,
  {
    nullLab: nothing(words('暂时还没有人上榜', { size: 28 }), { centerX: 0, centerY: 0 }),
    scroll: scroller({ x: 40, y: 66, width: WIDTH, height: 400 }),
    ownGroup: well({ x: 40, y: 476, width: WIDTH, height: 58 }).with({
      myLab: words('我的排名', { x: 24, centerY: 0, size: 24 }),
      myRankLab: gold('', { x: 140, centerY: 0, size: 28 }),
      pointsLab: words('我的福气', { x: 400, centerY: 0, size: 24 }),
      myScoreLab: gold('', { x: 516, centerY: 0, size: 28 }),
    }),
    closeBtn: cross,
  },
  'center',
);

/** Who has most luck at the golden toad, and what the places bring. */
export class ACDuanWuRankView extends skinned(RankSkin, PopUp) {
  private readonly board = { times: 1, icon: '' };
  private readonly list = new RankList(this.scroll, {
    pitch: LINE,
    page: SHOWN,
    grows: true,
    bands: T_ACDuanwuRank_Table.getAllVo(),
    row: () => new ACDuanWuRankItemView(this.board),
  });

  showRankData(answer: AppMsg.GetRankDataRes, times: number, icon: string): void {
    Director.getModelByKey(BossModel).setACLotteryData(answer);
    // Changes the object in place: the rows were handed this very object, and a new one would
    // leave them with the old icon and multiplier.
    Object.assign(this.board, { times, icon });
    const own = this.list.show(answer);
    // No entry and rank 0 both read as 未上榜; a missing entry also gives a score of 0.
    this.myRankLab.text = own?.rank ? `${own.rank}` : '未上榜';
    this.myScoreLab.text = `${own?.rankValue ?? 0}`;
    this.nullLab.visible = this.list.isEmpty;
    this.open();
  }
}
