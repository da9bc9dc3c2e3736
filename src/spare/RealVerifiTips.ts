/*
 * Shows a notice with a countdown on the top layer, through one shared instance. Showing a notice
 * restarts the countdown; when it runs out the notice hides, and the one that ends the play also
 * logs in again and tells the player why.
 */
import { Director } from '../core/screens/Director';
import { reLogin } from '../core/session/GlobalManager';
import { tellPlayer } from '../core/ui/dialogs';
import { Component, Picture, stage } from '../engine/display';
import { Label } from '../engine/text';
import { clearTimer, setRepeater } from '../engine/ticker';

const ENDS_PLAY = '2';
const NOTICES: Readonly<Record<string, { seconds: number; text: string }>> = {
  1: { seconds: 60, text: '您的累计在线时间即将到达1小时，请您做好下线的准备。' },
  [ENDS_PLAY]: { seconds: 6, text: '您的累计在线时长已满1小时，系统将自动结束您的游戏。' },
};
const letters = { size: 24, bold: true, align: 'center', verticalAlign: 'middle' } as const;

/** Tells over every screen how long a player may still play. */
export class RealVerifiTips extends Component {
  private static made?: RealVerifiTips;
  private readonly txt = new Label({ ...letters, wrap: true });
  private readonly timeTxt = new Label(letters);
  /**
   * -1 while no countdown runs.
   */
  private timer = -1;

  static getInstance(): RealVerifiTips {
    RealVerifiTips.made ??= new RealVerifiTips();
    return RealVerifiTips.made;
  }

  private constructor() {
    super();
    const bg = new Picture('cui_tipsbg1_png', { left: 26, top: 22, right: 17, bottom: 18 });
    Object.assign(bg, { width: 800, height: 120 });
    Object.assign(this.txt, { x: 20, width: 760, height: 90 });
    Object.assign(this.timeTxt, { x: 200, y: 90, width: 400 });
    this.addChild(bg, this.txt, this.timeTxt);
    // Half of the width of 800, so that x is the middle of the notice.
    this.pivot.x = 400;
    this.eventMode = 'none';
  }

  /** One of the notices by its number, or any other text for a moment. */
  showTips(kind: string): void {
    // Whatever isn't a key of NOTICES is itself the text and gets 2 seconds.
    const { seconds, text } = NOTICES[kind] ?? { seconds: 2, text: kind };
    let left = seconds;
    this.txt.text = text;
    this.timeTxt.text = `(${left})`;
    this.position.set(stage.width / 2, 100);
    Director.getTopLayer().addChild(this);
    // The former countdown would otherwise go on and hide the new notice too early.
    clearTimer(this.timer);
    this.timer = setRepeater(() => {
      // The 0 is shown for a second as well: from 2, the ticks show 1 and 0, and the third one
      // hides it, after about 3 seconds.
      if (--left >= 0) {
        this.timeTxt.text = `(${left}s后关闭)`;
        return;
      }
      this.hideTips();
      if (kind !== ENDS_PLAY) return;
      reLogin();
      tellPlayer('您今天的游戏时长结束，无法再登陆游戏。');
    }, 1000);
  }
  hideTips(): void {
    clearTimer(this.timer);
    this.timer = -1;
    this.removeFromParent();
  }
}
