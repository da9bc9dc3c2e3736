/*
 * Shows the current sort order in a header and folds out a list of the others beneath it. Rows and
 * the entries of SORTS are matched by index, so both the constructor and mark rely on them having
 * the same order and length. A tapped row runs through choose, which recolours the rows, folds the
 * list and only then tells the owner through onSelect. While the list is open, a listener on the
 * stage folds it on any press outside.
 */
import { ALL, gold } from '../../core/kit';
import { EDevSysSort } from '../../core/model/ShoujiData';
import { Buttons } from '../../core/ui/Buttons';
import { DARKENS } from '../../core/ui/UIWrap';
import { stage } from '../../engine/display';
import { group, label, picture, rect, skinned } from '../../engine/skin';

const SORTS: readonly [sort: EDevSysSort, name: string][] = [
  [EDevSysSort.DEFAULT, '默认'],
  [EDevSysSort.BET, '最高倍率'],
  [EDevSysSort.COMPLETE, '收集度'],
  [EDevSysSort.KILL_TIMES, '捕获数'],
  [EDevSysSort.WIN_GOLD, '最高赢分'],
];
const [WIDTH, HEIGHT, STEP] = [181, 48, 60];

const option = () =>
  group({ width: WIDTH, height: STEP - 2 }).with({
    bg: picture('', { borders: 16, ...ALL }),
    nameLab: label({ centerX: 0, centerY: 0, size: 22, bold: true }),
  });
class Option extends skinned(option()) {}

const DropdownSkin = group({ width: WIDTH, height: HEIGHT }).with({
  headerGp: group({ width: WIDTH, height: HEIGHT }, picture('shouji_drop_png', { borders: 16, ...ALL })).with({
    headerLabel: gold('', { x: 18, centerY: 0, size: 22 }),
    arrowImg: label({ text: '▼', right: 16, centerY: 0, size: 18, color: 0xdfa258 }),
  }),
  optionsGp: group(
    { y: HEIGHT + 4, width: WIDTH, height: STEP * SORTS.length, visible: false },
    // Nothing of what it covers shows between its lines.
    rect({ color: 0x2c0e0a, left: 4, right: 4, top: 4, bottom: 8 }),
  ),
});

/** Chooses how the book is sorted. */
export class SortDropdown extends skinned(DropdownSkin) {
  private readonly buttons = new Buttons();
  private readonly options = SORTS.map(() => new Option());

  constructor(chosen: EDevSysSort, onSelect: (sort: EDevSysSort) => void) {
    super();
    const choose = (sort: EDevSysSort): void => {
      this.mark(sort);
      this.fold(false);
      onSelect(sort);
    };
    // The header toggles by looking at the list's own visibility, so there is no separate open
    // flag to keep in step.
    this.buttons.bind(this.headerGp, () => this.fold(!this.optionsGp.visible), this, [...DARKENS]);
    for (const [i, option] of this.options.entries()) {
      const [sort, name] = SORTS[i];
      option.nameLab.text = name;
      option.y = STEP * i;
      this.optionsGp.addChild(option);
      this.buttons.bind(option, () => choose(sort), this, [...DARKENS]);
    }
    // Marks the initial choice without calling onSelect, so building the dropdown does not trigger
    // a sort.
    this.mark(chosen);
  }
  private fold(open: boolean): void {
    this.optionsGp.visible = open;
    this.arrowImg.text = open ? '▲' : '▼';
    // The stage listener exists only while the list is open, and must be removed with the same
    // function and context it was added with.
    if (open) stage.on('pointerdowncapture', this.leave, this);
    else stage.off('pointerdowncapture', this.leave, this);
  }
  /** A touch anywhere else folds it. */
  private leave(event: { composedPath(): readonly object[] }): void {
    // Presses on the header or a row are left to their buttons. If a press on the header folded
    // the list here, the tap that follows would open it again.
    if (!event.composedPath().includes(this)) this.fold(false);
  }
  private mark(chosen: EDevSysSort): void {
    for (const [i, { bg, nameLab }] of this.options.entries()) {
      const [sort, name] = SORTS[i];
      const isChosen = sort === chosen;
      bg.key = isChosen ? 'shouji_drop1_png' : 'shouji_drop_png';
      nameLab.color = isChosen ? 0xffe356 : 0xdfa258;
      if (isChosen) this.headerLabel.text = name;
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The stage outlives this dropdown, so a list destroyed while open must take its listener
    // along.
    stage.off('pointerdowncapture', this.leave, this);
    this.buttons.release();
    super.destroy({ children: true });
  }
}
