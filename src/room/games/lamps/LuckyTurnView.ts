import { FunctionKillType } from '../../../config/enums/pond';
import { T_Luckywheel_Table } from '../../../config/rooms';
import { Log } from '../../../core/Log';
import { ringRun } from '../../../core/motion/ringRun';
import { after, all, moved, played, type Script } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { MathUtils } from '../../../core/util/MathUtils';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame } from '../BonusGame';
import { LuckyTurnItemView } from './LuckyTurnItemView';
import { LuckyTurnRateView } from './LuckyTurnRateView';
import { hitsOf, lampAfter, RING, type Stops, symbolOf, type Turns, turnsOf } from './turns';

const BOARD = { width: 1195, height: 665, middle: true };
/** Middles on the board: the first lamp's, and the panel's. */
const LAMPS = { x: 275, y: 98.5, across: 129, down: 92 };
const PANEL = { x: 597.5, y: 282.5 };
/** Light swells round the board, as long as the game lasts. */
const HALO = { x: 597.5, y: 282.5, width: 882, height: 566, borders: 74, ms: 800 };
const RED = { board: 'luckyT_board1_png', ground: 'ground_caiShen', ends: 'luckydb_turnjs' };
const GOLD = { board: 'luckyT_board2_png', ground: 'ground_luckyRoll', ends: 'luckydb_turnjs2' };

/** How the light finds its pace, and keeps it: milliseconds a lamp. */
const [STARTS, RUNS] = [[400, 370, 340, 310], 30];
/** Two laps, and on to its lamp. */
const wayTo = (from: number, to: number): number => {
  const steps = 2 * RING + to - from;
  return steps < 2 * RING - 1 ? steps + RING : steps;
};
const [FLIGHT, BOW] = [400, 200];
/** The ring behind the result. */
const DIM = 0.35;
/** So many lamps fill for a slam, lap by lap; and what is proclaimed then. */
const SLAMS = [
  [],
  [{ lamps: 8, words: 'luckyT_1', sound: 'cylw_lucky_full', log: '小满贯结束' }],
  [{ lamps: 17, words: 'luckyT_2', sound: 'cylw_lucky_bigfull', log: '大满贯结束' }],
  [
    { lamps: 17, words: 'luckyT_2', sound: 'cylw_lucky_bigfull', log: '超级大满贯第一圈' },
    { lamps: 17, words: 'luckyT_3', sound: 'cylw_lucky_superfull', log: '超级大满贯结束' },
  ],
];

/** A light runs round a ring of lamps; each on which it rests counts, and a dragon's eye may fill the ring. */
export class LuckyTurnView extends BonusGame {
  private readonly root = this.board.addChild(Object.assign(new Group(), BOARD));
  private look = RED;
  private lamps!: readonly LuckyTurnItemView[];
  private panel!: LuckyTurnRateView;

  protected override *script(): Script<number> {
    const turns = turnsOf(this.param<Stops>() ?? []);
    yield* this.enter();
    let from = yield* this.greet();
    for (const [i, lamp] of turns.runs.entries()) {
      yield* this.run(from, lamp, !i);
      yield* this.panel.add(symbolOf(lamp));
      from = lamp;
    }
    if (turns.special) {
      yield* this.run(from, turns.special, !turns.runs.length);
      yield* this.tempt(turns.special, turns);
    }
    return yield* this.addUp(hitsOf(turns));
  }
  private at(lamp: number): LuckyTurnItemView {
    return this.lamps[lamp - 1];
  }

  // ── The ring ───────────────────────────────────────────────────────────────

  private *enter(): Script {
    const { root } = this;
    if (this.gid !== FunctionKillType.LUCKY_TURN_1) this.look = GOLD;
    const { board, ground, ends } = this.look;
    this.expect(ends);
    this.ground(ground);
    SoundMgr.playBGM('cylw_lucky_bgm');
    root.addChild(new Picture(board), this.halo());
    this.lamps = Array.from({ length: RING }, (_, i) => root.addChild(lampOn(i + 1)));
    root.addChild(new Group()).addChild(...this.lamps.map(({ light }) => light));
    const worth = T_Luckywheel_Table.getDatasByGameid(this.gid).map(({ num }) => num);
    this.panel = root.addChild(new LuckyTurnRateView(worth.slice(0, RING / 2), this.gid));
    this.panel.position.copyFrom(PANEL);
    root.scale.set(1.25);
    yield moved(tween<Container>(root).to(sized(0.9), 200).to(sized(1), 70));
  }
  private halo(): Picture {
    const { x, y, width, height, borders, ms } = HALO;
    const halo = Object.assign(new Picture('luckyT_guang_png', borders), { x, y, width, height, middle: true });
    Object.assign(halo, { alpha: 0, blendMode: 'add' });
    tween<Container>(halo, { loop: true }).to({ alpha: 1 }, ms).to({ alpha: 0 }, ms);
    return halo;
  }
  /** Lights chase each other to and fro; then one of the eyes is where the light sets out. */
  private *greet(): Script<number> {
    for (const lamp of this.lamps) lamp.blink();
    yield after(1000);
    for (const lamp of this.lamps) lamp.flash();
    const half = RING / 2;
    for (let step = 0; step <= 2 * half + 1; step++) {
      const lamp = step <= half ? step + 1 : 2 * half + 2 - step;
      this.at(lamp).flash();
      this.at(lampAfter(lamp, half)).flash();
      yield after(100);
    }
    const eyes = [1, 1 + half];
    yield all(...eyes.map((eye) => this.at(eye).pulse()));
    return MathUtils.getRandomElement(eyes) ?? 1;
  }
  /** The light runs on to a lamp, and rests there. */
  private *run(from: number, to: number, slowly: boolean): Script {
    const steps = wayTo(from, to);
    const pace = (step: number): number => (slowly && STARTS[step - 1]) || RUNS;
    SoundMgr.playSound('cylw_lucky_move');
    this.at(from).flash();
    yield* ringRun(RING, from - 1, steps, pace, (at) => this.lamps[at].flash(), 'cylw_lucky_move');
    if (symbolOf(to) === 1) return;
    this.sound('cylw_lucky_select');
    yield* this.at(to).land();
  }

