import { CoinChangeType, PropEnum } from '../../config/enums/items';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { after } from '../../core/motion/script';
import { moneyIn } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { AddBtn } from '../../core/ui/AddBtn';
import { ItemUtils } from '../../core/ui/ItemUtils';
import { isEquipment } from '../../core/ui/isEquipment';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';
import { Entrance } from './Entrance';
import { heapOf, heapSize } from './heapOf';
import { lightUp, lit } from './lights';
import { OfferPiece } from './OfferPiece';
import { withoutBonus } from './withoutBonus';

const PACK = { width: 212, height: 440 };
const AWARD = 76;
/** So many things beside the coins find room. */
const SHOWN = 3;
const SMALL = 58;
const HEAP = { x: PACK.width / 2, y: 84, scale: 0.76 };
const PRAISED = { x: PACK.width / 2, y: 88 };
/** An amount with its name is written smaller. */
const NAMED = 24;
const BADGE = 13;
/** Milliseconds for each pixel that a pack stands farther to the right. */
const LATE = 0.5;

const packSkin = (theme: Theme) => {
  const { carved, caption, words, bar, button, worth } = wearing(theme);
  return group(PACK, bar(ALL)).with({
    moneyBmp: picture('', { centerX: 0, y: 22 }),
    baseLab: words('', { size: 22, centerX: 0, y: 18 }),
    totalLab: worth('', { size: 27, centerX: 0, y: 158 }),
    addGroup: group({ x: 5, y: 192, scale: 0.92 }),
    awardGroup: group({ centerX: 0, y: 256, height: AWARD }),
    limitLab: words('', { size: 22, centerX: 0, y: 337 }),
    priceBtn: button('', { x: PACK.width / 2, y: 398, width: 186, height: 64 }).with({
      priceLab: caption('', 25),
    }),
    soldLab: carved('已购买', 34, { x: PACK.width / 2, y: 398, middle: true, angle: -10 }),
  });
};
class PackUI extends skinned(packSkin('center')) {}

export interface PackRow {
  /** What is sold here, then the same good for another currency: bought under either number, it counts. */
  ids: readonly number[];
  /** How often; 0 is no limit. */
  times: number;
}
export interface PackLook {
  theme: Theme;
  limit(bought: number, times: number): string;
  /** What stands over a pack without coins. */
  icon?(shopId: number): string;
  /** What it holds before the player's bonus stands above it, or in its place. */
  base?: 'above' | 'alone';
  /** Tells coins and energy by their names as well, behind the amount or before it. */
  isNamed?: boolean | 'before';
  /** What the key of a gift says. */
  freeText?: string;
  /** What the badge of the player's bonus stands on, as `AddBtn` counts it; 0 is none. */
  badge?: number;
  /** Shines behind the coins. */
  glow?: string;
  /** Gleams on the coins. */
  gleam?: string;
  /** Told when a tap wants more than is sold; without it the grey key takes none. */
  soldOut?: string;
  /** Once no more is sold a stamp says so, in the place of the key. */
  isStamped?: boolean;
  /** Runs over the price key while it can be pressed. */
  keyLight?: string;
  /** Living heaps in the place of the coins' picture, and of the energy's. */
  heaps?: readonly [coins: string, energy: string];
}

/** A pack that an event sells, or gives for nothing: its coins with the player's bonus, what comes along, price and limit. */
export class PackCell extends PackUI {
  private readonly press = new UIWrap(this.priceBtn);
  private readonly entrance = new Entrance(this.priceBtn);
  private isLeft = true;
  private piece?: OfferPiece;
  private heap?: Clip;
  private readonly keyGlow?: Clip;

