import { DBFactory } from '../../core/armature/DBFactory';
import { Act, after, run, type Script, type Wait } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { SoundMgr } from '../../core/sound/SoundMgr';
import type { Armature } from '../../engine/armature/Armature';
import { type Container, stage } from '../../engine/display';
import { flyHome } from '../shows/flights/flyHome';
import { middle } from '../shows/Spotlight';
import type { Handed } from '../shows/Win';
import { BaseBossFish, type BossArt } from './BaseBossFish';
import { type BossEnd, BossExit, type SuperKill } from './BossBody';

/** What great bosses have besides. */
export interface SuperArt extends BossArt {
  /** It grows: so long after the last shape it takes the next one. */
  grows?: readonly { after: number; play: string; sound?: string }[];
  leaving?: string;
}

/** A great boss: it grows while it is there, and its death is a show in several acts that pays its hunter. */
export abstract class SuperBoss<A extends SuperArt = SuperArt> extends BaseBossFish {
  declare protected readonly art: A;
  protected kill?: SuperKill;
  /** What besides the body stands on the stage for it. */
  private readonly shows = new Set<Container>();
  private stopLife = (): void => {};

  constructor(art: A, fishId: number, deadCall: BossEnd, isLeft: boolean) {
    super(art, fishId, deadCall, isLeft);
  }

  override getSendState(): boolean {
    return true;
  }
  override getIceWh(): readonly [width: number, height: number] {
    return [0, 0];
  }
  /** Ice only holds its blows back. */
  protected override halt(): void {}
  override actParams(kill: SuperKill): void {
    this.kill = kill;
  }

  override playAni(): void {
    this.calm();
    this.kill = undefined;
    this.shape = this.art.shape ?? 1;
    super.playAni();
  }
  protected override enter(): void {
    super.enter();
    this.live(this.grow());
  }
  /** What it does by itself, until it dies. */
  protected live(script: Script): void {
    this.stopLife = run(script);
  }
  private *grow(): Script {
    yield after(this.db.lengthOf(this.art.entry?.[0] ?? '') * 1000);
    for (const { after: ms, play, sound } of this.art.grows ?? []) {
      yield after(ms);
      this.shape++;
      this.attacking = true;
      this.db.play(play, 1);
      if (sound) SoundMgr.playSound(sound);
    }
  }

  protected override get runsAway(): boolean {
    return this.db.animations.includes('runaway');
  }
  override fishDead(exit: BossExit): void {
    this.calm();
    this.db.visible = true;
    if (exit === BossExit.LEAVES) {
      _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });
      if (this.art.leaving) SoundMgr.playSound(this.art.leaving);
      super.fishDead(exit);
      return;
    }
    this.finish();
    middle.take(this);
    const { kill } = this;
    // Without a word of the server there is nothing to pay.
    this.stopLife = run(kill ? this.show(kill) : this.fall(), () => this.over(kill));
  }
  private *fall(): Script {
    yield new Act(this.db, 'runaway').end;
  }
  /** The acts of its death. */
  protected abstract show(kill: SuperKill): Script;
  /** What the room is handed at the end. */
  protected abstract handed(kill: SuperKill): Pick<Handed, 'fvoid' | 'flyNum' | 'rate'>;

  /** The last thing it does. */
  protected farewell(_kill: SuperKill): void {}

  /** Also when something has gone wrong on the way: what was won is paid. */
  private over(kill?: SuperKill): void {
    this.calm();
    _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });
    if (kill?.roomer && kill.pay) {
      const { items, roomer, pay, killList } = kill;
      _Notification_.send(NotifyEnum.SHOW_BAO_FU_DB, { items, roomer, pay, killList, ...this.handed(kill) });
      this.farewell(kill);
    }
    this.deadCall('runaway');
  }

  // ── What shows are made of ─────────────────────────────────────────────────

  /** An animation beside the body, in the middle of its layer unless it is placed elsewhere. */
  protected bring(name: string, layer: Container, high?: number): Armature {
    const db = DBFactory.instance.creatArmature(name, name, name);
    db.on('frameEvent', this.frameEvent, this);
    if (layer !== this) db.position.set(stage.width / 2, stage.height / 2);
    if (high) db.scale.set(stage.height / high);
    return this.hold(db, layer);
  }
  protected hold<T extends Container>(shown: T, layer: Container): T {
    this.shows.add(shown);
    layer.addChild(shown);
    return shown;
  }
  protected drop(shown: Container): void {
    this.shows.delete(shown);
    shown.destroy({ children: true });
  }
  /** To the seat of the hunter, and in. */
  protected flyHome(
    shown: Container,
    { offsetX = stage.width / 2, offsetY = stage.height }: SuperKill,
    scale?: number,
  ): Wait {
    return flyHome(shown, { x: offsetX, y: offsetY }, scale);
  }

  /** Ends whatever it is in the middle of. */
  private calm(): void {
    this.stopLife();
    for (const shown of [...this.shows]) this.drop(shown);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.calm();
    super.destroy();
  }
}
