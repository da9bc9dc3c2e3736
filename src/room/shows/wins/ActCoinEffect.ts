import { CONFIG } from '../../../core/CONFIG';
import type { Wait } from '../../../core/motion/script';
import { StringUtils } from '../../../core/util/StringUtils';
import type { Container } from '../../../engine/display';
import { skinned } from '../../../engine/skin';
import { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { Flash } from '../plates/Flash';
import { ActCoinSkin } from './counterSkin';
import { splitByShots, splitIntegerIntoRandomParts } from './parts';

const SMALL = 0.6;
const LABELS = 10;
/** In so many pieces the sums of blows rise at most. */
export const PIECES = 15;
/** The total swells as far as its plate is wide, and rests inside the frame. */
const SWOLLEN = 1.3;
const PLATE = 500;
const INSIDE = 390;
/** How far what a plate is made of stands above it. */
const ABOVE: Readonly<Record<string, number>> = {
  act_bg: 0,
  act_bg1: 75,
  act_bg2: 80,
  act_bg3: -7,
  act_bg4: 48,
  act_bg5: 10,
  act_bg6: 20,
  act_bg7: 20,
  act_bg8: 19,
  superact_bg1: 37,
  superact_bg2: 77,
  superact_bg3: 49,
  superact_bg5: 75,
};

/** Counts what a boss brings: pieces of it rise one after the other, and each adds itself to the total as it passes. */
export class ActCoinEffect extends skinned(ActCoinSkin) {
  private readonly flash = new Flash(this);
  private readonly idle: BitmapLabel[] = [];
  private readonly rising = new Set<BitmapLabel>();
  private total = 0;
  protected restScale = 0.7;

  constructor(background = '') {
    super();
    this.eventMode = 'none';
    this.pivot.set(250, 87);
    this.dress(background);
  }

  /** Springs up with nothing on it, and comes when it stands. */
  open(background: string): Wait {
    this.clear();
    this.total = 0;
    this.dress(background);
    this.valueLab.text = '0';
    this.valueLab.scale.set(this.restScale);
    this.scale.set(1);
    this.root.scale.set(0);
    return (go) => {
      const pop = tween<Container>(this.root)
        .to(sized(1.3), 180, ease.quadOut)
        .to(sized(0.8), 140, ease.quadOut)
        .to(sized(1), 90, ease.quadOut)
        .call(go);
      return () => pop.remove();
    };
  }
  /** Adds an amount in pieces of whole shots; comes with the last of them. */
  roll(amount: number, shot: number, most = LABELS): Wait {
    return (go) => {
      let on = true;
      this.rise(splitByShots(amount, shot, most), true, () => {
        this.pulse();
        if (on) go();
      });
      return () => {
        on = false;
      };
    };
  }
  /** Adds an amount in pieces of any size. */
  addCoin(amount: number, parts = LABELS): void {
    this.pulse();
    this.rise(splitIntegerIntoRandomParts(amount, parts), true);
  }
  /** The same in equal pieces of a unit, for numbers that are no coins. */
  addCoin1(amount: number, unit: number, done?: () => void, parts = LABELS): void {
    const pieces = CONFIG.splitIntegerIntoRandomParts(amount, parts, unit);
    this.pulse();
    this.rise(pieces.length ? pieces : [amount], false, undefined, done);
  }
  clear(): void {
    this.flash.stop();
    for (const label of this.rising) this.park(label);
    for (const part of [this, this.root, this.valueLab]) removeTweens(part);
  }
  override destroy(): void {
    this.clear();
    for (const label of this.idle) label.destroy();
    super.destroy({ children: true });
  }

  protected dress(background: string): void {
    this.bg.key = background && `${background}_png`;
    this.bg.y = -(ABOVE[background] ?? 0);
  }

  private rise(pieces: readonly number[], isCoins: boolean, landed?: () => void, faded?: () => void): void {
    const written = (value: number): string =>
      StringUtils.toEnInLocaleString(isCoins ? CONFIG.expandCurrency(value) : value);
    pieces.forEach((piece, i) => {
      const last = i === pieces.length - 1;
      const label = this.idle.pop() ?? Object.assign(new BitmapLabel('font4_fnt'), { middle: true, letterSpacing: -2 });
      this.rising.add(label);
      label.text = written(piece);
      label.alpha = 0;
      label.scale.set(SMALL);
      label.position.set(0, -60);
      this.labGroup.addChild(label);
      tween<Container>(label)
        .wait(100 * i)
        .to({ alpha: 1 }, 20)
        .to(sized(1), 120)
        .to(sized(0.8), 33)
        .to({ ...sized(SMALL), y: -82 }, 40)
        .call(() => {
          this.total += piece;
          this.valueLab.text = written(this.total);
          if (last) landed?.();
        })
        .to({ y: -193 }, 300)
        .to({ alpha: 0.2, y: -378 }, 400)
        .call(() => {
          this.park(label);
          if (last) faded?.();
        });
    });
  }
  private park(label: BitmapLabel): void {
    removeTweens(label);
    label.removeFromParent();
    this.rising.delete(label);
    this.idle.push(label);
  }
  /** An amount is complete: the total swells in a flash. */
  private pulse(): void {
    const { valueLab } = this;
    const { x, y, width } = valueLab;
    const most = Math.min(SWOLLEN, PLATE / width);
    const rest = Math.min(this.restScale, INSIDE / width);
    this.flash.play('bao', x, y);
    removeTweens(valueLab);
    tween<Container>(valueLab)
      .to(sized(most), 200, ease.backIn)
      .to(sized(rest), 800)
      .call(() => this.flash.play('shan', x, y));
  }
}
