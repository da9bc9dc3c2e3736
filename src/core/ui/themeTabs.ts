import { type Theme, wearing } from '../kitThemes';
import { HButtonBar } from './HButtonBar';

/** Tabs one below the other, in the dress of a theme. */
export const themeTabs = (theme: Theme): HButtonBar => {
  const bar = new HButtonBar();
  const { outline } = wearing(theme);
  bar.setSkin(`look_${theme}_tab_png`, `look_${theme}_tabOn_png`, outline, outline);
  bar.setDefColor(0xfff6d2, 0xfff6d2);
  bar.setSzie(176, 74);
  bar.setTxtSzie(27);
  return bar;
};
