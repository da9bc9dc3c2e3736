import { T_Bullet_Table } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { ResUtils } from '../../core/res/ResUtils';
import { Picture, type PointData, stage } from '../../engine/display';

const PLAIN = 'bullet_png';
/** So far from the middle of its gun a bullet starts. */
const MUZZLE = 85;
const RADIANS = Math.PI / 180;

/** One shot: it flies straight and turns back at the edges, or goes to the point that it was locked on. */
export class BulletBase extends Picture {
  /** The server's number of the seat that fired it. */
  belongGun = -1;
  /** The shooter's skin. */
  bePos = 0;
  /** The gun of a clone, -1 for a single one. */
  nGunIndex = -1;
  isMe = false;
  isRobot = false;
  /** Of a shot that the server told of. */
  userId = -1;
  bulletId = -1;
  cost = 0;
  isRage = false;
  isSuperRage = false;
  /** The locked fish; from its first bounce on a bullet hits whatever it meets. */
  lockId = -1;
  /** The secretary's bonus in percent, -1 for none. */
  msAdd = -1;
  isDead = true;
  /** It has come to where its fish was. */
  isEnd = false;

  private speedX = 0;
  private speedY = 0;
  /** Milliseconds to go, of a locked one. */
  private toGo = Number.POSITIVE_INFINITY;

  constructor(readonly kind: number) {
    super(PLAIN);
    this.eventMode = 'none';
    this.middle = true;
    // Until its own picture is there it looks like any other.
    const key = T_Bullet_Table.getVoByKey(kind)?.resUrl ?? PLAIN;
    ResUtils.loadResSingle(key, (picture) => {
      if (picture && !this.destroyed) this.key = key;
    });
  }

  /** Sets out from a gun, at an angle from straight up; to a target it flies just as far. */
  launch(gun: PointData, angle: number, target?: PointData): void {
    const x = Math.sin(angle * RADIANS);
    const y = -Math.cos(angle * RADIANS);
    this.isDead = this.isEnd = false;
    this.alpha = 1;
    this.angle = angle;
    this.position.set(gun.x + x * MUZZLE, gun.y + y * MUZZLE);
    this.speedX = x * CONFIG.BULLET_SPEED;
    this.speedY = y * CONFIG.BULLET_SPEED;
    const way = target ? Math.hypot(target.x - gun.x, target.y - gun.y) - MUZZLE : Number.POSITIVE_INFINITY;
    this.toGo = Math.max(0, way) / CONFIG.BULLET_SPEED;
  }

  fly(ms: number): void {
    if (this.isDead || this.isEnd) return;
    const passed = Math.min(ms, this.toGo);
    this.toGo -= passed;
    this.position.set(this.x + this.speedX * passed, this.y + this.speedY * passed);
    if (this.toGo === 0) {
      this.isEnd = true;
      return;
    }
    if (this.lockId < 0) this.bounce();
  }
  private bounce(): void {
    const x = within(this.x, stage.width);
    const y = within(this.y, stage.height);
    if (x === this.x && y === this.y) return;
    // What flew on for a second in a hidden page may have met the same edge twice.
    if (x !== this.x) this.speedX = Math.abs(this.speedX) * Math.sign(stage.width / 2 - this.x);
    if (y !== this.y) this.speedY = Math.abs(this.speedY) * Math.sign(stage.height / 2 - this.y);
    this.position.set(x, y);
    this.rotation = Math.atan2(this.speedX, -this.speedY);
  }

  /** It has hit, or its time is over: the room takes it out with its next look. */
  setBDead(): void {
    this.isDead = true;
    this.isMe = this.isRobot = this.isRage = this.isSuperRage = false;
    this.userId = this.belongGun = this.lockId = -1;
  }
}

/** Folds what went over an edge back into the pond. */
const within = (at: number, size: number): number => {
  if (at < 0) return Math.min(-at, size);
  return at > size ? Math.max(0, 2 * size - at) : at;
};
