/*
 * Sells three packs side by side, each on its own key, and pack 213 on one wide key for all of
 * them. `fill` builds the window and ends by calling `bought`, which sends a LimitInfo request;
 * the handler for that message then sets everything that depends on purchases, so until it runs
 * the stalls have no text or key and the wide key is hidden. The figure is the frame: the stalls
 * hang in its slots, and both the countdown and the wide key's entrance are tied to its `shown`.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Shop_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import type { Queue } from '../../core/screens/queues';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Entrance } from '../parts/Entrance';
import { Figure } from '../parts/Figure';
import { lightUp } from '../parts/lights';
import { themeTile } from '../parts/themeTile';
import { countLimit } from './limitTime';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';
import { inTickets, priceTag } from './priceTag';

const THEME = 'carnival';
const ALL_OF_THEM = 213;
const TILE = 72;

const { carved, caption, button } = wearing(THEME);
const Tile = themeTile(THEME, TILE);
const StallSkin = group({ width: 190, height: 232, middle: true }).with({
  totalLab: gold('', { centerX: 0, y: 52, size: 24 }),
  awardRow: own(() => new AwardRow(TILE + 8, () => new Tile()), { centerX: 0, y: 84 }),
  priceBtn: button('', { x: 95, y: 196, width: 176, height: 62, visible: false }).with({
    priceRow: priceTag(carved('', 25), 34),
  }),
});
/** A pack under its awning. */
class Stall extends skinned(StallSkin) {
  private readonly press = new UIWrap(this.priceBtn);

  show({ shopId, items }: AppMsg.RepeatItems, isLeft: boolean): void {
    // Only the first gold entry becomes the total. It is left out of the row by identity, so a
    // second gold entry would still get a tile. Without gold the total is blank and the row keeps
    // every item.
    const coins = items.find(({ itemId }) => itemId === PropEnum.GOLD);
    this.totalLab.text = coins ? `${CONFIG.reconvertCount(PropEnum.GOLD, Number(coins.count))}金币` : '';
    this.awardRow.show(items.filter((item) => item !== coins));
    inTickets(this, `x${packOf(shopId)?.price[1] ?? 0} 购买`);
    this.priceBtn.visible = isLeft;
    // Set again on each call, because the handler closes over the `shopId` of this message.
    this.press.onClick = () => getShop(shopId);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const TogetherSkin = group({ x: WHOLE.width / 2, y: WHOLE.height - 36, width: 430, height: 74, middle: true }).with({
  togetherBtn: button('', { x: 215, y: 37, width: 430, height: 74 }).with({
    togetherLab: caption('', 30),
  }),
});
class Together extends skinned(TogetherSkin) {}

/** Three stalls with coins until a time runs out, and a key that buys all three for less. */
export class LimitStallsView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly stalls = [new Stall(), new Stall(), new Stall()];
  private readonly together = new Together();
  private readonly entrance = new Entrance(this.together.togetherBtn);
  private readonly press = new UIWrap(this.together.togetherBtn);
  private readonly figure = new Figure({ art: 'limit1Bg', x: WHOLE.width / 2, y: 200, scale: 1.06 });
  private stop?: () => void;

  constructor() {
    super({ theme: THEME, title: '限时礼包' });
  }
  protected fill(ui: PackUI): void {
    const { figure, stalls, together } = this;
    // What `shown` returns is kept so that `destroy` can call it. The window leaves when the
    // countdown calls back.
    this.stop = figure.shown(() => countLimit(ui.timeLab, () => this.leave()));
    ui.wholeGroup.addChild(figure, together);
    stalls.forEach((stall, i) => {
      // The slots count from 1: stall 0 hangs in `a1`, stall 2 in `a3`.
      figure.put(`a${i + 1}`, stall);
    });
    const { desc = '' } = T_Shop_Table.getVoById(ALL_OF_THEM) ?? {};
    together.togetherLab.text = `${packOf(ALL_OF_THEM)?.price[1] ?? 0}元全部购买（原价${desc}元）`;
    // The key is longer than what the light is drawn for.
    lightUp(together.togetherBtn, 'limitGiftMc', 'guang').scale.y = 0.9;
    // Hidden until the first answer; the handler below also reads this flag to tell a first
    // showing from a repeat.
    together.visible = false;
    this.press.onClick = () => getShop(ALL_OF_THEM);
    // Whoever has one of them can't have all together, and the other way round.
    this.hear(Id.LimitInfo, ({ items, lbList }) => {
      const hasAll = lbList.includes(ALL_OF_THEM);
      items.forEach((pack, i) => {
        // With `lbList` holding only the first pack, that stall loses its key and the other two
        // keep theirs; with 213 in it, all three lose theirs. A pack beyond the third has no stall
        // and is dropped.
        stalls[i]?.show(pack, !hasAll && !lbList.includes(pack.shopId));
      });
      // Must be read before the next line overwrites it, so that the entrance plays on the change
      // from hidden to visible and not with every answer.
      const isNew = !together.visible;
      together.visible = !lbList.length;
      if (together.visible && isNew) this.entrance.play([], figure.shown);
    });
    this.bought();
  }
  protected override bought(): void {
    NetManager.send({}, Id.LimitInfo);
  }
  override destroy(): void {
    this.stop?.();
    this.entrance.destroy();
    this.press.destroy();
    this.figure.destroy();
    for (const part of [...this.stalls, this.together]) part.destroy();
    super.destroy();
  }
}
