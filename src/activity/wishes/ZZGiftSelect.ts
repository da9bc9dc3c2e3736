/*
 * Shows the candidate prizes of one draw cell as a row of cards in a popup and sends the player's
 * pick to the server. Opening it fills the row from the cell's reward list, one card for each
 * entry. A card's button sends the cell id with the card's place in that list, and asks first when
 * the item is already owned.
 */
import type { T_GunWingDraw } from '../../config/draws';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { itemName } from '../../core/text/itemName';
import { openConfirmByTwoButton } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { PopUp } from '../../core/ui/PopUp';
import { Rows } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { MsgActionDefine as Id } from '../../proto';

const CARD = { width: 164, height: 250 };
const STEP = 172;
const FIRST_WING = 30_000;

const { button } = wearing('wish');
const CardSkin = group(CARD).with({
  bg: picture('zz_zx_bg4_png', { ...ALL, borders: 26 }),
  iconBmp: picture('', { x: CARD.width / 2, y: 84, middle: true }),
  flagBmp: gold('已拥有', { right: 18, y: 16, size: 18 }),
  nameLab: gold('', { centerX: 0, y: 148, size: 18 }),
  selectBtn: button('选择', { x: CARD.width / 2, y: 208, width: 126, height: 52, size: 23 }),
});
interface Candidate {
  cell: T_GunWingDraw;
  itemId: number;
}
class ZZGiftSelectItem extends skinned(CardSkin) {
  private readonly press = new UIWrap(this.selectBtn);
  private readonly tip = new IconLongPress(this.iconBmp);

  setData({ cell, itemId }: Candidate, index: number): void {
    // An item without a table row counts as quality 0 and gets the bg4 backing, like everything
    // below 3.
    const quality = T_Item_Table.getVoByKey(itemId)?.bgcolor ?? 0;
    this.bg.key = quality >= 4 ? 'zz_zx_bg3_png' : quality === 3 ? 'zz_zx_bg1_png' : 'zz_zx_bg4_png';
    fitIcon(this.iconBmp, itemId, 104);
    this.tip.setTips(itemId);
    this.nameLab.text = itemName(itemId);
    const held = CONFIG.getPropItem(itemId);
    // A positive expiry means the item is held for a time only, so it is not flagged as owned and
    // can be chosen without the question.
    const isOwned = !!held && held.expried <= 0;
    this.flagBmp.visible = isOwned;
    // The request names the position in the reward list and not the item id, so cards must stay in
    // the order of cell.reward.
    const choose = (): void => NetManager.send({ confId: cell.id, index }, Id.GunWingDrawSelectReq);
    // The wording follows the id range: 40030 lies above 30000 and reads 翅膀, 20001 would read 炮台.
    const kind = itemId > FIRST_WING ? '翅膀' : '炮台';
    const text = `您已拥有该${kind}，重复获得会自动转换成\n10个${kind}碎片！`;
    // The handler is replaced on every fill, so a card that is filled again acts for its latest
    // candidate.
    this.press.onClick = () => {
      if (isOwned) openConfirmByTwoButton(null, choose, null, text).setOkBtnLabel('确定选择');
      else choose();
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const SelectSkin = panel('自选大奖', 940, 400, { listGroup: group({ centerX: 0, y: 94 }), closeBtn: cross }, 'wish');
/** Which of the grand prizes a cell shall hold. */
export class ZZGiftSelect extends skinned(SelectSkin, PopUp) {
  private readonly cards = new Rows(
    this.listGroup,
    (i) => ({ x: STEP * i }),
    () => new ZZGiftSelectItem(),
  );
  choose(cell: T_GunWingDraw): void {
    // Only the item id of each reward entry reaches the card; [[40030, 1]] gives one card for
    // 40030 and the count is dropped.
    this.cards.show(cell.reward.map(([itemId]) => ({ cell, itemId })));
    this.open();
  }
}
