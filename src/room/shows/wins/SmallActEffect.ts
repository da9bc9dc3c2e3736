/*
 * Plays the show of a caught small boss and counts its coins deed by deed. `show` finds the boss's
 * entry and picks one of three scripts: `charge`, `strike` or the plain `script`. Each script has
 * `share` split the coins, then for every part renews the payout, waits for a cue in the boss's
 * animation, drops coins and rolls a plate or the purse. The plates, badge and purse are built
 * once and used again, so `clear` has to take them off the stage between shows.
 */
import { SMALL_BOSSES, type SmallBoss } from '../../../config/bossShows';
import { T_Fish_Table } from '../../../config/fish';
import { CONFIG } from '../../../core/CONFIG';
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { loadedWin } from '../../../core/motion/art';
import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { isMe } from '../../../core/ui/me';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture, stage } from '../../../engine/display';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { HIGH, standAt } from '../plates/column';
import { placeOf } from '../ShowRoom';
import type { Catch } from '../Win';
import { ActCoinEffect, PIECES } from './ActCoinEffect';
import { ActNorEffect } from './ActNorEffect';
import { ActPanEffect } from './ActPanEffect';
import { BossShow } from './BossShow';
import { stepsOf } from './parts';
import type { StepPlate } from './StepPlate';

const artOf = ({ fishId }: Catch): SmallBoss | undefined =>
  SMALL_BOSSES[T_Fish_Table.getVoByKey(fishId)?.resRunUrl ?? ''];

/** Those that pay whole shots come in the order in which they were caught. */
export const lineOf = (caught: Catch): string | undefined => {
  // The act name is what `playSmallAct` hands to its queue beside the delay; an unlisted boss, or
  // one with neither `sounds` nor `charges`, gives undefined.
  const { act, sounds, charges } = artOf(caught) ?? {};
  return sounds || charges ? act : undefined;
};
/** One that comes to the seat stands so far from the edge, and carries what it has paid. */
const CHARGES = 270;
const PURSE = { art: 'act_bg', y: 96, scale: 0.86 };
/** From one sum to the next. */
const BETWEEN = 4000;
/** So far from the stage's foot others count, and so long until the last sum has been read. */
const [FOOT, COUNTED] = [150, 2500];
/** Asks for six bursts: so many each of its sums makes. */
const SIX_BURSTS = 1;

/** The show of a small boss: its coins fly to a plate and add up there, deed by deed. */
export class SmallActEffect extends BossShow {
  private readonly badge = new Picture();
  private readonly beside = new ActPanEffect();
  private readonly wide = new ActNorEffect();
  private readonly purse = new ActCoinEffect();
  /**
   * Id of the sound started last, or -1 when there is none to stop.
   */
  private sound = -1;

  constructor() {
    super();
    this.badge.eventMode = 'none';
  }

  /** `from` is where it was caught. */
  show(caught: Catch, from: readonly [number, number], onEnd: () => void): void {
    const kind = artOf(caught);
    // An unlisted boss still goes through `play`, with an empty script, because `onEnd` is what
    // moves the queue on to the next show.
    this.play(caught, kind ? this.scriptOf(kind, caught, from) : this.nothing(), onEnd);
  }
  private scriptOf(kind: SmallBoss, caught: Catch, from: readonly [number, number]): Script {
    // `charges` is asked first, so it wins over `sounds` when an entry has both.
    if (kind.charges) return this.charge(kind, caught, from);
    return kind.sounds ? this.strike(kind, caught) : this.script(kind, caught, from);
  }

