/*
 * Pop-up list of recent wins, drawn from the records that LotteryModel holds. Opening it shows the
 * stored records at once and then asks the server for more, naming the highest id already known.
 * setData reads the model afresh on each call, so the same method serves the first drawing and a
 * later one.
 */
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, bar, cross, gold, panel, words } from '../../../core/kit';
import { LotteryModel } from '../../../core/model/lotteries';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { PopUp } from '../../../core/ui/PopUp';
import { Rows } from '../../../core/ui/Rows';
import * as UIUtil from '../../../core/ui/UIUtil';
import { StringUtils } from '../../../core/util/StringUtils';
import { TimeUtil } from '../../../core/util/TimeUtil';
import { group, picture, scroller, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';

const RANK = 17;
const ROW = { width: 740, height: 90 };

const LuckyXhbzRankItem = group(ROW, bar(ALL)).with({
  roleBmp: picture('', { x: 14, y: 12, width: 66, height: 66 }),
  vipBmp: picture('', { x: 92, centerY: 0, width: 52, height: 52 }),
  nameLab: words('', { x: 156, y: 14, size: 24 }),
  timeLab: words('', { x: 156, y: 50, size: 21 }),
  aBmp: picture('', { x: 360, y: 10 }),
  aLab: gold('', { x: 560, centerY: 0, size: 30 }),
});
class LuckyXhbzRankItemView extends skinned(LuckyXhbzRankItem) {
  setData({ otherParam, name, iconUrl, vipLevel, rankValue, rank }: AppMsg.RankDataMessage): void {
    // Scaled down by 1000 and floored to match the current time it is compared with: 1700000000999
    // becomes 1700000000.
    const won = Math.floor(Number(otherParam) / 1000);
    // A record stamped ahead of the local clock counts as 0 ago instead of a negative time.
    this.timeLab.text = TimeUtil.getTimeAgo(Math.max(0, Math.floor(TimeUtil.getCurrTime()) - won));
    this.nameLab.text = StringUtils.replaceStr(name);
    // Players without an icon get head 1.
    this.roleBmp.key = `head_${iconUrl || 1}_png`;
    this.vipBmp.key = `cui_vipLv${vipLevel}_png`;
    this.aLab.text = CONFIG.reconvertCount(PropEnum.GOLD, Number(rankValue));
    this.aBmp.key = `xhbz_rban${rank}_png`;
  }
}

const LuckyXhbzRank = panel('中奖记录', 860, 560, {
  nonLab: words('暂无记录', { centerX: 0, centerY: 0 }),
  scroller: scroller({ left: 60, right: 60, top: 76, bottom: 44 }).with({ itemGroup: group() }),
  closeBtn: cross,
});

/** Who has found the treasure of late, the newest first. */
export class LuckyXhbzRecodeView extends skinned(LuckyXhbzRank, PopUp) {
  /**
   * Rows are 90 high and stand 100 apart.
   */
  private readonly rows = new Rows(this.itemGroup, ROW.height + 10, () => new LuckyXhbzRankItemView());

  playAni(): void {
    this.open();
    // Drawn before the request goes out, so that known records, or the note that there are none,
    // don't wait for the answer.
    this.setData();
    UIUtil.startLoading();
    const lastTime = Director.getModelByKey(LotteryModel).getRankMaxId();
    NetManager.send(new AppMsg.GetRankDataReq({ rankType: RANK, lastTime }), Id.GetRankDataReq);
  }
  setData(): void {
    // toReversed makes a copy; reversing in place would turn the model's own list round at every
    // call.
    const records = Director.getModelByKey(LotteryModel).getRankData().toReversed();
    this.nonLab.visible = !records.length;
    this.scroller.visible = records.length > 0;
    this.rows.show(records);
  }
}
