import { type Place, stage } from '../engine/display';
import type { InputLook } from '../engine/input';
import { type Content, digits, group, input, label, late, type Part, picture } from '../engine/skin';
import type { Letters } from '../engine/text';

/** The place of what is as large as its parent. */
export const ALL = { left: 0, right: 0, top: 0, bottom: 0 };
/** What fills a bar: code says how far. */
export const FROM_LEFT = { left: 0, top: 0, bottom: 0 };
const FIELD = { key: 'cui_well_png', borders: 16 };
const SWITCH = { width: 96, height: 44, right: 18, centerY: 0 };

// ── Words ────────────────────────────────────────────────────────────────────

/** Carved lettering: titles and buttons. */
export const carved = (text: string, size = 30, place: Place & Letters = {}) =>
  label({ text, size, bold: true, color: 0xfff3c4, outline: 0x1b2f74, ...place });
/** Words on the window's blue ground. */
export const words = (text: string, place: Place & Letters = {}) => label({ text, color: 0xe8f4ff, ...place });
/** Dark words on a pale sheet. */
export const ink = (place: Place & Letters = {}) => label({ color: 0x17407d, ...place });
/** Amounts: gold with a dark rim. */
export const gold = (text: string, place: Place & Letters = {}) =>
  label({ text, bold: true, color: 0xffdd55, outline: 0x4a2508, ...place });
/** Amounts that change often. */
export const amount = (place: Place = {}, font = 'font4_fnt') => digits(font, place);

// ── Windows ──────────────────────────────────────────────────────────────────

/** What a window's title stands on: how far it hangs into the window, and how small it may become. */
export interface Sign {
  width: number;
  height: number;
  hangs: number;
  least: number;
}
export interface Hung {
  scale: number;
  /** So far it stands out above the window. */
  above: number;
  place: Place;
}
/** Where the stage is low the sign is smaller, so that the window can be larger. */
export const hung = ({ width, height, hangs, least }: Sign, under: number): Hung => {
  const scale = Math.min(1, Math.max(least, (stage.height - under + hangs) / height));
  const above = height * scale - hangs;
  return { scale, above, place: { width, height, scale, centerX: 0, y: hangs - (height * scale) / 2, middle: true } };
};

const SIGN: Sign = { width: 340, height: 100, hangs: 54, least: 0.76 };
const FOOT = 8;
/** The letters of a title, and how wide it may be. */
const [TITLE, PLATE] = [44, 196];
/** A window with its title in the middle of a shaded stage; it shrinks where the stage is too low for it. */
export const panel = <const C extends Content>(title: string, width: number, height: number, content: C) =>
  group().with({
    bg: picture('cui_shade_png', ALL),
    fit: late(() => {
      const { above, place } = hung(SIGN, height + FOOT);
      const isLow = stage.height < height + 2 * above;
      const size = Math.min(TITLE, PLATE / title.length);
      return group({ ...ALL, middle: true, scale: Math.min(1, stage.height / (height + above + FOOT)) }).with({
        root: group(
          { width, height, centerX: 0, centerY: isLow ? (above - FOOT) / 2 : 0, middle: true },
          picture('cui_window_png', { borders: 90, ...ALL }),
        ).with({
          windowSign: group(place, picture('cui_title_png', ALL)).with({
            windowTitle: carved(title, size, { centerX: 0, top: 31 + (TITLE - size) * 0.6 }),
          }),
          ...content,
        }),
      });
    }),
  });

/** A pale sheet for reading. */
export const sheet = (place: Place) => group(place, picture('cui_sheet_png', { borders: 16, ...ALL }));
/** A sunken field for lists. */
export const well = (place: Place) => group(place, picture('cui_well_png', { borders: 16, ...ALL }));
/** A row of a list. */
export const bar = (place: Place) => group(place, picture('cui_row_png', { borders: 16, ...ALL }));

// ── What is pressed ──────────────────────────────────────────────────────────

/** The cross that closes what it lies on. */
export const crossAt = (place: Place) =>
  group({ width: 64, height: 64, middle: true, ...place }, picture('cui_close_png', ALL));
/** The cross in a window's corner. */
export const cross = crossAt({ right: -22, top: -22 });
type Colour = 'gold' | 'blue' | 'green' | 'red' | 'violet' | 'grey';
/** What a button says. */
export const caption = (text: string, size?: number) => carved(text, size, { centerX: 0, centerY: -3 });
/** A button without words; a caption that code changes is its named part. */
export const plate = ({ color = 'gold', ...place }: Place & { color?: Colour } = {}, ...back: Part[]) =>
  group(
    { width: 200, height: 72, middle: true, ...place },
    picture(`cui_btn_${color}_png`, { borders: 30, ...ALL }),
    ...back,
  );
export const button = (text: string, { size, ...look }: Place & { color?: Colour; size?: number } = {}) =>
  plate(look, caption(text, size));

/** Lies on the plate of a tab while that is chosen. */
export const chosen = picture('cui_btn_gold_png', { borders: 30, ...ALL, visible: false });

/** A line with a switch at its end; what shows while it is on is a named part. */
export const option = (text: string) =>
  group(
    { width: 640, height: 64 },
    picture('cui_row_png', { borders: 16, ...ALL }),
    words(text, { x: 24, centerY: 0 }),
    picture('cui_off_png', SWITCH),
  );
export const lit = picture('cui_on_png', SWITCH);

/** A field to write in, in its sunken frame. */
export const field = (look: Place & InputLook) => input({ width: 360, height: 60, padding: 18, frame: FIELD, ...look });
