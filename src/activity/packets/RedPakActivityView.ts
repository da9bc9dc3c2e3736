/*
 * Runs the game in which the player opens one of several shuffled packets for its pearls. At rest,
 * fresh builds packets, labels and key from RedPakModel. A click sends START, and its answer
 * begins the draw script, which closes and shuffles the packets, waits for a pick, sends its index
 * and waits for OPENED. Both requests share one order, so the answer handler tells them apart by
 * state and by what is running. The handler books the pearls in the model and the script only
 * shows them, so the booking doesn't depend on the show.
 */
import { T_Gun_Table } from '../../config/guns';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPakModel } from '../../core/model/lotteries';
import { RoomModel } from '../../core/model/RoomModel';
import { Act, after, all, got, moved, run, type Script, type Wait } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { countdown } from '../../core/ui/countdown';
import { RedPakItemActivityView } from '../../core/ui/RedPakItemActivityView';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import { MathUtils } from '../../core/util/MathUtils';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, picture, skinned } from '../../engine/skin';
import { Label } from '../../engine/text';
import { ease, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, WHOLE } from '../parts/EventWindow';

export const THEME = 'sea';
const AWARD = 'redpak';
/**
 * START is both sent and heard; OPENED is only heard, because the request to open a packet carries
 * its index instead of a state.
 */
const [START, OPENED] = [1, 2];
const LARGE = 1.28;
/**
 * The group is drawn 1.28 times as large, so a step of about 164 inside it makes 210 on the page.
 */
const STEP = 210 / LARGE;
const MOVES = 3;
/**
 * A move takes 350 and a rest of 50, so three moves last 1200.
 */
const [SLIDE, REST] = [350, 50];
/** So many trade places in each move; the last one stays. */
const RING = 4;
/** What the key says once a packet is full. */
const READY = { text: '点击抽奖', size: 40, color: 0x905424, outline: 0xffffff, outlineWidth: 2 };
const RULES = `1.在经典渔场开炮击中鱼儿所花费的金币，会装满下一个红包。
2.红包装满后点击抽奖，五个红包会合上并打乱，选中哪一个，就获得其中的珍珠。
3.每打开一个红包，下一个红包开始积攒；打完本级全部红包后，红包升级，珍珠更多。
4.每50颗珍珠可兑换一次奖励，点击“兑换”即可。
5.炮倍越高，所需子弹越少。`;

/** The balance: every exchange costs the same. */
export const PRICE = 50;
/**
 * Exchanges are never taken off the sum won, only counted: 130 won and 2 exchanges leave 130 - 50
 * * 2 = 30. Whoever books an exchange therefore raises getCount and leaves the sum alone.
 */
export const pearls = (): number => {
  const model = Director.getModelByKey(RedPakModel);
  return MathUtils.roundToPrecision(model.getMaxCount() - PRICE * model.getCount, 1);
};

const { carved, words, well, button } = wearing(THEME);
const PageSkin = group(WHOLE).with({
  timeLab: words('', { x: 60, y: 84, size: 22 }),
  lastTimelab: words('', { centerX: 0, y: 84, size: 22 }),
  rpGroup: group(
    { x: 850, y: 74, width: 240, height: 48 },
    well(ALL),
    picture('redpak_pearl_png', { x: 8, y: 2, width: 44, height: 44 }),
  ).with({
    rpLab: gold('', { x: 62, centerY: 0, size: 26 }),
  }),
  itemGroup: group({ x: 155, y: 384, scale: LARGE }),
  btnSure: button('', { x: WHOLE.width / 2, y: 484, width: 380, height: 104 }).with({
    // Pale, so that they are read on the grey key as well.
    btnLab: carved('', 26, { centerX: 0, y: 20 }),
    hintLab: carved('', 22, { centerX: 0, y: 58 }),
  }),
  btnEx: button('兑换', { x: 980, y: 484, width: 180, height: 80 }),
  awardGroup: group({ x: WHOLE.width / 2, y: 290 }),
});

