/** Goods of the shop's table that the client and the server both know by name. */
export enum Goods {
  MONTH_CARD = 26,
  AUTO_FIRE = 63,
  RETURNING_PASS = 181,
  GUN_FUND = 238,
  FURNACE_PASS = 239,
  FURNACE_FREE = 240,
  /** The month card that never ends. */
  LASTING_CARD = 284,
  FIRST_ENERGY = 290,
  SIGN_TRACK = 292,
  /** The packs that let their buyer speak to everybody. */
  SPEAKING_PACK = 307,
  SPEAKING_PACK_LARGE = 308,
  /** The month card at a newcomer's price. */
  CHEAP_CARD = 801,
  SUPER_CARD = 802,
}
