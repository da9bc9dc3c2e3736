/*
 * Plays the wheel or the dice as a script over the whole stage. The result is known before
 * anything moves: `wheel` and `dice` get the bet and the base sum, steer the animation to that bet
 * and hand over to `count`, which raises the shown sum from base to base times bet. `build` must
 * run first in both, since it makes the armature and puts the shared sum label into its slot. One
 * show serves one play; its owner runs the script and then destroys it.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { Act, after, all, first, moved, type Script, tapped } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { countdown } from '../../core/ui/countdown';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Armature } from '../../engine/armature/Armature';
import { Component, Group } from '../../engine/display';
import { digits, group, own, picture, rect, skinned } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { spun } from './HyflSubWheel';

/** The wheel's fields, the first one on top. */
export const BETS = [20, 5, 1, 6, 4, 40, 10, 3, 2, 100, 5, 20, 10, 6, 2, 4, 3, 40];
/**
 * 18 fields make 20 degrees each.
 */
const FIELD = 360 / BETS.length;
/**
 * Six colours go three times into 18 fields, so the pattern closes without two equal neighbours.
 * The jackpot's field has a picture of its own instead.
 */
const COLOURS = ['zi', 'huang', 'qing', 'lan', 'lv', 'qing'];
const JACKPOT = 100;
const [WHEEL, DICE] = ['hyfl_db2', 'hyfl_db1'];
/** Who doesn't start the wheel sees it start. */
const PATIENCE = 10_000;
const COUNT = 1300;
/** The wheel is so high; on a lower stage all of it is smaller. */
const LOWEST = 700;

const ShowSkin = group().with({
  maskBg: rect({ color: 0x0a0626, alpha: 0.8, ...ALL }),
  dbGroup: group(),
  realBtn: own(() => new Component(), { width: 140, height: 140, middle: true }),
  timeLab: gold('', { size: 26, middle: true }),
});
/** What stands in an animation's slot, around its middle. */
const SumSkin = group({ width: 0, height: 0 }).with({ lab: gold('', { centerX: 0, centerY: -2, size: 38 }) });
class Sum extends skinned(SumSkin) {}

/**
 * A field is drawn pointing right, and -90 turns field 0 to the top; the others follow clockwise,
 * field 1 at -70.
 */
const field = (bet: number, i: number): Group => {
  const isJackpot = bet === JACKPOT;
  const one = new Group();
  const parts = [
    picture(`hyfl_zp_${isJackpot ? 'hong' : COLOURS[i % COLOURS.length]}_png`, { y: -35 }),
    digits(isJackpot ? 'num_newhy_fnt' : 'num_newhy_bai_fnt', {
      text: `x${bet}`,
      x: 150,
      middle: true,
      scale: 0.62,
      angle: 90,
    }),
  ];
  for (const part of parts) one.addChild(part({}));
  one.angle = FIELD * i - 90;
  return one;
};

/** Wheel and dice over the whole stage: they end on what the server has drawn, and count it up. */
export class FortuneShow extends skinned(ShowSkin) {
  private db?: Armature;
  private readonly sum = new Sum();

