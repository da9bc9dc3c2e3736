/*
 * Puts together the festival window from the dress of the moment, which sets the theme, the names
 * of the tabs, the rules and the table columns. The treasury and the draw refer to each other's
 * part of the window through showTab, so the order of the tabs matters. Dresses with tasks have a
 * welfare page second and the treasury fourth; the others have the treasury second and packs for
 * sale fourth. The mediator pays out the free pack.
 */
import { T_Year_Rank_Table, T_Year_Shop_Table } from '../../config/activities';
import { DRAW_ODDS } from '../../config/festivals';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { Language } from '../../core/text/Language';
import { TimeUtil } from '../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, type EventTab, EventWindow } from '../parts/EventWindow';
import { PackPage, type PackShop } from '../parts/PackPage';
import { POINTS, RankPage } from '../parts/RankPage';
import { type Dress, drawRules, dressNow, exchangeRules, isDrawDue, isTreasureDue, rankRules } from './dresses';
import { HuntPage } from './HuntPage';
import { MachinePage, poolOf } from './MachinePage';
import { TreasuryPage } from './TreasuryPage';
import { WelfarePage } from './WelfarePage';

const RANK = 15;
/**
 * Places in the tabs array, counted from 0. The treasury sends players to the draw and the draw
 * sends them to the pass, so these must follow any change of order.
 */
const [DRAW, PASS] = [0, 2];

const shop = ({ theme, no, firstPack, guest, badge }: Dress): PackShop => {
  // The free pack has the id just before the first paid one: with a firstPack of 301 it would be
  // 300.
  const free = firstPack - 1;
  return {
    theme,
    guest,
    badge,
    isNamed: true,
    limit: (bought, times) => `限购:${bought}/${times}`,
    free: { ids: [free], times: 1 },
    packs: T_Year_Shop_Table.getAllVo().map((row) => ({ ids: [row[`shopid${no}`]], times: row.times })),
    ask: [{}, Id.YearExchangeReq],
    take: [{}, Id.YearKFreeShop],
    bought: Id.YearExchangeRes,
    given: Id.YearKFreeShop,
    // Brings the festival's answer into the item and count form that the shop reads. The free pack
    // is put in by hand, with a count of 0 when isFreeGet is set and 1 when it is not.
    read: ({ shopIds, isFreeGet }: AppMsg.YearExchangeRes) => [
      new AppMsg.GetItem({ itemId: free, count: Number(!isFreeGet) }),
      ...shopIds.map(({ id, state }) => new AppMsg.GetItem({ itemId: id, count: state })),
    ],
  };
};
/**
 * Chances are matched to prizes by position alone, so DRAW_ODDS must have the same order as the
 * pool.
 */
const oddsOf = ({ no }: Dress) =>
  poolOf(no).map(([itemId, count], at): [string, number] => {
    const name = Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
    // A count of 1 is left out, so that only larger amounts are written after the name.
    return [count > 1 ? `${name}x${CONFIG.reconvertCount(itemId, count)}` : name, DRAW_ODDS[at]];
  });

/** The year festival in the dress of now. */
export class ZNActivityView extends EventWindow {
  constructor(first = 0) {
    // Read once and shared by all the tabs, so that every page of one window wears the same dress.
    const dress = dressNow();
    // Gives back a function and does not switch tabs itself: `this` must not be used before super
    // has returned.
    const to = (tab: number) => (): void => this.showTab(tab);
    const [draw, second, pass, fourth, rank] = dress.tabs;
    const rules = drawRules(dress, oddsOf(dress));
    // The rank rows hold awards as objects in one column per dress; the ranking gets them as pairs
    // of item and count.
    const bands = T_Year_Rank_Table.getAllVo().map((row) => ({
      ...row,
      award: row[`award${dress.no}`].map(({ itemId, count }): [number, number] => [itemId, count]),
    }));
    // Described without a name, because its place and its title depend on whether the dress has
    // tasks.
    const treasury = {
      rules: exchangeRules(dress),
      waits: () => isTreasureDue(dress),
      page: () => new TreasuryPage(dress, to(DRAW)),
    };
    const tasks = { page: () => new WelfarePage(dress) };
    const packs = { page: () => new PackPage(shop(dress)) };
    const tabs: EventTab[] = [
      {
        name: draw,
        red: 1,
        rules,
        waits: () => isDrawDue(dress),
        page: () => new MachinePage(dress, to(PASS)),
      },
      { name: second, red: 2, ...(dress.hasTasks ? tasks : treasury) },
      { name: pass, red: 3, page: () => new HuntPage(dress) },
      { name: fourth, ...(dress.hasTasks ? treasury : packs) },
      {
        name: rank,
        // The national day tells everything in one text.
        rules: dress.no === 4 ? rules : rankRules(dress),
        page: () => new RankPage(dress.theme, RANK, bands, { ...POINTS, page: 5, guest: dress.guest }),
      },
    ];
    const { theme, title, land, light } = dress;
    // The opening tab is passed beside the settings, with 0 for the draw as the default.
    super({ theme, title, land, light, event: 'festival', tabs, hurried: '抽奖进行中~', free: ['cross'] }, first);
  }
  override initView(): void {
    super.initView();
    // Without both ends of the event's time the label is left as it was.
    const [from, to] = Director.getModelByKey(HDModel).timeOf('festival') ?? [];
    if (!from || !to) return;
    // The times are in seconds, and the date text is made from milliseconds.
    const days = [from, to].map((at) => TimeUtil.longToDateStr3(at * 1000));
    this.ui.lastDayLab.text = `活动时间:${days.join('-')}`;
  }
}

export class ZNActivityMediator extends EventMediator<ZNActivityView> {
  constructor(view: ZNActivityView) {
    super(view, 'ZNActivityMediator');
    // The free pack's answer is paid out here, while the shop page listens to the same message as
    // its sign that the pack was given.
    this.hear(Id.YearKFreeShop, ({ addItem }: AppMsg.YearKFreeShop) => payOut(addItem)());
  }
}
