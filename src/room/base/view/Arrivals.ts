import { AddFishType } from '../../../config/enums/pond';
import { T_Fish_Table, type T_FishGroup, T_FishPath_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { LoaderUtil } from '../../../core/res/LoaderUtil';
import { stage } from '../../../engine/display';
import { clearOwner, setTimer } from '../../../engine/ticker';
import type { AppMsg } from '../../../proto';
import type { FishBase } from '../../actors/FishBase';
import { FishingObjPool } from '../../actors/FishingObjPool';
import { PointsAction } from '../../actors/PointsAction';
import { getFishPathById, type PathPoint } from '../../actors/paths';
import { checkFishInRoom } from '../../actors/roomRules';
import { checkIsEqualFish, getActionByUid } from '../../actors/targets';
import { playHuluEffect } from '../../shows/seats/marks';
import type { RoomBase } from '../RoomBase';

type Spot = readonly [x: number, y: number];
const offsetsOf = ({ pos }: T_FishGroup): Spot[] =>
  pos.split('|').map((place) => place.split(',').map(Number) as [number, number]);
const MIDDLE: Spot = [640, 360];
/** The crest of a tide: how far it stands off as it sets out, and how many pixels of a plain stage it rolls a millisecond. */
const CREST = { ahead: 120, speed: 2.1 };
/** So far beyond the edge nothing is seen of any fish. */
const OUT = 320;
/** Games clear the fish that they held. */
const HELD = 'tstx';

/** Brings fish into the pond, freezes them, and clears it. */
export class Arrivals {
  /** Who was there when a tide was told of: whoever comes later comes with it. */
  private old: PointsAction[] = [];
  /** The pond is frozen: so is who comes into it. */
  isIcy = false;

  constructor(protected readonly room: RoomBase) {}

  /** One fish at a place of the drawn pond, so many milliseconds or steps into its way. */
  addUnitFish(
    type: number,
    uniIds: readonly number[],
    fishId: number,
    pathId: number,
    x: number,
    y: number,
    aliveTime = 0,
    stepIndex = -1,
    frozen = false,
    param = 0,
    speed = 1,
  ): void {
    if (checkIsEqualFish(this.room.getFishList(), uniIds[0])) return;
    const legs = getFishPathById(pathId);
    const kind = T_Fish_Table.getVoByKey(fishId);
    if (!legs?.length || !kind) {
      Log.warn(`Fish ${fishId} has no way ${pathId}`);
      return;
    }
    const fish = FishingObjPool.getInstance().getFishById(fishId);
    if (type === AddFishType.CATCH_WHOLE_FISH) fish.addChassis();
    if (this.room.getIsFlip()) fish.fishflipY();
    fish.setFishPosition(x, y);
    if (fishId === CONFIG.phoneFishId) fish.angle = this.upright;
    const swum = legs.slice(0, Math.max(0, stepIndex)).reduce((sum, { t }) => sum + t, aliveTime);
    const action = this.place(fish, uniIds[0], type);
    action.setSpeed(speed);
    action.pathId = pathId;
    if (!action.runByData(legs, true, swum)) return;
    this.room.getObjectLayer().addFishAt(fish, kind.layer);
    if (frozen) this.freeze(action);
    if (CONFIG.clearFlag && kind.isClearOther !== 1) action.clearActor();
    if (kind.bb > 0) this.room.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: true });
    if (!fish.isRateFish()) return;
    CONFIG.setRateFishScore(kind.resRunUrl, param);
    fish.setRateLab(CONFIG.getRateFishScore(kind.resRunUrl));
  }
  /** For what bears writing or faces the player: the pond may lie upside down. */
  private get upright(): number {
    return this.room.getIsFlip() ? -180 : 0;
  }
  private place(fish: FishBase, uid: number, type: number): PointsAction {
    fish.setUniqId(uid);
    fish.setType(type);
    const action = new PointsAction(fish);
    this.room.getFishList().push(action);
    return action;
  }
  private freeze(action: PointsAction): void {
    this.isIcy = true;
    action.setFrozen(true);
    action.pause();
  }

  /** Each member on a way of its own, around the middle of the pond. */
  addFormationFish(uniIds: readonly number[], group: T_FishGroup, aliveTime = 0, frozen = false, speed = 1): void {
    const places = offsetsOf(group);
    group.move.split(',').forEach((pathId, member) => {
      const [x, y] = places[member % group.num] ?? [0, 0];
      const at = [MIDDLE[0] + x, MIDDLE[1] + y] as const;
      this.addUnitFish(
        AddFishType.FISH,
        [uniIds[member]],
        group.fishId,
        Number(pathId),
        ...at,
        aliveTime,
        -1,
        frozen,
        0,
        speed,
      );
    });
  }
  /** All on the same way, each from its own place. */
  addQueueFish(
    uniIds: readonly number[],
    pathId: number,
    group: T_FishGroup,
    at: { xvalue: number; yvalue: number },
    aliveTime = 0,
    frozen = false,
    speed = 1,
  ): void {
    offsetsOf(group).forEach(([x, y], member) => {
      const from = [at.xvalue + x, at.yvalue + y] as const;
      this.addUnitFish(
        AddFishType.FISH,
        [uniIds[member]],
        group.fishId,
        pathId,
        ...from,
        aliveTime,
        -1,
        frozen,
        0,
        speed,
      );
    });
  }
  /** A boss without a way: it stays in the middle. */
  addWarHeadBossFish(
    type: number,
    fishId: number,
    uniIds: readonly number[],
    pathId: number,
    aliveTime = 0,
    frozen = false,
  ): void {
    const { room } = this;
    const kind = T_Fish_Table.getVoByKey(fishId);
    if (!kind || checkIsEqualFish(room.getFishList(), uniIds[0])) return;
    room.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: true, sound: LoaderUtil.getBossBGSound(fishId) });
    room.getBgLayer().checkBoss(kind.resRunUrl);
    const fish = FishingObjPool.getInstance().getFishById(fishId);
    fish.setFishPosition(stage.width / 2, stage.height / 2);
    fish.angle = this.upright;
    const stay: PathPoint = { x: 0, y: 0, r: 0, t: T_FishPath_Table.getVoByKey(pathId)?.during ?? 0, e: 0 };
    const action = this.place(fish, uniIds[0], type);
    action.pathId = pathId;
    if (!action.runByData([stay], false, aliveTime)) return;
    room.getObjectLayer().addBossAt(fish, kind.layer);
    if (frozen) this.freeze(action);
    if (CONFIG.clearFlag && kind.isClearOther !== 1) action.clearActor();
  }

  // ── Ice ────────────────────────────────────────────────────────────────────

  frozen(fish: readonly { id: number }[]): void {
    this.playFrozenEffect();
    this.isIcy = true;
    for (const { id } of fish) {
      const action = getActionByUid(this.room.getFishList(), id);
      if (action) this.freeze(action);
    }
  }
  playFrozenEffect(): void {
    this.room.getBulletLayer().playFrozenEffect();
  }
  /** Without a list all thaw. */
  unfrozen(fish: readonly { id: number }[] = []): void {
    this.room.getBulletLayer().clearFrozenEffect();
    this.isIcy = false;
    const ids = new Set(fish.map(({ id }) => id));
    for (const action of this.room.getFishList()) {
      if (!action.getFrozen() || (ids.size && !ids.has(action.getActor().getUniqId()))) continue;
      action.setFrozen(false);
      action.resume();
    }
  }

  // ── The whole pond ─────────────────────────────────────────────────────────

  bossComing(fishId: number): void {
    if (!checkFishInRoom(fishId)) return;
    const { room } = this;
    // What everybody watches goes on before the warning.
    const shows = room.getActLayer();
    room.getBulletLayer().bossComing(fishId, shows.children.length ? shows : room.getTipsLayer());
  }
  showWave(): void {
    this.old = [...this.room.getFishList()];
    this.room.getBgLayer().fetchNext();
    this.room.getBulletLayer().showWave();
  }
  /** The wave rolls in from the right, and its crest carries off whom it reaches. */
  washAway(): void {
    const { room } = this;
    const speed = (CREST.speed * stage.width) / 1280;
    for (const action of this.old.splice(0)) {
      const fish = action.getActor();
      const uid = fish.getUniqId();
      const x = room.getIsFlip() ? stage.width - fish.x : fish.x;
      const away = (): void => {
        const fishes = room.getFishList();
        const at = fishes.indexOf(action);
        if (at < 0 || fish.getUniqId() !== uid || fish.getIsAct()) return;
        fishes.splice(at, 1);
        const far = stage.width + OUT;
        fish.carryOff(room.getIsFlip() ? far : stage.width - far, (x + OUT) / speed);
      };
      setTimer(away, Math.max(0, (stage.width + CREST.ahead - x) / speed), this);
    }
  }
  destroy(): void {
    clearOwner(this);
  }
  clearAllFish(kind = ''): void {
    const fishes = this.room.getFishList();
    for (const action of [...fishes]) {
      const fish = action.getActor();
      if (kind === HELD && fish.freezeByTSTX) {
        fishes.splice(fishes.indexOf(action), 1);
        action.tstxRunAway();
      } else if (!kind && !fish.getIsAct()) action.runaway();
    }
  }
  useCalabash(seat: number, fish: AppMsg.AddFish): void {
    playHuluEffect(seat, fish, this.room);
  }
  addBossBg(name: string): void {
    this.room.getBgLayer().addBossBg(name);
  }
  clearBossBg(): void {
    this.room.getBgLayer().clearBossDB();
  }
}
