/*
 * Shows one chat line in a bubble and takes it off its parent after two and a half seconds; it is
 * only detached then, so destroying it is left to its holder.
 */
import { T_QuickChat_Table } from '../../config/offers';
import { ink, sheet } from '../../core/kit';
import { group, skinned } from '../../engine/skin';
import { clearTimer, setTimer } from '../../engine/ticker';

const STAYS = 2500;

const ChatMsgPanel = group({ width: 260, height: 96 }, sheet({ left: 0, right: 0, top: 0, bottom: 0 })).with({
  msgLab: ink({ left: 14, right: 14, top: 8, bottom: 8, size: 22, align: 'center', verticalAlign: 'middle' }),
});

/** What a player says, over the seat. */
export class ChatMsgView extends skinned(ChatMsgPanel) {
  private timer = -1;

  constructor(text: string) {
    super();
    this.eventMode = 'none';
    // Half of 260 by 96, so the position names the middle of the bubble.
    this.pivot.set(130, 48);
    this.setData(text);
  }

  /** "$5&" stands for the fifth of the phrases that everybody can choose. */
  setData(text: string): void {
    const phrase = /^\$(\d+)&$/.exec(text);
    // "$5&" looks up the key "5"; a key without a phrase shows the text as it came.
    this.msgLab.text = T_QuickChat_Table.getVoByKey(phrase?.[1])?.value ?? text;
    // New text gets its full time, whatever was left of the old.
    clearTimer(this.timer);
    this.timer = setTimer(() => this.removeFromParent(), STAYS);
  }
  override destroy(): void {
    clearTimer(this.timer);
    super.destroy({ children: true });
  }
}
