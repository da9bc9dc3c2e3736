import { FrozenAndLockSkin } from './barSkins';
import type { NewProgresButton } from './NewProgresButton';

/** The strip of props and skills at the lower edge. */
export class FrozenAndLockUI extends FrozenAndLockSkin {
  readonly buttonFrozenNN?: NewProgresButton;
  readonly buttonLockNN?: NewProgresButton;
  readonly buttonRageNN?: NewProgresButton;
  readonly buttonFreeRageNN?: NewProgresButton;
  readonly buttonCloneNN?: NewProgresButton;
  readonly buttonFreeCloneNN?: NewProgresButton;

  getSkillById(_itemId: number): NewProgresButton | undefined {
    return undefined;
  }
  hideSkillView(): void {}
  checkSkillStatus(_vipLevel: number): void {}
  resetSkillCD(): void {}
  startAutoById(_itemId: number): void {}
  /** -1 means all. */
  closeContinueById(_itemId: number): void {}
  /** The hint for who never used a skill. */
  checkSkillTips(): void {}
  isTips(): boolean {
    return false;
  }
  clearSkillTips(): void {}
}
