import { T_Gun_Table } from '../../../config/guns';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { um } from '../../../core/session/player';
import type { Armature } from '../../../engine/armature/Armature';
import { ease, removeTweens, tween } from '../../../engine/tween';
import type { ShowRoom } from '../ShowRoom';
import { goldOf } from './coins';

const STEP = 35;
const STAYS = 2200;
const FIRST_SPECIAL_ROOM = 5001;
/** From which part of the room's great win on a pile has another coin. */
const LEVELS = [0.1, 0.15, 0.2, 0.25, 0.3, 0.35, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 0.99];

/** How many coins lie in a pile. */
const pileOf = (coins: number, roomType: number, gunMultiple: number): number => {
  const great = CONFIG.specialBossDouble[roomType - FIRST_SPECIAL_ROOM] ?? CONFIG.specialBossDouble[0];
  return 1 + LEVELS.filter((level) => coins / gunMultiple / great >= level).length;
};

const makePile = (): Armature =>
  Object.assign(DBFactory.instance.creatArmature('djb', 'djb', 'djb'), { eventMode: 'none' });

/** What a catch brought, as a pile of coins beside the purse of its seat. */
export class SpecialHuoBiFlyEffect {
  private pile = makePile();
  private isLeft = false;

  constructor(private readonly over: (seat: number) => void) {}

  /** `before` counts those that stand there already: this one stands further out. */
  play(
    _fishId: number,
    items: readonly Reward[],
    roomer: Roomer,
    room: ShowRoom,
    isOwn: boolean,
    before: number,
  ): void {
    const seat = roomer.getRoomPos();
    const flipped = room.getIsFlip();
    const above = seat > 1 !== flipped;
    this.isLeft = (seat % 2 === 0) !== flipped;
    this.build(goldOf(items), room.getRoomId());
    this.pile.position.set(this.isLeft ? 190 - STEP * before : 265 + STEP * before, isOwn ? 10 : 48);
    this.pile.scale.set(1, 0);
    room.getRoomUI().getUserRoomHuoBiByPos(seat, flipped).addChild(this.pile);
    tween(this.pile)
      .to({ scaleY: above && !isOwn ? -1 : 1 }, 300, ease.backOut)
      .wait(STAYS)
      .call(() => this.over(seat));
  }
  /** Moves up as the one before it has gone. */
  removeItem(): void {
    tween(this.pile).to({ x: this.pile.x + (this.isLeft ? STEP : -STEP) }, 50);
  }
  stopAll(): void {
    removeTweens(this.pile);
    this.pile.removeFromParent();
  }
  destroy(): void {
    this.stopAll();
    this.pile.destroy({ children: true });
  }

  private build(coins: number, roomType: number): void {
    // The first catches may be faster than their art.
    if (!this.pile.hasArt) {
      this.pile.destroy();
      this.pile = makePile();
    }
    const multiple = T_Gun_Table.getVoByKey(um().getCurGunID())?.bulletNum ?? 1;
    this.pile.play(`idle_${`${pileOf(coins, roomType, multiple)}`.padStart(2, '0')}`, 1);
  }
}
