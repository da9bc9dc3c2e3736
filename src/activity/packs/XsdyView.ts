/*
 * Sells pack 290 on a single board sized WHOLE, with a tag for its discount on the figure. fill
 * adds the board and hands over to bought(), which reads the purchase flag and draws the whole
 * offer, so a first showing and a redraw take the same path.
 */
import { T_Shop_Table } from '../../config/general';
import { wearing } from '../../core/kitThemes';
import { um } from '../../core/session/player';
import { discountOf, OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'thunder';
const PACK = 290;
const { carved } = wearing(THEME);

/** Energy at a discount, once for everybody. */
export class XsdyView extends PackWindow {
  private readonly board = new OfferBoard(THEME, WHOLE);
  private readonly discount = carved(discountOf(PACK), 40, { middle: true })({});

  constructor() {
    super({ theme: THEME, title: '能量礼包' });
  }
  protected fill(ui: PackUI): void {
    ui.wholeGroup.addChild(this.board);
    this.bought();
  }
  protected override bought(): void {
    const isSold = um().getIsBuyDy();
    const { desc } = T_Shop_Table.getVoById(PACK) ?? {};
    const limit = isSold ? '已购买' : '仅限购买一次';
    this.board.show({
      shopId: PACK,
      isSold,
      mark: '超值特惠',
      limit: desc ? `原价：${desc}元　${limit}` : limit,
      figure: { art: 'xsdy' },
      light: ['effect_xsdyGuang'],
    });
    // The tag goes on after show has named the figure; where the stage has no figure, it is left
    // off.
    this.board.stage.figure?.put('1z', this.discount);
  }
  override destroy(): void {
    this.board.destroy();
    super.destroy();
  }
}
