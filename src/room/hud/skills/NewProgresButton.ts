/*
 * Turns presses on a card button into uses, repeats, pauses or tips, and shows count, price and
 * cooldown. A tap reaches the owner through the click callback, which is told whether the press
 * was long. The owner starts the cooldown with startBtnTick, or with grant when the use is
 * confirmed, and both end in stopBtnTick. That method reopens the button and, while repeating is
 * on, sends CONTINUE_SKLL so that the next use can follow. The ready, granted, repeats and paused
 * flags carry the state between these steps.
 */
import { BagItemType, PropEnum } from '../../../config/enums/items';
import { T_Item_Table } from '../../../config/general';
import { DBCache } from '../../../core/armature/DBCache';
import { CONFIG } from '../../../core/CONFIG';
import { OnHookModel } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { SkillMask } from '../../../core/motion/SkillMask';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { LongPressTipsView } from '../../../core/ui/LongPressTipsView';
import { myId } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import type { Armature } from '../../../engine/armature/Armature';
import { Clip } from '../../../engine/clip';
import { getTimer } from '../../../engine/clock';
import { toStage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../../proto';
import { ProgressButtonSkin } from '../barSkins';

const LONG = 800;
const MOST = 9999;
const PRICE_SPAN = 100;
/** When a card is asked for anew: after it has run, or after a refusal. */
const [AT_ONCE, LATER] = [50, 1000];
const AUTO_PLAYS = '请先停止自动挂机.';
/** They are bought with forge stones; all others with gems. */
const FOR_STONES: ReadonlySet<number> = new Set([PropEnum.FROZEN, PropEnum.LOCK, PropEnum.RAGE, PropEnum.CLONE]);
const RAGES: ReadonlySet<number> = new Set([PropEnum.RAGE, PropEnum.FREE_RAGE]);

const digits = (): BitmapLabel => Object.assign(new BitmapLabel('font13_fnt', '0'), { eventMode: 'none' as const });

/**
 * A card's round button: how many are held or what one costs, and how long it still cools down. A long press uses it again and
 * again, or tells what it is.
 */
export class NewProgresButton extends ProgressButtonSkin {
  isLock = false;
  private itemId = -1;
  /**
   * False from startBtnTick until stopBtnTick or initObj; a tap in between does not reach the
   * click callback.
   */
  private ready = true;
  /** The server lets it run; until then it only seems to. */
  private granted = false;
  private repeats = false;
  private paused = false;
  /**
   * Set by delayVisible: the button stays until its cooldown ends and then hides, unless setNum
   * brings a positive count first.
   */
  private hidesLater = false;
  private notForSale = false;
  private isFree = false;
  private total = 0;
  private pressed = 0;
  private timer = -1;
  private roomer: Roomer | null = null;
  private click?: (long: boolean) => void;
  private glow?: Clip;
  private secretary?: Armature;
  private readonly held = this.numGroup.addChild(digits());
  private readonly price = this.gemCostGroup.addChild(digits());
  private readonly shade = new SkillMask(this.cdGroup, 70);

  constructor(
    private readonly art: string,
    private readonly autoUse = false,
  ) {
    super();
    // The cooldown shade is drawn into cdGroup, so this mask cuts it to the shape of the icon.
    this.cdGroup.mask = this.iconMask;
    this.changeSkin('');
    this.setGMStatus(0);
    this.showHeld('0');
    // What stands over the bar can be touched between them.
    for (const badge of [this.freeImg, this.gmIcon, this.gmGroup]) badge.eventMode = 'none';
    this.hitbmp.eventMode = 'static';
    this.hitbmp.on('pointerdown', this.press, this);
    this.hitbmp.on('pointerup', this.release, this);
    this.hitbmp.on('pointerupoutside', this.cancel, this);
    this.hitbmp.on('pointercancel', this.cancel, this);
  }

  // ── What it stands for ─────────────────────────────────────────────────────

  setSkillId(itemId: number): void {
    this.itemId = itemId;
    this.gemIcon.key = FOR_STONES.has(itemId) ? 'goodsicon_40014_png' : 'common_diamond_png';
    this.roomer = Director.getModelByKey(RoomModel).getRoomerById(myId());
  }
  setGemCost(price: number): void {
    // A price of zero means the card can't be bought, and setNum then keeps showing the count even
    // when it is 0.
    this.notForSale = !price;
    this.gemGroup.visible = !!price;
    if (!price) return;
    this.price.text = `${price}`;
    this.price.pivot.y = this.price.height / 2;
    // Icon and price are set against the right edge. With an icon 30 wide and a price 25 wide, the
    // icon stands at 100 - 30 - 25 - 5 = 40 and the price runs from 70 to 95.
    this.gemIcon.x = PRICE_SPAN - this.gemIcon.width - this.price.width - 5;
    this.gemCostGroup.x = this.gemIcon.x + this.gemIcon.width;
  }
  setTimeTotal(seconds: number): void {
    // Kept in milliseconds with 0.3 seconds added: 5 seconds become 5300.
    this.total = 1000 * (seconds + 0.3);
  }
  /** `long` tells that a warhead was held. */
  setButtonClickFun(click: (long: boolean) => void): void {
    this.click = click;
  }
  setPauseClickFun(click: (long: boolean) => void): void {
    this.setButtonClickFun(click);
  }
  setTypeWar(): void {
    this.scale.set(0.75);
  }
  setLock(on: boolean): void {
    this.isLock = on;
    this.lockedImg.visible = on;
  }
  setFree(on: boolean): void {
    this.isFree = on;
    // The badge needs a held count above zero, so setNum calls this again after each change of the
    // count.
    this.freeImg.visible = on && this.getNum() > 0;
  }
  /** Levels are shown by the resonance badge alone. */
  setLv(_level: number): void {
    this.lvImg.visible = false;
  }
  /**
   * The height depends on isFree at the moment of the call; a later setFree does not move the
   * badge.
   */
  setGMStatus(level: number): void {
    this.gmIcon.visible = this.gmGroup.visible = level > 0;
    // Free cards say so above it.
    this.gmIcon.y = this.gmGroup.y = this.isFree ? 22 : -16;
    this.gmLevel.text = `Lv.${level}`;
  }
  changeSkin(key: string): void {
    // Icon and mask change together, or the shade would keep the outline of the former picture. An
    // empty key brings back the button's own art.
    this.iconBmp.key = this.iconMask.key = key || `${this.art}_png`;
  }
  AddSpecialBg(): void {
    this.Bg.visible = CONFIG.isSpecialNormal(um().getRoomType());
    if (this.Bg.visible) this.Bg.key = 'roomui_di4_png';
  }

  /**
   * Shows either the price or the count. "0" with a price of 20 shows the price; "12000" shows the
   * count as 9999. The price must have been set before, since it decides which of the two appears.
   */
  setNum(text: string): void {
    const count = Number(text);
    if (count > 0) this.hidesLater = false;
    const buys = !this.notForSale && count === 0 && this.price.text !== '-1';
    this.gemGroup.visible = buys;
    this.numGroup.visible = !buys;
    this.showHeld(count > MOST ? `${MOST}` : text);
    // Comes after showHeld because setFree reads the count back from the label.
    this.setFree(this.isFree);
  }
  getNum(): number {
    // Read from the label, so it is never above 9999 after setNum, however many are held.
    return Number.parseInt(this.held.text, 10);
  }
  isClick(): boolean {
    return this.ready;
  }
  getSkillId(): number {
    return this.itemId;
  }
  isAutoUse(): boolean {
    return this.autoUse;
  }
  continueUse(): boolean {
    return this.repeats;
  }

  // ── Cooling down ───────────────────────────────────────────────────────────

  initObj(): void {
    this.ready = true;
  }
  startBtnTick(): void {
    this.ready = this.granted = false;
    // What is used again and again may last longer at this seat.
    const longer = this.autoUse ? (this.roomer?.getItemLiveAdd() ?? 0) : 0;
    // The bonus is a fraction of the total: 5300 ms with a bonus of 0.2 runs 6360 ms.
    this.shade.start(this.total * (1 + longer), this.stopBtnTick, this);
  }
  /** The answer has come: from now on it runs. */
  grant(): void {
    // startBtnTick clears the granted flag, so it has to run before the flag is set.
    this.startBtnTick();
    this.granted = true;
  }
  /**
   * Ends a cooldown, whether the shade ran out or the owner calls it early. A run that was never
   * granted is not counted and waits longer before the next try.
   */
  stopBtnTick(): void {
    const isRage = RAGES.has(this.itemId);
    // Copied before the flag is cleared, because both the count and the repeat delay below depend
    // on it.
    const { granted } = this;
    this.granted = false;
    if (granted) Director.getModelByKey(OnHookModel).useCount(this.itemId);
    // Must be true before the repeat message goes out, or a listener that asks isClick would find
    // the button still cooling.
    this.ready = true;
    this.shade.stop();
    if (isRage) _Notification_.send(NotifyEnum.END_LASER_EFFECT, { propid: this.itemId });
    if (this.hidesLater) this.visible = false;
    // The next use is asked for after 50 ms if this run was granted, after 1000 ms if not.
    if (this.autoUse && this.repeats) this.useAgain(granted ? AT_ONCE : LATER);
    // The run is over, so a pause must not outlive it. For a rage card at a seat that allows
    // pausing, the message is sent even if nothing was paused.
    if (this.mayPause) this.setPause(false);
  }
  delayVisible(): void {
    this.hidesLater = true;
  }

  // ── Again and again ────────────────────────────────────────────────────────

  showEffect(): void {
    this.repeats = true;
    // Built on first use and kept afterwards; closeEffect only stops it and takes it off the
    // button.
    if (!this.glow) {
      this.glow = new Clip('wb3mc', 'get');
      this.glow.rate = 4.5;
      this.glow.pivot.set(88.5, 87);
      this.glow.position.set(48, 47.5);
      this.glow.scale.set(0.8);
      this.glow.eventMode = 'none';
    }
    this.glow.play(1);
    this.addChild(this.glow);
    // While the button cools down nothing is sent here: stopBtnTick sees the repeats flag and goes
    // on from there.
    if (this.ready) this.useAgain();
  }
  closeEffect(): void {
    this.repeats = false;
    this.glow?.stop();
    this.glow?.removeFromParent();
  }
  /** The secretary sits on the button while her skill runs. */
  setMSStatus(on: boolean): void {
    const key = `ms_${um().getMSId()}_UI`;
    if (!on || !um().getMSId()) {
      this.dismiss();
      return;
    }
    this.secretary ??= DBCache.Inst().get(key, key, key);
    this.secretary.scale.set(1.3);
    this.secretary.eventMode = 'none';
    this.secretary.play('idle3', 0);
    this.msGroup.addChild(this.secretary);
  }

  destory(): void {
    // Allows a second call, which would otherwise touch parts that are already destroyed.
    if (this.destroyed) return;
    // The cached armature is handed back first, since destroying the children would take it along.
    this.dismiss();
    this.closeEffect();
    // closeEffect has just taken the glow off the button, so destroying the children no longer
    // reaches it.
    this.glow?.destroy();
    this.cancel();
    this.shade.stop();
    this.destroy({ children: true });
  }

  private dismiss(): void {
    DBCache.Inst().revert(this.secretary);
    this.secretary = undefined;
  }
  private showHeld(text: string): void {
    this.held.text = text;
    this.held.position.set(95, 12);
    // The pivot is the middle of the right edge, so longer numbers grow to the left: a label 40
    // wide covers 55 to 95.
    this.held.pivot.set(this.held.width, this.held.height / 2);
  }
  private useAgain(time = AT_ONCE): void {
    // Uses nothing itself. It announces the card and the delay in milliseconds, and the listener
    // decides what follows.
    _Notification_.send(NotifyEnum.CONTINUE_SKLL, { propid: this.itemId, time });
  }
  /** Some guns let their rage rest. Who has put on another one meanwhile still wakes it. */
  private get mayPause(): boolean {
    return this.paused || (RAGES.has(this.itemId) && !!this.roomer?.getSuperPauseRage());
  }
  private setPause(on: boolean): void {
    // The flag, the picture, the seat and the server are changed together here. The message names
    // PropEnum.RAGE for either kind of rage card.
    this.paused = on;
    this.pauseBmp.visible = on;
    this.roomer?.setSuperPauseIng(on);
    const message = new AppMsg.PauseSkill({ skillid: PropEnum.RAGE, status: on ? 1 : 0, userid: myId() });
    NetManager.send(message, MsgActionDefine.PauseSkill);
  }

  // ── Pressing ───────────────────────────────────────────────────────────────

  private press(): void {
    clearTimer(this.timer);
    this.pressed = getTimer();
    if (this.autoUse && !this.repeats) _Notification_.send(NotifyEnum.PLAY_LONG_TOUCH_EFF, this);
    // Runs out after 800 ms unless release or cancel clears it first.
    this.timer = setTimer(this.hold, LONG, this);
  }
  private hold(): void {
    this.timer = -1;
    // A warhead goes to the callback as a long press, an unlocked automatic card switches its
    // repeating on or off, and other cards show their tips. A locked automatic card therefore
    // shows tips too.
    if (T_Item_Table.getVoByKey(this.itemId)?.type === BagItemType.WARHEAN) {
      if (this.ready) this.click?.(true);
    } else if (this.autoUse && !this.isLock) {
      if (this.refused()) return;
      CONFIG.checkHideFirstEnterRoom();
      if (this.repeats) this.closeEffect();
      else this.showEffect();
    } else if (this.itemId) {
      const tips = LongPressTipsView.instance;
      const { x, y } = toStage(this, { x: 0, y: 0 });
      if (tips.setData(x, y, this.itemId)) Director.getTopLayer().addChild(tips);
    }
  }
  private release(): void {
    // Clears the timer first, so one press can't count as a tap and as a long press as well.
    this.cancel();
    // A press at 1000 released at 1300 lasted 300 ms and is a tap; one released at 1900 was
    // already dealt with by hold.
    if (getTimer() - this.pressed > LONG) return;
    if (this.autoUse && this.refused()) return;
    // A tap on a repeating button just ends the repeating and uses no card.
    if (this.repeats) {
      this.closeEffect();
      return;
    }
    this.iconBmp.filters = [];
    // During a cooldown the same tap pauses or resumes, where the card and the seat's gun allow
    // it.
    if (this.ready) this.click?.(false);
    else if (this.mayPause) this.setPause(!this.paused);
  }
  /**
   * Shared by release, a lost pointer and the teardown. It may run with no press under way, as it
   * merely clears and hides.
   */
  private cancel(): void {
    clearTimer(this.timer);
    this.timer = -1;
    _Notification_.send(NotifyEnum.STOP_LONG_TOUCH_EFF, this);
    LongPressTipsView.instance.removeFromParent();
  }
  /**
   * Also pops the tip when it returns true, so callers have nothing more to say and just return.
   */
  private refused(): boolean {
    const playing = Director.getModelByKey(OnHookModel).getUseing();
    if (playing) popTips(AUTO_PLAYS);
    return playing;
  }
}
