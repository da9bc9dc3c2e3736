/*
 * Creates the strike buttons that the room type allows, shows those the own seat has, and forwards
 * state changes to them and to the bar of props. superSkillLoaded makes the buttons and
 * checkSuperSKillBtn dresses and places them, so nothing is on the strip between the two. The bar
 * comes separately from frozenAndLock. Buttons and bar are optional fields, and calls for a part
 * that was not made mostly fall through without effect. `layer` and `isAside` carry the strip's
 * place and visibility from one layout to the next.
 */
import { PropEnum } from '../../../config/enums/items';
import { RequesetRoomState as Room } from '../../../config/enums/status';
import { T_Gun_Table } from '../../../config/guns';
import { talentUses } from '../../../config/talents';
import { CONFIG } from '../../../core/CONFIG';
import { OnHookModel, SkillAutoRelease } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { type Container, stage, toStage } from '../../../engine/display';
import type { AppMsg } from '../../../proto';
import type { BaseRoomUI } from '../BaseRoomUI';
import { FrozenAndLockUI } from '../FrozenAndLockUI';
import type { BaseAreaSkill } from '../skills/BaseAreaSkill';
import { GBKillSoonBtn, KillSoonBtn } from '../skills/killButtons';
import { MiShuSkillBtn } from '../skills/MiShuSkillBtn';
import { FireRainBtn, GBFireRainBtn } from '../skills/rainButtons';
import { SanDanBtn } from '../skills/SanDanBtn';
import { SanDianView } from '../skills/SanDianView';
import { hasStrike, YdnSkillBtn } from '../skills/YdnSkillBtn';

/** Between two buttons; many stand closer, so that they leave the turrets beside them free. */
const STEP = 100;
/**
 * Greatest distance from the first button to the last.
 */
const WIDEST = 420;
const EDGE = 40;
/** The strip of strikes stands over the bar. */
const STRIP = 172;
/**
 * An index into the gun table, not a number of bullets; `strike` looks up the bullets for its tip.
 */
const KILLS_FROM_GUN = 15;
/** Kinds of uses, as the seat counts them. */
const [RAIN, KILL, GB_RAIN, GB_KILL] = [0, 1, 2, 3];
/** The skills that strike an area, and the bar of props and skills. */
export class RoomSkills {
  private kill?: KillSoonBtn;
  private gbKill?: GBKillSoonBtn;
  private rain?: FireRainBtn;
  private gbRain?: GBFireRainBtn;
  private secretary?: MiShuSkillBtn;
  private card?: SanDanBtn;
  private cards?: SanDianView;
  private strikeBtn?: YdnSkillBtn;
  private bar?: FrozenAndLockUI;
  /** Where the strip lies now. */
  private layer?: Container;
  /** A show counts where they lie. */
  private isAside = false;

  constructor(protected readonly hud: BaseRoomUI) {}

  /**
   * Looked up anew at each access and possibly null, so callers test it or take a default.
   */
  private get seat(): Roomer | null {
    return Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
  }

  // ── The strip of strikes ───────────────────────────────────────────────────

