import { ScreenFit } from '../core/motion/ScreenFit';
import { stage } from '../engine/display';

/** Heights of the bars above and below. */
export const HEAD = 84;
export const FOOT = 97;
/** Width of a column of event buttons. */
export const COLUMN = 100;
/** How far the outermost parts keep from the ends of the screen. */
export const ENDS = (): number => ScreenFit.offsetX;

/** From one event button of a column to the next. */
export const STEP = 78;
const columnRoom = (): number => stage.height - HEAD - FOOT - 16;
/** So many buttons of a column are in sight. */
export const inSight = (): number => 1 + Math.floor((columnRoom() - 80) / STEP);
/** A column shows its buttons whole; of one more that it scrolls to, only the top peeps out. */
export const columnHeight = (): number => Math.min(columnRoom(), 80 + STEP * (inSight() - 1) + 12);
/** Between the buttons in the upper corner: a finger's width, on small phones as well. */
export const CORNER = (): number => Math.max(70, Math.ceil(ScreenFit.finger));
/** The middle of one of them, counted from the right end. */
export const cornerAt = (index: number): number => stage.width - 28 - ENDS() - CORNER() * index;

/** A room's card is drawn this large, and shrinks with the room between the bars. */
export const CARD = { width: 400, height: 700 };
const MOST = 0.96;
export const cardScale = (): number => Math.min(MOST, (stage.height - HEAD - FOOT - 8) / CARD.height);
export const cardTop = (): number => HEAD + (stage.height - HEAD - FOOT - CARD.height * cardScale()) / 2;
