/*
 * Puts the festival's window together from four tabs, a count in its head and a mediator for
 * awards. The tabs hold functions that make their pages, and shop and sign describe the two pages
 * whose code is shared with other themes. showTab lets the base class switch and then points the
 * head's count at the item that belongs to the tab. The mediator pays out awards, except those of
 * a draw, which TreePage shows itself.
 */
import { T_Ft_Shop_Table, T_Ft_Sign_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { payOut } from '../../core/session/prizes';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventMediator, EventWindow } from '../parts/EventWindow';
import { dailyLimit, PackPage, type PackShop } from '../parts/PackPage';
import { type SignLook, SignPage } from '../parts/SignPage';
import { HeadCount } from './HeadCount';
import { isTokenDue, TOKEN, TokenShopPage } from './TokenShopPage';
import { TreePage, WINE } from './TreePage';

const RULES = `活动说明
1、活动期间使用“桂花酒”摇动月桂树，可摇落桂枝、桂叶、桂花和天灯，集齐5个同类物品自动获得对应奖励，可反复获得。
2、“桂花酒”可通过签到礼包、中秋特惠和击杀BOSS获得。
3、摇动月桂树还可获得“赏月令”，用于中秋兑换。
4、活动结束后两种道具将自动回收，请尽快使用。`;
/** A draw's result is shown by its own page. */
const DRAWN = 1;
const PAGE = 10;
/** What the head counts beside each tab; the tree has its wine beside its keys. */
const COUNTED = [0, WINE, TOKEN, WINE];

/**
 * A function, so that the table is read when the page is made and not when the module loads. The
 * gift has a fixed id and can be had once; the packs take their limits from the table.
 */
const shop = (): PackShop => ({
  theme: 'laurel',
  limit: dailyLimit,
  glow: 'ef_ygsl_gold',
  free: { ids: [319], times: 1 },
  packs: T_Ft_Shop_Table.getAllVo().map(({ shopid, times }) => ({ ids: [shopid], times })),
  ask: [{ type: 4 }, Id.ActYgslInfoReq],
  take: [{}, Id.ActYgslGetFreeGiftReq],
  bought: Id.ActYgslShopInfoRes,
  given: Id.ActYgslAwardRes,
});

/**
 * Called late for the same reason: the sign table is read only when its page is made.
 */
const sign = (): SignLook => ({
  theme: 'laurel',
  days: T_Ft_Sign_Table.getAllVo(),
  ask: [{ type: 2 }, Id.ActYgslInfoReq],
  signId: Id.ActYgslSignReq,
  toldId: Id.ActYgslSignInfoRes,
  givenId: Id.ActYgslAwardRes,
  light: 'ef_ygsl_get',
});

/** The laurel festival. */
export class YgslView extends EventWindow {
  private readonly count = new HeadCount();

  constructor() {
    super({
      theme: 'laurel',
      title: '月桂传说',
      event: 'laurel',
      land: { art: 'yghd', rests: 'idle_01', height: 468 },
      sign: { art: 'yghd', rests: 'idle_03' },
      light: 'ef_ygsl_select',
      hasHero: true,
      rules: RULES,
      tabs: [
        { name: '摇月桂', red: 1, waits: () => CONFIG.getPropNum(WINE) > 0, page: () => new TreePage() },
        { name: '每日签到', red: 2, page: () => new SignPage(sign()) },
        { name: '中秋兑换', red: 3, waits: isTokenDue, page: () => new TokenShopPage() },
        { name: '中秋特惠', red: 4, page: () => new PackPage(shop()) },
      ],
    });
  }
  override showTab(tab: number): void {
    super.showTab(tab);
    // The base has to switch first, because shown is read here. Index 0, the tree, gives item 0
    // and so hides the count; index 2 gives the tokens. The same HeadCount serves each tab.
    this.ui.root.addChild(this.count).show(COUNTED[this.shown]);
  }
}

export class YgslMediator extends EventMediator<YgslView> {
  constructor(view: YgslView) {
    super(view, 'YgslMediator');
    this.hear(Id.ActYgslAwardRes, ({ type, addItem }: AppMsg.ActYgslAwardRes) => {
      // Without this return a draw's prizes would be paid out here as well as shown by the tree's
      // script.
      if (type === DRAWN) return;
      // payOut gives back a function, which is called at once. The red points are refreshed
      // through its after option.
      payOut(addItem, { large: PAGE, page: PAGE, after: () => view.freshRed() })();
    });
  }
}
