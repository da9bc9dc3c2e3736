import { DOMAdapter } from 'pixi.js';
import { fetchRes, getBytes } from '../resources';
import type { Face, Measure } from './layout';

/** The system's own Chinese fonts serve where ours is missing. */
const FAMILIES = 'GameText, GameTextPlain, "PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", sans-serif';
/** Widths grow evenly with the size: letters are measured once, large. */
const LARGE = 100;
const KNOWN_MOST = 8000;

export const fontOf = ({ bold, size }: Pick<Face, 'bold' | 'size'>): string =>
  `${bold ? 800 : 500} ${size}px ${FAMILIES}`;

/** A colour as canvases and page elements want it. */
export const css = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;

/** Browsers keep the shapes of all that a canvas has measured, until it goes. */
const MEASURES_MOST = 500;
let context: CanvasRenderingContext2D;
let measured = 0;
const widths = { plain: new Map<string, number>(), bold: new Map<string, number>() };

export const measure: Measure = (text, { bold, size }) => {
  const known = bold ? widths.bold : widths.plain;
  let width = known.get(text);
  if (width === undefined) {
    if (measured++ % MEASURES_MOST === 0) {
      context = DOMAdapter.get().createCanvas(1, 1).getContext('2d') as unknown as CanvasRenderingContext2D;
    }
    context.font = fontOf({ bold, size: LARGE });
    width = context.measureText(text).width / LARGE;
    if (known.size > KNOWN_MOST) known.clear();
    known.set(text, width);
  }
  return width * size;
};

const load = (key: string): Promise<ArrayBuffer | undefined> =>
  new Promise((resolve) => {
    fetchRes(key, () => resolve(getBytes(key)));
  });

/** Brings the text font before the first label is made. Without it the system's Chinese font serves. */
export const loadTextFonts = async (): Promise<void> => {
  const files = await Promise.all([load('text_woff2'), load('textBold_woff2')]);
  // Faces with one address share one font: unpacking it keeps the page busy.
  const [plain, bold] = files.map((bytes) => bytes && URL.createObjectURL(new Blob([bytes])));
  const faces = [
    ...(plain ? [new FontFace('GameText', `url(${plain})`, { weight: '500' })] : []),
    ...(bold ? [new FontFace('GameText', `url(${bold})`, { weight: '800' })] : []),
    // Bold knows only what we write ourselves: for the names that players type the browser thickens the plain face.
    ...(plain ? [new FontFace('GameTextPlain', `url(${plain})`, { weight: '500' })] : []),
  ];
  const ready = await Promise.allSettled(faces.map((face) => face.load()));
  for (const address of [plain, bold]) if (address) URL.revokeObjectURL(address);
  for (const one of ready) {
    if (one.status === 'fulfilled') document.fonts.add(one.value);
    else console.warn('The text font is damaged: the system font serves', one.reason);
  }
  widths.plain.clear();
  widths.bold.clear();
};
