/*
 * Runs three turns in which three wheels are stopped, by the player or by the clock, and each
 * lands on a dish. The server caps what a turn may be worth; bestStop() picks the landing place
 * under that cap when a wheel is stopped. serve() rates the three dishes and keeps them if they
 * beat the best so far. After the last turn the best result is reported and the server's answer is
 * celebrated. The wheels, puffs and running count are reused from turn to turn, so each step must
 * leave them ready for the next.
 */
import { PropEnum } from '../../config/enums/items';
import { bestStop, isServed, kindOf, MENU, type Served, STRIPS, served } from '../../config/feast';
import { T_EnergyGame_Table } from '../../config/general';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, caption, carved, gold, plate } from '../../core/kit';
import { Act, after, all, got, moved, played, type Script, type Wait } from '../../core/motion/script';
import { IconUtil } from '../../core/res/IconUtil';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { setUsable } from '../../core/ui/usable';
import { MathUtils } from '../../core/util/MathUtils';
import { Clip } from '../../engine/clip';
import { type Container, fromStage, Picture, stage, toStage } from '../../engine/display';
import { group, own, picture, row, skinned } from '../../engine/skin';
import { clearOwner, clearTimer, setRepeater, setTimer } from '../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import type { AppMsg } from '../../proto';
import { scene } from '../scene';
import { FeastWheel } from './FeastWheel';
import { PlayView } from './PlayView';

const GAME = 3;
const [TURNS, SECONDS, POINTS] = [3, 60, 5000];
/**
 * The wheels' resting places, a third of a circle apart in angle. The away values lead out of a
 * scene of 1280 by 720, to the left, the top and the right.
 */
const WHEELS = [
  { x: 226, y: 356, angle: 60, away: { x: -480 }, glow: 0xff50cd },
  { x: 640, y: 38, angle: 180, away: { y: -420 }, glow: 0x15ff99 },
  { x: 1054, y: 356, angle: 300, away: { x: 1760 }, glow: 0x48abff },
];
/** Where each dish is served. */
const TABLE = [
  { x: 368, y: 243 },
  { x: 637, y: 175 },
  { x: 925, y: 243 },
];
const SMALL_DISH = 52;
/** Three of a kind that come with a show of their own. */
const GREAT: Readonly<Partial<Record<Served, string>>> = { 444: 'food_party_span_lx', 555: 'food_party_span_px' };

const stopAt = (x: number, y: number) => plate({ x, y, width: 190, height: 78, color: 'red' }, caption('停', 38));
const board = { width: 360, height: 92, middle: true };
/** Added to the bright kitchen their light would be white. */
const glowAt = ({ x, y, glow }: (typeof WHEELS)[number]) =>
  own(() => Object.assign(new Picture('food_glow_png'), { middle: true, x, y, tint: glow, alpha: 0 }));
const FoodPartySkin = scene('foodParty_bg_jpg', {
  efBmp1: glowAt(WHEELS[0]),
  efBmp2: glowAt(WHEELS[1]),
  efBmp3: glowAt(WHEELS[2]),
  dbGroup: group({ x: 640, y: 500 }),
  wheels: group(),
  turnGroup: group(
    { x: 120, y: 52, width: 200, height: 52, middle: true },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    timeLab: carved('', 25, { centerX: 0, centerY: -1 }),
  }),
  cdGroup: group(
    { x: 1160, y: 52, width: 150, height: 52, middle: true },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    cdLab: gold('', { centerX: 0, centerY: -1, size: 28 }),
  }),
  stopBtn0: stopAt(226, 664),
  stopBtn1: stopAt(640, 576),
  stopBtn2: stopAt(1054, 664),
  resultCoinGroup: group({ ...board, x: 640, y: 662 }, picture('cui_well_png', { borders: 16, ...ALL })).with({
    bestLab: carved('本局最佳', 20, { x: 20, y: 8 }),
    resultGroup: row({ x: 16, y: 34, gap: 2 }),
    resultLab: gold('', { right: 18, centerY: 8, size: 27 }),
  }),
  foods: group(),
  nowGroup: group(
    { ...board, x: 640, y: 247, width: 410, scale: 0 },
    picture('cui_well_png', { borders: 16, ...ALL }),
  ).with({
    nowDishes: row({ x: 24, centerY: 0, gap: 2 }),
    nowLab: gold('', { right: 24, centerY: -1, size: 34 }),
  }),
  tipLunLab: carved('', 62, { x: 640, y: 340, middle: true, visible: false }),
});
class FeastUI extends skinned(FoodPartySkin, UIBase) {}

interface Answer {
  maxCoin: number | string;
  /** The turn that it is about. */
  time?: number | string;
}
const small = (key: string): Picture => Object.assign(new Picture(key), { width: SMALL_DISH, height: SMALL_DISH });
const dishes = (list: readonly number[]): Picture[] => list.map((dish) => small(`food_icon${dish}_png`));

