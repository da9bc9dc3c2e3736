import { MathUtils } from '../../../core/util/MathUtils';
import { Picture } from '../../../engine/display';
import { ease, type Tween, tween } from '../../../engine/tween';
import { Reel } from '../Reel';
import { ROWS } from './LuckyYueLaoModel';

export const CELL = { width: 178, height: 104 };
const [LIT, DARK] = ['murvartyuelao_yl_liang_png', 'murvartyuelao_yl_an_png'];
/** How often the whole column passes. */
const PASSES = 7;

/** A column of cells, lit from the top. It shines all over until it has rolled to what it is. */
export class CellReel extends Reel {
  constructor(lit: number) {
    const some = (): number => MathUtils.random(1, ROWS);
    const looks = [lit, some(), some(), ROWS];
    super({ width: CELL.width, height: CELL.height * ROWS, cells: looks.length });
    for (const [i, shines] of [...looks, ...looks].entries())
      for (let row = 0; row < ROWS; row++)
        this.shown.addChild(
          Object.assign(new Picture(row < shines ? LIT : DARK), { y: (i * ROWS + row) * CELL.height }),
        );
    this.turn = PASSES;
  }
  roll(ms: number): Tween<CellReel> {
    return tween<CellReel>(this).to({ turn: 0 }, ms, ease.backOut);
  }
}
