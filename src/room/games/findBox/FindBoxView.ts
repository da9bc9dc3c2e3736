/*
 * Plays a treasure round in which the player opens small boxes to uncover a number that is fixed
 * from the start. The script splits the rate into four digits, lets the boxes arrive, and has pick
 * call itself from the last digit to the first while open carries each digit into its window. When
 * the last one is in place, the great box opens and spring shows the whole number. The look for
 * the game's number supplies names, places, sounds and times, and closed holds the boxes that can
 * still be chosen.
 */
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { amount, carved } from '../../../core/kit';
import { Act, all, got, moved, played, type Script } from '../../../core/motion/script';
import { choose } from '../../../core/ui/choose';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, stage } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, type Honours } from '../BonusGame';
import { inWindows, LOOKS, type Look } from './looks';

/**
 * Milliseconds, for a box on its way in as well as for a digit on its way to its window.
 */
const FLIGHT = 350;
const TASK = -322;
/** How large the number is in the end, and how dim what held it. */
const [LEAPS_TO, SHADE] = [2.9, 0x707088];

/** Each box that is opened gives a digit of a number, the last one first; when all are out, the great one opens. */
export class FindBoxView extends BonusGame {
  private great!: Armature;
  private digits: string[] = [];
  private closed: Armature[] = [];
  /** White, so that nobody takes it for a digit that was found. */
  private readonly clock = amount({ middle: true }, 'font3_fnt')({});

  protected override *script(): Script<number> {
    const { look } = this;
    const rate = this.param<number>() ?? 0;
    // Padded to four windows: 75 becomes 0, 0, 7, 5, and the first box opened gives the 5.
    this.digits = [...inWindows(rate)];
    this.ground(look.ground);
    this.great = this.bring(look.great);
    this.sound(look.sounds.start);
    yield* this.appear();
    const task = this.board.addChild(carved(look.says, 36, { y: TASK, middle: true })({}));
    // Comes back only when the last digit has landed, since each pick also waits for its own box
    // and for the picks after it.
    yield* this.pick(this.digits.length);
    task.destroy();
    if (look.sounds.last) this.sound(look.sounds.last);
    this.shake(2.5, 1.3);
    yield new Act(this.great, `${look.great}_open`).end;
    yield* this.spring(rate);
    return rate;
  }
  /** The digits leap out of their windows, at the player. */
  private *spring(rate: number): Script {
    const { great, board } = this;
    // Empty groups take the place of the digits, so the windows are bare when the whole number
    // appears.
    for (const place of this.digits.keys()) great.put(`number${place + 1}`, new Group());
    const number = board.addChild(Object.assign(this.number(`${rate}倍`), { scale: 1.2 }));
    this.announce();
    this.burst(number, 3.4);
    this.shake(2);
    tween<Container>(great).to({ tint: SHADE, ...sized(0.9) }, 300, ease.quadOut);
    yield moved(tween<Container>(number).to(sized(LEAPS_TO), 320, ease.backOut));
    this.shine(number);
    yield moved(tween<Container>(number).wait(1300).to(sized(0), 200, ease.backIn));
  }
  private get look(): Look {
    return LOOKS[this.gid];
  }
  override honours(rate: number): Honours {
    const { honour } = this.look;
    // A look without honour gives no rate here; with an honour of 1000, a rate of 500 counts as
    // 1500.
    return { rate: honour && rate + honour, flyNum: getFlyPropNum(this.paid) };
  }

  private *appear(): Script {
    const { look, great } = this;
    const comes = new Act(great, `${look.great}_span`, `${look.great}_idle`);
    // Half the stage's width is divided by the board's scale, as the places are in board units.
    const places = look.places(stage.width / 2 / this.board.scale.x);
    const land = function* (this: FindBoxView, i: number): Script {
      if (look.oneByOne) yield comes.at(`${look.great}_${i + 1}`);
      else yield comes.at('boxes');
      const small = this.bring(look.small);
      small.scale.set(0);
      small.play(look.rests, 0);
      // Boxes that share one event are spread by their index, the tenth starting 1350 ms after the
      // first.
      const flies = tween<Container>(small).wait(look.oneByOne ? 0 : 150 * i);
      yield moved(flies.to({ ...places[i], ...sized(look.scale) }, FLIGHT, ease.backOut));
      if (look.lands) new Act(small, look.lands, look.rests);
      // Stored by index, so the order in closed doesn't depend on which box lands first.
      this.closed[i] = small;
    };
    yield all(comes.end, ...places.map((_, i) => played(land.call(this, i))));
  }
  /** While one gives its digit away, the next can be opened. */
  private *pick(place: number): Script {
    // place counts down from four and names both the window and the digit, place - 1. At zero
    // nothing is left to pick and the shared clock is destroyed.
    const { look, closed, clock, great, board } = this;
    if (!place) {
      clock.destroy();
      return;
    }
    const slot = `number${place}`;
    if (look.clock) board.addChild(Object.assign(clock, look.clock));
    else great.put(slot, Object.assign(clock, { scale: 1.6 }));
    const tell = (left: number): void => {
      clock.text = `${left}`;
      // Silent at the full time, so the first tick comes with the first second that is gone.
      if (left < look.seconds) this.sound(look.sounds.tick);
    };
    // If the time runs out without a choice, the first closed box is taken. Which box it is never
    // changes the digit.
    const chosen = (yield* got(choose(new Map(closed.map((one) => [one, one])), look.seconds, tell))) ?? closed[0];
    this.closed = closed.filter((one) => one !== chosen);
    this.sound(look.sounds.pick);
    // closed is already reduced here, so the next pick can't offer the box that is just opening.
    yield all(played(this.open(chosen, slot, this.digits[place - 1])), played(this.pick(place - 1)));
  }
  private *open(small: Armature, slot: string, digit: string): Script {
    const { look, great, board } = this;
    const { x, y } = small;
    yield new Act(small, look.opens).end;
    // This dimmed copy stays on the board where the box stood; the second one flies to the window.
    const left = board.addChild(this.number(digit));
    Object.assign(left, { x, y: y + look.digit * look.scale, scale: 0.8, tint: look.tint });

    const flying: BitmapLabel = board.addChild(this.number(digit));
    flying.position.copyFrom(left);
    if (look.sounds.digit) this.sound(look.sounds.digit);
    const goal = great.slotBox(slot);
    const at = goal ? { x: goal.x + goal.width / 2, y: goal.y + goal.height / 2 } : { x: 0, y: 0 };
    yield moved(tween<Container>(flying).to(sized(1.6), 200, ease.backOut).to(at, FLIGHT, ease.backOut));
    // The flight needs board coordinates, so the digit is put into the slot only on arrival. By
    // then the clock has moved on.
    great.put(slot, flying);
    this.fit(flying, great, slot);
    this.burst(at, 1.4);
    this.shake(1.8, 0.3);
  }
}
