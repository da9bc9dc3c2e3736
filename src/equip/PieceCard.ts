/*
 * Fills the name, stars, time limit and price of a collection page for the piece that was chosen.
 * `show` takes the piece with its level and hands both on to the stars and the cost. Both read the
 * same `costs`: its length is the full level, and the entry at the current level is the price of
 * the next one. What the player holds is read afresh from `CONFIG` on each call, so a change in
 * the bag appears only after another `show`.
 */
import { BagItemType } from '../config/enums/items';
import { CONFIG } from '../core/CONFIG';
import { ResUtils } from '../core/res/ResUtils';
import { IconLongPress } from '../core/ui/LongPress';
import { setUsable } from '../core/ui/usable';
import { TimeUtil } from '../core/util/TimeUtil';
import { picture } from '../engine/skin';
import { BAR, type CollectionUI } from './CollectionUI';
import { type Kind, nameOf, type Piece } from './pieces';

/** So many stars are drawn; more are told in words. */
const DRAWN_STARS = 5;
/** Of a weapon's fragments no more are told. */
const MOST_SHOWN = 9999;
const FULL = '已满级';

/** Tells what the chosen piece is called, how far it has come, and what its next level costs. */
export class PieceCard {
  private readonly fragment: IconLongPress;

  constructor(
    private readonly ui: CollectionUI,
    private readonly kind: Kind,
  ) {
    this.fragment = new IconLongPress(ui.iconBmp);
    if (kind.rising) this.lightUp();
  }
  /** Light runs over the button while there are fragments enough. */
  private lightUp(): void {
    const { ui } = this;
    ResUtils.getFly('squi_mc', 'squi_mc1', (light) => {
      // The art comes by callback, perhaps after the page has gone; the light has no parent yet,
      // so it is destroyed here.
      if (ui.destroyed) {
        light.destroy();
        return;
      }
      light.blendMode = 'add';
      light.eventMode = 'none';
      // It plays on without pause; `tellCost` shows or hides it through `hcGroup`.
      ui.hcGroup.addChild(light).play();
    });
  }

  show(piece: Piece, level: number): void {
    const { ui, kind } = this;
    const { id, portrait, quality } = piece;
    const expried = CONFIG.getPropItem(id)?.expried;
    ui.nameimg.key = portrait?.name ?? '';
    // This kind carries its level in the name, because `tellStars` hides `lvLab` for it.
    const steps = kind.type === BagItemType.BAO ? `(${kind.written(level)})` : '';
    ui.nameLab.text = portrait?.name ? '' : nameOf(id) + steps;
    // Quality is held within 1 to 5, so a 7 takes `flygun_pz_5_png`.
    ui.pzImg.key = `flygun_pz_${Math.min(5, Math.max(1, quality))}_png`;
    ui.limitGroup.visible = !!expried;
    // Reckoned once for each `show`; the text doesn't count down by itself.
    ui.limitLab.text = expried ? `剩余${TimeUtil.getOnlyDHMS(expried - TimeUtil.getCurrTime())}` : '';
    this.tellStars(piece, level);
    this.tellCost(piece, level);
  }
  /** Artifacts also tell whether they are there; blessings light their stars before they count on. */
  private tellStars({ costs }: Piece, level: number): void {
    const { stars, lvLab, heldLab } = this.ui;
    const { type, rising, written } = this.kind;
    const isShort = costs.length <= DRAWN_STARS;
    // `undefined` and merely empty differ: a defined but falsy `rising` still hides the stars at
    // level 0, yet writes nothing in `heldLab`.
    const isMissing = rising !== undefined && !level;
    stars.visible = !isMissing && (isShort || type === BagItemType.WUFU);
    lvLab.visible = !isMissing && !isShort && type !== BagItemType.BAO;
    lvLab.text = written(level);
    heldLab.text = !rising ? '' : isMissing ? '未拥有' : '已拥有';
    stars.removeChildren();
    for (let i = 0; i < Math.min(DRAWN_STARS, costs.length); i++) {
      stars.addChild(picture(i < level ? 'flygun_22_png' : 'flygun_23_png', { x: 42 * i })({}));
    }
  }
  private tellCost({ id, chip, costs }: Piece, level: number): void {
    const { ui, kind } = this;
    const held = CONFIG.getPropNum(chip);
    const isFull = level >= costs.length;
    const isArtifact = kind.rising !== undefined;
    // With costs of 10, 20 and 50, level 1 needs 20. At level 3 there is no entry left, and the 0
    // stands in for it.
    const need = costs[level] ?? 0;
    ui.lvGroup.visible = ui.ctl1Btn.visible = chip > 0;
    ui.none3Bmp.visible = !chip;
    ui.iconBmp.key = chip ? `goodsicon_${chip}_png` : '';
    this.fragment.setTips(chip);
    ui.spNameLab.text = chip ? nameOf(chip) : '';
    ui.rail.visible = !isFull || isArtifact;
    ui.progressLab.text = isFull ? FULL : `${kind.type === BagItemType.GB ? Math.min(MOST_SHOWN, held) : held}/${need}`;
    // 5 of 20 fill a quarter of `BAR`, but never less than 30; a need of 0 divides by 1. Because
    // of that least width the bar has to be hidden when nothing is held.
    ui.progressTop.width = Math.max(30, BAR * Math.min(1, held / (need || 1)));
    ui.progressTop.visible = held > 0;
    setUsable(ui.ctl1Btn, !isFull || !isArtifact);
    // A full piece that is no artifact passes as usable above, so its taps are cut off here, after
    // `setUsable`.
    if (isFull) ui.ctl1Btn.eventMode = 'none';
    // Too few fragments only dim the button; it isn't made unusable for that.
    ui.ctl1Btn.alpha = isFull || held >= need ? 1 : 0.8;
    ui.hcGroup.visible = !isFull && held >= need;
    const owned = CONFIG.getPropItem(id);
    const [build, raise] = isArtifact ? ['合成', '升级'] : ['合 成', '升 星'];
    // A piece held for a limited time counts as not yet built, so its button offers building and
    // not raising.
    ui.ctl1Lab.text = isFull && !isArtifact ? FULL : owned && !owned.expried ? raise : build;
  }
  destroy(): void {
    this.fragment.destroy();
  }
}
