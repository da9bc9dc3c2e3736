/*
 * Points a new player at things to press, in two ways. At the start it may have the skill bar show
 * its tips, which the tick takes away again after a while. Apart from that it answers a
 * notification whose number says where the finger goes: a guide group, the gift button, a task or
 * a skill.
 */
import { CONFIG } from '../../core/CONFIG';
import { NotifyEnum } from '../../core/NotifyEnum';
import { um } from '../../core/session/player';
import { HandEnum, HandUtils } from '../../core/ui/HandUtils';
import { type Container, fromStage, toStage } from '../../engine/display';
import { Duty } from '../base/control/Duty';
import { hints, Rank } from '../shows/Spotlight';
import { TaskSource } from './tasks/RoomTaskData';

/** Seconds that a new player is shown which skill he could use. */
const SHOWN = 15;
/**
 * Keyed by the number in the notification; x is the place within the skill bar.
 */
const SKILLS: Readonly<Record<number, readonly [hand: HandEnum, x: number]>> = {
  5: [HandEnum.LOCK, 120],
  6: [HandEnum.FROZEN, 20],
  7: [HandEnum.RAGE, 220],
  8: [HandEnum.CLONE, 320],
};
const ABOVE = -10;

/** Shows new players what they could do. */
export class Hints extends Duty {
  private seconds = 0;

  override listen(): void {
    this.on(NotifyEnum.SHOW_FINGER, (what: number | string) => this.showFinger(Number(what)));
  }
  override start(): void {
    if (um().getMaxGunID() >= CONFIG.skillUseTips) return;
    hints.turn(Rank.LESSON)(() => this.hud.skills.getFrozenAndLockUI()?.checkSkillTips());
  }
  tick(): void {
    // Counts only ticks on which the tips are showing, and clears them on the sixteenth.
    const bar = this.hud.skills.getFrozenAndLockUI();
    if (bar?.isTips() && ++this.seconds > SHOWN) bar.clearSkillTips();
  }

  private showFinger(what: number): void {
    const point = (at: Container | undefined, x: number, hand: HandEnum, y = ABOVE): void =>
      HandUtils.showHand(at, x, y, hand);
    // The order matters: fixed places come first, then tasks, then skills, so a number known to
    // both of the last two points at the task. An unknown number shows nothing.
    if (what === 1) point(this.hud.guideTaskGroup, 98, HandEnum.TOP_TASK, 12);
    else if (what === 2) {
      // From below the word that claims, which stays readable.
      point(this.hud.unlockGunGroup, 176, HandEnum.UPGRADE_GUN, 32);
      this.hud.gunUnlock.openGunUpdateGroup();
    } else if (what === 3) this.pointAtGift();
    else if (TaskSource[what]) point(this.hud.roomTaskGroup, 130, HandEnum.LEFT_TASK);
    else if (SKILLS[what]) point(this.hud.skills.getFrozenAndLockUI(), SKILLS[what][1], SKILLS[what][0]);
  }
  /** From beside the column, which cuts off what reaches out of it. */
  private pointAtGift(): void {
    const { lBtnGroup } = this.hud;
    const button = this.hud.eventButton('TomorrowGiftButton');
    if (!button) return;
    // The button's point goes by way of the stage into the coordinates of the column, since the
    // finger is placed in the column and not in the button.
    const { x, y } = fromStage(lBtnGroup, toStage(button, { x: 90, y: -20 }));
    HandUtils.showHand(lBtnGroup, x, y, HandEnum.ONLINE_GIFT, -1.2);
  }
}
