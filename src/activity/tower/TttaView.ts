/*
 * Puts together the event window with its four tabs: climbing, bounties, shop and ranking. The
 * window asks for the bounties as soon as it opens, and its mediator turns the answer into a red
 * mark, so that tab is marked even if its page was never opened. Rewards are shared out by type:
 * the mediator pays those claimed from bounties, while the climbing page handles its own. The shop
 * page is built here too, from the rows of its table.
 */
import { T_Ttt_Rank_Table, T_Ttt_Shop_Table } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TttaModel } from '../../core/model/countdowns';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { countdown } from '../../core/ui/countdown';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Armature } from '../../engine/armature/Armature';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { PackCell } from '../parts/PackCell';
import { POINTS, RankPage } from '../parts/RankPage';
import { TASKS, TttaTab2View } from './BountiesPage';
import { isDue } from './BountyCard';
import { KEY, TttaTab1View } from './ClimbPage';

const [THEME, RANK] = ['tower', 24] as const;
/**
 * The first is a type of request, the second a type of reward in an answer.
 */
const [SHOP, CLAIMED] = [3, 2];
/**
 * Index of the bounty tab in the list given to the window; it must follow if the tabs are
 * reordered.
 */
const BOUNTIES = 1;
const CHEST = 'tttjb';
const CLIMBERS = { ...POINTS, isListed: true, medals: 'ttta_tab4_p' };
const RULES = `玩法说明
1、通天塔活动使用道具【通天秘钥】参与闯塔；
2、使用【通天秘钥】闯塔成功可上升一层，并获得对应层数的奖励，层数越高奖励越丰厚；
3、每层闯塔失败可提升1%当前层的成功几率；
4、活动道具【通天秘钥】可以通过完成悬赏任务获取；
5、悬赏任务分为一星到六星，星级越高任务奖励越多；
6、悬赏任务每日不限完成次数，每日前三次刷新免费，后续刷新需要花费【符石】道具进行刷新；
7、“通天榜”根据活动期间内玩家的闯塔层数进行排名，活动结束后发放排名奖励；
8、活动结束后【通天秘钥】道具将回收，请注意及时使用；`;

/** Three packs, each once. */
class TttaTab3View extends EventPage {
  /**
   * Kept only so that destroy() can hand them back to the factory.
   */
  private readonly chests: Armature[];

  constructor() {
    super();
    const limit = (bought: number, times: number): string => `限购${bought}/${times}`;
    const look = { theme: THEME, limit, isNamed: true, badge: 25 };
    // One cell for each row of the shop table, side by side: x is 60, 330, 600.
    const cells = T_Ttt_Shop_Table.getAllVo().map(({ shopid, times }, i) =>
      Object.assign(this.addChild(new PackCell({ ids: [shopid], times }, look)), {
        x: 60 + 270 * i,
        y: 6,
      }),
    );
    this.chests = cells.map((cell, i) => {
      // The chest takes the place of the cell's own picture.
      cell.moneyBmp.visible = false;
      const chest = DBFactory.instance.buildArmature(CHEST, CHEST, CHEST);
      chest.position.set(cell.width / 2, 84);
      // Later packs get larger chests: 0.44, 0.52, 0.6.
      chest.scale.set(0.44 + 0.08 * i);
      chest.play('idle', 0);
      // Index 1 puts the chest above the cell's first child and beneath the others.
      return cell.addChildAt(chest, 1);
    });
    this.hear(Id.ActTttInfoShopRes, ({ ids }: AppMsg.ActTttInfoShopRes) => {
      // The list is not split by pack: each cell is given all the bought ids.
      for (const cell of cells) cell.count(ids);
    });
  }
  override ask(): void {
    NetManager.send({ type: SHOP }, Id.ActTttInfoReq);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Handed back before the cells that hold them are destroyed.
    for (const chest of this.chests) DBFactory.instance.destory(chest);
    super.destroy();
  }
}

/** A tower to climb with keys, bounties that pay them, a shop and a ranking. */
export class TttaView extends EventWindow {
  constructor() {
    super({
      theme: THEME,
      title: '通天塔',
      event: 'skyTower',
      land: { art: 'tttbj', height: 720, width: 1280 },
      sign: { art: 'ttt', rests: 'idle_01' },
      rules: RULES,
      free: ['cross', 'tabs'],
      tabs: [
        { name: '闯塔', red: 1, waits: () => CONFIG.getPropNum(KEY) > 0, page: () => new TttaTab1View() },
        { name: '悬赏任务', red: 2, page: () => new TttaTab2View() },
        { name: '商店', page: () => new TttaTab3View() },
        { name: '通天榜', page: () => new RankPage(THEME, RANK, T_Ttt_Rank_Table.getAllVo(), CLIMBERS) },
      ],
    });
  }
  override initView(): void {
    super.initView();
    const model = Director.getModelByKey(TttaModel);
    // The time left becomes a fixed end on the clock, while the label asks the model for its
    // words.
    const end = TimeUtil.getCurrTime() + model.getLastTime();
    countdown(this.ui.lastDayLab, end, () => `剩余时间：${model.getTimerDesc(1)}`);
    // The same request as the bounty page sends, made here so that the mark does not wait for that
    // page.
    NetManager.send({ type: TASKS }, Id.ActTttInfoReq);
  }
  /** Keys that wait are marked before their page has been seen. */
  markBounties(tasks: readonly AppMsg.ActTttInfoTaskInfo[]): void {
    // One bounty that is due is enough; with none, or an empty list, the mark is cleared.
    this.mark(BOUNTIES, tasks.some(isDue));
  }
}

export class TttaMediator extends EventMediator<TttaView> {
  constructor(view: TttaView) {
    super(view, 'TttaMediator');
    this.hear(Id.ActTttInfoTaskRes, ({ task }: AppMsg.ActTttInfoTaskRes) => view.markBounties(task));
    this.hear(Id.ActTttRewardRes, ({ type, getItems }: AppMsg.ActTttRewardRes) => {
      // Other types are passed over here, so climbing prizes are not paid twice. payOut() returns
      // a function, which is called at once, and the red marks are refreshed after the payment.
      if (type === CLAIMED && getItems.length) payOut(getItems, { after: () => view.freshRed() })();
    });
  }
}
