import { PropEnum } from '../../config/enums/items';
import { T_GiftSignCon_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, amount } from '../../core/kit';
import type { Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { fitNumber } from '../../core/ui/fitText';
import { group, own, picture, skinned } from '../../engine/skin';
import { Figure } from '../parts/Figure';

const PRIZES = [1, 2, 3];
/** Amounts stay within their plates. */
const ROOM = 214;
/** The greatest lies on the first plate. */
const plateOf = (prize: number): number => PRIZES.length + 1 - prize;

const DrawSkin = group(ALL, picture('cui_shade_png', ALL)).with({
  stage: group({ centerX: 0, centerY: 0, width: 0, height: 0 }).with({
    chest: own(() => new Figure({ art: 'welfacesign', rests: 'show', scale: 1.1 })),
  }),
});

/** A chest that holds one of three prizes: they fly out, and a light runs over them and stays on what was drawn. */
export class PrizeDraw extends skinned(DrawSkin) {
  constructor() {
    super();
    for (const prize of PRIZES) {
      const coins = amount({ middle: true }, 'font3_fnt')({});
      fitNumber(coins, CONFIG.reconvertCount(PropEnum.GOLD, T_GiftSignCon_Table.getVoByKey(prize)?.coins ?? 0), ROOM);
      this.chest.put(`number${plateOf(prize)}`, coins);
    }
  }
  *play(prize: number): Script {
    const { chest } = this;
    yield chest.shown;
    yield chest.act('act');
    SoundMgr.playSound('game_turntable');
    yield chest.act(`result${plateOf(prize)}`);
    SoundMgr.playSound('turntable_reward');
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.chest.destroy();
    super.destroy({ children: true });
  }
}
