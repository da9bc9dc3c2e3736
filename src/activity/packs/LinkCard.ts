import { PropEnum } from '../../config/enums/items';
import type { T_Endless } from '../../config/events';
import { paidIn } from '../../config/links';
import { packOf, paid } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { buyer } from '../../core/session/bonus';
import { um } from '../../core/session/player';
import { AwardRow } from '../../core/ui/AwardRow';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

export const LINK_HEIGHT = 322;
const TILE = 70;
const HEAD = 92;

const linkSkin = (theme: Theme, width: number) => {
  const { carved, words, ink, bar, barOn, button, hero, worth } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  return group({ width, height: LINK_HEIGHT, middle: true }).with({
    restBg: bar(ALL),
    nextBg: barOn(ALL),
    pointsLab: words('', { centerX: 0, y: 10, size: 25, bold: true }),
    nextLab: ink('', { centerX: 0, y: 10, size: 25, bold: true }),
    boxBmp: hero({ centerX: 0, y: 44, width: 140, height: 140 }),
    headBmp: picture('', { x: width / 2, y: 94, middle: true }),
    headLab: worth('', { centerX: 0, y: 144 }),
    awardRow: own(() => new AwardRow(TILE + 6, () => new Tile()), { centerX: 0, y: 178 }),
    claimBtn: button('', { x: width / 2, y: LINK_HEIGHT - 38, width: width - 20, height: 58 }).with({
      claimLab: carved('', 23, { centerX: 0, centerY: -3 }),
    }),
  });
};
class LinkUI extends skinned(linkSkin('first', 170)) {}

/** A link of the treasure chain: a gift, a box with one of some amounts, or a pack. */
export class LinkCard extends LinkUI {
  readonly shopId?: number;
  readonly id: number;
  private readonly press: UIWrap;

  constructor(link: T_Endless, theme: Theme, width: number, tap: (card: LinkCard) => void) {
    super(linkSkin(theme, width));
    const { all, isBox, shopId } = paidIn(link, um().getRoomType());
    this.id = link.id;
    this.shopId = shopId;
    this.press = new UIWrap(this.claimBtn);
    this.press.onClick = () => tap(this);
    this.pointsLab.text = this.nextLab.text = `积分x${link.award1}`;
    const held = shopId ? paid(shopId, buyer()) : all.map(([itemId, count]) => ({ itemId, count }));
    const most = Math.max(...held.map(({ count }) => count));
    const [head, ...rest] = isBox ? [{ itemId: held[0].itemId, count: most }] : held;
    this.boxBmp.visible = isBox;
    if (!isBox) fitIcon(this.headBmp, head.itemId, HEAD);
    const unit = head.itemId === PropEnum.GOLD ? '金币' : '能量';
    fitText(this.headLab, `${isBox ? '最高' : ''}${CONFIG.reconvertHB(head.count)}${unit}`, 24, width - 14);
    this.awardRow.show(rest);
  }
  /** `pos` is the link that was taken last. */
  show(pos: number): void {
    const isNext = this.id === pos + 1;
    this.nextBg.visible = this.nextLab.visible = isNext;
    this.restBg.visible = this.pointsLab.visible = !isNext;
    // It still takes taps, and says why it can't be had.
    this.claimBtn.filters = isNext ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
    const price = this.shopId && packOf(this.shopId)?.price[1];
    this.claimLab.text = this.id <= pos ? '已领取' : price ? `${price}元购买` : '免费领取';
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    this.press.destroy();
    super.destroy({ children: true });
  }
}
