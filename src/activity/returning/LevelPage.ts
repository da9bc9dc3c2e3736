/*
 * Runs the two-track level pass: it turns the level table into rows for PassPage, sends the claims
 * and works out what they won. The latest HGPassInfo is kept as the state, and a claim is paid by
 * comparing its answer with that state. Each answer to a claim, good or bad, ends in a new
 * request, so the kept state is soon replaced by a full one.
 */
import { Goods } from '../../config/enums/goods';
import { T_HGlv_Table } from '../../config/events';
import type { Pair, Reward } from '../../config/table';
import { together } from '../../config/together';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PassPage } from '../parts/PassPage';

export const EXPERIENCE = 60046;
export const TASK = 3;
/** What waits on the pass's last level. */
export const WING = 80014;
const PASS = Goods.RETURNING_PASS;
/**
 * The gap at 3 is TASK: tasks are claimed with the same message, so the four numbers must stay
 * distinct.
 */
const [FREE, PAID, ALL] = [1, 2, 4];
const EARLIER_FIRST = 2;
/** So many rewards fill the large pop-up. */
const PAGES = { large: 10, page: 12 };

/**
 * A level may leave a track empty: itemId 0 gives undefined instead of a pair.
 */
const pairOf = ({ itemId, count }: Reward): Pair | undefined => (itemId ? [itemId, count] : undefined);

/** The pass that signing in and tasks fill. */
export class LevelPage extends PassPage {
  private info?: AppMsg.HGPassInfo;

  constructor(praise: () => void) {
    super({
      theme: 'returning',
      levels: T_HGlv_Table.getAllVo().map(({ id, muAward, tsAward }) => ({
        id,
        title: `Lv.${id}`,
        text: '',
        free: pairOf(muAward),
        paid: pairOf(tsAward),
      })),
      shopId: PASS,
      praise: { text: '解锁 荣耀起航', open: praise },
      claim: (typeId, track) => askAndWait({ type: track === 'free' ? FREE : PAID, typeId }, Id.HGPassGetAward),
      claimAll: () => NetManager.send({ type: ALL, typeId: 0 }, Id.HGPassGetAward),
    });
    this.levelLab.size = 26;
    this.hear(Id.HGPassInfo, (info: AppMsg.HGPassInfo) => {
      const { curLv, curExp, muAwardId, tsAwardId, isHas } = info;
      // The first answer has nothing to be compared with, so opening the page brings no tip.
      if (this.info && curLv > this.info.curLv) popTips(`回归起航等级提升到${curLv}级`);
      this.info = info;
      // Level 0 uses the row of level 1, and a level without a row needs 1.
      const need = T_HGlv_Table.getVoByKey(Math.max(1, curLv))?.levelUpExp ?? 1;
      const isDue = this.fresh({
        reached: curLv,
        taken: { free: muAwardId, paid: tsAwardId },
        isPaid: !!isHas,
        level: `等级:${curLv}`,
        desc: '签到和冲刺任务提升等级',
        gained: curExp,
        need,
        progress: `${curExp}/${need}`,
      });
      this.mark(isDue);
    });
    // Days and tasks raise the level.
    this.hear(Id.HGSignResult, () => this.ask());
    this.hear(Id.HGPassGetAward, (answer: AppMsg.HGPassGetAward) => {
      // A task claim pays nothing on this page, but it may have raised the level.
      if (answer.type === TASK) {
        this.ask();
        return;
      }
      if (answer.state) popTips(answer.state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
      else payOut(this.wonWith(answer), PAGES)();
      this.ask();
    });
  }
  override ask(): void {
    NetManager.send({ type: 2 }, Id.HGHDReq);
  }
  /** The answer only names the levels; the next may be there before the pass is told anew. */
  private wonWith({ type, typeId, endId }: AppMsg.HGPassGetAward): Reward[] {
    const { info } = this;
    if (!info) return [];
    // These copies keep the old marks. The two lines below overwrite info, while the loop still
    // needs to know where each track stood.
    const { muAwardId, tsAwardId, isHas } = info;
    const last = type === ALL ? endId : typeId;
    if (type !== PAID) info.muAwardId = last;
    if (type !== FREE && isHas) info.tsAwardId = last;
    const won: Reward[] = [];
    for (const { id, muAward, tsAward } of T_HGlv_Table.getAllVo()) {
      // Leaving early relies on the table being in rising order of id.
      if (id > last) break;
      // Pays what lies above the old mark and up to last. With 1 taken and a claim of all up to 3,
      // levels 2 and 3 are paid; the same answer again finds the mark at 3 and pays nothing.
      if (type !== PAID && id > muAwardId) won.push(muAward);
      if (type !== FREE && isHas && id > tsAwardId) won.push(tsAward);
    }
    return together(won.filter(({ itemId }) => itemId));
  }
}
