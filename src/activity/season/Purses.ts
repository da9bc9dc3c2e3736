import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { um } from '../../core/session/player';
import { Buttons } from '../../core/ui/Buttons';
import { fitText } from '../../core/ui/fitText';
import { DARKENS } from '../../core/ui/UIWrap';
import { type Content, group, picture, skinned } from '../../engine/skin';

const SIZE = 26;
/** So much of the richest purse fits before its button. */
const COINS = 114;

/** They stand above the pages, behind the season's sign. */
const purse = <const C extends Content>(x: number, room: number, icon: string, content: C) =>
  group(
    { x, y: 47, scale: 0.8, width: room + 100, height: 60 },
    picture('hall_coinBg_png', { x: 16, y: 14, width: room + 56 }),
    picture(icon, { x: 0, y: 7, width: 46, height: 46 }),
    picture('hall_addBtn_png', { x: room + 54, y: 11 }),
  ).with(content);
const skin = (item: number) =>
  group().with({
    btnAddProp: purse(686, 62, `goodsicon_${item}_png`, { labelPropNum: gold('', { x: 56, y: 16, size: SIZE }) }),
    btnAddGold: purse(820, 122, 'common_coins_png', { labelGoldNum: gold('', { x: 56, y: 16, size: SIZE }) }),
  });
class PursesUI extends skinned(skin(0)) {}

/** What the player has for the season's board and for its packs; a tap leads to where there is more. */
export class Purses extends PursesUI {
  private readonly buttons = new Buttons();

  constructor(
    private readonly item: number,
    toBoss: () => void,
    toShop: () => void,
  ) {
    super(skin(item));
    this.buttons.bind(this.btnAddProp, toBoss, this, [...DARKENS]);
    this.buttons.bind(this.btnAddGold, toShop, this, [...DARKENS]);
    this.fresh();
  }
  fresh(): void {
    if (this.destroyed) return;
    this.labelPropNum.text = CONFIG.getPropNum(this.item);
    fitText(this.labelGoldNum, CONFIG.reconvertHB(um().getCoins()), SIZE, COINS);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
