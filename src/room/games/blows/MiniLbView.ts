/*
 * Plays a bonus game from a list of numbers: the first is paid at once, a positive one after it is
 * a blow that pays coins, and the others are roars that set a factor. A payment adds to a shared
 * sum while the counter rolls up by the same amount; at the end the counter rolls on by the sum
 * times the factor less one. The steps run one after another in a single script, which returns the
 * rate of the game.
 */
import { getFlyPropNum } from '../../../core/effects/itemFlights';
import { Act, after, all, moved, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, stage, toStage } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { ActCoinEffect, PIECES } from '../../shows/wins/ActCoinEffect';
import { BonusGame, type Honours, rateOf } from '../BonusGame';

const REST = 'daiji';
const COUNTER = { art: 'act_bg', bottom: 150 };
const DRAGON = { x: -20, y: -60, scale: 0.92 };
const MOST_STRIKES = 3;
/** So long coins are on their way to the counter. */
const FLIGHT = 1500;

/** A black dragon strikes coins out of the deep, blow after blow; then its roar multiplies them all. */
export class MiniLbView extends BonusGame {
  private dragon!: Armature;
  private factor!: BitmapLabel;
  private readonly counter = new ActCoinEffect();
  private strikes = 0;
  private sum = 0;
  /**
   * One means no factor, and the multiplying is then skipped.
   */
  private times = 1;

  protected override *script(): Script<number> {
    // With [100, 50, -3, 200] it pays 100, strikes for 50, roars x3 and strikes for 200: the sum
    // is 350, and the factor adds 700 to make 1050. An empty or absent list pays nothing.
    const [first = 0, ...entries] = this.param<number[]>() ?? [];
    const { counter } = this;
    this.ground('ground_miniLb');
    this.dragon = Object.assign(this.bring('luckydb_lb'), DRAGON);
    this.factor = this.number('x9', this.dragon, 'beishu');
    this.factor.text = '';
    this.addChild(counter).position.set(stage.width / 2, stage.height - COUNTER.bottom);
    yield all(counter.open(COUNTER.art), new Act(this.dragon, 'chuxian', REST).end);

    yield* this.pay(first);
    for (const [i, entry] of entries.entries()) {
      // Only a blow that closes the list counts as the last; if a roar ends it, no blow does.
      if (entry > 0) yield* this.strike(entry, i === entries.length - 1);
      else yield* this.roar(-entry);
    }
    yield new Act(this.dragon, 'longtouxiaoshi').end;
    this.dragon.visible = false;
    if (this.times > 1) yield* this.multiply();
    this.announce();
    // So much is read before it leaves.
    yield after(800);
    this.unveil();
    yield this.flyHome(counter);
    return rateOf(this.start);
  }
  override honours(rate: number): Honours {
    return { rate, flyNum: getFlyPropNum(this.paid) };
  }

  /** Coins rain all over the pond, gather on the counter, and are counted there. */
  private *pay(coins: number): Script {
    // Returns before the coin rain and its wait, so a first entry of zero costs no time.
    if (coins <= 0) return;
    const { roomer } = this.start;
    const { x, y } = toStage(this, this.counter);
    this.sum += coins;
    const shot = roomer.getCurGunRate() || 1;
    const rain = {
      time: this.strikes + 1,
      userid: roomer.getUserId(),
      coins,
      endPos: [x, y] as const,
      bulletCost: shot,
    };
    _Notification_.send(NotifyEnum.ACT_FLYCOIN, rain);
    yield after(FLIGHT);
    yield* this.during('zq_boss_num', this.counter.roll(coins, shot, PIECES));
  }
  /** The last blow is its whole body's. */
  private *strike(coins: number, isLast: boolean): Script {
    // Raised before the claws and the coins, which both read it; from the third blow on it stays
    // at 3.
    this.strikes = Math.min(MOST_STRIKES, this.strikes + 1);
    this.sound('showfish_162_cx');
    const strikes = new Act(this.dragon, isLast ? 'dalong' : 'hou', REST);
    yield strikes.at('hit');
    this.slash();
    this.shake(this.strikes);
    yield* this.pay(coins);
  }
  /** Its claws tear across the stage behind it, once more with each blow. */
  private slash(): void {
    const claws = this.bring('luckydb_lb_ly', stage.width / 2, stage.height / 2, this);
    // Put in at the board's own index, the claws lie right behind it.
    this.addChildAt(claws, this.getChildIndex(this.board));
    claws.once('loopComplete', () => claws.destroy());
    claws.play(`${this.strikes}`, 1);
  }
  private *roar(times: number): Script {
    const { factor } = this;
    const { scaleX } = factor;
    // The old factor stays in view until the hit. A later roar replaces it: x2 and then x5 gives
    // 5, not 10.
    factor.text = `x${this.times}`;
    this.sound('showfish_162_cx');
    const roars = new Act(this.dragon, 'hou_beishu', REST);
    yield roars.at('hit');
    this.times = times;
    factor.text = `x${times}`;
    this.shake(2);
    yield moved(
      tween<Container>(factor)
        .to(sized(2 * scaleX), 100, ease.backIn)
        .wait(800)
        .to(sized(scaleX), 150, ease.backIn),
    );
    yield all(roars.end, after(500));
  }
  /** The factor falls onto the counter, and all that it holds is added once more for each time. */
  private *multiply(): Script {
    const { factor, counter } = this;
    // Taken before the label changes its parent, since a position counts from the parent.
    const from = this.middleOf(factor, this);
    this.addChild(factor).position.copyFrom(from);
    const { x, y } = counter;
    yield moved(tween<Container>(factor).to({ x, y, ...sized(0.6) }, 400, ease.backIn));
    factor.destroy();
    this.sound('zq_boss_num_punch');
    this.shake(2);
    const shot = this.start.roomer.getCurGunRate() || 1;
    // The counter already holds the sum once, hence one less than the factor.
    yield* this.during('zq_boss_num', counter.roll(this.sum * (this.times - 1), shot, PIECES));
  }
}
