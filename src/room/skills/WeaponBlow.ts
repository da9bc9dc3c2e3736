/*
 * Plays the strike of a charged weapon as a script: load the art, drop coins at named moments of
 * the opening while a counter adds them up, then send the whole figure to the seat and shrink it
 * to nothing. The constructor starts it at once. When the script ends, the show is cleared, the
 * owner told, and the sum handed on by a notification.
 */
import { PropEnum } from '../../config/enums/items';
import { getFlyPropNum } from '../../core/effects/itemFlights';
import { loadedArt } from '../../core/motion/art';
import { Act, after, moved, run, type Script } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Item } from '../../core/util/Item';
import { type Container, stage } from '../../engine/display';
import { ease, sized, tween } from '../../engine/tween';
import { Props } from '../shows/Props';
import { placeOf } from '../shows/ShowRoom';
import { shakeWith } from '../shows/shaking';
import type { Handed } from '../shows/Win';
import { ActCoinSEffect } from '../shows/wins/ActCoinSEffect';
import { stepsOf } from '../shows/wins/parts';
import type { SuperKillShow } from './strikes';

interface Blow {
  art: string;
  opening: string;
  /** Where the counter hangs, and its plate. */
  slot: string;
  plate: string;
  /**
   * Besides scaling the figure, a value above 1 picks the larger end sizes in `script`.
   */
  size: number;
  /** At these moments coins drop. */
  drops: readonly string[];
  /** The fish on the plate at the seat. */
  fish: number;
}
/** By the weapon. */
const BLOWS: Readonly<Record<number, Blow>> = {
  91005: {
    art: 'sbkill_09',
    opening: 'sbkill_09_1',
    slot: 'ban',
    plate: 'superact_bg5',
    size: 1,
    drops: ['Dcoin_1', 'Dcoin_3', 'Dcoin_5', 'Dcoin_6'],
    fish: 232,
  },
  91006: {
    art: 'sbkill_13',
    opening: 'sbkill_14',
    slot: 'number',
    plate: '',
    size: 1.43,
    drops: ['Dcoin_0', 'Dcoin_1', 'Dcoin_2', 'Dcoin_3'],
    fish: 233,
  },
  91007: { art: 'sbkill_15', opening: 'sbkill_16', slot: 'sz', plate: '', size: 1.43, drops: ['Dcoin'], fish: 234 },
  91008: {
    art: 'sbkill_17',
    opening: 'sbkill_18',
    slot: 'sz',
    plate: '',
    size: 1.43,
    drops: ['dropcoin_1', 'dropcoin_2', 'dropcoin_3', 'dropcoin_4'],
    fish: 235,
  },
};

/** A divine weapon that is fully charged: its spirit strikes, coins fall, and their sum goes to the seat. */
export class WeaponBlow {
  private readonly props = new Props();
  /**
   * Breaks the script off. A script may end before `run` has returned it, hence the `?.` in
   * `clear`.
   */
  private readonly giveUp: () => void;
  private counter?: ActCoinSEffect;
  private calm = (): void => {};

  constructor(
    private readonly show: SuperKillShow,
    over: (blow: WeaponBlow) => void,
  ) {
    // A weapon that is not in the table gives undefined here. Its script ends at once, yet the
    // callback still sends the coins, with 0 as the fish.
    const blow = BLOWS[show.weaponId];
    show.pay.renew();
    this.giveUp = run(this.script(blow), () => {
      this.clear();
      over(this);
      const { roomer, coins, pay } = show;
      const items = [new Item(PropEnum.GOLD, coins)];
      const flyNum = getFlyPropNum(Math.floor(coins));
      const handed: Handed = { items, roomer, pay, flyNum, fvoid: blow?.fish ?? 0 };
      _Notification_.send(NotifyEnum.SHOW_BAO_FU, handed);
    });
  }
  /**
   * Used both at the natural end and when the room closes. `calm` starts as an empty function, so
   * this also works before the figure has been made.
   */
  clear(): void {
    this.giveUp?.();
    this.calm();
    this.counter?.destroy();
    this.counter = undefined;
    this.props.clear();
  }

  private *script(blow?: Blow): Script {
    if (!blow) return;
    const { room, roomer, coins, cost } = this.show;
    yield loadedArt(blow.art);
    const db = this.props.armature(blow.art, { x: stage.width / 2, y: stage.height / 2 }, blow.size);
    room.getEffectLayer().addChildAt(db, 0);
    // Kept so that `clear` can end the shaking even in the middle of the script.
    this.calm = shakeWith(db, room);
    this.counter = new ActCoinSEffect(blow.plate);
    db.put(blow.slot, this.counter);

    const opening = new Act(db, blow.opening, 'ban_idle');
    // The sum is split by the number of drops, and each part waits for its own moment. The names
    // in `drops` therefore have to stand in the order in which the animation reaches them. Weapon
    // 91005 asks for four parts, 91007 for one, which is the whole sum.
    for (const [i, part] of stepsOf(coins, blow.drops.length).entries()) {
      yield opening.at(blow.drops[i]);
      const drop = { time: -1, userid: roomer.getUserId(), coins: part, bulletCost: cost, font: 'font4' };
      _Notification_.send(NotifyEnum.ACT_FLYCOIN, drop);
      this.counter.addCoin(part, blow.drops.length > 1 ? 3 : 10);
    }
    // The last drop need not be the end of the opening, so the rest of it is awaited before the
    // pause and the closing animation.
    yield opening.end;
    yield after(1300);
    yield new Act(db, 'ban_show', 'ban_end').end;
    const { x, y } = placeOf(room, roomer);
    // The figure arrives small, waits a second, swells a little and vanishes: at size 1.43 it goes
    // to 0.8, 0.9 and 0, at size 1 to 0.6, 0.8 and 0.
    const [small, large] = blow.size > 1 ? [0.8, 0.9] : [0.6, 0.8];
    yield moved(
      tween<Container>(db)
        .to({ x, y: y(220), ...sized(small) }, 500)
        .wait(1000)
        .to(sized(large), 180, ease.quadOut)
        .to(sized(0), 140, ease.quadOut),
    );
  }
}
