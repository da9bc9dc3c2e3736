import { AddFishType, ChasisFish } from '../../config/enums/pond';
import { type T_Fish, T_Fish_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { Log } from '../../core/Log';
import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { LoaderUtil } from '../../core/res/LoaderUtil';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Clip } from '../../engine/clip';
import { type Container, fromStage, Group, Point, stage, toStage } from '../../engine/display';
import { clearOwner, setTimer } from '../../engine/ticker';
import { removeTweens, tween } from '../../engine/tween';
import { type BossBody, BossExit, type SuperKill } from '../boss/BossBody';
import type { MarkedFish } from '../shows/fishMarks';
import { BossWithin } from './BossWithin';
import { Chassis, getChasisByType } from './Chassis';
import { dying, swelling } from './deaths';
import { FishBody } from './FishBody';
import { type ArtPlace, carried, PotLabel, plateOf, swimsOnPlate, turnOver } from './fishExtras';
import { Marks } from './Marks';
import { faceOf, type Member, membersOf } from './shoal';

const BIRTH = 500;
const FADE = 300;
const TUMBLE = 500;
/** The burst of a boss comes a moment after the shot. */
const BURST = 500;
const GREAT = 600;
const FINGER = 40;
/** So far around a net fish take fright. */
const NEAR = 110 ** 2;
const COUNTED = 100;
/** So much of a fish lies in the ice. */
const ICED = 0.7;
/** The disk beneath a fish is so much wider than it, and small ones get a smaller one. */
const [DISK, RIM, SMALLEST] = [240, 1.7, 0.45];

const spot = new Point();

/** One fish of the pond, or a boss that swims as one. Its pool hands it out again for the next of its kind. */
export class FishBase extends Group implements MarkedFish {
  readonly tFish?: T_Fish;
  /** Its lock point, around its middle. */
  posLocked: readonly [x: number, y: number] = [0, 0];
  /** A bonus game holds it: no shot touches it. */
  freezeByTSTX = false;
  /** Takes it back when it is gone. */
  home?: (fish: FishBase) => void;
  /** Beats up water where it is caught. */
  splash?: (fish: FishBase, size: number) => void;

  private uniqId = -1;
  private type = AddFishType.FISH;
  private readonly chassis = new Chassis();
  private readonly body: FishBody;
  private readonly marks = new Marks();
  /** Of a shoal that swims as one fish. */
  private readonly members: readonly Member[] = [];
  private readonly reach: number = 0;
  private readonly size: readonly [width: number, height: number] = [0, 0];
  private readonly within?: BossWithin;
  private pot?: PotLabel;
  private extra?: Clip;
  private plate?: Clip;
  private acting = false;
  private doomed = false;
  private flipped = false;

  constructor(private readonly kindId: number) {
    super();
    this.eventMode = 'none';
    this.width = this.height = 1;
    const kind = T_Fish_Table.getVoByKey(kindId);
    this.tFish = kind;
    this.body = new FishBody(kind ?? ({} as T_Fish), (place) => this.dress(place));
    this.addChild(this.chassis, this.body, this.marks);
    if (!kind) {
      Log.warn('Warnning!!!the fish data is null,id--->', kindId);
      return;
    }
    // Its plate shall be there as soon as it is caught.
    if (kind.cp) for (const part of ['', '_f']) ResUtils.loadResSingle(`c_${faceOf(kind)}${part}_png`, () => {});
    this.reach = kind.dis ** 2;
    this.posLocked = kind.posLocked.split(',').map(Number) as [number, number];
    if (kind.resRunUrl === 'null') this.members = membersOf(kind.groupId);
    this.within = new BossWithin(kind, this.body, (reason) => this.bossDeadEnd(reason));
    this.within.enter();
    if (this.boss) this.posLocked = this.boss.lockPos();
    else if (this.members.length) this.gather();
    else {
      this.size = kind.showWH.split('_').map(Number) as [number, number];
      this.body.add(kind);
    }
    this.appear();
  }

