/*
 * Shows a timed sign-in event as a row of day cells with one pack after them, in one of two
 * dresses chosen from the model. Opening the page leads to an info request, and the answer, a list
 * of states by position plus whether the pack is bought, redraws the cells and the red mark. A tap
 * on a day places an order that carries the day's id; the sign answer ends that order and reveals
 * the prizes. The cells hold no state of their own: they show what the last info answer told them.
 */
import { PropEnum } from '../../config/enums/items';
import { T_Yxsign_Table } from '../../config/events';
import type { Pair } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { Order } from '../../core/session/orders';
import { AwardRow } from '../../core/ui/AwardRow';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { light, lightUp } from '../parts/lights';
import { PackCell } from '../parts/PackCell';
import { themeTile } from '../parts/themeTile';

const DAY = { width: 258, height: 440 };
/**
 * A cell is 258 wide, so a step of 270 leaves a gap of 12.
 */
const STEP = 270;
const TILE = 84;
/**
 * LATER also stands for a day the server's list doesn't reach. It has no entry in STATES, so its
 * key falls back to 未开始.
 */
const [TODAY, LATER] = [0, 2];
const STATES: Readonly<Record<number, string>> = { [-1]: '已过期', 0: '签到', 1: '已签到' };

const daySkin = (theme: Theme) => {
  const { caption, words, bar, button, worth } = wearing(theme);
  const Tile = themeTile(theme, TILE);
  return group(DAY, bar(ALL)).with({
    titleLab: words('', { centerX: 0, y: 18, size: 26, bold: true }),
    shine: light('effect_yxzlCoin', { x: DAY.width / 2, y: 114 }),
    iconImg: picture('', { centerX: 0, y: 54, width: 154, height: 120 }),
    countLab: worth('', { centerX: 0, y: 184, size: 27 }),
    awardGroup: own(() => new AwardRow(TILE + 8, () => new Tile()), { centerX: 0, y: 242 }),
    getBtn: button('', { x: DAY.width / 2, y: 398, width: 186, height: 64 }).with({
      labelText: caption('', 25),
    }),
  });
};
/**
 * The daily dress only gives the class its typed parts; the constructor hands over the skin of the
 * real theme.
 */
class DayUI extends skinned(daySkin('daily')) {}

/** One day: it can be signed on its day only. */
class YxzlItemView extends DayUI {
  private readonly press = new UIWrap(this.getBtn);
  private readonly glow = lightUp(this.getBtn, 'effect_yxzlSign');

  /**
   * The first pair of the award must be the coins, since only its count is read, for the label
   * under the picture. The remaining pairs become tiles.
   */
  constructor(theme: Theme, id: number, [[, coins], ...rest]: readonly Pair[], sign: () => void) {
    super(daySkin(theme));
    this.titleLab.text = `第${id}天`;
    // Days 1, 2 and 3 take charge_102_png, charge_104_png and charge_107_png; an id outside these
    // falls back to 7.
    this.iconImg.key = `charge_10${[2, 4, 7][id - 1] ?? 7}_png`;
    this.countLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, coins)}金币`;
    this.awardGroup.show(rest.map(([itemId, count]) => ({ itemId, count })));
    this.press.onClick = sign;
    // The key stays shut until an info answer tells the day's state.
    this.refreshUI(LATER);
  }
  refreshUI(state: number): void {
    this.labelText.text = STATES[state] ?? '未开始';
    this.glow.visible = state === TODAY;
    setUsable(this.getBtn, state === TODAY);
  }
  override destroy(): void {
    // A second call stops here, so the press and the children are torn down once.
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/** Three days and, beside them, a pack. */
class SignPage extends EventPage {
  private readonly order = new Order();

  constructor(theme: Theme) {
    super();
    const rows = T_Yxsign_Table.getAllVo();
    const days = rows
      .filter(({ type }) => type === 1)
      .map(({ id, award }) => {
        const sign = (): void => void this.order.ask([], { id }, Id.ActYxSignReq);
        return new YxzlItemView(theme, id, award as Pair[], sign);
      });
    // The row of type 2 keeps its shop id in the first award entry: [[291]] gives 291. Without
    // such a row the id is 0.
    const [shopId] = rows.find(({ type }) => type === 2)?.award[0] ?? [0];
    const limit = (bought: number): string => `限购：${bought}/1`;
    const pack = new PackCell({ ids: [shopId], times: 1 }, { theme, limit, gleam: 'effect_yxzlSao', badge: 5 });
    const call = lightUp(pack.priceBtn, 'effect_yxzlGuang');
    // The light reaches over the key's rim, and shines as brightly as pale words.
    pack.addChild(pack.limitLab);
    if (theme === 'daily') pack.limitLab.outline = wearing(theme).outline;
    // The pack follows the last day, so after three days it starts from 810. A cell narrower than
    // a day is centred in its place: one 238 wide is shifted by 10.
    for (const [i, cell] of [...days, pack].entries()) {
      this.addChild(cell).position.set(STEP * i + (DAY.width - cell.width) / 2, 7);
    }
    this.guard(this.order);
    this.hear(Id.ActYxSignInfoRes, ({ list, isBuy }: AppMsg.ActYxSignInfoRes) => {
      // This answer also follows a plain ask(), when no order is pending, so only an open one is
      // ended.
      if (this.order.isOpen) this.order.end();
      // States are matched by position, not by id. With three days, [-1, 0] gives 已过期, 签到 and 未开始.
      for (const [i, day] of days.entries()) day.refreshUI(list[i] ?? LATER);
      pack.setBought(Number(isBuy));
      call.visible = !isBuy;
      this.mark(list.includes(TODAY));
    });
    this.hear(Id.ActYxSignRes, ({ addItem }: AppMsg.ActYxSignRes) => {
      this.order.end();
      // The red mark goes once the prizes have been shown, without waiting for another info
      // answer.
      this.reveal(addItem, undefined, { after: () => this.mark(false) });
    });
  }
  override ask(): void {
    NetManager.send({}, Id.ActYxSignInfoReq);
  }
}

export class YxzlView extends EventWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext'];

  constructor() {
    const events = Director.getModelByKey(HDModel);
    // Skin 1 is the daily dress; any other number gives the snow one.
    const theme = events.getYXZLSkin() === 1 ? 'daily' : 'snow';
    super({
      theme,
      title: '限时签到',
      sign: { art: theme === 'daily' ? 'yxzl' : 'sdzl', isWhole: true },
      event: 'timedSign',
      tabs: [{ name: '每日签到', red: 1, page: () => new SignPage(theme) }],
    });
  }
}
export class YxzlMediator extends EventMediator<YxzlView> {
  constructor(view: YxzlView) {
    super(view, 'YxzlMediator');
  }
}
