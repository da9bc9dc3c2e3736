/*
 * Slides banners through a masked window without end, using two pictures that swap roles at each
 * turn. Setting the data stops the running script, filters the banners by their conditions and
 * starts a new script, which loads a picture, slides it in and waits. A tap calls the opener of
 * the banner whose turn it is.
 */
import { CONFIG } from '../core/CONFIG';
import { loadedPictures } from '../core/motion/art';
import { after, run, type Script } from '../core/motion/script';
import { checkUserGunId } from '../core/session/guns';
import { um } from '../core/session/player';
import { DARKENS, UIWrap } from '../core/ui/UIWrap';
import { group, picture, rect, skinned } from '../engine/skin';
import { removeTweens, tween } from '../engine/tween';

const SIZE = { width: 263, height: 110 };
/**
 * The wait of 3000 ms starts together with the slide of 300, so a banner rests for about 2700.
 */
const [EVERY, SLIDE] = [3000, 300];

interface Banner {
  key: string;
  open(): void;
  isDue?(): boolean;
}
const isFree = (pack: number): boolean => !um().getLbBoughtById(pack);
/**
 * The lower bound must pass and the upper one must fail, so the ranges 19 to 28 and 28 to 33 never
 * hold together.
 */
const isGun = (from: number, to: number): boolean => checkUserGunId(from) && !checkUserGunId(to);
const openGun = (): void => CONFIG.openWanGunGift();
/**
 * The first two have no condition, so the filtered list is never empty and the remainder in turn
 * always has a divisor.
 */
const BANNERS: readonly Banner[] = [
  { key: 'give_4_png', open: () => CONFIG.openKFView() },
  { key: 'give_5_png', open: () => CONFIG.openVipTitle() },
  { key: 'give_1_png', open: () => CONFIG.openMaterialGift(36), isDue: () => checkUserGunId(33) && isFree(36) },
  { key: 'give_2_png', open: () => CONFIG.openJxhl(), isDue: () => [104, 105, 106].every(isFree) },
  { key: 'give_3_png', open: openGun, isDue: () => isGun(19, 28) && isFree(307) },
  { key: 'give_6_png', open: openGun, isDue: () => isGun(28, 33) && isFree(308) },
];

const GiveComponent = group(SIZE).with({
  bmpGroup: group(SIZE).with({ bmp1: picture(''), bmp2: picture('') }),
  bmpMask: rect(SIZE),
});

/** Offers and services that slide past by turns; a tap opens the one on show. */
export class GiveComponentView extends skinned(GiveComponent) {
  private readonly press = new UIWrap(this.bmpGroup, ...DARKENS);
  private stop?: () => void;

  constructor() {
    super();
    // The view's x is thus its right edge.
    this.pivot.x = SIZE.width;
    this.bmpGroup.mask = this.bmpMask;
  }
  /** Chooses anew what is worth showing to this player. */
  setData(): void {
    // Two scripts at once would fight over the same two pictures.
    this.end();
    this.stop = run(this.turn(BANNERS.filter(({ isDue }) => isDue?.() ?? true)));
  }
  private *turn(banners: readonly Banner[]): Script {
    let [shown, next] = [this.bmp1, this.bmp2];
    for (let at = 0; ; at = (at + 1) % banners.length) {
      const { key, open } = banners[at];
      this.press.onClick = open;
      // The slide waits for the picture, or an empty strip would come in.
      yield loadedPictures(key);
      next.key = key;
      // The first banner appears in place; a later one starts at 263, just right of the window,
      // and both strips move left by 263.
      next.x = shown.key ? SIZE.width : 0;
      if (shown.key) for (const strip of [shown, next]) tween(strip).to({ x: strip.x - SIZE.width }, SLIDE);
      // The strip that has slid out is the one to be filled next.
      [shown, next] = [next, shown];
      yield after(EVERY);
    }
  }
  private end(): void {
    this.stop?.();
    for (const strip of [this.bmp1, this.bmp2]) {
      removeTweens(strip);
      strip.key = '';
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Has to come before the children are destroyed, since it still touches both strips.
    this.end();
    this.press.destroy();
    super.destroy({ children: true });
  }
}
