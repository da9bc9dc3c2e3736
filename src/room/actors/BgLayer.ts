import { T_RoomType_Table } from '../../config/rooms';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ResUtils } from '../../core/res/ResUtils';
import type { Armature } from '../../engine/armature/Armature';
import { Clip } from '../../engine/clip';
import { Component, Picture, Rect, stage } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';
import { BossFishManager } from '../boss/BossFishManager';
import { PondLife } from './PondLife';

/** Light plays on the water. */
const WAVES = { boss: 'wb1_bg', special: 'ef_boguang1', plain: 'ef_boguang' };
const WAVES_RATE = 7;
const DUSK = { color: 0x04143c, alpha: 0.45, ms: 250 };
/** The water reaches beyond the stage, so that no edge shows while the room shakes. */
const SPARE = 1.05;
const groundOf = (ground: number): string => `background_${ground}_png`;

/** The water: its grounds take turns, and it takes the touches that aim. */
export class BgLayer extends Component {
  private readonly bg = this.addChild(new Picture());
  private life?: PondLife;
  private readonly dusk = Object.assign(new Rect(stage.width, stage.height, DUSK.color), { alpha: 0 });
  /** The room's grounds; the last one shows next. */
  private ring: number[] = [];
  private roomType = 0;
  private readonly shows = new Map<string, Armature>();
  private closed = false;

  constructor() {
    super();
    this.width = stage.width;
    this.height = stage.height;
    this.scale.set(SPARE);
    this.position.set((stage.width * (1 - SPARE)) / 2, (stage.height * (1 - SPARE)) / 2);
    this.interactiveChildren = false;
    this.eventMode = 'none';
    this.bg.middle = true;
    this.bg.position.set(stage.width / 2, stage.height / 2);
  }

  addBg(roomType: number, done: () => void): void {
    this.roomType = roomType;
    this.ring = [...(T_RoomType_Table.getVoByKey(roomType)?.bgRes ?? [])];
    this.changeBg(done);
    if (CONFIG.isBossRoom(roomType)) this.addShow('light', WAVES.boss);
    else this.addWaves(CONFIG.isSpecialNormal(roomType) ? WAVES.special : WAVES.plain);
  }
  changeBg(done?: () => void): void {
    const next = this.ring.pop();
    if (next === undefined) return;
    this.ring.unshift(next);
    this.show(next, done);
  }
  /** The next ground is there when it is wanted. */
  fetchNext(): void {
    const next = this.ring.at(-1);
    if (next !== undefined) ResUtils.loadResSingle(groundOf(next), () => {});
  }
  /** A boss fight has grounds of its own. */
  changeBossFightBg(ground: number): void {
    this.show(ground);
  }
  /** Some bosses bring their own ground, where the room has it. */
  checkBoss(art: string): void {
    const ground = BossFishManager.bossBg(art);
    const own = T_RoomType_Table.getVoByKey(this.roomType)?.bgRes ?? [];
    if (!own.includes(ground)) return;
    this.ring = [...own.filter((one) => one !== ground), ground];
    this.changeBg();
  }
  private show(ground: number, done?: () => void): void {
    ResUtils.loadResSingle(groundOf(ground), (texture) => {
      if (this.closed) return;
      if (texture) this.bg.texture = texture;
      const { width, height } = this.bg;
      this.bg.scale.set(Math.max(1, stage.width / (width || stage.width), stage.height / (height || stage.height)));
      const old = this.life;
      this.life = this.addChildAt(new PondLife(ground), 1);
      // Last: its art serves the new one, too.
      old?.destroy();
      done?.();
    });
  }
  private addWaves(key: string): void {
    ResUtils.loadRes(key, () => {
      if (this.closed) return;
      const waves = this.addChild(new Clip(key));
      if (waves.width && waves.height) waves.scale.set(stage.width / waves.width, stage.height / waves.height);
      waves.rate = WAVES_RATE;
      waves.play('play', -1);
    });
  }

  /** Dusk falls over the pond while something great shows in front of it. */
  bgDark(on: boolean): void {
    const { dusk } = this;
    removeTweens(dusk);
    this.addChild(dusk);
    const fall = tween(dusk).to({ alpha: on ? DUSK.alpha : 0 }, DUSK.ms);
    if (!on) fall.call(() => dusk.removeFromParent());
  }

  /** What a boss brings to the ground, or lets it glow with. */
  addBossBg(name: string): void {
    this.addShow('boss', name);
  }
  clearBossDB(): void {
    this.clearShow('boss');
  }
  addKuangGuang(name: string): void {
    this.addShow('frame', name);
  }
  clearKuangDB(): void {
    this.clearShow('frame');
  }
  private addShow(place: string, name: string): void {
    this.clearShow(place);
    ResUtils.loadDBRes(name, () => {
      if (this.closed) return;
      this.clearShow(place);
      const show = DBFactory.instance.creatArmature(name, name, name);
      show.position.set(stage.width / 2, stage.height / 2);
      show.scale.set(CONFIG.ratioW, CONFIG.ratioH);
      show.play('idle', 0);
      this.shows.set(place, this.addChild(show));
    });
  }
  private clearShow(place: string): void {
    this.shows.get(place)?.destroy();
    this.shows.delete(place);
  }

  destory(): void {
    this.closed = true;
    this.shows.clear();
    removeTweens(this.dusk);
    this.dusk.destroy();
    this.destroy({ children: true });
  }
}
