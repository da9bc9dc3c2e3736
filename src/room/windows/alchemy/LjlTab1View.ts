/*
 * Runs the furnace page: it asks for the state, refines pills and claims a floor's prize. A refine
 * goes out through `order`; `lotteryBack` ends that order and either pays at once or keeps the
 * payout in `won` while `burn` plays, after which `showAward` hands it over. State requests use an
 * order of their own, so they don't count as playing. The last state stays in `info`, which
 * `claim` and `lotteryBack` read. Leaving the page midway still pays what is waiting in `won`.
 */
import { type T_LJL_Level, T_LJL_Level_Table } from '../../../config/awards';
import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, button, caption, gold, lit, plate, well, words } from '../../../core/kit';
import { Act, run, type Script } from '../../../core/motion/script';
import { Order } from '../../../core/session/orders';
import { payOut } from '../../../core/session/prizes';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { AwardRow } from '../../../core/ui/AwardRow';
import { Buttons } from '../../../core/ui/Buttons';
import { askPlayer } from '../../../core/ui/dialogs';
import { fitIcon } from '../../../core/ui/fitIcon';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { setUsable } from '../../../core/ui/usable';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { group, own, picture, scroller, skinned } from '../../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { ReelRow } from '../../games/ReelRow';
import { DEEP, PILL, PRICE } from './pills';

/**
 * All three go out in the same `LjlInfoReq`; `CLAIM` is also compared with the type of the answer
 * in `lotteryBack`.
 */
const [STATE, REFINE, CLAIM] = [1, 2, 3];
const TOP = 1;
const PITCH = 85;
const ROW = 78;
const AWARD = 65;
const [UNKNOWN, NOBODY] = ['????', '暂无'];
const REELS = { strip: { key: 'ljl_font_png', width: 52, height: 50, cells: 10 }, pitch: 54, first: 1600, next: 600 };

/** On the golden floor, which is the player's, letters are dark with a light rim. */
const OWN = { color: 0xa34034, outline: 0xfff4d8 };
const FloorSkin = group({ width: 590, height: ROW }, picture('ljl_floor_png', { borders: 26, ...ALL })).with({
  myBg: picture('ljl_floorOn_png', { borders: 26, ...ALL, visible: false }),
  levelLab: gold('', { x: 40, centerY: 5, size: 27 }),
  nameLab: words('', { x: 156, centerY: 5, size: 23, outline: DEEP }),
  scoreLab: gold('', { x: 366, centerY: 5, size: 26 }),
  awardRow: own(() => new AwardRow(AWARD), { right: 34, centerY: 2 }),
});
/** A floor of the pagoda, and the alchemist who lives there. */
class LjlItemView extends skinned(FloorSkin) {
  /**
   * The resting colours are copied before a row can turn golden, because `setData` overwrites them
   * on the labels and needs them again when the floor changes hands.
   */
  private readonly letters = [this.levelLab, this.nameLab, this.scoreLab].map((label) => {
    const { color, outline } = label;
    return [label, { color, outline }] as const;
  });

  constructor(readonly floor: T_LJL_Level) {
    super();
    this.levelLab.text = floor.desc;
    // Question marks stand until the first answer; after that an empty floor says that nobody
    // lives there.
    this.nameLab.text = this.scoreLab.text = UNKNOWN;
    this.awardRow.show([floor.award]);
  }
  /** Answers whether it is the player's own. */
  setData(tenant?: AppMsg.RankDataMessage): boolean {
    const isOwn = tenant !== undefined && isMe(tenant.userId);
    this.nameLab.text = tenant ? StringUtils.replaceStr(tenant.name) : NOBODY;
    this.scoreLab.text = tenant ? `${tenant.rankValue}` : NOBODY;
    this.myBg.visible = isOwn;
    for (const [label, resting] of this.letters) Object.assign(label, isOwn ? OWN : resting);
    return isOwn;
  }
}

