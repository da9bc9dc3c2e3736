import type { BaseRoomUI } from '../BaseRoomUI';

/** Three slots above: the next room, the board of bosses, the fight of the camps. */
export class TopButtons {
  constructor(protected readonly hud: BaseRoomUI) {}

  initNextRoomJoin(): void {}
  checkNextRoomJoin(): void {}
  hideNextRoomJoin(): void {}
  checkSLBActivity(): void {}
  showBossFightProcess(): void {}
  hideBossFightProcess(): void {}
}
