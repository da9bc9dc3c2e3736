/*
 * Plays lessons for new players, one at a time, as generator scripts that pause at each yield.
 * Sections come from the server or from a notification; startGuide clears the pond and plays one,
 * or queues it while another runs. When a script ends, its view is closed, the section is reported
 * where that is due, and the next in the queue begins. The forge lesson is no section: start plays
 * it directly.
 */
import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState, RoomGuideEnum as Section } from '../../../config/enums/status';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { Guide } from '../../../core/guide/Guide';
import { GuideForBase, placeOf } from '../../../core/guide/GuideForBase';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { KingTaskModel } from '../../../core/model/tasks';
import { loadedArt } from '../../../core/motion/art';
import { after, run, type Script, type Wait } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { type Container, stage } from '../../../engine/display';
import { MsgActionDefine as Id } from '../../../proto';
import type { BaseRoomMediator } from '../../base/BaseRoomMediator';
import { Duty } from '../../base/control/Duty';
import type { RoomUI } from '../../hud/RoomUI';
import { hints, middle, Rank } from '../../shows/Spotlight';
import type { BossManager } from '../BossManager';
import { GuideForGetWarView, GuideForTicketView } from './panels';

/** Panels that would lie over what is explained. */
const IN_THE_WAY = [
  'ShopMediator',
  'Boss1Mediator',
  'Boss2Mediator',
  'Boss3Mediator',
  'FishKindsMediator',
  'RedPakMediator',
];
/** What these open goes on telling of itself. */
const GO_ON: ReadonlySet<Section> = new Set([Section.KINGTASK, Section.BOSS2]);
/** The warheads have unfolded. */
const UNFOLDED = 240;
const [TEASER, TEASER_MS] = ['jsdz', 3800];
/** So high is the bar of skills. */
const SKILLS = 96;

/** A window stands open, or what was won. */
const isCovered = (): boolean => Director.windows.length > 0;

/** Seconds that the king's road is still open, until the player has been led there: also from another room. */
let kingTime = 0;

/** What the server has a new player learn in a classic pond, section by section. */
export class Guides extends Duty {
  /**
   * Each entry is a function because a generator runs only once, so every start needs a new one. A
   * section without an entry plays nothing and reports nothing.
   */
  private readonly sections: Readonly<Partial<Record<Section, () => Script>>> = {
    [Section.WARHEAD]: () => this.inTurn(this.throwWarhead()),
    [Section.GET_WARHEAD]: () => this.inTurn(this.read((close) => new GuideForGetWarView(close))),
    // An empty script has nothing to wait for, so the section is reported as done without showing
    // anything.
    [Section.REDPAK]: () => this.pass(),
    [Section.TICKET]: () => this.inTurn(this.read((close) => new GuideForTicketView(close))),
    [Section.KINGTASK]: () => this.inTurn(this.findKingRoad()),
    [Section.BOSS1]: () => this.pass(),
    [Section.BOSS2]: () => this.inTurn(this.findChest()),
    [Section.LOTTERY]: () => this.inTurn(this.findLottery()),
  };
  private readonly waiting: Section[] = [];
  private shown?: Container;
  /**
   * Set while a script waits: it cancels the script and also marks the duty as busy.
   */
  private stop?: () => void;

  constructor(
    desk: BaseRoomMediator,
    private readonly bosses: BossManager,
  ) {
    super(desk);
  }
  private get ui(): RoomUI {
    return this.hud as RoomUI;
  }
  override listen(): void {
    // Sections from LZ_STEP1 upwards belong to the bosses, lower ones are played here.
    this.on(NotifyEnum.POP_GUIDE, (section: Section) => {
      if (section >= Section.LZ_STEP1) this.bosses.startGuide(section);
      else this.startGuide(section);
    });
    this.on(NotifyEnum.CHECK_TASK_KING, () => this.checkKingTask());
  }
  override start(): void {
    this.hear(Id.GuideSecRes, ({ guideSecIndex, taskTime }) => {
      if (guideSecIndex !== Section.KINGTASK) this.startGuide(guideSecIndex);
      else {
        kingTime = taskTime;
        this.desk.checkNewFunction();
        this.checkKingTask();
      }
    });
    this.checkKingTask();
    const isNew =
      this.room.getRoomId() === RequesetRoomState.ROOM3 && !this.desk.getModel(HistoryModel).getDuanZaoGuide();
    if (isNew && this.hud.gunUnlock.leadsToForge) this.play(this.findForge());
  }
  override end(): void {
    // The queue is emptied first, so that stopping the current script can't bring on another.
    this.waiting.length = 0;
    this.stop?.();
    this.close();
  }

  private checkKingTask(): void {
    if (!kingTime) return;
    um().setKingTaskTime(kingTime);
    this.desk.getModel(KingTaskModel).setKingTaskLastTime(kingTime);
    // Cleared before the news goes out: should a listener lead back here, the call returns at the
    // first line.
    kingTime = 0;
    _Notification_.send(NotifyEnum.REFRESH_JXHL);
    // Its button comes only with its time.
    this.desk.checkNewFunction();
    this.startGuide(Section.KINGTASK);
  }