const Tab1Skin = group({ width: 1280, height: 720 }).with({
  reels: well({ x: 216, y: 78, width: 228, height: 66 }).with({
    itemGroup: own(() => new ReelRow(REELS), { x: 6, y: 8, visible: false }),
    flags: group({ x: 6, y: 8 }).with({
      flag0Bmp: picture('ljl_flag_png'),
      flag1Bmp: picture('ljl_flag_png', { x: 54 }),
      flag2Bmp: picture('ljl_flag_png', { x: 108 }),
      flag3Bmp: picture('ljl_flag_png', { x: 162 }),
    }),
  }),
  startBtn: plate({ x: 330, y: 582, width: 240, height: 82 }).with({ startLab: caption('炼丹', 36) }),
  cost: well({ x: 212, y: 620, width: 236, height: 34 }).with({
    costIcon: picture('', { x: 24, centerY: 0, middle: true }),
    costLab: gold(`x${PRICE}`, { x: 44, centerY: 0, size: 22 }),
    propTitle: words('拥有', { x: 106, centerY: 0, size: 20 }),
    propLab: gold('', { x: 152, centerY: 0, size: 22 }),
  }),
  skipBtn: group({ x: 24, y: 584, width: 160, height: 70 }).with({
    skipLab: words('跳过', { x: 4, centerY: 0, size: 23, outline: DEEP }),
    offBmp: picture('cui_off_png', { width: 96, height: 44, right: 4, centerY: 0 }),
    selectBmp: lit,
  }),
  scroller: scroller({ x: 640, y: 140, width: 600, height: 353 }).with({ listGroup: group() }),
  own: well({ x: 640, y: 500, width: 600, height: 154 }).with({
    maxTitle: words('最高层数', { x: 22, y: 16, size: 22 }),
    maxLab: gold('', { x: 126, y: 14, size: 25 }),
    curTitle: words('当前层数', { x: 22, y: 58, size: 22 }),
    curLab: gold('', { x: 126, y: 56, size: 25 }),
    awardRow: own(() => new AwardRow(AWARD), { x: 236, y: 26 }),
    descLab: words('', { x: 22, y: 114, size: 21 }),
    getBtn: button('', { x: 468, y: 54, width: 190, height: 70 }).with({ btnLab: caption('可 领', 28) }),
    proLab: gold('', { right: 22, y: 112, size: 23 }),
  }),
});

/** Three pills go into the furnace; the points that come out lead up the pagoda, whose floors pay. */
export class LjlTab1View extends skinned(Tab1Skin) {
  private readonly buttons = new Buttons();
  private readonly order = new Order();
  /** How things stand: nothing burns meanwhile, and the window may close. */
  private readonly state = new Order();
  /**
   * The index in this array is also the row's place in the list, which `showFloor` relies on: row
   * 3 lies at y = 255.
   */
  private readonly floors = T_LJL_Level_Table.getAllVo().map((floor, i) =>
    this.listGroup.addChild(Object.assign(new LjlItemView(floor), { y: PITCH * i })),
  );
  private info?: AppMsg.LjlInfoRes;
  /**
   * The payout of a refine whose animation is still running; undefined at all other times.
   */
  private won?: () => void;
  private stop?: () => void;

  constructor(private readonly furnace: Armature) {
    super();
    this.buttons.bind(this.startBtn, () => this.refine(), this, []);
    this.buttons.bind(this.getBtn, () => this.claim(), this, []);
    this.buttons.bind(this.skipBtn, () => this.turnSkip(), this, [...DARKENS]);
    this.selectBmp.visible = false;
    fitIcon(this.costIcon, PILL, 34);
    this.descLab.runs = [
      { text: '可重复领奖，每日', color: 0xffffff },
      { text: '限3次', color: 0xfadf50 },
      { text: '，丹气值越高层数越高', color: 0xffffff },
    ];
    // Stays unusable until `showClaim` has an answer to judge by, so `claim` isn't offered without
    // `info`.
    setUsable(this.getBtn, false);
    this.freshProp();
    this.askState();
  }
  private askState(): void {
    this.state.ask([], new AppMsg.LjlInfoReq({ type: STATE }), Id.LjlInfoReq);
  }
  private freshProp(): void {
    this.propLab.text = `${CONFIG.getPropNum(PILL)}`;
  }

  // ── The pagoda ─────────────────────────────────────────────────────────────

  /** Where it comes in the place of another answer, that one was refused. */
  setData(info: AppMsg.LjlInfoRes): void {
    // With no state request waiting, this answer can only concern the refine or claim under way,
    // so that order is ended as refused.
    if (!this.state.end()) this.order.end(true);
    this.freshProp();
    this.showClaim(info);
    this.maxLab.text = T_LJL_Level_Table.getVoByKey(info.maxid)?.desc ?? '无';
    // A floor missing from `ranklist` gets undefined and is shown as empty.
    const owned = this.floors.map((row) => row.setData(info.ranklist.find(({ rank }) => rank === row.floor.id)));
    // Scrolls to the player's lowest row in the list, or to the bottom when he lives nowhere.
    const last = owned.lastIndexOf(true);
    this.showFloor(last < 0 ? this.floors.length - 1 : last);
  }
  /** What the player's floor pays, and how often he may still take that today. */
  private showClaim(info: AppMsg.LjlInfoRes): void {
    this.info = info;
    const { getTime, maxTime, isGet, curid } = info;
    const isOver = getTime >= maxTime;
    this.btnLab.text = isOver ? '明日可领' : '可 领';
    // Both conditions count: an attempt must be left today, and the server must have marked the
    // prize as ready with 1.
    setUsable(this.getBtn, !isOver && isGet === 1);
    this.proLab.text = `${getTime}/${maxTime}`;
    const floor = T_LJL_Level_Table.getVoByKey(curid);
    this.curLab.text = floor?.desc ?? '无';
    this.awardRow.show(floor ? [floor.award] : []);
  }
  private showFloor(index: number): void {
    const { scroller } = this;
    // Scrolls just far enough to bring the row in at the lower edge. With 10 floors and a height
    // of 353 the furthest scroll is 497: row 2 gives 0, row 5 gives 425 + 85 - 353 = 157, and row
    // 9 gives 497.
    const [top, end] = [index * PITCH, this.floors.length * PITCH - scroller.height];
    scroller.scrollV = top >= end ? end : top < scroller.height ? 0 : top + PITCH - scroller.height;
  }

