/*
 * Builds six skill buttons from one table, sends USE_PROP_ITEM for a tap that passes the local
 * checks, and shows the counts, locks and skins it is given. Rage and clone each have a paid and a
 * free button at the same place, and checkFreeStatus decides which of the two is seen. Calls for
 * effects and skins are passed on to the buttons, picked by skill id or by whether they repeat. A
 * player who has not yet used lock or rage can get a hint above that button, which goes when
 * either is used.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { HistoryModel } from '../../core/model/HistoryModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Buttons } from '../../core/ui/Buttons';
import { HandEnum, HandUtils } from '../../core/ui/HandUtils';
import { popTips } from '../../core/ui/tips';
import { Picture } from '../../engine/display';
import { hints } from '../shows/Spotlight';
import { FrozenAndLockSkin } from './barSkins';
import { widen } from './places';
import { RoomSkillView } from './RoomSkillView';
import { NewProgresButton } from './skills/NewProgresButton';

interface Skill {
  art: string;
  x: number;
  hand: HandEnum;
  /** Seconds that it cools down. */
  rest: number;
  repeats?: boolean;
  /** A card that costs nothing; its name for the tip when none is left. */
  free?: string;
}
/**
 * LOCK and RAGE also give the hint its x. RAGE and CLONE are copied into the free cards, so a
 * changed x moves both buttons of a pair.
 */
const LOCK = { art: 'lock_skill', x: 161, hand: HandEnum.LOCK, rest: 20, repeats: true };
const RAGE = { art: 'roomSkillRage_0', x: 249, hand: HandEnum.RAGE, rest: 20, repeats: true };
const CLONE = { art: 'cloneBtn', x: 337, hand: HandEnum.CLONE, rest: 20, repeats: true };
/** Free ones lie over those that are paid for. */
const SKILLS = {
  [PropEnum.FROZEN]: { art: 'frozen_skill', x: 73, hand: HandEnum.FROZEN, rest: 5 },
  [PropEnum.LOCK]: LOCK,
  [PropEnum.RAGE]: RAGE,
  [PropEnum.CLONE]: CLONE,
  [PropEnum.FREE_RAGE]: { ...RAGE, free: '免费狂暴' },
  [PropEnum.FREE_CLONE]: { ...CLONE, free: '免费分身' },
} satisfies Partial<Record<PropEnum, Skill>>;
type SkillId = keyof typeof SKILLS;

const ALL = -1;
const CLONE_FROM_VIP = 1;
/** By what the seat's rage has become: usual, lightning and lasers, super rage. */
const RAGE_ART = ['roomSkillRage_0_png', 'roomSkillRage_2_png', 'roomSkillRage_1_png'];
const PULSE = 800;

/** The strip of props and skills at the lower edge. */
export class FrozenAndLockUI extends FrozenAndLockSkin {
  /**
   * These initialisers run add before the constructor's body and before the fields below are set,
   * so add may touch those fields only inside callbacks. Their order is also the drawing order:
   * the free buttons come last and cover the paid ones.
   */
  readonly buttonFrozenNN = this.add(PropEnum.FROZEN);
  readonly buttonLockNN = this.add(PropEnum.LOCK);
  readonly buttonRageNN = this.add(PropEnum.RAGE);
  readonly buttonCloneNN = this.add(PropEnum.CLONE);
  readonly buttonFreeRageNN = this.add(PropEnum.FREE_RAGE);
  readonly buttonFreeCloneNN = this.add(PropEnum.FREE_CLONE);
  private readonly all = [
    ...[this.buttonFrozenNN, this.buttonLockNN, this.buttonRageNN],
    ...[this.buttonCloneNN, this.buttonFreeRageNN, this.buttonFreeCloneNN],
  ];
  private readonly keys = new Buttons();
  private readonly history = Director.getModelByKey(HistoryModel);
  private rageKind = 0;
  private picker?: RoomSkillView;
  private hint?: Picture;

