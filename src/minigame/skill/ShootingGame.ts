/*
 * Runs the shooting game: targets fall in rows, the gun fires at a fixed pace towards the last
 * point touched, and hits change the score. The play script shows the gun and then hands over to
 * dropThis, which on each frame moves the clock, fires, adds rows, moves bullets and targets and
 * finally ends the round through over. Bullets and targets lie in the same layer, so their places
 * can be compared directly. Spent bullets are kept and used again until the game is destroyed.
 */
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import type { Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { MathUtils } from '../../core/util/MathUtils';
import { Component, type Container, type FederatedPointerEvent, fromStage, Picture } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { offFrame, onFrame } from '../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { scene } from '../scene';
import { SkillGame, startKey } from './SkillGame';
import { Target } from './Target';
import { TargetHelp } from './TargetHelp';

/**
 * Targets fall by frames of a sixtieth of a second, so a step of 50 ms counts as three.
 */
const [WIDE, HIGH, FRAME] = [1280, 720, 1000 / 60];
/** In game cards. */
const COST = 1;
const SECONDS = 40;
/** Coins for each point that a target is worth. */
const COINS = 500;
/**
 * The least time between two shots, and between two rows.
 */
const [SHOT_MS, ROW_MS] = [225, 1600];
/** How often each kind falls: coins alone at first. */
const EARLY = [70, 30, 0, 0];
/**
 * The place in the list is the kind of target, the number its share in a hundred.
 */
const LATE = [40, 45, 10, 5];
/**
 * Compared with seconds rounded up: LATE begins when 29 or fewer are left, so the first 11 of the
 * 40 use EARLY.
 */
const LATE_FROM = 30;
const GUN = { x: WIDE / 2, y: 690 };
/**
 * From the point the gun turns on to where its bullets start: straight up, that is y = 690 - 128 =
 * 562.
 */
const MUZZLE = 128;
const written = (score: number): string => `${score < 0 ? '-' : ''}${CONFIG.reconvertHB(Math.abs(score))}`;
/** Degrees from straight up. */
const [LEFTMOST, RIGHTMOST] = [-65, 60];

const ShootingGold = scene('shootingGold_bg_jpg', {
  word: group(),
  group_fire: group({ ...GUN, visible: false }).with({
    gunImage: picture('ShootingGlod_gun_png', { x: 0, y: -46, middle: true }),
    gunEffect: picture('ShootingGlod_flash_png', { x: 0, y: -MUZZLE - 24, middle: true, alpha: 0 }),
  }),
  touchBg: own(() => new Component(), { width: WIDE, height: HIGH }),
  timeGroup: group(
    { x: 150, y: 128, width: 180, height: 56, middle: true, visible: false },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    MiNi_Timer: gold('', { centerX: 0, centerY: -1, size: 34 }),
  }),
  scoreGroup: group(
    { x: 1120, y: 128, width: 230, height: 56, middle: true, visible: false },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    MiNi_Score: gold('0', { centerX: 0, centerY: -1, size: 32 }),
  }),
  aimBmp: picture('ShootingGlod_aim_png', { middle: true, visible: false }),
  MiNi_Help: own(() => new TargetHelp(COINS), { x: 640, y: 300, middle: true }),
  startBtn: startKey('开始射击', COST, { x: 640, y: 520, width: 320, height: 96, size: 36 }),
});
class ShootingUI extends skinned(ShootingGold, UIBase) {}

/**
 * Speeds are in stage units per millisecond, since moveBullets multiplies them by the step.
 */
interface Bullet extends Picture {
  vx: number;
  vy: number;
}

/** Coins, chests and bombs fall for forty seconds; the gun fires by itself where the player points. */
export class ShootingGame extends SkillGame<ShootingUI> {
  /** The corner of the stage, until somebody points. */
  private readonly aim = { x: 0, y: 0 };
  private readonly bullets: Bullet[] = [];
  private readonly idle: Bullet[] = [];
  private targets: Target[] = [];
  /**
   * Seconds left, with fractions; the last step may take it below zero.
   */
  private rest = SECONDS;
  private sinceShot = 0;
  private sinceRow = 0;
  /**
   * The sum before it is multiplied by COINS. Bombs can bring it below zero.
   */
  private points = 0;
  /**
   * Lets the waiting play script go on, which ends the round.
   */
  private over?: () => void;

