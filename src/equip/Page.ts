import { UIBase } from '../core/UIBase';
import { type Container, stage } from '../engine/display';
import type { AppMsg } from '../proto';

/** Where the pages begin, below the tabs. */
export const TOP = 146;
/** What a high stage leaves above and below a piece that stands in the middle, with the floor under its feet. */
export const spare = (): number => Math.max(0, stage.height - 720) / 2;

/** One page of an equipment window. What doesn't concern it passes by. */
export class Page extends UIBase {
  /** Something runs that must not be left. */
  get isBusy(): boolean {
    return false;
  }
  /** It stands on the screen; `back` leads away from it. */
  opened(_back: Container): void {}
  /** It is shown again: what the player holds may have changed. */
  fresh(): void {}
  freshWorn(): void {}
  /** The stars of the whole collection have come. */
  resonates(): void {}
  raised(_id: number): void {}
  refused(): void {}
  forged(_answer: AppMsg.UpgradeOrForgeRes): void {}
  gifted(_answer: AppMsg.FreeGiftRes): void {}
  smelted(_answer: AppMsg.GetRwdRes): void {}
  talents(_answer: AppMsg.TFInfoRes): void {}
  talentRaised(_answer: AppMsg.TFLvUpRes): void {}
}
