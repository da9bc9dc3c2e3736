import type { Group } from '../../../engine/display';
import type { BaseRoomUI } from '../BaseRoomUI';

/** How long a boss stays, and what the room tells of bosses. */
export class BossNotices {
  constructor(protected readonly hud: BaseRoomUI) {}

  addKillBossTips(): void {}
  setBossTipsView(_kind: number, _fishId: number, _seconds: number): void {}
  setBossCountDown(_seconds: number): void {}
  pauseBossTips(): void {}
  rePauseBossTips(): void {}
  freshBossTipsStatus(): void {}
  getBossTipsGroup(): Group {
    return this.hud.bossTipsGroup;
  }
}
