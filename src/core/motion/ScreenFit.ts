import { stage } from '../../engine/display';
import { shown } from '../../engine/stage';

/** Channels whose pages leave a notch or a menu at the ends of a long screen. */
const ADAPTERS = { EW: 3, EQ: 5, UCXYX: 13, KW: 35 };
const CHANNELS = { BAIDU: 14, MI: 23 };

/** What a finger finds, and what can be read, in the page's pixels. */
const [FINGER, LETTERS] = [44, 13];

/** How far side widgets keep from the ends of the screen, and how large a small screen must show them. */
export class ScreenFit {
  static readonly longScreenOffetX = 60;
  static readonly screenOffetX = 10;
  /** Phones show windows a little smaller, which their letters make up for. */
  static readonly window = 0.9;
  /** The channel that the client runs on, once it is known. */
  static channel?: { readonly id: number; getCannelID(): number };

  static get isLongScreen(): boolean {
    const { channel } = ScreenFit;
    if (!channel) return false;
    const notched =
      Object.values(ADAPTERS).includes(channel.id) || Object.values(CHANNELS).includes(channel.getCannelID());
    return notched && stage.width / stage.height > 2;
  }
  /** The least that a key takes of the stage. */
  static get finger(): number {
    return FINGER * shown.pixel;
  }
  /** Letters of this size, or larger where they couldn't be read; what holds them may be scaled. */
  static legible(size: number, scale = 1): number {
    return Math.max(size, Math.ceil((LETTERS * shown.pixel) / scale));
  }
  static get offsetX(): number {
    return ScreenFit.isLongScreen ? ScreenFit.longScreenOffetX : ScreenFit.screenOffetX;
  }
}