  /** Makes what this kind of room allows; who has which skill decides later what shows. */
  superSkillLoaded(): void {
    // Without an own seat no button is made, and the optional calls further down then do nothing.
    const room = um().getRoomType();
    if (!this.seat) return;
    this.secretary = new MiShuSkillBtn();
    this.secretary.on('pointertap', () => this.callSecretary());
    if (CONFIG.isGunAdd(room)) this.card = new SanDanBtn();
    if (CONFIG.isEnergy(room) || room === Room.ROOM6 || room === Room.ROOM7) {
      const strike = (this.strikeBtn = new YdnSkillBtn());
      strike.on('pointertap', () => strike.useSkill());
      // changeYdnSkillPro drops any progress while the strike button is missing, so the button is
      // made before this call.
      CONFIG.getYdnSkillPro();
    }
    if (CONFIG.isTianLeiZhan(room)) {
      const isEnergy = CONFIG.isEnergy(room);
      // The tap handler holds the local constant, so it need not test the optional field.
      const kill = (this.kill = new KillSoonBtn(isEnergy));
      const gbKill = (this.gbKill = new GBKillSoonBtn(isEnergy));
      kill.on('pointertap', () => this.strike(kill));
      gbKill.on('pointertap', () => this.strike(gbKill));
    }
    if (CONFIG.isAnLeiZhen(room)) {
      const rain = (this.rain = new FireRainBtn());
      const gbRain = (this.gbRain = new GBFireRainBtn());
      rain.on('pointertap', () => rain.useSkill());
      gbRain.on('pointertap', () => gbRain.useSkill());
    }
    // The same animation that `rest` plays when a cooldown is over, so both kill buttons start out
    // as ready.
    this.kill?.playEF('bao');
    this.gbKill?.playEF('bao');
  }
  private callSecretary(): void {
    // Being in use outranks the cooldown when both flags are set. Otherwise only a notification
    // goes out; the button itself changes later, through useSkill and setMSSkill.
    if (this.secretary?.isUseing) popTips('技能效果生效中~');
    else if (this.secretary?.isCD) popTips('技能CD中，稍候再试~');
    else _Notification_.send(NotifyEnum.USE_MS_SKILL);
  }
  private strikes(): BaseAreaSkill[] {
    // Leaves out what this kind of room never made.
    return [this.kill, this.gbKill, this.rain, this.gbRain].filter((button) => !!button);
  }
  private strike(button: KillSoonBtn | GBKillSoonBtn): void {
    // No seat counts as gun 0 and ends in the tip, as gun 14 does. From gun 15 on the button
    // weighs the seat's coins against the gun, and gives its own tip if it refuses.
    const gun = this.seat?.getGunRate() ?? 0;
    if (gun < KILLS_FROM_GUN) {
      const shot = CONFIG.expandGunRate(T_Gun_Table.getVoByKey(KILLS_FROM_GUN)?.bulletNum ?? 0);
      popTips(`使用该技能需至少${shot}炮~`);
    } else if (button.checkUseEnableByEnergy(this.seat?.getCoins() ?? 0, gun)) button.useSkill(gun);
    else button.popTips(gun);
  }

  /** Looks, uses and places of all buttons, as the own seat is equipped now. */
  checkSuperSKillBtn(roomer: Roomer): void {
    this.freshSuperSkillSkin(roomer);
    // This brings the strip back to the HUD's own group, even if changeSkillLayer had moved it to
    // another layer.
    this.layOut(this.hud.skillGroup, roomer);
    const strong = roomer.getSuperLaserSkill() || roomer.getSuperDianJi() || roomer.getRageDianJi();
    // Each of the three strong skills gives look 1, which outranks the 2 of super rage; 0 is left
    // for a seat with none of them.
    this.bar?.setRageSkin(strong ? 1 : roomer.getSuperRage() ? 2 : 0);
    this.bar?.setCloneSkin(roomer.getSuperCloneSkill() ? 1 : 0);
  }
  private freshSuperSkillSkin(roomer: Roomer): void {
    const weapon = roomer.getGBId();
    this.rain?.changeSkin(roomer.getJRainKill() !== 0);
    this.kill?.freshUI();
    this.gbRain?.changeSkin(weapon);
    this.gbKill?.changeSkin(weapon);
    this.strikeBtn?.changeSkin(weapon);
    this.card?.freshProp();
    this.showUses(roomer);
  }
  /**
   * Separate from the skins because freshBtnUseCount changes nothing but these counts.
   */
  private showUses(roomer: Roomer): void {
    this.rain?.setUseCount(roomer.getSkillMaxNumByType(RAIN));
    this.kill?.setUseCount(roomer.getSkillMaxNumByType(KILL));
    this.gbRain?.setUseCount(roomer.getSkillMaxNumByType(GB_RAIN));
    this.gbKill?.setUseCount(roomer.getSkillMaxNumByType(GB_KILL));
  }
  /**
   * The order of this list is the order on the strip from left to right. A button appears only if
   * the room made it and the seat has its skill; auto play relies on the same list.
   */
  private shown(roomer: Roomer): Container[] {
    const weapon = roomer.getGBId() !== 0;
    const buttons: [button: Container | undefined, has: boolean][] = [
      [this.secretary, roomer.getMSId() !== 0],
      [this.kill, roomer.getSoonKill() !== 0],
      [this.rain, roomer.getRainKill() !== 0 || roomer.getJRainKill() !== 0],
      [this.gbRain, weapon],
      [this.gbKill, weapon],
      [this.card, CONFIG.gunAddPropCount() > 0],
      [this.strikeBtn, hasStrike(roomer.getGBId())],
    ];
    // Mapping to an empty or a one-element array filters and drops the pair in one go, which also
    // rids the type of undefined.
    return buttons.flatMap(([button, has]) => (button && has ? [button] : []));
  }
  private layOut(layer: Container, roomer: Roomer): void {
    const shown = this.shown(roomer);
    // Up to five buttons keep the full step of 100, as four steps make 400. Six stand 420 / 5 = 84
    // apart and seven 420 / 6 = 70. The lower bound of 1 avoids a division by zero for a single
    // button.
    const step = Math.min(STEP, WIDEST / Math.max(1, shown.length - 1));
    // Empties the former layer altogether, so buttons whose skill is gone disappear and nothing
    // else should live on that layer.
    this.layer?.removeChildren();
    this.layer = layer;
    // A new layer knows nothing of a show in progress, so the state is applied again at each
    // layout.
    layer.renderable = !this.isAside;
    for (const [i, button] of shown.entries()) {
      button.position.set(EDGE + step * i, EDGE);
      layer.addChild(button);
    }
    // Three buttons end at x = 40 + 200 = 240. On a stage 750 wide the layer then starts at (750 -
    // 240 - 40) / 2 = 235, which puts the middle button at 375, the centre. With no buttons the
    // last x counts as 0.
    const last = shown.at(-1)?.x ?? 0;
    layer.position.set((stage.width - last - EDGE) / 2, stage.height - STRIP);
  }
  /** Also on that layer: buttons that nobody sees take no taps. */
  stepAside(isCounting: boolean): void {
    // Kept in a field as well, because layOut may switch to another layer while the show still
    // counts.
    this.isAside = isCounting;
    if (this.layer) this.layer.renderable = !isCounting;
  }
  /** Over the shows of some bosses the buttons stay in reach on a layer of their own. */
  changeSkillLayer(layer: Container): void {
    // Without a seat the strip stays where it is.
    if (this.seat) this.layOut(layer, this.seat);
  }
  changeSkillToYuanLayer(): void {
    if (this.seat) this.layOut(this.hud.skillGroup, this.seat);
  }