  private *nothing(): Script {}
  private *script(kind: SmallBoss, caught: Catch, from: readonly [number, number]): Script {
    const db = yield* this.enter(kind, caught);
    const steps = this.share(kind, caught);
    const plate = kind.wide ? this.openWide(kind.wide, caught) : this.openBeside(caught);
    // The plate beside the seat is already placed but hidden, so the badge has a target to fly to.
    // A wide plate has no badge.
    if (!kind.wide) yield* this.carry(kind.badge, from, plate);

    for (const [i, coins] of steps.entries()) {
      caught.pay.renew();
      const deed = yield* this.deed(db, kind, i, i === steps.length - 1);
      yield deed.at('dropcoin');
      this.drop(caught, i, coins, { endPos: [plate.x, plate.y] });
      yield after(500);
      // Only the first deed brings the plate up, and it must do so before the roll, since `begin`
      // prepares it for the number of steps.
      if (!i && !kind.wide) yield this.standUp(caught, steps.length);
      // Waiting here keeps the next deed from starting before the total has settled.
      yield plate.roll(coins);
    }
    if (kind.lives && steps.length < 4) yield new Act(db, 'skill_idle').end;
    if (kind.bows && steps.length < 2) yield new Act(db, 'act_01_end').end;
    // A boss that lives stays in view while the plate leaves and then plays its ending; the others
    // vanish first and are done.
    db.visible = !!kind.lives;
    yield plate.leave();
    if (!kind.lives) return;
    this.pass();
    yield new Act(db, 'end').end;
  }
  private *enter({ act, size }: SmallBoss, caught: Catch): Script<Armature> {
    yield loadedWin(act);
    const db = this.addChild(this.stageBoss(act, caught));
    db.position.set(stage.width / 2, stage.height / 2);
    // Evens out the size in the entry: a `size` of 2 gives a scale of 0.5.
    db.scale.set(1 / size);
    caught.room.getTipsLayer().addChild(this);
    return db;
  }
  /** Blow after blow, while the coins of the last one are still counted. */
  private *strike(kind: SmallBoss, caught: Catch): Script {
    const { purse } = this;
    const db = yield* this.enter(kind, caught);
    const opens = purse.open(PURSE.art);
    this.addChild(purse).position.set(stage.width / 2, stage.height - FOOT);
    yield opens;
    const blows = this.share(kind, caught);
    for (const [i, coins] of blows.entries()) {
      caught.pay.renew();
      const blow = yield* this.deed(db, kind, i, i === blows.length - 1);
      yield blow.at('dropcoin');
      this.drop(caught, SIX_BURSTS, coins, { endPos: [purse.x, purse.y] });
      // A wait begins when it is called with a callback. Called here with an empty one, it starts
      // the count without holding up the script, which goes on to the end of the blow.
      purse.roll(coins, caught.bulletCost || 1, PIECES)(() => {});
      yield blow.end;
    }
    db.visible = false;
    // Nothing has waited for the last count, so it gets this time before the show ends.
    yield after(COUNTED);
  }
  /** It goes home with its catcher, and only when it tries once more than it has coins does it fail. */
  private *charge(kind: SmallBoss, caught: Catch, [x, y]: readonly [number, number]): Script {
    const { room, roomer } = caught;
    yield loadedWin(kind.act);
    const db = this.addChild(this.stageBoss(kind.act, caught));
    room.getTipsLayer().addChild(this);
    Object.assign(db, { x, y, scale: 1, visible: true });
    const comes = new Act(db, 'cx', 'loop');
    yield comes.at('222_game_start');
    this.hear('mylg_game_start');
    yield comes.end;
    const seat = placeOf(room, roomer);
    yield moved(tween<Container>(db).to({ x: seat.x, y: seat.y(CHARGES), ...sized(0.62) }, 300));

    for (const coins of this.share(kind, caught)) {
      caught.pay.renew();
      const charges = new Act(db, 'cg', 'loop');
      this.hear('mylg_game_xulicg');
      yield charges.at('boom');
      this.hear('mylg_game_num');
      // The coins aim at the spot where `bank` puts the purse, 96 below the boss at its seat.
      this.drop(caught, SIX_BURSTS, coins, { endPos: [db.x, db.y + PURSE.y] });
      // The purse opens and counts during the pause, so its time is not added to the 4000 ms.
      yield all(after(BETWEEN), played(this.bank(coins, caught, charges, db)));
    }
    this.hear('mylg_game_xulisb');
    yield new Act(db, 'sb').end;
    db.visible = false;
    yield after(1000);
  }
  /** It opens its purse as the first sum comes. */
  private *bank(coins: number, { bulletCost }: Catch, charges: Act, { x, y }: Container): Script {
    const { purse } = this;
    yield charges.at('jsk');
    this.hear('mylg_game_boom');
    // A parent means that an earlier sum has opened it. `clear` removes the purse, so the next
    // show opens it anew.
    if (!purse.parent) {
      const opens = purse.open(PURSE.art);
      Object.assign(this.addChild(purse), { x, y: y + PURSE.y, scale: PURSE.scale });
      yield opens;
    }
    yield purse.roll(coins, bulletCost || 1, PIECES);
  }
  private share({ sounds, charges, steps = 0 }: SmallBoss, caught: Catch): number[] {
    const coins = CONFIG.getCoinsByItems(caught.items);
    const count = steps || this.stepsOf(caught);
    // Even steps whose rounding still meets the total: 100 coins in 3 steps give 33, 33 and 34.
    if (!sounds && !charges) return stepsOf(coins, count);
    const inShots = CONFIG.splitIntegerIntoRandomParts(coins, count, caught.bulletCost || 1);
    // With no parts the whole sum becomes one, so there is always at least one deed.
    return inShots.length ? inShots : [coins];
  }
  /** What lives gathers itself before its second deed. */
  private *deed(db: Armature, { sound, sounds, lives }: SmallBoss, i: number, isLast: boolean): Script<Act> {
    db.visible = true;
    if (lives && i) yield new Act(db, 'skill_idle').end;
    // With `sounds`, the first entry is heard at each deed but the last, which has the second.
    // Otherwise the number counts from 1: deed 0 of `sound` "a" plays "a1".
    const heard = sounds ? sounds[Number(isLast)] : sound && `${sound}${i + 1}`;
    if (heard) this.hear(heard);
    // `i` counts from 0, so this begins with the fourth deed, and only where the armature has that
    // animation.
    const third = !sounds && i > 2 && db.animations.includes('act_03');
    const rest = ['idle', 'rest'].find((name) => db.animations.includes(name));
    // With `sounds`, act_02 is kept for the last deed. One that lives plays act_01 once and act_02
    // from then on; the others alternate between them.
    const act = sounds ? Number(isLast) : lives ? Math.min(i, 1) : i % 2;
    return new Act(db, third ? 'act_03' : `act_0${act + 1}`, rest);
  }

