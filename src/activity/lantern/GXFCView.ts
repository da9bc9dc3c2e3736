/*
 * Shows a row of lanterns, one for each day, and a single red packet that is redrawn for the
 * lantern chosen. The window opens on the first day and asks the server for the sign state; the
 * packet stays hidden until the answer is there. Each answer settles which day counts as today and
 * selects it, and the selection picks the packet's look from the day's time, the right to sign and
 * the signed times. Opening the packet plays its animation, then sends the sign request, whose
 * answer asks for the state anew and pays out.
 */
import { YearSingType as Look } from '../../config/enums/status';
import { lanternDays } from '../../config/seasons';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { Act, run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { payOut } from '../../core/session/prizes';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Armature } from '../../engine/armature/Armature';
import { Group, Picture } from '../../engine/display';
import { group, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { lit } from '../parts/lights';

const PACKET = 'chb';
/** Where the lanterns hang, from the middle of the window. */
const PLACES = [
  [-440, 60],
  [-275, 90],
  [-79, 65],
  [103, 45],
  [278, 75],
] as const;
/** What the packet does by the number that its animations end in. */
const [WAITS, OPENS, OPENED, CLOSED, EXPIRED] = [1, 2, 3, 4, 5];
/**
 * Pairs each look with the ending of its animation and the words of the status label. The words
 * for SIGN stay unseen, because the label's group is hidden while the button shows.
 */
const LOOKS: Readonly<Record<Look, readonly [act: number, says: string]>> = {
  [Look.SIGN]: [WAITS, '打开'],
  [Look.JISHIWEIDAO]: [CLOSED, '未到时间'],
  [Look.ISSIGN]: [OPENED, '已领取'],
  [Look.GUOSIGN]: [EXPIRED, '已过期'],
};

const { button, words, bar, hero } = wearing('spring');
const GXFCSkin = panel(
  '恭喜发财',
  1060,
  590,
  {
    leftBmp: hero({ x: 186, y: 424, width: 250, height: 250, middle: true }),
    rightBmp: hero({ x: 874, y: 424, width: 250, height: 250, middle: true }),
    dengLong: group({ x: 530, y: 8 }),
    titleDengLong: group({ x: 530, y: 8 }),
    redPacket: group({ x: 530, y: 398, scale: 0.78, visible: false }),
    openBtn: button('打开', { x: 530, y: 522, width: 210, height: 76, size: 32, visible: false }),
    statusGroup: group({ x: 425, y: 498, width: 210, height: 52, visible: false }, bar(ALL)).with({
      statusLab: words('', { centerX: 0, centerY: 0, size: 24, bold: true }),
    }),
    closeBtn: cross,
  },
  'spring',
);
class GXFCUI extends skinned(GXFCSkin, UIBase) {}

/** One lantern: it is lit while its day is shown. */
class GXFCDlItemView extends Group {
  private readonly light = new Picture();
  /** Shines round it while its day is shown. */
  private readonly glow = this.addChild(lit('gxfc_dl', { x: 64, y: 84 }));
  private readonly press = new UIWrap(this);

  constructor(
    private readonly index: number,
    choose: () => void,
  ) {
    super();
    this.addChild(this.light);
    this.press.onClick = choose;
  }
  setLit(isLit: boolean): void {
    // The key holds the place from 0 and the state: the second lantern is dl_1_1_png when lit and
    // dl_1_0_png when not.
    this.light.key = `dl_${this.index}_${Number(isLit)}_png`;
    this.glow.visible = isLit;
  }
  override destroy(): void {
    // The view destroys its lanterns itself before its own teardown; a second call ends here.
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/** Five days of the new year, each with a red packet that can be opened on that day alone. */
export class GXFCView extends PanelView<GXFCUI> {
  /** They begin with the server's run. */
  private readonly days = lanternDays(Director.getModelByKey(HDModel).gxfcST);
  private lanterns: GXFCDlItemView[] = [];
  private db?: Armature;
  /** Hangs behind them: the packet's armature has it as well. */
  private silk?: Armature;
  private stop?: () => void;
  /** The packet lies there once the server has told them. */
  private signTimes?: readonly number[];
  private isCanSign = false;
  /** The day that today belongs to, and the one that is looked at. */
  private today = 1;
  private shown = 0;

  initView(): void {
    const ui = this.open(new GXFCUI());
    // Both sides are set up alike; this one is mirrored.
    ui.rightBmp.scale.x = -1;
    this.db = ui.redPacket.addChild(DBFactory.instance.getDB(PACKET, PACKET, PACKET));
    this.silk = ui.dengLong.addChild(DBFactory.instance.getDB(PACKET, PACKET, PACKET));
    // The silk starts at once, while the packet's own armature waits for lie to give it an
    // animation.
    new Act(this.silk, 'span', 'idle');
    this.lanterns = PLACES.map(([x, y], i) => {
      const lantern = ui.titleDengLong.addChild(new GXFCDlItemView(i, () => this.refreshYearSelect(i + 1)));
      lantern.position.set(x, y);
      return lantern;
    });
    ui.bindUIClick(ui.openBtn, () => this.openPacket());
    // Lights the first lantern and no more: without signTimes the packet is not laid out. The
    // lanterns must exist by now, since this goes through them.
    this.refreshYearSelect(1);
    NetManager.send({}, Id.YearSignInfoReq);
  }

  /**
   * The right to sign must be stored before the day is worked out, and both before the selection,
   * which reads them. Each answer also leads back to today's day from whichever lantern was being
   * looked at.
   */
  refreshWithMessage({ signTimes, isCanSign }: AppMsg.YearSignInfoRes): void {
    this.signTimes = signTimes;
    this.isCanSign = isCanSign;
    this.today = this.dayToShow();
    this.refreshYearSelect(this.today);
  }
  /**
   * If day 3 is the first still to come, day 2 has begun: it is shown while it can be signed or
   * its time falls on today, otherwise day 3 is. Before the first day the answer is 1, and after
   * the last has begun it is the last.
   */
  private dayToShow(): number {
    const now = TimeUtil.getCurrTime();
    // Needs the days in rising order of time, with ids that count from 1, because find stops at
    // the first one ahead.
    const next = this.days.find(({ time }) => time > now)?.id;
    if (next === undefined) return this.days.length;
    if (next === 1) return 1;
    const begun = next - 1;
    return this.isCanSign || TimeUtil.isToday(this.days[begun - 1].time, now) ? begun : next;
  }

  private refreshYearSelect(day: number): void {
    this.shown = day;
    this.lanterns.forEach((lantern, i) => {
      lantern.setLit(i === day - 1);
    });
    if (this.signTimes) this.lie(this.lookOf(day, this.signTimes));
  }
  /**
   * The order of the tests matters. With today at 2 and signing allowed, day 3 is too early if its
   * time is ahead, day 2 can be opened, and day 1 is taken or expired depending on whether its
   * checkTime is among the signed times.
   */
  private lookOf(day: number, signTimes: readonly number[]): Look {
    const { time, checkTime } = this.days[day - 1];
    if (time > TimeUtil.getCurrTime()) return Look.JISHIWEIDAO;
    if (this.isCanSign && day === this.today) return Look.SIGN;
    return signTimes.includes(checkTime) ? Look.ISSIGN : Look.GUOSIGN;
  }
  /** The packet of the chosen day lies there as that day is; the one that can be opened pops up first. */
  private lie(look: Look): void {
    const { ui, db, shown } = this;
    const [act, says] = LOOKS[look];
    ui.redPacket.visible = true;
    // The button and the status label take turns, and openPacket relies on the button's visibility
    // as its permission.
    ui.openBtn.visible = look === Look.SIGN;
    ui.statusGroup.visible = look !== Look.SIGN;
    ui.statusLab.text = says;
    // Ends a running entrance or opening, so that it cannot play on over the look of the newly
    // chosen day.
    this.stop?.();
    // The animations name the day with two digits: day 3 becomes 03, which gives idle_03_1 for a
    // packet that waits.
    this.stop = db && run(this.appear(db, `0${shown}`, act));
  }
  private *appear(db: Armature, day: string, act: number): Script {
    // A waiting packet gets the sound and its entrance first; the other looks go straight to their
    // resting animation, such as idle_03_5 for an expired one.
    if (act === WAITS) {
      SoundMgr.playSound('rl_toppop');
      yield new Act(db, `span_${day}`).end;
    }
    db.play(`idle_${day}_${act}`, 1);
  }

  private openPacket(): void {
    const { ui, db, shown } = this;
    // The button is hidden as soon as the opening starts, so a second tap during the animation
    // does nothing.
    if (!db || !ui.openBtn.visible) return;
    ui.openBtn.visible = false;
    // The entrance may still be running and would otherwise play its idle over the opening.
    this.stop?.();
    this.stop = run(this.burst(db, `0${shown}`));
  }
  private *burst(db: Armature, day: string): Script {
    SoundMgr.playSound('hb_open');
    yield new Act(db, `idle_${day}_${OPENS}`, `idle_${day}_${OPENED}`).end;
    // Goes out once the act has ended. If the script is stopped sooner, as by choosing another
    // lantern, the request is not sent.
    NetManager.send({}, Id.YearSignReq);
  }

  override destroy(): void {
    // The script drives the packet's armature, so it has to stop before the armatures are given
    // back.
    this.stop?.();
    for (const lantern of this.lanterns) lantern.destroy();
    DBFactory.instance.simpleDestory(this.silk);
    DBFactory.instance.destory(this.db, PACKET);
    super.destroy();
  }
}

export class GXFCMeditator extends PanelMediator<GXFCView> {
  constructor(view: GXFCView) {
    super(view, 'GXFCMeditator');
    this.hear(Id.YearSignInfoRes, (answer: AppMsg.YearSignInfoRes) => view.refreshWithMessage(answer));
    this.hear(Id.YearSignRes, ({ items }: AppMsg.YearSignRes) => {
      RedTipsUitls.removeRed(RedTipsUitls.GXFC);
      // The packet is not changed here: the answer to this request redraws it from the server's
      // state.
      NetManager.send({}, Id.YearSignInfoReq);
      payOut(items, { days: true })();
    });
  }
}
