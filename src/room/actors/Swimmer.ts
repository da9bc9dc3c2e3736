import { DBFactory } from '../../core/armature/DBFactory';
import { ResUtils } from '../../core/res/ResUtils';
import type { Armature } from '../../engine/armature/Armature';
import { Group } from '../../engine/display';

/** The great ones swim by their bones, all others by frames. */
const SKELETONS: Readonly<Record<string, string>> = {
  meirenyu: 'swim_maiden',
  tMeiRenYu: 'swim_maiden',
  jinlong: 'swim_golden',
  tJinLong: 'swim_golden',
  yinlong: 'swim_silver',
  zhangyuwang: 'swim_rose',
  huangjinzhangyuwang: 'swim_gilded',
  sunwukong: 'swim_monkey',
};
/** It shows off once in so many strokes. */
const STROKES = 3;
/** Frames a second by which a frightened fish is told to hurry. */
const USUAL = 12;
const LIMP = 1.5;

export const swimsByBones = (art: string): boolean => Object.hasOwn(SKELETONS, art);
export const skeletonOf = (art: string): string => SKELETONS[art];

/** A great creature that moves by itself: it swims, shows off now and then, winces at a shot, and goes limp when caught. */
export class Swimmer extends Group {
  private body?: Armature;
  /** The first stroke brings it into sight: then it makes its entrance. */
  private strokes = STROKES - 1;

  constructor(art: string, dressed: () => void) {
    super();
    const key = SKELETONS[art];
    ResUtils.loadDBRes(key, () => {
      if (this.destroyed) return;
      this.body = this.addChild(DBFactory.instance.getDB(key, key, key));
      this.body.on('loopComplete', this.goOn, this);
      this.run();
      dressed();
    });
  }

  run(faster = 0): void {
    if (!this.body) return;
    const limp = faster > 0 && this.body.animation === 'die';
    this.body.timeScale = limp ? LIMP : 1 + faster / USUAL;
    if (!limp && (!this.body.playing || this.body.animation === 'die')) this.body.play('swim', 0);
  }
  halt(): void {
    if (this.body) this.body.timeScale = 0;
  }
  wince(): void {
    if (this.body?.animation !== 'die' && this.body?.animation !== 'hit' && this.body?.timeScale)
      this.body.play('hit', 1);
  }
  die(): void {
    this.body?.play('die', 1);
  }

  private goOn({ animation }: { animation: string }): void {
    if (animation === 'die') return;
    const showsOff = animation === 'swim' && ++this.strokes % STROKES === 0;
    if (showsOff) this.body?.play('act', 1);
    else if (animation !== 'swim') this.body?.play('swim', 0);
  }

  override destroy(): void {
    if (this.destroyed) return;
    DBFactory.instance.revertDB(this.body);
    super.destroy({ children: true });
  }
}
