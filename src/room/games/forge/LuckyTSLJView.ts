/*
 * Plays a forging game of up to five rounds in which a bet grows with each success or falls back
 * to its base. In each round the player decides, the answer to ask settles the outcome, and
 * succeed or fail acts it out on host, furnace and sky. Both leave the new amount in bet, which
 * collect shows with its coins and script gives back. build has to run first because the other
 * steps use its armatures, and the sound id in fire passes from one round's success to the next
 * decision.
 */
import { ALL, caption, plate, words } from '../../../core/kit';
import { Act, after, all, got, moved, played, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled, rolledCoins } from '../../../core/text/rolled';
import { written } from '../../../core/text/written';
import { choose, ticksOn } from '../../../core/ui/choose';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins, gradeOf } from '../BonusGame';

/** Where the buttons lie: going on alone, or beside the way out. */
const [LEFT, MIDDLE, RIGHT] = [182, 332, 482];
/**
 * The parts named here are reached as fields of the view. The panel starts hidden; decide shows it
 * and the script hides it once the answer is there.
 */
const ForgeSkin = group().with({
  gpResult: group({ width: 664, height: 154, centerX: 0, bottom: 14, visible: false }).with({
    tipGroup: group({ centerX: 0, top: -10, height: 46 }, picture('cui_glass_png', { borders: 15, ...ALL })).with({
      labTip: words('', { centerX: 0, centerY: -1, size: 28, bold: true, outline: 0x2a1030 }),
    }),
    btnContinue: plate({ width: 270, height: 84, x: LEFT, y: 98 }).with({ labContinue: caption('') }),
    btnStop: plate({ color: 'blue', width: 270, height: 84, x: RIGHT, y: 98 }).with({ labStop: caption('') }),
  }),
});

/** How a round went. */
interface Forged {
  isEnd?: number | boolean;
  roundBet?: number;
}
/**
 * FORGE is 0, so a missing choice has to be caught with ??; with || a chosen FORGE would be
 * replaced as well.
 */
const [FORGE, COLLECT] = [0, 1];
/** The furnace's grades by their sounds; from the fourth on everything is mightier. */
const GRADES = ['lv', 'jin', 'lan', 'zi', 'hong'];
/**
 * Compared with the round, which starts at zero, so 3 is the fourth.
 */
const MIGHTY = 3;
const LAST = GRADES.length - 1;
const IDLE = 'murvartdaiji';
const [GREEN, RED] = [0xa5ff00, 0xff1f1a];
/** They share the board with what the player is asked. */
const SIZE = 720 / 840;
/** His hammer forges what the coins stand on. */
const [RESULT, STROKES] = ['luckydb_tsljjs', ['stroke1', 'stroke2', 'stroke3']];
/** The bet stands before the furnace's feet; in the end it rises over the coins that it makes. */
const [BET, RISEN, COINS] = [100, -236, 70];

const FISH = [1033, 1035, 1036, 1037, 1038, 1039, 1040, 1041];
/**
 * Milliseconds for the fish with the longest way; the others take less in proportion.
 */
const FLIGHT = 3730;
/** The furnace's mouth, and the corners that its fish come from. */
const MOUTH = { x: 0, y: -130 };
/**
 * Signs for side and height. feed takes them from the front, so five fish leave the lower right
 * corner empty, and its upper bound can't exceed the length of this list.
 */
const CORNERS = [
  [-1, -1],
  [-1, -1],
  [1, -1],
  [1, -1],
  [-1, 1],
  [-1, 1],
  [1, 1],
];

/** An alchemist forges what his fish are worth: it doubles, or falls back to where it began. */
export class LuckyTSLJView extends skinned(ForgeSkin, BonusGame) {
  protected override readonly flies = byCoins;
  private host!: Armature;
  private furnace!: Armature;
  private sky!: Armature;
  private readonly plateOfBet = Object.assign(new Group(), { y: BET, visible: false });
  private readonly metal = this.plateOfBet.addChild(Object.assign(new Picture(), { middle: true }));
  private readonly labBet = this.plateOfBet.addChild(Object.assign(this.number(0), { scale: 1.25 }));
  private back?: Armature;
  /** The furnace's fire as it is heard while the player thinks. */
  private fire = -1;
  /**
   * The amount reached so far. raise sets it before the label has finished counting, so it can be
   * ahead of what is seen.
   */
  private bet = 0;

