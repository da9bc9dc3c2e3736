import { ringRun } from '../../../core/motion/ringRun';
import { after, moved, type Script } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, removeTweens, sized, type Tween, tween } from '../../../engine/tween';
import { CELLS, wayTo } from './ring';

interface RingLook {
  art: string;
  /** A lit cell, and how far out its middle lies. */
  light: string;
  out: number;
  /** 1 turns clockwise, and the light runs the other way round. */
  way: 1 | -1;
  ms: number;
  select: string;
}
const [ANGLE, TURNS] = [360 / CELLS, 3];
/** The light passes a cell in so many milliseconds. */
const RUNS = 30;

/** One of the wheel's rings: it spins to its first cell, and a light runs on to the others. */
export class WheelRing extends Group {
  private readonly cells: readonly Picture[];
  private readonly chosen = new Set<number>();
  private at = 0;

  constructor(private readonly look: RingLook) {
    super();
    this.addChild(Object.assign(new Picture(look.art), { middle: true }));
    this.cells = Array.from({ length: CELLS }, (_, i) => {
      const spoke = this.addChild(Object.assign(new Group(), { angle: i * ANGLE }));
      const light = Object.assign(new Picture(look.light), { middle: true, y: -look.out, alpha: 0 });
      light.blendMode = 'add';
      return spoke.addChild(light);
    });
  }

  /** Whether every cell has been chosen. */
  get isFull(): boolean {
    return this.chosen.size === CELLS;
  }
  /** Stops on the cell, which lights up. */
  *spin(cell: number): Script {
    yield* this.turnTo(cell);
    yield moved(this.choose());
  }
  /** Brings the cell to the top. */
  *turnTo(cell: number, waits = 0): Script {
    const { way, ms } = this.look;
    const angle = way * 360 * TURNS - ANGLE * (cell - 1);
    yield moved(tween<Container>(this).wait(waits).to({ angle }, ms, ease.cubicOut));
    this.at = cell - 1;
  }
  *runOn(cell: number): Script {
    const { way } = this.look;
    // The light passes the places in turn, whichever way round they lie.
    const place = (at: number): number => (way > 0 ? at : CELLS - 1 - at);
    const [from, to] = [place(this.at), place(cell - 1)];
    const steps = wayTo(from, to);
    yield* ringRun(CELLS, from, steps, RUNS, (at) => this.flash(place(at)), 'ltje_lucky_roll');
    this.at = cell - 1;
    this.choose();
    yield after(500);
  }

  private flash(at: number): void {
    if (this.chosen.has(at)) return;
    const light = this.cells[at];
    removeTweens(light);
    light.alpha = 1;
    tween<Container>(light).to({ alpha: 0 }, 500);
  }
  /** The light rests here, and stays. */
  choose(): Tween<Container> {
    const light = this.cells[this.at];
    this.chosen.add(this.at);
    SoundMgr.playSound(this.at ? 'ltje_lucky_select' : this.look.select);
    removeTweens(light);
    light.alpha = 1;
    // It grows over its neighbours.
    if (light.parent) this.addChild(light.parent);
    return tween<Container>(light)
      .to(sized(1.3), 200, ease.backOut)
      .to(sized(1), 200, ease.backOut)
      .to({ alpha: 0.3 }, 100)
      .to({ alpha: 1 }, 100)
      .to({ alpha: 0.3 }, 100)
      .to({ alpha: 0.75 }, 100);
  }
}
