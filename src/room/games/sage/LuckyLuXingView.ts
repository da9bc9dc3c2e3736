/*
 * Plays a bonus in which a base rate is multiplied by a factor that starts at 1 and grows with the
 * steps the server has listed. The script takes base and steps from its param, runs through
 * descend, promote and nodOff, and then may make an offer that asks the server again. The stages
 * share base, factor and isGreat: multiply and fallBack write the factor, and the returned rate
 * reads it last. The order matters, as reward looks at the running animation to tell whether the
 * sage must first be startled.
 */
import { ALL, caption, carved, gold, plate, words } from '../../../core/kit';
import { Act, after, all, got, moved, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { choose, ticksOn } from '../../../core/ui/choose';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, stage } from '../../../engine/display';
import { digits, group, picture, row, skinned } from '../../../engine/skin';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, byCoins } from '../BonusGame';

const SageSkin = group().with({
  gpRank: group(
    { width: 330, height: 110, middle: true, y: -284, visible: false },
    picture('luckyLuXing_sign_png', ALL),
  ).with({ labRank: carved('', 46, { centerX: 0, centerY: 0 }) }),
  gpScore: group(
    { width: 480, height: 130, middle: true, y: 268, visible: false },
    picture('luckyLuXing_scroll_png', { borders: 50, ...ALL }),
  ).with({
    gpSum: row({ gap: 14, centerX: 0, centerY: 0, across: 'middle' }).with({
      goldLabel: digits('font19_fnt', { text: '0', middle: true }),
      betLabel: digits('font23_fnt', { text: 'x1', middle: true }),
    }),
  }),
  wakeUpGp: group(
    { width: 500, height: 400, middle: true, visible: false },
    picture('luckyLuXing_scroll_png', { borders: 50, ...ALL }),
  ).with({
    wakeUpLabel: words('', { centerX: 0, top: 44, width: 424, size: 28, bold: true, outline: 0x4a0414 }),
    riskLab: gold('', { size: 26, x: 150, y: 248, middle: true }),
    sureLab: gold('', { size: 26, x: 350, y: 248, middle: true }),
    btnYes: plate({ width: 200, height: 88, x: 144, y: 318 }, caption('接受')),
    btnNo: plate({ color: 'blue', width: 200, height: 88, x: 356, y: 318 }).with({ noLabel: caption('', 26) }),
  }),
});

/**
 * The first base point is the rate itself, the rest are steps; f_iRound_4 equal to 1 lets the
 * player accept the offer.
 */
interface Begun {
  msg?: { f_iBasePoint_20_4?: readonly number[]; f_iRound_4?: number };
}
interface Woken {
  awaken?: number;
  exMulti?: number;
}

const [DECLINE, ACCEPT] = [1, 2];
/** A step of so many ranks is none: he may be woken instead. */
const OFFER = 10;
const SECONDS = 10;
const LOWEST = 9;
/** From this rank on he is a great man. */
const GREAT = 3;
/**
 * The empty first entry makes the index equal to the level, 1 to 9; from 0 down rankOf takes the
 * title without a number.
 */
const RANKS = ['', '一', '二', '三', '四', '五', '六', '七', '八', '九'];
const rankOf = (level: number): string => (level > 0 ? `${RANKS[level]}品天官` : '天官赐福');

/** His sceptre, when he hands out a rank. */
const GIFT = { x: 150, y: -150 };
const IDLE = 'idle';
/** Nodding off, before something startles him. */
const ASLEEP = 0.92;
/** He gathers his power, ever faster, in so much of the art's time. */
const PULSES = [900, 780, 660, 560, 460, 380, 320, 280, 240];
const GATHERS = 1.26;
/** What becomes of it is heard from this pulse on: the sound gathers with him, and breaks out at the last. */
const TOLD = 5;
const [GREEN, RED] = [0xa5ff00, 0xff8a5c];

/** A sage of office raises the factor of a win, rank by rank; nodding off, he may be woken, for more or for nothing. */
export class LuckyLuXingView extends skinned(SageSkin, BonusGame) {
  protected override readonly flies = byCoins;
  protected override readonly unreadable = '禄星玩法参数解析错误';
  private back?: Armature;
  private sage!: Armature;
  private base = 0;
  private factor = 1;
  private isGreat = false;