  constructor(showsGround = true, showsPicker = true) {
    super();
    this.eventMode = 'passive';
    this.bg.visible = showsGround;
    this.skillBtn.visible = showsPicker;
    widen(this.skillBtn);
    this.keys.bind(this.skillBtn, this.togglePicker, this, []);
    this.checkFreeStatus();
    this.checkSkillStatus(um().getVipLevel());
  }
  private add(id: SkillId): NewProgresButton {
    const { art, x, rest, repeats, free }: Skill = SKILLS[id];
    const button = this.addChild(new NewProgresButton(art, !!repeats));
    button.label = art;
    // With the pivot in the middle, x and 44 name the centre of the button, also after the
    // scaling.
    button.pivot.set(button.width / 2, button.height / 2);
    button.scale.set(0.7);
    button.position.set(x, 44);
    button.setSkillId(id);
    button.setGemCost(T_Item_Table.getVoByKey(id)?.worth ?? 0);
    button.setNum(`${CONFIG.getPropNum(id)}`);
    button.setTimeTotal(rest);
    button.setFree(!!free);
    button.setButtonClickFun(() => this.use(id, button));
    return button;
  }

  // ── Using ──────────────────────────────────────────────────────────────────

  private use(id: SkillId, button: NewProgresButton): void {
    const { hand, free }: Skill = SKILLS[id];
    // The hand is cleared even when the tap is refused below.
    HandUtils.clearHand(hand);
    if (button.isLock) {
      popTips(`VIP等级达到${id === PropEnum.CLONE ? CLONE_FROM_VIP : 0}级时可用`);
      return;
    }
    // Only free cards are stopped at zero here; a paid skill with none left is still sent on as
    // USE_PROP_ITEM.
    if (free && button.getNum() <= 0) {
      popTips(`${free}道具数量不足`);
      return;
    }
    // Only the paid lock and rage count as learned, and either of them removes the hint, whichever
    // it points at.
    if (this.hint && (id === PropEnum.LOCK || id === PropEnum.RAGE)) {
      if (id === PropEnum.LOCK) this.history.setUseLock(true);
      else this.history.setUseRage(true);
      this.clearSkillTips();
    }
    _Notification_.send(NotifyEnum.USE_PROP_ITEM, id);
    _Notification_.send(NotifyEnum.HIDE_YOURTIPS);
  }
  getSkillById(itemId: number): NewProgresButton | undefined {
    return this.all.find((button) => button.getSkillId() === itemId);
  }
  resetSkillCD(): void {
    for (const button of this.all) button.stopBtnTick();
  }
  /** Lights what is used again and again; -1 means all. */
  startAutoById(itemId: number): void {
    for (const button of this.repeating(itemId)) button.showEffect();
  }
  closeContinueById(itemId: number): void {
    for (const button of this.repeating(itemId)) button.closeEffect();
  }
  private repeating(itemId: number): NewProgresButton[] {
    // A button that does not repeat is left out even when its own id is asked for.
    return this.all.filter((one) => one.isAutoUse() && (itemId === ALL || one.getSkillId() === itemId));
  }
  setMSStatus(on: boolean): void {
    for (const button of this.repeating(ALL)) button.setMSStatus(on);
  }

  // ── What the player holds ──────────────────────────────────────────────────

  setFrozenTxt(text: string): void {
    this.buttonFrozenNN.setNum(text);
  }
  setLockTxt(text: string): void {
    this.buttonLockNN.setNum(text);
  }
  setRageTxt(text: string): void {
    this.buttonRageNN.setNum(text);
  }
  setCloneTxt(text: string): void {
    this.buttonCloneNN.setNum(text);
  }
  setFreeRageTxt(text: string): void {
    this.buttonFreeRageNN.setNum(text);
    // The count must be set before this, since it decides which button of the pair is seen.
    this.checkFreeStatus();
  }
  setFreeCloneTxt(text: string): void {
    this.buttonFreeCloneNN.setNum(text);
    this.checkFreeStatus();
  }
  /** Free cards are used first; a match has no others. */
  checkFreeStatus(): void {
    const isMatch = CONFIG.isMatch(um().getRoomType());
    for (const [free, paid] of [
      [this.buttonFreeRageNN, this.buttonRageNN],
      [this.buttonFreeCloneNN, this.buttonCloneNN],
    ]) {
      // Outside a match, a count that falls from 1 to 0 brings the paid button back; the free one
      // goes at once if isClick holds, otherwise through delayVisible. In a match the free button
      // stays even at 0.
      const has = isMatch || free.getNum() > 0;
      paid.visible = !has;
      if (has) free.visible = true;
      else if (free.isClick()) free.visible = false;
      else free.delayVisible();
    }
  }
  checkSkillStatus(vipLevel: number): void {
    // Level 0 locks it and level 1 opens it; the free clone button is not locked here.
    this.buttonCloneNN.setLock(vipLevel < CLONE_FROM_VIP);
  }

