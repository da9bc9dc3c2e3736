/*
 * Offers one of a few fixed packs that the player can still buy, and leaves with a tip when none
 * is found. After the purchase the window stays open and its board turns to sold.
 */
import { packOf } from '../../config/packs';
import { um } from '../../core/session/player';
import { itemName } from '../../core/text/itemName';
import { popTips } from '../../core/ui/tips';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'room';
/** What their turret comes with, richer in each. */
const PACKS: Readonly<Record<number, string>> = { 27: 'firstBuy3', 60: 'firstBuy6', 61: 'firstBuy8_w' };

/** A small pack with a gun for some days, once for everybody. */
export class RoomFirstActiveView extends PackWindow {
  private readonly board = new OfferBoard(THEME, WHOLE);

  constructor(private readonly wanted = -1) {
    super({ theme: THEME, title: '渔场首充' });
  }
  protected fill(ui: PackUI): void {
    const offered = um().subLbBought(Object.keys(PACKS).map(Number));
    // The default -1 is no key of `PACKS`, so it falls to the first pack on offer.
    const shopId = offered.includes(this.wanted) ? this.wanted : offered[0];
    const gun = packOf(shopId)?.rest.at(-1);
    if (!gun) {
      popTips('礼包没有了哦~');
      this.leave();
      return;
    }
    ui.wholeGroup.addChild(this.board);
    const look = PACKS[shopId];
    // Pack 27 enters with `firstBuy3_span` and rests in `firstBuy3_loop`.
    const figure = { art: 'firstBuy', enters: `${look}_span`, rests: `${look}_loop` };
    this.board.show({ shopId, limit: '仅限购买一次', figure });
    this.board.nameLab.text = `${itemName(gun.itemId)}(${gun.time}天)`;
  }
  protected override bought(): void {
    // The message comes for purchases made elsewhere too, so the player's record decides.
    if (um().getLbBoughtById(this.board.shopId)) this.board.setLimit('已购买', true);
  }
  override destroy(): void {
    // The board is made with the window but hung only in `fill`, so it is destroyed here even if
    // never shown.
    this.board.destroy();
    super.destroy();
  }
}
