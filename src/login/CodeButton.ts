/*
 * Requests a verification code and then refuses further requests while a countdown runs. The
 * timer's id doubles as the state: -1 means ready, anything else means counting. The owner
 * supplies the tap's action through `onAsk`, and that action calls `send` once it is satisfied
 * with the number.
 */
import { ALL, caption, plate } from '../core/kit';
import { verifyCode } from '../core/session/GlobalManager';
import { popTips } from '../core/ui/tips';
import { DARKENS, UIWrap } from '../core/ui/UIWrap';
import { group, skinned } from '../engine/skin';
import { clearTimer, setRepeater } from '../engine/ticker';

const WAIT = 60;

const CodeButtonSkin = group({ width: 170, height: 58 }).with({
  face: plate({ color: 'blue', ...ALL }),
  catchGroup: group(ALL, caption('获取验证码', 24)),
  countGroup: group({ ...ALL, visible: false }).with({ countDownLab: caption('', 24) }),
});

/** Has a code sent to a phone, one a minute. */
export class CodeButton extends skinned(CodeButtonSkin) {
  private timer = -1;
  private readonly wrap = new UIWrap(this, ...DARKENS);

  /** What a tap does: it usually checks the number and then sends. */
  set onAsk(ask: () => void) {
    this.wrap.onClick = ask;
  }
  get counts(): boolean {
    return this.timer !== -1;
  }
  send(phone: string): void {
    if (this.counts) {
      popTips('验证码已发送，请稍后再试');
      return;
    }
    let left = WAIT;
    // Shown at once, as the repeater's first tick comes a second later.
    this.show(left);
    this.timer = setRepeater(() => {
      // From 60 the ticks show 59 down to 0; the tick after `0s` brings the count to -1 and frees
      // the button.
      if (--left < 0) this.stop();
      else this.show(left);
    }, 1000);
    verifyCode(phone);
  }
  stop(): void {
    clearTimer(this.timer);
    this.timer = -1;
    this.countGroup.visible = false;
    this.catchGroup.visible = true;
  }

  private show(seconds: number): void {
    this.countGroup.visible = true;
    this.catchGroup.visible = false;
    this.countDownLab.text = `${seconds}s`;
  }
}
