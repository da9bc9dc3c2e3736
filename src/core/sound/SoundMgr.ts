import { T_Fish_Table } from '../../config/fish';
import type { Key } from '../../config/table';
import { getTimer } from '../../engine/clock';
import { hasRes } from '../../engine/resources';
import { CONFIG } from '../CONFIG';
import { MathUtils } from '../util/MathUtils';
import { Sound } from './Sound';

const MAX_NUM = 13;
const MAX_NUM_FISH = 3;
const MAX_NUM_GUN = 8;
const DEFAULT_INTERVAL = 50;
const FISH_HI_INTERVAL = 150;
const FISH_LOW_INTERVAL = 1500;
const GUN_INTERVAL = 200;
const FRAME_WINDOW = 34;
const DEAR_FISH = 200;
const EFFECT_VOLUME = 1;
/** More than a minute: whoever started it stops it. */
const ROUNDS = 99;
/** What happens at the other seats. */
export const FAR_VOLUME = 0.4;
/** Coins, lamps and blows that follow each other fast: with the next one the oldest ends. */
const MOST_ALIKE = 4;
const SHOT = 'gunFire';

/** A few channels: a burst of shots or catches can't flood the ears. */
class Pool {
  readonly sounds: Sound[] = [];
  constructor(
    private readonly most: number,
    private readonly volumeOf: (loops: number) => number,
  ) {}

  /** The channel for one more sound of a name. */
  for(name: string): Sound | undefined {
    const alike = this.sounds.filter((sound) => sound.isOnce(name));
    if (alike.length < MOST_ALIKE) return this.free();
    return alike.reduce((oldest, sound) => (sound.since < oldest.since ? sound : oldest));
  }
  free(): Sound | undefined {
    const idle = this.sounds.find((sound) => !sound.use);
    if (idle || this.sounds.length >= this.most) return idle;
    const sound = new Sound(this.sounds.length, this.volumeOf);
    this.sounds.push(sound);
    return sound;
  }
  stop(): void {
    for (const sound of this.sounds) sound.stop();
  }
}

/** What the player's settings and dialogs do when a switch is turned; the session fills it in. */
export interface SoundHooks {
  tip(languageId: number): void;
  saveMusic(on: boolean): void;
  saveEffects(on: boolean): void;
}
const TEXT = { effectsOn: 60, effectsOff: 61, musicOn: 62, musicOff: 63 };

/** Everything that is heard: effects, shots, dying fish and the one music. */
export class SoundMgr {
  static hooks: SoundHooks = { tip: () => {}, saveMusic: () => {}, saveEffects: () => {} };

  private static efState = true;
  private static bgState = true;
  private static musicV = 0.5;
  private static readonly volumeOf = (loops: number): number => (loops === 0 ? SoundMgr.musicV : EFFECT_VOLUME);
  private static readonly effects = new Pool(MAX_NUM, SoundMgr.volumeOf);
  private static readonly fish = new Pool(MAX_NUM_FISH, SoundMgr.volumeOf);
  private static readonly guns = new Pool(MAX_NUM_GUN, SoundMgr.volumeOf);
  private static readonly bgmSound = new Sound(0, SoundMgr.volumeOf);
  /** What the screen wants to hear; it is kept while the music is off. */
  private static bgmName = '';
  private static bgmPlayingName = '';
  private static isPause = false;
  /** Something waits for the player, in silence. */
  private static isHushed = false;

  private static readonly lastPlayTime = new Map<string, number>();
  private static readonly oneFrameKeys = new Set<string>();
  private static lastFrameClear = -1;
  private static lastGunTime = -1;
  private static fdTime = 0;

  /** Plays an effect, at a part of its loudness if need be; the answer names its channel, -1 when it was dropped. */
  static playSound(name: string, loops = 1, owner = '', part = 1): number {
    if (!SoundMgr.mayPlay(name)) return -1;
    const sound = SoundMgr.effects.for(name);
    if (!sound || !SoundMgr.firstInWindow(name) || !SoundMgr.afterGap(name, DEFAULT_INTERVAL)) return -1;
    if (!sound.initData(name, loops, part)) return -1;
    sound.owner = owner;
    return sound.idx;
  }
  /** What turns, runs or counts: it is heard until it is stopped. */
  static playRun(name: string): number {
    return SoundMgr.playSound(name, ROUNDS);
  }
  /** What a catch sounds like: the player's own stands out from those at the other seats. */
  static playCatch(name: string, own: boolean, part = 1): void {
    SoundMgr.playSound(name, 1, '', own ? part : Math.min(part, FAR_VOLUME));
  }
  static stopEffectSoundById(index: number): void {
    SoundMgr.effects.sounds[index]?.stop();
  }
  static stopEffectSoundByOwner(owner: string): void {
    if (!owner) return;
    for (const sound of SoundMgr.effects.sounds) if (sound.owner === owner) sound.stop();
  }

  /** The last sound of a fish: dear ones are heard almost always, small ones now and then. */
  static playFishDeathSound(fishId: Key, own = true): void {
    const fish = T_Fish_Table.getVoByKey(fishId);
    if (!fish?.sound.length || !SoundMgr.awake()) return;
    const name = `fish${MathUtils.getRandomElement(fish.sound)}`;
    const now = getTimer();
    const dear = fish.score >= DEAR_FISH;
    if (!dear && now - SoundMgr.fdTime <= FISH_LOW_INTERVAL && now >= SoundMgr.fdTime) return;
    if (!hasRes(`${name}_mp3`)) return;
    const sound = SoundMgr.fish.free();
    if (!sound) return;
    if (dear) {
      if (!SoundMgr.firstInWindow('__fishHi__') || !SoundMgr.afterGap('__fishHi__', FISH_HI_INTERVAL)) return;
    } else SoundMgr.fdTime = now;
    sound.initData(name, 1, own ? 1 : FAR_VOLUME);
  }

