/*
 * Builds the furnace window with its four tabs and keeps the last ZSBKInfo, from which the red
 * points are worked out. The mediator asks for that message once it is added and hands each one to
 * `tell`. Answers to a claim or an exchange carry only a part of the state, so the mediator merges
 * them into the kept info and sends the result round as another ZSBKInfo. The pages then hear it
 * just as they hear one from the server.
 */
import { T_ZSBK_Btp_Table, T_ZSBK_Shop_Table } from '../../config/activities';
import { Goods } from '../../config/enums/goods';
import { EVENTS } from '../../config/eventList';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { countdown } from '../../core/ui/countdown';
import { TimeUtil } from '../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { PackPage, type PackShop } from '../parts/PackPage';
import { CauldronPage } from './CauldronPage';
import { PointsPage } from './PointsPage';
import { SupplyPage } from './SupplyPage';

const RULES = `1.活动期间开启丹炉有几率获得【神兵碎片】、【炮台碎片】、【翅膀碎片】等道具奖励。
2.使用各品质丹药可获得相应数量丹气积分，积分用于兑换【永久神兵】、【永久炮台】、【永久翅膀】等丰厚奖励。
3.众神补给，随活动时间重置，重置后未领取奖励会通过邮件发放。
4.众神献礼每日可领取一次免费奖励，其余礼包随活动时间重置购买次数。
5.活动时间结束后，剩余未使用丹药，丹气积分系统会自动转化为能量，通过邮件发放，请及时领取。`;
const RED = [EVENTS.furnace.red, 0] as const;
/**
 * These are positions in the `tabs` list below, so a tab that moves there needs its number changed
 * here.
 */
const [DRAW, PASS, GIFTS] = [0, 1, 2];
const FREE = Goods.FURNACE_FREE;
type Info = AppMsg.ZSBKInfo;

const shop = (): PackShop => ({
  theme: 'furnace',
  base: 'above',
  isNamed: true,
  limit: (bought, times) => `限购:${bought}/${times}`,
  free: { ids: [FREE], times: 1 },
  packs: T_ZSBK_Shop_Table.getAllVo().map(({ shopid, times }) => ({ ids: [shopid], times })),
  ask: [{}, Id.ZSBKInfo],
  take: [{}, Id.ZSBKFreeShop],
  bought: Id.ZSBKInfo,
  given: Id.ZSBKFreeShop,
  // The free pack's flag and the paid packs' counts are joined into one list of the same shape. A
  // set `isFree` stands as a count of 1, which uses up the single time the free pack has.
  read: ({ isFree, shopIds }: Info) =>
    [{ id: FREE, state: isFree }, ...shopIds].map(({ id, state }) => new AppMsg.GetItem({ itemId: id, count: state })),
});

/** The furnace of the gods: elixirs, a pass, gifts and an exchange. */
export class ZSBKView extends EventWindow {
  protected override readonly queues = ['next', 'roomNext', 'bankupNext'] as const;
  info?: Info;

  constructor(first = DRAW) {
    // `this` can't be touched before super() returns, so the tab change is wrapped in a function
    // that runs only when a page calls it.
    const to = (tab: number) => (): void => this.showTab(tab);
    super(
      {
        theme: 'furnace',
        title: '神兵熔炉',
        event: 'furnace',
        rules: RULES,
        free: ['cross'],
        tabs: [
          { name: '众神丹炉', page: () => new CauldronPage(to(GIFTS)) },
          { name: '众神补给', red: PASS, page: () => new SupplyPage() },
          { name: '众神献礼', red: GIFTS, page: () => new PackPage(shop()) },
          { name: '丹气兑换', page: () => new PointsPage(to(DRAW)) },
        ],
      },
      first,
    );
  }
  override initView(): void {
    super.initView();
    // `zsbkTime` is a time left, not a date; the countdown wants the end, hence the current time
    // is added.
    const end = TimeUtil.getCurrTime() + Director.getModelByKey(HDModel).zsbkTime;
    countdown(this.ui.lastDayLab, end, (left) => `剩余时间:${TimeUtil.dayHoursStr(left)}`);
  }
  tell(info: Info): void {
    this.info = info;
    // `isDue` reads `this.info`, so the info has to be stored first. Either tab alone raises the
    // event's mark.
    Director.getModelByKey(RedPointModel).markRed(...RED, this.isDue(PASS) || this.isDue(GIFTS));
    this.freshRed();
  }
  protected override isDue(tab: number): boolean {
    const { info } = this;
    if (!info) return false;
    if (tab === GIFTS) return !info.isFree;
    const { curLv, muAwardId, tsAwardId, isHas } = info;
    // One id for each track marks the last reward taken, and lower ones count as taken too. With
    // `curLv` 3 and `muAwardId` 2, level 3 is due; with both at 3, the paid track makes the tab
    // due only if `isHas` is set and `tsAwardId` is below 3.
    return T_ZSBK_Btp_Table.getAllVo().some(({ id }) => id <= curLv && (id > muAwardId || (!!isHas && id > tsAwardId)));
  }
}

export class ZSBKMediator extends EventMediator<ZSBKView> {
  constructor(view: ZSBKView) {
    super(view, 'ZSBKMediator');
    this.hear(Id.ZSBKInfo, (info: Info) => view.tell(info));
    this.hear(Id.ZSBKFreeShop, ({ addItem }: AppMsg.ZSBKFreeShop) => payOut(addItem)());
    this.hear(Id.ZSBKGetAward, ({ state, endId }: AppMsg.ZSBKGetAward) => {
      // The paid track moves along only when it is bought. Otherwise its rewards would count as
      // taken and raise no red point after a later purchase.
      if (!state) this.learn(({ isHas, tsAwardId }) => ({ muAwardId: endId, tsAwardId: isHas ? endId : tsAwardId }));
    });
    this.hear(Id.ZSBKEx, ({ id }: AppMsg.ZSBKEx) => {
      this.learn(({ exIds }) => {
        // A good that isn't in the list was never exchanged, so its first exchange gives 1. The
        // old entry is filtered out to keep one for each id.
        const made = exIds.find((one) => one.id === id)?.state ?? 0;
        return { exIds: [new AppMsg.IdState({ id, state: made + 1 }), ...exIds.filter((one) => one.id !== id)] };
      });
    });
  }
  /** An answer changes a part of what all pages were told. */
  private learn(change: (info: Info) => Partial<Info>): void {
    const { info } = this.getView();
    // Before the first info there is nothing to merge into, and the change is dropped.
    if (info) this.hears(Id.ZSBKInfo, new AppMsg.ZSBKInfo({ ...info, ...change(info) }));
  }
  override onAdded(): void {
    super.onAdded();
    NetManager.send({}, Id.ZSBKInfo);
  }
}
