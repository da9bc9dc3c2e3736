/*
 * Puts a ranking on an event's tab: a strip with the player's own place and score above a
 * scrolling list of rows. `ask` sends the ranking's type, the answer reaches `show` through the
 * handler set in the constructor, and the list hands back the player's own entry for the strip.
 * Each skin function runs once with fixed arguments to build the base class and again in the
 * constructor with the theme that is wanted.
 */
import type { RankBand } from '../config/draws';
import { ALL } from '../core/kit';
import { type Theme, wearing } from '../core/kitThemes';
import { NetManager } from '../core/net/NetManager';
import { AwardRow } from '../core/ui/AwardRow';
import { RankList } from '../core/ui/RankList';
import { StringUtils } from '../core/util/StringUtils';
import { group, own, picture, scroller, skinned } from '../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../proto';
import { EventPage } from './EventPage';
import { PAGE } from './EventWindow';

/**
 * Rows stand 100 apart but are drawn 92 high, which leaves a gap of 8. `HEAD` does the same: a
 * strip of 58, then 8 before the list.
 */
const ROW = 100;
const HEAD = 66;
const ON_PODIUM = 3;

/** How a ranking speaks of what it counts. */
export interface RankWords {
  score: string;
  write(score: number): string;
  /** The place of who has none. */
  outside: string;
}
const POINTS: RankWords = { score: '我的积分', write: String, outside: '未上榜' };

const rowSkin = (theme: Theme) => {
  const { words, bar, worth } = wearing(theme);
  return group({ width: PAGE.width, height: ROW - 8 }, bar(ALL)).with({
    paiBmp: picture('', { x: 22, centerY: 0 }),
    rankLab: worth('', { x: 18, centerY: 0, size: 28 }),
    nameLab: words('', { x: 136, centerY: 0, size: 25, bold: true }),
    scoreLab: worth('', { x: 350, centerY: 0, size: 28 }),
    awardRow: own(() => new AwardRow(82), { x: 530, centerY: 0 }),
  });
};
class RowUI extends skinned(rowSkin('center')) {}
class RankRowView extends RowUI {
  constructor(
    theme: Theme,
    private readonly write: RankWords['write'],
  ) {
    super(rowSkin(theme));
  }
  setData({ name, rankValue }: AppMsg.RankDataMessage, { award, desc }: RankBand): void {
    // A band whose text isn't one number, such as "4-10", gives NaN here, and NaN <= 3 is false,
    // so it is written out. "2" gives the picture bossFightRank_pai2_png and an empty label. Both
    // parts are set each time, so a reused row keeps nothing of its last place.
    const isBest = Number(desc) <= ON_PODIUM;
    this.paiBmp.key = isBest ? `bossFightRank_pai${desc}_png` : '';
    this.rankLab.text = isBest ? '' : desc;
    this.nameLab.text = StringUtils.replaceStr(name);
    this.scoreLab.text = this.write(Number(rankValue));
    this.awardRow.show(award.map(([itemId, count]) => ({ itemId, count })));
  }
}

const pageSkin = (theme: Theme, score: string) => {
  const { words, well, worth } = wearing(theme);
  return group(PAGE, well({ left: 0, right: 0, top: 0, height: HEAD - 8 })).with({
    ownLab: words('我的排名', { x: 28, top: 15, size: 23 }),
    rankLab: worth('', { x: 136, top: 12, size: 28 }),
    pointsLab: words(score, { x: 330, top: 15, size: 23 }),
    scoreLab: worth('', { x: 438, top: 12, size: 28 }),
    nullLab: words('暂时还没有人上榜', { centerX: 0, centerY: 20, size: 28 }),
    scroll: scroller({ y: HEAD, width: PAGE.width, height: PAGE.height - HEAD }),
  });
};
class PageUI extends skinned(pageSkin('center', ''), EventPage) {}

/** The ranking of an event: own place, the best players and what their places earn. */
export class RankPage extends PageUI {
  private readonly list: RankList<RankBand>;

  constructor(
    theme: Theme,
    private readonly rankType: number,
    bands: readonly RankBand[],
    private readonly told = POINTS,
  ) {
    // The caption of the score is part of the skin, so the words must be known before the parts
    // are built.
    super(pageSkin(theme, told.score));
    const row = (): RankRowView => new RankRowView(theme, told.write);
    // The list needs `scroll`, which exists after `super`; the row maker carries the theme and the
    // way to write scores into each row.
    this.list = new RankList(this.scroll, { pitch: ROW, page: 7, grows: true, bands, row });
    this.hear(Id.GetRankDataRes, (answer: AppMsg.GetRankDataRes) => this.show(answer));
  }
  protected show(answer: AppMsg.GetRankDataRes): void {
    const { list, told } = this;
    const own = list.show(answer);
    // A missing entry and a rank of 0 both count as having no place. The score then falls back to
    // 0 and still goes through `write`, so it keeps its usual form.
    this.rankLab.text = own?.rank ? `${own.rank}` : told.outside;
    this.scoreLab.text = told.write(Number(own?.rankValue ?? 0));
    this.nullLab.visible = list.isEmpty;
  }
  override ask(): void {
    NetManager.send({ rankType: this.rankType }, Id.GetRankDataReq);
  }
}
