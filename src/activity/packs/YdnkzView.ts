import { T_Gb_Kzshop_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { PackCell } from '../parts/PackCell';
import { type PackUI, PackWindow } from './PackWindow';

const DRESSES: readonly Theme[] = ['gods', 'sea', 'thunder'];
const STEP = 230;
const STAGE = { width: 388, height: 440 };
/** Where the god himself would stand. */
const stageSkin = (theme: Theme) => {
  const { well, hero } = wearing(theme);
  return group(STAGE, well(ALL), hero({ centerX: 0, centerY: 0, width: 340, height: 340 }));
};

/** Three packs of a descended god, each once; where energy is played for they hold energy. */
export class YdnkzView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'bankupNext', 'roomNext'];
  private cells: PackCell[] = [];

  constructor() {
    const dress = Director.getModelByKey(HDModel).getYDNKZShow();
    super({ theme: DRESSES[dress - 1] ?? 'thunder', title: '众神商铺' });
  }
  protected fill(ui: PackUI): void {
    const { ydnzlST, ydnzlET } = Director.getModelByKey(HDModel);
    ui.timeLab.text = TimeUtil.period(ydnzlST, ydnzlET);
    ui.wholeGroup.addChild(stageSkin(this.look.theme)({}));
    const forEnergy = CONFIG.isEnergy(um().getRoomType());
    this.cells = T_Gb_Kzshop_Table.getAllVo().map(({ shopidc, shopidp, times }, i) => {
      const ids = forEnergy ? [shopidp, shopidc] : [shopidc, shopidp];
      const limit = (bought: number, most: number): string => (most ? `限购：${bought}/${most}` : '不限购');
      const cell = new PackCell({ ids, times }, { theme: this.look.theme, limit });
      cell.x = STAGE.width + 18 + STEP * i;
      return ui.wholeGroup.addChild(cell);
    });
    this.hear(Id.YdnKzInfoRes, ({ list }: AppMsg.YdnKzInfoRes) => {
      for (const cell of this.cells) cell.count(list);
    });
    this.bought();
  }
  protected override bought(): void {
    NetManager.send(new AppMsg.YdnKzInfoReq(), Id.YdnKzInfoReq);
  }
  override destroy(): void {
    for (const cell of this.cells) cell.destroy();
    super.destroy();
  }
}
