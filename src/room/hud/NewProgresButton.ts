import { ProgressButtonSkin } from './barSkins';

/** A prop or skill with its count, its price and how long it cools down. */
export class NewProgresButton extends ProgressButtonSkin {
  isLock = false;

  getSkillId(): number {
    return 0;
  }
  /** Whether it can be used again and again by itself. */
  isAutoUse(): boolean {
    return false;
  }
  continueUse(): boolean {
    return false;
  }
  /** Whether it has cooled down. */
  isClick(): boolean {
    return true;
  }
  startBtnTick(): void {}
  stopBtnTick(): void {}
}
