import { ROUND_IDS } from '../../config/rounds';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { amount } from '../../core/kit';
import type { Roomer } from '../../core/model/Roomer';
import { Act, after, type Script, type Wait } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import type { Payout } from '../../core/session/payouts';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { isMe } from '../../core/ui/me';
import type { Dictionary } from '../../core/util/Dictionary';
import { readJson } from '../../core/util/json';
import type { Armature } from '../../engine/armature/Armature';
import { Component, type Container, stage } from '../../engine/display';
import { clearTimer, setTimer } from '../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { RoomBase } from '../base/RoomBase';
import { flyHome } from '../shows/flyHome';
import { placeOf } from '../shows/ShowRoom';

/** A catch that brings a bonus game. */
export interface GameStart {
  /** What the server calls it. */
  type: number;
  roomer: Roomer;
  /** What it pays; with games that are played in rounds it comes with the last answer. */
  items: readonly Reward[];
  pay: Payout;
  /** What the server tells the game, as it wrote it. */
  param: string;
  killList?: Dictionary<number, number>;
  /** The fish on the plate, where the type doesn't tell. */
  fishId?: number;
  /** Milliseconds until it begins. */
  delay?: number;
}
/** How many shots a win is worth. */
export const rateOf = ({ roomer, items }: Pick<GameStart, 'roomer' | 'items'>): number =>
  Math.floor(CONFIG.getCoinsByItems(items) / (roomer.getCurGunRate() || 1));

/** The server's answer to a decision. */
export type Round = AppMsg.FishGameRoundRes | AppMsg.FHGameRoundRes;
/** After that the line is dead: the game ends with what is known. */
const ANSWER = 10_000;
const EDGE = 220;
/** More than any show lasts. */
const ROUNDS = 99;
/** Grounds are drawn a little larger than this, and their edges are soft. */
const GROUND = { width: 1660, height: 700 };
/** The room for the number on the plate. */
const PLATE = { width: 480, height: 112 };
/** From so many shots on, a result has its crown, and its wings. */
const GREAT = [2000, 8000];

/**
 * A bonus game over the whole stage. Its script ends with the multiple that was won; what follows is the room's. As long as
 * a game has no script of its own, it only tells its result.
 */
export class BonusGame extends Component {
  /** The game that a family of fish shares. */
  protected gid!: number;
  protected start!: GameStart;
  protected room!: RoomBase;
  private readonly tag = `game${this.uid}`;
  private isSmall = false;
  private answered = (_round: Round): void => {};

  constructor() {
    super();
    this.width = stage.width;
    this.height = stage.height;
  }
  play(gid: number, start: GameStart, room: RoomBase): Script<number | undefined> {
    Object.assign(this, { gid, start, room });
    return this.script();
  }
  /** It plays over a seat, only to be looked at. */
  shrink(scale: number): this {
    this.isSmall = true;
    return Object.assign(this, { scale, middle: true, eventMode: 'none', interactiveChildren: false });
  }
  protected *script(): Script<number | undefined> {
    const rate = rateOf(this.start);
    if (rate) yield* this.plate(rate);
    return rate;
  }

  // ── What games are made of ─────────────────────────────────────────────────

  protected get isOwn(): boolean {
    return isMe(this.start.roomer.getUserId());
  }
  /** What the server tells the game. */
  protected param<T>(): T | undefined {
    return readJson<T>(this.start.param);
  }
  /** Only who plays hears it; it falls silent with the game. */
  protected sound(name: string, loops = 1): number {
    return this.isOwn ? SoundMgr.playSound(name, loops, this.tag) : -1;
  }
  /** The same for as long as something lasts. */
  protected *during(name: string, wait: Wait<unknown>): Script {
    const channel = this.sound(name, ROUNDS);
    yield wait;
    SoundMgr.stopEffectSoundById(channel);
  }
  /** What lies behind everything; a game in small has none. */
  protected ground(name: string, animation = name): Armature | undefined {
    if (this.isSmall) return undefined;
    const db = this.bring(name);
    db.scale.set(stage.width / GROUND.width, stage.height / GROUND.height);
    db.play(animation, 0);
    return this.addChildAt(db, 0);
  }
  /** An animation in the middle of the stage, drawn for a stage of this height. */
  protected bring(name: string, high = 720, into: Container = this): Armature {
    const db = DBFactory.instance.creatArmature(name, name, name);
    db.position.set(stage.width / 2, stage.height / 2);
    db.scale.set(stage.height / high);
    db.eventMode = 'none';
    return into.addChild(db);
  }
  /** A band of light sweeps over a number. */
  protected shine(over: Container): void {
    const { width, height } = over;
    const db = this.bring('lucky_tsyjs', stage.height, over);
    db.position.set(width / 2, height / 2);
    db.once('loopComplete', () => db.destroy());
    db.play('eff_js', 1);
  }
  /** A blow that shakes the whole game. */
  protected shake(strength = 1): void {
    if (!this.isSmall) ShakeUtils.Instance.shakeObj(this, 0.4, 30, 8 * strength);
  }
  /** Tells the server what the player wants; what its answer pays is the game's prize. Nothing comes over a dead line. */
  protected ask(type: number): Wait<Round | undefined> {
    return (go) => {
      const end = (round?: Round): void => {
        giveUp();
        go(round);
      };
      const patience = setTimer(end, ANSWER);
      const giveUp = (): void => {
        clearTimer(patience);
        this.answered = () => {};
      };
      this.answered = end;
      const id = ROUND_IDS[this.start.type];
      NetManager.send(new AppMsg.FishGameRoundReq({ id, type }), MsgActionDefine.FishGameRoundReq);
      return giveUp;
    };
  }
  hear(round: Round): void {
    this.answered(round);
  }
  /** The result, on the plate that all games share; 0 is a loss. */
  protected *plate(rate: number): Script {
    const db = this.bring('game_plate');
    const number = amount({ middle: true })({});
    number.text = `${rate}倍`;
    number.scale.set(Math.min(PLATE.height / number.height, PLATE.width / number.width));
    db.put('number', number);
    const grade = 1 + GREAT.filter((least) => rate >= least).length;
    yield new Act(db, rate ? `span_${grade}` : 'lose').end;
    if (rate) db.play(`idle_${grade}`, 0);
    yield after(1500);
    db.destroy();
  }
  /** What was won flies to its seat, and is gone. */
  protected flyHome(won: Container, scale = 0.6): Wait {
    const { x, y } = placeOf(this.room, this.start.roomer);
    return flyHome(won, { x, y: y(EDGE) }, scale);
  }

  override destroy(): void {
    if (this.destroyed) return;
    SoundMgr.stopEffectSoundByOwner(this.tag);
    ShakeUtils.Instance.stop();
    super.destroy({ children: true });
  }
}
