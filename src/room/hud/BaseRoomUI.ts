import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import type { EntryName } from '../../core/entries/entries';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { IconUtil } from '../../core/res/IconUtil';
import { um } from '../../core/session/player';
import { type Container, type Group, Picture, type PointData } from '../../engine/display';
import { clearTimer, setTimer } from '../../engine/ticker';
import { getGunPointByPos, getPosByFlip } from '../actors/seats';
import type { ShowHud } from '../shows/ShowRoom';
import { BossNotices } from './base/BossNotices';
import { GunUnlock } from './base/GunUnlock';
import { Horns } from './base/Horns';
import { LaserHost } from './base/LaserHost';
import { RoomSkills } from './base/RoomSkills';
import { SeatGuns } from './base/SeatGuns';
import { SidePanels } from './base/SidePanels';
import { TopButtons } from './base/TopButtons';
import { GameFishingUI } from './GameFishing';
import { axisOf, keySize, OwnKey, ownKey, SEATS, type Seat, widen } from './places';
import { leftColumns } from './sideParts';
import type { WarView } from './skills/WarView';

/** In a match the score stands below the side menu's key. */
const SCORE = 45;
/** The middle of a rate's plate, above the edge of the stage. */
const PLATE = 26;
const STRANGER = 'SpecialRoomui_coinbg1_png';
const HERE = 500;

/**
 * What lies over the pond: four seats with their places for effects, and the widgets of the parts below. Anchors and
 * whatever takes a `Roomer` speak of server seats and the flip; everything else means the seat as it shows.
 */
export class BaseRoomUI extends GameFishingUI implements ShowHud {
  readonly uiOffsetX = ScreenFit.offsetX;
  /** The own seat is on the left. */
  isLeft = true;
  readonly guns = new SeatGuns(this);
  readonly skills = new RoomSkills(this);
  readonly laser = new LaserHost(this);
  readonly topButtons = new TopButtons(this);
  readonly horns = new Horns(this);
  readonly bossNotices = new BossNotices(this);
  readonly panels = new SidePanels(this);
  readonly gunUnlock = new GunUnlock(this);
  /** Only where they are thrown. */
  declare readonly warheads?: WarView;
  private yourPos?: Picture;
  private yourPosTimer = -1;
  /** Shows that count over the pond, and those of them that count an own win. */
  private readonly counting = new Set<Container>();
  private readonly ownCounting = new Set<Container>();

  constructor() {
    super();
    this.eventMode = 'passive';
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    CONFIG.delayPopShop = false;
    AutoFFPopUtils.isRoomNext = false;
    for (const seat of SEATS) this.setGunVisableByPos(seat, false);
    this.skills.superSkillLoaded();
    this.horns.haojiaoLoaded();
    this.topButtons.initNextRoomJoin();
    if (CONFIG.isClassic(um().getRoomType()) || CONFIG.isEnergy(um().getRoomType())) {
      this.topButtons.showBossFightProcess();
    }
    this.topButtons.checkSLBActivity();
    this.panels.open();
  }
  /** The button of an event, where one stands. */
  eventButton(entry: EntryName): Container | undefined {
    return entry === 'SlbRankButton' ? this.topButtons.hunters : undefined;
  }
  /** Makes the turrets. The room starts inside this call: the HUD must be complete. */
  gunTemp(): void {
    this.guns.makeGuns();
    _Notification_.send(NotifyEnum.ROOM_UI_INIT_END);
  }

  /**
   * Something that the player has won is counted over the pond: what hangs there steps aside until that show is gone, and
   * takes no taps meanwhile. The guns fire on.
   */
  stepAside(show: Container): void {
    this.ownCounting.add(show);
    this.makeRoom(show);
    this.skills.closeKillShandanBtnView();
    this.closeWarGroup();
  }
  /** The same for what another player has won: it counts between what is the player's own, where little else hangs. */
  makeRoom(show: Container): void {
    this.counting.add(show);
    show.once('destroyed', () => {
      this.counting.delete(show);
      this.ownCounting.delete(show);
      if (!this.destroyed) this.clearMiddle();
    });
    this.clearMiddle();
  }
  /** What hangs at the left: the entries, with the task above, the events and an offer beside them. */
  private get atLeft(): Container[] {
    const { gift } = this.gunUnlock;
    return [this.leftBtnGroup, this.lBtnGroup, this.roomTaskGroup, this.energyBtn, ...(gift ? [gift] : [])];
  }
  private clearMiddle(): void {
    const isOwn = this.ownCounting.size > 0;
    const isAny = this.counting.size > 0;
    const middle = [this.guideTaskGroup, this.bossTipsGroup, this.bossGroup];
    for (const part of [...middle, ...this.atLeft]) part.renderable = !isOwn;
    // News, and what plays in small at the other seats, would lie on anybody's sum.
    const own = this.isLeft ? this.posEff_8 : this.posEff_9;
    for (const part of [this.messageGroup, this.posEff_8, this.posEff_9, this.posEff_10, this.posEff_11]) {
      part.renderable = !isAny || part === own;
    }
    this.skills.stepAside(isOwn);
    this.topButtons.stepAside(isAny);
  }

  // ── Places ─────────────────────────────────────────────────────────────────

