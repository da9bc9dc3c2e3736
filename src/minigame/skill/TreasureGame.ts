/*
 * Runs a game in two stages as one script: rounds of chests against a clock, then a barrel that
 * pays for taps. SkillGame starts `play` once the cards are paid, and what both stages add to
 * `score` is what it claims at the end. The first stage's score sets how long the barrel stays
 * open, and the server's `dds` give the worth of the taps. Chests, armatures and bursts are kept
 * from game to game, so resetUI has to undo what a game that was cut short left behind.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, carved, gold } from '../../core/kit';
import { Act, first, got, played, type Script, type Wait } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIBase } from '../../core/UIBase';
import { popTips } from '../../core/ui/tips';
import { MathUtils } from '../../core/util/MathUtils';
import type { Armature } from '../../engine/armature/Armature';
import { Clip } from '../../engine/clip';
import { getTimer } from '../../engine/clock';
import type { Container } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { clearOwner, clearTimer, setRepeater } from '../../engine/ticker';
import { removeTweens, sized, tween } from '../../engine/tween';
import { scene } from '../scene';
import { Chest, CONTENTS } from './Chest';
import { SkillGame, startKey } from './SkillGame';

/** In game cards. */
const COST = 3;
/** Chests by what they hold, and how often they open together. */
const ROUNDS: readonly (readonly [chance: number, contents: readonly number[]][])[] = [
  [
    [20, [1, 2]],
    [30, [1, 3]],
    [50, [2, 3]],
  ],
  [
    [20, [1, 2, 3]],
    [20, [1, 2, 4]],
    [30, [1, 3, 4]],
    [30, [2, 3, 4]],
  ],
  [[100, [1, 2, 3, 4]]],
];
/**
 * Rounds 1 to 3 open two chests, 5 and 6 three; round 4 and those from 7 on open all four
 * contents.
 */
const tableOf = (round: number) => ROUNDS[round <= 3 ? 0 : round === 5 || round === 6 ? 1 : 2];
const [FIRST_SECONDS, TICKS] = [20, 22];
/** The better the first stage, the longer the barrel is open. */
const LONGER: readonly [score: number, seconds: number][] = [
  [50_000, 10],
  [30_000, 8],
  [0, 5],
];
/** So close to a longer second stage, it hurts. */
const NEAR = 6000;
const [TAP_MS, PLAIN_TAP] = [142, 1000];

const label = (x: number) =>
  group(
    { x, y: 128, width: 230, height: 56, middle: true, visible: false },
    picture('cui_well_png', { borders: 16, ...ALL }),
  );
const FindTreasure = scene('findTreasure_bg_jpg', {
  gameGroup: group(),
  secondGameGroup: group({ x: 640, y: 530, visible: false }),
  zyGroup: group({ x: 640, y: 70 }),
  timeGroup: label(150).with({ timerLab: gold('', { centerX: 0, centerY: -1, size: 32 }) }),
  scoreGroup: label(1130).with({ scoreLab: gold('0', { centerX: 0, centerY: -1, size: 30 }) }),
  rewardTimeLab: carved('快点击木桶！', 52, { x: 1010, y: 430, middle: true, visible: false }),
  startBtn: startKey('开始寻宝', COST, { x: 640, y: 664, width: 300, height: 88, size: 32 }),
});
class TreasureUI extends skinned(FindTreasure, UIBase) {}

/** Chests open for a moment, and one may be hit; then a barrel pays for every tap. */
export class TreasureGame extends SkillGame<TreasureUI> {
  /**
   * A grid of three by three: chest 4 stands at 640, 338. The base constructor calls neither
   * resetUI nor play, so the chests exist before either needs them.
   */
  private readonly chests = Array.from({ length: 9 }, (_, i) => {
    const chest = this.ui.gameGroup.addChild(new Chest());
    chest.position.set(330 + (i % 3) * 310, 196 + Math.floor(i / 3) * 142);
    return chest;
  });
  private readonly guest = this.live('findTreasure_zy', this.ui.zyGroup);
  private barrel?: Armature;
  private hand?: Armature;
  private readonly bursts: Clip[] = [];
  private lastTap = 0;
  private tapWorth = PLAIN_TAP;

