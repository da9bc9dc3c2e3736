import { Act, after, all, moved, played, type Script } from '../../../core/motion/script';
import { LabelEffect } from '../../../core/text/LabelEffect';
import { written } from '../../../core/text/written';
import { MathUtils } from '../../../core/util/MathUtils';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Group, Picture, type PointData } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { BonusGame, swarm } from '../BonusGame';
import { LuckyZWItemView } from './LuckyZWItemView';

/** What the dragon does; a smaller code is how many tokens it brings. */
const [RAISES, GRUMBLES] = [10, 11];
const STRONGEST = 3;
const LEVELS = [1, 2, 3];
/** Dearer tokens tell their worth in larger figures, as far as there is room. */
const SIZES = [1, 1.2, 1.5];
/** What they are worth is read in the free middle, between the dragon, the keys at the edge and the guns. */
const READ = { x: 145, y: -24, width: 790, height: 290, line: 84, lines: 4, gap: 20 };
/** The i-th of so many numbers, as evenly spread as can be, and how wide it may be. */
const readAt = (i: number, count: number): PointData & { room: number } => {
  const lines = Math.min(READ.lines, Math.ceil(count / 3));
  const columns = Math.ceil(count / lines);
  const line = Math.floor(i / columns);
  const across = Math.min(columns, count - line * columns);
  const pitch = READ.width / columns;
  return {
    x: READ.x + ((i % columns) - (across - 1) / 2) * pitch,
    y: READ.y + (line - (lines - 1) / 2) * Math.min(READ.line, READ.height / lines),
    room: pitch - READ.gap,
  };
};
/** Tokens of other levels step back meanwhile. */
const [FAINT, CLEAR] = [0.3, 1];
/** They lie in two lines; more of them lie on top. */
const [COLUMNS, PLACES] = [8, 16];
const placeOf = (i: number): PointData => ({
  x: -530 + 150 * (i % COLUMNS) + 20 * Math.floor(i / PLACES),
  y: 20 + 170 * Math.floor((i % PLACES) / COLUMNS),
});
const GONG = { x: 0, y: 62 };
/** The sum has been counted out as the dragon closes round it. */
const [ROLL, CLOSES] = [2000, 460];
const [RESTS, COUNTS, LIES] = ['ban_rest', 'ban_idle', 'end3'];

/** A dragon strikes tokens out of its gong and breathes on them until they are dearer; then all of them pay. */
export class LuckyZWView extends BonusGame {
  protected override readonly flies = swarm;
  private dragon!: Armature;
  private total!: BitmapLabel;
  private readonly lying = new Group();
  private readonly tokens: LuckyZWItemView[] = [];
  private readonly roll = new LabelEffect();
  private sum = 0;

  protected override *script(): Script<number> {
    const [codes = [], ...told] = this.param<(number | string)[][]>() ?? [];
    const worths = LEVELS.map((_, i) => told[i]?.map(Number) ?? []);
    this.ground('ground_luckyZW');
    const dragon = this.bring('eff_long_mode');
    this.dragon = dragon;
    this.board.addChild(this.lying);
    this.total = this.number('', dragon);
    this.fit(this.total, dragon, 'number', written(worths.flat().reduce((sum, worth) => sum + worth, 0)));
    this.sound('zw1_span');
    yield new Act(dragon, 'span', RESTS).end;

    let strength = 1;
    for (const code of codes.map(Number)) {
      yield* this.step(code, strength);
      strength = code === RAISES ? 1 : Math.min(STRONGEST, strength + 1);
    }
    yield after(600);
    yield new Act(dragon, 'ban_span', COUNTS).end;
    for (const level of LEVELS) yield* this.pay(level, worths[level - 1]);
    yield after(ROLL - CLOSES);
    const ends = new Act(dragon, 'end2', LIES);
    yield after(CLOSES);
    this.announce();
    this.shake(2);
    yield ends.end;
    yield after(600);
    this.unveil();
    yield this.flyHome(this.board, 0.5 * this.board.scale.x);
    return Number(told[LEVELS.length]?.[0] ?? 0);
  }

  // ── What the dragon does ───────────────────────────────────────────────────

  private *step(code: number, strength: number): Script {
    const { dragon, tokens } = this;
    const letter = code === RAISES ? 'b' : code === GRUMBLES ? 'c' : 'a';
    this.sound(`zw1_${letter}`);
    if (letter === 'a') {
      const shown = new Picture(`luckyZW_i${[1, 4][code - 1] ?? 5}_png`);
      dragon.put('bi', Object.assign(shown, { middle: true }));
    }
    const acts = new Act(dragon, `yin_${strength}${letter}`, RESTS);
    if (letter === 'a') {
      yield acts.at('fly');
      this.shake(strength / 2);
      for (let i = 0; i < code; i++) this.bringToken(50 * i);
    } else if (letter === 'b') {
      yield acts.at('change');
      this.sound('zw1_up');
      this.shake(strength);
      for (const token of tokens) token.raise();
    }
    yield acts.end;
  }
  private bringToken(delay: number): void {
    const token = this.lying.addChild(new LuckyZWItemView());
    const [dx, dy] = MathUtils.getCirclePoint(50, 100);
    token.position.set(GONG.x + dx, GONG.y + dy);
    token.appear(placeOf(this.tokens.length), delay);
    this.tokens.push(token);
  }

  // ── What they pay ──────────────────────────────────────────────────────────

  private *pay(level: number, worths: readonly number[]): Script {
    const paying = this.tokens.filter((token) => token.level === level);
    if (!paying.length) return;
    for (const token of this.tokens) {
      if (!token.destroyed) tween<Container>(token).to({ alpha: token.level === level ? CLEAR : FAINT }, 200);
    }
    yield all(...paying.map((token, i) => played(this.cash(token, worths[i] ?? 0, i, paying.length))));
    this.shine(this.total);
  }
  private *cash(token: LuckyZWItemView, worth: number, i: number, count: number): Script {
    const { lying, total } = this;
    const { x, y, level } = token;
    yield after(80 * i);
    this.burst(token, 1 + level / 2, lying);
    yield token.open();
    const number = lying.addChild(this.number(written(worth)));
    const { room, ...place } = readAt(i, count);
    const size = Math.min(SIZES[level - 1], room / number.width);
    Object.assign(number, { x, y, scale: 0 });
    // They stand until the last one can be read.
    yield moved(
      tween<Container>(number)
        .to({ ...place, ...sized(size * 1.1) }, 260, ease.quadOut)
        .to(sized(size), 120)
        .wait(700 + 80 * (count - i) + 60 * i),
    );
    yield moved(tween<Container>(number).to({ ...this.middleOf(total, lying), ...sized(0.5) }, 600, ease.backIn));
    number.destroy();
    if (worth <= 0) return;
    this.sound('zw1_up');
    const before = this.sum;
    this.sum += worth;
    this.roll.playEffect(total, { initNum: before, num: this.sum, time: ROLL, regulator: 50, isEN: true });
  }
}