  protected override *script(): Script<number> {
    const { f_iBasePoint_20_4: points = [], f_iRound_4 } = this.param<Begun>()?.msg ?? {};
    const [base = 0, ...steps] = points.map(Number);
    this.base = base;
    this.back = this.ground('ground_luXing');
    this.sage = this.bring('luckydb_luxrw');
    this.board.addChild(this.gpRank, this.gpScore);
    SoundMgr.playBGM('232_game_bgm1');
    yield* this.descend();

    // The climb stops at the first step that is zero, negative or 10. Points [50, 1, 2, 10] give
    // base 50, two promotions to factor 1 + 1 + 2 = 4, and then the offer; without such a step all
    // are climbed and no offer follows.
    let end = steps.findIndex((step) => step <= 0 || step === OFFER);
    if (end < 0) end = steps.length;
    for (const [i, step] of steps.slice(0, end).entries()) yield* this.promote(step, i + 1);
    yield* this.nodOff();
    // Reward is skipped only when the offer was taken and lost; any other way, even a declined
    // offer, leads to it.
    if (steps[end] !== OFFER || (yield* this.offer(Number(f_iRound_4) === 1))) yield* this.reward();
    yield* this.leave();
    return this.base * this.factor;
  }

  // ── Ranks ──────────────────────────────────────────────────────────────────

  private *descend(): Script {
    const { sage, gpRank, gpScore, goldLabel, base } = this;
    sage.play(IDLE, 0);
    sage.y = -800;
    this.sound('lx_st');
    yield moved(tween<Container>(sage).to({ y: 0 }, 450, ease.cubicIn));
    this.shake(2);
    tween<Container>(sage).to({ scaleY: 0.8, scaleX: 1.12 }, 70).to(sized(1), 500, ease.elasticOut);
    yield after(300);
    const blesses = new Act(sage, 'attack1', IDLE);
    yield blesses.at('shake_start');
    this.open(gpScore);
    yield* this.during('zq_boss_szgd_long', rolled(goldLabel, 0, base, 3000));
    this.rise(LOWEST);
    this.open(gpRank);
    this.shine(gpScore);
    yield after(500);
  }
  private open(board: Container): void {
    board.visible = true;
    board.scale.set(0.3, 0);
    tween(board).to(sized(1), 350, ease.backOut);
  }
  /**
   * Level 9 is the lowest, so a smaller number is a higher rank: 3, 2, 1 and below are great.
   */
  private rise(level: number): void {
    this.labRank.text = rankOf(level);
    this.isGreat = level <= GREAT;
  }
  private *promote(step: number, round: number): Script {
    const { sage, gpRank } = this;
    this.sound('lx_xllight');
    const bestows = new Act(sage, 'attack1', IDLE);
    yield bestows.at('shake_start');
    this.sound(['lx_sheng1YY', 'lx_sheng2YY', 'sheng3YY'][Math.min(step, 3) - 1]);
    yield* this.multiply(`+${step}`, this.factor + step, 1.8 + step * 0.3);
    this.sound(`lx_hit${round}`);

    yield moved(tween<Container>(gpRank).to({ scaleY: 0 }, 90));
    // multiply has already raised the factor, and must do so first: factor 1 is rank 9, 4 is rank
    // 6, 7 is rank 3 and great, and from 10 on no number is left.
    this.rise(LOWEST + 1 - this.factor);
    this.sound(`lx_sheng${Math.min(step, 5)}`);
    this.shake(step);
    tween<Container>(gpRank).to(sized(1.25), 130, ease.quadOut).to(sized(1), 300, ease.backOut);
    this.shine(gpRank);
    yield bestows.end;
  }
  /** A gift leaps out of his sceptre and onto the factor. */
  private *multiply(text: string, factor: number, size: number): Script {
    const { board, betLabel } = this;
    const gift = board.addChild(Object.assign(this.number(text), { x: GIFT.x, y: GIFT.y, scale: 0 }));
    // A larger gift stays longer: a step of 2 has size 2.4 and waits 150 + 240 = 390 ms.
    yield moved(
      tween<Container>(gift)
        .to(sized(size), 250, ease.backOut)
        .wait(150 + 100 * size),
    );
    this.sound('lx_fei');
    const { x, y } = this.middleOf(betLabel);
    yield moved(tween<Container>(gift).to({ x, y, ...sized(0.7) }, 400, ease.backIn));
    gift.destroy();
    this.burst({ x, y }, size);
    this.factor = factor;
    betLabel.text = `x${factor}`;
    tween<Container>(betLabel).to(sized(1.7), 90, ease.quadOut).to(sized(1), 260, ease.backOut);
  }