  // ── What the skills have become ────────────────────────────────────────────

  /** 1 for lightning and lasers, 2 for super rage; -1 keeps the art and shows the level anew. */
  setRageSkin(kind = -1): void {
    // Remembered because the picker may not exist yet; togglePicker applies the art when it opens.
    if (kind >= 0) this.rageKind = kind;
    // Kind 2 gives roomSkillRage_1_png; a kind beyond the list falls back to the usual art.
    const key = RAGE_ART[this.rageKind] ?? RAGE_ART[0];
    this.picker?.changeSkin(key);
    for (const button of [this.buttonRageNN, this.buttonFreeRageNN]) {
      button.changeSkin(key);
      button.setGMStatus(this.history.getRageLevel());
    }
  }
  /** 1 for super clones. */
  setCloneSkin(kind: number): void {
    const key = kind === 1 ? 'superCloneBtn_png' : '';
    for (const button of [this.buttonCloneNN, this.buttonFreeCloneNN]) button.changeSkin(key);
  }
  private togglePicker(): void {
    // A picker that has a parent counts as open, so this tap closes it.
    if (this.picker?.parent) {
      this.hideSkillView();
      return;
    }
    _Notification_.send(NotifyEnum.HIDE_ROOM_SKILLVIEW, 'rage');
    this.picker ??= new RoomSkillView();
    this.picker.changeSkin(RAGE_ART[this.rageKind] ?? RAGE_ART[0]);
    const { skillBtn } = this;
    // Above the button with a gap of 10: for a button at y 44 that is 60 high and a picker 200
    // high, 44 - 30 - 200 - 10 gives -196.
    this.picker.open(skillBtn.x, skillBtn.y - skillBtn.height / 2 - this.picker.height - 10);
    this.picker.freshUI();
    this.addChild(this.picker);
  }
  hideSkillView(): void {
    this.picker?.close();
  }

  // ── For who never used a skill ─────────────────────────────────────────────

  checkSkillTips(): void {
    this.clearSkillTips();
    const { history } = this;
    // Lock comes first; rage gets its turn when lock has been used before or none is held. The
    // clearing above keeps it to one hint at a time.
    if (!history.getUseLock() && this.buttonLockNN.getNum() > 0) this.point('roomui_kill1font_png', LOCK.x);
    else if (!history.getUseRage() && this.buttonRageNN.getNum() > 0) this.point('roomui_kill2font_png', RAGE.x);
  }
  private point(key: string, x: number): void {
    const hint = hints.take(this.addChild(new Picture(key)));
    this.hint = hint;
    hint.eventMode = 'none';
    // The foot of the hint is its fixed point, so it keeps its place over the button while it
    // pulses.
    hint.pivot.set(hint.width / 2, hint.height);
    hint.position.set(x, 10);
    TweenTools.scale(hint, 1.05, PULSE);
  }
  isTips(): boolean {
    return !!this.hint;
  }
  clearSkillTips(): void {
    // The tween goes first, so that it cannot run on with a destroyed picture.
    TweenTools.clearTween(this.hint);
    this.hint?.destroy();
    this.hint = undefined;
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.clearSkillTips();
    // A picker that hangs nowhere would not be reached by super.destroy.
    this.picker?.destroy();
    this.keys.release();
    for (const button of this.all) button.destory();
    super.destroy({ children: true });
  }
}