  constructor() {
    super(new TreasureUI(), {
      type: 3,
      cost: COST,
      rules:
        '玩法说明\n1、每局消耗3个游戏手柄。\n2、宝箱会打开片刻，点中金币获得奖励，每轮只能点一个。\n3、小心海盗：点中他什么也得不到。\n4、第一阶段的得分越高，木桶打开的时间越长。\n5、疯狂点击木桶，每一下都有金币！',
    });
    this.guest.play('idle', 0);
    // He hangs from the bar, which stays as high on a low stage.
    this.ui.zyGroup.y /= this.ui.root.scaleY;
  }
  private live(name: string, into: Container): Armature {
    return into.addChild(DBFactory.instance.creatArmature(name, name, name));
  }
  protected resetUI(): void {
    const { gameGroup, secondGameGroup, timeGroup, scoreGroup, scoreLab, rewardTimeLab, zyGroup } = this.ui;
    gameGroup.visible = zyGroup.visible = true;
    secondGameGroup.visible = rewardTimeLab.visible = false;
    // At a start SkillGame calls this before it sets `stop`, so isPlaying is still false and both
    // counters hide until play shows them.
    timeGroup.visible = scoreGroup.visible = this.isPlaying;
    scoreLab.text = '0';
    clearOwner(this);
    for (const chest of this.chests) chest.close();
    // The barrel outlives a game. If the player left while it was open, the old handler with its
    // old amounts would otherwise stay beside the next one.
    this.barrel?.off('pointertap');
  }

  protected *play(dds: readonly number[]): Script {
    const { timeGroup, scoreGroup, zyGroup, gameGroup } = this.ui;
    SoundMgr.playBGM('sbg_1');
    timeGroup.visible = scoreGroup.visible = true;
    zyGroup.visible = false;
    this.write(FIRST_SECONDS);
    yield first(...this.chests.map((chest) => chest.appear()));
    yield this.called('gameui_ks');
    // The rounds never end by themselves, so the clock decides, even in the middle of a round; the
    // chests still open are then closed below.
    yield first(played(this.rounds()), this.countDown(FIRST_SECONDS, TICKS));
    for (const chest of this.chests) chest.close();
    // The thresholds fall, so the last one above the score is the nearest. With 25,000 that is
    // 30,000: 5,000 are missing, which is within NEAR, and the tip names 8 seconds. From 50,000 on
    // there is none.
    const next = LONGER.findLast(([score]) => this.score < score);
    if (next && next[0] - this.score <= NEAR)
      popTips(`差一点！再多${CONFIG.reconvertHB(next[0] - this.score)}就有${next[1]}秒`);
    yield this.called('gameui_jl');
    gameGroup.visible = false;
    yield* this.drum(dds);
  }
  private write(seconds: number): void {
    this.ui.timerLab.text = `${seconds}s`;
  }
  /** Tells the seconds that are left, from its first tick on; it comes after so many ticks. */
  private countDown(seconds: number, ticks: number): Wait {
    return (go) => {
      let passed = 0;
      const clock = setRepeater(
        () => {
          // The first tick tells the full number, as `passed` grows only after it is read. With 20
          // seconds and 22 ticks it tells 20 down to 0, and 0 once more before the wait ends.
          const left = Math.max(0, seconds - passed++);
          this.write(left);
          if (left <= 3) SoundMgr.playSound('sMatch_count1');
          if (passed < ticks) return;
          clearTimer(clock);
          go();
        },
        1000,
        this,
      );
      return () => clearTimer(clock);
    };
  }

  // ── The chests ─────────────────────────────────────────────────────────────

  private *rounds(): Script {
    for (let round = 1; ; round++) {
      const table = tableOf(round);
      let luck = Math.random() * 100;
      // The chances of each table add up to 100, and the draw goes to the entry that takes luck
      // below zero: 35 in the first table leaves 15, then -15, which picks [1, 3].
      const [, contents] = table.find(([chance]) => (luck -= chance) < 0) ?? table[0];
      yield* this.round(MathUtils.getRandomArray([...contents]));
    }
  }
  private *round(contents: readonly number[]): Script {
    const open = MathUtils.getRandomArray([...this.chests]).slice(0, contents.length);
    let tap: ((hit: { chest: Chest; content: (typeof CONTENTS)[number] }) => void) | undefined;
    const tapped: Wait<{ chest: Chest; content: (typeof CONTENTS)[number] } | undefined> = (go) => {
      tap = go;
      return () => {
        tap = undefined;
      };
    };
    // Contents are numbered from 1, hence the - 1. Chests and contents are paired by their place
    // in the two shuffled lists.
    const closed = open.map((chest, i) =>
      chest.open(CONTENTS[contents[i] - 1], (content) => {
        // One hit locks all nine chests, so a round pays once at most.
        for (const other of this.chests) other.lock();
        tap?.({ chest, content });
      }),
    );
    // The round is over with the second chest; the others only have to begin.
    const last: Wait<undefined> = (go) => {
      // Every list in ROUNDS holds at least two contents; with a single one there would be no
      // index 1 and the round could not end untapped.
      const ends = closed.map((wait, i) => wait(() => i === 1 && go(undefined)));
      return () => {
        for (const end of ends) end();
      };
    };
    const hit = yield* got(first(tapped, last));
    if (!hit) return;
    this.add(hit.content.score);
    yield* hit.chest.burst(hit.content);
  }
  private add(amount: number): void {
    const { scoreLab } = this.ui;
    this.score += amount;
    scoreLab.text = CONFIG.reconvertHB(this.score);
    removeTweens(scoreLab);
    // A hit may come while the label is still swollen from the last one; from a scale of 1 each
    // swelling starts alike.
    scoreLab.scale.set(1);
    tween<Container>(scoreLab).to(sized(1.5), 150).to(sized(1), 150);
  }

