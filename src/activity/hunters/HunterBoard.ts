import type { T_SLBRank } from '../../config/seasons';
import { wearing } from '../../core/kitThemes';
import { um } from '../../core/session/player';
import { nothing } from '../../core/ui/nothing';
import { RankList } from '../../core/ui/RankList';
import { group, scroller, skinned } from '../../engine/skin';
import { AppMsg } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { HUNTER_ROW, HunterRow } from './HunterRow';

/** What stands over the lines. */
export const HEAD = 78;
const { words } = wearing('boss');
const PageSkin = group(PAGE).with({
  headGroup: group({ width: PAGE.width, height: HEAD }),
  nullLab: nothing(words('暂时还没有人上榜', { size: 28 }), { centerX: 0, centerY: 0 }),
  scroll: scroller({ y: HEAD, width: PAGE.width, height: PAGE.height - HEAD - HUNTER_ROW }),
  myGroup: group({ y: PAGE.height - HUNTER_ROW + 6 }),
});

/** A board of hunters, with the player's own line below it. */
export class HunterBoard extends skinned(PageSkin, EventPage) {
  private readonly mine: HunterRow;
  /** What each place earns on the board that shows. */
  private readonly prizes: T_SLBRank[] = [];
  private readonly list: RankList<T_SLBRank>;

  /** So many places come at a time. In a duel the first three lines glow. */
  constructor(page: number, write: (score: number) => string, unit = '', isDuel = false) {
    super();
    const row = (): HunterRow => new HunterRow(write, unit, isDuel);
    this.mine = this.myGroup.addChild(row());
    this.list = new RankList(this.scroll, { pitch: HUNTER_ROW, page, grows: true, bands: this.prizes, row });
    this.myGroup.visible = this.nullLab.visible = false;
    // Its help opens over the lines.
    this.addChild(this.headGroup);
  }
  protected showBoard(ranklist: AppMsg.RankDataMessage[], prizes: readonly T_SLBRank[]): void {
    this.isKept = true;
    this.prizes.splice(0, this.prizes.length, ...prizes);
    const own = this.list.show(new AppMsg.GetRankDataRes({ ranklist }));
    this.nullLab.visible = this.list.isEmpty;
    this.myGroup.visible = !!own;
    if (own) this.mine.setOwn(um().getUserName(), own, prizes[own.rank - 1], ranklist.at(-2));
  }
}
