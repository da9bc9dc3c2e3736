/*
 * Plays a critical hit in five blows over a shaded stage and then pays its gold. `play` runs the
 * main script, which starts a second, shorter one beside each blow for the coin burst and the
 * shaking of the room. The stop functions of all these scripts gather in `giveUp`, so that `clear`
 * can end them together. The layer, its labels and its armatures are kept between plays, which is
 * why the script sets their state anew.
 */
import { PropEnum } from '../../../config/enums/items';
import { DBFactory } from '../../../core/armature/DBFactory';
import { ShakeUtils } from '../../../core/effects/ShakeUtils';
import { loadedWin } from '../../../core/motion/art';
import { Act, after, moved, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { Group, Rect, stage } from '../../../engine/display';
import { BitmapLabel } from '../../../engine/text';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { placeOf } from '../ShowRoom';
import type { Catch } from '../Win';
import { caipanPopup } from './payout';

/** Effects of a catch from here on are its critical rate. */
const NO_RATE = 4;
const ART = ['bj', 'baoji', 'jb'] as const;
const BLOWS = 5;

/** The coins of a critical hit, on their last step to the seat: other goods have flown from the fish. */
export const payBaoji = (caught: Catch): void => {
  // The catch is copied with fewer items and another plate key, so the caller's own object keeps
  // its full list.
  const items = caught.items.filter(({ itemId }) => itemId === PropEnum.GOLD);
  caipanPopup({ ...caught, items, plateKey: `f_${caught.fishId}` });
};

/** The rates that show before the final one, each at least as high as the last. */
const ratesUpTo = (final: number): number[] => {
  // Yields four rates, as the first of the five blows shows none: a final rate of 6 may give 1, 3,
  // 5, 6, and a final rate of 1 gives 1 four times.
  const rates = [1];
  while (rates.length < BLOWS - 2) {
    const last = rates[rates.length - 1];
    rates.push(Math.min(final, Math.max(last, MathUtils.randomInt(last, final))));
  }
  return [...rates, final];
};

/** A critical hit: blow by blow its rate climbs, then it goes to the seat and pays there. */
export class BaoJiEffect {
  isPlaying = false;
  private readonly layer = new Group();
  /**
   * The order of these fields matters: the layer must exist first, and the shade must be added
   * before the labels to lie beneath them.
   */
  private readonly shade = this.layer.addChild(new Rect(0, 0, 0));
  private readonly old = this.label();
  private readonly rate = this.label();
  private art?: Record<(typeof ART)[number], Armature>;
  private giveUp: (() => void)[] = [];

  constructor() {
    this.layer.eventMode = 'none';
    this.shade.alpha = 0.2;
  }

  play(caught: Catch): void {
    this.isPlaying = true;
    caught.pay.renew();
    this.giveUp = [
      run(this.script(caught), () => {
        // Clearing comes first, so the layer is off the stage and `isPlaying` is false when the
        // payout starts.
        this.clear();
        payBaoji(caught);
      }),
    ];
  }
  destroy(): void {
    this.clear();
    this.layer.destroy({ children: true });
    for (const name of ART) DBFactory.instance.destoryCache(name);
  }

  private *script({ room, roomer, effect }: Catch): Script {
    yield loadedWin(...ART);
    const { layer, shade } = this;
    const { bj, baoji, jb } = this.dress();
    layer.position.set(stage.width / 2, stage.height / 2);
    // The last play left the layer at scale 0.4, at a seat.
    layer.scale.set(1);
    shade.width = stage.width;
    shade.height = stage.height;
    // The layer's origin is the middle of the stage, so the shade starts half a stage up and to
    // the left: at 1280 by 720 that is -640, -360.
    shade.position.set(-stage.width / 2, -stage.height / 2);
    this.old.visible = this.rate.visible = false;
    // The burst `jb` is left out, since coins() shows it only when its moment comes.
    for (const part of [shade, bj, baoji]) part.visible = true;
    room.getTipsLayer().addChild(layer);
    SoundMgr.playSound('boss_bonus');
    new Act(bj, 'bj0', 'bj1');

    const rates = ratesUpTo(effect - NO_RATE);
    for (let blow = 0; blow < BLOWS; blow++) {
      // Blow 1 shows rates[0] and finds no rates[-1], so no old rate appears; blow 4 shows
      // rates[3], the final one, while rates[2] shrinks.
      if (blow) this.showRate(rates[blow - 1], rates[blow - 2]);
      const coins = this.coins(jb, blow ? 880 : 1700, () => ShakeUtils.Instance.shakeObj(room, 0.5, 15, 15));
      const stop = run(coins);
      this.giveUp.push(stop);
      yield new Act(baoji, `baoji${blow}`).end;
      // Cuts off a burst that outlasts its blow, so that two scripts never drive `jb` at once.
      stop();
    }

    for (const part of [shade, bj, jb]) part.visible = false;
    const { x, y } = placeOf(room, roomer);
    yield moved(tween<Group>(layer).to({ x, y: y(250), ...sized(0.4) }, 1000));
  }
  private *coins(burst: Armature, ms: number, shake: () => void): Script {
    // The script before may have been stopped with the burst still showing.
    burst.visible = false;
    yield after(ms);
    shake();
    burst.visible = true;
    yield new Act(burst, 'jb').end;
    burst.visible = false;
  }
  private showRate(rate: number, before?: number): void {
    const { old, rate: label } = this;
    // A tween left from the blow before would go on changing the scales set below.
    for (const one of [old, label]) removeTweens(one);
    old.visible = before !== undefined;
    old.text = `x${before}`;
    old.scale.set(1);
    tween<BitmapLabel>(old).to(sized(0), 800);
    label.visible = true;
    label.text = `x${rate}`;
    label.scale.set(0);
    // The new rate waits the 800 ms that the old one takes to shrink, then springs up in 100 ms.
    tween<BitmapLabel>(label).wait(800).to(sized(1), 100, ease.backOut);
  }

  private dress(): Record<(typeof ART)[number], Armature> {
    // Armatures built before their art was there are thrown away and built again, all three
    // together.
    if (!this.art?.baoji.hasArt) {
      for (const db of Object.values(this.art ?? {})) db.destroy();
      const [bj, baoji, jb] = ART.map((name) => DBFactory.instance.creatArmature(name, name, name));
      this.art = { bj, baoji, jb };
      [bj, baoji, jb].forEach((db, i) => {
        // Index 0 is the shade, so the armatures take 1 to 3 and push the labels above them.
        this.layer.addChildAt(db, 1 + i);
      });
    }
    return this.art;
  }
  private label(): BitmapLabel {
    return this.layer.addChild(Object.assign(new BitmapLabel('font19_fnt'), { middle: true, y: 141 }));
  }
  private clear(): void {
    // The scripts stop before the tweens and armatures they drive, so none of them can start
    // anything new afterwards.
    for (const stop of this.giveUp) stop();
    this.giveUp = [];
    for (const part of [this.layer, this.old, this.rate]) removeTweens(part);
    for (const db of Object.values(this.art ?? {})) db.stop();
    this.layer.removeFromParent();
    this.isPlaying = false;
  }
}
