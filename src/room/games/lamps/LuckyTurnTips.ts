/*
 * Shows a small counter that grows with each stop of the light, then pops up with the full sum.
 * The script turns the stops into values and waits, lets count() roll them up one by one, and once
 * told resolves replaces whatever is shown with a fresh counter.
 */
import { T_Luckywheel_Table } from '../../../config/rooms';
import { amount } from '../../../core/kit';
import { Log } from '../../../core/Log';
import { after, first, moved, played, type Script } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { fitNumber } from '../../../core/ui/fitText';
import { Group, Picture } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { GameBadge } from '../GameBadge';
import { panelOf } from './LuckyTurnRateView';
import { type Stops, stepsOf, turnsOf } from './turns';

const FISH = 6500;
const [SIZE, BORDERS, ROOM] = [{ width: 250, height: 100 }, 40, 180];

/** The ring of lamps over another seat: what it brings counts up at about the pace of the game. */
export class LuckyTurnTips extends GameBadge {
  private total = 0;

  protected override *script(): Script {
    const worth = T_Luckywheel_Table.getDatasByGameid(this.gid).map(({ num }) => num);
    // Symbols count from 1, the table rows from 0: symbol 3 hit twice at a worth of 20 gives 40.
    const steps = stepsOf(turnsOf(this.param<Stops>() ?? [])).map(({ symbol, times, ms }) => ({
      value: worth[symbol - 1] * times,
      ms,
    }));
    yield first(played(this.count(steps)), this.told);
    yield this.told;
    for (const shown of this.removeChildren()) shown.destroy();
    // Summed anew from the steps, since total may still be partway when told comes first.
    const label = this.counter(steps.reduce((sum, { value }) => sum + value, 0));
    const size = label.scale.x;
    yield moved(
      tween(label)
        .to(sized(1.3 * size), 100, ease.sineIn)
        .to(sized(size), 400, ease.backOut)
        .wait(500),
    );
  }
  private *count(steps: readonly { value: number; ms: number }[]): Script {
    const fish = this.fish();
    yield after(FISH);
    fish.destroy();
    const label = this.counter(0);
    // counter() returns the label, so its group is taken as the first child; anything before it
    // would be scaled instead.
    const [counter] = this.children;
    counter.scale.set(0);
    yield moved(tween(counter).to(sized(1), 200, ease.backOut));
    for (const { value, ms } of steps) {
      yield after(ms);
      const before = this.total;
      this.total += value;
      // Fitted to the new total first, then set back, so that the label has its final size before
      // it rolls from 90 to 140.
      fitNumber(label, `${this.total}`, ROOM);
      label.text = `${before}`;
      yield rolled(label, before, this.total, 600);
    }
    Log.info('结束');
  }
  private counter(total: number): BitmapLabel {
    const counter = this.addChild(Object.assign(new Group(), { ...SIZE, middle: true }));
    const label = amount({ middle: true, x: SIZE.width / 2, y: SIZE.height / 2 })({});
    counter.addChild(Object.assign(new Picture(panelOf(this.gid).art, BORDERS), SIZE), label);
    fitNumber(label, `${total}`, ROOM);
    return label;
  }
}
