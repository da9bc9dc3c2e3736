/*
 * Finds out which great boss a caught fish is and runs a script for it through BossShow. The
 * script waits for the art, lays the ground if there is one and opens the counter. Step by step
 * the boss then acts, the coins are sent out and the counter rolls, before the next step begins.
 * The counter only displays: BossShow hands the winnings on once it has flown to the seat and the
 * script is over.
 */
import { GREAT_BOSSES, type GreatBoss } from '../../../config/bossShows';
import { T_Fish_Table } from '../../../config/fish';
import { T_Gun_Table } from '../../../config/guns';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { loadedWin } from '../../../core/motion/art';
import { Act, after, all, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import type { Armature } from '../../../engine/armature/Armature';
import { stage } from '../../../engine/display';
import { flyHome } from '../flights/flyHome';
import { placeOf } from '../ShowRoom';
import type { Catch } from '../Win';
import { ActCoinEffect } from './ActCoinEffect';
import { BossShow } from './BossShow';
import { stepsOf } from './parts';

const kindOf = ({ fishId }: Catch): GreatBoss | undefined => GREAT_BOSSES[T_Fish_Table.getVoByKey(fishId)?.cp ?? 0];

/** The show of a great boss, in the middle of the pond: its coins roll onto a counter that flies to the seat. */
export class ActEffect extends BossShow {
  private readonly counter = new ActCoinEffect();
  private ground?: Armature;
  private channel = -1;

  show(caught: Catch, onEnd: () => void): void {
    const kind = kindOf(caught);
    this.play(caught, kind ? this.script(kind, caught) : this.nothing(), onEnd);
  }

  /**
   * Ends at once, so a catch with no entry in GREAT_BOSSES shows nothing and goes straight on to
   * the payout in BossShow.
   */
  private *nothing(): Script {}
  private *script(kind: GreatBoss, caught: Catch): Script {
    const { room, roomer, items, bulletCost } = caught;
    const { act, ground } = kind;
    yield loadedWin(act, ...(ground ? [ground] : []));
    this.sound(kind.opening);
    this.layGround(kind);
    const db = this.addChild(this.stageBoss(act, caught));
    db.position.set(stage.width / 2, stage.height / 2);
    // A greater `size` makes the boss smaller: on a stage 720 high, size 1 gives scale 1 and size
    // 2 gives 0.5.
    db.scale.set(stage.height / (720 * kind.size));
    room.getBulletLayer().addChild(this);
    const { counter } = this;
    counter.position.set(stage.width / 2, stage.height - (kind.parting ? 170 : 250));
    room.getEffectLayer().addChild(counter);
    yield counter.open(kind.plate);

    // The method clamps effect - 10 to between 1 and 4, so effect 13 means three steps; the
    // imported function of the same name takes that number and the coins and yields the amounts.
    const steps = stepsOf(CONFIG.getCoinsByItems(items), this.stepsOf(caught));
    for (const [i, coins] of steps.entries()) {
      const step = i + 1;
      if (kind.sound) this.sound(`${kind.sound}${step}`);
      db.visible = true;
      const deed = new Act(db, `act_0${step}`);
      yield deed.at(`dropcoin_${step}`);
      this.drop(caught, step, coins, { font: 'font4' });
      // The counter rolls while the boss still stands, or once it has gone.
      yield kind.parting ? deed.at('fly') : deed.end;
      if (!kind.parting) db.visible = false;
      caught.pay.renew();
      // A parting boss is still on its way here, so the next step waits for its act as well as for
      // the count.
      yield all(deed.end, counter.roll(coins, bulletCost));
    }
    yield after(1000);
    if (kind.parting && steps.length < 4) yield new Act(db, `act_0${steps.length}_end`).end;
    db.visible = false;

    const { x, y } = placeOf(room, roomer);
    yield flyHome(counter, { x, y: y(220) });
  }
  protected flyNum({ roomer }: Catch): number {
    return getFlyPropNum(T_Gun_Table.getVoByKey(roomer.getGunRate())?.bulletNum ?? 0);
  }
  protected isGreat(caught: Catch): boolean {
    return !!kindOf(caught)?.announced;
  }
  protected override isBigWin({ items, bulletCost, room }: Catch): boolean {
    // Without a bullet cost there is no ratio to judge, and the division is not reached; 5000
    // coins at 100 a shot are judged as 50.
    return bulletCost > 0 && CONFIG.isBigWin(CONFIG.getCoinsByItems(items) / bulletCost, room.getRoomId());
  }

  protected override clear(): void {
    super.clear();
    // The counter lies in the effect layer and not in this group, so the base class does not take
    // it off the stage.
    this.counter.clear();
    this.counter.removeFromParent();
    this.ground?.destroy();
    this.ground = undefined;
  }
  override destroy(): void {
    if (this.channel !== -1) SoundMgr.stopEffectSoundById(this.channel);
    // This runs clear(), which still uses the counter, so the counter must be destroyed after it.
    super.destroy();
    this.counter.destroy();
  }

  private sound(name: string): void {
    this.channel = SoundMgr.playSound(name);
  }
  private layGround({ ground }: GreatBoss): void {
    if (!ground) return;
    const db = DBFactory.instance.creatArmature(ground, ground, ground);
    db.position.set(stage.width / 2, stage.height / 2);
    db.scale.set(stage.width / 1700, stage.height / 720);
    db.play(ground, 0);
    // At index 0 the ground lies behind the boss, whichever of them is added first.
    this.ground = this.addChildAt(db, 0);
  }
}