  constructor() {
    super(new ShootingUI(), {
      type: 1,
      cost: COST,
      rules:
        '玩法说明\n1、每局消耗1个游戏手柄，时间40秒。\n2、手指移动瞄准，炮台自动开火。\n3、小金币1发，大金币2发，宝箱4发击碎。\n4、小心炸弹：打中它会扣分！',
    });
    const { touchBg } = this.ui;
    touchBg.on('pointerdown', this.point, this);
    touchBg.on('pointermove', this.point, this);
  }
  /**
   * Also notes the point before a round starts, but shows the sight only while the gun is there;
   * play picks the point up later.
   */
  private point({ global }: FederatedPointerEvent): void {
    const { x, y } = fromStage(this.ui.touchBg, global);
    Object.assign(this.aim, { x, y });
    this.ui.aimBmp.visible = this.ui.group_fire.visible;
    this.turnGun();
  }
  protected resetUI(): void {
    const { group_fire, timeGroup, scoreGroup, MiNi_Score, MiNi_Help, aimBmp } = this.ui;
    MiNi_Help.visible = true;
    group_fire.visible = timeGroup.visible = scoreGroup.visible = this.isPlaying;
    aimBmp.visible = false;
    MiNi_Score.text = '0';
    this.clear();
  }
  private clear(): void {
    offFrame(this.dropThis, this);
    for (const target of this.targets) target.destroy();
    this.targets = [];
    // splice empties the list in place, and the bullets move to idle instead of being destroyed.
    for (const bullet of this.bullets.splice(0)) this.putAway(bullet);
  }

  protected *play(): Script {
    const { group_fire, timeGroup, scoreGroup, MiNi_Timer, MiNi_Help, aimBmp } = this.ui;
    MiNi_Help.visible = false;
    SoundMgr.playBGM('sbg_2');
    this.points = this.sinceRow = 0;
    // Both counters start full, so the first frame already fires and drops a row.
    this.sinceShot = SHOT_MS;
    this.sinceRow = ROW_MS;
    this.rest = SECONDS;
    MiNi_Timer.text = SECONDS;
    yield this.called('gameui_ks');
    group_fire.visible = timeGroup.visible = scoreGroup.visible = true;
    // An aim still at 0 means that nobody has pointed yet, so there is no sight to show.
    aimBmp.visible = this.aim.y > 0;
    this.turnGun();
    // The script rests here while dropThis does the work. The returned function takes the frame
    // call off if the script is stopped before time is up.
    yield (go) => {
      this.over = () => go(undefined);
      onFrame(this.dropThis, this);
      return () => offFrame(this.dropThis, this);
    };
    this.clear();
  }

  // ── A frame ────────────────────────────────────────────────────────────────

  private dropThis(ms: number): void {
    const before = Math.ceil(this.rest);
    this.rest -= ms / 1000;
    const seconds = Math.max(0, Math.ceil(this.rest));
    // The text changes, and the tick sounds, only when a whole second is crossed: from 5.01 to
    // 4.99 the rounded value goes from 6 to 5, which gives the first tick.
    if (seconds !== before) {
      this.ui.MiNi_Timer.text = seconds;
      if (seconds <= 5) SoundMgr.playSound('sMatch_count1');
    }
    this.sinceShot += ms;
    this.sinceRow += ms;
    // The counters go back to zero and don't carry a remainder, so one long step gives a single
    // shot and a single row.
    if (this.sinceShot > SHOT_MS) this.gunFire();
    if (this.sinceRow > ROW_MS) this.createCoins(seconds);
    this.moveBullets(ms);
    const frames = ms / FRAME;
    // Backwards, because splice would otherwise make the loop skip the next target.
    for (let i = this.targets.length - 1; i >= 0; i--) {
      const target = this.targets[i];
      target.fall(frames, seconds);
      if (!target.isGone && target.y <= HIGH + 60) continue;
      this.targets.splice(i, 1);
      target.destroy();
    }
    // Comes last, because the script then goes on to clear, which empties the lists used above.
    if (this.rest <= 0) this.over?.();
  }
  private moveBullets(ms: number): void {
    const { bullets, targets } = this;
    for (let i = bullets.length - 1; i >= 0; i--) {
      const bullet = bullets[i];
      bullet.x += bullet.vx * ms;
      bullet.y += bullet.vy * ms;
      let isSpent = bullet.x < 0 || bullet.y < 0 || bullet.x > WIDE || bullet.y > HIGH;
      // There is no break: a bullet that touches two targets at once hits both, and is then spent.
      for (const target of targets) {
        if (!target.isHitBy(bullet)) continue;
        isSpent = true;
        this.getNum(target.hit());
      }
      if (!isSpent) continue;
      bullets.splice(i, 1);
      this.putAway(bullet);
    }
  }
  private getNum(worth: number): void {
    // A hit worth 0 leaves the score and its animation alone.
    if (!worth) return;
    const { MiNi_Score } = this.ui;
    this.points += worth;
    // Points of 3 make a score of 1500.
    this.score = this.points * COINS;
    MiNi_Score.text = written(this.score);
    removeTweens(MiNi_Score);
    const size = worth < 0 ? 0.7 : 1.4;
    tween<Container>(MiNi_Score).set(sized(size)).to(sized(1), 200, ease.backOut);
    if (worth < 0) this.shake();
  }
  /** A bomb is felt. */
  private shake(): void {
    const { word } = this.ui;
    removeTweens(word);
    const shake = tween<Container>(word);
    // Six swings from -10 to 10, then back to 0, in 245 ms together. Moving the layer leaves the
    // places of bullets and targets within it as they are.
    for (let i = 0; i < 6; i++) shake.to({ x: i % 2 ? 10 : -10 }, 35);
    shake.to({ x: 0 }, 35);
  }

