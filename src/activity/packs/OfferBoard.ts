import { CoinChangeType, PropEnum } from '../../config/enums/items';
import { T_Shop_Table } from '../../config/general';
import { type Pack, packOf, paid } from '../../config/packs';
import type { TimedReward } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { AddBtn } from '../../core/ui/AddBtn';
import { AwardRow } from '../../core/ui/AwardRow';
import { fitIcon } from '../../core/ui/fitIcon';
import { isEquipment } from '../../core/ui/isEquipment';
import { IconLongPress } from '../../core/ui/LongPress';
import type { IPageItem } from '../../core/ui/PageView';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Clip } from '../../engine/clip';
import type { Container } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { Entrance } from '../parts/Entrance';
import type { FigureLook } from '../parts/Figure';
import { halo, lightUp } from '../parts/lights';
import { themeTile } from '../parts/themeTile';
import { withoutBonus } from '../parts/withoutBonus';
import { OfferStage } from './OfferStage';
import { inTickets, priceTag } from './priceTag';

const STAGE = 308;
const GAP = 14;
const HEAD = 100;
export const TILE = 114;
const STEP = TILE + 12;
/** Few things are shown larger, many smaller. */
const LARGE = 1.14;
/** Up to here nothing stands beside the sign of the bonus. */
const NARROW = 500;
/** Where a headline stands: over the sign of the bonus, or in the middle beside its picture. */
const [OVER_BADGE, ALONE] = [2, 32];
/** Where the head of an offer begins, the sign of the bonus ends, and what stands beside that begins. */
const [HEAD_FROM, BADGE_TO, BESIDE] = [16, 362, 368];
/** The arrows of a pager reach in. */
const ASIDE = 40;
/** What a ribbon needs beside its words. */
const [RIBBON, ENDS] = [52, 56];
/** Names lie on wells of any colour. */
const RIM = { outlineWidth: 4 };
export interface BoardSize {
  width: number;
  height: number;
}

const boardSkin = (theme: Theme, { width, height }: BoardSize) => {
  const { carved, words, bar, well, button, hero, worth } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  const side = width - STAGE - 3 * GAP;
  return group({ width, height }, bar(ALL)).with({
    /** What makes the pack special stands here, or the theme's own picture. */
    stageGroup: group({ x: GAP, y: GAP, width: STAGE, height: height - 2 * GAP }).with({
      wellBmp: well(ALL),
      haloBmp: halo({ centerX: 0, centerY: -16 }),
      heroBmp: hero({ centerX: 0, centerY: -16, width: 270, height: 270 }),
      nameLab: carved('', 26, { centerX: 0, bottom: 14, ...RIM }),
      markGroup: group({ x: -GAP - 4, y: 14, height: RIBBON }).with({
        markBg: picture('shop_ribbon_png', { height: RIBBON }),
        markLab: carved('', 28, { x: 20, centerY: -4 }),
      }),
    }),
    offerGroup: group({ x: STAGE + 2 * GAP, y: GAP, width: side, height: height - 2 * GAP }).with({
      headGroup: group().with({
        headBmp: picture('', { x: 66, y: 58, middle: true }),
        headLab: worth('', { x: 128, y: OVER_BADGE, size: 42 }),
        addGroup: group({ x: 124, y: 54, scale: 1.08 }),
      }),
      /** What there would be without the player's bonus. */
      baseLab: words('', { ...(side < NARROW ? { centerX: 0, y: height / 2 + 27 } : { y: 66 }), size: 23 }),
      awardRow: own(() => new AwardRow(STEP, () => new Tile()), { centerX: 0, y: height / 2 - 29, middle: true }),
      limitLab: words('', { centerX: 0, bottom: 96, size: 24, align: 'center', lineSpacing: 3 }),
      priceBtn: button('', { x: side / 2, y: height - 74, width: 290, height: 84 }).with({
        priceRow: priceTag(carved('', 32)),
      }),
    }),
  });
};
class BoardUI extends skinned(boardSkin('first', { width: 876, height: 454 })) {}

/** How a pack stands for the player. */
export interface Offer {
  shopId: number;
  /** What is said of its limit, and of its old price. */
  limit?: string | readonly TextRun[];
  isSold?: boolean;
  /** Runs round its price: a sheet, and the clip in it where that is called otherwise. */
  light?: readonly [sheet: string, name?: string];
  /** A discount, or whatever else shall catch the eye. */
  mark?: string;
  /** What comes with its coins, where that isn't what its record tells. */
  rest?: readonly TimedReward[];
  /** Who stands on its stage; else the guns and wings in it, alive, or the theme's picture. */
  figure?: FigureLook;
  /** What opens behind him, or behind the equipment. */
  ground?: FigureLook;
}

/** What heads a pack, its coins if it has some, and what comes along, as it will be paid out. */
const contentsOf = (shopId: number, { money }: Pack): [head: TimedReward, ...rest: TimedReward[]] => {
  const all = paid(shopId, buyer()).filter(({ itemId }) => itemId !== PropEnum.HIDE_DRAGON_CARD);
  const head = all.find(({ itemId }) => itemId === money?.[0]) ?? all[0];
  return [head, ...all.filter((reward) => reward !== head)];
};
/** What is left of an old price, as it is said: a tenth of it is 1折. */
export const discountOf = (shopId: number): string => {
  const now = packOf(shopId)?.price[1] ?? 0;
  const old = Number(T_Shop_Table.getVoById(shopId)?.desc ?? 0);
  return now > 0 && old > now ? `${Math.round((now / old) * 100) / 10}折` : '';
};
const headline = ({ itemId, count }: TimedReward): string => {
  if (itemId === PropEnum.GOLD) return `${CONFIG.reconvertCount(itemId, count)}金币`;
  if (itemId === PropEnum.ENERGY) return `${CONFIG.reconvertCount(itemId, count)}能量`;
  return `${itemName(itemId)}x${CONFIG.reconvertCount(itemId, count)}`;
};

