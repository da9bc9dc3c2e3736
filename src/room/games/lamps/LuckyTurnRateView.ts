import { FunctionKillType } from '../../../config/enums/pond';
import { amount } from '../../../core/kit';
import { MCFactory } from '../../../core/motion/MCFactory';
import { after, moved, type Script } from '../../../core/motion/script';
import { heard } from '../../../core/sound/heard';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { fitNumber } from '../../../core/ui/fitText';
import { Clip } from '../../../engine/clip';
import { type Container, Group, Picture } from '../../../engine/display';
import type { BitmapLabel } from '../../../engine/text';
import { ease, sized, tween } from '../../../engine/tween';
import { shed } from '../lights';

const SIZE = { width: 508, height: 250 };
/** Two rows, each symbol with its number below it. */
const CELLS = { x: 71, y: 98, across: 122, down: 80, columns: 4, label: 37 };
const [ICON, LABEL, WIDE, SUM] = [0.64, 0.62, 108, 1.1];
const SUM_AT = { x: SIZE.width / 2, y: 46 };
const DARK = 0x8a7a90;
/** The panel and what glimmers behind its sum, by the game. */
export const panelOf = (gid: number) =>
  gid === FunctionKillType.LUCKY_TURN_1
    ? { art: 'luckyW_awardBg_png', light: 0xc93203 }
    : { art: 'luckyW_awardBg1_png', light: 0x0ea7ff };

interface Cell {
  icon: Picture;
  label: BitmapLabel;
}

/** The panel inside the ring: what each symbol is worth, how often it was hit, and what that makes. */
export class LuckyTurnRateView extends Group {
  private readonly cells: readonly Cell[];
  private readonly sum: BitmapLabel;
  private total = 0;

  /** `worth` of each symbol, the special one first. */
  constructor(
    private readonly worth: readonly number[],
    gid: number,
  ) {
    super();
    Object.assign(this, SIZE, { middle: true });
    const { art, light } = panelOf(gid);
    this.addChild(new Picture(art));
    const glimmer = this.addChild(new Clip('luckyT_idle'));
    MCFactory.instance.setCenter(glimmer, true);
    Object.assign(glimmer, { ...SUM_AT, scale: 1.5, tint: light });
    glimmer.play();
    this.sum = this.addChild(amount({ middle: true, ...SUM_AT, scale: SUM })({}));
    this.cells = worth.slice(1).map((_, i) => {
      const [x, y] = [
        CELLS.x + (i % CELLS.columns) * CELLS.across,
        CELLS.y + Math.floor(i / CELLS.columns) * CELLS.down,
      ];
      const icon = Object.assign(new Picture(`luckyT_icon${i + 2}_png`), { middle: true, scale: ICON });
      icon.position.set(x, y);
      return { icon: this.addChild(icon), label: this.addChild(amount({ middle: true, x, y: y + CELLS.label })({})) };
    });
    this.clear();
    for (const [i, cell] of this.cells.entries()) this.write(cell, `${worth[i + 1]}`);
  }

  /** All symbols are dark and say nothing, and nothing is counted yet. */
  clear(): void {
    this.total = 0;
    this.sum.text = '0';
    for (const { icon, label } of this.cells) {
      icon.tint = DARK;
      label.text = '';
    }
  }
  /** A symbol was hit: the total rises by what it is worth. */
  *add(symbol: number): Script {
    yield* this.light(symbol);
    SoundMgr.playSound('cylw_lucky_numlight');
    const from = this.total;
    this.total += this.worth[symbol - 1];
    yield rolled(this.sum, from, this.total, 600);
    yield moved(
      tween<Container>(this.sum)
        .to(sized(SUM * 1.6), 100, ease.sineIn)
        .wait(1000)
        .to(sized(SUM), 200, ease.backOut),
    );
  }
  /** At the end each symbol tells how often it was hit. */
  *tally(hits: readonly number[]): Script {
    for (const [i, times] of hits.entries()) {
      if (!times) continue;
      yield* this.light(i + 1);
      this.write(this.cells[i - 1], `x${times}`);
      this.total += this.worth[i] * times;
    }
  }
  /** Nothing is no reason to rejoice. */
  *count(): Script<number> {
    if (!this.total) return 0;
    yield heard('cylw_lucky_numroll', rolled(this.sum, 0, this.total, 1200));
    SoundMgr.playSound('cylw_lucky_multiple');
    shed('game_burst', this, { ...SUM_AT, scale: 2.4 });
    yield moved(tween<Container>(this.sum).to(sized(SUM * 1.7), 100, ease.sineIn));
    yield after(600);
    return this.total;
  }

  private *light(symbol: number): Script {
    const { icon } = this.cells[symbol - 2];
    SoundMgr.playSound('cylw_lucky_flyball');
    shed('game_burst', this, { x: icon.x, y: icon.y, scale: 0.7 });
    icon.tint = 0xffffff;
    yield moved(
      tween<Container>(icon)
        .to(sized(ICON * 1.5), 140, ease.quadOut)
        .to(sized(ICON), 260, ease.backOut),
    );
  }
  private write({ label }: Cell, text: string): void {
    fitNumber(label, text, WIDE, LABEL);
  }
}
