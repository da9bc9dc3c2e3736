import { SMALL_BOSSES, type SmallBoss } from '../../../config/bossShows';
import { T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { loadedArt } from '../../../core/motion/art';
import { Act, after, moved, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture, stage } from '../../../engine/display';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { HIGH, standAt } from '../plates/column';
import { placeOf } from '../ShowRoom';
import type { Catch } from '../Win';
import { ActNorEffect } from './ActNorEffect';
import { ActPanEffect } from './ActPanEffect';
import { BossShow } from './BossShow';
import { stepsOf } from './parts';
import type { StepPlate } from './StepPlate';

const artOf = ({ fishId }: Catch): SmallBoss | undefined =>
  SMALL_BOSSES[T_Fish_Table.getVoByKey(fishId)?.resRunUrl ?? ''];

/** The show of a small boss: its coins fly to a plate and add up there, deed by deed. */
export class SmallActEffect extends BossShow {
  private readonly badge = new Picture();
  private readonly beside = new ActPanEffect();
  private readonly wide = new ActNorEffect();
  private sound = -1;

  constructor() {
    super();
    this.badge.eventMode = 'none';
  }

  /** `from` is where it was caught. */
  show(caught: Catch, from: readonly [number, number], onEnd: () => void): void {
    const kind = artOf(caught);
    this.play(caught, kind ? this.script(kind, caught, from) : this.nothing(), onEnd);
  }

  private *nothing(): Script {}
  private *script(kind: SmallBoss, caught: Catch, from: readonly [number, number]): Script {
    yield loadedArt(kind.act);
    const db = this.addChild(this.stageBoss(kind.act, caught));
    db.position.set(stage.width / 2, stage.height / 2);
    db.scale.set(1 / kind.size);
    caught.room.getTipsLayer().addChild(this);
    const steps = this.share(kind, caught);
    const plate = kind.wide ? this.openWide(kind.wide, caught) : this.openBeside(caught);
    if (!kind.wide) yield* this.carry(kind.badge, from, plate);

    for (const [i, coins] of steps.entries()) {
      caught.pay.renew();
      const deed = yield* this.deed(db, kind, i, i === steps.length - 1);
      yield deed.at('dropcoin');
      this.drop(caught, i, coins, { endPos: [plate.x, plate.y] });
      yield after(500);
      if (!i && !kind.wide) yield this.standUp(caught, steps.length);
      yield plate.roll(coins);
    }
    if (kind.lives && steps.length < 4) yield new Act(db, 'skill_idle').end;
    if (kind.lives) yield new Act(db, 'end').end;
    if (kind.bows && steps.length < 2) yield new Act(db, 'act_01_end').end;
    db.visible = false;
    yield plate.leave();
  }
  private share({ sounds, steps = 0 }: SmallBoss, caught: Catch): number[] {
    const coins = CONFIG.getCoinsByItems(caught.items);
    const count = steps || this.stepsOf(caught);
    if (!sounds) return stepsOf(coins, count);
    const inShots = CONFIG.splitIntegerIntoRandomParts(coins, count, caught.bulletCost || 1);
    return inShots.length ? inShots : [coins];
  }
  /** What lives gathers itself before its second deed. */
  private *deed(db: Armature, { sound, sounds, lives }: SmallBoss, i: number, isLast: boolean): Script<Act> {
    db.visible = true;
    if (lives && i) yield new Act(db, 'skill_idle').end;
    const heard = sounds ? sounds[Number(isLast)] : sound && `${sound}${i + 1}`;
    if (heard) this.sound = SoundMgr.playSound(heard);
    const third = !sounds && i > 2 && db.animations.includes('act_03');
    const rest = ['idle', 'rest'].find((name) => db.animations.includes(name));
    const act = sounds ? Number(isLast) : lives ? Math.min(i, 1) : i % 2;
    return new Act(db, third ? 'act_03' : `act_0${act + 1}`, rest);
  }

  // ── Its plate ──────────────────────────────────────────────────────────────

  private openBeside({ room, roomer }: Catch): StepPlate {
    standAt(this.beside, placeOf(room, roomer), HIGH, 180, 340);
    this.beside.visible = false;
    return this.addChild(this.beside);
  }
  private standUp({ room, roomer, fishId }: Catch, steps: number) {
    this.beside.visible = true;
    this.badge.removeFromParent();
    return this.beside.begin(isMe(roomer.getUserId()), placeOf(room, roomer).down, fishId, steps);
  }
  private *carry(badge: string | undefined, [x, y]: readonly [number, number], to: Container): Script {
    this.badge.key = badge ?? '';
    this.badge.pivot.set(this.badge.width / 2, this.badge.height);
    this.badge.position.set(x, y);
    this.addChild(this.badge);
    yield moved(tween<Container>(this.badge).to({ x: to.x, y: to.y }, 500, ease.backIn).wait(500));
  }
  private openWide(background: string, { room, roomer }: Catch): StepPlate {
    const { x, y } = placeOf(room, roomer);
    this.wide.position.set(stage.width / 2, stage.height - 150);
    room.getEffectLayer().addChild(this.wide);
    this.wide.begin(background, { x, y: y(220) });
    return this.wide;
  }

  protected flyNum(caught: Catch): number {
    return artOf(caught)?.sounds ? getFlyPropNum(CONFIG.getCoinsByItems(caught.items)) : 50;
  }
  protected isGreat(caught: Catch): boolean {
    return !!artOf(caught)?.great;
  }
  protected override clear(): void {
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
    super.clear();
    removeTweens(this.badge);
    for (const part of [this.badge, this.beside, this.wide]) part.removeFromParent();
  }
  override destroy(): void {
    super.destroy();
    for (const part of [this.badge, this.beside, this.wide]) part.destroy();
  }
}
