import { T_Fish_Table } from '../../../config/fish';
import { after, first, type Script } from '../../../core/motion/script';
import { GameBadge } from '../GameBadge';
import { inWindows, LOOKS } from './looks';

/** What these fish carry says that somebody looks for treasure. */
const PLANES: Readonly<Record<string, string>> = {
  feiji: 'fishing_xunbao4_png',
  hetunwang: 'fishing_xunbao5_png',
};

/** Over the seat that opens its boxes stands what it is at; then the number they held springs up, also when nobody tells. */
export class FindBoxTips extends GameBadge {
  override readonly flyNum = 50;

  protected override *script(): Script {
    const { patience, badge } = LOOKS[this.gid];
    const { resRunUrl = '' } = T_Fish_Table.getVoByKey(this.start.fishId ?? 0) ?? {};
    this.fish(badge ?? PLANES[resRunUrl]);
    yield first(this.told, after(patience));
    yield* this.tell(inWindows(this.param<number>() ?? 0));
  }
}
