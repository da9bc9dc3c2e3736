/*
 * Shows a window of cards, one for each item offered, and reports which was picked.
 * `PrizeChoice.ask` keeps the receiver, scales the row to fit, fills the cards and opens the
 * window. A card's key leads to `choose`, which reports at once or, for something owned for good,
 * only after the player agrees. The receiver gets the position in the list passed to `ask`, not
 * the item's id.
 */
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { cross, panel, signOf, type Theme, wearing } from '../../core/kitThemes';
import { itemName } from '../../core/text/itemName';
import { askPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { PopUp } from '../../core/ui/PopUp';
import { Rows } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';

const CARD = { width: 164, height: 250 };
/**
 * A card's width of 164 and a gap of 8.
 */
const STEP = 172;
const FIRST_WING = 30_000;
const ICON = 104;

const cardSkin = (theme: Theme) => {
  const { bar, button, worth } = wearing(theme);
  return group(CARD, bar(ALL)).with({
    bg: picture('', ALL),
    iconBmp: picture('', { x: CARD.width / 2, y: 84, middle: true }),
    flagBmp: worth('已拥有', { right: 14, y: 10, size: 22 }),
    nameLab: worth('', { centerX: 0, y: 146, size: 22 }),
    selectBtn: button('选择', { x: CARD.width / 2, y: 208, width: 126, height: 52, size: 23 }),
  });
};
/** What lies behind a gun or a wing, and the letters of its name. */
export interface CardLook {
  ground: string;
  color: number;
  outline: number;
}
type LookOf = (quality: number) => CardLook;

class CardUI extends skinned(cardSkin('wish')) {}
/** A gun or a wing that can be chosen. */
class Card extends CardUI {
  private readonly press = new UIWrap(this.selectBtn);
  private readonly tip = new IconLongPress(this.iconBmp);

  constructor(
    theme: Theme,
    private readonly lookOf: LookOf | undefined,
    private readonly tapped: (index: number, itemId: number, isOwned: boolean) => void,
  ) {
    super(cardSkin(theme));
  }
  setData(itemId: number, index: number): void {
    // An item that the table doesn't know counts as quality 0. Without `lookOf` the card keeps the
    // ground and colours of its skin.
    const look = this.lookOf?.(T_Item_Table.getVoByKey(itemId)?.bgcolor ?? 0);
    if (look) {
      this.bg.key = look.ground;
      this.nameLab.color = look.color;
      this.nameLab.outline = look.outline;
    }
    fitIcon(this.iconBmp, itemId, ICON);
    this.tip.setTips(itemId);
    this.nameLab.text = itemName(itemId);
    const held = CONFIG.getPropItem(itemId);
    // Something held with an `expried` above 0 doesn't count as owned: it gets no flag, and
    // choosing it raises no question.
    const isOwned = !!held && held.expried <= 0;
    this.flagBmp.visible = isOwned;
    // Set anew with the data, so that the key reports the item and position the card shows now.
    this.press.onClick = () => this.tapped(index, itemId, isOwned);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const CHOICE = { width: 1100, height: 440 };
const MIDDLE = 240;
/** Few cards show larger. */
const LARGEST = 1.26;
const choiceSkin = (theme: Theme, title = '自选大奖') =>
  panel(
    title,
    CHOICE.width,
    CHOICE.height,
    {
      titleBmp: picture('', { x: CHOICE.width / 2, middle: true }),
      listGroup: group({ centerX: 0 }),
      closeBtn: cross,
    },
    theme,
  );
class ChoiceUI extends skinned(choiceSkin('wish'), PopUp) {}
/** Asks which gun or wing a grand prize shall be. */
export class PrizeChoice extends ChoiceUI {
  private readonly cards: Rows<Card>;
  /**
   * Replaced by each `ask`; before the first one a choice goes nowhere.
   */
  private send?: (index: number) => void;

  /** Without a title it wears the picture that `ask` names. */
  constructor(theme: Theme, lookOf?: LookOf, title?: string) {
    super(choiceSkin(theme, title));
    const { scale, place } = signOf(CHOICE.height);
    this.titleBmp.y = Number(place.y) + 8 * scale;
    this.titleBmp.scale.set(scale);
    const make = (): Card => new Card(theme, lookOf, (...card) => this.choose(...card));
    this.cards = new Rows(this.listGroup, (i) => ({ x: STEP * i }), make);
  }
  /** Whoever owns it already is asked first. A card that comes or goes was meant for another choice. */
  private choose(index: number, itemId: number, isOwned: boolean): void {
    if (this.moving) return;
    // Choosing only reports the index; this method doesn't close the window.
    const choose = (): void => this.send?.(index);
    // Only the wording hangs on this: ids above `FIRST_WING` are called wings, all others guns.
    const kind = itemId > FIRST_WING ? '翅膀' : '炮台';
    const text = `您已拥有该${kind}，重复获得会自动转换成\n10个${kind}碎片！`;
    if (!isOwned) {
      choose();
      return;
    }
    const question = askPlayer(text, choose);
    question.setOkBtnLabel('确定选择');
    question.outlastTap();
  }
  ask(items: readonly number[], send: (index: number) => void, title = ''): void {
    this.send = send;
    this.titleBmp.key = title;
    // Leaves 60 of the width free. Four cards would allow 1040 / 688 = 1.51 and are held to 1.26;
    // five get 1040 / 860 = 1.21, six about 1.01, and more than six shrink below full size. An
    // empty list divides by zero, which gives Infinity, and so ends at 1.26 as well.
    const scale = Math.min(LARGEST, (CHOICE.width - 60) / (STEP * items.length));
    // Its place in the middle follows from its size, which counts when cards come.
    this.listGroup.scale.set(scale);
    this.cards.show(items);
    // Centres the scaled cards on `MIDDLE`: at 1.26 they are 315 high and start at 240 - 157.5 =
    // 82.5.
    this.listGroup.y = MIDDLE - (CARD.height * scale) / 2;
    this.open();
  }
}