/** One pack laid out large: its coins with the player's bonus, what comes along, its limit and its price. */
export class OfferBoard extends BoardUI implements IPageItem {
  private readonly press = new UIWrap(this.priceBtn);
  private readonly entrance = new Entrance(this.priceBtn);
  private readonly tip = new IconLongPress(this.headBmp);
  private badge?: AddBtn;
  private light?: Clip;
  readonly stage = new OfferStage(this.stageGroup, this.heroBmp);
  shopId = 0;

  constructor(
    theme: Theme,
    size: BoardSize,
    /** How large its goods may be. */
    private readonly largest = LARGE,
  ) {
    super(boardSkin(theme, size));
    this.press.onClick = () => this.buy();
  }
  /** What a tap on the price does. */
  buy: () => void = () => getShop(this.shopId);

  show({ shopId, limit = '', isSold = false, light, mark = '', rest, figure, ground }: Offer): void {
    const pack = packOf(shopId);
    if (!pack) return;
    const isNew = this.shopId !== shopId;
    this.shopId = shopId;
    const { awardRow } = this;
    const [head, ...others] = contentsOf(shopId, pack);
    const shown = rest ?? others;
    fitIcon(this.headBmp, head.itemId, HEAD);
    this.tip.setTips(head.itemId);
    // What still comes on would be put back where it stood.
    if (isNew) this.entrance.end();
    this.writeHead(pack, head);
    awardRow.show(shown.map(({ itemId, count, time }) => ({ itemId, count, expried: time })));
    awardRow.scale.set(Math.min(this.largest, (this.offerGroup.width - ASIDE) / (STEP * shown.length)));
    this.markGroup.visible = !!mark;
    this.markLab.text = mark;
    this.markBg.width = this.markLab.width + ENDS;
    inTickets(this, pack.price[1]);
    this.light?.destroy();
    this.light = light && lightUp(this.priceBtn, ...light);
    this.setLimit(limit, isSold);
    if (figure) this.stage.stand(figure);
    else this.stage.present([head, ...others].filter(isEquipment).map(({ itemId }) => itemId));
    this.wellBmp.visible = !ground;
    if (ground) this.stage.open(ground);
    if (isNew) this.arrive();
  }
  /** Plays how the pack on show comes on, once more. */
  arrive(): void {
    const { headBmp, headLab, addGroup, baseLab, awardRow, entrance, stage } = this;
    entrance.play([headBmp, headLab, addGroup, baseLab, ...awardRow.children], stage.figure?.shown);
  }
  setLimit(limit: string | readonly TextRun[], isSold: boolean): void {
    this.limitLab.runs = typeof limit === 'string' ? [{ text: limit }] : limit;
    setUsable(this.priceBtn, !isSold);
    if (this.light) this.light.visible = !isSold;
  }
  /** Puts something alive on the stage, in the place of the picture. */
  present(figure: Container, name = ''): void {
    this.nameLab.text = name;
    this.stage.hold(figure);
  }
  private writeHead(pack: Pack, head: TimedReward): void {
    this.headLab.text = headline(head);
    this.showBonus(this.shopId, pack.isRaised ? head : undefined);
    this.centerHead(this.addGroup.visible);
  }
  /** The head stands over the middle of the goods, however much it says. */
  private centerHead(isRaised: boolean): void {
    const { offerGroup, headGroup, headLab, baseLab } = this;
    headLab.y = isRaised ? OVER_BADGE : ALONE;
    const isBeside = offerGroup.width >= NARROW;
    const badgeTo = isRaised ? BADGE_TO : 0;
    const to = isRaised && isBeside ? BESIDE + baseLab.width : badgeTo;
    headGroup.x = (offerGroup.width - HEAD_FROM - Math.max(headLab.x + headLab.width, to)) / 2;
    if (isBeside) baseLab.x = headGroup.x + BESIDE;
  }
  /** How much of the money comes from the player's bonuses. */
  private showBonus(shopId: number, money?: TimedReward): void {
    const { addGroup, baseLab } = this;
    addGroup.visible = baseLab.visible = money !== undefined;
    if (!money) return;
    const base = paid(shopId, { ...buyer(), total: 0 }).find(({ itemId }) => itemId === money.itemId);
    baseLab.text = withoutBonus(base?.count ?? 0, money.count);
    const kind = money.itemId === PropEnum.GOLD ? CoinChangeType.COIN : CoinChangeType.PET;
    if (this.badge) this.badge.freshUI(kind);
    else {
      this.badge = addGroup.addChild(new AddBtn(kind));
      this.badge.onChange = () => {
        const pack = packOf(this.shopId);
        if (pack) this.writeHead(pack, contentsOf(this.shopId, pack)[0]);
      };
    }
  }

  getRect(): Container {
    return this;
  }
  clicked(): void {}
  override destroy(): void {
    if (this.destroyed) return;
    this.stage.destroy();
    this.entrance.destroy();
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}
