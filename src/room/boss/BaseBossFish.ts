import { T_Fish_Table } from '../../config/fish';
import { DBFactory } from '../../core/armature/DBFactory';
import { Act, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Armature } from '../../engine/armature/Armature';
import type { ArmatureEvent } from '../../engine/armature/read';
import { Picture, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { BossBody, type BossEnd, BossExit } from './BossBody';

const ATTACK_REST = 8000;
const BURST = 'eff_boss_die';
/** What shots meet where its art is missing. */
const SHADOW = [120, 72] as const;
const GROUNDS = ['bg_bg', 'bg'];
const GREY_OUT = [0.5, 1, 0.5, 1, 0.5, 1];
const SWELL = [0.2, 0.3, 0.2, 0.3, 0.2, 0.3];

/** A name of each side, or one for both: the boss turns to the player. */
type Sided = string | readonly [left: string, right: string];

type SlotPicture = string | readonly [key: string, width: number, height: number];
/** A picture for a slot, held by its middle. */
export const slotPicture = (look: SlotPicture): Picture => {
  const [key, width, height] = typeof look === 'string' ? [look] : look;
  return Object.assign(new Picture(key), width && height ? { width, height } : {}, { middle: true });
};

/** What tells one boss from the others. */
export interface BossArt {
  /** The armature's resource; its data may have another name. */
  db: string;
  data?: string;
  scale?: number;
  /** Instead of a scale: how high the stage is in the armature's own pixels. */
  high?: number;
  mirrored?: true;
  /** How far below the fish's middle it stands. */
  down?: number;
  lock: readonly [x: number, y: number];
  /** Milliseconds between two attacks. */
  rest?: number;
  /** So long its death is seen before the prize shows. */
  deadTime: number;
  ice: readonly [width: number, height: number];
  /** The area that can be hit, when no slot of the armature says it. */
  hit?: readonly [width: number, height: number];
  slot?: string;
  /** What it plays before it idles. */
  entry?: readonly string[];
  idle?: string;
  sound?: string;
  /** One entry an attack: its sound, by the shape it is in when it has several. */
  attacks?: readonly (string | readonly string[])[];
  hurt?: { play?: Sided; sound?: string };
  /** What it plays as it is killed; without, it whirls away. */
  die?: Sided;
  /** How it dies in a room that is all about its fight. */
  fallen?: string;
  /** From these scores on it takes its second and third shape. */
  shapes?: readonly number[];
  /** The shape that it enters in, when its worth doesn't decide. */
  shape?: number;
  /** It plays its first attack between all idles. */
  restless?: true;
  /** It waits for its entrance to end each time it comes. */
  shy?: true;
  /** Pictures for its slots, stretched when a size is given. */
  pictures?: Readonly<Record<string, SlotPicture>>;
  /** The kill show that its death opens. */
  show?: number;
}

/** A boss that swims as a fish: the row of its art says how it looks, moves and dies. */
export class BaseBossFish extends BossBody {
  protected override db: Armature;
  private entered = false;
  /** It fell in a fight: its room waits for the result. */
  private fought = false;
  /** What bursts out of it as it falls in a fight. */
  private light?: { db: Armature; grows: Act };
  /** Before the names of what it plays. */
  protected shape: number;

  constructor(
    protected readonly art: BossArt,
    fishId: number,
    deadCall: BossEnd,
    isLeft: boolean,
  ) {
    super(fishId, deadCall, isLeft, art.rest ?? ATTACK_REST);
    const { db, data = db, hit, slot = 'hitrect', down = 0, attacks = [], show } = art;
    this.shape = shapeOf(art, T_Fish_Table.getVoByKey(fishId)?.score ?? 0);
    if (show) {
      this.isAY = true;
      this.type = show;
    }
    this.hitSlot = slot;
    this.akCount = attacks.length;
    this.db = DBFactory.instance.creatArmature(db, data, data);
    this.hitSize = hit ?? (this.db.hasArt ? undefined : SHADOW);
    this.db.y = down;
    this.db.on('loopComplete', this.dbLoopComplete, this);
    this.db.on('frameEvent', this.frameEvent, this);
    this.addChild(this.db);
    for (const [name, look] of Object.entries(art.pictures ?? {})) this.db.put(name, slotPicture(look));
  }

  override lockPos(): readonly [x: number, y: number] {
    return this.art.lock;
  }
  override getIceWh(): readonly [width: number, height: number] {
    return this.art.ice;
  }
  override getSendState(): boolean {
    return this.entered;
  }
  get deadTime(): number {
    return this.art.deadTime;
  }

  override playAni(): void {
    super.playAni();
    const { db, art } = this;
    this.fought = false;
    this.putOut();
    this.showGround(true);
    if (art.shy) this.entered = false;
    DBFactory.instance.resetDB(db);
    const scale = art.high ? stage.height / art.high : (art.scale ?? 1);
    this.scale.set(1);
    db.scale.set(art.mirrored ? -scale : scale, scale);
    db.alpha = 1;
    db.visible = true;
    db.rotation = 0;
    db.timeScale = 1;
    this.enter();
  }
  /** Some bring a piece of land of their own; it goes before they do. */
  protected showGround(on: boolean): void {
    for (const name of GROUNDS) {
      const ground = this.db.slot(name);
      if (ground) ground.visible = on;
    }
  }
  protected enter(): void {
    const { db, art } = this;
    if (art.sound) SoundMgr.playSound(art.sound);
    if (art.entry) db.play(art.entry[0], 1);
    else this.playIdle();
  }
  protected playIdle(): void {
    this.attacking = false;
    this.db.play(this.shaped(this.art.idle ?? 'idle'), 0);
  }
  protected shaped(name: string): string {
    return this.shape ? `${this.shape}_${name}` : name;
  }
  private sided(name: Sided): string {
    return typeof name === 'string' ? name : name[this.isLeft ? 0 : 1];
  }

  protected override onAttackTimer(): void {
    this.entered = true;
    super.onAttackTimer();
  }
  protected override playAttackEffect(attack: number): void {
    this.db.play(this.shaped(`attack${attack}`), 1);
    const sound = this.art.attacks?.[attack - 1] ?? '';
    const name = typeof sound === 'string' ? sound : sound[this.shape - 1];
    if (name) SoundMgr.playSound(name);
  }
  protected override playHitEffect(): void {
    const { play, sound } = this.art.hurt ?? {};
    if (play) this.db.play(this.shaped(this.sided(play)), 1);
    if (sound) SoundMgr.playSound(sound);
  }

  /** An entrance goes on in the ice, and stops with its end. */
  override stopFrameRate(frozen: boolean): void {
    super.stopFrameRate(frozen);
    if (!frozen) this.db.timeScale = 1;
    else if (!this.dead && !this.art.entry?.includes(this.db.animation)) this.halt();
  }
  protected halt(): void {
    this.db.timeScale = 0;
  }

  protected dbLoopComplete({ animation }: ArmatureEvent): void {
    const { entry = [], die, fallen, restless } = this.art;
    if (this.dead) {
      const isLast = animation === 'runaway' || animation === fallen || (die && animation === this.sided(die));
      if (isLast) this.levelScene(animation);
      return;
    }
    const next = entry[entry.indexOf(animation) + 1];
    if (entry.includes(animation) && next) this.db.play(next, 1);
    else if (restless && animation === this.shaped('idle')) this.db.play(this.shaped('attack1'), 1);
    else if (animation !== this.shaped(this.art.idle ?? 'idle')) this.playIdle();
    if (this.isIce) this.halt();
  }
  protected levelScene(reason: string): void {
    if (this.light) run(this.burst(this.light), () => this.leave(reason));
    else this.leave(reason);
  }
  private leave(reason: string): void {
    DBFactory.instance.cacheDB(this.db);
    if (reason === 'runaway' || this.fought) _Notification_.send(NotifyEnum.SHOW_BOSS_FIGHT_RESULT);
    this.deadCall(reason);
  }

  override fishDead(exit: BossExit): void {
    super.fishDead(exit);
    this.db.timeScale = 1;
    const { die, shapes, show } = this.art;
    const leaves = exit === BossExit.LEAVES;
    if (leaves && (shapes || show)) calmMusic();
    if (leaves && this.runsAway) this.db.play('runaway', 1);
    else if (die) this.db.play(this.sided(die), 1);
    else this.whirlAway(exit);
  }
  protected get runsAway(): boolean {
    return !!this.art.die;
  }
  /** For bosses whose art has no death of its own. */
  private whirlAway(exit: BossExit): void {
    const { db } = this;
    removeTweens(db);
    const move = tween(db);
    if (exit === BossExit.LEAVES) {
      for (const alpha of GREY_OUT) move.to({ alpha }, 100);
      move.to({ alpha: 0 }, 300).call(this.levelScene, this, 'runaway');
      return;
    }
    const { scaleX, scaleY, angle } = db;
    for (const more of SWELL) {
      move.to({ scaleX: scaleX + Math.sign(scaleX) * more, scaleY: scaleY + Math.sign(scaleY) * more }, 100);
    }
    move
      .to({ scaleX: scaleX / 5, scaleY: scaleY / 5, alpha: 0, angle: angle - 360 }, 1200)
      .call(this.levelScene, this, 'die');
  }

  /** In rooms that are all about one boss, its death is the end of the fight. */
  override bossFightFishDie(exit: BossExit): void {
    super.bossFightFishDie(exit);
    this.fought = true;
    this.db.timeScale = 1;
    if (exit === BossExit.LEAVES) calmMusic();
    else {
      ResUtils.loadDBRes(BURST, () => this.shine());
      this.showGround(false);
      SoundMgr.playSound('ydn_shouji');
    }
    const { die, fallen = 'runaway' } = this.art;
    if (die) this.db.play(exit === BossExit.LEAVES ? 'runaway' : fallen, 1);
    else this.whirlAway(exit);
  }
  private shine(): void {
    // It may have gone before its art came.
    if (!this.parent) {
      calmMusic();
      return;
    }
    const db = this.addChildAt(DBFactory.instance.creatArmature(BURST, BURST, BURST), 0);
    db.on('frameEvent', this.frameEvent, this);
    this.light = { db, grows: new Act(db, 'enter') };
  }
  /** The body has gone, and its light bursts once it has grown. */
  private *burst({ db, grows }: { db: Armature; grows: Act }): Script {
    yield grows.end;
    this.db.visible = false;
    yield new Act(db, 'end').end;
    this.putOut();
    calmMusic();
  }
  private putOut(): void {
    this.light?.db.destroy();
    this.light = undefined;
  }
}

const calmMusic = (): void => _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });

const shapeOf = ({ shapes, shape = 0 }: BossArt, score: number): number =>
  shapes ? 1 + shapes.filter((least) => score >= least).length : shape;
