import { Picture } from '../../engine/display';

/** One bullet: it flies in straight legs and bounces, or goes to one locked fish. */
export class BulletBase extends Picture {
  belongGun = -1;
  /** The shooter's skin. */
  bePos = 0;
  nGunIndex = -1;
  isMe = false;
  isRobot = false;
  userId = -1;
  msAdd = -1;
  isPushPool = true;
}
