/*
 * Builds a row of purchasable packs and keeps their purchase counts current. Two shelves are
 * merged into one list, each entry gets a cell laid out by its type, and the row goes into a
 * scroller. ask() requests the counts; the answer replaces the shared bought list, a successful
 * purchase adds to it, and both then push the list through every cell.
 */
import { shelfOf, type T_Shop } from '../../config/general';
import { packOf } from '../../config/packs';
import { wearing } from '../../core/kitThemes';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { PackCell, type PackLook } from '../parts/PackCell';
import { cardKey } from './AlbumPage';
import { Ask } from './asks';
import type { Dress } from './dresses';

const [PACK, CARD_PACK, FIRST_CARD_PACK] = [303, 304, 99];
const STEP = 219;
/** A purchase went through. */
const BOUGHT = 1;

/** A pack holds things, or one card that its album still lacks. */
class OfferCell extends PackCell {
  constructor({ id, type, dayLimit }: T_Shop, dress: Dress, look: PackLook) {
    super({ ids: [id], times: dayLimit }, look);
    const { packs, cards, theme, unit } = dress;
    if (type !== CARD_PACK) {
      this.addChild(wearing(theme).carved(`${packOf(id)?.price[1]}${unit}`, 26, { centerX: 0, y: 9 })({}));
      Object.assign(this.moneyBmp, { y: 40, scale: 0.88 });
      return;
    }
    // Card pack ids run on from 99, so the offset serves as index into the dress's lists: id 100
    // gives 1, hence packs[1], cards[1] and a picture of type 3.
    const at = id - FIRST_CARD_PACK;
    Object.assign(this.moneyBmp, { key: cardKey(dress, { type: at + 2, subType: 1 }), y: 44, width: 132, height: 158 });
    this.totalLab.text = packs[at];
    this.totalLab.y = 222;
    this.awardGroup.addChild(
      wearing(theme).words(`必出一张当前没有的\n${cards[at]}`, { size: 22, align: 'center' })({}),
    );
  }
}

/** What the carnival sells. */
export class OfferPage extends EventPage {
  constructor(dress: Dress) {
    super();
    const [packs, cards] = [PACK, CARD_PACK].map(shelfOf);
    // Each pack is followed by the card pack of the same index. With three packs and two card
    // packs the order is pack, card, pack, card, pack.
    const both = packs.flatMap((pack, i) => (cards[i] ? [pack, cards[i]] : [pack]));
    // Tells how many are left, and of none the whole limit.
    const limit = (bought: number, times: number): string => `每日限购(${times - bought || times}/${times})`;
    const { theme, base } = dress;
    const list = new Group();
    const cells = both.map((good, i) => {
      const cell = list.addChild(new OfferCell(good, dress, { theme, base, limit }));
      cell.position.set(STEP * i, 12);
      return cell;
    });
    this.addChild(Object.assign(new Scroller(list), PAGE));
    let bought: { itemId: number; count: number }[] = [];
    const count = (): void => {
      for (const cell of cells) cell.count(bought);
    };
    this.hear(Id.JnhInfoRes, ({ type, idState }: AppMsg.JnhInfoRes) => {
      if (type !== Ask.Packs) return;
      bought = idState.map(({ id, state }) => ({ itemId: id, count: Number(state) }));
      count();
    });
    this.hear(Id.FakeItemChargeRes, ({ state, shopId }: AppMsg.FakeItemChargeRes) => {
      if (state !== BOUGHT) return;
      // One entry is added per purchase, so an item can stand in the list several times until the
      // next full answer replaces it.
      bought.push({ itemId: shopId, count: 1 });
      count();
    });
  }
  override ask(): void {
    this.inquire({ type: Ask.Packs }, Id.JnhInfoReq);
  }
}
