export { BitmapLabel } from './text/BitmapLabel';
export { loadTextFonts } from './text/fonts';
export { Label, type Letters, type TextRun } from './text/Label';
