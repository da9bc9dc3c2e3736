import { AddFishType, FishGroupType, pondState } from '../../../config/enums/pond';
import { T_Fish_Table, T_FishGroup_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { Log } from '../../../core/Log';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { bossBody } from '../../../core/res/bossArt';
import { ResUtils } from '../../../core/res/ResUtils';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { popTips } from '../../../core/ui/tips';
import { getTimer } from '../../../engine/clock';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import type { FishBase } from '../../actors/FishBase';
import { checkFishInRoom, getMusicByRoomType } from '../../actors/roomRules';
import { getActionByUid } from '../../actors/targets';
import { playTaskAnimaion } from '../../shows/banners/taskBanner';
import { Duty } from './Duty';

const TOO_OLD = '游戏版本过低~';
const MISSED_BOSS = 3;
const NOBODY = -1;
/** The path of a boss that stands there for good. */
const MIDDLE = 900_101;
const BOSS_MUSIC = 'bgm_boss';
const LISTENS_EVERY = 1000;

export interface MusicChange {
  isBoss: boolean;
  sound?: string;
  /** A bonus game gives the music back. */
  isGameOver?: boolean;
}

/** Fish come and go as the server says, and the room's music with them. */
export class Pond extends Duty {
  private readonly entering = new Map<number, number>();
  /** The boss that got away last, until another one comes. */
  private missed = NOBODY;
  private music = '';
  /** What plays while a boss is here. */
  private bossMusic = '';
  private calm = -1;

  override listen(): void {
    this.on(NotifyEnum.FRESH_BG_STATUS, (step: number) => {
      if (step === 0) this.room.arrivals.washAway();
      else this.room.getBgLayer().changeBg();
    });
    this.on(NotifyEnum.CLEAR_ALL_FISH, (kind) => this.room.arrivals.clearAllFish(kind ?? ''));
    this.on(NotifyEnum.CHANGE_BG_SOUND, (change: MusicChange) => this.changeBackGround(change));
    this.on(NotifyEnum.USE_HULU, ({ isBoss, fish }: { isBoss: boolean; fish: AppMsg.AddFish }) => {
      // Its show took a while: the ice may have come or gone.
      this.addFish(Object.assign(fish, { isForzen: Number(this.room.arrivals.isIcy) }));
      if (isBoss) this.room.arrivals.bossComing(fish.fishId);
    });
    this.on(NotifyEnum.ADD_BOSS_BGDB, ({ isAdd, dbRes }: { isAdd: boolean; dbRes: string }) => {
      if (isAdd) this.room.arrivals.addBossBg(dbRes);
      else this.room.arrivals.clearBossBg();
    });
  }
  override start(): void {
    this.hear(Id.AddFish, (fish) => {
      if (!CONFIG.clearFlag) this.addFish(fish);
    });
    this.hear(Id.PondFishes, (pond) => this.pondFish(pond));
    this.hear(Id.PondState, (state) => this.setRoomState(state));
    this.hear(Id.FishRemoveMsg, (gone) => this.svrRemoveFish(gone));
    this.music = getMusicByRoomType(this.room.getRoomId());
    SoundMgr.playBGM(this.music);
  }
  override end(): void {
    clearTimer(this.calm);
    for (const uid of [...this.entering.keys()]) this.stayOut(uid);
  }

  // ── Arrivals ───────────────────────────────────────────────────────────────

  /** What the server told of the pond before the room stood; it has swum on since. */
  fill(): void {
    const table = this.desk.getModel(RoomModel);
    const since = getTimer() - table.fishesAt;
    for (const fish of table.getFishList()) {
      this.addFish(
        fish.isForzen ? fish : Object.assign(fish, { aliveTime: fish.aliveTime + since * (fish.speed || 1) }),
      );
    }
  }
  private pondFish({ isReconnect, fishes }: AppMsg.PondFishes): void {
    // The old ones would keep the new ones of the same ids out.
    if (isReconnect === 1) this.room.poolAllFish();
    for (const fish of fishes) this.addFish(fish);
  }
  private addFish(fish: AppMsg.AddFish): void {
    const { type, fishId, pathId, uniId, coordinate, aliveTime, param, speed } = fish;
    const ids = uniId.map(({ id }) => id);
    if (!ids.length || fishId === -1) return;
    const { arrivals } = this.room;
    const frozen = fish.isForzen === 1;
    const at = { xvalue: coordinate?.xvalue ?? 0, yvalue: coordinate?.yvalue ?? 0 };
    if (CONFIG.isDDBossByPathid(pathId)) {
      if (!this.isKnown(fishId)) return;
      const enter = (): void => {
        this.entering.delete(ids[0]);
        arrivals.addWarHeadBossFish(type, fishId, ids, pathId, aliveTime, arrivals.isIcy);
      };
      arrivals.isIcy ||= frozen;
      this.stayOut(ids[0]);
      this.entering.set(ids[0], setTimer(enter, this.desk.getCreateTiem(fishId)));
      // While he is announced: what lay there unseen has left the memory, and he would come in pieces.
      ResUtils.loadKeys(bossBody(T_Fish_Table.getVoByKey(fishId)?.resRunUrl ?? ''), () => {});
    } else if (type === AddFishType.FISH_GROUP) {
      const group = T_FishGroup_Table.getVoByKey(fishId);
      if (!group) Log.warn(`鱼组不存在fishId:${fishId}`);
      else if (group.type === FishGroupType.GROUP) arrivals.addFormationFish(ids, group, aliveTime, frozen, speed);
      else if (group.type === FishGroupType.QUEUE) {
        arrivals.addQueueFish(ids, pathId, group, at, aliveTime, frozen, speed);
      }
    } else if (this.isKnown(fishId)) {
      this.desk.notices.playSBossTips(fishId);
      arrivals.addUnitFish(
        type,
        ids,
        fishId,
        pathId,
        at.xvalue,
        at.yvalue,
        aliveTime,
        -1,
        frozen,
        Number(param),
        speed,
      );
    }
  }
  /** The one that a room is all about stands in its middle; it takes the place of the last one. */
  placeBoss(uid: number, fishId: number): void {
    this.takeBoss(uid)?.poolPushFish();
    this.room.arrivals.clearBossBg();
    const uniId = [new AppMsg.IdOneInt32({ id: uid })];
    this.addFish(new AppMsg.AddFish({ type: AddFishType.FISH, fishId, pathId: MIDDLE, uniId }));
  }
  /** Out of the pond's list: nobody hits it any more. */
  takeBoss(uid: number): FishBase | undefined {
    const fishes = this.room.getFishList();
    const action = getActionByUid(fishes, uid);
    if (action) fishes.splice(fishes.indexOf(action), 1);
    return action?.getActor();
  }
  private isKnown(fishId: number): boolean {
    if (checkFishInRoom(fishId)) return true;
    Log.warn(TOO_OLD, fishId);
    popTips(TOO_OLD);
    return false;
  }

  // ── States of the pond ─────────────────────────────────────────────────────

  private setRoomState({ type, fishId, killsoon, delay }: AppMsg.PondState): void {
    const { room } = this;
    if (type === pondState.FROZEN_END) {
      room.arrivals.unfrozen();
      this.hud.bossNotices.setBossCountDown(delay);
    } else if (type === pondState.WAVE_COMING) room.arrivals.showWave();
    else if (type === pondState.BOSS_COMING) {
      if (delay === 0) {
        this.missed = NOBODY;
        room.arrivals.bossComing(fishId);
      }
      if (killsoon === 1) this.killSoonWindow(true);
    } else if (type === pondState.KILL_SOON_END) this.killSoonWindow(false);
  }
  /** What strikes down bosses can be used while one is here. */
  killSoonWindow(open: boolean): void {
    this.hud.skills.setKSStatusByLv(open);
    this.hud.skills.setGBKSStatusByLv(open);
  }
  /** A boss that was announced doesn't come any more. */
  private stayOut(uid: number): void {
    clearTimer(this.entering.get(uid) ?? -1);
    this.entering.delete(uid);
  }
  private svrRemoveFish({ fishUid, isBroadBossLeave }: AppMsg.FishRemoveMsg): void {
    this.stayOut(fishUid);
    const action = getActionByUid(this.room.getFishList(), fishUid);
    if (!action) return;
    action.delayRunaway();
    this.checkFishDead();
    if (isBroadBossLeave !== 1) return;
    CONFIG.resetClearFlag(action.getActor().getFishId());
    this.missed = fishUid;
    playTaskAnimaion(MISSED_BOSS, () => this.missed !== fishUid);
  }
  /** Takes out who has reached the end of its way; a boss makes an exit. */
  checkFishDead(): void {
    const fishes = this.room.getFishList();
    for (let i = fishes.length - 1; i >= 0; i--) {
      const action = fishes[i];
      if (action.getActionAlive()) continue;
      fishes.splice(i, 1);
      const fish = action.getActor();
      if (fish.isBoss()) fish.playBossDead(1);
      else fish.fadeAway();
    }
  }

  private changeBackGround({ isBoss, sound = BOSS_MUSIC, isGameOver = false }: MusicChange): void {
    const { playing } = this.desk.games;
    if (!isBoss) {
      if (isGameOver && this.hasBossMusic()) SoundMgr.playBGM(this.bossMusic);
      this.calmDown(playing && !isGameOver);
    } else if (!CONFIG.isBossRoom(this.room.getRoomId())) {
      this.bossMusic = sound;
      if (!playing) SoundMgr.playBGM(sound);
    }
  }
  private hasBossMusic(): boolean {
    return this.room.getFishList().some((action) => action.getActor().bringsMusic());
  }
  /** The last boss takes its music with it. The word that one has gone may come while it still swims here. */
  private calmDown(busy: boolean): void {
    clearTimer(this.calm);
    if (busy || this.hasBossMusic()) {
      this.calm = setTimer(() => this.calmDown(this.desk.games.playing), LISTENS_EVERY);
      return;
    }
    SoundMgr.playBGM(this.music);
    this.room.supplyPakGuide();
  }
}
