import { PropEnum } from '../../config/enums/items';
import { T_JbpTarget_Table, type T_JbpTask, T_JbpTask_Table } from '../../config/events';
import { T_VipLevel_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { payOut, type Won } from '../../core/session/payOut';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { Rows } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../EventPage';
import { EventMediator, EventWindow, PAGE } from '../EventWindow';
import { themeTile } from '../themeTile';

const THEME = 'bowl';
const RED = 101;
const ROUND = 1;
const ROW = { width: 560, height: 58, step: 64 };
const [DONE, TAKEN] = [1, -1];
const TILE = 62;
const RULES = `活动说明
提升VIP等级、渔场捕鱼累积金币，完成任务提升加成，即可获得海量金币；
1.当前可领金币数=玩家基础金币x当前加成。玩家的基础金币和当前加成越高，可领取的金币越多；
2.基础金币=VIP等级给予金币+捕鱼消耗金币积累。玩家在渔场中捕鱼消耗的金币会进行一定比例的积累，积累上限为200亿金币；
VIP0         =500w
VIP1         =1000w
VIP3-6       =2000w
VIP7-8       =5000w
VIP9         =1亿
VIP10-12     =2亿
金币奖励可随时领取，本日的领取金币总量次日可再领一次`;

const { words, well, bar, button, hero } = wearing(THEME);
const Tile = themeTile(THEME, TILE);

const ASKS: Readonly<Record<number, (count: string, typeId: number) => string>> = {
  1: (count) => `捕获${count}条任意鱼`,
  5: (count, typeId) => `使用${count}个${itemName(typeId)}`,
  11: (count) => `游戏时长${count}分钟`,
  21: (count) => `开炮${count}次`,
  22: (count) => `累计充值${count}元`,
};

const RowSkin = group(ROW, bar(ALL)).with({
  descLab: words('', { x: 16, centerY: 0, size: 20 }),
  addLab: gold('', { x: 306, centerY: 0, size: 20 }),
  proLab: words('', { x: 396, centerY: 0, size: 18 }),
  getBtn: button('领取', { x: 502, centerY: 0, width: 100, height: 48, size: 21 }),
});
interface Step {
  task: T_JbpTask;
  done: number;
  status: number;
  times: number;
  take(): void;
}
/** One kind of task, at the step that comes next. */
class JbpTaskItem extends skinned(RowSkin) {
  private readonly press = new UIWrap(this.getBtn);
  setData({ task, done, status, times, take }: Step): void {
    const { type, typeId, target, award } = task;
    const shown = status === TAKEN ? target : Math.min(done, target);
    this.descLab.text = ASKS[type]?.(`${shown}/${target}`, typeId) ?? '';
    this.addLab.text = `+${award[1]}%`;
    this.proLab.text = `${times}/5`;
    setUsable(this.getBtn, status === DONE);
    this.press.onClick = take;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const PageSkin = group(PAGE).with({
  heroBmp: hero({ x: 30, y: -6, width: 230, height: 230 }),
  purse: group({ y: 226, width: 296, height: 110 }, well(ALL)).with({
    saveLab: words('', { centerX: 0, y: 10, size: 18 }),
    ratioLab: words('', { centerX: 0, y: 36, size: 18 }),
    nowLab: gold('', { centerX: 0, y: 66, size: 28 }),
  }),
  taskListGroup: group({ x: 312, y: 8 }),
  getAllBtn: button('立即领取', { x: 148, y: 392, width: 220, height: 72 }),
  prizes: group({ x: 312, y: 340, width: ROW.width, height: 112 }, well(ALL)).with({
    awards: group({ x: 10, y: 8 }),
    allLab: words('', { x: 12, y: 82, size: 18 }),
    prizeBtn: button('领取', { x: 502, y: 90, width: 100, height: 38, size: 18 }),
  }),
});

/** Coins saved while fishing, multiplied by what the day's tasks add. */
class BowlPage extends skinned(PageSkin, EventPage) {
  private readonly rows = new Rows(this.taskListGroup, ROW.step, () => new JbpTaskItem());
  private readonly targets = T_JbpTarget_Table.getListByLun(ROUND);
  private readonly tiles = this.targets.map(({ award }, i) => {
    const tile = this.awards.addChild(new Tile());
    tile.setData(...award);
    tile.x = (TILE + 16) * i;
    return tile;
  });

  private ready: readonly Step[] = [];
  /** All is being claimed: task after task, as each makes room for the next, and the coins at last. */
  private claimsAll = false;

  constructor(private readonly freshRed: () => void) {
    super();
    this.bindClick(this.getAllBtn, () => this.claimAll());
    this.bindClick(this.prizeBtn, () => NetManager.send({}, Id.JbpAllRatioRewardReq));
    this.hear(Id.JbpInfoRes, (state: AppMsg.JbpInfoRes) => this.fresh(state));
    this.hear(Id.JbpAllRatioRewardRes, () => this.ask());
  }
  override ask(): void {
    NetManager.send({ isGet: 0 }, Id.JbpInfoReq);
  }
  private claimAll(): void {
    this.claimsAll = this.ready.length > 0;
    for (const { task } of this.ready) NetManager.send({ taskId: task.id }, Id.JbpTaskRewardReq);
    NetManager.send({ isGet: Number(!this.claimsAll) }, Id.JbpInfoReq);
  }
  private fresh({ baseGold, baseRatio, todayGotGold, allRatio, gotIndex, tasks, taskTimes }: AppMsg.JbpInfoRes): void {
    const vip = T_VipLevel_Table.getVoByKey(um().getVipLevel()) ?? T_VipLevel_Table.getVoByKey(0);
    this.saveLab.text = `基础金币：${CONFIG.reconvertHB((vip?.jbpCoin ?? 0) + Number(baseGold))}`;
    this.ratioLab.text = `今日加成：${baseRatio}%`;
    this.nowLab.text = CONFIG.reconvertHB(Number(todayGotGold));
    this.allLab.text = `累计加成：${allRatio}%　下一目标：${this.targets.find(({ targetValue }) => targetValue > allRatio)?.targetValue ?? allRatio}%`;
    this.tiles.forEach((tile, i) => {
      tile.alpha = i < gotIndex ? 0.35 : 1;
    });
    setUsable(this.prizeBtn, (this.targets[gotIndex]?.targetValue ?? Number.POSITIVE_INFINITY) <= allRatio);
    const steps = tasks.flatMap(({ taskId, taskStatus, curParameterValue }): Step[] => {
      const task = T_JbpTask_Table.getListByLun(ROUND).find(({ id }) => id === taskId);
      const times = Number(taskTimes.find(({ id }) => id === taskId)?.state ?? 0);
      const take = (): void => {
        NetManager.send({ taskId }, Id.JbpTaskRewardReq);
        this.ask();
      };
      return task ? [{ task, done: Number(curParameterValue), status: taskStatus | 0, times, take }] : [];
    });
    this.rows.show(steps);
    this.ready = steps.filter(({ status }) => status === DONE);
    setUsable(this.getAllBtn, Number(todayGotGold) > 0 || this.ready.length > 0);
    const dots = Director.getModelByKey(RedPointModel);
    if (this.ready.length) dots.setRed(RED, 1);
    else dots.deleteRed(RED, 1);
    this.freshRed();
    if (this.claimsAll) this.claimAll();
  }
}

export class JbpView extends EventWindow {
  constructor() {
    const page = (): EventPage => new BowlPage(() => this.freshRed());
    super({
      theme: THEME,
      title: '聚宝盆',
      red: [RED, RedTipsUitls.JBP],
      rules: RULES,
      tabs: [{ name: '今日聚宝', red: 1, page }],
    });
  }
  override initView(): void {
    super.initView();
    NetManager.send({}, Id.JbpYesterdayRewardReq);
  }
}
export class JbpMediator extends EventMediator<JbpView> {
  constructor(view: JbpView) {
    super(view, 'JbpMediator');
    const pay = (won: readonly Won[]): void => payOut(won)();
    this.hear(Id.JbpInfoRes, ({ getGoldValue }: AppMsg.JbpInfoRes) => {
      if (Number(getGoldValue) > 0) pay([{ itemId: PropEnum.GOLD, count: Number(getGoldValue) }]);
    });
    this.hear(Id.JbpAllRatioRewardRes, ({ addItem }: AppMsg.JbpAllRatioRewardRes) => pay(addItem));
    this.hear(Id.JbpYesterdayRewardRes, ({ addItem }: AppMsg.JbpYesterdayRewardRes) => pay(addItem));
  }
}
