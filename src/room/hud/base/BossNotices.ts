import { type Group, Picture, toStage } from '../../../engine/display';
import { removeTweens, tween } from '../../../engine/tween';
import type { BaseRoomUI } from '../BaseRoomUI';

const PULSE = 800;
const PULSES = 4;

/** How long a boss stays, and what the room tells of bosses. */
export class BossNotices {
  private hint?: Picture;

  constructor(protected readonly hud: BaseRoomUI) {}

  /** Points from a boss to the warheads. */
  addKillBossTips(): void {
    const { hud } = this;
    const hint = (this.hint ??= Object.assign(new Picture('roomui_kbosstip_png'), { eventMode: 'none' as const }));
    hint.pivot.x = 10;
    removeTweens(hint);
    const { x, y } = toStage(hud.openWarHeadBtn, { x: 0, y: 0 });
    hint.position.set(x + 40, y + 75);
    hint.scale.set(1);
    hud.addChild(hint);
    const pulses = tween(hint);
    for (let i = 0; i < PULSES; i++) {
      pulses.to({ scaleX: 1.05, scaleY: 1.05 }, PULSE).to({ scaleX: 1, scaleY: 1 }, PULSE);
    }
    pulses.call(() => hint.removeFromParent());
  }
  setBossTipsView(_kind: number, _fishId: number, _seconds: number): void {}
  setBossCountDown(_seconds: number): void {}
  pauseBossTips(): void {}
  rePauseBossTips(): void {}
  freshBossTipsStatus(): void {}
  getBossTipsGroup(): Group {
    return this.hud.bossTipsGroup;
  }

  destroy(): void {
    if (this.hint) removeTweens(this.hint);
    this.hint?.destroy();
  }
}