  protected override *script(): Script<number> {
    const base = this.param<{ msg?: { f_iValue_u4?: number } }>()?.msg?.f_iValue_u4 ?? 0;
    this.build();
    this.expect(RESULT);
    SoundMgr.playBGM('tsj_BG1');
    this.sound('tslj_st');
    yield* this.enter(base);

    // One round for each grade at most. Collecting, a missing answer or isEnd leaves earlier, and
    // collect follows in each case.
    for (let round = 0; round < GRADES.length; round++) {
      const choice = yield* this.decide(round);
      const answer = yield* got(this.ask(choice));
      SoundMgr.stopEffectSoundById(this.fire);
      this.gpResult.visible = false;
      if (choice === COLLECT) yield* this.clear();
      if (!answer || choice === COLLECT) break;
      // An answer without details counts as the end with nothing won, which leads to fail.
      const { isEnd, roundBet = 0 } = this.details<Forged>(answer) ?? { isEnd: 1 };
      this.plateOfBet.visible = false;
      // The end alone doesn't mean a loss. With a base of 40, an ending round worth 80 is a
      // success, and one worth 40 is a failure.
      const succeeds = !isEnd || roundBet > base;
      yield* succeeds ? this.succeed(round, roundBet) : this.fail(round, base);
      if (isEnd) break;
    }
    yield* this.collect();
    return this.bet;
  }
  private build(): void {
    this.back = this.ground('luckydb_tsljbj', 'murvartyunhai_loop');
    this.furnace = this.bring('luckydb_tsljdj');
    this.host = this.bring('luckydb_tsljrole', -378, -26);
    // Added between host and sky, so that the sky's effects lie over the bet.
    this.board.addChild(this.plateOfBet);
    this.grade(0);
    this.sky = this.bring('luckydb_tsljtxy', 0, -232);
    for (const one of [this.furnace, this.host, this.sky]) one.scale.set(SIZE);
    this.sky.visible = false;
  }
  /** The plate is of the furnace's metal. */
  private grade(successes: number): void {
    // Names count from one: no success gives blt1, two successes give blt3.
    this.metal.key = `murvarttslj_blt${successes + 1}_png`;
  }

  // ── The furnace ────────────────────────────────────────────────────────────