  constructor() {
    super();
    this.width = CONFIG.width;
    this.height = CONFIG.height;
    // A stage 560 high gives 0.8; higher stages keep 1, so nothing is enlarged.
    const scale = Math.min(1, CONFIG.height / LOWEST);
    const [x, y] = [CONFIG.width / 2, CONFIG.height / 2];
    for (const part of [this.dbGroup, this.realBtn, this.timeLab]) {
      part.position.set(x, y - 18 * scale);
      part.scale.set(scale);
    }
    this.timeLab.y += 76 * scale;
    this.dbGroup.eventMode = 'none';
  }
  *wheel(bet: number, base: number): Script {
    // Where a bet stands on several fields the first is taken, so 20 ends on field 0, not 11. A
    // bet that is on no field falls back to field 0 too.
    const at = Math.max(0, BETS.indexOf(bet));
    const db = this.build(WHEEL);
    const disc = new Group();
    for (const [i, one] of BETS.entries()) disc.addChild(field(one, i));
    db.put('dp_1', disc);
    this.sum.lab.text = CONFIG.reconvertHB(base);
    yield new Act(db, '1zp_chuchang', '1zp_changtai').end;
    // The server has answered by now; the tap or the wait decides when the wheel turns, not where
    // it ends.
    yield* this.wait();
    SoundMgr.playSound('qklp_perform_roll');
    new Act(db, '2zp_xuanzhuan_start', '2zp_xuanzhuan_loop');
    // A field too far, and gently back.
    const onUpdate = (angle: number): void => {
      // Fields lie clockwise, so the disc turns the other way to bring higher ones to the top.
      disc.angle = -angle;
    };
    // Bet 40 is field 5, so the end angle is 120 and the spin rests at 840, two turns more. That
    // puts field 6 on top; the tween below then turns back 20 degrees, to 820, and field 5 stands
    // there.
    yield spun({ endAngle: FIELD * (at + 1), cirAcc: 280, onUpdate });
    // Made before the disc creeps back, so that both run together; its end is awaited after the
    // disc has come to rest.
    const stop = new Act(db, '2zp_xuanzhuan_stop');
    yield moved(tween(disc).to({ angle: disc.angle + FIELD }, 800, ease.sineIn));
    SoundMgr.playSound('turntable_reward');
    yield stop.end;
    // The sum starts to rise 32/120 of the way through the animation.
    yield* this.count(new Act(db, '3zp_baojiang'), (32 / 120) * db.lengthOf('3zp_baojiang'), base, bet);
  }
  /** A tap starts the wheel; the last seconds before it starts by itself are told. */
  private *wait(): Script {
    const write = (left: number): string => (left <= 3 && left > 0 ? `(${left}s)` : '');
    // The countdown reckons in seconds and `after` in milliseconds, hence the division. `write`
    // leaves the label empty until 3 seconds are left.
    const stop = countdown(this.timeLab, TimeUtil.getCurrTime() + PATIENCE / 1000, write);
    yield first(tapped(this.realBtn), after(PATIENCE));
    // After an early tap the countdown would still be running and could write into the label
    // again, so it is stopped before the text is cleared.
    stop();
    this.timeLab.text = '';
  }
  *dice(bet: number, base: number): Script {
    const db = this.build(DICE);
    const rate = new Sum();
    rate.lab.text = `x${bet}`;
    rate.scale.set(1.8);
    db.put('bei', rate);
    this.sum.lab.text = CONFIG.reconvertHB(base);
    // The animation is named after the bet: 4 plays '4touzi'. Ten is the exception and plays
    // '1touzi'.
    const animation = `${bet === 10 ? 1 : bet}touzi`;
    yield* this.count(new Act(db, animation), (130 / 206) * db.lengthOf(animation), base, bet);
  }
  /** Once so many seconds of the animation have passed, the gain counts up. */
  private *count(act: Act, seconds: number, base: number, bet: number): Script {
    yield after(seconds * 1000);
    const { lab } = this.sum;
    SoundMgr.playSound('coins_medium');
    const shown = {
      set text(sum: string) {
        lab.text = CONFIG.reconvertHB(Number(sum));
      },
    };
    // With base 100 and bet 40 the sum climbs from 100 to 4000. Both the animation and the climb
    // must be over before the script goes on.
    yield all(act.end, moved(TweenTools.TweenGoldAdd(shown, base, base * bet, COUNT, { minStep: 50 })));
    yield after(400);
  }
  private build(name: string): Armature {
    // Kept in a field so that `destroy` can give the armature back to the factory, even when the
    // show is cut short.
    this.db = this.dbGroup.addChild(DBFactory.instance.buildArmature(name, name, name));
    this.db.put('num', this.sum);
    return this.db;
  }
  override destroy(): void {
    if (this.destroyed) return;
    DBFactory.instance.destory(this.db);
    super.destroy({ children: true });
  }
}
