import type { BitmapLabel, Label } from '../../engine/text';

/** Writes a text in letters of that size, or in smaller ones where it would be too wide. */
export const fitText = (label: Label, text: string, size: number, width: number): void => {
  Object.assign(label, { text, size });
  label.size *= Math.min(1, width / label.textWidth);
};

/** The same for drawn numbers, which are scaled: answers how large it is now, `most` at the most. */
export const fitNumber = (label: BitmapLabel, text: string, width: number, most = 1): number => {
  label.text = text;
  const scale = Math.min(most, width / (label.width || width));
  label.scale.set(scale);
  return scale;
};