/** Three turns at three wheels: the best table of dishes is paid. */
export class FeastPlay extends PlayView<FeastUI> {
  private readonly wheels = WHEELS.map(({ x, y, angle }, i) => {
    const wheel = this.ui.wheels.addChild(new FeastWheel(`food${i}_png`, STRIPS[i]));
    wheel.position.set(x, y);
    wheel.angle = angle;
    return wheel;
  });
  private readonly cook = this.ui.dbGroup.addChild(DBFactory.instance.creatArmature('food', 'food', 'food'));
  private readonly puffs = TABLE.map(() => {
    const puff = new Clip('foodMc_pao');
    puff.pivot.set(140, 140);
    puff.scale.set(1.5);
    return puff;
  });
  /**
   * 0 is a result of its own, a table worth nothing special, so hasBest has to tell whether any
   * turn has been kept yet.
   */
  private best: Served = 0;
  private hasBest = false;

  constructor(bought: AppMsg.ChargeLogReq) {
    super(GAME, bought, new FeastUI());
    this.ui.resultCoinGroup.visible = false;
    for (const [i, button] of this.buttons.entries()) {
      // Bound once for all turns: the tap looks up what stops the wheel at that moment, and finds
      // nothing when the wheel does not wait for it.
      this.bindClick(button, () => this.stops[i]?.());
      setUsable(button, false);
    }
  }
  private get base(): number {
    const game = T_EnergyGame_Table.getVoByKey(GAME);
    return game?.baseEnergy[game.shopIds.indexOf(this.bought.shopId)] ?? 0;
  }
  private get buttons() {
    const { stopBtn0, stopBtn1, stopBtn2 } = this.ui;
    return [stopBtn0, stopBtn1, stopBtn2];
  }

  private get glows(): Picture[] {
    const { efBmp1, efBmp2, efBmp3 } = this.ui;
    return [efBmp1, efBmp2, efBmp3];
  }

  protected *play(): Script {
    this.cook.play('food_start', 0);
    // Belongs to this view and goes on through all turns until clearOwner in destroy().
    setRepeater(() => this.wheels.forEach((wheel) => void wheel.flip()), 500, this);
    for (let turn = 1; turn <= TURNS; turn++) {
      const { maxCoin, time } = yield* got(this.ask<Answer>('1', `${turn}`));
      // A game that was broken off goes on where it was.
      turn = Math.max(turn, Number(time) || 0);
      SoundMgr.playBGM('sbg_5');
      this.ui.timeLab.text = `剩余 ${TURNS - turn} 轮`;
      // The server's coins divided by the base give the highest rate this turn may reach.
      const table = yield* this.spin(turn, Number(maxCoin) / this.base);
      yield* this.serve(served(table), table);
      // The kinds are strung together as digits: 4, 4 and 4 make 444. A combination that is not on
      // the menu is reported as 0.
      const kinds = Number(table.map(kindOf).join(''));
      // The last turn has no report of its own; the request after the loop carries the best result
      // instead.
      if (turn < TURNS) yield this.ask<Answer>('2', `${isServed(kinds) ? kinds : 0}`);
    }
    const paid = yield* got(this.ask<Answer>('3', `${this.best}`));
    yield* this.celebrate(Number(paid.maxCoin));
  }
  private *announce(turn: number): Script {
    const { tipLunLab } = this.ui;
    tipLunLab.text = `第  ${turn} / ${TURNS}  轮`;
    tipLunLab.visible = true;
    SoundMgr.playSound('sMatch_start');
    // Takes 1360 ms in all and runs beside the wheels, which can be stopped meanwhile.
    const grow = tween<Container>(tipLunLab).set(sized(0)).to(sized(1), 240, ease.backOut);
    yield moved(grow.wait(960).to(sized(0), 160));
    tipLunLab.visible = false;
  }

  // ── The wheels ─────────────────────────────────────────────────────────────

