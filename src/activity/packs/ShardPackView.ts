/*
 * Sells coins with shards of one weapon, whose id comes in through the constructor. The table row
 * with that id lists the packs, and one of them is the current `shopId`. `show` switches to a pack
 * and writes its coins, shells and price, while the reply from the server brings how many were
 * bought. Both paths end in `freshLimit`, which needs the current pack and those counts together.
 * `bought` runs the same round again: it draws the pack anew and asks for fresh counts.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Shenbingdouble_Table } from '../../config/events';
import { packOf, paid } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { itemName } from '../../core/text/itemName';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Entrance } from '../parts/Entrance';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { Showpiece } from '../parts/Showpiece';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'divine';
const SECRETARY = 171_001;
const RENEWAL = '购买次数上限每周刷新';
/** What is said of the odds, by weapon. */
const RULES: Readonly<Record<number, string>> = {
  91009: `碎片获取概率如下:\n碎片200个:25%\n碎片100个:25%\n碎片50个:50%\n\n${RENEWAL}`,
  [SECRETARY]: `碎片获取概率如下:\n128档位:\n碎片100个:10%\n碎片50个:20%\n碎片25个:70%\n\n328档位:\n碎片200个:25%\n碎片100个:25%\n碎片50个:50%\n\n648档位:\n碎片400个:25%\n碎片200个:25%\n碎片100个:50%\n\n${RENEWAL}`,
};
/** One of these amounts comes, each twice the one before. */
const SHELLS = [1, 2, 4];
/** The figure has its trays and shells on the right; below them are the terms and the price. */
const [FIGURE_Y, TRAYS] = [198, 190];
/** Where her feet are in the showcase. */
const HER_MIDDLE = { x: 210, y: 262 };

const { carved, caption, words, bar, button, worth } = wearing(THEME);
/**
 * Places are counted from the middle, so one skin serves both the narrow page beside tabs and the
 * whole window.
 */
const boardSkin = ({ width, height }: { width: number; height: number }) =>
  group({ width, height }, bar(ALL)).with({
    figureGroup: group({ x: width / 2, y: FIGURE_Y }),
    nameLab: carved('', 28, { x: width / 2 - 276, bottom: 16, middle: true, outlineWidth: 4 }),
    limitLab: words('', { x: width / 2 - 76, bottom: 14, size: 23, lineSpacing: 5 }),
    priceBtn: button('', { x: width / 2 + TRAYS + 130, y: height - 42, width: 250, height: 68 }).with({
      priceLab: caption('', 31),
    }),
  });
class BoardUI extends skinned(boardSkin(PAGE)) {}

const PropSkin = group({ width: 100, height: 100, middle: true }).with({
  iconBmp: picture('', { x: 50, y: 40, middle: true }),
  countLab: worth('', { centerX: 0, bottom: 0, size: 27 }),
});
/** Shards in their shell. */
class Prop extends skinned(PropSkin) {
  /**
   * Holds the item whose tips a long press opens; it is set anew with the icon and destroyed
   * before it.
   */
  private readonly press = new IconLongPress(this);