  private gather(): void {
    for (const { kind, x, y } of this.members) this.body.add(kind, x, y);
    this.layDisks();
  }
  private layDisks(): void {
    for (const { disk, diskScale, diskX, diskY } of this.members) {
      this.chassis.add(getChasisByType(ChasisFish.GROUP_FISH, disk), diskX, diskY, diskScale);
    }
  }
  /** Its art has come: what hangs on it finds its place. */
  private dress(place: ArtPlace): void {
    const { tFish } = this;
    if (!tFish || this.pot || this.extra) return;
    if (this.isRateFish()) this.pot = this.wear(new PotLabel(tFish.resRunUrl, this.posLocked, place));
    if (tFish.otherEf !== '0') this.extra = this.wear(carried(tFish.otherEf, this.posLocked, place));
  }
  private wear<T extends Container>(extra: T): T {
    if (this.flipped) turnOver(extra);
    return this.addChild(extra);
  }
  private appear(): void {
    this.body.alpha = 0;
    tween(this.body).to({ alpha: 1 }, BIRTH);
    this.layPlate();
  }
  private layPlate(): void {
    const { tFish } = this;
    if (!tFish || !swimsOnPlate(tFish)) {
      this.plate?.destroy();
      this.plate = undefined;
      return;
    }
    if (this.plate) return;
    this.plate = plateOf(tFish);
    this.body.hold(this.plate, 0);
  }

  // ── Who it is ──────────────────────────────────────────────────────────────

  getFishId(): number {
    return this.kindId;
  }
  getUniqId(): number {
    return this.uniqId;
  }
  setUniqId(id: number): void {
    this.uniqId = id;
  }
  getType(): AddFishType {
    return this.type;
  }
  setType(type: AddFishType): void {
    this.type = type;
  }
  getFishScore(): number {
    return this.tFish?.score ?? 0;
  }
  getLockPriority(): number {
    return this.tFish?.lockPriority ?? this.getFishScore();
  }
  private get boss(): BossBody | undefined {
    return this.within?.boss;
  }
  /** Whether its picture is a boss's. */
  isBoss(): boolean {
    return !!this.boss;
  }
  /** A boss that nobody sees yet: shots pass through, and guns lock on others. */
  get isAwaited(): boolean {
    return !!this.boss?.isAwaited;
  }
  /** Whether the pond has another music while it is here. */
  bringsMusic(): boolean {
    return !!this.tFish?.bb;
  }
  getIsGroupFish(): boolean {
    return this.members.length > 0;
  }
  /** Whether it counts up what it is worth. */
  isRateFish(): boolean {
    return LoaderUtil.isRateBoss(this.tFish?.resRunUrl ?? '');
  }
  setRateLab(text: string): void {
    if (this.pot) this.pot.text = text;
  }

  // ── Where it is ────────────────────────────────────────────────────────────

  setFishPosition(x: number, y: number): void {
    this.position.set(x, y);
  }
  /** Its lock point on the stage. */
  lockPoint(out = new Point()): Point {
    const [x, y] = this.posLocked;
    spot.set(x, this.body.mirrored ? -y : y);
    return toStage(this, spot, out);
  }
  getGlobalLockPos(): [x: number, y: number] {
    const { x, y } = this.lockPoint(spot);
    return [x, y];
  }
  /** It is as good as dead: no shot touches it any more. */
  giveUp(): void {
    this.doomed = true;
  }
  /** The fish's unique id when a point of the room lies on it, else -1. */
  hitRect(x: number, y: number): number {
    if (this.freezeByTSTX || this.doomed || !this.parent) return -1;
    if (this.boss) return this.boss.hitRect(x, y) ? this.uniqId : -1;
    // Only the pond lies upside down, not the shots above it.
    const pondX = CONFIG.isFlipY ? stage.width - x : x;
    const pondY = CONFIG.isFlipY ? stage.height - y : y;
    this.updateLocalTransform();
    const { a, b, c, d, tx, ty } = this.localTransform;
    const lockX = this.posLocked[0];
    const lockY = this.body.mirrored ? -this.posLocked[1] : this.posLocked[1];
    const dx = a * lockX + c * lockY + tx - pondX;
    const dy = b * lockX + d * lockY + ty - pondY;
    if (dx * dx + dy * dy > this.reach) return -1;
    spot.set(pondX, pondY);
    this.localTransform.applyInverse(spot, spot);
    return this.body.touches(spot.x, spot.y) ? this.uniqId : -1;
  }

