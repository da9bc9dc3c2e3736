/*
 * Draws one link of a reward chain as taken, next or still to come. The constructor settles what
 * the link holds and which picture stands for it; `show` sets all that depends on progress and can
 * be called again for each new position. `writeMoney` rewrites the amounts of a pack, and `give`
 * is a script for the caller to run when the link hands out its content. Taps only go to the `tap`
 * callback, so the card itself neither buys nor claims.
 */
import { PropEnum } from '../../config/enums/items';
import type { T_Endless } from '../../config/events';
import { paidIn } from '../../config/links';
import { packOf, paid } from '../../config/packs';
import type { TimedReward } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { FilterEnmu } from '../../core/effects/FilterEnmu';
import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { all, moved, type Script, type Wait } from '../../core/motion/script';
import { buyer, moneyIn } from '../../core/session/bonus';
import { um } from '../../core/session/player';
import { AwardRow } from '../../core/ui/AwardRow';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { UIWrap } from '../../core/ui/UIWrap';
import { Clip } from '../../engine/clip';
import { group, own, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { burst } from '../parts/burst';
import { Figure } from '../parts/Figure';
import { themeTile } from '../parts/themeTile';
import { withoutBonus } from '../parts/withoutBonus';
import { inTickets, inWords, priceTag } from './priceTag';

export const LINK_HEIGHT = 322;
const TILE = 70;
const HEAD = 92;

/**
 * The skin depends on theme and width, so it is built for each card. `LinkUI` takes one sample of
 * it for its class, and the `LinkCard` constructor hands the real one to `super`.
 */
const linkSkin = (theme: Theme, width: number) => {
  const { carved, words, ink, bar, barOn, button } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  return group({ width, height: LINK_HEIGHT, middle: true }).with({
    restBg: bar(ALL),
    nextBg: barOn(ALL),
    pointsLab: words('', { centerX: 0, y: 10, size: 25, bold: true }),
    nextLab: ink('', { centerX: 0, y: 10, size: 25, bold: true }),
    bedGroup: group({ x: width / 2, y: 108 }),
    headBmp: picture('', { x: width / 2, y: 94, middle: true }),
    // They lie over what the link holds.
    baseLab: carved('', 21, { centerX: 0, y: 126 }),
    headLab: gold('', { centerX: 0, y: 151 }),
    awardRow: own(() => new AwardRow(TILE + 6, () => new Tile()), { centerX: 0, y: 178 }),
    claimBtn: button('', { x: width / 2, y: LINK_HEIGHT - 38, width: width - 20, height: 58 }).with({
      priceRow: priceTag(carved('', 23), 32),
    }),
  });
};
class LinkUI extends skinned(linkSkin('first', 170)) {}

/** What the links of a dress lie in and hold, all drawn in one armature. */
export interface LinkArt {
  art: string;
  /** It opens with the link; the plain dress has none. */
  hasBed: boolean;
  coins: string;
  energy: string;
  /** Its cards hang a little askew, in turn. */
  tilts?: boolean;
}
const TILT = 2.5;
/** How a link goes that another takes the place of: so far down, after so long. */
const [DROP, DROPS_AT, DROP_MS] = [200, 300, 250];
const BOX = 'idle_02';
/**
 * A bed rests in SHUT unless its link is next, when it rests in OPEN; GIVES is the act that `give`
 * runs.
 */
const [SHUT, OPEN, GIVES] = ['idle_03', 'idle', 'start'];

/** A link of the treasure chain: a gift, a box with one of some amounts, or a pack. */
export class LinkCard extends LinkUI {
  readonly shopId?: number;
  readonly id: number;
  private readonly press: UIWrap;
  private readonly figures: Figure[] = [];
  private readonly bed?: Figure;
  private readonly glow = new Clip('eff_wjbzIdle');

  constructor(
    link: T_Endless,
    theme: Theme,
    width: number,
    private readonly look: LinkArt,
    tap: (card: LinkCard) => void,
  ) {
    super(linkSkin(theme, width));
    const { all, isBox, shopId } = paidIn(link, um().getRoomType());
    this.id = link.id;
    this.shopId = shopId;
    // Odd ids lean one way and even ids the other, so consecutive links alternate: id 3 stands at
    // 2.5 degrees, id 4 at -2.5.
    if (look.tilts) this.angle = link.id % 2 ? TILT : -TILT;
    this.press = new UIWrap(this.claimBtn);
    this.press.onClick = () => tap(this);
    this.pointsLab.text = this.nextLab.text = `积分x${link.award1}`;
    // A pack's content is worked out for this buyer, while a gift or box takes the pairs as
    // listed. There must be at least one entry, since `head` is read below without a check.
    const held = shopId ? paid(shopId, buyer()) : all.map(([itemId, count]) => ({ itemId, count }));
    const most = Math.max(...held.map(({ count }) => count));
    // A box shows a single amount, the largest: with 100, 500 and 200 inside, the head reads 500
    // with the prefix for "at most", and the row stays empty. Otherwise the first item is the head
    // and the others fill the row.
    const [head, ...rest] = isBox ? [{ itemId: held[0].itemId, count: most }] : held;
    // Laid before the box or coins, so that it lies beneath them.
    if (look.hasBed) this.bed = this.lay(SHUT, 0.8, 0);
    if (isBox) this.lay(BOX, 0.7, look.hasBed ? -30 : -10);
    else if (shopId) this.lay(head.itemId === PropEnum.GOLD ? look.coins : look.energy);
    else fitIcon(this.headBmp, head.itemId, HEAD);
    this.writeHead(head, isBox ? '最高' : '');
    // Comes after the plain head, because for a pack with money it replaces that text; for other
    // links it returns early and the head stays.
    this.writeMoney();
    this.awardRow.show(rest);
    const { glow } = this;
    Object.assign(glow, { blendMode: 'add', eventMode: 'none' });
    glow.width = width + 30;
    glow.height = LINK_HEIGHT + 28;
    // Half of the 30 and 28 added to the size above, so the glow reaches equally far past opposite
    // edges.
    glow.position.set(-15, -14);
    glow.play();
    this.addChild(glow);
  }
  private writeHead({ itemId, count }: Pick<TimedReward, 'itemId' | 'count'>, most = ''): void {
    const unit = itemId === PropEnum.GOLD ? '金币' : '能量';
    fitText(this.headLab, `${most}${CONFIG.reconvertCount(itemId, count)}${unit}`, 24, this.width - 14);
  }
  /** What a pack holds with the player's bonus. */
  writeMoney(): void {
    const { shopId } = this;
    const money = shopId && moneyIn(shopId);
    if (!money) return;
    // The same pack reckoned with a `total` of 0 gives the amount before the bonus, which is then
    // set against the amount with it.
    const base = paid(shopId, { ...buyer(), total: 0 }).find(({ itemId }) => itemId === money.itemId);
    this.writeHead(money);
    this.baseLab.text = withoutBonus(base?.count ?? 0, money.count);
  }
  private lay(rests: string, scale = 0.7, y = -30): Figure {
    const figure = new Figure({ art: this.look.art, enters: '', rests, scale, y });
    // The list owns each figure, the bed included; `destroy` frees them from here.
    this.figures.push(figure);
    return this.bedGroup.addChild(figure);
  }
  /** Gives what it holds; then it can be claimed. The last ones stay where they are. */
  *give(isLast: boolean): Script {
    if (this.bed) {
      // Taken before the drop moves the card, so that it can be put back afterwards.
      const home = { y: this.y };
      // A function, so that no tween is started for the last link. The fall begins 300 ms into the
      // bed's act and takes 250 ms.
      const drop = (): Wait =>
        moved(
          tween<LinkCard>(this)
            .wait(DROPS_AT)
            .to({ y: home.y + DROP, alpha: 0 }, DROP_MS, ease.cubicInOut),
        );
      yield all(this.bed.act(GIVES, SHUT), ...(isLast ? [] : [drop()]));
      // Only `y` is restored. After a drop `alpha` stays at 0 until `show` sets it to 1, so the
      // card stays unseen until it has its new state.
      Object.assign(this, home);
    } else yield* burst(this, 'eff_wjbzGet', this.width / 2, 110, 'eff_wjbzGet');
  }
  /** `pos` is the link that was taken last. */
  show(pos: number): void {
    // With `pos` at 4, link 5 is next, links up to 4 are taken and links from 6 on must wait.
    const isNext = this.id === pos + 1;
    this.alpha = 1;
    this.bed?.rest(isNext ? OPEN : SHUT);
    // A dress with a bed marks the next link by the open bed, so the glow is for links without
    // one.
    this.glow.visible = isNext && !this.bed;
    this.nextBg.visible = this.nextLab.visible = isNext;
    this.restBg.visible = this.pointsLab.visible = !isNext;
    // It still takes taps, and says why it can't be had.
    this.claimBtn.filters = isNext ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
    const price = this.shopId && packOf(this.shopId)?.price[1];
    // A pack that isn't taken shows its price even before its turn. A taken link, or one without a
    // price, gets words instead.
    if (price && this.id > pos) inTickets(this, price);
    else inWords(this, this.id <= pos ? '已领取' : '免费领取');
  }
  override destroy(): void {
    if (this.destroyed) return;
    // A drop may still be running, and its tween would go on changing a destroyed card.
    removeTweens(this);
    for (const figure of this.figures) figure.destroy();
    this.press.destroy();
    super.destroy({ children: true });
  }
}