/** What a packet plays, as something to wait for. */
const ended =
  (play: (done: () => void) => void): Wait =>
  (go) => {
    // go is called without arguments, so nothing that the packet passes to its callback becomes
    // the result. The function returned does nothing, so stopping the script doesn't stop the
    // packet's animation.
    play(() => go());
    return () => {};
  };

/** Five packets with pearls, one of which the player opens when his shots have paid for it. */
class PacketPage extends skinned(PageSkin, EventPage) {
  /**
   * Without an answer the waiting script is released with undefined. That is not OPENED, so draw
   * ends without an award. The field is emptied before the call, so that the same waiter can't be
   * released twice.
   */
  private readonly order = new Order(() => {
    const { answered } = this;
    this.answered = undefined;
    answered?.(undefined);
  });
  private packets: RedPakItemActivityView[] = [];
  /**
   * Set only while the script waits for the opening to be granted. The answer handler sees from it
   * whether a show still wants the result.
   */
  private answered?: (state?: number) => void;
  private stopped?: () => void;
  private isPlaying = false;
  /** The amount in the packet that is being opened. */
  private asked = 0;
  /** Told while a prize is on its way: it counts from the next packet on. */
  private levelUp?: AppMsg.RedPakLevelUpNotify;
  /**
   * Passes the script's go to answered, where the handler or the order's callback finds it. A
   * stopped script takes it back, so that a late answer doesn't wake it.
   */
  private readonly granted: Wait<number | undefined> = (go) => {
    this.answered = go;
    return () => {
      this.answered = undefined;
    };
  };

