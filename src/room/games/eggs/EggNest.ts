import { DBFactory } from '../../../core/armature/DBFactory';
import { amount, well, words } from '../../../core/kit';
import { group, own, skinned } from '../../../engine/skin';

const ART = 'luckydb_fehxd';
const NestSkin = group({ width: 300, height: 460, middle: true }).with({
  egg: own(() => DBFactory.instance.creatArmature(ART, ART, ART), { x: 150, y: 346, scale: 1.4 }),
  gpChance: well({ width: 280, height: 104, x: 10, bottom: 0 }).with({
    bitBet: amount({ centerX: 0, top: 8 }),
    labChance: words('', { centerX: 0, bottom: 10, size: 28, bold: true, outline: 0x2a1030 }),
  }),
});
/** What is sure is green, what is bold is red. */
const COLOURS: readonly [least: number, color: number][] = [
  [80, 0xa5ff00],
  [50, 0xffe14a],
  [0, 0xff6a4a],
];

/** An egg in its embers, with what it may bring and how likely that is. */
export class EggNest extends skinned(NestSkin) {
  tell(worth: number, chance: number): void {
    this.bitBet.text = `+${worth}倍`;
    const color = COLOURS.find(([least]) => chance >= least)?.[1];
    this.labChance.runs = [{ text: '成功率 ' }, { text: `${chance}%`, color }];
  }
  override destroy(): void {
    super.destroy({ children: true });
    DBFactory.instance.destoryCache(ART);
  }
}
