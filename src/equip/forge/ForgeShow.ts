/*
 * Animates one forging: icons of crystals fly into the fire while a script waits for the art,
 * plays the armature for success or failure and shakes the gun at each named blow. When the script
 * ends, clear restores the gun and gives the armature back, and only then is the caller told.
 * Calling clear from outside stops the script without telling.
 */
import { DBCache } from '../../core/armature/DBCache';
import { loadedArt } from '../../core/motion/art';
import { Act, run, type Script } from '../../core/motion/script';
import { ResUtils } from '../../core/res/ResUtils';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Armature } from '../../engine/armature/Armature';
import type { Container, Group, Picture } from '../../engine/display';
import { ease, removeTweens, tween } from '../../engine/tween';

const [ART, DATA] = ['forge_tx', 'forge'];
const BLOWS = ['hit1', 'hit2', 'hit3', 'hit4'];
/** Crystals follow each other into the fire. */
const [APART, FLIGHT] = [50, 380];

/** The forge at work: crystals fly into the gun, the hammer falls, and only its last blow tells what came of it. */
export class ForgeShow {
  private db?: Armature;
  private crystals: readonly Picture[] = [];
  private stop?: () => void;
  private readonly rest: number;

  constructor(
    private readonly fire: Group,
    private readonly gun: Container,
  ) {
    // Each blow and clear return the gun to this height, so interrupted tweens can't make it
    // drift.
    this.rest = gun.y;
    // It is there before the first blow.
    ResUtils.loadDBRes(ART);
  }
  play(works: boolean, crystals: readonly Picture[], told: () => void): void {
    SoundMgr.playSound('forge_ing');
    this.crystals = crystals;
    for (const [i, crystal] of crystals.entries()) this.feed(crystal, i * APART);
    this.stop = run(this.script(works), () => {
      this.clear();
      told();
    });
  }
  private feed(crystal: Picture, wait: number): void {
    // The fire's origin in the coordinates of the crystal's parent, because the tween moves the
    // crystal there.
    const { x, y } = crystal.parent?.toLocal({ x: 0, y: 0 }, this.fire) ?? crystal;
    tween(crystal).wait(wait).to({ x, y }, FLIGHT, ease.quadIn).set({ alpha: 0 });
  }
  private *script(works: boolean): Script {
    // The crystals already fly while this waits.
    yield loadedArt(ART);
    const db = DBCache.Inst().get(ART, DATA, DATA);
    this.db = this.fire.addChild(db);
    const act = new Act(db, works ? 'forge_chenggong' : 'forge_shibai');
    for (const blow of BLOWS) {
      yield act.at(blow);
      this.strike();
    }
    yield act.end;
  }
  private strike(): void {
    const { gun, rest } = this;
    SoundMgr.playSound('forge_hit');
    // A blow may come before the 270 ms of the last one are over.
    removeTweens(gun);
    tween(gun)
      .to({ y: rest + 14 }, 50, ease.quadOut)
      .to({ y: rest }, 220, ease.backOut);
  }
  clear(): void {
    this.stop?.();
    this.stop = undefined;
    for (const part of [this.gun, ...this.crystals]) removeTweens(part);
    this.gun.y = this.rest;
    DBCache.Inst().revert(this.db);
    this.db = undefined;
  }
}
