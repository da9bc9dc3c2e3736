import { stage } from '../../engine/display';

/** Channels whose pages leave a notch or a menu at the ends of a long screen. */
const ADAPTERS = { EW: 3, EQ: 5, UCXYX: 13, KW: 35 };
const CHANNELS = { BAIDU: 14, MI: 23 };

/** How far side widgets keep from the ends of the screen. */
export class ScreenFit {
  static readonly longScreenOffetX = 60;
  static readonly screenOffetX = 10;
  /** The channel that the client runs on, once it is known. */
  static channel?: { readonly id: number; getCannelID(): number };

  static get isLongScreen(): boolean {
    const { channel } = ScreenFit;
    if (!channel) return false;
    const notched =
      Object.values(ADAPTERS).includes(channel.id) || Object.values(CHANNELS).includes(channel.getCannelID());
    return notched && stage.width / stage.height > 2;
  }
  static get offsetX(): number {
    return ScreenFit.isLongScreen ? ScreenFit.longScreenOffetX : ScreenFit.screenOffetX;
  }
}
