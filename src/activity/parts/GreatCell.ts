import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { IconLongPress } from '../../core/ui/LongPress';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, tween } from '../../engine/tween';
import { PAGE } from './EventWindow';
import { Figure, type FigureLook } from './Figure';
import type { Good } from './GoodCell';
import { OfferPiece } from './OfferPiece';
import { type Reminder, ReminderMark, reminderBtn } from './ReminderMark';

const [WIDTH, GAP] = [213, 8];
/** Pieces are drawn for the larger stage of an offer. */
const SIZE = 0.6;
const [ICON, FLOAT] = [140, 1500];

/** The great goods stand side by side; what is left beside them takes the others, three in a line. */
export const GREAT = 2;
export const greatPlace = (i: number): { x: number } => ({ x: (WIDTH + GAP) * i });
export const BESIDE = { x: greatPlace(GREAT).x, width: PAGE.width - greatPlace(GREAT).x };

const cellSkin = (theme: Theme, height: number) => {
  const { barOn, ink, button } = wearing(theme);
  return group({ width: WIDTH, height }, barOn(ALL)).with({
    // Between its name and its mark.
    stage: group({ x: WIDTH / 2, y: height / 2 - 46, width: 0, height: 0 }),
    nameLab: ink('', { centerX: 0, y: 12, bold: true }),
    skipBtn: reminderBtn(ink, { x: 10, y: height - 136 }),
    limitLab: ink('', { centerX: 0, y: height - 98, size: 22 }),
    getBtn: button('', { x: WIDTH / 2, y: height - 40, width: 170, height: 62 }).with({
      price: group({ centerX: 0, centerY: -2 }).with({
        tokenBmp: picture('', { width: 32, height: 32 }),
        countLab: gold('', { x: 36, y: 2, size: 25 }),
      }),
    }),
  });
};
class CellUI extends skinned(cellSkin('laurel', PAGE.height)) {}

interface GreatLook {
  height: number;
  /** How large its piece is, where the cell is low. */
  size?: number;
  /** How often it can be had, and was. */
  limit(count: number, times: number): string;
  /** What follows its name: how many there are, if that is told. */
  write?(itemId: number, count: number): string;
  /** Who offers it; else the piece itself is alive. */
  figure?: FigureLook;
  reminder?: Reminder;
}

/** What an event is about, alive: a weapon or a wing as it will be, large over its price. */
export class GreatCell extends CellUI {
  private readonly get = new UIWrap(this.getBtn);
  private readonly mark: ReminderMark;
  private readonly tip = new IconLongPress(this.stage);

  constructor(
    theme: Theme,
    private readonly good: Good,
    private readonly look: GreatLook,
    exchange: () => void,
  ) {
    super(cellSkin(theme, look.height));
    const [itemId, count] = good.award;
    const amount = look.write ? ` ${look.write(itemId, count)}` : '';
    fitText(this.nameLab, `${itemName(itemId)}${amount}`, 25, WIDTH - 24);
    this.tokenBmp.key = `goodsicon_${good.token}_png`;
    this.countLab.text = good.priceText ?? good.price;
    this.tip.setTips(itemId);
    this.show(itemId);
    this.get.onClick = exchange;
    this.mark = new ReminderMark(this, good, look.reminder);
    this.fresh([]);
  }
  private show(itemId: number): void {
    const { figure, size = SIZE } = this.look;
    const piece = new OfferPiece({ x: 0, y: 0 }, size);
    if (figure) this.stage.addChild(new Figure(figure));
    else if (piece.present(itemId)) this.stage.addChild(piece);
    else {
      const icon = this.stage.addChild(picture('', { middle: true })({}));
      fitIcon(icon, itemId, ICON);
      tween(icon, { loop: true }).to({ y: -12 }, FLOAT, ease.sineInOut).to({ y: 0 }, FLOAT, ease.sineInOut);
    }
    if (!piece.parent) piece.destroy();
  }
  /** `used` holds how often each good was exchanged. */
  fresh(used: readonly { itemId: number; count: unknown }[]): void {
    const { id, times } = this.good;
    const count = Number(used.find(({ itemId }) => itemId === id)?.count ?? 0);
    this.limitLab.text = this.look.limit(count, times);
    const isLeft = !times || count < times;
    setUsable(this.getBtn, isLeft);
    this.mark.fresh(isLeft);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.get.destroy();
    this.mark.destroy();
    this.tip.destroy();
    for (const part of this.stage.children.slice()) {
      removeTweens(part);
      part.destroy();
    }
    super.destroy({ children: true });
  }
}
