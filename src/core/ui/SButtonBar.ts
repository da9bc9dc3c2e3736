import { TabBar, WordTab } from './TabBar';

const COLORS = { chosen: 0x6c1d01, resting: 0x76eaff };

export interface SButton {
  /** Key of the drawn word. */
  label: string;
  /** Number of its background; the next one lies over it while it is chosen. */
  res: number;
  w: number;
  h: number;
}

class SButtonBarItem extends WordTab {
  constructor({ label, res, w, h }: SButton, index: number) {
    super(index, label, w / 2, h / 2, COLORS);
    this.width = w;
    this.height = h;
    this.bg.key = `cui_bar${res}_png`;
    this.over.key = `cui_bar${res + 1}_png`;
    for (const picture of [this.bg, this.over]) {
      picture.width = w;
      picture.height = h;
    }
  }
}

/** A column of tabs of different sizes. */
export class SButtonBar extends TabBar<SButtonBarItem> {
  setData(tabs: readonly SButton[], onSelect?: ((index: number) => void) | null, selected = 0, withRed = false): void {
    this.selectBack = onSelect;
    let y = 0;
    tabs.forEach((tab, i) => {
      this.put(new SButtonBarItem(tab, i), 0, y, withRed);
      y += tab.h;
    });
    this.setSelect(selected);
  }
}