  /** Auto play uses what it may, the divine weapon first. */
  tryAutoReleaseSkill(): void {
    const { seat } = this;
    if (!seat || Director.getModelByKey(OnHookModel).getSkillAutoRelease() !== SkillAutoRelease.Auto) return;
    // A button can exist in this room although the seat lacks its skill, so being made is not
    // enough to be used.
    const shown = new Set(this.shown(seat));
    for (const button of [this.gbKill, this.gbRain, this.kill, this.rain]) {
      // The loop does not stop at the first success; one pass may set off several skills.
      if (button && shown.has(button) && button.canUseSkill()) button.autoUseSkill(seat.getGunRate());
    }
  }
  freshBtnUseCount({ list }: AppMsg.TFInfoRes): void {
    const { seat } = this;
    if (!seat) return;
    // The seat takes the new talent uses before showUses asks it for the maximum counts.
    seat.talentUses = talentUses(list.map(({ lv }) => lv));
    this.showUses(seat);
  }
  /** A resonance has risen, or another level of rage is chosen: "rage", "soon" or "all". */
  changeRoomSkill(kind: string): void {
    // Each test rules out the other's kind, so "all" passes both.
    if (kind !== 'soon') this.bar?.setRageSkin();
    if (kind !== 'rage') this.kill?.freshUI();
  }

  // ── States of the buttons ──────────────────────────────────────────────────

  /** The light that shows that the skill is about to strike. */
  setKSStatusByLv(on: boolean): void {
    // Switching off only stops the animation; the cooldown look comes from setSKCDByLv.
    if (on) this.kill?.playEF('sdcx');
    else this.kill?.stopEF();
  }
  setGBKSStatusByLv(on: boolean): void {
    if (on) this.gbKill?.playEF('sdcx');
    else this.gbKill?.stopEF();
  }
  /**
   * Shared by the four cooldown setters below: 'cd' while the skill rests, 'bao' when it is ready
   * again. A button this room lacks is passed over, and `start` goes on to the button unchanged.
   */
  private rest(button: BaseAreaSkill | undefined, on: boolean, start: boolean): void {
    button?.playEF(on ? 'cd' : 'bao');
    button?.setCDStatus(on, start);
  }
  setSKCDByLv(on: boolean, start = false): void {
    this.rest(this.kill, on, start);
  }
  setGBSKCDByLv(on: boolean, start = false): void {
    this.rest(this.gbKill, on, start);
  }
  fireRainCD(on: boolean, start = false): void {
    this.rest(this.rain, on, start);
  }
  gbFireRainCD(on: boolean, start = false): void {
    this.rest(this.gbRain, on, start);
  }
  fireRainStaus(on: boolean): void {
    // When the rain ends the button turns to its resting look; fireRainCD(false) makes it ready
    // again.
    this.rain?.playEF(on ? 'cx' : 'cd');
  }
  gbFireRainStaus(on: boolean): void {
    this.gbRain?.playEF(on ? 'cx' : 'cd');
  }
  reduceFireRainUseCount(): void {
    this.rain?.reduceUseCount();
  }
  reduceKillSoonUseCount(): void {
    this.kill?.reduceUseCount();
  }
  reduceGBRainUseCount(): void {
    this.gbRain?.reduceUseCount();
  }
  reduceGBKillSoonCount(): void {
    this.gbKill?.reduceUseCount();
  }
  getSoonIndex(): number {
    // Without a kill button the index is 0.
    return this.kill?.getSoonIndex() ?? 0;
  }

