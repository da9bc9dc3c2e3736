/*
 * Builds the carnival window from a table that says which tabs are on, and pays what its answers
 * bring. Tabs have fixed ids, but their positions depend on which are on, so the code translates
 * between the two wherever it opens or marks one. The mediator pays items from both kinds of
 * answer and then has the red dots refreshed. Two functions at the end show cards obtained outside
 * the window, such as by a purchase.
 */
import { PropEnum } from '../../config/enums/items';
import { T_HdjnhRank_Table, T_Hdtogether_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { checkAward } from '../../core/session/purchases';
import { TimeUtil } from '../../core/util/TimeUtil';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import type { EventPage } from '../parts/EventPage';
import { EventMediator, type EventTab, EventWindow } from '../parts/EventWindow';
import { POINTS, RankPage } from '../parts/RankPage';
import { AlbumPage } from './AlbumPage';
import { type Dress, drawRules, dressOf, rankRules } from './dresses';
import { ErrandPage } from './ErrandPage';
import { cardSeen, type Got } from './HdGetPropView';
import { MachinePage, PRICES, TICKET } from './MachinePage';
import { OfferPage } from './OfferPage';
import { StepsPage } from './StepsPage';

const RANK = 8;
/**
 * Tab ids, not positions.
 */
const [DRAW, BOARD] = [3, 6];

/** The collection carnival: days and errands pay for draws, draws fill the albums, and the week has its best collectors. */
export class HdTogetherView extends EventWindow {
  constructor(
    tab = 1,
    readonly dress: Dress = dressOf(Director.getModelByKey(HDModel).getHDSkin()),
  ) {
    const { theme } = dress;
    // Turns each award into the [itemId, count] pairs handed to RankPage.
    const bands = T_HdjnhRank_Table.getAllVo().map(({ award, ...band }) => ({
      ...band,
      type: 0,
      award: award.map(({ itemId, count }): [number, number] => [itemId, count]),
    }));
    // Keyed by tab id. Some arrows mention `this` ahead of super(), which works because it is read
    // only when the inner callbacks run.
    const pages: Readonly<Record<number, () => EventPage>> = {
      1: () => new StepsPage(dress),
      2: () => new AlbumPage(dress, () => this.showTab(this.tabOf(DRAW))),
      3: () => new MachinePage(dress),
      4: () => new ErrandPage(dress, () => this.closeView()),
      5: () => new OfferPage(dress),
      6: () => new RankPage(theme, RANK, bands, { ...POINTS, hasHeads: true, page: 5 }),
    };
    const rules: Readonly<Record<number, string>> = { [DRAW]: drawRules(dress), [BOARD]: rankRules(dress) };
    // Keeps ids that are switched on and have a page; the empty array drops the others. With 1, 3
    // and 6 on, the draws stand at position 1.
    const ids = T_Hdtogether_Table.getAllVo().flatMap(({ id, status }) => (status === 1 && pages[id] ? id : []));
    const hasTickets = (): boolean => CONFIG.getPropNum(TICKET) >= PRICES[0];
    const tabs = ids.map(
      (id): EventTab => ({
        name: dress.tabs[id - 1],
        red: id,
        waits: id === DRAW ? hasTickets : undefined,
        rules: rules[id],
        page: pages[id],
      }),
    );
    // `tab` is an id too; one that is not on gives -1 and so opens the first tab.
    super(
      { theme, title: dress.title, event: 'carnival', tabs, free: ['cross', 'tabs'] },
      Math.max(0, ids.indexOf(tab)),
    );
    this.ids = ids;
  }
  private readonly ids: readonly number[];
  private tabOf(id: number): number {
    return Math.max(0, this.ids.indexOf(id));
  }

  override initView(): void {
    super.initView();
    // The clock gives seconds and Date needs milliseconds. getDay is 0 on Sunday, so Monday shows
    // 6 days, Wednesday 4 and Sunday 0.
    const day = new Date(TimeUtil.getCurrTime() * 1000).getDay();
    this.ui.lastDayLab.text = `距离本周结算还有${day ? 7 - day : 0}天`;
  }
  override showTab(tab: number): void {
    super.showTab(tab);
    // Looking at the ranking clears its mark. `ids` is set only after super(), and the `?.` lets a
    // call during that time pass.
    if (this.ids?.[this.shown] === BOARD) this.mark(this.shown, false);
  }
}

export class HdTogetherMediator extends EventMediator<HdTogetherView> {
  constructor(view: HdTogetherView) {
    super(view, 'HdTogetherMediator');
    const pay = ({ items }: { items: AppMsg.GetItem[] }): void => {
      if (items.length) payOut(items, { after: () => view.freshRed() })();
    };
    this.hear(Id.JnhInfoRes, pay);
    this.hear(Id.JnhStateRes, pay);
  }
}

/**
 * Starts the wait and drops its cancel function, so `after` runs only once the player has closed
 * the card.
 */
export const showCard = (got: Got, after = (): void => {}): void => {
  cardSeen(dressOf(Director.getModelByKey(HDModel).getHDSkin()), got)(after);
};
/** What was bought: things, or a card. */
export const showBought = (result: AppMsg.ChargeLogReq, isPack: boolean): void => {
  // Only the first random item can be the card.
  const [card] = result.rndItems;
  if (isPack || !card) {
    checkAward(result);
    return;
  }
  // For a card, the count holds the coins given in its place and `expried` its points. A count of
  // 500 becomes one gold item of 500; 0 leaves the list empty, as the card itself is shown apart.
  const coins = Number(card.count);
  const rndItems = coins ? [new AppMsg.GetItem({ itemId: PropEnum.GOLD, count: coins })] : [];
  // A new message is built, so the one passed in keeps its items.
  const rest = new AppMsg.ChargeLogReq({ ...result, rndItems });
  showCard({ id: card.itemId, state: coins, score: card.expried }, () => checkAward(rest));
};