  // ── The barrel ─────────────────────────────────────────────────────────────

  private *drum(dds: readonly number[]): Script {
    const { secondGameGroup, rewardTimeLab } = this.ui;
    // Here the first threshold that is reached counts: 30,000 gives 8 seconds. A score below 0
    // reaches none and falls back to 5.
    const seconds = LONGER.find(([score]) => this.score >= score)?.[1] ?? 5;
    this.write(seconds);
    secondGameGroup.visible = true;
    this.barrel ??= this.live('ft_datong', secondGameGroup);
    const { barrel } = this;
    barrel.scale.set(2);
    barrel.timeScale = 0.7;
    barrel.eventMode = 'none';
    SoundMgr.playBGM('sbg_2');
    yield new Act(barrel, 'chuxian_01', 'chixu_01').end;
    rewardTimeLab.visible = true;
    this.hand ??= this.live('ft_shou', secondGameGroup);
    this.hand.visible = true;
    this.hand.play('ft_shou', 0);
    // One tick writes the full number and only then can the barrel be tapped. The second count
    // goes on from there: with 8 seconds it tells 7 to 0 in 8 ticks, so the barrel is open for
    // those 8 seconds.
    yield this.countDown(seconds, 1);
    // A copy, because each tap that counts takes an amount off it.
    const amounts = [...dds];
    barrel.eventMode = 'static';
    barrel.on('pointertap', () => this.hitBarrel(amounts));
    yield this.countDown(seconds - 1, seconds);
    barrel.off('pointertap');
    barrel.eventMode = 'none';
    this.hideHints();
    yield new Act(barrel, 'jieshu_01').end;
  }
  private hideHints(): void {
    this.ui.rewardTimeLab.visible = false;
    if (this.hand) this.hand.visible = false;
  }
  private hitBarrel(amounts: number[]): void {
    const { barrel } = this;
    // Taps within 142 ms of the last one that counted are dropped, so about seven a second can
    // pay.
    if (!barrel || getTimer() - this.lastTap < TAP_MS) return;
    this.lastTap = getTimer();
    this.hideHints();
    barrel.timeScale = 1.5;
    void new Act(barrel, 'jida_01', 'chixu_01');
    // Amounts are taken from the end, and when they run out the last one repeats: [500, 800] pays
    // 800, 500, 500 and so on.
    this.tapWorth = amounts.pop() ?? this.tapWorth;
    popTips(`金币+${CONFIG.reconvertHB(this.tapWorth)}`, [CONFIG.width * 0.26, CONFIG.height * 0.62]);
    this.add(this.tapWorth);
    SoundMgr.playSound('s_suc');
    this.burst();
  }
  private burst(): void {
    // A burst that has played leaves its parent and is free again, so a new clip is made only when
    // all are still on show. As push returns the new length, - 1 finds the clip just added.
    const burst = this.bursts.find(({ parent }) => !parent) ?? this.bursts[this.bursts.push(this.newBurst()) - 1];
    this.ui.secondGameGroup.addChild(burst);
    burst.play('play', 1, () => burst.removeFromParent());
  }
  private newBurst(): Clip {
    const burst = new Clip('find_baojinbi');
    burst.eventMode = 'none';
    burst.rate = 24;
    burst.pivot.set(150, 150);
    burst.scale.set(2.5);
    burst.position.set(30, -150);
    return burst;
  }

  override destroy(): void {
    // This comes first, as it stops the running script, whose waits still hold the chests and
    // armatures that are destroyed below.
    super.destroy();
    clearOwner(this);
    removeTweens(this.ui.scoreLab);
    for (const chest of this.chests) chest.destroy();
    // Bursts that have played are off the stage, so destroying the view's children would not reach
    // them.
    for (const burst of this.bursts) burst.destroy();
    for (const made of [this.guest, this.barrel, this.hand]) if (made) DBFactory.instance.destory(made);
  }
}