  /** One section after the other; the pond is cleared for each. */
  startGuide(section: Section): void {
    if (this.stop) {
      this.waiting.push(section);
      return;
    }
    this.makeRoom();
    const script = this.sections[section]?.();
    // For the sections in GO_ON the left side is true, so no end is sent from here.
    if (script) this.play(script, () => GO_ON.has(section) || Guide.sendEndById(section));
  }
  private makeRoom(): void {
    for (const name of IN_THE_WAY) Director.popViewByName(name);
    if (this.hud.panels.getIsChakan()) this.hud.panels.setHideChakan();
    this.hud.gunUnlock.closeNextTipsView();
  }
  /** Nothing that was won is covered, nor a boss that comes. */
  private *inTurn(script: Script): Script {
    // At least one turn is waited for. If a window is open when it comes, the script asks for
    // another turn, and so on until none is.
    do yield middle.turn(Rank.LESSON);
    while (isCovered());
    // The inner script was made earlier but runs its first line only now, so a check such as
    // isTried sees the state after the wait.
    yield* script;
  }
  private play(script: Script, ended?: () => void): void {
    let over = false;
    // The callback may run before run returns, as with a script that never waits. Then stop must
    // not be stored: it would mark a finished script as busy, or overwrite the stop of the next
    // section that the callback has just started.
    const stop = run(script, () => {
      over = true;
      // Has to be cleared before the next section starts, or startGuide would put that back into
      // the queue.
      this.stop = undefined;
      this.close();
      ended?.();
      // Compared with undefined, so that a section numbered 0 wouldn't be taken for an empty
      // queue.
      const next = this.waiting.shift();
      if (next !== undefined) this.startGuide(next);
    });
    if (!over) this.stop = stop;
  }
  /** Over the pond, and below any panel. */
  private show<T extends Container>(view: T): T {
    // Only one view is remembered, so a script has to close its first before it shows a second.
    this.shown = hints.take(middle.take(Director.getUILayer().addChildAt(view, 0)));
    return view;
  }
  private close(): void {
    this.shown?.destroy({ children: true });
    this.shown?.removeFromParent();
    this.shown = undefined;
  }

  // ── The sections ───────────────────────────────────────────────────────────

  private *pass(): Script {}
  private *read(make: (close: () => void) => Container): Script {
    // The panel gets go as its close function, so closing it is what lets the script run on. There
    // is nothing to cancel here, because end closes the view itself.
    const read: Wait = (go) => {
      this.show(make(go));
      return () => {};
    };
    yield read;
  }
  private *throwWarhead(): Script {
    const { ui } = this;
    // The lesson may have waited for its turn.
    if (ui.warheads?.isTried) return;
    // The group is folded first, so that the first step starts from the icon that opens it.
    ui.closeWarGroup();
    const guide = this.show(new GuideForBase(SKILLS));
    yield guide.step({ words: '点击图标', side: 'left' }, placeOf(ui.openWarHeadBtn));
    ui.openWarGroup();
    // The place of the warhead is taken after this pause, when the group has opened.
    yield after(UNFOLDED);
    yield guide.step({ words: '点击图标, 使用\n[ 弹头 ]', side: 'left' }, placeOf(ui.bronzeWarhead));
    // Takes the same way as a player's own tap, through the Warheads duty, with a count of 1.
    _Notification_.send(NotifyEnum.USE_WARHEAD, { itemid: PropEnum.BRONZE_WARHEAD, num: 1 });
  }
  /** In the third pond guns are forged: a short show, and the way there. */
  private *findForge(): Script {
    // The turn is asked for only when the art is there, so that the lesson doesn't hold it while
    // loading.
    yield loadedArt(TEASER);
    const { ui } = this;
    yield middle.turn(Rank.LESSON);
    // The bar of skills came later than the shade.
    ui.addChild(ui.dzMask).visible = true;
    const teaser = this.show(DBFactory.instance.creatArmature(TEASER, TEASER, TEASER));
    teaser.position.set(stage.width / 2, stage.height / 2);
    teaser.eventMode = 'none';
    teaser.play('span', 1);
    yield after(TEASER_MS);
    ui.dzMask.visible = false;
    // The teaser goes before the guide is shown, as the shown field has room for one view.
    this.close();
    const guide = this.show(new GuideForBase(SKILLS));
    yield guide.step({ words: '点击图标', side: 'left', below: true }, placeOf(ui.unlockBtn));
    CONFIG.openEquip(2);
  }
  /** The panel that opens goes on with the lesson. */
  private *findChest(): Script {
    const guide = this.show(new GuideForBase(SKILLS));
    const { bossTipsGroup } = this.ui;
    yield guide.step({ words: '点击图标,打开\n[ 龙族宝盒 ]', side: 'right', below: true }, placeOf(bossTipsGroup));
    _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW, true);
  }
  private *findLottery(): Script {
    const { lottery, lotteryGroup } = this.ui;
    // The group is opened before the step points at it, and closed again once the lottery has been
    // called up.
    lottery.open(true);
    yield after(UNFOLDED);
    const guide = this.show(new GuideForBase(SKILLS));
    yield guide.step({ words: '点击图标,打开\n[ 免费抽奖 ]', side: 'left', below: true }, placeOf(lotteryGroup));
    _Notification_.send(NotifyEnum.OPEN_LOTTERY_UI);
    lottery.close();
  }
  private *findKingRoad(): Script {
    const guide = this.show(new GuideForBase(SKILLS));
    // Without a king button the step points at the group of buttons on that side instead.
    const button = this.ui.offers.kingBtn ?? this.ui.lBtnGroup;
    yield guide.step({ words: '点击图标,打开\n[ 王者之路 ]', side: 'left', below: true }, placeOf(button));
    CONFIG.openKingTask(true);
  }
}