  private hear(name: string): void {
    this.sound = SoundMgr.playSound(name);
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
    // Bottom centre, measured after the key has chosen the picture.
    this.badge.pivot.set(this.badge.width / 2, this.badge.height);
    this.badge.position.set(x, y);
    this.addChild(this.badge);
    yield moved(tween<Container>(this.badge).to({ x: to.x, y: to.y }, 500, ease.backIn).wait(500));
  }
  private openWide(background: string, { room, roomer }: Catch): StepPlate {
    const { x, y } = placeOf(room, roomer);
    this.wide.position.set(stage.width / 2, stage.height - 150);
    // This plate hangs in the room's effect layer and not in the show, so removing the show does
    // not remove it.
    room.getEffectLayer().addChild(this.wide);
    this.wide.begin(background, { x, y: y(220) });
    return this.wide;
  }

  protected flyNum(caught: Catch): number {
    const kind = artOf(caught);
    return kind?.sounds || kind?.charges ? getFlyPropNum(CONFIG.getCoinsByItems(caught.items)) : 50;
  }
  protected isGreat(caught: Catch): boolean {
    return !!artOf(caught)?.great;
  }
  protected override clear(): void {
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
    super.clear();
    // A show cut short may leave the badge in flight, and the next one uses the same badge.
    removeTweens(this.badge);
    this.purse.clear();
    for (const part of [this.badge, this.beside, this.wide, this.purse]) part.removeFromParent();
  }
  override destroy(): void {
    super.destroy();
    // Parts that are off the stage have no parent to destroy them, so each is destroyed by name.
    for (const part of [this.badge, this.beside, this.wide, this.purse]) part.destroy();
  }
}
