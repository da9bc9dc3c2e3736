import { CoinChangeType } from '../../config/enums/items';
import { group, late, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { CONFIG } from '../CONFIG';
import { ALL, gold, words } from '../kit';
import { ScreenFit } from '../motion/ScreenFit';
import { totalBonus } from '../session/bonus';
import { openAddView } from './AddView';
import { fingerArea } from './fingerArea';

const TICK = 500;
const ARROWS = 3;
const DEFAULT = 'cui_bonus0_png';
/** What each window's badge stands on. */
const GROUNDS: readonly (string | undefined)[] = [
  ...Array.from({ length: 29 }, (_, type) =>
    [2, 5, 8, 9, 12, 18, 21, 22].includes(type)
      ? 'cui_bonus1_png'
      : [1, 6, 10, 13, 27].includes(type)
        ? 'cui_bonus2_png'
        : DEFAULT,
  ),
  undefined,
  DEFAULT,
];

/** Some windows show the badge a little smaller. Larger letters would leave it. */
const SMALLEST = ScreenFit.window * 0.95;
const letters = (): number => Math.min(24, ScreenFit.legible(22, SMALLEST));
const AddBtnSkin = group({ width: 220, height: 66 }).with({
  bg: picture(DEFAULT, ALL),
  descLab: late(() => words('', { centerX: -21, y: 5, size: letters(), outline: 0x3b1030 })),
  addLab: gold('', { centerX: -21, y: 29, size: 27 }),
  a1Bmp: picture('cui_addi3_png', { x: 162, y: 33, scale: 0.9 }),
  a2Bmp: picture('cui_addi2_png', { x: 162, y: 23, scale: 0.9 }),
  a3Bmp: picture('cui_addi1_png', { x: 162, y: 13, scale: 0.9 }),
});

/** The badge beside an offer: what the player's bonuses add to its coins. A tap tells whence they come. */
export class AddBtn extends skinned(AddBtnSkin) {
  private total = 0;
  /** The amounts beside it take a share of the gun that its percentage doesn't tell. */
  private factor = 0;
  private readonly frames = [3, 2, 1];
  /** Writes the amounts beside it anew: they hold what it tells. */
  onChange?: () => void;

  constructor(
    private kind: CoinChangeType,
    skinType = 0,
    showBg = true,
  ) {
    super();
    const ground = GROUNDS[skinType];
    if (!ground) console.warn(`[AddBtn] unknown skinType=${skinType}, using default`);
    this.bg.key = ground ?? DEFAULT;
    this.bg.visible = showBg;
    this.eventMode = 'static';
    this.hitArea = fingerArea(this);
    this.on('pointertap', () => openAddView(this.kind));
    // Windows that close drop their badges without a word.
    this.on('onStage', () => setRepeater(() => this.tick(), TICK, this));
    this.on('offStage', () => clearOwner(this));
    this.freshUI(kind);
  }

  /** What bought coins are multiplied with, at this moment. */
  static getTotalValueVip(): number {
    return (totalBonus() / 100 + 1) * CONFIG.GetJiaCheng(true);
  }
  /** The same as the badge tells it; energy doesn't take the gun's share. */
  getTotalValueVip(isCoin: boolean): number {
    return (this.total / 100 + 1) * CONFIG.GetJiaCheng(isCoin);
  }
  freshUI(kind: CoinChangeType): void {
    this.kind = kind;
    this.total = totalBonus();
    this.factor = AddBtn.getTotalValueVip();
    this.descLab.text = kind === CoinChangeType.PET ? '能量特权加成' : '金币特权加成';
    this.addLab.text = `${this.total}%`;
  }
  setBgAlpha(alpha: number): void {
    this.bg.alpha = alpha;
  }
  override destroy(): void {
    if (this.destroyed) return;
    clearOwner(this);
    super.destroy({ children: true });
  }

  private tick(): void {
    // A purchase may have raised it, or what the player has built meanwhile.
    if (this.factor !== AddBtn.getTotalValueVip()) {
      this.freshUI(this.kind);
      this.onChange?.();
    }
    const { frames } = this;
    [this.a1Bmp, this.a2Bmp, this.a3Bmp].forEach((arrow, i) => {
      frames[i] = (frames[i] % ARROWS) + 1;
      arrow.key = `cui_addi${frames[i]}_png`;
    });
  }
}
