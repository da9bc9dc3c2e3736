/*
 * Offers packs on two tabs, one board to a page. A tab's list comes from the server the first time
 * and from the model afterwards, and both ways end in the same method that orders the ids, fills
 * the boards and picks the page to open at. The ids and boards share their indexes, so a refresh
 * after a purchase can write to the boards in place. The opener may pass a pack to start with and
 * a callback for when the window is left.
 */
import { T_Shop_Table } from '../../config/general';
import { fittingPack } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { GiftCenterModel } from '../../core/model/GiftCenterModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { checkUserGunId } from '../../core/session/guns';
import { um } from '../../core/session/player';
import { countPacks } from '../../core/session/purchases';
import { popTips } from '../../core/ui/tips';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { lit } from '../parts/lights';
import { OfferBoard } from './OfferBoard';
import { PackPager } from './PackPager';
import { type PackUI, PackWindow } from './PackWindow';

const THEME = 'center';
const FUN = 1;
const FUN_PACK = 29;
const FUN_GUN = 15;
const FUN_RATE = 10_000_000;

/**
 * The price is text with parts joined by an underscore, and the second part is the amount: '3_50'
 * gives 50. A pack missing from the table counts as 0.
 */
const priceOf = (id: number): number => Number(T_Shop_Table.getVoById(id)?.price.split('_')[1] ?? 0);
const isBought = (id: number): boolean => um().getXgLbBoughtByIds([id]);
/** What was bought goes behind the rest, the cheapest first. */
const inOrder = (ids: readonly number[]): number[] => [
  ...ids.filter((id) => !isBought(id)),
  ...ids.filter(isBought).sort((a, b) => priceOf(a) - priceOf(b)),
];

/** Packs that can be bought once a day, and the one for those with a great gun. */
export class GiftCenterView extends PackWindow {
  private readonly model = Director.getModelByKey(GiftCenterModel);
  private readonly pager = new PackPager();
  private boards: OfferBoard[] = [];
  private ids: readonly number[] = [];

  constructor(
    private tab: number,
    /** The pack that whoever opens it has in mind. */
    private readonly wanted: number,
    private onClose?: (() => void) | null,
  ) {
    super({ theme: THEME, title: '礼包中心' });
  }

  protected fill(ui: PackUI): void {
    ui.contentGroup.addChild(this.pager);
    this.showTabs(['金币礼包', '娱乐礼包'], this.tab, (tab) => this.changePage(tab));
    // The listener has to be there before the first page is asked for.
    this.hear(Id.GetLibaoListRes, (answer) => this.listed(answer));
    this.changePage(this.tab);
  }
  /** The server tells its packs once a session. */
  private changePage(tab: number): void {
    // True means the list has still to be fetched. The answer sets it to false, and from then on
    // the model's copy is shown.
    if (this.model.getRequest(tab)) NetManager.send({ isLimit: tab }, Id.GetLibaoListReq);
    else this.show(this.model.getGiftTabIds(tab), tab);
  }
  private listed(answer: AppMsg.GetLibaoListRes): void {
    const { isLimit: tab, lbList } = answer;
    // Answers for other kinds of packs carry the same message id. They are passed on to be counted
    // and don't touch the boards.
    if (tab > FUN) {
      countPacks(answer);
      return;
    }
    // Ids that the shop table doesn't know are dropped, since a board would have nothing to show
    // for them.
    const ids = lbList.flatMap(({ id }) => (T_Shop_Table.getVoById(id) ? id : []));
    this.model.setGiftTabIds(tab, ids);
    this.model.setRequest(tab, false);
    // Must come before the list is shown, which reads this id when the opener wanted no pack of
    // its own.
    this.model.setDefaultTab1ID(answer.freeCountDown);
    this.show(ids, tab);
  }
  private show(all: readonly number[], tab: number): void {
    const isFun = tab === FUN;
    // The second tab keeps one pack, whatever else the server lists.
    const ids = isFun ? all.filter((id) => id === FUN_PACK) : inOrder(all);
    if (isFun && !checkUserGunId(FUN_GUN)) {
      popTips(`炮台倍数${CONFIG.expandGunRate(FUN_RATE)}开启，请升级炮台哦~`);
    } else if (!ids.length) popTips('真厉害,礼包都被你买空了~');
    else {
      this.tab = tab;
      this.ids = ids;
      // Boards are reused and their number only grows. After a tab with five packs, a tab with one
      // fills the first board and the pager gets just that one.
      while (this.boards.length < ids.length) this.boards.push(this.makeBoard());
      this.freshBoards();
      const wanted = this.wanted > 0 ? this.wanted : this.model.getDefaultTab1ID();
      const fitting = fittingPack(um().getMaxGunID(), isBought, ids) ?? ids[0];
      // The wanted pack wins if it is listed and not bought yet. Otherwise it is one that fits the
      // player's best gun, or failing that the first in order.
      const chosen = ids.includes(wanted) && !isBought(wanted) ? wanted : fitting;
      this.pager.show(this.boards.slice(0, ids.length), ids.indexOf(chosen));
    }
    // When a tab was refused, this.tab still holds the old one, so the highlight goes back to the
    // page that is really shown.
    this.selectTab(this.tab);
  }
  private makeBoard(): OfferBoard {
    const board = new OfferBoard(THEME, PAGE);
    const { x, y } = board.headBmp;
    board.headGroup.addChild(lit('ef_cicon1', { x, y }, false, 'ef_cicon1SG'));
    TweenTools.scale(board.markGroup, 1.1, 500);
    return board;
  }
  private freshBoards(): void {
    for (const [i, shopId] of this.ids.entries()) {
      const { dayLimit = 0, desc = '', name = '' } = T_Shop_Table.getVoById(shopId) ?? {};
      // The count is capped for the label: 3 bought of 2 allowed reads 2/2.
      const bought = Math.min(um().getXgLbBoughtCount(shopId), dayLimit);
      const board = this.boards[i];
      board.show({
        shopId,
        limit: `原价：${desc}元　每日限购${bought}/${dayLimit}`,
        isSold: bought >= dayLimit,
        mark: shopId === FUN_PACK ? '限购' : '',
      });
      board.nameLab.text = name;
    }
  }
  protected override bought(): void {
    // The ids keep their order here, so a pack just bought stays on its page until the list is
    // shown anew.
    this.freshBoards();
  }
  protected override leave(): void {
    super.leave();
    const then = this.onClose;
    // Cleared before the call, so the callback runs once even if it leads back here.
    this.onClose = undefined;
    then?.();
  }
  override destroy(): void {
    this.pager.destroy();
    // This covers all boards ever made, also those the pager isn't showing now.
    for (const board of this.boards) {
      TweenTools.clearTween(board.markGroup);
      board.destroy();
    }
    super.destroy();
  }
}
