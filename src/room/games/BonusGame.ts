import { ROUND_IDS } from '../../config/rounds';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import { ShakeUtils } from '../../core/effects/ShakeUtils';
import { amount } from '../../core/kit';
import { Log } from '../../core/Log';
import type { Roomer } from '../../core/model/Roomer';
import { PATIENCE } from '../../core/motion/art';
import { Act, after, all, first, moved, type Script, type Wait, Word } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { dbFiles } from '../../core/res/ResUtils';
import { Director } from '../../core/screens/Director';
import type { Payout } from '../../core/session/payouts';
import { um } from '../../core/session/player';
import { heard } from '../../core/sound/heard';
import { FAR_VOLUME, SoundMgr } from '../../core/sound/SoundMgr';
import { rolled } from '../../core/text/rolled';
import { isMe } from '../../core/ui/me';
import type { Dictionary } from '../../core/util/Dictionary';
import { readJson } from '../../core/util/json';
import type { Armature } from '../../engine/armature/Armature';
import {
  Component,
  type Container,
  fromStage,
  Group,
  Picture,
  type Point,
  type PointData,
  stage,
  toStage,
} from '../../engine/display';
import { isLoaded, loadGroupFirst, makeGroup, releaseGroup } from '../../engine/resources';
import type { BitmapLabel } from '../../engine/text';
import { clearTimer, setTimer } from '../../engine/ticker';
import { ease, sized, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { RoomBase } from '../base/RoomBase';
import { flyHome } from '../shows/flights/flyHome';
import { placeOf } from '../shows/ShowRoom';
import { beforeSuits } from '../shows/seats/suits';
import type { Handed } from '../shows/Win';
import { shed } from './lights';

/** A catch that brings a bonus game. */
export interface GameStart {
  /** What the server calls it. */
  type: number;
  roomer: Roomer;
  /** What it pays; with games that are played in rounds each answer may tell it anew. */
  items: readonly Reward[];
  pay: Payout;
  /** Goods that it has told of: they are in the bag since then. */
  had?: readonly Reward[];
  /** What the server tells the game, as it wrote it. */
  param: string;
  killList?: Dictionary<number, number>;
  /** The fish on the plate, where the type doesn't tell. */
  fishId?: number;
  /** Milliseconds until it begins. */
  delay?: number;
}
type Won = Pick<GameStart, 'roomer' | 'items' | 'killList'>;
/** What a game itself brings: suits multiply it when it is over. */
const wonBy = ({ items, killList }: Won): number => beforeSuits(CONFIG.getCoinsByItems(items), killList);
/** How many shots that is worth. */
export const rateOf = (start: Won): number => Math.floor(wonBy(start) / (start.roomer.getCurGunRate() || 1));

/** Some servers begin a game only when they are asked to, and pay what the screen has counted. */
export const tellServer = (fishFunctionType: number, multiple?: number): void => {
  const told = new AppMsg.FunctionGameResultReq({ multiple, fishFunctionType });
  NetManager.send(told, MsgActionDefine.FunctionGameResultReq);
};

/** What the room makes of a win: how great it finds it, and how many coins fly. */
export type Honours = Pick<Handed, 'rate' | 'flyNum'>;
/** How many coins fly from a win that is worth so many shots, or coins. */
type Flies = (rate: number, coins: number) => number;
export const byCoins: Flies = (_rate, coins) => Math.min(20, Math.max(5, Math.floor(coins / 10_000)));
export const swarm: Flies = () => 50;

/** The server's answer to a decision. */
export type Round = AppMsg.FishGameRoundRes | AppMsg.FHGameRoundRes;
/** After that the line is dead: the game ends with what is known. */
const ANSWER = 10_000;
const EDGE = 220;
const FADE = 400;
/** Art is drawn for this stage; others show it as a whole. */
const DRAWN = { width: 1280, height: 720 };
const sizeOfArt = (): number => Math.min(stage.width / DRAWN.width, stage.height / DRAWN.height);
/** More than any show lasts. */
const ROUNDS = 99;
/** Grounds are drawn larger than this: a shaken game shows no edge. */
const GROUND = { width: 1640, height: 672 };
/** From so many shots on, a result has its crown, and its wings. */
const GREAT = [2000, 8000];
/** How the plate that all games share celebrates a result. */
export const gradeOf = (rate: number): number => 1 + GREAT.filter((least) => rate >= least).length;
/** How a game ends: a picture plays its "span_" and "idle_" of a grade. */
export interface Ending {
  art?: string;
  text?: string;
  sound?: string;
  grade?: string | number;
}
/** How a number that has been counted out leaps at the player. */
const LEAPS: readonly (readonly [size: number, ms: number])[] = [
  [1.25, 0],
  [1, 70],
  [1.5, 160],
  [1.3, 300],
  [0.85, 80],
  [1, 70],
];

const [COIN, ENERGY] = ['common_coins_png', 'common_energy_png'];
/** What an animation has of coins turns into energy. */
const charge = (db: Armature): void => {
  for (let i = 1, slot = db.slot('coin1'); slot; slot = db.slot(`coin${++i}`)) {
    slot.display = Object.assign(new Picture(ENERGY), { middle: true, ...slot.room });
  }
};

/**
 * A bonus game over the whole stage. Its script ends with the multiple that was won; what follows is the room's. Without a
 * script of its own, or when it can't read what the server tells it, a game shows no more than its result.
 */
export class BonusGame extends Component {
  /** The game that a family of fish shares. */
  protected gid!: number;
  protected start!: GameStart;
  protected room!: RoomBase;
  /** Drawn pixels from the middle of the stage: here a part stands where its art says, on every screen. */
  protected readonly board = this.addChild(Object.assign(new Group(), { scale: sizeOfArt() }));
  protected readonly flies: Flies = getFlyPropNum;
  /** What developers read when it can't read what the server tells it. */
  protected readonly unreadable: string = '玩法参数解析错误';
  /** Its numbers are drawn in this. */
  protected readonly font: string = 'font4_fnt';
  private readonly tag = `game${this.uid}`;
  private behind?: Armature;
  /** Animations that it has brought: their pictures leave with it. */
  private readonly art = new Set<string>();
  private isSmall = false;
  private answered = (_round: Round): void => {};
  /** Its player has decided something: from then on answers are for it, not for the one before. */
  hasAsked = false;
  private late = '';
  protected arrived: Wait<unknown> = after(0);

  constructor() {
    super();
    this.width = stage.width;
    this.height = stage.height;
    this.board.position.set(stage.width / 2, stage.height / 2);
  }
  play(gid: number, start: GameStart, room: RoomBase): Script<number | undefined> {
    Object.assign(this, { gid, start, room });
    if (this.param() !== undefined) return this.script();
    Log.error(this.unreadable, start.param);
    return this.showResult();
  }
  /** It plays over a seat, only to be looked at. */
  shrink(scale: number): this {
    this.isSmall = true;
    return Object.assign(this, { scale, middle: true, eventMode: 'none', interactiveChildren: false });
  }
  protected script(): Script<number | undefined> {
    return this.showResult();
  }
  private *showResult(): Script<number | undefined> {
    const rate = rateOf(this.start);
    if (rate) yield* this.plate(rate);
    return rate;
  }
  honours(rate: number): Honours {
    return { rate, flyNum: this.flies(rate, this.paid) };
  }

  // ── What games are made of ─────────────────────────────────────────────────

  /** The coins to be counted out. */
  protected get coins(): number {
    return wonBy(this.start);
  }
  /** All that it pays, with what suits add. */
  protected get paid(): number {
    return CONFIG.getCoinsByItems(this.start.items);
  }
  protected get isOwn(): boolean {
    return isMe(this.start.roomer.getUserId());
  }
  /** What the server tells the game. */
  protected param<T>(): T | undefined {
    return readJson<T>(this.start.param);
  }
  /** The same where it may lie under `msg`. */
  protected content<T extends object>(): Partial<T> {
    const told = this.param<T & { msg?: T }>();
    return told?.msg ?? told ?? {};
  }
  /** Others hear softly what fills their pond, and nothing of a game over a seat. It falls silent with the game. */
  protected sound(name: string, loops = 1): number {
    if (this.isSmall && !this.isOwn) return -1;
    return SoundMgr.playSound(name, loops, this.tag, this.isOwn ? 1 : FAR_VOLUME);
  }
  /** The result is heard alone. */
  protected announce(name = 'game_plate'): void {
    SoundMgr.stopEffectSoundByOwner(this.tag);
    this.sound(name);
  }
  /** The same for as long as something lasts. */
  protected *during(name: string, wait: Wait<unknown>): Script {
    yield heard(name, wait, (one) => this.sound(one, ROUNDS));
  }
  /** What lies behind everything; a game in small has none. */
  protected ground(name: string, animation = name): Armature | undefined {
    if (this.isSmall) return undefined;
    const db = this.cover(name, GROUND);
    db.play(animation, 0);
    this.behind = db;
    // Nobody sees the pond beneath a game over everything: it needn't be drawn.
    if (this.parent?.parent === Director.getUILayer()) Director.getGameLayer().renderable = false;
    return this.addChildAt(db, 0);
  }
  /** An animation of this size over the whole stage, also where the game itself is smaller. */
  protected cover(name: string, { width, height }: typeof GROUND): Armature {
    // Measured where it rests: the game itself may be shaking.
    const at = (x: number, y: number): Point => fromStage(this.parent ?? this, { x, y });
    const [from, to] = [at(0, 0), at(stage.width, stage.height)];
    const db = this.bring(name, (from.x + to.x) / 2, (from.y + to.y) / 2, this);
    db.scale.set((to.x - from.x) / width, (to.y - from.y) / height);
    return db;
  }
  /** What lies behind fades: the pond can be seen again. */
  protected unveil(): void {
    Director.getGameLayer().renderable = true;
    if (this.behind) tween<Container>(this.behind).to({ alpha: 0 }, FADE);
  }
  /** An animation, by its place on the board. */
  protected bring(name: string, x = 0, y = 0, into: Container = this.board): Armature {
    const db = DBFactory.instance.creatArmature(name, name, name);
    this.art.add(name);
    if (this.isCharged) charge(db);
    db.position.set(x, y);
    db.eventMode = 'none';
    return into.addChild(db);
  }
  /** A coin that flies; where energy is played for, that. */
  protected coin(look: Partial<Pick<Picture, 'x' | 'y'>> & { scale?: number } = {}): Picture {
    return Object.assign(new Picture(this.isCharged ? ENERGY : COIN), { middle: true, ...look });
  }
  /** A drawn number; in a slot it is as large as fits there. */
  protected number(text: string | number, db?: Armature, slot = 'number'): BitmapLabel {
    const number = amount({ middle: true }, this.font)({});
    number.text = `${text}`;
    db?.put(slot, number);
    this.fit(number, db, slot);
    return number;
  }
  /** As large as its slot allows, also for what it will show in the end. */
  protected fit(number: BitmapLabel, db?: Armature, slot = 'number', widest = number.text): void {
    const room = db?.slot(slot)?.room;
    if (!room) return;
    const { text } = number;
    number.text = widest;
    number.scale.set(Math.min(room.height / number.height, room.width / number.width));
    number.text = text;
  }
  /** Where the middle of a part lies, for what flies there or leaves from it. */
  protected middleOf(part: Container, on: Container = this.board): PointData {
    const { x, y } = fromStage(on, toStage(part, { x: part.width / 2, y: part.height / 2 }));
    return { x, y };
  }
  /** What was won leaves where it lay and flies onto a total, which rolls to what it is now. */
  protected *add(won: readonly Container[], total: BitmapLabel, from: number, to: number): Script {
    yield all(
      ...won.map((one) => {
        const goal = this.middleOf(total, one.parent ?? this);
        return moved(tween(one).to({ ...goal, ...sized(0.4) }, 600, ease.backIn));
      }),
    );
    for (const one of won) one.destroy();
    this.shine(total);
    yield* this.during('zq_boss_num', rolled(total, from, to, 1000));
  }
  /** Art of a late moment comes while the game goes on already. */
  protected expect(...names: readonly string[]): void {
    const word = new Word<unknown>();
    // Once it was waited for in vain, no later moment waits again.
    const patience: Wait = () => after(PATIENCE)(() => word.give(undefined));
    this.arrived = first(word.heard, patience);
    this.late = names.join();
    makeGroup(this.late, names.flatMap(dbFiles));
    loadGroupFirst(this.late, { done: (failed) => word.give(failed) });
  }
  /** An animation's name, if its files have come. */
  protected come(name: string): string | undefined {
    return dbFiles(name).every(isLoaded) ? name : undefined;
  }
  /** A band of light sweeps over a number. */
  protected shine(over: Container): void {
    const { width, height } = over;
    const db = this.bring('lucky_tsyjs', width / 2, height / 2, over);
    db.once('loopComplete', () => db.destroy());
    db.play('eff_js', 1);
  }
  /** A number has been counted out. */
  protected leap(number: Container): Wait {
    const size = number.scale.x;
    const leaps = tween<Container>(number);
    for (const [by, ms] of LEAPS) leaps.to(sized(size * by), ms);
    return moved(leaps);
  }
  /** Light bursts over what has been hit. */
  protected burst({ x, y }: PointData, scale = 1, into: Container = this.board): void {
    shed('game_burst', into, { x, y, scale });
  }
  /** A blow that shakes the whole game. */
  protected shake(strength = 1, seconds = 0.4): void {
    if (!this.isSmall) ShakeUtils.Instance.shakeObj(this, seconds, 30, 8 * strength);
  }
  /** Great words burst in, stay to be read, and fade. */
  protected *shout(name: string, opens: string, loops: string, { x, y }: PointData = { x: 0, y: 0 }): Script {
    const db = this.bring(name, x, y);
    this.shake(2);
    yield new Act(db, opens, loops).end;
    yield moved(tween<Container>(db).wait(1500).to({ alpha: 0 }, 300));
    db.destroy();
  }
  /** Great words in a single play: as they land they shake the stage, and then `landed` happens. */
  protected *herald(name: string, words: string, lands: string, y = 0, landed?: () => void): Script {
    yield this.arrived;
    const db = this.bring(name, 0, y);
    const shown = new Act(db, words);
    yield shown.at(lands);
    this.shake(2);
    landed?.();
    yield shown.end;
    db.destroy();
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
      this.hasAsked = true;
      const id = ROUND_IDS[this.start.type];
      NetManager.send(new AppMsg.FishGameRoundReq({ id, type }), MsgActionDefine.FishGameRoundReq);
      return giveUp;
    };
  }
  hear(round: Round): void {
    this.answered(round);
  }
  /** What an answer tells a game besides. */
  protected details<T>(answer?: Round): T | undefined {
    return readJson<T>(answer && 'param3' in answer ? answer.param3 : '');
  }
  /** The result, on the game's own picture or on the plate that all games share; a loss is the same in all. */
  protected *plate(rate: number, own: Ending = {}): Script {
    if (rate && own.art) yield this.arrived;
    // What hasn't come yet tells nobody what he has won.
    const ending = own.art && !this.come(own.art) ? {} : own;
    const { text = `${rate}倍`, grade = gradeOf(rate), ...look } = ending;
    const db = this.outcome(text, rate ? look : { sound: '' });
    const [opens, stays] = this.graded(grade);
    yield new Act(db, rate ? opens : 'lose').end;
    if (rate) db.play(stays, 0);
    yield after(rate ? 1500 : 200);
    db.destroy();
  }
  /** The same on a picture that plays only once. */
  protected *finale(rate: number, play: string, art: string, sound: string): Script {
    yield this.arrived;
    if (this.come(art)) yield new Act(this.outcome(`${rate}倍`, { art, sound }), this.dressed(play)).end;
    else yield* this.plate(rate);
  }
  /** How a plate comes and stays, by its grade. */
  protected graded(grade: string | number): [opens: string, stays: string] {
    return [this.dressed(`span_${grade}`), this.dressed(`idle_${grade}`)];
  }
  /** Where energy is played for, it rains energy. */
  protected dressed(ending: string): string {
    return `${ending}${this.isCharged ? 'a' : ''}`;
  }
  private get isCharged(): boolean {
    return CONFIG.isEnergy(um().getRoomType());
  }
  /** The picture of a result comes over everything; what it plays is the game's. */
  protected outcome(text: string, { art = 'game_plate', sound = 'game_plate' }: Ending = {}): Armature {
    const db = this.bring(art, stage.width / 2, stage.height / 2, this);
    db.scale.set(sizeOfArt());
    if (text) this.number(text, db);
    if (sound) this.announce(sound);
    return db;
  }
  /** Where the player's seat takes what was won. */
  protected home(into: Container): PointData {
    const { x, y } = placeOf(this.room, this.start.roomer);
    return fromStage(into, { x, y: y(EDGE) });
  }
  /** What was won flies to its seat, and is gone. */
  protected flyHome(won: Container, scale = 0.6): Wait {
    return flyHome(won, this.home(won.parent ?? this), scale);
  }

  override destroy(): void {
    if (this.destroyed) return;
    SoundMgr.stopEffectSoundByOwner(this.tag);
    ShakeUtils.Instance.stop();
    Director.getGameLayer().renderable = true;
    super.destroy({ children: true });
    for (const name of this.art) DBFactory.instance.destoryCache(name);
    releaseGroup(this.late);
  }
}
