import { after, got, run, type Script, type Wait } from '../../core/motion/script';
import type { Container } from '../../engine/display';
import { plateArt } from '../shows/PanEffect';
import { WinPlate } from '../shows/WinPlate';

/** It covers less of the pond than a win does. */
const SIZE = 0.75;
/** A game in small stands clear of the gun. */
const LIFT = 50;

type Small = (show: (view: Container) => void) => Script<unknown>;

/** The fish of a bonus game turns over the seat that plays it; in the end the plate tells how often its shot has been multiplied. */
export class GameBadge extends WinPlate {
  private rate?: number;
  private rated?: (rate: number) => void;
  private giveUp = (): void => {};

  /** A game that plays in small takes the fish's place, and is seen to its end. */
  play(fishId: number, down: boolean, small?: Small): void {
    const art = plateArt(`f_${fishId}`) ?? { title: '' };
    this.root.scale.set(0);
    const open = (): void => {
      this.scale.set(SIZE);
      this.open(false, down, art);
    };
    const show = (view: Container): void => {
      view.y = down ? -LIFT : LIFT;
      this.addChild(view);
    };
    this.giveUp = run(this.script(open, small?.(show)));
  }
  showResult(rate: number): void {
    this.rate = rate;
    this.rated?.(rate);
  }
  private *script(open: () => void, small?: Script<unknown>): Script {
    if (small) yield* small;
    else open();
    const told: Wait<number> = (go) => {
      if (this.rate !== undefined) go(this.rate);
      else this.rated = go;
      return () => {
        this.rated = undefined;
      };
    };
    const rate = yield* got(told);
    if (small) {
      for (const shown of this.children.filter((one) => one !== this.root)) shown.destroy();
      open();
    }
    this.numLab.text = `${rate}倍`;
    yield after(1200);
    this.close();
  }
  override destroy(): void {
    this.giveUp();
    super.destroy();
  }
}
