import { T_Year_Btps_Table } from '../../config/activities';
import { NetManager } from '../../core/net/NetManager';
import { payOut } from '../../core/session/prizes';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PassPage } from '../parts/PassPage';
import type { Track } from '../parts/PassTrack';
import type { Dress } from './dresses';

export const HUNT_PASS = 356;
const ALL = 3;
const TYPES: Readonly<Record<Track, number>> = { free: 1, paid: 2 };
const EARLIER_FIRST = 2;
const LARGE = { large: 10, page: 12 };

/** The pass that the festival's boss fills. */
export class HuntPage extends PassPage {
  constructor({ theme, no }: Dress) {
    const levels = T_Year_Btps_Table.getAllVo();
    const [size, large] = no === 3 ? [24, 29] : [25, 27];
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
      claim: (id, track) => NetManager.send({ type: TYPES[track], id }, Id.YearZlAwardReq),
      claimAll: () => NetManager.send({ type: ALL }, Id.YearZlAwardReq),
    });
    this.hear(Id.YearZlInfoRes, ({ curLv, curExp, muAwardId, tsAwardId, isHas }: AppMsg.YearZlInfoRes) => {
      const next = T_Year_Btps_Table.getVoByKey(curLv + 1);
      const [kills, need] = [Number(curExp), next?.target ?? 1];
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
    });
    this.hear(Id.YearZlAwardRes, ({ state, addItem }: AppMsg.YearZlAwardRes) => {
      if (!state) payOut(addItem, LARGE)();
      else popTips(state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
    });
  }
  override ask(): void {
    NetManager.send({}, Id.YearZlInfoReq);
  }
}
