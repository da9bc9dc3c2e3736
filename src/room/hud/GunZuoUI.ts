import { Group } from '../../engine/display';

/** What a turret stands on, with the rings of its seat's skills. */
export class GunZuoUI extends Group {
  setLockedEffect(_on: boolean): void {}
  setRageEffect(_on: boolean): void {}
  setCloneEffect(_on: boolean): void {}
}
