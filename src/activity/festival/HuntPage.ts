/*
 * Feeds the general pass page with the festival's levels and keeps its progress. The constructor
 * turns table rows into levels and sets up the claims; ask requests the state, and the answer goes
 * through tell to the screen. A successful claim changes the stored state and runs through tell
 * again, so both ways draw the same picture.
 */
import { T_Year_Btps_Table } from '../../config/activities';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PassPage } from '../parts/PassPage';
import type { Track } from '../parts/PassTrack';
import type { Dress } from './dresses';

export const HUNT_PASS = 356;
/**
 * Sent without a level id, unlike a claim on a single track.
 */
const ALL = 3;
const TYPES: Readonly<Record<Track, number>> = { free: 1, paid: 2 };
const EARLIER_FIRST = 2;
const LARGE = { large: 10, page: 12 };

/** The pass that the festival's boss fills. */
export class HuntPage extends PassPage {
  /**
   * The last state told by the server. Claims raise its award ids in place, so it must be kept
   * between answers.
   */
  private info?: AppMsg.YearZlInfoRes;

  constructor(private readonly dress: Dress) {
    const { theme, no } = dress;
    const levels = T_Year_Btps_Table.getAllVo();
    // The dress number picks the award columns, such as muAward3 for dress 3, and only the first
    // award of each column is shown.
    super({
      theme,
      levels: levels.map((level) => ({
        id: level.id,
        title: `${level.id}级`,
        text: '',
        free: level[`muAward${no}`][0],
        paid: level[`tsAward${no}`][0],
      })),
      shopId: HUNT_PASS,
      claim: (id, track) => askAndWait({ type: TYPES[track], id }, Id.YearZlAwardReq),
      claimAll: () => askAndWait({ type: ALL }, Id.YearZlAwardReq),
    });
    this.hear(Id.YearZlInfoRes, (info: AppMsg.YearZlInfoRes) => this.tell(info));
    this.hear(Id.YearZlAwardRes, ({ state, endId, addItem }: AppMsg.YearZlAwardRes) => {
      // A state other than 0 means that the claim failed: a tip is shown, and neither marks nor
      // prizes change.
      if (state) {
        popTips(state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
        return;
      }
      this.takenUpTo(endId);
      payOut(addItem, LARGE)();
    });
  }
  override ask(): void {
    NetManager.send({}, Id.YearZlInfoReq);
  }

  private tell(info: AppMsg.YearZlInfoRes): void {
    this.info = info;
    const { curLv, curExp, muAwardId, tsAwardId, isHas } = info;
    // Levels are looked up by the one after the current. At the last level there is none, which is
    // how the end of the pass is recognised below.
    const next = T_Year_Btps_Table.getVoByKey(curLv + 1);
    // With no next level need is 1 and gained is set to need, so the bar stands full at 1 of 1.
    // Otherwise 7 kills of 5 are written as 5/5.
    const [kills, need] = [Number(curExp), next?.target ?? 1];
    const [size, large] = this.dress.no === 3 ? [24, 29] : [25, 27];
    const isDue = this.fresh({
      reached: curLv,
      taken: { free: muAwardId, paid: tsAwardId },
      isPaid: !!isHas,
      level: `${next ? curLv + 1 : curLv}级`,
      desc: next
        ? [
            { text: '击杀活动BOSS  ', size },
            { text: `${need}`, size: large },
            { text: '  个', size },
          ]
        : '任务已完成',
      gained: next ? kills : need,
      need,
      progress: next ? `${Math.min(kills, need)}/${need}` : '',
    });
    this.mark(isDue);
  }
  /** Both tracks move together, for who has both. */
  private takenUpTo(level: number): void {
    const { info } = this;
    if (!info) return;
    // The higher number wins, so an answer for level 2 cannot take back a mark that already stands
    // at 3.
    info.muAwardId = Math.max(info.muAwardId, level);
    if (info.isHas) info.tsAwardId = Math.max(info.tsAwardId, level);
    this.tell(info);
  }
}
