/*
 * Plays a bonus round in which falling packets are tapped open and their coins are counted onto a
 * total. Three loops work on shared fields: one runs the clock, one drops packets in waves, and
 * one adds opened values to the total. A tap takes the next multiple from the list given at the
 * start, whichever packet was hit, and queues its value. The round ends when taps or time are used
 * up and the queue and the coins in the air are gone; the total then goes to the server.
 */
import { FunctionKillType } from '../../../config/enums/pond';
import { CONFIG } from '../../../core/CONFIG';
import { amount, carved, gold, well, words } from '../../../core/kit';
import { after, first, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { fitNumber } from '../../../core/ui/fitText';
import { MathUtils } from '../../../core/util/MathUtils';
import { StringUtils } from '../../../core/util/StringUtils';
import { type Container, Picture, type PointData, stage } from '../../../engine/display';
import { column, group, late, skinned } from '../../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { BonusGame, tellServer } from '../BonusGame';

const LEFT = 200;
/**
 * A function, so that the stage is measured when it is called and not when the module loads.
 */
const field = () => group({ x: LEFT, width: stage.width - LEFT, height: stage.height });
const PakGame = group().with({
  dropGroup: late(field),
  coinGroup: late(field),
  infoGroup: column({ x: 12, centerY: 0, gap: 6 }),
  gpCoins: well({ width: 460, height: 84, centerX: 60, y: 58, middle: true }).with({
    coinLab: amount({ x: 230, y: 42, middle: true }),
  }),
  gpLeft: well({ width: 250, height: 64, right: 16, y: 16 }).with({
    countLab: gold('', { size: 30, x: 24, centerY: 0 }),
    timeLab: carved('', 30, { right: 24, centerY: 0 }),
  }),
  guide: carved('点开飞落的红包，每个都有金币', 36, { centerX: 60, centerY: 0 }),
});

const ROOM = 430;
const SECONDS = 30;
const TAPS = 10;
/**
 * Milliseconds from wave to wave: about twelve begin in 30 seconds, so at least 48 packets fall
 * for ten taps.
 */
const WAVE = 2600;
/** What is in the packets: how many shots, and how many of them there are. */
const POOL = [
  [1, 30],
  [5, 30],
  [10, 20],
  [25, 15],
  [50, 10],
  [100, 5],
];
const SOUNDS = new Map([
  [1, 'coins_ding'],
  [5, 'coins_short'],
  [10, 'coins_short'],
  [25, 'coins_medium'],
  [50, 'coins_medium'],
  [100, 'coins_long'],
]);
/** Pixels a second. */
const SPEEDS = [60, 120, 150];
/** Large enough for a thumb on the run. */
const SIZES = [1.1, 1.4, 1.7];
/** None falls half hidden. */
const EDGE = 60;
/** Coins lie in rings before they fly: how many, and how far out. */
const ringsOf = (rate: number): [count: number, radius: number][] => {
  // A small rate shows itself in coins: 5 gives one ring of five.
  if (rate <= 10) return [[rate, 60]];
  // From here on the coins only hint at the size: 25 gives 16 of them, 50 and 100 give 23.
  return rate < 50
    ? [
        [10, 100],
        [6, 60],
      ]
    : [
        [15, 100],
        [8, 60],
      ];
};

/** Red packets rain for half a minute, and ten of them may be opened. */
export class PakGameView extends skinned(PakGame, BonusGame) {
  private rates: number[] = [];
  private taps = 0;
  private total = 0;
  /** What has been opened and isn't in the total yet. */
  private readonly waiting: number[] = [];
  /**
   * Coins still in the air; the round must not close before this is back at 0.
   */
  private flying = 0;
  private readonly pool = new Map<number, { count: number; label: Container & { text: string } }>();

  protected override *script(): Script<number> {
    // Copied, because opening a packet pops from this list and the start data must stay whole.
    this.rates = [...(this.param<number[]>() ?? [])];
    // With seven rates given there are seven taps, so the counter never promises more than the
    // list holds.
    this.taps = Math.min(TAPS, this.rates.length);
    this.ground('ground_caiShen');
    SoundMgr.playBGM('sbg_4');
    this.coinLab.text = '0';
    // Packets are opened through it.
    this.guide.eventMode = 'none';
    this.countLab.text = `红包 ${this.taps}`;
    for (const [rate, count] of POOL) this.list(rate, count);
    // The counting loop never returns, so it is the falling that ends the round.
    yield first(played(this.count()), played(this.fall()));
    const { total } = this;
    tellServer(FunctionKillType.PAK_END, total);
    // The server is told coins, the caller gets the multiple: 1500 coins at a price of 100 return
    // 15.
    return Math.floor(total / this.price);
  }
  private get price(): number {
    // A rate of 0 would make the packets worthless and the division at the end impossible.
    return this.start.roomer.getCurGunRate() || 1;
  }
  private list(rate: number, count: number): void {
    const label = words(`剩余:${count}个`, { x: 14, y: 37, size: 22 })({});
    const row = well({ width: 176, height: 68 })({});
    row.addChild(gold(CONFIG.expandGunRate(this.price * rate), { x: 14, y: 8, size: 26 })({}), label);
    this.infoGroup.addChild(row);
    this.pool.set(rate, { count, label });
  }

  private *fall(): Script {
    yield first(played(this.clock()), played(this.rain()));
    for (const packet of this.dropGroup.children) removeTweens(packet);
    // A value leaves the queue and enters the total in one step, so an empty queue means that the
    // total is complete.
    while (this.flying || this.waiting.length) yield after(100);
    // The last value may still be rolling, which takes 800 ms.
    yield after(1000);
  }
  private *clock(): Script {
    // The condition is read once a second, so the clock stops within a second of the last tap.
    for (let left = SECONDS; this.taps; left--) {
      this.timeLab.text = `${left}s`;
      if (!left) return;
      yield after(1000);
    }
  }
  private *rain(): Script {
    while (this.taps) {
      const more = Math.random();
      const columns = more < 0.9 ? 4 : more < 0.95 ? 5 : 6;
      const width = this.dropGroup.width - 2 * EDGE;
      // Each packet keeps to its own column and is jittered inside it: the second of four, with
      // 0.5 drawn and 800 pixels of width, lands at 60 + 1.5 / 4 * 800 = 360.
      for (let i = 0; i < columns; i++) this.drop(EDGE + ((i + Math.random()) / columns) * width);
      yield after(WAVE);
    }
  }
  private drop(x: number): void {
    const speed = MathUtils.getRandomElement(SPEEDS) ?? SPEEDS[0];
    const scale = MathUtils.getRandomElement(SIZES);
    const packet = Object.assign(new Picture('pak_drop_png'), {
      middle: true,
      x,
      y: -MathUtils.random(50, 140),
      scale,
    });
    packet.eventMode = 'static';
    packet.once('pointerdown', () => this.open(packet));
    this.dropGroup.addChild(packet);
    // Time follows from distance, so the speed holds for any starting height: from -120 on a stage
    // of 720 the way is 900, which takes 6 seconds at 150.
    const way = stage.height + 60 - packet.y;
    tween<Container>(packet)
      .to({ y: packet.y + way }, (way / speed) * 1000)
      .call(() => packet.destroy());
  }

  private open(packet: Container): void {
    // Packets go on falling after the last tap; touching one then must take nothing from the list.
    const rate = this.taps ? this.rates.pop() : undefined;
    if (!rate) return;
    this.guide.visible = false;
    this.countLab.text = `红包 ${--this.taps}`;
    // The list on the left only displays what remains; it has no say in what a packet holds.
    const row = this.pool.get(rate);
    if (row) row.label.text = `剩余:${--row.count}个`;
    // The fall has to stop first, or it would go on moving the packet while it swells.
    removeTweens(packet);
    packet.eventMode = 'none';
    const { x, y, scaleX } = packet;
    tween(packet)
      .to(sized(scaleX + 0.2), 200)
      .call(() => packet.destroy());

    this.sound(SOUNDS.get(rate) ?? '');
    for (const [count, radius] of ringsOf(rate)) {
      for (let i = 0; i < count; i++) {
        const angle = (i / count) * 2 * Math.PI;
        this.fly({ x: x + radius * Math.cos(angle), y: y + radius * Math.sin(angle) });
      }
    }
    const value = rate * this.price;
    const plus = gold(`+${CONFIG.reconvertHB(value)}`, { size: 50, middle: true, x, y })({});
    this.coinGroup.addChild(plus);
    tween<Container>(plus)
      .to({ alpha: 0, y: y - 60 }, 800, ease.quadIn)
      .call(() => plus.destroy());
    this.waiting.push(value);
  }
  private fly(from: PointData): void {
    const coin = this.coin({ scale: 0.5, ...from });
    this.coinGroup.addChild(coin);
    this.flying++;
    // The target is given in the view's coordinates, and the coins' group begins LEFT further
    // right, hence the subtraction.
    tween<Container>(coin)
      .wait(MathUtils.random(11, 149))
      .to({ x: this.gpCoins.x - LEFT, y: this.gpCoins.y }, 800, ease.backIn)
      .call(() => {
        coin.destroy();
        this.flying--;
      });
  }
  /** One value after the other is counted onto the total. */
  private *count(): Script {
    const { coinLab } = this;
    // Stands in for the label while a number rolls: what is written to it is formatted and fitted
    // to the width before it is shown.
    const shown = {
      get text() {
        return coinLab.text;
      },
      set text(digits) {
        fitNumber(coinLab, StringUtils.toEnInLocaleString(digits, 2), ROOM);
      },
    };
    for (;;) {
      const value = this.waiting.pop();
      if (value === undefined) {
        yield after(50);
        continue;
      }
      const from = this.total;
      // Added before the roll starts, so the total is right even if the round closes during the
      // animation.
      this.total += value;
      yield rolled(shown, CONFIG.expandCurrency(from), CONFIG.expandCurrency(this.total), 800);
    }
  }
}