  /** Turns the wheels until all three stand; answers the dishes in the order in which they came. */
  private *spin(turn: number, most: number): Script<number[]> {
    const { wheels, buttons } = this;
    // Shared by the three stopping scripts. Dishes are added as wheels are stopped, so a later
    // choice knows the earlier ones, and the order need not be that of the wheels.
    const order: number[] = [];
    wheels.forEach((wheel, i) => {
      // stopWheel() has moved the wheels out of the scene in the turn before, so they are put back
      // here.
      wheel.position.set(WHEELS[i].x, WHEELS[i].y);
      wheel.start();
      this.glows[i].alpha = 0.8;
      TweenTools.scale(this.glows[i], 1.3, 800);
    });
    const stops = wheels.map((wheel, i) =>
      played(
        this.stopWheel(wheel, i, (ahead) => {
          // The tiny addition makes up for what rounding in the division may have taken from the
          // cap.
          const at = bestStop(ahead, order, most + 1e-9);
          order.push(ahead[at]);
          // The dish is already in the list, so a length of three means this is the last wheel; it
          // is near when the two before it are of one kind.
          return { at, isNear: order.length === WHEELS.length && kindOf(order[0]) === kindOf(order[1]) };
        }),
      ),
    );
    const clock = setRepeater(() => this.tick(), 1000, this);
    this.seconds = SECONDS;
    this.ui.cdLab.text = `${SECONDS}s`;
    for (const button of buttons) setUsable(button, true);
    yield all(played(this.announce(turn)), ...stops);
    clearTimer(clock);
    return order;
  }
  private seconds = 0;
  /** The wheels that turn, each with what stops it. */
  private readonly stops: (() => void)[] = [];
  private tick(): void {
    if (this.seconds <= 0) return;
    this.seconds--;
    this.ui.cdLab.text = `${this.seconds}s`;
    if (this.seconds <= 5) SoundMgr.playSound('sMatch_count1');
    if (this.seconds > 0) return;
    // At zero each wheel gets its own delay of about 0.8 to 2 seconds, so they do not halt
    // together. A wheel that has been stopped already has no entry and is passed over.
    for (const i of WHEELS.keys()) setTimer(() => this.stops[i]?.(), MathUtils.randomInt(801, 1999), this);
  }
  private *stopWheel(
    wheel: FeastWheel,
    i: number,
    choose: (ahead: number[]) => { at: number; isNear: boolean },
  ): Script {
    const button = this.buttons[i];
    // Waits here until a tap or the clock calls the entry.
    yield (go) => {
      this.stops[i] = () => go(undefined);
      return () => {};
    };
    // Removed at once, so that a second tap or a late timer cannot stop the wheel twice.
    delete this.stops[i];
    setUsable(button, false);
    SoundMgr.playSound('qlzl_sel');
    // Read once: the index that choose() answers must refer to the same list that names the dish
    // below.
    const { ahead } = wheel;
    const { at, isNear } = choose(ahead);
    // Two of a kind lie there already: the third comes under drums.
    if (isNear) SoundMgr.playSound('wzt_drum');
    const glow = this.glows[i];
    // The pulsing has to end before the glow is faded out.
    TweenTools.clearTween(glow);
    yield wheel.stop(at);
    tween(glow).wait(300).to({ alpha: 0 }, 500);
    yield moved(tween<Container>(wheel).wait(300).to(WHEELS[i].away, 500, ease.backIn));
    yield* this.uncover(i, ahead[at]);
  }
  private *uncover(i: number, dish: number): Script {
    const { foods } = this.ui;
    const puff = this.puffs[i];
    const served = new Picture(`food_icon${dish}_png`);
    served.middle = true;
    served.position.copyFrom(TABLE[i]);
    puff.position.copyFrom(TABLE[i]);
    // The puff is added last and lies over the dish, which stays hidden behind it while 'bao1'
    // plays once.
    foods.addChild(served, puff);
    SoundMgr.playSound('s_suc');
    yield (go) => {
      puff.play('bao1', 1, () => go(undefined));
      return () => {};
    };
    puff.play('bao2', -1);
    // Adding the dish again lifts it above the puff, which now loops behind it.
    foods.addChild(served);
  }

  // ── What they make ─────────────────────────────────────────────────────────