  // ── What falls ─────────────────────────────────────────────────────────────

  private createCoins(seconds: number): void {
    this.sinceRow = 0;
    const isRare = Math.random() < 0.1;
    // One row in ten differs: it is larger than 6 before the last seconds, and 4 instead of 5 in
    // them.
    const count = seconds < 10 ? (isRare ? 4 : 5) : isRare ? MathUtils.random(7, 8) : 6;
    const chances = seconds < LATE_FROM ? LATE : EARLY;
    for (let i = 0; i < count; i++) {
      let luck = Math.random() * 100;
      // Takes the shares off one by one until luck falls below zero. With LATE, 87 becomes 47, 2
      // and then -8, which is kind 2. The 0 catches a list whose shares don't reach luck.
      const kind = Math.max(
        0,
        chances.findIndex((chance) => (luck -= chance) < 0),
      );
      const target = this.ui.word.addChild(new Target(kind));
      // Each target gets its own column and keeps off its edges: with 5 in a row a column is 256
      // wide, and the first stands between 38 and 218. All start above the stage, at different
      // heights.
      target.position.set((WIDE / count) * (i + 0.15 + 0.7 * Math.random()), -10 - 90 * Math.random());
      this.targets.push(target);
    }
  }

  // ── The gun ────────────────────────────────────────────────────────────────

  private turnGun(): void {
    const { group_fire, aimBmp } = this.ui;
    // Upwards is 0 and right is positive: an aim at the corner 0, 0 gives about -43. Beyond the
    // limits the gun stops, while the sight still goes to the point itself.
    const angle = (Math.atan2(this.aim.x - GUN.x, GUN.y - this.aim.y) * 180) / Math.PI;
    group_fire.angle = Math.min(RIGHTMOST, Math.max(LEFTMOST, angle));
    aimBmp.position.copyFrom(this.aim);
  }
  private gunFire(): void {
    const { group_fire, gunImage, gunEffect, word } = this.ui;
    this.sinceShot = 0;
    this.turnGun();
    const turn = (group_fire.angle * Math.PI) / 180;
    // Taken from the limited angle of the gun, so bullets fly where it points, even if the sight
    // is elsewhere.
    const [x, y] = [Math.sin(turn), -Math.cos(turn)];
    // A used bullet still has its old angle, place and speed, so each is set anew below.
    const bullet = this.idle.pop() ?? Object.assign(new Picture('ShootingGlod_bullet_png'), { vx: 0, vy: 0 });
    bullet.middle = true;
    bullet.angle = group_fire.angle;
    bullet.position.set(GUN.x + x * MUZZLE, GUN.y + y * MUZZLE);
    bullet.vx = x * CONFIG.BULLET_SPEED;
    bullet.vy = y * CONFIG.BULLET_SPEED;
    this.bullets.push(word.addChild(bullet));
    // The recoil takes 190 ms and so fits between two shots.
    removeTweens(gunImage);
    tween<Container>(gunImage)
      .set({ y: -46 })
      .to({ y: -34, scaleX: 1.1, scaleY: 0.9 }, 100)
      .to({ y: -46, ...sized(1) }, 90);
    removeTweens(gunEffect);
    tween<Container>(gunEffect).set({ alpha: 1 }).to({ alpha: 0 }, 110);
    SoundMgr.playGunSound();
  }
  private putAway(bullet: Bullet): void {
    bullet.removeFromParent();
    this.idle.push(bullet);
  }

  override destroy(): void {
    super.destroy();
    // Must come before the idle bullets are destroyed, because it puts those still flying among
    // them.
    this.clear();
    for (const bullet of this.idle.splice(0)) bullet.destroy();
    for (const part of [this.ui.word, this.ui.gunImage, this.ui.gunEffect, this.ui.MiNi_Score]) removeTweens(part);
  }
}