  /** Whether a finger at a point of the stage means it: fingers are larger than small fish. */
  liesUnder(x: number, y: number): boolean {
    if (this.boss) return this.boss.hitRect(x, y);
    spot.set(x, y);
    fromStage(this, spot, spot);
    const scale = this.tFish?.scale || 1;
    const width = Math.max(FINGER, (this.size[0] * scale) / 2);
    const height = Math.max(FINGER, (this.size[1] * scale) / 2);
    return Math.abs(spot.x) <= width && Math.abs(spot.y) <= height;
  }

  isFlipY(): boolean {
    return this.body.mirrored;
  }
  /** Turns it upside down: what swims back must not lie on its back. */
  fishflipY(): void {
    if (this.kindId === CONFIG.phoneFishId) return;
    if (this.getIsGroupFish()) {
      this.scaleY = -this.scaleY;
      return;
    }
    this.flipped = !this.flipped;
    this.body.mirrored = this.flipped;
    this.chassis.mirror();
    this.marks.mirror();
    if (this.pot) turnOver(this.pot);
    if (this.extra) turnOver(this.extra);
  }

  // ── What it wears ──────────────────────────────────────────────────────────

  getFISH_LAYER(): Container {
    return this.body;
  }
  getEFFECT_LAYER(): Container {
    return this.marks;
  }
  /** Places something at the lock point. */
  fixLock(node: Container): void {
    const [x, y] = this.posLocked;
    node.position.set(x, this.body.mirrored ? -y : y);
  }
  addMark(node: Container, name: string): boolean {
    return this.marks.add(node, name);
  }
  removeMark(name: string): void {
    this.marks.remove(name);
  }
  clearEffect(): void {
    this.marks.clear();
  }
  /** Of fish that are caught all at once. */
  addChassis(): void {
    this.chassis.clear();
    const [x = 0, y = 0] = (this.tFish?.chassis_pos ?? '').split(',').map(Number);
    const size = (Math.max(...this.size) * (this.tFish?.scale || 1) * RIM) / DISK;
    const disk = getChasisByType(ChasisFish.CATCH_WHOLE_FISH);
    this.chassis.add(disk, x || 0, y || 0, Math.min(1, Math.max(SMALLEST, size)));
  }

  // ── Hits and ice ───────────────────────────────────────────────────────────

  playHitEffect(): void {
    if (this.boss) this.boss.hitEffect();
    else this.body.flash();
  }
  /** A net has opened at a point of the pond. */
  shyAway(x: number, y: number): void {
    const dx = x - this.x;
    const dy = y - this.y;
    if (dx * dx + dy * dy < NEAR) this.body.startle(x, y);
  }
  /** A boss takes no shots until it is seen, nor while it enters. */
  getBossSendState(): boolean {
    return !this.isAwaited && (this.boss?.getSendState() ?? true);
  }
  frozenEffect(on: boolean): void {
    if (this.boss) this.boss.stopFrameRate(on);
    else if (on) this.body.halt();
    else this.body.run();
    const [width, height] = this.iceSize;
    if (on && width) this.marks.freeze(width, height);
    else this.marks.thaw();
  }
  private get iceSize(): readonly [number, number] {
    if (this.boss) return this.boss.getIceWh();
    const part = (this.tFish?.scale || 1) * ICED;
    return [this.size[0] * part, this.size[1] * part];
  }

  // ── The end ────────────────────────────────────────────────────────────────

  /** While its kill is shown the pond isn't cleared of it. */
  getIsAct(): boolean {
    return this.acting;
  }
  /** What the server says of its kill, for the show that follows. */
  superActParams(params: SuperKill, roomer: Roomer): void {
    if (!this.boss) return;
    if (!this.boss.isAY) {
      this.boss.actParams(params);
      return;
    }
    _Notification_.send(NotifyEnum.RGAME_START_NEWFUN_SHOW, {
      type: this.boss.type,
      userid: roomer.getUserId(),
      fishVoid: this.kindId,
      bulletCost: 0,
      getItems: [],
      pos: this.getGlobalLockPos(),
      effect: 0,
      params,
    });
  }