  // ── The dragon's eye ───────────────────────────────────────────────────────

  /** It goes out, or it opens: then balls of fire light its neighbours, to run on from there or to stay. */
  private *tempt(eye: number, { slam, targets }: Turns): Script {
    if (!slam && !targets.length) {
      this.sound('cylw_lucky_fail');
      yield* this.at(eye).look(false);
      return;
    }
    yield* this.open(eye);
    if (targets.length) {
      yield* this.kindle(eye, targets.length);
      yield after(800);
      yield all(...targets.map((to, i) => played(this.run(lampAfter(eye, i + 1), to, true))));
      for (const to of targets) yield* this.panel.add(symbolOf(to));
    }
    for (const [lap, { lamps, words, sound, log }] of SLAMS[slam].entries()) {
      const from = lap ? lampAfter(eye, RING / 2) : eye;
      if (lap) yield* this.open(from);
      yield* this.kindle(from, lamps);
      Log.info(log);
      // All that burns rejoices, and then it is said aloud.
      this.sound('cylw_lucky_select');
      yield all(...Array.from({ length: lamps }, (_, i) => moved(this.at(lampAfter(from, i + 1)).rock())));
      yield* this.proclaim(words, sound);
    }
  }
  private *open(eye: number): Script {
    const lamp = this.at(eye);
    this.sound('cylw_lucky_Bonus');
    this.burst(lamp, 2.6, this.root);
    this.shake();
    yield* lamp.look(true);
  }
  /** Balls of fire fly from the eye to the lamps behind it, one after the other. */
  private *kindle(eye: number, lamps: number): Script {
    const { x, y } = this.at(eye);
    for (let i = 1; i <= lamps; i++) {
      const lamp = this.at(lampAfter(eye, i));
      this.sound('cylw_lucky_flyball');
      const ball = this.root.addChild(Object.assign(new Picture('luckyT_qiu_png'), { middle: true, scale: 0.2 }));
      ball.position.set(x, y);
      // It bows outwards.
      const bow = (y + lamp.y) / 2 + (y < BOARD.height / 2 ? -BOW : BOW);
      tween<Container>(ball)
        .to({ y: bow }, FLIGHT / 2, ease.quadOut)
        .to({ y: lamp.y }, FLIGHT / 2, ease.quadIn);
      yield moved(tween<Container>(ball).to({ x: lamp.x, ...sized(1) }, FLIGHT));
      ball.destroy();
      this.sound('cylw_lucky_select');
      lamp.glow();
      lamp.rock();
    }
  }
  private *proclaim(words: string, sound: string): Script {
    this.panel.visible = false;
    this.sound(sound);
    yield* this.shout('luckyT_get', `${words}_span`, `${words}_idle`, { x: 0, y: PANEL.y - BOARD.height / 2 });
    this.panel.visible = true;
  }

  // ── The result ─────────────────────────────────────────────────────────────

  private *addUp(hits: readonly number[]): Script<number> {
    const { panel, root } = this;
    Log.info('结束');
    yield after(1000);
    for (const shown of root.children) if (shown !== panel) tween<Container>(shown).to({ alpha: DIM }, 400);
    panel.clear();
    yield moved(tween<Container>(panel).to(sized(1.3), 300, ease.backOut));
    yield* panel.tally(hits);
    // The room has its own music back while the sum still runs.
    _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false, isGameOver: true });
    const total = yield* panel.count();
    tween<Container>(panel).to({ alpha: 0 }, 200);
    yield* this.plate(total, { art: this.look.ends });
    return total;
  }
}

/** The first six lie at the top; then it goes on clockwise. */
const lampOn = (lamp: number): LuckyTurnItemView => {
  const [column, row] =
    lamp <= 6 ? [lamp - 1, 0] : lamp <= 9 ? [5, lamp - 6] : lamp <= 15 ? [15 - lamp, 4] : [0, 19 - lamp];
  const view = new LuckyTurnItemView(lamp);
  for (const part of [view, view.light]) {
    part.position.set(LAMPS.x + column * LAMPS.across, LAMPS.y + row * LAMPS.down);
  }
  return view;
};
