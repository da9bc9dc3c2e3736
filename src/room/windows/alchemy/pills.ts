import { PropEnum } from '../../../config/enums/items';

export const { PILL } = PropEnum;
/** So many pills go into the furnace at once. */
export const PRICE = 3;