  // ── The secretary, the scatter shot and the divine weapon ──────────────────

  setMSSkill(on: boolean): void {
    // Her state shows in two places, on her own button and on the bar, and both must change
    // together.
    this.secretary?.effectStatus(on);
    this.bar?.setMSStatus(on);
  }
  changeMsSkin(roomer: Roomer, _flip: boolean): void {
    // Other players change their secretaries too, but this button belongs to the own seat.
    if (isMe(roomer.getUserId())) this.secretary?.changeSkillid();
  }
  useSkill(): void {
    this.secretary?.useSkill();
  }
  getMiShuSkillBtnPos(): [x: number, y: number] {
    // Made but not on the strip, she has no parent and so no place on the stage; [0, 0] stands for
    // that.
    if (!this.secretary?.parent) return [0, 0];
    const { x, y } = toStage(this.secretary, { x: 0, y: 0 });
    return [x, y];
  }
  setSanDianStatus(cardId: number): void {
    if (cardId > 0) this.card?.playEF(cardId);
    else this.card?.stopEF();
  }
  changeSanDian(itemId: number): void {
    this.card?.changeSkillid(itemId);
  }
  openKillShandanBtnView(): void {
    if (!this.card) return;
    // Made at the first opening and used again afterwards. The place is reckoned each time, since
    // a layout may have moved the card button in between.
    this.cards ??= new SanDianView();
    const { x, y } = toStage(this.card, { x: 40, y: 0 });
    this.cards.position.set(x, y);
    this.hud.addChild(this.cards);
    this.cards.playAni();
  }
  closeKillShandanBtnView(): void {
    // Without a parent the view is already off the stage, and there is nothing to close.
    if (this.cards?.parent) this.cards.closeAni();
  }
  checkSanDianMax(): void {
    this.cards?.checkMaxRate();
  }
  changeYdnSkillPro(progress: AppMsg.YDNSKillGhsyProRes): void {
    this.strikeBtn?.drawProgress(progress);
  }

  // ── The bar ────────────────────────────────────────────────────────────────

  frozenAndLock(showsGround = true, showsPicker = true): void {
    this.bar = this.hud.addChild(new FrozenAndLockUI(showsGround, showsPicker));
    this.bar.label = 'skillBar';
    // Centred at the bottom edge: a bar 600 wide on a stage of 750 starts at x = 75. Its size can
    // be read only once it is built.
    this.bar.position.set((stage.width - this.bar.width) / 2, stage.height - this.bar.height);
    _Notification_.send(NotifyEnum.SET_PROP_NUM);
  }
  getFrozenAndLockUI(): FrozenAndLockUI | undefined {
    return this.bar;
  }
  startContinueById(itemId: number): void {
    this.bar?.startAutoById(itemId);
  }
  closeContinueById(itemId: number): void {
    this.bar?.closeContinueById(itemId);
  }
  closeContinueAll(): void {
    this.closeContinueById(-1);
  }
  hideRoomSkillView(kind: string): void {
    if (kind === 'rage') this.bar?.hideSkillView();
  }
  /** Where a card that comes back flies to. */
  getFrozenAndLockPos(itemId: number): [x: number, y: number] {
    const { bar, hud } = this;
    // This item has a big button of its own outside the bar. For other items, a missing bar gives
    // the middle of the bottom edge, and an item the bar does not hold gives the bar's left end.
    if (itemId === PropEnum.CALL) return [hud.callBigBtn.x, hud.callBigBtn.y];
    if (!bar) return [stage.width / 2, stage.height];
    return [bar.x + (bar.getSkillById(itemId)?.x ?? 0), bar.y + 30];
  }

  destroy(): void {
    // Buttons that the last layout left out hang on no parent, so destroying the layers would not
    // reach them.
    for (const button of this.strikes()) button.destroy();
    for (const part of [this.secretary, this.card, this.cards, this.strikeBtn]) part?.destroy();
    this.bar?.destroy();
  }
}
