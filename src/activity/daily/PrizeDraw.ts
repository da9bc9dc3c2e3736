import { T_GiftSignCon_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { ringRun, stepsTo } from '../../core/motion/ringRun';
import { after, moved, type Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';

const PRIZES = [1, 2, 3];
const PLATE = { width: 270, height: 90 };
const STEP = 290;
const [FAST, SLOW] = [70, 260];
const ROUNDS = 5;
const SHAKE = 80;
const REST = 900;
const { barOn, bar } = wearing('daily');

const PlateSkin = group({ ...PLATE, middle: true }, bar(ALL)).with({
  lit: barOn(ALL),
  coinsLab: gold('', { centerX: 0, centerY: 0, size: 34 }),
});
class Plate extends skinned(PlateSkin) {}

const DrawSkin = group(ALL, picture('cui_shade_png', ALL)).with({
  chest: picture('charge_107_png', { centerX: 0, centerY: -70, width: 240, height: 240, middle: true }),
  plates: group({ centerX: 0, centerY: 120, width: STEP * PRIZES.length, height: PLATE.height }),
});

/** A chest that holds one of three prizes: a light runs over them and stays on what was drawn. */
export class PrizeDraw extends skinned(DrawSkin) {
  private readonly all = PRIZES.map((prize, i) => {
    const plate = this.plates.addChild(new Plate());
    plate.position.set(STEP * (i + 0.5), PLATE.height / 2);
    plate.coinsLab.text = CONFIG.reconvertHB(T_GiftSignCon_Table.getVoByKey(prize)?.coins ?? 0);
    return plate;
  });

  *play(prize: number): Script {
    const { chest, all } = this;
    const won = PRIZES.indexOf(prize);
    const light = (lit: number): void => {
      for (const [i, plate] of all.entries()) plate.lit.visible = i === lit;
    };
    light(-1);
    for (let i = 0; i < 3; i++) {
      yield moved(tween(chest).to({ angle: 9 }, SHAKE, ease.sineInOut).to({ angle: -9 }, SHAKE, ease.sineInOut));
    }
    yield moved(tween(chest).to({ angle: 0 }, SHAKE));
    const at = yield* ringRun(all.length, 0, ROUNDS * all.length, FAST, light);
    yield* ringRun(all.length, at, stepsTo(all.length, at, won), SLOW, light);
    SoundMgr.playSound('turntable_reward');
    yield moved(
      tween(all[won])
        .to(sized(1.15), FAST * 2)
        .to(sized(1), FAST * 2),
    );
    yield after(REST);
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const part of [this.chest, ...this.all]) removeTweens(part);
    super.destroy({ children: true });
  }
}
