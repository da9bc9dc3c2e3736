/*
 * Draws one lamp of a vault with its reward below it, and lets the player claim that reward. The
 * page sets its state through `show`, and `hold` decides what the place below contains. Both feed
 * `canTake`, which governs the click as well as the bobbing of the tile. A flash runs on its own
 * and changes none of this state.
 */
import { CONFIG } from '../../core/CONFIG';
import { wearing } from '../../core/kitThemes';
import { type Wait, Word } from '../../core/motion/script';
import { UIWrap } from '../../core/ui/UIWrap';
import { Clip } from '../../engine/clip';
import { group, own, picture, skinned } from '../../engine/skin';
import { removeTweens, tween } from '../../engine/tween';
import { themeTile } from '../parts/themeTile';

export const LAMP = { width: 78, height: 112, step: 88 };
const [STONE, TILE] = [46, 62];
/**
 * The point of the flash that falls on the middle of the stone: 78 / 2 - 50 = -11 and 46 / 2 - 75
 * = -52 is where its group stands.
 */
const FLASH = { x: 50, y: 75 };
const BEAT = 420;

const { carved, words } = wearing('vault');
/** A gun or a wing is one prize among the others. */
const Tile = themeTile('vault', TILE, { write: (itemId, count) => `x${CONFIG.reconvertCount(itemId, count)}` });
const stone = { centerX: 0, y: 0, width: STONE, height: STONE };
const LampSkin = group({ width: LAMP.width, height: LAMP.height }).with({
  aImg: picture('fsbk_lamp_png', stone),
  lImg: picture('fsbk_lampOn_png', stone),
  award: group({ centerX: 0, y: STONE + 2, width: TILE, height: TILE }).with({
    tile: own(() => new Tile()),
    sHelpImg: carved('?', 40, { centerX: 0, centerY: -2 }),
    getImg: words('已领取', { centerX: 0, centerY: 0, size: 20, bold: true, outline: 0x0f2b3b }),
  }),
  effectGroup: group({ x: LAMP.width / 2 - FLASH.x, y: STONE / 2 - FLASH.y }),
});

/** One of a vault's lamps; some have a reward below them, which their light sets free. */
export class Lamp extends skinned(LampSkin) {
  private readonly press = new UIWrap(this);
  private itemId = 0;
  /**
   * Not whether the lamp looks lit, but whether its reward is still open: lit and not yet taken.
   */
  private lit = false;

  constructor(
    reward: readonly number[],
    private readonly isGrand: boolean,
    claim: () => void,
  ) {
    super();
    const [itemId, count] = reward;
    this.hold(itemId, count);
    // Asked at the moment of the click, so a lamp that was lit or emptied since needs no new
    // handler.
    this.press.onClick = () => this.canTake && claim();
    this.show(false, false);
  }
  /** What the last one holds is the player's choice. */
  changeBigAward(itemId: number): void {
    this.hold(itemId, 1);
  }
  show(isLit: boolean, isTaken: boolean): void {
    this.lit = isLit && !isTaken;
    this.lImg.visible = isLit;
    this.aImg.visible = !isLit;
    this.getImg.visible = isTaken;
    this.tile.alpha = isTaken ? 0.4 : 1;
    this.beckon();
  }
  /** A flash begins; answers its end. */
  playMovie(sheet: string): Wait {
    // The clip destroys itself at its end and then gives the word, so a caller may wait for it or
    // ignore it.
    const over = new Word<void>();
    const flash = this.effectGroup.addChild(new Clip(sheet));
    flash.blendMode = 'add';
    flash.play(1, 1, () => {
      flash.destroy();
      over.give();
    });
    return over.heard;
  }

  private get canTake(): boolean {
    return this.lit && this.itemId > 0;
  }
  /**
   * A count of 0 or a missing one means no reward and clears the item. An ordinary lamp then hides
   * the whole place, while the grand one keeps it and shows a question mark until a prize is
   * chosen.
   */
  private hold(itemId: number, count: number): void {
    this.itemId = count ? itemId : 0;
    this.tile.visible = this.itemId > 0;
    this.award.visible = this.itemId > 0 || this.isGrand;
    this.sHelpImg.visible = this.isGrand && !this.itemId;
    if (this.itemId) this.tile.setData(itemId, count);
  }
  /** What can be taken moves. */
  private beckon(): void {
    const { tile } = this;
    // `show` comes again with each state, so the old loop has to go first, and the tile returns to
    // 0 in case it was stopped halfway.
    removeTweens(tile);
    tile.y = 0;
    if (this.canTake) tween(tile, { loop: true }).to({ y: -6 }, BEAT).to({ y: 0 }, BEAT);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The bobbing has no end of its own and would go on moving a destroyed tile.
    removeTweens(this.tile);
    this.press.destroy();
    super.destroy({ children: true });
  }
}
