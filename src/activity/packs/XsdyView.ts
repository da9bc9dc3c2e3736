import { T_Shop_Table } from '../../config/general';
import { um } from '../../core/session/player';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'thunder';
const PACK = 290;

/** Energy at a discount, once for everybody. */
export class XsdyView extends PackWindow {
  private readonly board = new OfferBoard(THEME, WHOLE);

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
    this.board.show({ shopId: PACK, isSold, mark: '超值特惠', limit: desc ? `原价：${desc}元　${limit}` : limit });
  }
  override destroy(): void {
    this.board.destroy();
    super.destroy();
  }
}
