import type { RankBand } from '../../config/draws';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { placesOf } from '../../core/model/BossModel';
import { NetManager } from '../../core/net/NetManager';
import { AwardRow } from '../../core/ui/AwardRow';
import { nothing } from '../../core/ui/nothing';
import { RankList } from '../../core/ui/RankList';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from './EventPage';
import { PAGE } from './EventWindow';
import { Figure, type FigureLook } from './Figure';

const ROW = 100;
const HEAD = 66;
const ON_PODIUM = 3;

/** How a ranking speaks of what it counts. */
export interface RankWords {
  score: string;
  write(score: number): string;
  /** The place of who has none. */
  outside: string;
  /** Places after this one are told in the same way. */
  last?: number;
  /** What the event itself says of the player: the ranking may not know him yet. */
  own?(): number;
  /** The player's own line is one like the others, with his name and his prizes. */
  isListed?: boolean;
  /** Players are known by their heads, not by their rank as customers. */
  hasHeads?: boolean;
  /** Its own medals, up to the place's number in their names. */
  medals?: string;
  /** So many places come at a time; by itself seven. */
  page?: number;
  /** Stands beside the player's own place. */
  guest?: FigureLook;
}
export const POINTS: RankWords = { score: '我的积分', write: String, outside: '未上榜' };

const rowSkin = (theme: Theme, isOwn = false) => {
  const { words, ink, bar, barOn, worth } = wearing(theme);
  return group({ width: PAGE.width, height: ROW - 8 }, (isOwn ? barOn : bar)(ALL)).with({
    paiBmp: picture('', { x: 22, centerY: 0 }),
    rankLab: worth('', { x: 18, centerY: 0, size: 28 }),
    vipBmp: picture('', { x: 128, centerY: 0, width: 44, height: 44 }),
    nameLab: (isOwn ? ink : words)('', { x: 180, centerY: 0, size: 25, bold: true }),
    scoreLab: worth('', { x: 374, centerY: 0, size: 28 }),
    awardRow: own(() => new AwardRow(82), { x: 530, centerY: 0 }),
  });
};
class RowUI extends skinned(rowSkin('center')) {}
class RankRowView extends RowUI {
  constructor(
    theme: Theme,
    private readonly told: RankWords,
    isOwn = false,
  ) {
    super(rowSkin(theme, isOwn));
  }
  setData(entry: AppMsg.RankDataMessage, { award, desc }: RankBand): void {
    this.write(StringUtils.replaceStr(entry.name), desc, entry, award);
  }
  /** The player's own: his place and what it earns, if it earns anything. */
  setOwn(entry: AppMsg.RankDataMessage, bands: readonly RankBand[]): void {
    const band = bands.find((each) => {
      const [from, to] = placesOf(each);
      return entry.rank >= from && entry.rank <= to;
    });
    const { outside, last = Number.POSITIVE_INFINITY, own } = this.told;
    const isInside = entry.rank > 0 && entry.rank <= last;
    this.write(entry.name, isInside ? `${entry.rank}` : outside, entry, band?.award ?? []);
    if (own) this.scoreLab.text = this.told.write(Math.max(Number(entry.rankValue), own()));
  }
  private write(
    name: string,
    place: string,
    { vipLevel, rankValue, iconUrl }: AppMsg.RankDataMessage,
    award: RankBand['award'],
  ): void {
    const isBest = Number(place) <= ON_PODIUM;
    this.paiBmp.key = isBest ? `${this.told.medals ?? 'bossFightRank_pai'}${place}_png` : '';
    this.rankLab.text = isBest ? '' : place;
    this.vipBmp.key = this.told.hasHeads ? `head_${iconUrl || 1}_png` : `cui_vipLv${vipLevel}_png`;
    this.nameLab.text = name;
    this.scoreLab.text = this.told.write(Number(rankValue));
    this.awardRow.show(award.map(([itemId, count]) => ({ itemId, count })));
  }
}

const pageSkin = (theme: Theme, score: string) => {
  const { words, well } = wearing(theme);
  return group(PAGE).with({
    head: group({ width: PAGE.width, height: HEAD - 8 }, well(ALL)).with({
      ownLab: words('我的排名', { x: 28, top: 15, size: 23 }),
      rankLab: gold('', { x: 136, top: 12, size: 28 }),
      pointsLab: words(score, { x: 330, top: 15, size: 23 }),
      scoreLab: gold('', { x: 438, top: 12, size: 28 }),
    }),
    nullLab: nothing(words('暂时还没有人上榜', { size: 28 }), { centerX: 0, centerY: 20, visible: false }),
    scroll: scroller({ y: HEAD, width: PAGE.width, height: PAGE.height - HEAD }),
  });
};
class PageUI extends skinned(pageSkin('center', ''), EventPage) {}

/** The ranking of an event: own place, the best players and what their places earn. */
export class RankPage extends PageUI {
  private readonly list: RankList<RankBand>;
  private readonly own?: RankRowView;

  constructor(
    theme: Theme,
    private readonly rankType: number,
    private readonly bands: readonly RankBand[],
    private readonly told = POINTS,
  ) {
    super(pageSkin(theme, told.score));
    const row = (): RankRowView => new RankRowView(theme, told);
    if (told.guest) this.head.addChild(new Figure({ scale: 0.3, x: PAGE.width - 180, y: 6, ...told.guest }));
    if (told.isListed) {
      this.own = this.addChild(new RankRowView(theme, told, true));
      this.head.visible = false;
      this.scroll.y = ROW;
      this.scroll.height = PAGE.height - ROW;
    }
    this.list = new RankList(this.scroll, { pitch: ROW, page: told.page ?? 7, grows: true, bands, row });
    this.hear(Id.GetRankDataRes, (answer: AppMsg.GetRankDataRes) => this.show(answer));
  }
  protected show(answer: AppMsg.GetRankDataRes): void {
    const { list, told } = this;
    const own = list.show(answer);
    if (own) this.own?.setOwn(own, this.bands);
    this.rankLab.text = own?.rank ? `${own.rank}` : told.outside;
    this.scoreLab.text = told.write(Number(own?.rankValue ?? 0));
    this.nullLab.visible = list.isEmpty;
  }
  override ask(): void {
    NetManager.send({ rankType: this.rankType }, Id.GetRankDataReq);
  }
}