  /** Caught at another seat it is heard from afar. */
  playDead(own = true): void {
    if (this.boss) {
      this.playBossDead(BossExit.KILLED, own);
      return;
    }
    this.frozenEffect(false);
    SoundMgr.playFishDeathSound(this.kindId, own);
    this.bossBao();
    this.splash?.(this, Math.max(...this.size) * (this.tFish?.scale || 1) || Math.sqrt(this.reach));
    // A shoal is gone at once; its splash covers it.
    if (this.getIsGroupFish()) {
      this.poolPushFish();
      return;
    }
    this.undress();
    removeTweens(this.body);
    this.body.die();
    dying(this.body, this.tFish?.deadType, this.freezeByTSTX).call(this.poolPushFish, this);
  }
  playBossDead(exit: BossExit, own = true): void {
    if (!this.boss) return;
    this.undress();
    if (exit !== BossExit.LEAVES) {
      SoundMgr.playFishDeathSound(this.kindId, own);
      this.acting = true;
      setTimer(this.bossBao, BURST, this);
    }
    this.boss.fishDead(exit);
  }
  playBossFightDead(exit: BossExit): void {
    if (!this.boss) return;
    this.undress();
    this.acting = exit !== BossExit.LEAVES;
    this.boss.bossFightFishDie(exit);
  }
  private undress(): void {
    this.clearEffect();
    this.chassis.clear();
  }
  /** Its boss has left, or has shown its death. */
  private bossDeadEnd(reason: string): void {
    if (reason !== 'runaway' && reason !== 'end') this.bossBao();
    this.acting = false;
    this.poolPushFish();
  }
  /** A bomb swells and goes off. */
  bombEffect(onEnd: () => void): void {
    removeTweens(this.body);
    swelling(this.body).call(onEnd);
  }
  /** Great fish go with a bang. */
  private bossBao(): void {
    const { score = 0, cp = 0 } = this.tFish ?? {};
    if (score < GREAT && cp <= 1) return;
    const [x, y] = this.getGlobalLockPos();
    if (score >= COUNTED) _Notification_.send(NotifyEnum.KILL_BOSS_DB_ANI, { x, y, score, zIndex: 0 });
    if (cp > 1) _Notification_.send(NotifyEnum.PLAY_BOSS_BAO, { x, y });
  }

  /** The pond has done with it: what is still to be seen fades. */
  fadeAway(): void {
    this.undress();
    removeTweens(this);
    if (this.alpha > 0)
      tween<Container>(this)
        .to({ alpha: 0 }, FADE * this.alpha)
        .call(this.poolPushFish, this);
    else this.poolPushFish();
  }
  /** A wave sweeps it off the stage, head over heels. */
  carryOff(x: number, ms: number): void {
    this.undress();
    removeTweens(this);
    const angle = this.angle + TUMBLE * (Math.random() - 0.5);
    tween<Container>(this).to({ x, angle }, ms).call(this.poolPushFish, this);
  }

  poolPushFish(): void {
    const { home } = this;
    // A killed fish may be cleared with the room before its death is over.
    this.home = undefined;
    home?.(this);
  }
  /** Takes it off the pond. */
  destory(): void {
    clearOwner(this);
    removeTweens(this);
    this.freezeByTSTX = false;
    this.acting = this.doomed = false;
    this.undress();
    this.body.halt();
    this.removeFromParent();
    if (this.tFish) CONFIG.resetClearFlag(this.kindId);
    this.within?.leave();
  }
  /** A fish that was idle comes again. */
  resetData(): void {
    if (this.flipped) this.fishflipY();
    this.alpha = 1;
    this.rotation = 0;
    this.scale.set(1);
    this.body.reset();
    this.within?.enter();
    this.body.run();
    if (this.tFish) this.setRateLab(CONFIG.getRateFishScore(this.tFish.resRunUrl));
    this.layDisks();
    this.appear();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.destory();
    this.body.destroy();
    super.destroy({ children: true });
  }
}
