import { packOf } from '../../config/packs';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { popTips } from '../../core/ui/tips';
import { OfferPiece } from '../parts/OfferPiece';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'room';
const PACKS = [27, 60, 61];

/** A small pack with a gun for some days, once for everybody. */
export class RoomFirstActiveView extends PackWindow {
  private readonly board = new OfferBoard(THEME, WHOLE);
  private readonly piece = new OfferPiece();

  constructor(private readonly wanted = -1) {
    super({ theme: THEME, title: '渔场首充' });
  }
  protected fill(ui: PackUI): void {
    const offered = um().subLbBought(PACKS);
    const shopId = offered.includes(this.wanted) ? this.wanted : offered[0];
    const gun = packOf(shopId)?.rest.at(-1);
    if (!gun) {
      popTips('礼包没有了哦~');
      this.leave();
      return;
    }
    ui.wholeGroup.addChild(this.board);
    this.board.show({ shopId, limit: '仅限购买一次' });
    this.piece.present(gun.itemId);
    this.board.present(this.piece, `${itemName(gun.itemId)}(${gun.time}天)`);
  }
  protected override bought(): void {
    if (um().getLbBoughtById(this.board.shopId)) this.board.setLimit('已购买', true);
  }
  override destroy(): void {
    this.piece.destroy();
    this.board.destroy();
    super.destroy();
  }
}
