import { TweenTools } from '../../../core/effects/TweenTools';
import { amount } from '../../../core/kit';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { fitNumber } from '../../../core/ui/fitText';
import type { Container, Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import type { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, type Tween, tween } from '../../../engine/tween';
import { Flash } from './Flash';

const MIDDLE = 175.5;
const HEIGHT = 280;
const SHAKE = 400;
const REST = 0.9;
/** How wide an amount may be on a disc. */
const ROOM = 330;

/** Makes room for what a label is going to say, and answers how large it may rest. */
export const fitAmount = (label: BitmapLabel, text: string, room = ROOM): number => {
  const before = label.text;
  const rest = fitNumber(label, text, room, REST);
  label.text = before;
  return rest;
};

const PanSkin = group({ width: 2 * MIDDLE, height: HEIGHT }).with({
  root: group({ width: 2 * MIDDLE, height: HEIGHT, x: MIDDLE, y: HEIGHT / 2, middle: true }).with({
    panGroup: group({ x: MIDDLE, y: 120 }).with({
      g1Bmp: picture('pan_light_png', { middle: true }),
      g2Bmp: picture('pan_ring_png', { middle: true }),
      panBmp: picture('pan_disc_png', { middle: true }),
    }),
    iconBmp: picture('', { x: MIDDLE, y: 86, middle: true }),
    titleGroup: group({ x: MIDDLE }).with({ fontBmp: picture('', { middle: true }) }),
    numLab: amount({ x: MIDDLE, middle: true, scale: REST }),
  }),
});

/** The movement that all plates share. */
export class PlateShow {
  private readonly flash: Flash;

  constructor(
    plate: Container,
    private readonly root: Container,
    private readonly label: BitmapLabel,
  ) {
    this.flash = new Flash(plate);
  }

  /** Springs up in a burst of light. */
  pop(x: number, y: number): Tween<Container> {
    this.flash.play('bao', x, y);
    this.root.scale.set(0);
    return tween(this.root)
      .to(sized(1.3), 180, ease.quadOut)
      .to(sized(0.8), 140, ease.quadOut)
      .to(sized(1), 90, ease.quadOut);
  }
  /** Flashes once more, and is gone. */
  leave(gone: () => void, rate?: number): void {
    const shrink = (): void => {
      tween(this.root).to(sized(1.3), 180, ease.quadOut).to(sized(0), 140, ease.quadOut).call(gone);
    };
    this.flash.play('shan', this.label.x, this.label.y, shrink, rate);
  }
  stop(): void {
    this.flash.stop();
    for (const part of [this.root, this.label]) removeTweens(part);
  }
}

/** The round plate that springs up at a seat and shows what a catch was worth. */
export abstract class WinPlate extends skinned(PanSkin) {
  protected readonly show = new PlateShow(this, this.root, this.numLab);
  private playCom?: () => void;

  constructor(private readonly over: (plate: WinPlate) => void) {
    super();
    this.eventMode = 'none';
  }

  override destroy(): void {
    this.reset();
    super.destroy({ children: true });
  }

  /** Begins anew, with the fish's picture and name; without a picture only the title stands over the amount. */
  protected open(own: boolean, down: boolean, art: PlateArt, playCom?: () => void): Tween<Container> {
    this.reset();
    this.playCom = playCom;
    SoundMgr.playSound(own ? 'CoinLightMove' : 'CoinLightMove_o');
    this.panGroup.visible = !art.plain;
    this.iconBmp.key = art.icon ?? '';
    this.fontBmp.key = art.title;
    this.titleGroup.y = art.icon ? 215 : 198;
    this.numLab.y = art.icon ? 159 : 130;
    this.pivot.set(MIDDLE, down ? this.titleGroup.y : art.plain ? HEIGHT / 2 : HEIGHT - this.titleGroup.y);
    if (!art.plain) this.turn();
    return this.show.pop(MIDDLE, HEIGHT / 2);
  }
  protected pulse(): void {
    tween(this.titleGroup as Group, { loop: true })
      .to({ scaleX: 1.05 }, 600)
      .to({ scaleX: 1 }, 600);
  }
  /** Lets the amount swing for a while, then ends. */
  protected close(): void {
    const swing = [10, -10, 10, -10, 0].reduce(
      (move, angle) => move.to({ angle }, SHAKE),
      tween(this.numLab as Container),
    );
    swing.call(() => this.show.leave(() => this.end()));
  }
  protected end(): void {
    const { playCom } = this;
    this.reset();
    playCom?.();
    this.over(this);
  }
  protected reset(): void {
    this.playCom = undefined;
    this.show.stop();
    this.numLab.angle = 0;
    this.numLab.scale.set(REST);
    for (const part of [this.titleGroup, this.panBmp, this.g1Bmp, this.g2Bmp]) removeTweens(part);
  }

  private turn(): void {
    for (const [part, ms, way] of [
      [this.panBmp, 1000, 1],
      [this.g1Bmp, 2000, 1],
      [this.g2Bmp, 2000, -1],
    ] as const) {
      part.angle = 0;
      TweenTools.rotationLoop(part, ms, way);
    }
  }
}

/** What a plate shows beside the amount. */
export interface PlateArt {
  title: string;
  icon?: string;
  /** No disc behind it. */
  plain?: boolean;
}
/** The card of a kind of fish with its name. */
export const artOf = (key: string): PlateArt => ({ icon: `${key}_png`, title: `${key}_f_png` });
