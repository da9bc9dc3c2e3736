import { T_BossComing_Table } from '../../config/fish';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { MCFactory } from '../../core/motion/MCFactory';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { BossComingUI } from '../hud/notices/BossComingUI';
import { WaveComingAnimUI } from '../hud/notices/WaveComingAnimUI';
import { middle } from '../shows/Spotlight';
import type { BulletBase } from './BulletBase';
import type { FishingObjPool } from './FishingObjPool';
import { Sheet } from './ObjectLayer';
import { SplashKind } from './Splash';

/** A net opens a little beside the bullet. */
const ASIDE = 30;
const KNOCK = 110;
/** Light adds up: where four guns meet, the fish must still be seen. */
const GLOW = { own: 0.8, other: 0.4 };
const ICE = 'zq_iceboom';
const WAVE = { key: 'wave', rate: 12, width: 500, height: 225 };

/** Bullets and nets, and what goes over the whole pond: ice and tides. */
export class BulletLayer extends Sheet {
  private readonly bullets = new Sheet();
  private readonly nets = new Sheet();
  private readonly knocks = new Sheet();
  private readonly shows = new Sheet();
  private ice?: Armature;
  private warning?: BossComingUI;

  constructor() {
    super();
    this.eventMode = 'none';
    this.interactiveChildren = false;
    // Nets shine, and bullets don't: each lie with their own kind, or every second one would be drawn by itself.
    this.addChild(this.bullets, this.nets, this.knocks, this.shows);
    this.enableRenderGroup();
  }

  addBullet(bullet: BulletBase): void {
    this.bullets.addChild(bullet);
  }
  addBulletNet(kind: number, x: number, y: number, pool: FishingObjPool, own = true): void {
    const net = pool.getFishingNetById(kind);
    const way = Math.random() * 2 * Math.PI;
    net.position.set(x + ASIDE * Math.cos(way), y + ASIDE * Math.sin(way));
    net.alpha = own ? GLOW.own : GLOW.other;
    this.nets.addChild(net);
    net.playAni();
  }

  /** The player's own shot strikes home. */
  addKnock(x: number, y: number, pool: FishingObjPool): void {
    pool.splashAt(SplashKind.KNOCK, this.knocks, x, y, KNOCK);
  }

  playFrozenEffect(): void {
    // A blow that ice stops halfway never tells that the ground has come to rest.
    _Notification_.send(NotifyEnum.SHARK_SCREEN, false);
    this.clearFrozenEffect();
    ResUtils.loadDBRes(ICE, () => {
      if (this.destroyed) return;
      if (!this.ice) {
        this.ice = DBFactory.instance.creatArmature(ICE, ICE, ICE);
        this.ice.position.set(stage.width / 2, stage.height / 2);
        this.ice.scale.set(CONFIG.ratioW, CONFIG.ratioH);
        this.ice.on('complete', this.clearFrozenEffect, this);
      }
      this.shows.addChild(this.ice).play('idle', 1);
    });
  }
  clearFrozenEffect(): void {
    this.ice?.stop();
    this.ice?.removeFromParent();
  }

  /** A tide is told of, washes all fish away, and leaves another ground behind. */
  showWave(): void {
    SoundMgr.playSound('changefishzhen');
    ResUtils.loadRes(WAVE.key);
    middle.take(this.shows.addChild(new WaveComingAnimUI(() => this.wash())));
  }
  private wash(): void {
    ResUtils.loadRes(WAVE.key, () => {
      const wave = this.destroyed ? null : MCFactory.instance.getMovieClip(WAVE.key, WAVE.key, false);
      if (!wave) return;
      _Notification_.send(NotifyEnum.FRESH_BG_STATUS, 0);
      wave.alpha = 1;
      wave.rate = WAVE.rate;
      wave.scale.set(stage.width / WAVE.width, stage.height / WAVE.height);
      middle.take(this.shows.addChild(wave));
      MCFactory.playComolete(wave, 1, () => {
        _Notification_.send(NotifyEnum.FRESH_BG_STATUS, 1);
        tween(wave)
          .to({ alpha: 0 }, 400)
          .call(() => MCFactory.instance.revertMovieClip(wave));
      });
    });
  }
  bossComing(fishId: number, parent: Container): void {
    const record = T_BossComing_Table.getVoByKey(fishId);
    if (!record) return;
    this.warning ??= new BossComingUI();
    // What was won lies over it.
    parent.addChildAt(this.warning, 0).playAni(record, fishId);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.warning?.destroy();
    for (const show of this.shows.children) removeTweens(show);
    super.destroy({ children: true });
  }
}