  show(itemId: number, count: number): void {
    fitIcon(this.iconBmp, itemId, 70);
    this.countLab.text = `x${count}`;
    this.press.setTips(itemId);
  }
  override destroy(): void {
    // The figure that holds the shells and the window itself may both destroy them, so a second
    // call must do nothing.
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/** Coins with shards of a divine weapon or of the secretary: luck decides how many. */
export class ShardPackView extends PackWindow {
  private readonly packs: readonly number[];
  private readonly board: BoardUI;
  private readonly figure: Figure;
  private readonly entrance: Entrance;
  private readonly press: UIWrap;
  private readonly props = SHELLS.map(() => new Prop());
  /** The coins of the pack, and those of this player. */
  private readonly coins = [30, 40].map((size) => worth('', { size, middle: true })({}));
  private readonly role = new Showpiece();
  /**
   * Empty until the first reply, and until then the limit reads as 0 bought.
   */
  private counts: readonly AppMsg.IdState[] = [];
  private shopId: number;

  constructor(
    private readonly weapon: number,
    wanted = 0,
  ) {
    const isShe = weapon === SECRETARY;
    super({ theme: THEME, title: isShe ? '秘书碎片' : '神兵碎片', rules: RULES[weapon] });
    this.packs = T_Shenbingdouble_Table.getAllVo().find(({ sqid }) => sqid === weapon)?.shopid ?? [];
    this.shopId = this.packs.includes(wanted) ? wanted : this.packs[0];
    // A single pack needs no tabs and gets the whole window. `fill` repeats this test to choose
    // the parent, so the two must change together.
    this.board = new BoardUI(boardSkin(this.packs.length > 1 ? PAGE : WHOLE));
    this.figure = new Figure({ art: isShe ? 'msgift_db' : 'yjgift_db' });
    this.entrance = new Entrance(this.board.priceBtn);
    this.press = new UIWrap(this.board.priceBtn);
    this.press.onClick = () => getShop(this.shopId);
  }
  protected fill(ui: PackUI): void {
    const { packs, weapon, figure, board, role } = this;
    // The parent must match the size that the constructor gave the board.
    (packs.length > 1 ? ui.contentGroup : ui.wholeGroup).addChild(board);
    board.figureGroup.addChild(figure);
    board.nameLab.text = itemName(weapon);
    // The places in the figure are named `num` and `num1`: the pack's own coins first, then what
    // this player gets.
    this.coins.forEach((label, i) => {
      figure.put(i ? `num${i}` : 'num', label);
    });
    // The figure counts these places from 1: `prop1` to `prop3`, in the order of `SHELLS`.
    this.props.forEach((prop, i) => {
      figure.put(`prop${i + 1}`, prop);
    });
    if (weapon === SECRETARY) {
      role.hold(weapon);
      // The pivot is the point that lands on the figure's place, so she stands by her feet and not
      // by her top left corner.
      role.pivot.copyFrom(HER_MIDDLE);
      figure.put('role', role);
    }
    if (packs.length > 1) {
      const names = packs.map((id) => `${packOf(id)?.price[1] ?? 0}元`);
      // Tabs count from 0 in the order of `packs`, which turns a tab back into its shop id. The
      // tab opened first is that of the wanted pack.
      this.showTabs(names, packs.indexOf(this.shopId), (tab) => this.show(packs[tab]));
    }
    // Listens before `bought` sends the request below, so the answer finds its handler.
    this.hear(Id.SBGiftInfoRes, ({ idState }: AppMsg.SBGiftInfoRes) => {
      this.counts = idState;
      this.freshLimit();
    });
    this.bought();
    this.entrance.play([board.limitLab], figure.shown);
  }
  /**
   * Sets `shopId` first, as `freshLimit` reads it at the end. A pack that is not found gives zeros
   * for coins and price.
   */
  private show(shopId: number): void {
    this.shopId = shopId;
    const pack = packOf(shopId);
    const own = paid(shopId, buyer()).find(({ itemId }) => itemId === PropEnum.GOLD);
    [pack?.money?.[1] ?? 0, own?.count ?? 0].forEach((count, i) => {
      this.coins[i].text = `${CONFIG.reconvertCount(PropEnum.GOLD, count)}金币`;
    });
    // The first entry beside the coins holds the smallest amount. A count of 50 is written on the
    // shells as x50, x100 and x200. With no such entry the shells keep what they showed.
    const [shards] = pack?.rest ?? [];
    if (shards) {
      this.props.forEach((prop, i) => {
        prop.show(shards.itemId, shards.count * SHELLS[i]);
      });
    }
    this.board.priceLab.text = `${pack?.price[1] ?? 0}元购买`;
    this.freshLimit();
  }
  /**
   * Called on a change of pack and on a reply, whichever comes first. A limit of 0 or none leaves
   * the button usable; with a limit of 5, it works at 4 bought and stops at 5.
   */
  private freshLimit(): void {
    const times = T_Shenbingdouble_Table.getLimitCountByShopid(this.shopId);
    const count = Number(this.counts.find(({ id }) => id === this.shopId)?.state ?? 0);
    this.board.limitLab.text = `随机获得其中一种\n限购:${count}/${times}`;
    setUsable(this.board.priceBtn, !times || count < times);
  }
  protected override bought(): void {
    // It may have raised the player's bonus.
    this.show(this.shopId);
    // The counts live on the server; its reply replaces them and calls `freshLimit` again.
    NetManager.send(new AppMsg.SBGiftInfoReq(), Id.SBGiftInfoReq);
  }
  override destroy(): void {
    // The entrance and the press were built on the price button, so they go before the board that
    // owns it.
    this.entrance.destroy();
    this.press.destroy();
    this.role.destroy();
    this.figure.destroy();
    for (const part of [...this.props, ...this.coins, this.board]) part.destroy();
    super.destroy();
  }
}
