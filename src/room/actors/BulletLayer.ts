import { type Container, Group } from '../../engine/display';

/** Bullets and nets, and what goes over the whole pond: ice and tides. */
export class BulletLayer extends Group {
  playFrozenEffect(): void {}
  clearFrozenEffect(): void {}
  showWave(): void {}
  bossComing(_fishId: number, _parent: Container): void {}
}