  // ── Asleep ─────────────────────────────────────────────────────────────────

  private *nodOff(): Script {
    this.sound('lx_paiban');
    this.sage.play('attack2', 1);
    // Only the first 0.92 s of attack2 are seen before the sleeping loop cuts in; startle later
    // hands the same mark to play.
    yield after(1000 * ASLEEP);
    this.sage.play('asleep', 0);
    yield after(700);
  }
  private *startle(): Script {
    this.sage.play('attack2', 1, ASLEEP);
    yield after(130);
    this.shake();
    yield after(1000);
    this.sage.play(IDLE, 0);
  }
  /** To wake him risks the factor. False when it is lost. */
  private *offer(canWake: boolean): Script<boolean> {
    this.sound('lx_jgjj_st');
    const choice = yield* this.decide(canWake);
    const answer = yield* got(this.ask(choice));
    // The server's answer decides, not the local choice; without an answer the offer counts as
    // declined and the factor is kept.
    if (!answer || answer.f_cType_u1 === DECLINE) return true;
    const { awaken, exMulti = 1 } = this.details<Woken>(answer) ?? {};
    return yield* this.wake(Number(awaken) === 1, Number(exMulti));
  }
  private *decide(canWake: boolean): Script<number> {
    const { board, wakeUpGp, wakeUpLabel, riskLab, sureLab, btnYes, btnNo, noLabel, base, factor } = this;
    wakeUpLabel.runs = [
      { text: '触发“我命由我不由天”，是否选择执行事件？\n如果成功可获得' },
      { text: '更高奖励', color: GREEN },
      { text: '，失败将失去' },
      { text: '倍数奖励', color: RED },
      { text: '。' },
    ];
    // A failure leaves the bare base, while declining keeps base * factor: with base 50 and factor
    // 4 the labels say 50 and 200.
    riskLab.text = `更高，或${base}倍`;
    sureLab.text = `稳得${base * factor}倍`;
    wakeUpGp.position.set(stage.width * 0.72, stage.height / 2);
    tween<Container>(board).to({ x: stage.width * 0.3 }, 350, ease.cubicInOut);
    this.open(wakeUpGp);
    // Without the right to wake him the button is hidden and also left out of the options, so that
    // only declining is left.
    btnYes.visible = canWake;
    const options = new Map<Container, number>([[btnNo, DECLINE]]);
    if (canWake) options.set(btnYes, ACCEPT);
    const choice = yield* got(
      choose(
        options,
        SECONDS,
        ticksOn(noLabel, (left) => `不接受（${left}）`),
      ),
    );
    // Both codes are above zero, so this is false only when time ran out without a choice; that
    // counts as declining.
    if (choice) this.sound('lx dian');
    wakeUpGp.visible = false;
    tween<Container>(board).to({ x: stage.width / 2 }, 350, ease.cubicInOut);
    return choice ?? DECLINE;
  }
  private *wake(succeeds: boolean, times: number): Script<boolean> {
    const { back, board, sage, gpRank, betLabel } = this;
    // The board may already be scaled, so the pulses swell relative to this size, from 1.03 to
    // 1.19 times, and it is restored afterwards.
    const { scaleX: size } = board;
    this.sound('lx_BG3');
    gpRank.visible = false;
    const wakes = new Act(sage, 'change', IDLE);
    // The pulses last 4580 ms in all, and 1.26 s of art must fill them: 1.26 / 4.58 gives a time
    // scale of about 0.275.
    sage.timeScale = GATHERS / (PULSES.reduce((sum, ms) => sum + ms) / 1000);
    for (const [i, ms] of PULSES.entries()) {
      // Pulse 5 begins after 3360 ms, which leaves 1220 ms of sound before the outcome shows.
      if (i === TOLD) this.sound(succeeds ? 'lx_jjcg' : 'lx_jjend');
      this.shake(0.4 + i * 0.25);
      // Bursts alternate left and right while closing in and climbing: the first at (-220, 40),
      // the last at (-108, -168).
      this.burst({ x: (i % 2 ? 1 : -1) * (220 - i * 14), y: 40 - i * 26 }, 1 + i * 0.35);
      if (back) back.timeScale = 2 + i;
      tween<Container>(board).to(sized(size * (1.03 + i * 0.02)), 200, ease.backOut);
      tween<Container>(betLabel)
        .to(sized(1.2 + i * 0.06), 80)
        .to(sized(1), 120);
      yield after(ms);
    }
    // Normal speed must be back before the outcome; otherwise the wait for the cue below and later
    // animations would run at the pace of the gathering.
    for (const one of [sage, back]) if (one) one.timeScale = 1;
    tween<Container>(board).to(sized(size), 250, ease.backOut);
    if (!succeeds) {
      yield* this.fallBack();
      return false;
    }
    yield wakes.at('shake_start');
    this.shake(4);
    this.sound('lx_BG4');
    yield* this.multiply(`x${times}`, this.factor * times, 3);
    this.shake(3);
    // A success gets the grand end whatever the rank; the rank sign has been hidden since before
    // the pulses.
    this.isGreat = true;
    return true;
  }
  /** He sleeps on, and the factor breaks off. */
  private *fallBack(): Script {
    const { sage, betLabel } = this;
    this.sound('lx_BG5');
    sage.play('asleep', 0);
    this.shake(2);
    this.factor = 1;
    // Both heights are worked out before the label moves, so the fall ends 420 below its old
    // place, not 432.
    yield moved(
      tween<Container>(betLabel)
        .to({ angle: 24, y: betLabel.y + 12 }, 140, ease.backOut)
        .wait(350)
        .to({ angle: 70, y: betLabel.y + 420, alpha: 0 }, 500, ease.quadIn),
    );
    betLabel.text = '';
    yield after(1000);
  }