  private *enter(base: number): Script {
    // The steps hang on events inside the running animations, not on fixed times, so the event
    // names have to match the armatures.
    const { host, furnace } = this;
    yield new Act(host, 'murvartrwcx', IDLE).at('murvartwf_zh');
    new Act(host, 'murvartzhaohuan', IDLE);
    const comes = new Act(furnace, 'murvartspan');
    yield comes.at('murvartwf_xs');
    new Act(host, 'murvartxianji', IDLE);
    // The bet is still 0 here; feed counts it up to the base.
    this.showBet();
    yield comes.at('murvartpd');
    this.shake();
    yield all(played(this.feed(base)), comes.at('murvartddz'));
  }
  /** A handful of fish from all corners; with the first of them the bet begins to count. */
  private *feed(base: number): Script {
    const flights = Array.from({ length: MathUtils.random(5, CORNERS.length) }, (_, i) => {
      const [side, level] = CORNERS[i];
      const from = { x: side * MathUtils.random(340, 620), y: level * MathUtils.random(40, 340) };
      return { from, way: Math.hypot(from.x - MOUTH.x, from.y - MOUTH.y) };
    });
    const longest = Math.max(...flights.map(({ way }) => way));
    // When the nearest fish arrives. With ways of 400 and 800 that is after 1865 ms, and the count
    // fills the other 1865, so it ends together with the last fish.
    const first = (FLIGHT * Math.min(...flights.map(({ way }) => way))) / longest;
    const fish = flights.map(({ from, way }) => played(this.swallow(from, (FLIGHT * way) / longest)));
    yield all(...fish, played(this.raise(base, FLIGHT - first, first)));
    yield this.leap(this.labBet);
  }
  private *swallow(from: { x: number; y: number }, ms: number): Script {
    const { board, plateOfBet } = this;
    const fish = Object.assign(new Picture(`fishkind_${MathUtils.getRandomElement(FISH)}_png`), {
      ...from,
      middle: true,
      scale: 0,
    });
    // Put in right below the plate, so the fish pass behind the bet.
    board.addChildAt(fish, board.getChildIndex(plateOfBet));
    // Three tweens share one fish: size, sideways movement with spin, and height. Even the
    // shortest possible flight lasts about 1630 ms, so ms - 260 stays positive.
    tween<Container>(fish)
      .to(sized(2.5), 260, ease.backOut)
      .to(sized(0.4), ms - 260, ease.quadIn);
    tween<Container>(fish).to({ x: MOUTH.x, angle: 720 }, ms, ease.sineInOut);
    // For four fifths of the time it heads for a point 90 above the mouth, then it drops in.
    yield moved(
      tween<Container>(fish)
        .to({ y: MOUTH.y - 90 }, ms * 0.8, ease.sineInOut)
        .to({ y: MOUTH.y }, ms * 0.2),
    );
    this.burst(MOUTH, 0.8);
    fish.destroy();
  }
  /**
   * Reads the old amount after the delay and stores the new one at once; just the label takes ms
   * to catch up.
   */
  private *raise(to: number, ms: number, delay = 0): Script {
    yield after(delay);
    const from = this.bet;
    this.bet = to;
    yield rolled(this.labBet, from, to, ms);
  }
  /**
   * The sky stays visible afterwards, until collect hides it.
   */
  private proclaim(words: string): Act {
    this.sky.visible = true;
    return new Act(this.sky, words);
  }
  /**
   * succeed and fail both begin with this, so the opening doesn't tell how the round will go.
   */
  private cast(round: number): void {
    new Act(this.host, round < MIGHTY ? 'murvartfagong' : 'murvartfagong1', IDLE);
    this.sound(`tslj_${GRADES[round]}`);
  }
  private *succeed(round: number, roundBet: number): Script {
    const isMighty = round >= MIGHTY;
    const strength = isMighty ? 3 : 2;
    this.cast(round);
    const forges = new Act(this.furnace, `murvartsuccess${round + 1}`);
    yield forges.at('224_game_amb_fire');
    // Burns on after this method has ended. The script stops it when the next answer has come, and
    // the last round stops it below.
    this.fire = this.sound('tslj_kaohuo', 99);
    yield forges.at('murvartjb');
    this.sound(isMighty ? `tslj_${GRADES[round]}_cg` : 'tslj_cg');
    const doubles = this.proclaim('murvartsjb');
    yield doubles.at('murvartdfd');
    this.shake(strength);
    yield doubles.at('murvartjkcx');
    // The plate comes back in the new metal but with the old amount; raise counts it up further
    // down.
    this.grade(round + 1);
    this.showBet();
    yield forges.at('murvartcg');
    const rises = this.proclaim('murvartuplevel');
    yield rises.at('murvartjd');
    this.shake(strength);
    if (round === MIGHTY) SoundMgr.playBGM('224_game_bgm3');
    if (round === LAST) this.back?.play('murvarttiankong', 0);
    yield rises.at('murvartjsg2');
    this.shine(this.labBet);
    yield all(played(this.raise(roundBet, 1700)), forges.end);
    yield this.leap(this.labBet);
    // Lower grades end here with the fire still burning for the next decision.
    if (round < LAST) return;
    // Of the highest grade, the furnace overflows with gold.
    SoundMgr.stopEffectSoundById(this.fire);
    const flows = new Act(this.furnace, 'murvartretultMove');
    yield flows.at('224_game_bigend');
    this.sound('tsj_baogold');
    this.shake(3);
    yield flows.at('murvartfs');
    yield after(600);
  }
  /**
   * The plate first returns in the lowest metal with the old amount. At the later event it drops
   * to the base in one step, for example from 160 to 40.
   */
  private *fail(round: number, base: number): Script {
    this.cast(round);
    const forges = new Act(this.furnace, `murvartfail${round + 1}`);
    yield forges.at('murvartkt');
    this.grade(0);
    this.showBet();
    new Act(this.host, 'murvartshibai', IDLE);
    yield forges.at('murvartsb');
    this.sound('tslj_end');
    const falls = this.proclaim('murvartfail');
    yield falls.at('murvartjd');
    this.shake();
    yield falls.at('murvartjsg');
    this.bet = base;
    this.labBet.text = `${base}`;
    this.shine(this.labBet);
    yield after(1500);
  }

