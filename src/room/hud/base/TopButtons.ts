import { RequesetRoomState as Room } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import { ActivityBtnBase } from '../../../core/entries/ActivityBtnBase';
import { BossFightModel } from '../../../core/model/BossFightModel';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { Director } from '../../../core/screens/Director';
import { getMinGunByRoomType } from '../../../core/session/guns';
import { um } from '../../../core/session/player';
import { stage } from '../../../engine/display';
import type { BaseRoomUI } from '../BaseRoomUI';
import { BossFightProcessView } from '../BossFightProcessView';
import { NextRoomJoinView } from '../NextRoomJoinView';
import { sideScale } from '../places';

/** From these no way leads further. */
const LAST: ReadonlySet<number> = new Set([
  ...[Room.ROOM7, Room.EnergyRoom_High, Room.DjsRoom, Room.BossFightRoom_Normal, Room.BossNengHeCall_Normal],
  ...[Room.SpecialNormal_Normal, Room.SpecialNormal_Middle, Room.SpecialNormal_High],
]);
/** Their bosses count for the board. */
const HUNTED: ReadonlySet<number> = new Set([
  ...[Room.ROOM3, Room.ROOM4, Room.ROOM5, Room.ROOM6, Room.ROOM7],
  ...[Room.NoBankruptRoom, Room.DjsRoom, Room.WorldB1Room_Classic, Room.BossNengHeCall_Normal],
]);
/** Here the news of the camps' fight would hide the boss's face, and no way leads there. */
const FACED: ReadonlySet<number> = new Set([Room.WorldB1Room_Classic, Room.WorldB1Room_Energy]);
const hasHunted = (): boolean =>
  Director.getModelByKey(HistoryModel).getSLBHistory().length > 0 || um().getMaxGunID() >= 15;
/** The room behind the next door. */
export const nextRoomOf = (room: number): number => (room === Room.NoBankruptRoom ? Room.ROOM4 : room + 1);

/** The camps' fight is told in the middle above, where nobody aims, below the room's task, card or board. */
const badgeAt = (room: number, width: number, size: number) => ({
  x: (stage.width - width * size) / 2,
  y: (room === Room.ROOM1 ? 96 : room <= Room.ROOM7 ? 108 : CONFIG.isEnergy(room) ? 82 : 4) * size,
});

/** Three slots above: the next room, the board of bosses, the fight of the camps. */
export class TopButtons {
  private nextRoom?: NextRoomJoinView;
  hunters?: ActivityBtnBase;
  private bossFight?: BossFightProcessView;
  /** Where the second slot stands, unless the first one needs more room. */
  private readonly second: number;

  constructor(protected readonly hud: BaseRoomUI) {
    this.second = hud.lt2Group.x;
  }

  initNextRoomJoin(): void {
    const room = um().getRoomType();
    if (LAST.has(room) || !getMinGunByRoomType(nextRoomOf(room))) return;
    this.nextRoom = new NextRoomJoinView(nextRoomOf(room));
    this.checkNextRoomJoin();
  }
  /** The highest gun may have opened the door. */
  checkNextRoomJoin(): void {
    const { nextRoom } = this;
    if (!nextRoom) return;
    nextRoom.setUnLock(um().getMaxGunID() >= getMinGunByRoomType(nextRoom.target));
    this.freshTopButtonPos();
  }
  hideNextRoomJoin(): void {
    this.nextRoom?.destroy();
    this.nextRoom = undefined;
    this.freshTopButtonPos();
  }
  /** The board of the boss hunters; in the second room it comes with a great catch or a greater gun. */
  checkSLBActivity(): void {
    const room = um().getRoomType();
    const isOpen = room === Room.ROOM2 ? hasHunted() : HUNTED.has(room);
    if (!isOpen || this.hunters) return;
    this.hunters = new ActivityBtnBase('SlbRankButton', 1);
    this.hunters.position.set(58, 42);
    this.freshTopButtonPos();
  }
  showBossFightProcess(): void {
    if (um().getVipLevel() < CONFIG.unlockEnergy || FACED.has(um().getRoomType())) return;
    if (Director.getModelByKey(BossFightModel).Open) this.bossFight ??= new BossFightProcessView();
    else this.hideBossFightProcess();
    this.freshTopButtonPos();
  }
  hideBossFightProcess(): void {
    this.bossFight?.destroy();
    this.bossFight = undefined;
    this.freshTopButtonPos();
  }

  /** Only the fight of the camps is told in the middle. */
  stepAside(isCounting: boolean): void {
    if (!this.bossFight) return;
    this.bossFight.renderable = !isCounting;
    if (!isCounting) this.bossFight.appear();
  }
  /** The buttons close up to the left. */
  private freshTopButtonPos(): void {
    const { lt1Group, lt2Group, lt3Group } = this.hud;
    lt2Group.x = Math.max(this.second, lt1Group.x + (this.nextRoom?.end ?? 0) * lt1Group.scale.x);
    const shown = [this.nextRoom, this.hunters, this.bossFight].filter((button) => !!button);
    for (const [i, slot] of [lt1Group, lt2Group, lt3Group].entries()) {
      slot.removeChildren();
      slot.visible = i < shown.length;
      if (shown[i]) slot.addChild(shown[i]);
      if (shown[i] !== this.bossFight || !this.bossFight) continue;
      // Slots are scaled on low stages.
      const scale = slot.scale.x;
      const size = sideScale();
      const { x, y } = badgeAt(um().getRoomType(), this.bossFight.width, size);
      this.bossFight.scale.set(size / scale);
      this.bossFight.position.set((x - slot.x) / scale, (y - slot.y) / scale);
    }
  }
  destroy(): void {
    this.nextRoom?.destroy();
    this.hunters?.destroy();
    this.bossFight?.destroy();
  }
}
