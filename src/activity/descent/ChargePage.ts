/*
 * Lists the charge levels of an event, with the total paid so far fixed above them. The info
 * answer brings that total and a status for levels by id; these are joined with the table's rows,
 * shown as claim rows, and used to set the red mark. A claim is sent straight from its row, and
 * the rows change only when an info answer arrives.
 */
import { type T_Gb_Charge, T_Gb_Charge_Table } from '../../config/draws';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Rows } from '../../core/ui/Rows';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { CLAIM_ROW, ClaimRow } from '../parts/ClaimRow';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import type { Step } from '../parts/TaskList';

/** What was paid in all stands above the levels. */
const HEAD = 58;
/**
 * The server's status is the index: 0 is open, 1 due and 2 taken, so the order here must not
 * change.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];

interface Level {
  level: T_Gb_Charge;
  total: number;
  state: Step;
}
class LevelRow extends ClaimRow {
  setData({ level: { id, charge, award }, total, state }: Level): void {
    // The award is a single pair, not a list of pairs.
    const [itemId, count] = award;
    // The missing sum is the level less the total: a level of 30 with 12 paid shows 18元.
    this.fill({
      text: `活动累计充值${charge}元`,
      award: [{ itemId, count }],
      state,
      missing: `${charge - total}元`,
      take: () => NetManager.send({ id }, Id.ActYDNChargeAwardReq),
    });
  }
}

/** What the money of an event earns. */
export class ChargePage extends EventPage {
  constructor(theme: Theme) {
    super();
    const holder = new Group();
    // The scroller starts below the head and is shorter by the same 58, so it ends at the page's
    // lower edge.
    this.addChild(Object.assign(new Scroller(holder), { ...PAGE, y: HEAD, height: PAGE.height - HEAD }));
    const { well, words } = wearing(theme);
    const head = this.addChild(well({ width: PAGE.width, height: HEAD - 8 })({}));
    head.addChild(words('活动累计充值', { x: 28, y: 11, size: 24 })({}));
    const numLab = head.addChild(gold('0元', { x: 190, y: 8, size: 28 })({}));
    const rows = new Rows(holder, CLAIM_ROW, () => new LevelRow(theme));
    this.hear(Id.ActYDNChargeInfoRes, ({ count, items }: AppMsg.ActYDNChargeInfoRes) => {
      const levels = T_Gb_Charge_Table.getAllVo().map((level): Level => {
        // A level that the answer leaves out counts as status 0, still open.
        const status = items.find(({ id }) => id === level.id)?.status ?? 0;
        return { level, total: count, state: STEPS[status] };
      });
      rows.show(levels);
      numLab.text = `${count}元`;
      this.mark(levels.some(({ state }) => state === 'due'));
    });
  }
  override ask(): void {
    NetManager.send({}, Id.ActYDNChargeInfoReq);
  }
}
