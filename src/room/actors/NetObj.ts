import { T_Net_Table } from '../../config/guns';
import { CONFIG } from '../../core/CONFIG';
import { ResUtils } from '../../core/res/ResUtils';
import { QDModel } from '../../core/session/QDModel';
import { Clip } from '../../engine/clip';

/** On this channel nets don't shine. */
const DULL = 66;

/** The net that opens where a bullet hits. */
export class NetObj extends Clip {
  private readonly art: string;
  /** Takes it back once it has shown. */
  home: (net: NetObj) => void = (net) => net.removeFromParent();

  constructor(readonly kind: number) {
    super();
    this.label = 'net';
    this.eventMode = 'none';
    const { movie = '', size = [0, 0] } = T_Net_Table.getVoByKey(kind) ?? {};
    this.art = movie;
    this.pivot.set(size[0] / 2, size[1] / 2);
    this.blendMode = QDModel.qd.id === DULL ? 'normal' : 'add';
    if (!this.fill(movie)) ResUtils.loadRes(movie);
  }

  /** Shows once; without its art there is nothing to see, and it goes at once. */
  playAni(): void {
    if (this.filled || this.fill(this.art)) this.rate = RATE;
    this.play(1, 1, this.over);
  }
  private readonly over = (): void => this.home(this);
}
/** Gone before the next but two opens in the same place. */
const RATE = 1.5 * CONFIG.defaultFishFrameRate;