  getGunPointByPos(seat: number, flip: boolean): Group {
    return [this.posEff_0, this.posEff_1, this.posEff_2, this.posEff_3][getPosByFlip(seat, flip)];
  }
  getUserRoomStateByPos(seat: number, flip: boolean): Group {
    return [this.posEff_8, this.posEff_9, this.posEff_10, this.posEff_11][getPosByFlip(seat, flip)];
  }
  getSuperEffectPointByPos(seat: number, flip: boolean): Group {
    return [this.posEff_30, this.posEff_31, this.posEff_32, this.posEff_33][getPosByFlip(seat, flip)];
  }
  getUserRoomHuoBiByPos(seat: number, flip: boolean): Group {
    const places = [this.huoBiEffect_0, this.huoBiEffect_1, this.huoBiEffect_2, this.huoBiEffect_3];
    return places[getPosByFlip(seat, flip)];
  }
  /** Holds what belongs to a seat: marks of bankruptcy and relief. */
  getGunGroup(screenSeat: number): Group | undefined {
    return [this.pos_0, this.pos_1, this.pos_2, this.pos_3][screenSeat];
  }
  getGunGroupPos(screenSeat: number): PointData {
    return axisOf(screenSeat as Seat);
  }
  /** The muzzle, on the stage; read it before the next call. */
  getGunByPos(screenSeat: number, clone = false, index = 0): PointData {
    const gun = this.guns.getGunTempByPos(screenSeat, clone, index);
    return gun?.gunFirePos() ?? getGunPointByPos(screenSeat, false) ?? this.position;
  }

  // ── Seats ──────────────────────────────────────────────────────────────────

  /** A free seat waits for a player. */
  setGunVisableByPos(screenSeat: number, shown: boolean): void {
    this.guns.at(screenSeat)?.setTaken(shown);
  }
  /** Something else stands in the turret's place. */
  hideGunByPos(screenSeat: number, shown: boolean): void {
    this.guns.at(screenSeat)?.showTurret(shown);
  }

  /** Puts what belongs to the own seat on its side. */
  layoutOtherBtn(isLeft: boolean): void {
    this.isLeft = isLeft;
    this.showOwnSeat(isLeft);
    const [own, other] = isLeft ? ([0, 1] as const) : ([1, 0] as const);
    this[`coinbg${own}`].position.set(own ? 232 : 7, 17);
    this[`coinbg${own}`].key = IconUtil.getRoomKuangById(um().getCurKuangId());
    this[`coinbg${other}`].position.set(other ? 241 : 6, other ? 53 : 47);
    this[`coinbg${other}`].key = STRANGER;
    this[`gemLab_num_${own}`].visible = this[`stone${own}Bmp`].visible = true;
    this[`gemLab_num_${other}`].visible = this[`stone${other}Bmp`].visible = false;
    this[`glod${other}Bmp`].y = 56;
    this[`goldLab_num_${other}`].y = 74;

    this[`autoGroup_${own}`].addChild(this.guns.addAutoFire());
    const plate = this[`rateBG${own}`];
    plate.eventMode = 'static';
    plate.off('pointertap').on('pointertap', () => this.guns.modifPowHandler());
    const more = this[`addRateBtn_${own}`];
    this.bindUIClick(more, () => this.guns.modifPowHandler());
    // Both reach down to the edge of the stage.
    widen(plate, PLATE - keySize() / 2, plate.width);
    widen(more, PLATE - keySize() / 2);
    this.panels.setSide(isLeft);

    const { x, y: row } = ownKey(OwnKey.MENU, isLeft);
    const { x: horn } = ownKey(OwnKey.HORN, isLeft);
    const y = row - (CONFIG.isMatch(um().getRoomType()) ? SCORE : 0);
    for (const key of [this.shrinkBtn, this.callBtn, this.callBigBtn]) widen(key);
    this.shrinkBtn.position.set(x, y);
    for (const arrow of [this.left_icon, this.right_icon]) arrow.scale.x = isLeft ? 1 : -1;
    this.callBtn.position.set(horn, y);
    this.callBigBtn.position.set(horn, y);
    this.callGroup.position.set(isLeft ? horn + 47 : horn - 47, y - 44);
    // They hang lower where the own keys stand at the right.
    const { top, lower } = leftColumns();
    const by = top + (isLeft ? 0 : lower) - this.leftBtnGroup.y;
    for (const part of this.atLeft) part.y += by;
  }

  /** A sign over the own seat, until the player has found it. */
  showYourPos(screenSeat: number): void {
    const { x, y } = this.getGunGroupPos(screenSeat);
    this.hideYourPos();
    const sign = new Picture('youAreHere_png');
    this.yourPos = sign;
    sign.label = 'yourTips';
    sign.eventMode = 'none';
    sign.pivot.set(148.5, 200);
    sign.position.set(x + 3, y);
    this.yourPosTimer = setTimer(() => TweenTools.shrink(this.addChild(sign), 0.05, 1500), HERE);
  }
  hideYourPos(_screenSeat?: number, hidden?: () => void): void {
    clearTimer(this.yourPosTimer);
    if (!this.yourPos) return;
    TweenTools.clearTween(this.yourPos);
    this.yourPos.destroy();
    this.yourPos = undefined;
    hidden?.();
  }

  /** The own player has nothing left and waits for relief, or no longer. */
  awaitRelief(_waits: boolean): void {}
  closeWarGroup(): void {
    this.warheads?.close();
  }

  destory(): void {
    this.hideYourPos();
    const parts = [this.guns, this.skills, this.laser, this.topButtons, this.horns];
    for (const part of [...parts, this.bossNotices, this.panels, this.gunUnlock]) part.destroy();
    this.destroy();
    this.removeFromParent();
    DBFactory.instance.destoryCache('fishing');
  }
}