  // ── The player ─────────────────────────────────────────────────────────────

  /** The first forge is his anyway; later he may stop. */
  private *decide(round: number): Script<number> {
    // Gives back FORGE or COLLECT. The first round offers just the one button, centred, and leaves
    // out the warning about falling back.
    const { gpResult, btnContinue, btnStop, tipGroup, labTip, labContinue, labStop } = this;
    const isFirst = round === 0;
    btnStop.visible = !isFirst;
    btnContinue.x = isFirst ? MIDDLE : LEFT;
    const risk = [{ text: ',锻造失败回到' }, { text: '基础奖励', color: RED, outline: 0xfff4d8 }];
    labTip.runs = [{ text: '锻造成功' }, { text: '奖励翻倍', color: GREEN }, ...(isFirst ? [] : risk)];
    // Measured from the label, so the text has to be set before.
    tipGroup.width = labTip.width + 44;
    labContinue.text = '继续锻造';
    gpResult.visible = true;
    gpResult.alpha = 0;
    tween<Container>(gpResult).to({ alpha: 1 }, 300);
    const options = new Map<Container, number>([[btnContinue, FORGE]]);
    if (!isFirst) options.set(btnStop, COLLECT);
    // The countdown runs on the button that is taken when time is up: forging after 5 seconds in
    // the first round, stopping after 10 in the later ones. The two conditions have to change
    // together.
    const tell = isFirst
      ? ticksOn(labContinue, (left) => `点击锻造 (${left})`)
      : ticksOn(labStop, (left) => `见好就收 (${left})`);
    const choice = (yield* got(choose(options, isFirst ? 5 : 10, tell))) ?? (isFirst ? FORGE : COLLECT);
    const { x, y } = choice === FORGE ? btnContinue : btnStop;
    this.burst({ x, y }, 1.4, gpResult);
    return choice;
  }
  private showBet(): void {
    const { plateOfBet, labBet, bet } = this;
    plateOfBet.visible = true;
    plateOfBet.alpha = 0;
    labBet.text = `${bet}`;
    tween<Container>(plateOfBet).to({ alpha: 1 }, 200);
  }
  /** He has had enough: the furnace goes, and for a moment his bet stands alone. */
  private *clear(): Script {
    // The plate isn't faded, so it is what remains for that second.
    for (const part of [this.host, this.furnace]) tween<Container>(part).to({ alpha: 0 }, 300);
    yield after(1000);
    this.sound('tslj_shuF');
  }
  /** The bet rises, its coins are counted out below it, and they fly to his seat over the pond. */
  private *collect(): Script {
    // Reached from each way out of the rounds, so it shows the plate again, which a missing answer
    // or a finished round may have left in any state, and fades host and furnace even if clear has
    // done so.
    const { plateOfBet, labBet, host, furnace, sky, coins, bet } = this;
    plateOfBet.visible = true;
    sky.visible = false;
    labBet.text = `${bet}倍`;
    for (const part of [host, furnace]) tween<Container>(part).to({ alpha: 0 }, 1300);
    yield moved(tween<Container>(plateOfBet).to({ y: RISEN }, 600, ease.cubicInOut));
    yield this.arrived;
    const score = this.bring(RESULT, 0, COINS);
    // Added again to bring it to the top, above the score that has just been brought.
    this.board.addChild(plateOfBet);
    const sum = this.number('', score);
    this.fit(sum, score, 'number', written(coins));
    const forged = new Act(score, ...this.graded(gradeOf(bet)));
    // Hammer sound and shake wait for the animation's own stroke events, in this order.
    for (const stroke of STROKES) {
      yield forged.at(stroke);
      this.sound('forge_hit');
      this.shake();
    }
    // Without coins the count and its sounds are skipped, but the plate still flies home.
    if (coins) {
      yield* this.during('zq_boss_szgd_long', rolledCoins(sum, 0, coins, 2580));
      this.sound('zq_boss_szzt');
      yield this.leap(sum);
    }
    yield after(900);
    this.unveil();
    // Only the score flies to the seat, so the bet is faded out before.
    tween<Container>(plateOfBet).to({ alpha: 0 }, 300);
    yield after(300);
    yield this.flyHome(score, 0.5);
  }
}
