/*
 * Runs a wheel of ten prizes on which a light circles until it halts on the slot named in the
 * server's answer. A click on the start button sends the request; the mediator hears the answer
 * and hands it to the view, which ends the order, corrects the turns left and either tells of a
 * refusal or starts the run. After the run the won items are shown. An open order marks the wait
 * for the server and the drawing flag marks the run; starting again and closing are refused during
 * both.
 */
import { T_Wheel_Table } from '../../config/offers';
import { DBFactory } from '../../core/armature/DBFactory';
import { CenterEvent } from '../../core/CenterEvent';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { caption, cross, panel, plate, well } from '../../core/kit';
import { UserModel } from '../../core/model/UserModel';
import { NetManager } from '../../core/net/NetManager';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { Order } from '../../core/session/orders';
import { showWon } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { ItemUI } from '../../core/ui/ItemUI';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { tellNoAnswer } from '../../core/ui/waiting';
import { Item } from '../../core/util/Item';
import type { Armature } from '../../engine/armature/Armature';
import { group, label, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';

/**
 * Two full laps come before the last stretch, so a run has 20 steps for slot 1 and 29 for slot 10.
 */
const [SLOTS, ROUNDS, STEP_MS] = [10, 2, 60];
/**
 * In milliseconds: added before the first step, kept between the halt and the prizes, and between
 * two swaps of the lamps.
 */
const [START_DELAY, END_PAUSE, LAMPS_MS] = [100, 500, 800];
/**
 * Compared with === against the answer's state, so it has to be this unsigned number; -1 would not
 * match.
 */
const NONE_LEFT = 0xffffffff;
const NO_TURN = '抽奖次数不够了,请明日再来!';
/**
 * Side of a prize cell; with columns 150 apart, 38 stay free between neighbours.
 */
const CELL = 112;
/** Around the start button, clockwise from the upper left. */
const PLACES = [
  ...[0, 1, 2, 3].map((i) => [i * 150, 0]),
  [450, 136],
  ...[3, 2, 1, 0].map((i) => [i * 150, 272]),
  [0, 136],
] as const;

const [FISH, LIGHTNING] = ['VIP_fish', 'vip_sd'];

const WheelUI = panel('VIP抽奖', 760, 590, {
  dbGroup: group({ x: -104, y: 300 }),
  ring: well({ centerX: 0, top: 64, width: 640, height: 440 }).with({
    lamps: group({ left: 0, top: 0 }),
    slots: group({ x: 38, y: 28 }),
    sdGroup: group({ x: 319, y: 220 }),
    startBtn: plate({ width: 250, height: 100, x: 320, y: 220 }).with({ btnLabel: caption('开始抽奖', 36) }),
  }),
  timesLab: label({ centerX: 0, bottom: 38, size: 24, color: 0xe8f4ff }),
  closeBtn: cross,
});
class WheelViewUI extends skinned(WheelUI, UIBase) {}

/** The ring of ten prizes: the light runs to the one that the server has drawn. */
export class WheelView extends PanelView<WheelViewUI> {
  private readonly player = Director.getModelByKey(UserModel);
  private readonly order = new Order(undefined, tellNoAnswer);
  private fish?: Armature;
  private lightning?: Armature;
  private lights: { visible: boolean }[] = [];
  private cells: ItemUI[] = [];
  private drawing = false;

  /**
   * Cells and lights are both built from PLACES, so an index means the same spot in either list.
   */
  initView(): void {
    const ui = this.open(new WheelViewUI());
    const prizes = Object.values(T_Wheel_Table.getAllVo());
    // Takes the table's rows in their order, one for each place; with fewer than ten rows, reading
    // itemId would throw.
    this.cells = PLACES.map(([x, y], i) => {
      const cell = new ItemUI(prizes[i].itemId, prizes[i].count);
      cell.setSize(CELL);
      cell.position.set(x, y);
      return ui.slots.addChild(cell);
    });
    this.lights = PLACES.map(([x, y]) => {
      // Reaches 10 beyond the cell on each side: 112 + 20 = 132.
      const frame = { x: x - 10, y: y - 10, width: CELL + 20, height: CELL + 20, visible: false };
      return ui.slots.addChild(picture('cui_pick_png', { borders: 40, ...frame })({}));
    });
    this.hangLamps();
    this.fish = ui.dbGroup.addChild(DBFactory.instance.creatArmature(FISH, FISH, FISH));
    this.fish.scale.set(0.9);
    this.fish.play(FISH, 0);
    // Keeps the fish from catching clicks meant for what lies under it.
    ui.dbGroup.eventMode = 'none';
    ui.bindUIClick(ui.startBtn, this.start, this);
    TweenTools.scale(ui.btnLabel, 1.05, 1000);
    this.tellTimes();
    // The turns left may change at the turn of the day while the panel is open; destroy takes this
    // listener off.
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.tellTimes, this);
  }
  private hangLamps(): void {
    // Five lamps along the top and five along the bottom, at x from 20 to 20 + 4 * 146 = 604.
    const lamps = Array.from({ length: 10 }, (_, i) => {
      const [x, y] = [20 + (i % 5) * 146, i < 5 ? 6 : 414];
      return this.ui.lamps.addChild(picture('vip_lamp_png', { x, y, scale: 0.8 })({}));
    });
    let odd = 0;
    const swap = (): void => {
      odd = 1 - odd;
      for (const [i, lamp] of lamps.entries()) lamp.alpha = i % 2 === odd ? 1 : 0.35;
    };
    // Called once at once, or all the lamps would burn alike until the first repeat.
    swap();
    setRepeater(swap, LAMPS_MS, this);
  }
  private tellTimes(): void {
    this.ui.timesLab.runs = [
      { text: 'VIP' },
      { text: `${this.player.getVipLevel()}`, color: 0xf1d104 },
      { text: ',今日剩余次数' },
      { text: `${this.player.getVipWheelLeftTimes()}`, color: 0xf1d104 },
      { text: '次 ' },
    ];
  }

  /**
   * Nothing is counted down here: the turn is taken off when the answer comes, so a request
   * without one costs nothing on the screen.
   */
  private start(): void {
    if (this.drawing || this.order.isOpen) popTips('抽奖中，不要疯狂点击哦!');
    else if (this.player.getVipWheelLeftTimes() <= 0) popTips(NO_TURN);
    else this.order.ask([], new AppMsg.VipWheelReq(), Id.VipWheelReq);
  }
  answered({ state, wheelId, addItems }: AppMsg.VipWheelRes): void {
    this.order.end();
    const isRefused = state === NONE_LEFT;
    // A refusal sets the count to 0, so that the next click is turned down without asking the
    // server. Otherwise one turn goes, as from 3 to 2, and never below 0.
    this.player.setVipWheelLeftTimes(isRefused ? 0 : Math.max(0, this.player.getVipWheelLeftTimes() - 1));
    RedTipsUitls.refresh(RedTipsUitls.WHEEL);
    this.tellTimes();
    if (isRefused) popTips(NO_TURN);
    else this.startWheel(wheelId, addItems);
  }
  /**
   * The slot counts from 1, the lists from 0. The button's pulse rests during the run and comes
   * back in showRes.
   */
  private startWheel(slot: number, won: readonly AppMsg.GetItem[]): void {
    this.drawing = true;
    TweenTools.clearTween(this.ui.btnLabel);
    this.flash(true);
    // The light of the draw before still stands on its prize.
    for (const light of this.lights) light.visible = false;
    // The run starts from index 0. For slot 4 it makes 2 * 10 + 4 - 1 = 23 steps and halts at 23 %
    // 10 = 3, the fourth cell.
    let steps = ROUNDS * SLOTS + slot - 1;
    let at = 0;
    const step = (): void => {
      SoundMgr.playSound('game_turntable');
      this.lights[at].visible = false;
      at = (at + 1) % SLOTS;
      this.lights[at].visible = true;
      // Each step sets the timer for the next, so just one is pending at a time, and clearing the
      // owner breaks the chain.
      if (--steps) setTimer(step, STEP_MS, this);
      else {
        this.flash(false);
        SoundMgr.playSound('turntable_reward');
        // The drawing flag stays up through this pause, so the panel can't be closed before the
        // prizes are shown.
        setTimer(() => this.showRes(won), END_PAUSE, this);
      }
    };
    setTimer(step, START_DELAY + STEP_MS, this);
  }
  /** Lightning runs around the prizes while the light does. */
  private flash(on: boolean): void {
    // Made at the first run and kept for later ones, which just show and play it again.
    this.lightning ??= this.ui.sdGroup.addChild(DBFactory.instance.creatArmature(LIGHTNING, LIGHTNING, LIGHTNING));
    this.lightning.eventMode = 'none';
    this.lightning.visible = on;
    if (on) this.lightning.play(LIGHTNING, 0);
    else this.lightning.stop();
  }
  private showRes(won: readonly AppMsg.GetItem[]): void {
    this.drawing = false;
    TweenTools.scale(this.ui.btnLabel, 1.05, 1000);
    const items = won.map(
      ({ itemId, count, expried }) => new Item(itemId, Number(count), CONFIG.getDayByExpried(expried)),
    );
    // The prizes are in the totals that this asks for.
    showWon(items, { after: () => NetManager.send(new AppMsg.MajorParameterChange(), Id.MajorParameterChange) });
  }

  /**
   * When closing is refused, the given callback isn't called either.
   */
  override closeView(then?: () => void): void {
    if (this.drawing || this.order.isOpen) popTips('抽奖中，暂时不能关闭!!!');
    else super.closeView(then);
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.tellTimes, this);
    // Ends the lamps' repeater and any pending step, which would otherwise reach into a destroyed
    // view.
    clearOwner(this);
    this.order.leave();
    TweenTools.clearTween(this.ui.btnLabel);
    // Emptying the list while walking it leaves no destroyed cells behind in the field.
    for (const cell of this.cells.splice(0)) cell.destroy();
    for (const db of [this.fish, this.lightning]) DBFactory.instance.simpleDestory(db);
    super.destroy();
  }
}

export class WheelMediator extends PanelMediator<WheelView> {
  constructor(view: WheelView) {
    super(view, 'WheelMediator');
  }
  override onAdded(): void {
    // The view is looked up when an answer arrives, not when the listening starts.
    this.hear(Id.VipWheelRes, (answer: AppMsg.VipWheelRes) => this.getView().answered(answer));
    super.onAdded();
  }
}
