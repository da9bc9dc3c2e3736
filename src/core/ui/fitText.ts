import type { Label } from '../../engine/text';

/** Writes a text in letters of that size, or in smaller ones where it would be too wide. */
export const fitText = (label: Label, text: string, size: number, width: number): void => {
  Object.assign(label, { text, size });
  label.size *= Math.min(1, width / label.textWidth);
};
