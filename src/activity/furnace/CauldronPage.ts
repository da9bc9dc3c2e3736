/*
 * Lets the player boil elixirs in cauldrons built from the award table. A cauldron knows its
 * record and the chosen amount and passes a draw up to the page, which checks the stock and sends
 * the order. The answer is matched to its cauldron by id, which boils before the prizes are
 * revealed. Counts of owned items are written anew after a choice, an order and a call of `ask`,
 * since they are read from the bag and not kept here.
 */
import { type T_ZSBK_Award, T_ZSBK_Award_Table } from '../../config/activities';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { Act, type Script } from '../../core/motion/script';
import { Order } from '../../core/session/orders';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Buttons } from '../../core/ui/Buttons';
import { askPlayer } from '../../core/ui/dialogs';
import { PopUp } from '../../core/ui/PopUp';
import { Copies } from '../../core/ui/Rows';
import { DARKENS } from '../../core/ui/UIWrap';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Limelight } from '../parts/Limelight';
import { themeTile } from '../parts/themeTile';

const THEME = 'furnace';
const ART = 'zsbk';
const CELL = { width: 286, height: PAGE.height };
/**
 * 9 more than a cell is wide, which leaves the gap between cauldrons.
 */
const STEP = 295;
const CHOICE = { width: 76, height: 42 };
const MOST_SHOWN = 999;
const NEEDED = 0xdd712a;
const BOILING = { scale: 1.35, low: 60 };
/** The last prizes of a list are the rarest. */
const RAREST = 2;
const LARGE = { large: 10, page: 12 };
const { bar, barOn, button, words, ink } = wearing(THEME);

// ── What a cauldron may give ─────────────────────────────────────────────────

const PRIZE = { size: 84, step: 104, line: 122, columns: 6 };
const Prize = themeTile(THEME, PRIZE.size);
const PrizesSkin = panel('奖励一览', 760, 520, { prizeGroup: group({ x: 72, y: 96 }), closeBtn: cross }, THEME);
class PrizeCell extends Prize {
  readonly chanceLab = this.addChild(words('', { centerX: 0, y: PRIZE.size + 3, size: 22 })({}));
}
class PrizesView extends skinned(PrizesSkin, PopUp) {
  /**
   * Cells fill rows of six: cell 7 stands in the second row at x 104, y 122.
   */
  private readonly cells = new Copies(
    this.prizeGroup,
    (i) => ({ x: PRIZE.step * (i % PRIZE.columns), y: PRIZE.line * Math.floor(i / PRIZE.columns) }),
    () => new PrizeCell(),
  );

  constructor() {
    super();
    // Only static parts can be hit, so without this the backdrop wouldn't hear the tap that closes
    // the view.
    this.root.eventMode = this.bg.eventMode = 'static';
    this.bg.on('pointertap', () => this.close());
  }
  /**
   * One view serves all cauldrons: the cells are taken afresh for the length of the list shown,
   * and their contents overwritten.
   */
  show({ award }: T_ZSBK_Award): void {
    for (const [i, cell] of this.cells.take(award.length).entries()) {
      const [itemId, count, chance, days] = award[i];
      cell.setData(itemId, count, days);
      // The chance is a fraction and parts of a percent are cut off: 0.125 reads 12%.
      cell.chanceLab.text = `概率:${Math.floor(100 * chance)}%`;
    }
    this.open();
  }
}

// ── The cauldrons ────────────────────────────────────────────────────────────

const ChoiceSkin = group(CHOICE, bar(ALL)).with({
  onBmp: barOn(ALL),
  restLab: words('', { centerX: 0, centerY: 0, size: 24 }),
  onLab: ink('', { centerX: 0, centerY: 0, size: 24, bold: true }),
});
/** How many elixirs go in at once. */
class Choice extends skinned(ChoiceSkin) {
  constructor(count: number) {
    super();
    // Both labels carry the same text, and `choose` shows one of them, so the bold one replaces
    // the plain one in place.
    this.restLab.text = this.onLab.text = `x${count}`;
  }
  choose(isOn: boolean): void {
    this.onBmp.visible = this.onLab.visible = isOn;
    this.restLab.visible = !isOn;
  }
}
const CellSkin = group(CELL, bar(ALL)).with({
  dbGroup: group({ x: CELL.width / 2, y: 200, scale: 0.76 }),
  awardGroup: group({ x: 12, y: 12 }),
  btn: button('奖励', { x: CELL.width - 56, y: 38, width: 92, height: 50, size: 23 }),
  choiceGroup: group({ x: 20, y: 336 }),
  propBmp: picture('', { x: 14, y: 394, width: 44, height: 44 }),
  countLab: gold('', { x: 60, y: 403, size: 23 }),
  getBtn: button('炼丹', { x: CELL.width - 72, y: 416, width: 126, height: 60, size: 26 }),
});

class Cauldron extends skinned(CellSkin) {
  private readonly buttons = new Buttons();
  private readonly pot: Armature;
  private readonly limelight = new Limelight();
  private readonly choices: readonly Choice[];
  /**
   * An index into `costNum`, not the amount itself.
   */
  private chosen = 0;

