import { PropEnum } from '../../../config/enums/items';

export const { PILL } = PropEnum;
/** So many pills go into the furnace at once. */
export const PRICE = 3;
/** The rim of letters that stand in the grotto itself. */
export const DEEP = 0x0d3b2b;
