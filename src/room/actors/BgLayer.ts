import { Group } from '../../engine/display';

/** The water: its pictures take turns, and it takes the touches that aim. */
export class BgLayer extends Group {
  addBg(_roomType: number, done: () => void): void {
    done();
  }
  changeBg(): void {}
  /** Some bosses bring their own water. */
  checkBoss(_art: string): void {}
  bgDark(_on: boolean): void {}
  addBossBg(_name: string): void {}
  clearBossDB(): void {}
  addKuangGuang(_name: string): void {}
  clearKuangDB(): void {}
  destory(): void {
    super.destroy({ children: true });
  }
}