  constructor(
    readonly record: T_ZSBK_Award,
    draw: (cost: number) => void,
    showPrizes: () => void,
  ) {
    super();
    const { id, award, cost, costNum } = record;
    this.pot = this.dbGroup.addChild(DBFactory.instance.buildArmature(ART, ART, ART));
    this.pot.play(`idle${id}`, 0);
    const Tile = themeTile(THEME, 58);
    // Relies on the order of the table: of 8 prizes, entries 6 and 7 are shown. The hole in the
    // pattern skips the chance.
    award.slice(-RAREST).forEach(([itemId, count, , days], i) => {
      const tile = this.awardGroup.addChild(new Tile());
      tile.setData(itemId, count, days);
      tile.x = 62 * i;
    });
    this.propBmp.key = `goodsicon_${cost}_png`;
    // The choices follow `costNum` one to one, so the index of a part is also the index of its
    // amount.
    this.choices = costNum.map((count, at) => {
      const part = this.choiceGroup.addChild(new Choice(count));
      part.x = (CHOICE.width + 9) * at;
      this.buttons.bind(part, () => this.choose(at), this, [...DARKENS]);
      return part;
    });
    // The amount is looked up at the moment of the tap, so the latest choice counts.
    this.buttons.bind(this.getBtn, () => draw(costNum[this.chosen]), this, []);
    this.buttons.bind(this.btn, showPrizes, this, []);
    // Comes last, because it goes through `choices` and writes the count label.
    this.choose(0);
  }
  private choose(at: number): void {
    this.chosen = at;
    this.choices.forEach((part, i) => {
      part.choose(i === at);
    });
    // The amount needed is part of the count label, so a new choice has to rewrite it.
    this.freshProp();
  }
  freshProp(): void {
    // The page's order holds a callback that leads here and may come after the cauldron is gone.
    if (this.destroyed) return;
    const { cost, costNum } = this.record;
    const owned = CONFIG.getPropNum(cost);
    // With 1200 owned and 10 needed this reads "999+/10"; exactly 999 is still shown without the
    // plus. The cap touches the text alone: the page checks a draw against the full number.
    this.countLab.runs = [
      { text: owned > MOST_SHOWN ? `${MOST_SHOWN}+` : `${owned}` },
      { text: `/${costNum[this.chosen]}`, color: NEEDED },
    ];
  }
  /** It boils before the whole stage. */
  *boil(): Script {
    const { id } = this.record;
    // The limelight takes the pot itself, not a copy, so the animation below plays on the same
    // armature that idles in the cell.
    this.limelight.take(this.pot, BOILING);
    SoundMgr.playSound('jz_game_fire');
    // The script waits for 'show' rather than for the end of the act, and the pot is given its
    // idle animation to go on with.
    yield new Act(this.pot, `zha${id}`, `idle${id}`).at('show');
    yield* this.limelight.fade();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    // Goes before the pot, which it may still hold if the page closes while the cauldron boils.
    this.limelight.destroy();
    DBFactory.instance.destory(this.pot);
    super.destroy({ children: true });
  }
}

/** Three cauldrons that boil elixirs of bronze, silver and gold. */
export class CauldronPage extends EventPage {
  /**
   * Not a child of the page, so `destroy` has to end it by name.
   */
  private readonly prizes = new PrizesView();
  private readonly cauldrons: readonly Cauldron[];
  private readonly order = new Order(() => this.freshProp());

  constructor(private readonly toShop: () => void) {
    super();
    // The table decides how many cauldrons there are and in which order; they stand 295 apart.
    this.cauldrons = T_ZSBK_Award_Table.getAllVo().map((record, i) => {
      const draw = (cost: number): void => this.draw(record, cost);
      const cauldron = new Cauldron(record, draw, () => this.prizes.show(record));
      return this.addChild(Object.assign(cauldron, { x: STEP * i }));
    });
    this.guard(this.order);
    this.hear(Id.ZSBKLottery, ({ id, addItem }: AppMsg.ZSBKLottery) => {
      this.order.end();
      // Matched by id, since a record's id need not be its place in the row. If none fits, the
      // prizes are revealed without boiling.
      const cauldron = this.cauldrons.find(({ record }) => record.id === id);
      this.reveal(addItem, cauldron?.boil(), LARGE);
    });
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  /**
   * Nothing is asked of the server: what the page shows comes from the table and the bag.
   */
  override ask(): void {
    this.freshProp();
  }
  private freshProp(): void {
    for (const cauldron of this.cauldrons) cauldron.freshProp();
  }
  /**
   * Mind the two meanings of `cost`: in the record it is the id of the item that is spent, in the
   * message to the server it is how many of them.
   */
  private draw({ id, cost: itemId }: T_ZSBK_Award, count: number): void {
    if (this.busy) return;
    // Having exactly the amount is enough. With less, no order is opened, and the dialog offers
    // the way to the shop instead.
    if (CONFIG.getPropNum(itemId) < count) {
      askPlayer('道具数量不足~', this.toShop).setOkBtnLabel('去获取');
      return;
    }
    // The list names what the draw spends; the object after it is the message itself.
    this.order.ask([{ itemId, count }], { id, cost: count }, Id.ZSBKLottery);
    this.freshProp();
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The cauldrons are children of the page and are left to the base class.
    this.prizes.destroy();
    super.destroy();
  }
}
