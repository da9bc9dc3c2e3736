export const PILL = 60060;
/** So many pills go into the furnace at once. */
export const PRICE = 3;