  constructor(private readonly exchange: () => void) {
    super();
    this.bindClick(this.btnSure, this.start);
    this.bindClick(this.btnEx, () => (this.busy ? popTips('抽奖中，请稍后再试~') : this.exchange()));
    // Clicks go through the award to the packets and keys that it may cover.
    this.awardGroup.eventMode = 'none';
    const end = TimeUtil.getCurrTime() + this.model.reduceRedPakLastTime(0);
    countdown(this.timeLab, end, (left) => `剩余时间：${TimeUtil.dayHoursMinSecondStr(left)}`);
    this.hear(Id.RedPakGetRes, ({ state }: AppMsg.RedPakGetRes) => {
      // Read before end closes the order; after that, a START that was asked for looks like one
      // that was not.
      const isAwaited = this.order.isOpen;
      const { answered } = this;
      this.answered = undefined;
      this.order.end();
      // A draw begins only if its start was asked for and none is running. A START that fails this
      // test, like a state that is neither of the two, is treated as a refusal.
      if (state === START && !this.isPlaying && isAwaited) this.play();
      else if (state === OPENED) {
        // Books first, because both the award and fresh read the new balance and the next packet
        // from the model.
        this.book();
        // Late, it has no show any more.
        if (answered) answered(state);
        else this.fresh();
      } else this.refused(answered);
    });
    this.hear(Id.RedPakLevelUpNotify, (news: AppMsg.RedPakLevelUpNotify) => {
      // Held back during a draw: rise rebuilds the row and would destroy the packets that the
      // script is still moving. The award takes it up later, or destroy does.
      if (this.isPlaying) this.levelUp = news;
      else this.rise(news);
    });
    this.fresh();
  }
  private get model(): RedPakModel {
    return Director.getModelByKey(RedPakModel);
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override get busy(): boolean {
    return this.isPlaying || super.busy;
  }
  private refused(answered?: (state?: number) => void): void {
    popTips('当前抽奖人数较多，请刷新游戏重试');
    answered?.(undefined);
  }

  // ── At rest ────────────────────────────────────────────────────────────────

  private fresh(): void {
    const { model } = this;
    for (const packet of this.packets) packet.destroy();
    // The amounts come as one text, so "5_8_12" makes three packets. Without a room's info the row
    // is empty.
    const amounts = model.getRoomRedPakInfo()?.giveArr.split('_').map(Number) ?? [];
    this.packets = amounts.map((amount, i) =>
      this.itemGroup.addChild(Object.assign(new RedPakItemActivityView(i, amount), { x: STEP * i })),
    );
    this.lastTimelab.text = `${model.getCurrentLevel()}级红包，还剩 ${model.lastTime()} 个`;
    this.rpLab.text = `${pearls()}`;
    // Can fall below 0 when more has been spent than the packet needs, so the tests below ask for
    // 0 or less.
    const missing = model.getRoomMaxCost() - model.getHbCost();
    const isOver = model.lastTime() <= 0;
    this.btnSure.visible = !isOver;
    setUsable(this.btnSure, missing <= 0);
    // Rounded up, as part of a shot can't be fired: 95 missing at 10 a shot makes 10 shots.
    const shots = { text: `${Math.ceil(missing / this.price)}`, size: 32 };
    this.btnLab.runs = missing <= 0 ? [READY] : [{ text: '还需 ' }, shots, { text: ' 发' }];
    this.btnLab.y = missing <= 0 ? 32 : 16;
    this.hintLab.text = missing <= 0 ? '' : '炮倍越高,所需子弹越少';
  }
  /** What a shot costs now. */
  private get price(): number {
    // The gun in use in the room sets the price; outside a room the player's highest gun does. A
    // missing or zero price becomes 1, so that the division in fresh stays finite.
    const roomer = Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
    return T_Gun_Table.getVoByKey(roomer?.getGunRate() ?? um().getMaxGunID())?.bulletNum || 1;
  }
  private rise(news: AppMsg.RedPakLevelUpNotify): void {
    // The model takes the news first, since the tip and fresh both read the level from it.
    this.bookLevel(news);
    popTips(`恭喜！红包升级至${this.model.getCurrentLevel()}级`);
    this.fresh();
  }
  private bookLevel({ newLevel, maxLevel }: AppMsg.RedPakLevelUpNotify): void {
    const { model } = this;
    // Only a higher level starts the count of opened packets at 0 again. News with the same or a
    // lower level leaves both as they are.
    if (newLevel > model.getCurrentLevel()) {
      model.setCurrentLevel(newLevel);
      model.setPakNum(0);
    }
    // A maxLevel of 0 or none leaves the known one standing.
    if (maxLevel) model.setMaxLevel(maxLevel);
    model.initRoom(model.getCurrentLevel());
  }

  // ── A draw ─────────────────────────────────────────────────────────────────

  private start(): void {
    if (!this.busy) this.order.ask([], { state: START }, Id.RedPakGetReq);
  }
  private play(): void {
    this.isPlaying = true;
    setUsable(this.btnSure, false);
    // The key stays grey for the whole draw. When the script is over, fresh puts new packets in
    // the row and judges the key by the model again.
    this.stopped = run(this.draw(), () => {
      this.isPlaying = false;
      if (!this.destroyed) this.fresh();
    });
  }
  private *draw(): Script {
    // All packets must be closed before the first move, or the player could follow the amounts.
    yield all(...this.packets.map((packet) => ended((done) => packet.playClose(done))));
    for (let i = 0; i < MOVES; i++) yield* this.shuffle();
    const chosen = yield* got(this.picked);
    for (const packet of this.packets) packet.playScale(false);
    yield ended((done) => chosen.playOpen(done));
    // Kept for book, because the handler takes only the state from the answer. It has to be set
    // before the request goes out.
    this.asked = chosen.getMoney();
    this.order.ask([], { hbCount: chosen.getIndex() }, Id.RedPakGetReq);
    // A refusal or a missing answer gives undefined, and the script ends without an award.
    if ((yield* got(this.granted)) === OPENED) yield* this.award(chosen.getMoney());
  }
  /**
   * All packets share the same go, and the one picked comes back as the result. Stopping does
   * nothing here; draw itself calls playScale(false) once a packet is chosen.
   */
  private readonly picked: Wait<RedPakItemActivityView> = (go) => {
    for (const packet of this.packets) packet.playScale(true, go);
    return () => {};
  };
  /** Four packets, others each time, trade places in a ring. */
  private *shuffle(): Script {
    // A copy is shuffled, so that the packets themselves keep their order.
    const ring = MathUtils.getRandomArray([...this.packets]).slice(0, RING);
    // The places are noted before anything moves. With 0, 164, 328 and 492 the first packet goes
    // to 164 and the last one, by the remainder, back to 0.
    const places = ring.map(({ x }) => x);
    yield all(
      ...ring.map((packet, i) =>
        moved(
          tween(packet)
            .to({ x: places[(i + 1) % ring.length] }, SLIDE)
            .wait(REST),
        ),
      ),
    );
    SoundMgr.playSound('hb_move');
  }
  /** The pearls are the player's, and the next packet begins to fill. */
  private book(): void {
    const { model } = this;
    model.addMaxCount(this.asked);
    model.addPakNum(1);
    model.initRoom(model.getCurrentLevel());
    // The next packet starts empty, so fresh counts the shots for its whole cost.
    model.setHbCost(0);
  }
  private *award(amount: number): Script {
    const db = this.awardGroup.addChild(DBFactory.instance.buildArmature(AWARD, AWARD, AWARD));
    const sum = new Label({
      text: `${amount}`,
      size: 50,
      color: 0xd33c22,
      bold: true,
      outline: 0xffffff,
      outlineWidth: 2,
    });
    sum.middle = true;
    db.put('numSlot', sum);
    SoundMgr.playSound('hb_open');
    yield new Act(db, AWARD).end;
    const { levelUp, rpLab } = this;
    // rise and fresh both write the new sum into the label. The old text is kept and put back, so
    // that the number grows only when the award reaches it.
    const balance = rpLab.text;
    // Emptied before it is used, so that destroy doesn't book the same news again.
    this.levelUp = undefined;
    if (levelUp) this.rise(levelUp);
    else this.fresh();
    // The pearls count once they have landed.
    rpLab.text = balance;
    // fresh may have freed the key, but the script is still running.
    setUsable(this.btnSure, false);
    // The goal is the middle of the pearl picture: 8 + 44 / 2 = 30 across and 2 + 44 / 2 = 24
    // down. awardGroup's own place is taken off, because the award moves inside that group.
    const [x, y] = [this.rpGroup.x + 30 - this.awardGroup.x, this.rpGroup.y + 24 - this.awardGroup.y];
    yield after(200);
    yield moved(tween(db).to({ x, y, ...sized(0.1) }, 800, ease.backIn));
    DBFactory.instance.destory(db, AWARD);
    TweenTools.clearTween(rpLab);
    rpLab.text = `${pearls()}`;
    yield moved(tween(rpLab).to(sized(1.2), 200).to(sized(1), 200));
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The script is stopped before the page goes, so that it doesn't go on with packets that no
    // longer exist.
    this.stopped?.();
    // News held back by a draw still reaches the model, without the tip and the rebuilding that
    // rise would add.
    if (this.levelUp) this.bookLevel(this.levelUp);
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}

/**
 * A single tab without a name holds the whole page. The page gets a function that closes this
 * window and hands over the opening of the exchange as what follows.
 */
export class RedPakActivityView extends EventWindow {
  constructor() {
    super({
      theme: THEME,
      title: '珍珠红包',
      rules: RULES,
      hurried: '抽奖中，请稍后在关闭',
      tabs: [{ name: '', page: () => new PacketPage(() => this.closeView(() => CONFIG.openRedPakEc())) }],
    });
  }
}
export class RedPakMediator extends EventMediator<RedPakActivityView> {
  constructor(view: RedPakActivityView) {
    super(view, 'RedPakMediator');
  }
}
