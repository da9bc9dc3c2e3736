/*
 * Runs one game from the stake to the payout. A start takes forge stones through the order and
 * asks the server, whose answer holds all turns at once; the prize is then fixed, and Tower merely
 * shows it. While the order is open or a prize is still to be shown, stake, start and closing are
 * blocked. The prize is paid out when the show ends or when the view is destroyed, whichever comes
 * first. GSMediator turns server messages into calls on the view.
 */
import { PropEnum, ShopIndex } from '../../config/enums/items';
import { floors, resultOf, stakes, type Turn } from '../../config/stepTower';
import { CONFIG } from '../../core/CONFIG';
import { run } from '../../core/motion/script';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { keptOpen } from '../../core/session/payouts';
import { payOut } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { askPlayer } from '../../core/ui/dialogs';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { GSUI } from './GSUI';
import { Tower } from './Tower';

const RULES = `1.节节高升游戏分为四个等级，不同等级消耗不同的符石数量。
2.每一个等级对应独立奖池。
3.幸运币“元宝”或“红龙”二选一。
4.未选中的幸运币，飞向高升塔中，同时上升一阶，开始下一轮游戏。
5.游戏内没有幸运币时，游戏结束。
6.奖励结算:每层幸运币数量*该层倍率相加等于最终倍率乘以基础金币。
7.每进行一轮选择后，则可以参加一次奖池抽奖。
8.奖池奖项获得3个，获得对应奖池金币。
9.每局游戏可获得多个奖项叠加。`;

/** Coins climb a tower, turn by turn. The server has played the game before the first choice. */
export class GSView extends PanelView<GSUI> {
  readonly order = new Order(() => this.fresh());
  private readonly music = SoundMgr.music;
  private tower!: Tower;
  /**
   * Index into stakes(), shared with Tower through rest.
   */
  private stake = 0;
  /**
   * Cancels the running show.
   */
  private stop?: () => void;
  /**
   * Set from the answer until the prize is paid; its presence also marks the view as busy.
   */
  private pay?: () => void;
  private isGone = false;

  constructor(
    private readonly from: string,
    private readonly to: string,
  ) {
    super();
  }
  initView(): void {
    const ui = this.open(new GSUI());
    ui.timeLab.text = `活动时间:${this.from}-${this.to}`;
    this.tower = new Tower(ui);
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    ui.bindUIClick(ui.reduBtn, () => this.change(-1));
    ui.bindUIClick(ui.addBtn, () => this.change(1));
    ui.bindUIClick(ui.startBtn, () => this.start());
    SoundMgr.playBGM('Sound_bgm');
    this.rest();
    this.showStake();
  }
  private get busy(): boolean {
    return this.order.isOpen || !!this.pay;
  }
  private fresh(): void {
    // The order may call back after the view is gone, when its labels must not be touched.
    if (!this.isGone) this.ui.propLab.text = `${CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
  }
  /** All as before a game. */
  private rest(): void {
    this.ui.buttomGroup.visible = true;
    this.tower.rest(this.stake);
    this.fresh();
  }
  private showStake(): void {
    this.ui.costLab.text = `${stakes()[this.stake].cost}`;
    this.tower.showRates();
    this.ui.puff();
  }
  private change(by: number): void {
    if (this.busy) return;
    const { length } = stakes();
    // Adding the length keeps the index from going negative: with four stakes, a step down from 0
    // gives (0 - 1 + 4) % 4 = 3.
    this.stake = (this.stake + by + length) % length;
    this.rest();
    this.showStake();
  }
  private start(): void {
    if (this.busy) return;
    const { id, cost } = stakes()[this.stake];
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) >= cost) {
      this.order.ask([{ itemId: PropEnum.FORGE_STONE, count: cost }], { id }, Id.GaoshengReq);
      this.fresh();
      return;
    }
    const buy = (): void => {
      this.leave();
      CONFIG.openShop(ShopIndex.Prop);
    };
    askPlayer('符石不足，是否前往购买符石', buy);
  }

  lotteryBack(turns: readonly Turn[]): void {
    // What comes too late is booked with the totals.
    if (!this.order.end()) return;
    const { total } = resultOf(this.stake, turns);
    // The board is reset after the prize has been shown, unless the view has been destroyed by
    // then.
    const show = payOut([{ itemId: PropEnum.GOLD, count: total }], { after: () => this.isGone || this.rest() });
    const letGo = keptOpen(() => show);
    // Clears itself first, so the end of the show and destroy can't both pay. Stopping the show
    // comes next, because destroy may call this in the middle of a turn.
    this.pay = () => {
      this.pay = undefined;
      letGo();
      this.stop?.();
      show();
    };
    this.ui.buttomGroup.visible = false;
    this.stop = run(this.tower.play(turns), () => this.pay?.());
  }

  override closeView(): void {
    if (this.busy) popTips('抽奖中，请稍后关闭~');
    else super.closeView(() => CONFIG.openActivityCenter());
  }
  override destroy(): void {
    if (this.isGone) return;
    // Set before paying, since the payout's `after` would otherwise reset a stage that is being
    // torn down.
    this.isGone = true;
    if (this.order.isOpen) this.order.leave();
    // Has to come before the tower is destroyed: it stops the script that still moves the tower's
    // parts.
    this.pay?.();
    // The tower is missing if initView never ran.
    this.tower?.destroy();
    SoundMgr.playBGM(this.music);
    super.destroy();
  }
}

export class GSMediator extends PanelMediator<GSView> {
  constructor(view: GSView) {
    super(view, 'GSMediator');
    this.hear(Id.GaoshengRes, ({ wheels }: AppMsg.GaoshengRes) =>
      view.lotteryBack(
        wheels.slice(0, floors().length).map(({ id, state }) => ({ coins: id | 0, pool: Number(state) })),
      ),
    );
    this.hear(Id.CommonErr, () => {
      // This error can belong to other requests as well, so it counts as a refusal only while an
      // order is open. The stones then return.
      if (view.order.isOpen) view.order.end(true);
    });
  }
}
