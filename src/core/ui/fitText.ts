import type { BitmapLabel, Label } from '../../engine/text';
import { ScreenFit } from '../motion/ScreenFit';

/** Writes a text in letters of that size, or in smaller ones where it would be too wide. */
export const fitText = (label: Label, text: string, size: number, width: number): void => {
  Object.assign(label, { text, size });
  label.size *= Math.min(1, width / label.textWidth);
};

/** The same for an amount in a window: it loses its sign before nobody could read it. */
export const fitAmount = (label: Label, text: string, size: number, width: number): void => {
  fitText(label, text, size, width);
  if (label.size < Math.min(size, ScreenFit.legible(0, ScreenFit.window)))
    fitText(label, text.replace(/^x/, ''), size, width);
};

/**
 * The same for drawn numbers, which are scaled: answers how large it is now, `most` at the most. It also fits once its font has
 * come, whatever smaller number rolls there by then.
 */
export const fitNumber = (label: BitmapLabel, text: string, width: number, most = 1): number => {
  label.text = text;
  const scale = Math.min(most, width / (label.width || width));
  label.scale.set(scale);
  label.onFont = () => {
    const shown = label.text;
    fitNumber(label, text, width, most);
    label.text = shown;
  };
  return scale;
};