  private *serve(code: Served, table: readonly number[]): Script {
    const { nowGroup, nowDishes, nowLab, resultCoinGroup, foods } = this.ui;
    const { rate, dishes: shown } = MENU[code];
    // Only a higher rate replaces the best, so of two equal tables the first is kept. The first
    // table played is kept whatever it is worth.
    const isBest = !this.hasBest || rate > MENU[this.best].rate;
    // Two of the rare dishes are worth nothing without the third.
    const isNear = !code && new Set(table.map(kindOf)).size < table.length;
    for (const old of nowDishes.removeChildren()) old.destroy();
    nowDishes.addChild(...(shown.length ? dishes(shown) : [carved(isNear ? '差一点点' : '普通', 28, {})({})]));
    // A rate of 0.5 is shown as 2500.
    nowLab.text = `${POINTS * rate}倍`;
    SoundMgr.playSound(rate >= 1 ? 's_suc1' : 's_fail1');
    const up = tween<Container>(nowGroup)
      .set({ y: 340, ...sized(0.2) })
      .to(sized(1.3), 400, ease.backOut);
    yield moved(up.wait(900));
    if (isBest) {
      this.hasBest = true;
      this.best = code;
      yield moved(tween<Container>(nowGroup).to({ y: resultCoinGroup.y, ...sized(0.7) }, 300, ease.backIn));
      // Hidden before keep() starts, since the card has just travelled to the very board where the
      // dishes will land.
      nowGroup.scale.set(0);
      yield* this.keep();
      // With a base of 1000 and a rate of 0.5 the board counts to 500; fractions are rounded up.
      yield this.countUp(Math.ceil(rate * this.base));
    } else yield moved(tween<Container>(nowGroup).to(sized(0), 200));
    nowGroup.scale.set(0);
    // The puffs are needed again next turn and must leave the group before the dishes in it are
    // destroyed. After a best table, keep() has cleared both already.
    for (const puff of this.puffs) puff.removeFromParent();
    for (const dish of foods.removeChildren()) if (!(dish instanceof Clip)) dish.destroy();
    yield after(300);
  }
  /** The dishes go from the table to where the best are kept. */
  private *keep(): Script {
    const { resultCoinGroup, resultGroup, foods } = this.ui;
    // Leaves only dishes in the group, which the cast in the next line relies on.
    for (const puff of this.puffs) puff.removeFromParent();
    // Sorted from left to right, since the group holds them in the order in which they were
    // uncovered. It is also a copy, so destroying them below does not disturb the loop.
    const plates = (foods.children as Picture[]).toSorted((a, b) => a.x - b.x);
    for (const old of resultGroup.removeChildren()) old.destroy();
    const kept = plates.map(({ key }) => resultGroup.addChild(small(key)));
    // The small copies are laid out unseen to give the flights their targets, and appear when the
    // large ones have arrived.
    resultGroup.alpha = 0;
    resultCoinGroup.visible = true;
    SoundMgr.playSound('hb_move');
    const flights = plates.map((plate, i) => {
      // Half a small dish is added because the flying dishes are placed by their middle.
      const { x, y } = fromStage(foods, toStage(kept[i], { x: SMALL_DISH / 2, y: SMALL_DISH / 2 }));
      // A dish 104 px wide shrinks to half its size, to match the 52 px copy.
      return moved(tween<Container>(plate).to({ x, y, ...sized(SMALL_DISH / plate.width) }, 500, ease.cubicInOut));
    });
    yield all(...flights);
    resultGroup.alpha = 1;
    for (const plate of plates) plate.destroy();
  }
  /**
   * Kept between turns, so that a better table counts on from the amount already shown and not
   * from 0.
   */
  private readonly counted = { value: 0 };
  private countUp(to: number): Wait {
    const { counted } = this;
    SoundMgr.playSound('coins_short');
    const write = (): void => {
      this.ui.resultLab.text = CONFIG.reconvertHB(Math.round(counted.value));
    };
    return moved(tween(counted, { onChange: write }).to({ value: to }, 1000));
  }
  /**
   * The board blinks three times and grows. Only a result listed in GREAT adds the big show, with
   * the energy the server has named; any other ends after half a second.
   */
  private *celebrate(energy: number): Script {
    const { resultCoinGroup } = this.ui;
    const blink = tween<Container>(resultCoinGroup);
    for (let i = 0; i < 3; i++) blink.to({ alpha: 0.6 }, 100).to({ alpha: 1 }, 100);
    yield moved(blink.to({ ...sized(1.5), y: resultCoinGroup.y - 30 }, 300, ease.backOut));
    const show = GREAT[this.best];
    if (!show) {
      yield after(500);
      return;
    }
    const feast = this.addChild(DBFactory.instance.creatArmature('food_party', 'food_party', 'food_party'));
    feast.position.set(stage.width / 2, stage.height / 2);
    // Shrinks on a low stage but never grows: a height of 540 gives 0.75, and 1080 stays at 1.
    feast.scale.set(Math.min(1, stage.height / 720));
    resultCoinGroup.visible = false;
    const icon = picture(IconUtil.getPropRes(PropEnum.ENERGY), { width: 88, height: 88 });
    const count = gold(CONFIG.reconvertCount(PropEnum.ENERGY, energy), { size: 64 });
    feast.put('number', row({ gap: 10, across: 'middle', middle: true }, icon, count)({}));
    SoundMgr.playSound('big_win');
    yield new Act(feast, show).end;
    DBFactory.instance.destory(feast);
  }

  override destroy(): void {
    // The glows are reached through the ui, so their tweens are removed before super.destroy().
    for (const glow of this.glows) removeTweens(glow);
    super.destroy();
    // Ends the flipping, the clock and any automatic stop that is still due.
    clearOwner(this);
    removeTweens(this.counted);
    for (const wheel of this.wheels) wheel.destroy();
    // Between turns the puffs hang on no parent, so they are destroyed one by one.
    for (const puff of this.puffs) puff.destroy();
    DBFactory.instance.destory(this.cook);
  }
}