  constructor(
    private readonly row: PackRow,
    private readonly look: PackLook,
    takeFree?: () => void,
    /** Says why it can't be had yet. */
    closed?: () => void,
  ) {
    super(packSkin(look.theme));
    const [shopId] = row.ids;
    const pack = packOf(shopId);
    if (pack?.money) {
      const isCoin = pack.money[0] === PropEnum.GOLD;
      this.moneyBmp.key = heapOf(shopId, isCoin);
      if (look.heaps) this.heap = this.pile(look.heaps[isCoin ? 0 : 1]);
      if (look.isNamed) this.totalLab.size = NAMED;
      const { badge = BADGE } = look;
      if (pack.isRaised && badge) {
        const bonus = new AddBtn(isCoin ? CoinChangeType.COIN : CoinChangeType.PET, badge);
        this.addGroup.addChild(bonus).onChange = () => this.writeMoney();
      }
    } else if (look.icon) this.moneyBmp.key = look.icon(shopId);
    const rest = pack?.rest.slice(0, SHOWN) ?? [];
    const size = rest.length < SHOWN ? AWARD : SMALL;
    for (const [i, { itemId, count, time }] of rest.entries()) {
      const cell = ItemUtils.getItemUI(itemId, count, time);
      cell.setSize(size);
      cell.x = (size + 6) * i;
      this.awardGroup.addChild(cell);
    }
    const praised = rest.find(isEquipment);
    if (praised) this.praise(praised.itemId);
    this.priceLab.text = takeFree ? (look.freeText ?? '免费') : `${pack?.price[1] ?? 0}点券`;
    if (look.keyLight) this.keyGlow = lightUp(this.priceBtn, look.keyLight);
    this.press.onClick = closed ?? takeFree ?? (() => (this.isLeft ? getShop(shopId) : popTips(look.soldOut ?? '')));
    this.setBought(0);
    if (look.glow) this.addChildAt(lit(look.glow, HEAP, true), 1);
    const gleam = look.gleam && this.moneyBmp.visible ? [this.addChildAt(lit(look.gleam, HEAP), 2)] : [];
    const goods = [this.heap ?? this.moneyBmp, ...gleam, this.totalLab, this.addGroup, ...this.awardGroup.children];
    // From the left to the right.
    this.once('onStage', () => this.entrance.play(goods, after(this.x * LATE)));
  }
  private pile(sheet: string): Clip {
    this.moneyBmp.visible = false;
    const scale = HEAP.scale * (0.78 + 0.07 * heapSize(this.row.ids[0]));
    return this.addChildAt(lit(sheet, { ...HEAP, scale }, true), 1);
  }
  /** A gun or a wing is alive, in the place of the coins' picture. */
  private praise(itemId: number): void {
    this.piece = new OfferPiece(PRAISED, 0.56);
    if (!this.piece.present(itemId)) return;
    this.moneyBmp.visible = false;
    this.heap?.removeFromParent();
    this.addChildAt(this.piece, 1);
  }

  /** Its coins or energy with the player's bonus. */
  private writeMoney(): void {
    const { row, look } = this;
    const [shopId] = row.ids;
    const money = moneyIn(shopId);
    if (!money) return;
    const [item, base] = packOf(shopId)?.money ?? [0, 0];
    const unit = look.isNamed ? (item === PropEnum.GOLD ? '金币' : '能量') : '';
    const amount = CONFIG.reconvertCount(PropEnum.GOLD, look.base === 'alone' ? base : money.count);
    this.totalLab.text = look.isNamed === 'before' ? `${unit}x${amount}` : `${amount}${unit}`;
    if (look.base === 'above') this.baseLab.text = withoutBonus(base, money.count, unit);
  }
  /** Takes its own out of all that was bought, and tells how often that is. */
  count(bought: readonly { itemId: number; count: unknown }[]): number {
    const own = bought.filter(({ itemId }) => this.row.ids.includes(itemId));
    const sum = own.reduce((all, { count }) => all + Number(count), 0);
    this.setBought(sum);
    return sum;
  }
  setBought(bought: number): void {
    const { times } = this.row;
    // A purchase may have raised the player's bonus.
    this.writeMoney();
    this.limitLab.text = this.look.limit(times ? Math.min(bought, times) : bought, times);
    this.isLeft = !times || bought < times;
    setUsable(this.priceBtn, this.isLeft, !!this.look.soldOut);
    this.soldLab.visible = !this.isLeft && !!this.look.isStamped;
    this.priceBtn.visible = !this.soldLab.visible;
    if (this.keyGlow) this.keyGlow.visible = this.isLeft;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.entrance.destroy();
    this.piece?.destroy();
    this.press.destroy();
    ItemUtils.destoryByParent(this.awardGroup);
    super.destroy({ children: true });
  }
}