  // ── The end ────────────────────────────────────────────────────────────────

  private *reward(): Script {
    const { sage, gpScore, goldLabel, betLabel, base, factor, isGreat } = this;
    // nodOff leaves him asleep, so he is startled when there was no offer or it was declined;
    // after a waking he is awake already.
    if (sage.animation === 'asleep') {
      yield* this.startle();
      if (isGreat) this.sound('lx_BG2');
    }
    if (isGreat) {
      this.sound('lx_jgjj');
      new Act(this.bring('luckydb_luxtxs', 0, -60), 'murvartgjjs_s', 'murvartgjjs_idle');
      yield after(900);
    } else new Act(sage, 'attack1', IDLE);
    if (factor > 1) {
      yield moved(
        tween<Container>(betLabel)
          .to(sized(1.6), 200, ease.quadOut)
          .to({ x: goldLabel.x, ...sized(0.4) }, 250, ease.backIn),
      );
      betLabel.text = '';
      yield* this.during('zq_boss_szgd_long', rolled(goldLabel, base, base * factor, 1300));
      this.sound('zq_boss_szzt');
    }
    this.shake(isGreat ? 3 : 1);
    this.shine(gpScore);
    yield moved(tween<Container>(goldLabel).to(sized(1.35), 120, ease.quadOut).to(sized(1), 300, ease.backOut));
    yield after(isGreat ? 1600 : 900);
  }
  private *leave(): Script {
    const { board, gpScore } = this;
    const others = board.children.filter((part) => part !== gpScore);
    this.unveil();
    yield all(...others.map((part) => moved(tween<Container>(part).to({ alpha: 0 }, 300))));
    yield this.flyHome(gpScore);
  }
}
