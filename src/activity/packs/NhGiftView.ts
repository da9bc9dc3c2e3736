/*
 * Fills a panel with one pack cell for each row of a table, above a strip that names the
 * conditions for calling a boss that aren't met yet. The cells are made with the view and join the
 * row in `initView`. From then on `fresh` rewrites their purchase counts on each BOUGHT or NEW_DAY
 * event, until `destroy` takes both listeners off. The strip is worked out once, at opening.
 */
import { T_Call_Super_Table } from '../../config/fish';
import { CenterEvent } from '../../core/CenterEvent';
import { cross, panel, wearing } from '../../core/kitThemes';
import { BossFightModel } from '../../core/model/BossFightModel';
import { EventCenter } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import { um } from '../../core/session/player';
import { UIBase } from '../../core/UIBase';
import { group, row, skinned } from '../../engine/skin';
import { PackCell, type PackLook } from '../parts/PackCell';

/** The gun that may fight the gods. */
const LEAST_GUN = 15;

const { words, bar } = wearing('boss');
const LOOK: PackLook = {
  theme: 'boss',
  isNamed: true,
  badge: 24,
  // A `times` of 0 means there is no limit.
  limit: (bought, times) => (times ? `每日限购${bought}/${times}` : '不限购'),
};
const NhGiftSkin = panel(
  '召唤补给',
  740,
  610,
  {
    itemGroup: row({ centerX: 0, y: 92, height: 440, gap: 10 }),
    maskGroup: group({ centerX: 0, y: 540, height: 44 }).with({
      maskImg: bar({ height: 44 }),
      maskLab: words('', { centerX: 0, centerY: 0, size: 20 }),
    }),
    closeBtn: cross,
  },
  'boss',
);
class NhGiftUI extends skinned(NhGiftSkin, UIBase) {}

/** Packs with the cards that call a boss, and when one can be called. */
export class NhGiftView extends PanelView<NhGiftUI> {
  private readonly packs = T_Call_Super_Table.getAllVo().map(({ shopid, times }) => ({
    shopid,
    cell: new PackCell({ ids: [shopid], times }, LOOK),
  }));

  initView(): void {
    const { itemGroup, maskGroup, maskImg, maskLab } = this.open(new NhGiftUI());
    for (const { cell } of this.packs) itemGroup.addChild(cell);
    // The events only report later changes, so the first counts are written by hand.
    this.fresh();
    EventCenter.addMsg(CenterEvent.BOUGHT, this.fresh, this);
    EventCenter.addMsg(CenterEvent.NEW_DAY, this.fresh, this);

    // Each part is an empty string once its condition is met, so the join below leaves it out and
    // puts a comma only between two real parts.
    const gun = um().getMaxGunID() < LEAST_GUN ? '炮倍大于10亿倍' : '';
    const hours = Director.getModelByKey(BossFightModel).Open ? '' : `每日${this.getSETime()}`;
    maskLab.text = [gun, hours].filter(Boolean).join('，');
    // Must be decided before the closing word is added, since after that the text is never empty.
    maskGroup.visible = maskLab.text !== '';
    maskLab.text += '开启！';
    // The strip is cut to its text: 500 for both conditions, 320 for the gun alone, 285 for the
    // hours alone.
    maskGroup.width = maskImg.width = gun && hours ? 500 : gun ? 320 : 285;
  }
  private getSETime(): string {
    const { St, Et } = Director.getModelByKey(BossFightModel);
    // Hour 0 is valid, so only a missing or negative hour turns the whole span into a dash; 0 and
    // 24 give "0-24点".
    return [St, Et].some((hour) => hour === undefined || hour < 0) ? '-' : `${St}-${Et}点`;
  }
  private fresh(): void {
    for (const { shopid, cell } of this.packs) cell.setBought(um().getXgLbBoughtCount(shopid));
  }

  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.BOUGHT, this.fresh, this);
    EventCenter.removeMsg(CenterEvent.NEW_DAY, this.fresh, this);
    for (const { cell } of this.packs) cell.destroy();
    super.destroy();
  }
}

export class NhGiftMediator extends PanelMediator<NhGiftView> {
  constructor(view: NhGiftView) {
    super(view, 'NhGiftMediator');
  }
}
