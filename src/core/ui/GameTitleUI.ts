/*
 * Shows a bar with a back button, a help button and three amounts. The constructor wires the taps,
 * fills in the amounts once and hides the shop buttons; after that the bar changes only when its
 * setters are called, so the owner has to pass on new amounts.
 */
import { PropEnum, ShopIndex } from '../../config/enums/items';
import { group, picture, skinned } from '../../engine/skin';
import { CONFIG } from '../CONFIG';
import type { Purses } from '../config/bag';
import { gold } from '../kit';
import { UIBase } from '../UIBase';

const PLACE = { y: 21, size: 22 };
/** A purse with its icon; its amount stands 44 px from its left edge. */
const purse = (x: number, icon: string) =>
  group(
    { x, y: 16 },
    picture('hall_coinBg_png', { width: 200 }),
    picture(icon, { x: -6, y: -5, width: 42, height: 42 }),
  );
const plus = (x: number) => group({ x, y: 13, middle: true }, picture('hall_addBtn_png'));
/**
 * Left edges of the three purses, 262 px apart; the amounts and shop buttons are placed from them.
 */
const [COIN, STONE, PROP] = [255, 517, 779];

const GameTitle = group({ height: 78 }).with({
  root: group(
    { left: 0, right: 0, height: 78 },
    picture('cui_gamebar_png', { borders: { left: 20, top: 0, right: 20, bottom: 0 }, left: 0, right: 0 }),
    purse(COIN, 'common_coins_png'),
    purse(STONE, 'goodsicon_40014_png'),
    purse(PROP, 'goodsicon_40016_png'),
  ).with({
    backBtn: group({ x: 46, y: 36, middle: true }, picture('cui_backBtn_png')),
    helpBtn: group({ right: 20, y: 36, middle: true }, picture('cui_helpBtn_png')),
    coinLab: gold('', { x: COIN + 44, ...PLACE }),
    stoneLab: gold('', { x: STONE + 44, ...PLACE }),
    propLab: gold('', { x: PROP + 44, ...PLACE }),
    coinBtn: plus(COIN + 165),
    gemBtn: plus(STONE + 165),
  }),
});

/** The bar of the hall's small games. */
export class GameTitleUI extends skinned(GameTitle, UIBase) {
  constructor(backFn?: (() => void) | null, ruleFn?: (() => void) | null) {
    super();
    this.height = 78;
    // Without a rule callback the help button disappears, whereas the back button stays and a tap
    // on it calls nothing.
    this.helpBtn.visible = !!ruleFn;
    const shop = (): void => CONFIG.openShop(ShopIndex.Gold);
    const taps = [
      [this.backBtn, backFn],
      [this.helpBtn, ruleFn],
      [this.coinBtn, shop],
      [this.gemBtn, shop],
    ] as const;
    for (const [button, run] of taps) {
      this.pushUIClickTarget(button);
      button.on('pointertap', () => run?.());
    }
    this.updateAllHB(CONFIG.getAllHB());
    this.setBtnStatus(false);
  }

  setRootStatus(visible: boolean): void {
    this.root.visible = visible;
  }
  /** The shop's buttons take a little room from the amounts. */
  setBtnStatus(show: boolean): void {
    this.coinBtn.visible = this.gemBtn.visible = show;
    // 299 and 561 are `COIN + 44` and `STONE + 44` as in the skin, and showing the buttons moves
    // the amounts 10 px left. These numbers have to change along with the constants.
    this.coinLab.x = show ? 289 : 299;
    this.stoneLab.x = show ? 551 : 561;
  }
  updateAllHB({ coins, stones }: Purses): void {
    this.setCoins(coins);
    this.setStones(stones);
    // The cards are not part of the purses passed in, so their number is looked up here.
    this.setProps(`${CONFIG.getPropNum(PropEnum.GAME_CARD)}`);
  }
  setCoins(value?: string | number | null): void {
    // Null and undefined leave the old amount standing, while 0 is written.
    if (value !== undefined && value !== null) this.coinLab.text = CONFIG.reconvertHB(Number(value));
  }
  setStones(value?: string | number | null): void {
    // Written as it comes, without the conversion that the coins get.
    if (value !== undefined && value !== null) this.stoneLab.text = value;
  }
  setProps(text?: string | null): void {
    if (text !== undefined && text !== null) this.propLab.text = text;
  }
  override destroy(): void {
    super.destroy();
    this.removeFromParent();
  }
}
