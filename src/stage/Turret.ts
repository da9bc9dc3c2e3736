/*
 * Turns a gun towards a point, fires it on a timer and moves its bullets until they meet a fish or
 * leave by the top. Input only sets state: aim turns the barrel and the firing flag asks for
 * shots. Shooting and flight happen in step, which needs the milliseconds since the last call.
 * Bullets lie in the layer but start from the gun's own x and y, so the layer and the gun's parent
 * must share one origin.
 */
import { DBFactory } from '../core/armature/DBFactory';
import { MCFactory } from '../core/motion/MCFactory';
import { Clip } from '../engine/clip';
import { type Container, Group, Picture, stage } from '../engine/display';
import { loadSound, startSound } from '../engine/sound';
import type { Shoal } from './Shoal';

const SPEED = 1.1;
const RELOAD = 200;
const MUZZLE = 105;
/** Where a gun turns, on its own drawing. */
const AXIS = { x: 76, y: 195 };

interface Bullet {
  picture: Picture;
  x: number;
  y: number;
  flying: boolean;
}

/** A gun that follows the finger and fires while it is down. */
export class Turret extends Group {
  private readonly base = this.addChild(new Picture('gunbg_v1_png'));
  private readonly barrel = this.addChild(new Group());
  private readonly gun = DBFactory.instance.creatArmature('mugun_20000', 'mugun_20000', 'mugun_20000');
  private readonly bullets: Bullet[] = [];
  private wait = 0;
  firing = false;

  constructor(
    private readonly layer: Container,
    private readonly shoal: Shoal,
  ) {
    super();
    this.position.set(stage.width / 2, stage.height - 46);
    this.base.middle = true;
    this.barrel.addChild(this.gun);
    // Puts the drawing's axis on the barrel's origin, so that turning the barrel turns the gun
    // about that point.
    this.gun.position.set(-AXIS.x, -AXIS.y);
    this.gun.play('loop', 0);
    this.gun.on('complete', () => this.gun.play('loop', 0));
    loadSound('gunFire_mp3', () => {});
  }

  aim(x: number, y: number): void {
    // Zero is straight up and right is positive: a finger 100 right and 100 above gives 0.785. The
    // limit stays below a quarter turn (1.57), so a bullet climbs at least 0.187 a millisecond and
    // must reach the top.
    this.barrel.rotation = Math.max(-1.4, Math.min(1.4, Math.atan2(x - this.x, this.y - y)));
  }

  step(ms: number): void {
    // Runs on below zero while the gun rests, so the first step after a press fires at once.
    this.wait -= ms;
    if (this.firing && this.wait <= 0) this.fire();
    for (const bullet of this.bullets) if (bullet.flying) this.fly(bullet, ms);
  }

  private fire(): void {
    this.wait = RELOAD;
    const angle = this.barrel.rotation;
    // A spent bullet is used again; the list grows only when every one is in the air.
    let bullet = this.bullets.find((one) => !one.flying);
    if (!bullet) {
      const picture = this.layer.addChild(new Picture('bullet_v1_png'));
      picture.pivot.set(picture.width / 2, picture.height / 2);
      bullet = { picture, x: 0, y: 0, flying: false };
      this.bullets.push(bullet);
    }
    bullet.flying = true;
    bullet.x = Math.sin(angle) * SPEED;
    bullet.y = -Math.cos(angle) * SPEED;
    bullet.picture.visible = true;
    bullet.picture.position.set(this.x + Math.sin(angle) * MUZZLE, this.y - Math.cos(angle) * MUZZLE);
    bullet.picture.rotation = angle;
    this.gun.play('fire', 1);
    startSound('gunFire_mp3', { volume: 0.7 });
  }

  private fly(bullet: Bullet, ms: number): void {
    const { picture } = bullet;
    picture.x += bullet.x * ms;
    picture.y += bullet.y * ms;
    if (picture.x < 0 || picture.x > stage.width) {
      bullet.x = -bullet.x;
      picture.rotation = -picture.rotation;
    }
    const fish = this.shoal.at(picture.x, picture.y);
    // A hit or the top edge ends the flight; the sides only mirror it.
    if (!fish && picture.y > 0) return;
    bullet.flying = false;
    picture.visible = false;
    // A fish that is not fully opaque still gets a net, but can't be caught.
    if (fish) this.net(picture.x, picture.y, fish.alpha === 1 ? () => this.shoal.release(fish) : undefined);
  }

  private net(x: number, y: number, caught?: () => void): void {
    const net = this.layer.addChild(new Clip('gunnet_v1'));
    net.label = 'net';
    MCFactory.instance.setCenter(net, true);
    net.position.set(x, y);
    net.play(1, 1, () => net.destroy());
    if (caught && Math.random() < 0.25) caught();
  }
}
