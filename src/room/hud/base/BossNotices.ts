import { CONFIG } from '../../../core/CONFIG';
import { type Group, Picture, toStage } from '../../../engine/display';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { removeTweens, sized, tween } from '../../../engine/tween';
import type { BaseRoomUI } from '../BaseRoomUI';
import { isLow } from '../places';

const PULSE = 800;
const PULSES = 4;
/** Of the countdowns, that of a boss that lets no others in. */
const ALONE = 3;

/** How long a boss stays, and what the room tells of bosses. */
export class BossNotices {
  private hint?: Picture;
  private alone = 0;
  private timer = -1;

  constructor(protected readonly hud: BaseRoomUI) {}

  /** Points from a boss to the warheads. */
  addKillBossTips(): void {
    const { hud } = this;
    const hint = (this.hint ??= Object.assign(new Picture('roomui_kbosstip_png'), { eventMode: 'none' as const }));
    hint.pivot.x = 10;
    removeTweens(hint);
    const { x, y } = toStage(hud.openWarHeadBtn, { x: 0, y: 0 });
    // Below it, on a low stage, are the own keys.
    if (isLow()) hint.position.set(x + 90, y + 15);
    else hint.position.set(x + 40, y + 75);
    hint.scale.set(1);
    // The warheads that unfold there cover it.
    hint.removeFromParent();
    hud.addChildAt(hint, hud.getChildIndex(hud.leftBtnGroup));
    const pulses = tween(hint);
    for (let i = 0; i < PULSES; i++) {
      pulses.to(sized(1.05), PULSE).to(sized(1), PULSE);
    }
    pulses.call(() => hint.removeFromParent());
  }
  /** A boss that keeps the pond to itself does so until its time is over. */
  setBossTipsView(kind: number, fishId: number, seconds: number): void {
    clearTimer(this.timer);
    const { alone } = this;
    this.alone = kind === ALONE && seconds > 0 ? fishId : 0;
    if (alone && alone !== this.alone) CONFIG.resetClearFlag(alone);
    this.setBossCountDown(seconds);
  }
  setBossCountDown(seconds: number): void {
    clearTimer(this.timer);
    if (this.alone) this.timer = setTimer(() => this.setBossTipsView(0, 0, 0), Math.max(0, seconds) * 1000);
  }
  getBossTipsGroup(): Group {
    return this.hud.bossTipsGroup;
  }

  destroy(): void {
    clearTimer(this.timer);
    if (this.hint) removeTweens(this.hint);
    this.hint?.destroy();
  }
}
