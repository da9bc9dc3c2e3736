import { pairsOf } from '../../config/packs';
import { type T_DayTotal, T_DayTotal_Table } from '../../config/welfare';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/payOut';
import { AwardRow } from '../../core/ui/AwardRow';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { PAGE } from '../EventWindow';
import { type Goal, type Step, TaskList } from '../TaskList';

const [STATE, TAKE] = [1, 2];
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const RED = 17;
const TAB = 14;
const ROW = 105;

const { words, bar, button, well } = wearing('center');
const right = { right: 24, centerY: 0 };
const StepSkin = group({ width: PAGE.width, height: ROW - 8 }, bar({ left: 0, right: 0, top: 0, bottom: 0 })).with({
  desLab: words('', { x: 26, centerY: 0, size: 25, bold: true }),
  awardGroup: own(() => new AwardRow(82), { x: 300, centerY: 0 }),
  getBtn: button('领取', { right: 24, centerY: 0, width: 150, height: 64, size: 28 }),
  infoGroup: group({ ...right, width: 150, height: 60 }, words('还差', { centerX: 0, top: 2, size: 20 })).with({
    numLab: gold('', { centerX: 0, top: 26, size: 28 }),
  }),
  getedBmp: words('已领取', { right: 58, centerY: 0, size: 24 }),
});

/** What an amount paid within a day earns. */
class ACTotalItemView extends skinned(StepSkin) {
  private readonly press = new UIWrap(this.getBtn);

  setData({ id, totalPrice, award }: T_DayTotal, total: number, state: Step): void {
    this.desLab.text = `单日累计${totalPrice}元`;
    this.awardGroup.show(pairsOf(award).map(([itemId, count]) => ({ itemId, count })));
    this.getBtn.visible = state === 'due';
    this.infoGroup.visible = state === 'open';
    this.getedBmp.visible = state === 'taken';
    this.numLab.text = `${totalPrice - total}元`;
    this.press.onClick = () => NetManager.send({ type: TAKE, id }, Id.TotalGiftReq);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const TotalSkin = group(PAGE, well({ left: 0, right: 0, top: 0, height: 62 })).with({
  timeLab: words('', { x: 26, top: 17, size: 22 }),
  paidLab: words('今日已充值', { right: 190, top: 16, size: 24 }),
  numLab: gold('', { right: 34, top: 12, size: 32 }),
  scroll: scroller({ x: 0, y: 74, width: PAGE.width, height: PAGE.height - 74 }).with({ listGroup: group() }),
});

/** The activity center's rewards for what was paid today. */
export class ACTotalView extends skinned(TotalSkin, EventPage) {
  private readonly list = new TaskList<T_DayTotal>(ROW, () => new ACTotalItemView());
  private goals: Goal[] = [];

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `活动时间：${from}-${to}`;
    this.listGroup.addChild(this.list);
    this.hear(Id.TotalGiftRes, ({ count, items }: AppMsg.TotalGiftRes) => {
      this.numLab.text = `${count}元`;
      this.goals = items.map(({ id, status }) => ({ id, done: count, state: STEPS[status] }));
      this.list.show(T_DayTotal_Table.getAllVo(), this.goals);
    });
    this.hear(Id.TotalGiftGetAwardRes, this.taken);
  }
  override ask(): void {
    if (!this.goals.length) NetManager.send({ type: STATE }, Id.TotalGiftReq);
  }

  private readonly taken = ({ state, id, items }: AppMsg.TotalGiftGetAwardRes): void => {
    payOut(items)();
    this.goals = this.goals.map((goal) => (goal.id === id ? { ...goal, state: STEPS[state] } : goal));
    if (this.list.show(T_DayTotal_Table.getAllVo(), this.goals, true)) return;
    Director.getModelByKey(RedPointModel).deleteRed(RED, 0);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  };
}
