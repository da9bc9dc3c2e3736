/*
 * Shows a row of packs beside a stage with two figures, dressed for the god that HDModel names.
 * The constructor picks theme and figures, and fill builds one cell for each row of the shop
 * table. Counts travel separately: bought() sends a request, and the answer's whole list goes to
 * each cell.
 */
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
import { Figure } from '../parts/Figure';
import { PackCell } from '../parts/PackCell';
import { type PackUI, PackWindow } from './PackWindow';

const DRESSES: readonly Theme[] = ['gods', 'sea', 'thunder'];
const STEP = 230;
const STAGE = { width: 388, height: 440 };
const PACKS = STAGE.width + 18;
/** Each god stands behind his counter, under its sign. */
const FIGURES = ['ydndkz', 'hsdkz', 'lsdkz'];
const stageSkin = (theme: Theme) => group(STAGE, wearing(theme).well(ALL));

/** Three packs of a descended god, each once; where energy is played for they hold energy. */
export class YdnkzView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'bankupNext', 'roomNext'];
  private readonly figures: readonly Figure[];
  private cells: PackCell[] = [];

  constructor() {
    // It is read before super() because the theme passed there depends on it; nothing here may
    // touch this yet.
    const dress = Director.getModelByKey(HDModel).getYDNKZShow();
    // The number counts from 1, so 2 gives 'sea' and below it 'hsdkz'. Any number outside 1 to 3
    // gets 'thunder' and 'lsdkz', the same pair as 3; change both fallbacks together or god and
    // colours part.
    super({ theme: DRESSES[dress - 1] ?? 'thunder', title: '众神商铺', event: 'descentPacks' });
    const art = FIGURES[dress - 1] ?? 'lsdkz';
    const x = STAGE.width / 2;
    this.figures = [
      new Figure({ art, enters: 'span_01', rests: 'idle_01', x, y: 246, scale: 1.1 }),
      new Figure({ art, enters: 'span_02', rests: 'idle_02', x, y: 52 }),
    ];
  }
  protected fill(ui: PackUI): void {
    const { ydnzlST, ydnzlET } = Director.getModelByKey(HDModel);
    ui.timeLab.text = TimeUtil.period(ydnzlST, ydnzlET);
    // The sign over the counter reaches up beside it.
    ui.timeLab.x = ui.wholeGroup.x + PACKS;
    ui.wholeGroup.addChild(stageSkin(this.look.theme)({}), ...this.figures);
    const forEnergy = CONFIG.isEnergy(um().getRoomType());
    this.cells = T_Gb_Kzshop_Table.getAllVo().map(({ shopidc, shopidp, times }, i) => {
      // Both ids are passed in either case; the room decides only which comes first.
      const ids = forEnergy ? [shopidp, shopidc] : [shopidc, shopidp];
      // A most of 0 stands for no limit.
      const limit = (bought: number, most: number): string => (most ? `限购：${bought}/${most}` : '不限购');
      const lights = { gleam: 'effect_ydnkzCoin', keyLight: 'effect_ydnkzSaoGuang' };
      const cell = new PackCell({ ids, times }, { theme: this.look.theme, limit, isStamped: true, ...lights });
      // The row starts 18 past the stage: 388 + 18 = 406, then 636 and 866.
      cell.x = PACKS + STEP * i;
      return ui.wholeGroup.addChild(cell);
    });
    // Listening starts before bought() asks, so the answer finds its listener.
    this.hear(Id.YdnKzInfoRes, ({ list }: AppMsg.YdnKzInfoRes) => {
      for (const cell of this.cells) cell.count(list);
    });
    this.bought();
  }
  protected override bought(): void {
    NetManager.send(new AppMsg.YdnKzInfoReq(), Id.YdnKzInfoReq);
  }
  override destroy(): void {
    for (const part of [...this.figures, ...this.cells]) part.destroy();
    super.destroy();
  }
}
