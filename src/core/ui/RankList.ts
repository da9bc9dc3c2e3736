import type { Container } from '../../engine/display';
import type { Scroller } from '../../engine/scroller';
import type { AppMsg } from '../../proto';
import { Copies } from './Rows';

export interface RankRow<B> extends Container {
  /** A player, and the band of places whose prizes he would get. */
  setData(entry: AppMsg.RankDataMessage, band: B): void;
}
export interface RankLook<B> {
  pitch: number;
  /** So many show at once; pulled beyond the end the list brings as many again, unless that is all. */
  page: number;
  grows?: boolean;
  /** What each place earns, from the first on. */
  bands: readonly B[];
  row(): RankRow<B>;
}

/** A finger that pulls further asks for more. */
const PULL = 40;

/** The best players; the last entry that the server sends is the player's own. */
export class RankList<B> {
  private readonly rows: Copies<RankRow<B>>;
  private entries: readonly AppMsg.RankDataMessage[] = [];
  private count = 0;

  constructor(
    private readonly scroller: Scroller,
    private readonly look: RankLook<B>,
  ) {
    this.rows = new Copies(scroller.content, look.pitch, look.row);
    if (look.grows) scroller.on('scrollEnd', this.more, this);
  }

  /** Answers the player's own entry. */
  show({ ranklist }: AppMsg.GetRankDataRes): AppMsg.RankDataMessage | undefined {
    this.entries = ranklist.slice(0, -1);
    this.count = this.look.page;
    this.scroller.scrollV = 0;
    this.lay();
    return ranklist.at(-1);
  }
  get isEmpty(): boolean {
    return !this.entries.length;
  }

  private more(): void {
    const { scroller } = this;
    if (scroller.scrollV < scroller.contentHeight - scroller.height + PULL) return;
    this.count += this.look.page;
    this.lay();
  }
  private lay(): void {
    const { bands } = this.look;
    const shown = this.entries.slice(0, Math.min(this.count, bands.length));
    for (const [i, row] of this.rows.take(shown.length).entries()) row.setData(shown[i], bands[i]);
  }
}
