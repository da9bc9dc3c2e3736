/*
 * Plays the banner that tells who struck the boss and what it paid. play starts a script that
 * waits for the art, hangs the name and the sum in the animation, counts the sum up and dims the
 * pond meanwhile. When the animation ends the view takes itself off the stage and reports back;
 * play never adds it, so the caller has to.
 */
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { loadedArt } from '../../../core/motion/art';
import { Act, run, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { LabelEffect } from '../../../core/text/LabelEffect';
import type { Armature } from '../../../engine/armature/Armature';
import { stage } from '../../../engine/display';
import { group, late, picture, skinned } from '../../../engine/skin';
import { removeTweens, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';

const ART = 'wb1_result';
const WOUND = 1;
const CLOSES = 2900;
const COUNTS = { time: 1300, regulator: 40, initNum: 0 };
const written = (amount: number): string => `+${CONFIG.reconvertCount(0, amount)}`;

const WorldB1Result = late(() =>
  group({ width: stage.width, height: stage.height }).with({
    shade: picture('cui_shade_png', ALL),
    dbGroup: group({ x: stage.width / 2, y: stage.height / 2 }),
  }),
);

/** Who has wounded or felled the world's boss, and for how much. */
export class WorldB1ResultView extends skinned(WorldB1Result) {
  private readonly nameLab = words('', { size: 34, bold: true, middle: true })({});
  private readonly awardLab = gold('', { size: 50, middle: true })({});
  private readonly roll = new LabelEffect();
  private db?: Armature;
  private stop?: () => void;

  constructor() {
    super();
    this.eventMode = 'none';
  }
  play(notice: AppMsg.WorldBoss1Notice, done: () => void): void {
    // Two scripts at once would write to the same labels and the same shade.
    this.stop?.();
    this.stop = run(this.script(notice), () => {
      // It is off the stage before `done` runs, so the caller can add it again from there.
      this.removeFromParent();
      done();
    });
  }
  private *script({ type, hitName, hitCoin }: AppMsg.WorldBoss1Notice): Script {
    this.nameLab.text = hitName;
    yield loadedArt(ART);
    const act = new Act(this.banner(), type === WOUND ? 'jishang' : 'jibai');
    this.roll.playEffect(this.awardLab, { ...COUNTS, num: Number(hitCoin), written });
    SoundMgr.playSound('tssl_tip');
    removeTweens(this.shade);
    // The shade takes 200 + 2900 + 300 ms, 3400 in all, but the script waits for the animation and
    // not for this.
    tween(this.shade).set({ alpha: 0 }).to({ alpha: 0.7 }, 200).wait(CLOSES).to({ alpha: 0 }, 300);
    yield act.end;
  }
  /** Files that were missing may have come since. */
  private banner(): Armature {
    // An armature with its art is kept for the next notice; one built without it is replaced.
    if (!this.db?.hasArt) {
      this.db?.destroy();
      this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature(ART, ART, ART));
      this.db.put('name', this.nameLab);
      this.db.put('number', this.awardLab);
    }
    return this.db;
  }
  override destroy(): void {
    // The script goes first, so that it cannot wake up and use labels or an armature already
    // destroyed.
    this.stop?.();
    this.roll.destroy();
    removeTweens(this.shade);
    if (this.db) DBFactory.instance.destory(this.db, ART);
    super.destroy({ children: true });
  }
}
