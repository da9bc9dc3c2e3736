import { Act, type Script } from '../../../core/motion/script';
import type { Armature } from '../../../engine/armature/Armature';
import { type Container, Picture, Rect } from '../../../engine/display';
import { BonusGame, swarm } from '../BonusGame';
import { type Floor, floorsOf, HIGHEST, sumOf } from './floors';

/** Doors and the arrows above them, and the great door of the last floor. */
const [DOORS, ARROWS, GREAT] = [['sz2', 'sz3', 'sz4'], ['jt2', 'jt3', 'jt4'], 'sz5'];

/** Floors come out of the clouds; on a high screen they would be seen below them. */
const SIGHT = { width: 1640, height: 744 };

/** The sun queen's tower rises floor by floor, as long as an arrow points on; all that its doors hide adds up on the roof. */
export class LuckyYHView extends BonusGame {
  protected override readonly flies = swarm;
  protected override *script(): Script<number> {
    const floors = floorsOf(this.param<(number | number[])[]>() ?? []);
    const all = floors.reduce((sum, floor) => sum + sumOf(floor), 0);
    this.ground('ground_swk');
    const tower = this.bring('boss_yhjzt');
    const sight = this.board.addChild(Object.assign(new Rect(SIGHT.width, SIGHT.height), { middle: true }));
    tower.mask = sight;
    const roof = this.number(0, tower, 'sz1');
    this.fit(roof, tower, 'sz1', `${all}`);
    this.sound('jxjx_ui');
    yield new Act(tower, 'span', 'idle_01').end;

    let total = 0;
    for (const [i, floor] of floors.entries()) {
      const level = i + 1;
      const opens = new Act(tower, `start_0${level}`, `idle_0${Math.min(HIGHEST, level + 1)}`);
      yield opens.at('s');
      this.sound('csy_light');
      const shown = this.open(tower, floor, level);
      yield opens.at(`s${level}`);
      for (const one of shown) one.destroy();
      total += sumOf(floor);
      roof.text = `${total}`;
      // Each floor sounds higher than the one below.
      this.sound(`lx_hit${level}`);
      this.shake(level / 2);
      yield opens.end;
    }
    roof.text = `${total}倍`;
    this.fit(roof, tower, 'sz1');
    this.sound('jxjx_ui_end');
    yield new Act(tower, `end_0${Math.min(HIGHEST, floors.length + 1)}`, 'end_idle').end;
    this.unveil();
    tower.mask = null;
    sight.destroy();
    yield this.flyHome(tower);
    return total;
  }

  /** Puts the numbers behind the doors, and the arrow where it goes on. */
  private open(tower: Armature, { values, arrow }: Floor, level: number): Container[] {
    const shown: Container[] = values.map((value, i) =>
      this.number(value, tower, level === HIGHEST ? GREAT : DOORS[i]),
    );
    if (arrow === undefined) return shown;
    const up = Object.assign(new Picture('upArrow_png'), { middle: true });
    tower.put(ARROWS[arrow], up);
    return [...shown, up];
  }
}
