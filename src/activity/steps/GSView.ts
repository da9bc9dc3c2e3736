import { PropEnum, ShopIndex } from '../../config/enums/items';
import { floors, resultOf, stakes, type Turn } from '../../config/stepTower';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import {
  Act,
  after,
  all,
  clipEnd,
  first,
  got,
  moved,
  played,
  run,
  type Script,
  type Wait,
} from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { keptOpen } from '../../core/session/payouts';
import { payOut } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { written } from '../../core/text/written';
import { openConfirmByTwoButton } from '../../core/ui/dialogs';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import type { Clip } from '../../engine/clip';
import { BitmapLabel } from '../../engine/text';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { LaterArt } from '../parts/LaterArt';
import { GSUI } from './GSUI';
import { GSItemView, GSLeftView, GSPoolView, light } from './pieces';

const SECONDS = 10;
const [DRAGON, BOARD] = ['jjhd_long', 'jjhd_ban'];
/** The highest floor is taller than the others. */
const [TOP, BELOW, STOREY] = [44, 127, 47];
/** Four coins above three. */
const COINS = [0, 1, 2, 3, 4, 5, 6].map((i) =>
  i < 4 ? { x: 637 + 118 * i, y: 288 } : { x: 696 + 118 * (i - 4), y: 388 },
);
/** Where the coins are counted. */
const SUM = { x: 827, y: 462 };
/** Lights that always play: their middles and frames a second. */
const DECORATION = [
  ['shan', 814, 110, 12],
  ['lizi1', 814, 150, 10],
] as const;
const second = after(1000) as Wait<undefined>;
/** Greater totals count up in greater steps. */
const paceOf = (total: number): number => (total >= 200 ? 4 : total >= 100 ? 2 : 1);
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
  private readonly roll = new LabelEffect();
  private readonly boardArt = new LaterArt('jiegsShow');
  private readonly dragon = DBFactory.instance.buildArmature(DRAGON, DRAGON, DRAGON);
  private stake = 0;
  private tap?: (isLeft: boolean) => void;
  private stop?: () => void;
  private pay?: () => void;
  private isGone = false;
  private readonly tapped: Wait<boolean> = (go) => {
    this.tap = go;
    return () => {
      this.tap = undefined;
    };
  };
  private floors: GSLeftView[] = [];
  private pools: GSPoolView[] = [];
  private coins: GSItemView[] = [];
  private smoke?: Clip;

  constructor(
    private readonly from: string,
    private readonly to: string,
  ) {
    super();
  }
  initView(): void {
    const ui = this.open(new GSUI());
    ui.timeLab.text = `活动时间:${this.from}-${this.to}`;
    ui.dbGroup.addChild(this.dragon);
    this.dragon.scale.set(0.58);
    this.dragon.play('idle', 0);
    const top = floors().length - 1;
    // Each lies behind the one above it.
    for (let i = top; i >= 0; i--) {
      const y = i === top ? TOP + 74 - 30 : BELOW + STOREY * (top - 1 - i);
      this.floors[i] = Object.assign(ui.leftGroup.addChildAt(new GSLeftView(i), 0), { y });
    }
    this.pools = stakes()[0].superA.map((_, i) => ui.poolGroup.addChild(new GSPoolView(i)));
    this.coins = COINS.map((home) => ui.coinGroup.addChild(new GSItemView(home)));
    for (const [name, x, y, rate] of DECORATION) {
      const clip = ui.lightGroup.addChild(light(name, x, y));
      clip.rate = rate;
      clip.play('play');
    }
    this.smoke = Object.assign(ui.lightGroup.addChild(light('lizi', 200, 330)), { visible: false });
    ui.lightGroup.eventMode = ui.flyGroup.eventMode = 'none';
    const shine = ui.buttomGroup.addChild(light('btn', ui.startBtn.x, ui.startBtn.y - 4));
    shine.eventMode = 'none';
    shine.rate = 5;
    shine.play('play');
    ui.bindUIClick(ui.helpBtn, () => openRules(RULES));
    ui.bindUIClick(ui.reduBtn, () => this.change(-1));
    ui.bindUIClick(ui.addBtn, () => this.change(1));
    ui.bindUIClick(ui.startBtn, () => this.start());
    ui.bindUIClick(ui.leftBtn, () => this.tap?.(true));
    ui.bindUIClick(ui.rightBtn, () => this.tap?.(false));
    SoundMgr.playBGM('Sound_bgm');
    this.rest();
    this.showStake();
  }
  private get busy(): boolean {
    return this.order.isOpen || !!this.pay;
  }
  private fresh(): void {
    if (!this.isGone) this.ui.propLab.text = `${CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
  }
  /** All as before a game. */
  private rest(): void {
    const { ui, stake } = this;
    const { base, superA } = stakes()[stake];
    ui.buttomGroup.visible = true;
    ui.selectGroup.visible = ui.maskBg.visible = false;
    ui.baseLab.text = written(base);
    ui.rateLab.text = '';
    for (const floor of this.floors) floor.rest();
    for (const [i, pool] of this.pools.entries()) pool.rest(superA[i]);
    for (const coin of this.coins) coin.rest();
    this.fresh();
  }
  private showStake(): void {
    this.ui.costLab.text = `${stakes()[this.stake].cost}`;
    for (const floor of this.floors) floor.show(this.stake);
    const { smoke } = this;
    if (!smoke) return;
    smoke.visible = true;
    smoke.play('play', 1, () => {
      smoke.visible = false;
    });
  }
  private change(by: number): void {
    if (this.busy) return;
    const { length } = stakes();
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
    openConfirmByTwoButton(null, buy, null, '符石不足，是否前往购买符石');
  }

  lotteryBack(turns: readonly Turn[]): void {
    if (!this.order.end()) {
      // What comes too late is booked with the totals.
      this.send(NotifyEnum.SYNC_MAJOR);
      return;
    }
    const { total } = resultOf(this.stake, turns);
    const show = payOut([{ itemId: PropEnum.GOLD, count: total }], { after: () => this.isGone || this.rest() });
    const letGo = keptOpen(() => show);
    this.pay = () => {
      this.pay = undefined;
      letGo();
      this.stop?.();
      show();
    };
    this.stop = run(this.play(turns), () => this.pay?.());
  }
  private *play(turns: readonly Turn[]): Script {
    this.ui.buttomGroup.visible = false;
    for (const floor of this.floors) floor.darken();
    let board = this.coins;
    for (const [at, turn] of turns.entries()) {
      const isLeft = yield* this.choose();
      yield* this.toss(board, turn.coins, isLeft);
      yield* this.climb(at, turn, board.slice(0, turn.coins), isLeft);
      board = board.slice(turn.coins);
      const pool = this.pools[turn.pool - 1];
      if (yield* pool.mark()) yield* this.proclaim(turn.pool);
    }
    yield* this.count(turns);
  }
  /** Who doesn't choose in time gets the side that is lit. */
  private *choose(): Script<boolean> {
    const { selectGroup, maskBg, leftGuang, rightGuang, cdLab, cdGroup, flagBmp } = this.ui;
    let isLeft = Math.random() <= 0.5;
    selectGroup.visible = maskBg.visible = cdGroup.visible = flagBmp.visible = true;
    for (let left = SECONDS; left > 0; left--) {
      leftGuang.visible = isLeft;
      rightGuang.visible = !isLeft;
      cdLab.text = `${left}`;
      removeTweens(cdGroup);
      cdGroup.scale.set(2);
      tween(cdGroup).wait(300).to(sized(1.2), 100, ease.backOut);
      SoundMgr.playSound('Sound_djs');
      const chosen = yield* got(first<(boolean | undefined)[]>(this.tapped, second));
      isLeft = chosen ?? !isLeft;
      if (chosen !== undefined) break;
    }
    leftGuang.visible = isLeft;
    rightGuang.visible = !isLeft;
    maskBg.visible = cdGroup.visible = flagBmp.visible = false;
    return isLeft;
  }
  /** The first coins show the other side, and go. */
  private *toss(board: readonly GSItemView[], gone: number, isLeft: boolean): Script {
    if (!board.length) return;
    SoundMgr.playSound('Sound_fjb');
    yield all(...board.map((coin, i) => played(coin.toss(i < gone === isLeft ? 'hl' : 'yb', i >= gone))));
  }
  private *climb(at: number, turn: Turn, gone: readonly GSItemView[], isLeft: boolean): Script {
    const floor = this.floors[at];
    const { x, y } = this.ui.leftGroup;
    floor.reach(turn.coins, isLeft);
    yield all(after(600), ...gone.map((coin) => played(coin.leave(x + floor.goal.x, y + floor.goal.y))));
    yield* floor.mark(turn);
  }
  private *proclaim(pool: number): Script {
    yield this.boardArt.here;
    const { resultGroup, maskBg, selectGroup } = this.ui;
    const board = resultGroup.addChild(DBFactory.instance.buildArmature(BOARD, BOARD, BOARD));
    const value = new BitmapLabel('font4_fnt', written(stakes()[this.stake].superA[pool - 1]));
    value.scale.set(0.8);
    value.pivot.set(value.width / 2, value.height / 2);
    board.put('number', value);
    maskBg.visible = true;
    selectGroup.visible = false;
    yield new Act(board, `span${pool}`).end;
    yield new Act(board, `idle${pool}`).end;
    maskBg.visible = false;
    selectGroup.visible = true;
    board.destroy();
  }
  private *count(turns: readonly Turn[]): Script {
    const { ui, stake } = this;
    ui.selectGroup.visible = false;
    const { base, superA } = stakes()[stake];
    const { rate, pools, total } = resultOf(stake, turns);
    for (let shown = 0; shown < rate; ) {
      shown = Math.min(rate, shown + paceOf(rate));
      ui.rateLab.text = `x${shown}`;
      yield after(50);
    }
    yield this.fly(SUM.x - 270, SUM.y);
    yield* this.rollTo(base, base * rate);
    if (pools.length) {
      yield all(...pools.map((id) => this.fly(this.pools[id - 1].x, this.pools[id - 1].y)));
      yield* this.rollTo(total - pools.reduce((sum, id) => sum + superA[id - 1], 0), total);
    }
    yield after(1000);
  }
  /** A light goes to where the coins are counted. */
  private fly(x: number, y: number): Wait {
    const clip = this.ui.flyGroup.addChild(light('fly', x, y));
    clip.play('play');
    const flight = tween(clip).to({ x: SUM.x - clip.width / 2, y: SUM.y - clip.height / 2 }, 500);
    return moved(flight.call(() => clip.destroy()));
  }
  private *rollTo(initNum: number, num: number): Script {
    const burst = this.ui.flyGroup.addChild(light('bao1', 0, 0));
    burst.scale.set(3);
    burst.position.set(SUM.x - 1.5 * burst.width, SUM.y - 1.5 * burst.height);
    this.roll.playEffect(this.ui.baseLab, { time: 2000, regulator: 50, initNum, num, isEN: true });
    yield all(clipEnd(burst), after(2000));
    burst.destroy();
  }

  override closeView(): void {
    if (this.busy) popTips('抽奖中，请稍后关闭~');
    else super.closeView(() => CONFIG.openActivityCenter());
  }
  override destroy(): void {
    if (this.isGone) return;
    this.isGone = true;
    if (this.order.isOpen) this.order.leave();
    this.pay?.();
    this.roll.destroy();
    this.boardArt.destroy();
    DBFactory.instance.destory(this.dragon, DRAGON);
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
      if (view.order.isOpen) view.order.end(true);
    });
  }
}
