import { T_Gb_Kzshop_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import type { Theme } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { PackCell } from '../PackCell';
import { type PackUI, PackWindow } from './PackWindow';

const DRESSES: readonly Theme[] = ['gods', 'sea', 'thunder'];
const [WIDTH, GAP] = [212, 40];
const dayOf = (seconds: number, withYear = false): string => {
  const day = new Date(seconds * 1000);
  return `${withYear ? `${day.getFullYear()}年` : ''}${day.getMonth() + 1}月${day.getDate()}`;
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
    ui.timeLab.text = ydnzlET ? `活动时间：${dayOf(ydnzlST, true)}-${dayOf(ydnzlET)}` : '';
    const forEnergy = CONFIG.isEnergy(um().getRoomType());
    const rows = T_Gb_Kzshop_Table.getAllVo();
    const left = (ui.wholeGroup.width - rows.length * WIDTH - (rows.length - 1) * GAP) / 2;
    this.cells = rows.map(({ shopidc, shopidp, times }, i) => {
      const ids = forEnergy ? [shopidp, shopidc] : [shopidc, shopidp];
      const limit = (bought: number, most: number): string => (most ? `限购：${bought}/${most}` : '不限购');
      const cell = new PackCell({ ids, times }, { theme: this.look.theme, limit });
      cell.x = left + (WIDTH + GAP) * i;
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