  static playGunSound(): void {
    if (!SoundMgr.mayPlay(SHOT)) return;
    const sound = SoundMgr.guns.free();
    if (!sound || !SoundMgr.firstInWindow('__gun__')) return;
    const now = getTimer();
    if (SoundMgr.lastGunTime >= 0 && now >= SoundMgr.lastGunTime && now - SoundMgr.lastGunTime < GUN_INTERVAL) return;
    SoundMgr.lastGunTime = now;
    sound.initData(SHOT);
  }

  // ── Music ──────────────────────────────────────────────────────────────────

  static playBGM(name: string): void {
    if (!name) return;
    SoundMgr.bgmName = name;
    if (!SoundMgr.bgState || SoundMgr.isHushed || CONFIG.isDeactivate) return;
    if (SoundMgr.bgmSound.use && SoundMgr.bgmPlayingName === name && !SoundMgr.isPause) return;
    const found = SoundMgr.bgmSound.initData(name, 0);
    SoundMgr.bgmPlayingName = found ? name : '';
    if (found) SoundMgr.isPause = false;
  }
  /** What plays now: who borrows the music gives it back. */
  static get music(): string {
    return SoundMgr.bgmName;
  }
  static pauseBGM(): void {
    SoundMgr.isPause = true;
    SoundMgr.bgmPlayingName = '';
    SoundMgr.bgmSound.pause();
  }
  static clearBGMSoung(): void {
    SoundMgr.isPause = true;
    SoundMgr.bgmPlayingName = '';
    SoundMgr.bgmSound.stop();
  }
  static resumeBGM(): void {
    if (SoundMgr.bgState) SoundMgr.playBGM(SoundMgr.bgmName);
  }
  /** Music and effects end; music comes back when the answer is called, and not before, whatever becomes of the page. */
  static hush(): () => void {
    SoundMgr.isHushed = true;
    SoundMgr.stopAllEffect();
    SoundMgr.pauseBGM();
    return () => {
      SoundMgr.isHushed = false;
      SoundMgr.resumeBGM();
    };
  }
  static musicValue(volume: number): void {
    SoundMgr.musicV = volume;
    SoundMgr.bgmSound.soundValue(volume);
  }

  // ── Switches ───────────────────────────────────────────────────────────────

  static getBGState(): boolean {
    return SoundMgr.bgState;
  }
  static getEFState(): boolean {
    return SoundMgr.efState;
  }
  static setBGState(on: boolean, tip = true): void {
    if (tip) SoundMgr.hooks.tip(on ? TEXT.musicOn : TEXT.musicOff);
    SoundMgr.bgState = on;
    if (on) SoundMgr.playBGM(SoundMgr.bgmName);
    else SoundMgr.pauseBGM();
    SoundMgr.hooks.saveMusic(on);
  }
  static setEFState(on: boolean, tip = true): void {
    if (tip) SoundMgr.hooks.tip(on ? TEXT.effectsOn : TEXT.effectsOff);
    SoundMgr.efState = on;
    if (!on) SoundMgr.stopAllEffect();
    SoundMgr.hooks.saveEffects(on);
  }

  // ── Ends ───────────────────────────────────────────────────────────────────

  static stopAllEffect(): void {
    SoundMgr.effects.stop();
    SoundMgr.fish.stop();
    SoundMgr.guns.stop();
  }
  /** Silence between two places; the wanted music is remembered. */
  static dispose(): void {
    SoundMgr.stopAllEffect();
    SoundMgr.bgmSound.stop();
    SoundMgr.bgmPlayingName = '';
    SoundMgr.isPause = false;
    SoundMgr.resetThrottles();
  }
  static onDeactivate(): void {
    SoundMgr.stopAllEffect();
    SoundMgr.pauseBGM();
    SoundMgr.resetThrottles();
  }
  static onActivate(): void {
    SoundMgr.resetThrottles();
    SoundMgr.bgmPlayingName = '';
    SoundMgr.resumeBGM();
  }

  // ── Throttles ──────────────────────────────────────────────────────────────

  private static awake(): boolean {
    return SoundMgr.efState && !CONFIG.isDeactivate;
  }
  private static mayPlay(name: string): boolean {
    return SoundMgr.awake() && name !== '' && hasRes(`${name}_mp3`);
  }
  /** Whether a key is heard for the first time in the current window. */
  private static firstInWindow(key: string): boolean {
    const now = getTimer();
    const open = SoundMgr.lastFrameClear;
    if (open < 0 || now - open >= FRAME_WINDOW || now < open) {
      SoundMgr.oneFrameKeys.clear();
      SoundMgr.lastFrameClear = now;
    }
    if (SoundMgr.oneFrameKeys.has(key)) return false;
    SoundMgr.oneFrameKeys.add(key);
    return true;
  }
  private static afterGap(key: string, gap: number): boolean {
    const now = getTimer();
    const last = SoundMgr.lastPlayTime.get(key);
    if (last !== undefined && now >= last && now - last < gap) return false;
    SoundMgr.lastPlayTime.set(key, now);
    return true;
  }
  private static resetThrottles(): void {
    SoundMgr.lastPlayTime.clear();
    SoundMgr.oneFrameKeys.clear();
    SoundMgr.lastFrameClear = -1;
    SoundMgr.lastGunTime = -1;
    SoundMgr.fdTime = 0;
  }
}