  private claim(): void {
    if (this.isPlaying) {
      popTips('抽奖中稍后领取~');
      return;
    }
    // Only floor 1 drops the warning that claiming resets the floor and gives up the chance of a
    // higher one.
    const isTop = this.info?.curid === TOP;
    const text = isTop ? '是否确认领奖~' : '您仍有机会冲击更高层，领奖后将重置层数，是否确认领奖。';
    const ask = (): void => {
      // The list of costs is empty because a claim takes no items, unlike a refine.
      this.order.ask([], new AppMsg.LjlInfoReq({ type: CLAIM }), Id.LjlInfoReq);
    };
    const question = askPlayer(text, ask);
    question.setOkBtnLabel('确认领取');
    question.closeWith(this);
  }

  // ── The furnace ────────────────────────────────────────────────────────────

  get isPlaying(): boolean {
    // An open order covers the time until the answer, `won` the time from there to the end of the
    // animation. `LjlView` also reads this before it changes tabs or closes.
    return this.order.isOpen || this.won !== undefined;
  }
  private turnSkip(): void {
    if (this.isPlaying) popTips('抽奖进行中,请稍后再试~');
    else this.selectBmp.visible = !this.selectBmp.visible;
  }
  private refine(): void {
    if (this.isPlaying) return;
    if (CONFIG.getPropNum(PILL) < PRICE) {
      popTips('道具数量不足~');
      return;
    }
    this.order.ask([{ itemId: PILL, count: PRICE }], new AppMsg.LjlInfoReq({ type: REFINE }), Id.LjlInfoReq);
    this.freshProp();
  }
  /** Points and gifts of a refine, or the prize of a floor. */
  lotteryBack({ type, addItem }: AppMsg.LjlLottery): void {
    this.order.end();
    const { info } = this;
    // He leaves the floor that has paid him.
    if (type === CLAIM && info) {
      // Brings the state up to date without asking the server: 1/3 becomes 2/3 and the button goes
      // dead. `Object.assign` changes `info` itself, so the comparison below already sees a score
      // of 0.
      this.showClaim(Object.assign(info, { getTime: info.getTime + 1, isGet: 0, curScore: 0, curid: 0 }));
    }
    if (this.won) {
      // Nobody waited for it any more, and the furnace burns again.
      payOut(addItem)();
      return;
    }
    // Only entries of pill points are added up: 120 and 30 make 150, whatever gifts come with
    // them.
    const points = addItem.reduce(
      (sum, { itemId, count }) => (itemId === PropEnum.PILL_POINTS ? sum + Number(count) : sum),
      0,
    );
    // Only a better score can move the player up, so with 100 standing, 150 asks for the state
    // again and 80 doesn't. The check of `destroyed` matters because `destroy` itself may pay, and
    // a dead view must not send requests.
    const isHigher = points > Number(info?.curScore ?? 0);
    const won = payOut(addItem, { after: () => isHigher && !this.destroyed && this.askState() });
    // These are paid without setting `won`, so the page is free again at once.
    if (type === CLAIM || this.selectBmp.visible) {
      won();
      return;
    }
    // Must be set before the script starts, so that `isPlaying` holds throughout and `showAward`
    // finds something to pay.
    this.won = won;
    this.stop = run(this.burn(points), () => this.showAward());
  }
  /**
   * The steps run one after another: the flags come off only after the first act, the reels then
   * spin to `points`, and the flags return after the last act, ready for the next refine.
   */
  private *burn(points: number): Script {
    const { furnace } = this;
    SoundMgr.playSound('forge_ing');
    yield new Act(furnace, 'xi', 'start').end;
    this.cover(false);
    yield this.itemGroup.spin(points);
    SoundMgr.playSound('hb_open');
    yield new Act(furnace, 'kai', 'idle').end;
    this.cover(true);
  }
  private cover(on: boolean): void {
    this.flags.visible = on;
    this.itemGroup.visible = !on;
  }
  private showAward(): void {
    const { won } = this;
    // Cleared before the call, so the prize can't be paid twice, whether the script or `destroy`
    // gets here first.
    this.won = undefined;
    won?.();
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The order matters: the script stops before the reels it moves are destroyed, and the waiting
    // prize is paid last, when `destroyed` already keeps its `after` from asking for the state.
    this.stop?.();
    this.order.leave();
    this.state.leave();
    this.buttons.release();
    super.destroy({ children: true });
    this.showAward();
  }
}
